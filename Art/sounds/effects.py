"""The effects, by file name. They keep to notes that suit both tunes."""

from sounds.instruments import bubble, marimba, music_box, ukulele, wood_block
from sounds.signal import mix


def run(instrument, notes, step, start=0.0, gain=1.0):
    """The notes one after the other, `step` seconds apart."""
    return [(start + i * step, gain, instrument(note)) for i, note in enumerate(notes.split())]


EFFECTS = {
    # Heard for a wrong drop and for a joined line alike, so it neither praises nor scolds.
    "block_ok1": lambda: bubble("D4", "D5", 0.16),
    "block_ok2": lambda: mix(run(wood_block, "G4", 0) + run(music_box, "G5 C6 E6", 0.06, 0.03, 0.6), 0.6),
    "btn1": lambda: mix(run(marimba, "G5", 0) + run(wood_block, "G4", 0, gain=0.5), 0.18),
    "btn2": lambda: mix(run(marimba, "D5 G5", 0.09), 0.4),
    "select_block1": lambda: mix(run(wood_block, "E5", 0) + [(0, 0.6, bubble("A4", "E5", 0.1))], 0.13),
    "select_block2": lambda: mix(run(marimba, "C5 E5 G5 C6", 0.055), 0.55),
    "tada": lambda: mix(
        run(marimba, "G4 C5 E5", 0.08)
        + run(music_box, "G5 C6 E6", 0.015, 0.3, 0.6)
        + run(ukulele, "C4 E4 G4", 0.012, 0.3, 0.5),
        1.0,
    ),
}
