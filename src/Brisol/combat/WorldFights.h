#pragma once

struct MsgCastInefficacySkill;
struct MsgHeader;
struct MsgSeeAttack3;
struct MsgSeeDamage;

/// Blows between creatures of the scene, as the server tells of them: who strikes turns to the target and
/// plays the skill, the targets stagger when it strikes home, and the numbers rise from them.
class WorldFights {
public:
    static void RegisterMessages();

private:
    static void OnMsgSeeAttack3(const MsgHeader& header, const MsgSeeAttack3& message);
    static void OnMsgSeeDamage(const MsgHeader& header, const MsgSeeDamage& message);
    static void OnMsgCastInefficacySkill(const MsgHeader& header, const MsgCastInefficacySkill& message);
};
