"""The play screen in its three modes, and the popups that open over it."""

import random

from look import motifs
from look.lettering import headline, label, text
from look.palette import BLUE, CREAM, GREEN, INK, ORANGE, PINK, RAINBOW, RED, TEAL, WHITE, WOOD, YELLOW, mix, sheer
from look.widgets import button, icon, panel, top_bar
from pieces import PACKS
from vector.drawing import OUTLINE, Picture, clip, flat, solid, stack, wash
from vector.shape import box, circle, dots, path, polygon

SCROLL_GAME = "Catch It"
LINE_GAME = "Match It"


def _board():
    """Pale wood. Its grain runs sideways, as the window stretches it."""
    chance = random.Random(1)
    grain = stack()
    for y in range(12, 640, 17):
        x, length, bend = 900 * chance.random() - 250, 300 + 400 * chance.random(), 22 * chance.random() - 11
        vein = f"M0,0 C{length / 3},{bend + 3} {length * 2 / 3},{3 - bend} {length},0"
        back = f"C{length * 2 / 3},{-bend - 2} {length / 3},{bend - 2} 0,0"
        grain += flat(path(vein + back).moved(x, y), WOOD.base, 0.3)
    ground = wash(box(0, 0, 960, 640), (0, mix(WOOD.light, WHITE, 0.25)), (1, mix(WOOD.light, WOOD.base, 0.35)))
    return Picture(960, 640, ground + grain)


def _belt():
    """The slats are sheer and the body has two round windows, so that the wheels can be seen turning."""

    def link(y):
        return solid(box(3, y, 48, 13, 6), YELLOW) + flat(dots(2.5, (12, y + 6.5), (42, y + 6.5)), YELLOW.dark)

    slat = stack(flat(box(2, 12, 50, 258, 8), WHITE, 0.4), link(4), link(263))
    whole, windows = box(0, 20, 960, 283), dots(64, (99, 90), (861, 90))
    ground = wash(whole, (0.5, TEAL.base), (1, mix(TEAL.base, BLUE.base, 0.5)))
    body = stack(
        clip(whole, ground, without=windows),
        flat(box(0, 13, 960, 31) + box(0, 281, 960, 22), TEAL.dark),
        flat(box(0, 16, 960, 7), TEAL.light),
    )
    cog = circle(0, 0, 44) + polygon([(-7, -40), (-5, -55), (5, -55), (7, -40)], 4).around(8)
    wheel = stack(  # in the belt's colour, or a child would reach for it; without relief, whose light would turn
        flat(circle(0, 0, 68), TEAL.base),  # the same as around the windows, whose edges nobody should see
        flat(cog.grown(OUTLINE), TEAL.dark),
        flat(cog, mix(TEAL.light, WHITE, 0.25)),
        flat(circle(0, 0, 19), TEAL.dark) + flat(circle(0, 0, 19 - OUTLINE), TEAL.base),
    )
    return {
        "belt": Picture(54, 280, slat),
        "belt_shadow": Picture(960, 303, body),
        "gear": Picture.about_origin(198, 196, wheel),
    }


def _tunnel():
    """Stands at both ends of the belt in a wide window. It reaches below the board, and hides a whole block."""
    stripes = stack(*(flat(box(136, y, 30, 26).paired(), ORANGE.base) for y in range(-104, 180, 52)))
    mouths = flat(box(136, -180, 30, 380).paired(), YELLOW.base) + stripes
    roof = flat(box(-170, -180, 340, 50), BLUE.base) + flat(box(-170, -132, 340, 4), BLUE.dark)
    casing = solid(box(-165, -168, 330, 380, 26), TEAL, mouths, roof)
    bolts = flat(dots(6, (112, -104), (112, 140)).paired(), TEAL.dark)
    # No motif here: a child would take it for a block.
    vents = stack(*(flat(box(-70, y, 140, 14, 7), TEAL.dark) for y in range(-40, 80, 32)))
    return Picture.about_origin(332, 340, stack(casing, bolts, vents))


