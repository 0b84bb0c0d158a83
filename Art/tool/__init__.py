"""From pictures to files: rendering, sheets and previews."""
