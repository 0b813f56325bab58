"""What stands around: houses, trees, rocks, goods, things to gather.

Everything rests on the ground around its middle and looks to -y.
"""
import math
import random

from mathutils import Matrix, Vector

from shared import Shape, clean, model, ring, save


def roof(s, width, depth, eave, ridge, columns=22, rows=4, curl=0.28, tiles=("slate", "tile"), under="wood"):
    """A tiled roof with hanging slopes and rising corners; the ridge runs from left to right."""
    half, deep = width / 2, depth / 2

    def at(x, v, side, out=0.0):
        """v: 0 on the ridge, 1 at the eave."""
        z = ridge - (ridge - eave) * (1.45 * v - 0.45 * v * v) + curl * abs(x / half)**3.2 * (0.25 + 0.75 * v**2)
        reach = 1 + 0.07 * abs(x / half)**3 * v
        return Vector((x * (1 + 0.03 * v), side * v * deep * reach, z + out))

    for side in (-1, 1):
        grid = []
        for i in range(rows + 1):
            v = i / rows
            line = [at(half * (2 * j / columns - 1), v, side, 0.05 if j % 2 else 0.0) for j in range(columns + 1)]
            grid.append(line if side > 0 else line[::-1])
        s.loft(grid, lambda i, j: tiles[j % 2]
               if i < rows - 1 else tiles[0], closed=False, ends=(False, False), soft=False)
        low = [at(half * (2 * j / 8 - 1), 1, side, -0.10) for j in range(9)]
        mid = [at(half * (2 * j / 8 - 1), 0.5, side, -0.12) for j in range(9)]
        top = [at(half * (2 * j / 8 - 1), 0, side, -0.15) for j in range(9)]
        edge = [at(half * (2 * j / 8 - 1), 1, side, 0.03) for j in range(9)]
        sheets = [top, mid, low, edge]
        s.loft([r if side > 0 else r[::-1] for r in sheets][::-1], under, closed=False, ends=(False, False), soft=False)
        for x in (-half, half):  # the boards at both ends
            board = [[at(x, v, side, -0.16), at(x, v, side, 0.06)] for v in (0, 0.33, 0.66, 1)]
            if (x > 0) == (side > 0):
                board = [r[::-1] for r in board]
            s.loft(board, tiles[0], closed=False, ends=(False, False), soft=False)
    path = [at(half * x, 0, 1, 0.08) for x in (-1.05, -0.8, -0.4, 0, 0.4, 0.8, 1.05)]
    path[0].z += 0.12
    path[-1].z += 0.12
    s.tube(path, [(0.05, 0.10)] + [(0.08, 0.10)] * 5 + [(0.05, 0.10)], "soot", 6, up=(0, 0, 1))


def lattice(s, centre, width, height, facing=-1):
    """A paper window in a wooden frame."""
    x, y, z = centre
    s.box((x, y, z), (width, 0.05, height), "paper")
    for k in (-1, 1):
        s.box((x + k * width / 2, y, z), (0.07, 0.10, height + 0.07), "bark")
        s.box((x, y, z + k * height / 2), (width, 0.10, 0.07), "bark")
    for k in (-0.17, 0.17):
        s.box((x + k * width, y, z), (0.035, 0.08, height), "wood")
    s.box((x, y, z), (width, 0.08, 0.035), "wood")


def house():
    s = Shape()
    s.box((0, 0, 0.15), (5.4, 4.4, 0.30), "stone")
    s.box((0, -2.45, 0.08), (1.6, 0.5, 0.16), "stone")
    s.box((0, 0.15, 1.55), (4.6, 3.3, 2.5), "paper")
    s.box((0, 0.15, 0.62), (4.66, 3.36, 0.64), "linen")
    for x in (-2.3, -0.85, 0.85, 2.3):
        s.tube([(x, -1.85, 0.30), (x, -1.85, 0.38), (x, -1.85, 2.80)], [0.17, 0.12, 0.11], lambda i, j: "stone"
               if i == 0 else "wine", 7, ends=(False, False))
    s.beam((-2.6, -1.85, 2.62), (2.6, -1.85, 2.62), 0.14, 0.22, "bark")
    for x in (-0.36, 0.36):  # a double door with rings
        s.box((x, -1.54, 1.38), (0.70, 0.08, 2.1), "wine")
        s.box((x, -1.57, 1.85), (0.50, 0.06, 0.75), "linen")
        s.box((x * 0.35, -1.60, 1.30), (0.07, 0.05, 0.10), "gold")
    s.box((0, -1.55, 2.50), (1.65, 0.14, 0.14), "bark")
    for x in (-1.55, 1.55):
        lattice(s, (x, -1.53, 1.62), 0.95, 1.0)
    for side in (-1, 1):  # gables
        x = side * 2.3
        corners = [s.point((x, y, z)) for y, z in ((-1.5, 2.78), (1.8, 2.78), (0.15, 4.05))]
        s.face(corners if side > 0 else corners[::-1], "paper", soft=False)
    roof(s, 5.9, 5.2, 2.72, 4.25)
    for x in (-1.75, 1.75):  # lanterns under the eaves
        hang(s, (x, -2.30, 2.30), 0.17)
    return s


def hang(s, centre, size):
    """A red paper lantern."""
    x, y, z = centre
    s.tube([(x, y, z + size * (k * 0.85)) for k in (-1, -0.92, -0.5, 0, 0.5, 0.92, 1)],
           [size * 0.45, size * 0.62, size * 0.95, size * 1.08, size * 0.95, size * 0.62, size * 0.45],
           lambda i, j: "gold" if i in (0, 5) else "red", 8)
    s.tube([(x, y, z - size * 0.85), (x, y, z - size * 1.7)], [size * 0.10, size * 0.16], "gold", 4)
    s.tube([(x, y, z + size * 0.8), (x, y, z + size * 2.0)], [size * 0.05, size * 0.05], "soot", 4)


def sign(s, centre, size, colour, bars):
    """A written sign: a stroke down, and strokes across, the uppermost first."""
    x, y, z = centre
    s.box((x, y, z), (size * 0.13, 0.012, size), colour, line=False)
    for k, wide in enumerate(bars):
        s.box((x, y, z + size * (0.5 - k / (len(bars) - 1))), (size * wide, 0.012, size * 0.12), colour, line=False)


def gate():
    """Three openings; the middle one is three metres wide."""
    s = Shape()
    for x, tall in ((-1.7, 3.9), (1.7, 3.9), (-3.1, 2.85), (3.1, 2.85)):
        s.box((x, 0, 0.25), (0.58, 0.90, 0.50), "stone", taper=0.85)
        s.tube([(x, 0, 0.45), (x, 0, tall)], [0.18, 0.16], "wine", 6, ends=(False, False))
    s.beam((-1.9, 0, 3.02), (1.9, 0, 3.02), 0.22, 0.26, "bark")
    s.beam((-2.0, 0, 3.76), (2.0, 0, 3.76), 0.22, 0.20, "bark")
    for side in (-1, 1):
        s.beam((side * 1.6, 0, 2.30), (side * 3.3, 0, 2.30), 0.18, 0.20, "bark")
        s.box((side * 2.4, 0, 2.54), (1.25, 0.10, 0.30), "teal")
        part = Shape()
        roof(part, 2.1, 1.35, 2.80, 3.22, columns=8, rows=2, curl=0.22)
        s.add(part, Matrix.Translation((side * 2.62, 0, 0)))
    s.box((0, -0.05, 3.39), (1.35, 0.20, 0.50), "ink")
    s.box((0, -0.17, 3.39), (1.22, 0.04, 0.42), "gold")
    inscription(s, GREAT_PEACE, 3.39, 0.34, -0.20, "ink")
    for x in (-1.15, 1.15):
        s.box((x, 0, 3.39), (0.50, 0.10, 0.48), "teal")
    roof(s, 4.5, 1.8, 3.90, 4.62, columns=16, rows=3, curl=0.34)
    for x in (-1.15, 1.15):
        hang(s, (x, -0.02, 2.52), 0.19)
    return s


def wall():
    """Four metres long; pieces join at their ends."""
    s = Shape()
    s.box((0, 0, 0.20), (4.0, 0.52, 0.40), "stone")
    s.box((0, 0, 1.15), (4.0, 0.36, 1.55), "paper")
    s.box((0, 0, 1.87), (4.0, 0.44, 0.10), "slate")
    for side in (-1, 1):
        grid = []
        for v, z in ((0, 2.24), (0.5, 2.05), (1, 1.93)):
            line = [Vector((-2 + 4 * j / 16, side * v * 0.46, z + (0.035 if j % 2 else 0))) for j in range(17)]
            grid.append(line if side > 0 else line[::-1])
        s.loft(grid, lambda i, j: ("slate", "tile")[j % 2], closed=False, ends=(False, False), soft=False)
        s.face([
            s.point((x, side * y, z))
            for x, y, z in ((-2, 0.46, 1.93), (-2, 0.2, 1.90), (2, 0.2, 1.90), (2, 0.46, 1.93))
        ][::side], "wood", soft=False)
        end = [s.point((side * 2, y, z)) for y, z in ((-0.46, 1.93), (0.46, 1.93), (0, 2.24))]
        s.face(end[::side], "slate", soft=False)
    s.beam((-2, 0, 2.27), (2, 0, 2.27), 0.14, 0.12, "soot")
    return s


