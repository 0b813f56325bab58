/*
 * Writes three amounts of the player into the given labels; without a player they keep the text
 * they had.
 */
#include "Brisol/worldmap/PlayerAssets.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "platform/ui/Label.h"

void ShowPlayerAssets(Label* potential, Label* money, Label* silver) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    // Shared by the two plain amounts, while money goes through a format of its own.
    const auto count = [](std::int64_t value) { return LogicCommon::FormatCommonNumString(value); };
    SetText(potential, count(player->GetData(TYPE_AUTOMATICPOTENTIAL)));
    SetText(money, LogicCommon::FormatMoneyString(player->GetAllMoney(), true));
    SetText(silver, count(player->GetAllSliver()));
}
