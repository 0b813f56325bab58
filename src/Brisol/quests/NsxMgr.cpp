#include "Brisol/quests/NsxMgr.h"

#include "Brisol/quests/GuideLogic.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UIMessageManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Text.h"
#include "platform/ui/Finger.h"

NsxMgr* NsxMgr::GetInstance() {
    static auto* const m_instance = new NsxMgr;
    return m_instance;
}

NsxMgr::Event* NsxMgr::Find(std::uint32_t nid, std::uint32_t neid) {
    const auto sequence = m_dicNsxData.find(nid);
    if (sequence == m_dicNsxData.end()) return nullptr;
    const auto event = sequence->second.find(neid);
    return event == sequence->second.end() ? nullptr : &event->second;
}

void NsxMgr::NsxLua_AddEvent(std::uint32_t unNID) {
    m_dicNsxData.try_emplace(unNID);
}

void NsxMgr::NsxLua_AddEventStep(std::uint32_t unNID, std::uint32_t unNEID, bool bForcibly,
                                 std::string strTarUIObjName, std::string strEndEventObjName,
                                 eSound_Type emSound) {
    const auto sequence = m_dicNsxData.find(unNID);
    if (sequence != m_dicNsxData.end())
        sequence->second.try_emplace(
            unNEID, Event{bForcibly, std::move(strTarUIObjName), std::move(strEndEventObjName), emSound, {}});
}

void NsxMgr::NsxLua_AddEventStepEvType(std::uint32_t unNID, std::uint32_t unNEID, std::size_t slot,
                                       Nsx_EvType emEvType, std::string strTips, Vec2 offset,
                                       Vec2 textOffset) {
    Event* event = Find(unNID, unNEID);
    if (event && slot < kPresentations)
        event->presentations[slot] = {emEvType, std::move(strTips), offset, textOffset};
}

void NsxMgr::NsxLua_Exec(std::uint32_t unNID, std::uint32_t unNEID) {
    m_unNowNID = m_unNowNEID = 0;
    const Event* event = Find(unNID, unNEID);
    if (!event) {
        const std::string nid = "NsxMgr: NID[" + std::to_string(unNID) + "]";
        const bool known = m_dicNsxData.contains(unNID);
        DebugCustom::LogError(nid + (known ? " NEID[" + std::to_string(unNEID) + "]" : "") + " not find");
        return;
    }
    m_unNowNID = unNID;
    m_unNowNEID = unNEID;
    Show(*event);
}

void NsxMgr::Show(const Event& event) {
    GuideLogic* window = GuideLogic::GetInstance();
    SceneObject* target = event.target.empty() ? nullptr : Finger::Find(event.target);
    if (event.sound != eSound_Type{}) GameLogicManager::GetInstance()->AutoSound(event.sound);
    if (!window || !target) return;
    CGuideStepCfgPair look;
    const Widget* widget = target->Get<Widget>();
    look.m_vecSize = widget ? Vec3(widget->Width(), widget->Height(), 0) : Vec3(100, 100, 0);
    look.m_bShowBg = event.forcibly;
    for (const Presentation& one : event.presentations) {
        if (one.type == Nsx_EvType::Nev_Max) continue;
        look.m_strTips += (look.m_strTips.empty() ? "" : "\n") + one.tips;
        look.m_vecPos = Vec3(one.offset + one.textOffset, 0);
        look.m_nShowGuild = one.type == Nsx_EvType::Nev_RightTopArrow ? 1 : 2;
    }
    for (SceneObject* object : {target, Finger::Find(event.endName)})
        if (object && m_heard.insert(object->InstanceId()).second)
            UIMessageManager::GetInstance()->AddClickNotify(object, {this, &NsxMgr::OnClick});
    window->ShowGroup(*target, look, [control = Ref<SceneObject>(target)] {
        if (control)
            GameLogicManager::GetInstance()->SimulationButtonEventFromGameObject(control.Get(), "Click",
                                                                                 true);
    });
}

void NsxMgr::OnClick(SceneObject* object) {
    UIEvent_ClickUI(object->Name());
}

void NsxMgr::UIEvent_ClickUI(std::string_view strName) {
    const Event* event = Find(m_unNowNID, m_unNowNEID);
    if (!event || LowerCase(event->endName) != LowerCase(strName)) return;
    if (GuideLogic* window = GuideLogic::GetInstance()) window->SetVisible(false);
    if (m_unNowNEID < m_dicNsxData[m_unNowNID].size()) return NsxLua_Exec(m_unNowNID, m_unNowNEID + 1);
    m_unNowNID = m_unNowNEID = 0;
}
