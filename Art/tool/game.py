"""What the tool makes of a game."""

from collections.abc import Callable
from dataclasses import dataclass, field


@dataclass(frozen=True)
class Group:
    """Frames that are loaded together, so they may lie on any of the group's sheets.

    A frame that belongs on a certain sheet is in a group with that sheet alone. Without any sheet, each frame becomes a
    picture file of its own.
    """

    folder: str  # below the game's
    sheets: tuple
    frames: Callable  # gives the pictures by frame name, without ".png"
    is_pack: bool = False  # blocks, five pictures a kind: they get contact sheets of their own kind


@dataclass(frozen=True)
class Game:
    folder: str  # below Resources/
    groups: dict = field(default_factory=dict)  # by name
    mock_ups: Callable = lambda stage: {}  # from a previews.Stage: (width, height, SVG content) by the screen's name
    scale: float = 1  # pixels of the default window for one of a frame, in previews
    sounds: dict = field(default_factory=dict)  # file below the folder, without ".mp3": function that gives the samples
    music: dict = field(default_factory=dict)  # the same for tunes.Tune
