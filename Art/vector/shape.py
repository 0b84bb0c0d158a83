"""Geometry without colour. x runs right, y down; angles are degrees, clockwise."""

import math
import re
from dataclasses import dataclass, replace


class Placeable:
    """Moving, turning and scaling for whatever has `mapped` and `bounds`. Each gives a new object."""

    def mapped(self, point_map, scale=1):
        """Sends every point through `point_map`; line widths grow by `scale`."""
        raise NotImplementedError

    def bounds(self):
        """Left, top, right, bottom."""
        raise NotImplementedError

    def moved(self, dx, dy):
        return self.mapped(lambda x, y: (x + dx, y + dy))

    def scaled(self, sx, sy=None):
        sy = sx if sy is None else sy
        return self.mapped(lambda x, y: (x * sx, y * sy), math.sqrt(abs(sx * sy)))

    def turned(self, angle):
        sin, cos = math.sin(math.radians(angle)), math.cos(math.radians(angle))
        return self.mapped(lambda x, y: (x * cos - y * sin, x * sin + y * cos))

    def at(self, x, y, scale=1, angle=0):
        """Scaled and turned about the origin, which then goes to (x, y)."""
        return self.scaled(scale).turned(angle).moved(x, y)

    def mirrored(self):
        return self.scaled(-1, 1)

    def paired(self):
        """Together with its mirror image: two ears from one."""
        return self + self.mirrored()

    def around(self, count):
        """Repeated at equal angles about the origin."""
        return sum((self.turned(360 * i / count) for i in range(1, count)), self)

    def centred(self):
        left, top, right, bottom = self.bounds()
        return self.moved(-(left + right) / 2, -(top + bottom) / 2)

    def fitted(self, width, height):
        """Centred on the origin and as large as fits the size."""
        left, top, right, bottom = self.bounds()
        return self.centred().scaled(min(width / (right - left), height / (bottom - top)))


def enclosing(bounds):
    lefts, tops, rights, bottoms = zip(*bounds)
    return min(lefts), min(tops), max(rights), max(bottoms)


def _on_curve(points, t):
    """The point at `t` of a Bézier curve of any degree (de Casteljau)."""
    while len(points) > 1:
        points = [(ax + (bx - ax) * t, ay + (by - ay) * t) for (ax, ay), (bx, by) in zip(points, points[1:])]
    return points[0]


@dataclass(frozen=True)
class Path:
    """SVG commands with their points, swollen by `radius`: that rounds corners and gives lines their width."""

    commands: tuple
    radius: float = 0
    filled: bool = True

    def mapped(self, point_map, scale):
        commands = tuple((letter, tuple(point_map(*p) for p in points)) for letter, points in self.commands)
        return replace(self, commands=commands, radius=self.radius * scale)

    def bounds(self):
        samples = []
        for letter, points in self.commands:
            if letter in "CQ":
                curve = [samples[-1], *points]
                samples += [_on_curve(curve, step / 6) for step in range(1, 7)]
            else:
                samples += points
        xs, ys = zip(*samples)
        return min(xs) - self.radius, min(ys) - self.radius, max(xs) + self.radius, max(ys) + self.radius

    def svg(self, paint, grow):
        data = "".join(letter + " ".join(f"{x:.2f},{y:.2f}" for x, y in points) for letter, points in self.commands)
        width = 2 * (self.radius + grow)
        stroke = f' stroke="{paint}" stroke-width="{width:.2f}"' if width > 0 else ""
        return f'<path d="{data}" fill="{paint if self.filled else "none"}"{stroke}/>'


@dataclass(frozen=True)
class Shape(Placeable):
    """The union of some paths; `+` unites two shapes."""

    paths: tuple = ()

    def __add__(self, other):
        return Shape(self.paths + other.paths)

    def mapped(self, point_map, scale=1):
        return Shape(tuple(p.mapped(point_map, scale) for p in self.paths))

    def grown(self, distance):
        return Shape(tuple(replace(p, radius=p.radius + distance) for p in self.paths))

    def bounds(self):
        return enclosing(p.bounds() for p in self.paths)

    def svg(self, paint, grow=0):
        return "".join(p.svg(paint, grow) for p in self.paths)


def union(shapes):
    return sum(shapes, Shape())


def _parse(data):
    """Path data of the absolute commands M, L, Q, C and Z; a letter may be followed by several sets of points."""
    commands = []
    for letter, text in re.findall(r"([A-Za-z])([^A-Za-z]*)", data):
        numbers = [float(n) for n in re.findall(r"-?[\d.]+", text)]
        points = tuple(zip(numbers[::2], numbers[1::2], strict=True))
        count = {"M": 1, "L": 1, "Q": 2, "C": 3, "Z": 0}[letter]
        commands += [(letter, points[i : i + count]) for i in range(0, len(points), count)] if count else [("Z", ())]
    return tuple(commands)


def path(data, radius=0):
    """The area inside SVG path data."""
    return Shape((Path(_parse(data + "Z"), radius),))


def line(data, width):
    """A line with round ends along SVG path data."""
    return Shape((Path(_parse(data), width / 2, filled=False),))


def polygon(points, radius=0):
    commands = tuple(("L" if i else "M", (point,)) for i, point in enumerate(points))
    return Shape((Path(commands + (("Z", ()),), radius),))


# Four cubic arcs; 0.5523 = 4/3 (sqrt(2) - 1) puts the middle of each on the circle.
_UNIT_CIRCLE = "M1,0 C1,.5523 .5523,1 0,1 -.5523,1 -1,.5523 -1,0 -1,-.5523 -.5523,-1 0,-1 .5523,-1 1,-.5523 1,0"


def ellipse(x, y, rx, ry, angle=0):
    return path(_UNIT_CIRCLE).scaled(rx, ry).at(x, y, angle=angle)


def circle(x, y, radius):
    return ellipse(x, y, radius, radius)


def ring(x, y, rx, ry, width):
    return line(_UNIT_CIRCLE + "Z", 0).scaled(rx, ry).moved(x, y).grown(width / 2)


def box(x, y, width, height, radius=0):
    """A rectangle from its top-left corner, with round corners."""
    left, top, right, bottom = x + radius, y + radius, x + width - radius, y + height - radius
    return polygon([(left, top), (right, top), (right, bottom), (left, bottom)], radius)


def polar(distance, angle):
    """The point at a distance from the origin; angle 0 is up."""
    return distance * math.sin(math.radians(angle)), -distance * math.cos(math.radians(angle))


def star(points, outer, inner, radius=0):
    return polygon([polar(inner if i % 2 else outer, 180 * i / points) for i in range(2 * points)], radius)


def dots(radius, *centres):
    return union(circle(x, y, radius) for x, y in centres)
