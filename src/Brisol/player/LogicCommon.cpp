/*
 * Keeps the music over all windows going, and holds a few switches that the whole client shares.
 * PlayFrontBgSound starts or stops the one shared sound; Update is meant to run regularly, starts
 * and ends the main city's music by itself and repeats a sound that has run out.
 * ParseVersionByServerContorl fills the map that GetVersionInfo reads, so until it has run each
 * key answers 0.
 */
#include "Brisol/player/LogicCommon.h"

#include <map>

#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/sound/SoundManager.h"
#include "platform/Numbers.h"
#include "platform/Random.h"
#include "platform/Text.h"
#include "platform/draw/Window.h"

namespace {

// A sound that has ended is still wanted; that difference lets Update tell a pause from a stop.
struct FrontSound {
    eSound_Type type = eSound_Type::eRC_SoundNone;
    std::uint32_t handle = kNoSound;
    double silence = 0;  // seconds until it is played again
    bool wanted = false;

    // Leaves type, wanted and silence alone, so that Update can use it between two repeats.
    void Stop() {
        SoundManager::GetInstance()->StopSound(handle);
        handle = kNoSound;
    }
};
FrontSound g_frontSound;
std::map<std::int32_t, std::int32_t> g_versions;

}  // namespace

void LogicCommon::PlayFrontBgSound(bool bStop, eSound_Type eType) {
    FrontSound& sound = g_frontSound;
    sound.Stop();
    sound.wanted = !bStop;
    sound.silence = 0;
    SceneManager::GetInstance()->StopMapSound(!bStop, bStop);
    if (bStop) return;
    sound.handle = GameLogicManager::GetInstance()->AutoSound(eType, true);
    sound.type = eType;
}

void LogicCommon::Update(const FrameTime& time) {
    FrontSound& sound = g_frontSound;
    // The main city has no scene with music of its own.
    constexpr eSound_Type kHome = eSound_Type::eRC_Sound_BG_BigMap;
    const bool isHome = GameMain::GetInstance()->GetGameState() == eGameState::eGame &&
                        !SceneManager::GetInstance()->GetCurScene();
    // The city's music gives way to any other wanted sound, and the next line ends it only if it
    // is the one playing.
    if (isHome && !sound.wanted) PlayFrontBgSound(false, kHome);
    if (!isHome && sound.wanted && sound.type == kHome) PlayFrontBgSound(true, eSound_Type::eRC_SoundNone);
    if (!sound.wanted || SoundManager::GetInstance()->IsPlaying(sound.handle)) return;
    // Reached only while nothing plays, so the pause begins at the end of the sound. After a fresh
    // start silence is 0, and the first repeat comes without a pause.
    sound.silence -= time.realDelta;
    if (sound.silence > 0) return;
    sound.Stop();
    sound.handle = GameLogicManager::GetInstance()->AutoSound(sound.type);
    sound.silence =
        Random::Shared().Float(GlobleConfig::s_fIntervalRandomMin, GlobleConfig::s_fIntervalRandomMax);
}

void LogicCommon::SetTextToClipBoard(const std::string& strText) {
    if (!strText.empty()) SetClipboard(strText);
}

void LogicCommon::SetQuarn(bool bQuarn) {
    // Set before the labels and the callback, so both already find the new value.
    m_bQuarn = bQuarn;
    Logic::TranslateLabels();
    m_CallbackQuarn(bQuarn);
}

void LogicCommon::ParseVersionByServerContorl(std::string_view text) {
    for (std::string_view part : Split(text, '|')) {
        const std::vector<std::string_view> values = Split(part, '*');
        if (values.size() != 2) continue;
        const auto key = ParseNumber<std::int32_t>(values[0]), value = ParseNumber<std::int32_t>(values[1]);
        // The first value stays, across calls too: "1*3|2*5|1*9" gives 3 for key 1 and 5 for key
        // 2. Parts that aren't two numbers are skipped.
        if (key && value) g_versions.try_emplace(*key, *value);
    }
    // Any text that isn't empty switches the old names off, even if no part of it could be used.
    if (text.empty()) return;
    m_bShowOldName = false;
    UIUpdate::NeedUpdateUI();
}

std::int32_t LogicCommon::GetVersionInfo(std::int32_t nModel) {
    const auto found = g_versions.find(nModel);
    return found == g_versions.end() ? 0 : found->second;
}
