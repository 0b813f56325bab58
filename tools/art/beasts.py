"""Beasts with their own skeletons and movements. There are three kinds: on four legs, snakes and birds.

BEASTS at the end names them all; of one kind they differ in measures, colours and size.
"""
import math

from mathutils import Matrix, Vector

from moves import step
from shared import Pose, Shape, clamp, clean, frame, hits, keys, model, record, save, skeleton, smooth, turn

SIDES = (("L", 1), ("R", -1))


def follow(table):
    """The bones along a body: [(y, bone), ...] from back to front; between two of them both pull."""
    def bones(p):
        for (y0, a), (y1, b) in zip(table, table[1:]):
            if p.y > y1:
                t = smooth((y0 - p.y) / (y0 - y1))
                return {a: 1 - t, b: t} if a != b else {a: 1}
        return {table[-1][1]: 1}

    return bones


def larger(shape, centre, times):
    shape.points = [Vector(centre) + (p - Vector(centre)) * times for p in shape.points]
    return shape


def coat(dark, middle, light, count=10):
    """Colours of a body: a dark back, a light belly."""
    def pick(i, j):
        around = min(j, count - 1 - j) / (count / 2)
        return dark if around < 0.25 else light if around > 0.75 else middle

    return pick


# ---------------------------------------------------------------- on four legs

WOLF = dict(hip=(0.10, 0.33, 0.56), knee=(0.105, 0.22, 0.37), heel=(0.105, 0.40, 0.21), paw=(0.105, 0.33, 0.03),
            shoulder=(0.10, -0.22, 0.54), elbow=(0.105, -0.16, 0.34), wrist=(0.105, -0.23, 0.13),
            hand=(0.105, -0.29, 0.03), hips=(0, 0.34, 0.62), middle=(0, 0.06, 0.63), neck=(0, -0.28, 0.69),
            head=(0, -0.45, 0.86), nose=(0, -0.78, 0.82), tail=((0, 0.42, 0.63), (0, 0.62, 0.55), (0, 0.86, 0.47)),
            lie=-0.47, walk=dict(seconds=1.0, stance=0.62, reach=0.46,
                                 lift=0.09), move=dict(seconds=0.50, stance=0.23, reach=0.44, lift=0.16, gallop=True))
BOAR = dict(hip=(0.13, 0.34, 0.46), knee=(0.135, 0.26, 0.31), heel=(0.135, 0.37, 0.17), paw=(0.135, 0.33, 0.02),
            shoulder=(0.14, -0.24, 0.44), elbow=(0.145, -0.19, 0.28), wrist=(0.145, -0.24, 0.11),
            hand=(0.145, -0.27, 0.02), hips=(0, 0.34, 0.54), middle=(0, 0.08, 0.56), neck=(0, -0.30, 0.58),
            head=(0, -0.46, 0.57), nose=(0, -0.84, 0.44), tail=((0, 0.47, 0.60), (0, 0.54, 0.52), (0, 0.57, 0.42)),
            lie=-0.32, walk=dict(seconds=0.8, stance=0.62, reach=0.34,
                                 lift=0.06), move=dict(seconds=0.42, stance=0.22, reach=0.33, lift=0.10, gallop=True))
BEAR = dict(hip=(0.16, 0.36, 0.56), knee=(0.17, 0.26, 0.36), heel=(0.17, 0.40, 0.18), paw=(0.17, 0.32, 0.03),
            shoulder=(0.17, -0.26, 0.56), elbow=(0.18, -0.20, 0.34), wrist=(0.18, -0.27, 0.13),
            hand=(0.18, -0.33, 0.03), hips=(0, 0.36, 0.66), middle=(0, 0.08, 0.68), neck=(0, -0.34, 0.70),
            head=(0, -0.52, 0.76), nose=(0, -0.88, 0.66), tail=((0, 0.56, 0.72), (0, 0.62, 0.68), (0, 0.66, 0.62)),
            lie=-0.40, walk=dict(seconds=1.1, stance=0.62, reach=0.40,
                                 lift=0.08), move=dict(seconds=0.55, stance=0.24, reach=0.40, lift=0.13, gallop=True))


def four_legs(name, m):
    up, front, back = (0, 0, 1), (0, -1, 0), (0, 1, 0)
    jaw = Vector(m["head"]).lerp(m["nose"], 0.2) - Vector((0, 0, 0.05))
    bones = [("Root_node", None, (0, 0, 0), (0, 0, 0.2), front), ("hips", "Root_node", m["hips"], m["middle"], up),
             ("chest", "hips", m["middle"], m["neck"], up),
             ("Bind_bone", "chest", m["middle"], Vector(m["middle"]) + Vector((0, 0, 0.1)), front),
             ("B_md_node", "chest", Vector(m["middle"]) + Vector((0, 0, 0.2)), Vector(m["middle"]) + Vector(
                 (0, 0, 0.3)), back), ("neck", "chest", m["neck"], m["head"], up),
             ("head", "neck", m["head"], m["nose"], up),
             ("jaw", "head", jaw, Vector(m["nose"]) - Vector((0, -0.02, 0.05)), up),
             ("name", "Root_node", (0, m["neck"][1], m["head"][2] + 0.40), (0, m["neck"][1], m["head"][2] + 0.5),
              front), ("tail_1", "hips", m["tail"][0], m["tail"][1], up),
             ("tail_2", "tail_1", m["tail"][1], m["tail"][2], up)]
    for side, s in SIDES:

        def at(key):
            return Vector((m[key][0] * s, m[key][1], m[key][2]))

        bones += [("thigh_" + side, "hips", at("hip"), at("knee"), front),
                  ("shin_" + side, "thigh_" + side, at("knee"), at("heel"), front),
                  ("foot_" + side, "shin_" + side, at("heel"), at("paw"), front),
                  ("arm_" + side, "chest", at("shoulder"), at("elbow"), back),
                  ("forearm_" + side, "arm_" + side, at("elbow"), at("wrist"), back),
                  ("hand_" + side, "forearm_" + side, at("wrist"), at("hand"), front),
                  (side + "_hand_node", "hand_" + side, at("hand"), at("hand") + Vector((0, -0.1, 0)), up)]
    return skeleton(name, bones)


def legs(s, m, thick, colour, foot):
    """Hind and front leg of both sides. thick: widths from the body down."""
    for parts, bones in ((("hip", "knee", "heel", "paw"), ("thigh_L", "shin_L", "foot_L")),
                         (("shoulder", "elbow", "wrist", "hand"), ("arm_L", "forearm_L", "hand_L"))):
        leg = Shape()
        a, b, c, d = (Vector(m[p]) for p in parts)
        first, second, third = ({n: 1} for n in bones)
        hind = parts[0] == "hip"
        wide = thick[0] * (1.0 if hind else 0.82)
        path = [
            a + Vector((-0.02, 0.01, 0.06)),
            a.lerp(b, 0.45), b,
            b.lerp(c, 0.5), c,
            Vector((c.x, (c.y + d.y) / 2, (c.z + d.z) / 2)), d + Vector((0, 0.01, 0.035))
        ]
        radii = [(wide * 0.7, wide * 1.0), (wide, wide * 1.25), (thick[1], thick[1] * 1.2), thick[2], thick[3],
                 thick[3], thick[3] * 1.1]
        both = [first, first, {bones[0]: 0.5, bones[1]: 0.5}, second, {bones[1]: 0.5, bones[2]: 0.5}, third, third]
        leg.tube(path, radii, lambda i, j: colour if i < 4 else foot, 7, up=(0, -1, 0), bones=both)
        leg.tube([
            d + Vector((0, 0.035, 0.022)), d + Vector((0, 0.0, 0.030)), d + Vector((0, -0.055, 0.022)), d + Vector(
                (0, -0.075, 0.014))
        ], [(thick[4] * 0.7, 0.022), (thick[4], 0.030), (thick[4] * 0.95, 0.022), 0], foot, 6, up=(0, 0, 1),
                 bones=third)
        s.add(leg).add(leg, mirror=True)


def spine(path, radii, colour, count=10, **more):
    return dict(path=path, radii=radii, colour=colour, count=count, up=(0, 0, 1), **more)


