#include "Brisol/home/WQ_Home_SmithLogic.h"

#include "Brisol/home/WQ_Home_SmeltLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Utilites/net/NetworkUtility.h"

namespace {
constexpr CraftKind kSmith{
    .recipes = eRecipe::eType_Smith,
    .skill = eLiveSkill_wq_Type::eType_ZhuZao,
    .mostPieces = 10,
    .job = &SCharOtherDataClient_9::sSmithPro,
    .isProducing = &LocalPlayer::IsSmithProducing,
    .isEnding = &LocalPlayer::IsSmithEnding,
    .sumProduct = &LocalPlayer::SumProductSmith,
    .rates = &CLiveSkillRate::Equip_Quality_Rate,
    .firstRefusal = 690,
    .allFailed = 794,
    .help = 646,
    .start =
        [](Component* button, std::uint16_t bookID, std::uint16_t itemID, std::uint16_t count) {
            AskServer(button, Msg_C_S_Req_Tovu_Start_Smith{bookID, itemID, count});
        },
    .askResult = [] { Send(Msg_C_S_Req_Tovu_Result_Smith{}); },
    .take = [](Component* button) { AskServer(button, Msg_C_S_Req_Tovu_Take_Smith{}); },
};
}  // namespace

WQ_Home_SmithLogic::WQ_Home_SmithLogic() : CraftWindow(kSmith) {}

void WQ_Home_SmithLogic::InitLogic(const std::string& strRootName) {
    using Self = WQ_Home_SmithLogic;
    CraftLogic::InitLogic(strRootName);
    if (GetUI()) BindClick(GetUI()->GetButton_SmeltObject(), &Self::Button_SmeltOnButtonClick);
    OnAnswer<&Self::OnStart<Msg_S_C_Ack_Tovu_Start_Smith>>(this);
    OnAnswer<&Self::OnForged>(this);
    OnAnswer<&Self::OnTake<Msg_S_C_Ack_Tovu_Take_Smith>>(this);
}

void WQ_Home_SmithLogic::OnCharacterChanged() {
    CraftLogic::OnCharacterChanged();
    m_cSmithItemsData.clear();
    m_forged.reset();
}

void WQ_Home_SmithLogic::OnForged(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Result_Smith& answer) {
    if (answer.m_emResualt == answer.emRE_Success) {
        m_cSmithItemsData.assign(answer.stItems.begin(), answer.stItems.end());
        std::erase_if(m_cSmithItemsData, [](const SCharItem& piece) { return piece.IsNull(); });
        std::stable_sort(
            m_cSmithItemsData.begin(), m_cSmithItemsData.end(),
            [](const SCharItem& a, const SCharItem& b) { return a.CountAffixNum() > b.CountAffixNum(); });
        m_forged = answer.stInfo.nStartTime;
    }
    OnResult(header, answer);
}

std::vector<SCharItem> WQ_Home_SmithLogic::GetProducts() const {
    return MissesProducts() ? std::vector<SCharItem>() : m_cSmithItemsData;
}

void WQ_Home_SmithLogic::ShowRecipe(const SRecipeBook& book) {
    const auto& smith = static_cast<const CBook_Equip_wqPair&>(book);
    const CItemCommon* product = CItemDetail::GetTheItemDetail()->GetItemByID(smith.m_nProductItemID);
    SetText(GetUI()->GetLabel_ItemNameObject(), product ? product->strItemName : "");
    Recipes::ShowEquip(smith,
                       {GetUI()->GetLabel_ItemTypeObject(), GetUI()->GetLabel_EquipReqObject(),
                        GetUI()->GetLabel_BaseAttributObject(), GetUI()->GetLabel_AffixAttributObject()});
}

void WQ_Home_SmithLogic::Button_SmeltOnButtonClick(SceneObject*) {
    GameLogicManager::GetInstance()->UILogic()->ChangeTo(eUI_WQ_Home_Smith, eUI_WQ_Home_Smelt);
}
