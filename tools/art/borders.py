"""What surrounds wild places and dungeons: rocks, bamboo, dead trees, walls. Everything can be seen from all sides."""
import math
import random

from mathutils import Vector

from places import boulder, cloud
from shared import Shape, clean, model, save, smooth

# ---------------------------------------------------------------- caves


def waves(x, z, seed=0.0):
    """Rough as rock, and the same at x and x + 4."""
    t = math.tau * x / 4
    return (0.5 * math.sin(t + 1.7 * z + seed) + 0.3 * math.sin(2 * t - 2.3 * z + 2 * seed)
            + 0.25 * math.sin(3 * t + 3.1 * z + seed * 3) + 0.2 * math.sin(5 * t + 4.7 * z))


def cave_wall():
    """Four metres long and three and a half high; pieces join at their ends. Its foot is the line y = 0."""
    s, columns, rows = Shape(), 16, 8
    grid = []
    for i in range(rows + 1):
        z = 3.5 * i / rows
        line = []
        for j in range(columns + 1):
            x = -2 + 4 * j / columns
            shift = 0.0 if j in (0, columns) else 0.10 * math.sin(7.1 * j + 3.3 * i)
            ledge = 0.30 * abs(math.sin(z * 2.1 + 0.6 * math.sin(math.tau * x / 4)))
            y = 0.12 + 0.16 * z - 0.30 * smooth(z, 2.2, 3.5) + ledge * 0.8 + 0.26 * waves(x, z)
            top = 0.22 * waves(x, 9) if i == rows else 0
            line.append(
                Vector((x + shift, y if i else min(y, 0.25), z +
                        (0.09 * math.sin(5 * j + 2 * i) if 0 < i < rows else top))))
        grid.append(line)
    back = [Vector((p.x, 1.35, p.z - 0.15)) for p in grid[-1]]
    s.loft(grid + [back], "cave", closed=False, ends=(False, False), soft=False)
    for x, z, r in ((-1.1, 0, 0.30), (0.9, 0, 0.24), (1.45, 0, 0.34)):
        boulder(s, (x, -0.05, z), (r, r * 0.8, r * 1.1), int(r * 100), "cave", 4, 7)
    return s.paint(lambda middle, normal, colour: "stone" if normal.z > 0.55 and middle.z < 3.1 else "rock"
                   if normal.z > 0.1 else "cave")


def cave_floor():
    """Four by four metres, flat enough to walk on; pieces join on all sides."""
    s, n = Shape(), 10
    rnd = random.Random(4)
    grid = []
    for i in range(n + 1):
        line = []
        for j in range(n + 1):
            inner = 0 < i < n and 0 < j < n
            x, y = -2 + 4 * j / n, -2 + 4 * i / n
            line.append(
                Vector((x + inner * rnd.uniform(-0.11, 0.11), y + inner * rnd.uniform(-0.11, 0.11),
                        inner * rnd.uniform(0, 0.07))))
        grid.append(line)
    s.loft(grid, "cave", closed=False, ends=(False, False), soft=False)
    return s.paint(lambda middle, normal, colour: "rock" if normal.x + normal.y > 0.12 else "cave")


def cave_pillar():
    """Stone that has grown from the floor."""
    s, rnd = Shape(), random.Random(9)
    for x, y, tall, r in ((0, 0, 2.6, 0.46), (0.62, -0.18, 1.35, 0.28), (-0.48, -0.34, 0.85, 0.22), (0.15, -0.55, 0.5,
                                                                                                     0.16)):
        rings = []
        for k in range(6):
            t = k / 5.3
            rings.append([
                Vector((x, y, tall * t)) + Vector((math.sin(math.tau * j / 8), -math.cos(math.tau * j / 8), 0)) * r *
                ((1 - t)**0.8 + 0.06) * rnd.uniform(0.86, 1.14) * (1.12 if k % 2 else 0.95) for j in range(8)
            ])
        s.loft(rings + [[Vector((x, y, tall))]], lambda i, j: "rock"
               if i % 2 else "cave", ends=(False, False), soft=False)
    return s


