"""The three great ones. They look left."""

from games.fly.monsters import NIGHT, PAPER, STEEL, grumble, one_tooth, plaster, pout, sulk
from games.fly.wings import beat, fan, glassy
from look.faces import stroke
from look.motifs import gloss
from look.palette import BLUE, CREAM, GREY, INK, PURPLE, TEAL, WHITE, WOOD, YELLOW
from vector.drawing import Colour, Picture, flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, polygon, union


def _lampshade():
    """Every moth's dream. About the middle of its lower rim."""
    shade = path("M-58,0 L-34,-50 34,-50 58,0 Q0,16 -58,0", 3)
    folds = stroke("M-32,8 L-19,-54 M0,12 L0,-54 M32,8 L19,-54", 3, BLUE.base)
    fringe = union(line(f"M{x},{8 - x * x / 480} L{x},{19 - x * x / 480}", 5) for x in range(-54, 55, 9))
    return stack(flat(fringe, TEAL.dark), solid(shade, Colour(BLUE.light, WHITE, BLUE.dark), folds, relief=5))


def _great_moth():
    feeler = line("M0,0 Q-12,-26 -44,-22", 6) + line("M-10,-15 L-22,-4 M-22,-21 L-34,-8 M-16,-19 L-20,-32", 5)
    stripes = stroke("M50,-50 Q70,8 48,70 M80,-50 Q100,10 78,70 M108,-40 Q124,10 104,60", 12, PURPLE.dark)
    legs = stroke("M0,0 Q-4,16 -20,18", 7, PURPLE.dark)
    fluff = dots(18, (2, -38), (16, -20), (22, 2), (22, 26), (12, 47), (-6, 62))
    return stack(
        stack(*(legs.moved(x, 60) for x in (26, 52, 78))),
        solid(ellipse(62, 18, 70, 44, 8), PURPLE, stripes),
        solid(fluff, CREAM, relief=4),
        flat(feeler.moved(-92, -30) + feeler.moved(-60, -44), PURPLE.dark),
        solid(circle(-54, 20, 62), PURPLE, gloss(-12, -12, 1, 40)),
        sulk(PURPLE, grumble, 13).at(-66, 24, 2),
        _lampshade().at(-46, -32, 1.02, 6),
    )


def _great_balloon():
    body = path("M-128,-4 C-128,-58 -66,-84 -6,-84 C62,-84 104,-50 122,-10 C104,30 62,66 -6,66 C-66,66 -128,50 -128,-4")
    seams = stroke("M36,-100 C72,-50 72,20 36,74 M-4,-100 L-4,-76 M78,-90 C100,-50 100,20 78,60", 4, BLUE.dark)
    fins = polygon([(92, -52), (140, -80), (134, -34), (112, -20)], 5) + polygon(
        [(92, 24), (138, 54), (134, 8), (112, -6)], 5
    )
    ropes = stroke("M-34,58 L-22,84 M44,56 L32,84", 4, WOOD.dark)
    basket = solid(
        path("M-34,80 L44,80 36,106 -26,106", 4),
        WOOD,
        stroke("M-40,93 L50,93 M-14,78 L-10,110 M6,78 L6,110 M26,78 L22,110", 3, WOOD.dark),
    )
    sandbags = solid(ellipse(-40, 92, 9, 12) + ellipse(50, 92, 9, 12), GREY, relief=2)
    patch = flat(box(-16, -14, 32, 28, 4), TEAL.base) + stroke("M-16,-14 L16,-14 16,14 -16,14 -16,-14", 3.4, TEAL.light)
    cap = stack(
        solid(path("M-34,0 C-44,-30 44,-30 34,0", 2), CREAM, relief=4),
        solid(path("M-50,12 Q-40,-4 0,-4 L32,-4 34,6 Q-10,4 -50,12", 3), NIGHT, relief=2),
        solid(circle(-8, -12, 5), YELLOW),
    )
    return stack(
        solid(fins, NIGHT, relief=4),
        ropes,
        sandbags,
        basket,
        solid(body, BLUE, seams, patch.at(52, -44, angle=14), gloss(30, -62, 1.4, 16)),
        plaster(0, 0, 0).at(64, 26, 1.7, -24),
        sulk(BLUE, one_tooth, 13).at(-52, -10, 2.1),
        cap.at(-46, -80, angle=-12),
    )


def _sock():
    """Hung up to dry, from the origin."""
    foot = path("M-6,0 L7,0 9,16 Q22,19 20,28 L2,28 Q-6,26 -5,16", 2)
    return solid(foot, TEAL, flat(box(-10, 5, 24, 5) + box(-10, 14, 24, 5), CREAM.base), relief=2)


def _stag_beetle():
    leg = stroke("M0,0 L-6,20 -24,24", 8, INK.dark)
    wing_case = path("M-8,-22 C24,-60 82,-56 122,-84 C132,-30 88,22 14,14", 5)
    jaw = line("M0,0 C-6,-34 -38,-40 -52,-22 M-28,-33 L-29,-52 M-46,-29 L-60,-39", 13)
    return stack(
        stack(*(leg.moved(x, 72) for x in (8, 44, 80))),
        solid(ellipse(52, 36, 80, 46, -4), INK, stroke("M46,-20 L50,90 M76,-20 L80,90 M106,-20 L108,80", 5, INK.light)),
        solid(wing_case, NIGHT, stroke("M0,-8 Q70,-22 132,-62", 12, TEAL.base), gloss(46, -36, 1.2, -12)),
        solid(jaw.at(-20, -30, angle=8), STEEL, relief=3),
        _sock().at(-76, -68, angle=-14),
        solid(jaw.at(-76, -16, angle=-4), STEEL, relief=3),
        solid(circle(-48, 24, 58), NIGHT, gloss(-40, -22, 0.9, 4)),
        sulk(NIGHT, pout, 13).at(-60, 26, 1.85),
    )


def _wings():
    far_paper = Colour(BLUE.light, PAPER.base, BLUE.dark)
    far = fan(far_paper, (0, 10, 20, 30, 40), ((-14, -72), (6, -94), (32, -84), (54, -92), (70, -70)))
    near = fan(
        PAPER,
        (0, 9, 18, 27, 36, 45, 54),
        ((4, -74), (28, -104), (52, -92), (78, -100), (94, -78), (116, -76), (118, -48)),
    )
    membrane = glassy(
        BLUE,
        "M0,0 C-18,-50 -6,-96 40,-92 C96,-88 128,-50 96,-28 C76,-14 40,-6 26,0",
        "M10,-4 L34,-70 M16,-4 L64,-62 M22,-4 L86,-42",
    )
    moth = [a.moved(16, -12) + b.moved(24, 0) for a, b in zip(beat(far, 4), beat(near, 4))]
    return {1: moth, 3: [wing.moved(20, -12) for wing in beat(membrane, 5)]}


def frames():
    pictures = {f"boss_{i:02d}": boss() for i, boss in enumerate((_great_moth, _great_balloon, _stag_beetle), 1)}
    for kind, wings in _wings().items():
        pictures |= {f"boss_{kind:02d}_wing_{i:02d}": wing for i, wing in enumerate(wings, 1)}
    return {name: Picture.about_origin(300, 230, drawing) for name, drawing in pictures.items()}
