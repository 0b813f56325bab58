#pragma once
#include "Brisol/roster/MingGeIntensifyPanel.h"
#include "Brisol/roster/WQ_Hero_MingGeUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
struct CMingGe_wqPair;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_MingGeBag;
struct Msg_S_C_Ack_Tovu_MingGeMosaic;
struct Msg_S_C_Ack_Tovu_MingGeUpLevel;
struct SHeroMingGe;

/// The eight fate stones that a hero wears: puts them in, exchanges them, takes them out.
class WQ_Hero_MingGeLogic : public LogicOf<WQ_Hero_MingGeLogic, WQ_Hero_MingGeUI> {
public:
    void ShowHeroMingGe(std::int64_t heroOnlyId);
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void CheckAlert() override;

    // For its panel.

    /// Null when the player has no such hero any more.
    const CHero* Hero() const;
    /// The socket that was tapped last, 0 to 7.
    std::int32_t Socket() const { return m_socket; }

protected:
    void InitData() override;

private:
    const SHeroMingGe* Stone() const;
    void ClosePanels();
    void RefreshSockets(const CHero& hero);
    void RefreshCurMingGe();
    bool IsHaveProIndex(const CHero& hero, const CMingGe_wqPair& stone) const;
    void RefreshMingGeSelect();
    void ShowSelect(bool replaces);
    void ButtonClick(std::int32_t socket);
    void Evt_SelectMingGeClick(SceneObject* row);
    void Button_EquipOnButtonClick(SceneObject*);
    void Button_XieXiaOnButtonClick(SceneObject*);
    void Button_GetMingGeOnButtonClick(SceneObject*);
    void OnMosaic(const MsgHeader& header, const Msg_S_C_Ack_Tovu_MingGeMosaic& message);
    void OnUpLevel(const MsgHeader& header, const Msg_S_C_Ack_Tovu_MingGeUpLevel& message);
    void OnBag(const MsgHeader& header, const Msg_S_C_Ack_Tovu_MingGeBag& message);

    MingGeIntensifyPanel m_intensify{*this};
    std::int64_t m_hero = 0;
    std::int32_t m_socket = 0;
    std::int32_t m_stone = 0;  // chosen in the list, by id
    bool m_replaces = false;   // the list is for a socket that isn't free
};
