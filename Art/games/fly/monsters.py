"""The small monsters. They look left; the darker their paint and the more they wear, the more they bear."""

from games.fly.things import gem
from games.fly.wings import beat, fan, glassy
from look import motifs
from look.faces import cheek, eye, stroke
from look.motifs import gloss
from look.palette import BLUE, CREAM, GREY, INK, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, YELLOW, mix
from vector.drawing import Colour, Picture, clip, flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, polygon, union

STEEL = Colour("#8C9DB8", "#DCE6F2", "#4A5974")
NIGHT = Colour("#5B5F8F", "#9DA3D4", "#34355C")
PAPER = Colour(mix(BLUE.light, WHITE, 0.6), WHITE, BLUE.dark)


def pout():
    return stroke("M-11,22 Q-3,14 6,21", 3.4)


def grumble():
    return stroke("M-13,21 Q-9,15 -5,20 Q-1,24 3,18 Q6,15 9,19", 3.2)


def one_tooth():
    tooth = box(-8, 18, 7, 8, 2)
    return flat(tooth.grown(1.6), INK.dark) + flat(tooth, WHITE) + stroke("M-13,23 Q-3,13 9,21", 3.4)


def sulk(colour, mouth=pout, spread=12):
    """Sleepy-eyed and cross, looking left; about the point between the eyes."""

    def sulky_eye(x, radius):
        ball = circle(x, 0, radius)
        lid = box(-40, -20, 80, 16).turned(8 if x < 0 else -8).moved(0, 1)
        pupil = eye().at(x - 3.5, 2.5, 1.05)
        return flat(ball.grown(2), colour.dark) + clip(ball, flat(ball, WHITE), pupil, flat(lid, colour.base))

    brows = stroke("M5,-11 Q13,-19 25,-18 M-5,-11 Q-12,-18 -22,-17", 4.4, colour.dark)
    cheeks = cheek(spread + 9, 14) + cheek(-spread - 1, 14)
    return stack(cheeks, sulky_eye(spread, 10.5), sulky_eye(-spread, 9.5), brows, mouth())


def plaster(x, y, angle):
    strip = flat(box(-12, -5, 24, 10, 5).grown(1.5), CREAM.dark) + flat(box(-12, -5, 24, 10, 5), CREAM.base)
    return (strip + flat(box(-4, -4, 8, 8, 1), PINK.base)).at(x, y, angle=angle)


def saucepan():
    """A helmet with its handle behind, about the middle of the rim."""
    return stack(
        solid(line("M20,-8 L42,-13", 7), STEEL, relief=2),
        solid(path("M-22,0 L-20,-15 Q0,-22 20,-15 L22,0", 3), STEEL, gloss(-11, -12, 0.45, -60)),
        solid(box(-27, -4, 54, 7, 3.5), STEEL),
    )


def _firecracker():
    return stack(
        stroke("M6,-14 Q9,-22 16,-22", 3.4, CREAM.dark),
        flat(motifs.TWINKLE.at(18, -22, 0.56), ORANGE.base) + flat(motifs.TWINKLE.at(18, -22, 0.32), YELLOW.light),
        solid(circle(0, 0, 16), RED, flat(box(-20, -4, 40, 8), YELLOW.base), gloss(-6, -9, 0.5)),
    )


def _sack():
    bag = path("M-9,-10 C-21,0 -23,18 -8,19 L8,19 C23,18 21,0 9,-10", 1)
    return stack(
        gem(PINK).at(-8, -15, 0.4, -20),
        gem(ORANGE).at(8, -15, 0.4, 20),
        solid(bag, CREAM, flat(motifs.HEART.at(0, 6, 0.42), PINK.base)),
        stroke("M-9,-9 L9,-9", 4, RED.base),
    )


def _scarf(colour):
    """Knitted, and blown backwards."""
    tail = path("M2,14 C14,14 20,26 34,22 L36,34 C20,38 12,28 0,28", 2)
    return stack(
        solid(tail, colour, stroke("M16,12 L12,36 M27,16 L24,40", 4, CREAM.base)),
        solid(line("M4,-14 Q12,4 2,24", 11), colour, relief=2),
    )


def _moth(colour, mouth=pout, load=stack(), scarf=stack(), hat=stack()):
    feeler = line("M0,0 Q-6,-14 -18,-15", 3.4) + line("M-4,-8 L-11,-5 M-9,-12 L-15,-8 M-6,-12 L-8,-18", 3)
    return stack(
        flat(feeler.moved(-28, -18) + feeler.moved(-12, -22), colour.dark),
        solid(ellipse(25, 10, 31, 18, 10), colour, stroke("M27,-14 Q35,6 27,32 M41,-12 Q49,8 41,30", 6, colour.dark)),
        load,
        solid(dots(9, (-1, -10), (6, 0), (7, 12), (1, 23)), CREAM, relief=2),
        scarf,
        solid(circle(-20, 5, 27), colour, gloss(-6, -15, 0.5, 30)),
        sulk(colour, mouth).at(-24, 5, 0.92),
        hat,
    )


def _moths():
    return (
        _moth(TEAL, load=_firecracker().at(27, 26)),
        _moth(TEAL, load=_sack().at(27, 23)),
        _moth(BLUE),
        _moth(PURPLE, grumble, scarf=_scarf(TEAL)),
        _moth(NIGHT, one_tooth, scarf=_scarf(BLUE), hat=saucepan().at(-16, -18, 0.92, -4)),
    )


