/*
 * Carries out the steps of a cutscene. Begin stops the player and hides the others, Run does one
 * step, Update carries the camera's flight on, Skip cuts a step short, and End clears everything
 * away and gives the game its view back. Creatures are found again by the number the steps give
 * them, while effects and sounds are remembered so that End can stop them. The camera's settings
 * are saved at the first flight and restored by Land.
 */
#include "Brisol/world/SceneAnimationLogicInterface.h"

#include <glm/gtx/spline.hpp>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/tables/CstoryTable.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CSceneItem.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Brisol/world/GameMainCamera.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/StoryTalk.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "PellorEngine/sound/SoundManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/Text.h"
#include "platform/scene3d/Camera.h"

namespace {

const CstoryPair* FindStory(std::int32_t id) {
    return CstoryTable::Instance()->Find(id);
}
const CNpcPair* FindPerson(const CstoryPair& story) {
    return story.m_nNPCID > 0 ? CNpcTable::Instance()->Find(story.m_nNPCID) : nullptr;  // 0 is a signpost
}
// The story's own name goes before that of the person; empty when there is neither.
std::string NameOf(const CstoryPair& story) {
    const CNpcPair* person = FindPerson(story);
    return story.m_strName.empty() && person ? person->m_strNpcName : story.m_strName;
}

// The view at a moment of the flight, which mustn't be empty. The places run on a curve through
// the keys, for which the two around the moment and one further on each side are needed; at the
// ends the outermost key counts twice. With keys at 0, 2 and 4 seconds, second 3 lies between the
// last two with part 0.5, before is the first key, and after is the last one again.
CameraKey At(const std::vector<CameraKey>& flight, float seconds) {
    const auto next = std::find_if(flight.begin(), flight.end(),
                                   [seconds](const CameraKey& key) { return key.seconds > seconds; });
    // Before the first key the first one holds, and from the last key on the last one, so the
    // camera stays where the flight ends.
    if (next == flight.begin()) return flight.front();
    if (next == flight.end()) return flight.back();
    const auto last = next - 1, before = last == flight.begin() ? last : last - 1,
               after = next + 1 == flight.end() ? next : next + 1;
    // Never a division by 0: next is later than the moment, and last isn't.
    const float part = (seconds - last->seconds) / (next->seconds - last->seconds);
    const auto between = [&](Vec3 CameraKey::*point) {
        return glm::catmullRom((*before).*point, (*last).*point, (*next).*point, (*after).*point, part);
    };
    return {seconds, between(&CameraKey::place), between(&CameraKey::target),
            glm::mix(last->fieldOfView, next->fieldOfView, part)};
}

}  // namespace

void SceneAnimationLogicInterface::Begin(StoryTalk* screen) {
    if (CMainRolePlayer* body = GamePlayerMgr::GetMaster()) body->Walk().Stop();
    ShowOthers(false);
    m_screen = screen;
    if (screen) screen->Owner()->SetActive(true);
}

// Brings somebody in under the step's number and sets him in his place. A step whose story is
// unknown is logged and brings nobody; the double of the player needs no story.
void SceneAnimationLogicInterface::Come(const SceneAnimCmd& step) {
    const bool isPlayer = step.m_eCmdType == eSceneAnimCmd::SAC_CreateCPlayer;
    if (!isPlayer && !FindStory(step.m_strBaseID))
        return DebugCustom::LogWarning("error storyid---" + std::to_string(step.m_strBaseID));
    CBiology* who =
        isPlayer ? m_scene.CreatePlayer(step.creature) : m_scene.CreateItem(step.creature, step.type);
    auto* item = dynamic_cast<CSceneItem*>(who);
    // A double mustn't be a CSceneItem, and everybody else must be one.
    if (!who || isPlayer == (item != nullptr)) return;  // the number is somebody else's
    // ShowOthers hides the real player only while somebody stands under this number.
    if (isPlayer) m_double = step.creature;
    if (item) {
        item->PropertyPublic().nMoveSpeedLevel = GameLogicManager::GetChangeClientMove(step.speed);
        item->m_nStoryID = step.m_strBaseID;
        item->height = step.height;
        item->tilt = step.tilt;
        item->Configure();
        item->GetWounds().SetHp(1, 1);
    }
    who->Walk().Warp(step.place);
    who->Walk().TurnTo(step.heading);
    // A speed of 0 leaves the walk as it is.
    if (step.speed > 0) who->Walk().speed = step.speed;
    if (step.m_bHide) who->SetHide(true, true);
}

