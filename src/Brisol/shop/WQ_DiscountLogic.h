#pragma once
#include <vector>

#include "Brisol/shop/WQ_DiscountUI.h"
#include "Brisol/ui/Logic.h"

struct CDiscount_wqPair;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Discount;

/// Packs of several things at a good price: some each day, some each week, and one for each level that the
/// player reaches, which is offered for a while only.
class WQ_DiscountLogic : public LogicOf<WQ_DiscountLogic, WQ_DiscountUI> {
public:
    enum class EShowType { eType_Day, eType_Week, eType_Level };

    static void RegisterMessages();

    void ShowDiscount(EShowType eType = EShowType::eType_Level);
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;
    /// A pack is free.
    bool HasAlert() const override;
    static bool CheckDiscountAlertByShowType(EShowType eType);

    /// The packs of a page that the player may see now.
    static std::vector<const CDiscount_wqPair*> GetPacks(EShowType eType);
    /// A pack for a level is offered now.
    static bool IsListNull() { return !GetPacks(EShowType::eType_Level).empty(); }
    /// When the offer of a pack for a level ends, in seconds since 1970. Its time begins when this is first
    /// asked: only for a pack that is being shown. This device keeps it.
    static std::int64_t GetEndTime(const CDiscount_wqPair& pack);

protected:
    void InitData() override;

private:
    void OnPage(SceneObject* tab);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    static void AckDiscount(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Discount& message);

    EShowType m_curShowType = EShowType::eType_Level;
};
