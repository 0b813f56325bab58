"""Draws what lies behind fights and windows, all or those named: blender -b --python backdrops.py -- [PLACE ...]

PLACE is one of backdrops.md, which goes into content/fights, or "practice", the pavilion of those who practise.
"""
import os
import subprocess
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy

import previews
import town_pictures
from files import CONTENT, HERE
from towns import read

MIDDLE, FAR, DOWN, LENS = (20, 16, 0), 28, 36, 50.8  # as the battle window sees its fighters
COLOURS = 255


def fight(name, place, colours):
    town_pictures.build(place, colours, FAR - 21)
    previews.OUT = os.path.join(CONTENT, "fights")
    previews.picture("tex_fight_" + name, (1200, 2000), MIDDLE, FAR, DOWN, lens=LENS)
    picture = os.path.join(previews.OUT, f"tex_fight_{name}.png")
    lighter = ["-evaluate", "multiply", "1.1"]
    subprocess.run(["convert", picture, *lighter, "+dither", "-colors", str(COLOURS), "PNG8:" + picture], check=True)


def practice():
    """Without a floor, on nothing."""
    previews.start()
    for thing in [t for t in bpy.data.objects if t.type == "MESH"]:
        bpy.data.objects.remove(thing)
    scene = bpy.context.scene
    scene.render.film_transparent, scene.render.image_settings.color_mode = True, "RGBA"
    previews.load("pavilion", (0, 0, 0), -10)
    previews.OUT = os.path.join(CONTENT, "ui/art")
    previews.picture("practice", (684, 628), (0, 0, 1.9), 14, 12, width=5)
    scene.render.film_transparent = False


if __name__ == "__main__":
    places, colours = read(os.path.join(HERE, "backdrops.md"))
    for name in sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else ["practice", *places]:
        if name == "practice":
            practice()
        else:
            fight(name, places[name], colours)
