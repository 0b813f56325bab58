/*
 * Keeps the client's view of a running batch for both crafts, with one CraftJob each and a
 * CraftKind for what differs. The server's answers go through OnStart, OnResult and OnTake into
 * SetRecord, which writes the record into the player's data and has the UI updated. State, recipe
 * and end time are worked out from that record when asked for. Update looks at both batches and
 * requests the result when one is due or its pieces are still missing.
 */
#include "Brisol/home/CraftJob.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/CappedSum.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Multiplies the batch's count at a quality by the pills that the recipe gives for it: 3 successes
// at quality 2 with 2 pills each become one entry of 6. Slot 0 is passed over, as it holds no
// quality. Without the recipe the list is empty.
std::vector<CraftProduct> Pills(const Product_Smith& job) {
    std::vector<CraftProduct> products;
    const auto* book =
        static_cast<const CBook_Elixir_wqPair*>(Recipes::Find(eRecipe::eType_Alchemy, job.ustBookID));
    for (std::size_t quality = 1; book && quality < book->m_aryQualityItemID.size(); ++quality) {
        const int count = job.ustProductItemCount[quality] * book->m_aryQualityItemCount[quality];
        if (count < 1 || !CItemDetail::GetTheItemDetail()->GetItemByID(book->m_aryQualityItemID[quality]))
            continue;
        products.push_back({{}, static_cast<std::int32_t>(quality)});
        // Only the ID and the count are filled in; the rest of the item keeps its defaults.
        SItemBaseInfo& info = products.back().item.itembaseinfo;
        info.ustItemID = static_cast<std::uint16_t>(book->m_aryQualityItemID[quality]);
        info.ustItemCount = static_cast<std::uint16_t>(count);
    }
    return products;
}

constexpr CraftKind kAlchemy{
    .name = "Alchemy",
    .recipes = eRecipe::eType_Alchemy,
    .skill = eLiveSkill_wq_Type::eType_LianDan,
    .mostPieces = 99,
    .job = &SCharOtherDataClient_9::sAlchemyPro,
    .isProducing = &LocalPlayer::IsAlchemyProducing,
    .isEnding = &LocalPlayer::IsAlchemyEnding,
    .sumProduct = &LocalPlayer::SumProductAlchemy,
    .rates = &CLiveSkillRate::Elixir_Quality_Rate,
    .firstRefusal = eEnumType_WQ_Alchemy_Condition_Err1,
    .allFailed = eEnumType_WQ_LianDanShiBai,
    .help = eEnumType_WQ_AlchemyUI_Rank_desc,
    .products = &Pills,
    .start =
        [](Component* button, std::uint16_t bookID, std::uint16_t itemID, std::uint16_t count) {
            AskServer(button, Msg_C_S_Req_Tovu_Start_Alchemy{bookID, itemID, count});
        },
    .askResult = [] { Send(Msg_C_S_Req_Tovu_Result_Alchemy{}); },
    .take = [](Component* button) { AskServer(button, Msg_C_S_Req_Tovu_Take_Alchemy{}); },
};

constexpr CraftKind kSmith{
    .name = "Smith",
    .recipes = eRecipe::eType_Smith,
    .skill = eLiveSkill_wq_Type::eType_ZhuZao,
    .mostPieces = 10,
    .job = &SCharOtherDataClient_9::sSmithPro,
    .isProducing = &LocalPlayer::IsSmithProducing,
    .isEnding = &LocalPlayer::IsSmithEnding,
    .sumProduct = &LocalPlayer::SumProductSmith,
    .rates = &CLiveSkillRate::Equip_Quality_Rate,
    .firstRefusal = eEnumType_WQ_Smith_Condition_Err1,
    .allFailed = eEnumType_WQ_DuanZaoShiBai,
    .help = eEnumType_WQ_SmithUI_Rank_desc,
    .products = nullptr,
    .start =
        [](Component* button, std::uint16_t bookID, std::uint16_t itemID, std::uint16_t count) {
            AskServer(button, Msg_C_S_Req_Tovu_Start_Smith{bookID, itemID, count});
        },
    .askResult = [] { Send(Msg_C_S_Req_Tovu_Result_Smith{}); },
    .take = [](Component* button) { AskServer(button, Msg_C_S_Req_Tovu_Take_Smith{}); },
};

}  // namespace

// Made on the first call and never deleted, so handlers may keep the pointer. The job holds its
// CraftKind by reference, which works because the constant lives as long as the program.
CraftJob* CraftJob::Alchemy() {
    static auto* const s_instance = new CraftJob(kAlchemy);
    return s_instance;
}
CraftJob* CraftJob::Smith() {
    static auto* const s_instance = new CraftJob(kSmith);
    return s_instance;
}

