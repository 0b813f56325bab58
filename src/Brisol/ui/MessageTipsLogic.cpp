/*
 * Queues short texts and turns them into floating copies of a template. ShowTips puts a text in
 * the normal queue or in the one that waits for the end of a fight; UpdateUI, run every frame,
 * moves texts between the queues, takes the next due one and lets StarShowTips build its tip.
 * PlaceTip looks for a spot clear of buttons and popups, and PileUp lifts older tips above the
 * newest. The tips on screen are kept oldest first, and PileUp relies on that order.
 */
#include "Brisol/ui/MessageTipsLogic.h"

#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Tween.h"

static constexpr int kMargin = 56;           // of the plate, left and right together
static constexpr std::size_t kMostSeen = 3;  // older ones would hide what they speak of

/// Colours in texts are dark, for paper: on the plate the same ones are light.
static std::string OnPlate(std::string text) {
    // Of the six digits only the first of each pair is changed, as it carries the weight: it is
    // halved and moved to the upper half, 8 to f. [B22222] becomes [d29292], and 00 becomes 80.
    // Markup of another length, such as [-], stays.
    constexpr std::string_view kDigits = "0123456789abcdef";
    constexpr std::size_t kCode = 6;
    for (std::size_t at = text.find('['); at != text.npos; at = text.find('[', at + 1)) {
        if (at + kCode + 1 >= text.size() || text[at + kCode + 1] != ']') continue;
        for (std::size_t i = at + 1; i <= at + kCode; i += 2)
            if (const std::size_t digit = kDigits.find(static_cast<char>(text[i] | 0x20));
                digit != kDigits.npos)
                text[i] = kDigits[8 + digit / 2];
    }
    return text;
}

/// The popup that asks or shows something now, or none.
static const Panel* OpenPopup() {
    // A popup counts only while no page has a greater depth; at equal depth it still does.
    const Panel *popup = Backdrop::HighestPanel(false), *page = Backdrop::HighestPanel();
    return popup && page && page->Depth() > popup->Depth() ? nullptr : popup;
}

/// What the popup covers, its shade excepted.
static std::vector<Rect> PartsOf(const Panel* popup, const SceneObject& panel) {
    // Widgets at least this high are taken for the shade. Those under a nested panel are left out
    // too, and no popup gives an empty list, which covers nothing.
    constexpr float kWholeScreen = 1200;
    std::vector<Rect> parts;
    if (popup)
        for (const Widget* widget : popup->Owner()->AllBelow<Widget>())
            if (const Rect rect = widget->RectIn(panel);
                widget->Owner()->GetAbove<Panel>() == popup && rect.height < kWholeScreen)
                parts.push_back(rect);
    return parts;
}

/// How far above its usual place a tip lies so that it covers no button that a finger may want now, and
/// nothing of a popup if there is room beside it.
static float ClearOfWindows(const SceneObject& panel) {
    constexpr float kWidth = 560, kHeight = 44, kRise = 16, kWholeScreen = 300;
    // In order of preference, the usual place first. The tested area is 60 high, from step - 38 to
    // step + 22, so neighbouring steps touch without overlapping. A button in the middle from -10
    // to 30 rules out 0 and 60, and the tip goes to 120.
    constexpr float kSteps[] = {0, 60, 120, 180, 240, -60, -120, 300};
    std::vector<Rect> buttons;
    for (const Button* button : Canvas::Get().Root().AllBelow<Button>()) {
        const Widget* area = button->Owner()->Get<Widget>();
        const Rect rect = area ? area->RectIn(panel) : Rect{};
        // The steps reach from -158 to 322, so buttons outside this somewhat wider band can't be
        // covered.
        const bool isNear = rect.Top() > -200 && rect.y < 360 && rect.height < kWholeScreen;
        // A button that something else hides from the finger isn't picked at its own place and
        // needs no room.
        if (isNear && button->Enabled() && Finger::PickedAt(*button->Owner()) == button->Owner())
            buttons.push_back(rect);
    }
    const auto covers = [](float step, const std::vector<Rect>& parts) {
        const Rect tip{-kWidth / 2, step - kHeight / 2 - kRise, kWidth, kHeight + kRise};
        return std::ranges::any_of(parts, [&tip](const Rect& part) {
            const Rect both = Intersect(tip, part);
            return both.width > 0 && both.height > 0;
        });
    };
    const std::vector<Rect> popup = PartsOf(OpenPopup(), panel);
    for (const float step : kSteps)
        if (!covers(step, popup) && !covers(step, buttons)) return step;
    // With no spot free of both, parts of the popup may be covered, but still no button. If that
    // fails too, the usual place has to do.
    for (const float step : kSteps)
        if (!covers(step, buttons)) return step;
    return 0;
}

static void PlaceTip(const MessageTipsUI& ui, SceneObject& tip) {
    tip.SetPosition(ui.GetAnimationObject()->Position() +
                    Vec3(0, ClearOfWindows(*ui.GetPanel_MessageTipsObject()), 0));
}

void MessageTipsLogic::InitData() {
    // The template itself stays hidden; StarShowTips switches each copy on.
    if (SceneObject* model = GetUI()->GetAnimationObject()) model->SetActive(false);
}

void MessageTipsLogic::Tip(eString_client_EnumType text) {
    Tip(UICommon::GetString(text));
}

void MessageTipsLogic::TipAfterFight(const std::string& strText) {
    using enum ETipsListType;
    if (MessageTipsLogic* tips = GetInstance())
        tips->ShowTips(strText, BattleState::IsFight ? eType_Delay_Fight : eType_Normal);
}

