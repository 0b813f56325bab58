#include "Brisol/roster/WQ_APetUI.h"
#include "Brisol/roster/WQ_GameMain_ProfileUI.h"
#include "Brisol/roster/WQ_GeneralHeroInfoBoxUI.h"
#include "Brisol/roster/WQ_HeroBattleUI.h"
#include "Brisol/roster/WQ_Hero_MingGeUI.h"
#include "Brisol/roster/WQ_Hero_MingGe_ShopUI.h"
#include "Brisol/roster/WQ_Hero_TianFuUI.h"
#include "Brisol/roster/WQ_Hero_TianShuUI.h"
#include "Brisol/roster/WQ_MijiConvertUI.h"
#include "Brisol/roster/WQ_MijiOfferRewardUI.h"
#include "Brisol/roster/WQ_MijiRecycleUI.h"
#include "Brisol/roster/WQ_Profile_AttributeUI.h"
#include "Brisol/roster/WQ_Profile_DanYaoUI.h"
#include "Brisol/roster/WQ_Profile_SkillBookUI.h"
#include "Brisol/roster/WQ_Profile_SkillInfoUI.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpUI.h"
#include "Brisol/roster/WQ_Profile_SkillQueueUI.h"
#include "Brisol/roster/WQ_Profile_SkillUI.h"
#include "Brisol/roster/WQ_Profile_Skill_SignleVerUI.h"
#include "Brisol/roster/WQ_Profile_TipsUI.h"
#include "Brisol/roster/WQ_Profile_VeinAcupointUI.h"
#include "Brisol/roster/WQ_Profile_VeinInfoUI.h"
#include "Brisol/roster/WQ_Profile_VeinUI.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> RosterWindows() {
    static const WindowDefine kWindows[] = {
        PlainWindow<WQ_GameMain_ProfileUI, eUI_WQ_GameMain_Profile>("WQ_GameMain_Profile"),
        PlainWindow<WQ_Profile_AttributeUI, eUI_WQ_Profile_Attribute>("WQ_Profile_Attribute"),
        PlainWindow<WQ_Profile_SkillUI, eUI_WQ_Profile_Skill>("WQ_Profile_Skill"),
        PlainWindow<WQ_Profile_SkillBookUI, eUI_WQ_Profile_SkillBook>("WQ_Profile_SkillBook"),
        PlainWindow<WQ_Profile_SkillInfoUI, eUI_WQ_Profile_SkillInfo>("WQ_Profile_SkillInfo"),
        PlainWindow<WQ_Profile_SkillLevelUpUI, eUI_WQ_Profile_SkillLevelUp>("WQ_Profile_SkillLevelUp"),
        PlainWindow<WQ_Profile_SkillQueueUI, eUI_WQ_Profile_SkillQueue>("WQ_Profile_SkillQueue"),
        PlainWindow<WQ_Profile_VeinUI, eUI_WQ_Profile_Vein>("WQ_Profile_Vein"),
        PlainWindow<WQ_Profile_VeinInfoUI, eUI_WQ_Profile_VeinInfo>("WQ_Profile_VeinInfo"),
        PlainWindow<WQ_Profile_VeinAcupointUI, eUI_WQ_Profile_VeinAcupoint>("WQ_Profile_VeinAcupoint"),
        PlainWindow<WQ_Profile_TipsUI, eUI_WQ_Profile_Tips>("WQ_Profile_Tips"),
        PlainWindow<WQ_HeroBattleUI, eUI_WQ_HeroBattle>("WQ_HeroBattle"),
        PlainWindow<WQ_MijiConvertUI, eUI_WQ_MijiConvert>("WQ_MijiConvert"),
        PlainWindow<WQ_Hero_TianFuUI, eUI_WQ_Hero_TianFu>("WQ_Hero_TianFu"),
        PlainWindow<WQ_Profile_DanYaoUI, eUI_WQ_Profile_DanYao>("WQ_Profile_DanYao"),
        PlainWindow<WQ_Profile_Skill_SignleVerUI, eUI_WQ_Profile_Skill_SignleVer>(
            "WQ_Profile_Skill_SignleVer"),
        PlainWindow<WQ_GeneralHeroInfoBoxUI, eUI_WQ_GeneralHeroInfoBox>("WQ_GeneralHeroInfoBox"),
        PlainWindow<WQ_MijiOfferRewardUI, eUI_WQ_MijiOfferReward>("WQ_MijiOfferReward"),
        PlainWindow<WQ_MijiRecycleUI, eUI_WQ_MijiRecycle>("WQ_MijiRecycle"),
        PlainWindow<WQ_APetUI, eUI_WQ_APet>("WQ_APet"),
        PlainWindow<WQ_Hero_MingGeUI, eUI_WQ_Hero_MingGe>("WQ_Hero_MingGe"),
        PlainWindow<WQ_Hero_MingGe_ShopUI, eUI_WQ_Hero_MingGe_Shop>("WQ_Hero_MingGe_Shop"),
        PlainWindow<WQ_Hero_TianShuUI, eUI_WQ_Hero_TianShu>("WQ_Hero_TianShu"),
    };
    return kWindows;
}
