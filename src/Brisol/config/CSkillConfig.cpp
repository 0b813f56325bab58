/*
 * Loads chains of skills and answers questions about them. AddChains fills two tables, one for
 * professions and one for heroes, and the queries then work in steps: key to list of chains, list
 * to one chain, chain to a place in it. A miss at one step passes on as an empty list, -1 or a
 * null chain, so the public methods end in a default instead of failing. The queries rely on
 * AddChains having dropped empty chains.
 */
#include "Brisol/config/CSkillConfig.h"

#include "Brisol/tables/GameConstants.h"

using Cfg = CSkillConfig;

namespace {
constexpr std::uint16_t kFirstHero = 42;  // smaller keys are professions

using Chains = DictionaryView<std::uint16_t, Cfg::CProfessionSkill>;

// An unknown key gives a shared empty list, so callers can search or count without a null test. It
// is static because a reference to it is returned.
const Cfg::CProfessionSkill& ChainsOf(const Chains& chains, std::uint16_t key) {
    static const Cfg::CProfessionSkill s_none;
    const Cfg::CProfessionSkill* found = chains.Find(key);
    return found ? *found : s_none;
}
const Cfg::CSkillRise* ChainAt(const Cfg::CProfessionSkill& chains, std::int32_t index) {
    // The cast turns a negative index into a huge number, so one comparison refuses both -1 and an
    // index past the end.
    return static_cast<std::size_t>(index) < chains.size() ? &chains[static_cast<std::size_t>(index)]
                                                           : nullptr;
}
// Gives an index instead of an iterator, so that the result, even -1, can go straight into
// ChainAt.
template <typename Test>
std::int32_t FirstChain(const Cfg::CProfessionSkill& chains, Test test) {
    const auto found = std::find_if(chains.begin(), chains.end(), test);
    return found == chains.end() ? -1 : static_cast<std::int32_t>(found - chains.begin());
}

std::uint16_t Next(const Cfg::CSkillRise* chain, std::uint16_t skill) {
    const std::int32_t place = chain ? chain->Find(skill) : -1;
    // For a skill outside the chain, -1 plus 1 wraps to 0, so without the test of place below the
    // chain's first skill would come back. In a chain 11, 12, 13 the skill 12 has place 1 and
    // leads to 13, while 13 gives next = 3, which is the size, and so kNone.
    const auto next = static_cast<std::size_t>(place) + 1;
    return place >= 0 && next < chain->m_lstSkillID.size() ? chain->m_lstSkillID[next] : Cfg::kNone;
}

void AddChains(Cfg& cfg, const SettingsElement& element) {
    const auto key = element.Get<std::uint16_t>("index");
    Cfg::CProfessionSkill chains;
    element.EachRow("", [&](const SettingsElement& row) {
        auto chain = row.Get<Cfg::CSkillRise>();
        for (std::uint16_t skill : row.GetList<std::uint16_t>("list", '*')) {
            // Find stops at the first match, so a repeated skill would send Next back to the
            // earlier place and the rest of the chain could not be reached. Zeros are not stored,
            // so they may repeat: 11*0*12*0 becomes 11, 12.
            if (chain.Find(skill) >= 0) row.Fail("repeats skill " + NumberText(skill));
            if (skill != 0) chain.m_lstSkillID.push_back(skill);
        }
        // FindStart calls front() on the stored chains, which needs at least one skill in each. A
        // dropped row takes no index, so the chains after it move up by one.
        if (!chain.m_lstSkillID.empty()) chains.push_back(std::move(chain));
    });
    // Key 41 still goes to the professions, 42 already to the heroes.
    Chains& all = key < kFirstHero ? cfg.m_mapSkillRiseCfg : cfg.m_mapHeroSkillRiseCfg;
    if (all.ContainsKey(key)) element.Fail("repeats index " + NumberText(key));
    all.Add(key, std::move(chains));
}
}  // namespace

const Attributes<Cfg::CSkillRise> Cfg::CSkillRise::kAttributes = {
    {"maxlevel", &CSkillRise::nMaxLevel},
    {"openlevel", &CSkillRise::nOpenLevel},
};

const Sections<CSkillConfig> CSkillConfig::kSections = {
    {"profession", {}, &AddChains},
    {"roll", {{"name", &Cfg::m_strRollName}, {"uniquename", &Cfg::m_strUniqueName}}},
    {"cut",
     {
         {"stateid", &Cfg::m_nCutStateID},
         {"fname", &Cfg::m_strCutFingerName},
         {"effectid", &Cfg::m_nCutEffectID},
     }},
    {"xp", {{"openlv", &Cfg::m_nXPOpenLv}, {"restore", &Cfg::m_nXPRestore}}},
    {"win", {{"skillid", &Cfg::m_nWinSkillID}}},
};

