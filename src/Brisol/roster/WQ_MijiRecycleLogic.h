#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/roster/WQ_MijiRecycleUI.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Miji_Recycle;

/// Gives up to eight manuals away for martial points, one piece of each place in the bag.
class WQ_MijiRecycleLogic : public LogicOf<WQ_MijiRecycleLogic, WQ_MijiRecycleUI> {
public:
    void ShowRecycle();
    void OpenFor(std::int32_t) override { ShowRecycle(); }
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    static constexpr std::size_t kSlots = 8;
    static constexpr int kQualities = 5;
    /// By unique id; 0 for an empty place. What has left the bag stays until its place is filled anew.
    using Picks = std::array<std::int64_t, kSlots>;

    /// What can be given away, the best first.
    static std::vector<const CCharItem*> Manuals();
    bool IsPicked(std::int64_t onlyId) const;
    void ClickRecycleItem(std::size_t slot);
    void ShowSelector(std::size_t slot);
    void Evt_SelectMaterialClick(SceneObject* row);
    void Button_AutoFillOnButtonClick(SceneObject*);
    void Button_StartRecycleOnButtonClick(SceneObject*);
    void Send(const Picks& picks);
    void OnRecycle(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Miji_Recycle& message);

    Picks m_picks{};
    std::size_t m_current = 0;                             // the place that the list is for
    std::array<bool, kQualities> m_qualities{true, true};  // that the one-tap choice takes
};
