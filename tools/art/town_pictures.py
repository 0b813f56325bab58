"""Draws places for towns.py, with sun, haze and the people who live there."""
import math
import os

import bpy
import numpy
from mathutils import Vector

import previews
from files import CONTENT, path_of
from shared import clean, linear
from towns import ground_at, height, linear_hex, noise, table

AROUND = 30  # metres of ground that one sees outside a place


def material(light, away, kind, image=None):
    """Colour times (ambient + sun), then haze. Lines are seen from inside only and throw no shadow."""
    made = bpy.data.materials.new(kind)
    made.use_nodes = True
    nodes, links = made.node_tree.nodes, made.node_tree.links
    nodes.clear()

    def node(name, *inputs, **values):
        new = nodes.new("ShaderNode" + name)
        for key, value in values.items():
            setattr(new, key, value)
        for socket, value in zip(new.inputs, inputs):
            if isinstance(value, bpy.types.NodeSocket):
                links.new(value, socket)
            elif value is not None:
                socket.default_value = value
        return new.outputs

    camera, back = node("LightPath")["Is Camera Ray"], node("NewGeometry")["Backfacing"]
    hidden = node("Math", back, camera, operation="MULTIPLY")[0]
    if kind == "ink":
        seen = node("Emission", (*linear("ink") * 0.6, 1))[0]
        hidden = node("Math", back, node("Math", 1.0, camera, operation="SUBTRACT")[0], operation="MAXIMUM")[0]
    else:
        if image:
            colour = node("TexImage", node("UVMap")[0], image=image, extension="EXTEND")
            if kind == "land":
                hidden = node("Math", 1.0, colour["Alpha"], operation="SUBTRACT")[0]
        else:
            colour = node("VertexColor", layer_name="Col")
        ambient = (1.4, 1.1, 0.8, 1) if kind == "glow" else (*linear_hex(light["Ambient"]), 1)
        lit = node("MixRGB", 1.0, colour[0], ambient, blend_type="MULTIPLY")[0]
        seen = node("AddShader", node("Emission", lit)[0], node("BsdfDiffuse", colour[0])[0])[0]
    far = node("MapRange", node("CameraData")["View Distance"], light["From"] + away, light["To"] + away, 0.0, 0.92)[0]
    seen = node("MixShader", far, seen, node("Emission", (*linear_hex(light["Haze"]), 1))[0])[0]
    node("OutputMaterial", node("MixShader", hidden, seen, node("BsdfTransparent")[0])[0])
    return made


