"""Fruit. The round ones are told apart by tip, dent and leaves."""

from look.faces import face, laugh, smile, stroke
from look.motifs import LEAF, gloss
from look.palette import BROWN, CREAM, GREEN, INK, ORANGE, PINK, RED, YELLOW
from vector.drawing import flat, solid, stack
from vector.shape import circle, ellipse, line, path, union


def _leaf():
    return solid(LEAF, GREEN, stroke("M2,-1 Q20,-9 36,-12", 2.2, GREEN.dark))


def _stalk(data):
    return solid(line(data, 9), BROWN, relief=2)


def apple():
    body = path(
        "M0,-44 C36,-72 88,-52 86,6 C84,56 52,100 18,88 Q0,82 -18,88 C-52,100 -84,56 -86,6 C-88,-52 -36,-72 0,-44"
    )
    return stack(
        _stalk("M0,-42 Q0,-70 -12,-88"),
        _leaf().at(3, -68, 1.05, -10),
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
    ridge = stroke("M-96,36 C-40,84 86,80 66,-50", 2.6, ORANGE.light)
    return stack(
        solid(path("M50,-58 L48,-86 62,-88 66,-58", 2), BROWN),
        solid(body, YELLOW, ridge, flat(circle(-108, 28, 14), BROWN.base)),
        face(smile, 19).at(18, 38, 1.05, -28),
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
    body = path("M4,-92 C26,-64 84,-52 84,8 C84,58 40,82 0,72 C-40,82 -84,58 -84,8 C-84,-52 -26,-66 4,-92", 2)
    marks = flat(circle(-30, 50, 70), ORANGE.light, blur=18) + stroke("M4,-90 Q34,-56 32,-26", 3, PINK.dark)
    return stack(
        solid(body, PINK, marks, gloss(-46, -30, 1.1, -48)),
        _leaf().at(2, 76, 2, 22).paired(),
        face().at(0, 6, 1.35),
    )


def watermelon():
    def half_disc(radius):
        return path("M-1,0 L1,0 C1,.5523 .5523,1 0,1 C-.5523,1 -1,.5523 -1,0").scaled(radius)

    seeds = union(ellipse(0, 69, 3.2, 5.5).turned(angle) for angle in (-74, -48, -17, 17, 48, 74))
    flesh = flat(half_disc(96).moved(0, -5), CREAM.base) + flat(half_disc(89).moved(0, -5), RED.base)
    slice_ = solid(half_disc(104).grown(4), GREEN, flesh, flat(seeds.moved(0, -2), INK.dark))
    return (slice_ + face(laugh).at(0, 24, 1.1)).turned(-10)


MOTIFS = (apple, pear, banana, lemon, strawberry, peach, watermelon)