def wolf(m, ears=1.0, tail=1.0, collar=None):
    """Also foxes: with larger ears and a larger tail."""
    s = Shape()
    along = follow([(0.40, "hips"), (0.20, "hips"), (-0.02, "chest"), (-0.24, "chest"), (-0.36, "neck"),
                    (-0.47, "head")])
    s.tube(**spine([(0, 0.45, 0.62), (0, 0.40, 0.615), (0, 0.26, 0.615), (0, 0.06, 0.625), (
        0, -0.14, 0.60), (0, -0.27, 0.63), (0, -0.37, 0.73), (0, -0.46, 0.83)], [
            0, (0.095, 0.100), (0.130, 0.135), (0.122, 0.126), (0.160, 0.178), (0.168, 0.190), (0.155,
                                                                                                0.172), (0.115, 0.120)
        ], coat("fur_dark", "fur", "fur_light"), bones=along))
    # mane: tufts along neck and shoulders
    for y, z, r in ((-0.36, 0.885, 0.085), (-0.26, 0.820, 0.095), (-0.13, 0.780, 0.080)):
        s.tube([(0, y - 0.06, z - 0.05), (0, y, z - 0.012), (0, y + 0.13, z + 0.012)], [(r * 0.8, 0.04), (r, 0.045), 0],
               "fur_dark", 6, up=(0, 0, 1), bones=along)
    body, s, head = s, Shape(), {"head": 1}
    s.tube(**spine([(0, -0.40, 0.875), (0, -0.46, 0.885), (0, -0.545, 0.88), (0, -0.62, 0.855), (
        0, -0.71,
        0.832), (0, -0.785, 0.828), (0, -0.80, 0.828)], [(0.07, 0.07), (0.118, 0.100), (0.112, 0.092), (
            0.070, 0.060), (0.046, 0.040), (0.036, 0.030), 0], coat("fur_dark", "fur", "fur_light"), bones=head))
    s.ball((0, -0.796, 0.846), (0.024, 0.020, 0.018), "ink", 6, 3, bones=head)
    s.tube([(0, -0.56, 0.800), (0, -0.68, 0.788), (0, -0.765, 0.792)], [(0.055, 0.020), (0.038, 0.017), 0], "fur_light",
           6, up=(0, 0, 1), bones={"jaw": 1})
    for side in (1, -1):
        s.tube([(0.062 * side, -0.455, 0.955), (0.075 * side, -0.450, 0.955 + 0.055 * ears),
                (0.085 * side, -0.435, 0.955 + 0.130 * ears)], [(0.042 * ears, 0.022), (0.034 * ears, 0.018), 0],
               "fur_dark", 5, bones=head)
        s.tube([(0.085 * side, -0.50, 0.86), (0.135 * side, -0.455, 0.84), (0.175 * side, -0.40, 0.82)],
               [(0.03, 0.05), (0.03, 0.045), 0], "fur_light", 5, up=(0, 0, 1), bones=head)
        corners = [(0.088, -0.585, 0.893), (0.063, -0.622, 0.886), (0.068, -0.622, 0.905), (0.094, -0.580, 0.917)]
        eye = [s.point((x * side * 1.06, y - 0.006, z + 0.006), head) for x, y, z in corners]
        s.face(eye if side < 0 else eye[::-1], "amber", line=False)
        s.tube([(0.092 * side, -0.566, 0.922), (0.064 * side, -0.628, 0.906)], [0.010, 0.007], "ink", 4, bones=head,
               line=False)
        s.tube([(0.024 * side, -0.755, 0.806), (0.024 * side, -0.757, 0.780)], [0.008, 0], "white", 4, bones=head,
               line=False)
    s = body.add(larger(s, (0, -0.43, 0.85), 1.2))
    if collar:
        s.tube([(0, -0.335, 0.70), (0, -0.375, 0.745)], [(0.175, 0.195), (0.165, 0.180)], collar, 10, up=(0, 0, 1),
               bones={"neck": 1})
        s.ball((0, -0.515, 0.60), (0.030, 0.030, 0.034), "gold", 6, 4, bones={"neck": 1})
    legs(s, m, (0.080, 0.054, 0.040, 0.034, 0.050), "fur", "fur_light")
    a, b, c = (Vector(t) for t in m["tail"])
    s.tube([a + Vector(
        (0, -0.03, 0)), a.lerp(b, 0.4), b,
            b.lerp(c, 0.5), c + Vector(
                (0, 0.03, -0.01))], [0.035, 0.070 * tail, 0.085 * tail, 0.066 * tail, 0], lambda i, j: "fur_light"
           if tail > 1 and i == 3 else "fur" if min(j, 7 - j) > 1 and i < 3 else "fur_dark", 8, up=(0, 0, 1),
           bones=[{"hips": 0.5, "tail_1": 0.5}, {"tail_1": 1}, {"tail_1": 0.5, "tail_2": 0.5}, {"tail_2": 1},
                  {"tail_2": 1}])
    return s


def boar(m):
    s = Shape()
    along = follow([(0.40, "hips"), (0.20, "hips"), (0.0, "chest"), (-0.26, "chest"), (-0.40, "neck"), (-0.52, "head")])
    s.tube(**spine([(0, 0.50, 0.53), (0, 0.46, 0.53), (0, 0.30, 0.53), (0, 0.08, 0.55), (
        0, -0.14, 0.58), (0, -0.30, 0.58), (0, -0.44, 0.57), (0, -0.52, 0.56)], [
            0, (0.11, 0.12), (0.172, 0.182), (0.190, 0.200), (0.205, 0.225), (0.190, 0.205), (0.155, 0.160), (0.12,
                                                                                                              0.12)
        ], coat("boar_dark", "boar", "bark"), bones=along))
    for i in range(7):  # bristles on the back
        y = 0.30 - i * 0.115
        z = 0.715 + 0.085 * math.sin(math.pi * clamp((0.42 - y) / 0.9)) - max(0, -y - 0.25) * 0.35
        s.tube([(0, y - 0.07, z - 0.06), (0, y - 0.01, z - 0.005), (0, y + 0.11, z + 0.045)], [(0.03, 0.05),
                                                                                               (0.034, 0.05), 0], "ink",
               5, up=(0, 0, 1), bones=along)
    body, s, head = s, Shape(), {"head": 1}
    s.tube(**spine([(0, -0.44, 0.58), (0, -0.52, 0.575), (0, -0.62, 0.545), (0, -0.72, 0.495), (
        0, -0.83, 0.455), (0, -0.845, 0.452)], [(0.12, 0.13), (0.138, 0.142), (0.112, 0.115), (
            0.076, 0.076), (0.062, 0.058), (0.05, 0.046)], coat("boar_dark", "boar", "bark"), bones=head))
    s.tube([(0, -0.835, 0.455), (0, -0.862, 0.448)], [(0.064, 0.058), (0.058, 0.052)], "blush", 8, up=(0, 0, 1),
           bones=head)
    for side in (1, -1):
        s.ball((0.024 * side, -0.864, 0.450), (0.012, 0.006, 0.016), "ink", 5, 3, bones=head, line=False)
        s.tube([(0.060 * side, -0.74, 0.435), (0.105 * side, -0.775, 0.445), (0.118 * side, -0.790, 0.500),
                (0.100 * side, -0.785, 0.560)], [0.020, 0.020, 0.015, 0], "white", 5, bones=head)
        s.tube([(0.085 * side, -0.50, 0.69), (0.125 * side, -0.49, 0.74), (0.165 * side, -0.50, 0.795)],
               [(0.045, 0.020), (0.042, 0.018), 0], "boar_dark", 5, bones=head)
        s.ball((0.100 * side, -0.645, 0.585), (0.014, 0.020, 0.016), "red", 6, 3, bones=head, line=False)
        s.tube([(0.112 * side, -0.60, 0.625), (0.078 * side, -0.69, 0.590)], [0.016, 0.010], "ink", 4, bones=head,
               line=False)
    s.tube([(0, -0.62, 0.455), (0, -0.72, 0.418), (0, -0.80, 0.405)], [(0.062, 0.026), (0.046, 0.022), 0], "bark", 6,
           up=(0, 0, 1), bones={"jaw": 1})
    s = body.add(larger(s, (0, -0.44, 0.57), 1.12))
    legs(s, m, (0.092, 0.058, 0.044, 0.036, 0.042), "boar", "ink")
    a, b, c = (Vector(t) for t in m["tail"])
    s.tube([a, b, c, c + Vector((0, 0.01, -0.05))], [0.016, 0.012, 0.024, 0], "boar_dark", 5, up=(0, 1, 0),
           bones=[{"hips": 1}, {"tail_1": 1}, {"tail_2": 1}, {"tail_2": 1}])
    return s


