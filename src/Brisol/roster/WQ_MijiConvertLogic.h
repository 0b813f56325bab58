#pragma once
#include "Brisol/roster/ManualSlots.h"
#include "Brisol/roster/WQ_MijiConvertUI.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Convert_Miji;

/// Gives one manual for several others. The server opens it, for a row of the conversion table.
class WQ_MijiConvertLogic : public LogicOf<WQ_MijiConvertLogic, WQ_MijiConvertUI> {
public:
    void ShowConvertMiji(std::int32_t nConvertId);
    void OpenFor(std::int32_t argument) override { ShowConvertMiji(argument); }
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    void RefreshMijiInfo(const CMartialConvertPair& row);
    void ItemBaseIconOnButtonClick(SceneObject*);
    void Button_ConvertOnButtonClick(SceneObject*);
    /// All that can be chosen, above the one that shows.
    void ShowSheets();
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void OnConvert(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Convert_Miji& message);

    ManualSlots m_slots;
    std::int32_t m_row = 0;
};
