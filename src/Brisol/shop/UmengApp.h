#pragma once
#include <map>
#include <string>

#include "platform/Component.h"

/// From where money or a bonus has come, as an analytics service counts it.
struct GA {
    enum class PaySource : std::int32_t {
        AppStore = 1,
        支付宝,
        网银,
        财付通,
        移动,
        联通,
        电信,
        Paypal,
        Source9,
        Source10,
        Source11,
        Source12,
        Source13,
        Source14,
        Source15,
        Source16,
        Source17,
        Source18,
        Source19,
        Source20,
        Source21,
        Source22,
        Source23,
        Source24,
        Source25,
        Source26,
        Source27,
        Source28,
        Source29,
        Source30,
    };
    enum class BonusSource : std::int32_t {
        玩家赠送 = 1,
        Source2,
        SourceADS,
        Source_Achievement,
        Source_TanSuo,
        Source5,
        Source6,
        Source7,
        Source8,
        Source9,
        Source10,
    };
};

struct BuyInfo {
    std::string Item;
    std::int32_t Amount = 1;
    double Price = 0;

    void AddInfo(const std::string& item, std::int32_t count, double price) { *this = {item, count, price}; }
    void Reset() { *this = {}; }
};

/// What players do, for an analytics service. DataAnalyst hands the reports on.
class UmengApp : public Component {
public:
    enum class ePage : std::int32_t {
        QiYu,
        BuKuai,
        KeZhan,
        TieJiang,
        LunJian,
        ShenMiShangDian,
        CangeKu,
        ShangDian,
        DuanZao,
        ZiChuangWuXue,
        LiLian,
        ChengJiu,
        ShangCheng,
        Wanqi,
        BeiBao,
        LeiTai,
        TanSuoDiTu,
        ChongZhi,
        PageMAX,
    };
    enum class EEvent : std::int32_t {
        eRegister,
        eGuild_XinShouDuiHua1,
        eGuild_ChuangDang2,
        eGuild_ChuanZhuangBei3,
        eGuild_RenWu4,
        eGuild_WuGong5,
        eGuild_JinMai6,
        eGuild_Finish,
        eAcceptQuest,
        eDoneQuest,
        eQuestState,
        eLogin,
        ePrePurchase,
        eFinishPurchase,
        eUseItem,
        ePurchaseItem,
        eLevelUp,
        eAdsSuccess,
        eAdsFail,
        eEventMax,
    };
    using Attributes = std::map<std::string, std::string>;

    ePage CurPage = ePage::PageMAX;  // that the player is on; no window tells it

    /// Null, with an error line, without the root scene.
    static UmengApp* Instance();

    void Event(EEvent event, const std::string& label) const;
    void Event(EEvent event, const Attributes& attributes, std::int32_t value) const;
    /// Real money for silver.
    void Pay(double cash, GA::PaySource source, double coin) const;
    /// Something for silver.
    void Buy(const std::string& item, std::int32_t amount, double price) const;
    /// The player has entered the world.
    void Longin(const std::string& account) const;

    void OnAwake() override;
    void Fields(FieldVisitor& v) override;

private:
    // As the service knows the game.
    std::string AppKey = "000000000000000000000000", Channel = "toutiao";
    bool EnableLog = true;
};
