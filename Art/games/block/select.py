"""The choice of packs: toy boxes on a shelf."""

from games.block.ingame import LINE_GAME, SCROLL_GAME
from games.block.title import logo
from look import motifs
from look.faces import stroke
from look.lettering import label, text
from look.palette import BLUE, CREAM, GREEN, INK, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, WOOD, YELLOW, mix
from look.widgets import button, icon, top_bar
from pieces import PACKS
from pieces.block import block
from vector.drawing import Picture, flat, solid, stack, wash
from vector.shape import box, circle, dots, path, polygon, union

_CARD_WIDTH = 313

# Index into PACKS, whether that pack says its names, colour of the box, and the kinds (from 0) that peep out left,
# right and in the middle: first for the pack itself, then for its talking twin, if it has one.
_BOXES = (
    (0, False, RED, (4, 1, 3), None),
    (1, False, GREEN, (1, 2, 0), (3, 7, 5)),
    (3, False, ORANGE, (1, 3, 0), (5, 2, 4)),
    (5, False, PURPLE, (1, 3, 2), (4, 6, 5)),
    (7, True, BLUE, (0, 1, 2), None),
    (8, True, PINK, (6, 5, 2), None),
)


def _wall():
    stripes = union(box(x, 0, 40, 400) for x in range(20, 960, 80))
    paper = wash(box(0, 0, 960, 561), (0, mix(TEAL.light, WHITE, 0.55)), (0.7, mix(TEAL.light, WHITE, 0.2)))
    shelf_top = wash(box(0, 400, 960, 161), (0, WOOD.base), (0.25, WOOD.light))
    return Picture(
        960, 561, stack(paper, flat(stripes, WHITE, 0.3), shelf_top, flat(box(0, 398, 960, 3), WOOD.dark, 0.6))
    )


def _shelf_front():
    front = wash(box(0, 77, 960, 129), (0, WOOD.base), (1, mix(WOOD.base, WOOD.dark, 0.4)))
    return Picture(960, 206, stack(front, flat(box(0, 77, 960, 3), WOOD.dark), flat(box(0, 80, 960, 6), WOOD.light)))


def _talking_badge(colour):
    return solid(circle(0, 0, 26.5), colour) + icon(motifs.LOUDSPEAKER, colour).scaled(0.85)


def _box_front(name, colour, talks):
    """The game lays the price on the lower plate, and for a talking twin its badge over the star."""
    plates = flat(box(28, 52, 257, 72, 36).grown(3) + box(124, 151, 130, 52, 26).grown(3), colour.dark)
    plates += flat(box(28, 52, 257, 72, 36) + box(124, 151, 130, 52, 26), CREAM.base)
    words = text(name, 36, colour.dark)
    left, _, right, _ = words.bounds()
    drawing = stack(
        solid(box(12, 30, 289, 224, 24), colour),
        solid(box(4, 16, 305, 26, 12), colour, flat(box(0, 0, _CARD_WIDTH, 50), colour.light, 0.45)),
        plates,
        _talking_badge(colour).moved(64, 88) if talks else solid(motifs.STAR.at(64, 90, 0.85), YELLOW),
        words.at(185, 88, min(1, 168 / (right - left))),
        icon(motifs.PLAY, colour).at(76, 177, 1.15),
        flat(dots(5, *((x, 228) for x in range(44, 280, 25))), colour.light, 0.8),
    )
    return Picture(_CARD_WIDTH, 257, drawing)


def _toys(pack, kinds, *extras):
    left, right, middle = (block(pack.motifs[kind]) for kind in kinds)
    toys = stack(left.at(66, 120, 0.52, -10), right.at(247, 120, 0.52, 10), middle.at(156, 100, 0.72), *extras)
    return Picture(_CARD_WIDTH, 300, toys)


def _speech_bubble():
    bubble = solid(box(-32, -21, 64, 42, 20) + path("M-20,12 L-28,32 -4,18", 1), CREAM)
    return (bubble + text("Hi!", 27, RED.base)).at(252, 30, angle=8)


def _cards():
    frames = {}
    for number, (index, talks, colour, kinds, talking_kinds) in enumerate(_BOXES, 1):
        pack, stem = PACKS[index], f"pack_{number:02d}"
        frames[f"{stem}_01"] = _box_front(pack.name, colour, talks)
        frames[f"{stem}_02"] = _toys(pack, kinds)
        if talking_kinds:
            frames[f"{stem}_02_S"] = _toys(pack, talking_kinds, _speech_bubble())
            frames[f"{stem}_S"] = Picture.about_origin(60, 60, _talking_badge(colour))
    return frames


def _game_buttons():
    belt = stack(
        solid(motifs.SQUARE.at(-14, -8, 0.52), RED),
        solid(motifs.TRIANGLE.at(15, -8, 0.56), YELLOW),
        solid(box(-32, 8, 64, 17, 8.5), CREAM, flat(dots(4, (-23, 16.5), (0, 16.5), (23, 16.5)), INK.base)),
    )
    star = solid(motifs.STAR.scaled(0.6), YELLOW)
    pair = stroke("M-17,-15 L17,17", 7, WHITE) + star.moved(-17, -15) + star.moved(17, 17)
    frames = {}
    for name, words, colour, sign in (("game1", SCROLL_GAME, TEAL, belt), ("game2", LINE_GAME, PURPLE, pair)):
        frames |= button(name, 252, 100, colour, sign.moved(-74, -1) + label(words, 31, colour.dark).moved(39, -1))
    return frames


def frames():
    arrow = polygon([(-22, 0), (22, -38), (22, 38)], 14)
    glow = flat(box(64, 90, 294, 330, 70), YELLOW.light, blur=20)
    glow += flat(box(72, 110, 278, 310, 60), WHITE, 0.8, blur=16)
    twinkles = union(
        motifs.TWINKLE.at(x, y, s) for x, y, s in ((44, 96, 0.8), (92, 44, 0.5), (384, 128, 0.7), (30, 170, 0.45))
    )
    return {
        "bg": _wall(),
        "topbar": top_bar(82, YELLOW),
        "downbar": _shelf_front(),
        "title": Picture.about_origin(294, 54, label("Choose a pack", 37, ORANGE.dark).moved(0, -5)),
        "downlogo": Picture.filled_by(344, 72, logo()),
        **button("arrow", 82, 120, ORANGE, stack(), arrow),
        **_game_buttons(),
        "pack_ef": Picture(422, 463, glow + solid(twinkles, YELLOW)),
        "pack_egg": Picture.filled_by(36, 42, motifs.egg()),
        **_cards(),
    }
