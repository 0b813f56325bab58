/*
 * Shows the card of one person from the content table. ShowNpcDetail stores the number and opens
 * or closes the card, and Refresh reads everything again from that number. The head is a live
 * picture if the person stands on the current map, and otherwise the image named in the table.
 */
#include "Brisol/worldmap/WQ_NpcDetailLogic.h"

#include "Brisol/state/GameMain.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GamePhotoMgr.h"
#include "Brisol/world/PhotoStage.h"
#include "platform/ui/Sprite.h"

void WQ_NpcDetailLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_NpcDetailLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_NpcDetailLogic::ShowNpcDetail(std::int32_t nNpcID) {
    // Only a positive number is turned away while a card is open; 0 or less goes on and closes it.
    if (nNpcID > 0 && IsShow()) return;  // whose card it is has to be closed first
    m_nNpcID = nNpcID;
    // An unknown number finds no entry, and the null pointer turns into false, which hides the
    // card.
    SetVisible(CNpcTable::Instance()->GetNpcPair(nNpcID));
}

void WQ_NpcDetailLogic::Refresh() {
    const CNpcPair* npc = CNpcTable::Instance()->GetNpcPair(m_nNpcID);
    if (!npc || !GetUI()) return;
    SetText(GetUI()->GetLabel_NameObject(), npc->m_strNpcName);
    SetText(GetUI()->GetLabel_NeedLvObject(), std::to_string(npc->m_nLevel));
    SetText(GetUI()->GetLabel_DescObject(), npc->m_strDesc);
    const SceneObject* object = GetUI()->GetNpcHeadObject();
    const NpcHeadCtrl* head = object ? object->Get<NpcHeadCtrl>() : nullptr;
    Sprite* picture = head ? head->GetSprite_HeadObject() : nullptr;
    if (!picture) return;
    // Whoever stands on this map is shown as he is there.
    std::int64_t person = 0;
    // The search does not stop at the first match, so with several of the same number the last one
    // is shown.
    for (const auto& creature : Creatures::Instance()->All())
        if (const auto* one = dynamic_cast<const CNpc*>(creature.get()); one && one->NpcID() == m_nNpcID)
            person = one->GetUid();
    constexpr PhotoStageIndex kStage = PhotoStageIndex::eRTBG_Role;
    // With nobody on the map the stage is emptied, so no earlier person remains on it. Someone who
    // already has a photo is not added again.
    if (person == 0) {
        if (PhotoStage* stage = GameMain::GetPhotoPhotoStage(kStage)) stage->RemoveAllObjectFromStage();
    } else if (!GamePhotoMgr::GetInstance()->Get(person)) {
        GameMain::CreatePhotoStage(kStage).AddObjectToStage(person, 0, *picture->Owner());
    }
    picture->SetSpriteName(person != 0 ? "" : npc->m_strImgPath);
}