def bear(m):
    s = Shape()
    along = follow([(0.44, "hips"), (0.22, "hips"), (0.0, "chest"), (-0.30, "chest"), (-0.46, "neck"), (-0.58, "head")])
    s.tube(
        **spine([(0, 0.61, 0.64), (0, 0.55, 0.65), (0, 0.38, 0.66), (0, 0.10, 0.67), (0, -0.16, 0.68), (
            0, -0.34, 0.71), (0, -0.48, 0.75), (0, -0.56, 0.76)],
                [0, (0.17, 0.18), (0.25, 0.26), (0.27, 0.28), (0.27, 0.29), (0.245, 0.265), (0.19, 0.20), (
                    0.14, 0.14)], coat("ink", "bear", "soot"), bones=along))
    for side in (1, -1):  # a pale crescent on the chest
        s.tube([(0, -0.535, 0.575), (0.075 * side, -0.528, 0.620), (0.130 * side, -0.510, 0.690)], [(0.020, 0.030),
                                                                                                    (0.018, 0.028), 0],
               "fur_light", 5, up=(0, -1, 0), bones={"neck": 1}, line=False)
    body, s, head = s, Shape(), {"head": 1}
    s.tube(**spine([(0, -0.47, 0.78), (0, -0.56, 0.79), (0, -0.66, 0.775), (0, -0.74, 0.735), (
        0, -0.85, 0.710), (0, -0.868, 0.708)], [(0.15, 0.15), (0.176, 0.165), (0.155, 0.142), (
            0.085, 0.080), (0.064, 0.056), 0], lambda i, j: "wood" if i > 2 else "bear", bones=head))
    s.ball((0, -0.864, 0.735), (0.034, 0.022, 0.022), "ink", 6, 3, bones=head)
    s.tube([(0, -0.68, 0.660), (0, -0.76, 0.646), (0, -0.84, 0.655)], [(0.070, 0.024), (0.050, 0.020), 0], "bark", 6,
           up=(0, 0, 1), bones={"jaw": 1})
    for side in (1, -1):
        s.ball((0.125 * side, -0.545, 0.925), (0.056, 0.030, 0.056), "bear", 7, 4, bones=head)
        s.ball((0.083 * side, -0.722, 0.815), (0.015, 0.014, 0.017), "amber", 6, 3, bones=head, line=False)
        s.tube([(0.110 * side, -0.700, 0.846), (0.050 * side, -0.745, 0.826)], [0.013, 0.009], "ink", 4, bones=head,
               line=False)
        s.tube([(0.030 * side, -0.825, 0.680), (0.030 * side, -0.825, 0.648)], [0.009, 0], "white", 4, bones=head,
               line=False)
    s = body.add(larger(s, (0, -0.46, 0.76), 1.08))
    legs(s, m, (0.130, 0.092, 0.075, 0.066, 0.082), "bear", "ink")
    s.ball(m["tail"][1], (0.05, 0.05, 0.05), "bear", 6, 3, bones={"tail_1": 1})
    return s


REST = {
    "body": (0, 0, 0), "turn": (0, 0, 0), "chest": (0, 0, 0), "neck": (0, 0, 0), "head": (0, 0, 0), "jaw": (0, ),
    "tail": (0, 0), "stiff": (0, ), "back_L": (0, 0, 0), "back_R": (0, 0, 0), "fore_L": (0, 0, 0), "fore_R": (0, 0, 0)
}


def with_(pose, **parts):
    return {**pose, **parts}


def beast_pose(bones, p, drag=0.0):
    """Feet are (front, up, pitch) from where they rest; stiff: 1 when the legs go with the body, not the ground."""
    pose = Pose(bones)
    side, front, up = p["body"]
    pose.set("hips", turn(*p["turn"]), pose.rest("hips") + Vector((side, -front, up)))
    for bone, parent in (("chest", "hips"), ("neck", "chest"), ("head", "neck")):
        pose.set(bone, pose.turn_of(parent) @ turn(*p[bone]))
    pose.set("jaw", pose.turn_of("head") @ turn(0, p["jaw"][0]))
    yaw, lift = p["tail"]
    for bone, share in (("tail_1", 0.5), ("tail_2", 1.0)):
        pose.set(bone, pose.turn_of("hips") @ turn(yaw * share, lift * share))
    for name, s in SIDES:
        for key, upper, lower, foot, root, pole in (("back_", "thigh_", "shin_", "foot_", "hips", -1),
                                                    ("fore_", "arm_", "forearm_", "hand_", "chest", 1)):
            front, up, pitch = p[key + name]
            rest, stiff = pose.rest(foot + name), p["stiff"][0]
            toe = pose.bones[foot + name].tail_local
            tilt = turn(0, pitch)
            free = toe + Vector((0, -front, up)) + tilt @ (rest - toe)
            bound = pose.matrix(root) @ (rest + Vector((0, -front, up)))
            way = pose.turn_of(root) @ Vector((0, pole, 0)) if stiff else Vector((0, pole, 0))
            across = pose.turn_of(root) @ Vector((1, 0, 0)) if stiff else Vector((1, 0, 0))
            pose.reach(upper + name, lower + name, foot + name, free.lerp(bound, stiff), way, (0, pole, 0), across,
                       (1, 0, 0))
            whole = pose.turn_of(root).to_quaternion()
            pose.set(foot + name, tilt.to_quaternion().slerp(whole @ tilt.to_quaternion(), stiff).to_matrix())
    middle = pose.matrix("chest") @ pose.rest("neck")
    pose.set("name", Matrix.Identity(3),
             Vector((middle.x, middle.y, max(0.55,
                                             pose.rest("name").z + (middle.z - pose.rest("neck").z)))))
    return pose


def beast_gait(g):
    run = g.get("gallop")
    shifts = dict(back_L=0, back_R=0.12, fore_L=0.48, fore_R=0.60) if run else dict(back_L=0, fore_L=0.75, back_R=0.5,
                                                                                    fore_R=0.25)

    def at(t):
        u, p = t / g["seconds"], dict(REST)
        for key, shift in shifts.items():
            front, up, pitch = step((u + shift) % 1, g["stance"], g["reach"], g["lift"], 35 if run else 22, 6)
            p[key] = (front, up, pitch)
        wave = math.cos(math.tau * (u - 0.05))
        if run:  # the body stretches and gathers
            p["body"] = (0, 0.02 * wave, -0.065 + 0.035 * math.sin(math.tau * (u - 0.45)))
            p["turn"], p["chest"] = (0, 7 * wave, 0), (0, -13 * wave, 0)
            p["neck"], p["head"], p["tail"] = (0, 14 + 5 * wave, 0), (0, -10, 0), (0, 28 + 12 * wave)
        else:
            sway = math.sin(math.tau * u)
            p["body"], p["turn"] = (0.010 * sway, 0, -0.018 + 0.008 * math.cos(2 * math.tau * u)), (3 * sway, 0,
                                                                                                    2 * sway)
            p["chest"], p["neck"], p["head"] = (-5 * sway, 0, -2 * sway), (2 * sway, 8 + 2 * math.cos(2 * math.tau * u),
                                                                           0), (0, -5, 0)
            p["tail"] = (12 * math.sin(math.tau * (u - 0.2)), 0)
        return p

    return at


