"""What each month does to the garden. The cat is in every picture, each time better hidden."""

from games.calendar import things
from games.calendar.garden import ICE, TREE, Season, cloud, scattered, sun
from games.calendar.things import BLOSSOM, SNOW, peeping_cat, placed, shadow, without_face
from look import motifs
from look.palette import (
    BLUE,
    BROWN,
    CREAM,
    GREEN,
    GREY,
    INK,
    ORANGE,
    PINK,
    PURPLE,
    RED,
    TEAL,
    WHITE,
    WOOD,
    YELLOW,
    mix,
)
from pieces import animals, fruit
from vector.drawing import Colour, clip, flat, solid, stack
from vector.shape import box, circle, dots, ellipse, line, path, ring, union

_LAND = (-430, 110, 430, 460)
_EVERYWHERE = (-430, -500, 430, 460)

_SUMMER_SKY = (mix(BLUE.base, BLUE.light, 0.4), mix(BLUE.light, WHITE, 0.6))
_MEADOW = (mix(GREEN.light, GREEN.base, 0.45), mix(GREEN.base, GREEN.dark, 0.12))
_SUMMER_LEAVES = Colour(mix(GREEN.base, GREEN.dark, 0.1), GREEN.light, GREEN.dark)


def _clouds(*places, paint=WHITE):
    return stack(*(cloud(*place, paint=paint) for place in places))


def _snowfall():
    flakes = ((5, 46, 4.6), (6, 23, 7))
    return stack(*(scattered(seed, count, _EVERYWHERE, flat(circle(0, 0, r), WHITE, 0.9)) for seed, count, r in flakes))


def _fallen_leaves(*colours):
    return stack(*(scattered(31 + i, 15, _LAND, things.leaf(c, 70 * i).scaled(0.36)) for i, c in enumerate(colours)))


def _sledge_ride():
    tracks = line("M-430,330 C-330,322 -280,316 -222,300 M-430,346 C-330,340 -260,330 -210,316", 5)
    return stack(
        flat(tracks, SNOW.dark, 0.4),
        shadow(-150, 296, 220),
        animals.cat().at(-170, 166, 0.98),
        things.sledge().moved(-156, 254),
    )


def _snowdrops():
    patches = (
        (-330, 150, 90), (-240, 300, 130), (330, 300, 110), (-60, 380, 90),
        (180, 350, 80), (-20, 112, 60), (290, 112, 90), (-300, 420, 90),
    )  # fmt: skip
    melting = union(ellipse(x, y, width, width / 6) for x, y, width in patches)
    places = (
        (-238, 276, 0.9), (-184, 262, 0.84), (-104, 268, 0.86), (-214, 306, 1.05), (-156, 300, 1), (-98, 304, 1),
        (-250, 318, 0.9), (-48, 322, 0.84), (190, 300, 0.86), (228, 312, 1), (152, 316, 0.8),
    )  # fmt: skip
    return stack(
        flat(melting.grown(3), SNOW.dark, 0.5) + flat(melting, SNOW.base),
        shadow(-148, 274, 130),
        animals.cat().at(-156, 188, 0.92),
        placed(things.snowdrop(), *places),
    )


def _wind():
    gusts = line("M-250,-210 C-200,-230 -150,-190 -100,-210 C-80,-222 -96,-240 -108,-228", 5)
    gusts += line("M110,-232 C160,-252 200,-214 250,-234 M-420,-330 C-360,-352 -300,-310 -240,-330", 5)
    gusts += line("M180,-400 C240,-420 290,-380 340,-400 M-200,-430 C-150,-446 -110,-416 -60,-430", 5)
    return flat(gusts, WHITE, 0.9) + _clouds((-210, -250, 0.8), (230, -300, 0.9), (-330, -420), (80, -440), (390, -190))


def _cat_behind_trunk():
    return clip(box(0, -130, 200, 260), animals.cat()).at(TREE[0] + 12, TREE[1] - 52, 0.62)


def _kite_flying():
    crocuses = stack(
        *(scattered(s, 11, (-270, 262, 270, 440), things.crocus(c)) for s, c in ((11, PURPLE), (12, YELLOW)))
    )
    string = flat(line("M-14,-190 C20,-90 90,0 146,34", 3.6), CREAM.base)
    return crocuses + string + things.kite().at(-14, -212, 0.84, -16)


