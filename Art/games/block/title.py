"""The logo screen, and the title screen in its three sizes: all three are the same drawings."""

from look import motifs
from look.lettering import headline, label, letters, text, white_border
from look.mascot import mascot
from look.palette import BLUE, CREAM, GREEN, GREY, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, YELLOW, mix, sheer
from look.widgets import icon
from vector.drawing import Picture, clip, flat, solid, stack, wash
from vector.shape import box, circle, ellipse, line, path, polygon, union

_COPYRIGHT = "© The makers of Tumble Top"
_HORIZON = mix(BLUE.light, WHITE, 0.6)
_WIDE_CUT = 1024


def _first_word():
    return headline("Tumble")


def _second_word():
    """On alphabet cubes."""
    cubes = stack()
    for letter, colour, x, angle in (("T", RED, -146, -7), ("O", TEAL, 0, 5), ("P", PURPLE, 146, -4)):
        shape = box(-58, -58, 116, 116, 20)
        front = flat(box(-44, -44, 88, 88, 13), CREAM.base) + solid(union(letters(letter, 78, 0.04)), colour, relief=3)
        cube = white_border(shape.grown(10)) + solid(shape, colour) + front
        cubes += cube.at(x, 0, angle=angle)
    return cubes


def logo():
    """The title in one line."""
    return _first_word().fitted(400, 143).moved(-180, 0) + _second_word().fitted(340, 143).moved(205, 0)


def _sky():
    """From 70 % down it has the colour with which the land starts, so that no seam shows however they overlap."""
    return Picture(960, 260, wash(box(0, 0, 960, 260), (0, mix(BLUE.base, BLUE.light, 0.5)), (0.7, BLUE.light)))


def _sky_light():
    """Faint, because it blinks more than once a second."""
    rays = union(polygon([(0, 0), (-48, -800), (48, -800)]).at(480, 330, angle=a) for a in range(-75, 76, 15))
    return Picture(960, 260, clip(rays, wash(box(0, 0, 960, 260), (0, sheer(WHITE, 0.16)), (0.8, sheer(WHITE, 0)))))


def _land():
    def hill(crest, top, bottom):
        return wash(path(crest + " L970,430 -10,430"), (0, top), (1, bottom))

    haze = wash(box(0, 0, 960, 426), (0, BLUE.light), (0.5, _HORIZON))
    far = hill(
        "M-10,200 C90,130 200,150 300,214 C420,250 520,190 620,196 C740,130 860,130 970,190",
        TEAL.light,
        mix(TEAL.light, TEAL.base, 0.6),
    )
    middle = hill("M-10,240 C140,190 300,236 460,270 C620,250 800,196 970,250", GREEN.light, GREEN.base)
    near = hill(
        "M-10,330 C200,300 300,250 480,250 C660,250 760,300 970,330",
        mix(GREEN.light, GREEN.base, 0.55),
        mix(GREEN.base, GREEN.dark, 0.3),
    )
    tuft = line("M0,0 L-6,-9 M0,0 L0,-12 M0,0 L6,-9", 3)
    grass = union(tuft.moved(x, y) for x, y in ((270, 330), (318, 372), (690, 322), (650, 368), (220, 280), (760, 276)))
    return Picture(960, 426, stack(haze, far.moved(0, 36), middle.moved(0, 20), near, flat(grass, GREEN.dark, 0.35)))


def _block_frame(width):
    """Building blocks piled up in the lower corners; they are stretched with the window, so none is round."""

    def brick(w, h):
        return box(-w / 2, -h / 2, w, h, 9)

    roof = polygon([(0, -32), (46, 26), (-46, 26)], 7)
    bridge = path("M-68,-30 L68,-30 68,30 36,30 C32,-16 -32,-16 -36,30 L-68,30", 6)
    left = (
        (bridge, RED, 92, 590, 0), (brick(66, 66), YELLOW, 54, 516, 0), (brick(66, 66), BLUE, 127, 516, 0),
        (brick(130, 30), PURPLE, 88, 463, 0), (roof, ORANGE, 86, 410, 0), (brick(58, 58), TEAL, 218, 592, 14),
        (brick(44, 44), PINK, 52, 300, -20), (roof.scaled(0.55), YELLOW, 132, 256, 24),
    )  # fmt: skip
    right = (
        (brick(70, 70), PURPLE, -58, 591, 0), (brick(70, 70), ORANGE, -135, 591, 0), (bridge, BLUE, -96, 515, 0),
        (brick(62, 62), PINK, -82, 443, 0), (roof, RED, -80, 373, 5), (roof.scaled(0.8), YELLOW, -226, 598, 0),
        (brick(42, 42), TEAL, -138, 282, 22), (brick(56, 24), ORANGE, -48, 262, -28),
    )  # fmt: skip

    def pile(blocks):
        return stack(*(solid(shape.at(x, y, angle=angle), colour) for shape, colour, x, y, angle in blocks))

    shadows = flat(ellipse(130, 628, 135, 9) + ellipse(width - 140, 628, 140, 9), GREEN.dark, 0.5)
    return Picture(width, 640, shadows + pile(left) + pile(right).moved(width, 0))


