"""What lies about in the garden and tells the month. Each thing stands on the origin, unless it says otherwise."""

from look import motifs
from look.palette import BLUE, BROWN, CREAM, GREEN, GREY, INK, ORANGE, PINK, RED, TEAL, WHITE, WOOD, YELLOW, mix, sheer
from pieces import heads
from vector.drawing import Colour, Drawing, clip, flat, solid, stack, wash
from vector.shape import box, circle, dots, ellipse, line, path, polygon, ring, union

SNOW = Colour(mix(BLUE.light, WHITE, 0.82), WHITE, mix(BLUE.base, GREY.base, 0.6))
BLOSSOM = Colour(mix(PINK.light, PINK.base, 0.4), mix(PINK.light, WHITE, 0.6), PINK.dark)


def placed(thing, *places):
    """The same thing several times; a place is x, y and, if needed, scale and angle."""
    return stack(*(thing.at(*place) for place in places))


def without_face(motif):
    return Drawing(tuple(motif().solids()))


def shadow(x, y, width):
    return flat(ellipse(x, y, width / 2, 8), INK.base, 0.16)


def peeping_cat(hidden_below):
    """Its head, about its middle, as far as it looks out of something."""
    return clip(box(-70, -90, 140, 90 + hidden_below), heads.cat())


def cat_tail():
    rings = flat(line("M10,-20 L40,-24 M14,-38 L44,-36", 5), GREY.dark)
    return solid(line("M0,0 C26,-6 22,-38 34,-50", 14), GREY, rings, relief=3)


# Flowers


def snowdrop():
    leaves = path("M-3,0 C-26,-20 -30,-50 -26,-66 C-10,-50 -2,-30 3,0", 1)
    leaves += path("M0,0 C8,-20 24,-34 30,-46 C32,-26 18,-8 6,0", 1)
    petal = ellipse(0, 20, 8, 19)
    bell = solid(petal.turned(24), CREAM, relief=2).paired() + solid(petal, CREAM, relief=2)
    stalk = solid(line("M0,0 C-4,-50 0,-84 14,-88 Q26,-88 26,-74", 5) + leaves, GREEN, relief=2)
    return stalk + (bell + solid(circle(0, 0, 7), GREEN, relief=2)).moved(26, -72)


def crocus(colour):
    cup = path("M-9,-28 L-4,-22 0,-31 4,-22 9,-28 C12,-8 -12,-8 -9,-28", 2)
    return flat(line("M0,0 L0,-14", 4), GREEN.dark) + solid(cup, colour, relief=2)


def tulip(colour):
    cup = path("M-13,-52 L-6,-44 0,-56 6,-44 13,-52 C18,-22 -18,-22 -13,-52", 3)
    leaves = path("M0,0 C-18,-10 -20,-26 -18,-36 C-6,-28 0,-14 0,0", 1).paired()
    return solid(line("M0,0 L0,-30", 5) + leaves, GREEN, relief=2) + solid(cup, colour, relief=3)


def daisy():
    head = solid(circle(0, -5.5, 4.6).around(7), CREAM, relief=1.5) + flat(circle(0, 0, 4), YELLOW.base)
    leaves = motifs.LEAF.at(0, -4, 0.32, -20).paired()
    return flat(line("M0,0 L0,-24", 3.6) + leaves, GREEN.dark) + head.moved(0, -28)


def sunflower(height, middle=None):
    petals = ellipse(0, -34, 9, 17)
    petals = solid(petals.around(12).turned(15), ORANGE, relief=1) + solid(petals.around(12), YELLOW, relief=3)
    seeds = flat(dots(2.6, (0, -9), (0, -17)).around(7), ORANGE.dark)
    leaves = motifs.LEAF.at(2, -0.3 * height, 1.1, -6) + motifs.LEAF.mirrored().at(-2, -0.5 * height, 1.1, 6)
    stalk = solid(line(f"M0,0 L0,{-height}", 8) + leaves, GREEN, relief=3)
    head = petals + solid(circle(0, 0, 26), BROWN, seeds) + (middle or Drawing())
    return stalk + head.moved(0, -height)


def strawberry_plant():
    leaf, veins = ellipse(0, -26, 17, 24), flat(line("M0,-8 L0,-40", 2.4), GREEN.dark, 0.6)
    return solid(leaf + leaf.turned(62) + leaf.turned(-62), GREEN, veins, relief=4)


def white_blossom():
    """About its middle."""
    return flat(circle(0, -6, 5.4).around(5), WHITE) + flat(circle(0, 0, 4), YELLOW.base)


