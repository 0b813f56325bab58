"""How people move. A pose says where hands and feet are; arms, legs, robe and hair follow.

Numbers are metres and degrees. Places are (out, front, up): out is away from the middle of the body. Hands count from
their shoulder and turn with the chest; feet count from the ground below the figure, and so does the way a weapon
points. Turns are (yaw to the left, lean to the front, roll to the left).
"""
import math

from mathutils import Matrix, Vector

from files import PEOPLE_MOVES, SHARED_MOVES
from people import ARM_WAY, PANELS
from shared import Pose, clamp, hits, keys, record, save, smooth, turn

SIDES = (("L", 1), ("R", -1))

STAND = {
    "hips": (0, 0, -0.02), "turn": (0, 0, 0), "chest": (0, 0, 0), "head": (0, 0, 0), "follow": (0.3, ),
    "hand_L": (0.13, 0.06, -0.40), "hand_R": (0.13, 0.06, -0.40), "elbow_L": (0.7, -0.7, 0), "elbow_R": (0.7, -0.7, 0),
    "blade_L": (0.1, 1, 0.0), "blade_R": (0.25, 0.6, -0.75), "foot_L": (0.10, 0.0, 0), "foot_R": (0.10, 0.0, 0),
    "step_L": (0, 12), "step_R": (0, 12), "knee_L": (0.2, 1, 0), "knee_R": (0.2, 1, 0),
}
GUARD = {
    **STAND, "hips": (0, -0.01, -0.085), "turn": (-28, 4, 0), "chest": (-8, 4, 0), "head": (0, 2, 0),
    "hand_R": (0.22, 0.16, -0.16), "blade_R": (0.0, 0.85, 0.5), "elbow_R": (0.8, -0.8, -0.3),
    "hand_L": (0.20, 0.32, 0.0), "blade_L": (-0.2, 0.3, 1), "elbow_L": (0.8, -0.2, -0.8), "foot_L": (0.11, 0.19, 0),
    "foot_R": (0.14, -0.19, 0), "step_L": (0, 5), "step_R": (0, 48), "knee_R": (0.7, 1, 0),
}


def change(pose, **parts):
    return {**pose, **parts}


# ---------------------------------------------------------------- from the numbers of a pose to bones


def place(v, side):
    return Vector((v[0] * side, -v[1], v[2]))


def body(skeleton, p):
    pose = Pose(skeleton)
    side, front, up = p["hips"]
    pose.set("hips", turn(*p["turn"]), pose.rest("hips") + Vector((side, -front, up)))
    hips, bend = pose.turn_of("hips"), p["chest"]
    pose.set("spine", hips @ turn(*(b * 0.5 for b in bend)))
    pose.set("chest", hips @ turn(*bend))
    chest = pose.turn_of("chest")
    upright = Matrix.Identity(3).to_quaternion().slerp(chest.to_quaternion(), clamp(p["follow"][0])).to_matrix()
    yaw, nod, tilt = p["head"]
    look = upright @ turn(yaw, nod - 8 * (1 - p["follow"][0]), tilt)  # up a little: the camera is high
    pose.set("neck", chest.to_quaternion().slerp(look.to_quaternion(), 0.5).to_matrix())
    pose.set("head", look)
    for name, s in SIDES:
        arm(pose, p, name, s, chest)
        leg(pose, p, name, s)
    pose.set("name", Matrix.Identity(3), pose.head("head") + Vector((0, 0, 0.64)))
    return pose


