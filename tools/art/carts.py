"""Draws the escorts' carts, one for each kind of goods, into content/ui/art: blender -b --python carts.py"""
import math
import os
import subprocess
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from mathutils import Matrix, Vector

import previews
from files import CONTENT
from places import banner, chest, crate, hang, jar, roof
from shared import Shape, model, ring

BED = 0.78  # how high the goods stand
SIZE = 600, 496
COLUMNS = 2


def wheel(s, centre, radius):
    x, y, z = centre
    rims = [(0.05, 1), (-0.05, 1), (-0.05, 0.83), (0.05, 0.83), (0.05, 1)]
    s.loft([ring((x, y + dy, z), radius * r, radius * r, 18, (0, -1, 0), (0, 0, 1)) for dy, r in rims], "bark",
           ends=(False, False), soft=False)
    for i in range(5):
        a = math.pi * i / 5 + 0.2
        way = Vector((math.cos(a), 0, math.sin(a))) * radius * 0.88
        s.beam(Vector(centre) - way, Vector(centre) + way, 0.05, 0.055, "wood")
    s.tube([(x, y + 0.10, z), (x, y - 0.10, z), (x, y - 0.13, z)], [0.10, 0.10, 0.06], "soot", 9, up=(0, 0, 1))


def cart(rail):
    """Its shafts reach to the left."""
    s = Shape()
    s.box((0, 0, 0.70), (2.1, 0.98, 0.10), "plank")
    for y in (-0.46, 0.46):
        s.beam((-1.80, y * 0.85, 0.62), (1.12, y, 0.66), 0.075, 0.085, "bark")
        s.beam((-1.02, y, 0.98), (1.02, y, 0.98), 0.05, 0.065, "bark")
        for x in (-0.98, -0.33, 0.33, 0.98):
            s.box((x, y, 0.85), (0.06, 0.06, 0.30), rail)
        wheel(s, (0.12, y * 1.42, 0.50), 0.50)
    s.beam((-1.72, -0.42, 0.66), (-1.72, 0.42, 0.66), 0.06, 0.06, "bark")
    s.beam((-1.24, -0.40, 0.60), (-1.30, -0.40, 0.02), 0.06, 0.06, "bark")
    s.beam((0.12, -0.66, 0.50), (0.12, 0.66, 0.50), 0.09, 0.09, "soot")
    return s


def put(s, thing, at, turned=0, size=1.0):
    s.add(thing, Matrix.Translation(at) @ Matrix.Rotation(math.radians(turned), 4, "Z") @ Matrix.Scale(size, 4))


def cloth():
    """Bales, tied with cords."""
    s = Shape()
    rows = [(0, ("indigo", "linen", "red", "teal", "ochre")), (1, ("linen", "plum", "moss", "sky")),
            (2, ("ochre", "red"))]
    for row, colours in rows:
        for i, colour in enumerate(colours):
            x, z = (i - (len(colours) - 1) / 2) * 0.385 + (0.06 if row == 2 else 0), BED + 0.175 + row * 0.315
            s.tube([(x, 0.50, z), (x, -0.50, z)], [0.19, 0.19], colour, 12, up=(0, 0, 1))
            s.tube([(x, -0.49, z), (x, -0.515, z)], [0.13, 0.13], "paper", 10, up=(0, 0, 1), line=False)
            s.tube([(x, -0.51, z), (x, -0.53, z)], [0.05, 0.05], "wood", 8, up=(0, 0, 1), line=False)
            s.tube([(x, -0.28, z), (x, -0.33, z)], [0.197, 0.197], "straw", 12, up=(0, 0, 1), line=False)
    return s


