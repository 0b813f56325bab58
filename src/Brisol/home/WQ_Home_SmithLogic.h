#pragma once
#include "Brisol/home/CraftLogic.h"
#include "Brisol/home/WQ_Home_SmithUI.h"

struct Msg_S_C_Ack_Tovu_Result_Smith;

/// Forges equipment. All that it shares with the alchemy is in CraftLogic.
class WQ_Home_SmithLogic : public CraftWindow<WQ_Home_SmithLogic, WQ_Home_SmithUI, eUI_WQ_Home_Smith> {
public:
    WQ_Home_SmithLogic();
    void InitLogic(const std::string& strRootName) override;
    void OnCharacterChanged() override;

protected:
    void ShowRecipe(const SRecipeBook& book) override;
    std::vector<SCharItem> GetProducts() const override;
    bool MissesProducts() const override { return m_forged != GetJob().nStartTime; }

private:
    void OnForged(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Result_Smith& answer);
    void Button_SmeltOnButtonClick(SceneObject*);

    // The record tells only how many pieces there are.
    std::vector<SCharItem> m_cSmithItemsData;
    std::optional<std::int64_t> m_forged;  // when the batch began that they are from
};
