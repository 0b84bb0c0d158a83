"""The players, and where they sit."""

from games.cards.table import NIGHT
from look import motifs
from look.palette import BLUE, BROWN, CREAM, GREEN, GREY, INK, ORANGE, PINK, PURPLE, RED, TEAL, WOOD, YELLOW
from look.widgets import icon
from pieces import heads
from vector.drawing import Picture, flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, polygon, union

_TOKEN = 73
_BOARD = 160  # Wide enough for seven figures beside the head.


def _board():
    """The head stands on one half and three lines of text on the other, from the very edge on. The last is blue, so it
    has a pale ground.
    """
    slate = box(0, 0, _BOARD, 81, 9)
    rail = box(2, 75, _BOARD - 4, 4, 2) + box(2, 2, _BOARD - 4, 2.5, 1.2)
    return stack(
        flat(slate, WOOD.dark),
        flat(box(0, 3, _BOARD, 75, 7), NIGHT),
        flat(box(0, 50, _BOARD, 26, 2), CREAM.base),
        flat(rail, WOOD.base),
    )


_PLAIN = union(())
_STRIPES = union(box(x, 40, 5, 40) for x in range(3, 73, 11))
_SPOTS = dots(2.6, *((x, y) for i, x in enumerate(range(20, 60, 8)) for y in ((57, 66) if i % 2 else (61.5,))))


def _bow(colour):
    wing = path("M0,0 L13,-7 13,7", 2)
    return solid(wing.paired(), colour, relief=2) + solid(circle(0, 0, 4), colour, relief=1)


def _bell():
    return solid(circle(0, 0, 6.5), YELLOW, relief=1.5) + flat(box(-4, -1, 8, 2, 1) + circle(0, 3, 1.6), YELLOW.dark)


# Head, fur of the paws, clothes, their pattern, and what hangs in front.
_PLAYERS = {
    1: (heads.bear, BROWN, RED, _STRIPES, stack()),
    2: (heads.rabbit, CREAM, ORANGE, _PLAIN, _bow(PURPLE)),
    3: (heads.cat, GREY, TEAL, _PLAIN, _bell()),
    4: (heads.lion, YELLOW, PURPLE, _SPOTS, stack()),
    5: (heads.fox, ORANGE, GREEN, _PLAIN, solid(motifs.LEAF.centred().scaled(0.3), YELLOW, relief=1)),
    6: (heads.panda, INK, PINK, _PLAIN, solid(motifs.HEART.scaled(0.34), RED, relief=1.5)),
    7: (heads.sheep, WOOD, BLUE, _STRIPES, _bow(YELLOW)),
    9: (heads.dog, WOOD, YELLOW, _PLAIN, solid(motifs.STAR.scaled(0.36), RED, relief=1.5)),
}


def _player(head, fur, clothes, pattern, pendant):
    """Two cards hide the upper 57 units for most of the time. Below them are left the clothes and two paws."""
    figure = stack(
        solid(box(9, 44, 55, 25, 10), clothes, flat(pattern, clothes.light), relief=3),
        head().fitted(63, 55).moved(_TOKEN / 2, 31),
        solid(ellipse(12, 63, 7, 5.5) + ellipse(61, 63, 7, 5.5), fur, relief=2),
        pendant.at(_TOKEN / 2, 61, 0.85),
    )
    return flat(figure.silhouette().grown(2), CREAM.base) + figure


def _stool():
    """An arrow shows where to sit."""
    leg = line("M12,8 L19,28", 7)
    seat = ellipse(0, 6, 28, 11)
    arrow = line("M0,-30 L0,-20", 8) + polygon([(-11, -19), (11, -19), (0, -8)], 3)
    return stack(
        flat(ellipse(0, 29, 30, 6), INK.dark, 0.3),
        solid(leg.paired(), WOOD, relief=2),
        solid(line("M-15,20 L15,20", 4), WOOD, relief=1),
        solid(seat.moved(0, 4), WOOD, relief=2),
        solid(seat, RED, relief=3),
        icon(arrow, GREEN),
    )


def frames():
    players = {f"at_{i:02d}": Picture(_TOKEN, _TOKEN, _player(*player)) for i, player in _PLAYERS.items()}
    return {"avata_box": Picture(_BOARD, 81, _board()), **players, "sit": Picture.about_origin(74, 74, _stool())}
