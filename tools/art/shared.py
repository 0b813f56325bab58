"""What all models share: the colours, the making of meshes and movements, the files.

Everything is modelled as Blender has it: z is up, a figure looks to -y and has its left hand at +x.
"""
import copy
import json
import math
import os
import struct

import bpy
import numpy
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree

from files import MODELS

FRAMES = 30  # a second

COLOURS = {
    "ink": "35312f", "soot": "4a4542", "slate": "5f6f76", "tile": "788a8f", "mist": "8fa3a4", "teal": "4f7377",
    "indigo": "44566e", "paper": "f2e9d5", "linen": "ddcfb2", "sand": "c9b48c", "ochre": "c2924a", "gold": "d9b25c",
    "red": "b8402f", "wine": "83352d", "blush": "dd9a82", "skin": "efc6a0", "tan": "d3a077", "lip": "b5604f",
    "white": "faf6ea", "silver": "c4ccca", "steel": "96a4a6", "bark": "6b5443", "wood": "957252", "plank": "b3906a",
    "straw": "d6ba7c", "pine": "466252", "needle": "5f7d5f", "needle_top": "728f6b", "moss": "7a8a5c",
    "bamboo": "8fa266", "leaf": "a9b77a", "stone": "a39f92", "rock": "858479", "cave": "716c69", "earth": "a58f71",
    "fur": "85888a", "fur_dark": "56595d", "fur_light": "cfcbbd", "boar": "6f5546", "boar_dark": "4a3a33",
    "snake": "5e8069", "snake_belly": "dcd6a8", "amber": "e0a13a", "jade": "6f9a86", "plum": "6d5468",
    "blood": "7a2226", "rust": "a5603c", "pale": "e6d9cf", "ash": "b5aea2", "ice": "dfe6e6", "bear": "3f3a3a",
    "sky": "8eafc0", "violet": "7565a0", "dragon": "4c8088", "dragon_dark": "35606b", "eagle": "6e4f36",
    "slab": "a8a294", "slab_dark": "a19b8d", "slab_light": "aea899", "joint": "89837a",
    "cold_slab": "bcc4c6", "cold_slab_dark": "b3bbbf", "cold_slab_light": "c4cbcc", "cold_joint": "959da4",
    "maple_top": "cf6238", "awning": "4f7d86", "camel": "b98f5f", "camel_dark": "94693f",
}


def linear(name):
    """A colour as files of models keep it."""
    text = COLOURS[name]
    parts = (int(text[i:i + 2], 16) / 255 for i in (0, 2, 4))
    return Vector(((p / 12.92 if p <= 0.04045 else ((p + 0.055) / 1.055)**2.4) for p in parts))


def clamp(x, low=0.0, high=1.0):
    return max(low, min(high, x))


def smooth(x, start=0.0, end=1.0):
    """0 before start, 1 after end, soft between."""
    x = clamp((x - start) / (end - start))
    return x * x * (3 - 2 * x)


def between(table, x):
    """The row of a table [(x, a, b, ...), ...] at x: a list [a, b, ...]."""
    table = sorted(table)
    x = clamp(x, table[0][0], table[-1][0])
    for low, high in zip(table, table[1:]):
        if x <= high[0]:
            t = (x - low[0]) / (high[0] - low[0] or 1)
            return [a + (b - a) * t for a, b in zip(low[1:], high[1:])]
    return list(table[-1][1:])


# ---------------------------------------------------------------- meshes


def ring(centre, rx, ry, count, normal=(0, 0, 1), start=(0, -1, 0), power=2.0):
    """Points around a centre, counted against the clock when normal points at you; a power over 2 squares it."""
    normal = Vector(normal).normalized()
    v = Vector(start)
    v = (v - normal * v.dot(normal)).normalized()
    u = normal.cross(v)
    points = []
    for i in range(count):
        a = math.tau * i / count
        c, s = math.cos(a), math.sin(a)
        if power != 2:
            c, s = (math.copysign(abs(x)**(2 / power), x) for x in (c, s))
        points.append(Vector(centre) + u * s * rx + v * c * ry)
    return points


