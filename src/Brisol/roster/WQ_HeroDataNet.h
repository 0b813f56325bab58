#pragma once
#include <cstdint>
#include <span>

struct MsgHeader;
struct MSG_S_C_Tell_Tovu_Hero_ItemUseInfo;
struct MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo;
struct Msg_S_C_Ack_Tovu_Change_HeadIcon;
struct Msg_S_C_Ack_Tovu_Dissolve_Hero;
struct Msg_S_C_Ack_Tovu_Equip_Refine;
struct Msg_S_C_Ack_Tovu_HeroData;
struct Msg_S_C_Ack_Tovu_HeroBreachTime;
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

    // Requests with needs of their own. A tip tells what is missing; false when nothing was sent.

    /// Takes all attribute points back. From level 31 on it uses up an item.
    static bool Send_C_S_Hero_ResetBit(std::int64_t heroOnlyId);
    /// One pill from the bag: for a hero who isn't in full health, and for experience.
    static bool Send_C_S_Hero_Medicine_HealthState(std::int64_t heroOnlyId, std::uint16_t itemId);
    static bool Send_C_S_Hero_Medicine_Exp(std::int64_t heroOnlyId, std::uint16_t itemId);
    /// The hero's ordinary skills (use 0) in another order; skills of other uses keep their places.
    static bool Send_C_S_Hero_Miji_Queue(std::int64_t heroOnlyId, std::span<const std::uint16_t> skills);
    /// A step up for a manual of the hero.
    static bool Send_C_S_Hero_Miji_Breach(std::int64_t heroOnlyId, std::uint16_t manualId);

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
    static void OnBreachTime(const MsgHeader& header, const Msg_S_C_Ack_Tovu_HeroBreachTime& message);
    static void OnHeadIcon(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Change_HeadIcon& message);
    static void OnPills(const MsgHeader& header, const MSG_S_C_Tell_Tovu_Hero_ItemUseInfo& message);
    static void OnPillsOfOne(const MsgHeader& header,
                             const MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo& message);
};