def reeds():
    stalks = line("M0,0 Q-4,-50 2,-96 M18,4 Q18,-40 28,-78 M-18,4 Q-22,-40 -30,-70", 5)
    heads_of_reed = line("M2,-96 L3,-122 M28,-78 L31,-100 M-30,-70 L-34,-92", 12)
    return solid(stalks, GREEN, relief=1) + solid(heads_of_reed, BROWN, relief=3)


def pumpkin(colour):
    """About its middle."""
    ribs = line("M0,-46 C-8,-20 -8,20 0,46 M-24,-44 C-44,-20 -44,20 -24,44 M24,-44 C44,-20 44,20 24,44", 3.6)
    body = ellipse(-32, 0, 40, 44) + ellipse(32, 0, 40, 44) + ellipse(0, 0, 40, 48)
    stalk = solid(path("M-7,-40 L-8,-66 8,-72 9,-40", 3), GREEN, relief=3)
    return stalk + solid(body, colour, flat(ribs, colour.dark, 0.6), motifs.gloss(-44, -20, 0.8, -64))


# Toys and tools


def sledge():
    """About its seat."""
    runner = line("M-92,44 L70,44 C108,44 112,6 86,2", 9)
    posts = line("M-58,6 L-58,40 M2,6 L2,40 M56,6 L56,40", 8)
    slats = union(box(-88, y, 168, 11, 5) for y in (-12, 2))
    cord = flat(line("M86,2 C120,-10 128,30 150,34", 4), BROWN.dark)
    return solid(posts + runner, RED, relief=3) + solid(slats, WOOD, relief=3) + cord


def kite():
    """About its middle, with a tail of bows."""
    sail = polygon([(0, -84), (58, -14), (0, 84), (-58, -14)], 6)
    panels = flat(path("M0,-100 L100,-14 0,-14") + path("M0,-14 L-100,-14 0,110"), YELLOW.base)
    rods = flat(line("M0,-84 L0,84 M-58,-14 L58,-14", 4), BROWN.dark, 0.7)
    tail = flat(line("M0,84 C22,110 10,122 0,140 C-20,162 0,176 10,196 C22,216 -6,226 -4,250", 4), INK.base)
    bow = polygon([(0, 0), (18, -10), (18, 10)], 3).paired().turned(14)
    for x, y, colour in ((10, 122, TEAL), (-10, 160, PINK), (14, 198, BLUE), (-4, 236, GREEN)):
        tail += solid(bow, colour, relief=2).moved(x, y)
    return tail + solid(sail, RED, panels, rods)


def bicycle(passenger):
    """About the pedals; the passenger sits in the basket."""
    spokes = flat(line("M0,-40 L0,40", 2.6).around(3), GREY.dark)
    wheel = flat(ring(0, 0, 43, 43, 9), INK.base) + spokes + solid(circle(0, 0, 6), GREY, relief=2)
    frame = line("M-70,0 L-30,-64 L44,-64 L0,0 L-70,0 M0,0 L-34,-76 M66,0 L40,-84", 8)
    saddle = path("M-54,-82 Q-34,-90 -14,-82 L-14,-78 Q-34,-72 -54,-78", 4)
    weave = line("M62,-86 L62,-50 M78,-86 L78,-50 M94,-86 L94,-50 M46,-74 L110,-74 M46,-60 L110,-60", 3)
    return stack(
        placed(wheel, (-70, 0), (66, 0)),
        solid(frame, TEAL, relief=3),
        solid(line("M40,-84 L36,-94 L18,-98", 7), GREY, relief=2),
        solid(saddle, BROWN, relief=3),
        passenger.moved(77, -122),
        solid(path("M46,-88 L108,-88 100,-44 54,-44", 5), WOOD, flat(weave, WOOD.dark)),
    )


def paddler(motif, colour, height):
    """An animal in a swim ring. `height` is how far down it can be seen."""
    stripes = flat(union(box(x - 9, -40, 18, 80) for x in (-46, 0, 46)), WHITE)
    tube = solid(ring(0, 0, 52, 18, 20), colour, stripes, relief=4)
    swimmer = clip(box(-130, -130, 260, 130 + height), motif()).at(0, 4 - 0.6 * height, 0.6)
    waves = flat(line("M-78,26 Q-66,18 -54,26 M54,28 Q66,20 78,28", 4.4), WHITE)
    return tube + swimmer + clip(box(-90, 0, 180, 60), tube) + waves


