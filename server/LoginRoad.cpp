/*
 * Answers the messages a client sends from the version check to the world, and hands the rest to
 * the game once a player is in it. Answer looks the type up in kRequests, checks header, place and
 * stage, then runs the handler of that row, which moves the visitor's stage on and returns the
 * steps to send. The login and the gate are separate connections, so what must pass between them
 * stands in the ServerAccount: session key, token and last character. Messages that break a rule
 * are recorded through Fault; only some of those breaches also stop the answer.
 */
#include "server/LoginRoad.h"

#include <algorithm>

#include "Brisol/player/RequestAnswers.h"
#include "server/Babel.h"
#include "server/Heroes.h"
#include "server/HiddenPassword.h"

// One row for a message type: where it may be sent, how far the connection must have come, its
// exact length and the handler to run.
struct LoginRoad::Request {
    int type;
    std::size_t size;  // header included
    const char* name;
    enum { AtLogin, AtGate, Anywhere } where;
    Stage from;  // the connection must have come so far
    Steps (LoginRoad::*answer)(Visitor&, ByteView);
};

// Each type stands here once, so the order of the rows doesn't matter to Find. The sizes must be
// exact, because handlers read at fixed offsets without checking the length again: the proof of a
// version check starts at 75 and takes 88 bytes, which ends right at 163.
constexpr LoginRoad::Request LoginRoad::kRequests[] = {
    {1538, 163, "version check", Request::AtLogin, Stage::Connected, &LoginRoad::OnVersionCheck},
    {1540, 414, "login", Request::AtLogin, Stage::VersionChecked, &LoginRoad::OnLogin},
    {1627, 82, "server information", Request::AtLogin, Stage::Connected, &LoginRoad::OnServerInfo},
    {1628, 111, "device", Request::AtLogin, Stage::Connected, &LoginRoad::OnDevice},
    {1863, 179, "device", Request::AtLogin, Stage::Connected, &LoginRoad::OnDevice},
    {1238, 55, "a place at the gate", Request::AtGate, Stage::Connected, &LoginRoad::OnAllocate},
    {1082, 63, "character list", Request::AtGate, Stage::Allocated, &LoginRoad::OnGetCharacters},
    {1545, 47, "name check", Request::AtGate, Stage::Listed, &LoginRoad::OnCheckName},
    {1542, 69, "new character", Request::AtGate, Stage::Listed, &LoginRoad::OnCreate},
    {1543, 14, "delete character", Request::AtGate, Stage::Listed, &LoginRoad::OnDelete},
    {1544, 14, "keep character", Request::AtGate, Stage::Listed, &LoginRoad::OnCancelDelete},
    {1587, 117, "bind account", Request::AtGate, Stage::Listed, &LoginRoad::OnBind},
    {1902, 111, "identity check", Request::AtGate, Stage::Listed, &LoginRoad::OnIdentity},
    {1903, 78, "delete account", Request::AtGate, Stage::InWorld, &LoginRoad::OnDeleteAccount},
    {1541, 24, "enter the world", Request::AtGate, Stage::Listed, &LoginRoad::OnEnterWorld},
    {1573, 96, "back into the world", Request::AtGate, Stage::Allocated, &LoginRoad::OnRelogin},
    {1005, 14, "map loaded", Request::AtGate, Stage::InWorld, &LoginRoad::OnMapLoaded},
    {1488, 14, "server time", Request::AtGate, Stage::InWorld, &LoginRoad::OnServerTime},
    {1536, 18, "ping", Request::Anywhere, Stage::Connected, &LoginRoad::OnPing},
    {1006, 15, "exit", Request::Anywhere, Stage::Connected, &LoginRoad::OnExit},
};

