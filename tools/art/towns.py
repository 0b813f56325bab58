"""Checks and draws the places that content/scenes/towns.md lays out.

    python3 towns.py [PLACE ...]                       does anything overlap, can everything be reached and seen?
    blender -b --python towns.py -- [PLACE ...]        draws each place from the game's camera into previews/towns/

CONTENT names another folder of content than the project's.
"""
import csv
import json
import math
import os
import re
import struct
import sys

import numpy

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from files import CONTENT, path_of

STEMS = {"pine": 0.3, "bamboo": 0.75, "lantern": 0.22, "maple": 0.3, "poplar": 0.38,
         **dict.fromkeys(("banner", "banner_inn", "banner_arena", "banner_fort"), 0.22)}
JOINED = ("wall", "gate", "rampart", "fort_gate", "palisade", "house")  # these may touch each other, and edges too
DAY = {"Sun": "fff4e0", "Strength": .8, "Side": -30, "High": 50, "Ambient": "b8c0c8", "Haze": "dfe6e4", "From": 60,
       "To": 200, "Lanterns": 0}


def table(name):
    """The rows of a content table, by column."""
    with open(os.path.join(CONTENT, "tables", name + ".csv"), encoding="utf-8-sig", newline="") as file:
        rows = list(csv.reader(file))
    return [dict(zip(rows[1], r)) for r in rows[3:]]


class Place:
    def __init__(self, name):
        self.name, self.pieces, self.grounds, self.points, self.light = name, [], [], [], dict(DAY)


def read(layout=os.path.join(CONTENT, "scenes/towns.md")):
    """All places of towns.md or another such file, and its colours of grounds."""
    with open(layout, encoding="utf-8") as file:
        text = file.read()
    places, colours, light, run = {}, {"grass": "9aa56d"}, {}, 0
    kinds = {r["ID"]: r for r in table("MapPoint")}
    for part in re.split(r"\n(?=##+ )", text):
        name = part.partition("\n")[0].strip("# ")
        size = re.search(r"\| Size \|.*\n.*\n\| (\S+) (\S+) \| (\S+) (\S+) \| (\S+) (\S+) \|", part)
        place = Place(name)
        if size:
            *place.size, x0, z0, x1, z1 = map(float, size.groups())
            place.walk, places[name] = (x0, z0, x1, z1), place
        head = None
        for line in part.splitlines():
            cells = [c.strip() for c in line.strip("|").split("|")] if line.startswith("|") else None
            if not cells:
                head = None
            elif head is None:
                head = cells
            elif set(line) <= set("|-"):
                pass
            elif head[0] == "Place":
                light[cells[0]] = dict(zip(head, cells))
            elif head[:2] == ["Ground", "Colour"]:
                colours[cells[0]] = cells[1]
            elif not size:
                pass
            elif head[0] == "Piece":
                place.pieces.append((cells[0], float(cells[1]), float(cells[2]), float(cells[3]), 0))
            elif head[0] == "Pieces in turn":
                run += 1
                names = cells[0].split(", ")
                (x0, z0), (x1, z1) = (map(float, c.split()) for c in cells[1:3])
                count = round(math.hypot(x1 - x0, z1 - z0) / float(cells[3]))
                for i in range(count + 1):
                    t = i / max(count, 1)
                    place.pieces.append((names[i % len(names)], x0 + (x1 - x0) * t, z0 + (z1 - z0) * t, float(cells[4]),
                                         run))
            elif head[0] == "Ground":
                place.grounds.append((cells[0], *(float(x) for c in cells[1:3] for x in c.split())))
            elif head[0] == "Point":
                row = kinds[cells[0]]
                place.points.append((cells[1], float(cells[2]), float(cells[3]), float(cells[4] or 0), row["MatchType"],
                                     row["NpcID"]))
    for name, row in light.items():
        places[name].light.update({k: float(v) if re.fullmatch(r"-?[\d.]+", v) and len(v) < 6 else v
                                   for k, v in row.items()})
    return places, colours


def ground_at(place, x, z):
    return ([g[0] for g in place.grounds if g[1] <= x <= g[3] and g[2] <= z <= g[4]] or ["grass"])[-1]


def height(place, name, x, z):
    return -0.5 if name != "bridge" and ground_at(place, x, z) == "water" else 0


SEEN = {}


def surface(name):
    """Points all over a model, one every nine centimetres; z is up, its front looks to -y."""
    if name in SEEN:
        return SEEN[name]
    with open(path_of(name), "rb") as file:
        raw = file.read()
    long = struct.unpack_from("<I", raw, 12)[0]
    data, body, found = json.loads(raw[20:20 + long]), raw[28 + long:], []

    def values(index):
        a = data["accessors"][index]
        view, kind = data["bufferViews"][a["bufferView"]], {5126: "<f4", 5125: "<u4", 5123: "<u2", 5121: "u1"}
        width = {"SCALAR": 1, "VEC3": 3}[a["type"]]
        start = view.get("byteOffset", 0) + a.get("byteOffset", 0)
        return numpy.frombuffer(body, kind[a["componentType"]], a["count"] * width, start).reshape(-1, width)

    for part in (p for m in data["meshes"] for p in m["primitives"]):
        if data["materials"][part["material"]]["name"].startswith("ink"):
            continue
        points = values(part["attributes"]["POSITION"])[:, [0, 2, 1]] * (1, -1, 1)
        for a, b, c in points[values(part["indices"]).ravel().astype(int)].reshape(-1, 3, 3):
            n = int(max(numpy.linalg.norm(b - a), numpy.linalg.norm(c - a), numpy.linalg.norm(c - b)) / 0.09) + 1
            grid = numpy.array([(i / n, j / n) for i in range(n + 1) for j in range(n + 1 - i)])
            found.append(a + grid[:, :1] * (b - a) + grid[:, 1:] * (c - a))
    SEEN[name] = numpy.concatenate(found)
    return SEEN[name]