def bridge():
    """Six metres long, it leads from front to back."""
    s, count = Shape(), 12

    def height(t):
        return 0.12 + 0.95 * math.sin(math.pi * t)**1.2

    def at(x, t, z=0.0):
        return Vector((x, -3 + 6 * t, height(t) + z))

    ts = [i / count for i in range(count + 1)]
    for i, (a, b) in enumerate(zip(ts, ts[1:])):  # planks
        rows = [[at(-0.95, a + 0.006), at(0.95, a + 0.006)], [at(-0.95, b - 0.006), at(0.95, b - 0.006)]]
        rings = [[r[0] - Vector((0, 0, 0.09)), r[1] - Vector((0, 0, 0.09)), r[1], r[0]] for r in rows]
        s.loft([r[::-1] for r in rings], "plank" if i % 2 else "wood", soft=False)
    for side in (-1, 1):
        x = side * 1.0
        for low, high, wide, colour in ((-0.30, 0.05, 0.14, "bark"), (0.72, 0.80, 0.10, "wine"), (0.38, 0.43, 0.06,
                                                                                                  "wine")):
            rings = [[
                at(x - wide / 2, t, low),
                at(x + wide / 2, t, low),
                at(x + wide / 2, t, high),
                at(x - wide / 2, t, high)
            ][::-1] for t in ts]
            s.loft(rings, colour, soft=False)
        for i in range(0, count + 1, 2):
            t = ts[i]
            p = at(x, t)
            s.box((p.x, p.y, p.z + 0.42), (0.13, 0.13, 0.96), "wine")
            s.box((p.x, p.y, p.z + 0.95), (0.17, 0.17, 0.10), "gold" if i in (0, count) else "soot", taper=0.6)
    for t in (0.27, 0.73):
        for side in (-1, 1):
            p = at(side * 0.8, t)
            s.box((p.x, p.y, p.z / 2 - 0.25), (0.20, 0.20, p.z + 0.4), "bark")
    return s


def cloud(s, centre, size, seed):
    """A flat pad of needles, as a brush would dab it."""
    rnd, n = random.Random(seed), 9
    rings = []
    for z, r in ((-0.30, 0.62), (-0.12, 0.98), (0.25, 0.92), (0.72, 0.55)):
        ring_points = []
        for j in range(n):
            a = math.tau * j / n
            k = r * (1 + 0.16 * math.sin(3 * a + seed) + 0.10 * rnd.random())
            ring_points.append(
                Vector(centre) + Vector((math.sin(a) * size[0] * k, -math.cos(a) * size[1] * k,
                                         z * size[2] + 0.05 * (rnd.random() - 0.5))))
        rings.append(ring_points)
    top = Vector(centre) + Vector((0, 0, size[2] * 0.95))
    s.loft(rings + [[top]], lambda i, j: ("pine", "needle", "needle", "needle_top")[i])


def pine():
    s = Shape()
    trunk = [(0, 0, -0.1), (0.06, 0.02, 0.5), (0.28, 0.05, 1.2), (0.22, 0, 1.9), (-0.10, -0.05, 2.6), (-0.22, 0, 3.3),
             (-0.05, 0, 4.0)]
    s.tube(trunk, [0.27, 0.20, 0.17, 0.15, 0.12, 0.09, 0.05], "bark", 7)
    for a, b, c, r in (((0.26, 0.03, 1.65), (0.8, -0.15, 1.95), (1.35, -0.25, 2.05),
                        0.08), ((-0.02, -0.03, 2.4), (-0.6, 0.1, 2.6), (-1.15, 0.2, 2.85), 0.07),
                       ((-0.2, 0, 3.1), (0.25, -0.2, 3.35), (0.7, -0.3, 3.5), 0.05)):
        s.tube([a, b, c], [r, r * 0.75, r * 0.4], "bark", 5)
    for i, (c, size) in enumerate(
        (((1.35, -0.25, 2.12), (0.85, 0.62, 0.34)), ((-1.15, 0.2, 2.92), (0.90, 0.66, 0.36)),
         ((0.75, -0.3, 3.56), (0.72, 0.55, 0.30)), ((-0.05, 0.05, 4.05), (0.85, 0.68, 0.42)),
         ((0.55, 0.35, 2.62), (0.60, 0.50, 0.26)), ((-0.55, -0.35, 3.42), (0.58, 0.48, 0.26)))):
        cloud(s, c, size, i)
    return s


def bamboo():
    s, rnd = Shape(), random.Random(5)
    for i in range(7):
        a, r = math.tau * i / 7 + rnd.random(), 0.15 + 0.55 * rnd.random()
        x, y, tall = r * math.cos(a), r * math.sin(a), 3.0 + 1.5 * rnd.random()
        lean = Vector((math.cos(a), math.sin(a), 0)) * (0.25 + 0.3 * rnd.random())
        path, radii = [], []
        for k in range(6):
            t = k / 5
            p = Vector((x, y, tall * t)) + lean * t * t
            path += [p, p + Vector((0, 0, 0.05))]
            radii += [0.052 - 0.024 * t, 0.060 - 0.026 * t]
        s.tube(path, radii, lambda n, j: "leaf" if n % 2 == 0 else "bamboo", 4, ends=(False, True))
        for k in range(12):
            t = 0.42 + 0.58 * k / 11
            p = Vector((x, y, tall * t)) + lean * t * t
            b = rnd.random() * math.tau
            way = Vector((math.cos(b), math.sin(b), -0.25 - 0.3 * rnd.random())).normalized()
            long, side = 0.50 + 0.30 * rnd.random(), Vector((-way.y, way.x, 0)).normalized() * 0.11
            tip, middle = p + way * long, p + way * long * 0.4 + Vector((0, 0, 0.05))
            corners = [s.point(q) for q in (p, middle - side, tip, middle + side)]
            colour = ("bamboo", "moss", "leaf")[k % 3]
            s.face(corners, colour, soft=False)
            s.face([s.point(s.points[c]) for c in corners[::-1]], "moss", soft=False)
    return s


def boulder(s, centre, size, seed, colour="rock", rows=5, n=8):
    """A stone with flat sides."""
    rnd, rings = random.Random(seed), []
    for i in range(rows):
        t = i / (rows - 1)
        r = math.sin(math.pi * (0.30 + 0.62 * t))**0.7
        shift = Vector((rnd.uniform(-0.12, 0.12) * size[0], rnd.uniform(-0.12, 0.12) * size[1], 0))
        rings.append([
            Vector(centre) + shift + Vector(
                (math.sin(math.tau * j / n) * size[0] * r * rnd.uniform(0.80, 1.12),
                 -math.cos(math.tau * j / n) * size[1] * r * rnd.uniform(0.80, 1.12), size[2] *
                 (t * 1.0 - 0.06 + rnd.uniform(-0.05, 0.05)))) for j in range(n)
        ])
    s.loft(rings, colour, ends=(False, True), soft=False)


def mossy(middle, normal, colour):
    return "moss" if normal.z > 0.72 else "stone" if normal.z > 0.35 else colour


def rock():
    s = Shape()
    boulder(s, (0, 0, 0), (0.85, 0.62, 1.45), 3, "rock", 6, 9)
    boulder(s, (0.85, -0.25, 0), (0.50, 0.42, 0.62), 8)
    boulder(s, (-0.75, -0.42, 0), (0.34, 0.30, 0.36), 11)
    return s.paint(mossy)


def slab(s, centre, size, seed, colour="rock", n=9):
    """A layer of stone with an edge that weather has rounded; its top is even."""
    rnd = random.Random(seed)
    reach = [rnd.uniform(0.80, 1.10) for _ in range(n)]
    rings = []
    for up, wide in ((0, 0.88), (0.30, 1), (0.74, 1.02), (1, 0.93)):
        points = ring(centre, size[0] * wide, size[1] * wide, n)
        rings.append([
            Vector(centre) + (p - Vector(centre)) * reach[i] + Vector((0, 0, size[2] * up))
            for i, p in enumerate(points)
        ])
    s.loft(rings, colour, ends=(False, True), soft=False)


