"""Every game's pictures and sounds. A module here is found by itself; its GAMES has one or more by name."""

import importlib
import pkgutil

GAMES = {
    name: game
    for module in pkgutil.iter_modules(__path__)
    for name, game in importlib.import_module(f"games.{module.name}").GAMES.items()
}
