#pragma once
#include "platform/Math.h"

class Model;

/// Looks that a figure can take on, with the numbers of the data.
enum ShaderType {
    ST_ORIGIN = 0,
    ST_DIFFUSE = 1,  // in a colour
    ST_OUTLINE = 2,
    ST_XRAY = 3,  // shows through buildings
    ST_TOONY = 4,
    ST_DISSOLVE = 5,
    ST_NOISE = 6,
    ST_TRANSPARENT = 7,
    ST_TOONYTRANSPARENT = 8,  // fades away
};

class ShaderManager {
public:
    /// `value` is the part that vanishes in a second, of what dissolves or fades. Toon light has the colours
    /// of the scene, if that names some.
    static void UpdateMaterial(Model& model, ShaderType kind, Color color = {}, float value = 0);
};
