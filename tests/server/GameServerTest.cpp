/*
 * Plays a client against a GameServer over loopback TCP, with requests spelled out byte by byte
 * and answers checked at fixed offsets. A session starts on the login port, where a version check
 * and a login yield the account id and eight session bytes; both go to the gate port, which lists
 * the characters and lets one into the world. RawClient is the bare socket, and PlayingClient
 * walks that whole path for tests that begin inside the world. The server runs beside the test, so
 * tests wait for a message or poll before they judge what it did.
 */
#include "server/GameServer.h"

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "Brisol/messages/AccountMessages.h"
#include "platform/io/Files.h"
#include "support/TemporaryFolder.h"
#include "support/TestPeer.h"

using namespace std::chrono_literals;

namespace {

/// "12000000 00 ffff" as bytes.
std::string Hex(std::string_view digits) {
    // A byte is complete once two digits have gathered, so spaces may stand anywhere: "2a 00"
    // gives 42 and 0. A single digit left at the end is dropped, and std::stoi throws on a pair
    // such as "zz".
    std::string bytes, pair;
    for (const char c : digits)
        if (c != ' ' && (pair += c).size() == 2) {
            bytes += static_cast<char>(std::stoi(pair, nullptr, 16));
            pair.clear();
        }
    return bytes;
}
// A text field of fixed width, filled up with zero bytes. The text must not be longer than the
// width, since std::copy doesn't check for the end. Width counts bytes: 青衫客 takes 9 of 33 in
// UTF-8.
std::string Field(std::string_view text, std::size_t width) {
    std::string bytes(width, '\0');
    std::copy(text.begin(), text.end(), bytes.begin());
    return bytes;
}

// Four little-endian numbers, 2, 0, 41 and 117, which written in a row give the version text
// 2041117. The server compares the two forms, so they have to change together.
const std::string kVersion = Hex("02000000 00000000 29000000 75000000");
const std::string kProof = Hex("07000000 03000000 dc000000 e5000000 f4000000") + std::string(68, '\0');
// The header takes 14 bytes: the length including itself, a flag, ffff or the first half of a
// character id, the type, one more byte and the server id. Numbers are little-endian, so a3000000
// is 163, which is 14 + 16 + 12 + 33 + 88, and 0206 is type 1538. The account name starts at byte
// 42, where other tests replace it.
const std::string kVersionCheck =
    Hex("a3000000 00 ffff 0206 00 03000000") + kVersion + Field("2041117", 12) + Field("xiake", 33) + kProof;
const std::string kAllocate = Hex("37000000 00 ffff d604 00 03000000 0000000000000000") + Field("xiake", 33);

std::string Login(const std::string& name, const std::string& password) {
    return Hex("9e010000 00 ffff 0406 00 03000000") + Field(name, 33) + Field(password, 33) + Hex("7500") +
           Field("2041117", 12) + Field("", 64) + Hex("00000000") + kVersion + Field("device", 64) +
           Field("device", 20) + kProof + Field("com.example.game", 64);
}

/// A client of a few lines.
class RawClient {
public:
    explicit RawClient(int port) : m_socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        address.sin_port = htons(static_cast<std::uint16_t>(port));
        connect(m_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address);
        // After five seconds without the data it waits for, recv gives up, so a silent server
        // leads to a short answer and not to a test that hangs.
        const timeval limit{5, 0};
        setsockopt(m_socket, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit);
    }
    ~RawClient() { close(m_socket); }
    RawClient(const RawClient&) = delete;
    RawClient& operator=(const RawClient&) = delete;