void MessageTipsLogic::ShowTips(const std::string& strText, ETipsListType eType) {
    // A text that finds the normal queue empty is due at the next update that doesn't wait; those
    // queued behind it follow 0.4 s apart.
    if (m_lstTipsInfo.empty()) m_fCurShowHoldTime = m_fHoldShowTime;
    if (eType == ETipsListType::eType_Normal) m_lstTipsInfo.push_back(strText);
    if (eType == ETipsListType::eType_Delay_Fight) m_lstTipsInfoDelay_Fight.push_back(strText);
    if (!IsShow()) SetVisible(true);
}

// In the last frame.
static bool s_isFight = false;
static const void* s_popup = nullptr;

void MessageTipsLogic::UpdateUI(const FrameTime& time) {
    // They lie neither over what one reads of monsters nor over the start of a fight, nor are they lost
    // between two maps.
    const Logic* monsters = FindLogic(eUI_WQ_Fight_MonsterInfo);
    const bool waits =
        (monsters && monsters->IsShow()) || GameMain::GetInstance()->GetGameState() == eGameState::eLoading;
    // True only in the first frame of a fight. It is worked out before the return for waiting, so
    // that a fight which begins meanwhile isn't missed.
    const bool beginsFight = !std::exchange(s_isFight, BattleState::IsFight) && s_isFight;
    if (SceneObject* panel = GetUI() ? GetUI()->GetPanel_MessageTipsObject() : nullptr)
        panel->SetActive(!waits);
    if (beginsFight) {
        auto& later = m_lstTipsInfoDelay_Fight;
        // Texts not yet shown go before those already delayed, which keeps them first when the
        // fight is over.
        later.insert(later.begin(), m_lstTipsInfo.begin(), m_lstTipsInfo.end());
        m_lstTipsInfo.clear();
    }
    if (beginsFight || !IsShow()) {  // what was cut off doesn't go on beside the next one
        for (const Ref<SceneObject>& tip : m_lstItem) SceneObject::Destroy(tip);
        m_lstItem.clear();
    }
    if (waits) return;
    // What is still read makes room for a popup that has just opened.
    const Panel* popup = OpenPopup();
    // Only the newest tip is placed anew, and only when another popup appears, not when one
    // closes. PileUp takes its height from there and brings the others after it.
    if (std::exchange(s_popup, popup) != popup && popup && !m_lstItem.empty() && m_lstItem.back())
        PlaceTip(*GetUI(), *m_lstItem.back());
    m_fCurShowHoldTime += static_cast<float>(time.realDelta);
    PileUp(static_cast<float>(time.realDelta));
    if (!m_lstTipsInfo.empty() && m_fCurShowHoldTime >= m_fHoldShowTime * m_fShowSpeed) {
        const std::string text = std::move(m_lstTipsInfo.front());
        m_lstTipsInfo.pop_front();
        StarShowTips(text);
        m_fCurShowHoldTime = 0;
    }
    if (BattleState::IsFight) return;
    // Outside a fight the delayed texts join the end of the normal queue and keep its pace from
    // the next frame on.
    for (std::string& text : m_lstTipsInfoDelay_Fight) m_lstTipsInfo.push_back(std::move(text));
    m_lstTipsInfoDelay_Fight.clear();
}

void MessageTipsLogic::PileUp(float seconds) {
    constexpr float kGap = 6, kQuickness = 20;  // units; how much of the way in a second
    // With five tips the two oldest are hidden. The sum on the left avoids a subtraction that
    // would wrap around for fewer than three.
    for (std::size_t i = 0; i + kMostSeen < m_lstItem.size(); ++i)
        if (m_lstItem[i]) m_lstItem[i]->SetActive(false);
    // The newest tip is its own target and so stays where it is; each older one aims above the
    // paper of the one before.
    float y = m_lstItem.empty() || !m_lstItem.back() ? 0 : m_lstItem.back()->Position().y;
    for (auto tip = m_lstItem.rbegin(); tip != m_lstItem.rend(); ++tip) {
        const Sprite* paper = *tip ? (*tip)->GetBelow<Sprite>() : nullptr;
        if (!paper) continue;
        Vec3 position = (*tip)->Position();
        // A share of the remaining way, a third at 60 frames a second. The limit of 1 keeps a
        // frame longer than 0.05 s from overshooting.
        position.y += (y - position.y) * std::min(1.0f, kQuickness * seconds);
        (*tip)->SetPosition(position);
        y += static_cast<float>(paper->Height()) + kGap;
    }
}

void MessageTipsLogic::StarShowTips(const std::string& strText) {
    if (strText.empty() || !GetUI()) return;
    if (!IsShow()) SetVisible(true);
    // Makes room beforehand, so that with the new tip there are at most six.
    while (m_lstItem.size() >= kMostTips) {
        SceneObject::Destroy(m_lstItem.front());
        m_lstItem.pop_front();
    }
    SceneObject *parent = GetUI()->GetPanel_MessageTipsObject(), *model = GetUI()->GetAnimationObject();
    if (!parent || !model) return;
    SceneObject* tip = SceneObject::AddChild(parent, *model);
    tip->SetActive(true);
    PlaceTip(*GetUI(), *tip);
    Label* label = tip->GetBelow<Label>();
    if (!label) {
        SceneObject::Destroy(tip);
        return;
    }
    label->SetText(OnPlate(strText));
    // Measured after the text is set: words 200 wide get a plate of 256.
    if (Sprite* paper = tip->GetBelow<Sprite>())
        paper->SetSize(static_cast<int>(label->PrintedSize().x) + kMargin, paper->Height());
    if (auto* animation = tip->GetBelow<ClipAnimation>()) {
        animation->SetEnabled(true);
        animation->PlayForward();
    }
    m_lstItem.push_back(tip);
}
