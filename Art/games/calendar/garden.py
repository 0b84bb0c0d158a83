"""The garden of the sticker calendar: one place, seen twelve times from the same spot.

Its drawing lies about a point over the pond. What every format shows is 560 units wide and 640 high; upright screens
see more sky and meadow, and wide ones more on both sides.
"""

import random
from collections.abc import Callable
from dataclasses import dataclass

from games.calendar.things import SNOW
from look.palette import BLUE, BROWN, CREAM, GREEN, GREY, INK, RED, TEAL, WHITE, WOOD, YELLOW, mix, sheer
from vector.drawing import Colour, Drawing, Picture, clip, flat, solid, stack, wash
from vector.shape import box, circle, dots, ellipse, line, path, polygon, union

LEFT, TOP, RIGHT, BOTTOM = -440, -520, 440, 490
_WIDTH, _HEIGHT = 560, 640  # what every format shows
_MIDDLE = 14  # where the middle of that lies

ICE = Colour(mix(BLUE.light, WHITE, 0.35), WHITE, mix(BLUE.base, GREY.base, 0.4))
WATER = Colour(mix(BLUE.base, BLUE.light, 0.35), mix(BLUE.light, WHITE, 0.5), mix(BLUE.dark, TEAL.dark, 0.4))

TREE = (140, 92)
HOUSE = (-142, 76)


def nothing():
    return Drawing()


@dataclass(frozen=True)
class Season:
    """What tells one month's garden from another's."""

    focus: tuple  # the middle of what lies about
    sky: tuple  # its colours at the top and at the horizon
    hills: str
    meadow: tuple  # far and near
    leaves: Colour = None  # a bare tree has none
    snowy: bool = False
    water: Colour = WATER
    lit: bool = False  # light in the windows, smoke from the chimney
    sky_things: Callable = nothing
    in_tree: Callable = nothing  # about the foot of the tree
    far: Callable = nothing  # before house and tree, behind the pond
    near: Callable = nothing
    air: Callable = nothing  # weather, over everything


def scattered(seed, count, area, thing):
    """Things here and there within (left, top, right, bottom), none near another, the lowest in front."""
    chance, places = random.Random(seed), []
    left, top, right, bottom = area
    for _ in range(60 * count):
        x, y = left + (right - left) * chance.random(), top + (bottom - top) * chance.random()
        if len(places) < count and all(((x - a) / 1.5) ** 2 + (y - b) ** 2 > 700 for a, b in places):
            places.append((x, y))
    return stack(*(thing.moved(x, y) for x, y in sorted(places, key=lambda place: place[1])))


def cloud(x, y, size=1, paint=WHITE):
    shape = box(-64, 0, 128, 32, 16) + circle(-28, -2, 23) + circle(8, -12, 31) + circle(36, 6, 20)
    belly = clip(shape, flat(shape, BLUE.light, 0.35), without=shape.moved(-3, -8))
    return (flat(shape, paint, 0.9) + belly).at(x, y, size)


def sun(x, y, size, paint=YELLOW.light):
    glow = wash(circle(0, 0, 120), (0, sheer(paint, 0.9)), (1, sheer(paint, 0)), radial=True)
    return (glow + flat(circle(0, 0, 40), mix(paint, WHITE, 0.4))).at(x, y, size)


def _ground(season):
    def land(crest, top, bottom):
        return wash(path(f"{crest} L{RIGHT + 10},{BOTTOM} {LEFT - 10},{BOTTOM}"), (0, top), (1, bottom))

    far, near = season.meadow
    crests = "M-450,-54 C-350,-104 -250,-84 -170,-60 C-60,-110 60,-112 130,-66 C240,-104 350,-96 450,-50"
    return stack(
        land(crests, season.hills, mix(season.hills, far, 0.5)),
        land("M-450,-14 C-300,-48 -120,-30 0,-18 C140,-36 300,-44 450,-10", mix(far, season.hills, 0.45), far),
        land("M-450,60 C-300,26 -100,40 20,48 C160,34 300,32 450,58", far, near),
    )


