#include "Brisol/shop/ShopCommon.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "platform/ui/Label.h"

void Tip(eString_client_EnumType text) {
    MessageTipsLogic::Tip(UICommon::GetString(text));
}

bool BagHasRoom() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->GetNullItemCount() > 0) return true;
    Tip(eString_client_EnumType::eEnumType_AckFetchItem4);
    return false;
}

std::int64_t AllSilver() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetAllSliver() : 0;
}

std::string Amount(std::int64_t number) {
    return LogicCommon::FormatCommonNumString(static_cast<double>(number));
}

void SetCaption(Component* button, const std::string& text) {
    if (const SceneObject* title = button ? button->Owner()->Child("Label_Title") : nullptr)
        SetText(title->Get<Label>(), text);
}

void ShowReward(Component* cell, std::int32_t itemId, std::int64_t count, bool withName) {
    const bool exists = CItemDetail::GetTheItemDetail()->GetItemByID(itemId) != nullptr;
    ShowWidget(cell, exists);
    if (cell && exists)
        UICommon::SetItemBaseIcon(cell->Owner(), itemId,
                                  {.nCount = count,
                                   .eCount = count > 0 ? IconLook::Count::Number : IconLook::Count::None,
                                   .bShowItemName = withName});
}
