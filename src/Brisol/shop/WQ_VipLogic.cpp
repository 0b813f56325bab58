/*
 * Runs the window that sells three tokens and hands out the reward of each. The server's control
 * text sets the time of the sale through ParseVipConfig, and a player can have a deadline of their
 * own besides; IsCanByVip joins the two. The table kTokens ties a token's level to its widgets,
 * and Refresh, the click handlers and the alert all work from it. Purchases go through Purchase,
 * rewards through a request that OnReward answers.
 */
#include "Brisol/shop/WQ_VipLogic.h"

#include <cstdio>

#include "Brisol/login/LoginNet.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "PellorEngine/SplitSymbol.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Numbers.h"
#include "platform/Text.h"

using enum eString_client_EnumType;
using UI = WQ_VipUI;

namespace {

// Points to getters of WQ_VipUI, so one loop serves all tokens. The three buttons stand for the
// token's states: to buy, to draw the reward, and already drawn.
struct Token {
    std::int32_t level;
    Button* (UI::*entry)() const;
    Label* (UI::*name)() const, *(UI::*desc)() const, *(UI::*tips)() const, *(UI::*line)() const;
    Button* (UI::*buy)() const, *(UI::*draw)() const, *(UI::*receiving)() const;
};
constexpr Token kTokens[] = {
    {5, &UI::GetEntry_Vip_1Object, &UI::GetLabel_Name1Object, &UI::GetLabel_Desc1Object,
     &UI::GetLabel_Tips_1Object, &UI::GetLabel_Tips_xian1Object, &UI::GetButton_Vip1Object,
     &UI::GetButton_Draw1Object, &UI::GetButton_Receiving1Object},
    {6, &UI::GetEntry_Vip_2Object, &UI::GetLabel_Name2Object, &UI::GetLabel_Desc2Object,
     &UI::GetLabel_Tips_2Object, &UI::GetLabel_Tips_xian2Object, &UI::GetButton_Vip2Object,
     &UI::GetButton_Draw2Object, &UI::GetButton_Receiving2Object},
    {7, &UI::GetEntry_Vip_3Object, &UI::GetLabel_Name3Object, &UI::GetLabel_Desc3Object,
     &UI::GetLabel_Tips_3Object, &UI::GetLabel_Tips_xian3Object, &UI::GetButton_Vip3Object,
     &UI::GetButton_Draw3Object, &UI::GetButton_Receiving3Object},
};

const CDiamondPair* ProductOf(std::int32_t level) {
    return CDiamondTable::Instance()->GetDiamondByVIPLevel(level);
}
bool IsHaveVip(std::int32_t level) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->IsHaveVIP(level);
}
bool IsCanGetReward(std::int32_t level) {
    const CDiamondPair* product = ProductOf(level);
    // Asking IsHaveVip first also proves that the player exists, which the read of the variable
    // below depends on. A value under 1 means the reward hasn't been drawn.
    return IsHaveVip(level) && product->m_nTaskID > 0 &&
           GameMain::m_GameMainPlayer->GetCharVar(product->m_nTaskID) < 1;
}
/// Until when this player alone may buy.
std::int64_t OwnDeadline() {
    constexpr std::int32_t kByVipTime = 11;
    // Without a player the deadline is 0, which the comparisons with the current time treat as
    // long past.
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetLastTime(kByVipTime) : 0;
}
// Finds the token whose button of the given kind was clicked. `kind` picks a column of the table,
// so it must match the handler: &Token::buy for OnBuy, &Token::draw for OnDraw. The object must be
// one of those buttons, since there is no result for "not found".
const Token& TokenOf(const SceneObject* button, Button* (UI::*Token::*kind)() const, const UI& ui) {
    return *std::find_if(std::begin(kTokens), std::end(kTokens), [&](const Token& token) {
        // Two steps: token.*kind reads the getter from the table, and ui.* calls it on this
        // window.
        const Button* own = (ui.*(token.*kind))();
        return own && own->Owner() == button;
    });
}

}  // namespace

