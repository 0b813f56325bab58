/*
 * Feeds hand-made hero data to one socket's cell and reads back which of its parts are shown, for
 * a filled, a free and a locked socket.
 */
#include <gtest/gtest.h>

#include "Brisol/player/CHero.h"
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"
#include "Brisol/ui/eAllUIs.h"
#include "support/GameFixture.h"

namespace {

using MingGeCellsTest = GameFixture;

TEST_F(MingGeCellsTest, SocketsAreLockedFreeOrFilled) {
    Show(eUI_WQ_Hero_MingGe);
    const WQ_Hero_MingGeUI& ui = *WQ_Hero_MingGeLogic::GetInstance()->GetUI();
    TOVUHeroInfo info{.nOnlyHeroID = 1, .nLevel = 20};
    info.sMingGe[0] = {.ustMingGeID = 1, .ustLevel = 7};
    const auto look = [&](std::int32_t socket) {
        // Sockets count from 0, the window's objects from 1. InitData gets a new CHero each time,
        // so a change to info shows at the next look.
        auto* cell = ui.GetHeroMingGeObject(socket + 1)->Owner()->GetOrAdd<HeroMingGeCtr>();
        cell->InitData(CHero(info), socket);
        const auto shown = [](Component* part) { return part->Owner()->ActiveSelf(); };
        return std::string(shown(cell->Getbase_iconObject()) ? "stone " : "") +
               (shown(cell->Getbase_addObject()) ? "free " : "") +
               (shown(cell->GetLabel_lockTipsObject()) ? "locked" : cell->GetLabel_LevelObject()->Text());
    };
    EXPECT_EQ(look(0), "stone 7");
    info.sMingGe[0] = {};
    EXPECT_EQ(look(0), "free 1");
    // At level 20 the first socket was open. At level 1 the eighth, index 7, is not.
    info.nLevel = 1;
    EXPECT_EQ(look(7), "locked");
}

}  // namespace