    // Without MSG_NOSIGNAL, writing to a connection that the server has closed could raise SIGPIPE
    // and end the whole test program.
    void Send(const std::string& bytes) { send(m_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL); }
    /// Up to `size` bytes; fewer at the end of the connection.
    std::string Receive(std::size_t size) {
        std::string bytes(size, '\0');
        // MSG_WAITALL waits for all the bytes, however TCP has split them. The end of the
        // connection or the time limit cuts it short: a count of 9 keeps 9 bytes, and 0 or -1
        // gives an empty string.
        const ssize_t count = recv(m_socket, bytes.data(), size, MSG_WAITALL);
        bytes.resize(count > 0 ? static_cast<std::size_t>(count) : 0);
        return bytes;
    }
    /// The next message of that type; what comes before it is dropped. Empty at the end of the connection.
    std::string Await(int type) {
        for (;;) {
            std::string message = Receive(14);
            if (message.size() < 14) return {};
            const Bytes header(message.begin(), message.end());
            // The length counts the header, which is read already: 34000000 is 52, so 38 bytes
            // remain. Unwanted messages are read to their end too, so that the next round starts
            // at a header. Tests ask for type 0 to read until nothing more comes.
            message += Receive(static_cast<std::size_t>(At<std::int32_t>(header, 0)) - 14);
            if (At<std::int16_t>(header, 7) == type) return message;
        }
    }

private:
    int m_socket;
};

std::string Joined(const std::vector<std::string>& lines) {
    std::string text;
    for (const std::string& line : lines) text += line + "\n";
    return text;
}

TEST(GameServerTest, FromTheLoginIntoTheWorldAndBack) {
    GameServer server;
    std::string session;
    {
        RawClient client(server.LoginPort());
        client.Send(kVersionCheck + Login("xiake", "jianghu"));
        const std::string answer = client.Receive(112);
        EXPECT_EQ(answer.substr(0, 16), Hex("70000000 00 ffff dc07 00 ffffffff 0600"));
        // The gate wants the eight bytes from 59 first and then the account id from 55, the other
        // way round than the login answer has them.
        session = answer.substr(59, 8) + answer.substr(55, 4);
        EXPECT_EQ(client.Receive(16), Hex("10000000 00 ffff 960b 00 ffffffff 00 01"));
        const std::string gate = client.Receive(90);
        EXPECT_EQ(gate.substr(0, 14), Hex("5a000000 00 ffff 2908 00 ffffffff"));
        EXPECT_EQ(gate.substr(16, 64), Field("127.0.0.1", 64));
        EXPECT_EQ(gate.substr(86), Hex("03000000"));
        // The port comes low byte first. The casts matter because char may be signed: a byte of
        // 0xc3 would count as -61 and not as 195.
        EXPECT_EQ(static_cast<std::uint8_t>(gate[14]) + 256 * static_cast<std::uint8_t>(gate[15]),
                  server.GatePort());
    }
    std::string character;
    {
        RawClient client(server.GatePort());
        client.Send(kAllocate);
        EXPECT_EQ(client.Receive(14), Hex("0e000000 00 ffff 0108 00 ffffffff"));
        client.Send(Hex("3f000000 00 ffff 3a04 00 ffffffff") + session + Field("xiake", 33) +
                    Hex("01000000"));
        const std::string slot = client.Receive(3488);
        EXPECT_EQ(slot.substr(0, 17), Hex("a00d0000 00 ffff e507 00 ffffffff 0000 00"));
        EXPECT_EQ(slot.substr(17, 33), Field("青衫客", 33));
        EXPECT_EQ(slot.substr(78, 2), Hex("0f00"));  // the level
        EXPECT_EQ(client.Receive(14), Hex("0e000000 00 ffff e407 00 ffffffff"));
        character = slot.substr(3484);
        client.Send(Hex("18000000 00 ffff 0506 00 ffffffff 0000") + character + Hex("01000000"));
        const std::string world = client.Receive(33975);
        EXPECT_EQ(world.substr(0, 5), Hex("b7840000 00"));
        EXPECT_EQ(world.substr(5, 2), character.substr(0, 2));
        EXPECT_EQ(world.substr(16, 33), Field("青衫客", 33));
        EXPECT_EQ(world.substr(16 + 3467, 4), Hex("01000000"));        // the map
        EXPECT_EQ(world.substr(16 + 26491, 6), Hex("01000000 ffff"));  // an empty place of the bag
        EXPECT_EQ(world.substr(33967), character + Hex("01000000"));
        EXPECT_EQ(client.Receive(14), Hex("9c910000 00 ffff 870b 00 ffffffff"));  // the bag, at once
        EXPECT_EQ(client.Receive(37262).substr(0, 2), Hex("1c02"));
        EXPECT_EQ(client.Await(2168).substr(0, 14), Hex("34000000 00 ffff 7808 00 ffffffff"));
        client.Send(Hex("0e000000 00") + character.substr(0, 2) + Hex("ed03 00 ffffffff"));  // map loaded
        client.Send(Hex("12000000 00 ffff 0006 00 ffffffff e8030000"));                      // ping
        client.Send(Hex("0e000000 00 ffff d005 00 ffffffff"));                               // time?
        const std::string time = client.Await(2168);
        // The offsets fit the text of ctime, Www Mmm dd hh:mm:ss yyyy: the colon after the hour is
        // at 13, and the year begins at 20.
        EXPECT_EQ(time[14 + 13], ':');
        EXPECT_EQ(time.substr(14 + 20, 2), "20");
        server.Push({Action::Cut});
        EXPECT_EQ(client.Await(0), "");
    }
    const std::string account = session.substr(8);
    // 96 bytes: 14 of header, 8 of zero, 4 of account id, 37 of zero and 33 of token, which puts
    // the token at byte 63.
    const auto relogin = [&](const std::string& token) {
        return Hex("60000000 00 ffff 2506 00 ffffffff 0000000000000000") + account + Field("", 37) +
               Field(token, 33);
    };
    RawClient client(server.GatePort());
    client.Send(kAllocate + relogin(""));
    client.Receive(14);
    const std::string answer = client.Receive(96);
    EXPECT_EQ(answer.substr(0, 14), Hex("60000000 00 ffff 2506 00 ffffffff"));
    EXPECT_NE(answer[63], '\0');
    EXPECT_EQ(client.Receive(33975).substr(33967, 4), character);
    EXPECT_EQ(Joined(server.Faults()), "");
    // A token that the server hasn't given out ends the connection and adds a fault, so the check
    // for no faults has to come before this.
    client.Send(relogin("stolen"));
    EXPECT_EQ(client.Await(0), "");
    EXPECT_EQ(server.Faults().size(), 1u);
}