// Works only for a CSceneItem, so the player's double doesn't play animations by this step. "born"
// in any spelling of capitals only makes the actor visible.
void SceneAnimationLogicInterface::PlayAnimation(CBiology& actor, const SceneAnimCmd& step) {
    auto* item = dynamic_cast<CSceneItem*>(&actor);
    if (!item) return;
    item->SetHide(false, true);
    if (LowerCase(step.m_strAnimationName) != "born")  // whoever is hidden appears with it
        item->SyncAction(step.m_strAnimationName, step.m_nPlayCnt, step.m_nEffectID);
}

void SceneAnimationLogicInterface::Run(const SceneAnimCmd& step) {
    using enum eSceneAnimCmd;
    // A cutscene may run without a screen: then names, talk and fades fall away, and the other
    // steps still work.
    StoryTalk* screen = m_screen.Get();
    const CstoryPair* story = FindStory(step.m_strBaseID);
    if (screen)
        screen->ShowNamePlate(step.m_showplate && story ? NameOf(*story) : "",
                              step.m_showplate && story ? story->m_strnameplate : "");
    // Coming is finished here, so the switch leaves both kinds to its default. It stands before
    // the lookup, so that the number already means the newcomer.
    if (step.m_eCmdType == SAC_CreateCreature || step.m_eCmdType == SAC_CreateCPlayer) Come(step);
    CBiology* actor = m_scene.Get(step.creature);
    // A negative id becomes 0, where the cast alone would make a large number of it.
    const auto effect = static_cast<std::uint32_t>(std::max(step.m_nEffectID, 0));
    switch (step.m_eCmdType) {
        case SAC_MoveCamera:
            m_flight = step.flight;
            m_flown = 0;
            // Puts the camera at the start of the flight at once, instead of at the next Update.
            Fly(0);
            break;
        case SAC_DestoryCreature:
            m_scene.Remove(step.creature);
            break;
        case SAC_PlayAnimation:
            if (actor && step.m_nPlayCnt > 0) PlayAnimation(*actor, step);
            break;
        case SAC_CreateBindEffect:
        case SAC_CreatureMove:
            if (!actor) break;
            // Whoever came hidden appears with his first move or effect, even if the effect's id
            // is 0 and nothing is created.
            actor->SetHide(false, true);
            if (step.m_eCmdType == SAC_CreatureMove)
                actor->MoveToPos(step.place);
            else if (effect > 0)
                m_effects.emplace_back(effect, GameEffectMgr::CreateBindEffect(effect, actor->GetFigure()));
            break;
        case SAC_CreateSceneEffect: {
            // The step's place is x and z, so its y becomes the world's z. The height comes from
            // the terrain, or is 0 where that gives none.
            const float height = SceneManager::GetInstance()->GetTerrainHeight(step.place).value_or(0);
            m_effects.emplace_back(effect,
                                   GameEffectMgr::CreateEffect(effect, {step.place.x, height, step.place.y}));
            break;
        }
        case SAC_CreatureTalk:
            if (!screen) break;
            // An unknown story gives empty texts, which ends the talk and takes the picture away.
            screen->Say(story ? NameOf(*story) : "", story ? story->m_strContext : "");
            screen->ShowPicture(story ? story->m_strBgPic : "");
            break;
        case SAC_SceneFadeInout:
            if (screen) screen->FadeInOut(step.speed);
            break;
        case SAC_CreateSound:
            if (const ResInfoPtr sound = ResInfosResource::GetResInfo(step.m_strSound))
                m_sounds.push_back(
                    SoundManager::GetInstance()->PlaySound(sound->nResID, SoundGroup::eSG_Effect));
            break;
        default:
            break;
    }
}

