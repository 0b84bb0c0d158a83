"""Fruit. The round ones are told apart by tip, dent and leaves."""

from look.faces import face, laugh, smile, stroke
from look.motifs import LEAF, gloss
from look.palette import BROWN, CREAM, GREEN, INK, ORANGE, PINK, RED, YELLOW, mix
from vector.drawing import Colour, flat, solid, stack
from vector.shape import circle, ellipse, line, path, union

_PEACH = Colour(mix(ORANGE.light, ORANGE.base, 0.3), YELLOW.light, mix(ORANGE.dark, PINK.dark, 0.5))


def _leaf(size):
    return solid(LEAF.scaled(size), GREEN, stroke("M2,-1 Q20,-9 36,-12", 2.2 / size, GREEN.dark).scaled(size))


def _stalk(data):
    return solid(line(data, 9), BROWN, relief=2)


def apple():
    body = path(
        "M0,-44 C36,-72 88,-52 86,6 C84,56 52,100 18,88 Q0,82 -18,88 C-52,100 -84,56 -86,6 C-88,-52 -36,-72 0,-44"
    )
    return stack(
        _stalk("M0,-42 Q0,-70 -12,-88"),
        _leaf(1.05).at(3, -68, angle=-10),
        solid(body, RED, gloss(-52, -24, 1.2, -50)),
        face(laugh).at(0, 14, 1.4),
    )


def pear():
    body = path("M0,-70 C34,-70 28,-24 48,0 C84,44 58,94 0,94 C-58,94 -84,44 -48,0 C-28,-24 -34,-70 0,-70")
    blush = flat(circle(30, 62, 52), YELLOW.base, 0.4, blur=12)
    return stack(
        _stalk("M0,-68 Q0,-84 10,-94"), solid(body, GREEN, blush, gloss(-14, -40, 0.9, -75)), face().at(0, 32, 1.25)
    )


def banana():
    body = path("M66,-66 C112,0 66,84 -14,82 C-54,81 -88,62 -104,30 C-40,38 44,30 50,-64", 3)
    ridge = stroke("M-92,40 C-30,92 98,76 72,-44", 2.2, mix(YELLOW.base, YELLOW.dark, 0.5))
    return stack(
        solid(path("M50,-58 L48,-86 62,-88 66,-58", 2), BROWN),
        solid(body, YELLOW, ridge, flat(circle(-108, 28, 14), BROWN.base)),
        face(smile, 19).at(14, 33, 1, -28),
    )


def lemon():
    half = "M-1,-64 C40,-64 68,-44 82,-18 C108,-14 108,14 82,18 C68,44 40,64 -1,64"
    pores = flat(circle(58, 20, 2.2) + circle(48, 34, 2.2) + circle(62, 4, 2.2), YELLOW.dark, 0.6)
    body = solid(path(half).paired(), YELLOW, pores, gloss(-40, -38, 1.2, -24))
    return (body + face(laugh).at(0, -4, 1.3)).turned(-14)


def strawberry():
    body = path("M0,-56 C44,-70 84,-52 76,-8 C68,36 28,94 0,94 C-28,94 -68,36 -76,-8 C-84,-52 -44,-70 0,-56")
    seeds = union(ellipse(x, y, 2.8, 4.6) for x, y in ((56, -22), (58, 4), (38, 40), (16, 52), (0, 74), (30, -18)))
    crown = path(
        "M0,-66 L26,-80 28,-66 62,-62 40,-48 44,-32 16,-42 0,-26 -16,-42 -44,-32 -40,-48 -62,-62 -28,-66 -26,-80", 3
    )
    return stack(
        solid(body, RED, flat(seeds.paired(), YELLOW.light)),
        solid(crown + line("M0,-66 L0,-92", 11), GREEN, relief=4),
        face(smile, 19).at(0, 6, 1.2),
    )


def peach():
    """It sits on its leaves: with leaves on top, its hole would be taken for the apple's or the strawberry's."""
    body = path("M0,-68 C40,-92 88,-56 88,2 C88,56 44,80 0,80 C-44,80 -88,56 -88,2 C-88,-56 -40,-92 0,-68", 2)
    marks = flat(circle(62, -6, 62), PINK.base, blur=18) + stroke("M0,-68 C48,-44 62,24 28,70", 3, PINK.dark)
    return stack(
        _leaf(2.2).at(6, 76, angle=22).paired(),
        solid(body, _PEACH, marks, gloss(-54, -30, 1.1, -52)),
        face().at(-14, 4, 1.3),
    )


def watermelon():
    def half_disc(radius):
        return path("M-1,0 L1,0 C1,.5523 .5523,1 0,1 C-.5523,1 -1,.5523 -1,0").scaled(radius)

    seeds = union(ellipse(0, 69, 3.2, 5.5).turned(angle) for angle in (-74, -48, -17, 17, 48, 74))
    rind = solid(half_disc(104).grown(4), GREEN, flat(half_disc(90).grown(4), CREAM.base))
    flesh = solid(half_disc(80).grown(4), RED, flat(seeds.moved(0, -2), INK.dark))
    return stack(rind, flesh, face(laugh).at(0, 24, 1.1)).turned(-10)


MOTIFS = (apple, pear, banana, lemon, strawberry, peach, watermelon)
