/*
 * Fills the small parts of the battle window: the row of health and statuses over a fighter, and
 * the portraits below the battle. Status changes go through one list, from which the icons are
 * redrawn, so the icons follow the list's order. Every portrait state starts from a common reset,
 * and marks such as the lock or the glow are switched on after it.
 */
#include "Brisol/fights/MainBattleUI.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "platform/ui/Tween.h"

namespace {

// Must match the number of status icons in the row's design, since UpdateIcon asks for each by its
// number.
constexpr int kMostStatuses = 3;

}  // namespace

void FightInfo::ShowAsFoe() {
    const Slider* bar = GetSlider_PlayerHPObject();
    if (Sprite* health = bar && bar->foreground ? bar->foreground->Owner()->Get<Sprite>() : nullptr)
        health->SetSpriteName("bar_fill");
}

void FightInfo::SetHP(float fPercent) {
    if (Slider* bar = GetSlider_PlayerHPObject()) bar->SetValue(fPercent);
    Owner()->SetActive(fPercent > 0);
}

// With A, B and C there, adding D drops A and leaves B, C, D: age in the list decides, not which
// ends first.
void FightInfo::AddStatu(std::int32_t nStatusID, double until) {
    const auto isIt = [nStatusID](const StatuInfo& status) { return status.StatuID == nStatusID; };
    if (std::any_of(m_status.begin(), m_status.end(), isIt)) return;
    if (m_status.size() == kMostStatuses) m_status.erase(m_status.begin());
    m_status.push_back({nStatusID, until});
    UpdateIcon();
}

void FightInfo::RemoveStatu(std::int32_t nStatusID) {
    if (std::erase_if(m_status, [=](const StatuInfo& status) { return status.StatuID == nStatusID; }))
        UpdateIcon();
}

// An end that equals `now` counts as over.
void FightInfo::EndStatus(double now) {
    if (std::erase_if(m_status, [now](const StatuInfo& status) { return status.EndTime <= now; }))
        UpdateIcon();
}

void FightInfo::Clear() {
    m_status.clear();
    UpdateIcon();
}

// A status whose item is unknown keeps its place, so its icon is a gap and the later ones don't
// move up.
void FightInfo::UpdateIcon() {
    for (int i = 0; i < kMostStatuses; ++i) {
        Sprite* icon = GetSprite_Statu_Object(i + 1);
        if (!icon) continue;
        const auto place = static_cast<std::size_t>(i);
        const CItemCommon* status =
            place < m_status.size() ? CItemDetail::GetTheItemDetail()->GetItemByID(m_status[place].StatuID)
                                    : nullptr;
        icon->Owner()->SetActive(status);
        if (status) icon->SetSpriteName(status->strIconInItemBag);
    }
}

void PlayerIcon::Show(const std::string& icon, std::int32_t nQuality) {
    Owner()->SetActive(true);
    if (Sprite* picture = Owner()->Get<Sprite>()) picture->SetSpriteName(icon);
    // Quality 4 gives "Icon_4"; zero or less leaves the frame without a sprite.
    if (Sprite* frame = GetIcon_qualityObject())
        frame->SetSpriteName(nQuality > 0 ? "Icon_" + std::to_string(nQuality) : "");
    ShowWidget(GetSkillZhuanShuObject(), false);
    ShowWidget(GetTexture_EffectObject(), false);
    ShowWidget(Getbase_lockObject(), false);
}

void PlayerIcon::ShowHero(std::int32_t nHeroID, std::int32_t nQuality) {
    const CHeroPair* row = CHeroTable::Instance()->GetHeroPair(nHeroID);
    // The table's quality stands in only when none was given; without a row the picture is empty.
    Show(row ? row->m_strIconFile : "", nQuality > 0 || !row ? nQuality : row->m_nQuality);
}

void PlayerIcon::ShowSkill(std::int32_t nSkillID, std::int32_t nHeroID) {
    const CItemCommon* skill = CItemDetail::GetTheItemDetail()->GetItemByID(nSkillID);
    // An unknown skill leaves the portrait as it was.
    if (!skill) return;
    Show(skill->strIconInItemBag, skill->ustLevel);
    const CMartialCheatsPair* manual = WQ_SkillTool::GetMijiCfgBySkill(skill->ustItemID);
    ShowWidget(GetSkillZhuanShuObject(),
               manual && manual->IsItAExclusiveSkillByHeroCsvID(static_cast<std::uint16_t>(nHeroID)));
    if (SceneObject* glow = skill->ucRedType != 0 ? GetTexture_EffectObject() : nullptr) {
        glow->SetActive(true);
        auto* effect = glow->GetOrAdd<UIEffectCtrl>();
        effect->UIEffectScale = Vec3(UICommon::GetEffectScaleValue(0.6f, 720, 1280));
        effect->Show(Cfg_Data::Instance()->GetMijiJingYanEffectResname(skill->ucRedType));
    }
    for (Tween* slide : Owner()->AllBelow<Tween>()) {
        // Rewound first, so that a second skill slides in from the start again.
        slide->ResetToBeginning();
        slide->PlayForward();
    }
}

void PlayerIcon::Clear(bool bLock) {
    Show("", 0);
    // After Show, which has just made the portrait active; otherwise an empty place would stay
    // visible.
    Owner()->SetActive(bLock);
    ShowWidget(Getbase_lockObject(), bLock);
}
