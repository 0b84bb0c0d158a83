"""Animals. Each has a pose of its own, so that the holes differ by more than the ears."""

from look.faces import cheek, eyes, face, snout, stroke
from look.palette import BROWN, CREAM, GREY, INK, ORANGE, PINK, RED, WHITE, WOOD, YELLOW
from vector.drawing import flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, polar, union


def _teddy(fur, limbs, pads, *head_marks):
    """What bear and panda share: they never come up together."""
    return stack(
        solid(circle(44, -76, 20), limbs, flat(circle(45, -77, 10), pads)).paired(),
        solid(line("M34,22 L66,30", 28), limbs).paired(),
        solid(ellipse(0, 46, 48, 44), fur, flat(ellipse(0, 54, 28, 27), fur.light)),
        solid(ellipse(45, 73, 23, 21, -30), limbs, flat(ellipse(46, 74, 12, 11), pads)).paired(),
        solid(ellipse(0, -32, 60, 50), fur, *head_marks),
    )


def bear():
    muzzle = flat(ellipse(0, -14, 23, 19), WOOD.light)
    return _teddy(BROWN, BROWN, WOOD.base, muzzle) + face(snout, 24).at(0, -35, 1.1)


def panda():
    patches = flat(ellipse(26, -35, 14, 18, -28).paired(), INK.base) + flat(circle(24, -37, 8.5).paired(), WHITE)
    features = stack(cheek(40, 24).paired(), eyes(24), snout().moved(0, 4))
    return _teddy(CREAM, INK, INK.light, patches) + features.moved(0, -37)


def rabbit():
    ear = solid(ellipse(0, -38, 16, 42), CREAM, flat(ellipse(0, -38, 7.5, 29), PINK.base))
    return stack(
        ear.at(20, -26, angle=22).paired(),
        solid(circle(48, 68, 15), CREAM),
        solid(ellipse(0, 62, 41, 34), CREAM, flat(ellipse(0, 68, 19, 20), PINK.light)),
        solid(ellipse(27, 90, 23, 11), CREAM).paired(),
        solid(ellipse(0, 2, 54, 42), CREAM),
        face(snout, 21).at(0, -1, 0.98),
    )


def cat():
    tail_rings = stroke("M70,22 L104,32 M74,-2 L104,-4 M68,52 L90,68", 7, GREY.dark)
    brow = stroke("M0,-80 L0,-60 M-15,-78 L-13,-64 M15,-78 L13,-64", 6, GREY.dark)
    return stack(
        solid(line("M30,78 C84,84 92,44 86,16 C82,-4 88,-20 102,-22", 19), GREY, tail_rings, relief=4),
        solid(
            path("M-22,0 C-52,30 -56,90 -26,90 L26,90 C56,90 52,30 22,0"),
            GREY,
            flat(ellipse(0, 36, 20, 30), CREAM.base),
        ),
        solid(ellipse(17, 84, 15, 10), CREAM).paired(),
        solid(path("M16,-68 L48,-94 52,-48", 5), GREY, flat(path("M28,-66 L44,-81 46,-56", 1), PINK.base)).paired(),
        solid(ellipse(0, -32, 58, 45), GREY, brow, flat(ellipse(0, -10, 22, 16), CREAM.base)),
        face(snout, 22).moved(0, -32),
        stroke("M40,-26 L62,-31 M42,-17 L62,-14", 2.2).paired(),
    )


def lion():
    mane = circle(0, 0, 58) + circle(0, -54, 19).around(11)
    head = stack(
        solid(mane, ORANGE),
        solid(circle(32, -33, 12), YELLOW, flat(circle(32, -33, 6), ORANGE.base)).paired(),
        solid(ellipse(0, 2, 46, 43), YELLOW, flat(ellipse(0, 18, 20, 16), CREAM.base)),
        face(snout).moved(0, -2),
    )
    body = box(-52, 4, 128, 60, 30) + box(-46, 30, 30, 62, 12) + box(44, 30, 30, 62, 12)
    return stack(
        solid(line("M70,28 Q102,24 100,-12", 9), YELLOW, relief=2),
        solid(path("M100,-42 C118,-22 114,-6 100,-6 C86,-6 84,-24 100,-42"), ORANGE),
        solid(body, YELLOW, stroke("M-36,84 L-36,92 M-26,84 L-26,92 M54,84 L54,92 M64,84 L64,92", 2.5, YELLOW.dark)),
        head.moved(-34, -22),
    )


