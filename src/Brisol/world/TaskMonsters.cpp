/*
 * Keeps the quest monsters of the present map in step with the record in the player's masterInfo.
 * A message from the server goes to Take, which replaces the map's entry, removes creatures that
 * no longer fit and calls CreateTaskMonster. This first lets CheckTaskMonsterPos fill in and
 * report places that are lacking, and then creates whoever isn't there yet. An entry counts only
 * with an id above 0, and a place of 0, 0 means that it has none.
 */
#include "Brisol/world/TaskMonsters.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameMonsterMgr.h"
#include "Brisol/world/MapPoints.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

SMasterDataInfo* Record() {
    return GameMain::m_GameMainPlayer ? &GameMain::m_GameMainPlayer->Features().masterInfo : nullptr;
}
/// The entry of a map; null when there is none.
S_MapMonsterInfo* GetMapMonsterInfo(std::int32_t mapId) {
    SMasterDataInfo* record = Record();
    // An id below 1 marks a free entry, so a search for one would wrongly find a free entry as a
    // map.
    if (!record || mapId < 1) return nullptr;
    for (S_MapMonsterInfo& map : record->mapMonsterData)
        if (map.m_nMapID == mapId) return &map;
    return nullptr;
}
/// The same, or a free one, which then is that map's.
S_MapMonsterInfo* FindPlaceFor(std::int32_t mapId) {
    // The known entry is looked for first, so that a map doesn't get a second one. If there is
    // neither, the result is null and Take drops the news.
    if (S_MapMonsterInfo* known = GetMapMonsterInfo(mapId)) return known;
    SMasterDataInfo* record = Record();
    if (!record || mapId < 1) return nullptr;
    for (S_MapMonsterInfo& map : record->mapMonsterData)
        if (map.m_nMapID < 1) return &map;
    return nullptr;
}

// nMonsterDiff is the key of a map point, not of a monster. A boss of that point goes before its
// first monster; without a row the result is 0, and CreateTaskMonster skips the entry.
std::int32_t MonsterOf(const S_TaskMonster& monster) {
    const CSceneMapPointPair* row =
        CSceneMapPointTable::Instance()->GetSceneMapPointPair(monster.nMonsterDiff);
    return !row ? 0 : row->IsHaveBoss() ? row->GetBossID(0) : row->GetMonsterID(0);
}
bool HasPlace(const S_TaskMonster& monster) {
    return !LogicCommon::CheckFloatZero(monster.m_fPosX) || !LogicCommon::CheckFloatZero(monster.m_fPosY);
}

}  // namespace

void TaskMonsters::RegisterMessages() {
    OnAnswer<&TaskMonsters::OnTaskMonster>();
    OnAnswer<&TaskMonsters::OnNewPlaces>();
}

void TaskMonsters::TakeTiles() {
    // The player is used without a check, so this may be called only while there is one.
    const S_MapMonsterInfo* map = GetMapMonsterInfo(GameMain::m_GameMainPlayer->GetMapID());
    if (!map) return;
    for (const S_TaskMonster& monster : map->smapMonster)
        if (monster.lOnlyID > 0 && HasPlace(monster))
            MapPoints::Instance()->TakeTile({monster.m_fPosX, 0, monster.m_fPosY});
}

void TaskMonsters::CheckTaskMonsterPos(S_MapMonsterInfo& map) {
    bool isNew = false;
    for (S_TaskMonster& monster : map.smapMonster) {
        if (monster.lOnlyID <= 0 || HasPlace(monster)) continue;
        // If the creature already stands on the map, its own place is written down, so that record
        // and creature agree. Otherwise a walkable tile is drawn.
        const CBiology* there = Creatures::Instance()->FindBiology(monster.lOnlyID);
        const auto place =
            there ? std::optional(there->GetPos()) : MapPoints::Instance()->RandomGetWalkableTile(true);
        // Without a tile the monster stays without a place. CreateTaskMonster passes over it, and
        // the next call tries again.
        if (!place) continue;
        // The tile is marked before the next monster of the loop looks for its own.
        MapPoints::Instance()->TakeTile(*place);
        monster.m_fPosX = place->x;
        monster.m_fPosY = place->z;
        isNew |= !there;
    }
    // One message carries the whole map, after the loop has filled it. Places read from creatures
    // that were there already don't cause a message.
    if (isNew) Send(Msg_C_S_Req_Tovu_UpdateTaskMonsterPos{map});
}

