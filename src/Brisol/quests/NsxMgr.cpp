/*
 * Runs the guide scripts of quests. OnQuestChanged finds the script for a quest's new state, and
 * RunScript reads it line by line as plain calls that fill m_dicNsxData with sequences of events.
 * One event is current, named by m_unNowNID and m_unNowNEID; ShowNow shows it through GuideLogic,
 * and a click on its end control makes UIEvent_ClickUI go on to the next.
 */
#include "Brisol/quests/NsxMgr.h"

#include "Brisol/config/GameLuaMgr.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UIMessageManager.h"
#include "Brisol/ui/WindowTurns.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Panel.h"

namespace {

// Must keep the order of Nsx_EvType: Arguments::Type turns the index found here into the value.
constexpr std::string_view kTypeNames[] = {
    "Nev_LeftTopArrow",     "Nev_LeftBottomArrow",  "Nev_RightTopArrow",     "Nev_RightBottomArrow",
    "Nev_MiddleScreenText", "Nev_Anim_ClickHand",   "Nev_Anim_CirclingHand", "Nev_Anim_SlideHand",
    "Nev_Anim_DragItem",    "Nev_RoadLead_GoFront",
};

/// The arguments of a call, one after the other. A bad one makes the call a bad one.
class Arguments {
public:
    explicit Arguments(std::string_view text) : m_left(Trim(text)) {}

    // Text stands in quotes and may contain commas, but no quote, as the next one ends it. For
    // "ab", 3 the closing quote is at 3, so two characters are taken and Skip(4) goes on to the 3.
    std::string Text() {
        const std::size_t end = m_left.starts_with('"') ? m_left.find('"', 1) : std::string_view::npos;
        if (end == std::string_view::npos) return m_good = false, "";
        const std::string text(m_left.substr(1, end - 1));
        Skip(end + 1);
        return text;
    }
    template <typename T>
    T Number() {
        return Checked(ParseNumber<T>(Word()));
    }
    bool Bool() { return Checked(ParseBool(Word())); }
    Nsx_EvType Type() {
        const std::string_view word = Word();
        const auto found = std::find(std::begin(kTypeNames), std::end(kTypeNames), word);
        m_good &= found != std::end(kTypeNames);
        return static_cast<Nsx_EvType>(found - std::begin(kTypeNames));
    }
    Vec2 Place() {
        const auto x = Number<float>();
        return {x, Number<float>()};
    }
    bool AreGood() const { return m_good && m_left.empty(); }

private:
    template <typename T>
    T Checked(std::optional<T> value) {
        // After a bad value, reading goes on with a default one, so a call can read all its
        // arguments and ask AreGood once.
        m_good &= value.has_value();
        return value.value_or(T{});
    }
    std::string_view Word() {
        const std::size_t end = std::min(m_left.find(','), m_left.size());
        const std::string_view word = Trim(m_left.substr(0, end));
        Skip(end);
        return word;
    }
    void Skip(std::size_t length) {
        m_left = Trim(m_left.substr(length));
        if (m_left.empty()) return;
        // What is left must be a comma with something after it, so a trailing comma makes the call
        // a bad one.
        m_good &= m_left[0] == ',' && m_left.size() > 1;
        m_left = Trim(m_left.substr(1));
    }

    std::string_view m_left;
    bool m_good = true;
};

}  // namespace

// Quest 12 in state -1 has the script quest12_-1.lua.
std::string NsxTriggerTerm::ScriptOf(std::int32_t quest, std::int32_t state) {
    return "quest" + std::to_string(quest) + "_" + std::to_string(state) + ".lua";
}

SceneObject* NsxEvent::UIObj() {
    // A target found earlier is kept while it is active; otherwise it is looked up again by name,
    // and with it the parent and depth that End puts back.
    if ((goUIObj && goUIObj->ActiveInHierarchy()) || strTarUIObjName.empty()) return goUIObj.Get();
    goUIObj = Finger::Find(strTarUIObjName);
    goMasterObjTransform = goUIObj ? goUIObj->Parent() : nullptr;
    UIObjPanelDepth = goUIObj ? goUIObj->GetBelow<Panel>(true) : nullptr;
    nUIObjPanelDepth = UIObjPanelDepth ? UIObjPanelDepth->Depth() : 0;
    return goUIObj.Get();
}