TEST(GameServerTest, ANewPlayerMakesACharacter) {
    GameServer server;
    std::string session;
    {
        RawClient client(server.LoginPort());
        std::string check = kVersionCheck;
        check.replace(42, 5, "newer");
        client.Send(check + Login("newer", "secret"));
        const std::string answer = client.Receive(112);
        session = answer.substr(59, 8) + answer.substr(55, 4);
    }
    RawClient client(server.GatePort());
    client.Send(kAllocate + Hex("3f000000 00 ffff 3a04 00 ffffffff") + session + Field("newer", 33) +
                Hex("01000000"));
    client.Receive(14);
    EXPECT_EQ(client.Receive(14), Hex("0e000000 00 ffff e407 00 ffffffff"));  // nothing in the list
    // The last byte of the answer is 1 for a free name and 0 for a taken one, as 青衫客 is by the
    // character of xiake.
    const auto checkName = [&](const std::string& name) {
        client.Send(Hex("2f000000 00 ffff 0906 00 ffffffff") + Field(name, 33));
        return client.Receive(15);
    };
    EXPECT_EQ(checkName("青衫客"), Hex("0f000000 00 ffff 4c08 00 ffffffff 00"));
    EXPECT_EQ(checkName("楚留风"), Hex("0f000000 00 ffff 4c08 00 ffffffff 01"));
    client.Send(Hex("45000000 00 ffff 0606 00 ffffffff 0000 0000 00000000") + Field("楚留风", 33) +
                Hex("00 00 00 00 00 00 0100 00 02 ffffffff"));
    EXPECT_EQ(client.Receive(15), Hex("0f000000 00 ffff e207 00 ffffffff 01"));
    const std::string slot = client.Receive(3488);
    EXPECT_EQ(slot.substr(17, 33), Field("楚留风", 33));
    client.Send(Hex("0e000000 00 ffff 0706 00 ffffffff"));  // delete it ...
    EXPECT_EQ(client.Receive(19).substr(7, 2), Hex("e307"));
    client.Send(Hex("0e000000 00 ffff 0806 00 ffffffff"));  // ... or not
    EXPECT_EQ(client.Receive(17), Hex("11000000 00 ffff 6408 00 ffffffff 01 0000"));
    EXPECT_EQ(Joined(server.Faults()), "");
}