def _fence(snowy):
    """Along the far end of the garden; house and tree stand before it."""
    pales = union(path(f"M{x},66 L{x},28 {x + 8},18 {x + 16},28 {x + 16},66", 1) for x in range(-436, 440, 34))
    rails = box(-440, 34, 880, 7) + box(-440, 52, 880, 7)
    caps = union(ellipse(x + 8, 22, 9, 6) for x in range(-436, 440, 34))
    paint = Colour(mix(CREAM.base, WOOD.light, 0.4), WHITE, mix(WOOD.dark, CREAM.dark, 0.5))
    return solid(rails, paint, relief=1) + solid(pales, paint, relief=2) + (flat(caps, WHITE) if snowy else Drawing())


def _house(season):
    """About the middle of its foot."""
    glass = YELLOW.base if season.lit else mix(BLUE.light, WHITE, 0.2)
    roof = polygon([(0, -186), (98, -104), (-98, -104)], 9)
    tiles = union(
        line(f"M{x - 9},{y} Q{x},{y + 9} {x + 9},{y}", 2.6) for y in (-160, -140, -120) for x in range(-90, 91, 18)
    )
    bars = flat(box(25, -85, 3.6, 46) + box(5, -64, 44, 3.6), CREAM.base)
    pane = solid(box(6, -84, 42, 42, 5), CREAM) + flat(box(10, -80, 34, 34, 3), glass) + bars
    drawing = stack(
        solid(box(40, -190, 24, 50, 3), BROWN, relief=3) + solid(box(36, -194, 32, 11, 3), BROWN, relief=2),
        solid(box(-82, -112, 164, 112, 5), CREAM, flat(box(-90, -16, 180, 20), WOOD.light)),
        solid(roof, RED, flat(tiles, RED.dark, 0.5)),
        solid(circle(0, -134, 15), CREAM) + flat(circle(0, -134, 11), glass),
        solid(
            path("M-52,0 L-52,-56 C-52,-80 -14,-80 -14,-56 L-14,0", 2), TEAL, flat(circle(-22, -32, 3.6), YELLOW.base)
        ),
        clip(box(0, -90, 60, 60), pane),
        solid(box(2, -42, 50, 11, 3), WOOD, relief=2),
    )
    if season.lit:
        smoke = circle(56, -214, 10) + circle(66, -236, 14) + circle(84, -262, 19)
        drawing = flat(smoke, WHITE, 0.7) + drawing
    if season.snowy:
        blanket = path(
            "M-108,-100 Q-108,-112 -98,-118 L-6,-194 Q0,-199 6,-194 L98,-118 Q108,-112 108,-100 "
            "Q98,-88 88,-102 Q76,-112 66,-116 Q54,-112 46,-134 Q34,-136 28,-150 Q12,-152 0,-168 "
            "Q-12,-152 -28,-150 Q-34,-136 -46,-134 Q-54,-112 -66,-116 Q-76,-112 -88,-102 Q-98,-88 -108,-100",
            1,
        )
        drawing += solid(blanket, SNOW, relief=3) + solid(line("M38,-196 L66,-196", 9), SNOW, relief=2)
    else:
        drawing += flat(dots(5, (9, -43), (27, -45), (45, -43)), RED.base if season.leaves else GREEN.light)
    return drawing


def tree_crown(colour):
    blobs = ellipse(0, -168, 92, 66) + dots(
        38, (-74, -140), (-62, -190), (-18, -222), (34, -218), (74, -182), (70, -136), (-24, -126), (26, -124)
    )
    curls = union(
        line("M-14,0 Q0,12 14,0", 3.4).at(x, y, 1, a)
        for x, y, a in ((-64, -172, 0), (-20, -200, 10), (34, -190, -6), (62, -152, 0), (8, -152, 6), (-36, -140, -8))
    )
    return solid(blobs, colour, flat(curls, colour.dark, 0.5), relief=9)


def _tree(season):
    """About its foot."""
    trunk = path("M-24,4 C-10,-10 -14,-60 -12,-110 L12,-110 C12,-60 12,-12 26,4 Q0,10 -24,4", 2)
    boughs = line("M-4,-92 C-14,-130 -50,-130 -68,-172", 13) + line("M4,-100 C14,-140 44,-136 62,-180", 13)
    boughs += line("M0,-100 Q-4,-160 4,-214", 12)
    twigs = line("M-42,-140 Q-44,-180 -34,-204 M-52,-150 L-92,-160 M40,-150 L82,-154 M34,-146 Q32,-180 42,-206", 8)
    twigs += line("M0,-170 L-18,-200 M2,-180 L20,-206", 7)
    drawing = solid(
        trunk + boughs + twigs, BROWN, flat(line("M-2,-50 L-2,-74 M7,-24 L7,-40", 2.8), BROWN.dark, 0.6), relief=4
    )
    if season.leaves:
        drawing += tree_crown(season.leaves)
    elif season.snowy:
        wood = boughs + twigs
        drawing += clip(wood.grown(2), flat(wood.grown(2), WHITE), without=wood.moved(-1, 7))
    return drawing


