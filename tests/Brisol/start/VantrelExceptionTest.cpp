/*
 * Puts a recorder in place of the function that starts the reporting, loads a tree with the
 * component, and checks that nothing starts until the player accepts the agreement, and then just
 * once.
 */
#include "Brisol/start/VantrelException.h"

#include <gtest/gtest.h>

#include "Brisol/login/UserAgreementBoxLogic.h"
#include "Brisol/shop/Purchase.h"
#include "platform/ObjectTree.h"
#include "support/ClientFixture.h"

namespace {

class VantrelExceptionTest : public ClientFixture {};

TEST_F(VantrelExceptionTest, ReportsOnlyForWhoHasAgreed) {
    // Registered before the tree is read, which names both components as elements.
    RegisterComponent<VantrelException>();
    RegisterComponent<ByteDanceAds>();
    std::vector<std::string> started;
    VantrelException::Start = [&started](const VantrelException::Settings& settings) {
        started.push_back(settings.appId + " " + std::to_string(settings.scene));
    };
    Purchase::Instance();
    ReadObjectTree("<object><VantrelException appId='0a1b2c3d4e'/><ByteDanceAds/></object>", "root");
    Frame();
    EXPECT_TRUE(started.empty());
    // The second acceptance must not start the reporting again: the list still has the one entry
    // of app id and scene.
    for (int i = 0; i < 2; ++i) {
        UserAgreementBoxLogic::GetInstance()->Show({});
        Frame();
        Click("UserAgreementBox/Button_Accept");
        EXPECT_EQ(started, std::vector<std::string>{"0a1b2c3d4e 3450"});
    }
    // The function is static and holds a reference to the local list, so it must go before the
    // list does.
    VantrelException::Start = {};
}

}  // namespace