namespace {

// Later faults are dropped, so a client that keeps sending wrong messages can't make the list grow
// without end.
constexpr std::size_t kMaxFaults = 1000;
constexpr int kMaxCharacters = 3;
// As this isn't empty, Save takes the account for one whose password is already hidden, and the
// mark survives in the file.
constexpr const char* kDeleted = "deleted";  // in place of the password: no longer an account

bool Contains(std::initializer_list<int> types, int type) {
    return std::find(types.begin(), types.end(), type) != types.end();
}

/// With their passwords.
void SwapNames(ServerAccount& one, ServerAccount& other) {
    // Only the ways to log in change places. Ids, characters and keys stay where they are, so
    // pointers to either account keep their meaning.
    std::swap(one.name, other.name);
    std::swap(one.password, other.password);
    std::swap(one.hidden, other.hidden);
}

// Never empty, so a client that sends an empty token can't match an account that was given one of
// these.
std::string TokenOf(std::int64_t key) {
    return "relogin-" + std::to_string(key);
}

// The plain password counts until the first Save hides it. Whoever sets a new plain one must clear
// the hidden one, or the old password would still be asked for.
bool HasPassword(const ServerAccount& account, std::string_view password) {
    return account.hidden.empty() ? account.password == password : IsHiddenPassword(account.hidden, password);
}

/// Whether one slip makes one name of the other: a letter wrong, missing or swapped with the next one. Names
/// that differ in a digit are meant so.
bool IsSlip(std::string_view one, std::string_view other) {
    // With the shorter name first, a missing letter has to be looked for on one side only.
    if (one.size() > other.size()) std::swap(one, other);
    const auto [a, b] = std::ranges::mismatch(one, other);
    const std::string_view left(a, one.end()), right(b, other.end());
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    // Nothing left of the longer name means that both are equal, which is no slip. "max1" and
    // "max2" part at a digit and count as two names, as do "max" and "max1".
    if (right.empty() || isDigit(right[0])) return false;
    // For "ana" and "anna" the rests are "a" and "na"; without its first letter the second equals
    // the first. Names whose lengths differ by two or more can't match here.
    if (one.size() < other.size()) return left == right.substr(1);
    if (isDigit(left[0])) return false;
    // Either the rests agree after one wrong letter, or the first two letters are crossed: "abdc"
    // and "abcd" leave "dc" and "cd".
    return left.substr(1) == right.substr(1) || (left.size() > 1 && left[0] == right[1] &&
                                                 left[1] == right[0] && left.substr(2) == right.substr(2));
}

}  // namespace

// Null for a type without a row, which Answer then treats as a message for the game.
const LoginRoad::Request* LoginRoad::Find(int type) {
    const auto found = std::find_if(std::begin(kRequests), std::end(kRequests),
                                    [type](const Request& request) { return request.type == type; });
    return found == std::end(kRequests) ? nullptr : found;
}

std::string LoginRoad::NameOf(int type) {
    const Request* request = Find(type);
    return (request ? request->name : "message") + (" " + std::to_string(type));
}

void LoginRoad::Fault(int type, const std::string& text) {
    if (m_faults.size() < kMaxFaults) m_faults.push_back(NameOf(type) + ": " + text);
}

// Accounts and characters draw from one counter, so a new id is used by neither. An id that is
// already set stays, which OnBind needs to add a second entry for the same account. Growing the
// deque at its end leaves references to older entries valid.
ServerAccount& LoginRoad::Add(ServerAccount account) {
    if (account.id == 0) account.id = ++m_lastId;
    for (ServerCharacter& character : account.characters)
        if (character.id == 0) character.id = ++m_lastId;
    return m_accounts.emplace_back(std::move(account));
}

ServerAccount* LoginRoad::FindAccount(std::string_view name) {
    const auto found = std::find_if(m_accounts.begin(), m_accounts.end(),
                                    [name](const ServerAccount& account) { return account.name == name; });
    return found == m_accounts.end() ? nullptr : &*found;
}
// Several entries can share an id after OnBind. The first is the account itself, with the
// characters; those behind it only hold other names.
ServerAccount* LoginRoad::FindAccount(std::uint32_t id) {
    const auto found = std::find_if(m_accounts.begin(), m_accounts.end(),
                                    [id](const ServerAccount& account) { return account.id == id; });
    return found == m_accounts.end() ? nullptr : &*found;
}
void LoginRoad::ForgetOtherNames(const ServerAccount& account) {
    // The entries are emptied, not erased, because erasing from the deque would break the pointers
    // that visitors hold. Without a name they are left out by the next Save.
    for (ServerAccount& other : m_accounts)
        if (&other != &account && other.id == account.id) other = {.id = account.id};
}

