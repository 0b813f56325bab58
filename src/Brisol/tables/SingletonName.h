/*
 * Gathers the lookup keys of the managers in one place, so that the code registering a manager and
 * the code asking for it can share a constant instead of repeating a literal. The texts are all
 * different, and must stay so for a key to name one manager. Being constexpr, the members need no
 * definition in a source file, and the views point to literals that last as long as the program.
 */
#pragma once
#include <string_view>

/// The keys under which the process-wide managers register with SingletonManager.
struct SingletonName {
    static constexpr std::string_view s_ResMgr = "ResMgr";
    static constexpr std::string_view s_TaskMgr = "TaskMgr";
    static constexpr std::string_view s_CSVMgr = "CSVMgr";
    static constexpr std::string_view s_KeyMgr = "KeyMgr";
    static constexpr std::string_view s_MouseMgr = "MouseMgr";
    static constexpr std::string_view s_DownLoadHelper = "DownLoadHelper";
    static constexpr std::string_view s_NetMessage = "NetMessage";
    static constexpr std::string_view s_NetRuntime = "NetRuntime";
    static constexpr std::string_view s_SceneMgr = "SceneMgr";
    static constexpr std::string_view s_SoundMgr = "SoundMgr";
    static constexpr std::string_view s_EntityMgr = "EntityMgr";
    // The text starts with a capital D, unlike the member, and string comparison minds the case.
    static constexpr std::string_view s_datablockMgr = "DatablockMgr";
    static constexpr std::string_view s_LogicMgr = "LogicMgr";
    static constexpr std::string_view s_CamEffect = "CamEffect";
    static constexpr std::string_view s_RTMgr = "RTMgr";
    static constexpr std::string_view s_SkillMgr = "SkillMgr";
    static constexpr std::string_view s_AurasMgr = "AurasMgr";
    static constexpr std::string_view s_ZoneMgr = "ZoneMgr";
    static constexpr std::string_view s_DecalMgr = "DecalMgr";
    // The key is shorter than the member name; a literal "DistortionMgr" would not match it.
    static constexpr std::string_view s_DistortionMgr = "DistortMgr";
    // Nothing in the member name hints at this text, which is also easily confused with
    // "LogicMgr", a separate key.
    static constexpr std::string_view s_UIOP = "LogicModuleMgr";
    static constexpr std::string_view s_UIMsgMgr = "UIMessageMgr";
    static constexpr std::string_view s_RoleResourceCache = "RoleResourceCache";
    static constexpr std::string_view s_ShaderMgr = "ShaderMgr";
    static constexpr std::string_view s_CmdRootManager = "CmdRootMgr";
    static constexpr std::string_view s_SimpleShowManger = "SimpleShowMgr";
    static constexpr std::string_view s_EffectManager = "EffectMgr";
    // Another text that can't be derived from the member name, so use the constant.
    static constexpr std::string_view s_GameObjectResource = "GORMgr";
    static constexpr std::string_view s_PhotoManager = "PhotoStage";
    static constexpr std::string_view s_MeditionMgr = "Medition";
    static constexpr std::string_view s_DropItemMgr = "DropItemMgr";
    static constexpr std::string_view s_AnimationClipMgr = "AnimationClipMgr";
    static constexpr std::string_view s_SceneAnimationMgr = "SceneAnimationMgr";
    static constexpr std::string_view s_GamePointMgr = "GamePointMgr";
    static constexpr std::string_view s_FightMgr = "GameFightMgr";
    // Distinct from "UIMessageMgr", the text of s_UIMsgMgr.
    static constexpr std::string_view s_MsgMgr = "MsgMgr";
    static constexpr std::string_view s_GameRandEventMgr = "GameRandEventMgr";
};
