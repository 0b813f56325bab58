#pragma once
#include <string>

class Application;

/// Plays the steps of a text file, a line each, up to the first that can't be done, and answers whether it
/// came to the end. A pipe (mkfifo) is played for as long as one likes: each step as it is written, with a
/// line for what became of it, until the step "end".
///     server 7100                     logs in to a game server of this machine, not to the usual one
///     login xiake jianghu             from the first screen into the game, or to the making of a character
///     click Login/btn_login_ok        presses a widget, see Finger
///     type Login/usename xiake        into an input field
///     until WQ_GameMain               waits until the widget is shown, 20 seconds at most
///     wait 1.5                        seconds of real time
///     open WQ_GameMain_Pack           shows a window, whatever leads to it in the game
///     close WQ_GameMain_Pack          hides it again
///     try click WQ_Home_Mail/Item_1   goes on even if that can't be done
///     enter 7                         goes to that map of the world map, on foot
///     see 14                          the same, whatever the server thinks of it: nobody is there then
///     walk 24 18                      to that place of the map, round what is in the way
///     meet                            to the nearest monster, until it is seen who it is
///     pass 7                          to the gate that leads to that map, and through it
///     command /guide 3                says that to the client or the server, see ChatCommand; without
///                                     words the developer's own command
///     dump                            prints what can be read on the screen or in a window, and where
///     press 背包                      what says that; "press 领取 2" presses the second
///     tap 360 800                     presses whatever is there, in pixels
///     hold 360 800                    puts a finger there or moves it there; without a place it lifts
///     drag 360 900 360 300            from there to there
///     fast 6                          the game goes six times as fast; its server doesn't
///     picture city.png                of the whole screen
bool PlayTour(Application& application, const std::string& file);
