"""Who there is: every figure is a look, a line of clothes, colours, hair and what it wears and carries.
CLOTHES are such lines without a head: anybody can put them on.

What a line may say is in people.py (body, hair, clothes) and gear.py (hats, weapons, things worn).
"""
from mathutils import Matrix, Vector

from files import PEOPLE_MOVES
from gear import WEAPONS, wear
from people import person
from shared import Shape, forget, model, save

HEROES = {
    "swordsman": dict(skin="skin", hair="ink", style="tail", band="red", robe="indigo", trim="paper", belt="red",
                      buckle="gold", sleeves="wide", weapon="item_401"),
    "old_master": dict(skin="skin", hair="white", robe="mist", trim="white", belt="slate", sleeves="wide", beard="long",
                       squint=True, wide=0.94, arms=0.92, scowl=-6, weapon="staff"),
    "monk": dict(skin="tan", hair="ink", style="bald", robe="ochre", trim="sand", inner="tan", belt="wine", sash="wine",
                 beads="bark", cuffs="linen", garment="coat", trousers="linen", wraps="linen", brow=0.010, scowl=8,
                 gourd="rust", wide=1.08, boots="bark", weapon="staff"),
    "wanderer": dict(skin="tan", hair="ink", style="short", hat="straw", hat_colour="earth", robe="slate", trim="soot",
                     inner="linen", belt="soot", cape="soot", beard="short", scowl=12, sleeves="tight", weapon="sword"),
    "general": dict(skin="tan", hair="ink", style="short", hat="helmet", robe="wine", trim="gold", belt="ink",
                    armour="steel", pads="steel", cape="red", garment="coat", trousers="soot", wide=1.10, arms=1.1,
                    brow=0.011, scowl=12, weapon="lance", size=1.05),
    "veteran": dict(skin="tan", hair="ash", band="rust", robe="slate", trim="soot", inner="linen", belt="bark",
                    pads="steel", cape="earth", garment="coat", trousers="soot", cuffs="bark", boots="bark",
                    beard="full", brow=0.011, scowl=10, wide=1.08, arms=1.1, weapon="sabre", size=1.02),
    "swordswoman": dict(woman=True, skin="skin", hair="ink", style="long", pin="silver", robe="violet", trim="white",
                        belt="indigo", buckle="silver", wide=0.88, arms=0.85, sleeves="wide", smile=0.002, brow=0.003,
                        scowl=5, weapon="sword"),
    "healer": dict(woman=True, skin="skin", hair="ink", style="braid", pin="blush", robe="sky", trim="white",
                   belt="blush", gourd="ochre", wide=0.87, arms=0.83, sleeves="wide", smile=0.008, brow=0.003, scowl=-4,
                   weapon="sword", size=0.98),
    "flute_player": dict(woman=True, skin="skin", hair="ink", style="chignon", pin="jade", robe="white", trim="jade",
                         inner="ice", belt="jade", shawl="teal", wide=0.86, arms=0.82, sleeves="wide", smile=0.008,
                         brow=0.003, scowl=-2, weapon="flute", size=0.98),
    "huntress": dict(woman=True, skin="tan", hair="bark", style="twin", pin="red", robe="moss", trim="linen",
                     inner="linen", belt="bark", fur="fur_light", garment="coat", trousers="bark", wraps="sand",
                     boots="bark", wide=0.90, arms=0.88, smile=0.009, brow=0.004, scowl=6, weapon="dagger", size=0.95),
    "iron_fist": dict(skin="tan", hair="ink", style="tail", band="ochre", robe="bark", trim="sand", inner="tan",
                      belt="rust", sleeves="none", cuffs="steel", garment="coat", trousers="slate", wraps="linen",
                      wide=1.24, arms=1.5, cheeks=1.05, brow=0.013, scowl=4, smile=0.008, size=1.1),
}
FOES = {
    "bandit": dict(skin="tan", hair="soot", style="scarf", scarf="slate", robe="ash", trim="bark", inner="tan",
                   belt="bark", sleeves="none", cuffs="bark", garment="coat", trousers="earth", patches="earth",
                   brow=0.012, scowl=18, smile=-0.008, boots="bark", weapon="club"),
    "bandit_with_sabre": dict(skin="tan", hair="soot", style="scarf", scarf="red", robe="bark", trim="soot",
                              inner="tan", belt="red", sleeves="none", cuffs="soot", garment="coat", trousers="slate",
                              beard="short", brow=0.014, scowl=20, smile=-0.010, wide=1.28, belly=0.05, arms=1.3,
                              cheeks=1.06, pads="soot", weapon="sabre"),
    "river_pirate": dict(skin="tan", hair="ink", style="tail", hat="eye_patch", robe="teal", trim="linen", inner="tan",
                         belt="ochre", sleeves="none", cuffs="linen", garment="coat", trousers="linen", wraps="tan",
                         boots="straw", band="ochre", brow=0.012, scowl=16, smile=-0.008, wide=1.08, arms=1.15,
                         weapon="axe"),
    "masked_assassin": dict(skin="skin", hair="ink", style="tail", band="wine", robe="soot", trim="wine", inner="ash",
                            belt="wine", mask="wine", cuffs="bark", garment="coat", trousers="soot", cape="soot",
                            boots="ink", wide=0.94, arms=0.95, brow=0.010, scowl=18, weapon="dagger"),
    "tomb_robber": dict(skin="skin", hair="soot", style="short", hat="round", hat_colour="earth", mask="sand",
                        robe="earth", trim="bark", inner="sand", belt="soot", pack="bark", garment="coat",
                        trousers="soot", wraps="sand", boots="soot", scowl=14, wide=0.98, size=0.93, weapon="shovel"),
    "desert_raider": dict(skin="tan", hair="ink", style="short", hat="turban", hat_colour="white", mask="white",
                          robe="sand", trim="rust", inner="white", belt="rust", cape="white", cuffs="rust", scowl=16,
                          brow=0.011, weapon="sabre"),
    "fortress_chief": dict(skin="tan", hair="soot", band="gold", beard="full", robe="wine", trim="soot",
                           inner="tan", belt="gold", sleeves="none", cuffs="steel", tiger="ochre", garment="coat",
                           trousers="soot", brow=0.016, scowl=22, smile=-0.012, wide=1.34, belly=0.05, arms=1.4,
                           cheeks=1.05, weapon="great_sabre", size=1.22),
    "blood_robed_fiend": dict(skin="ash", hair="white", style="wild", robe="blood", trim="ink", inner="ink", belt="ink",
                              cape="ink", fur="ink", eyes="red", brows="ink", brow=0.012, scowl=24, smile=-0.010,
                              sleeves="wide", wide=0.98, hands="ash", weapon="claws", size=1.12),
}
TOWN = {
    "innkeeper": dict(skin="skin", hair="soot", style="short", hat="round", hat_colour="wine", robe="ochre",
                      trim="bark", belt="bark", apron="linen", beard="thin", smile=0.012, scowl=-6, wide=1.22,
                      belly=0.06, cheeks=1.06, cuffs="ochre", size=0.97),
    "smith": dict(skin="tan", hair="ink", style="scarf", scarf="ochre", robe="soot", trim="soot", inner="tan",
                  belt="bark", apron="bark", sleeves="none", cuffs="bark", garment="coat", trousers="slate",
                  beard="short", wide=1.2, arms=1.4, brow=0.013, scowl=6, weapon="hammer", size=1.05),
    "pharmacist": dict(skin="skin", hair="ash", style="knot", robe="moss", trim="linen", belt="pine", basket="straw",
                       beard="thin", wide=0.92, arms=0.9, scowl=-5, smile=0.006, cuffs="linen"),
    "merchant": dict(skin="skin", hair="soot", style="short", hat="round", hat_colour="plum", robe="plum", trim="gold",
                     inner="linen", belt="gold", buckle="jade", beard="thin", sleeves="wide", wide=1.3, belly=0.09,
                     cheeks=1.1, smile=0.012, scowl=-4, size=0.96),
    "official": dict(skin="skin", hair="ink", style="short", hat="winged", robe="red", trim="ink", belt="ink",
                     buckle="jade", badge="gold", sleeves="wide", beard="long", wide=1.08, belly=0.03, scowl=2),
    "guard": dict(skin="tan", hair="ink", style="short", hat="helmet", robe="teal", trim="linen", belt="ink",
                  armour="slate", garment="coat", trousers="soot", cuffs="slate", scowl=8, wide=1.05, weapon="spear",
                  size=1.03),
    "old_woman": dict(woman=True, skin="skin", hair="ash", style="bun", pin="bark", robe="plum", trim="ash",
                      inner="linen", belt="soot", squint=True, wide=1.02, arms=0.88, smile=0.010, brow=0.004, scowl=-10,
                      sleeves="wide", weapon="cane", size=0.85),
    "child": dict(skin="skin", hair="ink", style="buns", robe="red", trim="gold", inner="white", belt="ochre",
                  garment="coat", trousers="linen", cuffs="red", boots="bark", smile=0.014, brow=0.004, scowl=-4,
                  wide=1.05, arms=1.05, big_head=1.16, size=0.64),
    "beggar": dict(skin="tan", hair="soot", style="wild", robe="earth", trim="bark", inner="tan", belt="straw",
                   patches="ash", gourd="ochre", beard="short", cuffs="earth", garment="coat", trousers="ash",
                   wraps="tan", boots="tan", scowl=-8, smile=0.010, wide=0.92, arms=0.9, weapon="staff", size=0.97),
    "scholar": dict(skin="skin", hair="ink", style="short", hat="square", robe="ice", trim="indigo", belt="indigo",
                    sleeves="wide", wide=0.92, arms=0.88, scowl=-2, smile=0.006, brow=0.005, weapon="fan"),
    "boatman": dict(skin="tan", hair="soot", hat="straw", robe="sand", trim="linen", belt="teal", cuffs="linen",
                    garment="coat", trousers="teal", wraps="linen", boots="straw", scowl=2, smile=0.008),
    "hostess": dict(woman=True, skin="skin", hair="ink", style="bun", pin="gold", robe="wine", trim="gold",
                    inner="blush", belt="gold", buckle="red", sleeves="wide", wide=1.0, arms=0.88, smile=0.012,
                    brow=0.004, scowl=-3),
    "escort": dict(skin="tan", hair="soot", style="scarf", scarf="wine", robe="teal", trim="sand", inner="linen",
                   belt="wine", pads="bark", cuffs="bark", garment="coat", trousers="soot", beard="long", wide=1.2,
                   belly=0.03, arms=1.2, brow=0.012, scowl=6, smile=0.012),
    "drillmaster": dict(skin="tan", hair="ash", style="knot", robe="slate", trim="ink", inner="linen", belt="red",
                        cuffs="steel", garment="coat", trousers="ink", beard="short", wide=1.12, arms=1.25, brow=0.013,
                        scowl=14, smile=-0.004, size=1.04),
    "musician": dict(woman=True, skin="skin", hair="ink", style="long", robe="mist", trim="plum", inner="white",
                     belt="plum", shawl="blush", sleeves="wide", wide=0.86, arms=0.82, smile=0.006, brow=0.003,
                     scowl=-4, size=0.98),
    "hunter_girl": dict(woman=True, skin="tan", hair="ink", style="tail", band="red", robe="rust", trim="linen",
                        inner="linen", belt="bark", pack="bark", cuffs="bark", garment="coat", trousers="earth",
                        wraps="sand", boots="bark", wide=0.90, arms=0.9, smile=0.010, brow=0.004, scowl=2, size=0.94),
    "pilgrim": dict(skin="tan", hair="ash", hat="straw", hat_colour="earth", robe="ash", trim="earth", inner="linen",
                    belt="bark", beads="bark", sleeves="wide", beard="thin", wide=0.96, arms=0.9, scowl=-4,
                    smile=0.006, boots="straw"),
    "physician": dict(skin="skin", hair="soot", style="short", hat="square", hat_colour="pine", robe="linen", trim="pine",
                      inner="white", belt="pine", pack="bark", beard="short", scowl=20, brow=0.012, smile=-0.008,
                      wide=0.98, size=0.98),
    "storyteller": dict(skin="skin", hair="ash", style="short", hat="round", hat_colour="indigo", robe="plum",
                        trim="linen", inner="linen", belt="ochre", shawl="sand", beard="thin", sleeves="wide", scowl=-8,
                        smile=0.014, wide=0.90, arms=0.86, weapon="fan"),
    "paper_buyer": dict(skin="skin", hair="white", style="knot", robe="sand", trim="bark", inner="paper", belt="bark",
                        basket="linen", beard="long", squint=True, scowl=-6, smile=0.006, wide=0.94, arms=0.88,
                        patches="linen", size=0.93),
    "caravaner": dict(skin="tan", hair="soot", hat="turban", hat_colour="ochre", robe="rust", trim="gold", inner="linen",
                      belt="ink", pack="earth", beard="full", wide=1.14, belly=0.04, scowl=2, smile=0.012, cuffs="bark",
                      garment="coat", trousers="sand", boots="bark"),
    "tavern_keeper": dict(woman=True, skin="tan", hair="bark", style="braid", pin="gold", band="red", robe="teal",
                          trim="gold", inner="red", belt="red", shawl="ochre", wide=0.94, arms=0.88, smile=0.013,
                          brow=0.005, scowl=-2),
    "captain": dict(skin="tan", hair="ink", style="short", hat="helmet", hat_colour="soot", robe="pine", trim="gold",
                    belt="ink", armour="soot", pads="soot", cape="pine", garment="coat", trousers="ink", cuffs="soot",
                    beard="short", scowl=14, brow=0.012, smile=-0.004, wide=1.08, arms=1.1, weapon="sabre", size=1.05),
    "girl": dict(woman=True, skin="skin", hair="ink", style="twin", pin="red", robe="leaf", trim="white", inner="white",
                 belt="red", garment="coat", trousers="blush", cuffs="leaf", boots="bark", smile=0.016, brow=0.003,
                 scowl=-6, wide=0.98, big_head=1.16, size=0.62),
    "herb_boy": dict(skin="skin", hair="soot", style="knot", robe="sky", trim="linen", inner="white", belt="moss",
                     basket="straw", garment="coat", trousers="linen", cuffs="sky", boots="straw", smile=-0.006,
                     brow=0.005, scowl=-14, wide=1.0, big_head=1.14, size=0.68),
    "old_guard": dict(skin="tan", hair="ash", style="short", hat="helmet", hat_colour="bark", robe="earth", trim="sand",
                      inner="linen", belt="bark", armour="bark", garment="coat", trousers="soot", cuffs="bark",
                      beard="long", squint=True, scowl=-2, wide=0.98, weapon="spear", size=0.97),
    "ferry_owner": dict(skin="tan", hair="ink", style="tail", band="teal", robe="slate", trim="teal", inner="tan",
                        belt="red", sleeves="none", cuffs="linen", garment="coat", trousers="ink", beard="full",
                        wide=1.26, belly=0.06, arms=1.3, scowl=8, brow=0.012, smile=0.006, boots="straw", size=1.03),
    "silk_merchant": dict(woman=True, skin="skin", hair="ink", style="chignon", pin="gold", robe="blush", trim="wine",
                          inner="white", belt="wine", buckle="gold", shawl="violet", sleeves="wide", wide=0.92,
                          arms=0.85, smile=0.012, brow=0.003, scowl=-4),
    "fighter_girl": dict(woman=True, skin="skin", hair="ink", style="tail", band="red", robe="white", trim="red",
                         inner="white", belt="red", cuffs="red", garment="coat", trousers="slate", wraps="white",
                         boots="ink", wide=0.92, arms=0.95, smile=0.006, brow=0.006, scowl=12, size=0.92),
}
LOOKS = {**HEROES, **FOES, **TOWN}
PLAYER = "swordsman"
CLOTHES = {  # named like the icon and the quality of what one wears
    "robe_linen_1": dict(robe="linen", trim="earth", inner="sand", belt="bark", garment="coat", trousers="earth",
                         wraps="sand", boots="straw"),
    "robe_3": dict(robe="teal", trim="white", inner="white", belt="indigo", buckle="jade", sleeves="wide"),
    "armour_1": dict(robe="earth", trim="bark", inner="linen", belt="bark", armour="bark", pads="bark", cuffs="bark",
                     garment="coat", trousers="soot", boots="bark"),
    "armour_2": dict(robe="slate", trim="steel", inner="linen", belt="ink", armour="steel", cuffs="steel",
                     garment="coat", trousers="soot"),
    "armour_3": dict(robe="white", trim="silver", inner="ice", belt="indigo", buckle="silver", armour="silver",
                     pads="silver", cuffs="silver", cape="sky", garment="coat", trousers="slate"),
    "armour_4": dict(robe="soot", trim="gold", inner="ink", belt="gold", armour="ink", pads="ink", cuffs="ink",
                     cape="wine", garment="coat", trousers="ink"),
}
STIFF = {"hips", "spine", "chest", "neck", "head"}  # bones that hardly move against each other


