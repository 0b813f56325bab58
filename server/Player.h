#pragma once
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/tables/ItemCounts.h"
#include "Utilites/net/MsgHeader.h"
#include "platform/TypeName.h"
#include "server/CharacterRecord.h"
#include "server/Kept.h"

class Game;

/// A character as the server keeps it, and what the game can do with it. The functions that change something
/// tell the client as well, when the player is in the world.
class Player {
    KeptValues m_kept;  // first: what follows lives in it

public:
    Player(Game& game, std::uint32_t id, KeptValues::Saved kept = {});
    Player(const Player&) = delete;

    Game& game;
    const std::uint32_t id;  // of the character

    /// What the client gets when it enters the world: level, money, learned recipes, the logs of shops and
    /// towers, and so on. Many features need nothing else to keep their state.
    SCharInfoClient2& record;
    /// What a feature keeps beside the record. Kept<MailBox>("mail") is there again after the next start;
    /// Kept.h tells what such a struct may hold.
    template <typename T>
    T& Kept(const std::string& name) {
        return m_kept.Get<T>(name);
    }

    std::string Name() const { return record.baseinfo.aptotic.szCharacterName; }
    int Level() const { return record.baseinfo.liveinfo.ustLevel; }

    // Sending. Nothing happens while the player is not in the world.

    template <typename T>
    void Send(const T& message, MsgIds ids = {}) {
        if (!m_online) return;
        m_outbox.push_back(WriteMessage(message, ids));
        if (const int result = ResultOf(message))
            m_heard.refusal = std::string(TypeName<T>()) + " " + std::to_string(result);
    }
    /// A passing tip.
    void Tell(std::string_view text);
    /// The same, in place of what was asked for.
    void Refuse(std::string_view text) {
        Tell(text);
        m_heard.refusal = text;
    }
    bool Online() const { return m_online; }
    /// Those by which messages name this player's figure in the world.
    MsgIds Ids() const { return {static_cast<std::int16_t>(id & 0x7fff)}; }

    // Items and what else is counted. Ids below 7, 20 and 107 to 113 are amounts such as coins (1) and silver
    // (2): content/tables/README.md lists them. All others lie in the bag.

    std::int64_t Count(int itemId) const;
    /// False, and no change, when the bag has no room. `tell`: the client shows what came.
    bool Give(int itemId, std::int64_t count = 1, bool tell = true);
    bool Give(const ItemCounts& items, bool tell = true);
    /// A piece with properties of its own. Its unique id stays, if it has one.
    bool Give(SCharItem item, bool tell = true);
    bool HasRoomFor(const ItemCounts& items) const;
    /// The client's box of things received then shows all of it, and no tips tell it again.
    bool GiveGift(const ItemCounts& items);
    /// Adds to that box what was given without a word.
    void ShowGain(int itemId, std::int64_t count);
    /// False, and no change, when there are fewer.
    bool Take(int itemId, std::int64_t count = 1);
    bool Take(const ItemCounts& price);

    // The bag by places.

    KeptList<SCharItem>& bag;  // 540 places, of which BagSize() may be used
    int BagSize() const { return record.baseinfo.TemporaryInfo.ustNowBagSize; }
    int FreePlaces() const;
    /// By its unique id; none when the bag doesn't hold it.
    SCharItem* FindItem(std::int64_t onlyId);
    int PlaceOf(const SCharItem& item) const { return static_cast<int>(&item - bag.data()); }
    /// At most as many as lie there. Not every client message wants to be told by the bag's own.
    void TakeFrom(SCharItem& item, int count, bool tell = true);
    /// To where the player still has it: a hero, the warehouse.
    void MoveOut(SCharItem& item);
    /// After a change of the piece itself.
    void ShowItem(const SCharItem& item);

    // Quests (their states) and variables share one list.

    int Variable(int id) const;
    void SetVariable(int id, int value, MsgTellCharVar_State::EAction action = {});
    KeptMap<std::int16_t, std::int8_t>& variables;

    /// How often something was done today, by the task ids of tables and settings (below 8000).
    int TaskCount(int taskId) const;
    void SetTaskCount(int taskId, int count);
    /// Tells the client all of them, and the day. True when a new day has begun since the last call.
    bool ShowTaskCounts(bool onlyOnNewDay);

    // Heroes. Pointers hold until one comes or goes.

    KeptList<TOVUHeroInfo>& heroes;
    std::array<std::int64_t, 5>& squad;  // unique ids by place, 0 in free ones
    /// None for an id that is not one of this player's.
    TOVUHeroInfo* FindHero(std::int64_t onlyId);
    TOVUHeroInfo& MainHero();
    /// After a change of the hero.
    void ShowHero(const TOVUHeroInfo& hero);
    /// How often it took each of the pills.
    TOVUHeroItemUseInfo& Pills(const TOVUHeroInfo& hero) { return m_pills[hero.nOnlyHeroID]; }

    /// What came of the request that is being heard, or was heard last.
    struct Heard {
        bool paid = false;        // it took money or things
        std::string refusal;      // the answer with its result; empty when it was granted
        ItemCounts taken, given;  // in all
    };
    const Heard& LastHeard() const { return m_heard; }

private:
    friend class Game;
    /// 0 when the answer grants what was asked, or answers nothing.
    template <typename T>
    static int ResultOf(const T& message) {
        int result = 0;
        if constexpr (requires { message.ustResult; }) result = static_cast<int>(message.ustResult);
        if constexpr (requires { message.byResult; }) result = static_cast<int>(message.byResult);
        // Those that fail, and no more, had bad luck.
        if constexpr (requires { message.m_emXqResult; }) result = message.m_emXqResult > T::emXQ_Success;
        if constexpr (requires { message.m_emQHResult; }) result = message.m_emQHResult > T::emQH_Success;
        if constexpr (requires { message._Results; })
            result = message._Results == enumMailResults::eMailMsg_Fail;
        if constexpr (requires { T::emRE_Success; })
            if (result == T::emRE_Success) return 0;
        if constexpr (requires { T::emRE_TuPo; })  // granted, and a breakthrough
            if (result == T::emRE_TuPo) return 0;
        return result;
    }
    /// A new character's record.
    void Begin(const ServerCharacter& character);
    void ChangeAmount(int itemId, std::int64_t change);
    struct Share {
        int place, itemId, count;
    };
    /// Where the items would lie; false when there is no room for all or one doesn't exist.
    bool FindPlaces(const ItemCounts& items, std::vector<Share>& shares) const;
    void Put(int place, const SCharItem& item, bool tell);
    void Remove(SCharItem& item, int count, bool tell);

    KeptMap<std::int64_t, TOVUHeroItemUseInfo>& m_pills;
    /// The counts of one day.
    struct Today {
        std::int64_t day = 0;
        KeptMap<std::int16_t, std::int8_t> counts{};
    };
    Today& m_today;
    bool m_online = false;
    std::vector<Bytes> m_outbox;
    Heard m_heard;
};