def four_leg_moves(bones, m, size, tusks=False, paws=False):
    """tusks: it strikes upwards with its head; paws: it rears up and strikes with them."""
    def clip(name, seconds, table, loop=False, **extras):
        record(bones, name, seconds,
               lambda t: beast_pose(bones,
                                    table(t) if callable(table) else keys(table, t, seconds
                                                                          if loop else None)), **extras)

    r = REST
    sniff = with_(r, body=(0, 0.02, -0.03), chest=(0, 8, 0), neck=(10, 30, 0), head=(0, 10, 0))
    clip("standby", 2.8, [(0, r), (0.6, sniff), (0.85, with_(sniff, neck=(4, 33, 0))),
                          (1.1, with_(sniff, neck=(-12, 30, 0))), (1.6, with_(r, neck=(0, -8, 0), tail=(0, 10))),
                          (1.75, with_(r, head=(12, -6, 16), tail=(20, 10))),
                          (1.9, with_(r, head=(-12, -6, -16), tail=(-20, 10))),
                          (2.05, with_(r, head=(10, -4, 14), tail=(16, 8))), (2.2, with_(r, head=(-6, -2, -8))),
                          (2.8, r)])
    clip("stand", 2.4, [(0, r), (0.8, with_(r, neck=(6, 2, 0), tail=(10, 0), chest=(0, 1, 0), body=(0, 0, -0.006))),
                        (1.7, with_(r, neck=(-5, -2, 0), tail=(-10, 4)))], True)
    low, bow = (-0.045, 4) if tusks else (-0.075, 24)
    guard = with_(r, body=(0, -0.02, low), chest=(0, 5, 0), neck=(0, bow, 0), head=(0, 2 - bow, 0), jaw=(10, ),
                  tail=(0, 18), fore_L=(0.07, 0, 0), fore_R=(-0.02, 0, 0), back_L=(-0.05, 0, 0), back_R=(0.02, 0, 0))
    clip("attackby", 1.4, [(0, guard), (0.7, with_(guard, body=(0, -0.03, low - 0.02), jaw=(16, ), tail=(8, 22)))],
         True)
    for gait in ("walk", "move"):
        g = m[gait]
        clip(gait, g["seconds"], beast_gait(g), True, speed=size * g["reach"] / g["stance"] / g["seconds"])

    back = with_(guard, body=(0, -0.12, low - 0.05), turn=(0, -3, 0), chest=(0, 4, 0), neck=(0, bow - 4, 0), jaw=(6, ))
    if tusks:  # runs its head up under the enemy
        snap = with_(guard, body=(0, 0.22, low + 0.03), chest=(0, -10, 0), neck=(14, -26, 0), head=(10, -16, 0),
                     jaw=(14, ), fore_L=(0.30, 0.03, 0), fore_R=(0.20, 0, 0), back_L=(0.10, 0, 20),
                     back_R=(0.04, 0, 30))
        low_head = with_(guard, body=(0, 0.10, low - 0.01), neck=(0, 14, 0), head=(0, 8, 0), fore_L=(0.20, 0.05, 0),
                         fore_R=(0.06, 0, 0))
        clip("attack01", 0.8, [(0, guard), (0.20, back), (0.32, low_head), (0.42, snap), (0.52, snap), (0.8, guard)],
             events=hits(0.2, 0.42))
    else:
        snap = with_(guard, body=(0, 0.24, low + 0.04), chest=(0, -4, 0), neck=(0, 16, 0), head=(0, -14, 0), jaw=(2, ),
                     fore_L=(0.32, 0, 0), fore_R=(0.22, 0, 0), back_L=(0.08, 0, 20), back_R=(0.04, 0, 30))
        wide = with_(snap, body=(0, 0.14, low + 0.05), jaw=(40, ), neck=(0, 4, 0), head=(0, -20, 0),
                     fore_L=(0.26, 0.08, 0))
        clip("attack01", 0.8, [(0, guard), (0.20, back), (0.33, wide), (0.42, snap),
                               (0.52, with_(snap, neck=(10, 18, 8))), (0.8, guard)], events=hits(0.2, 0.42))
    side = with_(guard, body=(0, 0.04, low), chest=(22, -3, 0), neck=(34, 12, 14), head=(16, -8, 10), jaw=(20, ))
    hook = with_(guard, body=(0, 0.10, low), chest=(-20, -6, 0), neck=(-36, 4, -16), head=(-18, -18, -12), jaw=(30, ),
                 fore_L=(0.20, 0, 0), fore_R=(0.10, 0, 0))
    if paws:
        high = with_(guard, body=(0, -0.12, 0.14), turn=(0, -50, 0), chest=(0, -4, 0), neck=(0, 30, 0), head=(0, 14, 0),
                     jaw=(34, ), fore_L=(0.12, 0.72, -40), fore_R=(0.10, 0.95, -50))
        first = with_(high, body=(0, 0.0, 0.08), turn=(-14, -34, 0), chest=(18, 0, 0), fore_R=(0.44, 0.42, -10),
                      fore_L=(0.10, 0.80, -50))
        second = with_(high, body=(0, 0.06, 0.0), turn=(12, -16, 0), chest=(-18, 0, 0), fore_L=(0.44, 0.24, 0),
                       fore_R=(0.30, 0.10, 0))
        clip("attack02", 0.8, [(0, guard), (0.20, high), (0.32, first), (0.38, first), (0.50, second), (0.56, second),
                               (0.8, guard)], events=hits(0.2, 0.32, 0.5))
    else:
        clip("attack02", 0.8, [(0, guard), (0.20, side), (0.32, hook), (0.36, hook), (0.48, side), (0.54, side),
                               (0.8, guard)], events=hits(0.2, 0.32, 0.48))
    crouch = with_(guard, body=(0, -0.14, low - 0.09), chest=(0, 6, 0), back_L=(0.05, 0, 0), back_R=(0.06, 0, 0))
    leap = with_(guard, body=(0, 0.25, 0.10), turn=(0, -26, 0), chest=(0, -8, 0), neck=(0, 22, 0), head=(0, 4, 0),
                 jaw=(38, ), fore_L=(0.45, 0.42, -40), fore_R=(0.38, 0.34, -30), back_L=(0.02, 0.02, 40),
                 back_R=(-0.04, 0.02, 45), tail=(0, 30))
    land = with_(guard, body=(0, 0.34, low - 0.04), turn=(0, 3, 0), chest=(0, 2, 0), neck=(0, bow - 6, 0), jaw=(4, ),
                 fore_L=(0.48, 0, 0), fore_R=(0.42, 0, 0), back_L=(0.28, 0.02, 20), back_R=(0.22, 0, 20))
    clip("attack03", 1.0, [(0, guard), (0.26, crouch), (0.44, leap), (0.56, land), (0.66, land), (1.0, guard)],
         events=hits(0.26, 0.56))
    howl = with_(r, body=(0, -0.04, -0.03), turn=(0, -5, 0), chest=(0, -8, 0), neck=(0, -28 if not tusks else -14, 0),
                 head=(0, -34 if not tusks else -20, 0), jaw=(32, ), tail=(0, -10))
    clip("skill01", 1.6, [(0, guard), (0.30, with_(guard, neck=(0, bow + 8, 0), body=(0, -0.04, low - 0.03))),
                          (0.60, howl), (0.90, with_(howl, neck=(5, -30 if not tusks else -16, 0))), (1.20, howl),
                          (1.6, guard)], events=hits(0.3, 0.6))
    clip("attacked", 0.5, [(0, guard),
                           (0.10,
                            with_(guard, body=(0.02, -0.12, low - 0.01), chest=(-10, -10, 8), neck=(-18, -16, 10),
                                  head=(-8, -8, 0), jaw=(26, ))),
                           (0.24, with_(guard, body=(0, -0.08, low - 0.03), neck=(-6, 20, 0))), (0.5, guard)])
    lying = with_(r, body=(0.10, 0, m["lie"]), turn=(0, 0, 84), chest=(0, 2, 2), neck=(0, 8, 10), head=(0, 6, 6),
                  jaw=(14, ), tail=(0, 0), stiff=(1, ), fore_L=(0.10, 0.10, 30), fore_R=(0.05, 0.04, 20),
                  back_L=(-0.06, 0.08, 25), back_R=(-0.10, 0.02, 20))
    sink = with_(guard, body=(0.03, -0.05, m["lie"] * 0.45), turn=(0, 0, 18), chest=(0, 4, 6), neck=(-10, -8, 10),
                 jaw=(24, ), stiff=(0, ))
    clip("die", 1.2, [(0, guard), (0.14, with_(guard, body=(0, -0.08, low), neck=(-10, -18, 0), jaw=(34, ))),
                      (0.42, sink), (0.78, lying), (0.88, with_(lying, neck=(0, 4, 4))), (1.0, lying), (1.2, lying)])
    clip("up", 1.2, [(0, lying), (0.15, with_(lying, neck=(0, 4, -14))),
                     (0.60, with_(sink, neck=(0, 10, 0), jaw=(4, ))), (1.2, guard)])
    rest = with_(r, body=(0, 0, m["lie"] * 0.86), chest=(0, 0, 0), neck=(0, 0, 0), head=(0, 0, 0), tail=(40, -16),
                 fore_L=(0.18, 0, -50), fore_R=(0.16, 0, -50), back_L=(0.10, 0, -20), back_R=(0.10, 0, -20))
    clip("sit", 2.8, [(0, rest),
                      (1.4, with_(rest, body=(0, 0, m["lie"] * 0.86 - 0.008), neck=(4, 4, 0), tail=(46, -16)))], True)


# ---------------------------------------------------------------- a snake

NECK, TAIL, LINK = 5, 9, 0.135  # how many bones there are before and behind the middle, and their length


def snake_skeleton():
    up = (0, 0, 1)
    bones = [("Root_node", None, (0, 0, 0), (0, 0, 0.2), (0, -1, 0)),
             ("body", "Root_node", (0, 0, 0.06), (0, -0.05, 0.06), up),
             ("Bind_bone", "body", (0, 0, 0.10), (0, 0, 0.2), (0, -1, 0)),
             ("B_md_node", "body", (0, 0, 0.16), (0, 0, 0.26), (0, 1, 0)),
             ("name", "Root_node", (0, -0.2, 0.9), (0, -0.2, 1.0), (0, -1, 0))]
    for part, count, way in (("neck", NECK, -1), ("tail", TAIL, 1)):
        for i in range(count):
            bones.append((f"{part}_{i + 1}", f"{part}_{i}" if i else "body", (0, way * i * LINK, 0.06),
                          (0, way * (i + 1) * LINK, 0.06), up))
    end = -NECK * LINK
    bones += [("head", f"neck_{NECK}", (0, end, 0.06), (0, end - 0.16, 0.06), up),
              ("jaw", "head", (0, end - 0.01, 0.04), (0, end - 0.15, 0.035), up)]
    for side, s in SIDES:  # it strikes with its head
        bones.append((side + "_hand_node", "head", (0.03 * s, end - 0.17, 0.05), (0.03 * s, end - 0.27, 0.05), up))
    return skeleton("snake", bones)