std::int32_t CSkillConfig::CSkillRise::Find(std::uint16_t ustSkillID) const {
    const auto found = std::find(m_lstSkillID.begin(), m_lstSkillID.end(), ustSkillID);
    return found == m_lstSkillID.end() ? -1 : static_cast<std::int32_t>(found - m_lstSkillID.begin());
}

std::int32_t CSkillConfig::GetSkillNum(std::uint16_t ustProfession) const {
    return static_cast<std::int32_t>(ChainsOf(m_mapSkillRiseCfg, ustProfession).size());
}
// Looks through whole chains, not just their first skills as FindStart does.
std::int32_t CSkillConfig::GetSkillIndex(std::uint16_t ustProfession, std::uint16_t ustSkillID) const {
    return FirstChain(ChainsOf(m_mapSkillRiseCfg, ustProfession),
                      [ustSkillID](const CSkillRise& chain) { return chain.Find(ustSkillID) >= 0; });
}
std::uint16_t CSkillConfig::GetNextSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                                         std::int32_t nIndex) const {
    return Next(FindChain(ustProfession, ustSkillID, nIndex), ustSkillID);
}
std::int32_t CSkillConfig::GetSkillMaxLevel(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                                            std::int32_t nIndex) const {
    const CSkillRise* chain = FindChain(ustProfession, ustSkillID, nIndex);
    return chain ? chain->nMaxLevel : 0;
}

// Unlike with professions, index -1 starts no search here: ChainAt refuses it and the answer is
// kNone.
std::uint16_t CSkillConfig::GetNextHeroSkill(std::uint16_t ustHeroID, std::uint16_t ustSkillID,
                                             std::int32_t nIndex) const {
    return Next(ChainAt(ChainsOf(m_mapHeroSkillRiseCfg, ustHeroID), nIndex), ustSkillID);
}
// -1 stands both for a missing chain and for a skill that the chain lacks.
std::int32_t CSkillConfig::GetCurHeroSkillPosIndex(std::uint16_t ustHeroID, std::uint16_t ustSkillID,
                                                   std::int32_t nIndex) const {
    const CSkillRise* chain = ChainAt(ChainsOf(m_mapHeroSkillRiseCfg, ustHeroID), nIndex);
    return chain ? chain->Find(ustSkillID) : -1;
}

bool CSkillConfig::IsInitSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID) const {
    return FindStart(ustProfession, ustSkillID);
}
// Just the first skill of a chain can be locked; a later or unknown one gives false at any level.
// With an open level of 20, level 19 is locked and level 20 is not.
bool CSkillConfig::IsLockSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                               std::int32_t nLevel) const {
    const CSkillRise* chain = FindStart(ustProfession, ustSkillID);
    return chain && nLevel < chain->nOpenLevel;
}
std::int32_t CSkillConfig::GetSkillUnLockLevel(std::uint16_t ustProfession, std::uint16_t ustSkillID) const {
    const CSkillRise* chain = FindStart(ustProfession, ustSkillID);
    return chain ? chain->nOpenLevel : 1;
}
bool CSkillConfig::IsLevelUpFightSkill(std::uint16_t ustProfession, std::uint16_t ustSkillID) const {
    return GetSkillIndex(ustProfession, ustSkillID) >= 0;
}
// Both ends belong to the range, and any number between them passes, whatever the profession.
bool CSkillConfig::IsLevelUpPandoricaSkill(std::uint16_t ustSkillID) {
    return ustSkillID >= ePhaseSkill_Begin1 && ustSkillID <= ePhaseSkill_Late4;
}
// The level must match exactly: a chain that opens at 20 is found for 20 but not for 21. This
// tells what a level newly unlocks, not what is already open.
std::int32_t CSkillConfig::GetUnLockSkillIndex(std::uint16_t ustProfession, std::int32_t nLevel) const {
    return FirstChain(ChainsOf(m_mapSkillRiseCfg, ustProfession),
                      [nLevel](const CSkillRise& chain) { return chain.nOpenLevel == nLevel; });
}

// When no chain fits, FirstChain's -1 becomes null in ChainAt. Otherwise the pointer leads into
// the profession table and holds only as long as that table is unchanged.
const Cfg::CSkillRise* CSkillConfig::FindStart(std::uint16_t ustProfession, std::uint16_t ustSkillID) const {
    const CProfessionSkill& chains = ChainsOf(m_mapSkillRiseCfg, ustProfession);
    return ChainAt(chains, FirstChain(chains, [ustSkillID](const CSkillRise& chain) {
                       return chain.m_lstSkillID.front() == ustSkillID;
                   }));
}
const Cfg::CSkillRise* CSkillConfig::FindChain(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                                               std::int32_t nIndex) const {
    // Only -1 asks for a search. Another index is taken as it is, even if that chain lacks the
    // skill, and one out of range gives null.
    return ChainAt(ChainsOf(m_mapSkillRiseCfg, ustProfession),
                   nIndex == -1 ? GetSkillIndex(ustProfession, ustSkillID) : nIndex);
}
