/*
 * Runs the window of a hero's book: its growth in three attributes, the breakthrough to the next
 * level and the moves in its slots. Requests go out from clicks and carry only ids; nothing is
 * changed ahead of the answer. OnData stores the book it receives in the hero and then redraws the
 * window if it shows that hero. The lookups Book, LevelRow and IsFull read from the hero each
 * time, so the other methods see the new state at once. The parts m_moves and m_reset are set up,
 * refreshed and closed from here.
 */
#include "Brisol/roster/WQ_Hero_TianShuLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/TianShuTables.h"
#include "Brisol/ui/AgainButton.h"
#include "Brisol/ui/HeldButton.h"
#include "Brisol/ui/HelpTipsLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ui/Tween.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_Failed{1515}, kText_NoItem{1516};

using Answer = Msg_S_C_Ack_TianShu_Data;

// Slots count from 0 in the data, while the widgets count from 1, hence the slot + 1 wherever a
// widget is fetched.
constexpr int kSlots = enumZS_Pos4 + 1;

std::int64_t Owned(enUpdataType type) {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetData(type) : 0;
}
// Shows 50 of 200 as a quarter of the bar and "50/200" as text. A limit of 0 leaves the bar empty
// instead of dividing by it.
void SetBar(Slider* bar, Label* text, std::int32_t value, std::int32_t most) {
    if (bar) bar->SetValue(most > 0 ? static_cast<float>(value) / static_cast<float>(most) : 0);
    SetText(text, FormatText("{0}/{1}", value, most));
}
/// Lets a mark jump out of the paper.
void PopOut(SceneObject& mark) {
    constexpr float kSeconds = 0.25f;
    auto* tween = mark.GetOrAdd<TweenScale>();
    tween->from = Vec3(0);
    tween->to = Vec3(1);
    tween->seconds = kSeconds;
    // The tween stays on the mark after its first use and would then stand at its end, so it is
    // set back before it plays again.
    tween->ResetToBeginning();
    tween->PlayForward();
}

}  // namespace

void WQ_Hero_TianShuLogic::InitData() {
    const WQ_Hero_TianShuUI& ui = *GetUI();
    OnClick(ui.GetButton_CloseObject(), [this](SceneObject*) { SetVisible(false); });
    OnClick(ui.GetButton_HelpObject(), [](SceneObject*) {
        if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, eEnumType_TianShu_Help);
    });
    OnClick(ui.GetButton_CloseAdvancedInfoObject(),
            [this](SceneObject*) { ShowWidget(GetUI()->GetPanel_AdvancedInfoObject(), false); });
    for (int slot = 0; slot < kSlots; ++slot) {
        const auto i = static_cast<std::size_t>(slot);
        OnClick(ui.GetZhaoShiObject(slot + 1), [this, slot](SceneObject*) { ZhaoShiClick(slot); });
        // The handlers fetch the book at the time of the click, so they show the moves it has then
        // and not those of the first setup.
        OnClick(ui.GetCurSkill_ZhaoShiObject(slot + 1), [this, i](SceneObject*) {
            if (const STianShuData* book = Book())
                m_moves.ShowSkillInfo(book->bySkillID[i], book->byLevel, true);
        });
        OnClick(ui.GetReplaceSkill_ZhaoShiObject(slot + 1), [this, i](SceneObject*) {
            if (const STianShuData* book = Book())
                m_moves.ShowSkillInfo(book->byReserveID[i], book->byLevel, true);
        });
    }
    OnClick(ui.GetButton_UpLevelObject(), [this](SceneObject*) { UpLevel(); });
    constexpr float kRepeat = 0.5f;
    // Holding the button repeats the training until all three attributes are full, then stops
    // without sending, so a hold never slides into a breakthrough. Pressing it anew when full
    // sends one request and ends there.
    HeldButton::Add(ui.GetButton_UpLevelObject(), kRepeat, [this](bool first) {
        const bool full = IsFull();  // a breakthrough takes something else: one at most
        if (first || !full) UpLevel();
        return !full;
    });
    m_moves.InitData();
    m_reset.InitData();
    OnAnswer<&WQ_Hero_TianShuLogic::OnData>(this);
}

