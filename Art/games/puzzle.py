"""The match puzzle: a market stall after dark, with three trays.

The pieces are the only light on a black ground and lie close together, special ones at half their brightness. So within
a tray each has its own colour and its own outline, and a rim of cream parts it from its neighbours.
"""

from dataclasses import replace

from look import motifs
from look.faces import stroke
from look.mascot import mascot
from look.motifs import LEAF, gloss
from look.palette import BLUE, BROWN, CREAM, GREEN, INK, ORANGE, PINK, RED, TEAL, WHITE, YELLOW, mix
from pieces import fruit
from tool.game import Game, Group
from vector.drawing import Drawing, Picture, clip, flat, solid, stack
from vector.shape import circle, ellipse, line, path, polar, polygon, union

_FREE, _RIM, _OUTLINE = 4, 2.2, 1.5  # in pixels of the board


def _piece(drawing, side, pixel=1):
    """A piece with its rim; `pixel` is how many of the picture's pixels make one on the board."""
    room = side - 2 * pixel * (_FREE + _RIM)
    layers = tuple(replace(layer, outline=_OUTLINE * pixel) for layer in drawing.solids())
    shape = union(layer.shape for layer in layers)
    left, top, right, bottom = shape.bounds()
    scale = (room - 2 * _OUTLINE * pixel) / max(right - left, bottom - top)
    toy = Drawing(tuple(replace(layer, outline=_OUTLINE * pixel / scale) for layer in layers)).moved(
        -(left + right) / 2, -(top + bottom) / 2
    )
    toy = toy.scaled(scale)
    return Picture.about_origin(side, side, flat(toy.silhouette().grown(_RIM * pixel), CREAM.base) + toy)


def _blueberry():
    crown = polygon([polar(34 if i % 2 else 15, 36 * i) for i in range(10)], 4).scaled(1, 0.8).moved(6, -34)
    return solid(circle(0, 0, 88), BLUE, flat(crown, BLUE.dark), gloss(-48, -6, 1.5, -60), relief=14)


def _grapes():
    rows = ((-34, (-66, -22, 22, 66)), (4, (-44, 0, 44)), (42, (-22, 22)), (78, (0,)))
    leaf = solid(LEAF.scaled(1.5).moved(2, -62), GREEN) + solid(line("M0,-52 L0,-92", 14), BROWN, relief=2)
    berry = solid(circle(0, 0, 27), PINK, gloss(-9, -9, 0.6), relief=6)
    return leaf + stack(*(berry.moved(x, y) for y, xs in rows for x in xs))


def _melon():
    def slice_(radius):
        return path("M-1,0 L1,0 C1,.5523 .5523,1 0,1 C-.5523,1 -1,.5523 -1,0").scaled(radius, 1.25 * radius)

    seeds = union(ellipse(0, 62, 5, 9).turned(angle) for angle in (-60, -20, 20, 60))
    flesh = flat(slice_(86), WHITE) + flat(slice_(74), TEAL.light) + flat(seeds, INK.base)
    return solid(slice_(104).grown(5), TEAL, flesh, relief=2).turned(-34)


def _clover():
    leaf = motifs.HEART.scaled(1.25).moved(0, -27)
    return stack(
        solid(line("M0,6 Q4,40 26,54", 11), GREEN, relief=3),
        solid(leaf.around(4), GREEN, stroke("M0,0 L0,-26 M0,0 L0,26 M0,0 L26,0 M0,0 L-26,0", 3.5, GREEN.dark)),
    )


def _fish():
    body = ellipse(-8, 0, 46, 32) + path("M24,0 L58,-30 Q50,0 58,30", 4)
    scales = stroke("M-14,-30 Q0,0 -14,30 M8,-26 Q20,0 8,26", 5, BLUE.light)
    return solid(body, BLUE, scales, flat(circle(-33, -7, 6), INK.dark), relief=6)


def _flower():
    petals = circle(0, -32, 20).around(6)
    return solid(petals, PINK, relief=5) + solid(circle(0, 0, 19), CREAM, relief=4)


def _boat():
    return stack(
        solid(line("M0,-56 L0,26", 7), BROWN, relief=2),
        solid(path("M8,-52 Q44,-24 48,14 L8,14", 3), CREAM),
        solid(path("M-8,-40 L-8,14 -42,14", 3), TEAL),
        solid(path("M-56,28 L56,28 Q46,58 26,58 L-26,58 Q-46,58 -56,28", 4), TEAL, relief=7),
    )


