"""The kitchen table on a rainy evening, and what lies on it beside the cards."""

from games.cards.deck import coat_button
from look import motifs
from look.palette import BLUE, BROWN, CREAM, GREEN, INK, ORANGE, PINK, PURPLE, RED, TEAL, WOOD, YELLOW, mix, sheer
from look.widgets import button, icon
from vector.drawing import Picture, clip, flat, solid, stack, wash
from vector.shape import box, circle, dots, ellipse, line, polygon, ring, star, union

# Dark enough for small white figures, under the lamp too.
_CLOTH = mix(mix(GREEN.dark, TEAL.dark, 0.35), INK.dark, 0.22)
NIGHT = mix(INK.dark, "#000000", 0.25)


def _floor():
    """Boards in the dusk."""
    joints = union(box(0, y, 800, 3) for y in range(38, 480, 48))
    joints += union(box(x, y, 3, 48) for x, y in ((70, 38), (744, 86), (26, 374), (770, 374), (92, 422), (700, 422)))
    ground = mix(BROWN.dark, INK.dark, 0.55)
    return flat(box(0, 0, 800, 480), ground) + flat(joints, mix(ground, INK.dark, 0.55))


def _mug():
    """Cocoa, from above."""
    return stack(
        flat(ellipse(4, 8, 36, 33), INK.dark, 0.3, blur=4),
        solid(line("M26,6 Q50,16 44,-4 Q40,-14 26,-8", 8), BLUE, relief=2),
        solid(circle(0, 0, 30), BLUE, relief=4),
        flat(circle(0, 0, 24), BLUE.dark) + flat(circle(0, 1.5, 22.5), BROWN.dark),
        flat(ellipse(-5, -4, 10, 6, -30), BROWN.base, 0.7),
    )


def _biscuit(crumbs=((-8, -6), (7, -9), (0, 4), (-9, 9), (10, 7))):
    return solid(circle(0, 0, 20), WOOD, flat(dots(3.4, *crumbs), BROWN.dark), relief=4)


def _button_tin():
    """Where the coat buttons live."""
    heap = stack()
    places = ((-20, -14, YELLOW), (4, -24, PINK), (24, -8, BLUE), (-26, 8, TEAL), (-4, 0, RED), (18, 14, ORANGE))
    for x, y, colour in (*places, (-8, 22, PURPLE)):
        heap += coat_button(colour).at(x, y, 0.5, x)
    return stack(
        flat(circle(4, 9, 47), INK.dark, 0.3, blur=4),
        solid(circle(0, 0, 44), RED, relief=4),
        flat(circle(0, 0, 37), RED.dark),
        clip(circle(0, 0, 37), flat(circle(0, 5, 37), INK.base), heap),
    )


def _background():
    table = box(8, 6, 784, 462, 120)
    cloth = table.grown(-13)
    stripes = union(box(x, 0, 22, 480) for x in range(15, 800, 44))
    cross_stripes = union(box(0, y, 800, 22) for y in range(21, 480, 44))
    checks = stack(*(flat(bands, mix(TEAL.dark, NIGHT, 0.6), 0.2) for bands in (stripes, cross_stripes)))
    everywhere = box(0, 0, 800, 480)
    glow = mix(ORANGE.base, YELLOW.base, 0.55)
    lamp = wash(everywhere, (0, sheer(glow, 0.22)), (0.55, sheer(glow, 0.12)), (1, sheer(glow, 0)), radial=True)
    dusk = wash(everywhere, (0.5, sheer(NIGHT, 0)), (1, sheer(NIGHT, 0.5)), radial=True)
    things = stack(
        _mug().at(348, 46, 0.9),
        _biscuit().at(409, 36, 0.85),
        _biscuit(((-9, 4), (6, -8), (9, 7), (-3, -9))).at(438, 56, 0.85),
        _button_tin().at(592, 456, 0.9),
    )
    drawing = stack(
        _floor(),
        flat(table.moved(0, 9).grown(4), INK.dark, 0.5, blur=6),
        flat(table.moved(0, 5), BROWN.dark),
        solid(table.grown(-3), BROWN, relief=4),
        flat(cloth.grown(2).moved(0, 2), BROWN.dark),
        flat(cloth, _CLOTH),
        clip(cloth, checks),
        lamp,
        dusk,
        things,
        flat(things.silhouette(), NIGHT, 0.22),
    )
    return Picture(800, 480, drawing)


_ARROW = line("M-8,0 L8,0", 8) + polygon([(8, -11), (21, 0), (8, 11)], 3)
_LEAVE = line("M-5,-17 L-21,-17 -21,17 -5,17", 6) + _ARROW  # through a door


def _swap():
    """Two cards that change places."""
    arrow = line("M-13,-16 Q0,-23 10,-17.5", 4) + polygon([(10, -23), (17, -13), (6, -12)], 1)
    card = box(-7.5, -10.5, 15, 21, 2)
    hidden = solid(card, RED, flat(circle(0, 0, 3), CREAM.base), relief=1.5)
    shown = solid(card, CREAM, flat(motifs.HEART.at(0, 1, 0.2), RED.base), relief=1.5)
    return hidden.at(-9.5, 0, angle=-6) + shown.at(9.5, 0, angle=6) + icon(arrow + arrow.turned(180), TEAL)


def _plate(bitten):
    round_one, crumbs = _biscuit(), stack()
    if bitten:
        round_one = clip(circle(0, 0, 24), round_one, without=dots(8, (12, -17), (21, -7), (3, -23)))
        crumbs = flat(dots(2, (22, 24), (30, 20), (14, 27)), WOOD.base)
    biscuits = stack(
        solid(star(5, 25, 15, 5), WOOD, flat(star(5, 14, 8, 3), YELLOW.base), relief=3).at(-27, -7, 0.8, -12),
        solid(motifs.HEART, WOOD, flat(motifs.HEART.scaled(0.63), PINK.base), relief=3).at(27, -6, 0.82, 14),
        round_one.at(0, -10, 0.95),
    )
    rim = ellipse(0, 12, 49, 18)
    return stack(
        flat(rim.moved(0, 5).grown(3), BLUE.dark),
        solid(rim, CREAM, flat(ring(0, 12, 43, 14, 3), BLUE.base), relief=2),
        biscuits,
        crumbs,
    )


def _timer():
    """It runs down around a player's cards, wide and thin, so that each can be read."""
    band = ring(0, 0, 67, 67, 3)
    marks = flat(circle(0, -67, 1.2).around(12), CREAM.base)
    return Picture.about_origin(140, 140, flat(band.grown(1.5), ORANGE.dark) + flat(band, ORANGE.base) + marks)


def dark_field(width, height):
    """Dark ground for white figures."""
    return flat(box(0, 0, width, height, 9), CREAM.dark) + flat(box(2, 2, width - 4, height - 4, 7.5), NIGHT)


def _pot_field():
    """The amount begins at the very edge, so the rim is only above and below it."""
    return flat(box(0, 0, 100, 25, 6), CREAM.dark) + flat(box(0, 2, 100, 21, 5), NIGHT)


def frames():
    back = button("back", 100, 64, ORANGE, icon(_LEAVE, ORANGE))
    swap = button("chat", 62, 60, TEAL, _swap())
    return {
        "bg": _background(),
        **dict(zip(("back_01", "back_02"), back.values())),
        **dict(zip(("chat_01", "chat_02"), swap.values())),
        **{f"itemshop_0{i}": Picture.about_origin(112, 72, _plate(bitten=i == 2)) for i in (1, 2)},
        "money_b_box": Picture(100, 25, _pot_field()),
        "timeline": _timer(),
    }
