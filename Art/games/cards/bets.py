"""The start of a hand, and the buttons of a bet."""

import random

from games.cards.deck import coat_button
from games.cards.table import NIGHT, dark_field
from look import motifs
from look.lettering import label, letters, text
from look.palette import BLUE, CREAM, GREEN, GREY, ORANGE, PINK, PURPLE, RAINBOW, RED, TEAL, WHITE, YELLOW, mix
from look.widgets import button, icon
from vector.drawing import OUTLINE, Picture, clip, flat, solid, stack
from vector.shape import box, circle, line, polygon, star, union

# What a player did last, in the colour of the button for it.
_ACTS = {"check": ("CHECK", BLUE), "call": ("CALL", GREEN), "fold": ("FOLD", RED), "ralse": ("RAISE", ORANGE)}
_ACTS |= {"allin": ("ALL IN", PURPLE)}


def _act_frames():
    """They hide a line of figures, so they are opaque up to their corners."""

    def tag(words, colour):
        ground = flat(box(0, 0, 70, 25), colour.dark) + flat(box(2, 2, 66, 20, 4), colour.base)
        return Picture(70, 25, ground + label(words, 18, colour.dark).moved(35, 12))

    return {name: tag(*act) for name, act in _ACTS.items()}


def _signs():
    """A tick, as many coat buttons as the others, and cards that are laid down."""
    tick = line("M-13,1 L-4,11 14,-11", 8)
    piles = ((x, y, colour) for x, colour in ((-9, PINK), (9, BLUE)) for y in (9, 4, -1, -6))
    card = box(-8, -12, 16, 24, 3)
    shown = solid(card, CREAM, relief=2).at(-6, 0, 1, -14)
    hidden = solid(card, BLUE, flat(circle(0, 0, 4), CREAM.base), relief=2).at(6, 1, 1, 12)
    return {
        "check": icon(tick, BLUE),
        "call": stack(*(coat_button(colour).at(x, y, 0.42) for x, y, colour in piles)),
        "fold": shown + hidden,
    }


def _bet_frames():
    frames = {}
    for name, sign in _signs().items():
        words, colour = _ACTS[name]
        sign = sign.at(-48, 0)
        content = sign + label(words, 26, colour.dark).moved(18, 0)
        live = button(f"{name}_green", 155, 61, colour, content)
        frames[f"{name}_green_01"], frames[f"{name}_green_02"] = live.values()
        cap = box(0, 0, 147, 47, 23).centred()
        ground, faint = mix(GREY.base, GREY.dark, 0.6), mix(GREY.base, GREY.dark, 0.1)
        dead = flat(cap.grown(OUTLINE), GREY.dark) + flat(cap, ground) + text(words, 26, faint).moved(18, 0)
        dead += sign + flat(union(layer.shape for layer in sign.layers).grown(1.5), ground, 0.72)
        frames[f"{name}_01"] = Picture.about_origin(155, 61, dead.moved(0, 3))
    return frames


_RAISES = {"r10": "10 %", "r25": "25 %", "r50": "50 %", "r75": "75 %", "allin": "ALL IN"}


def _raise_frames():
    """The game writes an amount over the upper half, in white."""
    cap = box(0, 0, 84, 46, 12).centred()
    frames = {}
    for name, words in _RAISES.items():
        colour = PURPLE if name == "allin" else ORANGE
        field = clip(cap, flat(box(-45, -30, 90, 30), mix(colour.dark, NIGHT, 0.62)))
        content = field + label(words, 19, colour.dark).moved(0, 11.5)
        rest, pressed = button(name, 90, 58, colour, content, cap).values()
        # It sinks half as far as other buttons, as the amount stays where it is.
        frames |= {f"{name}_01": rest, f"{name}_02": Picture(90, 58, pressed.drawing.moved(0, -3))}
    return frames