void LoginRoad::Leave(Visitor& visitor) {
    // The pointer is cleared in the same step, so a second call for this visitor doesn't make the
    // player leave twice.
    if (Player* player = std::exchange(visitor.player, nullptr)) m_game.Leave(*player);
    // The characters of a deleted account go only now, after the player has left the game, since
    // the deletion is asked for while he is still in the world. Those that Forget returns false
    // for stay in the list.
    if (visitor.account && visitor.account->hidden == kDeleted)
        std::erase_if(visitor.account->characters,
                      [this](const ServerCharacter& character) { return m_game.Forget(character.id); });
}

Steps LoginRoad::Answer(Visitor& visitor, ByteView message) {
    const int type = At<std::int16_t>(message, 7);
    const Request* request = Find(type);
    // Comes before all else, as handlers rely on the length it checks. A refused message leaves
    // the visitor as he was.
    if (!CheckHeader(message, request)) return {};
    if (!request) {  // one of the hundreds that belong to the game itself
        if (visitor.player) return Play(*visitor.player, message);
        Fault(type, "sent outside of the world");
        return {};
    }
    if (request->where != Request::Anywhere && visitor.gate != (request->where == Request::AtGate)) {
        Fault(type, visitor.gate ? "sent to the gate" : "sent to the login server");
        return {};
    }
    // Stages are compared in the order of the enum, so a later one passes too. Handlers from
    // Listed on use visitor.account without a test: OnGetCharacters and OnRelogin set it before
    // the stage gets that far.
    if (visitor.stage < request->from) {
        Fault(type, "sent too early");
        return {};
    }
    return (this->*request->answer)(visitor, message);
}

// Only an impossible type or a wrong length stops the message. The other findings are noted and
// the message is still answered.
bool LoginRoad::CheckHeader(ByteView message, const Request* request) {
    const int type = At<std::int16_t>(message, 7);
    if (type < 2 || type > 1998) {
        Fault(type, "not a type that clients send");
        return false;
    }
    if (At<std::uint8_t>(message, 4) != 0) Fault(type, "the flag is not 0");
    if (At<std::uint8_t>(message, 9) != 0) Fault(type, "the check byte is not 0");
    // 1005 carries the object id of the player's character here, which OnMapLoaded compares.
    if (!Contains({1005, 1013}, type) && At<std::int16_t>(message, 5) != -1)
        Fault(type, "the object id is not -1");
    if (!Contains({1238, 1538, 1540, 1584}, type) && At<std::int32_t>(message, 10) != -1)
        Fault(type, "the server id is not -1");
    // Without a row there is no length to compare; Play notes it when the game finds such a
    // message too short.
    if (!request || message.size() == request->size) return true;
    Fault(type, std::to_string(message.size()) + " bytes, not " + std::to_string(request->size));
    return false;
}

// Reads a text field of fixed width. A zero inside is noted, but the text is returned all the same
// and the handler goes on with it.
std::string LoginRoad::Text(ByteView message, std::size_t offset, std::size_t width) {
    const std::string text = TextAt(message, offset, width);
    if (text.find('\0') != std::string::npos)
        Fault(At<std::int16_t>(message, 7), "the text at " + std::to_string(offset) + " has a zero inside");
    return text;
}

