"""Every colour of the game: base, light, dark."""

from vector.drawing import Colour

RED = Colour("#F2605A", "#FF9D92", "#B23A3F")
ORANGE = Colour("#FF9F43", "#FFCB8E", "#C4661F")
YELLOW = Colour("#FFD54A", "#FFF0A8", "#CC9220")
GREEN = Colour("#86CC5A", "#C2EB9A", "#478D3C")
TEAL = Colour("#45C4B5", "#A0E9DD", "#21867F")
BLUE = Colour("#55AAEE", "#A9D9FB", "#2F6DB3")
PURPLE = Colour("#A585E0", "#D3C0F6", "#6B4FA8")
PINK = Colour("#FF96B5", "#FFCDDB", "#C8577F")
BROWN = Colour("#B97C4E", "#DBA97C", "#7A4A2C")
WOOD = Colour("#EBC48E", "#FAE8C8", "#B5834E")
CREAM = Colour("#FFF8EA", "#FFFFFF", "#B59C80")
GREY = Colour("#A3B3C9", "#D5DFEC", "#5F708C")
INK = Colour("#514659", "#7A6E84", "#352B3C")

WHITE = "#FFFFFF"
RAINBOW = (RED, ORANGE, YELLOW, GREEN, TEAL, BLUE, PURPLE, PINK)


def sheer(paint, opacity):
    """A paint that lets the background through, for gradients."""
    return f"{paint}{round(255 * opacity):02X}"


def mix(paint, other, share):
    """`paint` with a share (0 to 1) of `other` stirred in."""
    channels = zip(bytes.fromhex(paint[1:]), bytes.fromhex(other[1:]))
    return "#" + bytes(round(a + (b - a) * share) for a, b in channels).hex()
