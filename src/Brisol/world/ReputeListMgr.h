#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

struct CreputelistPair;
struct MsgHeader;
struct MsgReqChangeOwnAttribute;
struct Msg_S_C_TitleDelTitleIndex;
struct Msg_S_C_TitleOpenTitleIndex;
struct SCharLiveInfo;

/// Titles: which of the 255 the player has, which one shows, and what a title is called. The player's record
/// keeps them.
class ReputeListMgr {
public:
    static void RegisterMessages();

    /// What stands over a player with that title. The first three name a relationship: the prefix is the name
    /// of the spouse or master. Empty for a title that doesn't exist.
    static std::string get_player_reputname_byindex(std::string_view strPrefix, std::int32_t nTitle,
                                                    std::int32_t nSex);
    /// The local player's own, or empty.
    static std::string get_cur_titlename();
    /// Whether the player shows it to others.
    static bool IsShowRepute();
    static bool HasReputeID(std::int32_t nTitle);
    /// In the order of the table.
    static std::vector<const CreputelistPair*> GetReputeList();
    /// Shows one of the player's titles over its head, and switches showing on.
    static void SendMsg_changeTitle(std::int32_t nTitle);

    // Title t is bit t mod 32 of word (t - 1) / 32, so that title 32 is the lowest bit of the first word. The
    // server counts so.
    static bool is_open_index_title(const SCharLiveInfo& info, std::int32_t nTitle);
    /// False, and no change, for a title that doesn't exist.
    static bool set_index_title(SCharLiveInfo& info, std::int32_t nTitle, bool bOpen);

private:
    static void OnMsgTellOpenTitleIndex(const MsgHeader&, const Msg_S_C_TitleOpenTitleIndex& message);
    static void OnMsgTellDelTitleIndex(const MsgHeader&, const Msg_S_C_TitleDelTitleIndex& message);
    static void OnChange_OwnAttribute(const MsgHeader& header, const MsgReqChangeOwnAttribute& message);
};
