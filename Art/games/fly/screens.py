"""Mock-ups of the fly game's screen: waves of each kind of monsters, and the three bosses."""


def _world(stage, *tiles):
    """The sky; each tile is the number of a back object and its left edge."""
    return stage.put(("back_00", 0, 0), *((f"back_object_{number:02d}", x, 0) for number, x in tiles))


def _hero(stage, look, x, y, beat, fever=False):
    """Picture and wing as the scene lays them; x and y are the picture's corner."""
    wing_x, wing_y = ((48, 74), (35, 77), (14, 91), (53, 83))[look - 1]
    picture, wing = ("main_fever", "main_feverl_wing") if fever else ("main_normal", "main_normal_wing")
    return stage.put((f"{picture}_{look:02d}", x, y), (f"{wing}_{beat:02d}", x + wing_x - 40, y + wing_y - 32))


def _wave(stage, x, kind, numbers):
    """A column of five, as close as they come, each a frame further in its beat."""
    content = ""
    for row, number in enumerate(numbers):
        content += stage.put((f"mon_{kind}_{number:02d}", x, 96 * row))
        content += stage.put((f"mon_{kind}_wing_{row + 1:02d}", x, 96 * row)) if kind != 2 else ""
    return content


def _boss(stage, number, beat):
    wing = stage.put((f"boss_{number:02d}_wing_{beat:02d}", 500, 125)) if number != 2 else ""
    return stage.put((f"boss_{number:02d}", 500, 125)) + wing


def _distance(stage, signs):
    content, x = "", 480
    for sign in reversed(signs):
        x -= {"11": 12, "mm": 36}.get(sign, 26)
        content += stage.put((f"no_{sign}", x, 14))
    return content


def _menu():
    words = (("Play", 100, 390), ("Stop", 400, 390), ("Change Char", 100, 430), ("Change Direct", 400, 430))
    style = 'font-family="sans-serif" font-size="30" fill="#0000FF"'
    return "".join(f'<text x="{x}" y="{y + 28}" {style}>{text}</text>' for text, x, y in words)


def mock_ups(stage):
    moths = _world(stage, (1, -100), (2, 220), (3, 540)) + _hero(stage, 1, 70, 180, 1)
    moths += stage.put(*(("bullet", x, 198) for x in (190, 243, 296)), ("coin", 330, 60), ("present_01", 330, 330))
    moths += _wave(stage, 440, 1, (3, 1, 4, 2, 3)) + _wave(stage, 640, 1, (4, 5, 3, 5, 4))
    moths += _distance(stage, ("03", "04", "05", "mm"))

    others = _world(stage, (5, -60), (4, 260), (1, 580)) + _hero(stage, 2, 60, 60, 3) + _hero(stage, 3, 180, 220, 2)
    others += _wave(stage, 400, 2, range(1, 6)) + _wave(stage, 600, 3, range(1, 6))
    others += stage.put(("present_02", 330, 90), ("present_03", 330, 200), ("coin", 330, 300))

    screens = {"moths": moths, "balloons-beetles": others}
    for number, (look, beat) in enumerate(((4, 1), (1, 1), (3, 2)), 1):
        screen = _world(stage, (3, -200), (2, 120), (5, 440)) + _hero(stage, look, 70, 190, beat, fever=True)
        screen += stage.put(*(("bullet", x, 208) for x in (190, 243, 296, 349))) + _boss(stage, number, beat)
        screens[f"boss-{number}"] = screen + _distance(stage, ("01", "11", "02", "09", "07", "mm"))
    return {name: (800, 480, content + _menu()) for name, content in screens.items()}
