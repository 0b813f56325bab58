#pragma once
#include "Brisol/home/WQ_Home_PracticeUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Practice_Log;
struct Practice_Hero;

/// A hero withdraws with a stick of incense and comes back with experience. It takes an hour of real time, in
/// which the player may be away.
class WQ_Home_PracticeLogic
    : public LogicOf<WQ_Home_PracticeLogic, WQ_Home_PracticeUI, eUI_WQ_Home_Practice> {
public:
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    void Refresh() override;
    void RefreshTime() override;
    bool HasAlert() const override { return GetShowType() == EShowType::eType_Ending; }
    void OnCharacterChanged() override;

protected:
    void InitData() override;

private:
    enum class EShowType { eType_Select, eType_Practicing, eType_Ending };
    EShowType GetShowType() const;
    const Practice_Hero& GetRecord() const;
    /// Learns when the practice of the record ends, at its first sight: the beginner's quest, which makes it
    /// short, may move on meanwhile.
    void Follow();

    /// Of the practice, or what the player has chosen.
    std::int64_t CurHeroID() const;
    std::uint16_t CurElixirID() const;
    void ShowHero(const CHero* hero);
    void ShowElixir(std::uint16_t itemID, const CHero* hero);
    void ShowResult();
    /// What one practice brings, without and with the elixir's share.
    static std::pair<std::int64_t, std::int64_t> CalcExp(std::int32_t level, std::int32_t sumXiuWei,
                                                         std::uint16_t itemID);

    void ShowHeroes();
    void ShowElixirs();
    void OpenSelector(bool heroes);
    static std::vector<std::uint16_t> OwnedElixirs();
    static std::uint16_t AutoSelectElixir();

    template <typename T>
    void OnRecord(const MsgHeader&, const T& answer);
    void OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_Practice_Log& answer);

    void Button_HeroInfoOnButtonClick(SceneObject*);
    void Button_ElixirInfoOnButtonClick(SceneObject*);
    void Button_StartOnButtonClick(SceneObject*);
    void Button_SelectOnButtonClick(SceneObject*);
    void Button_CloseSelectorOnButtonClick(SceneObject*);
    void Button_ResultOkOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Evt_SelectHeroClick(SceneObject* rowOrIcon);
    void Evt_SelectElixirClick(SceneObject* row);
    void Evt_SelectElixirIconClick(SceneObject* icon);

    // Chosen, and looked at in the selector.
    std::int64_t m_heroID = 0, m_shownHeroID = 0;
    std::uint16_t m_elixirID = 0, m_shownElixirID = 0;
    bool m_choosesHero = false;
    std::int64_t m_start = 0, m_end = 0;  // of the practice that is followed, server time
    bool m_counts = false;                // its end was waited for: the server is asked for the result
};