def _balloon(colour, mouth, *marks, behind=stack(), hat=stack()):
    """It flies against the wind, so that knot and string trail behind."""
    body = path("M-46,2 C-46,-32 -16,-38 4,-36 C30,-34 44,-12 50,4 C40,24 22,39 0,39 C-22,39 -46,32 -46,2")
    return stack(
        stroke("M54,6 C62,14 52,22 60,30", 3, colour.dark),
        solid(polygon([(48, 4), (60, -4), (59, 13)], 2), colour, relief=1),
        behind,
        solid(body, colour, *marks, gloss(20, -20, 0.9, 38)),
        sulk(colour, mouth, 13).at(-15, 0),
        hat,
    )


def _balloons():
    stitches = stroke("M18,10 L38,20 M22,19 L27,8 M30,23 L35,12", 3, PURPLE.dark)
    patch = flat(box(16, 2, 21, 21, 3), BLUE.base) + stroke("M16,2 L37,2 37,23 16,23 16,2", 3, NIGHT.light)
    spike = polygon([(-7, 0), (0, -12), (7, 0)], 2)
    places = ((-34, -21, -48), (-16, -28, -18), (5, -30, 5), (26, -23, 34), (31, 26, 140), (-30, 31, 215))
    spikes = solid(union(spike.at(x, y, angle=angle) for x, y, angle in places), STEEL, relief=1)
    return (
        _balloon(TEAL, pout),
        _balloon(BLUE, pout, plaster(33, 6, -32)),
        _balloon(PURPLE, grumble, stitches, plaster(20, -22, 24)),
        _balloon(GREY, grumble, plaster(33, 6, -32), hat=saucepan().at(-7, -22, angle=-3)),
        _balloon(NIGHT, one_tooth, patch, behind=spikes),
    )


def _beetle(colour, mouth, *marks, horn=stack()):
    leg = stroke("M0,0 L-3,8 -10,10", 4.4, INK.dark)
    wing_case = path("M-4,-12 C12,-28 40,-24 54,-36 C60,-14 42,6 8,4", 3)
    return stack(
        stack(*(leg.moved(x, 31) for x in (2, 17, 32))),
        solid(ellipse(22, 13, 34, 20, -4), INK, stroke("M22,-10 L24,34 M38,-10 L40,34", 3, INK.light)),
        solid(wing_case, colour, *marks, gloss(18, -15, 0.6, -8)),
        horn,
        solid(circle(-19, 8, 27), colour, gloss(-5, -12, 0.5, 30)),
        sulk(colour, mouth).at(-23, 8, 0.92),
    )


def _beetles():
    def horn(data):
        return solid(line(data, 9), STEEL, relief=2)

    spots = flat(dots(5, (14, -10), (30, -15), (46, -24), (26, -3), (41, -8)), TEAL.dark)
    stripes = stroke("M12,-26 L20,6 M27,-28 L36,4 M42,-34 L52,0", 5, PURPLE.dark)
    return (
        _beetle(TEAL, pout, spots),
        _beetle(BLUE, pout, horn=horn("M-24,-18 Q-25,-28 -34,-31")),
        _beetle(PURPLE, grumble, stripes, horn=horn("M-24,-18 Q-28,-33 -46,-32")),
        _beetle(GREY, grumble, plaster(32, -12, -18), horn=horn("M-26,-16 Q-30,-33 -48,-30 M-10,-18 Q-10,-34 -24,-39")),
        _beetle(
            NIGHT,
            one_tooth,
            stroke("M-2,-6 Q32,-12 60,-28", 6, BLUE.base),
            horn=horn("M-26,-16 Q-30,-33 -52,-28 M-38,-31 L-46,-39 M-10,-18 Q-8,-33 -24,-37"),
        ),
    )


def _wings():
    far_paper = Colour(BLUE.light, PAPER.base, BLUE.dark)
    far = fan(far_paper, (0, 5, 10, 15), ((-3, -28), (6, -39), (17, -36), (27, -39)))
    near = fan(PAPER, (0, 5, 10, 15, 20, 24), ((-2, -33), (13, -46), (25, -41), (39, -45), (47, -34), (54, -28)))
    membrane = glassy(
        BLUE,
        "M0,0 C-8,-24 -2,-44 18,-42 C44,-40 60,-22 44,-12 C34,-6 18,-2 12,0",
        "M5,-2 L16,-32 M8,-2 L30,-28 M10,-2 L40,-18",
    )
    beats = zip(beat(far, 5, -0.2), beat(near, 5, -0.2))
    moth = [a.moved(7, -5) + b.moved(7, 1) for a, b in beats]
    return {1: moth, 3: [wing.moved(8, -4) for wing in beat(membrane, 5)]}


def frames():
    pictures = {}
    for kind, monsters in enumerate((_moths(), _balloons(), _beetles()), 1):
        pictures |= {f"mon_{kind}_{i:02d}": monster for i, monster in enumerate(monsters, 1)}
    for kind, wings in _wings().items():
        pictures |= {f"mon_{kind}_wing_{i:02d}": wing for i, wing in enumerate(wings, 1)}
    return {name: Picture.about_origin(136, 96, drawing) for name, drawing in pictures.items()}