/// The version stands twice in the message: as four numbers, and as text of the same digits.
void LoginRoad::CheckVersion(ByteView message, std::size_t text, std::size_t numbers) {
    std::string digits;
    // The numbers are joined without dots or padding: 1, 0, 20 and 3 must stand in the text as
    // "10203".
    for (std::size_t i = 0; i < 4; ++i) digits += std::to_string(At<std::uint32_t>(message, numbers + i * 4));
    if (Text(message, text, 12) != digits)
        Fault(At<std::int16_t>(message, 7), "version text and numbers differ");
}

// Two counts, then 20 numbers of 4 bytes, 88 bytes in all from the offset on.
void LoginRoad::CheckProof(ByteView message, std::size_t offset) {
    const int type = At<std::int16_t>(message, 7);
    const auto instead = At<std::int32_t>(message, offset), count = At<std::int32_t>(message, offset + 4);
    // These limits also keep the sums below small: at most 1000 * 31 + 20 * 20 * 20 = 39000.
    if (instead < 1 || instead > 1000 || count < 1 || count > 20)
        return Fault(
            type, "the counts of the proof are " + std::to_string(instead) + " and " + std::to_string(count));
    for (int i = 0; i < 20; ++i) {
        // With counts 5 and 3 the numbers must be 158, 167 and 182, that is 155 plus 3, 12 and 27,
        // and the other 17 must be 0.
        const int right = i < count ? instead * 31 + (i + 1) * (i + 1) * count : 0;
        const auto given = At<std::int32_t>(message, offset + 8 + static_cast<std::size_t>(i) * 4);
        // Ends at the first wrong number, so one message adds one fault and not twenty.
        if (given != right)
            return Fault(type, "proof number " + std::to_string(i) + " is " + std::to_string(given) +
                                   ", not " + std::to_string(right));
    }
}

Steps LoginRoad::OnVersionCheck(Visitor& visitor, ByteView message) {
    CheckVersion(message, 30, 14);
    CheckProof(message, 75);
    // A copy of the whole message, from which OnLogin compares name, version and server id. The
    // stage set next is what lets a login through, so there is always a copy by then.
    visitor.versionCheck.assign(message.begin(), message.end());
    visitor.stage = Stage::VersionChecked;
    return {};
}

Steps LoginRoad::OnLogin(Visitor& visitor, ByteView message) {
    const std::string name = Text(message, 14, 33), password = Text(message, 47, 33);
    CheckVersion(message, 82, 162);
    CheckProof(message, 262);
    // Kept for the whole server and not for one visitor: OnAllocate compares it when the client
    // comes to the gate on a new connection.
    m_serverId = At<std::int32_t>(message, 10);
    if (TextAt(visitor.versionCheck, 42, 33) != name) Fault(1540, "another name than in the version check");
    if (TextAt(visitor.versionCheck, 30, 12) != TextAt(message, 82, 12))
        Fault(1540, "another version than in the version check");
    if (At<std::int32_t>(visitor.versionCheck, 10) != m_serverId)
        Fault(1540, "another server id than in the version check");
    if (name.empty() || password.empty()) {
        Fault(1540, "name or password is empty");
        return {LoginAnswer(LoginCode::WrongNameOrPassword)};
    }
    if (password.size() > 20) Fault(1540, "the password is longer than 20 bytes");

    ServerAccount* account = FindAccount(name);
    if (!account) {
        // Players register by logging in, so only this tells a slip from a new account.
        const bool isSlip = std::ranges::any_of(m_accounts, [&](const ServerAccount& known) {
            // Both must fit. With "anna" known, a login as "ana" with her password is a slip,
            // while "ana" with another password becomes a new account.
            return IsSlip(name, known.name) && HasPassword(known, password);
        });
        if (isSlip) {
            // Back to the start, so the next try must begin with a version check again; the
            // refusals below do the same.
            visitor.stage = Stage::Connected;
            return {LoginAnswer(LoginCode::WrongName)};
        }
        constexpr int kFailed = 2;
        account = &Add({name, password, s_asksIdentity ? kFailed : 0});
    }
    // Must come before the password is compared, because the mark stands where a hidden password
    // would and the plain one has been cleared.
    if (account->hidden == kDeleted) {
        visitor.stage = Stage::Connected;
        return {LoginAnswer(LoginCode::AccountDeleted)};
    }
    if (!HasPassword(*account, password)) {
        visitor.stage = Stage::Connected;
        return {LoginAnswer(LoginCode::WrongNameOrPassword)};
    }
    // The name may belong to an entry that OnBind left behind. The account itself takes over the
    // name used now, and its former one moves to that entry, so the later comparisons with
    // account->name fit what this client sends.
    ServerAccount& own = *FindAccount(account->id);
    SwapNames(own, *account);
    account = &own;
    visitor.stage = Stage::LoggedIn;
    visitor.account = account;
    // A new key for each login. OnGetCharacters accepts only the latest, so one from an earlier
    // login no longer opens the list.
    account->sessionKey = ++m_lastKey;
    return {LoginAnswer(LoginCode::Ok, account->id, account->sessionKey),
            IdentityStatus(account->identityStatus, true), GateSwitch("127.0.0.1", m_gatePort, m_serverId)};
}