def ledge():
    """Where somebody stands above a valley: three layers, moss on them, and grass that hangs down."""
    s, rnd = Shape(), random.Random(9)
    slab(s, (0.20, 0.10, 0), (2.05, 1.45, 0.95), 4)
    slab(s, (-0.16, 0.02, 0.86), (2.35, 1.55, 0.42), 7, "stone")
    slab(s, (0.10, 0.06, 1.24), (1.85, 1.25, 0.36), 12)
    boulder(s, (-1.55, 0.45, 1.18), (0.42, 0.36, 0.55), 5, "rock", 5, 7)
    boulder(s, (-1.10, 0.72, 1.20), (0.26, 0.22, 0.30), 8, "stone", 4, 6)
    boulder(s, (1.62, -0.30, 1.18), (0.24, 0.20, 0.22), 3, "rock", 4, 6)
    s.paint(lambda middle, normal, colour: "moss" if normal.z > 0.8 else "ash" if normal.z > 0.3 else colour)
    for _ in range(60):
        a, near = rnd.uniform(-1.6, 1.6), rnd.uniform(0.7, 1)
        x, y, z = 0.1 + math.sin(a) * 1.36 * near, 0.06 - math.cos(a) * 0.92 * near, 1.59
        high, lean = rnd.uniform(0.08, 0.20), rnd.uniform(-0.08, 0.08)
        s.face([s.point(p) for p in ((x - 0.025, y, z), (x + 0.025, y, z), (x + lean, y - 0.03, z + high))],
               rnd.choice(("leaf", "moss", "needle_top")), line=False)
    return s


def lantern():
    s = Shape()
    s.box((0, 0, 0.09), (0.42, 0.42, 0.18), "stone", taper=0.8)
    s.tube([(0, 0, 0.1), (0, 0, 2.35)], [0.055, 0.045], "bark", 6)
    s.beam((0, 0.10, 2.22), (0, -0.55, 2.30), 0.06, 0.07, "bark")
    s.beam((0, 0, 1.92), (0, -0.30, 2.24), 0.04, 0.05, "bark")
    hang(s, (0, -0.48, 1.86), 0.20)
    return s


def barrel():
    s = Shape()
    z, r = [0, 0.10, 0.14, 0.40, 0.66, 0.70, 0.82], [0.27, 0.315, 0.325, 0.355, 0.325, 0.315, 0.27]
    s.tube([(0, 0, x) for x in z], r, lambda i, j: "soot" if i in (1, 4) else ("wood", "plank")[j % 2], 12, soft=False)
    s.tube([(0, 0, 0.80), (0, 0, 0.845)], [0.285, 0.285], "wine", 12, soft=False)
    return s


def crate(s, centre, size, turned=0.0):
    part = Shape()
    w = size / 2
    part.box((0, 0, w), (size * 0.94, size * 0.94, size * 0.94), "plank")
    t = size * 0.13
    for x in (-1, 1):
        for y in (-1, 1):
            part.box((x * (w - t / 2), y * (w - t / 2), w), (t, t, size), "wood")
            part.box((0, x * (w - t / 2), t / 2 if y < 0 else size - t / 2), (size - 2 * t, t, t), "wood")
            part.box((x * (w - t / 2), 0, t / 2 if y < 0 else size - t / 2), (t, size - 2 * t, t), "wood")
    s.add(part, Matrix.Translation(centre) @ Matrix.Rotation(math.radians(turned), 4, "Z"))


def crates():
    s = Shape()
    crate(s, (-0.34, 0.05, 0), 0.66, 8)
    crate(s, (0.42, 0.12, 0), 0.56, -14)
    crate(s, (-0.25, 0.08, 0.66), 0.48, 30)
    s.tube([(0.30, -0.42, 0), (0.30, -0.42, 0.08), (0.31, -0.42, 0.26), (0.31, -0.42, 0.36), (0.32, -0.42, 0.46)],
           [0.16, 0.20, 0.19, 0.07, 0.11], "linen", 8)
    s.tube([(0.31, -0.42, 0.34), (0.31, -0.42, 0.38)], [0.085, 0.085], "red", 8)
    return s


def stall():
    s = Shape()
    for x in (-1.25, 1.25):
        for y, tall in ((-0.75, 2.15), (0.75, 2.55)):
            s.box((x, y, tall / 2), (0.09, 0.09, tall), "bark")
    s.box((0, -0.35, 0.86), (2.6, 0.85, 0.08), "plank")
    s.box((0, -0.73, 0.52), (2.5, 0.04, 0.62), "teal")
    s.box((0, -0.755, 0.78), (2.5, 0.02, 0.07), "gold")
    s.box((0, 0.15, 0.42), (2.5, 0.05, 0.80), "wood")
    n = 10  # striped cloth that hangs a little
    rows = []
    for y, z in ((1.0, 2.62), (0.3, 2.40), (-0.4, 2.22), (-1.1, 2.12), (-1.14, 1.90)):
        rows.append([
            Vector((-1.45 + 2.9 * j / n, y, z - (0.05 if j % 2 else 0) * (y < 0.9) - (0.05 if j % 2 and z < 2 else 0)))
            for j in range(n + 1)
        ])

    def stripes(i, j):
        return "red" if j % 2 else "paper"

    s.loft([r[::-1] for r in rows][::-1], stripes, closed=False, ends=(False, False), soft=False)
    s.loft([[p - Vector((0, -0.01, 0.02)) for p in r] for r in rows][::-1], stripes, closed=False, ends=(False, False),
           soft=False)
    for k, colour in enumerate(("ochre", "red", "moss")):  # baskets with fruit
        x = -0.85 + k * 0.62
        s.tube([(x, -0.38, 0.90), (x, -0.38, 1.02), (x, -0.38, 0.99)], [0.20, 0.26, 0.22], "straw", 8)
        for i in range(5):
            a = math.tau * i / 4
            r = 0.11 if i < 4 else 0
            s.ball((x + r * math.cos(a), -0.38 + r * math.sin(a), 1.04 + (0 if r else 0.07)), (0.075, 0.075, 0.07),
                   colour, 6, 3)
    for k, colour in enumerate(("indigo", "blush", "linen")):  # rolls of cloth
        s.tube([(0.84, -0.66 + 0.17 * k, 0.975), (1.20, -0.66 + 0.17 * k, 0.975)], [0.075, 0.075], colour, 7)
    return s


def square_roof(s, half, eave, top, curl=0.30, columns=8, tiles=("slate", "tile")):
    """A tiled roof that runs up to one point from all four sides."""
    for side in range(4):
        spin, grid = Matrix.Rotation(math.pi / 2 * side, 3, "Z"), []
        for i in range(4):
            v = 1 - i / 3.2
            line = []
            for j in range(columns + 1):
                x = 2 * j / columns - 1
                z = top - (top - eave) * (1.5 * v - 0.5 * v * v) + curl * abs(x)**3 * v * v
                line.append(spin @ Vector((half * v * x * (1 + 0.05 * abs(x)**3), -half * v *
                                           (1 + 0.05 * abs(x)**3), z + (0.04 if j % 2 else 0))))
            grid.append(line)
        s.loft(grid, lambda i, j: tiles[j % 2] if i else tiles[0], closed=False, ends=(False, False), soft=False)
        low = [[p - Vector((0, 0, 0.10)) for p in line] for line in (grid[0], grid[2])]
        s.loft([low[1], low[0], grid[0]], "wood", closed=False, ends=(False, False), soft=False)
        s.tube([
            spin @ p for p in (Vector((half * 1.09, -half * 1.09, eave + curl + 0.16)),
                               Vector((half * 0.72, -half * 0.72, eave + (top - eave) * 0.16 + curl * 0.45)),
                               Vector((half * 0.08, -half * 0.08, top - 0.02)))
        ], [0.05, 0.07, 0.07], "soot", 4)
    s.ball((0, 0, top + 0.06), (0.22, 0.22, 0.24), "gold", 7, 4)


def pavilion():
    s = Shape()
    s.tube([(0, 0, 0), (0, 0, 0.28)], [2.15, 2.05], "stone", 8, soft=False)
    s.box((0, -2.0, 0.07), (1.2, 0.55, 0.14), "stone")
    for x in (-1.25, 1.25):
        for y in (-1.25, 1.25):
            s.tube([(x, y, 0.28), (x, y, 0.36), (x, y, 2.62)], [0.15, 0.10, 0.09], lambda i, j: "stone"
                   if i == 0 else "wine", 6, ends=(False, False))
    for a in range(4):
        spin = Matrix.Rotation(math.pi / 2 * a, 4, "Z")
        side = Shape()
        side.beam((-1.25, -1.25, 2.50), (1.25, -1.25, 2.50), 0.10, 0.18, "bark")
        if a:  # a seat with a back, but open in front
            side.box((0, -1.22, 0.66), (2.4, 0.34, 0.06), "plank")
            side.box((0, -1.36, 0.95), (2.4, 0.05, 0.07), "wine")
            for x in (-0.8, -0.27, 0.27, 0.8):
                side.box((x, -1.36, 0.80), (0.05, 0.04, 0.26), "wine")
        s.add(side, spin)
    square_roof(s, 1.95, 2.62, 3.95)
    hang(s, (0, 0, 2.30), 0.17)
    return s


