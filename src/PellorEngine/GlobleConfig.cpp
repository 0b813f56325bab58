/*
 * Ties the animation states to their names and to their places in the animator. One table of
 * names, in the order of the enum, serves both directions: GetActionParam searches it for a name,
 * and GetStateInfo returns records whose paths are built from it. Setting the operation mode also
 * picks the target rule of the automatic battle.
 */
#include "PellorEngine/GlobleConfig.h"

#include "Utilites/DebugCustom.h"
#include "platform/AnimatorId.h"
#include "platform/Numbers.h"
#include "platform/TypeName.h"

namespace {
using Config = GlobleConfig;

// The enum counts from 0 without gaps, so its last value, 36, is the number of states. A name
// missing from the table below would still compile and leave an empty one at the end.
constexpr auto kStateCount = static_cast<std::size_t>(eAnimStateType::eAnimStateType_Max);

// By eAnimStateType.
constexpr std::array<std::string_view, kStateCount> kStateNames = {
    Config::s_strBorn,        Config::s_strStand,       Config::s_strIdle,      Config::s_strSpecialStand,
    Config::s_strRun,         Config::s_strHoldRun,     Config::s_strDodge,     Config::s_strDie,
    Config::s_strWeaponStart, Config::s_strWeaponSwarn, Config::s_strHoldStand, Config::s_strStrike,
    Config::s_strRelive,      Config::s_strSit,         Config::s_strDown,      Config::g_strRoll,
    Config::g_strAssault,     Config::g_strAttack01,    Config::g_strAttack02,  Config::g_strAttack03,
    Config::g_strSkill01,     Config::g_strSkill02,     Config::g_strSkill03,   Config::g_strSkill04,
    Config::g_strSkill05,     Config::g_strSkill06,     Config::g_strSkill07,   Config::g_strSkill08,
    Config::g_strSkill09,     Config::g_strSkill10,     Config::g_strSkill,     Config::g_strStun,
    Config::g_strAttack,      Config::g_strHitAway,     Config::g_strHitFly,    Config::g_strSuperSkill};

std::array<stAnimStateInfo, kStateCount> MakeStates() {
    std::array<stAnimStateInfo, kStateCount> states;
    for (std::size_t i = 0; i < kStateCount; ++i) {
        const auto type = static_cast<eAnimStateType>(i);
        // The range needs these three to stay adjacent in the enum. Attack1 gives
        // "ComboAttack1.attack01", while eAnimStateType_Attack lies outside it and gives "Base
        // Layer.attack".
        const bool combo =
            type >= eAnimStateType::eAnimStateType_Attack1 && type <= eAnimStateType::eAnimStateType_Attack3;
        std::string path(combo ? Config::g_strComboAttack1LayerName : Config::g_strBaseLayerName);
        path.append(".").append(kStateNames[i]);
        states[i] = {type, path, AnimatorId(path)};
    }
    return states;
}
}  // namespace

void GlobleConfig::SetVLOperationMode(eVLOperationMode mode) {
    s_operationMode = mode;
    // This overwrites a target rule set earlier, so a different one must be set after the mode.
    if (mode == eVLOperationMode::eVLOperation_Normal) AutoBattleLockTarget = EAUTOBATTLELOCKTAEGET::Nearest;
    if (mode == eVLOperationMode::eVLOperation_Touch)
        AutoBattleLockTarget = EAUTOBATTLELOCKTAEGET::ForwardRectangle;
}

eAnimStateType GlobleConfig::GetActionParam(std::string_view strAction) {
    const auto found = std::find(kStateNames.begin(), kStateNames.end(), strAction);
    if (found == kStateNames.end()) DebugCustom::LogError("did not find action " + std::string(strAction));
    // The position is the state: "move" is at 4, eAnimStateType_Move. A miss gives the end
    // position, 36, which is eAnimStateType_Max.
    return static_cast<eAnimStateType>(found - kStateNames.begin());
}

const stAnimStateInfo& GlobleConfig::GetStateInfo(eAnimStateType type) {
    // Built once, at the first call; the references returned stay valid afterwards.
    static const auto s_states = MakeStates();
    static const stAnimStateInfo s_none;
    // A negative value becomes a huge index, so the one comparison below rejects it too.
    const auto index = static_cast<std::size_t>(type);
    if (index < kStateCount) return s_states[index];
    DebugCustom::LogError("did not find action " + std::string(EnumName(type)));
    return s_none;
}
