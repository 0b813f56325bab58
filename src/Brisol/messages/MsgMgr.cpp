/*
 * Checks requests against kMessageTypes, puts them into the queue of MsgMgrInstance and logs how
 * that went. Send builds a message and calls InsertMsg; SingletonBeforeUpdate later steps the
 * queue, unless HoldsRequests says that requests must wait. The first GetInstance creates the
 * object, and its constructor registers OnConnectServer as the callback for a connection.
 */
#include "Brisol/messages/MsgMgr.h"

#include "Brisol/messages/MessageTypes.h"
#include "Brisol/messages/NetworkHelper.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/MsgMgrInstance.h"

namespace {
/// What the log calls requests, where that isn't the name of their record. Those without a name aren't
/// logged.
constexpr struct {
    int type;
    std::string_view name;
} kLogNames[] = {
    {MSG_C_A_CBINDACCOUNTID, "MSG_C_A_CBINDACCOUNTID"},
    {MSG_C_S_REQ_YUEKA_REWARD, "Send_Msg_C_S_Req_YueKa_Reward"},
    {MSG_C_S_CHECKMOVEPOS, "Send_Msg_C_S_CheckMovePos"},
    {MSG_C_S_REQ_TOVU_XUNBAO_GET, "Send_C_S_Tovu_XunBao_Get"},
    {MSG_C_S_REQ_TOVU_MONTHLY_CALENDAR_SIGN, "Send_C_S_Tovu_Monthly_Calendar_Sign"},
    {MSG_C_S_REQ_TOVU_MONTHLY_CALENDAR_RESIGN, "Send_C_S_Tovu_Monthly_Calendar_ReSign"},
    {MSG_C_S_REQ_TOVU_STORAGE_INFO, "Msg_C_S_Req_Tovu_Store_Info"},
    {MSG_C_S_REQ_TOVU_STORAGE_TAKE, "Msg_C_S_Req_Tovu_Store_Take"},
    {MSG_C_S_REQ_TOVU_STORAGE_UNLOCK, "Msg_C_S_Req_Tovu_Store_Unlock"},
    {MSG_C_S_REQ_TOVU_HERO_TIANFU_RESET, "Send_Msg_C_S_Req_Tovu_Hero_TianFu_Reset"},
    {MSG_C_S_REQ_TOVU_HERO_TIANFU_CHANGE, "Send_Msg_C_S_Req_Tovu_Hero_TianFu_Change"},
    {MSG_C_S_REQ_TOVU_HERO_RESETBIT, "Msg_C_S_Req_Tovu_Hero_ReesetBit"},
    {MSG_C_S_REQ_TOVU_HERO_MEDICINE_EXP, "Send_C_S_Hero_Medicine_Exp"},
    {MSG_C_S_REQ_TOVU_HERO_MIJI_BREACH, "Msg_C_S_Req_Tovu_Hero_Skill_Breach"},
    {MSG_C_S_REQ_TOVU_HERO_MIJI_DELETE, "Msg_C_S_Req_Tovu_Hero_Skill_Delete"},
    {MSG_C_S_REQ_TOVU_HERO_MIJI_QUEUE, "Msg_C_S_Req_Tovu_Hero_Skill_Queue"},
    {MSG_C_S_REQ_TOVU_HERO_MIJI_UNLOCK, "Send_C_S_Hero_Miji_Unlock"},
    {MSG_C_S_REQ_TOVU_JIFA_MIJI, "Send_C_S_Req_Tovu_JifaMiji"},
    {MSG_C_S_REQ_TOVU_TAKE_ALCHEMY, "Send_C_S_Hero_Take_Alchemy"},
    {MSG_C_S_REQ_TOVU_DISSOLVE_HERO, ""},
    {MSG_C_S_REQ_TOVU_REQFIGHTRESULT, "Send_C_S_Req_Tovu_FightResult"},
    {MSG_C_S_REQ_TOVU_BABELPACKDATA, "Send_C_S_Req_Tovu_BabelPackData"},
    {MSG_C_S_REQ_TOVU_BUY_EXITITEM_BABELTOWER, "Send_C_S_Req_Tovu_Buy_ExitItem_BabelTower"},
    {MSG_C_S_REQ_TIANSHU_UPLEVEL, "Send_Msg_C_S_Req_TianShu_UpLevel"},
    {MSG_C_S_REQ_TIANSHU_RESET, "Send_Msg_C_S_Req_TianShu_Reset"},
    {MSG_C_S_REQ_BIWUZHILU, "Send_Msg_C_S_Req_BiWuZhiLu"},
    {MSG_C_S_REQ_BIWUDAHUI_SIGNUP, "Send_Msg_C_S_Req_BiWuDaHui_SignUp"},
    {MSG_C_S_REQ_BIWUDAHUI_FIGHT, "Send_Msg_C_S_Req_BiWuDaHui_Fight"},
    {MSG_C_S_REQ_BIWUDAHUI_LOG, "Send_Msg_C_S_Req_BiWuDaHui_Log"},
    {MSG_C_S_REQ_BIWUDAHUI_REWARD, "Send_Msg_C_S_Req_BiWuDaHui_Reward"},
    {MSG_C_S_REQ_BIWUDAHUI_REFRESH, "Send_Msg_C_S_Req_BiWuDaHui_Refresh"},
    {MSG_C_S_REQ_BIWUDAHUI_TOP, "Send_Msg_C_S_Req_BiWuDaHui_Top"},
    {MSG_C_S_ADS_REQPLAY1, ""},
    {MSG_C_S_REQ_TOVU_USEITEM, ""},
    {MSG_C_S_REQ_TOVU_SHOWNPCSHOPITEM, ""},
    {MSG_C_S_REQ_TOVU_BUYNPCSHOPITEM, ""},
    {MSG_C_S_REQ_TOVU_LOTTERYQIECUOITEM, ""},
    {MSG_C_S_REQ_TOVU_COLLECT, ""},
    {MSG_C_S_REQ_TOVU_ZONE, ""},
    {MSG_C_S_REQ_TOVU_UPDATETASKMONSTERPOS, ""},
    {MSG_C_S_REQ_TOVU_FIGHTFRONT, ""},
};

// A name in kLogNames replaces that of the record, and an empty one silences the type, failures
// included. MSG_C_S_CHECKMOVEPOS gives "SendMessage Success. [Send_Msg_C_S_CheckMovePos]" when it
// was queued.
void LogOutcome(int type, std::string_view name, bool queued) {
    for (const auto& other : kLogNames)
        if (other.type == type) name = other.name;
    if (name.empty()) return;
    const std::string end = ". [" + std::string(name) + "]";
    // Success means that the queue took the message, not that it has left.
    queued ? DebugCustom::Log("SendMessage Success" + end) : DebugCustom::LogError("SendMessage Fail" + end);
}
}  // namespace