Steps LoginRoad::OnServerInfo(Visitor&, ByteView message) {
    // Read only for the check that Text makes; the answer doesn't depend on it.
    Text(message, 14, 64);
    Steps steps{UpdateNotice(false, false, "", ""), ControlText(1102, "100200300"),
                ControlText(1104, s_secondLook ? "0|1" : "0|0")};
    if (g_oneSkill) steps.push_back(ControlText(1300, "skill_version|1"));
    return steps;
}

// Serves two types of different length that both have the name at 14. Before the login there is no
// account to compare it with.
Steps LoginRoad::OnDevice(Visitor& visitor, ByteView message) {
    if (visitor.account && Text(message, 14, 33) != visitor.account->name)
        Fault(At<std::int16_t>(message, 7), "another name than the login's");
    return {};
}

Steps LoginRoad::OnAllocate(Visitor& visitor, ByteView message) {
    // Before the first login since the start, only those come who were here before it.
    if (m_serverId != -1 && At<std::int32_t>(message, 10) != m_serverId)
        Fault(1238, "another server id than the gate's");
    const std::string name = Text(message, 22, 33);
    // Only noted, since the name decides nothing here: the account is found later by its id,
    // together with the session key or the token.
    if (!name.empty() && !FindAccount(name)) Fault(1238, "nobody of this name has logged in");
    visitor.stage = Stage::Allocated;
    return {GateAllocated()};
}

Steps LoginRoad::OnGetCharacters(Visitor& visitor, ByteView message) {
    ServerAccount* account = FindAccount(At<std::uint32_t>(message, 22));
    // Key 0 means no login since the accounts were loaded, as Save writes 0 for all of them.
    // Without that test a message with key 0 would match such an account.
    if (!account || account->sessionKey == 0 || At<std::int64_t>(message, 14) != account->sessionKey) {
        Fault(1082, "account id and session key are not those of the login");
        return {Action::Cut};
    }
    if (Text(message, 26, 33) != account->name) Fault(1082, "another name than the login's");
    visitor.account = account;
    visitor.stage = Stage::Listed;
    Steps steps;
    for (ServerCharacter& character : account->characters) {
        // The level in the account can lag behind the one the game holds, so it is brought up to
        // date before it is shown.
        if (const Player* player = m_game.Find(character.id)) character.level = player->Level();
        steps.push_back(CharacterSlot(character));
    }
    steps.push_back(EndOfCharacters());
    return steps;
}

Steps LoginRoad::OnCheckName(Visitor& visitor, ByteView message) {
    const std::string name = Text(message, 14, 33);
    if (name.empty()) Fault(1545, "an empty name");
    // Looks through all accounts. Characters marked as deleted still count, as they can be brought
    // back.
    const bool taken = std::any_of(m_accounts.begin(), m_accounts.end(), [&](const ServerAccount& account) {
        return std::any_of(account.characters.begin(), account.characters.end(),
                           [&](const ServerCharacter& character) { return character.name == name; });
    });
    const bool accepted = !name.empty() && !taken;
    // A refusal also takes back a name accepted earlier; only the last one checked can be used by
    // OnCreate.
    visitor.acceptedName = accepted ? name : "";
    return {NameCheckAnswer(accepted)};
}

