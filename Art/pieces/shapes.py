"""Plain shapes. Hexagon and oval are left out: a small child takes them for the circle."""

from look import motifs
from look.faces import face, laugh, smile
from look.motifs import gloss
from look.palette import BLUE, GREEN, ORANGE, PINK, PURPLE, RED, TEAL, YELLOW
from vector import shape as geometry
from vector.drawing import flat, solid
from vector.shape import box, line, path, polygon


def circle():
    return solid(geometry.circle(0, 0, 92), RED, gloss(-46, -54, 1.4)) + face(laugh).at(0, 0, 1.5)


def square():
    return solid(box(-92, -92, 184, 184, 18), BLUE, gloss(-58, -62, 1.2)) + face().at(0, 0, 1.6)


def triangle():
    body = polygon([(0, -80), (94, 80), (-94, 80)], 13)
    return solid(body, GREEN, gloss(-14, -34, 1, -60)) + face(laugh).at(0, 28, 1.3)


def star():
    return solid(geometry.star(5, 90, 44, 11), YELLOW, gloss(-10, -52, 0.8, -65)) + face(laugh).at(0, -2, 1.15)


def heart():
    return solid(motifs.HEART.scaled(4.4), PINK, gloss(-62, -48, 1.2)) + face().at(0, -4, 1.45)


def moon():
    body = path("M22,-88 C-106,-92 -116,88 4,88 C36,88 62,72 76,48 C-6,66 -48,-34 22,-88", 6)
    return solid(body, YELLOW, gloss(-46, -50, 0.9, -52)) + face(smile, 15).at(-44, 16, 0.95, -10)


def diamond():
    body = polygon([(0, -86), (62, 0), (0, 86), (-62, 0)], 9)
    return solid(body, PURPLE, gloss(-16, -46, 0.9, -54)) + face(smile, 18).at(0, -4, 1.2)


def cross():
    return solid(box(-92, -35, 184, 70, 14) + box(-35, -92, 70, 184, 14), TEAL) + face(laugh).at(0, -8, 1.25)


def flower():
    """On a stalk: petals alone leave a hole much like the star's."""
    head = solid(geometry.circle(0, -42, 22).around(7), ORANGE) + solid(geometry.circle(0, 0, 36), YELLOW)
    stalk = solid(line("M0,48 L0,124", 12) + motifs.LEAF.at(2, 120, 1.5, -8).paired(), GREEN, relief=4)
    return stalk + head + face(smile, 15).at(0, -5, 0.92)


def arch():
    body = path("M-102,56 C-102,-86 102,-86 102,56 L44,56 C44,-4 -44,-4 -44,56", 8)
    band = flat(line("M-101,70 C-106,-88 106,-88 101,70", 24), RED.base)
    inner = flat(line("M-44,70 C-48,-8 48,-8 44,70", 22), YELLOW.base)
    return solid(body, ORANGE, band, inner) + face().at(0, -22, 0.95)


MOTIFS = (circle, square, triangle, star, heart, moon, diamond, cross, flower, arch)
