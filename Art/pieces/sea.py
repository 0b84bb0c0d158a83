"""Sea animals."""

from look.faces import cheek, eye, face, laugh, smile, stroke
from look.motifs import DROP, gloss
from look.palette import BLUE, CREAM, GREEN, GREY, INK, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, YELLOW
from vector.drawing import Colour, flat, solid, stack
from vector.shape import circle, dots, ellipse, line, path, star

_WATER = Colour(BLUE.light, WHITE, BLUE.base)


def _profile():
    """Eye, cheek and smile of a fish that swims to the left."""
    return stack(cheek(9, 15), eye(), stroke("M-20,14 Q-12,23 -3,19"))


def seahorse():
    trunk = path("M-4,-44 C-12,-26 -36,-16 -34,12 C-32,36 -8,44 4,58 L22,56 C38,20 34,-10 28,-50")
    tail = line("M12,46 C26,84 2,98 -14,94 C-34,88 -30,66 -16,68", 15)
    head = ellipse(2, -58, 31, 27) + line("M-20,-52 L-52,-44", 17) + ellipse(-57, -43, 6, 12, -14)
    belly = flat(ellipse(-26, 12, 24, 36), YELLOW.light)
    belly += stroke("M-34,-4 L-8,-2 M-36,10 L-6,12 M-32,25 L-8,26", 2.5, GREEN.base)
    return stack(
        solid(star(9, 39, 28, 3).moved(8, -60), YELLOW),
        solid(
            path("M26,0 L56,-20 Q70,4 56,28 L26,16", 2), YELLOW, stroke("M34,4 L54,-6 M34,12 L54,16", 2.5, YELLOW.dark)
        ),
        solid(trunk + tail + head, GREEN, belly, relief=5),
        cheek(8, -46),
        eye(-4, -62),
        stroke("M-24,-46 Q-16,-40 -9,-45", 2.6),
    )


def starfish():
    arm = path("M-32,-22 C-20,-44 -16,-70 -6,-90 Q4,-102 11,-88 C14,-66 20,-44 32,-22 L0,10", 2)
    spots = (circle(2, -78, 3.5) + circle(1, -63, 4.5) + circle(0, -47, 5)).around(5)
    body = solid(arm.around(5), ORANGE, flat(spots, YELLOW.light), relief=7)
    return (body + face(laugh, 17).at(0, -5, 1.05)).turned(8)


def octopus():
    arms = (
        line("M38,8 C62,44 98,40 96,6", 22)
        + line("M26,20 C34,66 62,84 78,64", 22)
        + line("M10,20 C8,56 10,84 28,86", 22)
    )
    suckers = dots(3.5, (70, 35), (86, 29), (95, 14), (44, 62), (58, 72), (73, 69), (13, 66), (20, 81))
    spots = dots(6, (30, -68), (44, -52)) + circle(26, -52, 4)
    body = solid(
        ellipse(0, -30, 62, 60) + arms.paired(), PURPLE, flat(suckers.paired() + spots, PURPLE.light), relief=6
    )
    return stack(body, gloss(-30, -64), face(laugh).at(0, -22, 1.25))


def crab():
    legs = line("M54,34 Q84,30 96,48 M52,48 Q76,50 82,70 M40,58 Q58,66 58,82", 10)
    claw = path("M0,24 C-32,22 -34,-18 -12,-30 L0,-4 14,-30 C34,-16 30,22 0,24", 2)
    stalk_eye = solid(line("M20,0 L22,-24", 9), RED) + solid(circle(22, -30, 13), CREAM)
    return stack(
        solid(legs + line("M52,16 Q80,4 80,-24", 13), RED, relief=3).paired(),
        solid(claw.at(80, -46, angle=8), RED).paired(),
        stalk_eye.paired(),
        eye(-21, -29) + eye(21, -29),
        solid(ellipse(0, 28, 68, 44), RED, gloss(-36, 4, 1, -22)),
        stack(cheek(24, 10).paired(), laugh()).at(0, 8, 1.5),
    )


