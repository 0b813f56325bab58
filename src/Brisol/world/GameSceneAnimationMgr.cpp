/*
 * Plays scripted scenes, called clips, step by step on a stage. AddClips collects them from a
 * package by name; Play copies the steps of one, takes the keys and loads its resources. The first
 * step runs once nothing is loading any more, and after that SingletonUpdate moves on by time or
 * DialogClick by the player's touch. Every ending goes through SkipAll, which clears the stage,
 * frees the resources, gives back the keys and reports the end.
 */
#include "Brisol/world/GameSceneAnimationMgr.h"

#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/InputMgr.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/world/StoryTalk.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ui/Canvas.h"

namespace {
std::string InSmallLetters(std::string_view name) {
    std::string small(name);
    // Only A to Z change; other bytes, such as those of Chinese names in UTF-8, stay as they are.
    for (char& letter : small)
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter + ('a' - 'A'));
    return small;
}
}  // namespace

GameSceneAnimationMgr* GameSceneAnimationMgr::Instance() {
    static GameSceneAnimationMgr* s_instance = new GameSceneAnimationMgr;
    return s_instance;
}

GameSceneAnimationMgr::GameSceneAnimationMgr() : Singleton(true) {
    // Openings count as seen per character, so the callback forgets them for the next one.
    CharacterChange::Add([] { Instance()->m_openings.clear(); });
}

void GameSceneAnimationMgr::AddClips(const SceneObject& package) {
    for (const SceneAnimationClip* clip : package.AllBelow<SceneAnimationClip>(true)) {
        auto steps = clip->m_arrCommand;
        // The sort must be stable, so that among equal indices the earlier entry stays in front
        // and survives `unique`, which only compares neighbours. Indices 2, 1, 2 become 1, 2, 2
        // and then 1, 2 with the first of the twos.
        std::stable_sort(steps.begin(), steps.end(),
                         [](const SceneAnimCmd& a, const SceneAnimCmd& b) { return a.m_index < b.m_index; });
        const auto isSame = [](const SceneAnimCmd& a, const SceneAnimCmd& b) {
            return a.m_index == b.m_index;
        };
        steps.erase(std::unique(steps.begin(), steps.end(), isSame), steps.end());  // the first one counts
        // A clip whose name differs only in letter case replaces the earlier one.
        m_dicClips[InSmallLetters(clip->Owner()->Name())] = {std::move(steps), clip->quest, clip->questState,
                                                             clip->afterQuest, clip->m_lstRelatedResource};
    }
    StoryTalk* screen = package.GetBelow<StoryTalk>(true);
    if (!screen) return;
    // The talk screen leaves its package for the canvas and waits there inactive. A package
    // without one leaves the earlier screen in use.
    m_screen = screen;
    screen->Owner()->SetActive(false);
    screen->Owner()->SetParent(&Canvas::Get().Root(), false);
}

bool GameSceneAnimationMgr::Play(std::string_view name) {
    const auto clip = m_dicClips.find(InSmallLetters(name));
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (clip == m_dicClips.end() || !player || !player->Body()) return false;
    if (IsPlaying()) return DebugCustom::LogError("Play error"), false;
    m_playing = clip->first;
    // The steps are copied, so a later AddClips can't change a clip that is running.
    m_steps = clip->second.steps;
    // m_next is the step to come, and the running one is m_next - 1. Zero means that none has
    // begun, which is why others test for it before they subtract.
    m_next = 0;
    m_stage.Begin(m_screen.Get());
    HotKeyManager::GetInstance()->PassKeyMessage(true);
    m_isPaused = false;
    Prepare(clip->second.resources);
    // If something is still loading, SingletonUpdate starts the first step later.
    if (IsPrepared()) NextClip();
    return true;
}

void GameSceneAnimationMgr::Prepare(const std::vector<std::int32_t>& resources) {
    for (const std::int32_t id : resources) {
        const ResInfoPtr info = ResInfosResource::GetResInfo(static_cast<std::uint32_t>(id));
        // An unknown id is logged and left out, so it doesn't hold up the clip.
        if (info)
            m_resources.push_back(ResourceManagerFactory::LoadResource(info, {}));
        else
            DebugCustom::LogError("动画资源不存在，ID：" + std::to_string(id));
    }
}
bool GameSceneAnimationMgr::IsPrepared() const {
    return std::none_of(m_resources.begin(), m_resources.end(),
                        [](const ResourcePtr& resource) { return resource && resource->IsLoading(); });
}

