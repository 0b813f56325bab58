/*
 * Checks the global settings: the lookup of animation states, the target choice that follows the
 * operation mode, and the path on the file server. All of it is static state, so each test sets
 * the values it depends on before it asks for a result.
 */
#include "PellorEngine/GlobleConfig.h"

#include <gtest/gtest.h>

#include "PellorEngine/AnimatorHasID.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "platform/Log.h"

TEST(GlobleConfig, FindsAnimationStates) {
    LogCapture log;
    EXPECT_EQ(GlobleConfig::GetActionParam("hitfly"), eAnimStateType::eAnimStateType_HitFly);
    EXPECT_EQ(static_cast<int>(GlobleConfig::GetActionParam("superskill")), 35);
    EXPECT_EQ(GlobleConfig::GetStateInfo(eAnimStateType::eAnimStateType_Attack2).m_strFullStateName,
              GlobleConfig::g_strStateAttack02);
    const stAnimStateInfo& stand = GlobleConfig::GetStateInfo(eAnimStateType::eAnimStateType_Stand);
    EXPECT_EQ(stand.m_strFullStateName, "Base Layer.stand");
    EXPECT_EQ(stand.m_iStateHashID, AnimatorHasID::g_iStandHashID);
    EXPECT_TRUE(log.Lines().empty());

    // Max doubles as the answer for an unknown action. Asking for the state of Max gives an empty
    // record and a second error, hence the count of 2 below.
    EXPECT_EQ(GlobleConfig::GetActionParam(GlobleConfig::s_strDance), eAnimStateType::eAnimStateType_Max);
    EXPECT_EQ(log.Count(LogLevel::Error, "did not find action dance"), 1);
    EXPECT_EQ(GlobleConfig::GetStateInfo(eAnimStateType::eAnimStateType_Max).m_strFullStateName, "");
    EXPECT_EQ(log.Count(LogLevel::Error), 2);
}

TEST(GlobleConfig, OperationDecidesWhomTheAutomaticBattleAttacks) {
    GlobleConfig::SetVLOperationMode(eVLOperationMode::eVLOperation_Touch);
    EXPECT_EQ(GlobleConfig::AutoBattleLockTarget, EAUTOBATTLELOCKTAEGET::ForwardRectangle);
    // Mode 2 leaves the target as Touch had set it; Normal then brings back the nearest one.
    GlobleConfig::SetVLOperationMode(static_cast<eVLOperationMode>(2));
    EXPECT_EQ(GlobleConfig::AutoBattleLockTarget, EAUTOBATTLELOCKTAEGET::ForwardRectangle);
    GlobleConfig::SetVLOperationMode(eVLOperationMode::eVLOperation_Normal);
    EXPECT_EQ(GlobleConfig::AutoBattleLockTarget, EAUTOBATTLELOCKTAEGET::Nearest);
}

TEST(GlobleConfig, BuildsTheFileServersPath) {
    GlobleConfig_IP::s_FileServer = "files.example";
    GlobleConfig_IP::s_FileServerIP = "192.0.2.1:8080";
    GlobleConfig_IP::m_strProjectName = "game";
    GlobleConfig_IP::m_curPlatform = ePlatform::Windows;
    GlobleConfig_IP::m_bResServerUseURL = false;
    // The path is put together on each call from the fields above, so they have to be set first.
    // The switch picks the server's address here and its name further down.
    EXPECT_EQ(InitGameCfg::UpdateFileServerBasePath(), "192.0.2.1:8080/game/Windows/");
    GlobleConfig_IP::m_bResServerUseURL = true;
    GlobleConfig_IP::m_curPlatform = ePlatform::Android;
    EXPECT_EQ(InitGameCfg::AddFileServerBasePathVersion(12), "files.example/game/Android/V12/");
    // The version is added to a fresh base path, so V13 takes the place of V12 instead of
    // following it.
    EXPECT_EQ(InitGameCfg::AddFileServerBasePathVersion(13), "files.example/game/Android/V13/");
    GlobleConfig_IP::m_curPlatform = static_cast<ePlatform>(7);
    // A platform without a name adds no folder, and the path still ends with a slash.
    EXPECT_EQ(InitGameCfg::UpdateFileServerBasePath(), "files.example/game/");
}
