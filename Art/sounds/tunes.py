"""The loops. A bar is a chord and eight quavers of melody; "." lets the last note ring.

A melody rests before it comes round: where a loud note is cut at the file's end, its MP3 coding clicks.
"""

from collections.abc import Callable
from dataclasses import dataclass

from sounds.instruments import bass, marimba, music_box, shaker, ukulele, wood_block
from sounds.signal import mix

# Name: root and fifth of the bass, then the strummed notes.
CHORDS = {
    "C": "C3 G2 G3 C4 E4",
    "Dm": "D3 A2 A3 D4 F4",
    "Em": "E3 B2 G3 B3 E4",
    "F": "F2 C3 A3 C4 F4",
    "G": "G2 D3 G3 B3 D4",
    "Am": "A2 E3 A3 C4 E4",
    "D": "D3 A2 A3 D4 F#4",
    "Bb": "Bb2 F3 Bb3 D4 F4",
}


@dataclass(frozen=True)
class Tune:
    tempo: int  # crotchets a minute
    swing: float  # how late every second quaver comes, in quavers
    lead: Callable
    rhythm: dict  # for each accompanying voice, the quavers of a bar on which it plays
    bars: str


STROLL = Tune(
    tempo=104,
    swing=0.2,
    lead=music_box,
    rhythm={"root": [0], "fifth": [4], "strum": [2, 6], "shaker": [3, 7], "wood": []},
    bars="""
    C  E5 .  G5 .  E5 D5 C5 .    | F  A4 .  C5 .  F5 .  .  .    | C  E5 .  G5 .  E5 D5 C5 E5   | G  D5 .  .  .  G4 .  .  .
    C  E5 .  G5 .  E5 D5 C5 .    | F  A4 .  C5 .  A5 .  .  F5   | G  G5 .  D5 E5 F5 .  B4 .    | C  C5 .  .  .  .  .  .  .
    Am A4 B4 C5 .  E5 .  C5 .    | Em B4 .  G4 .  B4 .  .  .    | F  A4 B4 C5 .  F5 .  A5 .    | G  G5 .  .  F5 E5 .  D5 .
    C  E5 .  G5 .  E5 D5 C5 .    | Dm D5 .  F5 .  A5 .  .  F5   | G  G5 .  D5 E5 F5 .  D5 .    | C  C5 .  E5 .  C5 .  .  .
    F  A5 .  .  G5 F5 .  A5 .    | C  G5 .  .  .  E5 D5 C5 .    | Dm F5 .  .  E5 D5 .  F5 .    | Am E5 .  .  .  C5 B4 A4 .
    F  A4 .  C5 .  F5 .  A5 .    | C  G5 .  E5 .  C5 .  .  .    | Dm D5 .  .  E5 F5 .  A5 .    | G  G5 .  .  .  D5 .  B4 .
    Am C5 .  A4 .  C5 D5 E5 .    | F  F5 .  C5 .  A4 .  .  .    | G  B4 .  G4 .  B4 C5 D5 .    | C  E5 .  .  F5 G5 .  .  .
    F  A5 .  .  G5 F5 .  A5 .    | Em G5 .  .  .  E5 D5 B4 .    | Dm F5 .  .  E5 D5 .  F5 .    | G  D5 .  B4 C5 D5 .  .  .
""",
)