def arm(pose, p, name, s, chest):
    hand = p["hand_" + name]
    lift = smooth(hand[2], -0.15, 0.45) * 22
    pose.set("shoulder_" + name, chest @ turn(0, 0, -lift * s))
    target = pose.head("arm_" + name) + chest @ place(hand, s)
    pose.reach("arm_" + name, "forearm_" + name, "hand_" + name, target, chest @ place(p["elbow_" + name], s),
               (0, 1, 0))
    # the forearm turns and the wrist bends until the weapon points where it should, as far as they can
    lower = pose.turn_of("forearm_" + name)
    along, now = lower @ place((ARM_WAY.x, 0, ARM_WAY.z), s), lower @ Vector((0, -1, 0))
    wish = place(p["blade_" + name], s).normalized()
    flat = wish - along * wish.dot(along)
    twist = math.atan2(along.dot(now.cross(flat)), now.dot(flat)) * smooth(flat.length, 0.05, 0.5)
    twist = clamp(twist, -1.9, 1.9)
    pose.set("forearm_" + name, Matrix.Rotation(twist * 0.5, 3, along) @ lower)
    wrist = Matrix.Rotation(twist, 3, along) @ lower
    now = wrist @ Vector((0, -1, 0))
    bend = clamp(now.angle(wish, 0), 0, 1.1)
    axis = now.cross(wish)
    if axis.length > 1e-4:
        wrist = Matrix.Rotation(bend, 3, axis.normalized()) @ wrist
    pose.set("hand_" + name, wrist)


def leg(pose, p, name, s):
    pitch, yaw = p["step_" + name]
    foot = turn(yaw * s, pitch)
    # it stands on its toes when they point down, on its heel when they point up
    pivot = Vector((0, -0.10, -0.08)) if pitch > 0 else Vector((0, 0.05, -0.09))
    level = turn(yaw * s)
    ankle = place(p["foot_" + name], s) + Vector((0, 0, 0.09)) + level @ pivot - foot @ pivot
    pose.reach("thigh_" + name, "shin_" + name, "foot_" + name, ankle, place(p["knee_" + name], s), (0, -1, 0))
    pose.set("foot_" + name, foot)


def skirt_angles(pose):
    """How far out the parts of each panel of the skirt must swing to stay around the legs."""
    hips = pose.matrix("hips")
    inside, up = hips.inverted(), hips.to_3x3().transposed() @ Vector((0, 0, 1))
    legs = []
    for name, _ in SIDES:
        hip, knee, ankle = (inside @ pose.head(part + name) for part in ("thigh_", "shin_", "foot_"))
        toe = inside @ pose.matrix("foot_" + name) @ (pose.bones["foot_" + name].tail_local + Vector((0, -0.03, 0.01)))
        legs += [(hip.lerp(knee, 0.5), 0.070), (hip.lerp(knee, 0.8), 0.075), (knee, 0.078),
                 (knee.lerp(ankle, 0.35), 0.075), (knee.lerp(ankle, 0.7), 0.070), (ankle, 0.085),
                 (ankle.lerp(toe, 0.6), 0.085), (toe, 0.075)]
    result = []
    for i in range(PANELS):
        a = math.tau * i / PANELS
        out = Vector((math.sin(a), -math.cos(a), 0))
        at, angles = pose.rest(f"skirt_{i}a"), []
        for half in "abc":
            bone = pose.bones[f"skirt_{i}{half}"]
            way = bone.tail_local - bone.head_local
            long = way.length
            angle = math.atan2(
                way.dot(out),
                -way.z) - (0.3 + 0.3 * out.dot(up)) * (1 - clamp(up.z))  # when they lie, it falls on the legs
            for point, thick in legs:
                d = point - at
                ahead, far = d.dot(out), math.hypot(d.dot(out), d.z)
                if far <= thick * 1.02 or d.z > 0.25:
                    continue
                aside = abs(d.x * out.y - d.y * out.x)  # between the legs cloth sags
                need = math.atan2(ahead, -d.z) + math.asin(
                    thick / far) - 4 * max(0, aside - max(0.15, 0.48 * abs(ahead)))
                need = angle + (need - angle) * smooth(far, long * 1.5 + 0.05, long * 1.05)
                if need < 2.4:
                    angle = max(angle, need)
            angle = min(angle, 1.9)
            # it doesn't go into the ground but lies on it
            height, wide = (hips @ at).z - 0.02, math.hypot(out.dot(up), up.z) * long
            tilt = math.atan2(up.z, out.dot(up))
            sinks = half == "c" and up.z > 0.6  # but a sitter's hem may be under it, or it would spread too far
            if not sinks and height + wide * math.sin(angle - tilt) < 0 and abs(height) < wide:
                rise = math.asin(-height / wide)
                angle = min((tilt + rise, tilt + math.pi - rise), key=lambda x: abs(x - angle))
            angles.append(angle)
            at = at + (out * math.sin(angle) - Vector((0, 0, math.cos(angle)))) * long
        result.append(angles)
    return result


