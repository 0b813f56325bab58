#pragma once
#include "platform/AnimatorId.h"

/// The animator parameters that entities and character states set, and the states they ask for.
struct AnimatorHasID {
    static constexpr std::string_view g_strComboxParm = "bComBox";  // switch: in a combo
    static constexpr std::string_view g_strComboxTriggerParm = "bCombTrigger";
    static constexpr std::string_view g_strOnceTrigger = "OnceTrigger";  // starts an action that plays once
    static constexpr std::string_view g_strState = "iState";             // number: an eAnimStateType

    static constexpr std::int32_t g_strComboxParmHashID = AnimatorId(g_strComboxParm);
    static constexpr std::int32_t g_iStateHashID = AnimatorId(g_strState);
    static constexpr std::int32_t g_iStandHashID = AnimatorId("Base Layer.stand");
    static constexpr std::int32_t g_iAttackByHashID = AnimatorId("Base Layer.attackby");
};
