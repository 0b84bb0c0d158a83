"""The card games: the kitchen table on a rainy evening, where animals play for coat buttons."""

import functools

from games.cards import bets, deck, screens, seats, table
from tool.game import Game, Group


def _ingame_frames():
    return table.frames() | seats.frames() | bets.frames()


_GROUPS = {
    "common": Group("common", ("common",), deck.button_frames),
    "ingame": Group("ingame", ("ingame01", "ingame02"), _ingame_frames),
    "card": Group("ingame", ("card",), deck.back_frames),
    **{
        f"card{suit}": Group("ingame", (f"card{suit}",), functools.partial(deck.suit_frames, suit))
        for suit in range(1, 5)
    },
}

GAMES = {"cards": Game("poker", _GROUPS, screens.mock_ups, scale=1.2)}