def dress(pose, earlier):
    """Robe and hair follow the body a little late; earlier: the poses of moments before, the newest first."""
    angles = skirt_angles(pose)
    for k, before in enumerate(earlier, 1):
        for now, old in zip(angles, skirt_angles(before)):
            for half in range(3):
                now[half] = max(now[half], old[half] - 0.22 * k)
    hips = pose.turn_of("hips")
    for i, pair in enumerate(angles):
        a = math.tau * i / PANELS
        out = Vector((math.sin(a), -math.cos(a), 0))
        for half, angle in zip("abc", pair):
            bone = pose.bones[f"skirt_{i}{half}"]
            way = bone.tail_local - bone.head_local
            swing = angle - math.atan2(way.dot(out), -way.z)
            pose.set(bone.name, hips @ Matrix.Rotation(swing, 3, out.cross(Vector((0, 0, -1))) * -1))
    head, back = pose.turn_of("head"), pose.turn_of("head") @ Vector((0, 1, 0))
    drag = (earlier[0].head("hair_1") - pose.head("hair_1")) if earlier else Vector()
    for bone, late in (("hair_1", 3.0), ("hair_2", 5.0)):
        b = pose.bones[bone]
        way = (b.tail_local - b.head_local).normalized()
        wish = head @ way * 0.5 + Vector((0, 0, -0.6)) + drag * late
        wish += back * max(0, 0.30 - wish.normalized().dot(back))
        wish -= back * max(0, wish.dot(back)) * smooth(back.z, 0.6, 0.95)  # it lies flat on who lies face down
        floor = (0.05 - pose.head(bone).z) / (b.tail_local - b.head_local).length
        wish.normalize()
        wish.z = max(wish.z, floor)
        pose.aim(bone, pose.head(bone) + wish, back, (0, 1, 0))


def clip(skeleton, name, seconds, table, loop=False, **extras):
    """table: [(time, pose), ...] or a function of the time that gives a pose; extras: see record."""
    def at(t):
        return body(skeleton, table(t) if callable(table) else keys(table, t, seconds if loop else None))

    def moment(t):
        pose = at(t)
        dress(pose, [at(t - 0.05 * k if loop else max(0, t - 0.05 * k)) for k in (1, 2, 3)])
        return pose

    record(skeleton, name, seconds, moment, **extras)


# ---------------------------------------------------------------- walking


def step(u, stance, reach, lift, toe, heel):
    """One foot: u goes from 0 to 1 in a step. Gives (front, up, pitch); while it stands it moves back evenly."""
    if u < stance:
        w = u / stance
        return reach * (0.5 - w), 0.0, -heel * (1 - smooth(w, 0, 0.22)) + toe * smooth(w, 0.55, 1.0)
    w, pace = (u - stance) / (1 - stance), -reach / stance * (1 - stance)
    front = (-reach / 2 * (1 + 2 * w) * (1 - w)**2 + pace * w * (1 - w)**2 + reach / 2 * w * w *
             (3 - 2 * w) + pace * w * w * (w - 1))
    return front, lift * math.sin(math.pi * w)**1.3, toe * (1 - smooth(w, 0, 0.7)) - heel * smooth(w, 0.55, 1)