def temple():
    """A hall with two roofs, ten metres wide."""
    s = Shape()
    s.box((0, 0, 0.35), (10.4, 7.4, 0.70), "stone", taper=0.98)
    for i in range(4):
        s.box((0, -3.85 - 0.30 * (3 - i), 0.08 + 0.165 * i), (3.2, 0.34, 0.165), "stone")
    s.box((0, 0.4, 2.05), (8.6, 5.2, 2.8), "wine")
    s.box((0, 0.4, 4.75), (6.2, 3.4, 1.4), "wine")
    s.box((0, -2.22, 3.25), (8.7, 0.10, 0.42), "teal")
    s.box((0, -1.33, 5.20), (6.3, 0.10, 0.30), "teal")
    for x in (-4.4, -2.65, -0.95, 0.95, 2.65, 4.4):
        s.tube([(x, -3.0, 0.70), (x, -3.0, 0.82), (x, -3.0, 3.62)], [0.25, 0.17, 0.15], lambda i, j: "stone"
               if i == 0 else "red", 6, ends=(False, False))
    s.beam((-4.8, -3.0, 3.42), (4.8, -3.0, 3.42), 0.16, 0.28, "bark")
    for x in (-1.8, 1.8, -3.55, 3.55):
        s.box((x, -2.22, 1.95), (1.25, 0.08, 2.0), "bark")
        s.box((x, -2.27, 2.30), (1.05, 0.06, 1.1), "paper")
        s.box((x, -2.30, 2.30), (0.05, 0.05, 1.1), "bark")
    s.box((0, -2.22, 1.95), (1.6, 0.10, 2.4), "ink")  # the open door
    s.box((0, -3.12, 3.52), (1.5, 0.10, 0.55), "ink")
    s.box((0, -3.18, 3.52), (1.3, 0.05, 0.40), "gold")
    roof(s, 10.6, 8.2, 3.62, 5.0, columns=22, rows=3, curl=0.42)
    roof(s, 7.6, 5.4, 5.42, 7.2, columns=18, rows=3, curl=0.42)
    for x in (-3.8, 3.8):  # hooks of the ridge
        s.tube([(x, 0, 7.45), (x * 1.04, 0, 7.85), (x * 0.96, 0, 8.05)], [0.16, 0.12, 0], "soot", 5)
    return s


def ore():
    s = Shape()
    boulder(s, (0, 0, 0), (0.52, 0.42, 0.62), 21, "rock", 5, 8)
    boulder(s, (0.46, -0.18, 0), (0.26, 0.22, 0.30), 5, "rock", 4, 7)
    for x, y, z, dx, dy, long, colour in ((0.05, -0.30, 0.40, 0.1, -0.5, 0.34,
                                           "gold"), (-0.22, -0.22, 0.30, -0.5, -0.5, 0.26,
                                                     "amber"), (0.24, -0.10, 0.46, 0.6, -0.2, 0.26,
                                                                "gold"), (-0.08, 0.05, 0.55, -0.2, 0.1, 0.34, "gold"),
                                          (0.48, -0.26, 0.20, 0.3, -0.4, 0.20, "amber"), (-0.20, 0.26, 0.34, -0.3, 0.7,
                                                                                          0.24, "gold")):
        way = Vector((dx, dy, 1)).normalized() * long
        at = Vector((x, y, z))
        s.tube([at - way * 0.3, at + way * 0.55, at + way], [0.065, 0.075, 0], colour, 5, soft=False)
    return s


def herbs():
    """A healing plant with red berries, between grass."""
    s, rnd = Shape(), random.Random(3)
    for i in range(9):
        a, far = math.tau * i / 9, 0.30 + 0.10 * (i % 2)
        out, side = Vector((math.sin(a), -math.cos(a), 0)), Vector((math.cos(a), math.sin(a), 0))
        tip = out * far + Vector((0, 0, 0.20 + 0.16 * (i % 3)))
        middle = out * far * 0.55 + Vector((0, 0, 0.24 + 0.10 * (i % 3)))
        for flip in (1, -1):
            corners = [s.point(p) for p in (out * 0.03, middle - side * 0.085, tip, middle + side * 0.085)]
            s.face(corners[::flip], "pine" if flip < 0 else ("moss", "needle", "leaf")[i % 3], soft=False, line=False)
    for i in range(3):
        a = math.tau * i / 3 + 0.4
        top = Vector((0.10 * math.sin(a), -0.10 * math.cos(a), 0.52 + 0.07 * i))
        s.tube([(0, 0, 0.02), top * 0.6, top], [0.014, 0.012, 0.010], "moss", 4, line=False)
        for k in range(3):
            b = a + math.tau * k / 3
            s.ball(top + Vector((0.045 * math.sin(b), -0.045 * math.cos(b), 0.02 + 0.02 * rnd.random())),
                   (0.042, 0.042, 0.042), "red", 6, 3)
    return s


def jar():
    s = Shape()
    s.tube([(0, 0, z) for z in (0, 0.05, 0.25, 0.45, 0.58, 0.62, 0.68)], [0.17, 0.21, 0.30, 0.27, 0.14, 0.13, 0.16],
           lambda i, j: "ochre" if i == 3 else "rust", 11)
    s.tube([(0, 0, 0.66), (0, 0, 0.70), (0, 0, 0.76)], [0.19, 0.185, 0.10], "red", 11)
    s.tube([(0, 0, 0.60), (0, 0, 0.635)], [0.155, 0.155], "straw", 11, line=False)
    s.box((0, -0.275, 0.31), (0.20, 0.03, 0.20), "paper", line=False)
    sign(s, (0, -0.295, 0.31), 0.13, "ink", (0.7, 0.6, 1))
    return s


def chest():
    s = Shape()
    s.box((0, 0, 0.24), (0.90, 0.56, 0.40), "wine")
    arch = [(-0.29, 0.44), (-0.29, 0.50), (-0.20, 0.62), (0, 0.68), (0.20, 0.62), (0.29, 0.50), (0.29, 0.44)]
    s.loft([[Vector((x, y, z)) for y, z in arch] for x in (0.46, -0.46)], "wine", soft=False)
    for x in (-0.36, 0.36):
        s.loft([[Vector((x + k, y * 1.05, 0.44 + (z - 0.44) * 1.07)) for y, z in arch] for k in (0.045, -0.045)],
               "gold", soft=False, line=False)
        s.box((x, 0, 0.24), (0.09, 0.585, 0.41), "gold", line=False)
    s.box((0, 0, 0.45), (0.93, 0.585, 0.045), "gold", line=False)
    s.box((0, -0.30, 0.42), (0.15, 0.05, 0.17), "gold")
    s.box((0, -0.33, 0.40), (0.03, 0.02, 0.07), "ink", line=False)
    for x in (-0.40, 0.40):
        for y in (-0.23, 0.23):
            s.box((x, y, 0.03), (0.12, 0.12, 0.06), "bark")
    return s


def gravestone():
    s = Shape()
    s.box((0, 0.05, 0.10), (1.05, 0.60, 0.20), "stone", taper=0.92)
    outline = [(-0.34, 0.18), (0.34, 0.18), (0.34, 1.02), (0.25, 1.20), (0.10, 1.28), (-0.10, 1.28), (-0.25, 1.20),
               (-0.34, 1.02)]
    s.loft([[Vector((x, y, z)) for x, z in outline] for y in (0.17, -0.05)], "ash", soft=False)
    for z, bars in ((1.02, (0.7, 1)), (0.83, (1, 0.7, 1)), (0.64, (0.6, 0.9)), (0.45, (0.8, 0.6, 1))):
        sign(s, (0, -0.058, z), 0.13, "ink", bars)
    s.tube([(0, -0.42, 0), (0, -0.42, 0.10), (0, -0.42, 0.14), (0, -0.42, 0.12)], [0.09, 0.13, 0.14, 0.11], "soot", 8)
    for x in (-0.04, 0, 0.04):
        s.tube([(x, -0.42, 0.10), (x * 1.4, -0.42, 0.34)], [0.008, 0.007], "red", 4, line=False)
    boulder(s, (0.62, -0.12, 0), (0.16, 0.14, 0.16), 4, "rock", 4, 6)
    return s.paint(lambda middle, normal, colour: "moss" if colour in ("stone", "rock") and normal.z > 0.8 else colour)


def well():
    s = Shape()
    s.loft([
        ring((0, 0, z), r, r, 12)
        for z, r in ((0, 0.76), (0.62, 0.70), (0.62, 0.80), (0.72, 0.80), (0.72, 0.58), (0.30, 0.56))
    ], lambda i, j: "slate" if i == 4 else "stone"
           if i else ("stone", "ash", "rock")[j % 3], soft=False, ends=(False, False))
    s.face([s.point(p) for p in ring((0, 0, 0.32), 0.57, 0.57, 12)], "indigo", line=False)
    for x in (-0.78, 0.78):
        s.box((x, 0, 1.05), (0.11, 0.11, 2.1), "bark")
    s.tube([(-0.92, 0, 1.55), (0.95, 0, 1.55)], [0.065, 0.065], "wood", 6)
    s.tube([(0.95, 0, 1.55), (0.95, 0, 1.30), (1.10, 0, 1.30)], [0.022, 0.022, 0.022], "soot", 4)
    s.tube([(0, 0.06, 1.55), (0, 0.06, 0.98)], [0.014, 0.014], "straw", 4)
    s.tube([(0, 0.06, 0.74), (0, 0.06, 0.98), (0, 0.06, 0.92)], [0.12, 0.15, 0.12], "plank", 8, soft=False)
    roof(s, 2.1, 1.5, 2.02, 2.52, columns=8, rows=2, curl=0.14)
    return s


