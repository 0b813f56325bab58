#pragma once
#include <array>

#include "Brisol/home/WQ_Home_SmeltUI.h"
#include "Brisol/tables/ItemCounts.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Smelt;
struct SCharItem;

/// Breaks up to eight pieces of equipment into materials.
class WQ_Home_SmeltLogic : public LogicOf<WQ_Home_SmeltLogic, WQ_Home_SmeltUI> {
public:
    void ClearSelectedItem() { m_selected = {}; }
    void SetVisible(bool bShow) override;
    /// With the piece in that place of the bag, counted from 1, in the furnace; 0 for an empty one.
    void OpenFor(std::int32_t place) override;
    void Refresh() override;
    void OnCharacterChanged() override { ClearSelectedItem(); }

protected:
    void InitData() override;

private:
    static constexpr std::int32_t kPlaces = 8;

    /// The equipment in the bag that is neither locked nor in the furnace, the least valuable first.
    std::vector<const SCharItem*> FindEquipment() const;
    bool IsSelected(std::int64_t onlyId) const;
    bool IsEmpty() const { return m_selected == std::array<std::int64_t, kPlaces>(); }
    ItemCounts CalcPreviewSmeltItem() const;
    void ShowPreview();
    void OnSmelt(const MsgHeader&, const Msg_S_C_Ack_Tovu_Smelt& answer);

    void Button_SmithItemOnButtonClick(SceneObject* cell);
    void Button_AutoFillOnButtonClick(SceneObject*);
    void Button_StartSmeltOnButtonClick(SceneObject*);
    void Button_SmithOnButtonClick(SceneObject*);
    void Evt_SelectMaterialClick(SceneObject* row);
    void Evt_SelectMaterialIconClick(SceneObject* icon);
    void Evt_SelectPreviewItemClick(SceneObject* cell);
    void Button_CloseSelectorOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::array<std::int64_t, kPlaces> m_selected{};  // unique ids, 0 in free places
    std::size_t m_place = 0;                         // for which a piece is being chosen
};