/// A client that has entered the world with the account's first character.
class PlayingClient {
public:
    // The name must have five letters, since it replaces five bytes of a message whose header says
    // 163, and the account's password must be jianghu. The gate connection opens before the login
    // but sends nothing until the login answer has given it the session. Message 2168 is the sign
    // that the character is in the world.
    PlayingClient(GameServer& server, const std::string& name) : m_gate(server.GatePort()) {
        RawClient login(server.LoginPort());
        std::string check = kVersionCheck;
        check.replace(42, 5, name);
        login.Send(check + Login(name, "jianghu"));
        const std::string answer = login.Receive(112);
        account = answer.substr(55, 4);
        m_gate.Send(kAllocate + Hex("3f000000 00 ffff 3a04 00 ffffffff") + answer.substr(59, 8) +
                    answer.substr(55, 4) + Field(name, 33) + Hex("01000000"));
        const std::string character = m_gate.Await(2021).substr(3484);
        m_gate.Send(Hex("18000000 00 ffff 0506 00 ffffffff 0000") + character + Hex("01000000"));
        m_gate.Await(2168);
    }
    RawClient* operator->() { return &m_gate; }

    std::string account;  // its id, as messages have it

private:
    RawClient m_gate;
};

TEST(GameServerTest, EverythingIsKeptFromStartToStart) {
    const TemporaryFolder folder;
    const std::string file = folder / "players";
    std::int64_t coins = 0;
    {
        GameServer server(0, 0, nullptr, file);
        PlayingClient client(server, "xiake");
        server.Play([&](Game& game) {
            Player& player = *game.Find("青衫客");
            player.Give(1, 777);
            coins = player.Count(1);
        });
        EXPECT_EQ(client->Await(2040).size(), 14u + 12 + 15);  // the client hears of it
    }
    const std::string kept(AsText(ReadFile(file).value()));
    EXPECT_NE(kept.find("xiake"), std::string::npos);
    EXPECT_EQ(kept.find("jianghu"), std::string::npos);
    GameServer server(0, 0, nullptr, file);
    RawClient stranger(server.LoginPort());
    stranger.Send(kVersionCheck + Login("xiake", "Jianghu"));
    EXPECT_EQ(stranger.Receive(112).substr(14, 2), Hex("0000"));
    PlayingClient client(server, "xiake");
    server.Play([&](Game& game) { EXPECT_EQ(game.Find("青衫客")->Count(1), coins); });
    EXPECT_EQ(Joined(server.Faults()), "");

    for (const std::size_t bytes : {std::size_t{5}, kept.size() / 2}) {  // it starts all the same
        const std::string torn = folder / std::to_string(bytes);
        // Neither 5 bytes nor half of the file can be loaded. The server must still let xiake in,
        // and the size of the .old file shows that the cut one was put aside unchanged.
        WriteFile(torn, kept.substr(0, bytes));
        GameServer another(0, 0, nullptr, torn);
        PlayingClient(another, "xiake");
        EXPECT_EQ(ReadFile(torn + ".old")->size(), bytes);
    }
    for (const std::size_t part : {13, 4, 2}) {  // the disk has kept the length, but not the rest
        const std::size_t bytes = kept.size() / part;
        const std::string torn = folder / std::to_string(bytes);
        // If 1300 bytes were kept, part 13 would leave the first 100 and make the rest zero. The
        // whole content is then in .before alone. The directory blocks the name .new for writing,
        // and the second start shows that the first has not spoiled the copy.
        WriteFile(torn, kept.substr(0, bytes) + std::string(kept.size() - bytes, '\0'));
        WriteFile(torn + ".before", kept);
        std::filesystem::create_directory(torn + ".new");  // nor does it take anything new
        for (int start = 0; start < 2; ++start) {
            GameServer another(0, 0, nullptr, torn);
            another.Play([&](Game& game) { EXPECT_EQ(game.Find("青衫客")->Count(1), coins); });
        }
    }
}

