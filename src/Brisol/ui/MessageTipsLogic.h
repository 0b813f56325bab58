#pragma once
#include <deque>
#include <string>

#include "Brisol/tables/eString_client_EnumType.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/MessageTipsUI.h"

/// Short floating texts with which every feature reports a result or a refusal, one each 0.4 s.
class MessageTipsLogic : public LogicOf<MessageTipsLogic, MessageTipsUI> {
public:
    enum class ETipsListType {
        eType_Normal,
        eType_Delay_Fight /* waits until no battle is replayed */,
        eType_Max
    };

    /// Shows a text if there are windows to show it in; an empty one shows nothing.
    static void Tip(const std::string& strText) {
        if (MessageTipsLogic* tips = GetInstance()) tips->ShowTips(strText);
    }
    /// The text of that number.
    static void Tip(eString_client_EnumType text);
    /// What a battle has brought is told when the player has seen it.
    static void TipAfterFight(const std::string& strText);
    /// The text may hold colour markup. Tips wait while a map is loading.
    void ShowTips(const std::string& strText, ETipsListType eType = ETipsListType::eType_Normal);
    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    void StarShowTips(const std::string& strText);
    /// The newest lies lowest, the others make room for it.
    void PileUp(float seconds);

    static constexpr float m_fHoldShowTime = 1, m_fShowSpeed = 0.4f;
    static constexpr std::size_t kMostTips = 6;

    std::deque<Ref<SceneObject>> m_lstItem;  // the oldest first
    std::deque<std::string> m_lstTipsInfo, m_lstTipsInfoDelay_Fight;
    float m_fCurShowHoldTime = 0;
};
