"""Who comes out of the holes: moles with what they stole on their heads, and the rabbit that works here.

Each stands about x = 0 on a canvas that ends at y = 146. The ground hides all below y = 130.
"""

from look.faces import cheek, eyes, stroke
from look.motifs import DROP, LEAF, gloss
from look.palette import BLUE, CREAM, GREEN, GREY, INK, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, YELLOW, mix
from vector.drawing import Colour, Picture, clip, flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path

WIDTH, HEIGHT = 116, 146
MOLE = Colour(mix(INK.light, PURPLE.base, 0.4), mix(PURPLE.light, GREY.light, 0.3), mix(INK.base, PURPLE.dark, 0.35))
_CLAY = Colour(mix(ORANGE.base, RED.base, 0.45), ORANGE.light, mix(RED.dark, ORANGE.dark, 0.5))


def _dazed_eye(x, y):
    """It looks at the nose, wherever that is."""
    ball = ellipse(x, y, 9.5, 11.5)
    pupil = circle(x * 0.62, y + 3, 4.8)
    return flat(ball.grown(2.6), INK.dark) + flat(ball, WHITE) + flat(pupil, INK.dark)


def _grin():
    """Up at one corner, with the two front teeth."""
    mouth = path("M-15,-2 Q0,4 17,-6 C16,12 -8,16 -15,-2")
    teeth = box(-7, -6, 7, 13, 2) + box(1, -6, 7, 13, 2)
    return flat(mouth.grown(2.4), INK.dark) + clip(mouth, flat(teeth, WHITE))


def _guffaw():
    mouth = path("M-16,-5 Q0,-1 16,-5 C17,22 -17,22 -16,-5")
    teeth = box(-7, -10, 7, 14, 2) + box(0.5, -10, 7, 14, 2)
    tongue = flat(ellipse(0, 15, 11, 7), PINK.base)
    return flat(mouth.grown(2.4), INK.dark) + clip(mouth, tongue, flat(teeth, WHITE))


def _paw():
    """Made for digging: broad, with claws."""
    claws = line("M-8,6 L-9,13 M0,8 L0,15 M8,6 L9,13", 5)
    return solid(claws, CREAM, relief=1) + solid(ellipse(0, 0, 15, 11), PINK)


def _cheeky():
    brows = stroke("M-25,55 L-11,58 M11,55 Q18,49 26,52", 3.6, MOLE.dark)
    return eyes(18).moved(0, 69) + brows + _grin().moved(0, 101)


def _dazed():
    return _dazed_eye(-16, 68) + _dazed_eye(16, 68) + _guffaw().moved(0, 100)


def _asleep():
    return stroke("M-26,68 Q-18,76 -10,68 M10,68 Q18,76 26,68", 3.6) + stroke("M-8,100 Q0,107 8,100")


def mole(look=_cheeky):
    """Without a hat, which sits on y = 36."""
    body = path("M-47,180 L-47,88 C-47,52 -30,35 0,35 C30,35 47,52 47,88 L47,180")
    muzzle = flat(ellipse(0, 98, 31, 21), mix(MOLE.light, CREAM.base, 0.55))
    nose = solid(ellipse(0, 84, 11, 8), PINK, flat(ellipse(-4, 81, 3.5, 2.2, -20), WHITE, 0.9))
    paws = _paw().at(31, 121, angle=-14).paired()
    return stack(solid(body, MOLE, muzzle, relief=7), cheek(36, 87).paired(), look(), nose, paws)


def sleeper():
    return mole(_asleep)


def _leaf():
    vein = stroke("M-30,6 Q0,-6 34,-2 M-10,0 L-16,-9 M-6,-1 L-4,9 M8,-4 L4,-13 M12,-4 L18,6", 2.6, GREEN.dark)
    blade = path("M-40,10 C-34,-20 16,-28 46,-4 C24,18 -14,20 -40,10", 2)
    return solid(line("M-38,9 L-47,16", 6), GREEN, relief=1) + solid(blade, GREEN, vein)


def radish():
    leaf = solid(LEAF.scaled(0.5), GREEN, relief=2)
    leaves = leaf.turned(-28) + leaf.mirrored().turned(28) + leaf.turned(-74)
    body = path("M0,-16 C20,-18 25,0 14,13 C8,19 -8,19 -14,13 C-25,0 -20,-18 0,-16")
    root = clip(body, flat(ellipse(0, 20, 20, 9), CREAM.base))
    return leaves.moved(0, -14) + solid(body, PINK, flat(body, RED.base, 0.45), root, gloss(-9, -5, 0.45, -50))


def _worn_radish():
    return radish().scaled(0.8)


def flower_pot():
    """Upside down."""
    return stack(
        solid(path("M-23,-26 L23,-26 31,6 -31,6", 4), _CLAY),
        solid(box(-40, 2, 80, 16, 6), _CLAY),
    )