def snake(dragon=False):
    s, count = Shape(), 8
    joints = [(TAIL - i) * LINK for i in range(TAIL + NECK + 1)]

    def along(p):
        t = -p.y / LINK
        names = [f"tail_{i}" for i in range(TAIL, 0, -1)] + [f"neck_{i}" for i in range(1, NECK + 1)]
        spot = clamp(t + TAIL - 0.5, 0, len(names) - 1.001)
        i, part = int(spot), spot % 1
        return {names[i]: 1 - part, names[i + 1]: part}

    fine = [joints[0] + 0.06]
    for a, b in zip(joints, joints[1:]):
        fine += [a, (a + b) / 2]
    fine.append(joints[-1])

    def thick(y):
        t = (fine[0] - y) / (fine[0] - fine[-1])
        return 0.012 + (0.090 if dragon else 0.080) * smooth(t, 0, 0.55) - 0.026 * smooth(t, 0.72, 1.0)

    path = [(0, y, 0.075) for y in fine]

    def pattern(i, j):
        around = min(j, count - 1 - j)
        if around >= 3:
            return "snake_belly"
        if dragon:
            return "pine" if around == 0 or (around == 1 and i % 2) else "snake"
        return "pine" if around == 0 and i % 4 < 2 else "red" if around == 0 and i % 8 == 6 else "snake"

    s.tube(path, [0] + [thick(y) for y in fine[1:]], pattern, count, up=(0, 0, 1), bones=along, ends=(False, True))
    body, s, h, head = s, Shape(), -NECK * LINK, {"head": 1}
    s.tube([(0, h + 0.05, 0.065), (0, h - 0.01, 0.068), (0, h - 0.07, 0.070),
            (0, h - 0.14, 0.066), (0, h - 0.19, 0.062), (0, h - 0.205, 0.062)], [(0.045, 0.04), (0.076, 0.046),
                                                                                 (0.090, 0.048), (0.064, 0.036),
                                                                                 (0.034, 0.022), 0],
           lambda i, j: "snake" if min(j, 7 - j) < 3 else "snake_belly", 8, up=(0, 0, 1), bones=head)
    s.tube([(0, h, 0.034), (0, h - 0.08, 0.030), (0, h - 0.18, 0.036)], [(0.058, 0.016), (0.064, 0.016), 0],
           "snake_belly", 6, up=(0, 0, 1), bones={"jaw": 1})
    s.tube([(0, h - 0.17, 0.040), (0, h - 0.25, 0.040)], [(0.007, 0.003), (0.004, 0.003)], "red", 4, up=(0, 0, 1),
           bones={"jaw": 1}, line=False)
    for side in (1, -1):
        s.ball((0.062 * side, h - 0.115, 0.094), (0.014, 0.020, 0.016), "amber", 6, 4, bones=head, line=False)
        s.ball((0.068 * side, h - 0.122, 0.098), (0.008, 0.008, 0.014), "ink", 5, 3, bones=head, line=False)
        s.tube([(0.066 * side, h - 0.08, 0.112), (0.044 * side, h - 0.15, 0.100)], [0.010, 0.006], "pine", 4,
               bones=head, line=False)
        s.tube([(0.022 * side, h - 0.165, 0.048), (0.022 * side, h - 0.160, 0.012)], [0.006, 0], "white", 4, bones=head,
               line=False)
        s.tube([(0.005 * side, h - 0.245, 0.040), (0.018 * side, h - 0.285, 0.044)], [0.004, 0.003], "red", 4,
               bones={"jaw": 1}, line=False)
    if dragon:
        for side in (1, -1):
            s.tube([(0.040 * side, h - 0.02, 0.105), (0.075 * side, h + 0.06, 0.165), (0.070 * side, h + 0.16, 0.185),
                    (0.095 * side, h + 0.24, 0.235)], [0.016, 0.014, 0.010, 0], "sand", 5, bones=head)
            s.tube([(0.074 * side, h + 0.09, 0.170), (0.120 * side, h + 0.13, 0.225)], [0.010, 0], "sand", 4,
                   bones=head)
            s.tube([(0.030 * side, h - 0.18, 0.070), (0.110 * side, h - 0.22, 0.095), (0.175 * side, h - 0.14, 0.075),
                    (0.200 * side, h - 0.02, 0.090)], [0.007, 0.007, 0.006, 0], "amber", 4, bones=head, line=False)
            for z, out, long in ((0.105, 0.085, 0.17), (0.055, 0.110, 0.15), (0.015, 0.080, 0.13)):
                s.tube([(out * 0.7 * side, h - 0.03, z), (out * 1.25 * side, h + 0.03, z * 1.1),
                        (out * 1.7 * side, h + long, z * 1.3)], [(0.020, 0.030), (0.016, 0.030), 0], "white", 5,
                       up=(0, 0, 1), bones=head)
        s.tube([(0, h - 0.10, 0.020), (0, h - 0.09, -0.03), (0, h - 0.03, -0.09)], [(0.03, 0.02), (0.026, 0.018), 0],
               "white", 5, bones={"jaw": 1})
        for y in fine[4:-1:2]:  # fins along the back
            r = thick(y)
            body.tube([(0, y - 0.04, 0.075 + r * 0.8), (0, y + 0.005, 0.085 + r * 1.5),
                       (0, y + 0.075, 0.085 + r * 2.0)], [(0.012, 0.030), (0.010, 0.030), 0], "white", 4, up=(0, 0, 1),
                      bones=along)
        for y in (0.30, -0.20):  # four small legs
            leg, bones = Shape(), along(Vector((0, y, 0)))
            leg.tube([(0.05, y, 0.06), (0.125, y + 0.03, 0.075), (0.170, y - 0.04, 0.040), (0.185, y - 0.075, 0.022)],
                     [0.042, 0.034, 0.022, 0.026], "snake", 6, up=(0, 0, 1), bones=bones)
            for x in (-0.03, 0, 0.03):
                leg.tube([(0.185 + x * 0.6, y - 0.075, 0.022), (0.188 + x * 1.5, y - 0.140, 0.010)], [0.012, 0],
                         "white", 4, up=(0, 0, 1), bones=bones, line=False)
            body.add(leg).add(leg, mirror=True)
    return body.add(larger(s, (0, h, 0.055), 1.3))


def snake_pose(bones, p, phase=0.0):
    """raise: how steep each link of the neck rises; coil: how much the tail winds; wave: how far it swings."""
    pose = Pose(bones)
    side, front, up = p["body"]
    roll = Matrix.Rotation(math.radians(p["roll"][0]), 3, "Y")
    wave, length = p["wave"]

    def line(d):  # the track on the ground that the body follows
        grow = wave * smooth(d + 0.5, 0, 0.9)
        return Vector((grow * math.sin(math.tau * (d / length + phase)), d, 0))

    at = line(0) + Vector((side, -front, 0.06 + up))
    pose.set("body", Matrix.Identity(3), at)
    d = 0.0
    for i in range(TAIL):
        ahead, curl = d, p["coil"][0]
        while (line(ahead) - line(d)).length < LINK:
            ahead += 0.004
        way = Matrix.Rotation(math.radians(curl) * i, 3, "Z") @ (line(ahead) - line(d)).normalized()
        name = f"tail_{i + 1}"
        pose.aim(name, pose.head(name) + way, roll @ Vector((0, 0, 1)), (0, 0, 1))
        d = ahead
    yaw = p["yaw"]
    for i, steep in enumerate(p["raise"]):
        a, b = math.radians(steep), math.radians(yaw[0] * (i + 1) / NECK + yaw[1] * math.sin(i * 1.6))
        way = Vector((math.sin(b) * math.cos(a), -math.cos(b) * math.cos(a), math.sin(a)))
        name = f"neck_{i + 1}"
        up_way = Vector((-math.sin(b) * math.sin(a), math.cos(b) * math.sin(a), math.cos(a)))
        pose.aim(name, pose.head(name) + way, roll @ up_way, (0, 0, 1))
    pose.set("head", turn(p["head"][0], p["head"][1]) @ roll)
    pose.set("jaw", pose.turn_of("head") @ turn(0, p["jaw"][0]))
    pose.set("name", Matrix.Identity(3), pose.head("head") + Vector((0, 0, 0.38)))
    return pose


