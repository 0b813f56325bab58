/*
 * Shows one entry of the story table as an effect or a model, and lets a requested clip replace
 * its usual behaviour. The story number must be set before Configure, which can run again to show
 * another entry. SyncAction only stores the request; Update then plays it, watches for its effect
 * and places the figure.
 */
#include "Brisol/world/CSceneItem.h"

#include "Brisol/tables/CstoryTable.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Utilites/DebugCustom.h"

CSceneItem::CSceneItem(eSceneItemType type, std::int64_t uid)
    : CBiology(uid, tEntity_Class::tEntity_Class_SceneItem), m_type(type) {
    m_bIsBrokenObject = type == eSceneItemType::eSIT_Break;
}

CSceneItem::~CSceneItem() {
    EntityManager::DeleteEntity(m_effect);
}

const CstoryPair* CSceneItem::FindStory() const {
    return CstoryTable::Instance()->Find(m_nStoryID);
}

void CSceneItem::Configure() {
    if (m_nStoryID == 0) return;  // the cutscene hasn't told yet
    const CstoryPair* story = FindStory();
    if (!story) return DebugCustom::LogWarning("error storyid---" + std::to_string(m_nStoryID));
    const CNpcPair* person =
        story->m_nNPCID > 0 ? CNpcTable::Instance()->Find(story->m_nNPCID) : nullptr;  // 0 is a signpost
    m_PropertyPublic.nNpcID = story->m_nNPCID;
    // The handle is zeroed as the old effect goes, so an item that now shows a model leaves the
    // destructor no stale handle.
    EntityManager::DeleteEntity(std::exchange(m_effect, 0));
    if (m_type == eSceneItemType::eSIT_Eff)
        m_effect =
            GameEffectMgr::Show(static_cast<std::uint32_t>(std::max(story->m_nResID, 0)), GetFigure().Root());
    else
        GetFigure().Show(person ? person->m_nModelId : story->m_nResID);
}

void CSceneItem::SyncAction(const std::string& clip, std::int32_t nPlayCnt, std::int32_t nEffectID) {
    m_clip = clip;
    m_nRepeat_PlayCnt = nPlayCnt;
    m_nRepeat_EffectID = nEffectID;
    // Starting from zero gives a repeated request for the same clip its full count again.
    m_played = 0;
}

void CSceneItem::StopAnimation() {
    SyncAction("", 0, -1);
    PushCommand(StateID::Stand);
}

bool CSceneItem::CheckAnim(double seconds) {
    const Animator* animator = GetFigure().GetAnimator();
    // A clip of 2 seconds with a count of 3 is over once 6 seconds have been played; a count of 0
    // is over at once. Until there is an animator no time is counted, so a model that loads late
    // still plays all of it.
    const bool isOver = animator && m_played >= double{animator->Length(m_clip)} * m_nRepeat_PlayCnt;
    if (Walk().IsMoving() || isOver) m_clip.clear();
    if (m_clip.empty()) return false;
    if (animator) m_played += seconds;
    GetFigure().Play(m_clip);
    return true;
}

void CSceneItem::CheckEffect() {
    GameObjectHelper* helper = GetFigure().GetObjectHelper();
    if (!helper || m_nRepeat_EffectID <= 0 ||
        helper->story_effectid() != static_cast<std::uint32_t>(m_nRepeat_EffectID))
        return;
    GameEffectMgr::CreateBindEffect(helper->story_effectid(), GetFigure());
    // Clearing the helper's number makes one request of the clip yield one effect instead of one
    // each frame.
    helper->story_clear();
}

void CSceneItem::Update(const FrameTime& time) {
    if (!CheckAnim(time.delta)) CBiology::Update(time);
    CheckEffect();
    const float heading = IsBrokenObject() ? 0 : Walk().Heading();
    // Comes after the base update, so that height and tilt have the last word on where the figure
    // stands.
    GetFigure().Place(GetPos() + Vec3(0, height, 0), heading);
    if (tilt != Vec2(0)) GetFigure().Root().SetEuler({tilt.x, heading, tilt.y});
}

CScenePlayer::CScenePlayer(std::int64_t uid, const CPlayer& player)
    : CPlayer(uid, 0, 0, tEntity_Class::tEntity_Class_SceneItem) {
    CopyLook(player);
}
