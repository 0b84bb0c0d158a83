"""The pictures of the screens, and the sheets on which the game looks for them."""

import functools
from collections.abc import Callable
from dataclasses import dataclass

from groups import common, ingame, popup, select, title
from pieces import PACKS, block


@dataclass(frozen=True)
class Group:
    """Frames that are loaded together, so they may lie on any of the group's sheets."""

    folder: str
    sheets: tuple
    frames: Callable  # gives the pictures by frame name, without ".png"


def _numbered(stem, *numbers):
    return tuple(f"{stem}{number:02d}" for number in numbers)


def _pack_group(number, pack):
    sheets = _numbered("block_", *range(1, pack.sheet_count + 1))
    return Group(f"ingame/block_{number:02d}", sheets, functools.partial(block.frames, pack.motifs))


GROUPS = {
    "common": Group("common", ("common",), common.frames),
    "ingame": Group("ingame", _numbered("ingame", 1, 2, 3), ingame.frames),
    "main": Group("main", _numbered("main", 1), title.shared_frames),
    "main-default": Group("main", _numbered("main", 2, 3), title.default_frames),
    "main-wide": Group("main", _numbered("main", 4, 5, 6), title.wide_frames),
    "main-android": Group("main", _numbered("main", 7, 8), title.android_frames),
    "popup": Group("popup", _numbered("popup", 1, 3, 5, 6), popup.frames),
    "select": Group("select", _numbered("select", 1, 2, 3), select.frames),
    **{f"pack{number}": _pack_group(number, pack) for number, pack in enumerate(PACKS, 1)},
}
