/*
 * Gives the things that are kept as monsters their model, name and end, and lets the blocking one
 * close the ground it stands on. Configure first closes a small square; once the model is there,
 * its bounds take over, and falling or destruction opens the ground again. All of this goes
 * through Block, whose flag keeps closing and opening in pairs.
 */
#include "Brisol/world/MonsterThings.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/Creatures.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/scene3d/Model.h"

CMonsterThing::CMonsterThing(std::int64_t uid, tEntity_Class childKind, std::int32_t nMonsterID, bool hasName)
    : FadingThing(uid, tEntity_Class::tEntity_Class_Monster, childKind),
      m_nMonsterID(nMonsterID),
      m_hasName(hasName) {}

void CMonsterThing::Configure() {
    const CMonsterPair* row = CMonsterTable::Instance()->Find(m_nMonsterID);
    if (!row) return;
    if (row->m_fBodyModify > 0) GetFigure().SetScale(row->m_fBodyModify);
    GetFigure().Show(row->m_nResID);
    if (m_hasName) SetName(row->m_strMonsterName);
}

void CMonsterThing::OnFallen() {
    Creatures::Instance()->DeleteBiology(GetUid());
}

ColorConfigure CMonsterThing::GetTextColor() const {
    const CMonsterPair* row = CMonsterTable::Instance()->Find(m_nMonsterID);
    return CMonster::GetMonsterNameColor(row, row ? row->m_nLevel : 0);
}

namespace {
std::string TextOf(Vec2 low, Vec2 high) {
    return std::to_string(low.x) + "," + std::to_string(low.y) + " " + std::to_string(high.x) + "," +
           std::to_string(high.y);
}
}  // namespace

// Short-circuiting matters here: without a loaded scene the flag stays as it is, too. A repeated
// call does nothing, so the destructor may follow OnFallen.
void CBlockItem::Block(bool bBlocked) {
    const SceneManager& scenes = *SceneManager::GetInstance();
    if (!scenes.IsLoaded() || std::exchange(m_bBlocked, bBlocked) == bBlocked) return;
    scenes.GetCurScene()->GetGround().Block(m_low, m_high, bBlocked);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->Body()) player->Body()->NotifyGridBlock();
}

// Block reads the corners, so the old rectangle is opened before they are overwritten; otherwise
// its cells would stay closed.
void CBlockItem::Cover(Vec2 low, Vec2 high) {
    Block(false);
    m_low = low;
    m_high = high;
    Block(true);
}

void CBlockItem::Configure() {
    constexpr float kAround = 0.5f;  // until its model has come
    CMonsterThing::Configure();
    // At (10, 20) this closes 9.5 to 10.5 by 19.5 to 20.5.
    Cover(GetPlace() - kAround, GetPlace() + kAround);
}

void CBlockItem::OnModelLoaded() {
    CMonsterThing::OnModelLoaded();
    // One that has died meanwhile must not close the ground again.
    if (!GetFigure().GetModel() || IsDied()) return;
    // The bounds below are used as places on the ground, so the figure has to stand and face
    // rightly first.
    GetFigure().Place(GetPos(), Walk().Heading());
    const Box bounds = GetFigure().GetEntity()->GetBoxBound();
    Cover({bounds.low.x, bounds.low.z}, {bounds.high.x, bounds.high.z});
    DebugCustom::LogWarning("Loaded  CBlockItem   ------------------ " + TextOf(m_low, m_high));
}

void CBlockItem::OnFallen() {
    Block(false);
    DebugCustom::LogWarning("die CBlockItem    ------------------ " + TextOf(m_low, m_high));
    CMonsterThing::OnFallen();
}
