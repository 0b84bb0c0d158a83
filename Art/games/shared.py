"""The sounds that games look for directly in Resources/: those of the target game and of the sticker calendar."""

import random

from sounds.effects import run
from sounds.instruments import bubble, marimba, music_box, rustle, ukulele, wood_block
from sounds.signal import mix
from sounds.tunes import GARDEN
from tool.game import Game


def _clapping():
    """Small hands: some children, each in a beat of its own, who stop one after the other."""
    chance, claps = random.Random(4), []
    for child in range(7):
        beat, end = chance.uniform(0.17, 0.26), chance.uniform(1.5, 2.35)
        pitch, at = chance.uniform(1100, 2100), chance.uniform(0, 0.15)
        while at < end:
            claps.append((at, chance.uniform(0.5, 1), rustle(pitch, 0.05, 0.08, chance.randrange(99))))
            at += beat * chance.uniform(0.92, 1.08)
    return mix(claps, 2.45)


def _squeak():
    return mix(
        [(0, 1, bubble("A5", "F6", 0.09)), (0.075, 0.8, bubble("F6", "C6", 0.1))] + run(wood_block, "C5", 0), 0.18
    )


def _leafing(*times, seconds=0.16):
    return [(at, 1, rustle(2300 + 500 * i, seconds, 0.6, i)) for i, at in enumerate(times)]


_TARGET_GAME = {
    "hitting": _squeak,
    "miss1": lambda: mix(run(wood_block, "G4", 0) + run(ukulele, "C4", 0, gain=0.7), 0.23),
    "hammerup": lambda: mix(run(marimba, "C5 F5 A5 C6", 0.07) + run(music_box, "F6", 0, 0.28, 0.6), 0.58),
    "select": lambda: mix(run(marimba, "F5 C6", 0.07), 0.29),
    "cntdown": lambda: mix(run(ukulele, "F4", 0) + run(wood_block, "F5", 0, gain=0.6), 0.38),
    # The calendar greets with it too.
    "start": lambda: mix(
        run(marimba, "C5 F5 A5", 0.1)
        + run(marimba, "C6", 0, 0.36)
        + run(music_box, "F5 A5 C6 F6", 0.012, 0.36, 0.5)
        + run(ukulele, "F4 A4 C5", 0.012, 0.36, 0.5),
        1.15,
    ),
    "clap": _clapping,
}

_STICKERS = {  # heart, star, cake, present, ball, book, aeroplane, note
    "icon1": lambda: mix([(at, gain, bubble("D4", "A3", 0.17)) for at, gain in ((0, 1), (0.19, 0.7))], 0.45),
    "icon2": lambda: mix(run(music_box, "C6 G6 E6 C7", 0.07), 0.65),
    "icon3": lambda: mix([(0, 1, rustle(900, 0.42, 0.25)), (0.05, 0.5, rustle(1900, 0.5, 0.2, 2))], 0.6),
    "icon4": lambda: mix([(0, 0.9, rustle(3000, 0.2, 0.7)), *run(marimba, "C5 D5 F5 G5 A5 C6", 0.035, 0.12, 0.5)], 0.6),
    "icon5": lambda: mix(
        [(at, g, bubble("F4", "C5", 0.14)) for at, g in ((0, 1), (0.24, 0.7), (0.4, 0.5), (0.5, 0.3))], 0.65
    ),
    "icon6": lambda: mix(_leafing(0, 0.14, 0.28, 0.4), 0.6),
    "icon7": lambda: mix([(0, 1, bubble("C5", "C6", 0.62)), (0, 0.6, rustle(1300, 0.65, 0.5))], 0.68),
    "icon8": lambda: mix(run(ukulele, "F4 A4 C5", 0.13) + run(music_box, "F5 A5 C6", 0.13, gain=0.5), 0.69),
}

_CALENDAR = {
    "btn_click": lambda: mix(run(wood_block, "A5", 0) + run(marimba, "A5", 0, gain=0.3), 0.13),
    "page_move": lambda: mix([(0, 1, rustle(1700, 0.3, 0.65)), (0.1, 0.8, rustle(3100, 0.26, 0.5, 2))], 0.38),
    "page_stop": lambda: mix([(0, 0.8, rustle(1900, 0.12, 0.8)), *run(wood_block, "C4", 0, 0.1, 0.5)], 0.25),
}

GAMES = {"shared": Game("", sounds=_TARGET_GAME | _STICKERS | _CALENDAR, music={"bgm": GARDEN})}
