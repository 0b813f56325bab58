#pragma once

class Application;
class GameServer;

/// A player who has logged in goes to every place of the world twice, talks, walks and fights there, and
/// looks around: people, light, scenery. Always in the same way. False, and told, when something was wrong.
bool TravelEverywhere(Application& application, GameServer& server);
