#pragma once

struct MsgHeader;
struct MSG_S_C_Tell_Tovu_Hero_ItemUseInfo;
struct MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo;
struct Msg_S_C_Ack_Tovu_Dissolve_Hero;
struct Msg_S_C_Ack_Tovu_Equip_Refine;
struct Msg_S_C_Ack_Tovu_HeroData;
struct Msg_S_C_Ack_Tovu_HeroData_Battle;
struct Msg_S_C_Ack_Tovu_HeroData_Single;
struct Msg_S_C_Ack_Tovu_JifaMiji;
struct Msg_S_C_Ack_Tovu_JingMai_Breach;
struct Msg_S_C_Ack_Tovu_JingMai_Grasp;
struct Msg_S_C_Ack_Tovu_JingMai_Practice;
struct Msg_S_C_Tell_Tovu_Hero_LearnNewSkill;
struct Msg_S_C_Tell_Tovu_Hero_MijiSkillData;
struct Msg_S_C_Tell_Tovu_Unlock_Miji;

/// Keeps heroes, squad and opened manuals as the server reports them, tells the player what has risen, and
/// why something was refused. Windows that show heroes are refreshed after each.
class WQ_HeroDataNet {
public:
    static void RegisterMessages();

private:
    static void OnHeroes(const MsgHeader& header, const Msg_S_C_Ack_Tovu_HeroData& message);
    static void OnHero(const MsgHeader& header, const Msg_S_C_Ack_Tovu_HeroData_Single& message);
    static void OnSquad(const MsgHeader& header, const Msg_S_C_Ack_Tovu_HeroData_Battle& message);
    static void OnDissolve(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Dissolve_Hero& message);
    static void OnGrasp(const MsgHeader& header, const Msg_S_C_Ack_Tovu_JingMai_Grasp& message);
    static void OnPractice(const MsgHeader& header, const Msg_S_C_Ack_Tovu_JingMai_Practice& message);
    static void OnBreach(const MsgHeader& header, const Msg_S_C_Ack_Tovu_JingMai_Breach& message);
    static void OnRefine(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Equip_Refine& message);
    static void OnManuals(const MsgHeader& header, const Msg_S_C_Tell_Tovu_Unlock_Miji& message);
    static void OnSkills(const MsgHeader& header, const Msg_S_C_Tell_Tovu_Hero_MijiSkillData& message);
    static void OnNewSkill(const MsgHeader& header, const Msg_S_C_Tell_Tovu_Hero_LearnNewSkill& message);
    static void OnManualsInUse(const MsgHeader& header, const Msg_S_C_Ack_Tovu_JifaMiji& message);
    static void OnPills(const MsgHeader& header, const MSG_S_C_Tell_Tovu_Hero_ItemUseInfo& message);
    static void OnPillsOfOne(const MsgHeader& header,
                             const MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo& message);
};
