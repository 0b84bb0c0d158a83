"""Buttons, panels and bars."""

from look.palette import CREAM, INK, WHITE, WOOD
from vector.drawing import OUTLINE, Picture, flat, solid, stack
from vector.shape import box

_TRAVEL = 6


def icon(shape, colour):
    """A white sign for a button of the given colour."""
    rim = shape.grown(2.2)
    return flat(rim + rim.moved(0, 1.5), colour.dark) + flat(shape, WHITE)


def button(name, width, height, colour, content, shape=None):
    """The frames of a button at rest and pressed. `content` and `shape` lie about the origin."""
    if shape is None:
        cap_width, cap_height = width - 2 * OUTLINE - 2, height - 2 * OUTLINE - 2 - _TRAVEL
        shape = box(0, 0, cap_width, cap_height, min(36, cap_height / 2)).centred()
    side = flat(shape.grown(OUTLINE).moved(0, _TRAVEL / 2), colour.dark)
    cap = solid(shape, colour, relief=6)
    lit = flat(shape, colour.light, 0.5)
    return {
        f"{name}_01": Picture.about_origin(width, height, side + (cap + content).moved(0, -_TRAVEL / 2)),
        f"{name}_03": Picture.about_origin(width, height, (cap + lit + content).moved(0, _TRAVEL / 2)),
    }


def panel(width, height, colour):
    """A cream board in a painted frame."""
    inside = box(22, 22, width - 44, height - 50, 32)
    frame = solid(box(4, 4, width - 8, height - 14, 48), colour)
    side = flat(box(1, 7, width - 2, height - 8, 51), colour.dark)
    return Picture(
        width, height, stack(side, frame, flat(inside.grown(OUTLINE), colour.dark), flat(inside, CREAM.base))
    )


def top_bar(height, colour):
    """A painted ledge across the window's top, which bears any stretching."""

    def down_to(y):
        return box(0, 0, 960, y)

    drawing = stack(
        flat(down_to(height), INK.dark, 0.1),
        flat(down_to(height - 3), WOOD.dark),
        flat(down_to(height - 5), CREAM.base),
        flat(down_to(height - 10), colour.base),
    )
    return Picture(960, height, drawing)
