/*
 * Declares the handlers for messages about other creatures and things in sight, all static, so the
 * state they change lives elsewhere: in Creatures, the dropped items and the creatures themselves.
 */
#pragma once

// Names are enough here, as the handlers take their messages by reference.
struct MsgAckCharInfo;
struct MsgEnterMySightPack;
struct MsgExitMySight;
struct MsgHeader;
struct MsgHitchMoveTargetPos;
struct MsgItemEnterMySight;
struct MsgItemExEnterMySight;
struct MsgNPCEnterMySight;
struct MsgPlayerEnterMySight;
struct MsgPosChange;
struct MsgVerifyPlayerMovingPos;

/// What the server tells of the others on the map: who comes into sight and leaves it, and where they walk.
class SightNet {
public:
    // The handlers are private, so this is the one way in; until it has run, none of them is
    // hooked to its message.
    static void RegisterMessages();

private:
    static void OnPlayer(const MsgHeader& header, const MsgPlayerEnterMySight& message);
    static void OnPlayers(const MsgHeader& header, const MsgEnterMySightPack& message);
    static void OnCreature(const MsgHeader& header, const MsgNPCEnterMySight& message);
    static void OnItem(const MsgHeader& header, const MsgItemEnterMySight& message);
    static void OnItems(const MsgHeader& header, const MsgItemExEnterMySight& message);
    static void OnExit(const MsgHeader& header, const MsgExitMySight& message);
    static void OnCharInfo(const MsgHeader& header, const MsgAckCharInfo& message);
    static void OnPosChange(const MsgHeader& header, const MsgPosChange& message);
    static void OnMoveTarget(const MsgHeader& header, const MsgHitchMoveTargetPos& message);
    static void OnVerifyPos(const MsgHeader& header, const MsgVerifyPlayerMovingPos& message);
};