def _rainbow():
    colours = (RED, ORANGE, YELLOW, GREEN, BLUE, PURPLE)
    bands = (flat(ring(-30, 30, 330 - 16 * i, 330 - 16 * i, 17), c.light, 0.8) for i, c in enumerate(colours))
    return stack(*bands) + _clouds((-180, -330), (210, -300, 0.9), (60, -430, 0.8), (-370, -240, 0.9))


def _cat_in_blossom():
    blossom = flat(circle(0, -6, 5.5).around(5), WHITE) + flat(circle(0, 0, 3.8), PINK.dark)
    places = (
        (-70, -186), (-34, -214), (6, -232), (48, -210), (78, -178), (-90, -146),
        (-48, -152), (76, -132), (42, -166), (-8, -120), (30, -120), (-52, -116),
    )  # fmt: skip
    bough = solid(dots(17, (-34, -128), (-8, -120), (18, -128), (40, -132), (-52, -136)), BLOSSOM, relief=4)
    return placed(blossom, *places) + peeping_cat(30).at(-2, -166, 0.62) + bough


def _tulips():
    bed = (
        (-236, 270, RED), (-192, 282, YELLOW), (-146, 272, PINK), (-102, 284, RED),
        (-214, 310, PURPLE), (-168, 316, RED), (-124, 312, YELLOW),
    )  # fmt: skip
    petal = flat(ellipse(0, 0, 6, 3.8, 30), BLOSSOM.base)
    petals = scattered(21, 40, (10, 90, 280, 300), petal) + scattered(22, 30, _LAND, petal)
    return petals + stack(*(things.tulip(colour).at(x, y, 1.35) for x, y, colour in bed))


def _bicycle():
    daisies = scattered(61, 26, (-430, 262, 430, 450), things.daisy())
    return daisies + shadow(-158, 296, 220) + things.bicycle(peeping_cat(38).scaled(0.56)).at(-158, 250, 1.02)


def _strawberries():
    bed = flat(box(-272, 268, 252, 62, 28), BROWN.dark, 0.85) + flat(box(-268, 270, 244, 52, 24), BROWN.base)
    berries = (
        (-244, 282, 0.34, 12), (-196, 292, 0.42, -10), (-148, 278, 0.36, 8), (-104, 294, 0.42, -8),
        (-56, 280, 0.34, 10),
    )  # fmt: skip
    return stack(
        bed,
        peeping_cat(44).at(-178, 196, 0.62),
        placed(things.strawberry_plant(), (-218, 262, 1.3), (-148, 256, 1.3), (-78, 262, 1.3)),
        placed(things.white_blossom(), (-234, 232), (-166, 222), (-122, 236), (-60, 236)),
        placed(without_face(fruit.strawberry), *berries),
    )


def _paddling():
    return stack(
        peeping_cat(30).at(238, 122, 0.5),
        placed(things.reeds(), (222, 164), (250, 176, 0.9)),
        things.paddler(animals.rabbit, PINK, 40).at(60, 186, 0.92),
        things.paddler(animals.bear, YELLOW, 22).at(160, 212, 0.95),
        shadow(-166, 306, 170),
        things.parasol().moved(-164, 286),
        things.beach_ball().at(-56, 290, 0.54),
    )


def _sunflowers():
    """One of them isn't."""
    row = (
        (-236, 296, 186), (-142, 296, 200), (-188, 304, 142), (-88, 306, 120), (-234, 314, 92), (-144, 318, 76),
        (236, 314, 130), (184, 322, 82),
    )  # fmt: skip
    cat = peeping_cat(40).at(0, 2, 0.46)
    return stack(*(things.sunflower(height, cat if height == 142 else None).moved(x, y) for x, y, height in row))


def _apples_in_tree():
    places = ((-70, -180), (-40, -136), (-14, -204), (30, -170), (66, -196), (76, -142), (6, -132), (-86, -146))
    apple = without_face(fruit.apple).scaled(0.19)
    return placed(apple, *((x, y, 1, 20 * (i % 3 - 1)) for i, (x, y) in enumerate(places)))


def _apple_harvest():
    apple = without_face(fruit.apple)
    cat = peeping_cat(8).at(2, -82, 0.62)
    back, front = placed(apple, (-48, -62, 0.4), (50, -60, 0.4)), placed(apple, (-20, -56, 0.4), (24, -54, 0.4, 12))
    return stack(
        shadow(-158, 302, 170),
        things.basket(back + cat + front).at(-158, 284, 1.05),
        placed(apple, (-54, 306, 0.32), (0, 284, 0.32, 20), (-254, 312, 0.32, -14)),
    )


