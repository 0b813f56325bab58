#include "Brisol/home/WQ_Home_AlchemyLogic.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Utilites/net/NetworkUtility.h"

namespace {
constexpr CraftKind kAlchemy{
    .recipes = eRecipe::eType_Alchemy,
    .skill = eLiveSkill_wq_Type::eType_LianDan,
    .mostPieces = 99,
    .job = &SCharOtherDataClient_9::sAlchemyPro,
    .isProducing = &LocalPlayer::IsAlchemyProducing,
    .isEnding = &LocalPlayer::IsAlchemyEnding,
    .sumProduct = &LocalPlayer::SumProductAlchemy,
    .rates = &CLiveSkillRate::Elixir_Quality_Rate,
    .firstRefusal = 699,
    .allFailed = 792,
    .help = 644,
    .start =
        [](Component* button, std::uint16_t bookID, std::uint16_t itemID, std::uint16_t count) {
            AskServer(button, Msg_C_S_Req_Tovu_Start_Alchemy{bookID, itemID, count});
        },
    .askResult = [] { Send(Msg_C_S_Req_Tovu_Result_Alchemy{}); },
    .take = [](Component* button) { AskServer(button, Msg_C_S_Req_Tovu_Take_Alchemy{}); },
};
}  // namespace

WQ_Home_AlchemyLogic::WQ_Home_AlchemyLogic() : CraftWindow(kAlchemy) {}

void WQ_Home_AlchemyLogic::InitLogic(const std::string& strRootName) {
    using Self = WQ_Home_AlchemyLogic;
    CraftLogic::InitLogic(strRootName);
    OnAnswer<&Self::OnStart<Msg_S_C_Ack_Tovu_Start_Alchemy>>(this);
    OnAnswer<&Self::OnResult<Msg_S_C_Ack_Tovu_Result_Alchemy>>(this);
    OnAnswer<&Self::OnTake<Msg_S_C_Ack_Tovu_Take_Alchemy>>(this);
}

void WQ_Home_AlchemyLogic::ShowRecipe(const SRecipeBook& book) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(book.m_nItemID);
    SetText(GetUI()->GetLabel_ItemNameObject(), item ? item->strItemName : "");
    SetText(GetUI()->GetLabel_ItemDescObject(), item ? item->strItemDesc : "");
    SetText(GetUI()->GetLabel_ItemEffectObject(), static_cast<const CBook_Elixir_wqPair&>(book).m_strEffect);
}

std::vector<SCharItem> WQ_Home_AlchemyLogic::GetProducts() const {
    std::vector<SCharItem> products;
    const auto* book =
        static_cast<const CBook_Elixir_wqPair*>(Recipes::Find(eRecipe::eType_Alchemy, GetJob().ustBookID));
    for (std::size_t quality = 1; book && quality < book->m_aryQualityItemID.size(); ++quality) {
        const int count = GetJob().ustProductItemCount[quality] * book->m_aryQualityItemCount[quality];
        if (count < 1 || !CItemDetail::GetTheItemDetail()->GetItemByID(book->m_aryQualityItemID[quality]))
            continue;
        SItemBaseInfo& info = products.emplace_back().itembaseinfo;
        info.ustItemID = static_cast<std::uint16_t>(book->m_aryQualityItemID[quality]);
        info.ustItemCount = static_cast<std::uint16_t>(count);
    }
    return products;
}
