"""The fly game: a windy day above the clouds. Heroes are warm, monsters cool."""

from games.fly import bosses, heroes, monsters, screens, sky, things
from tool.game import Game, Group


def _frames():
    return sky.frames() | heroes.frames() | monsters.frames() | bosses.frames() | things.frames()


GAMES = {"fly": Game("fly", {"fly": Group("", ("fly01",), _frames)}, screens.mock_ups, scale=1.2)}