def medicine():
    """Baskets full of roots and leaves, jars and a sack."""
    s = Shape()
    for x, y, wide, fill in ((-0.68, -0.12, 0.30, "leaf"), (0.02, -0.14, 0.33, "rust"), (-0.34, 0.26, 0.28, "needle")):
        s.tube([(x, y, BED), (x, y, BED + 0.22), (x, y, BED + 0.44), (x, y, BED + 0.49)],
               [wide * 0.8, wide * 0.96, wide, wide * 1.07], lambda i, j: ("straw", "sand")[(i + j) % 2]
               if i < 2 else "wood", 12, soft=False)
        s.ball((x, y, BED + 0.47), (wide * 0.92, wide * 0.92, 0.17), fill, 10, 5)
        for i in range(7):
            a = i * 2.4
            at = Vector((x + math.cos(a) * wide * 0.55, y + math.sin(a) * wide * 0.55, BED + 0.56))
            out = Vector((math.cos(a) * 0.12, math.sin(a) * 0.12, 0.20))
            s.tube([at, at + out * 0.6, at + out], [0.035, (0.065, 0.03), 0], ("moss", "leaf", "needle")[i % 3]
                   if fill != "rust" else ("ochre", "rust", "tan")[i % 3], 5)
    put(s, jar(), (0.68, -0.20, BED), 12, 0.82)
    s.tube([(0.52, 0.28, BED), (0.52, 0.28, BED + 0.15), (0.52, 0.28, BED + 0.48), (0.53, 0.28, BED + 0.60),
            (0.55, 0.28, BED + 0.72)], [0.25, 0.30, 0.24, 0.08, 0.15], "linen", 9)
    return s


def silver():
    """Sealed boxes, and ingots on the open one."""
    s = Shape()
    for x in (-0.70, 0.0, 0.70):
        crate(s, (x, -0.05, BED), 0.64)
        for lean in (-1, 1):
            s.beam((x - 0.24, -0.385, BED + 0.32 - lean * 0.24), (x + 0.24, -0.385, BED + 0.32 + lean * 0.24), 0.02,
                   0.085, "paper", line=False)
        s.box((x, -0.40, BED + 0.32), (0.13, 0.02, 0.13), "red", line=False)
    crate(s, (0.62, 0.0, BED + 0.64), 0.50, 10)
    for x, y, z in ((-0.84, -0.2, 0), (-0.52, -0.22, 0), (-0.20, -0.2, 0), (0.10, -0.21, 0), (-0.68, -0.1, 0.13),
                    (-0.36, -0.12, 0.13), (-0.05, -0.1, 0.13), (-0.52, -0.05, 0.26), (-0.2, -0.04, 0.26),
                    (-0.36, 0, 0.39)):
        ingot = [Vector((x + k * 0.15 * w, y + d * 0.08 * w, BED + 0.655 + z + h + 0.045 * abs(k) * (h > 0)))
                 for h, w in ((0, 0.72), (0.085, 1.05))
                 for k, d in ((-1, -1), (0, -1), (1, -1), (1, 1), (0, 1), (-1, 1))]
        s.loft([ingot[:6], ingot[6:]], "silver", soft=False)
        s.ball((x, y, BED + 0.73 + z), (0.075, 0.06, 0.05), "white", 8, 4, line=False)
    return s


def sword():
    """An old sword on a stand, under a canopy of silk."""
    s = Shape()
    s.box((0, 0, BED + 0.14), (1.75, 0.72, 0.28), "soot")
    s.box((0, 0, BED + 0.295), (1.83, 0.80, 0.05), "bark")
    s.box((0, -0.365, BED + 0.14), (1.50, 0.02, 0.10), "gold", line=False)
    s.box((0, -0.05, BED + 0.335), (1.55, 0.55, 0.04), "plum")
    for x in (-0.42, 0.42):
        s.beam((x, -0.05, BED + 0.34), (x, -0.05, BED + 0.62), 0.06, 0.09, "soot")
        s.beam((x, -0.15, BED + 0.70), (x, -0.05, BED + 0.58), 0.05, 0.05, "gold")
    z = BED + 0.70
    s.tube([(-0.78, -0.12, z), (-0.72, -0.12, z), (0.33, -0.12, z), (0.38, -0.12, z)],
           [(0.03, 0.05), (0.035, 0.06), (0.04, 0.07), (0.035, 0.06)], "teal", 8, up=(0, 0, 1))
    for x in (-0.72, -0.2, 0.33):
        s.box((x, -0.12, z), (0.07, 0.095, 0.155), "gold", line=False)
    s.box((0.42, -0.12, z), (0.06, 0.13, 0.25), "gold")
    s.tube([(0.44, -0.12, z), (0.72, -0.12, z)], [0.036, 0.036], "wine", 8, up=(0, 0, 1))
    s.ball((0.75, -0.12, z), (0.055, 0.05, 0.06), "gold", 8, 4)
    s.tube([(0.79, -0.13, z), (0.85, -0.14, z - 0.10), (0.86, -0.14, z - 0.33)], [0.014, 0.02, 0.045], "red", 6)
    for x in (-0.92, 0.92):
        for y in (-0.40, 0.40):
            s.beam((x, y, BED), (x, y, 1.98), 0.05, 0.05, "bark")
    top = [[Vector((x * k, y * k, h)) for x, y in ((-1.1, -0.56), (1.1, -0.56), (1.1, 0.56), (-1.1, 0.56))]
           for h, k in ((1.84, 1.02), (1.98, 1.0), (2.26, 0.42))]
    s.loft(top, lambda i, j: "gold" if i == 0 else "plum", soft=False)
    return s


