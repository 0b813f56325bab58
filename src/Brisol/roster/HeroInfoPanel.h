#pragma once
#include <array>
#include <cstdint>

class Button;
class Grid;
class Label;
class SceneObject;

/// The widgets with which several windows present a hero of the hero table: what it is born with.
///     HeroInfoPanel(*GetUI()).Show(heroId);
class HeroInfoPanel {
public:
    template <typename UI>
    explicit HeroInfoPanel(const UI& ui)
        : m_icon(ui.GetHeroIconObject()),
          m_words(ui.GetLabel_HeroDescriptObject()),
          m_attributes{ui.GetLabel_Bili_ValueObject(), ui.GetLabel_Shenfa_ValueObject(),
                       ui.GetLabel_Gengu_ValueObject(), ui.GetLabel_Neili_ValueObject()},
          m_aptitudes{ui.GetLabel_DaoFa_ValueObject(),    ui.GetLabel_JianShu_ValueObject(),
                      ui.GetLabel_QiangGun_ValueObject(), ui.GetLabel_QuanJiaoi_ValueObject(),
                      ui.GetLabel_ChunYin_ValueObject(),  ui.GetLabel_ChunYang_ValueObject(),
                      ui.GetLabel_QingGong_ValueObject()},
          m_skills(ui.GetGrid_HeroSkillObject()),
          m_skill(ui.GetSkillIconObject()),
          m_talent(ui.GetTianFuObject()),
          m_talentName(ui.GetLabel_TianFuNameObject()),
          m_talentWords(ui.GetLabel_TianFuDescriptObject()) {}

    /// False, and nothing changes, for an unknown hero.
    bool Show(std::int32_t heroId) const;

    /// The hero's icon, at the level that the player's own has; at the first if he has none.
    static void ShowIcon(SceneObject* cell, std::int32_t heroId);
    /// The glow around the icon of a hero that is rare.
    static void ShowGlow(const SceneObject* icon, std::int32_t quality);

private:
    Button* m_icon;
    Label* m_words;
    std::array<Label*, 4> m_attributes;
    std::array<Label*, 7> m_aptitudes;
    Grid* m_skills;
    Button* m_skill;
    SceneObject* m_talent;
    Label *m_talentName, *m_talentWords;
};