void NsxEvent::End() const {
    if (!goUIObj) return;
    if (goMasterObjTransform && goUIObj->Parent() != goMasterObjTransform.Get())
        goUIObj->SetParent(goMasterObjTransform.Get());
    if (UIObjPanelDepth) UIObjPanelDepth->SetDepth(nUIObjPanelDepth);
}

NsxMgr* NsxMgr::GetInstance() {
    static auto* const m_instance = new NsxMgr;
    return m_instance;
}

bool NsxMgr::Call(std::string_view line) {
    const std::size_t open = line.find('(');
    if (open == std::string_view::npos || !line.ends_with(')')) return false;
    const std::string_view name = Trim(line.substr(0, open));
    // Takes what lies between the brackets: NsxLua_Exec(1, 2) has 17 characters and its bracket at
    // 11, which leaves the four from 12 on.
    Arguments in(line.substr(open + 1, line.size() - open - 2));
    const auto nid = in.Number<std::uint32_t>();
    if (name == "NsxLua_AddEvent") {
        if (in.AreGood()) NsxLua_AddEvent(nid);
        return in.AreGood();
    }
    const auto neid = in.Number<std::uint32_t>();
    if (name == "NsxLua_AddEventStep") {
        // Read in statements of their own, as C++ doesn't fix the order in which the arguments of
        // one call are evaluated.
        const bool forcibly = in.Bool();
        const std::string target = in.Text(), end = in.Text();
        const auto sound = static_cast<eSound_Type>(in.Number<std::int32_t>());
        if (in.AreGood()) NsxLua_AddEventStep(nid, neid, forcibly, target, end, sound);
    } else if (name == "NsxLua_AddEventStepEvType") {
        const auto slot = in.Number<std::uint8_t>();
        const Nsx_EvType type = in.Type();
        const std::string tips = in.Text();
        const Vec2 offset = in.Place(), textOffset = in.Place();
        if (in.AreGood()) NsxLua_AddEventStepEvType(nid, neid, slot, type, tips, offset, textOffset);
    } else if (name == "NsxLua_Exec") {
        if (in.AreGood()) NsxLua_Exec(nid, neid);
    } else {
        return false;
    }
    return in.AreGood();
}

// A line is a whole call, a comment or blank. A bad line is logged and the rest still runs.
void NsxMgr::RunScript(std::string_view script) {
    for (std::string_view line : Split(script, '\n')) {
        line = Trim(line);
        if (!line.empty() && !line.starts_with("--") && !Call(line))
            DebugCustom::LogError("NsxMgr: no call: " + std::string(line));
    }
}

void NsxMgr::OnQuestChanged(std::int32_t quest, std::int32_t state) {
    // A change of the quest ends what its last script was showing, even if the new state has no
    // script.
    if (m_quest == quest) InitNowExec();
    const Bytes* script = GameULuaMgr::Instance()->GetLua(NsxTriggerTerm::ScriptOf(quest, state));
    if (!script) return;
    RunScript(DecodeText(*script));
    m_quest = quest;
}

NsxEvent* NsxMgr::Find(std::uint32_t nid, std::uint32_t neid) {
    const auto sequence = m_dicNsxData.find(nid);
    if (sequence == m_dicNsxData.end()) return nullptr;
    const auto event = sequence->second.m_dicNsxEvent.find(neid);
    return event == sequence->second.m_dicNsxEvent.end() ? nullptr : &event->second;
}
// The first sequence with an id stays; adding it again changes nothing and returns false.
bool NsxMgr::AddNsxData(const NsxData& sequence) {
    return m_dicNsxData.try_emplace(sequence.unNID, sequence).second;
}
const NsxData* NsxMgr::GetNsxData(std::uint32_t unNID) const {
    const auto found = m_dicNsxData.find(unNID);
    return found == m_dicNsxData.end() ? nullptr : &found->second;
}

void NsxMgr::NsxLua_AddEvent(std::uint32_t unNID) {
    AddNsxData({unNID});
}