def _line_mode():
    def across(y, height):
        return box(-1, y, 12, height)

    def mark(colour):
        """Its corner lies at (15, 14) on the peg, in whose middle it is. It hides the square end of a line."""
        return Picture(28, 34, solid(circle(14, 19.5, 11), colour))

    peg = solid(circle(0, 0, 24), CREAM, relief=4)
    post = flat(circle(0, 6, 27), WOOD.dark) + flat(circle(0, 6, 24), WOOD.base)
    rim = flat(across(8, 1.5) + across(18.5, 1.5), GREEN.dark) + flat(across(13, 2), GREEN.light, 0.7)
    return {
        "line_01": Picture(10, 10, flat(across(0, 10), GREEN.base)),
        "line_02": Picture(10, 28, rim),
        "point_01": Picture.about_origin(58, 67, post + peg),
        "point_02": mark(RED),
        "point_03": mark(GREEN),
    }


def _game_titles():
    def flush_left(width, height, drawing):
        return Picture(width, height, drawing.moved(2 - drawing.bounds()[0], height / 2))

    def hint(words):
        return flush_left(220, 34, label(words, 16, BLUE.dark).moved(0, -2))

    return {
        "game1_title_01": flush_left(300, 44, label(SCROLL_GAME, 40, BLUE.dark)),
        "game2_title_01": flush_left(300, 44, label(LINE_GAME, 40, BLUE.dark)),
        # Under its title each game shows the other one's second picture.
        "game1_title_02": hint("Draw a line to its hole"),
        "game2_title_02": hint("Drag the right one up"),
    }


def _light():
    rays = polygon([(0, 0), (-42, -330), (42, -330)]).around(12)
    disc = circle(0, 0, 318)
    beams = wash(disc, (0.2, sheer(YELLOW.light, 0.8)), (1, sheer(YELLOW.light, 0)), radial=True)
    glow = wash(disc, (0, sheer(WHITE, 0.8)), (0.75, sheer(YELLOW.light, 0)), radial=True)
    return Picture.about_origin(884, 640, glow + clip(rays, beams))


def _progress(step, count):
    """A row of stars, lit up to the step."""
    pitch = min(44, 226 / count)
    stars = stack()
    for i in range(count):
        star = solid(motifs.STAR, YELLOW) if i < step else flat(motifs.STAR, INK.light)
        stars += star.at(pitch * (i - (count - 1) / 2), 2, pitch / 54)
    return Picture.about_origin(228, 56, flat(box(-114, -21, 228, 44, 22), INK.base) + stars.scaled(0.93))


def _pack_name(name, width):
    words = text(name, 21, WHITE).moved(0, -1.5)
    half = words.bounds()[2] + 16
    return Picture.about_origin(width, 28, flat(box(-half, -14, 2 * half, 28, 14), INK.base) + words)


def _start_banner():
    """The mascot hides the middle of the upper third, so the word keeps below that."""
    tail = solid(path("M250,-22 L364,-22 334,28 364,78 250,78", 4), RED)
    cloth = solid(box(-292, -44, 584, 138, 30), CREAM)
    stars = solid(motifs.STAR.at(244, 28, 1.1, 12), YELLOW).paired()
    return Picture.about_origin(
        746, 200, stack(tail.paired(), cloth, stars, headline("START!").fitted(410, 116).moved(0, 31))
    )


def _result_buttons():
    frames = {}
    for name, colour, sign in (
        ("home", BLUE, motifs.HOUSE),
        ("replay", ORANGE, motifs.AGAIN),
        ("next", GREEN, motifs.FORWARD),
    ):
        frames |= button(
            f"result_{name}", 184, 150, colour, icon(sign.centred(), colour).scaled(1.8), box(-84, -67, 168, 134, 40)
        )
    return frames


def frames():
    return {
        "block_bg": _board(),
        "game_top": top_bar(100, BLUE),
        **_game_titles(),
        **button("home", 81, 81, ORANGE, icon(motifs.HOUSE, ORANGE).at(0, -1, 0.82), circle(0, 0, 33)),
        **_belt(),
        "belt_tunnel": _tunnel(),
        **_line_mode(),
        "ef": _light(),
        "start": _start_banner(),
        "good": Picture.filled_by(600, 135, headline("GOOD!", (GREEN, TEAL, BLUE, PINK, ORANGE))),
        "great": Picture.filled_by(600, 135, headline("GREAT!", RAINBOW)),
        **{f"num{count}_{step:02d}": _progress(step, count) for count in (5, 8) for step in range(1, count + 1)},
        **{f"packname_{i:02d}": _pack_name(pack.name, 228 if i <= 7 else 410) for i, pack in enumerate(PACKS, 1)},
        "result_box": panel(692, 290, TEAL),
        **_result_buttons(),
    }
