#pragma once
#include <chrono>
#include <deque>
#include <variant>

#include "server/Game.h"
#include "server/ServerMessages.h"

enum class Action {
    Cut,    // the connection ends
    Usual,  // what the server would have answered on its own
};
/// One step of an answer: bytes to send (a message, half of one or rubbish), a pause, or an action.
using Step = std::variant<Bytes, std::chrono::milliseconds, Action>;
using Steps = std::vector<Step>;

struct ServerAccount {
    KeptText name{}, password{};
    int identityStatus = 0;  // see IdentityStatus
    KeptList<ServerCharacter> characters = {};

    std::uint32_t id = 0;
    std::int64_t sessionKey = 0;
    KeptText token = {};        // of the last relogin
    std::uint32_t playing = 0;  // the character that entered the world last
    KeptText hidden = {};       // what files hold in place of the password, which is then empty
};

/// The accounts, and what the server answers on the way from the login to the world, where the game takes
/// over. It looks closely at what the client sends and keeps what is wrong as text.
class LoginRoad {
public:
    enum class Stage { Connected, VersionChecked, LoggedIn, Allocated, Listed, InWorld };
    /// One connection.
    struct Visitor {
        bool gate = false;  // else it came to the login server
        Stage stage = Stage::Connected;
        ServerAccount* account = nullptr;
        Bytes versionCheck = {};        // the message, to compare the login with
        std::string acceptedName = {};  // for a new character
        Player* player = nullptr;       // while it is in the world
    };

    /// Clients show themselves in their second presentation.
    static inline bool s_secondLook = false;
    /// Whoever is new must prove who he is before he makes a character.
    static inline bool s_asksIdentity = false;

    LoginRoad(Game& game, int gatePort) : m_game(game), m_gatePort(gatePort) {}

    /// Ids that are 0 are given out here.
    ServerAccount& Add(ServerAccount account);
    Steps Answer(Visitor& visitor, ByteView message);
    /// The connection has ended. Of an account that was deleted nothing remains then but its name.
    void Leave(Visitor& visitor);

    void Fault(int type, const std::string& text);
    const std::vector<std::string>& Faults() const { return m_faults; }
    /// What players have asked for in the world and not got.
    const std::vector<std::string>& Refusals() const { return m_refusals; }
    /// Hears what came of each request of a player in the world.
    std::function<void(ByteView request, const Player::Heard& heard)> onHeard;
    /// What a client message asks, for people.
    static std::string NameOf(int type);

    /// No passwords get into the file.
    void Save(Bytes& out);
    /// False, and no change, for a damaged file.
    bool Load(MessageReader& in);

private:
    struct Request;
    static const Request kRequests[];
    static const Request* Find(int type);

    /// What the client believes of a request must be true, or a second one could cost twice, or none be sent
    /// any more.
    void CheckOutcome(int type, const Player& player, const std::vector<Bytes>& answers);
    bool CheckHeader(ByteView message, const Request* request);
    void CheckVersion(ByteView message, std::size_t text, std::size_t numbers);
    void CheckProof(ByteView message, std::size_t offset);
    std::string Text(ByteView message, std::size_t offset, std::size_t width);
    ServerAccount* FindAccount(std::string_view name);
    ServerAccount* FindAccount(std::uint32_t id);
    /// Who has given the account a name may not have heard that it was done, or has another device that still
    /// knows the former one. So that stays, as an account behind it with the same id, until the account ends.
    void ForgetOtherNames(const ServerAccount& account);
    /// `back`: after a lost connection, to where the player was.
    Steps Enter(Visitor& visitor, const ServerCharacter& character, bool back);
    Steps Play(Player& player, ByteView message);

    Steps OnVersionCheck(Visitor& visitor, ByteView message);
    Steps OnLogin(Visitor& visitor, ByteView message);
    Steps OnServerInfo(Visitor& visitor, ByteView message);
    Steps OnDevice(Visitor& visitor, ByteView message);
    Steps OnAllocate(Visitor& visitor, ByteView message);
    Steps OnGetCharacters(Visitor& visitor, ByteView message);
    Steps OnCheckName(Visitor& visitor, ByteView message);
    Steps OnCreate(Visitor& visitor, ByteView message);
    Steps OnDelete(Visitor& visitor, ByteView message);
    Steps OnCancelDelete(Visitor& visitor, ByteView message);
    Steps OnBind(Visitor& visitor, ByteView message);
    Steps OnDeleteAccount(Visitor& visitor, ByteView message);
    Steps OnIdentity(Visitor& visitor, ByteView message);
    Steps OnEnterWorld(Visitor& visitor, ByteView message);
    Steps OnRelogin(Visitor& visitor, ByteView message);
    Steps OnMapLoaded(Visitor& visitor, ByteView message);
    Steps OnServerTime(Visitor& visitor, ByteView message);
    Steps OnPing(Visitor& visitor, ByteView message);
    Steps OnExit(Visitor& visitor, ByteView message);

    Game& m_game;
    int m_gatePort;
    int m_serverId = -1;  // that the last login chose
    std::uint32_t m_lastId = 10000;
    std::int64_t m_lastKey = 0x5eed'0000'0000'0000;
    std::deque<ServerAccount> m_accounts;  // visitors point into it
    std::vector<std::string> m_faults, m_refusals;
};
