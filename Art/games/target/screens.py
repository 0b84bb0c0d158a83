"""Mock-ups of the target game's screens."""

_CELLS = {"number_time": (24, 44), "number_score": (30, 44), "number_combo": (36, 50), "number_old_score": (26, 44)}


def _cell(stage, name, index, width, height, x, y):
    """One of the ten that a column holds."""
    return f'<svg x="{x}" y="{y}" width="{width}" height="{height}">{stage.put((name, 0, -height * index))}</svg>'


def _number(stage, name, value, right, y):
    width, height = _CELLS[name]
    digits = enumerate(reversed(str(value)), 1)
    return "".join(_cell(stage, name, int(digit), width, height, right - width * place, y) for place, digit in digits)


def _field(stage, targets):
    """`targets` has hole, frame and how far it is up, from 0 to 1."""
    content = stage.put(("game_bg4", 0, 0))
    for row, (strip, top) in enumerate((("game_lb01", 349), ("game_lb02", 485), ("game_lb03", 621))):
        for hole, name, share in targets:
            if hole // 3 == row:
                content += stage.put((name, 34 + 150 * (hole % 3), 367 + 140 * row - 130 * share))
        content += stage.put((strip, 0, top))
    return content


def _play(stage):
    put = stage.put
    bar = put(("bar_time", 0, 0), ("g_bt_pause", 410, 21), ("sound_on", 418, 122))
    bar += _number(stage, "number_time", 37, 98, 43) + _number(stage, "number_score", 1284, 344, 43)
    targets = (
        (0, "game_dd01", 1), (1, "game_rb01", 1), (2, "game_da01", 0.55), (3, "game_dk01", 1), (4, "game_dx03", 1),
        (5, "game_db01", 1), (6, "game_da01", 0.3), (7, "game_dd02", 0.8), (8, "game_rb02", 1),
    )  # fmt: skip
    x, y = 242, 420  # the touch
    hammer = f'<g transform="translate({x + 125} {y - 50}) rotate(-90)">{put(("bbongmangchi_b2", -55, -180))}</g>'
    combo = put(("combo", 224, 134)) + _number(stage, "number_combo", 12, 224, 134)
    hit = put(("game_star01", 159, 370)) + _cell(stage, "plusnum", 3, 70, 44, 207, 350)
    return _field(stage, targets) + bar + combo + hit + hammer


def mock_ups(stage):
    put = stage.put
    empty, sound = _field(stage, ()), put(("sound_on", 418, 122))
    lobby = put(("m_bg_sky", -200, 0), ("m_bg_grd2", 0, 0), ("m_bg_logo", 16, 50), ("m_bt_play_01", 107, 421))
    lobby += put(("m_bt_ranking_01", 107, 541), ("m_bt_how_02", 117, 651), ("exit", 410, 645))
    modes = put(("modeselect", 93, 34), ("mode01", 29, 135), ("mode02", 29, 343), ("mode03_1", 29, 552))
    levels = put(("levelselect", 106, 143), ("level_easy01", 29, 215), ("level_normal01", 29, 323))
    playing = _play(stage)
    lives = put(("bar_survival", 0, 0), ("hammer02", 87, 45), ("g_bt_pause", 410, 21), ("sound_off", 418, 122))
    lives += _number(stage, "number_score", 42, 344, 43)
    pause = put(("menu_bg", 19, 302), ("g_bt_menu", 72, 388), ("g_bt_resume", 186, 388), ("g_bt_replay", 303, 388))
    result = put(("menu_bg2", 19, 71), ("g_bt_ranking", 72, 491), ("g_bt_menu", 186, 491), ("g_bt_replay", 303, 491))
    result += _number(stage, "number_score", 1284, 383, 180)
    for place, best in enumerate((1284, 960, 71)):
        result += _number(stage, "number_old_score", best, 277, 322 + 54 * place)
    tags = put(("result_time", 45, 55), ("result_normal", 245, 55), ("bestscore", 390, 67))
    screens = {
        "start": put(("default", 0, 0), ("grade", 390, 0)),
        "lobby": lobby,
        "how-to": put(("howtoplay", 0, 0), ("m_bt_back_help", 16, 17)),
        "modes": empty + sound + modes + put(("mode03_2", 29, 661)),
        "levels": empty + sound + levels + put(("level_hard02", 29, 435), ("m_bt_back", 16, 17)),
        "countdown": empty + lives + put(("count3", 211, 139)),
        "play": playing,
        "pause": playing + pause,
        "over": empty + lives + put(("gameover", 0, 300)),
        "result": empty + sound + result + tags,
    }
    return {name: (480, 800, content) for name, content in screens.items()}
