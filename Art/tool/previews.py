"""Contact sheets and mock-ups of the screens, for judging pictures without starting the game."""

from look.palette import GREY, WOOD
from vector.drawing import document

_PAGE_WIDTH = 1900


def transformed(transform, content):
    return f'<g transform="{transform}">{content}</g>'


def _image(frame, x, y, scale=1):
    size = f'width="{frame.width * scale}" height="{frame.height * scale}"'
    return f'<image href="{frame.file.name}" x="{x}" y="{y}" {size}/>'


def contact_sheet(frames, scale):
    """The frames in rows."""
    content, x, y, height = "", 0, 0, 0
    for frame in frames.values():
        if x + frame.width * scale > _PAGE_WIDTH + 1:
            x, y = 0, height
        content += _image(frame, x, y, scale)
        x += frame.width * scale
        height = max(height, y + round(frame.height * scale))
    return document(_PAGE_WIDTH, height, f'<rect width="100%" height="100%" fill="{GREY.base}"/>{content}')


def pack_sheet(frames):
    """One kind a column, on the board's colour."""
    columns = {name: frames[name] for name in sorted(frames, key=lambda name: name.split("_")[::-1])}
    scale = _PAGE_WIDTH // (len(frames) // 5) / next(iter(frames.values())).width
    return contact_sheet(columns, scale).replace(GREY.base, WOOD.light, 1)


class Stage:
    """Puts frames where the game puts them."""

    def __init__(self, groups):
        self._frames = {f"{group}/{name}": f for group, frames in groups.items() for name, f in frames.items()}
        self._frames |= {name: frame for frames in groups.values() for name, frame in frames.items()}

    def put(self, *places):
        """Each place is a frame's name, its top-left corner and, if it isn't 1, its scale.

        Where several groups have a frame of that name, write "group/name".
        """
        return "".join(_image(self._frames[name], *place) for name, *place in places)


def screen(width, height, content, scale):
    """A mock-up as the default window shows it."""
    ground = '<rect width="100%" height="100%"/>'
    return document(round(width * scale), round(height * scale), ground + transformed(f"scale({scale})", content))