# ---------------------------------------------------------------- edges: four for each kind of land


def spire(s, at, tall, wide, seed, colours, sides=7, lean=0.0):
    """A tall rock with flat sides that comes to a slanting top."""
    rnd, rings, count = random.Random(seed), [], 5
    at = Vector(at)
    for i in range(count):
        t = i / count
        r = wide * (1 - 0.60 * t**1.5) * (1.12 if i % 2 == 0 else 0.92)
        rings.append([
            at + Vector(
                (lean * t + math.sin(a) * r * rnd.uniform(0.86, 1.10), -math.cos(a) * r * rnd.uniform(0.70, 0.90),
                 tall * t + (0.09 * tall * rnd.uniform(-1, 1) if i else -0.15)))
            for a in (math.tau * (j + 0.5 * (i % 2)) / sides for j in range(sides))
        ])
    tip = at + Vector((lean + 0.22 * wide * rnd.uniform(-1, 1), 0, tall))
    s.loft(rings + [[tip]], lambda i, j: rnd.choice(colours), soft=False, ends=(False, True))


def cave_edge(seed):
    s, colours = Shape(), ("cave", "cave", "rock")
    spire(s, (-0.30 + 0.15 * seed, 0.1, 0), (3.9, 4.8, 3.5, 5.0)[seed], 0.86, seed, colours, 8,
          (0.2, -0.2, 0.3, -0.1)[seed])
    spire(s, (0.75, -0.10, 0), (2.5, 3.1, 2.9, 2.2)[seed], 0.56, seed + 9, colours, 7, 0.2)
    spire(s, (-0.80, -0.15, 0), (2.9, 1.7, 2.2, 3.3)[seed], 0.50, seed + 17, colours, 6, -0.2)
    boulder(s, (-0.5 + 0.35 * seed, -0.68, 0), (0.34, 0.28, 0.42), seed + 3, "cave", 4, 6)
    return s.paint(lambda middle, normal, colour: "stone" if normal.z > 0.6 else colour)


def bamboo_edge(seed):
    s, rnd = Shape(), random.Random(seed + 40)
    for i in range(9):
        x, y = -1.05 + 2.1 * (i + rnd.random() * 0.7) / 9, rnd.uniform(-0.45, 0.45)
        tall = rnd.uniform(3.4, 5.0)
        lean = Vector((rnd.uniform(-0.4, 0.4), rnd.uniform(-0.35, 0.35), 0))
        path, radii = [], []
        for k in range(4):
            t = k / 3
            p = Vector((x, y, tall * t)) + lean * t * t
            path += [p, p + Vector((0, 0, 0.06))]
            radii += [0.062 - 0.028 * t, 0.072 - 0.030 * t]
        s.tube(path, radii, lambda n, j: "leaf" if n % 2 == 0 else ("bamboo", "moss")[i % 2], 4, ends=(False, True))
        for k in range(7):
            t = 0.42 + 0.58 * k / 6
            p = Vector((x, y, tall * t)) + lean * t * t
            b = rnd.random() * math.tau
            way = Vector((math.cos(b), math.sin(b), -0.30 - 0.3 * rnd.random())).normalized()
            long, side = 0.62 + 0.32 * rnd.random(), Vector((-way.y, way.x, 0)).normalized() * 0.15
            corners = [
                s.point(q) for q in (p, p + way * long * 0.4 + Vector((0, 0, 0.06)) - side, p + way * long,
                                     p + way * long * 0.4 + Vector((0, 0, 0.06)) + side)
            ]
            s.face(corners, ("bamboo", "moss", "leaf")[k % 3], soft=False)
            s.face([s.point(s.points[c]) for c in corners[::-1]], "needle", soft=False)
    boulder(s, (rnd.uniform(-0.7, 0.7), -0.45, 0), (0.42, 0.34, 0.40), seed, "rock", 4, 7)
    return s.paint(lambda middle, normal, colour: "moss" if colour == "rock" and normal.z > 0.6 else colour)


