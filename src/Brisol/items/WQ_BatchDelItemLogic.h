#pragma once
#include <vector>

#include "Brisol/config/BatchDel.h"
#include "Brisol/items/WQ_BatchDelItemUI.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/ui/Logic.h"

/// Destroys many materials at once: the player chooses which, looks at the list and confirms it. The choice
/// is kept for the account.
class WQ_BatchDelItemLogic : public LogicOf<WQ_BatchDelItemLogic, WQ_BatchDelItemUI> {
public:
    /// The kinds of material that it destroys, by their stMaterialType.
    enum emBatchDelType { emZhuZao = 3, emDanYao = 5 };
    static bool IsKind(std::int32_t materialType) {
        return materialType == emZhuZao || materialType == emDanYao;
    }
    static constexpr std::size_t Max_Batch_Del_Item_Count = 50;

    void ShowBatchDelItem(emBatchDelType emType);

protected:
    void InitData() override;

private:
    void LoadOptions();
    template <typename Group>
    void ShowOptions(Grid* grid, const Group& group, void (WQ_BatchDelItemLogic::*onClick)(SceneObject*));
    template <typename Group>
    void Choose(SceneObject* toggle, Group& group, const std::string& key);
    void OnKind(SceneObject* toggle);
    void OnQuality(SceneObject* toggle);
    void OnItem(SceneObject* cell);
    /// The pieces in the bag that the options mean, the best first.
    std::vector<const CCharItem*> Find() const;
    void ShowListing(bool show);
    void Button_BatchDel_OptionOnButtonClick(SceneObject*);
    void Button_Confirm_BatchDelOnButtonClick(SceneObject*);
    void Button_CloseMake_OptionOnButtonClick(SceneObject*) { SetVisible(false); }
    void Button_CloseMake_ListingOnButtonClick(SceneObject*) { ShowListing(false); }

    emBatchDelType m_type = emZhuZao;
    BatchDel_ZhuZao m_levels;                                      // of forging materials
    BatchDel_DanYao m_herbs;                                       // of materials for pills
    BatchDel_CommonQuality m_quality;                              // of either, kept apart
    std::vector<std::pair<std::int64_t, std::uint16_t>> m_listed;  // unique ids, and how many were shown
};
