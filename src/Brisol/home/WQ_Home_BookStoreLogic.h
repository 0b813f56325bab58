#pragma once
#include "Brisol/home/Recipes.h"
#include "Brisol/home/WQ_Home_BookStoreUI.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;

/// Sells the recipe books of forge and alchemy. A bought book is learned.
class WQ_Home_BookStoreLogic : public LogicOf<WQ_Home_BookStoreLogic, WQ_Home_BookStoreUI> {
public:
    /// Opens at a page; ranks count from 1 to 4.
    void ShowBookStore(eRecipe eType = eRecipe::eType_Smith, std::int32_t nRank = 1);
    /// Scrolls the page to a book.
    void ScrollToTarget(std::int32_t nBookID);
    /// The window that it closes into, once.
    void SetSource(eAllUIs window) { m_source = window; }
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    bool IsBookRankUnlock(std::int32_t nRank) const;
    void ShowTabs();
    void ShowInfo(const SRecipeBook& book);
    void SendBuy(Component* button, eRecipe eType, std::uint16_t bookID);
    template <typename T>
    void OnBuy(const MsgHeader&, const T& answer);

    void RadioButton_OnCheckBoxChecked(SceneObject* toggle);
    void Evt_SelectBookClick(SceneObject* button);
    void Evt_BuyBookClick(SceneObject* button);
    void Button_CloseInfoOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*);

    eRecipe m_type = eRecipe::eType_Smith;
    std::int32_t m_rank = 1;
    eAllUIs m_source{};
};
