#pragma once
#include "Brisol/home/CraftJob.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/NumberChooser.h"

struct CraftUI;

/// The window of a craft: the player chooses a recipe, a material and a number, and comes back for the
/// result, for a batch goes on while the player is away. The alchemy and the forge are such windows.
class CraftLogic : public Logic {
public:
    enum class EShowType { eType_Empty, eType_Selected, eType_Producing, eType_Ending };

    void InitLogic(const std::string& strRootName) override;
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    void Refresh() override;
    void RefreshTime() override;
    bool HasAlert() const override { return GetShowType() == EShowType::eType_Ending; }
    void OnCharacterChanged() override { Choose(0); }

protected:
    explicit CraftLogic(CraftJob& job) : m_job(job), m_kind(job.Kind()) {}
    virtual CraftUI* AddWidgets(SceneObject& root) = 0;
    /// What the selector tells of a recipe besides its needs.
    virtual void ShowRecipe(const SRecipeBook& book) = 0;

private:
    EShowType GetShowType() const;
    std::int32_t SkillLevel() const;
    /// Of the batch, or what the player has chosen.
    const SRecipeBook* GetBook() const;
    std::uint16_t GetMaterial(const SRecipeBook& book) const;

    /// 0 for none.
    void Choose(std::int32_t bookID);

    void ShowRank();
    void ShowRates(std::uint16_t material);
    void ShowNeeds(const SRecipeBook& book, std::uint16_t material);
    void ShowResult();
    void ShowBooks();
    void ShowMaterials();
    NumberChooser::Range Pieces();

    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Button_ShowSelectorOnButtonClick(SceneObject*);
    void Button_CloseSelectorOnButtonClick(SceneObject*);
    void Button_SelectOnButtonClick(SceneObject*);
    void Button_SourceOnButtonClick(SceneObject*);
    void Button_RankInfoOnButtonClick(SceneObject*);
    void Button_CloseTipsOnButtonClick(SceneObject*);
    void Icon_MaterialItem1OnButtonClick(SceneObject*);
    void Button_SelectMaterialOnButtonClick(SceneObject*);
    void Button_CloseSelectorMaterialOnButtonClick(SceneObject*);
    void Button_StartOnButtonClick(SceneObject*);
    void Button_CloseMakeNumOnButtonClick(SceneObject*);
    void Button_SelMakeNumOnButtonClick(SceneObject*);
    void Button_ResultOkOnButtonClick(SceneObject*);
    void Evt_SelectBookClick(SceneObject* row);
    void Evt_SelectMaterialClick(SceneObject* row);
    void Evt_SelectMaterialIconClick(SceneObject* icon);
    void Evt_ResultItemClick(SceneObject* row);

    CraftJob& m_job;
    const CraftKind& m_kind;
    Ref<CraftUI> m_ui;
    // Chosen, and looked at in the selectors.
    std::int32_t m_bookID = 0, m_shownBookID = 0;
    std::uint16_t m_materialID = 0, m_shownMaterialID = 0;
    NumberChooser m_pieces;
};

/// What the window registry asks of a window class.
template <typename Self, typename UI>
class CraftWindow : public CraftLogic {
public:
    using Widgets = UI;

    static Self* GetInstance() { return TheWindow<Self>(); }
    UI* GetUI() const { return GetRoot() ? GetRoot()->template Get<UI>() : nullptr; }

protected:
    explicit CraftWindow(CraftJob& job) : CraftLogic(job) {}
    CraftUI* AddWidgets(SceneObject& root) override { return root.GetOrAdd<UI>(); }
};
