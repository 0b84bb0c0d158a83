"""Packs frames into sheets: a texture and the property list that says where each frame lies on it."""

import plistlib
import subprocess

MAX_SIDE = 2048

# Each frame's outermost texels are repeated around it. Else a stretched or moving sprite samples its neighbours, and
# backgrounds get a seam.
BLEED = 2


def _area(frame):
    return frame.width * frame.height


def _spread(frames, count):
    """`count` sets of frames of about equal area."""
    shares = [{} for _ in range(count)]
    for name in sorted(frames, key=lambda name: -_area(frames[name])):
        min(shares, key=lambda share: sum(map(_area, share.values())))[name] = frames[name]
    return shares


def _rows(frames, max_width):
    """Width and height of the texture and each frame's corner on it, with the tallest frames in the first row."""
    corners, x, y, width, height = {}, 0, 0, 0, 0
    for name in sorted(frames, key=lambda name: -frames[name].height):
        cell_width, cell_height = frames[name].width + 2 * BLEED, frames[name].height + 2 * BLEED
        if x and x + cell_width > max_width:
            x, y = 0, height
        corners[name] = (x + BLEED, y + BLEED)
        x += cell_width
        width, height = max(width, x), max(height, y + cell_height)
    return width, height, corners


def _smallest_layout(frames):
    layouts = (_rows(frames, max_width) for max_width in range(MAX_SIDE, 511, -32))
    fitting = [layout for layout in layouts if max(layout[:2]) <= MAX_SIDE]
    if not fitting:
        raise ValueError(f"these frames don't fit on one sheet: {', '.join(frames)}")
    return min(fitting, key=lambda layout: layout[0] * layout[1])


def _write_png(command, file):
    # Without the chunks that hold dates, the same pictures give the same bytes.
    command += ["-strip", "-define", "png:exclude-chunks=all"]
    # Of the settings tried, these give the smallest files for plain colours.
    for setting in ("level=9", "filter=1", "strategy=0"):
        command += ["-define", f"png:compression-{setting}"]
    subprocess.run([*command, f"PNG32:{file}"], check=True)


def _write_texture(file, frames, width, height, corners):
    command = ["convert", "-limit", "thread", "1", "-size", f"{width}x{height}", "xc:none", "-compose", "Copy"]
    command += ["-virtual-pixel", "edge", "-filter", "point"]
    for name, (x, y) in corners.items():
        frame = frames[name]
        viewport = f"{frame.width + 2 * BLEED}x{frame.height + 2 * BLEED}-{BLEED}-{BLEED}"
        command += ["(", frame.file, "-alpha", "set", "-set", "option:distort:viewport", viewport]
        command += ["-distort", "SRT", "0", "+repage", ")", "-geometry", f"+{x - BLEED}+{y - BLEED}", "-composite"]
    _write_png(command, file)


def write_pictures(folder, frames):
    """Each frame as a file of its own."""
    folder.mkdir(parents=True, exist_ok=True)
    for name, frame in frames.items():
        _write_png(["convert", frame.file], folder / f"{name}.png")


def write_sheets(folder, sheet_names, frames):
    folder.mkdir(parents=True, exist_ok=True)
    for sheet, share in zip(sheet_names, _spread(frames, len(sheet_names))):
        width, height, corners = _smallest_layout(share)
        _write_texture(folder / f"{sheet}.png", share, width, height, corners)
        places = {
            f"{name}.png": {"x": x, "y": y, "width": share[name].width, "height": share[name].height}
            for name, (x, y) in corners.items()
        }
        (folder / f"{sheet}.plist").write_bytes(plistlib.dumps({"texture": f"{sheet}.png", "frames": places}))