class Shape:
    """A mesh in the making. Bones are given as {bone: weight} or as a function of the point."""
    def __init__(self):
        self.points, self.bones, self.faces = [], [], []  # a face: (points, colour, smooth, has an ink line)
        self.head = set()  # the points that stay when clothes change

    def point(self, at, bones=None):
        at = Vector(at)
        self.points.append(at)
        self.bones.append(bones(at) if callable(bones) else dict(bones or {}))
        return len(self.points) - 1

    def face(self, corners, colour, soft=True, line=True):
        self.faces.append((tuple(corners), colour, soft, line))

    def loft(self, rings, colour, bones=None, ends=(True, True), soft=True, line=True, closed=True):
        """A skin over rings of points. A ring of one point is a tip.

        colour: a name or a function (ring, point); so is line, which says what has an ink outline.
        """
        pick = colour if callable(colour) else lambda i, j: colour
        inked = line if callable(line) else lambda i, j: line
        rows = []
        for i, points in enumerate(rings):
            weights = bones[i] if isinstance(bones, list) else bones
            rows.append([self.point(p, weights) for p in points])
        for i, (low, high) in enumerate(zip(rows, rows[1:])):
            count = max(len(low), len(high))
            for j in range(count if closed else count - 1):
                k = (j + 1) % count
                if len(low) == 1:
                    corners = (low[0], high[k], high[j])
                elif len(high) == 1:
                    corners = (low[j], low[k], high[0])
                else:
                    corners = (low[j], low[k], high[k], high[j])
                self.face(corners, pick(i, j), soft, inked(i, j))
        if ends[0] and len(rows[0]) > 2:
            self.face(reversed(rows[0]), pick(0, 0), soft, inked(0, 0))
        if ends[1] and len(rows[-1]) > 2:
            self.face(rows[-1], pick(len(rows) - 2, 0), soft, inked(len(rows) - 2, 0))
        return self

    def tube(self, path, radii, colour, count=8, up=(0, -1, 0), **more):
        """A tube along a path; a radius is a number or a pair (across, along up). Radius 0 is a tip."""
        path = [Vector(p) for p in path]
        rings, before = [], None
        for i, (p, r) in enumerate(zip(path, radii)):
            ahead = path[min(i + 1, len(path) - 1)] - path[max(i - 1, 0)]
            if before and before.dot(ahead) < 0:  # a path may turn back, into a sleeve or a bowl
                ahead = -ahead
            before = ahead
            rx, ry = r if isinstance(r, tuple) else (r, r)
            rings.append([p] if rx == 0 else ring(p, rx, ry, count, ahead, up))
        return self.loft(rings, colour, **more)

    def ball(self, centre, size, colour, count=8, rows=5, **more):
        """An egg: size is its half width, depth and height."""
        rings = []
        for i in range(rows + 1):
            a = math.pi * i / rows
            c = Vector(centre) + Vector((0, 0, -size[2] * math.cos(a)))
            rings.append([c] if i in (0, rows) else ring(c, size[0] * math.sin(a), size[1] * math.sin(a), count))
        return self.loft(rings, colour, **more)

    def box(self, centre, size, colour, bones=None, taper=1.0, turn=0.0, **more):
        """size: width, depth and height; taper: how wide the top is."""
        c, (w, d, h) = Vector(centre), (s / 2 for s in size)
        spin = Matrix.Rotation(turn, 3, "Z")
        rings = [[c + spin @ Vector((x * w * k, y * d * k, z)) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
                 for z, k in ((-h, 1), (h, taper))]
        more.setdefault("soft", False)
        return self.loft(rings, colour, bones, **more)

    def beam(self, start, end, width, height, colour, **more):
        """A square timber from one point to another."""
        start, end = Vector(start), Vector(end)
        along = (end - start).normalized()
        side = along.cross((0, 0, 1))
        side = side.normalized() if side.length > 0.01 else Vector((1, 0, 0))
        up = side.cross(along)
        rings = [[p + side * x * width / 2 + up * y * height / 2 for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
                 for p in (start, end)]
        rings = [list(reversed(r)) for r in rings]
        more.setdefault("soft", False)
        return self.loft(rings, colour, **more)

    def add(self, other, matrix=None, mirror=False, bones=None):
        """Puts another shape in, moved by a matrix or mirrored to the other side (bones *_L become *_R)."""
        first = len(self.points)
        for p, b in zip(other.points, other.bones):
            p = matrix @ p if matrix else p.copy()
            if mirror:
                p.x = -p.x
                swap = {"L": "R", "R": "L"}
                b = {(n[:-1] + swap[n[-1]] if n[-2:] in ("_L", "_R") else n): w for n, w in b.items()}
            self.points.append(p)
            self.bones.append(dict(bones or b))
        flip = mirror != bool(matrix and matrix.determinant() < 0)
        for corners, colour, soft, line in other.faces:
            corners = [first + c for c in corners]
            self.faces.append((tuple(reversed(corners)) if flip else tuple(corners), colour, soft, line))
        return self

    def paint(self, pick):
        """Colours each face anew: pick(its middle, where it looks, its colour) gives a name."""
        for i, (corners, colour, soft, line) in enumerate(self.faces):
            points = [self.points[c] for c in corners]
            middle = sum(points, Vector()) / len(points)
            normal = (points[1] - points[0]).cross(points[-1] - points[0]).normalized()
            self.faces[i] = (corners, pick(middle, normal, colour), soft, line)
        return self

    def normals(self):
        result = [Vector() for _ in self.points]
        for corners, *_ in self.faces:
            n = Vector()
            for i, c in enumerate(corners):
                n += self.points[c].cross(self.points[corners[(i + 1) % len(corners)]])
            for c in corners:
                result[c] += n
        return [n.normalized() if n.length > 1e-12 else Vector((0, 0, 1)) for n in result]


def rays(count):
    """Directions spread over the upper half of a ball."""
    golden = math.pi * (3 - math.sqrt(5))
    for i in range(count):
        z = math.sqrt((i + 0.5) / count)
        r = math.sqrt(1 - z * z)
        yield Vector((r * math.cos(i * golden), r * math.sin(i * golden), z))


def shade(shape, normals, reach, ground):
    """How much light reaches each point, 0 to 1: dark in corners and folds, as if washed with ink.

    Also gives whether a point can be seen at all, or lies inside of something.
    """
    points, faces = list(shape.points), [f[0] for f in shape.faces]
    if ground is not None:
        n = len(points)
        points += [Vector((x, y, ground)) for x, y in ((-99, -99), (99, -99), (99, 99), (-99, 99))]
        faces = faces + [(n, n + 1, n + 2, n + 3)]
    tree = BVHTree.FromPolygons(points, faces)
    result, seen = [], []
    directions = list(rays(28))
    for p, n in zip(shape.points, normals):
        turn = n.to_track_quat("Z", "Y")
        start, light, free = p + n * 0.006, 0.0, False
        for d in directions:
            way = turn @ d
            hit = tree.ray_cast(start, way, reach)
            light += 1 if hit[0] is None else min(1, hit[3] / reach)**0.7
            free = free or hit[0] is None or (hit[1].dot(way) < 0 and hit[3] > 0.03)
        result.append(light / len(directions))
        seen.append(free)
    return result, seen


def material(name):
    made = bpy.data.materials.get(name)
    if not made:
        made = bpy.data.materials.new(name)
        made.use_nodes = True
        made.use_backface_culling = True
        shader = made.node_tree.nodes["Principled BSDF"]
        shader.inputs["Roughness"].default_value = 1
        shader.inputs["Specular"].default_value = 0
        if name == "ink":
            shader.inputs["Base Color"].default_value = (*linear("ink") * 0.6, 1)
    return made


def model(name, shape, skeleton=None, line=0.0, reach=0.5, ground=0.0, depth=0.5, sharp=50, stiff=(), head=None):
    """Makes an object of a shape. line: how thick its ink outline is (a second skin, turned inside out).

    stiff: bones that hardly move against each other. What they cover for good is left out.
    head: true for the head alone, false for all but the head; both are lit as a whole.
    """
    normals = shape.normals()
    light, seen_at_all = shade(shape, normals, reach, ground)
    kept = shape.faces if head is None else [f for f in shape.faces if (f[0][0] in shape.head) == head]
    if stiff and not head:
        kept = [f for f in kept if any(seen_at_all[c] or not shape.bones[c].keys() <= stiff for c in f[0])]
    shape = copy.copy(shape)
    shape.faces = kept
    wash = Vector((0.30, 0.34, 0.42))  # shadows are bluish ink
    vertices, owners, colours, seen = [], [], [], {}

    def vertex(owner, colour):  # a point has a vertex for each colour that meets there
        if (owner, colour) not in seen:
            seen[owner, colour] = len(vertices)
            owners.append(owner)
            if colour:
                dark = clamp(depth * 1.6 * (1 - light[owner]))
                vertices.append(shape.points[owner])
                colours.extend([x * (1 - dark * (1 - w)) for x, w in zip(linear(colour), wash)] + [1])
            else:
                vertices.append(shape.points[owner] + normals[owner] * line)
                colours.extend((1, 1, 1, 1))
        return seen[owner, colour]

    faces = [[vertex(c, colour) for c in corners] for corners, colour, *_ in shape.faces]
    drawn = len(faces)
    if line:
        faces += [[vertex(c, None) for c in reversed(corners)] for corners, _, _, has_line in shape.faces if has_line]
    mesh = bpy.data.meshes.new(name)
    mesh.from_pydata(vertices, [], faces)
    mesh.materials.append(material("colours"))
    mesh.materials.append(material("ink")) if line else None
    mesh.polygons.foreach_set("material_index", [int(i >= drawn) for i in range(len(faces))])
    mesh.polygons.foreach_set("use_smooth", [True] * len(faces))
    mesh.color_attributes.new("Col", "BYTE_COLOR", "POINT").data.foreach_set("color", colours)
    mesh.color_attributes.render_color_index = 0

    # soft faces share their light with those they meet at a blunt angle
    meeting = {}
    for i, (corners, _, soft, _) in enumerate(shape.faces):
        for c in corners if soft else ():
            meeting.setdefault(c, []).append(i)
    flat, limit = [p.normal.copy() for p in mesh.polygons], math.cos(math.radians(sharp))
    split = []
    for i, face in enumerate(faces):
        for v in face:
            if i >= drawn:
                split.append(-normals[owners[v]])
            elif not shape.faces[i][2]:
                split.append(flat[i])
            else:
                split.append(
                    sum((flat[k] * mesh.polygons[k].area for k in meeting[owners[v]] if flat[k].dot(flat[i]) > limit),
                        flat[i] * 1e-9).normalized())
    mesh.use_auto_smooth = True
    mesh.normals_split_custom_set(split)

    made = bpy.data.objects.new(name, mesh)
    bpy.context.collection.objects.link(made)
    if skeleton:
        groups = {b.name: made.vertex_groups.new(name=b.name) for b in skeleton.data.bones}
        for i, owner in enumerate(owners):
            best = sorted(shape.bones[owner].items(), key=lambda x: -x[1])[:4]
            total = sum(w for _, w in best)
            for bone, weight in best:
                if weight > 0.001:
                    groups[bone].add([i], weight / total, "REPLACE")
        made.parent = skeleton
        made.modifiers.new("skeleton", "ARMATURE").object = skeleton
    return made


# ---------------------------------------------------------------- skeletons and movements


def skeleton(name, bones):
    """bones: [(name, parent, head, tail, up), ...]; parents come first."""
    data = bpy.data.armatures.new(name)
    made = bpy.data.objects.new(name, data)
    bpy.context.collection.objects.link(made)
    bpy.context.view_layer.objects.active = made
    bpy.ops.object.mode_set(mode="EDIT")
    for bone, parent, head, tail, up in bones:
        b = data.edit_bones.new(bone)
        b.head, b.tail = head, tail
        b.align_roll(Vector(up))
        b.parent = data.edit_bones.get(parent) if parent else None
    bpy.ops.object.mode_set(mode="OBJECT")
    return made


def frame(along, pole):
    """A turn whose x runs along a limb and whose y leans to its pole."""
    x = Vector(along).normalized()
    y = Vector(pole) - x * x.dot(pole)
    y = y.normalized() if y.length > 1e-6 else x.orthogonal().normalized()
    return Matrix((x, y, x.cross(y))).transposed()


def turn(yaw=0, lean=0, roll=0):
    """In degrees: yaw to the left, lean to the front, roll to the left side."""
    return (Matrix.Rotation(math.radians(yaw), 3, "Z") @ Matrix.Rotation(math.radians(lean), 3, "X")
            @ Matrix.Rotation(math.radians(roll), 3, "Y"))


class Pose:
    """Where the bones are at one moment. A bone that isn't set follows the one it hangs on."""
    def __init__(self, skeleton):
        self.bones = {b.name: b for b in skeleton.data.bones}
        self.moved = {}

    def matrix(self, bone):
        """What moves the bone's rest place to where it is now."""
        if bone is None:
            return Matrix()
        if bone not in self.moved:
            parent = self.bones[bone].parent
            return self.matrix(parent.name if parent else None)
        return self.moved[bone]

    def rest(self, bone):
        return self.bones[bone].head_local

    def head(self, bone):
        parent = self.bones[bone].parent
        return self.matrix(parent.name if parent else None) @ self.rest(bone)

    def turn_of(self, bone):
        return self.matrix(bone).to_3x3()

    def set(self, bone, rotation, head=None):
        """Turns a bone from its rest, seen from outside the figure."""
        at = Vector(head) if head is not None else self.head(bone)
        self.moved[bone] = Matrix.Translation(at) @ rotation.to_4x4() @ Matrix.Translation(-self.rest(bone))

    def aim(self, bone, at, pole, rest_pole):
        """Turns a bone until it points at something."""
        b = self.bones[bone]
        self.set(bone,
                 frame(Vector(at) - self.head(bone), pole) @ frame(b.tail_local - b.head_local, rest_pole).transposed())

    def reach(self, upper, lower, end, target, pole, rest_pole, across=None, rest_across=None):
        """Bends a limb of two bones so that the bone `end` comes to the target; the middle goes to the pole.

        A limb that swings past its pole needs to know what lies across its way, or it turns over there.
        """
        start = self.head(upper)
        a, b = (self.rest(lower) - self.rest(upper)).length, (self.rest(end) - self.rest(lower)).length
        way = Vector(target) - start
        far = clamp(way.length, abs(a - b) + 0.01, (a + b) * 0.997)
        way.normalize()
        side = Vector(pole) - way * way.dot(pole)
        side = side.normalized() if side.length > 1e-6 else way.orthogonal().normalized()
        x = (a * a - b * b + far * far) / (2 * far)
        middle = start + way * x + side * math.sqrt(max(0, a * a - x * x))
        for bone, at in ((upper, middle), (lower, start + way * far)):
            self.aim(bone, at, across or pole, rest_across or rest_pole)


def keys(table, t, loop=None):
    """The value at t of a curve through [(time, {part: numbers}), ...], soft and without overshooting."""
    result = {}
    for part in {p for _, pose in table for p in pose}:
        points = [(at, pose[part]) for at, pose in table if part in pose]
        if loop:
            points = [(at - loop, v) for at, v in points] + points + [(at + loop, v) for at, v in points]
        elif t <= points[0][0] or len(points) == 1:
            result[part] = points[0][1]
            continue
        elif t >= points[-1][0]:
            result[part] = points[-1][1]
            continue
        i = max(k for k in range(len(points) - 1) if points[k][0] <= t + 1e-9)
        (t0, a), (t1, b) = points[i], points[i + 1]
        before, after = points[max(0, i - 1)], points[min(len(points) - 1, i + 2)]
        s, span = (t - t0) / (t1 - t0), t1 - t0
        value = []
        for k in range(len(a)):
            slope = (b[k] - a[k]) / span

            def tangent(other):
                return 0.0 if other * slope <= 0 else 2 * other * slope / (other + slope)

            m0 = tangent((a[k] - before[1][k]) / (t0 - before[0])) if t0 > before[0] else 0.0
            m1 = tangent((after[1][k] - b[k]) / (after[0] - t1)) if after[0] > t1 else 0.0
            value.append(a[k] * (1 + 2 * s) * (1 - s)**2 + m0 * span * s * (1 - s)**2 + b[k] * s * s * (3 - 2 * s)
                         + m1 * span * s * s * (s - 1))
        result[part] = tuple(value)
    return result


def hits(start, *times):
    """The events of a strike: when the swing begins, and when it lands."""
    return {"FXStart": start, **{f"HitPoint{i or ''}": t for i, t in enumerate(times)}}


def record(skeleton, name, seconds, pose_at, events=None, speed=None):
    """Writes a movement: pose_at(seconds) gives the Pose of a moment.

    events: {name: time}; speed: metres a second at which feet don't slide. Both go into the file as extras.
    """
    count = round(seconds * FRAMES)
    bones = list(skeleton.data.bones)
    places = {b.name: [] for b in bones}
    turns = {b.name: [] for b in bones}
    for i in range(count + 1):
        pose = pose_at(i * seconds / count)
        for b in bones:
            rest, parent = b.matrix_local, b.parent.name if b.parent else None
            basis = rest.inverted() @ pose.matrix(parent).inverted() @ pose.matrix(b.name) @ rest
            q = basis.to_quaternion()
            if turns[b.name] and turns[b.name][-1].dot(q) < 0:
                q.negate()
            places[b.name].append(basis.to_translation())
            turns[b.name].append(q)
    action = bpy.data.actions.new(name)
    if events:
        action["events"] = json.dumps([{"time": t, "name": n} for n, t in events.items()])
    if speed:
        action["speed"] = round(speed, 2)
    for b in bones:
        for kind, values in (("location", places[b.name]), ("rotation_quaternion", turns[b.name])):
            if kind == "location" and max(v.length for v in values) < 1e-4:
                continue
            for axis in range(len(values[0])):
                curve = action.fcurves.new(f'pose.bones["{b.name}"].{kind}', index=axis, action_group=b.name)
                curve.keyframe_points.add(len(values))
                curve.keyframe_points.foreach_set("co", [x for i, v in enumerate(values) for x in (i, v[axis])])
                curve.update()
    data = skeleton.animation_data or skeleton.animation_data_create()
    track = data.nla_tracks.new()
    track.name = name
    track.strips.new(name, 0, action).name = name
    track.mute = True
    return action


# ---------------------------------------------------------------- files


def clean():
    bpy.ops.wm.read_factory_settings(use_empty=True)
    bpy.context.scene.render.fps = FRAMES


def forget(objects):
    """Takes objects out of the scene, so that others can have their names."""
    for o in objects:
        bpy.data.meshes.remove(o.data)


AGAIN = {"move": ["warn"], "up": ["born"], "attacked": ["hit"]}  # stand in for movements that a file lacks


def thin(values):
    """Which moments of a curve are enough to draw it with straight lines: every so many, and the last."""
    count = len(values)
    for step in (24, 12, 8, 6, 4, 3, 2):
        keep = sorted({*range(0, count, step), count - 1})
        if all(numpy.abs(numpy.interp(range(count), keep, v[keep]) - v).max() < 0.0015 for v in values.T):
            return step, keep
    return 1, list(range(count))


def pack(path):
    """Makes a file smaller: its movements keep only the moments they need, and share what they can."""
    with open(path, "rb") as file:
        raw = file.read()
    size, = struct.unpack_from("<I", raw, 12)
    data, blob = json.loads(raw[20:20 + size]), raw[28 + size:]
    accessors, views, out = data["accessors"], data["bufferViews"], bytearray()
    moving = {a for clip in data["animations"] for s in clip["samplers"] for a in (s["input"], s["output"])}

    def read(index):
        a = accessors[index]
        start = views[a["bufferView"]].get("byteOffset", 0) + a.get("byteOffset", 0)
        wide = {"SCALAR": 1, "VEC3": 3, "VEC4": 4}[a["type"]]
        return numpy.frombuffer(blob, "<f4", a["count"] * wide, start).reshape(-1, wide)

    kept, new_views, new_index, curves = [], [], {}, bytearray()
    for i, a in enumerate(accessors):
        if i not in moving:
            view = dict(views[a["bufferView"]])
            start = view.get("byteOffset", 0)
            out += blob[start:start + view["byteLength"]] + bytes(-view["byteLength"] % 4)
            new_views.append({**view, "byteOffset": len(out) - view["byteLength"] - (-view["byteLength"] % 4)})
            new_index[i] = len(kept)
            kept.append({**a, "bufferView": len(new_views) - 1})

    def write(values, kind, **more):
        kept.append({
            "bufferView": len(new_views), "byteOffset": len(curves), "componentType": 5126, "count": len(values),
            "type": kind, **more
        })
        curves.extend(values.astype("<f4").tobytes())
        return len(kept) - 1

    for clip in data["animations"]:
        times = {}
        for s in clip["samplers"]:
            at, values = read(s["input"]), read(s["output"])
            step, keep = thin(values)
            if (step, s["input"]) not in times:
                times[step, s["input"]] = write(at[keep], "SCALAR", min=[float(at[0])], max=[float(at[-1])])
            kind = accessors[s["output"]]["type"]
            s["input"], s["output"] = times[step, s["input"]], write(values[keep], kind)
    for clip in data["animations"]:
        if "events" in clip.get("extras", {}):  # Blender keeps a text
            clip["extras"]["events"] = json.loads(clip["extras"]["events"])
    own = {c["name"] for c in data["animations"]}
    data["animations"] += [{**c, "name": n} for c in data["animations"] for n in AGAIN.get(c["name"], ())
                           if n not in own]
    for mesh in data.get("meshes", ()):
        for part in mesh["primitives"]:
            part["attributes"] = {k: new_index[v] for k, v in part["attributes"].items()}
            part["indices"] = new_index[part["indices"]]
    for skin in data.get("skins", ()):
        skin["inverseBindMatrices"] = new_index[skin["inverseBindMatrices"]]
    new_views.append({"buffer": 0, "byteOffset": len(out), "byteLength": len(curves)})
    out += curves
    data.update(accessors=kept, bufferViews=new_views, buffers=[{"byteLength": len(out)}])
    text = json.dumps(data, separators=(",", ":")).encode()
    text += b" " * (-len(text) % 4)
    with open(path, "wb") as file:
        file.write(
            struct.pack("<4sIIII", b"glTF", 2, 28 + len(text) + len(out), len(text), 0x4E4F534A) + text
            + struct.pack("<II", len(out), 0x004E4942) + out)


def save(name, objects, moves=False):
    """Writes the model's file and says how large it is. The name is that of the bundle."""
    bpy.ops.object.select_all(action="DESELECT")
    for o in objects:
        o.select_set(True)
    path = os.path.join(MODELS, name + ".glb")
    bpy.ops.export_scene.gltf(filepath=path, export_format="GLB", use_selection=True, export_yup=True,
                              export_texcoords=False, export_colors=True, export_skins=True, export_animations=moves,
                              export_nla_strips=True, export_anim_single_armature=False, export_force_sampling=True,
                              export_optimize_animation_size=True, export_frame_range=False, export_extras=True)
    if moves:
        pack(path)
    triangles = sum(len(p.vertices) - 2 for o in objects if o.type == "MESH" for p in o.data.polygons)
    bones = sum(len(o.data.bones) for o in objects if o.type == "ARMATURE")
    print(f"MADE {name}.glb {triangles} triangles, {bones} bones, {os.path.getsize(path) // 1024} KB")
