"""The pack of cards, and the coat buttons that are played for."""

from dataclasses import dataclass

from look.lettering import letters
from look.motifs import HEART
from look.palette import BLUE, CREAM, GREEN, INK, ORANGE, PINK, PURPLE, RED, TEAL, YELLOW, mix
from pieces import heads
from vector.drawing import Colour, Picture, clip, document, flat, solid
from vector.shape import box, circle, dots, ellipse, line, path, polygon, ring, union

# The table shows a card 41 units wide and 57 high, from a frame of another shape.
_FRAME = (82, 85)
_CARD = (82, 114)

# A neighbour covers a seventh of a card at either side, so all that counts stands within this width.
_FREE_WIDTH = 58

_DIAMOND = polygon([(0, -23), (18, 0), (0, 23), (-18, 0)], 3)
_STEM = path("M0,4 Q2,18 9,23 L-9,23 Q-2,18 0,4", 1.5)
_SPADE = path("M0,-24 C8,-12 24,-4 24,8 C24,20 8,21 0,10 C-8,21 -24,20 -24,8 C-24,-4 -8,-12 0,-24", 1.5) + _STEM
_CLUB = dots(11, (0, -12), (-12.5, 5), (12.5, 5)) + circle(0, 0, 6) + _STEM


def _deep(colour):
    return Colour(mix(colour.base, colour.dark, 0.45), colour.light, mix(colour.dark, INK.dark, 0.12))


# In the order of the frames. Warm and cool take the place of red and black.
_SUITS = ((_SPADE, INK), (_DIAMOND, _deep(ORANGE)), (HEART.moved(0, 3), _deep(RED)), (_CLUB, _deep(GREEN)))
_RANKS = ("A", *map(str, range(2, 11)), "J", "Q", "K")


@dataclass(frozen=True)
class _Stretched:
    """A picture whose lines are stretched with it."""

    picture: Picture
    width: int
    height: int

    def svg(self):
        scale = f"scale({self.width / self.picture.width:.5f} {self.height / self.picture.height:.5f})"
        return document(self.width, self.height, f'<g transform="{scale}">{self.picture.drawing.svg()}</g>')


def _card(drawing):
    return _Stretched(Picture.about_origin(*_CARD, drawing), *_FRAME)


def _paper(*marks):
    return solid(box(0, 0, 76, 108, 11).centred(), CREAM, *marks, relief=3)


def _rank(name, height, width):
    shape = union(letters(name, height / 0.7, swell=0.03, spacing=0.01))
    left, _, right, _ = shape.bounds()
    return shape.scaled(min(1, width / (right - left)), 1)


def _number_card(rank, pip, colour):
    return flat(_rank(rank, 43, _FREE_WIDTH).moved(0, -25), colour.dark) + solid(pip, colour, relief=3).at(0, 25, 0.88)


def _jack(colour):
    feather = solid(path("M0,0 C-4,-16 8,-28 24,-30 C26,-14 14,-2 0,0", 1), CREAM, relief=2)
    cap = solid(path("M-34,4 C-36,-28 36,-28 34,4 Q0,-6 -34,4", 3), colour, relief=4)
    return heads.dog() + (feather.at(20, -16, 1.1) + cap).at(0, -36, 1, 5)


def _queen(colour):
    flower = solid(circle(0, -9, 7).around(5), colour, relief=2) + flat(circle(0, 0, 6), YELLOW.base)
    return heads.cat() + flower.at(-23, -42, 0.9) + flower.at(23, -42, 0.9) + flower.at(0, -48, 1.1)


def _king(colour):
    """A paper crown."""
    spots = flat(dots(4.5, (-18, 1), (0, -4), (18, 1)), CREAM.base)
    crown = solid(path("M-30,10 L-36,-22 -17,-8 0,-30 17,-8 36,-22 30,10 Q0,2 -30,10", 3), colour, spots, relief=4)
    return heads.lion() + crown.at(0, -40, 1.25)


_COURT = {"J": _jack, "Q": _queen, "K": _king}


def _picture_card(rank, pip, colour):
    animal = _COURT[rank](colour).fitted(60, 51).moved(0, 25)
    letter = _rank(rank, 37, 28).moved(-14, -30)
    index = flat(letter.grown(3), CREAM.base) + flat(letter, colour.dark)
    return animal + index + solid(pip, colour, relief=3).at(14.5, -31, 0.53)


def _back():
    """A lattice with a coat button in the middle."""
    lattice = union(line("M-60,-60 L60,60", 3).paired().moved(x, 0) for x in range(-96, 97, 24))
    field = box(0, 0, 60, 92, 7).centred()
    pattern = flat(field, RED.base) + clip(field, flat(lattice, RED.light, 0.75))
    return _paper(pattern, flat(circle(0, 0, 24), CREAM.base)) + coat_button(BLUE).at(0, 0, 0.86)


_FOUR_HOLES = dots(3.6, (-5, -6.5), (5, -6.5), (-5, 2.5), (5, 2.5))


def coat_button(colour, rimmed=False, holes=_FOUR_HOLES):
    """Some 50 units across, seen a little from above."""
    disc = ellipse(0, -2, 22, 20)
    side = flat(disc.moved(0, 5).grown(3), colour.dark)
    rim = flat(ring(0, -2, 19, 17, 7), CREAM.base) if rimmed else flat(ring(0, -2, 14, 12.5, 2.5), colour.dark, 0.45)
    return side + solid(disc, colour, rim, relief=3) + flat(holes, mix(colour.dark, INK.dark, 0.5))


# From 1 upwards, ten times as much from one to the next; neighbours differ in colour as much as they can.
_BUTTON_COLOURS = (RED, BLUE, YELLOW, PURPLE, GREEN, ORANGE, TEAL, PINK)


def button_frames():
    return {
        f"s_n{power:04d}": Picture.filled_by(16, 16, coat_button(_BUTTON_COLOURS[power % 8], power >= 8), margin=0)
        for power in range(16)
    }


def suit_frames(number):
    cards = {}
    for value, rank in enumerate(_RANKS):
        face = _picture_card if rank in _COURT else _number_card
        cards[f"card{number}{value:02d}"] = _card(_paper() + face(rank, *_SUITS[number - 1]))
    return cards


def back_frames():
    return {"cardb0": _card(_back())}