void GameSceneAnimationMgr::PlayOpening() {
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    const std::string name = scene ? InSmallLetters(scene->GetSceneData().strOpeningAni) : "";
    const auto clip = m_dicClips.find(name);
    if (clip == m_dicClips.end() || IsPlaying() || m_openings.contains(name)) return;
    const auto& [steps, quest, state, after, resources] = clip->second;
    if (quest > 0 && GameMain::m_GameMainPlayer->GetCharVar(quest) != state) return;
    // Only an opening that really started is remembered; if Play refuses, it can be tried again.
    if (Play(name)) m_openings.insert(name);
}

void GameSceneAnimationMgr::PlayAfter(std::int32_t quest) {
    for (const auto& [name, clip] : m_dicClips)
        if (clip.afterQuest == quest && quest > 0)
            WindowTurns::Play([this, clipName = name] { Play(clipName); });
}

bool GameSceneAnimationMgr::HasEnding(std::int32_t quest) const {
    return std::any_of(m_dicClips.begin(), m_dicClips.end(),
                       [quest](const auto& clip) { return clip.second.afterQuest == quest; });
}

void GameSceneAnimationMgr::DialogClick(bool bContinue) {
    m_isPaused = !bContinue;
    if (bContinue && IsPlaying()) NextClip();
}

void GameSceneAnimationMgr::OnTouched() {
    // During a talk a touch finishes the step and goes on at once, paused or not. During other
    // steps it only helps if the clip is waiting.
    const bool isTalk =
        IsPlaying() && m_next > 0 && m_steps[m_next - 1].m_eCmdType == eSceneAnimCmd::SAC_CreatureTalk;
    if (isTalk) Skip();
    if (isTalk || m_isPaused) DialogClick(true);
}

void GameSceneAnimationMgr::Skip() {
    if (IsPlaying() && m_next > 0) m_stage.Skip(m_steps[m_next - 1]);
}

void GameSceneAnimationMgr::NextClip() {
    // After the last step the next call ends the clip.
    if (m_next == m_steps.size()) return SkipAll();
    m_fPlayTime = 0;
    const SceneAnimCmd& step = m_steps[m_next++];
    m_stage.Run(step);
    // A step that isn't linked to the next waits for DialogClick. Without a talk screen there is
    // no such wait, and time alone decides.
    m_isPaused = !step.m_isLink && m_screen;
}

void GameSceneAnimationMgr::SingletonUpdate(const FrameTime& time) {
    if (!IsPlaying()) return;
    const auto* question = MessageBoxLogic::GetInstance();
    // A fight or an open question breaks the clip off, even while it still loads.
    if (BattleState::IsFight || (question && question->IsShow())) return SkipAll();
    m_stage.Update(time.delta);
    if (m_next == 0 && IsPrepared()) return NextClip();
    if (m_isPaused || m_next == 0) return;
    m_fPlayTime += time.delta;
    // With an interval of 2 seconds and updates of 0.5, the fourth one moves on. NextClip sets the
    // time back to 0, so what exceeds the interval isn't carried over.
    if (m_fPlayTime >= m_steps[m_next - 1].m_intervalTime) NextClip();
}

void GameSceneAnimationMgr::SkipAll() {
    if (!IsPlaying()) return;
    // The name is taken out before anything is cleared, since the message and `onend` still need
    // it at the end.
    const std::string name = std::exchange(m_playing, {});
    m_isPaused = false;
    m_stage.End();
    for (const ResourcePtr& resource : std::exchange(m_resources, {}))
        ResourceManagerFactory::UnLoadResource(resource);
    HotKeyManager::GetInstance()->PassKeyMessage(false);
    Send(Msg_C_S_PlayAnimationEnd{.strAniName = {name}});
    // Listeners come last, when stage, resources and keys are already given back.
    onend(name);
}