// Points into the hero's own record, so it sees what OnData writes. Null when the hero isn't
// found.
const STianShuData* WQ_Hero_TianShuLogic::Book() const {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(m_hero);
    return hero ? &hero->m_HeroInfo.sTianShu : nullptr;
}
// Null without a hero or without a row for the level. A result therefore also means that Book()
// has one, which Refresh and RefreshAdvancedInfo rely on.
const CTianShu_LvPair* WQ_Hero_TianShuLogic::LevelRow() const {
    const STianShuData* book = Book();
    return book ? CTianShu_LvTable::Instance()->GetTianShu_LvPair(book->byLevel) : nullptr;
}
// All three attributes must have reached the limit of the level; one that is a single point short
// is enough for false. Without a level row it is false as well.
bool WQ_Hero_TianShuLogic::IsFull() const {
    const STianShuData* book = Book();
    const CTianShu_LvPair* level = LevelRow();
    return level && book->ustAtt >= level->m_nAttMax && book->ustDef >= level->m_nDefMax &&
           book->ustHp >= level->m_nHpMax;
}

void WQ_Hero_TianShuLogic::Show(std::int64_t heroOnlyId) {
    // Set before the window is shown, so that whatever showing it sets off already works with the
    // new hero.
    m_hero = heroOnlyId;
    SetVisible(true);
}

// Closing also closes the parts that lie over the window, so none of them reappears at the next
// opening.
void WQ_Hero_TianShuLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!GetUI() || bShow) return;
    m_moves.Close();
    m_reset.Close();
    ShowWidget(GetUI()->GetPanel_AdvancedInfoObject(), false);
    ShowWidget(GetUI()->GetSprite_BaoJiObject(), false);
}

void WQ_Hero_TianShuLogic::Refresh() {
    const STianShuData* book = Book();
    const CTianShu_LvPair* level = LevelRow();
    if (!GetUI() || !level) return;
    // A book that hasn't been named gets the default name.
    SetText(GetUI()->GetLabel_NameObject(),
            book->szName.empty() ? UICommon::GetString(eEnumType_TianShu_Name) : std::string(book->szName));
    SetText(GetUI()->GetLabel_LevelObject(), UICommon::GetString(eEnumType_TianShu_LevelTips, book->byLevel));
    RefreshGrowth(*book, *level);
    ShowWidget(GetUI()->GetButton_ResetUIObject(),
               book->byLevel >= SystemCommon::Instance()->nTianShu_OpenReset);
    // The control for a move is added to its button the first time and reused afterwards.
    for (int slot = 0; slot < kSlots; ++slot)
        if (const Button* move = GetUI()->GetZhaoShiObject(slot + 1))
            move->Owner()->GetOrAdd<ZhaoShiCtrl>()->InitData(book->bySkillID[static_cast<std::size_t>(slot)],
                                                             book->byLevel, slot, true);
    m_reset.Refresh();
}

// At the highest level there is nothing left to train, so the button and the bars give way to the
// totals and the mark for the maximum.
void WQ_Hero_TianShuLogic::RefreshGrowth(const STianShuData& book, const CTianShu_LvPair& level) {
    const WQ_Hero_TianShuUI& ui = *GetUI();
    const bool full = IsFull(), highest = book.byLevel >= CTianShu_LvTable::Instance()->GetLevelMax();
    SetText(ui.GetLabel_LevelProObject(), UICommon::GetString(eEnumType_TianShu_LevelProTips, book.byLevel));
    SetBar(ui.GetSlider_HpObject(), ui.GetLabel_HpVarObject(), book.ustHp, level.m_nHpMax);
    SetBar(ui.GetSlider_AttObject(), ui.GetLabel_AttVarObject(), book.ustAtt, level.m_nAttMax);
    SetBar(ui.GetSlider_DefObject(), ui.GetLabel_DefVarObject(), book.ustDef, level.m_nDefMax);
    SetText(ui.GetLabel_HpMaxObject(), std::to_string(level.m_nTotalHp));
    SetText(ui.GetLabel_AttMaxObject(), std::to_string(level.m_nTotalAtt));
    SetText(ui.GetLabel_DefMaxObject(), std::to_string(level.m_nTotalDef));
    // The same button trains or breaks through, depending on whether the attributes are full.
    SetText(ui.GetLabel_UpLvBtnNameObject(),
            UICommon::GetString(full ? eEnumType_TianShu_TuPo : eEnumType_TianShu_CanWu));
    ShowWidget(ui.GetButton_UpLevelObject(), !highest);
    ShowWidget(ui.GetPanel_BaseProObject(), !highest);
    ShowWidget(ui.GetPanel_ProMaxObject(), highest);
    ShowWidget(ui.GetSprite_MaxObject(), highest);
    RefreshCost(level, full, highest);
}