/// After a start as somebody else, everybody may be in it.
TEST(GameServerTest, AFileThatCantBeReadIsKeptAlsoTheSecondTime) {
    const TemporaryFolder folder;
    const std::string file = folder / "players";
    for (const std::size_t tooLong : {kMaxFileBytes + 1, kMaxFileBytes + 2}) {
        WriteFile(file, "");
        // Growing the file this way spares the test from holding the bytes. The two sizes tell the
        // files apart: after the second round .old still has the first size, so the later file
        // went to .old.old and not over it.
        std::filesystem::resize_file(file, tooLong);
        GameServer server(0, 0, nullptr, file);
        EXPECT_EQ(std::filesystem::file_size(file + ".old"), kMaxFileBytes + 1);
    }
    EXPECT_EQ(std::filesystem::file_size(file + ".old.old"), kMaxFileBytes + 2);
}

TEST(GameServerTest, AnEndedAccountIsGoneWhenTheServerStopsFirst) {
    const TemporaryFolder folder;
    const std::string file = folder / "players";
    auto first = std::make_unique<GameServer>(0, 0, nullptr, file);
    PlayingClient client(*first, "xiake");
    client->Send(Hex("4e000000 00 ffff 6f07 00 ffffffff") + Field("确认注销", 64));
    // Without this wait the server could stop before it has read the request.
    client->Await(Msg_S_C_Ack_Delete_Account::kMsg.type);
    first.reset();
    GameServer server(0, 0, nullptr, file);
    server.Play([](Game& game) { EXPECT_FALSE(game.Find("青衫客")); });
}

TEST(GameServerTest, SeveralPlayAndEachOnlyOnce) {
    GameServer server;
    server.AddAccount({.name = "other", .password = "jianghu", .characters = {{.name = "红姨"}}});
    PlayingClient first(server, "xiake"), second(server, "other");
    server.Play([](Game& game) {
        game.Find("青衫客")->Tell("一");
        game.Find("红姨")->Tell("二");
    });
    EXPECT_EQ(first->Await(2091).substr(24, 3), "一");
    EXPECT_EQ(second->Await(2091).substr(24, 3), "二");
    PlayingClient again(server, "xiake");
    EXPECT_EQ(first->Await(0), "");    // who comes twice loses the first connection
    RawClient old(server.GatePort());  // and doesn't get the place back from there
    // 70 is 37 + 33, the last two fields of the message. No answer of type 1573 may come, and 三
    // must still reach the later connection.
    old.Send(kAllocate + Hex("60000000 00 ffff 2506 00 ffffffff 0000000000000000") + first.account +
             Field("", 70));
    EXPECT_EQ(old.Await(1573), "");
    server.Play([](Game& game) { game.Find("青衫客")->Tell("三"); });
    EXPECT_EQ(again->Await(2091).substr(24, 3), "三");
}

