#pragma once
#include <string>

#include "PellorEngine/Singleton.h"
#include "PellorEngine/resources/Resource.h"
#include "platform/Math.h"
#include "platform/scene3d/ModelLook.h"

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
    // Those of the interface, which widgets draw by themselves.
    ST_VELKCOLORED,
    ST_VELKALPHACLIP,
    ST_VELKSOFTCLIP,
    ST_VELKROUNDCLIP,
    ST_VELKPREMULTIPLIED,
    ST_VELKPREMULTIPLIEDALPHA,
    ST_VELKPREMULTIPLIEDSOFT,
    ST_VELKDEPTHPASS,
    ST_VELKFONT,
    ST_VELKFONTALPHACLIP,
    ST_VELKFONTSOFTCLIP,
    ST_VELKTEXT,
    ST_VELKTEXTALPHACLIP,
    ST_VELKTEXTSOFTCLIP,
    ST_PREMULTIPLIEDMASK,
    ST_MAX,  // no kind
};

/// A look as the package "shd_package" describes it, before somebody takes it on.
struct ShaderMaterial {
    std::string name, shader;
    ModelLook look;
};

class ShaderManager : public Singleton {
public:
    static ShaderManager* GetInstance();
    /// Takes the materials of the package; of several for one kind or shader the first.
    static void OnMaterialsLoaded(const ResourcePtr& package);
    /// Null for a kind without one, and before they are here.
    static const ShaderMaterial* GetMaterial(ShaderType kind);
    static const ShaderMaterial* GetMaterialByShaderName(std::string_view name);
    /// ST_MAX for an unknown one.
    static ShaderType GetShaderEnumTypeByName(std::string_view material);

    /// `value` is the part that vanishes in a second, of what dissolves or fades. All looks but the plain
    /// ones, the outline and the transparent one take the colours of the scene; without a scene they change
    /// nothing.
    static void UpdateMaterial(Model& model, ShaderType kind, Color color = {}, float value = 0);

private:
    ShaderManager() : Singleton(false) {}
};
