#pragma once
#include <string_view>

class Application;

/// Puts the root scene up, with the few pictures that it shows. False, and logged, when a file is missing.
bool LoadRootScene();
/// Says so to the player in place of the root scene. It needs nothing of the installation.
void ShowDamage();
/// Runs frames until the first screen of the game is there. False when loading has failed, or hangs.
bool FinishLoading(Application& application);
/// The next login goes to the game server at that port of this machine, which also stands in for the shop of
/// the phone.
bool UseServer(std::string_view port);
