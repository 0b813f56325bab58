#pragma once
#include <optional>
#include <string>

#include "Brisol/messages/HeroRecords.h"
#include "Brisol/tables/MartialCheatsTables.h"

class CHero;
class CItemSkill;
class SceneObject;
struct CSkill_TuPo_wqPair;
struct IconLook;

/// What a hero knows of a manual, with all that windows tell about it. It is made anew for each drawing: the
/// hero may be gone with the next message.
class HeroSkill {
public:
    /// Nothing when there is no such hero, or when the hero hasn't learned the manual.
    static std::optional<HeroSkill> Find(std::int64_t heroOnlyId, std::uint16_t manualId);
    /// Nothing for a skill that no table knows.
    static std::optional<HeroSkill> Of(const CHero& hero, const TOVUHeroSkillData& skill);

    const CHero& Hero() const { return *m_hero; }
    const TOVUHeroSkillData& Data() const { return m_skill; }
    const CItemSkill& Definition() const { return *m_definition; }
    const CMartialCheatsPair& Manual() const { return *m_manual; }
    std::uint16_t ManualID() const;

    /// What it does since its last breakthrough. Null where the manual doesn't say: windows close then.
    const CMartialCheatsPair::CMijiBreachSkill* Stage() const;
    /// From 1 to 5, an enumTovu_Skill_Pinjie.
    std::int32_t Grade() const;
    /// How often it was refined.
    std::uint16_t Refinement() const;
    /// The manual whose copies refine it, or null.
    const CMartialCheatsPair* RefinedWith() const;
    /// The same skill as it looks with another refinement.
    HeroSkill Refined(std::uint16_t refinement) const;
    bool IsMaxLevel() const;
    /// What the next step costs, and how long a breakthrough takes. Null at the top, and where the
    /// table lacks a level, which the log tells.
    const CSkill_TuPo_wqPair* NextStep() const;
    /// Its breakthrough runs.
    bool IsBreaking() const;

    /// "name +5" of its first three attributes; empty where there is none. `next`: one step further.
    std::string Attribute(std::int32_t index, bool next = false) const;
    /// What it does at its present stage and refinement.
    std::string Description() const;
    /// What is told about it, unless the description says the same.
    std::string Story() const;
    /// In the colour of its quality.
    std::string ColorName() const;

    /// With name and refinement, the mark of what only this hero can learn, and the glow of what is refined,
    /// which plays only in the topmost of the windows about skills.
    void ShowIcon(SceneObject* cell, IconLook look) const;
    void ShowIcon(SceneObject* cell) const;

private:
    HeroSkill(const CHero& hero, const TOVUHeroSkillData& skill, const CItemSkill& definition,
              const CMartialCheatsPair& manual)
        : m_hero(&hero), m_skill(skill), m_definition(&definition), m_manual(&manual) {}

    const CHero* m_hero;
    TOVUHeroSkillData m_skill;
    const CItemSkill* m_definition;
    const CMartialCheatsPair* m_manual;
};