// The sequence must have been added before, or the step is dropped. An event id already there
// keeps its first event.
void NsxMgr::NsxLua_AddEventStep(std::uint32_t unNID, std::uint32_t unNEID, bool bForcibly,
                                 std::string strTarUIObjName, std::string strEndEventObjName,
                                 eSound_Type emSound) {
    const auto sequence = m_dicNsxData.find(unNID);
    if (sequence == m_dicNsxData.end()) return;
    NsxEvent event{bForcibly, unNEID, std::move(strTarUIObjName), std::move(strEndEventObjName), emSound};
    event.UIObj();
    sequence->second.m_dicNsxEvent.try_emplace(unNEID, std::move(event));
}

void NsxMgr::NsxLua_AddEventStepEvType(std::uint32_t unNID, std::uint32_t unNEID, std::size_t slot,
                                       Nsx_EvType emEvType, std::string strTips, Vec2 offset,
                                       Vec2 textOffset) {
    NsxEvent* event = Find(unNID, unNEID);
    if (event && slot < event->arrEvType.size())
        event->arrEvType[slot] = {emEvType, std::move(strTips), offset, textOffset};
}

void NsxMgr::InitNowExec() {
    m_unNowNID = m_unNowNEID = 0;
    m_quest = 0;
    GuideLogic* window = GuideLogic::GetInstance();
    // The window closes only if m_isShown says that a script's event is in it; one that a guide
    // has opened stays.
    if (std::exchange(m_isShown, false) && window) window->SetVisible(false);
}

void NsxMgr::ExecNsx(std::uint32_t unNID, std::uint32_t unNEID) {
    m_unNowNID = m_unNowNEID = 0;
    const NsxEvent* event = Find(unNID, unNEID);
    if (!event) {
        const std::string nid = "NsxMgr: NID[" + std::to_string(unNID) + "]";
        const bool known = m_dicNsxData.contains(unNID);
        DebugCustom::LogError(nid + (known ? " NEID[" + std::to_string(unNEID) + "]" : "") + " not find");
        return;
    }
    m_unNowNID = unNID;
    m_unNowNEID = unNEID;
    // If it can't be shown yet, it stays current and GuideData's checks try again.
    ShowNow();
}

// On false, GuideData closes the window if a script's event is in it. A target in the scene isn't
// tested for what covers it. An event already showing gives true without a new sound or drawing.
bool NsxMgr::ShowNow() {
    NsxEvent* event = Find(m_unNowNID, m_unNowNEID);
    GuideLogic* window = GuideLogic::GetInstance();
    if (!event || !window || WindowTurns::IsBusy() || BattleState::IsFight) return false;
    SceneObject* target = event->UIObj();
    if (!target || !(GuideLogic::IsInScene(*target) || GuideLogic::CanBePressed(*target, {}))) return false;
    if (m_isShown && window->IsShow()) return true;
    if (event->emSound != eSound_Type{}) GameLogicManager::GetInstance()->AutoSound(event->emSound);
    // m_heard keeps the ids of objects already listened to, so an event shown twice, or a target
    // that is its own end control, gets one handler.
    for (SceneObject* object : {target, Finger::Find(event->strEndEventObjName)})
        if (object && m_heard.insert(object->InstanceId()).second)
            UIMessageManager::GetInstance()->AddClickNotify(object, {this, &NsxMgr::OnClick});
    m_isShown = true;
    window->ShowEvent(*target, *event, [control = Ref<SceneObject>(target)] {
        if (control)
            GameLogicManager::GetInstance()->SimulationButtonEventFromGameObject(control.Get(), "Click",
                                                                                 true);
    });
    return true;
}

void NsxMgr::OnClick(SceneObject* object) {
    UIEvent_ClickUI(object->Name());
}

// Expects events numbered from 1 without gaps: with three of them, the click that ends event 3
// gives 4, which is more than the size, and the sequence is over. Names are compared without
// regard to case.
void NsxMgr::UIEvent_ClickUI(std::string_view strName) {
    const NsxEvent* event = Find(m_unNowNID, m_unNowNEID);
    if (!event || LowerCase(event->strEndEventObjName) != LowerCase(strName)) return;
    // Copied because InitNowExec clears them. Without m_quest put back, a later change of the
    // quest wouldn't end the rest of the sequence.
    const std::uint32_t nid = m_unNowNID, next = m_unNowNEID + 1;
    const std::int32_t quest = m_quest;
    event->End();
    InitNowExec();
    if (next > m_dicNsxData[nid].m_dicNsxEvent.size()) return;
    m_quest = quest;
    ExecNsx(nid, next);
}
