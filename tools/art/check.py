"""Looks into the finished files: is everything there that the game asks for, and not too much of it?"""
import glob
import json
import os
import struct
import sys

from files import MODELS

NODES = {"Root_node", "Bind_bone", "R_hand_node", "L_hand_node", "B_md_node", "name"}
CLIPS = {
    "stand", "standby", "warn", "move", "walk", "attackby", "attack01", "attack02", "attacked", "hit", "die", "up",
    "born", "skill01", "sit"
}
EVENTS = {"attack01": ["FXStart", "HitPoint"], "attack02": ["FXStart", "HitPoint", "HitPoint1"]}
wrong, bytes_of_all, files = [], 0, sorted(glob.glob(os.path.join(MODELS, "*.glb")))

for path in files:
    with open(path, "rb") as file:
        raw = file.read()
    bytes_of_all += len(raw)
    data = json.loads(raw[20:20 + struct.unpack_from("<I", raw, 12)[0]])

    def need(fine, what):
        if not fine:
            wrong.append(f"{os.path.basename(path)}: {what}")

    triangles = sum(data["accessors"][p["indices"]]["count"] // 3 for m in data.get("meshes", ())
                    for p in m["primitives"])
    need(triangles <= (4000 if "skins" in data else 1500), f"{triangles} triangles")
    if "skins" not in data:
        continue
    need(len(data["skins"][0]["joints"]) <= 60, "too many bones")
    missing = NODES - {n.get("name") for n in data["nodes"]}
    need(not missing, f"no node {missing}")
    clips = {a["name"]: a.get("extras", {}) for a in data.get("animations", ())}
    if clips:
        need(CLIPS <= clips.keys(), f"no movement {CLIPS - clips.keys()}")
        for name, events in EVENTS.items():
            found = [e["name"] for e in clips.get(name, {}).get("events", [])]
            need(found == events, f"{name} has the events {found}")
        for name in ("walk", "move", "warn"):
            need(clips.get(name, {}).get("speed", 0) > 0, f"{name} has no speed")

need(bytes_of_all <= 15e6, "all files together are too large")
print(*wrong, f"{len(files)} files, {bytes_of_all / 1e6:.1f} MB", sep="\n")
sys.exit(bool(wrong))