RIDE = Tune(
    tempo=132,
    swing=0,
    lead=marimba,
    rhythm={"root": [0, 3], "fifth": [4], "strum": [2, 5, 6], "shaker": [1, 3, 5, 7], "wood": [2, 6]},
    bars="""
    G  G4 B4 D5 .  D5 E5 D5 .    | C  E5 .  G5 E5 .  C5 E5 .    | G  D5 .  B4 D5 .  B4 G4 .    | D  A4 A4 B4 .  A4 .  .  .
    G  G4 B4 D5 .  D5 E5 D5 .    | C  E5 .  G5 E5 .  G5 A5 .    | D  F#5 . D5 E5 F#5 . A5 .    | G  G5 .  D5 .  G5 .  .  .
    Em E5 .  E5 G5 .  E5 B4 .    | C  C5 .  C5 E5 .  C5 G4 .    | Am A4 B4 C5 D5 E5 .  C5 .    | D  D5 .  .  A4 D5 .  .  .
    Em E5 .  E5 G5 .  E5 B4 .    | C  C5 .  E5 G5 .  E5 G5 .    | Am A5 G5 E5 .  C5 .  E5 .    | D  D5 .  C5 .  B4 .  A4 .
    G  G4 B4 D5 .  D5 E5 D5 .    | C  E5 .  G5 E5 .  C5 E5 .    | D  D5 .  A4 B4 C5 .  F#4 .   | G  G4 .  B4 .  G4 .  .  .
    C  G5 .  .  G5 .  .  E5 .    | G  D5 .  .  D5 .  .  B4 .    | C  C5 D5 E5 .  G5 .  E5 .    | D  D5 .  .  .  A4 .  .  .
    C  G5 .  .  G5 .  .  E5 .    | G  D5 .  .  D5 .  .  G5 .    | Am C5 D5 E5 .  A5 .  E5 .    | D  F#5 . .  .  D5 .  .  .
    Em G5 E5 B4 .  B4 A4 B4 .    | C  E5 .  C5 E5 .  G5 E5 .    | Am E5 C5 A4 .  A4 G4 A4 .    | D  D5 .  A4 D5 .  F#5 D5 .
    C  G5 .  .  G5 .  .  E5 .    | G  D5 .  .  D5 .  .  B4 .    | Am C5 D5 E5 .  C5 .  A4 .    | D  D5 C5 A4 .  F#4 . .  .
""",
)

GARDEN = Tune(
    tempo=108,
    swing=0.12,
    lead=marimba,
    rhythm={"root": [0], "fifth": [4], "strum": [2, 5, 6], "shaker": [2, 6], "wood": [3, 7]},
    bars="""
    F  A4 .  C5 .  F5 .  C5 .    | F  A4 C5 F5 .  E5 D5 C5 .    | Bb D5 .  F5 .  D5 .  Bb4 .   | C  C5 .  E5 .  G5 .  .  .
    F  A4 .  C5 .  F5 .  C5 .    | Dm D5 F5 A5 .  G5 F5 D5 .    | C  E5 .  G5 E5 C5 .  G4 .    | F  A4 .  C5 .  F4 .  .  .
    Dm A4 .  D5 E5 F5 .  .  .    | Am E5 .  C5 .  A4 .  .  .    | Bb Bb4 . D5 E5 F5 .  D5 .    | F  C5 .  A4 .  C5 .  .  .
    Dm A4 .  D5 E5 F5 .  A5 .    | G  G5 .  .  F5 D5 .  B4 .    | C  C5 .  E5 .  G5 .  E5 .    | C  G5 .  E5 .  C5 D5 E5 .
    F  F5 .  C5 .  A4 .  C5 .    | F  F5 A5 F5 .  E5 D5 C5 .    | Bb D5 .  F5 .  D5 .  Bb4 .   | C  C5 .  E5 .  G5 .  .  .
    F  A5 .  F5 .  C5 .  A4 .    | Bb Bb4 . D5 .  F5 .  D5 .    | C  E5 .  D5 C5 G4 .  E5 .    | F  F5 .  C5 .  F4 .  G4 .
""",
)


def notes_of_bar(tune, bar):
    """Yields (quaver, gain, samples)."""
    chord, *melody = bar
    root, fifth, *strum = CHORDS[chord].split()
    for quaver, note in enumerate(melody):
        if note != ".":
            yield quaver, 0.8 if quaver % 2 else 1.0, tune.lead(note)
    voices = {
        "root": (0.6, bass(root)),
        "fifth": (0.5, bass(fifth)),
        "strum": (0.17, mix((0.011 * i, 1, ukulele(note)) for i, note in enumerate(strum))),
        "shaker": (0.16, shaker()),
        "wood": (0.12, wood_block("G5")),
    }
    for voice, quavers in tune.rhythm.items():
        for quaver in quavers:
            yield quaver, *voices[voice]


def render(tune):
    bars = [bar.split() for line in tune.bars.strip().splitlines() for bar in line.split("|")]
    assert all(len(bar) == 9 for bar in bars), "a bar is a chord and eight quavers"
    quaver_time = 30 / tune.tempo
    parts = [
        ((8 * number + quaver + quaver % 2 * tune.swing) * quaver_time, gain, samples)
        for number, bar in enumerate(bars)
        for quaver, gain, samples in notes_of_bar(tune, bar)
    ]
    return mix(parts, 8 * len(bars) * quaver_time, loop=True)