# What is written on a banner, as strokes in a square of one, from its lower left.
WORDS = {
    "酒": [[(0.06, 0.90), (0.19, 0.79)], [(0.01, 0.62), (0.15, 0.54)], [(0.04, 0.06), (0.20, 0.36)],
          [(0.30, 0.92), (1, 0.92)], [(0.36, 0.02), (0.36, 0.70), (0.95, 0.70), (0.95, 0.02)],
          [(0.56, 0.92), (0.55, 0.56), (0.47, 0.42)], [(0.76, 0.92), (0.76, 0.46)], [(0.36, 0.27), (0.95, 0.27)],
          [(0.36, 0.05), (0.95, 0.05)]],
    "武": [[(0.10, 0.88), (0.52, 0.88)], [(0.00, 0.68), (0.97, 0.68)], [(0.38, 0.56), (0.38, 0.10)],
          [(0.38, 0.36), (0.58, 0.36)], [(0.17, 0.42), (0.17, 0.06)], [(0.00, 0.03), (0.62, 0.14)],
          [(0.62, 0.98), (0.68, 0.50), (0.80, 0.20), (0.97, 0.04), (1.0, 0.22)], [(0.80, 0.96), (0.92, 0.84)]],
    "关": [[(0.26, 0.98), (0.37, 0.82)], [(0.74, 0.98), (0.63, 0.82)], [(0.13, 0.72), (0.87, 0.72)],
          [(0.00, 0.45), (1.0, 0.45)], [(0.50, 0.72), (0.46, 0.40), (0.28, 0.16), (0.02, 0.02)],
          [(0.54, 0.42), (0.74, 0.16), (0.98, 0.02)]],
}


def banner(word=None, cloth="red", ink="paper"):
    """A flag with a word of WORDS on it, or 吉: good luck."""
    s = Shape()
    s.box((0, 0, 0.08), (0.42, 0.42, 0.16), "stone", taper=0.8)
    s.tube([(0, 0, 0.1), (0, 0, 4.05)], [0.045, 0.035], "bark", 6)
    s.tube([(0, 0, 4.04), (0, 0, 4.10), (0, 0, 4.32)], [0.05, 0.07, 0], "gold", 5)
    s.beam((-0.08, -0.05, 3.80), (0.98, -0.05, 3.80), 0.045, 0.045, "bark")

    def blown(x, z):
        row = (3.76 - z) / 0.36
        return -0.06 - 0.07 * math.sin(row * 1.15) - 0.05 * math.sin(x * 4 + row)

    rows = []  # cloth with two sides, moved by the wind
    for i in range(7):
        z = 3.76 - 0.36 * i
        front = [Vector((x, blown(x, z), z)) for x in (0.10, 0.36, 0.64, 0.92)]
        rows.append(front + [p + Vector((0, 0.012, 0)) for p in front[::-1]])
    s.loft(rows[::-1], lambda i, j: "gold" if j % 4 == 3 or i in (0, 5) else cloth)
    if word:
        for stroke in WORDS[word]:
            places = [(0.17 + 0.68 * x, 2.24 + 0.86 * z) for x, z in stroke]
            for ends in zip(places, places[1:]):
                s.beam(*((x, blown(x, z) - 0.035, z) for x, z in ends), 0.055, 0.055, ink, line=False)
        return s
    for x, y, z, wide, high in ((0.51, -0.115, 3.02, 0.06, 0.44), (0.51, -0.125, 3.07, 0.62, 0.055),
                                (0.51, -0.05, 2.80, 0.44, 0.055), (0.51, -0.035, 2.62, 0.42, 0.055),
                                (0.51, -0.035, 2.27, 0.42, 0.055), (0.3275, -0.035, 2.445, 0.055, 0.35),
                                (0.6925, -0.035, 2.445, 0.055, 0.35)):
        s.box((x, y, z), (wide, 0.012, high), "paper", line=False)
    return s


def tea_table():
    s = Shape()
    s.box((0, 0, 0.70), (1.15, 1.15, 0.07), "wood")
    s.box((0, 0, 0.62), (0.98, 0.98, 0.10), "bark")
    for x in (-0.45, 0.45):
        for y in (-0.45, 0.45):
            s.box((x, y, 0.31), (0.085, 0.085, 0.62), "bark")
    for side in (1, -1):
        s.box((0, 0.95 * side, 0.42), (1.15, 0.30, 0.06), "wood")
        for x in (-0.45, 0.45):
            s.box((x, 0.95 * side, 0.20), (0.07, 0.24, 0.40), "bark")
    s.ball((0.05, 0.08, 0.845), (0.125, 0.125, 0.10), "teal", 9, 5)
    s.ball((0.05, 0.08, 0.950), (0.030, 0.030, 0.022), "gold", 6, 3)
    s.tube([(0.15, 0.06, 0.83), (0.23, 0.04, 0.87), (0.26, 0.03, 0.93)], [0.030, 0.020, 0.014], "teal", 5)
    s.tube([(-0.06, 0.10, 0.90), (-0.15, 0.12, 0.88), (-0.14, 0.12, 0.80), (-0.06, 0.10, 0.79)], [0.012] * 4, "teal", 4)
    for x, y in ((-0.28, -0.30), (0.30, -0.32), (-0.24, 0.34), (0.34, 0.36)):
        s.tube([(x, y, 0.735), (x, y, 0.80), (x, y, 0.785)], [0.035, 0.052, 0.040], lambda i, j: "moss"
               if i else "white", 7)
    return s


def boat():
    """Four and a half metres long, with a small roof of reed; its bow looks to the front."""
    s, frames = Shape(), []
    for y, wide, low, high in ((2.25, 0.30, 0.42, 0.74), (1.7, 0.52, 0.16, 0.56), (0.8, 0.66, 0.04, 0.46),
                               (0, 0.70, 0.0, 0.44), (-0.9, 0.62, 0.04, 0.48), (-1.7, 0.42, 0.18, 0.62), (-2.3, 0.14,
                                                                                                          0.50, 0.90)):
        frames.append([
            Vector(p) for p in ((-wide, y, high), (-wide * 0.72, y,
                                                   low), (wide * 0.72, y, low), (wide, y, high), (wide * 0.86, y, high),
                                (wide * 0.62, y, low + 0.08), (-wide * 0.62, y, low + 0.08), (-wide * 0.86, y, high))
        ])
    s.loft(frames, lambda i, j: ("wood", "bark", "wood", "wine", "plank", "wood", "plank", "wine")[j], soft=False)
    for y in (-1.25, 1.35):
        s.box((0, y, 0.42), (0.98 if y > 0 else 0.90, 0.26, 0.05), "plank")
    rows = []
    for i in range(5):
        y = -0.45 + 0.28 * i
        arch = [(math.sin(math.radians(a)), math.cos(math.radians(a))) for a in (-90, -54, -18, 18, 54, 90)]
        outer = [Vector((x * 0.66, y, 0.50 + z * 0.66)) for x, z in arch]
        rows.append(outer + [Vector((p.x * 0.95, y, 0.50 + (p.z - 0.50) * 0.95)) for p in outer[::-1]])
    s.loft(rows, lambda i, j: "straw" if i % 2 else "sand", soft=False)
    s.tube([(0.30, 1.6, 0.95), (0.75, 2.3, 0.35), (0.98, 2.65, 0.05)], [0.025, 0.028, 0.05], "bark", 5)
    s.tube([(0, -2.05, 0.62), (0, -2.05, 1.25)], [0.02, 0.02], "bark", 4)
    hang(s, (0, -2.05, 1.10), 0.12)
    return s


