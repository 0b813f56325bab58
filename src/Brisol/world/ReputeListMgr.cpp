/*
 * Keeps the local player's titles in two places: bits in his record say which he has, and a set
 * says which of them also have a row in the table and can be chosen. set_repute_ex and
 * del_repute_ex change both, and init_title_forserver fills the set from the bits on entering the
 * world. The registered handlers do nothing, so the OnMsg methods and OnChange_OwnAttribute work
 * only for a caller who hands them a message directly. For other players those change just what is
 * shown over the head.
 */
#include "Brisol/world/ReputeListMgr.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CreputelistTable.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Titles are kept in 32-bit words, so 255 of them take eight: the last one is in word (255 - 1) /
// 32 = 7.
constexpr std::int32_t kBits = 32;
constexpr std::int32_t kSpouse = 1, kSworn = 2, kPupil = 3;
constexpr std::int32_t kShowsTitle = 0;  // the only one of a player's own attributes

SCharLiveInfo* LiveInfo() {
    return GameMain::m_GameMainPlayer ? &GameMain::m_GameMainPlayer->Record().baseinfo.liveinfo : nullptr;
}
/// Whether an object id of the scene means the local player.
bool IsLocal(std::int64_t objectId) {
    return GameMain::m_GameMainPlayer && GameMain::m_GameMainPlayer->GetUid() == objectId;
}
/// Null for who isn't a player in sight.
CPlayer* FindPlayer(std::int64_t objectId) {
    return dynamic_cast<CPlayer*>(Creatures::Instance()->FindBiology(objectId));
}
/// Over the player's head.
void ShowTitle() {
    // Needs a local player, which the callers have made sure of with IsLocal; his body may still
    // be absent.
    if (CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body()) body->SetTitle();
}
// Takes a message and drops it, so that its type has a handler.
template <typename T>
void Ignore(const MsgHeader&, const T&) {}

std::string NameOf(std::int32_t title) {
    const CreputelistPair* row = CreputelistTable::Instance()->Find(title);
    return row ? row->m_strReputeName : "";
}

}  // namespace

void ReputeListMgr::RegisterMessages() {
    OnMessage<&Ignore<Msg_S_C_TitleOpenTitleIndex>>();
    OnMessage<&Ignore<Msg_S_C_TitleDelTitleIndex>>();
    OnMessage<&Ignore<MsgReqChangeOwnAttribute>>();
}

// These three are put together from the prefix and a text instead of the table's name. For the
// second the prefix stands alone, and nSex matters only for the first.
std::string ReputeListMgr::get_player_reputname_byindex(std::string_view strPrefix, std::int32_t nTitle,
                                                        std::int32_t nSex) {
    const std::string prefix(strPrefix);
    if (nTitle == kSpouse)
        return prefix + UICommon::GetString(nSex == 0 ? eEnumType_marry_husband : eEnumType_marry_wife);
    if (nTitle == kSworn) return prefix;
    if (nTitle == kPupil) return prefix + UICommon::GetString(eEnumType_prentice);
    return is_legal_titleindex(nTitle) ? NameOf(nTitle) : "";
}

// Empty until the set is filled, even when the record already names a title, because the title
// must be in the set.
std::string ReputeListMgr::get_cur_titlename() {
    const SCharLiveInfo* info = LiveInfo();
    return info && HasReputeID(info->chCurTitleIndex) ? NameOf(info->chCurTitleIndex) : "";
}
bool ReputeListMgr::IsShowRepute() {
    return LiveInfo() && LogicCommon::IS_OPEN_INDEX_TITLE(LiveInfo()->ownAttribute, kShowsTitle);
}

// Title 32 gives word 0, place 32; title 33 gives word 1, place 1; title 255 gives word 7, place
// 255 - 224 = 31. On false both outputs keep what they held.
bool ReputeListMgr::get_index_storage_and_storageindex(std::int32_t nTitle, std::int32_t& nWord,
                                                       std::int32_t& nPlace) {
    if (!is_legal_titleindex(nTitle)) return false;
    nWord = (nTitle - 1) / kBits;
    nPlace = nTitle - kBits * nWord;
    return true;
}
bool ReputeListMgr::is_open_index_title(const SCharLiveInfo& info, std::int32_t nTitle) {
    std::int32_t word = 0, place = 0;
    return get_index_storage_and_storageindex(nTitle, word, place) &&
           LogicCommon::IS_OPEN_INDEX_TITLE(info.dwTitleStorage[static_cast<std::size_t>(word)], place);
}
bool ReputeListMgr::set_index_title(SCharLiveInfo& info, std::int32_t nTitle, bool bOpen) {
    std::int32_t index = 0, place = 0;
    if (!get_index_storage_and_storageindex(nTitle, index, place)) return false;
    std::uint32_t& word = info.dwTitleStorage[static_cast<std::size_t>(index)];
    word = bOpen ? LogicCommon::OPEN_INDEX_TITLE(word, place) : LogicCommon::CLOSE_INDEX_TITLE(word, place);
    return true;
}