Steps LoginRoad::OnCreate(Visitor& visitor, ByteView message) {
    const std::string name = Text(message, 22, 33);
    const int slot = At<std::int16_t>(message, 14);
    KeptList<ServerCharacter>& characters = visitor.account->characters;
    const bool taken =
        std::any_of(characters.begin(), characters.end(),
                    [slot](const ServerCharacter& character) { return character.slot == slot; });
    // The test for an empty name is needed because acceptedName is empty too when nothing was
    // accepted, and the two would be equal.
    if (name.empty() || name != visitor.acceptedName) {
        Fault(1542, "the name was not accepted before");
    } else if (slot < 0 || slot >= kMaxCharacters || taken) {
        Fault(1542, "slot " + std::to_string(slot) + " is not free");
    } else {
        // One accepted name makes one character; the next needs a new name check.
        visitor.acceptedName.clear();
        characters.push_back({.name = name,
                              .id = ++m_lastId,
                              .slot = slot,
                              .profession = At<std::uint16_t>(message, 61),
                              .sex = At<std::uint8_t>(message, 59)});
        BeBornWith(m_game.PlayerOf(characters.back()), At<std::uint8_t>(message, 64));
        return {CreationAnswer(true), CharacterSlot(characters.back())};
    }
    return {CreationAnswer(false)};
}

Steps LoginRoad::OnDelete(Visitor& visitor, ByteView) {
    KeptList<ServerCharacter>& characters = visitor.account->characters;
    if (characters.empty()) return {DeletionAnswer(false)};
    // Only a mark: the character keeps its id, name and slot, so OnCancelDelete can undo it. The
    // message is no longer than its header and names no character, so the first is taken.
    characters.front().deleted = true;
    return {DeletionAnswer(true)};
}

Steps LoginRoad::OnCancelDelete(Visitor& visitor, ByteView) {
    KeptList<ServerCharacter>& characters = visitor.account->characters;
    if (characters.empty()) return {DeletionCancelAnswer(false, 0)};
    characters.front().deleted = false;
    return {DeletionCancelAnswer(true, characters.front().slot)};
}

// Gives the account a new name and password. The client must show that it means this account, by a
// name that leads to it and by its id in the last 4 bytes, 113 to 116.
Steps LoginRoad::OnBind(Visitor& visitor, ByteView message) {
    const std::string name = Text(message, 14, 33), password = Text(message, 47, 33);
    if (name.empty() || password.empty()) Fault(1587, "name or password is empty");
    ServerAccount& own = *visitor.account;
    const ServerAccount* before = FindAccount(Text(message, 80, 33));
    if (!before || before->id != own.id || At<std::uint32_t>(message, 113) != own.id)
        return {BindingAnswer(3, name)};
    ServerAccount* named = FindAccount(name);
    if (named && named->id != own.id) return {BindingAnswer(2, name)};
    // The new entry shares the account's id. If "guest" binds "anna", the swap below leaves "anna"
    // on the account and "guest" on the entry behind it, each with its own password, and both
    // still log in to the same characters.
    if (!named) named = &Add({.name = name, .id = own.id});
    named->password = password;
    // HasPassword prefers a hidden password, so one left from before would win over the new one.
    named->hidden.clear();
    SwapNames(own, *named);
    return {BindingAnswer(0, name)};
}

Steps LoginRoad::OnDeleteAccount(Visitor& visitor, ByteView message) {
    // Without exactly this confirmation nothing changes, and the answer says so.
    const bool isMeant = Text(message, 14, 64) == "确认注销";
    if (isMeant) {
        // The account is only marked here, as its player is still in the world; Leave removes the
        // characters.
        visitor.account->hidden = kDeleted;
        visitor.account->password.clear();
        ForgetOtherNames(*visitor.account);
    }
    return {AccountDeletionAnswer(isMeant)};
}

