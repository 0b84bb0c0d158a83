"""What several screens of the patch show: hammers, signs for buttons, and whoever looks out of a hole."""

from games.target.characters import HEIGHT
from games.target.patch import hole
from look import motifs
from look.faces import face, stroke
from look.motifs import gloss
from look.palette import BLUE, CREAM, GREY, ORANGE, RED, TEAL, WHITE, YELLOW
from look.widgets import button
from vector.drawing import clip, flat, solid, stack
from vector.shape import box, circle, ellipse, line, path, union

TROPHY = (
    path("M-13,-20 L13,-20 C13,0 8,6 0,6 C-8,6 -13,0 -13,-20", 2)
    + line("M-13,-15 C-26,-17 -23,0 -10,-1", 4.5).paired()
    + box(-3.5, 3, 7, 12)
    + box(-12, 13, 24, 8, 3)
)
LIST = union(box(-10, y - 3.5, 30, 7, 3.5) + circle(-18, y, 4.2) for y in (-15, 0, 15))
PAUSE = box(5, -18, 11, 36, 4).paired()
CROSS = line("M-15,-15 L15,15 M15,-15 L-15,15", 10)
BACK = motifs.FORWARD.mirrored()


def pressable(name, *button_arguments):
    """`button` under this game's names: 01 at rest, 02 pressed."""
    rest, pressed = button(name, *button_arguments).values()
    return {f"{name}_01": rest, f"{name}_02": pressed}


def at_rest(*button_arguments):
    """For buttons that have one picture only."""
    return next(iter(button("", *button_arguments).values()))


def _bellows(colour):
    """One end of a squeaky hammer's head, between drum and cap."""
    folds = union(ellipse(x, 0, 5, 22) for x in (27, 33))
    cap = solid(box(35, -27, 13.5, 54, 6), colour, relief=4)
    return solid(folds, CREAM, relief=3) + cap


_HAMMERS = ((RED, YELLOW, TEAL), (BLUE, ORANGE, TEAL), (YELLOW, YELLOW, ORANGE))  # drum, caps and handle


def hammer(rank=0):
    """Plain, striped or golden. Its origin is the middle of the head, which is 100 long; the handle reaches 125 down."""
    drum, caps, handle = _HAMMERS[rank]
    stripes = flat(union(box(x, -30, 8, 60) for x in (-18, -4, 10)), WHITE, 0.9)
    star = solid(motifs.STAR.scaled(0.72), RED if drum is YELLOW else YELLOW, relief=2)
    grip = flat(box(-10, 84, 20, 6) + box(-10, 96, 20, 6), WHITE, 0.7)
    head = solid(box(-24, -25, 48, 50, 9), drum, stripes if rank == 1 else stack(), gloss(-10, -17, 0.55, 0))
    return stack(
        solid(box(-8, 10, 16, 112, 7), handle, grip, relief=4),
        _bellows(caps).paired(),
        head if rank == 1 else head + star,
    )


def clock():
    """An alarm clock, some 110 across."""
    bell = solid(path("M-20,0 C-20,-22 20,-22 20,0", 3), RED, relief=3)
    return stack(
        solid(line("M26,40 L36,52", 10), RED, relief=2).paired(),
        bell.at(30, -42, 0.9, 38).paired(),
        solid(circle(0, 0, 46), RED),
        flat(circle(0, 0, 35), CREAM.base),
        flat(union(circle(0, -29, 2.6).turned(a) for a in range(0, 360, 30)), GREY.dark),
        stroke("M0,-3 L0,-22", 4.5, RED.base),
        face(spread=13).at(0, 2, 0.75),
    )


def padlock():
    shackle = line("M-15,-4 L-15,-18 C-15,-38 15,-38 15,-18 L15,-4", 8)
    keyhole = circle(0, 10, 5) + box(-2.5, 10, 5, 14, 2)
    return solid(shackle, GREY, relief=2) + solid(box(-25, -8, 50, 42, 10), YELLOW, flat(keyhole, YELLOW.dark))


def peeping(figure, surroundings=hole):
    """A figure in its hole, whose front edge is at (0, 0)."""
    open_above = box(-90, -200, 180, 191) + ellipse(0, -9, 58, 9)
    return surroundings(0, 0) + clip(open_above, figure.moved(0, 16 - HEIGHT))