def _pond(season):
    shore = path(
        "M-18,196 C-22,150 60,140 126,142 C200,140 266,160 262,198 C258,240 186,250 114,248 C40,250 -14,236 -18,196"
    )
    bank = SNOW.base if season.snowy else mix(WOOD.light, WOOD.base, 0.5)
    rim = SNOW.dark if season.snowy else WOOD.dark
    ripples = line("M40,182 L84,182 M168,174 L220,174 M96,222 L150,222 M198,214 L224,214", 4)
    return stack(
        flat(shore.grown(11), rim),
        flat(shore.grown(8), bank),
        flat(shore.grown(3), season.water.dark),
        clip(shore, wash(shore, (0, season.water.base), (1, season.water.light)), flat(ripples, WHITE, 0.75)),
    )


def _bushes(season):
    """At the sides, where only a wide picture reaches, and in the lower corners of an upright one."""
    colour = (
        SNOW if season.snowy else season.leaves or Colour(mix(GREEN.base, BROWN.light, 0.35), GREEN.light, GREEN.dark)
    )
    bush = ellipse(0, 0, 46, 30) + dots(26, (-36, 2), (36, 4), (-14, -20), (18, -18))
    curls = line("M-12,0 Q0,10 12,0", 3.4)
    marks = flat(curls.moved(-22, -6) + curls.moved(16, -14) + curls.moved(26, 8), colour.dark, 0.5)
    round_bush = solid(bush + box(-58, 0, 116, 26, 12), colour, marks, relief=6)
    back = stack(
        *(
            round_bush.at(x, y, size)
            for x, y, size in ((-338, 66, 0.8), (-410, 70, 1.1), (338, 74, 0.8), (410, 72, 1.2))
        )
    )
    front = stack(
        *(
            round_bush.at(x, y, size)
            for x, y, size in ((-206, 450, 0.9), (-288, 440, 1.3), (190, 452, 0.8), (272, 438, 1.25))
        )
    )
    return back, front


def _path(season):
    way = path(
        "M-192,78 C-184,120 -92,132 -86,190 C-78,250 -110,330 -90,490 L0,490 "
        "C-30,330 -8,260 -26,190 C-40,130 -140,112 -156,78"
    )
    paint = mix(season.meadow[0], WHITE if season.snowy else WOOD.light, 0.6)
    return flat(way, paint)


def _tufts(season):
    blade = line("M0,0 L-6,-10 M0,0 L0,-14 M0,0 L6,-10", 3.2)
    shade = SNOW.dark if season.snowy else GREEN.dark
    return scattered(3, 30, (-430, 96, 430, 440), flat(blade, shade, 0.3))


def garden(season):
    sky = wash(box(LEFT, TOP, RIGHT - LEFT, 500), (0.1, season.sky[0]), (1, season.sky[1]))
    tree = _tree(season) + season.in_tree()
    back_bushes, front_bushes = _bushes(season)
    shadows = flat(ellipse(HOUSE[0], HOUSE[1] + 2, 112, 9) + ellipse(TREE[0], TREE[1] + 2, 70, 9), INK.base, 0.16)
    return stack(
        sky,
        season.sky_things(),
        _ground(season),
        _fence(season.snowy),
        _path(season),
        _tufts(season),
        back_bushes,
        shadows,
        _house(season).moved(*HOUSE),
        tree.moved(*TREE),
        season.far(),
        _pond(season),
        season.near(),
        front_bushes,
        season.air(),
    )


def view(season, width, height):
    """The garden as a picture of that size."""
    scale = min(width / _WIDTH, height / _HEIGHT)
    # An upright picture gets a little more of the additional height above than below.
    spare = height / scale - _HEIGHT
    return Picture(
        width, height, garden(season).moved(0, -_MIDDLE + 0.04 * spare).scaled(scale).moved(width / 2, height / 2)
    )
