"""What the sticker calendar lays over its pages: clock, drawer, stickers, the sign at the foot."""

from dataclasses import dataclass

from games.calendar.numbers import digits
from games.calendar.things import beach_ball
from look import motifs
from look.lettering import text
from look.mascot import mascot
from look.palette import (
    BLUE,
    BROWN,
    CREAM,
    GREEN,
    GREY,
    INK,
    ORANGE,
    PINK,
    PURPLE,
    RED,
    TEAL,
    WHITE,
    WOOD,
    YELLOW,
    mix,
    sheer,
)
from look.widgets import icon
from vector.drawing import Picture, flat, solid, stack, wash
from vector.shape import box, circle, ellipse, line, path, ring, union

_BANNERS = (("좋은 하루 보내요", "Have a nice day"), ("물 한 잔 어때요?", "Time for a glass of water?"))


@dataclass(frozen=True)
class Sizes:
    """Pictures in pixels as (width, height)."""

    strip: tuple
    strip_fade: int  # so much of its top lets the page through
    ring: tuple
    drawer: tuple
    slots: tuple  # on the drawer: x of the first sticker, y of all, the step between them
    sticker: tuple
    arrow: tuple
    digit: tuple
    dot: int  # widths
    colon: int
    half_day: tuple
    logo: tuple
    sign: tuple
    sign_middle: int  # of the part that an open drawer leaves free
    today: tuple
    page_dot: int = 0


ANDROID = Sizes(
    strip=(480, 105),
    strip_fade=40,
    ring=(40, 32),
    drawer=(452, 71),
    slots=(49, 12, 49),
    sticker=(41, 47),
    arrow=(24, 30),
    digit=(25, 37),
    dot=10,
    colon=13,
    half_day=(42, 22),
    logo=(96, 36),
    sign=(480, 124),
    sign_middle=70,
    today=(60, 38),
)
IOS = Sizes(
    strip=(640, 94),
    strip_fade=24,
    ring=(56, 48),
    drawer=(640, 98),
    slots=(68, 16, 70),
    sticker=(58, 66),
    arrow=(32, 42),
    digit=(30, 44),
    dot=12,
    colon=16,
    half_day=(52, 24),
    logo=(96, 40),
    sign=(640, 126),
    sign_middle=76,
    today=(80, 48),
)
PAD = Sizes(
    strip=(1024, 132),
    strip_fade=36,
    ring=(60, 40),
    drawer=(638, 98),
    slots=(69, 16, 70),
    sticker=(58, 66),
    arrow=(32, 42),
    digit=(38, 56),
    dot=16,
    colon=20,
    half_day=(65, 32),
    logo=(100, 40),
    sign=(1024, 125),
    sign_middle=70,
    today=(60, 36),
    page_dot=16,
)


def _cake():
    plate = solid(ellipse(0, 44, 56, 11), BLUE, relief=3)
    icing = path("M-44,-8 L44,-8 44,12 Q36,26 27,12 Q18,28 9,12 Q0,24 -9,12 Q-18,28 -27,12 Q-36,26 -44,12", 4)
    candles = stack(
        *(
            solid(box(x - 4, -38, 8, 30, 3), c, relief=2) + solid(motifs.DROP.at(x, -48, 0.4), YELLOW, relief=2)
            for x, c in ((-24, TEAL), (0, RED), (24, TEAL))
        )
    )
    return stack(plate, candles, solid(box(-44, -8, 88, 52, 9), WOOD), solid(icing, PINK, relief=4))


def _present():
    ribbon = solid(box(-9, -12, 18, 66, 2), YELLOW, relief=3)
    loop = solid(motifs.DROP.moved(0, 24).at(0, -16, 0.8, 70), YELLOW)
    return stack(
        solid(box(-44, -4, 88, 56, 8), RED),
        solid(box(-52, -16, 104, 24, 7), RED),
        ribbon,
        loop.paired(),
        solid(circle(0, -18, 9), YELLOW),
    )