GAITS = {  # seconds for two steps, part of them on the ground, length of a step, ...
    "walk": dict(seconds=0.9, stance=0.60, reach=0.56, lift=0.07, toe=32, heel=16, low=-0.045, bob=0.014, lean=3,
                 arm=0.15),
    "move": dict(seconds=0.6, stance=0.36, reach=0.66, lift=0.20, toe=48, heel=8, low=-0.075, bob=0.035, lean=13,
                 arm=0.20),
}
GAITS["warn"] = dict(  # the weapon is ready at the side
    GAITS["move"], low=-0.10, lean=17, arms=dict(hand_R=(0.30, 0.10, -0.30), blade_R=(0.65, 0.7, -0.2),
                                                elbow_R=(0.9, -0.6, 0)))


def speed(gait):
    return gait["reach"] / gait["stance"] / gait["seconds"]


def gait_pose(g):
    run = g["stance"] < 0.5

    def at(t):
        u = t / g["seconds"]
        p = dict(STAND)
        swing = math.cos(math.tau * (u - 0.02))  # 1 when the left foot is in front
        for name, s, shift in (("L", 1, 0), ("R", -1, 0.5)):
            front, up, pitch = step((u + shift) % 1, g["stance"], g["reach"], g["lift"], g["toe"], g["heel"])
            p["foot_" + name], p["step_" + name] = (0.07 if run else 0.085, front, up), (pitch, 6)
            ahead = -swing * s * g["arm"]
            if run:
                p["hand_" + name] = (0.08 - ahead * 0.25, 0.13 + ahead * 0.85, -0.21 + ahead * 0.45)
            else:
                p["hand_" + name] = (0.12, ahead + 0.07, -math.sqrt(0.174 - (ahead + 0.07)**2))
            p["elbow_" + name] = (0.4, -1, -0.2)
        p["blade_R"] = (0.25, 0.35, 1) if run else (0.25, 0.7, -0.6)
        p["blade_L"] = (0, 1, 0.5) if run else (0.1, 1, 0)
        middle = (g["stance"] / 2) * math.tau * 2  # highest while one leg stands straight, or in the air when running
        bob = math.cos(math.tau * 2 * u - middle) * (-1 if run else 1)
        p["hips"] = (0.012 * math.sin(math.tau * u), 0, g["low"] + g["bob"] * bob)
        p["turn"] = (-7 * swing, g["lean"], 2 * math.sin(math.tau * u))
        p["chest"] = (15 * swing, g["lean"] * 0.4, 0)
        p["head"] = (0, -g["lean"] * 0.3, 0)
        return change(p, **g.get("arms", {}))

    return at


# ---------------------------------------------------------------- the rest


def breath(pose, deep=1.0):
    """The same pose, breathing in."""
    h, c = pose["hips"], pose["chest"]
    left, right = pose["hand_L"], pose["hand_R"]
    return change(pose, hips=(h[0], h[1], h[2] - 0.008 * deep), chest=(c[0], c[1] - 2.5 * deep, c[2]),
                  hand_L=(left[0] + 0.012 * deep, left[1], left[2] + 0.010 * deep),
                  hand_R=(right[0] + 0.012 * deep, right[1], right[2] + 0.010 * deep))


LYING = change(  # face down, across the way they looked
    STAND, hips=(0.06, 0, -0.71), turn=(72, 88, 0), chest=(0, 2, 0), head=(0, 8, 0), follow=(1, ),
    hand_L=(0.24, 0.02, 0.20), hand_R=(0.30, 0.04, -0.06), elbow_L=(1, 0, -0.3), elbow_R=(1, 0, 0.2),
    blade_R=(0.3, 1, 0.02), blade_L=(1, 0.3, 0.02), foot_L=(-0.58, -0.30, 0.02), foot_R=(0.64, -0.13, 0.02),
    step_L=(80, 72), step_R=(80, -72), knee_L=(0, 0, -1), knee_R=(0, 0, -1))
CROUCH = change(STAND, hips=(0, -0.10, -0.42), turn=(0, 18, 0), chest=(0, 22, 0), head=(0, 10, 0),
                foot_L=(0.13, 0.12, 0), foot_R=(0.13, -0.16, 0), step_R=(48, 12), step_L=(0, 12), knee_L=(0.35, 1, 0.2),
                knee_R=(0.5, 1, -0.3), hand_L=(0.02, 0.30, -0.26), hand_R=(0.0, 0.32, -0.24), blade_R=(1, 0.4, 0.1),
                blade_L=(0, 1, 0))