def _cloud(width, height, flip):
    shape = box(-60, 2, 120, 36, 18) + circle(-28, 0, 22) + circle(6, -10, 30) + circle(34, 8, 20)
    shape = shape.mirrored() if flip else shape
    belly = clip(shape, flat(shape, BLUE.light, 0.55), without=shape.moved(-3, -7))
    return Picture.filled_by(width, height, flat(shape, WHITE) + belly, margin=1)


def _sparkle(shape, colour):
    shape = shape.scaled(1.25)
    glow = flat(shape.grown(12), WHITE, 0.6, blur=12)
    return Picture.about_origin(
        189, 177, glow + flat(shape.grown(3), WHITE, 0.9) + flat(shape, mix(colour.base, colour.light, 0.35))
    )


def _invitation(width, height):
    plate = solid(box(-140, -29, 280, 58, 29), ORANGE)
    words = label("Touch to start", 28, ORANGE.dark).moved(17, -1) + icon(motifs.PLAY, ORANGE).at(-110, -1, 0.62)
    return Picture.filled_by(width, height, flat(box(-146, -35, 292, 70, 35), WHITE) + plate + words, margin=0.5)


def _footer(width, height):
    return Picture.about_origin(width, height, label(_COPYRIGHT, height * 0.48, GREEN.dark))


def shared_frames():
    cloud_sizes = ((130, 83), (112, 89), (106, 70), (158, 100), (76, 62))
    sparkles = (
        (motifs.STAR, YELLOW),
        (motifs.HEART, PINK),
        (motifs.TWINKLE, PURPLE),
        (motifs.STAR, TEAL),
        (motifs.TWINKLE, ORANGE),
    )
    emblem = flat(circle(0, -36, 112), BLUE.light) + mascot().at(0, -38, 0.8) + logo().fitted(310, 70).moved(0, 114)
    return {
        "logo_5G_01": Picture.about_origin(314, 300, emblem),
        "logo_5G_02": Picture.about_origin(426, 30, text(_COPYRIGHT, 17, GREY.dark).moved(0, -2)),
        **{f"cloud_{i:02d}": _cloud(*size, flip=i % 2) for i, size in enumerate(cloud_sizes, 1)},
        **{f"main_particle_{i:02d}": _sparkle(*kind) for i, kind in enumerate(sparkles, 1)},
        "tab": _invitation(292, 70),
        "footer": _footer(368, 36),
    }


def default_frames():
    return {
        "bg_up": _sky(),
        "bg_ef": _sky_light(),
        "bg_down": _land(),
        "tumble": Picture.filled_by(400, 143, _first_word()),
        "block": Picture.filled_by(457, 149, _second_word()),
        "block_000": _block_frame(960),
    }


def wide_frames():
    frames = {
        "tumble_5G": Picture.filled_by(480, 165, _first_word()),
        "block_5G": Picture.filled_by(564, 170, _second_word()),
        "tab_5G": _invitation(442, 88),
        "footer_5G": _footer(426, 40),
    }
    for name, whole in (("bg_down", _land().stretched(1136, 423)), ("block_000", _block_frame(1136))):
        frames[f"{name}_5G_01"] = whole.columns(0, _WIDE_CUT)
        frames[f"{name}_5G_02"] = whole.columns(_WIDE_CUT, whole.width)
    return frames


def android_frames():
    """Drawn a little narrow: a phone of today is wider than the 800 x 480 that are stretched over it."""
    return {
        "bg_up_android": _sky().stretched(800, 200),
        "bg_ef_android": _sky_light().stretched(800, 200),
        "bg_down_android": _land().stretched(800, 327),
        "tumble_android": Picture.filled_by(337, 120, _first_word().scaled(0.85, 1)),
        "block_android": Picture.filled_by(393, 125, _second_word().scaled(0.85, 1)),
        "block_000_android": _block_frame(1280).stretched(800, 480),
    }