def sieve():
    """A kitchen sieve worn as a helmet."""
    bowl = path("M-35,10 C-37,-40 37,-40 35,10")
    holes = dots(
        3.1, *((x, y) for y, xs in ((-20, (-8, 8)), (-10, (-22, -7, 7, 22)), (0, (-26, -13, 0, 13, 26))) for x in xs)
    )
    return stack(
        solid(line("M36,14 L47,10", 9), RED, relief=2),
        solid(bowl, TEAL, flat(holes, TEAL.dark), gloss(-17, -24, 0.6, -38)),
        solid(box(-43, 7, 86, 13, 6.5), TEAL),
    )


def crown():
    points = path("M-32,14 L-37,-20 -17,-4 0,-28 17,-4 37,-20 32,14", 3)
    jewels = flat(circle(0, 4, 5.5), RED.base) + flat(circle(19, 5, 4).paired(), BLUE.base)
    tips = solid(circle(0, -29, 5.5) + circle(37, -22, 5).paired(), YELLOW, relief=1)
    return (solid(points, YELLOW, jewels, gloss(-22, -3, 0.4, -70)) + tips).scaled(0.92)


# By the letters in the frames' names: the hat, and where its middle sits at rest.
_HATS = {"dd": (_leaf, 30), "dx": (_worn_radish, 36), "da": (flower_pot, 36), "db": (sieve, 42), "dk": (crown, 36)}


def hatted(kind, hit=False):
    hat, y = _HATS[kind]
    if not hit:
        return mole() + hat().moved(0, y)
    return mole(_dazed) + hat().at(-9, y + 11, 0.96, -18)


def waving(kind):
    """Wider than the frames of the field."""
    arm = solid(line("M40,112 Q62,104 64,72", 19), MOLE, relief=4) + _paw().at(65, 62, angle=188)
    return arm + hatted(kind)


def watering_can():
    spout = solid(line("M16,6 L34,-12", 8), BLUE, relief=2) + solid(line("M28,-18 L40,-7", 7), BLUE, relief=2)
    handle = solid(line("M-14,-6 C-34,-14 -32,18 -14,12", 6), BLUE, relief=2)
    return spout + handle + solid(box(-18, -14, 36, 32, 7), BLUE, flat(box(-20, -3, 40, 6), WHITE, 0.75))


def rabbit(hit=False):
    ear = solid(ellipse(0, -24, 12, 27), CREAM, flat(ellipse(0, -23, 5.5, 18), PINK.base))
    body = path("M-36,180 L-36,124 C-36,100 36,100 36,124 L36,180")
    dungarees = flat(box(-24, 112, 48, 60, 6) + line("M-20,116 L-24,98 M20,116 L24,98", 8), GREEN.base)
    head = solid(ellipse(0, 78, 43, 32), CREAM)
    nose = flat(path("M-5,0 Q0,-2 5,0 Q3,5 0,5 Q-3,5 -5,0", 2), PINK.dark)
    if hit:
        stare = flat(circle(18, 72, 11.5).paired(), INK.dark) + flat(circle(18, 72, 9).paired(), WHITE)
        gaze = stare + flat(circle(18, 72, 4.2).paired(), INK.dark)
        mouth = flat(ellipse(0, 96, 5.5, 6.5), INK.dark)
        spray = ((-42, 24, -40, 0.5), (0, 20, 0, 0.55), (42, 24, 40, 0.5), (-47, 52, -70, 0.36), (47, 52, 70, 0.36))
        water = stack(*(solid(DROP.at(x, y, size, angle), BLUE, relief=2) for x, y, angle, size in spray))
        ears, can = ear.at(15, 54, angle=22).paired(), watering_can().at(10, 121, 0.82, 24)
    else:
        gaze = eyes(19).moved(0, 73)
        mouth = stroke("M0,88 L0,91 Q5,98 11,93", 2.8).paired()
        water = stack()
        ears, can = ear.at(15, 54, angle=9).paired(), watering_can().at(16, 114, 0.9, -6)
    return stack(
        ears,
        solid(body, CREAM, dungarees),
        head,
        cheek(31, 87).paired(),
        gaze,
        nose.moved(0, 84),
        mouth,
        can,
        solid(ellipse(-9, 119, 10, 8), CREAM),
        water,
    )


def _standing(drawing):
    return Picture(WIDTH, HEIGHT, drawing.moved(WIDTH / 2, 0))


def frames():
    pictures = {}
    for kind in ("rb", *_HATS):
        rest, hit = (rabbit(), rabbit(hit=True)) if kind == "rb" else (hatted(kind), hatted(kind, hit=True))
        squashed = hit.moved(0, -HEIGHT).scaled(1, 0.9).moved(0, HEIGHT)
        pictures |= {f"game_{kind}{i:02d}": _standing(d) for i, d in enumerate((rest, hit, squashed), 1)}
    return pictures
