"""The sky and what drifts by in it: pale, so that whatever flies stands out."""

from look.palette import BLUE, BROWN, CREAM, GREEN, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, YELLOW, mix
from vector.drawing import Colour, Picture, clip, flat, solid, stack, wash
from vector.shape import box, circle, ellipse, line, path, polygon, union

_WIDTH = 800
_HAZE = mix(BLUE.light, WHITE, 0.88)


def _far(colour, share=0.52):
    """A colour as it looks through much air."""
    return Colour(*(mix(paint, _HAZE, share) for paint in (colour.base, colour.light, colour.dark)))


_DOME = path("M-1,0 C-1,-.5523 -.5523,-1 0,-1 C.5523,-1 1,-.5523 1,0")


def _bank(left, right, bottom, height, *puffs):
    """A long soft cloud: a bar with round ends, and domes on it as x, half width and height."""
    bar = box(left, bottom - height, right - left, height, height / 2)
    return bar + union(_DOME.scaled(rx, ry).moved(x, bottom - height / 2) for x, rx, ry in puffs)


def _cloud(shape):
    return flat(shape, WHITE) + clip(shape, flat(shape, BLUE.light, 0.55), without=shape.moved(-3, -9))


def _gust(x, y, size):
    """A breath of wind with a curl at its end."""
    curl = line("M150,0 C100,-16 60,12 18,2 C-16,-6 -14,-34 8,-32 C24,-30 20,-10 6,-14", 5)
    return flat(curl.at(x, y, size), WHITE, 0.55)


def _sky():
    """It joins itself at the sides. The lowest part is so pale that blue words can be read on it."""

    def joined(drawing):
        return drawing + drawing.moved(_WIDTH, 0) + drawing.moved(-_WIDTH, 0)

    air = wash(
        box(0, 0, _WIDTH, 480),
        (0, mix(BLUE.base, BLUE.light, 0.3)),
        (0.45, BLUE.light),
        (0.8, mix(BLUE.light, WHITE, 0.7)),
        (1, WHITE),
    )
    high = _bank(60, 330, 92, 18, (150, 50, 26), (216, 60, 20)) + _bank(560, 760, 60, 16, (650, 56, 22))
    high += _bank(250, 420, 106, 14, (330, 44, 14))
    middle = _bank(360, 690, 232, 28, (470, 66, 44), (552, 76, 60), (618, 46, 30)) + _bank(600, 780, 248, 20)
    middle += _bank(-60, 160, 290, 24, (20, 50, 40), (76, 56, 28))
    # A sea of clouds, from afar to near.
    far = ((60, 110, 44), (230, 120, 66), (420, 130, 40), (590, 100, 62), (730, 90, 38))
    near = ((0, 120, 46), (170, 130, 34), (340, 120, 56), (520, 120, 36), (680, 110, 58))
    far_sea = union(ellipse(x, 410, *radii) for x, *radii in far) + box(-10, 410, 820, 90)
    near_sea = union(ellipse(x, 462, *radii) for x, *radii in near) + box(-10, 462, 820, 30)
    return Picture(
        _WIDTH,
        480,
        stack(
            air,
            joined(flat(high, WHITE, 0.55)),
            joined(_gust(330, 150, 1) + _gust(20, 180, 0.7) + _gust(640, 310, 0.8)),
            joined(flat(middle, WHITE, 0.7)),
            joined(flat(far_sea, mix(BLUE.light, WHITE, 0.55))),
            joined(flat(near_sea, mix(BLUE.light, WHITE, 0.85))),
        ),
    )


def _bow(x, y, angle, colour):
    return solid(polygon([(0, 0), (13, -7), (13, 7)], 2).paired().at(x, y, angle=angle), _far(colour), relief=1)


def _string(data):
    return flat(line(data, 3), _far(BROWN, 0.62).dark)


def _diamond_kite():
    quarters = flat(polygon([(0, -62), (0, 0), (46, -8)]) + polygon([(0, 74), (0, 0), (-46, -8)]), _far(YELLOW).base)
    sail = solid(polygon([(0, -60), (44, -8), (0, 72), (-44, -8)], 3), _far(RED), quarters)
    tail = _string("M0,72 C-10,110 40,120 26,156 C14,190 50,196 62,216")
    bows = _bow(10, 108, 40, ORANGE) + _bow(27, 150, -70, TEAL) + _bow(38, 194, 30, PINK)
    return stack(_string("M0,-8 C-30,120 0,240 30,420"), tail, sail, bows)


def _carp():
    """A windsock: a fish of cloth that swims in the air."""
    scales = union(circle(x, y, 11) for x, y in ((10, -12), (10, 12), (30, 0), (50, -11), (50, 11), (70, 0)))
    body = path("M-70,-26 C-30,-34 50,-30 84,-12 L118,-30 Q106,0 118,30 L84,12 C50,30 -30,34 -70,26 Q-62,0 -70,-26", 2)
    mouth = flat(ellipse(-68, 0, 7, 24), _far(PURPLE, 0.4).base)
    eye = flat(circle(-36, -7, 11), WHITE) + flat(circle(-38, -7, 5.5), _far(PURPLE, 0.3).dark)
    return stack(
        _string("M-70,-24 L-104,0 -70,24"),
        solid(body, _far(PURPLE), flat(scales, _far(PINK).base), flat(box(-20, -40, 9, 80), _far(CREAM).light)),
        mouth,
        eye,
    )


def _pine(height):
    tiers = union(
        polygon([(0, -height + 34 * i), (20 + 10 * i, -height + 58 + 40 * i), (-20 - 10 * i, -height + 58 + 40 * i)], 5)
        for i in range(4)
    )
    return solid(tiers, _far(TEAL, 0.6), relief=5)


def _treetop():
    crown = union(circle(x, y, r) for x, y, r in ((0, 0, 44), (-36, 22, 32), (38, 20, 34), (4, 40, 44)))
    apples = union(circle(x, y, 6) for x, y in ((-22, 4), (18, -14), (34, 22), (-4, 28), (-40, 30)))
    return solid(crown, _far(GREEN, 0.6), flat(apples, _far(RED, 0.55).base), relief=7)


def _objects():
    """Nothing touches the sides, since they come in any order."""
    long_cloud = _bank(16, 300, 130, 30, (90, 56, 48), (160, 66, 64), (226, 44, 34))
    wisp = _bank(0, 130, 0, 18, (50, 34, 26), (84, 30, 18))
    skirt = _bank(12, 308, 492, 46, (80, 62, 44), (166, 70, 36), (244, 54, 50))
    return (
        _cloud(long_cloud) + _cloud(wisp.moved(150, 340)),
        _diamond_kite().at(166, 104, angle=16) + _cloud(wisp.moved(24, 230)),
        stack(_pine(190).moved(88, 490), _pine(250).moved(168, 500), _pine(150).moved(240, 486), _cloud(skirt)),
        _carp().at(164, 130, angle=-8) + _cloud(long_cloud.scaled(0.8).moved(40, 270)),
        stack(
            _treetop().at(110, 372, 1.2),
            _treetop().at(222, 404, 0.9),
            _cloud(skirt),
            _cloud(long_cloud.mirrored().moved(318, 20)),
        ),
    )


def frames():
    return {
        "back_00": _sky(),
        **{f"back_object_{i:02d}": Picture(320, 480, drawing) for i, drawing in enumerate(_objects(), 1)},
    }