def build(bones):
    """Every figure as its own file, each with the same skeleton, and the weapons by themselves."""
    to_bone = Matrix(((1, 0, 0, 0), (0, 0, 1, 0), (0, -1, 0, 0), (0, 0, 0, 1)))  # up becomes along the bone
    for name, look in LOOKS.items():
        shape = wear(person(look), look)
        objects = [bones] + [model(part, shape, bones, line=0.009, stiff=STIFF, head=part == "face")
                             for part in ("face", "body")]  # bones have other names
        if look.get("weapon"):
            held = Shape().add(WEAPONS[look["weapon"]](), bones.data.bones["R_hand_node"].matrix_local @ to_bone,
                               bones={"R_hand_node": 1})
            objects.append(model("weapon", held, bones, line=0.006, reach=0.1, ground=None))
        bones["moves"] = PEOPLE_MOVES
        bones.scale = Vector((1, 1, 1)) * look.get("size", 1)
        save(("skn_" if name == PLAYER else "mdl_") + name, objects)
        forget(objects[1:])
    bones.scale = (1, 1, 1)
    del bones["moves"]
    for name, look in CLOTHES.items():
        look = dict(skin="skin", hair="ink", style="bald", **look)
        objects = [bones, model("body", wear(person(look), look), bones, line=0.009, stiff=STIFF, head=False)]
        save("sm_" + name, objects)
        forget(objects[1:])
    for name, make in WEAPONS.items():
        objects = [model(name, make(), line=0.006, reach=0.1, ground=None)]
        save("am_" + name, objects)
        forget(objects)