SIT = change(STAND, hips=(0, 0, -0.70), turn=(0, 2, 0), chest=(0, 2, 0), head=(0, 6, 0), foot_L=(-0.08, 0.24, 0.015),
             foot_R=(-0.06, 0.15, -0.01), step_L=(25, -70), step_R=(25, -70), knee_L=(1, 0.45, 0.15),
             knee_R=(1, 0.45, 0.15), hand_L=(0.05, 0.24, -0.30), hand_R=(0.05, 0.24, -0.30), elbow_L=(1, -0.4, 0),
             elbow_R=(1, -0.4, 0), blade_R=(1, 0.25, 0.05), blade_L=(-0.5, 0.8, 0.2))


def strikes():
    """Each starts and ends on guard."""
    g = GUARD
    ahead = dict(foot_L=(0.11, 0.34, 0), foot_R=(0.13, -0.19, 0))
    slash = [(0, g),
             (0.20,
              change(g, hips=(0, -0.05, -0.07), turn=(-42, -2, 0), chest=(-18, -8, 0), hand_R=(0.16, 0.02, 0.34),
                     blade_R=(0.3, -0.6, 0.8), elbow_R=(1, 0, -0.2), hand_L=(0.26, 0.30, 0.04))),
             (0.34,
              change(g, **ahead, hips=(0, 0.10, -0.12), turn=(8, 10, 0), chest=(18, 12, 0), hand_R=(0.08, 0.42, 0.0),
                     blade_R=(0.1, 1, 0.1), hand_L=(0.24, 0.02, -0.22), step_R=(18, 40))),
             (0.44,
              change(g, **ahead, hips=(0, 0.11, -0.14), turn=(14, 13, 0), chest=(26, 14, 0),
                     hand_R=(-0.16, 0.30, -0.26), blade_R=(-1, 0.6, -0.35), hand_L=(0.28, -0.10, -0.16),
                     step_R=(24, 40))),
             (0.56,
              change(g, **ahead, hips=(0, 0.10, -0.13), turn=(12, 11, 0), chest=(24, 12, 0),
                     hand_R=(-0.17, 0.28, -0.28), blade_R=(-1, 0.5, -0.4), hand_L=(0.28, -0.08, -0.17),
                     step_R=(22, 40))), (0.8, g)]
    left = change(g, hips=(0, -0.02, -0.12), turn=(20, 6, 0), chest=(34, 6, 0), hand_R=(-0.22, 0.27, 0.0),
                  blade_R=(-1, -0.1, 0.3), elbow_R=(0.7, 0.5, 0.1), hand_L=(0.22, 0.12, -0.14))
    front = change(g, hips=(0, 0.07, -0.13), turn=(-16, 8, 0), chest=(-2, 6, 0), hand_R=(0.06, 0.44, -0.02),
                   blade_R=(0.0, 1, 0.05), elbow_R=(0.9, -0.2, -0.3), hand_L=(0.26, 0.06, -0.16),
                   foot_L=(0.13, 0.28, 0))
    right = change(front, hips=(0, 0.06, -0.13), turn=(-34, 6, 0), chest=(-14, 2, 0), hand_R=(0.33, 0.28, 0.06),
                   blade_R=(1, 0.1, 0.15), elbow_R=(0.2, -0.6, -0.6), hand_L=(0.30, 0.22, -0.06))
    sweep = [(0, g), (0.17, left), (0.27, front), (0.35, right), (0.41, right),
             (0.50, change(front, turn=(-6, 9, 0), chest=(8, 8, 0), hand_R=(0.04, 0.43, -0.08))),
             (0.58, change(left, hips=(0, 0.06, -0.13), hand_R=(-0.16, 0.30, -0.18), foot_L=(0.13, 0.28, 0))), (0.8, g)]
    lunge = change(g, hips=(0, 0.20, -0.22), turn=(24, 14, 0), chest=(24, 6, 0), hand_R=(0.33, 0.30, 0.06),
                   blade_R=(0, 1, 0.02), hand_L=(0.34, -0.20, 0.06), blade_L=(0.6, 0, 1), foot_L=(0.10, 0.48, 0),
                   step_R=(30, 35))
    thrust = [(0, g),
              (0.26,
               change(g, hips=(0, -0.10, -0.15), turn=(-46, -2, 0), chest=(-14, -2, 0), hand_R=(0.20, -0.04, -0.14),
                      blade_R=(0, 1, 0.1), elbow_R=(0.6, -1, 0.1), hand_L=(0.32, 0.26, 0.04), foot_L=(0.10, 0.13, 0.05),
                      step_L=(-8, 5))), (0.42, lunge), (0.60, change(lunge, hand_R=(0.33, 0.29, 0.05))), (1.0, g)]
    return slash, sweep, thrust


