/*
 * Runs the lines that developers type. CheckCommand sends a line with "/" to the table of client
 * commands and one with "#" to the server. A client command gets what follows its name and takes
 * its arguments off the front, word by word, with TakeWord and TakeNumber. The commands share no
 * state but the stage of AddActor; the rest they do through the game's managers, and their result
 * tells whether the line was carried out.
 */
#include "Brisol/start/ChatCommand.h"

#include "Brisol/fights/MainBattleData.h"
#include "Brisol/messages/ChatMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/state/GameSlowMgr.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameAurasMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/SceneAnimationLogicInterface.h"
#include "PellorEngine/GlobleConfig.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

namespace {

// Moves the line on past the word it returns: " 3 302" gives "3" and leaves " 302", whose space
// the next call trims. At the end of the line the word is empty. The word points into the caller's
// text.
std::string_view TakeWord(std::string_view& line) {
    line = Trim(line);
    const std::string_view word = line.substr(0, line.find(' '));
    line.remove_prefix(word.size());
    return word;
}
// A missing or unreadable number counts as 0, so commands can't tell it from a 0 that was typed.
std::int32_t TakeNumber(std::string_view& line) {
    return ParseNumber<std::int32_t>(TakeWord(line)).value_or(0);
}

// A function, called anew each time, since the player's body may be absent; commands that need it
// test it first.
constexpr auto& Body = GamePlayerMgr::GetMaster;
// Needs a body. From (10, 5) it gives (12, 5).
Vec2 BesidePlayer() {
    return Body()->GetPlace() + Vec2(2, 0);
}

bool Guide(std::string_view rest) {
    const std::int32_t guide = TakeNumber(rest);
    // Without a second number the step is 0.
    if (guide > 0) GuideData::GetInstance()->Test_StartGuide(guide, TakeNumber(rest));
    return guide > 0;
}
bool SetAllGuideFinished(std::string_view) {
    GuideData::GetInstance()->SetAllGuideFinished();
    return GuideData::IsAllGuideFinished();
}
bool TalkNpc(std::string_view rest) {
    const std::int32_t npc = TakeNumber(rest);
    if (npc > 0) WQ_NpcChatDialogData::GetInstance()->SetTalkNpc(npc, 0);
    return npc > 0;
}
bool ShowFight(std::string_view rest) {
    MainBattleData::GetInstance()->TestShowFight(TakeNumber(rest));
    // Tells whether a fight is on after the call, not whether the number was right.
    return MainBattleData::IsFight;
}

/// People of cutscenes, without one.
bool AddActor(eSceneAnimCmd type, std::int32_t story) {
    if (!Body()) return false;
    static SceneAnimationLogicInterface s_stage;
    // Both commands that add people share the stage and this count, so each person gets a number
    // of his own, the first 1.
    static std::int32_t s_count = 0;
    SceneAnimCmd step;
    step.m_eCmdType = type;
    step.creature = ++s_count;
    step.m_strBaseID = story;
    step.place = BesidePlayer();
    s_stage.Run(step);
    return true;
}
bool AddSceneItem(std::string_view rest) {
    return AddActor(eSceneAnimCmd::SAC_CreateCreature, TakeNumber(rest));
}
bool AddScenePlayer(std::string_view) {
    return AddActor(eSceneAnimCmd::SAC_CreateCPlayer, 0);
}
bool AddPlayer(std::string_view rest) {
    // BesidePlayer is called only behind the test, as it uses the body unchecked.
    if (Body()) GamePlayerMgr::CreatePlayerRobot(TakeNumber(rest), BesidePlayer());
    return Body();
}

bool TimeScale(std::string_view rest) {
    const auto speed = ParseNumber<double>(TakeWord(rest));
    // Zero and negative speeds are refused, as is a word that is no number; the speed then stays
    // as it was.
    if (speed && *speed > 0) GameSlowMgr::Instance()->SetGameSpeed(*speed);
    return speed && *speed > 0;
}
bool SetSpeed(std::string_view rest) {
    const auto speed = ParseNumber<float>(TakeWord(rest));
    // Only the body needs a test here: CheckCommand lets no command through without
    // m_GameMainPlayer.
    if (!Body() || !speed || *speed <= 0) return false;
    GameMain::m_GameMainPlayer->SetMoveSpeed(*speed);
    return true;
}
bool Ride(std::string_view rest) {
    if (!Body()) return false;
    const std::int32_t mount = TakeNumber(rest);
    // "/ride" alone gives 0 and so dismounts, like a negative number.
    if (mount > 0)
        Body()->UpRide(mount);
    else
        Body()->DownRide();
    return true;
}
bool Reving(std::string_view rest) {
    if (Body()) Body()->Reving(TakeNumber(rest));
    return Body();
}
bool Goddess(std::string_view rest) {
    if (Body()) Body()->SetGodEnt(TakeNumber(rest));
    return Body();
}
bool Shield(std::string_view) {
    GamePlayerMgr::ShieldNonNativePlayer();
    return true;
}
bool FilterMessages(std::string_view rest) {
    // "/msg" without a number sets 0.
    GlobleConfig::g_iFilterMsg = TakeNumber(rest);
    return true;
}
bool RewardRoad(std::string_view) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_Fight_BiWuZhiLu, true);
    return true;
}
bool AdvertData(std::string_view rest) {
    // Takes the whole rest instead of a word, so a path may contain spaces.
    const auto data = ReadFile(std::string(Trim(rest)));
    if (data) Purchase::AtrData(std::string(AsText(*data)));
    return data.has_value();
}

