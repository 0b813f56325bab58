#include "Brisol/quests/GuideColliderCtrl.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/Quest.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "platform/SceneObject.h"

void GuideColliderCtrl::Update(const FrameTime&) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CMainRolePlayer* body = player ? player->Body() : nullptr;
    if (!body) return;
    const Vec3 place = Owner()->WorldPosition();
    const bool isThere = glm::distance(body->GetPlace(), Vec2(place.x, place.z)) <= radius;
    const bool left = std::exchange(m_bEntered, isThere) && !isThere;
    const std::int32_t state = m_QuestID > 0 ? player->GetCharVar(m_QuestID) : m_QuestState;
    const bool over = state == eQuestDoneState || state > m_QuestState;
    if (left || over) Owner()->SetActive(false);
}

void GuideColliderList::Update(const FrameTime&) {
    // Those behind wait; the first of the rest shows itself until it goes.
    while (m_nIndex < Owner()->ChildCount()) {
        SceneObject* mark = Owner()->Child(m_nIndex);
        for (std::size_t i = m_nIndex + 1; i < Owner()->ChildCount(); ++i)
            Owner()->Child(i)->SetActive(false);
        if (mark->ActiveSelf()) return;
        if (++m_nIndex < Owner()->ChildCount()) Owner()->Child(m_nIndex)->SetActive(true);
    }
}
