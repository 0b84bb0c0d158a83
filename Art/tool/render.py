"""Turns pictures into PNG files."""

import hashlib
import subprocess
from concurrent.futures import ThreadPoolExecutor
from dataclasses import dataclass
from pathlib import Path

TOOLS = {"rsvg-convert": "librsvg2-bin", "convert": "imagemagick"}  # command: the Debian package that has it


@dataclass(frozen=True)
class Frame:
    """A rendered picture."""

    file: Path
    width: int
    height: int


class Renderer:
    """Renders into a scratch folder, and the same picture only once: the talking packs repeat their twins."""

    def __init__(self, folder, jobs):
        self._folder = Path(folder)
        self._jobs = jobs

    def png(self, svg):
        """The rendered file. An SVG may show earlier files by their bare names."""
        source = self._folder / f"{hashlib.sha1(svg.encode()).hexdigest()}.svg"
        target = source.with_suffix(".png")
        if not target.exists():
            source.write_text(svg, encoding="utf-8")
            subprocess.run(["rsvg-convert", "--output", target, source], check=True)
        return target

    def frames(self, pictures):
        sources = {name: picture.svg() for name, picture in pictures.items()}
        distinct = set(sources.values())
        with ThreadPoolExecutor(self._jobs) as pool:
            files = dict(zip(distinct, pool.map(self.png, distinct)))
        return {name: Frame(files[sources[name]], p.width, p.height) for name, p in pictures.items()}
