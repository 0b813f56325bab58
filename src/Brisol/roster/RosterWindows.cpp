/*
 * Lists the windows that deal with heroes, their skills, manuals and veins, tying each logic class
 * to a window id and a name in one table. The table is built at the first call of RosterWindows
 * and then handed out as a view. No window logic runs here beyond what WindowOf does to make an
 * entry.
 */
#include "Brisol/roster/WQ_APetLogic.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WQ_GeneralHeroInfoBoxLogic.h"
#include "Brisol/roster/WQ_HeroBattleLogic.h"
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"
#include "Brisol/roster/WQ_Hero_MingGe_ShopLogic.h"
#include "Brisol/roster/WQ_Hero_TianFuLogic.h"
#include "Brisol/roster/WQ_Hero_TianShuLogic.h"
#include "Brisol/roster/WQ_MijiConvertLogic.h"
#include "Brisol/roster/WQ_MijiOfferRewardLogic.h"
#include "Brisol/roster/WQ_MijiRecycleLogic.h"
#include "Brisol/roster/WQ_Profile_AttributeLogic.h"
#include "Brisol/roster/WQ_Profile_DanYaoLogic.h"
#include "Brisol/roster/WQ_Profile_SkillBookLogic.h"
#include "Brisol/roster/WQ_Profile_SkillInfoLogic.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/roster/WQ_Profile_SkillLogic.h"
#include "Brisol/roster/WQ_Profile_SkillQueueLogic.h"
#include "Brisol/roster/WQ_Profile_Skill_SignleVerLogic.h"
#include "Brisol/roster/WQ_Profile_TipsLogic.h"
#include "Brisol/roster/WQ_Profile_VeinAcupointLogic.h"
#include "Brisol/roster/WQ_Profile_VeinInfoLogic.h"
#include "Brisol/roster/WQ_Profile_VeinLogic.h"
#include "Brisol/ui/WindowDefine.h"

// Gives a read-only view, so callers can walk the entries but not change them. A new window needs
// its header above and an entry here. In each entry the id is the name with eUI_ in front, and the
// class is the name with Logic behind it; keep the three in step, as a copied line with one part
// left unchanged could still compile.
std::span<const WindowDefine> RosterWindows() {
    // Has to be static: the span holds only a pointer and a length, so with an ordinary local
    // array it would point at dead memory after the return. The language builds it once, even if
    // several threads make the first call together.
    static const WindowDefine kWindows[] = {
        WindowOf<WQ_GameMain_ProfileLogic>(eUI_WQ_GameMain_Profile, "WQ_GameMain_Profile"),
        WindowOf<WQ_Profile_AttributeLogic>(eUI_WQ_Profile_Attribute, "WQ_Profile_Attribute"),
        WindowOf<WQ_Profile_SkillLogic>(eUI_WQ_Profile_Skill, "WQ_Profile_Skill"),
        WindowOf<WQ_Profile_SkillBookLogic>(eUI_WQ_Profile_SkillBook, "WQ_Profile_SkillBook"),
        WindowOf<WQ_Profile_SkillInfoLogic>(eUI_WQ_Profile_SkillInfo, "WQ_Profile_SkillInfo"),
        WindowOf<WQ_Profile_SkillLevelUpLogic>(eUI_WQ_Profile_SkillLevelUp, "WQ_Profile_SkillLevelUp"),
        WindowOf<WQ_Profile_SkillQueueLogic>(eUI_WQ_Profile_SkillQueue, "WQ_Profile_SkillQueue"),
        WindowOf<WQ_Profile_VeinLogic>(eUI_WQ_Profile_Vein, "WQ_Profile_Vein"),
        WindowOf<WQ_Profile_VeinInfoLogic>(eUI_WQ_Profile_VeinInfo, "WQ_Profile_VeinInfo"),
        WindowOf<WQ_Profile_VeinAcupointLogic>(eUI_WQ_Profile_VeinAcupoint, "WQ_Profile_VeinAcupoint"),
        WindowOf<WQ_Profile_TipsLogic>(eUI_WQ_Profile_Tips, "WQ_Profile_Tips"),
        WindowOf<WQ_HeroBattleLogic>(eUI_WQ_HeroBattle, "WQ_HeroBattle"),
        WindowOf<WQ_MijiConvertLogic>(eUI_WQ_MijiConvert, "WQ_MijiConvert"),
        WindowOf<WQ_Hero_TianFuLogic>(eUI_WQ_Hero_TianFu, "WQ_Hero_TianFu"),
        WindowOf<WQ_Profile_DanYaoLogic>(eUI_WQ_Profile_DanYao, "WQ_Profile_DanYao"),
        WindowOf<WQ_Profile_Skill_SignleVerLogic>(eUI_WQ_Profile_Skill_SignleVer,
                                                  "WQ_Profile_Skill_SignleVer"),
        WindowOf<WQ_GeneralHeroInfoBoxLogic>(eUI_WQ_GeneralHeroInfoBox, "WQ_GeneralHeroInfoBox"),
        WindowOf<WQ_MijiOfferRewardLogic>(eUI_WQ_MijiOfferReward, "WQ_MijiOfferReward"),
        WindowOf<WQ_MijiRecycleLogic>(eUI_WQ_MijiRecycle, "WQ_MijiRecycle"),
        WindowOf<WQ_APetLogic>(eUI_WQ_APet, "WQ_APet"),
        WindowOf<WQ_Hero_MingGeLogic>(eUI_WQ_Hero_MingGe, "WQ_Hero_MingGe"),
        WindowOf<WQ_Hero_MingGe_ShopLogic>(eUI_WQ_Hero_MingGe_Shop, "WQ_Hero_MingGe_Shop"),
        WindowOf<WQ_Hero_TianShuLogic>(eUI_WQ_Hero_TianShu, "WQ_Hero_TianShu"),
    };
    // The length of the span comes from the array's type, so an added entry is counted without
    // further change.
    return kWindows;
}
