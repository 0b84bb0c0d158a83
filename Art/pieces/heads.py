"""The animals' heads, each about the point from which it grows, some 120 units wide.

`features` replaces the face: a drawing about the point between the eyes.
"""

from look.faces import cheek, eyes, face, snout, stroke
from look.palette import BROWN, CREAM, GREY, INK, ORANGE, PINK, RED, WHITE, WOOD, YELLOW
from vector.drawing import flat, solid, stack
from vector.shape import box, circle, dots, ellipse, path


def _teddy(fur, limbs, pads, *marks):
    """What bear and panda share."""
    ears = solid(circle(44, -44, 20), limbs, flat(circle(45, -45, 10), pads)).paired()
    return ears + solid(ellipse(0, 0, 60, 50), fur, *marks)


def bear(features=None):
    muzzle = flat(ellipse(0, 18, 23, 19), WOOD.light)
    return _teddy(BROWN, BROWN, WOOD.base, muzzle) + (features or face(snout, 24).scaled(1.1)).moved(0, -3)


def panda(features=None):
    patches = flat(ellipse(26, -3, 14, 18, -28).paired(), INK.base) + flat(circle(24, -5, 8.5).paired(), WHITE)
    features = features or stack(cheek(40, 24).paired(), eyes(24), snout().moved(0, 4))
    return _teddy(CREAM, INK, INK.light, patches) + features.moved(0, -5)


def rabbit(features=None):
    ear = solid(ellipse(0, -38, 16, 42), CREAM, flat(ellipse(0, -38, 7.5, 29), PINK.base))
    return stack(
        ear.at(20, -28, angle=22).paired(),
        solid(ellipse(0, 0, 54, 42), CREAM),
        (features or face(snout, 21).scaled(0.98)).moved(0, -3),
    )


def cat(features=None):
    brow = stroke("M0,-48 L0,-28 M-15,-46 L-13,-32 M15,-46 L13,-32", 6, GREY.dark)
    return stack(
        solid(path("M16,-36 L48,-62 52,-16", 5), GREY, flat(path("M28,-34 L44,-49 46,-24", 1), PINK.base)).paired(),
        solid(ellipse(0, 0, 58, 45), GREY, brow, flat(ellipse(0, 22, 22, 16), CREAM.base)),
        features or face(snout, 22),
        stroke("M40,6 L62,1 M42,15 L62,18", 2.2).paired(),
    )


def lion(features=None):
    mane = circle(0, 0, 58) + circle(0, -54, 19).around(11)
    return stack(
        solid(mane, ORANGE),
        solid(circle(32, -33, 12), YELLOW, flat(circle(32, -33, 6), ORANGE.base)).paired(),
        solid(ellipse(0, 2, 46, 43), YELLOW, flat(ellipse(0, 18, 20, 16), CREAM.base)),
        (features or face(snout)).moved(0, -2),
    )


def fox(features=None):
    head = path("M0,-44 C34,-44 48,-22 68,0 C46,22 18,32 0,40 C-18,32 -46,22 -68,0 C-48,-22 -34,-44 0,-44", 2)
    mask = flat(path("M0,30 C6,-10 40,-20 74,-2 L40,46 0,46").paired(), CREAM.base)
    ear = path("M14,-36 Q26,-62 46,-72 Q56,-46 46,-20", 3)
    return stack(
        solid(ear, ORANGE, flat(path("M27,-36 L42,-57 43,-28", 1), BROWN.dark)).paired(),
        solid(head, ORANGE, mask),
        features or stack(cheek(38, 9).paired(), eyes(23), snout().at(0, 8, 0.9)),
    )


def sheep(features=None):
    return stack(
        solid(ellipse(44, -8, 19, 10, 25), WOOD, flat(ellipse(46, -7, 11, 4.5, 25), PINK.base)).paired(),
        solid(ellipse(0, 4, 36, 39), WOOD),
        solid(dots(14, (-20, -28), (0, -36), (20, -28), (0, -26)), CREAM),
        (features or face(snout, 16).scaled(0.9)).moved(0, 6),
    )


def dog(features=None):
    patch, muzzle = flat(ellipse(21, -8, 16, 18), BROWN.light), flat(ellipse(0, 20, 24, 20), CREAM.base)
    return stack(
        solid(ellipse(0, 0, 48, 45), WOOD, patch, muzzle),
        solid(path("M28,-40 C58,-52 78,-6 70,16 C62,34 42,20 42,0 Q40,-24 28,-40"), BROWN).paired(),
        flat(box(-6, 19, 12, 17, 6), RED.base),
        (features or face(snout, 19)).moved(0, -3),
    )
