#pragma once
#include <span>

#include "Brisol/roster/HeroSkillsUI.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/Logic.h"

/// Lists what a hero has learned of one class of skills, and leads to manuals, order and details. There are
/// two such windows; which of them a player sees is the server's choice.
class HeroSkillsLogic : public Logic {
public:
    void InitLogic(const std::string& strRootName) override;
    /// Opens with the class that was chosen last, and with the main hero if no other was asked for.
    void SetVisible(bool bShow) override;
    void Refresh() override;
    /// Some hero can learn something.
    bool HasAlert() const override;
    void OnCharacterChanged() override { m_hero = 0; }

    std::int64_t HeroOnlyId() const { return m_hero; }
    enumTovu_SkillClass CurShowSkillType() const { return m_class; }
    void ChangeShowType(enumTovu_SkillClass type);

    /// The places of a class: what is learned, by rank; then the free ones, and the next that could be
    /// opened. `withFate` counts the one that fate stones open, and what is used comes first.
    static std::vector<SkillPlace> Places(const CHero& hero, enumTovu_SkillClass skillClass, bool withFate);

protected:
    explicit HeroSkillsLogic(bool withFate) : m_withFate(withFate) {}
    virtual HeroSkillsUI* AddWidgets(SceneObject& root) = 0;
    virtual void InitData() {}
    virtual void ShowPlaces(const CHero& hero, std::span<const SkillPlace> places, bool canLearn) = 0;

    void Open(std::int64_t heroOnlyId);
    template <typename Row>
    void FillPlaces(Component* model, const CHero& hero, std::span<const SkillPlace> places, bool canLearn) {
        FillList<Row>(
            m_ui->GetGrid_SkillListObject(), model, places.size(),
            [this](Row& row) { BindClick(&row, &HeroSkillsLogic::OnPlace); },
            [&](Row& row, std::size_t i) {
                if (Row::CanShow(places[i], hero)) row.ShowInfo(places[i], hero, m_class, canLearn);
            });
    }

private:
    void ScrollToStart() const;
    void OnPlace(SceneObject* cell);
    void Button_ShowSkillBooksOnButtonClick(SceneObject*) { ShowSkillBooks(); }
    void ShowSkillBooks() const;
    void Button_SettingOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Button_HelpsOnButtonClick(SceneObject*);
    void HelpBoxOnButtonClick(SceneObject*);

    Ref<HeroSkillsUI> m_ui;
    std::int64_t m_hero = 0;
    enumTovu_SkillClass m_class{1};
    bool m_withFate;
    bool IsMingGe = false;  // of this list, the player has opened the place of the fate stones last
};

/// What the window registry and other windows ask of a window class.
template <typename Self, typename UI>
class HeroSkillsWindow : public HeroSkillsLogic {
public:
    using Widgets = UI;

    static Self* GetInstance() { return TheWindow<Self>(); }
    void ShowHeroSkill(std::int64_t heroOnlyId) { Open(heroOnlyId); }

protected:
    explicit HeroSkillsWindow(bool withFate) : HeroSkillsLogic(withFate) {}
    HeroSkillsUI* AddWidgets(SceneObject& root) override { return root.GetOrAdd<UI>(); }
    UI* GetUI() const { return GetRoot() ? GetRoot()->template Get<UI>() : nullptr; }
};
