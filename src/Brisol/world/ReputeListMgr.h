#pragma once
#include <cstdint>
#include <set>
#include <string>
#include <string_view>

struct MsgHeader;
struct MsgReqChangeOwnAttribute;
struct Msg_S_C_TitleDelTitleIndex;
struct Msg_S_C_TitleOpenTitleIndex;
struct SCharLiveInfo;

/// Titles: which of the 255 the player has, which one shows, and what a title is called. The player's record
/// keeps them. What the server tells of titles later counts from the next entry into the world on.
class ReputeListMgr {
public:
    static void RegisterMessages();

    /// What stands over a player with that title. The first three name a relationship: the prefix is the name
    /// of the spouse or master. Empty for a title that doesn't exist.
    static std::string get_player_reputname_byindex(std::string_view strPrefix, std::int32_t nTitle,
                                                    std::int32_t nSex);
    /// The player has entered the world: the title that shows is one of the player's own.
    static void init_title_forserver();
    /// A player gets a title, which shows from now on with `bUpdateCurTitle`. Its name; empty for who isn't a
    /// player in sight, and for a title that doesn't exist.
    static std::string set_repute_ex(std::int16_t shPlayerid, std::int32_t nTitle, bool bUpdateCurTitle);
    /// The local player loses one, and shows another.
    static void del_repute_ex(std::int32_t nTitle, std::int32_t nCurTitle);
    /// Forgets which of them can be chosen, until the world is entered again.
    static void ClearReputeList() { m_mapPlayerOwnList.clear(); }
    /// The local player's own, or empty.
    static std::string get_cur_titlename();
    /// Whether the player shows it to others.
    static bool IsShowRepute();
    /// Whether the player has the title and can choose it.
    static bool HasReputeID(std::int32_t nTitle) { return m_mapPlayerOwnList.contains(nTitle); }
    /// Shows one of the player's titles over its head, and switches showing on.
    static void SendMsg_changeTitle(std::int32_t nTitle);

    /// Switches one of the player's own attributes; there is only 0, whether the title shows.
    static void sendMsg2_changeOwnAttribute(std::int32_t type);

    static bool is_legal_titleindex(std::int32_t nTitle) { return nTitle >= 1 && nTitle <= 255; }
    static bool is_legal_tstorage(std::int32_t nWord) { return nWord >= 0 && nWord < 8; }
    static bool is_legal_tstorageindex(std::int32_t nPlace) { return nPlace >= 1 && nPlace <= 32; }
    /// The word, and the place in it from 1 to 32; false for a title that doesn't exist.
    static bool get_index_storage_and_storageindex(std::int32_t nTitle, std::int32_t& nWord,
                                                   std::int32_t& nPlace);
    // Title t is bit t mod 32 of word (t - 1) / 32, so that title 32 is the lowest bit of the first word. The
    // server counts so.
    static bool is_open_index_title(const SCharLiveInfo& info, std::int32_t nTitle);
    /// False, and no change, for a title that doesn't exist.
    static bool set_index_title(SCharLiveInfo& info, std::int32_t nTitle, bool bOpen);

    // What the server's messages mean, for who wants to see it at once: a player, maybe the local one, has
    // got a title, has lost one, shows or hides it.

    static void OnMsgTellOpenTitleIndex(const MsgHeader&, const Msg_S_C_TitleOpenTitleIndex& message);
    static void OnMsgTellDelTitleIndex(const MsgHeader&, const Msg_S_C_TitleDelTitleIndex& message);
    static void OnChange_OwnAttribute(const MsgHeader& header, const MsgReqChangeOwnAttribute& message);

private:
    /// Lists what is new among the player's titles, and tells the server for each which one shows.
    static void ListOwnTitles(bool bUpdateCurTitle);

    static inline std::set<std::int32_t> m_mapPlayerOwnList;
};
