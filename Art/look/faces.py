"""The parts of every face, about the point between the eyes."""

from look.palette import INK, PINK, RED, WHITE, mix
from vector.drawing import clip, flat, stack
from vector.shape import circle, ellipse, line, path


def stroke(data, width=3.2, paint=INK.dark):
    """A drawn line: a mouth, a whisker, a string."""
    return flat(line(data, width), paint)


def eye(x=0, y=0):
    return flat(ellipse(x, y, 6.2, 7.6), INK.dark) + flat(circle(x - 1.9, y - 2.8, 2.4), WHITE)


def eyes(spread=20):
    return eye(-spread) + eye(spread)


def cheek(x, y):
    return flat(ellipse(x, y, 8.5, 6), mix(PINK.base, RED.base, 0.25), 0.75)


def smile():
    return stroke("M-8,10 Q0,19 8,10")


def laugh():
    """The lip goes all round the tongue: cut through by it, the mouth would look like fangs."""
    mouth = path("M-8.5,11 Q0,12.5 8.5,11 C8.5,25 -8.5,25 -8.5,11")
    return flat(mouth.grown(1.8), INK.dark) + clip(mouth, flat(ellipse(0, 21.5, 6.5, 5), PINK.base))


def snout():
    """An animal's nose with the smile below it."""
    nose = flat(path("M-5,10 Q0,8 5,10 Q3,15 0,15 Q-3,15 -5,10", 2), INK.dark)
    return nose + stroke("M0,15 L0,19 Q-5,27 -11,21", 2.8).paired()


def face(mouth=smile, spread=20):
    return stack(cheek(spread + 11, 13).paired(), eyes(spread), mouth())
