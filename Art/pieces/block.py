"""From a motif to a wooden block, and the five pictures that the game shows of it."""

from look.palette import BROWN, CREAM, INK, WHITE, WOOD, YELLOW, mix
from vector.drawing import Picture, clip, flat, stack
from vector.shape import union

_CANVAS = (309, 288)
_MOTIF_SIZE = (216, 181)  # with rim and side, it fills the 240 x 210 that count in the drop test
_RIM = 4
_EDGE = 1.8
_THICKNESS = 7


def _cut(motif):
    """The motif at its size, and the line along which the block is sawn."""
    drawing = motif().fitted(*_MOTIF_SIZE).moved(0, -_THICKNESS / 2)
    return drawing, drawing.silhouette().grown(_RIM)


def block(motif):
    drawing, cut = _cut(motif)
    side = union(cut.moved(0, _THICKNESS * step / 3) for step in range(4))
    return stack(flat(side.grown(_EDGE), WOOD.dark), flat(side, WOOD.base), flat(cut, CREAM.base), drawing)


def _shadow(motif):
    return flat(_cut(motif)[1].grown(4).moved(3, _THICKNESS + 2), INK.dark, 0.32, blur=4)


def _lit(motif):
    cut = _cut(motif)[1]
    halo = flat(cut.grown(16).moved(0, 3), YELLOW.base, blur=7) + flat(cut.grown(8).moved(0, 3), WHITE, blur=3)
    return halo + block(motif) + flat(cut, WHITE, 0.3)


def _hole_edge(cut):
    return flat(cut.grown(3).moved(1, 2.5), WHITE, 0.8) + flat(cut.grown(2.5), BROWN.dark)


def _placed(motif):
    """Sunk into the board: no side and no shadow."""
    drawing, cut = _cut(motif)
    return stack(_hole_edge(cut), flat(cut, CREAM.base), drawing)


def _hole(motif):
    """The silhouette cut into the board, with the motif's parts faintly engraved on its floor."""
    drawing, cut = _cut(motif)
    floor = mix(BROWN.base, BROWN.light, 0.35)
    groove = mix(floor, BROWN.dark, 0.26)
    engraving = stack(*(flat(part.shape.grown(2.5), groove) + flat(part.shape, floor) for part in drawing.solids()))
    wall = clip(cut, flat(cut, BROWN.dark, 0.5), without=cut.moved(4, _THICKNESS))
    return stack(_hole_edge(cut), flat(cut, floor), engraving, wall)


def frames(motifs):
    return {
        f"{kind:03d}_{number:02d}": Picture.about_origin(*_CANVAS, state(motif))
        for kind, motif in enumerate(motifs, 1)
        for number, state in enumerate((block, _shadow, _lit, _placed, _hole))
    }
