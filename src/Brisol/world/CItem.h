#pragma once
#include <map>
#include <vector>

#include "Brisol/messages/SightMessages.h"
#include "Brisol/world/CBiology.h"

class CMainRolePlayer;
class LocalPlayer;

enum ePickItemResult { PIR_Success = 0, PIR_Fail = 1, PIR_PlayerCoolDown = 1, PIR_TeamCoolDown = 2 };

/// Something that lies on the ground. Once it has lain there for a while the client asks for it, wherever the
/// player is, unless it belongs to others.
class CItem : public CBiology {
public:
    struct Drop {
        std::uint16_t itemId = 0, count = 1;
        std::uint32_t owner = 0;  // the number of a character; 0 for nobody
        double protection = 3;    // seconds
        std::int32_t quality = 0, intensifyLevel = 0;
        std::int32_t pointIndex = -1;  // of the map, where it lies at one
    };
    CItem(std::int64_t uid, Drop drop);
    /// For MapPoints: what lies there can't be taken up.
    static void RegisterCreator();

    std::uint16_t GetBaseID() const { return m_drop.itemId; }
    std::uint32_t GetMasterID() const { return m_drop.owner; }
    ePickItemResult IsCanPick(const LocalPlayer& player) const;

    void Configure() override;
    void Update(const FrameTime& time) override;
    void SetCharInfo(const MsgAckCharInfo&) override {}
    /// Who comes for it needn't wait, and may do so again: the bag may have been full.
    void OnTouched() override;

private:
    /// The player has come for it, and bends down.
    void TakeAtHand(CMainRolePlayer* body);

    Drop m_drop;
    bool m_bSend = false;     // the server has been asked for it
    bool m_isWanted = false;  // the player has tapped it
};

/// Several things that lie on one heap, which one sees by its first piece. Nobody takes it up by himself.
class CItemEx : public CBiology {
public:
    explicit CItemEx(std::int64_t uid) : CBiology(uid, tEntity_Class::tEntity_Class_ItemEx) {}
    ~CItemEx() override;

    /// A piece, and whose it is. False for one that lies in a heap already, whichever that is: the server
    /// numbers all of them.
    bool AddElement(const SDropItem_ItemCharEx& piece);
    std::vector<SDropItem_ItemCharEx> Pieces() const;

    void Configure() override;
    void SetCharInfo(const MsgAckCharInfo&) override {}

private:
    struct Piece {
        std::int64_t heap;
        SDropItem_ItemCharEx record;
    };
    static inline std::map<std::uint16_t, Piece> m_dicItem;  // of all heaps, by index
};
