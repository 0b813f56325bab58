#pragma once
#include "Brisol/ui/eAllUIs.h"
#include "server/Game.h"
#include "support/ServerFixture.h"

/// A client with all tables and items of content/, whose player stands in the city of a game server:
///     Server([](Player& player) { player.Give(401); });
///     Show(eUI_WQ_GameMain_Pack);
///     Click("WQ_GameMain_Pack/RadioButton_Equip");
class GameFixture : public ServerFixture {
protected:
    void SetUp() override;

    /// Who logs in: a name that the server doesn't know is a new player.
    virtual const char* Account() const { return "xiake"; }
    /// What a new player does between the login and the game.
    virtual void ChooseCharacter() {}

    /// From the login window into the game.
    void LogIn();
    /// Changes the player on the server, or looks at it, and waits until the client has heard of it.
    void Server(const std::function<void(Player&)>& change);
    /// As a press is: no answer comes before the player has seen what it has done.
    void Click(std::string_view name);
    /// Until the server has answered what the client has asked, and what it asks then.
    void Settle();
    /// Until the player stands on that map, and sees it.
    void EnterMap(int mapId);
    /// Opens a window as the game does.
    void Show(eAllUIs type);

private:
    void HearAnswers();
};
