"""Mock-ups of the block game's screens."""

from tool.previews import transformed

DIMMER = '<rect width="960" height="640" opacity="0.49"/>'


def _pieces(stage, pack, picture, places, scale=1):
    """Each place is a kind and its top-left corner."""
    return stage.put(*((f"pack{pack}/{kind:03d}_{picture:02d}", x, y, scale) for kind, x, y in places))


def _blocks(stage, pack, places, scale=1):
    return _pieces(stage, pack, 1, places, scale) + _pieces(stage, pack, 0, places, scale)


def _title_screens(stage):
    put = stage.put

    def centred(margin, content):
        return transformed(f"translate({margin})", content)

    clouds = put(
        *((f"cloud_0{i}", *at) for i, at in enumerate(((7, 359), (167, 291), (330, 378), (633, 288), (875, 365)), 1))
    )
    clouds += put(*((f"main_particle_0{i}", 130 * i, 150 + 150 * (i % 2), 0.8) for i in range(1, 6)))
    sky, mascot = put(("bg_up", 0, 0), ("bg_ef", 0, 0)), put(("funny_01", 342, 212))
    default = put(("block", 452, 63), ("tumble", 51, 69), ("block_000", 0, 0), ("tab", 334, 489), ("footer", 296, 596))
    wide_land = put(("bg_down_5G_01", 0, 217), ("bg_down_5G_02", 1024, 217))
    wide = put(("block_5G", 527, 32), ("tumble_5G", 45, 40), ("block_000_5G_01", 0, 0), ("block_000_5G_02", 1024, 0))
    wide += put(("tab_5G", 347, 480), ("footer_5G", 355, 571))
    phone = put(("bg_up_android", 0, 0), ("bg_ef_android", 0, 0), ("bg_down_android", 0, 153))
    phone += put(("block_android", 372, 28), ("tumble_android", 35, 33), ("block_000_android", 0, 0))
    phone += put(("tab", 254, 368), ("footer", 215, 441))
    white = '<rect width="960" height="640" fill="white"/>'
    return {
        "logo": (960, white + put(("logo_5G_01", 323, 166), ("logo_5G_02", 267, 608))),
        "title": (960, sky + put(("bg_down", 0, 214)) + clouds + default + mascot),
        "title-wide": (
            1136,
            transformed("scale(1.184 1)", sky) + wide_land + centred(88, clouds) + wide + centred(88, mascot),
        ),
        "title-phone": (1422, transformed("scale(1.778 1.334)", phone) + centred(231, clouds + mascot)),
    }


def _select_screens(stage):
    put = stage.put

    def card(number, talks):
        stem = f"pack_0{number}"
        toys = put((f"{stem}_02_S" if talks else f"{stem}_02", 0, 0), (f"{stem}_01", 0, 142))
        price = put(("pack_egg", 138, 298), ("X", 174, 310), ("num_01", 196, 309), ("num_05", 217, 309))
        return toys + (put((f"{stem}_S", 34, 200)) if talks else "") + price

    def shelf(*cards):
        slots = ((-70, 271, 0.6), (126, 271, 0.6), (323, 112, 1), (646, 271, 0.6), (842, 271, 0.6))
        screen = put(("bg", 0, 79), ("topbar", 0, 0), ("pack_ef", 269, 80))
        for (x, y, scale), pack in zip(slots, cards):
            screen += transformed(f"translate({x} {y}) scale({scale})", card(*pack))
        screen += put(("downbar", 0, 434), ("title", 333, 15), ("downlogo", 308, 559), ("game1_01", 16, 529))
        screen += put(("game2_01", 692, 529), ("egg", 16, 14), ("X", 59, 30), ("num_un", 81, 29), ("arrow_01", 12, 129))
        return screen + transformed("translate(960) scale(-1 1)", put(("arrow_03", 12, 129)))

    first = shelf((5, False), (6, False), (1, False), (2, False), (2, True))
    popup = first + DIMMER + put(("box", 204, 98))
    return {
        "select": (960, first),
        "select-talking": (960, shelf((3, False), (3, True), (2, True), (4, True), (4, False))),
        "welcome": (960, popup + put(("join_con", 242, 147), ("gift_01", 346, 387))),
        "review": (960, popup + put(("write_con", 242, 147), ("no_01", 270, 387), ("write_01", 484, 387))),
    }


def _play_screens(stage):
    put = stage.put
    board, home = put(("block_bg", 0, 0)), put(("home_01", 876, 3))
    bar = board + put(("game_top", 0, 0)) + home

    block = board + home + _pieces(stage, 2, 4, ((2, 25, 176), (5, 625, 176))) + _pieces(stage, 2, 3, ((4, 325, 176),))
    block += _blocks(stage, 2, ((5, -34, -34), (2, 445, 386))) + put(("particle_04", 355, 209))

    scroll = bar + put(("game1_title_01", 19, 13), ("game2_title_02", 19, 59)) + _pieces(stage, 8, 4, ((3, 323, 74),))
    scroll += put(("gear", 0, 329), ("gear", 762, 329), ("belt_shadow", 0, 337))
    scroll += put(*(("belt", x, 360) for x in range(-20, 960, 54)))
    scroll += _blocks(stage, 8, ((6, 13, 357), (4, 323, 357), (3, 633, 357)))

    line = bar + put(("game2_title_01", 19, 13), ("game1_title_02", 19, 59))
    line += _pieces(stage, 4, 4, zip((1, 3, 7), (84, 381, 678), (90,) * 3), 0.7)
    line += _blocks(stage, 4, list(zip((7, 1, 3), (84, 381, 678), (444,) * 3)), 0.7)
    pegs = [(x, y) for x in (156, 453, 750) for y in (266, 405)]
    line += put(*(("point_01", x, y) for x, y in pegs))
    line += transformed("translate(185 299.5) rotate(25) scale(32.8 2)", put(("line_01", 0, -5), ("line_02", 0, -14)))
    line += put(*(("point_03" if i in (0, 3) else "point_02", x + 15, y + 14) for i, (x, y) in enumerate(pegs)))

    dimmed = block + DIMMER
    light, mascot = put(("ef", 38, 0)), put(("funny_01", 342, 104))
    confetti = put(*((f"particle_0{1 + i % 3}", 90 + 70 * i, 60 + i * 53 % 110, 0.6) for i in range(11)))
    buttons = put(("result_home_01", 203, 325), ("result_replay_01", 388, 325), ("result_next_01", 573, 325))
    screens = {
        "block": block,
        "scroll": scroll,
        "line": line,
        "start": dimmed + light + put(("start", 107, 256), ("packname_03", 366, 470)) + mascot,
        "good": dimmed + put(("good", 180, 178), ("packname_01", 366, 319), ("num5_02", 366, 348)),
        "great": dimmed + put(("great", 180, 178), ("packname_08", 275, 319), ("num8_05", 366, 348)) + confetti,
        "retry": dimmed + light + put(("result_box", 134, 256)) + buttons + mascot,
    }
    return {name: (960, content) for name, content in screens.items()}


def mock_ups(stage):
    screens = _title_screens(stage) | _select_screens(stage) | _play_screens(stage)
    return {name: (width, 640, content) for name, (width, content) in screens.items()}