MsgMgr* MsgMgr::GetInstance() {
    // Built at the first call and not deleted here, so the pointer to it in the connection
    // callback stays valid.
    static MsgMgr* Inst = new MsgMgr;
    return Inst;
}

MsgMgr::MsgMgr() : Singleton(true) {
    MsgMgrInstance::GetInstance()->SetOnConnectServerCallBack({this, &MsgMgr::OnConnectServer});
}

bool MsgMgr::InsertMsg(Bytes message, std::string_view name) {
    // The type has to be read now, since the message is moved away below.
    const int type = ReadHeader(message).m_stMsgType;
    const MessageTypes* known = FindMessageType(type);
    // A request refused here doesn't reach LogOutcome, so this error appears even for types that
    // kLogNames silences. Send drops the result, which leaves the log as the trace of a refusal.
    if (!known || known->use == MessageUse::Dropped) {
        DebugCustom::LogError(std::string(name) + " isn't in kMessageTypes");
        return false;
    }
    const bool queued = MsgMgrInstance::GetInstance()->InsertMsg(std::move(message), IsOnlyMsg(type));
    LogOutcome(type, name, queued);
    return queued;
}

bool MsgMgr::IsOnlyMsg(int type) {
    return type == MSG_C_S_REQ_SERVERTIME;
}

// False in all states but the game itself, and there for the five types listed. Before
// NetworkHelper::InitSocket the state counts as 0, so the answer is false then too.
bool MsgMgr::IsNeedWaitMsg(int type) {
    // Has to be changed along with the enum, since this is a copy of its value.
    constexpr int kGame = 5;  // eGameState::eGame
    return NetworkHelper::GameState() == kGame && type != MSG_C_S_REQ_CHANGEMONSTERPOS &&
           type != MSG_C_S_RE_LOGIN && type != MSG_C_S_REQ_CELLCOLDTIME && type != MSG_CHAT &&
           type != MSG_PING;
}

void MsgMgr::OnConnectServer() {
    if (HasMainUI()) MsgMgrInstance::GetInstance()->ConnectServerTime();
}

void MsgMgr::SingletonBeforeUpdate(const FrameTime& time) {
    // While requests are held, InsertMsg goes on filling the queue. The first update after that
    // steps it again.
    if (!HoldsRequests()) MsgMgrInstance::GetInstance()->SingletonBeforeUpdate(time);
}
