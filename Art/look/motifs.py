"""Small things that turn up on several screens, each about the origin and some 50 units across."""

from look.faces import stroke
from look.palette import BLUE, CREAM, PINK, TEAL, WHITE, YELLOW
from vector.drawing import flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, polygon, ring, star

STAR = star(5, 21, 11, 4)
HEART = path("M0,20 C-34,-3 -20,-30 0,-12 C20,-30 34,-3 0,20", 3)
TWINKLE = path("M0,-23 Q4,-4 23,0 Q4,4 0,23 Q-4,4 -23,0 Q-4,-4 0,-23", 2)
TRIANGLE = polygon([(0, -18), (20, 16), (-20, 16)], 5)
SQUARE = box(-21, -21, 42, 42, 7)
DISC = circle(0, 0, 22)
DROP = path("M0,-24 C8,-10 17,-2 17,8 C17,30 -17,30 -17,8 C-17,-2 -8,-10 0,-24", 1)
LEAF = path("M0,0 C6,-20 30,-24 48,-16 C42,4 20,12 0,0", 1)
NOTE = ellipse(-8, 15, 11, 9, -20) + line("M0,13 L0,-21 Q4,-10 15,-7", 7)
TWO_NOTES = ellipse(-15, 16, 9, 8) + ellipse(12, 12, 9, 8) + line("M-9,15 L-9,-16 18,-21 18,11 M-9,-12 L18,-17", 6)

HOUSE = polygon([(0, -21), (23, -1), (-23, -1)], 3) + path("M-15,0 L15,0 15,20 8,20 8,6 -8,6 -8,20 -15,20", 2.5)
FORWARD = line("M-19,0 L4,0", 14) + polygon([(2, -18), (22, 0), (2, 18)], 4)
PLAY = polygon([(-10, -16), (17, 0), (-10, 16)], 5)
AGAIN = line("M18,7 C14,17 6,21 -2,20 C-26,16 -25,-18 1,-18 L5,-18", 9) + polygon([(5, -28), (20, -15), (3, -6)], 2.5)
LOUDSPEAKER = path("M-20,-6 L-12,-6 -2,-15 -2,15 -12,6 -20,6", 2) + line("M7,-7 Q12,0 7,7 M14,-14 Q24,0 14,14", 4)


def gloss(x, y, size=1, angle=-40):
    """The spot of light on something round and shiny."""
    return flat(ellipse(x, y, 15 * size, 7 * size, angle), WHITE, 0.6)


def egg():
    shell = path("M0,-25 C12,-25 20,-6 20,6 C20,31 -20,31 -20,6 C-20,-6 -12,-25 0,-25")
    band = stroke("M-22,6 L-14,-1 -7,6 0,-1 7,6 14,-1 22,6", 6, PINK.base)
    spots = flat(dots(3, (-9, 16), (0, 18), (9, 16)), TEAL.base) + flat(dots(3, (-5, -13), (5, -13)), YELLOW.base)
    return solid(shell, CREAM, band, spots)


def bubble(colour=BLUE):
    return stack(
        flat(DISC, colour.light, 0.65),
        flat(ring(0, 0, 22, 22, 3), colour.base),
        stroke("M-14,-3 Q-12,-12 -3,-14", 4, WHITE),
    )
