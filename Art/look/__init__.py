"""What all pictures share: colours, faces, lettering, buttons, small motifs and the mascot."""