template <typename Start, typename Result, typename Take>
void CraftJob::Register() {
    OnAnswer<&CraftJob::OnStart<Start>>(this);
    OnAnswer<&CraftJob::OnResult<Result>>(this);
    OnAnswer<&CraftJob::OnTake<Take>>(this);
}

void CraftJob::RegisterMessages() {
    Alchemy()
        ->Register<Msg_S_C_Ack_Tovu_Start_Alchemy, Msg_S_C_Ack_Tovu_Result_Alchemy,
                   Msg_S_C_Ack_Tovu_Take_Alchemy>();
    Smith()
        ->Register<Msg_S_C_Ack_Tovu_Start_Smith, Msg_S_C_Ack_Tovu_Result_Smith,
                   Msg_S_C_Ack_Tovu_Take_Smith>();
    // The pieces and the marks of what was asked belong to one character's batches, so both jobs
    // drop them when the character changes.
    CharacterChange::Add([] {
        for (CraftJob* job : {Alchemy(), Smith()}) job->Forget();
    });
}

void CraftJob::Update() {
    // Being due is measured on the server's clock, so nothing is asked before that clock is set.
    if (!GameMain::m_GameMainPlayer || !CServerTime::Instance()->IsInitedTime()) return;
    for (CraftJob* job : {Alchemy(), Smith()}) job->AskWhenDue();
}

void CraftJob::AskWhenDue() {
    const State state = GetState();
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    // The record still says Producing after the time is up, until an answer replaces it. A batch
    // that is Ending needs a request too if its pieces are named only in the answer and haven't
    // come, as after a restart of the client.
    const bool over = state == State::Producing && now >= EndTime();
    const bool misses = state == State::Ending && MissesProducts();
    if ((over || misses) && m_result.IsTime(GetRecord().nStartTime, static_cast<double>(now)))
        m_kind.askResult();
}

void CraftJob::AskAgain() {
    m_result.Clear();
    m_failed.reset();
}
void CraftJob::Forget() {
    AskAgain();
    m_cSmithItemsData.clear();
    m_forged.reset();
}

const Product_Smith& CraftJob::GetRecord() const {
    // A reference is returned, so without a player it needs an empty record that outlives the
    // call.
    static const Product_Smith kNone;
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Features().*m_kind.job : kNone;
}

CraftJob::State CraftJob::GetState() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Ending is tested first and wins if the player's two tests should both hold.
    if (player && (player->*m_kind.isEnding)()) return State::Ending;
    return player && (player->*m_kind.isProducing)() ? State::Producing : State::Idle;
}

const SRecipeBook* CraftJob::GetBook() const {
    return GetState() == State::Idle ? nullptr : Recipes::Find(m_kind.recipes, GetRecord().ustBookID);
}

std::int64_t CraftJob::EndTime() const {
    const SRecipeBook* book = GetBook();
    // The pieces are made one after another: a start at 1000 with 3 pieces of 60 ends at 1180. If
    // the recipe isn't found the batch counts as over at its start.
    return CappedSum(GetRecord().nStartTime,
                     std::int64_t{GetRecord().ustNum} * (book ? book->m_nNeedTime : 0));
}

std::int32_t CraftJob::SumProduct() const {
    return GameMain::m_GameMainPlayer ? (GameMain::m_GameMainPlayer->*m_kind.sumProduct)() : 0;
}

std::vector<CraftProduct> CraftJob::GetProducts() const {
    if (m_kind.products) return m_kind.products(GetRecord());
    std::vector<CraftProduct> products;
    // Pieces kept from an earlier batch have another start time and are left out, so the list
    // stays empty until the answer for this batch is here. The quality of a forged piece is its
    // number of affixes.
    if (!MissesProducts())
        for (const SCharItem& piece : m_cSmithItemsData) products.push_back({piece, piece.CountAffixNum()});
    return products;
}

void CraftJob::TakeFailedBatch() {
    const Product_Smith& job = GetRecord();
    // m_failed holds the start time of the batch already handled, so repeated calls give one tip
    // and one request. AskAgain empties it, which allows another try if the answer got lost.
    if (GetState() != State::Ending || SumProduct() > 0 || m_failed == job.nStartTime) return;
    m_failed = job.nStartTime;
    if (const SRecipeBook* book = GetBook())
        MessageTipsLogic::Tip(UICommon::GetString(m_kind.allFailed, job.ustNum * book->m_nRewardExp));
    // No button was pressed for this, so there is none to pass on.
    m_kind.take(nullptr);
}

