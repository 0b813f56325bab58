/*
 * Lets the player arrange the squad on a local copy and sends that copy to the server when the
 * window closes or OK is clicked. Taps and drags change the ids in WQ_HeroBattleData, and Refresh
 * then redraws the places and the hero list from them. GameHeroMgr holds the heroes and the squad
 * that the copy is compared with before sending. After a send, m_waits keeps a reopened window
 * from reloading the squad too early. Places count from 0 in the data and from 1 in the widget
 * names and in the level table.
 */
#include "Brisol/roster/WQ_HeroBattleLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_HeroBattleData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"

using enum eString_client_EnumType;

namespace {

// Has to match the five HeroBattlePos widgets, numbered 1 to 5.
constexpr std::int32_t kSeats = 5;

WQ_HeroBattleData& Squad() {
    return *WQ_HeroBattleData::GetInstance();
}
GameHeroMgr& Heroes() {
    return *GameHeroMgr::GetInstance();
}
// Null for an empty place as well as for an id that no held hero has. The seat isn't checked here,
// so callers must stay within 0 to 4.
const CHero* HeroAt(std::int32_t seat) {
    const std::int64_t id = Squad().GetBattleHeroIDsList()[static_cast<std::size_t>(seat)];
    return id > 0 ? Heroes().FindHero(id) : nullptr;
}
/// How many heroes may fight at the main hero's level.
std::int32_t OpenSeats() {
    // Without a main hero there is no level to go by, so every place counts as locked. The table's
    // answer is capped at kSeats: if it gave 6, the result would still be 5.
    const CHero* main = Heroes().GetMainHero();
    return main ? std::min(SystemCommon::Instance()->GetMaxFightHero(main->GetLevel()), kSeats) : 0;
}
// The level table counts places from 1: seat 1, the second place, asks for index 2.
std::string LockText(std::int32_t seat) {
    return UICommon::GetString(eEnumType_WQ_BookStore_UnlockLv,
                               SystemCommon::Instance()->GetFightLevelByIndex(seat + 1));
}

/// No picture hides the widget.
void SetPicture(Sprite* sprite, const std::string& name) {
    if (sprite && !name.empty()) sprite->SetSpriteName(name);
    ShowWidget(sprite, !name.empty());
}
std::string IconOf(const CHero& hero) {
    const CHeroPair* row = CHeroTable::Instance()->GetHeroPair(hero.HeroID());
    return row ? row->m_strIconFile : std::string();
}
std::string FrameOf(const CHero& hero) {
    // Frames exist here for qualities 1 to 7 and others are pulled to the nearest end: 0 gives
    // Icon_1, 9 gives Icon_7.
    return "Icon_" + std::to_string(std::clamp(hero.GetQuality(), 1, 7));
}
std::string WeaponOf(const CHero& hero) {
    return LogicCommon::GetEquipTypePicBg(hero.GetEquipIDByPart(enumTovu_Equip::eWeaponPart));
}

}  // namespace

void HeroBattlePosCtrl::InitData(const CHero* hero, std::int32_t nIndex) {
    // A place shows one of three things: a hero, the add sign, or the level that unlocks it. A
    // hero wins over the lock, so one who stands on a locked place stays visible.
    const bool locked = nIndex >= OpenSeats();
    SetPicture(Getbase_iconObject(), hero ? IconOf(*hero) : "");
    SetPicture(Getbase_typeObject(), hero ? WeaponOf(*hero) : "");
    SetPicture(Getbase_qualityObject(), hero ? FrameOf(*hero) : "Icon_1");
    ShowWidget(Getbase_addObject(), !hero && !locked);
    SetText(GetLabel_lockTipsObject(), LockText(nIndex));
    ShowWidget(GetLabel_lockTipsObject(), !hero && locked);
    // An empty place can't be dragged, but it can still be dropped on.
    Owner()->GetOrAdd<DragItem>()->SetEnabled(hero != nullptr);
    const std::string effect =
        hero ? SystemCommon::Instance()->GetTianShuEffCfg(hero->m_HeroInfo.sTianShu.byLevel).strEffIcon
             : std::string();
    if (SceneObject* glow = GetTexture_EffectObject()) {
        // Cells are filled again at each refresh, so the glow must be switched off when the new
        // hero has no effect, or the previous one would stay lit.
        glow->SetActive(!effect.empty());
        glow->GetOrAdd<UIEffectCtrl>()->Show(effect);
    }
}

