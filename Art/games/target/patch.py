"""The vegetable patch: three beds, each with three holes."""

import functools
import random

from games.target.characters import radish, watering_can
from look.palette import BLUE, BROWN, CREAM, GREEN, INK, ORANGE, PINK, RED, TEAL, WHITE, WOOD, YELLOW, mix
from vector.drawing import Colour, Picture, clip, flat, solid, stack, wash
from vector.shape import box, circle, ellipse, line, path, union

WIDTH, HEIGHT = 480, 800
RIMS = (367, 507, 647)  # what is below hides a target
COLUMNS = (92, 242, 392)
_HOLE = (58, 9)  # half its width, and half its height: it ends at the rim
_STRIPS = ((349, 164), (485, 168), (621, 179))  # top and height

SOIL = mix(BROWN.light, WOOD.base, 0.45)
_GRASS = mix(GREEN.light, WHITE, 0.12)
PLANK = Colour(mix(WOOD.base, WOOD.light, 0.2), WOOD.light, mix(WOOD.dark, BROWN.base, 0.3))


def sky(width=WIDTH, height=260):
    return wash(box(0, 0, width, height), (0, mix(BLUE.base, BLUE.light, 0.6)), (0.85, mix(BLUE.light, WHITE, 0.65)))


def cloud(x, y, size):
    shape = (box(-60, 2, 120, 36, 18) + circle(-28, 0, 22) + circle(6, -10, 30) + circle(34, 8, 20)).at(x, y, size)
    return flat(shape, WHITE, 0.92)


def hills():
    """From y = 130 down; closed from 200."""
    far = path("M-10,196 C60,128 150,130 230,176 C310,120 420,120 490,190 L490,330 -10,330")
    near = path("M-10,206 C120,172 200,196 300,200 C380,180 440,186 490,204 L490,330 -10,330")
    return stack(
        wash(far, (0, mix(TEAL.light, WHITE, 0.25)), (0.5, mix(TEAL.light, GREEN.light, 0.5))),
        wash(near, (0, mix(GREEN.light, GREEN.base, 0.35)), (0.5, _GRASS)),
    )


_PICKET = path("M-6,0 L-6,-36 0,-43 6,-36 6,0", 2)


def _whitewashed(*shapes):
    edge = mix(CREAM.dark, WOOD.base, 0.4)
    return stack(*(flat(shape.grown(2), edge) + flat(shape, CREAM.base) for shape in shapes))


def fence(y, right=WIDTH + 9):
    """White pickets on rails, from the left edge on."""
    rails = box(-9, y - 29, right + 9, 7) + box(-9, y - 13, right + 9, 7)
    return _whitewashed(rails, union(_PICKET.moved(x, y) for x in range(8, round(right), 29)))


def gate():
    """Stands open, about the middle of its 60 by 60; the fence leaves room for it."""
    way = path("M-16,27 L16,27 12,0 -12,0", 1)
    leaf = path("M-18,-12 L-5,-5 -5,25 -18,19", 2)
    grooves = flat(line("M-13.5,-12 L-13.5,26 M-9,-12 L-9,28", 2.4), TEAL.dark)
    posts = _PICKET.scaled(0.85, 1.18).at(21, 25).paired()
    return flat(way, mix(WOOD.light, WOOD.base, 0.4)) + _whitewashed(posts) + solid(leaf, TEAL, grooves, relief=2)


def tuft(x, y, size=1):
    return flat(line("M-8,0 L-12,-11 M-3,0 L-4,-16 M3,0 L5,-14 M8,0 L13,-9", 4).at(x, y, size), GREEN.base)


def sprout(x, y, size=1, root=ORANGE):
    """The green of a carrot or a beet, whose shoulder shows."""
    leaves = line("M0,0 L0,-26 M0,-4 L-11,-22 M0,-4 L11,-22 M-6,-13 L-15,-13 M6,-13 L15,-13", 6)
    shoulder = path("M-10,4 C-10,-8 10,-8 10,4")
    return (solid(leaves, GREEN, relief=2) + solid(shoulder, root, relief=3)).at(x, y, size)


def cabbage(x, y, size=1):
    outer = circle(-17, 2, 14).paired() + ellipse(0, 4, 22, 14)
    veins = flat(line("M0,10 L0,-10 M0,2 L-9,-6 M0,2 L9,-6", 2.6), GREEN.dark, 0.6)
    heart = solid(ellipse(0, -4, 18, 16), Colour(GREEN.light, WHITE, GREEN.dark), veins)
    return (solid(outer, GREEN) + heart).at(x, y, size)


def carrot():
    body = path("M-14,-18 C-4,-26 4,-26 14,-18 C18,-4 6,24 0,34 C-6,24 -18,-4 -14,-18")
    rings = flat(line("M-14,-6 L-4,-5 M14,2 L5,3 M-8,12 L-2,12", 3), ORANGE.dark, 0.7)
    leaves = solid(line("M0,-22 L0,-42 M-3,-22 L-12,-38 M3,-22 L12,-38", 7), GREEN, relief=2)
    return leaves + solid(body, ORANGE, rings)