TEST(GameServerTest, ATestDecidesTheAnswers) {
    GameServer server;
    const Bytes refusal = LoginAnswer(LoginCode::AlreadyOnline);
    // What Next gives is used once and in order: the first login gets a text, a pause of 20 ms and
    // the refusal, the second gets 9 bytes of the refusal and a cut. The third falls through to
    // On, which answers nothing here.
    server.Next(1540, {ServerText("请稍候"), 20ms, refusal});
    server.Next(1540, {Bytes(refusal.begin(), refusal.begin() + 9), Action::Cut});
    server.On(1540, {});
    const std::string attempt = kVersionCheck + Login("xiake", "jianghu");

    RawClient first(server.LoginPort());
    // 200 bytes hold the version check of 163 and the first 37 of the login, so a message may
    // reach the server in two pieces.
    first.Send(attempt.substr(0, 200));
    first.Send(attempt.substr(200));
    EXPECT_EQ(first.Receive(280).substr(24, 9), "请稍候");
    EXPECT_EQ(first.Receive(112), AsText(refusal));
    RawClient second(server.LoginPort());
    second.Send(attempt);
    EXPECT_EQ(second.Receive(112).size(), 9u);
    RawClient third(server.LoginPort());
    third.Send(attempt);
    // Push doesn't wait for a request, so without this the notice could go out before the server
    // has read the third login.
    EXPECT_TRUE(Eventually([&] { return server.Received(1540).size() == 3; }));
    server.Push({UpdateNotice(true, false, "https://example.com", "")});
    EXPECT_EQ(third.Receive(272).substr(7, 2), Hex("890a"));
    server.On(GameServer::kGateConnected, {Action::Cut});
    EXPECT_EQ(RawClient(server.GatePort()).Receive(1), "");
    EXPECT_EQ(Joined(server.Faults()), "");
}

TEST(GameServerTest, WrongPasswordsAreRefused) {
    GameServer server;
    RawClient client(server.LoginPort());
    client.Send(kVersionCheck + Login("xiake", "Jianghu"));
    EXPECT_EQ(client.Receive(112).substr(14, 2), Hex("0000"));
    client.Send(kVersionCheck + Login("xiake", "jianghu"));
    EXPECT_EQ(client.Receive(112).substr(14, 2), Hex("0600"));
    EXPECT_EQ(Joined(server.Faults()), "");
}

TEST(GameServerTest, WhatClientsDoWrongIsNamed) {
    std::string wrongProof = kVersionCheck, wrongVersion = kVersionCheck, longer = kVersionCheck + "x";
    // The proof starts at byte 75, after 14 + 16 + 12 + 33, and the number 229 is 12 bytes into
    // it. Byte 30 is the first digit of the version text. The longer message also says 164 in its
    // header, or the x would count as the start of another message.
    wrongProof[75 + 12] = 1;
    wrongVersion[30] = '3';
    longer[0] = '\xa4';
    const std::pair<std::string, std::string> cases[] = {
        {Hex("0d000000"), "message 0: a length of 13"},
        {Hex("ffffffff"), "message 0: a length of -1"},
        {Hex("0e000000 00 ffff dc07 00 ffffffff"), "message 2012: not a type that clients send"},
        {Hex("0e000000 00 ffff 2707 00 ffffffff"), "message 1831: sent outside of the world"},
        {Hex("18000000 00 ffff 0506 00 ffffffff") + Field("", 10),
         "enter the world 1541: sent to the login server"},
        {Login("xiake", "jianghu"), "login 1540: sent too early"},
        {Hex("12000000 01 ffff 0006 00 ffffffff 01000000"), "ping 1536: the flag is not 0"},
        {Hex("12000000 00 ffff 0006 00 00000000 01000000"), "ping 1536: the server id is not -1"},
        {longer, "version check 1538: 164 bytes, not 163"},
        {wrongProof, "version check 1538: proof number 1 is 1, not 229"},
        {wrongVersion, "version check 1538: version text and numbers differ"},
    };
    for (const auto& [bytes, fault] : cases) {
        GameServer server;
        RawClient client(server.LoginPort());
        client.Send(bytes);
        EXPECT_TRUE(Eventually([&] { return !server.Faults().empty(); })) << fault;
        EXPECT_EQ(Joined(server.Faults()), fault + "\n");
    }
}

}  // namespace