def tumble(t):
    """A roll, once around in a second, from a crouch to a crouch."""
    lean = 20 + 360 * t
    turned = math.radians(lean)

    def around(out, front, up):
        return out, front * math.cos(turned) + up * math.sin(turned), up * math.cos(turned) - front * math.sin(turned)

    low = -0.38 - 0.06 * math.sin(math.pi * t) + 0.14 * math.exp(-((t - 0.24) / 0.14)**2)  # over the head
    p = change(STAND, hips=(0, 0, low), turn=(0, lean, 0), chest=(0, 62, 0), head=(0, 30, 0), follow=(1, ),
               hand_L=(-0.02, 0.30, -0.26), hand_R=(0.02, 0.28, -0.28), blade_R=around(1, 0.3, 0),
               blade_L=around(1, 0.3, 0))
    middle = 0.85 + low
    for name, front in (("L", 0.26), ("R", 0.20)):
        out, ahead, up = around(0.09, front, -0.26)
        p["foot_" + name] = (out, ahead, max(0, middle + up - 0.09))
        p["step_" + name] = (lean + 10, 5)
        p["knee_" + name] = around(0.2, 1, 0.7)
    return p


def form(movements, slower=1.6):
    """One movement after another, each from guard to guard, as a master shows them. Gives its seconds, too."""
    table, begin = [], 0
    for movement in movements:
        table += [(begin + t * slower, pose) for t, pose in movement[:-1]]
        begin += movement[-1][0] * slower
    return begin, table