def shark():
    body = path(
        "M-112,4 C-84,-44 10,-52 74,-6 Q88,-38 112,-50 Q102,-4 100,4 Q102,20 110,42 Q88,36 74,16 C20,58 -80,60 -112,4",
        2,
    )
    fin = path("M-30,-30 Q-12,-72 24,-82 Q16,-52 28,-26", 2)
    grin = path("M-90,16 Q-68,22 -48,14 C-52,40 -82,38 -90,16", 1)
    teeth = path("M-87,17 L-81,26 -76,19 -69,27 -63,19 -56,24 -51,15 Q-68,22 -87,17")
    return stack(
        solid(body + fin, GREY, flat(path("M-116,6 Q-20,22 80,10 L40,70 -90,70"), CREAM.base)),
        solid(path("M-20,30 Q-10,62 18,70 Q18,46 10,28", 2), GREY),
        stroke("M-20,-12 Q-15,-2 -20,8 M-9,-12 Q-4,-2 -9,8 M2,-11 Q7,-2 2,7", 2.8, GREY.dark),
        flat(grin, INK.dark) + flat(teeth, WHITE),
        stack(cheek(16, 11), eye()).at(-60, -9, 1.1),
    )


def whale():
    body = path("M-30,-34 C24,-34 36,24 58,20 Q72,16 72,-14 L88,-14 C98,56 46,88 -24,88 C-128,88 -128,-34 -30,-34")
    fluke = path("M0,8 C-22,6 -30,-10 -28,-26 Q-8,-26 0,-12 Q8,-26 28,-26 C30,-10 22,6 0,8", 1).moved(80, -16)
    belly = flat(path("M-110,50 Q-30,70 60,58 L40,100 -100,100"), CREAM.base)
    splash = DROP.moved(0, 28)
    spout = line("M0,20 L0,-12", 9) + splash.at(0, 0, 0.7, 180) + splash.at(0, 0, 0.7, 112).paired()
    return stack(
        solid(spout.moved(-36, -56), _WATER, relief=4),
        solid(body + fluke, BLUE, belly, gloss(-70, -10, 1.1)),
        solid(path("M0,50 Q4,76 30,76 Q32,58 22,46", 2), BLUE),
        face(smile, 20).at(-46, 22, 1.2),
    )


def clownfish():
    """Plump and swimming to the right, so that its hole isn't taken for the shark's."""
    stripes = line("M-30,-70 Q-10,0 -30,70", 18) + line("M24,-70 Q38,0 24,70", 15)
    fish = stack(
        solid(path("M50,0 C62,-26 82,-52 100,-46 C116,-18 116,18 100,46 C82,52 62,26 50,0", 2), ORANGE),
        solid(dots(19, (-26, -60), (0, -62), (24, -50), (4, 62)), ORANGE),
        solid(ellipse(-16, 0, 80, 62), ORANGE, flat(stripes.grown(3), INK.base), flat(stripes, WHITE)),
        solid(path("M-8,16 Q8,0 19,9 Q23,28 6,31", 2), YELLOW),
    )
    return (fish + _profile().at(-60, -12, 1.25)).mirrored()


def angelfish():
    body = path("M-82,0 C-54,-40 -22,-84 40,-98 C18,-60 26,-30 46,0 C26,30 18,60 40,98 C-22,84 -54,40 -82,0", 3)
    stripes = line("M-8,-90 Q-28,0 -8,90", 13) + line("M22,-100 Q-4,0 22,100", 11)
    return stack(
        solid(path("M40,0 L82,-30 Q72,0 82,30", 4), PINK),
        solid(body, YELLOW, flat(stripes, TEAL.base)),
        _profile().at(-48, -10, 1),
    )


MOTIFS = (seahorse, starfish, octopus, crab, shark, whale, clownfish, angelfish)
