"""Animals. Each has a pose of its own, so that the holes differ by more than the ears."""

from look.faces import stroke
from look.palette import BROWN, CREAM, GREY, INK, ORANGE, PINK, RED, WOOD, YELLOW
from pieces import heads
from vector.drawing import flat, solid, stack
from vector.shape import box, circle, ellipse, line, path, polar, union


def _teddy(fur, limbs, pads, head):
    """What bear and panda share: they never come up together."""
    return stack(
        solid(line("M34,22 L66,30", 28), limbs).paired(),
        solid(ellipse(0, 46, 48, 44), fur, flat(ellipse(0, 54, 28, 27), fur.light)),
        solid(ellipse(45, 73, 23, 21, -30), limbs, flat(ellipse(46, 74, 12, 11), pads)).paired(),
        head.moved(0, -32),
    )


def bear():
    return _teddy(BROWN, BROWN, WOOD.base, heads.bear())


def panda():
    return _teddy(CREAM, INK, INK.light, heads.panda())


def rabbit():
    return stack(
        solid(circle(48, 68, 15), CREAM),
        solid(ellipse(0, 62, 41, 34), CREAM, flat(ellipse(0, 68, 19, 20), PINK.light)),
        solid(ellipse(27, 90, 23, 11), CREAM).paired(),
        heads.rabbit().moved(0, 2),
    )


def cat():
    tail_rings = stroke("M70,22 L104,32 M74,-2 L104,-4 M68,52 L90,68", 7, GREY.dark)
    return stack(
        solid(line("M30,78 C84,84 92,44 86,16 C82,-4 88,-20 102,-22", 19), GREY, tail_rings, relief=4),
        solid(
            path("M-22,0 C-52,30 -56,90 -26,90 L26,90 C56,90 52,30 22,0"),
            GREY,
            flat(ellipse(0, 36, 20, 30), CREAM.base),
        ),
        solid(ellipse(17, 84, 15, 10), CREAM).paired(),
        heads.cat().moved(0, -32),
    )


def lion():
    body = box(-52, 4, 128, 60, 30) + box(-46, 30, 30, 62, 12) + box(44, 30, 30, 62, 12)
    return stack(
        solid(line("M70,28 Q102,24 100,-12", 9), YELLOW, relief=2),
        solid(path("M100,-42 C118,-22 114,-6 100,-6 C86,-6 84,-24 100,-42"), ORANGE),
        solid(body, YELLOW, stroke("M-36,84 L-36,92 M-26,84 L-26,92 M54,84 L54,92 M64,84 L64,92", 2.5, YELLOW.dark)),
        heads.lion().moved(-34, -22),
    )


def fox():
    tail = path("M-20,86 C-90,100 -136,40 -112,-46 C-56,-30 -46,14 -44,34 Q-38,52 -20,52", 2)
    tail_tip = flat(path("M-130,14 L-106,0 -98,14 -86,-4 -70,2 -62,-22 -110,-70 -140,-40"), CREAM.base)
    sitting = stack(
        solid(
            path("M-18,0 C-42,30 -46,90 -22,90 L22,90 C46,90 42,30 18,0"),
            ORANGE,
            flat(ellipse(0, 24, 18, 34), CREAM.base),
        ),
        solid(ellipse(15, 84, 13, 9), BROWN).paired(),
        heads.fox().moved(0, -26),
    )
    return solid(tail, ORANGE, tail_tip) + sitting.moved(12, 0)


def sheep():
    tufts = (polar(1, 30 * i) for i in range(12))
    wool = ellipse(0, 0, 84, 54) + union(circle(78 * x, 48 * y, 24) for x, y in tufts)
    curls = stroke("M44,-22 Q58,-26 58,-12 M56,16 Q56,30 42,28 M4,44 Q14,52 22,42", 3, WOOD.base)
    legs = (solid(box(x, 40, 17, 58, 7), INK) for x in (-56, -30, 16, 42))
    return stack(*legs, solid(wool, CREAM, curls), heads.sheep().at(-30, -6, angle=-6))


def dog():
    body = box(-84, 14, 124, 52, 26) + line("M-66,46 L-76,84", 25) + line("M22,46 L30,84", 25)
    return stack(
        solid(line("M-74,28 Q-102,14 -98,-20", 15), BROWN, relief=3),
        solid(body, WOOD, flat(ellipse(-44, 20, 22, 18) + circle(-68, 52, 9), BROWN.base)),
        solid(line("M-4,12 Q18,30 44,20", 9), RED, relief=2),
        solid(circle(22, 34, 6), YELLOW),
        heads.dog().at(28, -30, angle=8),
    )


MOTIFS = (bear, rabbit, cat, lion, fox, panda, sheep, dog)
