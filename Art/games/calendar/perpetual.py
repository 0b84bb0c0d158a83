"""The perpetual calendar: the wall calendar of a tidy kitchen, with a cat asleep below the month."""

from games.calendar.numbers import (
    COLUMNS,
    DAY_NAMES,
    ROWS,
    SATURDAY,
    SIXTH_WEEK,
    SUNDAY,
    WEEK,
    WEEKDAY,
    digits,
    put_number,
)
from look.faces import cheek, stroke
from look.lettering import headline, text
from look.palette import BROWN, CREAM, GREY, INK, PINK, RED, TEAL, WHITE, WOOD, mix, sheer
from vector.drawing import Picture, flat, solid, stack, wash
from vector.shape import box, circle, ellipse, line, path, union

_WIDTH, _HEIGHT = 480, 800
_PAPER = mix(CREAM.base, WHITE, 0.6)
_RULE = mix(WOOD.light, WOOD.base, 0.25)
_WALL = (mix(TEAL.light, WHITE, 0.72), mix(CREAM.base, WHITE, 0.3))
_BATTEN = 40  # from here hangs the paper
_SHELF = 699

# The month's table lies at (0, 99); these are places on it.
_TABLE_HEIGHT, _HEADS, _ROW = 513, 63, 90
_COLUMN_MIDDLES = (44.5, 112, 179.5, 247, 314, 381.5, 449)


def sleeping_cat():
    """Some 190 by 80 units, lying on the origin's height."""
    back = path("M-40,0 C-66,-40 -20,-76 28,-74 C78,-72 104,-40 92,0", 2)
    stripes = stroke("M10,-76 Q14,-60 8,-48 M34,-76 Q40,-60 34,-46 M58,-70 Q66,-56 60,-42", 7, GREY.dark)
    tail = solid(
        line("M84,-12 C60,-2 26,-4 2,-10", 17), GREY, stroke("M58,-20 L56,6 M36,-20 L34,6", 6, GREY.dark), relief=4
    )
    ear = solid(path("M10,-22 L30,-40 34,-10", 4), GREY, flat(path("M18,-22 L28,-32 30,-14", 1), PINK.base))
    brow = stroke("M0,-30 L0,-18 M-10,-29 L-9,-20 M10,-29 L9,-20", 4.5, GREY.dark)
    features = stack(
        stroke("M-22,2 Q-15,9 -8,2", 3.2).paired(),
        cheek(26, 11).paired(),
        flat(path("M-4,8 Q0,6 4,8 Q2,12 0,12 Q-2,12 -4,8", 1.5), INK.dark),
        stroke("M0,12 Q-4,18 -9,15", 2.8).paired(),
    )
    head = stack(
        ear.paired(), solid(ellipse(0, 0, 40, 29), GREY, brow, flat(ellipse(0, 15, 16, 11), CREAM.base)), features
    )
    paws = solid(ellipse(-66, -7, 17, 8), CREAM, relief=2) + solid(ellipse(-30, -7, 17, 8), CREAM, relief=2)
    return stack(solid(back, GREY, stripes), tail, paws, head.at(-50, -34, 1, -5))


def _wall():
    return wash(box(0, 0, _WIDTH, _HEIGHT), (0, _WALL[0]), (1, _WALL[1]))


def _sheet(bottom):
    """Paper as wide as the screen, on a batten that hangs from a nail."""
    string = flat(line("M196,44 L240,10 L284,44", 3), BROWN.base)
    nail = solid(circle(240, 10, 5), RED, relief=1.5)
    paper = box(0, _BATTEN + 4, _WIDTH, bottom - _BATTEN - 4)
    shadow = wash(box(0, bottom, _WIDTH, 12), (0, sheer(INK.base, 0.22)), (1, sheer(INK.base, 0)))
    batten = solid(box(-20, _BATTEN, 520, 9), WOOD, relief=2)
    return stack(shadow, flat(paper, _PAPER), flat(box(0, bottom - 3, _WIDTH, 3), _RULE), string, nail, batten)


def _background():
    shelf = flat(box(0, _SHELF, _WIDTH, 3), WOOD.dark, 0.8) + flat(box(0, _SHELF + 3, _WIDTH, 5), WOOD.light)
    dot = flat(circle(260.5, 69, 4.5), RED.base)
    return Picture(_WIDTH, _HEIGHT, stack(_wall(), _sheet(616), dot, shelf, sleeping_cat().moved(240, _SHELF - 1)))


def _table():
    names = stack(*(text(n, 21, c).moved(x, 38) for n, c, x in zip(DAY_NAMES, WEEK, _COLUMN_MIDDLES)))
    rules = union(box(14, _HEADS + _ROW * week - 1.5, 452, 2.6) for week in range(1, 5))
    head_rule = flat(box(14, _HEADS - 2, 452, 3), WEEKDAY)
    paper = flat(box(0, 0, _WIDTH, _TABLE_HEIGHT), _PAPER)
    return Picture(_WIDTH, _TABLE_HEIGHT, stack(paper, flat(rules, _RULE), head_rule, names))


def _cover():
    pad = solid(ellipse(0, 0, 184, 38), TEAL) + flat(ellipse(0, -4, 156, 25), TEAL.light, 0.6)
    dreams = stack(
        *(text("z", size, TEAL.dark).moved(x, y) for x, y, size in ((-28, -128, 34), (4, -160, 46), (44, -200, 60)))
    )
    return Picture(
        _WIDTH,
        _HEIGHT,
        stack(
            _wall(),
            _sheet(742),
            headline("Calendar").fitted(420, 130).moved(240, 190),
            (pad + sleeping_cat().at(0, 8, 1.6) + dreams.at(-52, -14, 1.1)).moved(240, 566),
        ),
    )


def back_frames():
    return {"default": _cover(), "bg_01": _background(), "table_bg": _table()}


def day_frames():
    def number(day, paint):
        return Picture.about_origin(30, 20, text(str(day), 23, paint))

    frames = {f"nblk_{day:02d}": number(day, WEEKDAY) for day in range(1, 32)}
    frames |= {f"nred_{day}": number(day, SUNDAY) for day in range(1, 32)}
    return frames | {f"nblue_{day}": number(day, SATURDAY) for day in range(1, 32)}


def object_frames():
    return {
        **digits("DATE", 20, 40, 32, 1.16),
        "DATE_POINT": Picture.about_origin(10, 40, flat(circle(0, 0, 4.5), RED.base)),
    }


def mock_ups(stage):
    """December 2012."""
    put = stage.put
    month = put(("bg_01", 0, 0), ("table_bg", 0, 99))
    for day in range(1, 32):
        week, column = divmod(day + 5, 7)
        x, y = (COLUMNS[column], ROWS[week]) if week < 5 else SIXTH_WEEK[column]
        red, blue = column == 0 or day == 25, column == 6
        month += put((f"nred_{day}" if red else f"nblue_{day}" if blue else f"nblk_{day:02d}", x + 5, y + 6))
    month += put_number(stage, "DATE", "2012", 175, 49, 20) + put_number(stage, "DATE", "12", 266, 49, 20)
    month += put_number(stage, "DATE", "07", 20, 3, 20) + put_number(stage, "DATE", "35", 70, 3, 20)
    month += put(("DATE_POINT", 0, 3), ("DATE_POINT", 60, 3))
    saying = '<text x="240" y="758" font-size="24" fill="#f0f" text-anchor="middle">Little by little.</text>'
    return {"cover": (_WIDTH, _HEIGHT, put(("default", 0, 0))), "month": (_WIDTH, _HEIGHT, month + saying)}