// Shows what the player owns and what the next step costs. While the attributes aren't full that
// is the price of training, then the price of the breakthrough; with a full book at the highest
// level neither is shown.
void WQ_Hero_TianShuLogic::RefreshCost(const CTianShu_LvPair& level, bool full, bool highest) {
    const std::int64_t powder = Owned(TYPE_CharAttr_LingGuangSan), stones = Owned(TYPE_CharAttr_PoZhangShi);
    SetText(GetUI()->GetLabel_LgsObject(), std::to_string(powder));
    SetText(GetUI()->GetLabel_PzsObject(), std::to_string(stones));
    SetCostText(GetUI()->GetLabel_CanWuObject(), powder, level.m_ConsumeItem.nItemCnt);
    SetCostText(GetUI()->GetLabel_TuPoObject(), stones, level.m_ThroughItem.nItemCnt);
    ShowWidget(GetUI()->GetLabel_CanWuObject(), !full);
    ShowWidget(GetUI()->GetLabel_TuPoObject(), full && !highest);
}

// One request serves both training and breakthrough. The cost isn't checked here: a lack of items
// comes back as a result that OnData turns into a tip.
void WQ_Hero_TianShuLogic::UpLevel() {
    AskServer(GetUI()->GetButton_UpLevelObject(), Msg_C_S_Req_TianShu_UpLevel{m_hero});
}

// A slot with a move shows its details. An empty one asks for a move if the book has reached the
// level that opens the slot, and otherwise the click does nothing.
void WQ_Hero_TianShuLogic::ZhaoShiClick(std::int32_t slot) {
    const STianShuData* book = Book();
    if (!book) return;
    if (const std::uint8_t move = book->bySkillID[static_cast<std::size_t>(slot)]; move != 0)
        m_moves.ShowSkillInfo(move, book->byLevel, true);
    else if (book->byLevel >= SystemCommon::Instance()->GetTianShuOpenLevelByIndex(slot))
        AskServer(GetUI()->GetZhaoShiObject(slot + 1),
                  Msg_C_S_Req_TianShu_Reset{true, m_hero, static_cast<std::uint8_t>(slot)});
}

void WQ_Hero_TianShuLogic::OnData(const MsgHeader&, const Answer& message) {
    // Comes first so that refusals, which return early below, update the interface too.
    UIUpdate::NeedUpdateUI();
    if (message.byResult == Answer::emRE_Fail) return MessageTipsLogic::Tip(kText_Failed);
    if (message.byResult == Answer::emRE_NotItem) return MessageTipsLogic::Tip(kText_NoItem);
    // Results from this value on bring nothing to store, so the hero's book stays as it is.
    if (message.byResult >= Answer::emRE_Other) return;
    CHero* hero = HeroOfAnswer("Ack_TianShu_Data", message.n64HeroOnlyID);
    if (!hero) return;
    constexpr eString_client_EnumType kGains[] = {eEnumType_BaseProperty_PhyAtt,
                                                  eEnumType_BaseProperty_PhyDef, eEnumType_BaseProperty_HP};
    // The index counts from 1 in the order of kGains: 3 reads entry 2, the HP. An index of 0 or
    // above 3 gives no tip, and neither does a gain of 0.
    if (message.ustAddVar != 0 && message.byIndex >= 1 && message.byIndex <= std::size(kGains))
        MessageTipsLogic::Tip(UICommon::GetString(kGains[message.byIndex - 1u], message.ustAddVar));
    // Stored before the check for the window, so the hero is up to date even when the window is
    // closed or shows another one.
    hero->m_HeroInfo.sTianShu = message.sData;
    if (!IsShow() || message.n64HeroOnlyID != m_hero) return;
    Refresh();
    // Compares with the reserve of a fresh book, so it is true once at least one reserve move
    // differs from its default.
    const bool hasDrawn = message.sData.byReserveID != STianShuData{}.byReserveID;
    if (hasDrawn && IsPartShown(GetUI()->GetPanel_ResetInfoObject()))
        AgainButton::Rest(GetUI()->GetButton_ResetObject());
    // Works only after the new book is stored, because it takes the level just reached from there.
    if (message.byResult == Answer::emRE_TuPo) RefreshAdvancedInfo();
    ShowBaoJi(message.ustBlCsvID);
}

