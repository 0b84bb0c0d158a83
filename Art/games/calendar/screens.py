"""Mock-ups of the sticker calendar, with everything where the game puts it."""

from games.calendar import pages
from games.calendar.numbers import put_number

_STICKERS = ((3, 7), (11, 2), (18, 5), (22, 8), (25, 4))  # day, sticker


# In pixels: white strip, today, logo, sign; date and clock; drawer open, its stickers, its arrow, and where it closes.
_PLACES = {
    "android": (
        (480, 800), pages.ANDROID, (0, 571.5), (323, 573), (375, 11), (0, 676),
        (45, 145, 155, 205, 215, 639), (267, 654), (309, 359, 372, 639), (14, 623), (63, 635, 49), (27, 644), 436,
    ),
    "ios": (
        (640, 960), pages.IOS, (0, 742), (404, 718), (534, 8), (0, 834),
        (56, 176, 190, 250, 262, 790), (368, 810), (420, 480, 496, 790), (0, 774), (68, 790, 70), (18, 802), 578,
    ),
    "pad": (
        (1024, 768), pages.PAD, (0, 511.5), (595, 513), (913, 17), (0, 643),
        (197, 349, 365, 441, 457, 587), (590, 611), (655, 731, 751, 587), (193, 568), (262, 584, 70), (211, 596), 962,
    ),
}  # fmt: skip


def mock_ups(folder, stage):
    size, layout, strip, today, logo, sign, date, half_day, clock, box, icons, arrow, closed = _PLACES[folder]
    put = stage.put
    digit = {"android": 25, "ios": 30, "pad": 38}[folder]
    icon_size = {"android": (41, 47)}.get(folder, (58, 66))

    def page(month, banner):
        screen = put((f"date_{month:02d}", 0, 0), ("white_box", *strip))
        for day, number in _STICKERS:
            _, x, y, _ = layout.day(month, day)
            left, top = x - layout.number[0], y - layout.number[1]
            middle = (
                left + layout.cell[0] * (0.7 if folder == "pad" else 0.5) - icon_size[0] / 2,
                top + layout.cell[1] * 0.62 - icon_size[1] / 2,
            )
            screen += put((f"tabmenu_icon_{number:02d}", *middle))
        _, x, y, _ = layout.day(month, 14)
        screen += put(("today_arrow", x - layout.number[0], y - layout.number[1]))
        screen += put(("portal_logo", *logo), ("banner", *sign), (f"benner_{banner:02d}", *sign))
        if folder == "pad":
            screen += put(("scroll_today_01", *today), *(("scroll_dot_01", 397 + 20 * i, 551) for i in range(12)))
            screen += put(("scroll_dot_02", 397 + 20 * (month - 1), 551))
        year, dot, month_x, second_dot, day, y = date
        screen += put_number(stage, "num", "2012", year, y, digit) + put(
            ("num_dot", dot, y), ("num_dot", second_dot, y)
        )
        screen += put_number(stage, "num", f"{month:02d}", month_x, y, digit) + put_number(
            stage, "num", "14", day, y, digit
        )
        hour, colon, minute, y = clock
        screen += put(("num_am", *half_day), ("num_colon", colon, y))
        return (
            screen + put_number(stage, "num", "07", hour, y, digit) + put_number(stage, "num", "35", minute, y, digit)
        )

    def drawer(x, arrow_frame):
        shift = x - box[0]
        content = put(("tabmenu_box", x, box[1]), (arrow_frame, arrow[0] + shift, arrow[1]))
        left, top, step = icons
        return content + put(*((f"tabmenu_icon_{i + 1:02d}", left + step * i + shift, top) for i in range(8)))

    held = put(("tabmenu_icon_01", size[0] * 0.6, size[1] * 0.45, 1.75))
    spot = 200 if folder == "ios" else 100
    decoration = put(("tabmenu_icon_02", spot - icon_size[0] / 2, spot - icon_size[1] / 2))
    return {
        "closed": (*size, page(12, 0) + drawer(closed, "tabmenu_arrow_01") + decoration),
        "open": (*size, page(9, 1) + drawer(box[0], "tabmenu_arrow_03") + held + decoration),
    }