void WQ_VipLogic::RegisterMessages() {
    OnAnswer<&WQ_VipLogic::OnReward>();
}

void WQ_VipLogic::InitData() {
    for (const Token& token : kTokens) {
        BindClick((GetUI()->*token.buy)(), &WQ_VipLogic::OnBuy);
        BindClick((GetUI()->*token.draw)(), &WQ_VipLogic::OnDraw);
        BindClick((GetUI()->*token.receiving)(), &WQ_VipLogic::OnReceiving);
    }
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_VipLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    constexpr int kSale = 1311;
    // The sale isn't known yet when the window is set up; ParseVipConfig receives it as text.
    LoginNet::Instance()->OnControl(kSale, {this, &WQ_VipLogic::ParseVipConfig});
}

void WQ_VipLogic::ParseVipConfig(const std::string& strData) {
    // Expects the start, the length in days, and a number used as a switch, in this order. With
    // fewer parts the earlier sale stays as it was.
    const std::vector<std::string_view> parts = Split(strData, SplitSymbol::SplitSymbol_Part);
    if (parts.size() < 3) return;
    DateTime start;
    std::string text(parts[0]);
    // Lets one pattern read dates written with slashes or with dashes.
    std::replace(text.begin(), text.end(), '/', '-');
    // %*[ T] skips a blank or a T between date and time and isn't counted. A date alone gives 3
    // and a full time gives 6, so 3 is the least that is accepted below.
    const int read = std::sscanf(text.c_str(), "%d-%d-%d%*[ T]%d:%d:%d", &start.year, &start.month,
                                 &start.day, &start.hour, &start.minute, &start.second);
    const auto days = ParseNumber<std::int32_t>(parts[1]);
    // Leaves before any member is written, so a text that can't be read doesn't leave half a sale
    // behind.
    if (read < 3 || !days) return DebugCustom::LogError("the sale of tokens can't be read: " + strData);
    // A third part that isn't a number counts as 0, thus false.
    IsOpenByVip = ParseNumber<std::int32_t>(parts[2]).value_or(0) != 0;
    constexpr std::int64_t kDay = 86400;
    m_saleStart = ConvertDataTimeHelper::ConvertDataTimeLong(start);
    // In seconds, like the server's clock: 7 days add 604800. kDay is 64 bits wide, so a large
    // number of days doesn't overflow in the product.
    m_saleEnd = m_saleStart + *days * kDay;
    UIUpdate::NeedUpdateUI();
}

bool WQ_VipLogic::IsCanByVip() const {
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    // Both ends of the sale are excluded. The player's own deadline counts by itself, also before
    // the sale starts or after it ends.
    return (now > m_saleStart && now < m_saleEnd) || now < OwnDeadline();
}

bool WQ_VipLogic::IsShowGameMainButtonVip() const {
    // With m_bOpenRc off the button stays away even from owners. With it on, owning any token
    // keeps the button after the sale, so rewards can still be reached.
    return LogicCommon::m_bOpenRc &&
           (IsCanByVip() || std::any_of(std::begin(kTokens), std::end(kTokens),
                                        [](const Token& token) { return IsHaveVip(token.level); }));
}

bool WQ_VipLogic::HasAlert() const {
    return std::any_of(std::begin(kTokens), std::end(kTokens),
                       [](const Token& token) { return IsCanGetReward(token.level); });
}

