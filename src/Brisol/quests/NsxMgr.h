#pragma once
#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "platform/Math.h"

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
    Nev_Anim_DragItem,
    Nev_RoadLead_GoFront,
    Nev_Max,
};

/// Guides that a script describes, beside those of the tables: sequences of steps, numbered from 1. A step
/// points at a widget and ends when the player clicks the one that it names.
///     NsxMgr& guides = *NsxMgr::GetInstance();
///     guides.NsxLua_AddEvent(1);
///     guides.NsxLua_AddEventStep(1, 1, true, "WQ_GameMain/Button_Pack", "Button_Pack", {});
///     guides.NsxLua_AddEventStepEvType(1, 1, 0, Nsx_EvType::Nev_LeftTopArrow, "打开背包", {0, 120}, {});
///     guides.NsxLua_Exec(1, 1);
class NsxMgr {
public:
    static constexpr std::size_t kPresentations = 2;  // of each step

    static NsxMgr* GetInstance();

    /// Nothing happens for numbers that exist already, nor for a step of a sequence that doesn't.
    void NsxLua_AddEvent(std::uint32_t unNID);
    /// `bForcibly`: everything else is out of reach.
    void NsxLua_AddEventStep(std::uint32_t unNID, std::uint32_t unNEID, bool bForcibly,
                             std::string strTarUIObjName, std::string strEndEventObjName,
                             eSound_Type emSound);
    void NsxLua_AddEventStepEvType(std::uint32_t unNID, std::uint32_t unNEID, std::size_t slot,
                                   Nsx_EvType emEvType, std::string strTips, Vec2 offset, Vec2 textOffset);
    /// Begins with a step, in place of the one that runs.
    void NsxLua_Exec(std::uint32_t unNID, std::uint32_t unNEID);

    /// The player has clicked a widget of that name, in whatever letter case.
    void UIEvent_ClickUI(std::string_view strName);

    /// 0 when nothing runs.
    std::uint32_t NowNID() const { return m_unNowNID; }
    std::uint32_t NowNEID() const { return m_unNowNEID; }

private:
    struct Presentation {
        Nsx_EvType type = Nsx_EvType::Nev_Max;
        std::string tips;
        Vec2 offset{0}, textOffset{0};
    };
    struct Event {
        bool forcibly = false;
        std::string target, endName;
        eSound_Type sound{};
        Presentation presentations[kPresentations];
    };
    Event* Find(std::uint32_t nid, std::uint32_t neid);
    void Show(const Event& event);
    void OnClick(SceneObject* object);

    std::map<std::uint32_t, std::map<std::uint32_t, Event>> m_dicNsxData;
    std::set<std::int32_t> m_heard;  // widgets whose clicks come here
    std::uint32_t m_unNowNID = 0, m_unNowNEID = 0;
};