def stone_lion():
    s = Shape()
    s.box((0, 0, 0.14), (0.84, 1.02, 0.28), "stone")
    s.box((0, 0, 0.42), (0.70, 0.88, 0.30), "ash")
    s.box((0, 0, 0.60), (0.78, 0.96, 0.08), "stone")
    lion = Shape()
    lion.tube([(0, 0.30, 0.0), (0, 0.24, 0.20), (0, 0.08, 0.42), (0, -0.06, 0.62), (0, -0.10, 0.74)],
              [0.20, 0.245, 0.225, 0.20, 0.14], "ash", 9, up=(0, -1, 0))
    for side in (1, -1):
        lion.tube([(0.14 * side, -0.10, 0.50), (0.155 * side, -0.20, 0.25), (0.155 * side, -0.22, 0.05)],
                  [0.090, 0.070, 0.072], "ash", 7)
        lion.ball((0.155 * side, -0.27, 0.05), (0.085, 0.115, 0.055), "ash", 7, 3)
        lion.ball((0.20 * side, 0.16, 0.15), (0.11, 0.21, 0.16), "ash", 7, 4)
        lion.ball((0.075 * side, -0.335, 0.90), (0.034, 0.026, 0.036), "ink", 6, 3, line=False)
        lion.tube([(0.12 * side, -0.31, 0.955), (0.035 * side, -0.36, 0.935)], [0.030, 0.022], "stone", 5)
        lion.tube([(0.17 * side, -0.05, 1.00), (0.23 * side, -0.04, 1.08)], [0.06, 0], "ash", 5)
    for i in range(10):  # curls of the mane
        a = math.tau * (i + 0.5) / 10
        lion.ball((0.235 * math.sin(a), 0.0, 0.84 + 0.225 * math.cos(a)), (0.085, 0.105, 0.085), "stone", 6, 3,
                  line=False)
    lion.ball((0, -0.12, 0.85), (0.205, 0.21, 0.20), "ash", 9, 5)
    lion.ball((0, -0.32, 0.81), (0.125, 0.10, 0.085), "ash", 8, 4)
    lion.ball((0, -0.405, 0.845), (0.045, 0.030, 0.030), "stone", 6, 3, line=False)
    lion.box((0, -0.375, 0.752), (0.15, 0.08, 0.022), "wine", line=False)
    lion.tube([(0, 0.40, 0.10), (0, 0.50, 0.30), (0, 0.42, 0.52), (0, 0.50, 0.66)], [0.05, 0.09, 0.10, 0], "stone", 6)
    return s.add(lion, Matrix.Translation((0, 0.04, 0.64)))


def steps():
    """Three metres wide, one metre high; they lead up to the back."""
    s = Shape()
    for i in range(6):
        s.box((0, 0.36 * i - 0.9, (i + 1) / 12), (2.6, 0.36, (i + 1) / 6), "stone" if i % 2 else "ash")
    for side in (1, -1):
        x = 1.45 * side
        rings = [[Vector((x + w * 0.16, y, z)) for w, z in ((-1, 0), (1, 0), (1, high), (-1, high))]
                 for y, high in ((1.12, 1.18), (0.90, 1.18), (-0.95, 0.36), (-1.25, 0.36))]
        s.loft(rings, "rock", soft=False)
        s.ball((x, -1.10, 0.46), (0.14, 0.14, 0.14), "ash", 7, 4)
    return s


def maple():
    """A tree in autumn, wide and low, with its leaves around it."""
    s, rnd = Shape(), random.Random(12)
    s.tube([(0, 0, -0.1), (0.05, 0, 0.6), (-0.06, 0.03, 1.3), (0.04, 0, 2.0), (0.02, 0, 2.7)],
           [0.27, 0.19, 0.16, 0.13, 0.06], "bark", 7)
    for a, b, c, r in (((-0.04, 0, 1.25), (-0.7, -0.1, 1.9), (-1.15, -0.15, 2.35),
                        0.09), ((0, 0, 1.6), (0.7, 0.05, 2.1), (1.15, 0.1, 2.5), 0.08)):
        s.tube([a, b, c], [r, r * 0.75, r * 0.4], "bark", 5)
    crowns = Shape()
    for i, (c, size) in enumerate((((-1.15, -0.15, 2.45), (0.95, 0.80, 0.62)), ((1.20, 0.10, 2.60), (0.95, 0.80, 0.60)),
                                   ((0.05, -0.55, 2.95), (0.90, 0.70, 0.60)), ((0.0, 0.45, 3.25), (1.15, 0.85, 0.70)),
                                   ((0.10, 0.0, 3.95), (0.80, 0.70, 0.52)))):
        cloud(crowns, c, size, i + 3)
    autumn = {"pine": "wine", "needle": "red", "needle_top": "maple_top"}
    s.add(crowns.paint(lambda middle, normal, colour: autumn[colour]))
    for i in range(14):
        a, far = rnd.random() * math.tau, 0.5 + 1.5 * rnd.random()
        x, y, b = far * math.sin(a), far * math.cos(a), rnd.random() * math.tau
        corners = [(0.11 * (1, 0.6)[k % 2], b + math.tau * k / 4) for k in range(4)]
        s.face([s.point((x + r * math.cos(c), y + r * math.sin(c), 0.03)) for r, c in corners],
               ("red", "maple_top", "wine")[i % 3], soft=False, line=False)
    return s


def poplar():
    """A poplar of the desert: a thick twisted trunk, golden leaves."""
    s = Shape()
    s.tube([(0, 0, -0.1), (-0.10, 0, 0.5), (0.12, 0.05, 1.2), (0.02, 0, 2.0), (-0.12, 0, 2.9), (0, 0, 3.7)],
           [0.38, 0.27, 0.24, 0.18, 0.12, 0.05], "wood", 7, soft=False)
    for a, b, c, r in (((0.1, 0.03, 1.1), (0.65, -0.1, 1.6), (0.95, -0.15, 2.2), 0.11), ((0, 0, 1.9), (-0.6, 0.1, 2.3),
                                                                                       (-0.8, 0.1, 2.8), 0.09),
                       ((-0.06, 0, 0.8), (-0.55, -0.15, 1.15), (-0.85, -0.2, 1.1), 0.07)):  # the last branch is dead
        s.tube([a, b, c], [r, r * 0.7, r * 0.3], "wood", 5, soft=False)
    crowns = Shape()
    for i, (c, size) in enumerate((((0.98, -0.15, 2.45), (0.58, 0.52, 0.62)), ((-0.82, 0.1, 3.05), (0.60, 0.52, 0.66)),
                                   ((0.10, -0.10, 3.35), (0.62, 0.55, 0.62)), ((0.0, 0.05, 4.25), (0.58, 0.50, 0.80)))):
        cloud(crowns, c, size, i + 7)
    dry = {"pine": "ochre", "needle": "gold", "needle_top": "straw"}
    return s.add(crowns.paint(lambda middle, normal, colour: dry[colour]))


def camel():
    """It lies, because it carries enough: two humps, a red blanket and bales."""
    s = Shape()
    s.tube([(0, 1.05, 0.48), (0, 0.80, 0.55), (0, 0.2, 0.60), (0, -0.5, 0.58), (0, -0.85, 0.55), (0, -1.0, 0.55)],
           [(0.16, 0.18), (0.42, 0.42), (0.50, 0.48), (0.46, 0.46), (0.32, 0.36), (0.14, 0.2)], "camel", 10,
           up=(0, 0, 1))
    for y in (0.42, -0.38):
        s.tube([(0, y, 0.85), (0, y, 1.15), (0, y + 0.03, 1.36), (0, y + 0.05, 1.46)],
               [(0.27, 0.30), (0.20, 0.22), (0.11, 0.12), 0], "camel_dark", 8)
    s.tube([(0, -0.80, 0.62), (0, -1.15, 0.62), (0, -1.42, 0.95), (0, -1.48, 1.35), (0, -1.50, 1.62)],
           [0.26, 0.20, 0.15, 0.12, 0.11], "camel", 8, up=(0, 0, 1))
    s.tube([(0, -1.36, 1.68), (0, -1.55, 1.70), (0, -1.78, 1.62), (0, -1.95, 1.56)], [0.10, 0.145, 0.11, 0.085],
           "camel", 8, up=(0, 0, 1))
    s.ball((0, -1.46, 1.80), (0.10, 0.12, 0.09), "camel_dark", 7, 3)
    for side in (1, -1):
        s.ball((0.115 * side, -1.62, 1.73), (0.025, 0.035, 0.035), "ink", 6, 3, line=False)
        s.tube([(0.09 * side, -1.42, 1.76), (0.17 * side, -1.38, 1.88)], [0.04, 0], "camel_dark", 5)
        s.tube([(0.36 * side, -0.62, 0.42), (0.42 * side, -0.98, 0.12), (0.40 * side, -0.50, 0.08)], [0.14, 0.10, 0.09],
               "camel", 6)
        s.tube([(0.40 * side, 0.80, 0.40), (0.52 * side, 0.35, 0.14), (0.48 * side, 0.95, 0.09)], [0.20, 0.12, 0.09],
               "camel", 6)
        s.tube([(0.62 * side, -0.42, 0.66), (0.64 * side, -0.34, 0.66), (0.64 * side, 0.34, 0.66),
                (0.62 * side, 0.42, 0.66)], [0.10, 0.21, 0.21, 0.10], lambda i, j: "linen" if i == 1 else "rust", 8,
               up=(0, 0, 1))
    arch = [(math.sin(math.radians(a)), math.cos(math.radians(a))) for a in (-100, -60, -20, 20, 60, 100)]
    rows = [[Vector((0.53 * x, y, 0.60 + 0.52 * z)) for x, z in arch] for y in (0.24, 0.16, -0.12, -0.20)]
    s.loft(rows[::-1], lambda i, j: "red" if i == 1 else "gold", closed=False, ends=(False, False), soft=False)
    s.tube([(0, 1.02, 0.55), (0, 1.18, 0.42), (0, 1.20, 0.22)], [0.04, 0.03, 0.05], "camel_dark", 5)
    return s


