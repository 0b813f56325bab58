#pragma once
#include "Brisol/items/WQ_Common_EquipUpgradeUI.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/ui/Logic.h"

struct CJingLian_wqPair;

/// Refines a piece of equipment, which lies in the bag or is worn by a hero. Where the main hero wears it, it
/// can also be strengthened and takes gems.
class WQ_Common_EquipUpgradeLogic : public LogicOf<WQ_Common_EquipUpgradeLogic, WQ_Common_EquipUpgradeUI> {
public:
    /// `heroOnlyId`: who wears it; 0 for the bag.
    void ShowEquipUpgrade(std::int64_t itemOnlyId, std::int64_t heroOnlyId);
    void Refresh() override;

    /// None when it is gone.
    static const CCharItem* FindEquip(std::int64_t itemOnlyId, std::int64_t heroOnlyId);

protected:
    void InitData() override;

private:
    /// What the next step takes; nothing without one.
    void ShowMaterials(const CJingLian_wqPair* step);
    void ShowAttributes(const CCharItem& item);
    /// Where the main hero wears it; none for other pieces.
    std::optional<std::size_t> Position(const CCharItem* item) const;
    /// Otherwise shows the ways to what is missing.
    static bool CanPay(std::uint32_t money, std::uint32_t silver);
    void ShowQiangHua(const CCharItem& item);
    /// `most`: as far as money and the player's level allow.
    void QiangHua(Button* button, bool most);
    void ShowGems(const CCharItem& item);
    void OnGem(SceneObject* cell);
    void SetGem(std::size_t position, std::size_t hole);
    void TakeGemOut(std::size_t position, std::size_t hole);
    void OnMaterial(SceneObject* cell);
    void Button_EquipUpgradeOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int64_t m_itemOnlyId = 0, m_heroOnlyId = 0;
    std::array<std::uint16_t, 2> m_materials{};  // in the cells; 0 for none
};
