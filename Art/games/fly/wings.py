"""Wings that beat. Each is drawn once, raised, with its root on the line y = 0."""

import math

from look.palette import WHITE
from vector.drawing import clip, flat, solid
from vector.shape import line, path, polygon, union

_FOLD = 0.45  # where the outer half begins, as a share of the wing's height


def beat(wing, count, lowest=-0.5):
    """The frames of one beat, seen from the side: high and low the wing is wide, in between it shows its edge.

    `lowest` is how far it sinks, as a share of its height; what hangs below it must stay in sight.
    """
    fold = -_FOLD * wing.bounds()[1]

    def bent(inner, outer):
        def point(x, y):
            return x, -min(-y, fold) * inner - max(0, -y - fold) * outer

        return wing.mapped(point)

    # The outer half lags behind the inner one.
    middle, swing = (1 + lowest) / 2, (1 - lowest) / 2
    turns = (2 * math.pi * i / count for i in range(count))
    return [bent(*(middle + swing * math.cos(turn - lag) for lag in (0, 0.8))) for turn in turns]


def fan(colour, root, edge):
    """A folded sheet. `root` has the x of its folds on the body, `edge` their outer ends."""
    fold = _FOLD * min(y for _, y in edge)
    panels = []
    for (a, b), ((ax, ay), (bx, by)) in zip(zip(root, root[1:]), zip(edge, edge[1:])):
        near, far = (a + (ax - a) * fold / ay, fold), (b + (bx - b) * fold / by, fold)
        panels.append(polygon([(a, 0), near, far, (b, 0)], 1) + polygon([near, (ax, ay), (bx, by), far], 1))
    return solid(union(panels), colour, flat(union(panels[::2]), colour.light), relief=0)


def glassy(colour, outline, veins):
    """An insect's, from path data."""
    shape = path(outline)
    body = flat(shape.grown(2.5), colour.dark, 0.9) + flat(shape, colour.light)
    return body + clip(shape, flat(line(veins, 2), WHITE, 0.9))


def feathered(colour, outline, quills):
    """A bird's, cut from card; from path data."""
    return solid(path(outline, 1), colour, flat(line(quills, 2.6), colour.dark, 0.5), relief=2)
