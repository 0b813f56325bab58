/*
 * Keeps the players and hands each event to the rules that asked for it: a request to the one
 * handler of its type; entering, leaving and each new second to lists of handlers. Rules objects
 * put themselves into a map, and the constructor lets each of them add its handlers. What rules
 * say gathers in a player's outbox until the server around the game takes it. Save and Load carry
 * the players, the last id and the clock's lead over to the next start.
 */
#include "server/Game.h"

#include <algorithm>
#include <stdexcept>

#include "Brisol/config/AllSettings.h"
#include "Brisol/player/RequestAnswers.h"
#include "platform/io/Files.h"
#include "server/Openings.h"
#include "server/ServerMessages.h"

namespace {

/// By name, so that the order never depends on the linker.
std::map<std::string, void (*)(Game&)>& AllRules() {
    // Static inside the function, so that the map exists as soon as the first Rules object of
    // whichever file needs it. A global map might be constructed after them.
    static std::map<std::string, void (*)(Game&)> s_rules;
    return s_rules;
}

void SetTime(Player& player, ELASTSAVEITME which) {
    player.record.otherdataclient_6.sLast_SaveTime.nLastTime[static_cast<std::size_t>(which)] =
        player.game.Now();
}

/// Whether the client's button waits for an answer that may be a text.
bool IsRefusedInWords(int request) {
    constexpr int kText = 2091;
    // A request without an entry gives false, and Hear then adds no text of its own.
    const RequestAnswers* found = FindRequestAnswers(request);
    return found && std::ranges::count(found->answers, kText) > 0;
}

/// A player in the file.
struct KeptPlayer {
    std::uint32_t id = 0;
    KeptValues::Saved values{};
};

}  // namespace

Rules::Rules(const char* name, void (*add)(Game&)) {
    // emplace leaves the first entry alone, so a second feature of the same name would be lost
    // without a word. For an object at namespace scope this throws before main and ends the
    // program.
    if (!AllRules().emplace(name, add).second)
        throw std::logic_error(std::string("two rules are called ") + name);
}

Game::Game() {
    // Settings belong to the process, not to one game: the static loads them once, however many
    // games begin. A file that can't be read is loaded as empty text.
    static const bool s_settings = [] {
        for (const SettingsFile& file : AllSettings())
            file.load(AsText(ReadFile("content/config/" + std::string(file.name)).value_or(Bytes())));
        return true;
    }();
    static_cast<void>(s_settings);
    // Added before the rules, so these come first within Entry::Clock: a multimap keeps equal keys
    // in the order in which they were added.
    OnEnter([](Player& player) { player.m_outbox.push_back(TimeOfServer(player.game.Clock())); },
            Entry::Clock);
    OnEnter([](Player& player) { player.ShowTaskCounts(false); }, Entry::Clock);
    OnSecond([](Player& player) { player.ShowTaskCounts(true); });
    for (const auto& [name, add] : AllRules()) add(*this);
}

void Game::AddRequest(int type, Request request) {
    // A second rule for the same type would never be called, so it stops the game from being
    // built.
    if (!m_requests.emplace(type, std::move(request)).second)
        throw std::logic_error("two rules answer message " + std::to_string(type));
}
void Game::Call(Handler handler, Player& player) const {
    if (beforeRule) beforeRule(0);
    handler(player);
}
void Game::OnEnter(Handler handler, Entry step) {
    m_onEnter.emplace(step, handler);
}
void Game::OnNewPlayer(Handler handler, Entry step) {
    m_onNewPlayer.emplace(step, handler);
}
void Game::OnSecond(Handler handler) {
    m_onSecond.push_back(handler);
}

bool Game::Use(Player& player, const ItemRow& item) {
    // Stops at the first handler that says true, so one call uses up one piece at most.
    return std::any_of(m_onUse.begin(), m_onUse.end(),
                       [&](const UseHandler handler) { return handler(player, item); });
}

void Game::Talk(const std::string& answer, Player& player, int npcId) {
    // A word that no rule has claimed does nothing.
    if (const auto handler = m_talks.find(answer); handler != m_talks.end()) handler->second(player, npcId);
}

std::int64_t Game::Now() const {
    return std::chrono::duration_cast<std::chrono::seconds>(Clock().time_since_epoch()).count();
}

void Game::Advance(std::chrono::seconds time) {
    m_ahead += time;
    // Players who are away learn the time when they enter.
    for (Player& player : m_players)
        if (player.m_online) player.m_outbox.push_back(TimeOfServer(Clock()));
}

void Game::PassTime(std::chrono::duration<double> time) {
    using Clock = std::chrono::system_clock;
    using namespace std::chrono_literals;
    constexpr std::chrono::sys_days kPlainDay = std::chrono::year(2026) / 6 / 10;
    // Half past two UTC is 10:30 for players at UTC+8. Clock still adds m_ahead, so an earlier
    // Advance or a loaded lead shifts it.
    if (!m_stopped) m_stopped = kPlainDay + 2h + 30min;
    *m_stopped += std::chrono::duration_cast<Clock::duration>(time);
    Tick();
}

