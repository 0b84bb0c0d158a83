"""Hammer, score and feedback while playing, and the choice of mode and level before it."""

from games.target.characters import hatted, waving
from games.target.patch import PLANK
from games.target.signs import CROSS, PAUSE, at_rest, clock, hammer, padlock, peeping
from look import motifs
from look.lettering import headline, label, letters
from look.palette import BLUE, CREAM, GREEN, GREY, INK, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, WOOD, YELLOW, mix
from look.widgets import icon
from vector.drawing import Picture, clip, flat, solid, stack, wash
from vector.shape import Shape, box, circle, line, polygon, union

DIGITS = "0123456789"
MODES = {"time": ("60 seconds", TEAL), "survival": ("3 lives", ORANGE), "crazy": ("Wild", PURPLE)}
LEVELS = {"easy": ("Easy", GREEN), "normal": ("Normal", BLUE), "hard": ("Hard", RED)}


def column(width, height, words, drawn):
    """Ten cells from top to bottom, with two pixels free at their edges; `drawn` gives a word's drawing."""
    cell = height / 10
    drawings = [drawn(word) for word in words]
    bounds = [drawing.bounds() for drawing in drawings]
    widest = max(right - left for left, _, right, _ in bounds)
    top, bottom = min(b[1] for b in bounds), max(b[3] for b in bounds)
    scale = min((width - 4) / widest, (cell - 4) / (bottom - top))
    middle = (top + bottom) / 2
    placed = (d.moved(0, -middle).at(width / 2, cell * (i + 0.5), scale) for i, d in enumerate(drawings))
    return Picture(width, height, stack(*placed))


def _digit(digit, swell, stretch):
    """Taller than the typeface has it, as the cells are narrow. The 1 gets a foot, or it would stand apart."""
    shape = union(letters(digit, 40, swell))
    foot = line("M-6,11.5 L9,11.5", 5 + 80 * swell) if digit == "1" else Shape()
    return (shape + foot).scaled(1, stretch)


def plain_digit(digit):
    return flat(_digit(digit, 0.035, 1.25), INK.base)


def _golden_digit(digit):
    shape = _digit(digit, 0.02, 1.08)
    rim = shape.grown(3.6)
    return flat(rim + rim.moved(0, 1.6), ORANGE.dark) + flat(shape, YELLOW.light)


def _gain(words):
    return label(words, 40, ORANGE.dark, YELLOW.light)


def _loss(words):
    return label(words, 40, RED.dark, RED.light)


def _bar(caption, *slots):
    plank = solid(box(-12, -30, 504, 118, 14), PLANK, relief=5)
    grain = flat(box(20, 12, 60, 2.5, 1) + box(205, 8, 70, 2.5, 1) + box(372, 14, 60, 2.5, 1), PLANK.dark, 0.4)
    fields = box(8, 40, 120, 48, 12) + box(140, 40, 210, 48, 12)
    words = label(caption, 23, WOOD.dark).moved(68, 20) + label("Score", 23, WOOD.dark).moved(245, 20)
    shadow = flat(box(-12, 60, 504, 34), INK.dark, 0.18)
    star = solid(motifs.STAR.at(163, 64, 0.66), YELLOW, relief=2)
    field = flat(fields.grown(3), PLANK.dark) + flat(fields, CREAM.base)
    return Picture(480, 96, stack(shadow, plank, grain, words, field, star, *slots))


def _small_hammer():
    """For cells of 36 by 44, about their middle."""
    handle = solid(box(-3.5, -6, 7, 21, 3.5), TEAL, relief=1)
    caps = solid(box(8, -17, 5.5, 20, 3), YELLOW, relief=1).paired()
    return handle + caps + solid(box(-9, -15, 18, 16, 4), RED, relief=2)


def _missed():
    """Covers one of the three hammers on the bar."""
    ground = box(0.5, 0.5, 35, 41.5, 7)
    faint = stack(flat(ground, CREAM.base), _small_hammer().moved(18, 21), flat(ground, CREAM.base, 0.62))
    cross = CROSS.at(18, 21, 0.7)
    return Picture(36, 44, faint + flat(cross.grown(2), RED.dark) + flat(cross, RED.base))


def _star_burst():
    """Open in the middle and below, or it would hide the face under it."""
    ray = polygon([(-5, 0), (5, 0), (0, -17)], 2)
    rays = union(ray.at(x, y, angle=a) for x, y, a in ((0, -40, 0), (-24, -36, -22), (24, -36, 22)))
    rays += ray.at(62, -1, angle=88).paired()
    stars = (
        solid(motifs.STAR.at(x, y, size, angle), colour, relief=2)
        for x, y, size, angle, colour in (
            (-54, -34, 0.95, -14, YELLOW), (54, -36, 0.8, 16, PINK), (-64, 28, 0.62, 10, TEAL), (60, 27, 0.85, -8, YELLOW),
        )
    )  # fmt: skip
    return Picture.about_origin(166, 124, stack(solid(rays, YELLOW, relief=2), *stars))


def _garden_window(width, height, *content):
    """The picture on a button, about the origin."""
    shape = box(-width / 2, -height / 2, width, height, 18)
    sky = wash(shape, (0, mix(BLUE.light, WHITE, 0.35)), (1, mix(GREEN.light, WHITE, 0.5)))
    grass = flat(box(-width / 2, height / 2 - 26, width, 30), GREEN.light)
    return flat(shape.grown(3), INK.dark, 0.35) + clip(shape, sky, grass, *content)


