/*
 * Gives each test a freshly seeded server and a server list that holds only this one, at the port
 * on which it listens.
 */
#include "support/ServerFixture.h"

#include "Brisol/config/ServerListXML.h"
#include "platform/io/Preferences.h"

void ServerFixture::SetUp() {
    ClientFixture::SetUp();
    m_server.Play([](Game& game) { game.random = Random(1); });
    m_server.PassTime(0);
    const std::string port = std::to_string(m_server.LoginPort());
    *ServerListXML::Instance() = {};
    ServerListXML::Instance()->LoadXML("<l><server id='3' name='清风镇' ip='127.0.0.1' port='" + port +
                                       "' Backip='127.0.0.1' Backport='" + port + "' IsNew='1'/></l>");
    Preferences::Get().SetInt("FirstInstall", 0);
}

void ServerFixture::Frame(double seconds) {
    ClientFixture::Frame(seconds);
    // After the client's frame, so that Settle also covers what was sent in it.
    m_server.PassTime(seconds);
    m_server.Settle();
}
