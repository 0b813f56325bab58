/*
 * Holds the texts that bundle names start with, which ResInfo pairs with the resource kinds. Each
 * ends in its only underscore, so none is the beginning of another and the order of comparison
 * doesn't matter between them.
 */
#pragma once
#include <string_view>

/// How the names of bundles begin, by what is in them.
struct ResTypeString {
    static constexpr std::string_view g_ModelPrefix = "mdl_";
    static constexpr std::string_view g_TexturePrefix = "tex_";
    static constexpr std::string_view g_BonePrefix = "skn_";
    // The underscore matters here: "tex_rock" does not start with "te_".
    static constexpr std::string_view g_TerrainlPrefix = "te_";
    static constexpr std::string_view g_SceneCfgPrefix = "cfg_";
    static constexpr std::string_view g_FxPrefix = "vfx_";
    static constexpr std::string_view g_LightMapPrefix = "ltm_";
    static constexpr std::string_view g_AttachModelPrefix = "am_";
    static constexpr std::string_view g_SkinMeshPrefix = "sm_";
    static constexpr std::string_view g_MaterialPrefix = "shd_";
    static constexpr std::string_view g_SoundPrefix = "mus_";
    static constexpr std::string_view g_UIPrefix = "ui_";
    static constexpr std::string_view g_AnimPrefix = "anim_";
    static constexpr std::string_view g_ScenceAnimPrefix = "san_";
    static constexpr std::string_view g_AnimControlCfgPrefix = "ctr_";
    static constexpr std::string_view g_MeshCookPrefix = "cook_";
    static constexpr std::string_view g_Statemachines = "statemachines_";
    // Has no row in ResInfo's table, so PrefixString2Type gives eRT_UnKnown for such names.
    static constexpr std::string_view g_DependResFlag = "ResDpd_";  // what others share
    static constexpr std::string_view g_NavMeshPrefix = "nav_";
};
