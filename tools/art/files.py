"""Where the finished models are: content/models, named as bundles."""
import os

HERE = os.path.dirname(os.path.abspath(__file__))
CONTENT = os.environ.get("CONTENT", os.path.join(HERE, "../../content"))
MODELS = os.path.join(CONTENT, "models")
PEOPLE_MOVES = "ResDpd_people_moves"  # a bundle that others need
SHARED_MOVES = "../effects/anim_package"  # movements that a model gets only when it needs them


def path_of(name):
    """The file of a model, by its name without the bundle's beginning."""
    for kind in ("mdl_", "skn_", "sm_", "am_", "ResDpd_"):
        path = os.path.join(MODELS, kind + name + ".glb")
        if os.path.exists(path):
            return path
    raise FileNotFoundError(name)
