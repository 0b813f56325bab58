/*
 * Sets up the client for each test from the files under content/, runs its frames on a made-up
 * clock and clears the singletons afterwards. Since the singletons outlive a fixture, registration
 * and the writing of window designs happen once per process, while settings, tables, windows and
 * module settings are loaded or reset for each test, and TearDown has to undo what a test left in
 * them.
 */
#include "support/ClientFixture.h"

#include "Brisol/config/AllSettings.h"
#include "Brisol/login/GameFrame.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/state/GameData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/AllTableDefines.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/CUserAgreement_StringTable.h"
#include "Brisol/tables/CstoryTable.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowDesigns.h"
#include "PellorEngine/CsvManager.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/io/Preferences.h"
#include "platform/ui/Canvas.h"
#include "support/TestPeer.h"

namespace {

Bytes Content(const std::string& file) {
    // A missing file gives empty content instead of an error here.
    return ReadFile("content/" + file).value_or(Bytes());
}

template <typename... T>
void LoadTables() {
    CsvManager& manager = *CsvManager::GetInstance();
    const auto load = [&manager](std::uint32_t id, std::string_view name) {
        // Removing the table first makes Load start on an empty one, not on rows of the test
        // before.
        manager.RemoveCSV(id);
        manager.GetOrCreateGetCsv(id)->Load(Content("tables/" + std::string(name) + ".csv"), name);
    };
    (load(s_tableId<T>, T::kTable), ...);
}

}  // namespace

void ClientFixture::SetUp() {
    WindowFixture::SetUp();
    static const bool s_once = [] {
        // Registers only if nobody in this process has done it already.
        if (CsvManager::GetInstance()->GetTableNameByType(s_tableId<CString_clientTable>).empty())
            AllTableDefines::RegisteAllTables();
        GameData::InitManagers();
        return true;
    }();
    static_cast<void>(s_once);
    GameData::InitNetwork();
    Preferences::Get().Load();
    for (const SettingsFile& file : AllSettings())
        file.load(AsText(Content("config/" + std::string(file.name))));
    GameData::ReadAllScenesData();
    LoadTables<CString_clientTable, CUserAgreement_StringTable, CHeroBronPro_wqTable, CstoryTable,
               CWorldMapCfgTable>();
    static const std::string s_designs = WriteWindowDesigns("content/ui");
    ReadObjectTree(s_designs, "windows", &Canvas::Get().Root());
    GameLogicManager::GetInstance()->InitAllLogicsData();
    // Assigned after the logics are set up, so each test begins with default values.
    GameLogicManager::GetInstance()->ModuleCfg() = {};
}

void ClientFixture::TearDown() {
    if (GameMain::m_GameMainPlayer) CharacterChange::Raise();  // the next test has another one
    LoginSession::GetInstance()->Leave();
    GameMain::GetInstance()->ExitGame();
    GameHeroMgr::GetInstance()->ClearAll();
    GameMain::GetInstance()->SwitchGameState(eGameState::eLoadGameFirstData);
    NetworkUtility::Reset();
    MsgMgrInstance::GetInstance()->Reset();
    WindowFixture::TearDown();
}

void ClientFixture::Frame(double seconds) {
    ++m_time.frame;
    m_time.realDelta = m_time.delta = seconds;
    m_time.realNow = m_time.now += seconds;
    World::Get().Frame(m_time);
    GameFrame::GetInstance()->Update(m_time);
    Canvas::Get().Update(m_time);
    // Last, so that what is marked for destruction during the frame stays valid until all three
    // updates are through.
    World::Get().DestroyMarked();
}

bool ClientFixture::Until(const std::function<bool()>& condition) {
    // At least one frame runs before the condition is first asked.
    return Eventually([&] {
        Frame(0.01);
        return condition();
    });
}