def _book():
    """Open, with a star on it."""
    side = path("M0,-30 C14,-42 38,-42 54,-36 L54,34 C38,28 14,28 0,40", 3)
    lines = flat(line("M14,-16 Q28,-22 42,-19 M14,0 Q28,-6 42,-3 M14,16 Q28,10 42,13", 5), GREY.base)
    cover = solid(path("M0,-22 L60,-28 60,46 6,48 -6,48 -60,46 -60,-28", 5), PURPLE)
    return (
        cover
        + solid(side, CREAM, lines, relief=3)
        + solid(side.mirrored(), CREAM, flat(motifs.STAR.at(-28, -2, 0.8), YELLOW.dark), relief=3)
    )


def _aeroplane():
    """From above, on its way up to the right."""
    wing = path("M6,-14 L54,14 54,26 6,12", 5)
    tail = path("M4,34 L22,46 22,54 4,50", 4)
    body = path("M0,-56 C14,-48 12,-20 10,10 L5,52 -5,52 -10,10 C-12,-20 -14,-48 0,-56", 2)
    window = flat(path("M-7,-34 Q0,-42 7,-34 L6,-26 Q0,-30 -6,-26", 1), BLUE.dark)
    return stack(solid(wing + tail, BLUE, relief=4).paired(), solid(body, RED, window, relief=4)).turned(38)


def _stickers():
    heart = solid(motifs.HEART.scaled(2.3), PINK, motifs.gloss(-26, -24, 0.9))
    star = solid(motifs.STAR.scaled(2.4), YELLOW, motifs.gloss(-6, -28, 0.6, -65))
    note = solid(motifs.TWO_NOTES.scaled(2.2), GREEN, relief=6)
    return heart, star, _cake(), _present(), beach_ball(), _book(), _aeroplane(), note


def _sticker(size, drawing):
    """Cut out with a white rim. It must be found on white paper, too, so the rim has an edge."""
    scaled = drawing.fitted(size[0] - 13, size[1] - 13)
    silhouette = scaled.silhouette()
    return Picture.about_origin(
        *size, flat(silhouette.grown(4.6), mix(GREY.light, GREY.base, 0.5)) + flat(silhouette.grown(3), WHITE) + scaled
    )


def _drawer(sizes):
    width, height = sizes.drawer
    x, y, step = sizes.slots
    slots = union(box(x + step * i - 2, y - 3, sizes.sticker[0] + 4, sizes.sticker[1] + 6, 9) for i in range(8))
    body = box(4, 4, width - 8, height - 12, 16)
    side = flat(body.grown(3).moved(0, 4), WOOD.dark)
    return Picture(
        width,
        height,
        stack(side, solid(body, WOOD, relief=4), flat(slots.grown(2), WOOD.dark, 0.45), flat(slots, CREAM.base)),
    )


def _arrows(size):
    """Open, then close, each normal and pressed."""
    chevron = line("M9,-13 L-5,0 L9,13", 9).centred()
    frames = {}
    for number, shape in ((1, chevron), (3, chevron.mirrored())):
        for pressed in (0, 1):
            drawing = icon(shape, ORANGE if pressed else BROWN)
            frames[f"tabmenu_arrow_{number + pressed:02d}"] = Picture.filled_by(*size, drawing, margin=1 + 2 * pressed)
    return frames


def _clock(sizes):
    width, height = sizes.digit
    paint = mix(INK.base, INK.dark, 0.5)
    size = width * 1.5
    low = height / 2 + size * 0.35 * 1.08 - sizes.dot * 0.34
    frames = digits("num", width, height, size, 1.08, paint)
    frames["num_dot"] = Picture(sizes.dot, height, flat(circle(sizes.dot / 2, low, sizes.dot * 0.34), paint))
    beads = union(circle(sizes.colon / 2, height / 2 + side * height * 0.17, sizes.colon * 0.28) for side in (-1, 1))
    frames["num_colon"] = Picture(sizes.colon, height, flat(beads, RED.base))
    for half, colour in (("am", ORANGE), ("pm", BLUE)):
        tag_width, tag_height = sizes.half_day
        tag = flat(box(2, 1, tag_width - 4, tag_height - 2, tag_height / 3), colour.dark)
        words = text(half.upper(), tag_height * 0.8, WHITE).moved(tag_width / 2, tag_height / 2)
        frames[f"num_{half}"] = Picture(*sizes.half_day, tag + words)
    return frames