void WQ_HeroBattleItemCtrl::InitData(const CHero& hero, bool bFights, bool bSelect) {
    // Kept as an id, not a pointer, so that a later click looks the hero up again and finds
    // nothing if it has gone.
    OnlyID = hero.OnlyID();
    SetPicture(Getbase_iconObject(), IconOf(hero));
    SetPicture(Getbase_qualityObject(), FrameOf(hero));
    SetPicture(GetSprite_EquipTypeObject(), WeaponOf(hero));
    SetText(GetLabel_NameObject(), LogicCommon::GetHeroName(hero));
    SetText(GetLabel_LevelObject(), std::to_string(hero.GetLevel()));
    SetText(GetLabel_BattleNumObject(), LogicCommon::FormatCommonNumString(hero.GetFight()));
    SetText(GetLabel_StateObject(), LogicCommon::FormatHealthStatus(hero.GetHealth()));
    ShowWidget(GetSprite_BattleTypeObject(), bFights);
    ShowWidget(GetSprite_SelObject(), bSelect);
}

void WQ_HeroBattleLogic::InitData() {
    for (std::int32_t seat = 1; seat <= kSeats; ++seat) {
        Button* button = GetUI()->GetHeroBattlePosObject(seat);
        if (!button) continue;
        BindClick(button, &WQ_HeroBattleLogic::HeroShangZhenOnButtonClick);
        // The same handler serves all places. It works out both ends of the drag by comparing
        // scene objects.
        UIMessageManager::GetInstance()->AddDragEndNotify(
            button->Owner(), {this, &WQ_HeroBattleLogic::HeroShangZhenOnDragEnd});
    }
    OnClick(GetUI()->GetButton_OKObject(), [this](SceneObject*) { StartReqSaveHeroBattle(); });
    OnClick(GetUI()->GetButton_CloseObject(), [this](SceneObject*) { SetVisible(false); });
}

bool WQ_HeroBattleLogic::HasAlert() const {
    return Heroes().GetMainHero() && Squad().GetFightHeroCount() < OpenSeats();
}

void WQ_HeroBattleLogic::SetVisible(bool bShow) {
    // Saves while the window still counts as shown, so hiding a closed window sends nothing.
    if (!bShow && IsShow()) StartReqSaveHeroBattle();
    if (bShow) {
        // Not while the server still thinks about the last one.
        if (m_waits <= 0) Squad().UpdateBattleHeroPos();
        // Sorted on opening only, so the rows keep their order while the player taps through them.
        if (!IsShow()) m_order.Sort();
        // Forgets a first tap from the last visit; otherwise a single tap after reopening could
        // take a hero out.
        m_selected = 0;
    }
    Logic::SetVisible(bShow);
    if (bShow && GetUI() && GetUI()->GetGrid_HeroListObject())
        UICommon::ResetPosition_ScrollViewInParent(GetUI()->GetGrid_HeroListObject()->Owner());
}

void WQ_HeroBattleLogic::OnCharacterChanged() {
    // The wait belonged to the previous character. Left running, it would keep the next opening
    // from loading the new character's squad.
    m_waits = 0;
    m_order.Sort();
}

void WQ_HeroBattleLogic::UpdateUI(const FrameTime& time) {
    m_waits = std::max(0.0, m_waits - time.realDelta);
}

void WQ_HeroBattleLogic::StartReqSaveHeroBattle() {
    constexpr double kLongest = 5;
    const CHero* main = Heroes().GetMainHero();
    const GameHeroMgr::Squad& squad = Squad().GetBattleHeroIDsList();
    // A squad without the main hero is never sent, nor is one that equals the squad GameHeroMgr
    // holds.
    if (!GameMain::m_GameMainPlayer || !main || !Squad().IsBattleHero(main->OnlyID()) ||
        squad == Heroes().GetBattleHeroList())
        return;
    Send(Msg_C_S_Req_Tovu_Hero_Battle{squad});
    // For these seconds SetVisible keeps the local arrangement, since the list it would reload
    // from may still be the old one.
    m_waits = kLongest;
}

void WQ_HeroBattleLogic::Refresh() {
    if (!GetUI()) return;
    RefreshBattleHeroList();
    RefreshHeroList();
}

void WQ_HeroBattleLogic::RefreshBattleHeroList() const {
    std::int64_t power = 0;
    std::int32_t count = 0;
    for (std::int32_t seat = 0; seat < kSeats; ++seat) {
        // Runs over locked places too, so that each cell is redrawn. The total below is of the
        // heroes found, and the count is shown against all five places, as in 2/5, even if fewer
        // are open.
        const CHero* hero = HeroAt(seat);
        if (Button* button = GetUI()->GetHeroBattlePosObject(seat + 1))
            button->Owner()->GetOrAdd<HeroBattlePosCtrl>()->InitData(hero, seat);
        if (!hero) continue;
        power += hero->GetFight();
        ++count;
    }
    SetText(GetUI()->GetLabel_BattleNumObject(), LogicCommon::FormatCommonNumString(power));
    SetText(GetUI()->GetLabel_HeroNumObject(), FormatText("{0}/{1}", count, kSeats));
}

