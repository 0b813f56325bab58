#pragma once
#include <chrono>
#include <functional>
#include <list>
#include <optional>
#include <typeindex>

#include "Brisol/state/CServerTime.h"
#include "PellorEngine/Table.h"
#include "platform/Random.h"
#include "server/ItemList.h"
#include "server/Player.h"

// The small game behind the login: the players, what they own, and the rules by which it changes. It reads
// the same tables as the client, decides, keeps the result, and refuses what makes no sense.
//
// Each feature is a file of its own, which nothing else needs to name. server/MailRules.cpp:
//
//     #include "server/Game.h"
//
//     namespace {
//
//     struct MailBox {
//         KeptList<Mail> mails{};
//     };
//
//     void TakeMail(Player& player, const Msg_C_S_TakeMail& request) {
//         MailBox& box = player.Kept<MailBox>("mail");  // there again after the next start
//         if (player.Count(1) < 50) return player.Send(Msg_S_C_TakeMail{.result = eNoMoney});  // 50 coins
//         if (!player.Give(401)) return player.Send(Msg_S_C_TakeMail{.result = eBagIsFull});
//         player.Take(1, 50);
//         player.Send(Msg_S_C_TakeMail{.result = eSuccess});
//     }
//     void SendMailBox(Player& player) { ... }
//
//     const Rules kMail("Mail", [](Game& game) {
//         game.OnRequest(TakeMail);      // the type of the message is that of the function's second argument
//         game.OnEnter(SendMailBox);
//     });
//
//     }  // namespace
//
// A rule looks at everything that the client says as if it were a lie: ids, counts, prices. In tests the game
// stands behind GameServer (`server.Play`), or alone (GameTalk.h). What rules share:
//     Player.h     items, amounts, variables and daily counts of a player, and sending
//     Heroes.h     new heroes, experience, what raises attributes
//     Equipment.h, Pets.h, Crafts.h, Maps.h, Buffs.h
//     Battles.h    battles, against monsters or anybody else
//     Quests.h     tell the quests what was done

class FightBonus;  // Heroes.h

class Game {
public:
    Game();
    Game(const Game&) = delete;

    // For rules.

    template <typename T>
    void OnRequest(void (*handler)(Player&, const T&)) {
        AddRequest(T::kMsg.type, {TypeName<T>(), [handler](Player& player, ByteView body) {
                                      T message;
                                      if (!ReadBody(body, message)) return false;
                                      handler(player, message);
                                      return true;
                                  }});
    }
    /// In which order a player who enters the world hears of things; those of one step come by the names of
    /// the rules.
    enum class Entry { Bag, Variables, Heroes, Clock, World, Features };
    using Handler = void (*)(Player&);
    void OnEnter(Handler handler, Entry step = Entry::Features);
    /// Once for each new character, before it enters for the first time. Its record is that of a beginner of
    /// its level. Same order.
    void OnNewPlayer(Handler handler, Entry step = Entry::Features);
    /// Whenever a player leaves the world, also by a lost connection.
    void OnLeave(Handler handler) { m_onLeave.push_back(handler); }
    /// Each second for everybody in the world.
    void OnSecond(Handler handler);
    /// Uses up one piece of an item from the bag; false when the item isn't this rule's or has no use now.
    using UseHandler = bool (*)(Player&, const ItemRow&);
    void OnUse(UseHandler handler) { m_onUse.push_back(handler); }
    bool Use(Player& player, const ItemRow& item);
    /// What an answer in a talk does, by its word in content/quests/notes/talks.csv, such as "Shop".
    using TalkHandler = void (*)(Player&, int npcId);
    void OnTalk(std::string_view answer, TalkHandler handler) { m_talks[std::string(answer)] = handler; }
    void Talk(const std::string& answer, Player& player, int npcId);
    /// What raises the attributes of a hero adds itself here.
    using FightPart = void (*)(Player&, const TOVUHeroInfo&, FightBonus&);
    /// What the client names as the source of a bonus.
    enum class FightSource { Equipment, Skills, Pills, Others };
    void OnFightData(FightPart part, FightSource source = FightSource::Others) {
        m_fightParts.emplace_back(part, source);
    }
    const std::vector<std::pair<FightPart, FightSource>>& FightParts() const { return m_fightParts; }