def tribute():
    """A chest of red and gold under a roof of its own."""
    s = Shape()
    s.box((0, 0, BED + 0.05), (1.9, 0.86, 0.10), "gold")
    put(s, chest(), (0, -0.06, BED + 0.10), 0, 1.12)
    for x in (-0.72, 0.72):
        s.tube([(x, -0.18, BED + 0.10), (x, -0.18, BED + 0.18), (x, -0.18, BED + 0.34), (x, -0.18, BED + 0.46),
                (x, -0.18, BED + 0.56)], [0.09, 0.13, 0.15, 0.06, 0.10], "jade", 9)
    for x in (-0.88, 0.88):
        for y in (-0.42, 0.42):
            s.beam((x, y, BED), (x, y, 2.02), 0.07, 0.07, "red")
    for y in (-0.42, 0.42):
        s.box((0, y, 1.94), (1.83, 0.06, 0.12), "gold")
    top = Shape()
    roof(top, 2.16, 1.45, 2.02, 2.46, columns=12, rows=2, curl=0.20, tiles=("gold", "ochre"), under="wine")
    s.add(top.paint(lambda middle, normal, colour: "wine" if colour == "soot" else colour))
    for x in (-0.78, 0.78):
        hang(s, (x, -0.60, 1.78), 0.12)
    return s


KINDS = {  # in the order of their quality: what is on it, who goes with it, the flag and its seams, rails
    "cloth": (cloth, "old_guard", "indigo", "linen", "wood"),
    "medicine": (medicine, "pilgrim", "pine", "leaf", "bamboo"),
    "silver": (silver, "guard", "slate", "silver", "wood"),
    "sword": (sword, "escort", "plum", "gold", "soot"),
    "tribute": (tribute, "captain", "red", "gold", "red"),
}


def flag(cloth_colour, seam):
    return banner().paint(lambda middle, normal, colour: {"red": cloth_colour, "gold": seam}.get(colour, colour)
                          if middle.z < 3.9 else colour)


def draw(name, goods, person, cloth_colour, seam, rail):
    previews.start(floor=False)
    s = cart(rail)
    s.add(goods())
    put(s, flag(cloth_colour, seam), (1.12, 0.46, 0.0), 0, 0.70)
    made = model("cart", s, line=0.012, reach=0.4)
    made.rotation_euler = (0, 0, math.radians(-16))
    for part in made.data.materials:
        previews.drawing(part)
    previews.pose_as(previews.load(person, (-1.84, -0.50, 0), 8), previews.clips("people_moves")["stand"], 0)
    previews.picture(name, SIZE, (-0.24, 0, 1.54), 20, 14, width=4.25)


if __name__ == "__main__":
    previews.OUT = os.path.join(CONTENT, "ui/art")
    files, lines = [], []
    for i, (name, told) in enumerate(KINDS.items()):
        draw(name, *told)
        files.append(os.path.join(previews.OUT, name + ".png"))
        x, y = i % COLUMNS * SIZE[0], i // COLUMNS * SIZE[1]
        lines.append(f'  <sprite name="cart_{name}" x="{x}" y="{y}" width="{SIZE[0]}" height="{SIZE[1]}" />\n')
    atlas = os.path.join(previews.OUT, "carts")
    subprocess.run(["montage", *files, "-background", "none", "-tile", f"{COLUMNS}x", "-geometry", "+0+0",
                    atlas + ".png"], check=True)
    with open(atlas + ".xml", "w", encoding="utf-8") as file:
        file.write('<atlas image="carts.png">\n' + "".join(lines) + "</atlas>\n")
    for file in files:
        os.remove(file)
