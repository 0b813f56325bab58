/*
 * Sends the player into a map and checks that the bodies there keep up with the server: a pet
 * comes, follows and goes as asked, and the player's figure changes with the main hero.
 */
#include "Brisol/world/CAPet.h"

#include <gtest/gtest.h>

#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "support/GameFixture.h"

namespace {

/// A player on foot, with a pet.
class CAPetTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        constexpr int kTown = 7;
        EnterMap(kTown);
    }
    /// With 0 the pet stays at home.
    void ShowPet(std::int64_t id) {
        // The request has to be answered and a frame has to pass before Creatures can be asked for
        // the pet.
        Send(Msg_C_S_Req_TOVU_APet_Show{id});
        Settle();
        Frame();
    }
};

TEST_F(CAPetTest, ThePetThatIsShownFollowsThePlayer) {
    const std::int64_t id = WQ_APetMgr::Instance()->GetAPetDatas().front()->n64APetOnlyID;
    EXPECT_EQ(Creatures::Instance()->FindBiology(id), nullptr);
    ShowPet(id);
    const CBiology* pet = Creatures::Instance()->FindBiology(id);
    ASSERT_TRUE(pet);
    CMainRolePlayer& player = *GameMain::m_GameMainPlayer->Body();
    // The way of 8 is longer than the 3.1 allowed at the end, so a pet that stays where it
    // appeared fails.
    ASSERT_TRUE(player.MoveToPos(player.GetPlace() + Vec2(0, 8)));
    Run(5);
    EXPECT_LT(glm::distance(pet->GetPos(), player.GetPos()), 3.1f);
    ShowPet(0);
    EXPECT_EQ(Creatures::Instance()->FindBiology(id), nullptr);
}

TEST_F(CAPetTest, TheBodyLooksLikeTheMainHero) {
    // A reference into the living body, so the new look has to reach the same figure. The number
    // before is copied, as it would change along.
    const Figure& figure = GameMain::m_GameMainPlayer->Body()->GetFigure();
    const std::int32_t before = figure.ResID();
    Server([](Player& player) {
        player.MainHero().ustCamp = 5;
        player.ShowHero(player.MainHero());
    });
    Frame();
    EXPECT_NE(figure.ResID(), before);
    EXPECT_EQ(figure.ResID(), GameHeroMgr::GetInstance()->GetMainHero()->GetResID());
}

}  // namespace
