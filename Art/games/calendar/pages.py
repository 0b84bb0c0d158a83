"""The sticker calendar's month pages of 2012, as a notebook. Every day is printed where the game has its cell."""

import calendar
from dataclasses import dataclass

from games.calendar.garden import garden
from games.calendar.months import SEASONS
from games.calendar.numbers import COLUMNS, DAY_NAMES, ROWS, SIXTH_WEEK, SUNDAY, WEEK
from look.lettering import text
from look.palette import BLUE, BROWN, CREAM, GREEN, INK, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, YELLOW, mix
from vector.drawing import Picture, clip, flat, stack
from vector.shape import box, dots, union

_YEAR = 2012
_KOREAN_DAYS = "일월화수목금토"
_COLOURS = (BLUE, PURPLE, TEAL, PINK, GREEN, RED, BLUE, ORANGE, YELLOW, ORANGE, BROWN, RED)
_HOLIDAYS = {1: (1, 22, 23, 24), 3: (1,), 5: (5, 28), 6: (6,), 8: (15,), 9: (29, 30), 10: (1, 3), 12: (25,)}


def _first_column(month):
    """Where the month begins in a week from Sunday."""
    return (calendar.monthrange(_YEAR, month)[0] + 1) % 7


def _last_day(month):
    return calendar.monthrange(_YEAR, month)[1]


@dataclass(frozen=True)
class Layout:
    """A page in pixels. Places of text are (x of its left end, y of its middle, size).

    Columns, rows and the sixth week are the corners of the cells that the game has, in kWeeks, kPhoneWeeks and
    kTabletWeeks in Games/Calendar/CalendarHub.cpp. A cell may be drawn smaller than there.
    """

    size: tuple
    columns: tuple
    rows: tuple
    cell: tuple
    last_height: int  # of the fifth week's cells
    sixth_week: tuple  # where day 30 and 31 have their cells, if the month reaches so far
    number: tuple  # the middle of a day's number in its cell: there lies the ring round today
    number_size: int
    small_number: tuple  # the same for the sixth week, whose cells lie on those of the fifth
    small_size: int
    weekdays: tuple  # y of their middle, size
    title: tuple
    korean_title: tuple
    binding: int  # its width
    cutting: tuple  # middle, width and height of the month's picture, and how it is turned

    def day(self, month, day):
        """The middle and the size of a day's number."""
        row, column = divmod(_first_column(month) + day - 1, 7)
        if row == 5:
            (x, y), (dx, dy), size = self.sixth_week[column], self.small_number, self.small_size
        else:
            (x, y), (dx, dy), size = (self.columns[column], self.rows[row]), self.number, self.number_size
        return column, x + dx, y + dy, size


ANDROID = Layout(
    size=(480, 676),
    columns=COLUMNS,
    rows=ROWS,
    cell=(67, 90),
    last_height=90,
    sixth_week=SIXTH_WEEK,
    number=(20, 16),
    number_size=22,
    small_number=(20, 17),
    small_size=17,
    weekdays=(149, 15),
    title=(38, 34, 33),
    korean_title=(160, 94, 44),
    binding=21,
    cutting=(398, 94, 104, 66, 4),
)
IOS = Layout(
    size=(640, 836),
    columns=(38, 128, 218, 308, 398, 488, 578),
    rows=(196, 316, 436, 556, 676),
    cell=(90, 120),
    last_height=90,
    sixth_week=((56, 705), (146, 705)),
    number=(28, 24),
    number_size=32,
    small_number=(28, 26),
    small_size=25,
    weekdays=(178, 21),
    title=(54, 44, 46),
    korean_title=(54, 118, 62),
    binding=32,
    cutting=(536, 107, 150, 90, 4),
)
PAD = Layout(
    size=(1024, 644),
    columns=(173, 284, 395, 506, 617, 728, 838),
    rows=(164, 239, 314, 389, 464),
    cell=(111, 66),
    last_height=66,
    sixth_week=((173, 481), (300, 481)),
    number=(30, 20),
    number_size=28,
    small_number=(37, 27),
    small_size=20,
    weekdays=(144, 21),
    title=(178, 70, 58),
    korean_title=(680, 70, 58),
    binding=38,
    cutting=(105, 320, 100, 180, -4),
)


def _from_left(words, x, y, size, paint):
    drawing = text(words, size, paint)
    return drawing.moved(x - drawing.bounds()[0], y)


def _cells(layout, month):
    """White where the month has a day."""
    days, others = [], []
    width, height = layout.cell
    for row, y in enumerate(layout.rows):
        for column, x in enumerate(layout.columns):
            day = 7 * row + column - _first_column(month) + 1
            cell = box(x + 1.5, y + 1.5, width - 3, (layout.last_height if row == 4 else height) - 3, 9)
            (days if 1 <= day <= _last_day(month) else others).append(cell)
    return flat(union(others), WHITE, 0.35) + flat(union(days), WHITE)


def _numbers(layout, month):
    drawing = stack()
    for day in range(1, _last_day(month) + 1):
        column, x, y, size = layout.day(month, day)
        paint = SUNDAY if day in _HOLIDAYS.get(month, ()) else WEEK[column]
        drawing += text(str(day), size, paint).moved(x, y)
    return drawing


def _weekdays(layout):
    y, size = layout.weekdays
    names = stack()
    for name, korean, paint, x in zip(DAY_NAMES, _KOREAN_DAYS, WEEK, layout.columns):
        room = min(layout.cell[0], layout.size[0] - x - 3)
        names += text(f"{name} {korean}", size, paint).moved(x + room / 2, y)
    return names


def _binding(layout, colour):
    width, height = layout.size[0], layout.size[1]
    middle, step = layout.binding * 0.55, layout.binding * 1.5
    holes = [(middle, step * (i + 0.5)) for i in range(int(height / step) + 1)]
    radius = layout.binding * 0.24
    return stack(
        flat(box(0, 0, layout.binding, height), colour.base),
        flat(box(layout.binding - 3, 0, 3, height), colour.dark, 0.5),
        flat(dots(radius + 2, *holes), colour.dark),
        flat(dots(radius, *holes), CREAM.base),
    )


def _cutting(layout, season):
    """A piece of the month's picture, stuck onto the page."""
    x, y, width, height, angle = layout.cutting
    scale = max(width / 200, height / 260)
    piece = box(-width / 2, -height / 2, width, height, 3)
    picture = garden(season).moved(-season.focus[0], -season.focus[1]).scaled(scale)
    frame = piece.grown(5)
    photo = stack(flat(frame.moved(0, 3), INK.base, 0.22), flat(frame, WHITE), clip(piece, picture))
    tape = flat(box(-22, -height / 2 - 14, 44, 17, 2), YELLOW.light, 0.85)
    return (photo + tape).at(x, y, angle=angle)


def page(layout, month):
    colour = _COLOURS[month - 1]
    ink, paper = mix(colour.dark, INK.dark, 0.25), mix(colour.light, WHITE, 0.58)
    name = f"{calendar.month_name[month]} {_YEAR}"
    drawing = stack(
        flat(box(0, 0, *layout.size), paper),
        _cells(layout, month),
        _binding(layout, colour),
        _weekdays(layout),
        _numbers(layout, month),
        _from_left(name, *layout.title, ink),
        _from_left(f"{month}월", *layout.korean_title, ink),
        _cutting(layout, SEASONS[month - 1]),
    )
    return Picture(*layout.size, drawing)
