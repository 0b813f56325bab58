#pragma once
#include "Brisol/world/CItem.h"

struct Msg_S_C_Ack_PickItem;
struct MsgHeader;

/// What lies on the ground to be taken up.
class GameDropItemMgr {
public:
    static void RegisterMessages();

    /// Null, with a line in the log, when it lies there already.
    static CItem* AddDropItem(std::int64_t uid, const CItem::Drop& drop, Vec2 place);
    static void RemoveItem(std::int64_t uid);
    /// Whether the server has been asked for it: the player may take it, and it is something that he knows.
    static bool CheckPickItem(std::int64_t uid);
    /// Asks the server for it. The dead take nothing, nor does anybody what belongs to others.
    static ePickItemResult PickItem(std::int64_t uid);

    /// What the player has taken up last, by its definition.
    static std::uint16_t UseItemID() { return m_nUseItemID; }
    /// One of the effect table, or nothing for an unknown one.
    static void PlayBindEffect(std::uint32_t effectID, CBiology& target);

private:
    static void ProcessPickItemResult(const MsgHeader& header, const Msg_S_C_Ack_PickItem& message);

    static inline std::uint16_t m_nUseItemID = 65535;
};
