"""The perpetual calendar."""

from games.calendar import perpetual
from tool.game import Game, Group

_PERPETUAL = {
    "back": Group("", ("calendar_back",), perpetual.back_frames),
    "day": Group("", ("calendar_day",), perpetual.day_frames),
    "object": Group("", ("object",), perpetual.object_frames),
}

GAMES = {"calendarp": Game("calendarp", _PERPETUAL, perpetual.mock_ups, scale=1.2)}