Steps LoginRoad::OnIdentity(Visitor& visitor, ByteView message) {
    const std::string person = Text(message, 14, 32), number = Text(message, 46, 32);
    if (Text(message, 78, 33) != "xtepyn") Fault(1902, "another text than clients send");
    // Only lengths in bytes are looked at: a name that isn't empty and a number of 15 or 18.
    // Status 2 is the one that OnLogin gives a new account that still has to pass.
    const bool passed = !person.empty() && (number.size() == 15 || number.size() == 18);
    visitor.account->identityStatus = passed ? 0 : 2;
    return {IdentityStatus(visitor.account->identityStatus, false)};
}

Steps LoginRoad::Enter(Visitor& visitor, const ServerCharacter& character, bool back) {
    Player& player = m_game.PlayerOf(character);
    visitor.stage = Stage::InWorld;
    // Lets OnRelogin find the character again from a new connection.
    visitor.account->playing = character.id;
    visitor.player = &player;
    // A copy, so the entry message can name the map where the player really appears while the
    // stored character keeps its home map.
    ServerCharacter here = character;
    SCharPosData& place = player.record.otherdataclient_1.sclient0.pos;
    if (back || WakesUpInTower(player))
        here.mapId = static_cast<int>(place.dwMapID);
    else
        place = {.dwMapID = static_cast<std::uint32_t>(character.mapId)};  // all others do at home
    // Whoever is still in the world on another device can't come back from there with an empty token.
    if (!back) visitor.account->token = player.Online() ? TokenOf(++m_lastKey) : std::string();
    Bytes record;
    // The place must be settled before this, as it is part of the record. Entering the game comes
    // after, so what it puts into the outbox follows the entry message and isn't sent ahead of it.
    WriteBody(player.record, record);
    Steps steps{WorldEntry(here, record)};
    m_game.Enter(player);
    for (Bytes& message : m_game.TakeOutbox(player)) steps.push_back(std::move(message));
    return steps;
}

Steps LoginRoad::Play(Player& player, ByteView message) {
    const int type = At<std::int16_t>(message, 7);
    try {
        if (m_game.Hear(player, message) == Game::Heard::TooShort)
            Fault(type, "too short with " + std::to_string(message.size()) + " bytes");
    } catch (const std::exception& error) {  // the others play on
        // What the rule had put into the outbox before it failed is still sent below.
        Fault(type, std::string("the rule failed: ") + error.what());
    }
    std::vector<Bytes> answers = m_game.TakeOutbox(player);
    if (onHeard) onHeard(message, player.LastHeard());
    // Must look at the answers before they are moved into the steps, which would leave them empty.
    CheckOutcome(type, player, answers);
    return {std::make_move_iterator(answers.begin()), std::make_move_iterator(answers.end())};
}

void LoginRoad::CheckOutcome(int type, const Player& player, const std::vector<Bytes>& answers) {
    constexpr int kRoom = 6;  // only the server knows what comes, and whether a nearly full bag holds it
    const Player::Heard& heard = player.LastHeard();
    // With fewer than 6 free places a refusal may just mean a full bag, so it isn't recorded.
    if (!heard.refusal.empty() && player.FreePlaces() >= kRoom)
        m_refusals.push_back(NameOf(type) + ": " + heard.refusal);
    const RequestAnswers* row = FindRequestAnswers(type);
    if (!row) return;
    if (heard.paid && row->cost == RequestCost::Free)
        Fault(type, "took something: its row in RequestAnswers.cpp must say so");
    // No answer at all is accepted here; if there are some, one of a type that the row names is
    // enough.
    if (!answers.empty() && std::ranges::none_of(answers, [row](const Bytes& answer) {
            return std::ranges::count(row->answers, At<std::int16_t>(answer, 7)) > 0;
        }))
        Fault(type, "none of the answers that its row in RequestAnswers.cpp names");
}