    /// The server's clock, in seconds since 1970. Advance moves it, and tells the clients.
    std::int64_t Now() const;
    /// Days since 1970 on the clocks of the players, who live at UTC+8.
    std::int64_t Today() const { return ConvertDataTimeHelper::DayOf(Now()); }
    std::chrono::system_clock::time_point Clock() const {
        return m_stopped.value_or(std::chrono::system_clock::now()) + m_ahead;
    }
    void Advance(std::chrono::seconds time);
    /// From the first call on, the clock no longer goes by itself, and it is the morning of a plain day. So a
    /// player whose frames take less time than they show, or more on a busy machine, lives through the same
    /// as the server, today as at the turn of the year.
    void PassTime(std::chrono::duration<double> time);
    /// Tests seed it: `game.random = Random(7)`.
    Random random{std::random_device{}()};
    /// Called before each rule, with the type of the request that it hears, or 0 for what begins by itself.
    std::function<void(int request)> beforeRule;
    std::int64_t NewId() { return ++m_lastId; }

    /// A content table, read at its first use: game.Table<CHeroTable>().Find(id). The settings (Cfg_Data,
    /// SystemCommon ...) are there as in the client.
    template <typename T>
    const T& Table() {
        std::unique_ptr<CsvExWrapper>& table = m_tables[T::kTable];
        if (!table) table = ReadTable(std::make_unique<T>(), T::kTable);
        return static_cast<const T&>(*table);
    }
    /// What a feature knows of the whole world. Nothing of it is kept after the end.
    template <typename T>
    T& Shared() {
        std::shared_ptr<void>& found = m_shared[typeid(T)];
        if (!found) found = std::make_shared<T>();
        return *static_cast<T*>(found.get());
    }
    /// What items, skills and statuses are.
    const ItemList& Items();

    // Players.

    /// Makes the player when the character is new.
    Player& PlayerOf(const ServerCharacter& character);
    /// None for an id that has never been in the world.
    Player* Find(std::uint32_t characterId);
    Player* Find(std::string_view name);
    std::list<Player>& Players() { return m_players; }

    // For the server around it.

    void Enter(Player& player);
    void Leave(Player& player);
    /// Ends a character with all that it had. False while somebody plays it.
    bool Forget(std::uint32_t characterId);
    enum class Heard { Unknown, TooShort, Done };
    Heard Hear(Player& player, ByteView message);
    /// What the type is called in the code; empty when no rule answers it.
    std::string_view NameOf(int type) const;
    void Tick();
    /// What the player's client is to get.
    std::vector<Bytes> TakeOutbox(Player& player) { return std::exchange(player.m_outbox, {}); }
    /// Whether something may have changed since the last call.
    bool TakeChanged() { return std::exchange(m_changed, false); }
    void Save(Bytes& out) const;
    /// False, and no change, for a damaged file.
    bool Load(MessageReader& in);

private:
    struct Request {
        std::string_view name;
        std::function<bool(Player&, ByteView body)> hear;
    };
    using Handlers = std::multimap<Entry, Handler>;
    void AddRequest(int type, Request request);
    void Call(Handler handler, Player& player) const;
    static std::unique_ptr<CsvExWrapper> ReadTable(std::unique_ptr<CsvExWrapper> table,
                                                   std::string_view name);

    std::map<int, Request> m_requests;
    Handlers m_onEnter, m_onNewPlayer;
    std::vector<Handler> m_onSecond, m_onLeave;
    std::vector<std::pair<FightPart, FightSource>> m_fightParts;
    std::map<std::string, TalkHandler> m_talks;
    std::vector<UseHandler> m_onUse;
    std::map<std::string_view, std::unique_ptr<CsvExWrapper>> m_tables;
    std::unique_ptr<ItemList> m_items;
    std::map<std::type_index, std::shared_ptr<void>> m_shared;
    std::list<Player> m_players;
    std::int64_t m_lastId = 1'000'000;  // above the ids of characters
    std::chrono::seconds m_ahead{0};
    std::optional<std::chrono::system_clock::time_point> m_stopped;
    std::int64_t m_lastSecond = 0;
    bool m_changed = false;
};

/// Names a feature and lets it add its rules to every game that begins.
class Rules {
public:
    Rules(const char* name, void (*add)(Game&));
};