// Moves the flight on by so many seconds. Without a flight or a camera nothing changes, and the
// time isn't counted either.
void SceneAnimationLogicInterface::Fly(double seconds) {
    GameMainCamera* follower = GameMainCamera::Instance();
    Camera* camera = follower ? follower->Owner()->Get<Camera>() : nullptr;
    if (m_flight.empty() || !camera) return;
    // Saved only before the first flight. A second one would otherwise save the settings of the
    // first, and Land would bring back those instead of the game's.
    if (!m_viewBefore) m_viewBefore = {camera->orthographic, camera->fieldOfView};
    // Off during the flight, so that it doesn't place the same camera.
    follower->SetEnabled(false);
    m_flown += seconds;
    const CameraKey now = At(m_flight, static_cast<float>(m_flown));
    camera->orthographic = false;
    camera->fieldOfView = now.fieldOfView;
    camera->Owner()->SetWorldPosition(now.place);
    // When the target is straight above or below, the direction runs along the up vector and gives
    // no definite rotation, so the camera keeps the one it has.
    if (const Vec3 way = now.target - now.place; glm::length(Vec2(way.x, way.z)) > 1e-3f)
        camera->Owner()->SetWorldRotation(glm::quatLookAtLH(glm::normalize(way), Vec3(0, 1, 0)));
}

// Gives the camera back to its follower, if a flight had taken it. Clearing the flight keeps the
// next Update from taking it again, and without a saved view a second call restores nothing, so
// End may call it after a skipped flight.
void SceneAnimationLogicInterface::Land() {
    GameMainCamera* follower = GameMainCamera::Instance();
    if (Camera* camera = follower && m_viewBefore ? follower->Owner()->Get<Camera>() : nullptr) {
        follower->SetEnabled(true);
        camera->orthographic = m_viewBefore->orthographic;
        camera->fieldOfView = m_viewBefore->fieldOfView;
    }
    m_viewBefore.reset();
    m_flight.clear();
}

// Takes back what a step has begun: a flight ends, a newcomer leaves, an animation stops and a
// talk is emptied. Moves, fades and sounds aren't touched here.
void SceneAnimationLogicInterface::Skip(const SceneAnimCmd& step) {
    using enum eSceneAnimCmd;
    auto* item = dynamic_cast<CSceneItem*>(m_scene.Get(step.creature));
    switch (step.m_eCmdType) {
        case SAC_MoveCamera:
            Land();
            break;
        case SAC_CreateCreature:
        case SAC_CreateCPlayer:
            m_scene.Remove(step.creature);
            break;
        case SAC_PlayAnimation:
            if (item) item->StopAnimation();
            break;
        case SAC_CreateBindEffect:
        case SAC_CreateSceneEffect:
            // Effects are found by their id in the table, not by the step, so all remembered ones
            // with that id go. Each is deleted before its entry is dropped.
            std::erase_if(m_effects, [&step](const auto& one) {
                const bool isIt = one.first == static_cast<std::uint32_t>(step.m_nEffectID);
                if (isIt) GameEffectMgr::DeleteEffect(one.second);
                return isIt;
            });
            break;
        case SAC_CreatureTalk:
            if (m_screen) m_screen->Say("", "");
            break;
        default:
            break;
    }
}

void SceneAnimationLogicInterface::Update(double seconds) {
    ShowOthers(false);  // some may have come since
    Fly(seconds);
}

// The order matters: Land needs the saved view, so it comes before the reset, which forgets the
// creatures' numbers, the effects and the screen and leaves the object ready for another Begin.
void SceneAnimationLogicInterface::End() {
    m_scene.CleanUp();
    for (const auto& [id, effect] : m_effects) GameEffectMgr::DeleteEffect(effect);
    for (const std::uint32_t sound : m_sounds) SoundManager::GetInstance()->StopSound(sound);
    if (m_screen) m_screen->Owner()->SetActive(false);
    Land();
    *this = {};
    ShowOthers(true);
}

// Hides or shows whoever isn't part of the cutscene. Players, townsfolk and monsters go through
// their managers; pets and things to collect are picked out one by one.
void SceneAnimationLogicInterface::ShowOthers(bool isShown) const {
    GamePlayerMgr::ShieldPlayer(!isShown);
    GameNpcMgr::SetHide(!isShown);
    GameMonsterMgr::SetHide(!isShown);
    for (const auto& creature : Creatures::Instance()->All())
        if (creature->IsPet() || creature->GetClassId() == tEntity_Class::tEntity_Class_Collect)
            creature->SetHide(!isShown, false);
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    if (!body) return;
    // The player himself vanishes only while his double is in the scene, so that he isn't seen
    // twice; otherwise he stays visible, but without his name.
    body->SetHide(!isShown && m_scene.Get(m_double), true);
    body->HideName(!isShown);
}
