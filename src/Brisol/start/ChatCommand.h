#pragma once
#include <string_view>

/// Lines by which developers make the client or the server do something; letter case doesn't matter:
///     /guide 3 302            shows the tutorial's third guide, from that step on
///     /TalkNpc 101            talks with somebody
///     /ShowFight 101          a battle with those of that row of SceneMapPoint, won in any case
///     /AddSceneItem 302003    somebody of the story table appears beside the player
///     /AddScenePlayer         somebody who looks like the player
///     /addplayer 2            somebody of that profession, who attacks the player
///     /timescale 0.5          how fast game time passes
///     /setspeed 8             how fast the player walks, in metres a second
///     /status 2401 1          puts a status of that level on the player
///     /auras 1 2              the player radiates an aura of that level, and none any more with the level 0
///     /shield                 hides all other players, or shows them again
///     /msg 1033               keeps the number of a kind of messages in GlobleConfig::g_iFilterMsg
///     /bwzl                   opens the reward road of the arena
///     /tmpasa file.txt        sends a file as the data of an advert network
///     #addmoney 10000         whatever the server understands
class ChatCommand {
public:
    /// False for a line that is no command, or that lacks what the command needs.
    static bool CheckCommand(std::string_view strCommand);
    /// The one of GlobleConfig::DefaultCommond.
    static bool SendCommand();

private:
    static bool ClientCommand(std::string_view strCommand);
    static bool ServerCommand(std::string_view strCommand);
};