def ridge_edge(seed):
    s, colours = Shape(), ("stone", "stone", "rock", "ash")
    tall = (3.5, 4.6, 4.0, 3.3)[seed]
    spire(s, (-0.28, 0.05, 0), tall, 0.88, seed + 20, colours, 7, 0.15)
    spire(s, (0.70, 0.0, 0), tall * (0.62, 0.5, 0.72, 0.7)[seed], 0.62, seed + 31, colours, 7, 0.1)
    spire(s, (-0.85, -0.1, 0), tall * (0.5, 0.66, 0.4, 0.6)[seed], 0.45, seed + 45, colours, 6, -0.15)
    if seed % 2:  # a small pine that clings to the rock
        at = Vector((0.55, -0.15, tall * 0.48))
        s.tube([at - Vector((0.1, 0, 0.3)), at + Vector((0.12, -0.1, 0.35)), at + Vector((0.02, -0.15, 0.85))],
               [0.09, 0.07, 0.04], "bark", 5)
        for i, (d, size) in enumerate(
            (((0.30, -0.15, 0.55), (0.55, 0.42, 0.22)), ((0.0, -0.12, 0.98), (0.48, 0.40, 0.24)))):
            cloud(s, at + Vector(d), size, seed + i)
    else:
        boulder(s, (0.35, -0.70, 0), (0.40, 0.30, 0.34), seed, "rock", 4, 7)
    return s.paint(lambda m, n, colour: "moss" if n.z > 0.55 and colour in ("rock", *colours) else colour)


def swamp_edge(seed):
    """A dead tree on its roots, with reed and a mossy stone."""
    s, rnd = Shape(), random.Random(seed + 70)
    tall, bend = (3.9, 4.6, 3.4, 4.2)[seed % 4], (0.45, -0.40, -0.55, 0.30)[seed % 4]
    trunk = [
        Vector((bend * math.sin(2.6 * t) * 0.8, 0.15 * math.sin(4 * t), tall * t - 0.1))
        for t in (0, 0.14, 0.36, 0.6, 0.82, 1)
    ]
    s.tube(trunk, [0.44, 0.27, 0.22, 0.17, 0.11, 0], lambda i, j: ("boar_dark", "bark")[(i + j) % 2], 7, soft=False)
    boulder(s, (-0.1, 0.12, -0.1), (1.15, 0.50, 1.05), seed + 60, "cave", 4, 9)
    spire(s, (0.80 if bend > 0 else -0.80, 0.1, 0), 2.0 + 0.3 * seed, 0.20, seed, ("boar_dark", "bark"), 5, 0.3)
    for k in range(5):  # roots
        a = math.tau * k / 5 + seed
        out = Vector((math.sin(a), -math.cos(a) * 0.7, 0))
        s.tube(
            [out * 0.16 + Vector((0, 0, 0.42)), out * 0.52 + Vector((0, 0, 0.20)), out * 0.95 - Vector(
                (0, 0, 0.06))], [0.13, 0.09, 0.03], "boar_dark", 5, soft=False)
    for k, (t, side) in enumerate(((2, 1), (3, -1), (4, 1))):
        side = side if bend > 0 else -side
        at = trunk[t]
        tip = at + Vector((side * (1.05 - 0.2 * k), rnd.uniform(-0.5, 0.3), 0.55))
        middle = at.lerp(tip, 0.5) + Vector((0, 0, 0.20))
        s.tube([at, middle, tip], [0.10, 0.065, 0], "bark", 5, soft=False)
        for p in (middle, tip.lerp(middle, 0.35)):  # moss hangs down
            s.tube([p + Vector((0, 0, 0.04)), p - Vector((0, 0, 0.26)), p - Vector((0.04, 0, 0.72))], [(0.09, 0.04),
                                                                                                       (0.12, 0.05), 0],
                   ("moss", "needle")[k % 2], 4, soft=False)
    for k in range(7):
        x, y = rnd.uniform(-1.1, 1.1), rnd.choice((-1, 1)) * rnd.uniform(0.35, 0.65)
        high = rnd.uniform(0.8, 1.5)
        s.tube([(x, y, 0), (x + rnd.uniform(-0.12, 0.12), y, high)], [0.022, 0.012], "moss", 3)
        if k % 2:
            s.tube([(x, y, high * 0.82), (x, y, high * 1.04)], [0.045, 0.040], "bark", 5)
    boulder(s, (0.75 * (1 if bend < 0 else -1), -0.30, 0), (0.48, 0.36, 0.50), seed + 5, "cave", 4, 7)
    return s.paint(lambda m, n, colour: "pine" if n.z > 0.45 and colour == "cave" else colour)