def fox():
    tail = path("M-20,86 C-90,100 -136,40 -112,-46 C-56,-30 -46,14 -44,34 Q-38,52 -20,52", 2)
    tail_tip = flat(path("M-130,14 L-106,0 -98,14 -86,-4 -70,2 -62,-22 -110,-70 -140,-40"), CREAM.base)
    head = path("M0,-70 C34,-70 48,-48 68,-26 C46,-4 18,6 0,14 C-18,6 -46,-4 -68,-26 C-48,-48 -34,-70 0,-70", 2)
    mask = flat(path("M0,4 C6,-36 40,-46 74,-28 L40,20 0,20").paired(), CREAM.base)
    ear = solid(
        path("M14,-62 Q26,-88 46,-98 Q56,-72 46,-46", 3), ORANGE, flat(path("M27,-62 L42,-83 43,-54", 1), BROWN.dark)
    )
    sitting = stack(
        solid(
            path("M-18,0 C-42,30 -46,90 -22,90 L22,90 C46,90 42,30 18,0"),
            ORANGE,
            flat(ellipse(0, 24, 18, 34), CREAM.base),
        ),
        solid(ellipse(15, 84, 13, 9), BROWN).paired(),
        ear.paired(),
        solid(head, ORANGE, mask),
        stack(cheek(38, 9).paired(), eyes(23), snout().at(0, 8, 0.9)).moved(0, -26),
    )
    return solid(tail, ORANGE, tail_tip) + sitting.moved(12, 0)


def sheep():
    tufts = (polar(1, 30 * i) for i in range(12))
    wool = ellipse(0, 0, 84, 54) + union(circle(78 * x, 48 * y, 24) for x, y in tufts)
    curls = stroke("M44,-22 Q58,-26 58,-12 M56,16 Q56,30 42,28 M4,44 Q14,52 22,42", 3, WOOD.base)
    head = stack(
        solid(ellipse(44, -8, 19, 10, 25), WOOD, flat(ellipse(46, -7, 11, 4.5, 25), PINK.base)).paired(),
        solid(ellipse(0, 4, 36, 39), WOOD),
        solid(dots(14, (-20, -28), (0, -36), (20, -28), (0, -26)), CREAM),
        face(snout, 16).at(0, 6, 0.9),
    )
    legs = (solid(box(x, 40, 17, 58, 7), INK) for x in (-56, -30, 16, 42))
    return stack(*legs, solid(wool, CREAM, curls), head.at(-30, -6, angle=-6))


def dog():
    body = box(-84, 14, 124, 52, 26) + line("M-66,46 L-76,84", 25) + line("M22,46 L30,84", 25)
    head = stack(
        solid(
            ellipse(0, 0, 48, 45),
            WOOD,
            flat(ellipse(21, -8, 16, 18), BROWN.light),
            flat(ellipse(0, 20, 24, 20), CREAM.base),
        ),
        solid(path("M28,-40 C58,-52 78,-6 70,16 C62,34 42,20 42,0 Q40,-24 28,-40"), BROWN).paired(),
        flat(box(-6, 19, 12, 17, 6), RED.base),
        face(snout, 19).moved(0, -3),
    )
    return stack(
        solid(line("M-74,28 Q-102,14 -98,-20", 15), BROWN, relief=3),
        solid(body, WOOD, flat(ellipse(-44, 20, 22, 18) + circle(-68, 52, 9), BROWN.base)),
        solid(line("M-4,12 Q18,30 44,20", 9), RED, relief=2),
        solid(circle(22, 34, 6), YELLOW),
        head.at(28, -30, angle=8),
    )


MOTIFS = (bear, rabbit, cat, lion, fox, panda, sheep, dog)