void CraftJob::SetRecord(const Product_Smith& job) {
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().*m_kind.job = job;
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

void CraftJob::TakeAnswer(std::int32_t result, const Product_Smith& job, std::optional<Refusal> reason) {
    if (result != 0) Refuse(reason);
    // A refusal may name a batch that the client has not heard of.
    if (result == 0 || job.ustBookID != 0) SetRecord(job);
}

template <typename T>
void CraftJob::OnStart(const MsgHeader&, const T& answer) {
    // By Msg_S_C_Ack_Tovu_Start_Smith::emResult, from emRE_InvalidParam on.
    constexpr Refusal kReasons[] = {kWrongNumber, kNotLearned,  kNoBook,       kWrongMaterial, kProducing,
                                    kEnding,      kLittleMoney, kFewMaterials, kLowLevel};
    // The server's codes run in another order than Refusal, hence the table: the code three above
    // emRE_InvalidParam gives kWrongMaterial. A code outside the table leaves the reason empty,
    // and the tip is then the general one.
    const std::int64_t index =
        std::int64_t{answer.m_emResualt} - Msg_S_C_Ack_Tovu_Start_Smith::emRE_InvalidParam;
    TakeAnswer(answer.m_emResualt, answer.stInfo,
               index >= 0 && index < std::ssize(kReasons) ? std::optional(kReasons[index]) : std::nullopt);
}

template <typename T>
void CraftJob::OnResult(const MsgHeader&, const T& answer) {
    // The player has asked for nothing, and hears of no refusal.
    const bool early = answer.m_emResualt != T::emRE_Success;
    // An early answer without a recipe has no batch to show, so the record stays as it is. With a
    // recipe the record is still taken over, and another request is arranged through TrySoon.
    if (early && answer.stInfo.ustBookID == 0) return;
    if (early) m_result.TrySoon(static_cast<double>(CServerTime::Instance()->GetNowTime()));
    // Compiled only for an answer that carries pieces. They are stored before SetRecord, so that
    // the UI update it sets off already finds them.
    if constexpr (requires { answer.stItems; })
        if (!early)
            UpdateSmithItemsInfo({answer.stItems.begin(), answer.stItems.end()}, answer.stInfo.nStartTime);
    SetRecord(answer.stInfo);
}

void CraftJob::UpdateSmithItemsInfo(const std::vector<SCharItem>& pieces, std::int64_t start) {
    m_cSmithItemsData = pieces;
    // Empty slots of the answer are dropped. Sorting puts the most affixes first, and being stable
    // it keeps the server's order among equals.
    std::erase_if(m_cSmithItemsData, [](const SCharItem& piece) { return piece.IsNull(); });
    std::stable_sort(
        m_cSmithItemsData.begin(), m_cSmithItemsData.end(),
        [](const SCharItem& a, const SCharItem& b) { return a.CountAffixNum() > b.CountAffixNum(); });
    m_forged = start;
}

template <typename T>
void CraftJob::OnTake(const MsgHeader&, const T& answer) {
    std::optional<Refusal> reason;
    if (answer.m_emResualt == T::emRE_BookNotFound) reason = kNoBook;
    if constexpr (requires { T::emRE_IsProducing; })
        if (answer.m_emResualt == T::emRE_IsProducing) reason = kProducing;
    // The server's general failure is explained by a full bag if the products outnumber the free
    // slots. The record is then left alone, so the batch can be taken later.
    if (answer.m_emResualt == T::emRE_Fail && TellFullBag()) return;
    // There is nothing to take: the answer to an earlier request was lost.
    if (reason == kNoBook) SetRecord(answer.stInfo);
    TakeAnswer(answer.m_emResualt, answer.stInfo, reason);
}

void CraftJob::Refuse(std::optional<Refusal> reason) const {
    // The texts follow the order of Refusal, so kLittleMoney, which is 7, reads the text seven
    // after the first. Changing the order of the enum changes the texts. The fallback number only
    // keeps the sum defined; without a reason the result isn't used.
    const std::int32_t text = static_cast<std::int32_t>(m_kind.firstRefusal) + reason.value_or(kWrongNumber);
    MessageTipsLogic::Tip(reason ? static_cast<eString_client_EnumType>(text) : eEnumType_Fail);
}

bool CraftJob::TellFullBag() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // With 7 entries and 5 free slots it tells and returns true. Without a player it returns
    // false, and the caller goes on to the usual refusal.
    if (!player || player->GetNullItemCount() >= std::ssize(GetProducts())) return false;
    MessageTipsLogic::Tip(eEnumType_AckFetchItem4);
    return true;
}