def snake_moves(bones, size, dragon=False):
    def clip(name, seconds, table, loop=False, waves=0, **extras):
        record(bones, name, seconds,
               lambda t: snake_pose(bones, keys(table, t, seconds if loop else None), -waves * t / seconds), **extras)

    r = {
        "body": (0, 0, 0), "wave": (0.17, 0.75), "coil": (0, ), "yaw": (0, 0), "raise": (20, 62, 80, 62, 28),
        "head": (0, 12), "jaw": (0, ), "roll": (0, )
    }
    guard = with_(r, coil=(20, ), wave=(0.10, 0.8), **{"raise": (28, 78, 104, 82, 30)}, head=(0, 8), jaw=(14, ))
    clip("stand", 2.4, [(0, r), (0.8, with_(r, yaw=(12, 6), head=(8, 10))),
                        (1.7, with_(r, yaw=(-12, -6), head=(-8, 14)))], True)
    clip("attackby", 1.4, [(0, with_(guard, yaw=(8, 8))),
                           (0.7, with_(guard, yaw=(-8, -8), jaw=(20, ), body=(0, -0.02, 0)))], True)
    flat = with_(r, **{"raise": (4, 22, 42, 26, 2)}, head=(0, 4), wave=(0.17, 0.70))
    clip("walk", 1.0, [(0, flat)], True, 1, speed=size * 0.7)
    clip("move", 0.5, [(0, with_(flat, wave=(0.19, 0.80), **{"raise": (2, 10, 22, 14, 0)}))], True, 1, speed=size * 1.6)
    tall = with_(r, **{"raise": (34, 84, 100, 78, 22)}, head=(0, 10))
    clip("standby", 2.8, [(0, r), (0.6, tall), (1.0, with_(tall, yaw=(34, 8), head=(30, 6))),
                          (1.3, with_(tall, yaw=(34, 8), jaw=(24, ), head=(30, 6))),
                          (1.8, with_(tall, yaw=(-30, -8), head=(-28, 6))), (2.8, r)])
    back = with_(guard, body=(0, -0.10, 0), **{"raise": (50, 104, 128, 96, 20)}, jaw=(20, ))
    bite = with_(guard, body=(0, 0.14, 0), **{"raise": (24, 28, 22, 8, -6)}, head=(0, 6), jaw=(46, ), coil=(8, ))
    clip("attack01", 0.8, [(0, guard), (0.26, back), (0.38, bite), (0.46, with_(bite, jaw=(4, ))),
                           (0.54, with_(bite, jaw=(4, ))), (0.8, guard)], events=hits(0.26, 0.38))
    left = with_(guard, yaw=(58, 0), head=(30, 8), **{"raise": (30, 66, 70, 40, 10)})
    right = with_(guard, yaw=(-62, 0), head=(-40, 8), body=(0, 0.08, 0), **{"raise": (20, 34, 30, 14, 0)}, jaw=(44, ))
    clip("attack02", 0.8, [(0, guard), (0.18, left), (0.31, right), (0.36, with_(right, jaw=(6, ))),
                           (0.50, with_(left, jaw=(40, ))), (0.56, with_(left, jaw=(6, ))), (0.8, guard)],
         events=hits(0.18, 0.31, 0.5))
    high = with_(guard, **{"raise": (60, 88, 96, 88, 40)}, head=(0, 4), jaw=(30, ), coil=(24, ))
    spit = with_(guard, **{"raise": (34, 60, 62, 40, 8)}, head=(0, 0), jaw=(50, ), body=(0, 0.06, 0))
    clip("skill01", 1.3, [(0, guard), (0.40, high), (0.62, high), (0.74, spit), (0.95, spit), (1.3, guard)],
         events=hits(0.4, 0.74))
    clip("attacked", 0.5, [(0, guard),
                           (0.10,
                            with_(guard, body=(0, -0.10, 0), **{"raise": (50, 100, 120, 110, 70)}, yaw=(-20, 0),
                                  head=(-20, -30), jaw=(36, ))), (0.25, with_(guard, yaw=(10, 6))), (0.5, guard)])
    dead = with_(r, **{"raise": (2, 2, 0, -2, 0)}, yaw=(50, 20), head=(44, 0), jaw=(20, ),
                 roll=(65 if dragon else 150, ), coil=(-12, ), wave=(0.12, 0.7))
    fall = with_(dead, **{"raise": (10, 24, 20, 6, -4)}, roll=(40, ), yaw=(30, 0))
    clip("die", 1.1, [(0, guard), (0.16, with_(guard, **{"raise": (60, 100, 110, 100, 60)}, head=(0, -30), jaw=(44, ))),
                      (0.55, fall), (0.85, dead), (1.1, dead)])
    clip("up", 1.0, [(0, dead), (0.4, fall), (1.0, guard)])
    coiled = with_(r, coil=(42, ), wave=(0.02, 0.8), **{"raise": (14, 44, 48, 16, -8)}, yaw=(0, 24), head=(0, 8))
    clip("sit", 2.8, [(0, coiled), (1.4, with_(coiled, **{"raise": (14, 42, 44, 14, -10)}))], True)


# ---------------------------------------------------------------- birds

CRANE = dict(body=((0, 0.05, 0.80), (0, -0.20, 0.88)), tail=((0, 0.25, 0.80), (0, 0.50, 0.72)), hip=(0.07, 0.06, 0.74),
             knee=(0.075, 0.00, 0.62), heel=(0.075, 0.09, 0.36), paw=(0.075, 0.05, 0.02), wing=(0.10, -0.13, 0.93),
             elbow=(0.52, -0.13, 0.93), tip=(1.02, -0.13, 0.93),
             neck=((0, -0.20, 0.88), (0, -0.33, 1.00), (0, -0.34, 1.17), (0, -0.31, 1.34), (0, -0.33, 1.48)),
             beak=(0, -0.50, 1.47), jaw=((0, -0.38, 1.46), (0, -0.60, 1.44)))
EAGLE = dict(body=((0, 0.06, 0.36), (0, -0.13, 0.47)), tail=((0, 0.15, 0.31), (0, 0.40, 0.20)), hip=(0.07, 0.02, 0.32),
             knee=(0.08, -0.03, 0.24), heel=(0.08, 0.04, 0.13), paw=(0.08, 0.0, 0.02), wing=(0.11, -0.10, 0.50),
             elbow=(0.42, -0.10, 0.50), tip=(0.80, -0.10, 0.50),
             neck=((0, -0.13, 0.47), (0, -0.155, 0.51), (0, -0.17, 0.55), (0, -0.18, 0.59), (0, -0.19, 0.63)),
             beak=(0, -0.33, 0.65), jaw=((0, -0.24, 0.635), (0, -0.32, 0.625)), fly=0.6)


def bird_skeleton(name, m):
    up, front = (0, 0, 1), (0, -1, 0)
    middle = Vector(m["body"][0]).lerp(m["body"][1], 0.3)
    above = Vector((0, -0.1, m["neck"][4][2] + 0.37))
    bones = [("Root_node", None, (0, 0, 0), (0, 0, 0.2), front), ("body", "Root_node", *m["body"], up),
             ("Bind_bone", "body", middle, middle + Vector((0, 0, 0.1)), front),
             ("B_md_node", "body", middle + Vector((0, 0.05, 0.12)), middle + Vector((0, 0.05, 0.22)), (0, 1, 0)),
             ("name", "Root_node", above, above + Vector((0, 0, 0.1)), front), ("tail", "body", *m["tail"], up)]
    for i in range(4):
        bones.append((f"neck_{i + 1}", f"neck_{i}" if i else "body", m["neck"][i], m["neck"][i + 1], (0, 1, 0)))
    bones += [("head", "neck_4", m["neck"][4], m["beak"], up), ("jaw", "head", *m["jaw"], up)]
    for side, s in SIDES:

        def at(key):
            return Vector((m[key][0] * s, m[key][1], m[key][2]))

        bones += [("thigh_" + side, "body", at("hip"), at("knee"), front),
                  ("shin_" + side, "thigh_" + side, at("knee"), at("heel"), front),
                  ("foot_" + side, "shin_" + side, at("heel"), at("paw"), front),
                  ("wing_" + side, "body", at("wing"), at("elbow"), up),
                  ("tip_" + side, "wing_" + side, at("elbow"), at("tip"), up),
                  (side + "_hand_node", "foot_" + side, at("paw"), at("paw") + Vector((0, -0.1, 0)), up)]
    return skeleton(name, bones)


def add_wings(s, m, colour):
    """Spread out; feathers look back. colour: (row of feathers, part along the wing)."""
    wing, (x0, y0, z0) = Shape(), m["wing"]
    wide, deep = (m["tip"][0] - x0) / 0.92, (m["tip"][0] - x0) / 0.92 * (1.3 if m.get("fly") else 1)
    rows = []
    for x, front, back in ((0.08, -0.05, 0.19), (0.30, -0.06, 0.25), (0.50, -0.05, 0.30), (0.74, -0.03, 0.33),
                           (0.94, 0.0, 0.30), (1.08, 0.05, 0.18)):
        middle = front * 0.3 + back * 0.4
        rows.append([
            Vector((x0 + (x - 0.10) * wide, y0 + y * deep, z0 + z))
            for y, z in ((front, 0), (middle, 0.022), (back * 0.75, 0.014), (back, -0.006), (back * 0.75, -0.012),
                         (middle, -0.014))
        ])
    bend = m["elbow"][0]

    def fold(p):
        t = smooth(p.x, bend - 0.08, bend + 0.08)
        return {"wing_L": 1 - t, "tip_L": t}

    wing.loft([r[::-1] for r in rows], lambda i, j: colour(j, i), bones=fold)
    s.add(wing).add(wing, mirror=True)


