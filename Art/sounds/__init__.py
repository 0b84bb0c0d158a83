"""Tunes, effects and spoken names, and the way into their files."""

from sounds import tunes
from sounds.signal import levelled, write_mp3

# Command: the Debian package that has it, or the voice that brings it along.
TOOLS = {"text2wave": "festvox-us-slt-hts", "sox": "sox", "lame": "lame"}
LOUDNESS = -18  # LUFS
MUSIC_LOUDNESS = -26
# How many LU the sounds of paper and hands stay below the others: hiss is louder to the ear than it measures.
SOFTER = {"page_move": 9, "icon3": 9, "icon6": 6, "page_stop": 5, "clap": 4}


def make(folder, sounds, music):
    for name, tune in music.items():
        write_mp3(folder / f"{name}.mp3", levelled(tunes.render(tune), MUSIC_LOUDNESS))
    for name, recipe in sounds.items():
        write_mp3(folder / f"{name}.mp3", levelled(recipe(), LOUDNESS - SOFTER.get(name, 0)))
