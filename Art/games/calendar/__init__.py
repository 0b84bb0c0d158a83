"""The two calendars: the perpetual one, and the sticker calendar in the formats of its three kinds of device."""

import functools

from games.calendar import pages, perpetual, screens, sticker
from games.calendar.garden import view
from games.calendar.months import SEASONS
from tool.game import Game, Group

_PERPETUAL = {
    "back": Group("", ("calendar_back",), perpetual.back_frames),
    "day": Group("", ("calendar_day",), perpetual.day_frames),
    "object": Group("", ("object",), perpetual.object_frames),
}


def _back_frames(month, size):
    return {f"back_{month - 1:02d}": view(SEASONS[month - 1], *size)}


def _page_frames(layout, months):
    return {f"date_{month:02d}": pages.page(layout, month) for month in months}


def _sticker_calendar(folder, screen, layout, sizes, months_a_sheet, suffix, scale):
    """`screen` is the size of the garden's pictures, `suffix` ends the name of every sheet."""
    groups = {}
    for month in range(1, 13):
        frames = functools.partial(_back_frames, month, screen)
        groups[f"back{month}"] = Group("", (f"back{month}{suffix}",), frames)
    for number, first in enumerate(range(1, 13, months_a_sheet), 1):
        frames = functools.partial(_page_frames, layout, range(first, first + months_a_sheet))
        groups[f"monthback{number}"] = Group("", (f"monthback{number}{suffix}",), frames)
    groups["object"] = Group("", (f"object{suffix}",), functools.partial(sticker.object_frames, sizes))
    return Game(f"Calendar/{folder}", groups, functools.partial(screens.mock_ups, folder), scale)


GAMES = {
    "calendarp": Game("calendarp", _PERPETUAL, perpetual.mock_ups, scale=1.2),
    "calendar-android": _sticker_calendar("android", (480, 800), pages.ANDROID, sticker.ANDROID, 2, "", 1.2),
    "calendar-ios": _sticker_calendar("ios", (640, 960), pages.IOS, sticker.IOS, 1, "", 1),
    "calendar-pad": _sticker_calendar("pad", (1024, 768), pages.PAD, sticker.PAD, 2, "_pad", 0.83),
}