Steps LoginRoad::OnEnterWorld(Visitor& visitor, ByteView message) {
    const int slot = At<std::int16_t>(message, 14);
    const auto id = At<std::uint32_t>(message, 16);
    for (const ServerCharacter& character : visitor.account->characters) {
        // Id and slot must both fit. If no character does, the fault is noted and the connection
        // stays open at its stage, without an answer.
        if (character.id != id || character.slot != slot) continue;
        return Enter(visitor, character, false);
    }
    Fault(1541, "no character " + std::to_string(id) + " in slot " + std::to_string(slot));
    return {};
}

Steps LoginRoad::OnRelogin(Visitor& visitor, ByteView message) {
    ServerAccount* account = FindAccount(At<std::uint32_t>(message, 22));
    // An account whose players never entered has an empty token as well, so playing must be tested
    // too, or an empty token would fit it.
    if (!account || account->playing == 0 || Text(message, 63, 33) != account->token) {
        Fault(1573, "no player of this account and token was in the world");
        return {Action::Cut};
    }
    if (account->hidden == kDeleted) return {LoginAnswer(LoginCode::AccountDeleted)};
    visitor.account = account;
    // Each return uses up the former token. Enter leaves this one alone because it is called with
    // back set.
    account->token = TokenOf(++m_lastKey);
    Steps steps{ReloginAnswer(account->id, account->token)};
    for (const ServerCharacter& character : account->characters)
        if (character.id == account->playing)
            for (Step& step : Enter(visitor, character, true)) steps.push_back(std::move(step));
    return steps;
}

Steps LoginRoad::OnMapLoaded(Visitor& visitor, ByteView message) {
    // Compares the object id in the header with that of the character that entered last; nothing
    // is sent back.
    for (const ServerCharacter& character : visitor.account->characters)
        if (character.id == visitor.account->playing && character.ObjectId() != At<std::int16_t>(message, 5))
            Fault(1005, "the object id is not the player's");
    return {};
}

Steps LoginRoad::OnServerTime(Visitor&, ByteView) {
    return {TimeOfServer(m_game.Clock())};
}

Steps LoginRoad::OnPing(Visitor&, ByteView message) {
    const auto number = At<std::int32_t>(message, 14);
    if (number < 1 || number > 1000) Fault(1536, "the number is not within 1 to 1000");
    return {};
}

Steps LoginRoad::OnExit(Visitor&, ByteView) {
    // Touches no state itself; taking the player out of the game is left to Leave.
    return {Action::Cut};
}

void LoginRoad::Save(Bytes& out) {
    KeptList<ServerAccount> accounts;
    for (ServerAccount& account : m_accounts) {
        // Entries that ForgetOtherNames has emptied end here.
        if (account.name.empty()) continue;
        // This changes the live account too: from the first Save on, logins are compared with the
        // hidden password. One already hidden, or the mark of a deleted account, is left as it is.
        if (account.hidden.empty()) {
            account.hidden = HidePassword(account.password);
            account.password.clear();
        }
        ServerAccount& kept = accounts.emplace_back(account);
        // Keys and tokens are cleared only in the copy, so players who are connected during a save
        // can go on.
        kept.sessionKey = 0;
        kept.token.clear();
    }
    // Load reads in the same order, the last id first. Saving it keeps ids from being given out
    // twice after a restart.
    Writer(out).Put(m_lastId);
    WriteBody(accounts, out);
}

bool LoginRoad::Load(MessageReader& in) {
    const auto lastId = in.Get<std::uint32_t>();
    KeptList<ServerAccount> accounts;
    accounts.Read(in);
    // All has been read into locals by now, so returning here leaves the accounts and the counter
    // untouched.
    if (!in.Ok()) return false;
    m_lastId = lastId;
    // Replaces the whole deque, so no visitor may still point to an account when this runs. The
    // order is kept, which leaves each account ahead of its other names.
    m_accounts.assign(accounts.begin(), accounts.end());
    return true;
}