def tent():
    """A tent of traders, five metres wide, open in front."""
    s, n = Shape(), 12

    def at(j, r, z):
        a = math.tau * (j + 0.5) / n
        return Vector((r * math.sin(a), -r * math.cos(a), z))

    def cloth(i, j):
        return ("linen", "awning")[j % 2]

    skirt = [[at(j, r, z) for j in range(n)] for r, z in ((2.42, 0), (2.30, 1.45))]
    for j in range(n):  # the side in front stays open
        if j in (0, n - 1):
            continue
        k = (j + 1) % n
        corners = [s.point(p) for p in (skirt[0][j], skirt[0][k], skirt[1][k], skirt[1][j])]
        s.face(corners, cloth(0, j), soft=False)
        s.face([s.point(s.points[c] * 0.99) for c in corners[::-1]], "sand", soft=False, line=False)
    rings = [[at(j, r, z - (0.06 if j % 2 else 0)) for j in range(n)]
             for r, z in ((2.52, 1.22), (2.48, 1.50), (1.35, 2.25), (0.50, 3.05), (0.10, 3.55))]
    s.loft(rings, lambda i, j: "rust" if i == 0 else cloth(i, j), ends=(False, True), soft=False)
    s.loft([r[::-1] for r in rings[1:3]], "sand", ends=(False, False), soft=False, line=False)
    s.tube([(0, 0, 0), (0, 0, 3.95)], [0.07, 0.05], "bark", 6)
    s.face([s.point(p) for p in ((0, 0.01, 3.92), (0, 0.01, 3.62), (0.62, 0.05, 3.74))], "red", soft=False)
    s.face([s.point(p) for p in ((0.62, 0.04, 3.74), (0, 0, 3.62), (0, 0, 3.92))], "red", soft=False)
    for j in (0, n - 1):
        p = at(j, 2.36, 0)
        q = at(0 if j else n - 1, 2.36, 0)
        s.tube([(p.x * 1.9, p.y, 0), (p.x * 1.9, p.y, 1.5)], [0.05, 0.045], "bark", 5)
    s.box((0, 0.2, 0.025), (2.6, 2.8, 0.05), "wine", line=False)
    s.box((0, 0.2, 0.035), (2.2, 2.4, 0.05), "ochre", line=False)
    s.box((0, 0.2, 0.045), (1.8, 2.0, 0.05), "wine", line=False)
    for x, y in ((-1.2, 0.9), (1.2, 0.9)):
        s.ball((x, y, 0.20), (0.34, 0.28, 0.22), "gold" if x > 0 else "teal", 8, 4)
    return s


def palisade():
    """Four metres long: pointed trunks, roped together; pieces join at their ends."""
    s, rnd = Shape(), random.Random(9)
    for i in range(11):
        x, high, r = -1.82 + 0.364 * i, 2.35 + 0.45 * rnd.random(), 0.165 + 0.02 * rnd.random()
        lean = rnd.uniform(-0.04, 0.04)
        s.tube([(x, 0, -0.05), (x + lean, 0, high), (x + lean, 0, high + 0.42)], [r, r * 0.92, 0],
               lambda k, j, i=i: "plank" if k else ("wood", "bark", "wood")[i % 3], 6, soft=False, ends=(False, False))
    for z in (0.75, 1.80):
        s.beam((-2, -0.18, z), (2, -0.18, z), 0.12, 0.14, "bark")
        s.beam((2, 0.18, z), (-2, 0.18, z), 0.12, 0.14, "bark")
    for x in (-1.1, 0.35, 1.45):
        s.box((x, 0, 1.80), (0.10, 0.52, 0.24), "straw", line=False)
    return s


def plank():
    """A gangplank: boards over two beams, with laths for the feet. It goes from left to right."""
    s = Shape()
    for y in (-0.24, 0.24):
        s.beam((-1, y, -0.05), (1, y, -0.05), 0.07, 0.07, "bark")
    for i in range(3):
        s.box((0, -0.22 + 0.22 * i, 0.01), (2, 0.20, 0.04), ("plank", "wood", "plank")[i])
    for x in (-0.75, -0.25, 0.25, 0.75):
        s.box((x, 0, 0.045), (0.05, 0.62, 0.03), "bark", line=False)
    return s


def tomb():
    """A mound with a stone front and a door that stands a hand's breadth open."""
    s = Shape()
    rings = []
    for r, z in ((3.0, 0), (2.85, 0.75), (2.3, 1.55), (1.4, 2.15), (0.5, 2.40)):
        rings.append([
            Vector((r * math.sin(math.tau * j / 14) * (1 + 0.03 * math.sin(5 * j)),
                    0.9 - r * 0.92 * math.cos(math.tau * j / 14), z)) for j in range(14)
        ])
    s.loft(rings, lambda i, j: ("pine", "moss", "moss", "needle_top")[i], soft=False)
    s.box((0, -1.95, 1.0), (3.3, 0.75, 2.0), "stone", taper=0.96)
    s.box((0, -1.95, 2.10), (3.7, 0.95, 0.22), "rock")
    s.box((0, -1.95, 2.30), (2.6, 0.75, 0.20), "ash")
    s.box((0, -2.31, 0.90), (1.36, 0.10, 1.70), "ink", line=False)
    s.box((-0.40, -2.38, 0.88), (0.66, 0.12, 1.64), "ash")
    s.box((0.50, -2.46, 0.88), (0.62, 0.12, 1.64), "ash", turn=-0.42)
    for x in (-0.93, 0.93):
        s.box((x, -2.36, 0.98), (0.26, 0.20, 1.95), "rock")
    s.box((0, -2.40, 1.86), (1.3, 0.08, 0.26), "ink", line=False)
    for x in (-0.38, 0, 0.38):
        sign(s, (x, -2.45, 1.86), 0.17, "ash", (0.7, 1))
    s.box((0, -2.75, 0.06), (2.6, 0.9, 0.12), "stone")
    for x in (-2.15, 2.15):  # arms of the wall, half sunk
        s.box((x, -2.15, 0.50), (1.1, 0.50, 1.0), "rock", taper=0.9, turn=0.2 if x < 0 else -0.2)
    return s


def courses(s, x, wide, deep, low, high, rnd):
    """Rows of large stones in the face of a wall."""
    rows = 4
    for i in range(rows):
        z = low + (high - low) * (i + 0.5) / rows
        for k in range(2):
            w = 0.5 + 0.5 * rnd.random()
            at = x + wide * (k - 0.5) / 2 + (rnd.random() - 0.5) * (wide / 2 - w - 0.2)
            for side in (-1, 1):
                slope = 1 - 0.10 * (z - low) / (high - low)
                s.box((at * side, side * deep / 2 * slope, z), (w, 0.08, (high - low) / rows * 0.72),
                      ("ash", "rock")[(i + k) % 2], line=False)


def rampart():
    """The wall of a fortress: four metres long, four high, with battlements; pieces join at their ends."""
    s = Shape()
    s.box((0, 0, 0.25), (4.0, 1.75, 0.5), "rock")
    rings = [[Vector((x, y * k, z)) for k, z, y in ((1, 0.4, -0.8), (1, 0.4, 0.8), (0.9, 3.35, 0.8), (0.9, 3.35, -0.8))]
             for x in (-2, 2)]
    s.loft(rings, "stone", soft=False)
    courses(s, 0, 4.0, 1.6, 0.5, 3.3, random.Random(4))
    s.box((0, 0, 3.42), (4.0, 1.75, 0.18), "ash")
    for side in (-1, 1):
        s.box((0, side * 0.72, 3.70), (4.0, 0.26, 0.42), "stone")
        for x in (-1.5, -0.5, 0.5, 1.5):
            s.box((x, side * 0.72, 4.12), (0.58, 0.28, 0.46), "stone")
            s.box((x, side * 0.72, 4.38), (0.66, 0.36, 0.09), "slate")
    return s