void TaskMonsters::CreateTaskMonster() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    S_MapMonsterInfo* map = player && player->Body() ? GetMapMonsterInfo(player->GetMapID()) : nullptr;
    if (!map) return;
    // This must come before the loop below, which skips monsters without a place.
    CheckTaskMonsterPos(*map);
    Creatures& creatures = *Creatures::Instance();
    for (const S_TaskMonster& monster : map->smapMonster) {
        const std::int32_t id = MonsterOf(monster);
        // Whoever is found in Creatures is left alone, so repeated calls make no doubles.
        if (monster.lOnlyID <= 0 || id <= 0 || !HasPlace(monster) || creatures.FindBiology(monster.lOnlyID))
            continue;
        auto creature = GameMonsterMgr::Create(monster.lOnlyID, id);
        // The creature gets its place and heading before Creatures takes it over. After std::move
        // the local pointer is spent, hence the reference that Add returns.
        creature->Walk().Warp({monster.m_fPosX, monster.m_fPosY});
        const CMonsterPair* row = CMonsterTable::Instance()->Find(id);
        creature->Walk().TurnTo(row ? static_cast<float>(row->m_nFaceDir) : 0);
        const CBiology& there = creatures.Add(std::move(creature));
        if (there.GetHUD()) there.GetHUD()->IsShowName(false);
    }
}

void TaskMonsters::ClearTaskMonsterByID(std::int64_t nID) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    S_MapMonsterInfo* map = player ? GetMapMonsterInfo(player->GetMapID()) : nullptr;
    if (!map || nID <= 0) return;
    for (S_TaskMonster& monster : map->smapMonster) {
        if (monster.lOnlyID != nID) continue;
        // The entry is cleared along with the creature, or the next CreateTaskMonster would bring
        // the monster back.
        monster = {};
        return Creatures::Instance()->DeleteBiology(nID);
    }
}

void TaskMonsters::OnTaskMonster(const MsgHeader&, const Msg_S_C_Ack_Tovu_TaskMonster& message) {
    Take(message.sMonsterItem);
}

void TaskMonsters::Take(const S_MapMonsterInfo& news) {
    S_MapMonsterInfo* map = FindPlaceFor(news.m_nMapID);
    if (!map) return;
    // The record has the news before anything is deleted, and the old entry lives on in the copy
    // for the comparison.
    const S_MapMonsterInfo before = std::exchange(*map, news);
    for (const S_TaskMonster& old : before.smapMonster) {
        const auto now = std::ranges::find(news.smapMonster, old.lOnlyID, &S_TaskMonster::lOnlyID);
        // News without a place doesn't move anybody: the creature stays, and CheckTaskMonsterPos
        // reads its place from it. If the old place was 3, 4 and the new one is 5, 4, the creature
        // goes.
        const bool stays = now != news.smapMonster.end() &&
                           (!HasPlace(*now) || (now->m_fPosX == old.m_fPosX && now->m_fPosY == old.m_fPosY));
        if (old.lOnlyID > 0 && !stays) Creatures::Instance()->DeleteBiology(old.lOnlyID);
    }
    // Only after the deletions, because a creature that still stood at its old place would be
    // found and not created at the new one.
    CreateTaskMonster();
}

// On all other maps they have their places.
void TaskMonsters::OnNewPlaces(const MsgHeader&, const Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos& message) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // News about another map is dropped here and doesn't reach the record.
    if (player && message.sMonsterItem.m_nMapID == player->GetMapID() &&
        SceneManager::GetInstance()->IsAutoGenMap())
        Take(message.sMonsterItem);
}
