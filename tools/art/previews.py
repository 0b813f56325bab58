"""Draws pictures of the finished files: figures, beasts, places and scene, or those named after "--".

"close NAME ..." shows figures from near; "strips" draws every movement into previews/strips, "strips NAME CLIP ..."
those of one figure or beast.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy
import numpy
from mathutils import Vector

from files import HERE, path_of
from shared import clean, linear

numpy.bool = bool  # Blender 3.4 reads models with a name that newer numpy no longer has
OUT = os.path.join(HERE, "previews")


def drawing(material):
    """Light from the upper left in soft steps, no reflections; lines are seen from inside only."""
    nodes, links = material.node_tree.nodes, material.node_tree.links
    nodes.clear()

    def node(kind, **values):
        made = nodes.new("ShaderNode" + kind)
        for key, value in values.items():
            setattr(made, key, value)
        return made

    out, emission, clear, mix = node("OutputMaterial"), node("Emission"), node("BsdfTransparent"), node("MixShader")
    where = node("NewGeometry")
    links.new(where.outputs["Backfacing"], mix.inputs[0])
    links.new(emission.outputs[0], mix.inputs[1])
    links.new(clear.outputs[0], mix.inputs[2])
    links.new(mix.outputs[0], out.inputs[0])
    if material.name.startswith("ink"):
        emission.inputs[0].default_value = (*linear("ink") * 0.6, 1)
        return
    dot = node("VectorMath", operation="DOT_PRODUCT")
    dot.inputs[1].default_value = Vector((-0.5, -0.55, 0.75)).normalized()
    links.new(where.outputs["Normal"], dot.inputs[0])
    ramp = node("ValToRGB")
    steps = ramp.color_ramp.elements
    steps[0].position, steps[0].color = 0.0, (0.50, 0.55, 0.62, 1)
    steps[1].position, steps[1].color = 1.0, (1.08, 1.06, 1.02, 1)
    for at, colour in ((0.40, (0.62, 0.66, 0.71, 1)), (0.55, (0.93, 0.93, 0.92, 1))):
        steps.new(at).color = colour
    half = node("MapRange")
    half.inputs[1].default_value = -1
    links.new(dot.outputs["Value"], half.inputs[0])
    links.new(half.outputs[0], ramp.inputs[0])
    colour, times = node("VertexColor", layer_name="Col"), node("MixRGB", blend_type="MULTIPLY")
    times.inputs[0].default_value = 1
    links.new(colour.outputs[0], times.inputs[1])
    links.new(ramp.outputs[0], times.inputs[2])
    links.new(times.outputs[0], emission.inputs[0])


def load(name, at=(0, 0, 0), turn=0):
    """Reads a model; gives its topmost object."""
    before = set(bpy.data.objects)
    bpy.ops.import_scene.gltf(filepath=path_of(name))
    new = [o for o in bpy.data.objects if o not in before]
    for o in new:
        if o.type == "MESH" and o.name.startswith("Icosphere"):
            o.hide_render = True
        if o.type == "MESH":
            for layer in o.data.color_attributes:
                layer.name = "Col"
            for m in o.data.materials:
                if m and not m.get("drawn"):
                    m["drawn"] = True
                    drawing(m)
    top = next(o for o in new if o.parent is None and not o.hide_render)
    top.rotation_mode = "XYZ"
    top.location, top.rotation_euler = at, (0, 0, math.radians(turn))
    return top


def start(floor=True):
    """An empty sheet of paper with a floor, or nothing at all."""
    clean()
    if floor:
        bpy.ops.mesh.primitive_plane_add(size=200, location=(0, 0, -0.005))
        paper = bpy.data.materials.new("floor")
        paper.use_nodes = True
        nodes = paper.node_tree.nodes
        nodes.clear()
        light, out = nodes.new("ShaderNodeEmission"), nodes.new("ShaderNodeOutputMaterial")
        light.inputs[0].default_value = (*linear("paper") * 0.9, 1)
        paper.node_tree.links.new(light.outputs[0], out.inputs[0])
        bpy.context.object.data.materials.append(paper)
    scene = bpy.context.scene
    scene.render.engine = "CYCLES"
    scene.cycles.samples, scene.cycles.use_denoising = 12, False
    scene.cycles.transparent_max_bounces = 16
    scene.render.film_transparent = not floor
    scene.render.image_settings.color_mode = "RGB" if floor else "RGBA"
    scene.render.image_settings.compression = 100
    scene.render.dither_intensity = 0
    scene.render.threads_mode, scene.render.threads = "FIXED", 3
    scene.view_settings.view_transform = "Standard"
    scene.world = bpy.data.worlds.new("paper")
    scene.world.use_nodes = True
    scene.world.node_tree.nodes["Background"].inputs[0].default_value = (*linear("paper"), 1)


def picture(name, size, look_at, distance, down=14, side=0, width=None, lens=60):
    """down, side: from where the camera looks, in degrees; width: metres across, else a lens."""
    scene = bpy.context.scene
    data = bpy.data.cameras.new(name)
    camera = bpy.data.objects.new(name, data)
    scene.collection.objects.link(camera)
    a, b = math.radians(side), math.radians(down)
    way = Vector((math.sin(a) * math.cos(b), -math.cos(a) * math.cos(b), math.sin(b)))
    camera.location = Vector(look_at) + way * distance
    camera.rotation_euler = (-way).to_track_quat("-Z", "Y").to_euler()
    if width:
        data.type, data.ortho_scale = "ORTHO", width
    else:
        data.lens = lens
    scene.camera = camera
    scene.render.resolution_x, scene.render.resolution_y = size
    scene.render.filepath = os.path.join(OUT, name + ".png")
    bpy.ops.render.render(write_still=True)


def clips(name):
    """The movements of a file: {name: action}; its skeleton is put away."""
    before = set(bpy.data.actions)
    top = load(name)
    for o in [top, *top.children_recursive]:
        bpy.data.objects.remove(o)
    return {a.name.partition("_")[0]: a for a in bpy.data.actions if a not in before}


def pose_as(skeleton, action, part):
    """Puts a skeleton into the pose of a movement, part of the way through."""
    if skeleton.animation_data:
        skeleton.animation_data_clear()
    start, end = action.frame_range
    for curve in action.fcurves:
        if curve.data_path.startswith("pose.bones"):
            bone, _, what = curve.data_path[12:].partition('"].')
            if bone in skeleton.pose.bones:
                getattr(skeleton.pose.bones[bone],
                        what)[curve.array_index] = curve.evaluate(start + (end - start) * part)


def strip(prefix, figure, moves, name, loop, width=1.35, height=2.1, side=35, count=6):
    """Six moments of a movement, side by side."""
    start()
    action = clips(moves)[name]
    across = Vector((math.cos(math.radians(side)), math.sin(math.radians(side)), 0))
    for i in range(count):
        top = load(figure, across * width * i)
        pose_as(top, action, i / (count if loop else count - 1))
    middle = across * width * (count - 1) / 2
    picture(f"{prefix}_{name}", (1200, int(1200 * height / width / count)), middle + Vector((0, 0, height * 0.43)), 20,
            16, side, width * count)


LOOPS = ("stand", "attackby", "walk", "move", "warn", "dodge", "gather", "sit", "dance", "stun")
PLAYERS = {
    "attack03": "swordswoman", "skill01": "old_master", "sit": "pilgrim", "gather": "boatman", "attacked": "bandit",
    "die": "general", "up": "beggar", "walk": "swordswoman"
}


def strips(who=None, *names):
    from beasts import BEASTS
    from looks import LOOKS
    start()
    for name in [who] if who else ["people_moves", *BEASTS]:
        wide, high = (1.35, 2.1) if name in LOOKS or name == "people_moves" else (3.4,
                                                                                  2.2) if "dragon" in name else (2.1,
                                                                                                                 2.2)
        source = "people_moves" if name in LOOKS else name
        for clip in names or [c for c in clips(source) if c not in ("born", "hit") and (c != "warn" or name == "people_moves")]:
            figure = PLAYERS.get(clip, "swordsman") if name == "people_moves" else name
            strip(f"strips/{name}", figure, source, clip, clip in LOOPS, wide, high, 35)


def beasts():
    """On guard, and from the other side running."""
    from beasts import BEASTS
    start()
    spots = [(0, 0), (2.5, 0), (5.3, 0), (8.0, 0), (11.3, 0), (0.4, -6.0), (3.4, -6.0), (6.2, -6.0), (9.2, -6.0)]
    for name, (x, y) in zip(BEASTS, spots):
        found = clips(name)
        for clip, part, dy, turned in (("attackby", 0, 0, -38), ("move", 0.4, 2.9, 130)):
            pose_as(load(name, (x, y + dy, 0), turned), found[clip], part)
    picture("beasts", (1800, 980), (5.8, -1.4, 0.4), 30, 35, width=14.6)


def places():
    start()
    rows = [(20, ("fort_gate", 1.2, 0), ("rampart", 8.6, 0), ("tomb", 14.4, 0), ("tent", 20.8, 0), ("maple", 25.8, 0),
             ("poplar", 29, 0), ("palisade", 32.6, 0), ("camel", 36.6, 0)),
            (8.5, ("temple", 1.5, 0), ("house", 11.5, 0), ("pavilion", 17.8, 0), ("gate", 24, 0), ("bridge", 30, 0),
             ("pine", 33.8, 0)),
            (0, ("wall", -1.5, 0), ("stall", 2.8, 0), ("well", 6.2, 0), ("boat", 9.2, 0), ("banner", 11.6, 0),
             ("stone_lion", 14.0, 0), ("steps", 16.8, 0), ("gravestone", 19.6, 0), ("tea_table", 21.8, 0),
             ("rock", 24.6, 0), ("lantern", 26.6, 0), ("barrel", 27.8, 0), ("crates", 29.4, 0), ("chest", 31.2, 0),
             ("jar", 32.4, 0), ("ore", 33.6, 0), ("herbs", 34.8, 0), ("bamboo", 36.4, 1.5)),
            (-8.5, *((f"{kind}_edge_{i + 1}", -2.4 + 10.2 * k + 2.2 * i, 0)
                     for k, kind in enumerate(("cave", "ridge", "bamboo", "swamp")) for i in range(4))),
            (-16, ("cave_wall", -1, 0), ("cave_floor", -1, -2.2), ("cave_pillar", 2.8, -0.6)), ]
    for y, *things in rows:
        for name, x, dy in things:
            load(name, (x, y + dy, 0.01), -22 if y >= 0 else 0)
    room(12.5, -20.5)
    picture("places", (2000, 1700), (16.9, 1.4, 0), 90, 35, width=44)


def room(x, y):
    """Two tiles of the temple dungeon, as the game sees them."""
    from borders import RING
    walls = [("left", 0, "left"), ("left_up", 0, "left_up"), ("up", 0, "up"), ("up", 0, "up_right"), ("up", 1, "up"),
             ("up_right", 1, "up_right"), ("right", 1, "right"), ("right_bottom", 1, "right_bottom"),
             ("bottom", 1, "bottom"), ("bottom", 0, "right_bottom"), ("bottom", 0, "bottom"),
             ("bottom_left", 0, "bottom_left")]
    for i in range(2):
        load("temple_floor", (x + 12 * i, y, 0))
    for name, tile, slot in walls:
        load("temple_" + name, (x + 12 * tile + RING[slot][0], y + RING[slot][1], 0), 180)


def scene():
    """How it looks from the game's camera, on a phone."""
    start()
    for name, x, y, turned in (("house", -2.6, 7.5, 12), ("gate", 4.6, 6.2, -14), ("pine", 1.4, 7.6, 30),
                               ("stall", -3.6, 2.2, 35), ("lantern", 1.3, 4.2, 0), ("crates", -1.5, 3.4, 10),
                               ("barrel", -0.6, 3.7, 0), ("stone_lion", 2.4, 4.6,
                                                          -10), ("jar", 0.1, 3.5, 0), ("bamboo_edge_2", -3.6, -6.3, 20),
                               ("bamboo_edge_3", -1.5, -7.4, 10), ("rock", 3.4, -6.2, 100), ("herbs", -2.5, -4.9, 0)):
        load(name, (x, y, 0), turned)
    people = clips("people_moves")
    for name, clip, part, x, y, turned in (("swordsman", "attack01", 0.42, -0.3, -1.1,
                                            60), ("bandit_with_sabre", "attacked", 0.2, 1.15, -0.65,
                                                  -115), ("swordswoman", "attack03", 0.48, -0.9, 0.9,
                                                          80), ("masked_assassin", "attackby", 0, 0.85, 1.25, -95),
                                           ("bandit", "die", 1, 2.5, 0.3, 100), ("old_woman", "stand", 0, -2.3, 1.2,
                                                                                 20), ("child", "standby", 0.5, -1.75,
                                                                                       1.75, 0),
                                           ("pilgrim", "sit", 0, -2.6, -1, 40), ("boatman", "walk", 0.1, 2.5, 2.8, 20),
                                           ("general", "attack01", 0.2, -1.3, -3.3, 62)):
        pose_as(load(name, (x, y, 0), turned), people[clip], part)
    for name, clip, part, x, y, turned in (("water_dragon", "attackby", 0.3, 1.5, -4.0, -62),
                                           ("snow_fox", "stand", 0, -2.5, -2.6, 60), ("golden_eagle", "move", 0.25, 2.5,
                                                                                      -1.9, -40)):
        pose_as(load(name, (x, y, 0), turned), clips(name)[clip], part)
    picture("scene", (720, 1280), (0, 0.9, 0.4), 21, 42)


def figures():
    """Everybody standing in rows; above them the heroes on guard."""
    from looks import FOES, HEROES, TOWN
    start()
    people = clips("people_moves")
    rows = [(HEROES, "attackby", 20), (HEROES, "stand", -20), (FOES, "attackby", 20), (TOWN, "stand", -20)]
    for y, (names, clip, turned) in enumerate(rows):
        for i, name in enumerate(names):
            gap = 10.9 / (len(names) - 1)
            pose_as(load(name, (i * gap, -3.4 * y, 0), turned), people[clip], 0)
    picture("figures", (1800, 1130), (5.45, -5.1, 0.80), 40, 35, width=12.6)


def close(*names):
    start()
    for i, name in enumerate(names):
        load(name, (1.4 * i, 0, 0), -20)
        load(name, (1.4 * i, -3.2, 0), 160)
    picture("strips/close", (1500, 1000), (0.7 * (len(names) - 1), -1.6, 0.85), 20, 30,
            width=max(5.8, 1.4 * len(names)))


if __name__ == "__main__":
    wanted = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else ["figures", "beasts", "places", "scene"]
    if wanted[0] in ("close", "strips"):
        globals()[wanted[0]](*wanted[1:])
    else:
        for part in wanted:
            globals()[part]()
