"""The target game "Grumble Mole": a vegetable patch in the morning."""

from games.target import characters, lobby, patch, play, popup, screens
from tool.game import Game, Group


def _game_frames():
    return characters.frames() | patch.frames()


def _sheet(name, frames):
    return Group("", (name,), frames)


GAMES = {
    "target": Game(
        "fernquill",
        {
            "intro": _sheet("intro", lobby.start_frames),
            "main": _sheet("main", lobby.frames),
            "effect": _sheet("effect", play.frames),
            "popup": _sheet("popup", popup.frames),
            "game": _sheet("game", _game_frames),
        },
        screens.mock_ups,
        scale=1.2,
    )
}