# ---------------------------------------------------------------- a dungeon of tiles, twelve metres wide

# Where pieces stand around a tile; the camera looks from below. Seen from above, x to the right and y up.
RING = {
    "left": (-6, 0), "left_up": (-6, 6), "up": (0, 6), "up_right": (6, 6), "right": (6, 0), "right_bottom": (6, -6),
    "bottom": (0, -6), "bottom_left": (-6, -6)
}
HIGH, LOW = 3.3, 0.95  # walls in front are low, so that one sees the room


def run(s, way, long=3.0, high=HIGH):
    """Half a wall, from the middle of a piece to its end. way: (x, y) on the plan."""
    way = Vector((-way[0], -way[1], 0))  # the game turns models round
    turned = way.to_track_quat("X", "Z").to_matrix().to_4x4()
    part, middle = Shape(), long / 2
    part.box((middle, 0, 0.20), (long, 0.90, 0.40), "rock")
    if high == LOW:
        part.box((middle, 0, 0.62), (long, 0.34, 0.44), "stone")
        part.box((middle, 0, 0.89), (long, 0.52, 0.12), "ash")
    else:
        part.box((middle, 0, 1.45), (long, 0.56, 2.1), "wine")
        part.box((middle, 0, 0.52), (long, 0.66, 0.24), "stone")
        part.box((middle, 0, 2.62), (long, 0.64, 0.26), "teal")
        for side in (1, -1):
            part.box((middle, 0.30 * side, 1.55), (long * 0.62, 0.06, 1.35), "linen")
            for x in (-0.16, 0.16):
                part.box((middle + x * long, 0.33 * side, 1.55), (0.07, 0.05, 1.35), "bark")
            part.box((middle, 0.33 * side, 1.55), (long * 0.62, 0.05, 0.07), "bark")
            grid = [[Vector((long * j / 6, side * y, z + (0.04 if j % 2 else 0))) for j in range(7)][::side]
                    for y, z in ((0, 3.30), (0.34, 3.02), (0.74, 2.84))]
            part.loft(grid, lambda i, j: ("slate", "tile")[j % 2], closed=False, ends=(False, False), soft=False)
            part.face([
                part.point(p) for p in ((0, side * 0.74, 2.84), (0, side * 0.3, 2.76), (long, side * 0.3, 2.76),
                                        (long, side * 0.74, 2.84))
            ][::side], "wood", soft=False)
        part.beam((0, 0, 3.32), (long, 0, 3.32), 0.16, 0.16, "soot")
    s.add(part, turned)


def post(s, high):
    if high == LOW:
        s.box((0, 0, 0.60), (0.62, 0.62, 1.20), "stone")
        s.box((0, 0, 1.26), (0.74, 0.74, 0.12), "ash")
        s.ball((0, 0, 1.44), (0.20, 0.20, 0.20), "ash", 7, 4)
    else:
        s.box((0, 0, 0.30), (1.06, 1.06, 0.60), "stone", taper=0.9)
        s.tube([(0, 0, 0.55), (0, 0, 3.05)], [0.40, 0.36], "red", 8, ends=(False, False))
        s.box((0, 0, 3.28), (1.0, 1.0, 0.50), "slate", taper=0.55)
        s.ball((0, 0, 3.62), (0.17, 0.17, 0.20), "gold", 6, 4)


