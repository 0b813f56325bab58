#pragma once
#include <optional>
#include <vector>

#include "Brisol/home/CLiveSkillRate.h"
#include "Brisol/home/DueRequest.h"
#include "Brisol/home/Recipes.h"
#include "Brisol/messages/HomeRecords.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/ui/Logic.h"

class LocalPlayer;
struct CraftUI;
struct MsgHeader;
struct SCharOtherDataClient_9;
enum class eLiveSkill_wq_Type : std::int32_t;

/// Where the crafts differ.
struct CraftKind {
    eRecipe recipes;
    eLiveSkill_wq_Type skill;
    std::int32_t mostPieces;  // of a batch
    Product_Smith SCharOtherDataClient_9::*job;
    bool (LocalPlayer::*isProducing)() const;
    bool (LocalPlayer::*isEnding)() const;
    std::int32_t (LocalPlayer::*sumProduct)() const;
    CLiveSkillRate (*rates)();
    std::int32_t firstRefusal;     // the client texts that say why a batch can't begin, nine in a row
    std::int32_t allFailed, help;  // client texts, too
    // The requests. A button is off until the answer.
    void (*start)(Component* button, std::uint16_t bookID, std::uint16_t itemID, std::uint16_t count);
    void (*askResult)();
    void (*take)(Component* button);
};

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
    void OnCharacterChanged() override;

protected:
    CraftLogic(eAllUIs type, const CraftKind& kind) : Logic(type), m_kind(kind) {}
    virtual CraftUI* AddWidgets(SceneObject& root) = 0;
    /// What the selector tells of a recipe besides its needs.
    virtual void ShowRecipe(const SRecipeBook& book) = 0;
    /// What the finished batch has brought.
    virtual std::vector<SCharItem> GetProducts() const = 0;
    /// Whether they are still to be asked for although the batch is finished.
    virtual bool MissesProducts() const { return false; }
    const Product_Smith& GetJob() const;

    template <typename T>
    void OnStart(const MsgHeader&, const T& answer) {
        TakeAnswer(answer.m_emResualt, answer.stInfo, StartRefusal(answer.m_emResualt));
    }
    template <typename T>
    void OnResult(const MsgHeader&, const T& answer) {
        TakeAnswer(answer.m_emResualt, answer.stInfo, {});
    }
    template <typename T>
    void OnTake(const MsgHeader&, const T& answer) {
        std::optional<std::int32_t> reason;
        if (answer.m_emResualt == T::emRE_BookNotFound) reason = kNoBook;
        if constexpr (requires { T::emRE_IsProducing; })
            if (answer.m_emResualt == T::emRE_IsProducing) reason = kProducing;
        if (answer.m_emResualt == T::emRE_Success) m_bookID = m_materialID = 0;
        if (answer.m_emResualt == T::emRE_Fail && TellFullBag()) return;
        // There is nothing to take: the answer to an earlier request was lost.
        if (reason == kNoBook) SetJob(answer.stInfo);
        TakeAnswer(answer.m_emResualt, answer.stInfo, reason);
    }

private:
    EShowType GetShowType() const;
    /// The server's time at which the batch is finished.
    std::int64_t EndTime() const;
    std::int32_t SkillLevel() const;
    /// Of the batch, or what the player has chosen.
    const SRecipeBook* GetBook() const;
    std::uint16_t GetMaterial(const SRecipeBook& book) const;

    /// Why a batch doesn't begin, by place among the texts.
    static constexpr std::int32_t kWrongNumber = 0, kProducing = 1, kEnding = 2, kNotLearned = 3, kNoBook = 4,
                                  kWrongMaterial = 5, kFewMaterials = 6, kLittleMoney = 7, kLowLevel = 8;
    static std::optional<std::int32_t> StartRefusal(std::int32_t result);
    /// Without a reason the tip says that it has failed.
    void Refuse(std::optional<std::int32_t> reason) const;
    /// Tells that the products don't fit in, for which the answers have no reason; false when they do.
    bool TellFullBag() const;
    void SetJob(const Product_Smith& job);
    void TakeAnswer(std::int32_t result, const Product_Smith& job, std::optional<std::int32_t> reason);
    void TakeFailedBatch();

    void ShowRank();
    void ShowRates(std::uint16_t material);
    void ShowNeeds(const SRecipeBook& book, std::uint16_t material);
    void ShowResult();
    void ShowBooks();
    void ShowMaterials();
    void SetMakeNum(std::int64_t number);
    std::int64_t MostPieces(const SRecipeBook& book) const;
    void OnNumberTyped();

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
    void Button_DecMakeNumOnButtonClick(SceneObject*);
    void Button_AddMakeNumOnButtonClick(SceneObject*);
    void Button_MaxMakeNumOnButtonClick(SceneObject*);
    void Button_SelMakeNumOnButtonClick(SceneObject*);
    void Button_ResultOkOnButtonClick(SceneObject*);
    void Evt_SelectBookClick(SceneObject* row);
    void Evt_SelectMaterialClick(SceneObject* row);
    void Evt_SelectMaterialIconClick(SceneObject* icon);
    void Evt_ResultItemClick(SceneObject* row);

    const CraftKind& m_kind;
    Ref<CraftUI> m_ui;
    // Chosen, and looked at in the selectors.
    std::int32_t m_bookID = 0, m_shownBookID = 0;
    std::uint16_t m_materialID = 0, m_shownMaterialID = 0;
    std::int64_t m_makeNum = 1, m_maxMakeNum = 1;
    DueRequest m_result;                   // batches by their start times
    std::optional<std::int64_t> m_failed;  // the batch that has been cleared away
};

/// What the window registry asks of a window class.
template <typename Self, typename UI, eAllUIs Type>
class CraftWindow : public CraftLogic {
public:
    using Widgets = UI;
    static constexpr eAllUIs kType = Type;

    static Self* GetInstance() { return static_cast<Self*>(FindLogic(Type)); }
    UI* GetUI() const { return GetRoot() ? GetRoot()->template Get<UI>() : nullptr; }

protected:
    explicit CraftWindow(const CraftKind& kind) : CraftLogic(Type, kind) {}
    CraftUI* AddWidgets(SceneObject& root) override { return root.GetOrAdd<UI>(); }
};
