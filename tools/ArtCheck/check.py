#!/usr/bin/env python3
"""Checks the pictures in assets/art against the house rules (see its README).

Run it from anywhere: python3 tools/ArtCheck/check.py
It prints one line for each faulty file and ends with 1 when there is any.
"""
import re
import sys
import xml.etree.ElementTree as ET
from pathlib import Path

import one_colour

ART = Path(__file__).resolve().parents[2] / "assets" / "art"
MAX_BYTES = 6000
ELEMENTS = {"svg", "defs", "g", "path", "circle", "ellipse", "rect",
            "linearGradient", "radialGradient", "stop", "clipPath"}
SIZES = {"food-": (128, 128), "set-": (128, 128), "token-": (128, 128), "avatar-": (260, 230), "frame-": (260, 260)}


def faults(file: Path):
    text = file.read_text(encoding="utf-8")
    try:
        root = ET.fromstring(text)
    except ET.ParseError as error:
        yield f"unreadable: {error}"
        return

    if not re.fullmatch(r"[a-z0-9]+(-[a-z0-9]+)*", file.stem):
        yield "name is not lower-case with dashes"
    if len(text.encode()) > MAX_BYTES:
        yield f"{len(text.encode())} bytes, at most {MAX_BYTES}"

    nodes = list(root.iter())
    foreign = {n.tag.split("}")[-1] for n in nodes} - ELEMENTS
    if foreign:
        yield f"elements {sorted(foreign)}"
    if re.search(r"\b(class|style|href)=", text):
        yield "class, style or link"
    if re.search(r"\d\.\d{3}", text):
        yield "numbers with more than two decimals"
    # The engine reads the corners of stretchable pictures from their first comment.
    if "liced" in text and not re.search(r"<!-- Sliced: corners \d+( wide,?( and)? \d+ high)?\b", text):
        yield "corners that the engine cannot read"
    # Our outlines are ink: plain black looks like a hole beside them.
    if re.search(r'"(#000|#000000|black)"', text):
        yield "pure black"

    ids = [n.get("id") for n in nodes if n.get("id")]
    double = {i for i in ids if ids.count(i) > 1}
    if double:
        yield f"double ids {sorted(double)}"
    used = set(re.findall(r"url\(#([\w-]+)\)", text))
    paints = {n.get("id") for n in nodes if n.tag.endswith(("Gradient", "clipPath"))}
    if paints - used:
        yield f"unused {sorted(paints - used)}"
    if used - paints:
        yield f"missing {sorted(used - paints)}"

    box = [float(v) for v in (root.get("viewBox") or "").split()]
    if len(box) != 4 or box[:2] != [0, 0]:
        yield "viewBox must start at 0 0"
        return
    for prefix, size in SIZES.items():
        if file.stem.startswith(prefix) and tuple(box[2:]) != size:
            yield f"is {box[2]:g}x{box[3]:g}, this group is {size[0]}x{size[1]}"


def main():
    files = sorted(ART.glob("*.svg"))
    sets = dict(one_colour.pictures())
    bad = 0
    for file in files:
        found = list(faults(file))
        if file.stem in sets and file.read_text(encoding="utf-8") != sets[file.stem]:
            found.append("older than its food, run one_colour.py")
        if found:
            bad += 1
            print(f"{file.name}: {'; '.join(found)}")
    print(f"{len(files)} pictures, {bad} faulty")
    return 1 if bad or not files else 0


if __name__ == "__main__":
    sys.exit(main())