def _logo(size):
    words = text("Tumble", 19, RED.dark).moved(0, -9) + text("Top", 19, TEAL.dark).moved(0, 10)
    return Picture.filled_by(*size, mascot().at(0, 0, 0.17) + words.moved(60, 0), margin=1)


def _sign(sizes):
    """A plank as wide as the screen."""
    width, height = sizes.sign
    grain = union(
        line(f"M{x},{y} C{x + 50},{y - 5} {x + 90},{y + 5} {x + 150},{y}", 3)
        for x, y in (
            (60, 34),
            (width - 260, 26),
            (width * 0.4, height - 22),
            (width - 190, height - 34),
            (30, height - 40),
        )
    )
    board = solid(box(6, 9, width - 12, height - 18, 18), WOOD, flat(grain, WOOD.dark, 0.35))
    screws = solid(circle(26, height / 2, 6) + circle(width - 26, height / 2, 6), GREY, relief=2)
    return Picture(width, height, flat(box(0, 0, width, height), mix(GREEN.light, GREEN.base, 0.4)) + board + screws)


def _sign_words(sizes, korean, english, sign):
    width, height = sizes.sign
    words = stack(text(korean, 32, BROWN.dark).moved(0, -17), text(english, 24, BROWN.dark).moved(0, 18))
    left = words.bounds()[0]
    drawing = (words + sign.moved(left - 46, 0)).fitted(width * 0.8, 2 * (height - 18 - sizes.sign_middle))
    return Picture(width, height, drawing.moved(width / 2, sizes.sign_middle))


def _sunny():
    rays = line("M0,-27 L0,-33", 6).around(8)
    return solid(circle(0, 0, 18), YELLOW) + flat(rays, ORANGE.base)


def _glass():
    cup = path("M-18,-27 L18,-27 13,27 -13,27", 3)
    return solid(cup, CREAM, flat(box(-30, -10, 60, 50), BLUE.base), relief=3)


def _today(size):
    frames = {}
    for number, paint in ((1, WHITE), (2, YELLOW.light)):
        leaf = solid(
            box(-19, -14, 38, 29, 5),
            CREAM,
            flat(box(-20, -15, 40, 31), paint),
            flat(box(-20, -16, 40, 10), TEAL.base),
            relief=2,
        )
        drawing = leaf + flat(circle(0, 5, 6.4), RED.base)
        frames[f"scroll_today_{number:02d}"] = Picture.filled_by(*size, drawing, margin=5 if number == 1 else 7)
    return frames


def object_frames(sizes):
    width, height = sizes.strip
    fade = sizes.strip_fade / height
    oval = ring(0, 0, sizes.ring[0] / 2 - 3, sizes.ring[1] / 2 - 3, 3.4)
    frames = {
        "white_box": Picture(
            width, height, wash(box(0, 0, width, height), (0, sheer(WHITE, 0)), (fade, WHITE), (1, WHITE))
        ),
        "today_arrow": Picture.about_origin(*sizes.ring, flat(oval, RED.base)),
        "tabmenu_box": _drawer(sizes),
        **{f"tabmenu_icon_{i:02d}": _sticker(sizes.sticker, drawing) for i, drawing in enumerate(_stickers(), 1)},
        **_arrows(sizes.arrow),
        **_clock(sizes),
        "portal_logo": _logo(sizes.logo),
        "banner": _sign(sizes),
        **{
            f"benner_{i:02d}": _sign_words(sizes, *words, sign)
            for i, (words, sign) in enumerate(zip(_BANNERS, (_sunny(), _glass())))
        },
        **_today(sizes.today),
    }
    if sizes.page_dot:
        dot = circle(0, 0, sizes.page_dot / 2 - 3)
        frames["scroll_dot_01"] = Picture.about_origin(sizes.page_dot, sizes.page_dot, flat(dot, GREY.base))
        frames["scroll_dot_02"] = Picture.about_origin(sizes.page_dot, sizes.page_dot, flat(dot.grown(2), RED.base))
    return frames