/// "/status 2401 1" puts it on the player himself.
bool AddStatus(std::string_view rest) {
    // Read in a statement of its own, because C++ doesn't fix the order in which the arguments of
    // a call are evaluated. The level, read next, is at least 1: "/status 2401" means level 1.
    const std::int32_t status = TakeNumber(rest);
    return Body() && Body()->GetFighter()->AddStatus(status, std::max(TakeNumber(rest), 1), *Body());
}
/// "/killgain 0 25": whoever he kills heals him by 25. Attributes as BiologyPropID has them.
bool AddKillGain(std::string_view rest) {
    const std::int32_t attribute = TakeNumber(rest);
    const auto gain = static_cast<float>(TakeNumber(rest));
    if (Body()) Body()->GetFighter()->Status().AddKillBiologyAttr(attribute, gain);
    return Body() && gain > 0;
}
/// The player radiates it; with the level 0 no longer.
bool AddAuras(std::string_view rest) {
    const auto aura = static_cast<std::uint16_t>(TakeNumber(rest));
    // Kept as an optional to tell a missing level from 0: "/auras 1 0" removes the aura, while
    // "/auras 1" compares unequal to 0 and adds it with level 1.
    const std::optional<std::uint16_t> level = ParseNumber<std::uint16_t>(TakeWord(rest));
    GameAurasMgr& auras = *GameAurasMgr::GetInstance();
    if (!Body()) return false;
    return level == 0 ? auras.DelElement(*Body(), aura) : auras.AddElement(*Body(), aura, level.value_or(1));
}

// Names must be in lower case here, since ClientCommand lowers what was typed before it compares.
constexpr std::pair<std::string_view, bool (*)(std::string_view rest)> kCommands[] = {
    {"guide", Guide},
    {"setallguidefinished", SetAllGuideFinished},
    {"talknpc", TalkNpc},
    {"showfight", ShowFight},
    {"addsceneitem", AddSceneItem},
    {"addsceneplayer", AddScenePlayer},
    {"addplayer", AddPlayer},
    {"timescale", TimeScale},
    {"setspeed", SetSpeed},
    {"status", AddStatus},
    {"killgain", AddKillGain},
    {"auras", AddAuras},
    {"ride", Ride},  // these three by the resource of a model, 0 for none
    {"reving", Reving},
    {"goddess", Goddess},
    {"shield", Shield},
    {"msg", FilterMessages},
    {"bwzl", RewardRoad},
    {"tmpasa", AdvertData},
};

}  // namespace

bool ChatCommand::CheckCommand(std::string_view strCommand) {
    // The test for an empty line must come before the look at its first character.
    if (strCommand.empty() || !GameMain::m_GameMainPlayer) return false;
    return strCommand[0] == '/'   ? ClientCommand(strCommand)
           : strCommand[0] == '#' ? ServerCommand(strCommand)
                                  : false;
}

bool ChatCommand::SendCommand() {
    return CheckCommand(GlobleConfig::DefaultCommond);
}

// "/Guide 3 302" is looked up as "guide", which receives " 3 302". An unknown name gives false.
bool ChatCommand::ClientCommand(std::string_view strCommand) {
    std::string_view rest = strCommand.substr(1);
    const std::string name = LowerCase(TakeWord(rest));
    for (const auto& [known, run] : kCommands)
        if (known == name) return run(rest);
    return false;
}

bool ChatCommand::ServerCommand(std::string_view strCommand) {
    // Only this view is shortened; strCommand stays whole, and the server gets the line with its
    // "#".
    std::string_view rest = strCommand.substr(1);
    // This one also runs in the client, and the line goes to the server whatever comes of it.
    if (LowerCase(TakeWord(rest)) == "talknpc") TalkNpc(rest);
    MsgChat message;
    message.chatHeader.szToName = {GameMain::m_GameMainPlayer->GetPlayersName()};
    // A text that the message doesn't accept is not sent.
    if (!message.SetString(strCommand)) return false;
    Send(message);
    return true;
}