// Shows by how much a training was multiplied. A row number that isn't in the table means there is
// nothing to show. Another hit while the badge is visible starts its second over.
void WQ_Hero_TianShuLogic::ShowBaoJi(std::uint16_t row) {
    const CTianShu_BlPair* multiplier = CTianShu_BlTable::Instance()->GetTianShu_BlPair(row);
    Sprite* badge = GetUI()->GetSprite_BaoJiObject();
    if (!multiplier || !badge) return;
    constexpr double kSeconds = 1;
    m_badge = kSeconds;
    badge->SetSpriteName(multiplier->m_strIcon);
    if (SceneObject* times = badge->Owner()->Child("Times"))
        SetText(times->Get<Label>(), FormatText("×{0}", multiplier->m_nProportion));
    ShowWidget(badge, true);
    PopOut(*badge->Owner());
}
void WQ_Hero_TianShuLogic::UpdateUI(const FrameTime& time) {
    // Once the time is used up this returns at once, so the badge is hidden a single time: 0.01
    // left minus a frame of 0.02 gives -0.01, and the next frame stops here.
    if (m_badge <= 0 || !IsShow()) return;
    m_badge -= time.delta;
    if (m_badge <= 0) ShowWidget(GetUI()->GetSprite_BaoJiObject(), false);
}

void WQ_Hero_TianShuLogic::RefreshAdvancedInfo() {
    const WQ_Hero_TianShuUI& ui = *GetUI();
    const STianShuData* book = Book();
    const CTianShu_LvPair* level = LevelRow();
    if (!level) return;
    ShowWidget(ui.GetPanel_AdvancedInfoObject(), true);
    // The book already has the new level, so the old one is reckoned back: after reaching 5 it
    // shows 4 and 5.
    SetText(ui.GetLabel_Old_LevelObject(), UICommon::GetString(eEnumType_NeedLevel, book->byLevel - 1));
    SetText(ui.GetLabel_New_LevelObject(), UICommon::GetString(eEnumType_NeedLevel, book->byLevel));
    // Both columns use the row of the level just reached: the total as it stands, and the total
    // plus what this level can add. A total of 300 with a limit of 50 shows 300 and 350.
    SetText(ui.GetLabel_Old_HpObject(), std::to_string(level->m_nTotalHp));
    SetText(ui.GetLabel_Old_AttObject(), std::to_string(level->m_nTotalAtt));
    SetText(ui.GetLabel_Old_DefObject(), std::to_string(level->m_nTotalDef));
    SetText(ui.GetLabel_New_HpObject(), std::to_string(level->m_nTotalHp + level->m_nHpMax));
    SetText(ui.GetLabel_New_AttObject(), std::to_string(level->m_nTotalAtt + level->m_nAttMax));
    SetText(ui.GetLabel_New_DefObject(), std::to_string(level->m_nTotalDef + level->m_nDefMax));
    // The moves that have risen with the book, and the slot that has opened.
    bool any = false;
    for (int slot = 0; slot < kSlots; ++slot) {
        const Button* cell = ui.GetNew_ZhaoShiObject(slot + 1);
        if (!cell) continue;
        const std::uint8_t id = book->bySkillID[static_cast<std::size_t>(slot)];
        const CTianShu_ZSPair* move = id != 0 ? CTianShu_ZSTable::Instance()->GetTianShu_ZSPair(id) : nullptr;
        cell->Owner()->GetOrAdd<ZhaoShiCtrl>()->InitData(id, book->byLevel, slot, true);
        // A move is new if it rises at this level. An empty slot must open at exactly this level;
        // with >= every empty slot opened earlier would be announced again.
        const bool isNew = id != 0
                               ? move && move->IsUpLevel(book->byLevel)
                               : SystemCommon::Instance()->GetTianShuOpenLevelByIndex(slot) == book->byLevel;
        ShowWidget(cell->Owner(), isNew);
        any |= isNew;
    }
    // With no move risen and no slot opened, the whole section is hidden rather than left empty.
    ShowWidget(ui.GetPanel_AdvUpInfoObject(), any);
    if (ui.GetSprite_AdvancedObject()) PopOut(*ui.GetSprite_AdvancedObject()->Owner());
}