def _mode(mode, width, height, content):
    words, colour = MODES[mode]
    return at_rest(width, height, colour, content + label(words, 44, colour.dark).moved(0, 60))


def _modes():
    time = _garden_window(
        340, 118, peeping(hatted("dd")).at(-98, 50, 0.82), peeping(hatted("da")).at(98, 50, 0.82), clock().at(0, 2, 0.9)
    )
    hammers = (hammer().at(x, -10, 0.62, angle) for x, angle in ((-12, -12), (58, 0), (128, 12)))
    survival = _garden_window(340, 118, peeping(hatted("dx")).at(-110, 52, 0.78), *hammers)
    wild, colour = MODES["crazy"]
    crew = _garden_window(
        150,
        76,
        peeping(hatted("db", hit=True)).at(-40, 36, 0.58, -5),
        peeping(hatted("dk", hit=True)).at(36, 36, 0.58, 5),
    )
    lock = padlock().at(-92, 0, 0.92)
    return {
        "mode01": _mode("time", 384, 200, time.moved(0, -26)),
        "mode02": _mode("survival", 384, 200, survival.moved(0, -26)),
        "mode03_1": at_rest(384, 104, colour, crew.moved(-92, 0) + label(wild, 50, colour.dark).moved(80, 0)),
        "mode03_2": at_rest(384, 104, GREY, lock + label(wild, 50, GREY.dark, GREY.light).moved(80, 0)),
    }


def _levels():
    frames = {}
    gangs = (("dd",), ("dx", "da"), ("dd", "dk", "db"))
    for (level, (words, colour)), gang in zip(LEVELS.items(), gangs):
        moles = (peeping(hatted(kind)).at(58 * (i - (len(gang) - 1) / 2), 36, 0.52) for i, kind in enumerate(gang))
        window = _garden_window(190, 76, *moles).moved(96, 0)
        frames[f"level_{level}01"] = at_rest(422, 104, colour, window + label(words, 46, colour.dark).moved(-100, 0))
        if level != "easy":
            closed = padlock().at(24, 0, 0.85) + label(words, 46, GREY.dark, GREY.light).moved(-100, 0)
            price = solid(motifs.STAR.at(75, -1, 0.8), YELLOW, relief=2) + label("1,000", 32, GREY.dark).moved(146, 0)
            frames[f"level_{level}02"] = at_rest(422, 104, GREY, closed + price)
    return frames


def _sound(is_on):
    colour = TEAL if is_on else GREY
    sign = icon(motifs.LOUDSPEAKER, colour).scaled(0.95)
    if not is_on:
        slash = line("M-14,-14 L14,14", 7)
        sign += flat(slash.grown(2.4), RED.dark) + flat(slash, RED.light)
    return at_rest(60, 60, colour, sign, circle(0, 0, 23.5))


def _game_over():
    words = headline("Game over", (RED, ORANGE, YELLOW, GREEN, TEAL, BLUE, PURPLE, PINK))
    crowd = (peeping(waving(kind)).at(x, 110, 0.78) for kind, x in (("dd", 70), ("dk", 232), ("dx", 394)))
    return Picture(480, 200, stack(*crowd, words.fitted(452, 92).moved(240, 148)))


def frames():
    combo, missed = label("combo", 38, ORANGE.dark, YELLOW.light), label("miss", 40, BLUE.dark)
    lives = (_small_hammer().moved(x + 18, 66) for x in (11, 49, 87))
    return {
        **{f"bbongmangchi_b{i}": Picture(110, 180, hammer(i - 1).moved(55, 55)) for i in (1, 2, 3)},
        "game_star01": _star_burst(),
        "plusnum": column(70, 440, [f"+{n}" for n in range(1, 11)], _gain),
        "minusnum": column(70, 440, [f"−{n}" for n in range(10)], _loss),
        "number_time": column(24, 440, DIGITS, plain_digit),
        "number_score": column(30, 440, DIGITS, plain_digit),
        "number_combo": column(36, 500, DIGITS, _golden_digit),
        "combo": Picture.about_origin(140, 50, combo),
        "miss": Picture.about_origin(140, 50, missed),
        "hammer02": _missed(),
        "bar_time": _bar("Time"),
        "bar_survival": _bar("Lives", *lives),
        "g_bt_pause": at_rest(64, 64, ORANGE, icon(PAUSE, ORANGE).scaled(0.82), circle(0, 0, 25.5)),
        "sound_on": _sound(True),
        "sound_off": _sound(False),
        **{
            f"count{n}": Picture.filled_by(58, 90, headline(str(n), (colour,)).turned(4), margin=1)
            for n, colour in ((3, RED), (2, ORANGE), (1, GREEN))
        },
        "start": Picture.filled_by(280, 90, headline("Go!", (GREEN, TEAL, BLUE))),
        "gameover": _game_over(),
        "modeselect": Picture.about_origin(294, 90, label("Choose a game", 36, BLUE.dark)),
        "levelselect": Picture.about_origin(268, 68, label("How fast?", 44, BLUE.dark)),
        **_modes(),
        **_levels(),
    }