def _pumpkins():
    return stack(
        _fallen_leaves(ORANGE, RED, YELLOW),
        shadow(-162, 308, 250),
        peeping_cat(-22).at(-154, 222, 0.8),
        things.cat_tail().at(-66, 250, 0.9),
        things.pumpkin(ORANGE).at(-168, 246, 1.2),
        things.pumpkin(YELLOW).at(-234, 284, 0.72),
        things.pumpkin(ORANGE).at(-90, 282, 0.86),
        things.pumpkin(ORANGE).at(224, 290, 0.7),
        things.pumpkin(YELLOW).at(176, 306, 0.5),
    )


def _fog():
    banks = (
        (-160, -84, 0.8), (220, -110, 0.7), (90, -24, 0.9), (-260, 40, 0.7),
        (260, 112, 0.7), (-120, -270, 0.6), (200, -380, 0.6), (-60, 370, 0.6),
    )  # fmt: skip
    return stack(*(flat(ellipse(x, y, 330, 22), WHITE, opacity, blur=16) for x, y, opacity in banks))


def _raking():
    return stack(
        _fog(),
        _fallen_leaves(BROWN, ORANGE),
        shadow(-148, 304, 250),
        things.rake().at(-22, 120, 1, 16),
        peeping_cat(-20).at(-160, 242, 0.72),
        things.cat_tail().at(-92, 238, 0.9, -10),
        things.leaf_pile().moved(-148, 290),
    )


def _night():
    moon = path("M22,-44 C-54,-48 -60,44 2,44 C20,44 32,36 40,24 C-4,32 -24,-18 22,-44", 3)
    stars = scattered(51, 40, (-430, -500, 430, -130), flat(motifs.TWINKLE.scaled(0.24), YELLOW.light, 0.9))
    return stars + flat(moon, YELLOW.light).at(30, -262, 0.9)


def _lantern_string():
    """From the roof to the tree, with the cat behind the window."""
    silhouette = flat(path("M-131,31 L-131,4 -124,10 -113,10 -106,4 -106,31", 1), INK.base)
    cat = clip(box(-132, -4, 34, 34, 3), silhouette + flat(dots(2.2, (-124, 19), (-113, 19)), YELLOW.light))
    lamps = ((-38, 2, YELLOW), (0, 14, RED), (38, 10, TEAL), (72, -8, ORANGE))
    wire = flat(line("M-66,-30 C-30,26 40,30 92,-22", 4), INK.base)
    return cat + wire + stack(*(things.lantern(colour).at(x, y, 0.8) for x, y, colour in lamps))


def _snowman():
    lamps = things.lantern(RED).at(-260, 184, 1.2) + things.lantern(YELLOW).at(-60, 184, 1.2)
    return shadow(-158, 304, 160) + things.snowman().at(-160, 296, 0.96) + lamps