def eagle(m):
    s, body = Shape(), {"body": 1}
    s.tube([(0, 0.22, 0.28), (0, 0.13, 0.32), (0, 0.02, 0.39), (0, -0.09, 0.46), (0, -0.15, 0.51), (0, -0.17, 0.55)],
           [0, (0.085, 0.085), (0.130, 0.135), (0.130, 0.135), (0.100, 0.105), (0.07, 0.07)], lambda i, j: "wood"
           if j in (3, 4, 5) else "eagle", 9, up=(0, 0, 1), bones=body)
    s.tube([(0, 0.12, 0.33), (0, 0.26, 0.265), (0, 0.38, 0.21), (0, 0.43, 0.19)], [(0.05, 0.025), (0.095, 0.018),
                                                                                   (0.130, 0.014), (0.11, 0.010)],
           lambda i, j: ("eagle", "white", "ink")[i], 6, up=(0, 0, 1), bones={"tail": 1})
    s.tube([(0, -0.125, 0.47), (0, -0.165, 0.55), (0, -0.185, 0.62)], [0.098, 0.082, 0.070], "ochre", 8, up=(0, 1, 0),
           bones=[body, {"neck_2": 1}, {"neck_4": 0.5, "head": 0.5}])
    head = {"head": 1}
    s.ball((0, -0.205, 0.655), (0.075, 0.086, 0.070), "gold", 8, 5, bones=head)
    s.tube([(0, -0.265, 0.655), (0, -0.315, 0.655), (0, -0.350, 0.630), (0, -0.352, 0.590)], [(0.034, 0.034),
                                                                                              (0.026, 0.028),
                                                                                              (0.015, 0.018), 0],
           lambda i, j: "amber" if i == 0 else "soot", 6, up=(0, 0, 1), bones=head)
    s.tube([(0, -0.265, 0.625), (0, -0.325, 0.622)], [(0.022, 0.010), 0], "amber", 4, up=(0, 0, 1), bones={"jaw": 1},
           line=False)
    for side in (1, -1):
        s.ball((0.060 * side, -0.250, 0.672), (0.014, 0.018, 0.017), "ink", 6, 3, bones=head, line=False)
        s.ball((0.067 * side, -0.258, 0.677), (0.007, 0.008, 0.008), "white", 5, 3, bones=head, line=False)
        s.tube([(0.074 * side, -0.215, 0.705), (0.046 * side, -0.280, 0.684)], [0.013, 0.008], "eagle", 4, bones=head,
               line=False)
    add_wings(s, m, lambda j, i: "ink" if j in (1, 2) and i > 1 else "wood" if j in (0, 5) else "eagle")
    leg = Shape()
    a, b, c, d = (Vector(m[k]) for k in ("hip", "knee", "heel", "paw"))
    leg.tube([a + Vector((-0.01, 0, 0.04)), a, b, b.lerp(c, 0.7), c, d], [0.045, 0.068, 0.058, 0.036, 0.020, 0.018],
             lambda i, j: "eagle"
             if i < 3 else "amber", 6, bones=[{"thigh_L": 1}, {"thigh_L": 1}, {"thigh_L": 0.5, "shin_L": 0.5},
                                              {"shin_L": 1}, {"shin_L": 0.5, "foot_L": 0.5}, {"foot_L": 1}])
    for angle in (-34, 0, 34, 180):
        way = turn(angle) @ Vector((0, -0.085 if angle != 180 else -0.055, 0))
        leg.tube([d, d + way * 0.7 - Vector((0, 0, 0.004)), d + way * 1.15 - Vector((0, 0, 0.016))], [0.016, 0.013, 0],
                 lambda i, j: "ink" if i else "amber", 5, up=(0, 0, 1), bones={"foot_L": 1}, line=False)
    s.add(leg).add(leg, mirror=True)
    return s


def crane(m):
    s, body = Shape(), {"body": 1}
    s.tube([(0, 0.36, 0.76), (0, 0.26, 0.78), (0, 0.08, 0.82), (0, -0.10, 0.86), (0, -0.20, 0.88),
            (0, -0.26, 0.92)], [0, (0.085, 0.075), (0.145, 0.140), (0.140, 0.145), (0.095, 0.105), (0.05, 0.06)],
           "white", 9, up=(0, 0, 1), bones=body)
    s.tube([(0, 0.22, 0.79), (0, 0.36, 0.76), (0, 0.54, 0.68)], [(0.07, 0.035), (0.10, 0.030), 0], "white", 6,
           up=(0, 0, 1), bones={"tail": 1})
    neck = [Vector(p) for p in m["neck"]]
    path = [neck[0] + Vector((0, 0.04, -0.01))] + [q for a, b in zip(neck, neck[1:]) for q in (a.lerp(b, 0.35), b)]
    weights = [body] + [
        w for i in range(4)
        for w in ({f"neck_{i + 1}": 1}, {f"neck_{i + 1}": 0.5, (f"neck_{i + 2}" if i < 3 else "head"): 0.5})
    ]
    s.tube(path, [0.090, 0.072, 0.054, 0.046, 0.042, 0.038, 0.036, 0.034, 0.036], lambda i, j: "white"
           if i < 3 else "ink", 7, up=(0, 1, 0), bones=weights)
    head = {"head": 1}
    s.tube([(0, -0.275, 1.485), (0, -0.31, 1.492), (0, -0.37, 1.492), (0, -0.42, 1.480), (0, -0.53, 1.466),
            (0, -0.66, 1.448)], [(0.024, 0.026), (0.046, 0.048), (0.045, 0.046), (0.022, 0.022), (0.015, 0.013), 0],
           lambda i, j: "white" if i < 2 else "ink" if i == 2 else "ochre", 7, up=(0, 0, 1), bones=head)
    s.tube([(0, -0.40, 1.460), (0, -0.52, 1.450), (0, -0.64, 1.440)], [(0.015, 0.009), (0.011, 0.007), 0], "ochre", 4,
           up=(0, 0, 1), bones={"jaw": 1}, line=False)
    s.ball((0, -0.345, 1.530), (0.036, 0.050, 0.020), "red", 7, 3, bones=head)
    for side in (1, -1):
        s.ball((0.041 * side, -0.365, 1.497), (0.008, 0.012, 0.012), "amber", 5, 3, bones=head, line=False)

    add_wings(s, m, lambda j, i: "ink" if j in (1, 2, 3) and (j != 1 or i > 2) else "white")
    leg = Shape()
    a, b, c, d = (Vector(m[k]) for k in ("hip", "knee", "heel", "paw"))
    leg.tube([a + Vector((-0.01, 0, 0.05)), a, b,
              b.lerp(c, 0.5), c, c.lerp(d, 0.1), d], [0.045, 0.058, 0.034, 0.015, 0.020, 0.013, 0.013],
             lambda i, j: "white"
             if i < 2 else "soot", 6, bones=[{"thigh_L": 1}, {"thigh_L": 1}, {"thigh_L": 0.5, "shin_L": 0.5},
                                             {"shin_L": 1}, {"shin_L": 0.5,
                                                             "foot_L": 0.5}, {"foot_L": 1}, {"foot_L": 1}])
    for angle in (-32, 0, 32, 180):
        way = turn(angle) @ Vector((0, -0.13 if angle != 180 else -0.06, 0))
        leg.tube([d + Vector((0, 0, -0.005)), d + way - Vector((0, 0, 0.010))], [0.012, 0.007], "soot", 4, up=(0, 0, 1),
                 bones={"foot_L": 1}, line=False)
    s.add(leg).add(leg, mirror=True)
    return s


def bird_pose(bones, p):
    """wings: 0 folded to 1 spread, and how high they are; neck: how each part leans, from upright to the front.

    Places are made for a crane; smaller birds move less.
    """
    pose = Pose(bones)
    tall = pose.rest("thigh_L").z / CRANE["hip"][2]
    side, front, up = (x * tall for x in p["body"])
    pose.set("body", turn(*p["turn"]), pose.rest("body") + Vector((side, -front, up)))
    body, last = pose.turn_of("body"), pose.turn_of("body")
    pose.set("tail", body @ turn(0, p["tail"][0]))
    for i, lean in enumerate(p["neck"]):
        last = last @ turn(p["yaw"][0] / 4, lean)
        pose.set(f"neck_{i + 1}", last)
    upright = last.to_quaternion().slerp(turn(p["yaw"][0]).to_quaternion(), p["level"][0]).to_matrix()
    pose.set("head", upright @ turn(*p["head"]))
    pose.set("jaw", pose.turn_of("head") @ turn(0, p["jaw"][0]))
    spread, high = p["wings"]
    for name, s in SIDES:
        for bone, shut, feathers, lift in (("wing_", (0.12, 1, -0.12), (0.42, -0.10, -1), 1.0),
                                           ("tip_", (-0.22, 1, -0.62), (0.10, -0.6, -1), 1.5)):
            a = math.radians(high * lift)
            wide, back = Vector((math.cos(a), 0.10, math.sin(a))), Vector((0, 1, 0))
            way, trail = Vector(shut).normalized().lerp(wide, spread), Vector(feathers).normalized().lerp(back, spread)
            way.x, trail.x = way.x * s, trail.x * s
            pose.set(bone + name, body @ frame(way, trail) @ frame((s, 0, 0), (0, 1, 0)).transposed())
        front, up, pitch = p["foot_" + name]
        front, up = front * tall, up * tall
        rest, toe, tilt = pose.rest("foot_" + name), pose.bones["foot_" + name].tail_local, turn(0, pitch)
        free = toe + Vector((0, -front, up)) + tilt @ (rest - toe)
        stiff = p["stiff"][0]
        pose.reach("thigh_" + name, "shin_" + name, "foot_" + name,
                   free.lerp(pose.matrix("body") @ (rest + Vector((0, -front, up))), stiff), body @ Vector((0, -1, 0)),
                   (0, -1, 0))
        pose.set("foot_" + name,
                 tilt.to_quaternion().slerp(body.to_quaternion() @ tilt.to_quaternion(), stiff).to_matrix())
    pose.set("name", Matrix.Identity(3), pose.head("head") + Vector((0, 0, 0.37)))
    return pose


