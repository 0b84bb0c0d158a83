"""The mascot: a spinning top that waves."""

from look.faces import face, laugh, stroke
from look.motifs import gloss
from look.palette import BLUE, RED, TEAL, WHITE, WOOD, YELLOW
from vector.drawing import flat, solid, stack
from vector.shape import box, circle, line, path


def mascot(phase=0):
    """About 250 by 205 units. Phases 0 and 1 alternate ten times a second, so they differ only a little."""
    body = path("M0,-62 C52,-62 92,-34 92,0 C92,40 36,62 12,86 L-12,86 C-36,62 -92,40 -92,0 C-92,-34 -52,-62 0,-62")
    cap = flat(path("M-95,-34 Q0,-18 95,-34 L95,-70 -95,-70"), RED.base) + stroke("M-95,-36 Q0,-20 95,-36", 6, WHITE)
    skirt = stack(
        flat(path("M-95,30 Q0,66 95,30 L95,95 -95,95"), TEAL.base),
        stroke("M-95,30 Q0,66 95,30", 6, WHITE),
        flat(path("M-60,60 Q0,76 60,60 L60,95 -60,95"), BLUE.base),
    )
    arm = (line("M0,0 Q20,0 28,-18", 13) + circle(30, -23, 11)).at(84, 8, angle=7 * phase)
    whirl = line("M46,78 Q62,74 68,66 M34,93 Q58,91 72,82", 4).moved(3 * phase, 0)
    top = stack(
        solid(arm.paired(), YELLOW, relief=3),
        solid(path("M-9,80 L9,80 0,97", 4), WOOD),
        solid(box(-9, -84, 18, 30, 4), WOOD),
        solid(circle(0, -87, 14), BLUE),
        solid(body, YELLOW, cap, skirt, gloss(-32, -44, 0.8, -14)),
        face(laugh).at(0, 1, 1.45),
    )
    return top.turned(-4 + phase) + flat(whirl.paired(), WHITE, 0.9)