def build(bones):
    """All movements in one file, for every figure of people.py."""
    slash, sweep, thrust = strikes()
    g = GUARD
    clip(bones, "stand", 2.4, [(0, STAND), (1.2, breath(STAND))], loop=True)
    lean = change(STAND, hips=(0.035, 0, -0.03), turn=(4, 0, 3), chest=(4, 0, -4))
    scratch = change(lean, chest=(-4, -3, -2), head=(-6, 6, -8), hand_L=(0.07, 0.04, 0.39), elbow_L=(1, 0.2, -0.2),
                     blade_L=(-1, 0, 0.4))
    clip(bones, "standby", 3.0, [(0, STAND), (0.5, change(lean, head=(28, 0, 0))), (0.9, change(lean, head=(28, 0, 0))),
                                 (1.3, scratch), (1.42, change(scratch, hand_L=(0.06, -0.01, 0.40))), (1.54, scratch),
                                 (1.66, change(scratch, hand_L=(0.06, -0.01, 0.40))),
                                 (2.1, change(lean, head=(-18, 0, 0))), (2.5, change(STAND, head=(-14, 0, 0))),
                                 (3.0, STAND)])
    clip(bones, "attackby", 1.6, [(0, g), (0.8, breath(change(g, hips=(0, -0.01, -0.105)), 1.3))], loop=True)
    for name, gait in GAITS.items():
        clip(bones, name, gait["seconds"], gait_pose(gait), loop=True, speed=speed(gait))
        print(f"MADE {name} fits {speed(gait):.2f} m/s")
    clip(bones, "attack01", 0.8, slash, events=hits(0.2, 0.34))
    clip(bones, "attack02", 0.8, sweep, events=hits(0.17, 0.27, 0.5))
    clip(bones, "attack03", 1.0, thrust, events=hits(0.26, 0.42))

    draw = change(g, hips=(0, -0.02, -0.15), turn=(0, 6, 0), chest=(0, 10, 0), hand_L=(-0.06, 0.20, -0.26),
                  hand_R=(-0.06, 0.20, -0.30), foot_L=(0.17, 0.03, 0), foot_R=(0.17, -0.05, 0), step_L=(0, 20),
                  step_R=(0, 20), blade_R=(0.4, 0.6, 0.8), blade_L=(0.4, 0.6, 0.8))
    rise = change(draw, hips=(0, 0, 0.01), turn=(0, -4, 0), chest=(0, -8, 0), head=(0, -10, 0),
                  hand_L=(0.20, 0.14, 0.36), hand_R=(0.20, 0.14, 0.36), blade_R=(0.3, 0.2, 1), blade_L=(0.3, 0.2, 1),
                  step_L=(14, 20), step_R=(14, 20), elbow_L=(1, 0.1, -0.3), elbow_R=(1, 0.1, -0.3))
    push = change(draw, hips=(0, 0.08, -0.13), turn=(0, 8, 0), chest=(0, 8, 0), hand_L=(-0.02, 0.43, 0.02),
                  hand_R=(-0.02, 0.43, 0.02), blade_R=(0.15, 0.5, 1), blade_L=(0.15, 0.5, 1), foot_L=(0.15, 0.20, 0),
                  foot_R=(0.16, -0.14, 0), step_R=(14, 30), elbow_L=(1, 0, -0.6), elbow_R=(1, 0, -0.6))
    clip(bones, "skill01", 1.5, [(0, g), (0.30, draw), (0.42, draw), (0.75, rise), (0.88, rise), (1.02, push),
                                 (1.22, push), (1.5, g)], events=hits(0.3, 1.02))

    seconds, table = form([slash, thrust, sweep, [(0, g), (0.4, draw), (0.85, rise), (1.1, push), (1.4, push), (1.8, g)]])
    clip(bones, "dance", seconds, table, loop=True)

    dizzy = change(STAND, hips=(0, 0, -0.05), knee_L=(0.5, 1, 0), knee_R=(0.5, 1, 0), foot_L=(0.14, 0.05, 0),
                   foot_R=(0.14, -0.05, 0), hand_L=(0.20, 0.10, -0.34), hand_R=(0.20, 0.06, -0.34),
                   blade_R=(0.4, 0.6, -0.7))
    clip(bones, "dodge", 1.0, tumble, loop=True)
    clip(bones, "stun", 2.0,
         [(0, change(dizzy, hips=(0.05, 0.02, -0.06), turn=(6, 4, 5), chest=(8, 8, 6), head=(14, 18, 14))),
          (0.5, change(dizzy, hips=(0, 0.05, -0.07), turn=(0, 9, 0), chest=(0, 14, 0), head=(0, 28, 0))),
          (1.0, change(dizzy, hips=(-0.05, 0.02, -0.06), turn=(-6, 4, -5), chest=(-8, 8, -6), head=(-14, 18, -14))),
          (1.5, change(dizzy, hips=(0, -0.05, -0.04), turn=(0, -5, 0), chest=(0, -4, 0), head=(0, -8, 0)))], loop=True)

    clip(bones, "attacked", 0.5,
         [(0, g),
          (0.10,
           change(g, hips=(0, -0.09, -0.10), turn=(-14, -12, 4), chest=(14, -16, 6), head=(14, -16, 8),
                  hand_L=(0.22, 0.24, 0.02), hand_R=(0.26, 0.14, -0.12), foot_L=(0.12, 0.15, 0.02), step_L=(-14, 5))),
          (0.22,
           change(g, hips=(0, -0.07, -0.12), turn=(-18, -5, 2), chest=(8, 2, 4), head=(6, 10, 4),
                  hand_L=(0.12, 0.26, -0.12))), (0.5, g)])

    kneel = change(LYING, hips=(0, 0, -0.40), turn=(58, 8, 0), chest=(4, 14, 0), head=(4, 20, 0), follow=(0.6, ),
                   hand_L=(0.14, 0.16, -0.34), hand_R=(0.22, 0.12, -0.36), foot_L=(-0.25, -0.24, 0.02),
                   foot_R=(0.33, -0.10, 0.02), step_L=(70, 58), step_R=(70, -58), knee_L=(0.87, 0.5, -0.3),
                   knee_R=(-0.87, 0.5, -0.3))
    land = change(LYING, hips=(0.04, 0, -0.66), turn=(70, 76, 0), chest=(0, -8, 0), head=(0, -8, 0),
                  hand_L=(0.22, 0.16, 0.20), hand_R=(0.26, 0.18, 0.02))
    clip(bones, "die", 1.3,
         [(0, g), (0.12, change(g, hips=(0, -0.06, -0.10), turn=(-20, -10, 0), chest=(10, -16, 0), head=(8, -20, 0))),
          (0.44, kneel), (0.74, land), (0.86, LYING), (1.3, LYING)])
    push = change(kneel, hips=(0, 0, -0.44), turn=(58, 36, 0), hand_L=(0.18, 0.36, -0.10), hand_R=(0.20, 0.34, -0.12))
    clip(bones, "up", 1.4, [(0, LYING), (0.12, LYING), (0.46, push), (0.66, kneel),
                            (0.96, change(CROUCH, foot_L=(0.13, 0.20, 0), foot_R=(0.14, -0.10, 0))), (1.4, g)])

    pick = change(CROUCH, hips=(0, -0.08, -0.44), chest=(8, 32, 0), hand_R=(-0.02, 0.36, -0.26),
                  hand_L=(0.06, 0.22, -0.20))
    pull = change(CROUCH, hips=(0, -0.11, -0.40), chest=(-8, 16, 0), hand_R=(0.02, 0.26, -0.16),
                  hand_L=(0.0, 0.42, -0.20))
    clip(bones, "gather", 1.4, [(0, pick), (0.35, change(pick, hand_R=(-0.05, 0.34, -0.28))), (0.70, pull),
                                (1.05, change(pull, hand_L=(-0.03, 0.40, -0.22)))], loop=True)
    # over the shoulder, where weapons hang; only the upper half of it is seen
    reach = change(STAND, chest=(14, -3, 0), head=(-6, 2, 0), hand_R=(-0.02, -0.12, 0.20), elbow_R=(0.9, 0.2, 0.9),
                   blade_R=(-0.5, -0.2, -0.9))
    clip(bones, "end", 0.7, [(0, STAND), (0.28, reach), (0.40, reach), (0.7, STAND)])
    clip(bones, "sit", 3.2, [(0, SIT), (1.6, breath(SIT, 1.2))], loop=True)
    save(PEOPLE_MOVES, [bones], moves=True)


def build_shared(bones):
    bones.animation_data_clear()
    shrug = change(STAND, chest=(0, -2, 0), hand_L=(0.22, 0.16, -0.30), hand_R=(0.22, 0.16, -0.30), blade_L=(0.8, 0.6, 0.2),
                   blade_R=(0.8, 0.6, -0.2))
    clip(bones, "anim_PickFailed", 1.6,
         [(0, STAND), (0.30, change(shrug, head=(26, 10, 0))), (0.58, change(shrug, head=(-26, 10, 0))),
          (0.86, change(shrug, head=(22, 10, 0))), (1.12, change(shrug, head=(-14, 8, 0))), (1.6, STAND)])
    save(SHARED_MOVES, [bones], moves=True)
