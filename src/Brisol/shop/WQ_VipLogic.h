#pragma once
#include <string>

#include "Brisol/shop/WQ_VipUI.h"
#include "Brisol/ui/Logic.h"

struct MSG_S_C_ACK_VIPRewardResult;
struct MsgHeader;

/// Three tokens for real money, of which each brings a reward every day. They are on sale while the server
/// says so, and for a while for each player alone.
class WQ_VipLogic : public LogicOf<WQ_VipLogic, WQ_VipUI> {
public:
    static void RegisterMessages();

    void Refresh() override;
    void RefreshTime() override;
    /// The reward of a token can be taken.
    bool HasAlert() const override;
    /// The player has a token, or may buy one.
    bool IsShowGameMainButtonVip() const;
    /// What the server says of the sale beside its time; nothing depends on it yet.
    bool IsOpenByVip = false;

protected:
    void InitData() override;

private:
    bool IsCanByVip() const;
    /// "start|days|open", as the server sends it.
    void ParseVipConfig(const std::string& strData);
    void OnBuy(SceneObject* button);
    void OnDraw(SceneObject* button);
    void OnReceiving(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    static void OnReward(const MsgHeader& header, const MSG_S_C_ACK_VIPRewardResult& message);

    std::int64_t m_saleStart = 0, m_saleEnd = 0;  // in seconds since 1970
};
