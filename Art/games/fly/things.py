"""What is shot and what is collected, and the digits of the distance."""

from look import motifs
from look.lettering import label
from look.palette import BLUE, ORANGE, PINK, RED, TEAL, WHITE, YELLOW, mix
from vector.drawing import Picture, clip, flat, solid, stack
from vector.shape import circle, line, polygon, ring


def gem(colour):
    """Cut glass, some 50 units wide."""
    outline = polygon([(-15, -19), (15, -19), (26, -4), (0, 24), (-26, -4)], 1.5)
    table = flat(polygon([(-15, -19), (15, -19), (10, -4), (-10, -4)]), colour.light)
    facets = flat(polygon([(-26, -4), (-10, -4), (0, 24)]), colour.dark, 0.35)
    facets += flat(polygon([(-10, -4), (10, -4), (0, 24)]), WHITE, 0.35)
    return solid(outline, colour, table, facets, relief=0)


def soap_bubble(radius):
    """Sheer, with a rim of all warm colours."""
    disc = circle(0, 0, radius)
    sheen = stack(
        flat(disc, PINK.light, 0.45),
        clip(disc, flat(disc, YELLOW.base, 0.7), without=disc.moved(-0.16 * radius, -0.2 * radius)),
        clip(disc, flat(disc, TEAL.light, 0.9), without=disc.moved(0.14 * radius, 0.16 * radius)),
    )
    rim = flat(ring(0, 0, radius, radius, 3), PINK.dark)
    shine = flat(
        line("M-.66,-.1 Q-.6,-.56 -.14,-.66", 0.17).scaled(radius) + circle(0.5, 0.5, 0.11).scaled(radius), WHITE
    )
    return sheen + rim + shine


def _coin():
    star = motifs.STAR.scaled(0.8)
    face = flat(circle(0, 0, 19), mix(YELLOW.base, ORANGE.base, 0.45)) + flat(star, YELLOW.light)
    return stack(flat(circle(0, 3, 28), YELLOW.dark), solid(circle(0, 0, 25), YELLOW, face))


def _sparkles(*places):
    return stack(*(flat(motifs.TWINKLE.at(x, y, size), WHITE) for x, y, size in places))


def frames():
    def item(drawing):
        return Picture.about_origin(74, 70, drawing)

    def digit(width, sign, size=32):
        return Picture.about_origin(width, 36, label(sign, size, BLUE.dark).moved(0, -1))

    return {
        "bullet": Picture.about_origin(70, 68, soap_bubble(25)),
        "coin": item(_coin()),
        "present_01": item(gem(PINK).scaled(0.9) + _sparkles((15, -16, 0.4))),
        "present_02": item(gem(RED).at(0, -1, 1.15) + _sparkles((22, -22, 0.5), (-26, 14, 0.35))),
        "present_03": item(soap_bubble(18).moved(-10, 8) + soap_bubble(18).moved(12, -9)),
        **{f"no_{value:02d}": digit(26, str(value)) for value in range(10)},
        "no_11": digit(12, ",", 26),
        "no_mm": digit(36, "m"),
    }