void WQ_HeroBattleLogic::RefreshHeroList() {
    // The pointers are used for this one fill; cells keep just the hero's id.
    const std::vector<CHero*> heroes = m_order.Heroes();
    FillList<WQ_HeroBattleItemCtrl>(
        GetUI()->GetGrid_HeroListObject(), GetUI()->GetWQ_HeroBattleItemObject(), heroes.size(),
        [this](WQ_HeroBattleItemCtrl& cell) {
            BindClick(&cell, &WQ_HeroBattleLogic::HeroBattleItemOnButtonClick);
        },
        [&](WQ_HeroBattleItemCtrl& cell, std::size_t i) {
            const std::int64_t id = heroes[i]->OnlyID();
            cell.InitData(*heroes[i], Squad().IsBattleHero(id), id == m_selected);
        });
}

void WQ_HeroBattleLogic::TakeOut(const CHero& hero) {
    constexpr eString_client_EnumType kTapAgain{1358};
    if (hero.IsMainHero()) return MessageTipsLogic::Tip(eEnumType_HeroBattleMain);
    // Both taps must hit the same hero, on its place or in the list. For hero 7, the first tap
    // sets m_selected to 7 and m_leaves to true, and the second removes it. A tap on hero 9 in
    // between moves the question to 9. A hero just put in is selected with m_leaves false, so its
    // next tap counts as the first.
    if (m_leaves && m_selected == hero.OnlyID()) {
        Squad().DelBattleHeroInfo(hero.OnlyID());
        m_selected = 0;
    } else {
        m_selected = hero.OnlyID();
        MessageTipsLogic::Tip(UICommon::GetString(kTapAgain, LogicCommon::GetHeroName(hero)));
    }
    m_leaves = m_selected != 0;
    Refresh();
}

void WQ_HeroBattleLogic::HeroBattleItemOnButtonClick(SceneObject* cell) {
    const auto* row = cell->Get<WQ_HeroBattleItemCtrl>();
    const CHero* hero = row ? Heroes().FindHero(row->OnlyID) : nullptr;
    if (!hero || !Heroes().GetMainHero()) return;
    if (Squad().IsBattleHero(hero->OnlyID())) return TakeOut(*hero);
    const std::int32_t seat = Squad().GetEmptyIndex();
    // Both tests are needed: open places may be used up while locked ones are still empty. With
    // three open and three heroes in, the count refuses a fourth although GetEmptyIndex may find a
    // place.
    if (Squad().GetFightHeroCount() >= OpenSeats() || seat < 0) {
        constexpr eString_client_EnumType kOpensLater{1610};
        if (OpenSeats() > 1) return MessageTipsLogic::Tip(eEnumType_NoMoreHeroPos);
        return MessageTipsLogic::Tip(  // nobody may go for who comes: the main hero has to stay
            UICommon::GetString(kOpensLater, SystemCommon::Instance()->GetFightLevelByIndex(2)));
    }
    Squad().SetBattleHeroInfo(seat, hero->OnlyID());
    m_selected = hero->OnlyID();
    m_leaves = false;
    Refresh();
}

void WQ_HeroBattleLogic::HeroShangZhenOnButtonClick(SceneObject* seat) {
    for (std::int32_t i = 0; i < kSeats; ++i) {
        const Button* button = GetUI()->GetHeroBattlePosObject(i + 1);
        if (!button || button->Owner() != seat) continue;
        // An occupied place acts like that hero's row in the list; an empty one just explains
        // itself.
        if (const CHero* hero = HeroAt(i)) return TakeOut(*hero);
        return MessageTipsLogic::Tip(
            i < OpenSeats() ? UICommon::GetString(eEnumType_WQ_Hero_Practice_Condition_Err1) : LockText(i));
    }
}

void WQ_HeroBattleLogic::HeroShangZhenOnDragEnd(SceneObject* dragged, SceneObject* seat) {
    std::int32_t from = -1, to = -1;
    for (std::int32_t i = 0; i < kSeats; ++i) {
        const Button* button = GetUI()->GetHeroBattlePosObject(i + 1);
        if (button && button->Owner() == dragged) from = i;
        if (button && button->Owner() == seat) to = i;
    }
    // A drop outside the places leaves to at -1 and changes nothing.
    if (from < 0 || to < 0 || from == to) return;
    if (to >= OpenSeats()) return MessageTipsLogic::Tip(LockText(to));
    // Copied before writing, so the second write still has the id that the first one replaced.
    // Dropping on an empty place moves the hero, as the empty id goes back to where it came from.
    const GameHeroMgr::Squad squad = Squad().GetBattleHeroIDsList();
    Squad().SetBattleHeroInfo(from, squad[static_cast<std::size_t>(to)]);
    Squad().SetBattleHeroInfo(to, squad[static_cast<std::size_t>(from)]);
    Refresh();
}
