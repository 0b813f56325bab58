#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "platform/Math.h"
#include "platform/Object.h"

class Panel;
class SceneObject;
enum class eSound_Type : std::int32_t;

/// How a step points at its widget.
enum class Nsx_EvType : std::int32_t {
    Nev_LeftTopArrow,
    Nev_LeftBottomArrow,
    Nev_RightTopArrow,
    Nev_RightBottomArrow,
    Nev_MiddleScreenText,
    Nev_Anim_ClickHand,
    Nev_Anim_CirclingHand,
    Nev_Anim_SlideHand,
    Nev_Anim_DragItem,  // from the widget to the offset
    Nev_RoadLead_GoFront,
    Nev_Max,
};

struct NsxEvent_Type {
    Nsx_EvType emEvType = Nsx_EvType::Nev_Max;
    std::string strTips;
    Vec2 VE3_NsxPosOff{0};           // from the widget
    Vec2 VE3_NsxTextChildPosOff{0};  // of the words, from there
};

/// A step.
struct NsxEvent {
    static constexpr std::size_t gByEvTypeCount = 2;

    bool bForcibly = false;  // everything else is out of reach
    std::uint32_t unNEID = 0;
    std::string strTarUIObjName, strEndEventObjName;
    eSound_Type emSound{};
    std::array<NsxEvent_Type, gByEvTypeCount> arrEvType{};

    /// What it points at, null for nothing. It is looked for by its name while it isn't known or can't be
    /// seen; its parent and the depth of its panel are remembered then.
    SceneObject* UIObj();
    /// It is over: what it has pointed at lies where it lay before.
    void End() const;

    Ref<SceneObject> goUIObj{}, goMasterObjTransform{};
    Ref<Panel> UIObjPanelDepth{};  // the first one of it
    int nUIObjPanelDepth = 0;
};

/// A sequence; its steps are numbered from 1.
struct NsxData {
    std::uint32_t unNID = 0;
    std::map<std::uint32_t, NsxEvent> m_dicNsxEvent{};
};

/// When a script begins: with a state of a quest, by which the script is named.
struct NsxTriggerTerm {
    static std::string ScriptOf(std::int32_t quest, std::int32_t state);
};

/// Guides that a script describes, beside those of the tables. A step points at a widget, or at something in
/// the scene, and ends when the player clicks the widget that it names. A script has a call in each line,
/// with texts in double quotes:
///     -- quest3033_1.lua
///     NsxLua_AddEvent(1)
///     NsxLua_AddEventStep(1, 1, true, "WQ_GameMain/Button_Pack", "Button_Pack", 0)
///     NsxLua_AddEventStepEvType(1, 1, 0, Nev_LeftTopArrow, "打开背包", 0, 0, 140, 130)
///     NsxLua_Exec(1, 1)
class NsxMgr {
public:
    static NsxMgr* GetInstance();

    /// Other lines are passed over with an error.
    void RunScript(std::string_view script);
    /// Runs the script of the quest's new state. What the last state has begun is over.
    void OnQuestChanged(std::int32_t quest, std::int32_t state);

    /// Nothing happens for numbers that exist already, nor for a step of a sequence that doesn't.
    void NsxLua_AddEvent(std::uint32_t unNID);
    void NsxLua_AddEventStep(std::uint32_t unNID, std::uint32_t unNEID, bool bForcibly,
                             std::string strTarUIObjName, std::string strEndEventObjName,
                             eSound_Type emSound);
    void NsxLua_AddEventStepEvType(std::uint32_t unNID, std::uint32_t unNEID, std::size_t slot,
                                   Nsx_EvType emEvType, std::string strTips, Vec2 offset, Vec2 textOffset);
    void NsxLua_Exec(std::uint32_t unNID, std::uint32_t unNEID) { ExecNsx(unNID, unNEID); }

    /// False when there is a sequence of that number.
    bool AddNsxData(const NsxData& sequence);
    /// Null for none.
    const NsxData* GetNsxData(std::uint32_t unNID) const;

    /// Begins with a step, in place of the one that runs.
    void ExecNsx(std::uint32_t unNID, std::uint32_t unNEID);
    /// Nothing runs any more.
    void InitNowExec();
    /// Shows the step that runs. False when there is none, or its widget can't be pressed now.
    bool ShowNow();
    /// The guide window points at its step.
    bool IsShown() const { return m_isShown; }
    /// Another guide takes the window. What runs goes on after it.
    void GiveWay() { m_isShown = false; }
    /// The player has clicked a widget of that name, in whatever letter case.
    void UIEvent_ClickUI(std::string_view strName);

    /// 0 when nothing runs.
    std::uint32_t NowNID() const { return m_unNowNID; }
    std::uint32_t NowNEID() const { return m_unNowNEID; }

private:
    NsxEvent* Find(std::uint32_t nid, std::uint32_t neid);
    bool Call(std::string_view line);
    void OnClick(SceneObject* object);

    std::map<std::uint32_t, NsxData> m_dicNsxData;
    std::set<std::int32_t> m_heard;  // widgets whose clicks come here
    std::uint32_t m_unNowNID = 0, m_unNowNEID = 0;
    std::int32_t m_quest = 0;  // whose script has begun what runs
    bool m_isShown = false;
};