def temple_walls():
    """Eight pieces that surround a tile, and four for corners that stand out into a room."""
    to_left, to_right, up, down = (-1, 0), (1, 0), (0, 1), (0, -1)
    pieces = {
        "left": (up, down), "left_up": (to_right, down), "up": (to_left, to_right), "up_right": (to_left, down),
        "right": (up, down), "right_bottom": (to_left, up), "bottom": (to_left, to_right),
        "bottom_left": (to_right, up), "corner_bottom_left": (to_right, down), "corner_right_bottom": (to_left, down),
        "corner_up_right": (to_left, up), "corner_left_up": (to_right, up)
    }
    for name, ways in pieces.items():
        s = Shape()
        front = "bottom" in name  # what runs across there is low
        for way in ways:
            run(s, way, high=LOW if front and way[1] == 0 else HIGH)
        post(s, LOW if name == "bottom" else HIGH)
        yield name, s


def temple_floor():
    """Twelve by twelve metres of slabs in rows, no two alike; pieces join on all sides."""
    s, rnd, gap, rows = Shape(), random.Random(5), 0.025, 10
    s.face([s.point(p) for p in ((-6, -6, 0), (6, -6, 0), (6, 6, 0), (-6, 6, 0))], "joint", soft=False)
    for row in range(rows):
        low, deep = -6 + 12 * row / rows, 12 / rows
        widths = [rnd.uniform(1, 1.7) for _ in range(6 + row % 2)]
        ends = [-6 - rnd.uniform(0.2, 1.2)]
        for wide in widths:
            ends.append(ends[-1] + 12 * wide / sum(widths))
        for left, right in zip(ends, ends[1:]):
            colour = rnd.choice(("slab", "slab", "slab_dark", "slab_light"))
            for shift in (0, 12):  # what juts out on the left goes on at the right
                x = [max(left + gap + shift, -6), min(right - gap + shift, 6)]
                if x[0] < x[1]:
                    s.face([s.point((x[i], low + gap + j * (deep - 2 * gap), 0.015))
                            for i, j in ((0, 0), (1, 0), (1, 1), (0, 1))], colour, soft=False)
    return s


# The styles of dungeons: colours in place of the temple's.
DUNGEONS = {
    "temple": {},
    "tower": {
        "wine": "indigo", "linen": "pale", "teal": "gold", "red": "teal", "slate": "amber", "tile": "gold", "gold": "red",
        "stone": "silver", "rock": "fur", "ash": "ice", "cave": "fur_dark", "bark": "soot",
        "slab": "cold_slab", "slab_dark": "cold_slab_dark", "slab_light": "cold_slab_light", "joint": "cold_joint"
    },
}


def build_dungeons():
    for style, colours in DUNGEONS.items():
        for name, shape in [*temple_walls(), ("floor", temple_floor())]:
            clean()
            shape.paint(lambda m, n, colour: colours.get(colour, colour))
            save(f"mdl_{style}_{name}", [
                model(f"{style}_{name}", shape, reach=0.3 if name == "floor" else 0.8, ground=None if name == "floor" else 0.0)
            ])


EDGES = {"cave": cave_edge, "bamboo": bamboo_edge, "ridge": ridge_edge, "swamp": swamp_edge}


def build():
    """The names of edges end with a number from 1 to 4."""
    shapes = [("cave_wall", cave_wall(), 0.9), ("cave_floor", cave_floor(), 0.3), ("cave_pillar", cave_pillar(), 0.6)]
    shapes += [(f"{kind}_edge_{i + 1}", make(i), 0.8) for kind, make in EDGES.items() for i in range(4)]
    for name, shape, reach in shapes:
        clean()
        save("mdl_" + name, [model(name, shape, reach=reach, ground=None if "floor" in name else 0.0)])
    build_dungeons()
