"""The packs, in the order of Games/Block/BlockCodes.h. Each theme's module lists its motifs in that of the game's kinds.

A motif is a drawing about the origin, some 220 by 190 units; `block` brings it to its exact size.
"""

from dataclasses import dataclass

from pieces import animals, digits, fruit, instruments, sea, shapes


@dataclass(frozen=True)
class Pack:
    name: str
    motifs: tuple
    sheet_count: int


PACKS = (
    Pack("Shapes", shapes.MOTIFS, 3),
    Pack("Animals", animals.MOTIFS, 3),
    Pack("Talking Animals", animals.MOTIFS, 3),
    Pack("Fruit", fruit.MOTIFS, 2),
    Pack("Talking Fruit", fruit.MOTIFS, 2),
    Pack("Numbers", digits.MOTIFS, 2),
    Pack("Talking Numbers", digits.MOTIFS, 2),
    Pack("Sea Animals", sea.MOTIFS, 3),
    Pack("Instruments", instruments.MOTIFS, 2),
)