void WQ_VipLogic::Refresh() {
    SetText(GetUI()->GetLabel_YuanBaoObject(), LogicCommon::FormatCommonNumString(AllSilver()));
    RefreshTime();
    for (const Token& token : kTokens) {
        const CDiamondPair* product = ProductOf(token.level);
        const bool has = IsHaveVip(token.level), reward = IsCanGetReward(token.level);
        // Who owns the token still sees it after the sale; others see it only while they may buy.
        ShowWidget((GetUI()->*token.entry)(), product && (has || IsCanByVip()));
        if (!product) continue;
        const std::string& tips = product->m_strFirstRecharge_UITips;
        SetText((GetUI()->*token.name)(), product->m_strNameES);
        SetText((GetUI()->*token.desc)(), product->m_strDesc);
        SetText((GetUI()->*token.tips)(), tips);
        ShowWidget((GetUI()->*token.tips)(), !tips.empty());
        ShowWidget((GetUI()->*token.line)(), !tips.empty());
        // Exactly one of the three buttons shows: buy without the token, draw while a reward
        // waits, receiving once none does. A reward presupposes the token, so the cases can't
        // overlap.
        ShowWidget((GetUI()->*token.buy)(), !has);
        SetCaption((GetUI()->*token.buy)(), product->m_strRMB);
        ShowWidget((GetUI()->*token.draw)(), reward);
        ShowWidget((GetUI()->*token.receiving)(), has && !reward);
    }
}

void WQ_VipLogic::RefreshTime() {
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    // The later of the two ends counts, and the sale's end only once it has started. If the sale
    // ends in 100 seconds and the own deadline in 500, 500 are shown.
    const std::int64_t end = std::max(OwnDeadline(), now > m_saleStart ? m_saleEnd : 0);
    SetText(GetUI()->GetLabel_ByTimeObject(),
            end > now ? UICommon::GetString(eEnumType_WQ_JiJin_ForTheRrestOf, TimeSpanText(end - now)) : "");
}

void WQ_VipLogic::OnBuy(SceneObject* button) {
    const Token& token = TokenOf(button, &Token::buy, *GetUI());
    const CDiamondPair* product = ProductOf(token.level);
    // Ownership is asked before the time, so an owner hears that after the sale too.
    if (IsHaveVip(token.level)) return MessageTipsLogic::Tip(eEnumType_WQ_VIP_1);
    // Asked again on the click, since time may have run out after the buttons were last refreshed.
    if (!IsCanByVip()) return MessageTipsLogic::Tip(eEnumType_WQ_VIP_2);
    Purchase::Instance()->BuyVIPItem(product ? product->m_strSendString : "", (GetUI()->*token.buy)());
}

void WQ_VipLogic::OnDraw(SceneObject* button) {
    const Token& token = TokenOf(button, &Token::draw, *GetUI());
    if (!IsCanGetReward(token.level)) return MessageTipsLogic::Tip(eEnumType_AlreadyReward);
    const CDiamondPair& product = *ProductOf(token.level);
    // Asks the server only if the bag can hold the product's item in its full number.
    if (BagHasRoom({{static_cast<std::uint16_t>(product.m_nGetItem), product.m_nGetItemNum}}))
        AskServer((GetUI()->*token.draw)(), Msg_C_S_REQ_VIPReward{static_cast<std::uint16_t>(token.level)});
}

void WQ_VipLogic::OnReceiving(SceneObject*) {
    MessageTipsLogic::Tip(eEnumType_AlreadyReward);
}

void WQ_VipLogic::OnReward(const MsgHeader&, const MSG_S_C_ACK_VIPRewardResult& message) {
    using Ack = MSG_S_C_ACK_VIPRewardResult;
    // Looked up for its name in the tip below; it may be null, and then e_NoVIP ends in the
    // general failure tip.
    const CDiamondPair* product = ProductOf(message.ustVipLevel);
    if (message.ustResult == Ack::e_Succeed) return UIUpdate::NeedUpdateUI();
    if (message.ustResult == Ack::e_HaveReward) return MessageTipsLogic::Tip(eEnumType_AlreadyReward);
    if (message.ustResult == Ack::e_NoVIP && product)
        return MessageTipsLogic::Tip(
            UICommon::GetString(eEnumType_NoCanGetRewardByNoVIP, product->m_strName));
    MessageTipsLogic::Tip(eEnumType_Fail);
}