// The titles are listed quietly first. When set_repute_ex lists them again with bUpdateCurTitle,
// it finds nothing new and sends nothing, unless the bit of the current title wasn't set before. A
// current title of 0 ends at its first check.
void ReputeListMgr::init_title_forserver() {
    ClearReputeList();
    if (!LiveInfo()) return;
    ListOwnTitles(false);
    set_repute_ex(static_cast<std::int16_t>(GameMain::m_GameMainPlayer->GetUid()),
                  LiveInfo()->chCurTitleIndex, true);
}
// The order of the conditions matters: the insertion comes before the test of bUpdateCurTitle, so
// the set is filled in either case, and only a title that wasn't in it yet leads to a message.
// Needs a local player, as LiveInfo() is followed unchecked.
void ReputeListMgr::ListOwnTitles(bool bUpdateCurTitle) {
    for (std::int32_t title = 1; is_legal_titleindex(title); ++title)
        if (is_open_index_title(*LiveInfo(), title) && CreputelistTable::Instance()->Find(title) &&
            m_mapPlayerOwnList.insert(title).second && bUpdateCurTitle)
            SendMsg_changeTitle(LiveInfo()->chCurTitleIndex);
}
std::string ReputeListMgr::set_repute_ex(std::int16_t shPlayerid, std::int32_t nTitle, bool bUpdateCurTitle) {
    if (!is_legal_titleindex(nTitle)) return "";
    // Another player's record isn't touched; he only has to be in sight for the name to come back.
    // Past this line there is a local player, so LiveInfo() isn't null.
    if (!IsLocal(shPlayerid)) return FindPlayer(shPlayerid) ? NameOf(nTitle) : "";
    // The bit and the current title must be set before ListOwnTitles, which reads the one and
    // sends the other.
    set_index_title(*LiveInfo(), nTitle, true);
    if (bUpdateCurTitle) LiveInfo()->chCurTitleIndex = static_cast<std::uint8_t>(nTitle);
    ListOwnTitles(bUpdateCurTitle);
    UIUpdate::NeedUpdateUI();
    return HasReputeID(nTitle) ? NameOf(nTitle) : "";
}
// Bit and set are cleared together, else HasReputeID would still offer the title. With nCurTitle 0
// no title shows, since the set holds none below 1.
void ReputeListMgr::del_repute_ex(std::int32_t nTitle, std::int32_t nCurTitle) {
    if (!LiveInfo() || !set_index_title(*LiveInfo(), nTitle, false)) return;
    m_mapPlayerOwnList.erase(nTitle);
    LiveInfo()->chCurTitleIndex = static_cast<std::uint8_t>(nCurTitle);
    UIUpdate::NeedUpdateUI();
}

void ReputeListMgr::SendMsg_changeTitle(std::int32_t nTitle) {
    if (!HasReputeID(nTitle)) return;
    // The request switches to the opposite state, so it goes out only while the title is hidden.
    if (!IsShowRepute()) sendMsg2_changeOwnAttribute(kShowsTitle);
    Send(Msg_C_S_TitleReqSetCurTitleIndex{static_cast<std::uint8_t>(nTitle)});
}

void ReputeListMgr::sendMsg2_changeOwnAttribute(std::int32_t type) {
    if (type > kShowsTitle) return;
    Send(MsgReqChangeOwnAttribute{type});
    // The server turns it over: who asked a second time would hide what he wants to show.
    if (LiveInfo() && type == kShowsTitle) LiveInfo()->ownAttribute ^= 1u << kShowsTitle;
}

void ReputeListMgr::OnMsgTellOpenTitleIndex(const MsgHeader&, const Msg_S_C_TitleOpenTitleIndex& message) {
    if (!IsLocal(message.shCharID)) {
        // Somebody else's title matters only when it is the one that shows. One without a name in
        // the table leaves the old name standing.
        CPlayer* player = message.bUpdateCurTitle ? FindPlayer(message.shCharID) : nullptr;
        if (player && !NameOf(message.chTitleIndex).empty())
            player->SetReputeName(NameOf(message.chTitleIndex));
        return;
    }
    // Also empty for a title of the local player that has no row: its bit is set by then, but the
    // head and the alerts aren't refreshed.
    if (set_repute_ex(message.shCharID, message.chTitleIndex, message.bUpdateCurTitle).empty()) return;
    ShowTitle();
    UIUpdate::NowUpdateAlert();
}
void ReputeListMgr::OnMsgTellDelTitleIndex(const MsgHeader&, const Msg_S_C_TitleDelTitleIndex& message) {
    if (!IsLocal(message.shCharID)) {
        // Only when no title is left to show does the name go; a title lost behind another one
        // changes nothing over the head.
        CPlayer* player = message.chCurTitleIndex == 0 ? FindPlayer(message.shCharID) : nullptr;
        if (player) player->SetReputeName("");
        return;
    }
    del_repute_ex(message.chDelTitleIndex, message.chCurTitleIndex);
    ShowTitle();
}
// The player it is about is in the header, not in the message, which carries only the kind of
// attribute.
void ReputeListMgr::OnChange_OwnAttribute(const MsgHeader& header, const MsgReqChangeOwnAttribute& message) {
    if (message.type != kShowsTitle) return;
    if (IsLocal(header.m_stID)) {
        LiveInfo()->ownAttribute ^= 1u << kShowsTitle;
        ShowTitle();
    } else if (CPlayer* player = FindPlayer(header.m_stID)) {
        player->ChangeOwnAttribute();
    }
}