std::unique_ptr<CsvExWrapper> Game::ReadTable(std::unique_ptr<CsvExWrapper> table, std::string_view name) {
    const std::string path = "content/tables/" + std::string(name) + ".csv";
    if (!table->Load(ReadFile(path).value_or(Bytes()), name))
        throw std::runtime_error(path + " can't be read; start in the project's folder");
    return table;
}

const ItemList& Game::Items() {
    if (!m_items) m_items = std::make_unique<ItemList>();
    return *m_items;
}

Player& Game::PlayerOf(const ServerCharacter& character) {
    if (Player* player = Find(character.id)) {
        player->record.baseinfo.liveinfo.ustLevel = player->MainHero().nLevel;  // it may not have heard yet
        return *player;
    }
    // A list never moves its elements, so pointers to players, such as those that connections
    // hold, stay valid when others join.
    Player& player = m_players.emplace_back(*this, character.id);
    player.Begin(character);
    SetTime(player, ELASTSAVEITME::eRT_CreateTime);
    for (const auto& [step, handler] : m_onNewPlayer) Call(handler, player);
    m_changed = true;
    return player;
}

Player* Game::Find(std::uint32_t characterId) {
    const auto found = std::find_if(m_players.begin(), m_players.end(),
                                    [characterId](const Player& player) { return player.id == characterId; });
    return found == m_players.end() ? nullptr : &*found;
}
Player* Game::Find(std::string_view name) {
    const auto found = std::find_if(m_players.begin(), m_players.end(),
                                    [name](const Player& player) { return player.Name() == name; });
    return found == m_players.end() ? nullptr : &*found;
}

void Game::Enter(Player& player) {
    player.m_online = true;
    // Emptied before the handlers speak; afterwards it would take their messages along.
    player.m_outbox.clear();
    for (const auto& [step, handler] : m_onEnter) Call(handler, player);
    m_changed = true;
}

void Game::Leave(Player& player) {
    // The player still counts as online here. What these handlers send to it is dropped with the
    // outbox below.
    for (const Handler handler : m_onLeave) handler(player);
    SetTime(player, ELASTSAVEITME::eRT_OutLine);
    m_changed = true;
    player.m_online = false;
    player.m_outbox.clear();
}

bool Game::Forget(std::uint32_t characterId) {
    // For an id that was never here this is null. No element has that address, so nothing is
    // removed, and the answer is still true.
    const Player* player = Find(characterId);
    if (player && player->m_online) return false;
    m_players.remove_if([player](const Player& one) { return &one == player; });
    m_changed = true;
    return true;
}

Game::Heard Game::Hear(Player& player, ByteView message) {
    player.m_heard = {};
    // The type is the two bytes from 7 on, so the caller must pass at least 9.
    const auto request = m_requests.find(At<std::int16_t>(message, 7));
    if (request == m_requests.end()) return Heard::Unknown;
    m_changed = true;
    if (beforeRule) beforeRule(request->first);
    const std::size_t said = player.m_outbox.size();
    const ByteView body = message.subspan(wire_size<MsgHeader>);
    // Too early a request never reaches its rule, yet counts as heard.
    if (const std::string_view why = WhyTooEarly(player, request->first, body); !why.empty())
        return player.Refuse(why), Heard::Done;
    if (!request->second.hear(player, body)) return Heard::TooShort;
    // An outbox no longer than before means that the rule said nothing. A client that waits for a
    // text gets one here, so that its button doesn't wait on.
    if (player.m_outbox.size() == said && IsRefusedInWords(request->first)) player.Refuse("现在不行。");
    return Heard::Done;
}

std::string_view Game::NameOf(int type) const {
    const auto request = m_requests.find(type);
    return request == m_requests.end() ? std::string_view() : request->second.name;
}

void Game::Tick() {
    // Seconds that the clock jumps over aren't made up for: after an Advance by an hour the
    // handlers run once, not 3600 times.
    if (Now() == m_lastSecond) return;
    m_lastSecond = Now();
    for (Player& player : m_players)
        if (player.m_online)
            for (const Handler handler : m_onSecond) Call(handler, player);
}

void Game::Save(Bytes& out) const {
    KeptList<KeptPlayer> players;
    for (const Player& player : m_players) players.push_back({player.id, player.m_kept.Save()});
    // Load reads in this same order: last id, lead, players.
    Writer(out).Put(m_lastId);
    Writer(out).Put(static_cast<std::int64_t>(m_ahead.count()));
    WriteBody(players, out);
}

bool Game::Load(MessageReader& in) {
    const auto lastId = in.Get<std::int64_t>(), ahead = in.Get<std::int64_t>();
    KeptList<KeptPlayer> players;
    players.Read(in);
    // Everything is read before anything is taken over, so a file that ends too soon leaves the
    // game as it was.
    if (!in.Ok()) return false;
    m_lastId = lastId;
    m_ahead = std::chrono::seconds(ahead);
    for (KeptPlayer& player : players) m_players.emplace_back(*this, player.id, std::move(player.values));
    // Everybody has a hero, unless the rest of the file was never written.
    const auto isWhole = [](const Player& player) { return !player.heroes.empty(); };
    // True for an empty list too: a world that nobody has entered yet is whole.
    if (std::all_of(m_players.begin(), m_players.end(), isWhole)) return true;
    // Emptied, so that an earlier file can be loaded into the same game without its players being
    // there twice.
    m_players.clear();
    return false;
}
