"""Every sound of the block game: two tunes, the effects and the spoken names."""

from pathlib import Path

from sounds import effects, speech, tunes
from sounds.signal import levelled, write_mp3

TOOLS = {"flite": "flite", "sox": "sox", "lame": "lame"}  # command: the Debian package that has it
LOUDNESS = -18  # LUFS
MUSIC_LOUDNESS = -26


def make(out_dir):
    def write(folder, name, samples, lufs=LOUDNESS):
        write_mp3(Path(out_dir, "sound", folder, name + ".mp3"), levelled(samples, lufs))

    write("common", "bg3", tunes.render(tunes.STROLL), MUSIC_LOUDNESS)
    write("common", "bg5", tunes.render(tunes.RIDE), MUSIC_LOUDNESS)
    for name, recipe in effects.EFFECTS.items():
        write("common", name, recipe())
    for folder, texts in speech.SPOKEN.items():
        for name, text in texts.items():
            write(folder, name, speech.say(text))