FAR_PEACE = [  # 安远, each stroke a line of (to the right, up) in a square of one
    [[(0.50, 1.00), (0.54, 0.86)], [(0.10, 0.66), (0.13, 0.80), (0.90, 0.80), (0.84, 0.66)],
     [(0.44, 0.70), (0.27, 0.32), (0.80, 0.00)], [(0.72, 0.50), (0.56, 0.20), (0.14, 0.00)],
     [(0.04, 0.47), (0.96, 0.47)]],
    [[(0.44, 0.90), (0.86, 0.90)], [(0.36, 0.66), (0.96, 0.66)], [(0.56, 0.66), (0.53, 0.44), (0.38, 0.24)],
     [(0.74, 0.66), (0.74, 0.30), (0.94, 0.30), (0.95, 0.42)], [(0.10, 0.94), (0.20, 0.80)],
     [(0.03, 0.58), (0.21, 0.58), (0.20, 0.20), (0.04, 0.02)], [(0.20, 0.18), (0.42, 0.04), (1.00, 0.02)]]
]
GREAT_PEACE = [  # 太平
    [[(0.06, 0.66), (0.94, 0.66)], [(0.50, 1.00), (0.48, 0.60), (0.32, 0.24), (0.05, 0.00)],
     [(0.53, 0.58), (0.68, 0.25), (0.96, 0.00)], [(0.46, 0.17), (0.57, 0.05)]],
    [[(0.14, 0.93), (0.86, 0.93)], [(0.24, 0.78), (0.34, 0.58)], [(0.76, 0.78), (0.66, 0.58)],
     [(0.04, 0.43), (0.96, 0.43)], [(0.50, 0.93), (0.50, -0.02)]]
]
FALLING_PLUM_MANOR = [  # 落梅山庄
    [[(0.05, 0.90), (0.95, 0.90)], [(0.30, 1.02), (0.30, 0.78)], [(0.70, 1.02), (0.70, 0.78)],
     [(0.12, 0.70), (0.22, 0.60)], [(0.04, 0.47), (0.15, 0.38)], [(0.08, 0.00), (0.24, 0.28)],
     [(0.56, 0.76), (0.34, 0.46)], [(0.50, 0.66), (0.80, 0.66), (0.60, 0.44), (0.32, 0.28)],
     [(0.52, 0.54), (0.72, 0.40), (0.98, 0.30)],
     [(0.44, 0.24), (0.82, 0.24), (0.82, 0.00), (0.44, 0.00), (0.44, 0.24)]],
    [[(0.02, 0.72), (0.40, 0.72)], [(0.21, 1.00), (0.21, 0.00)], [(0.20, 0.68), (0.02, 0.34)],
     [(0.23, 0.60), (0.38, 0.44)], [(0.56, 1.00), (0.44, 0.74)], [(0.52, 0.86), (0.96, 0.86)],
     [(0.56, 0.68), (0.50, 0.14), (0.86, 0.14)], [(0.56, 0.68), (0.90, 0.68), (0.86, 0.00), (0.76, 0.02)],
     [(0.42, 0.42), (0.99, 0.42)]],
    [[(0.50, 1.00), (0.50, 0.08)], [(0.12, 0.64), (0.12, 0.08), (0.88, 0.08)], [(0.88, 0.66), (0.88, 0.00)]],
    [[(0.50, 1.02), (0.56, 0.90)], [(0.18, 0.83), (0.94, 0.83)], [(0.18, 0.83), (0.16, 0.40), (0.02, 0.00)],
     [(0.34, 0.48), (0.88, 0.48)], [(0.60, 0.70), (0.60, 0.03)], [(0.26, 0.03), (0.96, 0.03)]]
]


def inscription(s, words, z, size, y, colour):
    """Writes from left to right, around x = 0, on a board that is seen from where y points."""
    side, thick = (1 if y > 0 else -1), 0.05
    for k, strokes in enumerate(words):
        left = (k - len(words) / 2) * size * 1.5 + size * 0.25
        for a, b in ((Vector(a), Vector(b)) for line in strokes for a, b in zip(line, line[1:])):
            along = (b - a).normalized() * thick
            up = Vector((-along.y, along.x))
            corners = (a - along - up, b + along - up, b + along + up, a - along + up)
            s.face([s.point((-side * (left + p.x * size), y, z + (p.y - 0.5) * size)) for p in corners], colour,
                   soft=False, line=False)


def fort_gate():
    """The gate of a fortress, eight metres wide: an arch of three metres, above it a watch room with a roof."""
    s = Shape()
    for side in (-1, 1):
        x = side * 2.75
        s.box((x, 0, 0.25), (2.5, 2.75, 0.5), "rock")
        s.box((x, 0, 2.15), (2.4, 2.5, 3.5), "stone", taper=0.95)
        s.box((side * 1.62, 0, 1.65), (0.14, 2.1, 3.2), "bark")
        for z, w, colour in ((0.9, 1.1, "ash"), (1.6, 0.8, "rock"), (2.4, 1.2, "ash"), (3.1, 0.7, "rock")):
            for front in (-1, 1):
                s.box((x + 0.3 * side * (1 if w > 1 else -1), front * 1.21, z), (w, 0.12, 0.46), colour, line=False)
    s.box((0, 0, 3.62), (3.6, 2.4, 0.70), "stone")
    for side in (-1, 1):
        s.box((0, side * 1.24, 3.58), (2.3, 0.10, 0.52), "ink")
        inscription(s, FAR_PEACE, 3.58, 0.42, side * 1.30, "gold")
    s.box((0, 0, 4.05), (7.9, 2.8, 0.20), "ash")
    for side in (-1, 1):
        for x in (-3.6, -2.7, 2.7, 3.6):
            s.box((x, side * 1.24, 4.45), (0.56, 0.26, 0.62), "stone")
    s.box((0, 0, 5.0), (4.2, 1.7, 1.7), "wine")
    for side in (-1, 1):
        for x in (-1.35, 0, 1.35):
            s.box((x, side * 0.87, 5.05), (0.85, 0.06, 0.85), "paper")
            s.box((x, side * 0.90, 5.05), (0.06, 0.05, 0.85), "bark")
    for x in (-2.3, 2.3):
        for y in (-1.05, 1.05):
            s.box((x, y, 5.0), (0.18, 0.18, 1.7), "red")
    roof(s, 5.8, 3.5, 5.85, 7.1, columns=18, rows=3, curl=0.40)
    return s


def mark(path, thick, colour):
    """A sign that floats over somebody's head: a stroke along a path, and its dot."""
    s = Shape()
    s.tube([(x, 0, z) for x, z in path], thick, colour, 8, up=(0, -1, 0))
    return s.ball((0, 0, 0.07), (0.07, 0.07, 0.07), colour, 8, 4)


MARKS = {  # effect: (path, thickness, colour)
    "vfx_tanhao01": ([(0, 0.19), (0, 0.21), (0, 0.54), (0, 0.58)], [0.03, 0.045, 0.085, 0.05], "gold"),
    "vfx_wenhao02": ([(0, 0.19), (0, 0.27), (0.05, 0.34), (0.12, 0.42), (0.10, 0.53), (0, 0.58), (-0.10, 0.53),
                      (-0.13, 0.45)], [0.045, 0.05, 0.05, 0.055, 0.055, 0.055, 0.055, 0.045], "gold"),
}
MARKS["vfx_wenhao01"] = (*MARKS["vfx_wenhao02"][:2], "silver")
PLACES = {  # name: (what makes it, how thick its ink line is, how far shadows reach)
    "house": (house, 0, 1.2), "temple": (temple, 0, 1.6), "pavilion": (pavilion, 0, 1.0), "gate": (gate, 0, 0.8),
    "wall": (wall, 0, 0.6), "bridge": (bridge, 0, 0.6), "steps": (steps, 0.012, 0.5), "pine": (pine, 0.018, 0.9),
    "bamboo": (bamboo, 0, 0.6), "rock": (rock, 0.018, 0.6), "well": (well, 0, 0.5), "boat": (boat, 0.012, 0.6),
    "banner": (banner, 0.012, 0.4), "banner_inn": (lambda: banner("酒", "teal"), 0.012, 0.4),
    "banner_arena": (lambda: banner("武", "indigo", "gold"), 0.012, 0.4),
    "banner_fort": (lambda: banner("关", "wine"), 0.012, 0.4), "lantern": (lantern, 0.012, 0.4), "stone_lion": (stone_lion, 0.012, 0.4),
    "gravestone": (gravestone, 0.012, 0.4), "tea_table": (tea_table, 0.010, 0.4), "stall": (stall, 0, 0.6),
    "barrel": (barrel, 0.012, 0.3), "crates": (crates, 0.010, 0.4), "chest": (chest, 0.012, 0.3),
    "jar": (jar, 0.012, 0.3), "ore": (ore, 0.012, 0.4), "herbs": (herbs, 0.010, 0.3), "maple": (maple, 0.018, 0.9),
    "poplar": (poplar, 0.018, 0.9), "camel": (camel, 0.012, 0.5), "tent": (tent, 0, 0.9),
    "palisade": (palisade, 0, 0.5), "plank": (plank, 0.008, 0.2), "tomb": (tomb, 0, 0.9), "rampart": (rampart, 0, 0.8),
    "fort_gate": (fort_gate, 0, 1.2), "ledge": (ledge, 0.014, 0.5)
}


def build():
    for name, (make, line, reach) in PLACES.items():
        clean()
        save("mdl_" + name, [model(name, make(), line=line, reach=reach)])
    for name, told in MARKS.items():
        clean()
        save(f"../effects/{name}/mark", [model("mark", mark(*told), line=0.012, reach=0.1, ground=None)])
