"""The block game: its screens' pictures, and the sheets on which it looks for them."""

import functools

from games.block import common, ingame, popup, screens, select, title
from pieces import PACKS, block
from sounds import effects, speech, tunes
from tool.game import Game, Group


def _numbered(stem, *numbers):
    return tuple(f"{stem}{number:02d}" for number in numbers)


def _pack_group(number, pack):
    sheets = _numbered("block_", *range(1, pack.sheet_count + 1))
    frames = functools.partial(block.frames, pack.motifs)
    return Group(f"ingame/block_{number:02d}", sheets, frames, is_pack=True)


_GROUPS = {
    "icon": Group("", (), common.icon),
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

# The sound of the piece that found its place would cover a name's first letter; praise has no such neighbour.
_SPOKEN = {
    f"sound/{folder}/{name}": functools.partial(speech.say, text, pause=0 if folder == "common" else 0.1)
    for folder, texts in speech.SPOKEN.items()
    for name, text in texts.items()
}

GAMES = {
    "block": Game(
        "block",
        _GROUPS,
        screens.mock_ups,
        sounds={f"sound/common/{name}": recipe for name, recipe in effects.EFFECTS.items()} | _SPOKEN,
        music={"sound/common/bg3": tunes.STROLL, "sound/common/bg5": tunes.RIDE},
    )
}
