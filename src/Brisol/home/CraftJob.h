#pragma once
#include <optional>
#include <vector>

#include "Brisol/home/CLiveSkillRate.h"
#include "Brisol/home/DueRequest.h"
#include "Brisol/home/Recipes.h"
#include "Brisol/messages/HomeRecords.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/tables/eString_client_EnumType.h"

class Component;
class LocalPlayer;
/// Pieces of one quality, from 1 to 5; equipment without any affix has 0.
struct CraftProduct {
    SCharItem item;
    std::int32_t quality;
};
struct MsgHeader;
struct SCharOtherDataClient_9;
enum class eLiveSkill_wq_Type : std::int32_t;

/// Where the crafts differ.
struct CraftKind {
    const char* name;  // in the log
    eRecipe recipes;
    eLiveSkill_wq_Type skill;
    std::int32_t mostPieces;  // of a batch
    Product_Smith SCharOtherDataClient_9::*job;
    bool (LocalPlayer::*isProducing)() const;
    bool (LocalPlayer::*isEnding)() const;
    std::int32_t (LocalPlayer::*sumProduct)() const;
    CLiveSkillRate (*rates)();
    eString_client_EnumType firstRefusal;  // why a batch can't begin, nine in a row
    eString_client_EnumType allFailed, help;
    /// What a finished batch has brought; null where the server names each piece in its answer.
    std::vector<CraftProduct> (*products)(const Product_Smith& job);
    // The requests. A button is off until the answer.
    void (*start)(Component* button, std::uint16_t bookID, std::uint16_t itemID, std::uint16_t count);
    void (*askResult)();
    void (*take)(Component* button);
};

/// The batch of a craft. It goes on while the craft's window is closed and while the player is away; once it
/// is due the server is asked what has come of it.
class CraftJob {
public:
    static CraftJob* Alchemy();
    static CraftJob* Smith();
    static void RegisterMessages();
    /// Each frame, both.
    static void Update();

    enum class State { Idle, Producing, Ending };
    State GetState() const;
    const CraftKind& Kind() const { return m_kind; }
    const Product_Smith& GetRecord() const;
    /// Null without a batch.
    const SRecipeBook* GetBook() const;
    /// The server's time at which it is finished.
    std::int64_t EndTime() const;
    /// How many pieces haven't failed.
    std::int32_t SumProduct() const;
    std::vector<CraftProduct> GetProducts() const;

    /// The player looks after it, or the connection is back: what got lost is asked for again.
    void AskAgain();
    /// Clears a batch away of which nothing has come, and says so.
    void TakeFailedBatch();

    /// Why a batch doesn't begin, by place among the texts.
    enum Refusal {
        kWrongNumber,
        kProducing,
        kEnding,
        kNotLearned,
        kNoBook,
        kWrongMaterial,
        kFewMaterials,
        kLittleMoney,
        kLowLevel,
    };
    /// Without a reason the tip says that it has failed.
    void Refuse(std::optional<Refusal> reason) const;

private:
    explicit CraftJob(const CraftKind& kind) : m_kind(kind) {}
    template <typename Start, typename Result, typename Take>
    void Register();
    template <typename T>
    void OnStart(const MsgHeader& header, const T& answer);
    template <typename T>
    void OnResult(const MsgHeader& header, const T& answer);
    template <typename T>
    void OnTake(const MsgHeader& header, const T& answer);
    void UpdateSmithItemsInfo(const std::vector<SCharItem>& pieces, std::int64_t start);
    void AskWhenDue();
    void Forget();
    /// They are still to be asked for although the batch is finished.
    bool MissesProducts() const { return !m_kind.products && m_forged != GetRecord().nStartTime; }
    /// Tells that the products don't fit in, for which the answers have no reason; false when they do.
    bool TellFullBag() const;
    void SetRecord(const Product_Smith& job);
    void TakeAnswer(std::int32_t result, const Product_Smith& job, std::optional<Refusal> reason);

    const CraftKind& m_kind;
    DueRequest m_result;                   // batches by their start times
    std::optional<std::int64_t> m_failed;  // the batch that has been cleared away
    // The record tells only how many pieces there are.
    std::vector<SCharItem> m_cSmithItemsData;
    std::optional<std::int64_t> m_forged;  // when the batch began that they are from
};
