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

std::span<const WindowDefine> RosterWindows() {
    static const WindowDefine kWindows[] = {
        WindowOf<WQ_GameMain_ProfileLogic>("WQ_GameMain_Profile"),
        WindowOf<WQ_Profile_AttributeLogic>("WQ_Profile_Attribute"),
        WindowOf<WQ_Profile_SkillLogic>("WQ_Profile_Skill"),
        WindowOf<WQ_Profile_SkillBookLogic>("WQ_Profile_SkillBook"),
        WindowOf<WQ_Profile_SkillInfoLogic>("WQ_Profile_SkillInfo"),
        WindowOf<WQ_Profile_SkillLevelUpLogic>("WQ_Profile_SkillLevelUp"),
        WindowOf<WQ_Profile_SkillQueueLogic>("WQ_Profile_SkillQueue"),
        WindowOf<WQ_Profile_VeinLogic>("WQ_Profile_Vein"),
        WindowOf<WQ_Profile_VeinInfoLogic>("WQ_Profile_VeinInfo"),
        WindowOf<WQ_Profile_VeinAcupointLogic>("WQ_Profile_VeinAcupoint"),
        WindowOf<WQ_Profile_TipsLogic>("WQ_Profile_Tips"),
        WindowOf<WQ_HeroBattleLogic>("WQ_HeroBattle"),
        WindowOf<WQ_MijiConvertLogic>("WQ_MijiConvert"),
        WindowOf<WQ_Hero_TianFuLogic>("WQ_Hero_TianFu"),
        WindowOf<WQ_Profile_DanYaoLogic>("WQ_Profile_DanYao"),
        WindowOf<WQ_Profile_Skill_SignleVerLogic>("WQ_Profile_Skill_SignleVer"),
        WindowOf<WQ_GeneralHeroInfoBoxLogic>("WQ_GeneralHeroInfoBox"),
        WindowOf<WQ_MijiOfferRewardLogic>("WQ_MijiOfferReward"),
        WindowOf<WQ_MijiRecycleLogic>("WQ_MijiRecycle"),
        WindowOf<WQ_APetLogic>("WQ_APet"),
        WindowOf<WQ_Hero_MingGeLogic>("WQ_Hero_MingGe"),
        WindowOf<WQ_Hero_MingGe_ShopLogic>("WQ_Hero_MingGe_Shop"),
        WindowOf<WQ_Hero_TianShuLogic>("WQ_Hero_TianShu"),
    };
    return kWindows;
}