def ground(place, colours, away):
    """Land as a picture with holes for the water, half a metre below it the water, and banks."""
    fine = 26 if place.size[0] < 30 else 20  # dots a metre
    n = int((max(place.size) + 2 * AROUND) * fine)
    at = (numpy.arange(n) + 0.5) / fine - AROUND
    xs, zs = numpy.meshgrid(at, at)
    wander = [(noise(n, int(n / fine / 1.6), seed) - 0.5) * 1.1 for seed in (1, 2)]
    grain = 0.93 + 0.10 * noise(n, n // fine // 3, 3) + 0.05 * noise(n, n // 4, 4)
    land = numpy.ones((n, n, 4), numpy.float32)
    land[..., :3] = linear_hex(colours["grass"])
    for kind, x0, z0, x1, z1 in place.grounds:
        soft = kind not in ("stone", "planks", "carpet", "water")
        x = numpy.clip(xs + wander[0] * soft, 0.01, place.size[0] - 0.01)
        z = numpy.clip(zs + wander[1] * soft, 0.01, place.size[1] - 0.01)
        inside, dots, colour = (x >= x0) & (x <= x1) & (z >= z0) & (z <= z1), grain.copy(), linear_hex(colours[kind])
        if kind == "stone":
            row = numpy.floor(zs / 0.9)
            along = xs + row % 2 * 0.7
            dots *= 0.90 + 0.14 * (numpy.sin((numpy.floor(along / 1.4) * 13 + row * 7) * 12.9898) * 43758.5 % 1)
            dots[(zs % 0.9 < 0.07) | (along % 1.4 < 0.07)] *= 0.78
        elif kind == "planks":
            dots *= 0.86 + 0.22 * (numpy.sin(numpy.floor(zs / 0.36) * 78.2) * 4375.5 % 1)
            dots[zs % 0.36 < 0.075] *= 0.62
        elif kind == "grass":
            tufts = numpy.random.RandomState(6).rand(n // 3 + 1, n // 3 + 1).repeat(3, 0).repeat(3, 1)[:n, :n] > 0.965
            dots[tufts] *= 0.87
        elif kind == "ashes":
            far = numpy.hypot((xs - (x0 + x1) / 2) / (x1 - x0), (zs - (z0 + z1) / 2) / (z1 - z0))
            inside = far + 0.12 * (noise(n, int(n / fine * 1.5), 11) - 0.5) < 0.5
            dots *= 0.75 + 1.3 * numpy.clip(far, 0, 0.5)
        painted = colour * dots[..., None]
        if kind == "leaves":
            chance = numpy.random.RandomState(5)
            for name, part, wide, deep in (("ochre", 0.0035, 3, 1), ("red", 0.0045, 2, 2), ("maple_top", 0.003, 1, 3),
                                           ("wine", 0.002, 2, 1)):
                seeds = chance.rand(n, n) < part
                for a in range(-wide, wide + 1):
                    for b in range(-deep, deep + 1):
                        if abs(a) / (wide + 0.5) + abs(b) / (deep + 0.5) <= 1:
                            painted[numpy.roll(seeds, (a, b), (0, 1))] = linear(name)
        land[inside, :3], land[inside, 3] = painted[inside], kind != "water"
    for name, x, z, *_ in place.pieces if place.light["Lanterns"] else ():
        if name == "lantern":
            near = numpy.exp(-((xs - x)**2 + (zs - z + 0.5)**2) / 2.6)[..., None] * place.light["Lanterns"]
            land[..., :3] = land[..., :3] * (1 + near * (2.2, 1.0, 0.25)) + near * (0.05, 0.02, 0)

    def sheet(name, dots, up):
        image = bpy.data.images.new(name, n, n, alpha=True, float_buffer=True)
        image.colorspace_settings.name, image.alpha_mode = "Linear", "CHANNEL_PACKED"
        image.pixels.foreach_set(dots.astype(numpy.float32).ravel())
        image.update()
        bpy.ops.mesh.primitive_plane_add(size=1, location=(n / fine / 2 - AROUND, n / fine / 2 - AROUND, up))
        bpy.context.object.scale = (n / fine, n / fine, 1)
        bpy.context.object.data.materials.append(material(place.light, away, name, image))

    sheet("land", land, 0)
    if not any(g[0] == "water" for g in place.grounds):
        return
    water, colour = numpy.ones((n, n, 4), numpy.float32), linear_hex(colours["water"])
    spots = noise(n, n // fine // 4, 8)
    water[..., :3] = colour * (0.85 + 0.3 * spots)[..., None]
    waves = numpy.random.RandomState(9).rand(n // 3 + 1, n // 16 + 1).repeat(3, 0).repeat(16, 1)[:n, :n] > 0.965
    water[waves & (spots > 0.42), :3] = colour * 1.55 + 0.05
    sheet("water", water, -0.5)
    banks(place, away)


def banks(place, away):
    lines = [sorted({g[i] for g in place.grounds for i in (k, k + 2)} | {-AROUND, place.size[k - 1] + AROUND})
             for k in (1, 2)]
    points, faces, colours = [], [], []

    def kind(*at):
        middle = [(line[i] + line[i + 1]) / 2 for line, i in zip(lines, at)]
        return ground_at(place, *(min(max(v, 0.01), s - 0.01) for v, s in zip(middle, place.size)))

    for i in range(len(lines[0]) - 1):
        for j in range(len(lines[1]) - 1):
            here, (x0, x1), (z0, z1) = kind(i, j), lines[0][i:i + 2], lines[1][j:j + 2]
            for di, dj, a, b in ((1, 0, (x1, z0), (x1, z1)), (-1, 0, (x0, z1), (x0, z0)), (0, 1, (x1, z1), (x0, z1)),
                                 (0, -1, (x0, z0), (x1, z0))):
                inside = 0 <= i + di < len(lines[0]) - 1 and 0 <= j + dj < len(lines[1]) - 1
                if here != "water" and inside and kind(i + di, j + dj) == "water":
                    faces.append(range(len(points), len(points) + 4))
                    points += [(*a, -0.6), (*b, -0.6), (*b, 0), (*a, 0)]
                    colours += [(*linear("bark" if here == "planks" else "rock"), 1)] * 4
    mesh = bpy.data.meshes.new("banks")
    mesh.from_pydata(points, [], [list(f) for f in faces])
    layer = mesh.color_attributes.new("Col", "FLOAT_COLOR", "CORNER")
    for dot, colour in zip(layer.data, colours):
        dot.color = colour
    mesh.materials.append(material(place.light, away, "banks"))
    bpy.context.scene.collection.objects.link(bpy.data.objects.new("banks", mesh))


def people():
    """The model of each person, by number: towns.md names them."""
    with open(os.path.join(CONTENT, "scenes/towns.md"), encoding="utf-8") as file:
        rows = [[c.strip() for c in line.split("|")] for line in file if line.startswith("| 102")]
    models = {r[1]: r[2] for r in rows}
    return {r["NpcID"]: models.get(r["ModelId"], "swordsman") for r in table("Npc")}


def build(place, colours, away):
    clean()
    scene, light, models = bpy.context.scene, place.light, {}
    paints = {kind: material(light, away, kind) for kind in ("paint", "ink", "glow")}
    ground(place, colours, away)

    def paint(thing, kind="paint"):
        for layer in thing.data.color_attributes:
            layer.name = "Col"
        for i, old in enumerate(thing.data.materials):
            thing.data.materials[i] = paints["ink" if old.name.startswith("ink") else kind]

    def put(name, x, z, turned):
        if name not in models:
            before = set(bpy.data.objects)
            bpy.ops.import_scene.gltf(filepath=path_of(name))
            models[name] = [o for o in bpy.data.objects if o not in before and o.type == "MESH"]
            for thing in models[name]:
                paint(thing, "glow" if name == "lantern" else "paint")
                thing.hide_render = True
        for thing in models[name]:
            copy = bpy.data.objects.new(name, thing.data)
            scene.collection.objects.link(copy)
            copy.location = (x, z, height(place, name, x, z))
            copy.rotation_euler = (0, 0, math.radians(180 - turned))

    for name, x, z, turned, _ in place.pieces:
        put(name, x, z, turned)
    stand, who = previews.clips("people_moves")["stand"], people()
    things = {"CaiJi": "herbs", "WaKuang": "ore", "TreasureBox": "chest"}
    for name, x, z, turned, kind, number in place.points:
        if kind in things:
            put("jar" if name == "瓦罐" else things[kind], x, z, turned or 180)
        elif kind in ("NPC", "BornPoint"):
            before = set(bpy.data.objects)
            previews.load(who.get(number, "swordsman"), (x, z, 0), 180 - (turned or 20))
            for thing in set(bpy.data.objects) - before:
                if thing.type == "ARMATURE":
                    previews.pose_as(thing, stand, 0)
                elif thing.type == "MESH" and not thing.hide_render:
                    paint(thing)
                    thing.hide_render = thing.name.startswith("weapon")
    side, high = math.radians(light["Side"]), math.radians(light["High"])
    way = Vector((math.sin(side) * math.cos(high), -math.cos(side) * math.cos(high), math.sin(high)))
    lamp = bpy.data.lights.new("sun", "SUN")
    lamp.energy, lamp.color, lamp.angle = light["Strength"] * math.pi, linear_hex(light["Sun"]), 0.012
    sun = bpy.data.objects.new("sun", lamp)
    sun.rotation_euler = way.to_track_quat("Z", "Y").to_euler()
    scene.collection.objects.link(sun)
    scene.render.engine, scene.render.dither_intensity = "CYCLES", 0
    scene.cycles.samples, scene.cycles.use_denoising, scene.cycles.max_bounces = 32, False, 0
    scene.cycles.transparent_max_bounces = 24
    scene.render.image_settings.color_mode, scene.view_settings.view_transform = "RGB", "Standard"
    scene.world = bpy.data.worlds.new("sky")
    scene.world.use_nodes, scene.world.cycles_visibility.diffuse = True, False
    scene.world.node_tree.nodes["Background"].inputs[0].default_value = (*linear_hex(light["Haze"]), 1)


def draw(places, colours, chosen=()):
    """From where the player arrives, but from twice as far as in the game, so that one sees the place."""
    for name in chosen or places:
        place = places[name]
        far, up = (42, 7) if place.size[0] > 30 else (35, 9.2)
        build(place, colours, far - 21)
        _, x, z, *_ = place.points[0]
        previews.picture("towns/" + place.light["File"], (720, 1280), (x, z + up, 0.4), far, 42)
