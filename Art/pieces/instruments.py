"""Instruments. Guitar and violin lean opposite ways, and the violin has its bow."""

from look.faces import face, laugh, smile, stroke
from look.motifs import gloss
from look.palette import BLUE, BROWN, CREAM, GREEN, GREY, INK, ORANGE, PURPLE, RED, TEAL, WOOD, YELLOW
from vector.drawing import flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, union


def _beater(colour):
    """A stick of length 80 that points up from the origin."""
    return solid(line("M0,0 L0,-70", 7), WOOD, relief=2) + solid(circle(0, -74, 11), colour)


def cymbals():
    """A pair on a stand: hand cymbals by themselves look like two lids."""

    def cymbal(*marks):
        plate = ellipse(0, 0, 96, 27) + ellipse(0, -20, 27, 19)
        grooves = stroke("M-28,-14 C-24,0 24,0 28,-14 M-78,-6 C-84,26 84,26 78,-6", 2, YELLOW.dark)
        return solid(plate, YELLOW, grooves, gloss(-52, -10, 0.9, -12), *marks)

    return stack(
        solid(line("M0,-20 L0,92 M0,52 L-48,90 M0,52 L48,90", 9), GREY, relief=2),
        solid(box(-11, 44, 22, 16, 6), RED),
        solid(
            ellipse(0, 8, 92, 22),
            YELLOW,
            flat(ellipse(0, 5, 78, 13), ORANGE.base),
            flat(ellipse(0, 8, 22, 6), ORANGE.dark),
        ),
        solid(line("M0,-20 L0,6", 9), GREY, relief=2),
        (solid(circle(0, -44, 10), RED) + cymbal(face(smile, 24).at(0, 3, 0.8))).at(0, -46, angle=-9),
    )


def xylophone():
    bars = stack()
    for i, colour in enumerate((RED, ORANGE, YELLOW, GREEN, BLUE)):
        x, half, width = -80 + 42 * i, 74 - 11 * i, 33
        pins = flat(dots(3.5, (x, 16 - half), (x, half - 16)), CREAM.base)
        bars += solid(box(x - width / 2, -half, width, 2 * half, 10), colour, pins)
    rails = line("M-102,-62 L110,-10 M-102,62 L110,10", 10)
    return stack(
        solid(rails, WOOD, relief=2), bars, face(smile, 11).at(-80, -4, 0.56), _beater(PURPLE).at(16, 72, angle=78)
    )


def drum():
    shell = path("M-80,-14 L80,-14 80,62 C80,98 -80,98 -80,62")
    cords = stroke("M-80,6 L-66,74 -50,18 M80,6 L66,74 50,18", 4, CREAM.base)
    return stack(
        solid(shell, RED, cords),
        solid(line("M-80,62 C-70,96 70,96 80,62", 11), BLUE, relief=3),
        solid(ellipse(0, -14, 85, 31), BLUE),
        solid(ellipse(0, -17, 73, 21), CREAM),
        _beater(YELLOW).at(14, -24, angle=46).paired(),
        face(laugh).at(0, 42, 1.15),
    )


def trumpet():
    valves = stack(
        *(solid(box(x - 4, -36, 8, 74, 3), YELLOW) + solid(box(x - 8, -44, 16, 9, 4), RED) for x in (-46, -22, 2))
    )
    bell = path("M-92,-6 L14,-8 C56,-10 80,-26 98,-52 L98,52 C80,26 56,10 14,8 L-92,6")
    horn = stack(
        solid(line("M-48,4 C-84,4 -84,48 -48,48 L8,48 C42,48 42,4 8,4", 12), YELLOW, relief=3),
        valves,
        solid(path("M-88,-4 L-106,-12 -106,12 -88,4", 2), ORANGE),
        solid(bell, YELLOW, relief=4),
        solid(ellipse(100, 0, 13, 54), ORANGE, flat(ellipse(102, 0, 6, 40), ORANGE.dark)),
        face(smile, 13).at(65, -4, 0.74),
    )
    return horn.turned(-16)


def piano():
    lid = path("M-92,4 L-92,-56 C-92,-100 -22,-100 -4,-66 C12,-36 92,-56 92,4")
    joints = union(line(f"M{x},14 L{x},50", 1.8) for x in range(-66, 67, 22))
    sharps = union(box(x - 6, 12, 12, 22, 2) for x in (-66, -44, 0, 22, 44))
    return stack(
        solid(path("M62,54 L82,54 77,92 67,92", 2), PURPLE).paired(),
        solid(lid, PURPLE, gloss(-64, -68)),
        solid(box(-100, 0, 200, 62, 10), PURPLE),
        solid(box(-88, 14, 176, 36, 3), CREAM, flat(joints, CREAM.dark), flat(sharps, INK.dark)),
        face().at(-38, -38, 1.05),
    )


def guitar():
    body = ellipse(0, 58, 58, 48) + ellipse(0, 2, 43, 38)
    frets = union(line(f"M-10,{y} L10,{y}", 2) for y in range(-84, -20, 14))
    upright = stack(
        solid(dots(5, (21, -118), (21, -102)).paired(), CREAM),
        solid(body, TEAL),
        solid(box(-10, -100, 20, 90, 2), BROWN, flat(frets, WOOD.base)),
        solid(box(-15, -128, 30, 38, 8), TEAL),
        flat(circle(0, 4, 21), YELLOW.base) + flat(circle(0, 4, 16), INK.dark),
        stroke("M-5,-112 L-5,38 M0,-112 L0,38 M5,-112 L5,38", 1.3, CREAM.base),
        solid(box(-16, 35, 32, 7, 3), BROWN),
    )
    return (upright + face().at(0, 66, 1.05)).turned(46)


def violin():
    half = path("M-1,-34 C30,-38 46,-14 34,6 C20,10 20,30 38,34 C60,66 38,96 -1,94")
    upright = stack(
        solid(line("M-15,-90 L15,-90 M-15,-78 L15,-78", 6), INK),
        solid(half.paired(), ORANGE, stroke("M19,14 C10,14 20,40 11,42", 2.8, BROWN.dark).paired()),
        solid(
            line("M0,-70 L0,-98", 12) + circle(0, -104, 11),
            BROWN,
            stroke("M-4,-102 C-4,-112 8,-108 3,-100", 2, BROWN.dark),
            relief=3,
        ),
        solid(path("M-5,-72 L5,-72 8,8 -8,8", 1), INK),
        stroke("M-2.5,-72 L-4,34 M2.5,-72 L4,34", 1.3, CREAM.base),
        flat(box(-9, 31, 18, 5, 2), CREAM.base),
        face(smile, 17).at(0, 58, 0.95),
    )
    bow = solid(path("M-4,-92 L6,-84 6,68 -4,68", 1), CREAM)
    bow += solid(line("M-4,-94 L-4,90", 6) + box(-4, 60, 13, 16, 3), BROWN, relief=2)
    return bow.at(78, 4, angle=4) + upright.turned(-22)


MOTIFS = (cymbals, xylophone, drum, trumpet, piano, guitar, violin)
