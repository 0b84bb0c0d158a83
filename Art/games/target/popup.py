"""The pause board and the result."""

from games.target.characters import hatted, sleeper
from games.target.play import DIGITS, LEVELS, MODES, column, plain_digit
from games.target.signs import LIST, TROPHY, at_rest, peeping
from look import motifs
from look.lettering import label, text
from look.palette import BLUE, CREAM, GREEN, ORANGE, PURPLE, RED, TEAL, YELLOW, mix
from look.widgets import icon, panel
from vector.drawing import Picture, clip, flat, solid, stack
from vector.shape import box, circle, path


def _buttons():
    signs = {
        "ranking": (TROPHY, ORANGE), "menu": (LIST, BLUE), "replay": (motifs.AGAIN, PURPLE), "resume": (motifs.PLAY, GREEN),
    }  # fmt: skip
    return {
        f"g_bt_{name}": at_rest(105, 95, colour, icon(sign.centred(), colour).scaled(1.25), box(-48, -40, 96, 80, 26))
        for name, (sign, colour) in signs.items()
    }


def _tag(width, words, colour):
    """Stuck over the board's upper edge."""
    shape = box(3 - width / 2, -28, width - 6, 54, 16)
    return Picture.about_origin(width, 64, solid(shape, colour, relief=5) + words.moved(0, -1))


def _tags():
    frames = {}
    for mode, (words, colour) in MODES.items():
        frames[f"result_{mode}"] = _tag(190, label(words, 30, colour.dark), colour)
    for level, (words, colour) in LEVELS.items():
        frames[f"result_{level}"] = _tag(134, label(words, 31, colour.dark), colour)
    frames["result"] = _tag(134, solid(motifs.STAR.scaled(0.95), YELLOW, relief=2), MODES["crazy"][1])
    return frames


def _rosette():
    tails = solid(path("M0,-1 L-36,3 -30,12 -37,21 0,17", 2), BLUE, relief=2).paired()
    disc = solid(circle(0, -24, 5.2).around(12) + circle(0, 0, 24), RED, relief=3) + flat(circle(0, 0, 18), CREAM.base)
    return Picture.about_origin(
        84, 60, tails + (disc + solid(motifs.STAR.scaled(0.64), YELLOW, relief=2)).at(0, -3, 0.82)
    )


def _result():
    """Score, the three best and room for the buttons."""
    fields = box(56, 100, 324, 62, 18)
    lines = flat(
        box(56, 246, 214, 49, 14) + box(56, 300, 214, 49, 14) + box(56, 354, 214, 49, 14),
        mix(CREAM.base, YELLOW.light, 0.75),
    )
    medals = stack(
        *(
            solid(circle(82, y, 18), colour, relief=3) + label(str(place), 24, colour.dark).moved(82, y)
            for place, y, colour in ((1, 270, YELLOW), (2, 324, TEAL), (3, 378, ORANGE))
        )
    )
    return Picture(
        442,
        530,
        stack(
            panel(442, 530, GREEN).drawing,
            flat(fields.grown(3), YELLOW.dark) + flat(fields, mix(CREAM.base, YELLOW.light, 0.5)),
            solid(motifs.STAR.at(90, 131, 0.95), YELLOW),
            text("Best", 34, GREEN.dark).moved(163, 212),
            lines,
            medals,
            peeping(hatted("dk")).at(342, 388, 1.0),
        ),
    )


def _pause():
    """A mole that has fallen asleep. The buttons hide it from the nose down."""
    inside = box(22, 22, 398, 150, 32)
    snores = (text("z", size, BLUE.base).moved(x, y) for size, x, y in ((26, 288, 62), (34, 314, 50), (44, 348, 50)))
    return Picture(442, 200, stack(panel(442, 200, BLUE).drawing, clip(inside, sleeper().moved(221, -4)), *snores))


def frames():
    return {
        "menu_bg2": _result(),
        "menu_bg": _pause(),
        **_buttons(),
        **_tags(),
        "bestscore": _rosette(),
        "number_old_score": column(26, 440, DIGITS, plain_digit),
    }
