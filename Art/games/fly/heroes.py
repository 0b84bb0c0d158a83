"""The four heroes, who look right. The scene lays one and the same wing on the flank of each vehicle."""

from dataclasses import replace

from games.fly.wings import beat, feathered
from look import motifs
from look.faces import face, snout, stroke
from look.palette import BROWN, CREAM, ORANGE, PINK, RED, WHITE, WOOD, YELLOW, mix
from pieces import heads
from vector.drawing import OUTLINE, Colour, Drawing, Picture, Solid, flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, polygon, ring, union

GOLD = Colour(YELLOW.base, "#FFF7CF", ORANGE.dark)
PAPER = Colour(CREAM.base, mix(ORANGE.light, CREAM.base, 0.4), ORANGE.dark)


def _scarf(colour):
    """Its ends, blown backwards from a neck at the origin."""
    upper, lower = "M0,0 Q-14,-12 -24,-5 Q-32,1 -42,-6", "M0,2 Q-12,-2 -20,4 Q-28,10 -36,5"
    return solid(line(lower, 8), colour, relief=2) + solid(line(upper, 8), colour, relief=2)


def _swept(x, y):
    """Bends long ears backwards."""
    above = max(0, -36 - y)
    return x - 0.009 * above * above, y + 0.54 * above


def _teacup():
    handle = solid(ring(-38, -2, 10, 11, 7), RED, relief=1)
    saucer = solid(ellipse(0, 21, 46, 7), CREAM, flat(ellipse(0, 19, 34, 4), RED.light))
    cup = path("M-34,-20 L34,-20 C34,6 20,19 10,19 L-10,19 C-20,19 -34,6 -34,-20", 2)
    spots = flat(dots(4.5, (-14, -4), (2, 6), (18, -4), (-24, -12), (2, -11), (28, -12)), WHITE)
    return stack(handle, saucer, solid(cup, RED, spots), solid(box(-38, -25, 76, 9, 4.5), CREAM))


def _clog():
    shoe = path(
        "M-46,-14 L-2,-14 C2,-26 12,-26 20,-18 C30,-8 42,-8 50,-22 C56,-4 48,18 30,20 L6,20 2,14 -22,14 -26,20 -42,20 "
        "Q-48,4 -46,-14",
        2,
    )
    sole = flat(box(-60, 12, 120, 20), YELLOW.dark, 0.5)
    flower = flat(circle(0, -5.5, 4).around(5), RED.base) + flat(circle(0, 0, 3.4), WHITE)
    return solid(shoe, YELLOW, sole, flower.moved(16, -2)) + solid(box(-50, -19, 52, 8, 4), ORANGE)


def _paper_boat():
    hull = polygon([(-53, -19), (-45, 22), (34, 22), (53, -23), (18, -8), (-22, -8)], 1)
    folds = flat(polygon([(-54, -20), (-46, 24), (-22, -8)]) + polygon([(54, -24), (34, 24), (18, -8)]), PAPER.light)
    return solid(hull, CREAM, folds, flat(box(-60, 6, 120, 7), RED.base), relief=2)


def _paper_sail():
    return solid(
        polygon([(-26, 0), (0, -44), (26, 0)], 1), CREAM, flat(polygon([(0, -48), (28, 0), (0, 0)]), PAPER.light)
    )


def _walnut():
    shell = path("M-40,-18 L40,-18 C42,10 22,21 0,21 C-22,21 -42,10 -40,-18", 3)
    wrinkles = "M-30,-10 Q-26,4 -14,12 M-14,-10 Q-16,0 -4,6 M4,-12 Q0,-2 12,4 Q16,10 10,16 M22,-10 Q18,0 28,2"
    return solid(shell, BROWN, stroke(wrinkles, 3, BROWN.dark)) + solid(box(-46, -24, 92, 9, 4.5), WOOD)


def _driver(head, x, y, size):
    """A head with outlines as bold as the vehicle's."""
    head = head.at(x, y, size, 4)
    return Drawing(tuple(replace(p, outline=0.8 * OUTLINE) if isinstance(p, Solid) else p for p in head.layers))


def _heroes():
    big = face(snout, 17).scaled(1.25)
    heroes = (
        stack(
            _scarf(ORANGE).at(-14, -4, 0.9),
            _driver(heads.rabbit(big.moved(0, -4)).mapped(_swept), 4, -20, 0.45),
            _teacup().moved(3, 22),
        ),
        stack(_scarf(RED).at(-30, -2, 0.6), _driver(heads.cat(big), -14, -15, 0.45), _clog().moved(1, 23)),
        stack(
            _paper_sail().moved(-22, 18),
            _scarf(PINK).at(0, 4, 0.9),
            _driver(heads.fox(), 14, -12, 0.46),
            _paper_boat().moved(0, 22),
        ),
        stack(_scarf(RED).at(-16, -5, 0.85), _driver(heads.panda(), 3, -17, 0.44), _walnut().moved(1, 22)),
    )
    return [hero.fitted(105, 89) for hero in heroes]  # with room for the glow


def _glowing(hero):
    shape = hero.silhouette()
    halo = flat(shape.grown(3.4), YELLOW.base, blur=0.9) + flat(shape.grown(1.8), YELLOW.light)
    stars = union(motifs.TWINKLE.at(*place) for place in ((46, -35, 0.4), (-47, -34, 0.36)))
    sparks = flat(stars.grown(2), ORANGE.base) + flat(stars, YELLOW.light)
    return stack(halo, sparks, hero, flat(shape, YELLOW.light, 0.14))


_WING = (
    "M13,-1 Q17,-26 -4,-34 Q-17,-38 -20,-30 L-14,-26 Q-29,-30 -31,-21 L-22,-18 Q-36,-20 -37,-11 Q-30,-4 -20,-5 Q-8,-4 0,1",
    "M-14,-26 L5,-10 M-22,-18 L2,-6",
)


def frames():
    pictures = {}
    for i, hero in enumerate(_heroes(), 1):
        pictures[f"main_normal_{i:02d}"] = Picture.about_origin(120, 104, hero)
        pictures[f"main_fever_{i:02d}"] = Picture.about_origin(120, 104, _glowing(hero))
    for name, colour in (("main_normal_wing", PAPER), ("main_feverl_wing", GOLD)):
        for i, wing in enumerate(beat(feathered(colour, *_WING), 7), 1):
            pictures[f"{name}_{i:02d}"] = Picture.about_origin(80, 64, wing.moved(4, 4))
    return pictures
