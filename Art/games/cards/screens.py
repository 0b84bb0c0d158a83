"""Mock-ups of the card table. The game writes names and amounts itself; here they are only hinted at."""

from look.lettering import text
from look.palette import WHITE
from tool.previews import transformed

_GREEN, _YELLOW, _BLUE, _RED = "#00FF00", "#FFFF00", "#0000FF", "#FF0000"
_DIMMER = '<rect width="800" height="480" opacity="0.49"/>'

# Stool, board, head, texts, chips and the player of each seat.
_SEATS = (
    ((363, 320), (320, 333), (324, 337), (400, 339), (396, 270), 1),
    ((210, 310), (132, 333), (211, 337), (133, 339), (223, 270), 2),
    ((105, 248), (21, 233), (100, 237), (21, 239), (185, 242), 3),
    ((100, 106), (21, 132), (100, 136), (21, 138), (185, 165), 4),
    ((211, 40), (132, 30), (211, 35), (133, 37), (223, 115), 5),
    ((515, 40), (505, 30), (509, 35), (586, 37), (500, 115), 6),
    ((626, 106), (614, 132), (618, 136), (696, 138), (542, 165), 7),
    ((626, 245), (614, 233), (618, 237), (696, 239), (542, 242), 1),
    ((515, 310), (505, 333), (509, 337), (586, 339), (500, 270), 9),
)
_ACTS = (None, "call", "fold", "ralse", "check", None, "allin", "call", None)


def _written(words, x, y, paint, size=16):
    """From its left end on, in a box of 25 units."""
    drawing = text(words, size, paint)
    return drawing.moved(x + 1 - drawing.bounds()[0], y + 11).svg()


def _cards(stage, x, y, step, *names):
    """At their size on the table."""
    return "".join(
        transformed(f"translate({x + step * i} {y}) scale(0.5 0.67)", stage.put((name, 0, 0)))
        for i, name in enumerate(names)
    )


def _pile(stage, x, y, *chips):
    return stage.put(*((f"s_n{chip:04d}", x, y - 2 * i) for i, chip in enumerate(chips)))


def _ground(stage):
    return stage.put(("bg", 0, 0), ("back_01", 13, 12), ("chat_01", 736, 369), ("itemshop_01", 674, 2))


def _seat(stage, number, act=None):
    _, board, head, (x, y), _, player = _SEATS[number]
    words = _written("Is's Me", x, y, _RED) if number == 0 else _written(f"User_{number + 1}", x, y, _GREEN)
    words += _written("$999870", x, y + 22, _YELLOW) + _written("$130", x, y + 44, _BLUE)
    seat = stage.put(("avata_box", *board), (f"at_{player:02d}", *head)) + words
    return seat + (stage.put((act, x + (3 if x > board[0] + 9 else 6), y + 44)) if act else "")


def _pot(stage):
    piles = ((295, 270, (3, 3, 3)), (313, 270, (2, 2, 2, 2, 2)), (331, 270, (1, 1, 1, 1, 1, 1, 1)), (349, 270, (0, 0)))
    pot = "".join(_pile(stage, x, y, *chips) for x, y, chips in piles)
    return pot + stage.put(("money_b_box", 289, 275)) + _written("$3572", 290, 275, WHITE)


def _holdem(stage, seats, raising):
    content = _ground(stage) + "".join(_seat(stage, seat, _ACTS[seat]) for seat in seats)
    content += _cards(stage, 360, 97, 0, "cardb0").replace("0.5 0.67", "0.15 0.2")
    content += _cards(stage, 280, 171, 52, "card311", "card108", "card209", "card400", "card305")
    for seat in seats:
        hand = ("card112", "card306") if seat == 0 else ("cardb0", "cardb0")
        x, y = _SEATS[seat][4]
        content += _cards(stage, *_SEATS[seat][2], 35, *hand)
        content += (
            _pile(stage, x, y, 2) + _pile(stage, x + 17, y, *(1,) * (seat % 4 + 1)) + _pile(stage, x + 34, y, 0, 0)
        )
    content += _pot(stage) + _written("Call Money $40", 316, 138, WHITE)
    content += stage.put(("timeline", 362 - 70, 365 - 70))
    content += stage.put(("fold_green_01", 14, 418), ("check_01", 170, 418), ("call_green_01", 327, 418))
    if not raising:
        return content
    buttons = ("r10_01", "r25_01", "r50_02", "r75_01", "allin_01")
    content += stage.put(("money_box", 582, 3), *((name, 603, 65 + 62 * i) for i, name in enumerate(buttons)))
    for i, amount in enumerate(("$99987", "$249967", "$499935", "$749902", "$999870")):
        content += _written(amount, 618, 65 + 62 * i, WHITE)
    return content + _written("$349950", 655, 32, WHITE) + stage.put(("spaece_button", 731 - 33, 180 - 33))


def _five_seats(stage):
    """Seven cards a hand, and the button that exchanges cards."""
    hands = ((0, 359, 337, -35), (2, 100, 237, 35), (3, 100, 136, 35), (6, 653, 136, -35), (7, 653, 237, -35))
    content = _ground(stage) + "".join(_seat(stage, seat) for seat, *_ in hands)
    for number, (_, x, y, step) in enumerate(hands):
        shown = [f"card{1 + (number + i) % 4}{(3 * number + 4 * i) % 13:02d}" for i in range(7)]
        content += _cards(stage, x, y, step, *(shown if number % 2 == 0 else ["cardb0"] * 3 + shown[3:]))
    return content + _pot(stage) + stage.put(("chat_01", 327, 418))


def mock_ups(stage):
    stools = stage.put(*(("sit", *seat[0]) for seat in _SEATS[1:]))
    waiting = _ground(stage) + stools + _seat(stage, 0)
    screens = {
        "table": _holdem(stage, range(9), False),
        "raise": _holdem(stage, range(9), True),
        "seven-cards": _five_seats(stage),
        "seats": waiting,
        "heads": _ground(stage) + "".join(_seat(stage, seat) for seat in range(9)),
        "start": _ground(stage)
        + "".join(_seat(stage, seat) for seat in range(9))
        + _DIMMER
        + stage.put(("start_01", 277.5, 189.5)),
    }
    return {name: (800, 480, content) for name, content in screens.items()}
