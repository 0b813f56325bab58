#include "Brisol/worldmap/WQ_NpcDetailLogic.h"

#include "Brisol/tables/NpcTables.h"
#include "platform/ui/Sprite.h"

void WQ_NpcDetailLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_NpcDetailLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_NpcDetailLogic::ShowNpcDetail(std::int32_t nNpcID) {
    m_nNpcID = nNpcID;
    SetVisible(CNpcTable::Instance()->GetNpcPair(nNpcID));
    Refresh();
}

void WQ_NpcDetailLogic::Refresh() {
    const CNpcPair* npc = CNpcTable::Instance()->GetNpcPair(m_nNpcID);
    if (!npc || !GetUI()) return;
    SetText(GetUI()->GetLabel_NameObject(), npc->m_strNpcName);
    SetText(GetUI()->GetLabel_NeedLvObject(), std::to_string(npc->m_nLevel));
    SetText(GetUI()->GetLabel_DescObject(), npc->m_strDesc);
    const SceneObject* object = GetUI()->GetNpcHeadObject();
    const NpcHeadCtrl* head = object ? object->Get<NpcHeadCtrl>() : nullptr;
    if (Sprite* picture = head ? head->GetSprite_HeadObject() : nullptr)
        picture->SetSpriteName(npc->m_strImgPath);
}