def _bell():
    body = path("M0,-48 C34,-48 30,-4 50,26 L-50,26 C-30,-4 -34,-48 0,-48", 5)
    return stack(
        solid(circle(0, 40, 13), BROWN),
        solid(circle(0, -54, 9), ORANGE),
        solid(body, ORANGE, stroke("M-60,12 L60,12", 7, ORANGE.light), gloss(-16, -22, 0.8, -70)),
    )


def _glass(outline, colour, corners, table=0.52):
    """Cut glass: a flat table, and around it facets that are the lighter the more they face the upper left."""
    middle = [(x * table, y * table) for x, y in corners]
    facets = stack()
    for i, (a, b) in enumerate(zip(corners, corners[1:] + corners[:1])):
        c, d = middle[(i + 1) % len(middle)], middle[i]
        towards_light = -(a[0] + b[0]) * 0.55 - (a[1] + b[1]) * 0.83
        share = towards_light / max(abs(a[0] + b[0]) + abs(a[1] + b[1]), 1)
        paint = mix(colour.base, colour.light if share > 0 else colour.dark, min(1, abs(share) * 1.15))
        facets += flat(polygon([a, b, c, d], 0.6), paint)
    plate = flat(polygon(middle, 1), mix(colour.base, colour.light, 0.45))
    shine = flat(line("M-70,10 L10,-70", 9) + line("M-52,22 L22,-52", 3.5), WHITE, 0.6)
    return solid(outline, colour, facets, plate, clip(polygon(middle), shine), relief=0.1)


def _cut(points, colour, radius=3):
    return _glass(polygon(points, radius), colour, points)


def _ring_of(count, radius, first=0):
    return [polar(radius, first + 360 * i / count) for i in range(count)]


def frames():
    fruits = (fruit.apple(), fruit.pear().scaled(1.15, 1), _blueberry(), fruit.banana(), _grapes(), _melon())
    charms = (
        solid(motifs.HEART.scaled(2.4), RED, gloss(-26, -18, 0.9)),
        _clover(),
        _fish(),
        solid(motifs.STAR.scaled(2.4), YELLOW, gloss(-6, -26, 0.6, -65)),
        _flower(),
        _boat(),
        _bell(),
    )
    drop = [(0, -58), (26, -22), (44, 10), (34, 40), (0, 54), (-34, 40), (-44, 10), (-26, -22)]
    jewels = (
        _cut(_ring_of(16, 50, 11.25), RED),
        _cut([(-44, -44), (44, -44), (44, 44), (-44, 44)], GREEN),
        _cut(drop, BLUE),
        _cut(_ring_of(3, 56), YELLOW),
        _cut(_ring_of(6, 50), PINK),
    )
    top = mascot()
    return {
        **{f"f{i}": _piece(drawing, 55) for i, drawing in enumerate(fruits, 1)},
        **{f"icon{i}": _piece(drawing, 120, 2) for i, drawing in enumerate(charms, 1)},
        "icon9": Picture.filled_by(120, 120, flat(top.silhouette().grown(9), CREAM.base) + top, margin=2 * _FREE),
        **{f"jewelry{i}_2": _piece(drawing, 62) for i, drawing in enumerate(jewels, 1)},
    }


def _board(stage, names, cell, scale):
    """Eight cells a row, in no order; every fifth is a special one."""
    kinds = ((7 * x + 5 * y + x * y) % len(names) for y in range(8) for x in range(8))
    board = ""
    for i, kind in enumerate(kinds):
        picture = stage.put((names[kind], i % 8 * cell, 10 + i // 8 * cell, scale))
        board += f'<g opacity="{0.5 if i % 5 == 3 else 1}">{picture}</g>'
    return 480, 800, board


def _mock_ups(stage):
    return {
        "fruit": _board(stage, [f"f{i}" for i in range(1, 7)], 60, 1),
        "charms": _board(stage, [f"icon{i}" for i in (1, 2, 3, 4, 5, 6, 7, 9)], 60, 0.5),
        "glass": _board(stage, [f"jewelry{i}_2" for i in range(1, 6)], 62.857, 1),
    }


GAMES = {"puzzle": Game("puzzle", {"pieces": Group("", (), frames)}, _mock_ups, scale=1.2)}