def check(place):
    """What is wrong with a place."""
    wrong, fine, cells, hides = [], 10, [], {}  # fine: squares a metre
    shape = [int(s * fine) for s in place.size]
    solid = numpy.zeros(shape, bool)
    xs, zs = numpy.meshgrid(*((numpy.arange(n) + 0.5) / fine for n in shape), indexing="ij")
    free = numpy.ones(shape, bool)
    for kind, x0, z0, x1, z1 in place.grounds:
        free[(xs >= x0) & (xs <= x1) & (zs >= z0) & (zs <= z1)] = kind != "water"
    for i, (name, x, z, turned, _) in enumerate(place.pieces):
        a = math.radians(180 - turned)
        across, along = (xs - x) * math.cos(a) + (zs - z) * math.sin(a), (zs - z) * math.cos(a) - (xs - x) * math.sin(a)
        p = surface(name)
        p = numpy.stack([
            p[:, 0] * math.cos(a) - p[:, 1] * math.sin(a) + x, p[:, 0] * math.sin(a) + p[:, 1] * math.cos(a) + z,
            p[:, 2] + height(place, name, x, z)
        ], 1)
        cells.append(set(map(tuple, numpy.floor(p[p[:, 2] > 0.1] * 4).astype(int))))
        for cell in cells[-1]:
            hides.setdefault(cell, name)
        if name in STEMS:
            solid |= numpy.hypot(xs - x, zs - z) < STEMS[name]
        elif name == "bridge":
            free |= (abs(across) < 1) & (abs(along) < 3)
            solid |= (abs(abs(across) - 1) < 0.08) & (abs(along) < 3)
        elif name != "herbs":
            at = numpy.floor(p[(p[:, 2] > 0.3) & (p[:, 2] < 1.7)][:, :2] * fine).astype(int)
            at = at[(at >= 0).all(1) & (at < shape).all(1)]
            solid[at[:, 0], at[:, 1]] = True
    for i, a in enumerate(place.pieces):
        for j, b in enumerate(place.pieces[:i]):
            edges = [p[0] in JOINED or "_edge" in p[0] for p in (a, b)]
            if math.hypot(a[1] - b[1], a[2] - b[2]) < 9 and not all(edges):
                if len(cells[i] & cells[j]) > (14 if "_edge" in a[0] + b[0] else 3):
                    wrong.append(f"{a[0]} at {a[1]:g} {a[2]:g} is in {b[0]} at {b[1]:g} {b[2]:g}")
    x0, z0, x1, z1 = place.walk
    shut = solid | ~(free & (xs > x0) & (xs < x1) & (zs > z0) & (zs < z1))
    wide = shut.copy()  # a player is 0.6 metres wide
    for dx in range(-3, 4):
        for dz in range(-3, 4):
            if math.hypot(dx, dz) <= 3:
                wide |= numpy.roll(shut, (dx, dz), (0, 1))
    walked, ways = numpy.zeros(shape, bool), [tuple(int(v * fine) for v in place.points[0][1:3])]
    while ways:
        at = ways.pop()
        if all(0 <= v < n for v, n in zip(at, shape)) and not walked[at] and not wide[at]:
            walked[at] = True
            ways += [(at[0] + dx, at[1] + dz) for dx, dz in ((1, 0), (-1, 0), (0, 1), (0, -1))]
    if not walked.any():
        return wrong + ["players arrive inside something"]
    for name, x, z, _, kind, _ in place.points:
        far = numpy.hypot(xs - x, zs - z)
        if far[walked].min() > (0.15 if kind in ("Transport", "BornPoint") else 1):
            wrong.append(f"{name} can't be reached")
        if kind != "Transport" and solid[far < 0.25].any():
            wrong.append(f"{name} is inside something")
        for up in (0.4, 1.3) if kind == "NPC" else (0.5, ):  # towards the camera
            line = [(x, z - k * 0.12, up + k * 0.108) for k in range(5, 92)]
            before = {hides.get(tuple(math.floor(v * 4) for v in p)) for p in line} - {None}
            if before:
                wrong.append(f"{name} is hidden by {', '.join(sorted(before))}")
    return wrong


def noise(n, cells, seed):
    """Soft spots between 0 and 1 on a square of n by n."""
    dots = numpy.random.RandomState(seed).rand(cells + 2, cells + 2)
    t = numpy.linspace(0, cells, n, endpoint=False)
    i, f = t.astype(int), t % 1
    f = f * f * (3 - 2 * f)
    low = dots[i][:, i] * (1 - f)[:, None] + dots[i + 1][:, i] * f[:, None]
    high = dots[i][:, i + 1] * (1 - f)[:, None] + dots[i + 1][:, i + 1] * f[:, None]
    return low * (1 - f) + high * f


def linear_hex(text):
    v = numpy.array([int(text[i:i + 2], 16) / 255 for i in (0, 2, 4)])
    return numpy.where(v <= 0.04045, v / 12.92, ((v + 0.055) / 1.055)**2.4)


if __name__ == "__main__":
    chosen = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else sys.argv[1:]
    if "--python" in sys.argv:  # in Blender
        import town_pictures
        town_pictures.draw(*read(), chosen if "--" in sys.argv else ())
    else:
        found = read()[0]
        wrong = [f"{name}: {what}" for name in chosen or found for what in check(found[name])]
        print(*wrong, f"{len(chosen or found)} places, {len(wrong)} mistakes", sep="\n")
        sys.exit(bool(wrong))
