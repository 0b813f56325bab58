/*
 * Runs a cutscene as a sorted list of steps. Play copies the steps of a stored clip, hides the
 * other creatures and runs the first step; after that NextClip is called by SingletonUpdate when a
 * step's time is up, or by DialogClick. When no step is left, SkipAll removes the actors, shows
 * the others again and tells the server. A name in m_playing is what marks a cutscene as running.
 * The actors live among the scene's creatures, and only their ids are kept here.
 */
#include "Brisol/quests/GameSceneAnimationMgr.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/tables/CstoryTable.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/ui/InputMgr.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/LocalPlayer.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// ShowOthers tells actors from everybody else by this class, so creatures with it are never hidden
// or shown there.
constexpr auto kActor = tEntity_Class::tEntity_Class_SceneItem;

/// Somebody who is only there for the cutscene.
class Actor : public CBiology {
public:
    explicit Actor(std::int64_t uid) : CBiology(uid, kActor) {}

    std::string clip;  // instead of standing; until the next walk

    // While a clip is set the base update is left out, and only the walk and the figure's place
    // are kept up. A walk clears the clip first, so the base update takes over in the same frame.
    void Update(const FrameTime& time) override {
        if (Walk().IsMoving()) clip.clear();
        if (clip.empty()) return CBiology::Update(time);
        Walk().Update(time.delta);
        GetFigure().Place(Walk().Position(), Walk().Heading());
    }
};

CMainRolePlayer* Body() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Body() : nullptr;
}

// The look comes from the NPC table; the story row's own resource serves when the table or the row
// is missing.
std::int32_t LookOf(const CstoryPair& person) {
    const CNpcTable* people = CNpcTable::Instance();
    const CNpcPair* row = people ? people->Find(person.m_nNPCID) : nullptr;
    return row ? row->m_nModelId : person.m_nResID;
}

std::string InSmallLetters(std::string_view name) {
    std::string small(name);
    for (char& letter : small)
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter + ('a' - 'A'));
    return small;
}

}  // namespace

GameSceneAnimationMgr* GameSceneAnimationMgr::Instance() {
    static GameSceneAnimationMgr* s_instance = new GameSceneAnimationMgr;
    return s_instance;
}

// Sorts a copy, so the package keeps its own order. Steps with the same index stay as they were
// listed, and a later clip of the same name replaces the earlier one.
void GameSceneAnimationMgr::AddClips(const SceneObject& package) {
    for (const SceneAnimationClip* clip : package.AllBelow<SceneAnimationClip>(true)) {
        auto steps = clip->m_arrCommand;
        std::stable_sort(steps.begin(), steps.end(),
                         [](const SceneAnimCmd& a, const SceneAnimCmd& b) { return a.m_index < b.m_index; });
        m_dicClips[InSmallLetters(clip->Owner()->Name())] = std::move(steps);
    }
}

bool GameSceneAnimationMgr::Play(std::string_view name) {
    const auto clip = m_dicClips.find(InSmallLetters(name));
    if (clip == m_dicClips.end() || !Body()) return false;
    if (IsPlaying()) return DebugCustom::LogError("Play error"), false;
    m_playing = clip->first;
    // A copy, so that AddClips can't change the steps under m_next while they run.
    m_steps = clip->second;
    m_next = 0;
    m_isPaused = false;
    Body()->Walk().Stop();
    ShowOthers(false);
    HotKeyManager::GetInstance()->PassKeyMessage(true);
    // The first step runs at once. A clip without steps goes straight to SkipAll, and Play still
    // returns true.
    NextClip();
    return true;
}

// Going on doesn't wait for the present step's time, even if that step is linked. Holding also
// stops the clock, since SingletonUpdate returns before it adds to it.
void GameSceneAnimationMgr::DialogClick(bool bContinue) {
    m_isPaused = !bContinue;
    if (bContinue && IsPlaying()) NextClip();
}

void GameSceneAnimationMgr::NextClip() {
    // The end comes one call after the last step has run, so that step gets its time or its click
    // too.
    if (m_next == m_steps.size()) return SkipAll();
    m_fPlayTime = 0;
    const SceneAnimCmd& step = m_steps[m_next++];
    Run(step);
    m_isPaused = !step.m_isLink;
}

void GameSceneAnimationMgr::SingletonUpdate(const FrameTime& time) {
    if (!IsPlaying() || m_isPaused) return;
    m_fPlayTime += time.delta;
    // m_next is already one past the step that ran last, and at least 1 here because Play runs the
    // first. With an interval of 2 and frames of 0.5 seconds, the fourth frame moves on; time
    // beyond the interval isn't carried over.
    if (m_fPlayTime >= m_steps[m_next - 1].m_intervalTime) NextClip();
}

void GameSceneAnimationMgr::Run(const SceneAnimCmd& step) {
    using Type = SceneAnimCmd::Type;
    Creatures& creatures = *Creatures::Instance();
    const auto known = m_actors.find(step.creature);
    auto* actor =
        known == m_actors.end() ? nullptr : dynamic_cast<Actor*>(creatures.FindBiology(known->second));
    // Whoever held the number leaves first, so a number stands for one actor at a time.
    const auto come = [&](std::int32_t look) {
        if (actor) creatures.DeleteBiology(actor->GetUid());
        actor = &creatures.Add(std::make_unique<Actor>(creatures.NewId()));
        m_actors[step.creature] = actor->GetUid();
        actor->GetFigure().Show(look);
        actor->Walk().Warp(step.place);
        actor->Walk().TurnTo(step.heading);
    };
    if (step.m_eCmdType == Type::CreateCreature) {
        const CstoryTable* story = CstoryTable::Instance();
        const CstoryPair* person = story ? story->Find(step.m_strBaseID) : nullptr;
        if (person) come(LookOf(*person));
    } else if (step.m_eCmdType == Type::CreatePlayer && Body()) {
        come(Body()->GetFigure().ResID());
    }
    // Steps about a number that nobody holds do nothing, as do arrivals whose story row or player
    // body is missing.
    if (!actor) return;
    if (step.m_eCmdType == Type::DestroyCreature) creatures.DeleteBiology(actor->GetUid());
    if (step.m_eCmdType == Type::CreatureMove) actor->Walk().MoveTo(step.place);
    if (step.m_eCmdType == Type::PlayAnimation) {
        actor->clip = step.m_strAnimationName;
        actor->GetFigure().Play(actor->clip, Animator::Wrap::Once);
    }
}

void GameSceneAnimationMgr::SkipAll() {
    // Makes a second call harmless: the server hears of each end once.
    if (!IsPlaying()) return;
    for (const auto& [number, uid] : m_actors) Creatures::Instance()->DeleteBiology(uid);
    m_actors.clear();
    ShowOthers(true);
    HotKeyManager::GetInstance()->PassKeyMessage(false);
    // Takes the name for the message and empties m_playing in one go, which is what ends
    // IsPlaying.
    Send(Msg_C_S_PlayAnimationEnd{.strAniName = {std::exchange(m_playing, {})}});
}

// Showing again heeds m_bInSight, so creatures that are out of sight anyway stay hidden. The
// player's body is left as it is.
void GameSceneAnimationMgr::ShowOthers(bool isShown) {
    for (const auto& creature : Creatures::Instance()->All())
        if (creature.get() != Body() && creature->GetClassId() != kActor)
            creature->GetFigure().SetVisible(isShown && creature->m_bInSight);
}