def parasol():
    """With a towel below it."""
    edge = "Q86,-152 70,-140 Q52,-152 35,-140 Q18,-152 0,-140 Q-18,-152 -35,-140 Q-52,-152 -70,-140 Q-86,-152 -104,-140"
    canopy = path(f"M-104,-140 C-96,-226 96,-226 104,-140 {edge}", 3)
    stripes = path("M-70,-136 C-60,-190 -30,-210 0,-212 C-20,-200 -34,-180 -35,-136")
    stripes += path("M0,-136 L0,-212 C20,-200 34,-180 35,-136")
    stripes += path("M70,-136 C66,-190 40,-206 10,-212 L110,-212 110,-136")
    bands = flat(line("M-60,-8 L-80,28 M-20,-8 L-26,28 M22,-8 L30,28 M54,-8 L72,28", 8), WHITE)
    return stack(
        solid(path("M-70,-4 L58,-4 78,24 -92,24", 4), BLUE, bands, relief=3),
        solid(line("M0,0 L0,-150", 8), WOOD, relief=2),
        solid(canopy, RED, flat(stripes, WHITE)),
    )


def beach_ball():
    """About its middle, some 100 wide."""
    panels = flat(path("M0,-52 C30,-22 30,22 0,52 L60,52 60,-52"), RED.base)
    panels += flat(path("M0,-52 C-26,-22 -26,22 0,52 L-12,52 C-56,22 -56,-22 -12,-52"), BLUE.base)
    return solid(circle(0, 0, 48), YELLOW, panels, motifs.gloss(-20, -28, 0.9))


def ladder():
    rungs = union(line(f"M{-0.12 * y - 12},{-y} L{0.12 * y + 12},{-y}", 7) for y in (20, 52, 84, 116, 148)).scaled(
        0.8, 1
    )
    return solid(rungs, WOOD, relief=2) + solid(line("M-23,8 L-15,-180 M23,8 L15,-180", 9), WOOD, relief=3)


def basket(content):
    weave = line("M-90,-30 L90,-30 M-90,-10 L90,-10", 4)
    weave += line("M-56,-60 L-48,20 M-28,-60 L-24,20 M0,-60 L0,20 M28,-60 L24,20 M56,-60 L48,20", 4)
    body = solid(path("M-76,-52 L76,-52 62,14 -62,14", 8), WOOD, flat(weave, WOOD.dark, 0.8))
    return content + body + solid(line("M-78,-52 L78,-52", 13), WOOD, relief=3)


def leaf(colour, angle=0):
    """About its middle."""
    return solid(motifs.LEAF.centred().turned(angle), colour, relief=2)


def leaf_pile():
    heap = solid(path("M-118,8 C-106,-40 -60,-78 -8,-82 C50,-80 100,-40 118,8", 6), ORANGE)
    places = [(x, y) for y in range(-66, 12, 16) for x in range(-112, 113, 25) if abs(x) < 112 + 0.75 * y]
    for i, (x, y) in enumerate(places):
        heap += leaf((ORANGE, BROWN, YELLOW, RED)[i * 7 % 4], 67 * i).at(x + 7 * (i % 3), y, 0.62)
    return heap


def rake():
    """Hangs from the origin, with its head up."""
    tines = union(line(f"M0,0 Q{x},-11 {x},-37", 4) for x in range(-33, 34, 13)) + line("M-33,-13 L33,-13", 6)
    return solid(line("M0,0 L0,170", 8), WOOD, relief=2) + solid(tines, GREEN, relief=1)


def lantern(colour):
    """Hangs from the origin."""
    glow = wash(circle(0, 14, 42), (0, sheer(YELLOW.light, 0.85)), (1, sheer(YELLOW.light, 0)), radial=True)
    light = flat(ellipse(0, 14, 7, 10), YELLOW.light)
    return stack(
        glow, solid(box(-6, -5, 12, 7, 2), BROWN, relief=1), solid(ellipse(0, 14, 14, 15), colour, light, relief=3)
    )


def snowman():
    arm = solid(line("M52,-92 L104,-120 M86,-110 L94,-132", 7), BROWN, relief=2)
    hat = solid(path("M-28,-204 L-26,-246 26,-246 28,-204", 5), INK, flat(box(-40, -220, 80, 11), RED.base))
    scarf = line("M-34,-122 Q0,-104 34,-122", 17) + line("M22,-114 L32,-76", 16)
    return stack(
        arm.paired(),
        solid(circle(0, -34, 66), SNOW),
        solid(circle(0, -88, 52), SNOW, flat(dots(5, (0, -84), (0, -62)), INK.base)),
        solid(circle(0, -156, 42), SNOW),
        solid(box(-44, -206, 88, 12, 5), INK, relief=2) + hat,
        flat(dots(5, (-16, -170), (16, -170)) + line("M-14,-140 Q0,-128 14,-140", 3.6), INK.dark),
        solid(path("M0,-160 L34,-152 0,-146", 3), ORANGE, relief=2),
        solid(scarf, RED, flat(line("M16,-90 L44,-96", 6), WHITE), relief=3),
    )