def bird_moves(bones, m, size):
    def clip(name, seconds, table, loop=False, **extras):
        record(bones, name, seconds,
               lambda t: bird_pose(bones,
                                   table(t) if callable(table) else keys(table, t, seconds
                                                                         if loop else None)), **extras)

    r = {
        "body": (0, 0, -0.01), "turn": (0, 0, 0), "neck": (0, 0, 0, 0), "yaw": (0, ), "level": (0.8, ),
        "head": (0, 4, 0), "jaw": (0, ), "tail": (0, ), "wings": (0, 0), "stiff": (0, ), "foot_L": (0, 0, 0),
        "foot_R": (0, 0, 0)
    }
    clip("stand", 2.8, [(0, r), (0.9, with_(r, yaw=(24, ), neck=(2, 4, -2, 0))),
                        (1.3, with_(r, yaw=(24, ), head=(0, 12, 0))), (2.1, with_(r, yaw=(-16, ), neck=(0, -3, 2, 0)))],
         True)
    guard = with_(r, body=(0, 0, -0.05), turn=(0, 6, 0), neck=(14, 10, -26, -16), head=(0, 6, 0), wings=(0.62, 34),
                  foot_L=(0.08, 0, 0), foot_R=(-0.08, 0, 0), jaw=(8, ))
    clip("attackby", 1.4, [(0, guard),
                           (0.7, with_(guard, wings=(0.68, 44), body=(0, 0, -0.065), neck=(16, 12, -28, -18)))], True)

    def gait(seconds, stance, reach, lift, run):
        def at(t):
            u, p = t / seconds, dict(r)
            for name, shift in (("L", 0), ("R", 0.5)):
                p["foot_" + name] = step((u + shift) % 1, stance, reach, lift, 40, 0)
            bob = math.cos(2 * math.tau * u)
            p["body"] = (0.012 * math.sin(math.tau * u), 0, -0.05 + (0.02 if run else 0.008) * bob)
            p["turn"] = (0, 14 if run else 2, 0)
            nod = math.sin(2 * math.tau * u)
            p["neck"] = (22 + 3 * nod, 14, -12, -12 - 3 * nod) if run else (5 * nod, 4 * nod, -4 * nod, -5 * nod)
            if run:
                p["wings"] = (0.85, 26 + 34 * math.sin(math.tau * 2 * u))
            return p

        return at

    size, up = size * m["hip"][2] / CRANE["hip"][2], m.get("fly", 0) / m["hip"][2] * CRANE["hip"][2]
    clip("walk", 1.2, gait(1.2, 0.62, 0.42, 0.14, False), True, speed=size * 0.42 / 0.62 / 1.2)
    if up:

        def flight(t):
            beat = math.sin(math.tau * t / 0.7)
            return with_(r, body=(0, 0, up - 0.10 * beat), turn=(0, 30, 0), neck=(30, 12, -12, -10),
                         wings=(1, 6 + 42 * beat), tail=(-18, ), stiff=(1, ), foot_L=(-0.20, 0.10, 70),
                         foot_R=(-0.20, 0.10, 70))

        clip("move", 0.7, flight, True, speed=4)
    else:
        clip("move", 0.6, gait(0.6, 0.38, 0.60, 0.22, True), True, speed=size * 0.60 / 0.38 / 0.6)
    preen = with_(r, yaw=(96, ), neck=(26, 30, 34, 20), level=(0.2, ), head=(20, 20, 0), wings=(0.12, 10))
    clip("standby", 2.8, [(0, r), (0.6, preen), (0.8, with_(preen, head=(24, 34, 0))), (1.0, preen),
                          (1.2, with_(preen, head=(24, 34, 0))), (1.7, with_(r, wings=(0.55, 30), body=(0, 0, 0.01))),
                          (1.9, with_(r, wings=(0.55, 4))), (2.1, with_(r, wings=(0.5, 30))), (2.8, r)])
    back = with_(guard, body=(0, -0.06, -0.04), neck=(-16, -12, 20, 24), wings=(0.8, 60))
    peck = with_(guard, body=(0, 0.12, -0.09), turn=(0, 22, 0), neck=(48, 26, 0, -6), level=(0.55, ), head=(0, 10, 0),
                 wings=(0.75, 50), foot_L=(0.22, 0, 0))
    clip("attack01", 0.8, [(0, guard), (0.24, back), (0.38, with_(peck, jaw=(18, ))), (0.48, with_(peck, jaw=(0, ))),
                           (0.8, guard)], events=hits(0.24, 0.38))
    up = with_(guard, body=(0, 0.02, 0.06), turn=(0, -14, 0), wings=(1, 72), neck=(0, 0, -8, 0),
               foot_L=(0.10, 0.05, 20), foot_R=(0, 0.03, 30))
    beat = with_(guard, body=(0, 0.10, -0.06), turn=(0, 16, 0), wings=(1, -26), neck=(18, 10, -20, -14),
                 foot_L=(0.18, 0, 0))
    clip("attack02", 0.8, [(0, guard), (0.18, up), (0.30, beat), (0.42, with_(up, wings=(1, 50))), (0.54, beat),
                           (0.8, guard)], events=hits(0.18, 0.3, 0.54))
    kick = with_(up, body=(0, 0.16, 0.28), turn=(0, -24, 0), wings=(1, 30), foot_L=(0.46, 0.62, -40),
                 foot_R=(0.30, 0.34, -10), neck=(10, 4, -10, -6))
    clip("attack03", 1.0, [(0, guard), (0.22, with_(guard, body=(0, 0, -0.14), wings=(1, 60))), (0.42, kick),
                           (0.50, with_(kick, wings=(1, -10))),
                           (0.70, with_(guard, body=(0, 0.08, -0.12), wings=(1, 40))), (1.0, guard)],
         events=hits(0.22, 0.42))
    call = with_(r, body=(0, 0, 0.0), turn=(0, -12, 0), neck=(-8, -8, -4, 0), level=(0.2, ), head=(0, -50, 0),
                 jaw=(26, ), wings=(1, 40))
    clip("skill01", 1.6, [(0, guard), (0.35, with_(guard, body=(0, 0, -0.10), wings=(0.3, 0))), (0.70, call),
                          (0.95, with_(call, wings=(1, 10))), (1.20, with_(call, wings=(1, 44))), (1.6, guard)],
         events=hits(0.35, 0.7))
    clip("attacked", 0.5, [(0, guard),
                           (0.10,
                            with_(guard, body=(0, -0.10, -0.06), turn=(-10, -16, 8), neck=(-20, -16, 10, 20),
                                  head=(0, -20, 0), jaw=(24, ), wings=(0.9, 60))),
                           (0.26, with_(guard, neck=(20, 14, -20, -10))), (0.5, guard)])
    lying = with_(r, body=(0.05, 0, -0.70), turn=(0, 0, 78), neck=(24, 30, 20, 10), level=(0, ), head=(0, 8, 0),
                  wings=(0.12, 0), stiff=(1, ), foot_L=(0.04, 0.10, 30), foot_R=(-0.06, 0.06, 30), jaw=(10, ))
    sink = with_(guard, body=(0, -0.03, -0.40), turn=(0, 0, 16), neck=(-6, 10, 16, 20), wings=(0.8, 20), stiff=(0, ))
    clip("die", 1.2, [(0, guard), (0.14, with_(guard, neck=(-20, -16, 10, 20), wings=(1, 66), jaw=(28, ))),
                      (0.46, sink), (0.85, lying), (1.2, lying)])
    clip("up", 1.2, [(0, lying), (0.15, lying), (0.65, sink), (1.2, guard)])
    rest = with_(r, foot_R=(0.03, 0.30, 60), neck=(-6, -4, 6, 4), body=(0.03, 0, 0))  # on one leg
    clip("sit", 3.0, [(0, rest), (1.5, with_(rest, body=(0.03, 0, -0.008), neck=(-8, -5, 8, 5)))], True)


# ---------------------------------------------------------------- all

GREY = {"fur_dark": "fur", "fur": "ash", "fur_light": "white"}
SNOW = {"fur_dark": "white", "fur": "white", "fur_light": "ice"}
WATER = {"snake": "dragon", "pine": "dragon_dark", "snake_belly": "ice"}
BEASTS = {  # name: (measures or None for a snake, what makes it, what it is told, size, other colours)
    "wolf": (WOLF, wolf, {}, 1.0, {}),
    "boar": (BOAR, boar, {}, 1.0, {}),
    "black_bear": (BEAR, bear, {}, 1.12, {}),
    "viper": (None, snake, {}, 1.0, {}),
    "water_dragon": (None, snake, dict(dragon=True), 1.7, WATER),
    "crane": (CRANE, crane, {}, 1.0, {}),
    "snow_fox": (WOLF, wolf, dict(ears=1.35, tail=1.75), 0.62, SNOW),
    "grey_wolf": (WOLF, wolf, dict(collar="red"), 0.80, GREY),
    "golden_eagle": (EAGLE, eagle, {}, 1.0, {}),
}


def build():
    for name, (m, make, told, size, colours) in BEASTS.items():
        clean()
        if m is None:
            bones, shape = snake_skeleton(), make(**told)
            snake_moves(bones, size, **told)
        elif "wing" in m:
            bones, shape = bird_skeleton(name, m), make(m, **told)
            bird_moves(bones, m, size)
        else:
            bones, shape = four_legs(name, m), make(m, **told)
            four_leg_moves(bones, m, size, tusks=make is boar, paws=make is bear)
        body = model("body", shape.paint(lambda middle, normal, colour: colours.get(colour, colour)), bones, line=0.009)
        bones.scale = (size, size, size)
        save("mdl_" + name, [bones, body], moves=True)