def _raise_panel():
    """The knob's way leads down to more."""
    frame = box(4, 4, 204, 374, 24)
    inside = frame.grown(-8)
    wedge = polygon([(147, 100), (151, 100), (176, 326), (122, 326)], 7)
    ticks = union(
        line(f"M{149 - w},{y} L{149 + w},{y}", 3) for w, y in ((6 + 4.4 * i, 105 + 54.5 * i) for i in range(5))
    )
    return stack(
        flat(frame.grown(OUTLINE).moved(0, 6), ORANGE.dark),
        solid(frame, ORANGE, relief=5),
        flat(inside.grown(OUTLINE), ORANGE.dark),
        flat(inside, CREAM.base),
        flat(wedge, ORANGE.light) + flat(ticks, ORANGE.base),
        flat(line("M149,105 L149,323", 14), ORANGE.dark),
        flat(line("M149,107 L149,323", 8), NIGHT),
        dark_field(90, 25).moved(57, 29),
    )


def _knob():
    arrows = polygon([(0, -13), (7, -6), (-7, -6)], 2)
    return coat_button(TEAL, holes=arrows.moved(0, -1) + arrows.scaled(1, -1).moved(0, -3)).centred()


_START = box(0, 0, 206, 72, 34).centred()


def _start_cap(lit, sink, stretch=1):
    cap = solid(_START, GREEN, relief=6) + flat(_START, GREEN.light, lit) + label("START", 52, GREEN.dark)
    side = flat(_START.grown(OUTLINE).moved(0, 6), GREEN.dark)
    return side + cap.scaled(2 - stretch, stretch).moved(0, 6 * sink - 6 * (stretch > 1))


def _confetti(share):
    """Thrown out of the middle; at 1 the last pieces vanish."""
    chance = random.Random(5)
    shapes = motifs.STAR, motifs.HEART, motifs.SQUARE, motifs.DISC, motifs.SQUARE.scaled(1, 0.45)
    drawing = stack()
    for i in range(60):
        x, y, spin = chance.uniform(-112, 112), chance.uniform(-42, 36), chance.uniform(-200, 200)
        way = 1 - (1 - share) ** 2.2
        size = chance.uniform(0.2, 0.34) * min(1, 2.6 * (1 - share) + 0.25)
        if chance.random() < 1.9 * (1 - share) + 0.25:
            piece = flat(shapes[i % 5].grown(5), RAINBOW[i % 8].dark) + flat(shapes[i % 5], RAINBOW[i % 8].base)
            drawing += piece.at(x * (0.5 + 0.5 * way), y * way + 8 * share * share, size, spin * share)
    return drawing


def _letters_apart(share):
    drawing = stack()
    for i, shape in enumerate(letters("START", 52)):
        left, _, right, _ = shape.bounds()
        middle, aside = (left + right) / 2, i - 2
        letter = flat(shape.grown(5), WHITE) + flat(shape, RAINBOW[i].base)
        lift = -14 * share * (1 - abs(aside) / 4)
        drawing += letter.moved(-middle, 0).at(middle * (1 + 0.25 * share), lift, 1 + 0.1 * share, 9 * aside * share)
    return drawing


def _start_frames():
    """The button sinks, springs up and bursts into confetti. The first and third are the button itself."""
    flash = star(14, 110, 78, 6).scaled(1, 0.39)
    drawings = (
        _start_cap(0, 0),
        _start_cap(0.25, 0.5),
        _start_cap(0.5, 1),
        _start_cap(0.3, 0.3),
        _start_cap(0.2, 0, 1.1),
        flat(flash.grown(4), YELLOW.base) + flat(flash, WHITE) + _letters_apart(0.2),
        flat(flash.scaled(0.9), YELLOW.light, 0.8) + _confetti(0.25) + _letters_apart(0.6),
        _confetti(0.5) + _letters_apart(1),
        _confetti(0.75),
        _confetti(0.95),
    )
    return {f"start_{i:02d}": Picture.about_origin(245, 101, drawing) for i, drawing in enumerate(drawings, 1)}


def frames():
    return {
        **_act_frames(),
        **_bet_frames(),
        **_raise_frames(),
        **_start_frames(),
        "money_box": Picture(212, 388, _raise_panel()),
        "spaece_button": Picture.about_origin(66, 67, _knob().scaled(1.28)),
    }