SEASONS = (
    Season(
        focus=(-165, 160),
        sky=(mix(BLUE.base, BLUE.light, 0.6), mix(BLUE.light, WHITE, 0.6)),
        hills=mix(BLUE.light, WHITE, 0.55),
        meadow=(mix(BLUE.light, WHITE, 0.72), mix(BLUE.light, WHITE, 0.88)),
        snowy=True,
        water=ICE,
        lit=True,
        near=_sledge_ride,
        air=_snowfall,
    ),
    Season(
        focus=(-152, 222),
        sky=(mix(GREY.light, PURPLE.light, 0.45), mix(PURPLE.light, WHITE, 0.75)),
        hills=mix(GREY.light, TEAL.light, 0.4),
        meadow=(mix(GREEN.light, WOOD.light, 0.5), mix(GREEN.base, WOOD.base, 0.45)),
        lit=True,
        sky_things=lambda: _clouds(
            (-180, -230, 1.1), (60, -290), (-330, -330), (230, -400, 1.2), (-100, -430), (380, -220)
        ),
        near=_snowdrops,
    ),
    Season(
        focus=(-20, -215),
        sky=_SUMMER_SKY,
        hills=mix(TEAL.light, WHITE, 0.2),
        meadow=(mix(GREEN.light, YELLOW.light, 0.3), mix(GREEN.base, GREEN.light, 0.35)),
        sky_things=_wind,
        far=_cat_behind_trunk,
        near=_kite_flying,
    ),
    Season(
        focus=(138, -66),
        sky=(mix(BLUE.light, GREY.light, 0.3), mix(BLUE.light, WHITE, 0.7)),
        hills=mix(GREEN.light, TEAL.light, 0.4),
        meadow=_MEADOW,
        leaves=BLOSSOM,
        sky_things=_rainbow,
        in_tree=_cat_in_blossom,
        near=_tulips,
    ),
    Season(
        focus=(-130, 200),
        sky=_SUMMER_SKY,
        hills=mix(TEAL.light, GREEN.light, 0.4),
        meadow=_MEADOW,
        leaves=Colour(mix(GREEN.light, GREEN.base, 0.5), mix(GREEN.light, WHITE, 0.4), GREEN.dark),
        sky_things=lambda: sun(40, -250, 0.9) + _clouds((-200, -270, 0.8), (240, -330, 0.9), (-60, -420), (-360, -200)),
        near=_bicycle,
    ),
    Season(
        focus=(-152, 236),
        sky=_SUMMER_SKY,
        hills=mix(TEAL.light, GREEN.light, 0.6),
        meadow=_MEADOW,
        leaves=_SUMMER_LEAVES,
        sky_things=lambda: sun(20, -270, 1) + _clouds((-220, -300, 0.9), (200, -420), (-350, -210, 0.8), (380, -260)),
        near=_strawberries,
    ),
    Season(
        focus=(110, 185),
        sky=(mix(BLUE.base, BLUE.dark, 0.08), mix(BLUE.light, WHITE, 0.4)),
        hills=mix(GREEN.light, TEAL.base, 0.3),
        meadow=_MEADOW,
        leaves=_SUMMER_LEAVES,
        sky_things=lambda: sun(10, -262, 1.35, YELLOW.base) + _clouds((-320, -400, 0.8)),
        near=_paddling,
    ),
    Season(
        focus=(-166, 170),
        sky=(mix(ORANGE.light, PINK.light, 0.2), YELLOW.light),
        hills=mix(YELLOW.base, GREEN.light, 0.45),
        meadow=(mix(GREEN.light, YELLOW.base, 0.5), mix(GREEN.base, YELLOW.dark, 0.25)),
        leaves=_SUMMER_LEAVES,
        sky_things=lambda: sun(20, -170, 1.5, YELLOW.light)
        + _clouds((-210, -330, 0.9), (200, -400), paint=mix(YELLOW.light, WHITE, 0.5)),
        near=_sunflowers,
    ),
    Season(
        focus=(-154, 202),
        sky=(mix(BLUE.light, BLUE.base, 0.2), mix(BLUE.light, WHITE, 0.8)),
        hills=mix(GREEN.light, WOOD.base, 0.4),
        meadow=(mix(GREEN.light, WOOD.base, 0.35), mix(GREEN.base, WOOD.dark, 0.25)),
        leaves=Colour(mix(GREEN.base, YELLOW.dark, 0.25), YELLOW.light, mix(GREEN.dark, BROWN.dark, 0.2)),
        sky_things=lambda: _clouds((-210, -290, 0.9), (30, -330, 0.8), (240, -420), (-350, -420)),
        in_tree=_apples_in_tree,
        far=lambda: things.ladder().at(TREE[0] - 58, TREE[1] + 14, 1.05, 14),
        near=_apple_harvest,
    ),
    Season(
        focus=(-160, 230),
        sky=(mix(PURPLE.light, BLUE.light, 0.4), mix(ORANGE.light, WHITE, 0.6)),
        hills=mix(ORANGE.light, RED.light, 0.3),
        meadow=(mix(GREEN.light, ORANGE.light, 0.55), mix(GREEN.base, ORANGE.dark, 0.35)),
        leaves=ORANGE,
        lit=True,
        sky_things=lambda: _clouds((-30, -290, 0.9), (230, -400), (-300, -390)),
        near=_pumpkins,
    ),
    Season(
        focus=(-140, 225),
        sky=(GREY.light, mix(GREY.light, WHITE, 0.5)),
        hills=mix(GREY.light, GREY.base, 0.35),
        meadow=(mix(GREY.light, GREEN.light, 0.35), mix(GREEN.base, GREY.base, 0.55)),
        lit=True,
        near=_raking,
    ),
    Season(
        focus=(-160, 120),
        sky=(mix(INK.base, BLUE.dark, 0.6), mix(PURPLE.base, PINK.light, 0.35)),
        hills=mix(PURPLE.light, BLUE.base, 0.35),
        meadow=(mix(BLUE.light, PURPLE.light, 0.5), mix(BLUE.light, WHITE, 0.55)),
        snowy=True,
        water=ICE,
        lit=True,
        sky_things=_night,
        far=_lantern_string,
        near=_snowman,
        air=_snowfall,
    ),
)
