#!/usr/bin/env python3
"""Paints sixteen foods in eight one-colour sets, for levels where only the shape tells them apart.

Run it after changing a food: python3 tools/ArtCheck/one_colour.py
It writes assets/art/set-<colour>-<food>.svg; check.py reports the ones that are out of date.
"""
import re
from pathlib import Path

ART = Path(__file__).resolve().parents[2] / "assets" / "art"

# The foods whose outlines differ most.
FOODS = ["01-prawn", "02-corn", "03-octopus", "05-mushroom", "06-bacon", "07-fish", "08-dango", "09-drumstick",
         "11-cheese", "12-riceball", "13-crab", "14-roll", "15-kebab", "18-melon", "20-sausages", "24-pretzel"]

# Light, base and deep tone.
RAMPS = {
    "brown": ("#E0A070", "#A85A34", "#6B2A1E"),
    "green": ("#B8F26A", "#4CC23A", "#1C7F3A"),
    "orange": ("#FFB27A", "#FF7A3C", "#D9421F"),
    "pink": ("#FF9AD8", "#F0479F", "#B01F7C"),
    "purple-blue": ("#C4B4FF", "#7A5CF0", "#3F2AA8"),
    "red": ("#FF8FA0", "#F0284E", "#A80F46"),
    "white": ("#FFFFFF", "#FFF3DC", "#CFA088"),
    "yellow": ("#FFF29A", "#FFD028", "#E88A0A"),
}
INK = "#3B1430"
# Outline, stick, gloss and the light of the coals look the same on every food.
UNCHANGED = {INK, "#F4C78C", "#FFF", "#FFFFFF", "#FFB067"}


def channels(colour):
    if len(colour) == 4:
        colour = "#" + "".join(c * 2 for c in colour[1:])
    return [int(colour[i:i + 2], 16) for i in (1, 3, 5)]


def mix(a, b, share):
    return "#" + "".join(f"{round(x + (y - x) * share):02X}" for x, y in zip(channels(a), channels(b)))


def repaint(svg, ramp):
    light, base, deep = ramp
    tones = [(0, mix(deep, INK, .6)), (.25, deep), (.5, base), (.8, light), (1, mix(light, "#FFFFFF", .7))]

    def tone(match):
        colour = match.group().upper()
        if colour in UNCHANGED:
            return colour
        red, green, blue = channels(colour)
        brightness = (.3 * red + .59 * green + .11 * blue) / 255
        for (low, dark), (high, bright) in zip(tones, tones[1:]):
            if brightness <= high:
                return mix(dark, bright, (brightness - low) / (high - low))
        return tones[-1][1]

    return re.sub(r"#(?:[0-9A-Fa-f]{6}|[0-9A-Fa-f]{3})\b", tone, svg)


def pictures():
    """Name and content of every picture of the sets."""
    for food in FOODS:
        svg = (ART / f"food-{food}.svg").read_text(encoding="utf-8")
        for colour, ramp in RAMPS.items():
            yield f"set-{colour}-{food[3:]}", repaint(svg, ramp)


if __name__ == "__main__":
    for name, svg in pictures():
        (ART / f"{name}.svg").write_text(svg, encoding="utf-8")
