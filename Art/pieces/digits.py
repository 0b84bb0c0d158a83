"""The digits, each one thick line, as a child learns to write it."""

import functools

from look.faces import face, smile
from look.palette import BLUE, GREEN, ORANGE, PINK, PURPLE, RED, TEAL, YELLOW
from vector.drawing import solid
from vector.shape import line

_WIDTH = 38

# Middle line, colour, and where the face sits.
_DIGITS = (
    ("M0,-76 C68,-76 68,76 0,76 C-68,76 -68,-76 0,-76 Z", TEAL, (0, -78)),
    ("M-30,-48 L8,-76 8,76", RED, (4, -60)),
    ("M-44,-46 C-34,-90 46,-86 44,-36 C42,-2 -14,32 -44,76 L48,76", YELLOW, (2, 72)),
    ("M-40,-58 C-14,-90 44,-78 42,-40 C40,-14 16,-4 -4,-4 C66,-4 62,76 2,76 Q-28,76 -44,56", BLUE, (2, -78)),
    ("M40,76 L40,-76 14,-76 -80,42 68,42", PINK, (32, 38)),
    ("M42,-76 L-32,-76 -38,-8 C64,-44 74,76 0,76 Q-28,76 -44,58", ORANGE, (2, -80)),
    ("M30,-76 C-24,-72 -48,-20 -48,28 C-48,92 48,92 48,28 C48,-30 -40,-32 -48,24", RED, (0, 72)),
    ("M-48,-76 L48,-76 -12,76", TEAL, (0, -80)),
    ("M0,-6 C-56,-10 -56,-78 0,-78 C56,-78 56,-10 0,-6 C-66,-2 -66,78 0,78 C66,78 66,-2 0,-6 Z", GREEN, (0, -10)),
    ("M-26,76 C28,72 48,20 48,-28 C48,-92 -48,-92 -48,-28 C-48,30 40,32 48,-24", PURPLE, (0, -79)),
)


def digit(value):
    middle_line, colour, (x, y) = _DIGITS[value]
    return solid(line(middle_line, _WIDTH), colour, face(smile, 14).at(x, y, 0.76), relief=6)


MOTIFS = tuple(functools.partial(digit, value) for value in range(10))
