#pragma once
#include <cstdint>
#include <map>
#include <span>
#include <vector>

#include "Brisol/messages/HeroMessages.h"

struct MsgHeader;

/// The summaries of heroes and squad in the character's record, as servers without the roster's own messages
/// (GameHeroMgr) keep them.
class HeroBattleData {
public:
    using Change = Msg_C_S_Req_HeroBattle::eHeroBattleType;

    static void RegisterMessages();

    /// The fighting power of the squad.
    static std::uint32_t GetHeroPower();
    /// What a hero would be worth with another quality: of itself, by level and transfers, and with what it
    /// wears. 0 for an unknown hero.
    static std::int32_t GetHeroFight(const CHeroData& hero, std::int32_t nQuality);
    /// The share of what it wears.
    static float GetHeroEquipAddVar(const CHeroData& hero);
    /// -1 for a hero who isn't in the squad.
    static std::int32_t GetHeroBattleByOnlyHeroID(std::uint32_t nOnlyHeroID);
    /// How many heroes there are.
    static std::int32_t GetHeroPackNum();

    /// Replaces the heroes by these, in the squad, too.
    static void UpdateHeroPack(std::span<const CHeroData> lst);
    /// The record is new, or heroes have come, gone or changed places: sorts them anew.
    static void UpHeroPackData();
    /// Those of that quality outside the squad, or null.
    static const std::vector<CHeroData>* GetHeroList(std::int32_t nQuality);
    /// The squad by place, then the others of quality 10 to 1.
    static const std::vector<CHeroData>& GetHeroAllList() { return m_mapHeroAllData; }
    /// Whom the player has chosen last, to send him elsewhere.
    static const CHeroData& GetCurSelHero() { return m_cSelhero; }

    /// Asks for another squad: a hero joins, leaves, takes the place of `target`, or goes to the place of
    /// `target` or to `nNewIndex`. False, with a tip where the player can't know why, when that makes no
    /// sense.
    static bool SendMsg_C_S_Req_HeroBattle(Change eType, const CHeroData& hero, const CHeroData& target,
                                           std::int32_t nNewIndex = 0);

private:
    static void RefreshHeroBattleMsg(const MsgHeader& header, const MSG_S_C_ACK_HeroBattle& message);
    static void RefreshUpdateSquadHeroInfo(const MsgHeader& header,
                                           const MSG_S_C_ACK_UpdateSquadHeroInfo& message);

    static inline std::map<std::int32_t, std::vector<CHeroData>> m_mapHeroData;  // by quality
    static inline std::vector<CHeroData> m_mapHeroAllData;
    static inline CHeroData m_cSelhero;
};