def crate():
    """The harvest, about the middle of its lower edge."""
    harvest = stack(carrot().at(-30, -42, 0.8, -16), radish().at(4, -44, 0.95, 8), carrot().at(34, -42, 0.8, 14))
    boards = stack(*(solid(box(-54, y, 108, 17, 4), PLANK, relief=3) for y in (-39, -20)))
    return harvest + boards + solid(box(-54, -42, 10, 42, 3).paired(), PLANK, relief=2)


def flower(x, y, colour, size=1):
    petals = circle(0, -7, 5.5).around(5)
    return (flat(petals, colour.base) + flat(circle(0, 0, 4.5), YELLOW.light)).at(x, y, size)


def _hole(x, rim):
    half_width, half_height = _HOLE
    return ellipse(x, rim - half_height, half_width, half_height)


def burrow(x, rim):
    """What is to be seen in a hole."""
    shape = _hole(x, rim)
    return clip(shape, flat(shape, mix(BROWN.dark, INK.dark, 0.35)), flat(shape.moved(0, 7), BROWN.dark))


def hole(x, rim):
    """With the earth thrown up around it."""
    heap = ellipse(x, rim - 6, 73, 20)
    crumbs = union(circle(x + dx, rim + dy, r) for dx, dy, r in ((-48, 7, 3), (-20, 10, 2.5), (30, 9, 3), (55, 4, 2.5)))
    return stack(
        flat(heap.moved(0, 4), mix(SOIL, BROWN.dark, 0.35)),
        flat(heap, mix(SOIL, BROWN.base, 0.35)),
        flat(crumbs, mix(SOIL, BROWN.dark, 0.3)),
        burrow(x, rim),
    )


def bed(rim, plants, columns=COLUMNS):
    """Soil behind a low wooden board, with holes in the columns."""
    chance = random.Random(rim)
    soil = box(10, rim - 44, 460, 100, 20)
    clods = union(
        ellipse(chance.uniform(22, 458), chance.uniform(rim - 36, rim + 24), chance.uniform(3, 6), 2.5)
        for _ in range(34)
    )
    board = solid(box(5, rim + 28, 470, 26, 9), PLANK, relief=4)
    nails = flat(union(circle(x, rim + 41, 3) for x in (20, 460)), PLANK.dark)
    grain = flat(line("M60,0 L150,0 M200,8 L330,8 M370,-3 L430,-3", 2.5).moved(0, rim + 38), PLANK.dark, 0.35)
    return stack(
        flat(soil.grown(3), mix(SOIL, BROWN.dark, 0.45)),
        flat(soil, SOIL),
        flat(clods, mix(SOIL, BROWN.base, 0.5)),
        *plants,
        *(hole(x, rim) for x in columns),
        flat(box(8, rim + 52, 464, 8, 4), GREEN.dark, 0.35),
        board,
        grain,
        nails,
    )


def lawn(top):
    return wash(box(0, top, WIDTH, HEIGHT - top), (0, _GRASS), (1, mix(GREEN.light, GREEN.base, 0.45)))


@functools.cache
def scene():
    """The whole patch. The strips in front of the holes are cut out of the same picture, so no seam can show."""
    between = (17, 167, 317, 465)
    carrots = [sprout(x, RIMS[0] - 26, 0.85) for x in between]
    cabbages = [cabbage(x, RIMS[1] - 28, 0.72) for x in between]
    beets = [sprout(x, RIMS[2] - 26, 0.85, PINK) for x in between]
    grass = [
        tuft(x, y, 0.9) for x, y in ((60, 446), (300, 443), (430, 448), (130, 586), (378, 585), (206, 742), (455, 735))
    ]
    blooms = [
        flower(x, y, colour)
        for x, y, colour in (
            (170, 440, PINK), (352, 441, YELLOW), (52, 580, YELLOW), (262, 580, PINK), (442, 579, RED),
            (160, 774, YELLOW), (252, 772, PINK), (322, 744, RED),
        )
    ]  # fmt: skip
    return stack(
        sky(),
        cloud(92, 130, 0.7),
        cloud(352, 112, 0.55),
        hills(),
        lawn(262),
        fence(292),
        *(bed(rim, plants) for rim, plants in zip(RIMS, (carrots, cabbages, beets))),
        *grass,
        *blooms,
        flat(ellipse(72, 782, 62, 7) + ellipse(408, 782, 42, 6), GREEN.dark, 0.35),
        crate().at(72, 782, 0.92),
        watering_can().at(404, 752, 1.6),
    )


def _strip(rim, top, height):
    """The ground from the rim down, with the front lips of the holes."""
    half_width, half_height = _HOLE
    lips = union(box(x - half_width, rim - half_height, 2 * half_width, half_height + 1) for x in COLUMNS)
    ground = box(0, rim, WIDTH, HEIGHT - rim)
    front = clip(ground + lips, scene(), without=union(_hole(x, rim) for x in COLUMNS))
    return Picture(WIDTH, height, front.moved(0, -top))


def frames():
    strips = {f"game_lb{i:02d}": _strip(rim, *place) for i, (rim, place) in enumerate(zip(RIMS, _STRIPS), 1)}
    return {"game_bg4": Picture(WIDTH, HEIGHT, scene())} | strips
