"""The welcome gift and the request for a review."""

from look import motifs
from look.faces import face
from look.lettering import headline, label, text
from look.mascot import mascot
from look.palette import GREEN, GREY, ORANGE, PINK, RED, YELLOW
from look.widgets import button, panel
from vector.drawing import Picture, solid, stack
from vector.shape import box


def _present():
    eggs = stack(*(motifs.egg().at(x, y, 1.1, angle) for x, y, angle in ((-32, -26, -18), (32, -26, 18), (0, -36, 0))))
    ribbon = solid(box(-9, -12, 18, 66, 2), YELLOW)
    loop = solid(motifs.DROP.moved(0, 24).at(0, -4, 0.62, 78), YELLOW)
    bow = loop.paired() + solid(motifs.DISC.at(0, -4, 0.34), YELLOW)
    return stack(eggs, solid(box(-54, -4, 108, 58, 9), RED), solid(box(-61, -14, 122, 22, 7), RED), ribbon, bow)


def _welcome():
    return stack(
        headline("Welcome!").fitted(400, 90).moved(0, -72),
        _present().at(-122, 52, 1.05),
        text("A gift for you:", 30).moved(82, 20),
        label("100 eggs", 52, ORANGE.dark, YELLOW.base).moved(82, 72),
    )


def _review_request():
    heart = solid(motifs.HEART.scaled(1.4), PINK) + face(spread=16).at(0, -2, 0.46)
    return stack(
        label("Do you like the game?", 39, PINK.dark).moved(0, -97),
        heart.at(104, -16, angle=12).paired(),
        mascot().at(0, -18, 0.44),
        text("Please write a review.", 28).moved(0, 52),
        text("100 eggs as our thanks!", 28, ORANGE.dark).moved(20, 92),
        motifs.egg().at(-172, 92, 0.7),
    )


def frames():
    def worded(name, width, colour, words):
        return button(name, width, 90, colour, label(words, 32, colour.dark).moved(0, -2))

    return {
        "box": panel(552, 444, PINK),
        "join_con": Picture.about_origin(476, 236, _welcome()),
        "write_con": Picture.about_origin(476, 236, _review_request()),
        **worded("gift", 268, GREEN, "Take the gift"),
        **worded("no", 206, GREY, "No thanks"),
        **worded("write", 206, GREEN, "Write"),
    }
