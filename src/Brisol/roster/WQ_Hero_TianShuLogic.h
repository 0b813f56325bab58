#pragma once
#include "Brisol/roster/TianShuMovePanels.h"
#include "Brisol/roster/TianShuResetPanels.h"
#include "Brisol/roster/WQ_Hero_TianShuUI.h"
#include "Brisol/ui/Logic.h"

struct CTianShu_LvPair;
struct MsgHeader;
struct Msg_S_C_Ack_TianShu_Data;
struct STianShuData;

/// The heavenly book of a hero: studied until its level is full, then raised by a breakthrough. Further
/// panels tell of its moves, exchange them and give the book a name.
class WQ_Hero_TianShuLogic : public LogicOf<WQ_Hero_TianShuLogic, WQ_Hero_TianShuUI> {
public:
    void Show(std::int64_t heroOnlyId);
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void UpdateUI(const FrameTime& time) override;

    // For the panels.

    std::int64_t CurOnlyHeroID() const { return m_hero; }
    /// Null when the player has no such hero any more.
    const STianShuData* Book() const;
    /// What the table says of the book's level, or null.
    const CTianShu_LvPair* LevelRow() const;

protected:
    void InitData() override;

private:
    void RefreshGrowth(const STianShuData& book, const CTianShu_LvPair& level);
    void RefreshCost(const CTianShu_LvPair& level, bool full, bool highest);
    void RefreshAdvancedInfo();
    void ShowBaoJi(std::uint16_t row);
    void ZhaoShiClick(std::int32_t slot);
    /// Whether all three attributes have reached what the level gives: the next step is a breakthrough.
    bool IsFull() const;
    void UpLevel();
    void OnData(const MsgHeader& header, const Msg_S_C_Ack_TianShu_Data& message);

    TianShuMovePanels m_moves{*this};
    TianShuResetPanels m_reset{*this};
    std::int64_t m_hero = 0;
    double m_badge = 0;  // seconds that the badge is still to be seen
};
