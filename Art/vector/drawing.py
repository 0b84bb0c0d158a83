"""Painted shapes. Light and shade are worked out last, so they stay put however a drawing is turned."""

import hashlib
from dataclasses import dataclass, replace

from vector.shape import Placeable, Shape, enclosing, union

OUTLINE = 3
MAX_RELIEF = 9


def _define(tag, attributes, content):
    """A definition and the reference to it. It is named for its content, so that nobody has to count."""
    name = "d" + hashlib.sha1((attributes + content).encode()).hexdigest()[:12]
    return f'<{tag} id="{name}" {attributes}>{content}</{tag}>', f"url(#{name})"


def _region(shape, margin):
    left, top, right, bottom = shape.bounds()
    width, height = right - left + 2 * margin, bottom - top + 2 * margin
    return f'x="{left - margin:.0f}" y="{top - margin:.0f}" width="{width:.0f}" height="{height:.0f}"'


def _masked(content, shape, without=Shape()):
    attributes = f'maskUnits="userSpaceOnUse" {_region(shape, 2)}'
    mask, reference = _define("mask", attributes, shape.svg("white") + without.svg("black"))
    return f'{mask}<g mask="{reference}">{content}</g>'


def _faded(content, opacity):
    return content if opacity == 1 else f'<g opacity="{opacity}">{content}</g>'


@dataclass(frozen=True)
class Colour:
    """A colour with its companions: `light` where the light falls, `dark` for shade and outline."""

    base: str
    light: str
    dark: str


@dataclass(frozen=True)
class _Layer:
    shape: Shape
    lengths = ()

    def mapped(self, point_map, scale):
        """Maps the shapes and drawings among the fields, and scales those that `lengths` names."""
        changes = {k: v.mapped(point_map, scale) for k, v in vars(self).items() if isinstance(v, Placeable)}
        return replace(self, **changes, **{k: getattr(self, k) * scale for k in self.lengths})


@dataclass(frozen=True)
class Flat(_Layer):
    paint: str
    opacity: float
    blur: float
    lengths = ("blur",)

    def svg(self):
        content = self.shape.svg(self.paint)
        if self.blur:
            attributes = f'filterUnits="userSpaceOnUse" {_region(self.shape, 3 * self.blur)}'
            blur, reference = _define("filter", attributes, f'<feGaussianBlur stdDeviation="{self.blur:.2f}"/>')
            content = f'{blur}<g filter="{reference}">{content}</g>'
        return _faded(content, self.opacity)


@dataclass(frozen=True)
class Wash(_Layer):
    stops: tuple
    radial: bool

    def svg(self):
        stops = "".join(f'<stop offset="{at}" stop-color="{paint}"/>' for at, paint in self.stops)
        tag, attributes = ("radialGradient", "") if self.radial else ("linearGradient", 'x2="0" y2="1"')
        gradient, reference = _define(tag, attributes, stops)
        return gradient + _masked(f'<rect {_region(self.shape, 0)} fill="{reference}"/>', self.shape)


@dataclass(frozen=True)
class Clip(_Layer):
    content: "Drawing"
    without: Shape

    def svg(self):
        return _masked(self.content.svg(), self.shape, self.without)


@dataclass(frozen=True)
class Solid(_Layer):
    colour: Colour
    marks: "Drawing"
    relief: float
    outline: float = OUTLINE
    lengths = ("relief", "outline")

    def svg(self):
        body = self.shape.svg(self.colour.dark, self.outline) + self.shape.svg(self.colour.base)
        marks = _masked(self.marks.svg(), self.shape) if self.marks.layers else ""
        return body + marks + self._edge(self.colour.dark, 0.24, -1) + self._edge(self.colour.light, 0.7, 0.55)

    def _edge(self, paint, opacity, shift):
        """The crescent that the shape uncovers when it moves away from the light."""
        distance = self.relief * shift
        cover = f'<rect {_region(self.shape, 2)} fill="{paint}" fill-opacity="{opacity}"/>'
        return _masked(cover, self.shape, self.shape.moved(0.65 * distance, distance))


@dataclass(frozen=True)
class Drawing(Placeable):
    """Layers from back to front; `a + b` lays b over a."""

    layers: tuple = ()

    def __add__(self, other):
        return Drawing(self.layers + other.layers)

    def mapped(self, point_map, scale=1):
        return Drawing(tuple(layer.mapped(point_map, scale) for layer in self.layers))

    def bounds(self):
        return enclosing(layer.shape.bounds() for layer in self.layers)

    def solids(self):
        return [layer for layer in self.layers if isinstance(layer, Solid)]

    def silhouette(self):
        """All that the solids cover, with their outlines."""
        return union(layer.shape.grown(layer.outline) for layer in self.solids())

    def svg(self):
        return "".join(layer.svg() for layer in self.layers)


def stack(*drawings):
    return sum(drawings, Drawing())


def flat(shape, paint, opacity=1, blur=0):
    """A shape in one plain paint."""
    return Drawing((Flat(shape, paint, opacity, blur),))


def wash(shape, *stops, radial=False):
    """A shape in a gradient, downwards or outwards; a stop is (position from 0 to 1, paint)."""
    return Drawing((Wash(shape, stops, radial),))


def clip(shape, *drawings, without=Shape()):
    """What of the drawings lies inside `shape` and outside `without`."""
    return Drawing((Clip(shape, stack(*drawings), without),))


def solid(shape, colour, *marks, relief=None):
    """A body with outline, lit edge and shaded edge; `marks` are painted on it and end where it ends.

    `relief` is the width of the shaded edge. It follows from the shape's size, which misleads for thin lines.
    """
    if relief is None:
        left, top, right, bottom = shape.paths[0].bounds()
        relief = min(MAX_RELIEF, 0.11 * min(right - left, bottom - top))
    return Drawing((Solid(shape, colour, stack(*marks), relief),))


def document(width, height, content):
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" '
        f'stroke-linejoin="round" stroke-linecap="round" color-interpolation-filters="sRGB">{content}</svg>'
    )


@dataclass(frozen=True)
class Picture:
    """A drawing on a canvas whose top-left corner is the origin."""

    width: int
    height: int
    drawing: Drawing

    @staticmethod
    def about_origin(width, height, drawing):
        """The drawing's origin in the middle of the canvas."""
        return Picture(width, height, drawing.moved(width / 2, height / 2))

    @staticmethod
    def filled_by(width, height, drawing, margin=OUTLINE):
        """The drawing in the middle of the canvas, as large as fits."""
        return Picture.about_origin(width, height, drawing.fitted(width - 2 * margin, height - 2 * margin))

    def stretched(self, width, height):
        return Picture(width, height, self.drawing.scaled(width / self.width, height / self.height))

    def columns(self, left, right):
        return Picture(right - left, self.height, self.drawing.moved(-left, 0))

    def svg(self):
        return document(self.width, self.height, self.drawing.svg())
