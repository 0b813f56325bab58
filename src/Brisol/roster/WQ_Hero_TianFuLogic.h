#pragma once
#include "Brisol/roster/WQ_Hero_TianFuUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_TianFu;
struct Msg_S_C_Ack_Tovu_TianFu_Change;
struct Msg_S_C_Ack_Tovu_ZiZhi;

/// Aptitude and talents of a hero. Up to two talents can be kept while the others are drawn anew; the main
/// hero can exchange the one it was born with.
class WQ_Hero_TianFuLogic : public LogicOf<WQ_Hero_TianFuLogic, WQ_Hero_TianFuUI> {
public:
    void ShowHeroInfo(std::int64_t heroOnlyId);
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void UpdateUI(const FrameTime& time) override;

    enum emShowType {
        emShowMainPage,   // the talents
        emShowChagePage,  // what the main hero can have in place of one
    };
    emShowType CurShowType() const { return m_changing == 0 ? emShowMainPage : emShowChagePage; }

    bool IsLockTianFu(std::uint16_t talent) const;
    /// Whether the hero has a talent that can be drawn anew.
    static bool HeroCanResetTianFu(const CHero& hero);

protected:
    void InitData() override;

private:
    using Locks = std::array<std::uint16_t, 2>;
    /// The hero and what it keeps, as they are asked for.
    struct Draw {
        std::int64_t hero = 0;
        Locks locks{};
    };
    const CHero* Hero() const;
    std::uint16_t NowLockTFCount() const;
    void ForgetChoices();
    void RefreshCost();
    void RefreshTalents(const CHero& hero);
    void RefreshChange();
    void OnLock(SceneObject* button);
    void OnUnlock(SceneObject* button);
    void OnChange(SceneObject* button);
    void OnCandidate(SceneObject* row);
    /// False when there is nothing to repeat.
    bool ButtonReset();
    void Send(const Draw& draw);
    void Button_ChangeOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*);
    void Button_UseItemOnButtonClick(SceneObject*);
    void OnZiZhi(const MsgHeader& header, const Msg_S_C_Ack_Tovu_ZiZhi& message);
    void OnTianFu(const MsgHeader& header, const Msg_S_C_Ack_Tovu_TianFu& message);
    void OnTianFuChange(const MsgHeader& header, const Msg_S_C_Ack_Tovu_TianFu_Change& message);

    std::int64_t m_hero = 0;
    Locks m_locks{};  // talents that stay; 0 for a free place
    std::uint16_t m_changing = 0,
                  m_target = 0;  // the talent to exchange, while that page is open, and for what
    double m_wait = 0;           // seconds until the next draw
};
