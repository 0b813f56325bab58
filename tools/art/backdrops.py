"""Draws what lies behind fights and windows, all or those named: blender -b --python backdrops.py -- [PLACE ...]

PLACE is one of backdrops.md, which goes into content/fights; "manor" lies behind the first lines of the story,
"practice" is the pavilion of those who practise, and "gifts" are those for the first payment.
"""
import os
import subprocess
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy
import numpy

import previews
import town_pictures
from files import CONTENT, HERE
from places import FALLING_PLUM_MANOR, inscription
from shared import Shape, model
from towns import noise, read

MIDDLE, FAR, DOWN, LENS = (20, 16, 0), 28, 36, 50.8  # as the battle window sees its fighters
COLOURS = 255


def save(picture, *changes):
    """With few colours, which makes a quarter of the size."""
    subprocess.run(["convert", picture, *changes, "-colors", str(COLOURS), "PNG8:" + picture], check=True)


def fight(name, place, colours):
    town_pictures.build(place, colours, FAR - 21)
    previews.OUT = os.path.join(CONTENT, "fights")
    previews.picture("tex_fight_" + name, (1200, 2000), MIDDLE, FAR, DOWN, lens=LENS)
    save(os.path.join(previews.OUT, f"tex_fight_{name}.png"), "-evaluate", "multiply", "1.1", "+dither")


def manor(place, colours):
    """It burns, though one sees no flames: the sky glows, and sparks fly."""
    town_pictures.build(place, colours, 10)
    board = Shape()
    board.box((0, -0.22, 3.39), (2.50, 0.06, 0.58), "ink")
    board.box((0, -0.25, 3.39), (2.38, 0.04, 0.48), "gold")
    inscription(board, FALLING_PLUM_MANOR, 3.39, 0.38, -0.28, "ink")
    sign = model("sign", board)
    sign.data.materials[0], sign.location = bpy.data.materials["paint"], (20, 13, 0)  # on its gate
    previews.OUT = os.path.join(CONTENT, "ui/art")
    previews.picture("story_manor", (720, 1560), (20, 19, 3.2), 34, 13, lens=42)
    file = os.path.join(previews.OUT, "story_manor.png")
    image = bpy.data.images.load(file)
    wide, high = image.size
    dots = numpy.array(image.pixels[:], numpy.float32).reshape(high, wide, 4)[::-1, :, :3]
    y, x = numpy.mgrid[0:high, 0:wide]
    chance = numpy.random.RandomState(4)

    def glow(at, size):
        return numpy.exp(-((x - at[0]) / size[0])**2 - ((y - at[1]) / size[1])**2)

    # Where the land ends stand hills, dark before the glow.
    horizon = 600
    hills = horizon - 10 - 34 * noise(2048, 12, 6)[0, :wide] - 12 * noise(2048, 60, 7)[0, :wide]
    like_sky = (abs(dots - dots[5, 5]).max(2) < 0.01) & (y < horizon)  # tiles are so, too
    sky = numpy.logical_and.accumulate(like_sky, axis=0)
    for _ in range(60):  # and what lies below the ends of ridges
        for step in (-1, 1):
            sky |= like_sky & numpy.roll(sky, step, axis=1)
    hill = (sky & (y > hills))[..., None]
    sky = sky[..., None] & ~hill
    smoke = noise(2048, 9, 4)[:high, :wide] * 0.8 + noise(2048, 30, 5)[:high, :wide] * 0.4
    fire = glow((360, horizon), (330, 210)) + 0.7 * (glow((40, 640), (160, 130)) + glow((690, 640), (160, 130)))
    fire = numpy.clip(fire * (0.55 + 0.7 * smoke), 0, 1.3)[..., None]
    shine = 0.55 * glow((360, 760), (420, 260))[..., None]
    dots = numpy.where(sky, dots + fire * (0.85, 0.36, 0.10) + numpy.clip(fire - 0.75, 0, 1) * (0.9, 0.7, 0.3),
                       dots * (1 + shine * (2.2, 0.9, 0.2)) + shine * (0.10, 0.03, 0))
    for _ in range(110):
        at, size = (chance.normal(360, 170), 640 - abs(chance.normal(0, 200))), chance.uniform(0.7, 2.2)
        dots += glow(at, (size, size))[..., None] * (1, 0.7, 0.3) * chance.uniform(0.4, 1)
    for _ in range(60):
        at = chance.uniform(0, wide), chance.uniform(0, 330)
        dots += glow(at, (1, 1))[..., None] * chance.uniform(0.15, 0.7)
    image.pixels.foreach_set(numpy.dstack([dots.clip(0, 1), numpy.ones((high, wide))])[::-1].astype(numpy.float32).ravel())
    image.save()
    save(file)


def practice():
    previews.start(floor=False)
    previews.load("pavilion", (0, 0, 0), -10)
    previews.OUT = os.path.join(CONTENT, "ui/art")
    previews.picture("practice", (684, 628), (0, 0, 1.9), 14, 12, width=5)


def gifts():
    previews.start(floor=False)
    stand = previews.clips("people_moves")["stand"]
    for name, at, turned, size in (("crates", (-1.42, 0.3, 0), 12, 0.9), ("monk", (-0.35, 0, 0), -14, 1.25),
                                   ("jar", (1.72, 0.5, 0), -10, 1.1), ("chest", (0.85, -0.1, 0), -16, 1.35)):
        thing = previews.load(name, at, turned)
        thing.scale *= size
        if name == "monk":
            previews.pose_as(thing, stand, 0)
    previews.OUT = os.path.join(CONTENT, "ui/art")
    previews.picture("monk_with_gifts", (760, 480), (0, 0, 1), 20, 16, width=4.4)


if __name__ == "__main__":
    places, colours = read(os.path.join(HERE, "backdrops.md"))
    for name in sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else ["practice", "gifts", *places]:
        if name == "practice":
            practice()
        elif name == "gifts":
            gifts()
        elif name == "manor":
            manor(places[name], colours)
        else:
            fight(name, places[name], colours)
