"""Words in the games' typeface. They come centred on the origin, which lies at half the capitals' height."""

import functools
import itertools
from pathlib import Path

from look.palette import INK, RAINBOW, WHITE
from vector.drawing import flat, solid, stack
from vector.shape import union
from vector.truetype import Font

_FOLDER = Path("/usr/share/fonts/truetype")
# Each file with its Debian package. A letter comes from the first that has it: the second is for Hangul.
FONTS = {
    _FOLDER / "quicksand/Quicksand-Bold.ttf": "fonts-quicksand",
    _FOLDER / "nanum/NanumSquareRoundB.ttf": "fonts-nanum",
}
_CAPITAL_HEIGHT = 0.7


_font = functools.cache(Font)


@functools.cache
def _glyph(character):
    font = next((font for font in map(_font, FONTS) if font.has(character)), None)
    if not font:
        raise ValueError(f"no font has {character!r}")
    return font.glyph(character)


def letters(words, size, swell=0.014, spacing=0.025):
    """One shape a letter. `swell` makes them plumper, `spacing` moves them apart; both are shares of the size."""
    shapes, x = [], 0
    for character in words:
        outline, advance = _glyph(character)
        if outline.paths:
            shapes.append(outline.moved(x, _CAPITAL_HEIGHT / 2).grown(swell).scaled(size))
        x += advance + spacing
    left, _, right, _ = union(shapes).bounds()
    return [shape.moved(-(left + right) / 2, 0) for shape in shapes]


def text(words, size, paint=INK.base):
    return flat(union(letters(words, size)), paint)


def label(words, size, edge, paint=WHITE):
    """Text with an edge, which reads on any background."""
    shape = union(letters(words, size))
    rim = shape.grown(0.09 * size)
    return flat(rim + rim.moved(0, 0.04 * size), edge) + flat(shape, paint)


def white_border(shape):
    """What the letters of a title stand on, with its shadow."""
    return flat(shape.moved(0, 5), INK.dark, 0.22) + flat(shape, WHITE)


def headline(words, colours=RAINBOW):
    """Plump dancing letters, one colour after the other, on a white border."""
    drawing = stack()
    for shape, colour, step in zip(
        letters(words, 120, 0.011, 0.045), itertools.cycle(colours), itertools.cycle((-1, 1))
    ):
        left, _, right, _ = shape.bounds()
        middle = (left + right) / 2
        drawing += solid(shape.moved(-middle, 0).at(middle, 3 * step, angle=4 * step), colour, relief=4)
    return white_border(drawing.silhouette().grown(7)) + drawing
