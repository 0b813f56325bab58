/*
 * Brings a client into the game and keeps it in step with the test server. SetUp fills the
 * client's shared managers with tables, items and quests, then goes through the login window. From
 * then on HearAnswers sends a numbered request and waits for a mark that comes behind the answers,
 * and Settle repeats this until the client asks nothing more. LogIn, Server and EnterMap end with
 * Settle, so a test can look at the client right after them.
 */
#include "support/GameFixture.h"

#include "Brisol/config/Config.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/AllTableDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/MapChange.h"
#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/CsvManager.h"
#include "PellorEngine/IniManager.h"
#include "PellorEngine/Table.h"
#include "Utilites/AESHelper.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Text.h"
#include "platform/io/Bundle.h"

namespace {

/// Nothing in the game waits for it.
struct Mark {
    static constexpr MsgInfo kMsg{32000};
};
constexpr int kMark = Mark::kMsg.type;

// Each table is removed before it is loaded, so that no changes of an earlier test remain. One
// without a file stays removed.
void LoadAllTables() {
    CsvManager& manager = *CsvManager::GetInstance();
    for (const TableEntry& table : AllTables()) {
        const auto text = ReadFile("content/tables/" + std::string(table.name) + ".csv");
        manager.RemoveCSV(table.id);
        if (text) manager.GetOrCreateGetCsv(table.id)->Load(*text, table.name);
    }
}

/// In place of what other tests have made of them.
void LoadQuests() {
    CQuestMgr& quests = *CQuestMgr::Instance();
    // The files are read once per process, and ids without a file are passed over. Later calls
    // only set the finished quests again.
    static const std::vector<Quest> s_quests = [&quests] {
        std::vector<Quest> all;
        for (int id = CQuestMgr::kFirstQuest; id < CQuestMgr::kFirstQuest + 100; ++id)
            if (const auto text = ReadFile("content/quests/quest" + std::to_string(id) + ".quest"))
                all.push_back(quests.CreateQuest(DecodeText(*text), id));
        return all;
    }();
    for (const Quest& quest : s_quests) quests.SetQuest(quest);
}

void LoadItems() {
    const std::string package = std::string(BUILD_DIR) + "/package/";
    // ASSERT_TRUE returns from this function only; SetUp still goes on after it.
    ASSERT_TRUE(AESHelper::LoadKey(AsText(ReadFile(package + "cipher.xml").value_or(Bytes()))));
    const auto bundle = Bundle::Read(package + "ini.brevok");
    ASSERT_TRUE(bundle);
    IniManager::GetInstance()->Add(2, &CItemDetail::CreateIni, "ini/item");
    ASSERT_TRUE(ReadIniPack(bundle->MainAsset()->bytes));
}

}  // namespace

void GameFixture::SetUp() {
    ServerFixture::SetUp();
    LoadAllTables();
    LoadItems();
    LoadQuests();
    Config::GetInstance()->Load(AsBytes("ServerName=\nAccountName=\nAccountPassWord=\n"));
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    Click("MessageBox/Button_Confirm");  // the notice
    Click("Login/Button_Toggle_Agree");
    LogIn();
}

void GameFixture::LogIn() {
    Type("Login/usename", Account());
    Type("Login/password", "jianghu");
    Click("Login/btn_login_ok");
    ChooseCharacter();
    ASSERT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    ASSERT_TRUE(GameMain::m_GameMainPlayer);
    Settle();
}

// The base class must be named in the call, or this method would call itself. The server is
// released only after the press is done.
void GameFixture::Click(std::string_view name) {
    m_server.Hold(true);
    ServerFixture::Click(name);
    m_server.Hold(false);
}

void GameFixture::Settle() {
    // Some answers make the client ask on.
    constexpr int kMost = 5;
    // If 10 requests were heard before, 11 means that only our own was added, and all is quiet.
    // With 12 the client may have asked on, so another round follows. After five rounds it returns
    // without a failure, so a client that keeps asking can't hang the test.
    for (int i = 0; i < kMost; ++i) {
        const std::size_t before = m_server.Heard();
        HearAnswers();
        constexpr std::size_t kOwnRequest = 1;
        if (m_server.Heard() <= before + kOwnRequest) return;
    }
}

void GameFixture::HearAnswers() {
    // The server answers in order: behind its answer to this request, nothing is left to hear. The client may
    // have asked for the time by itself before, and one such request would be enough for it.
    static bool s_marked;
    // Static, as the number has to differ from those of earlier rounds, whose requests may still
    // be among the received ones.
    static std::int16_t s_number = 0;
    s_marked = false;
    NetworkUtility::AddProcessMsg(kMark, {"Mark", [](void*, const MsgHeader&, ByteView) {
                                              s_marked = true;
                                              return true;
                                          }});
    const std::int16_t number = ++s_number;
    MsgMgrInstance::GetInstance()->InsertMsg(WriteMessage(Mark{}, {.object = number}));
    // The mark may be pushed only when the server has this very request. Pushed earlier, it could
    // overtake answers to what the client asked before.
    ASSERT_TRUE(Until([&] {
        return std::ranges::any_of(m_server.Received(kMark), [&](const Bytes& request) {
            return ReadHeader(request).m_stID == number;
        });
    }));
    m_server.Push({NewMessage(kMark, wire_size<MsgHeader>)});
    ASSERT_TRUE(Until([] { return s_marked; }));
    Frame();
}

// The change gets the first player of the game, so somebody must have logged in.
void GameFixture::Server(const std::function<void(Player&)>& change) {
    m_server.Play([&change](Game& game) { change(game.Players().front()); });
    Settle();
}

void GameFixture::EnterMap(int mapId) {
    ASSERT_TRUE(MapChange::ReqFlyToMap(mapId, true));
    // The map's number alone isn't enough: the player also needs a body, and the loading window
    // must be gone.
    ASSERT_TRUE(Until([this, mapId] {
        const LocalPlayer& player = *GameMain::m_GameMainPlayer;
        return player.GetMapID() == mapId && player.Body() && !IsShown("LoadingMap");
    }));
    Settle();
}

// Draws one frame but doesn't wait for the server. If the window asks for something, the test has
// to call Settle.
void GameFixture::Show(eAllUIs type) {
    GameLogicManager::GetInstance()->SetUIVisable(type, true);
    Frame();
}
