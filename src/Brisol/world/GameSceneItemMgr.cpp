#include "Brisol/world/GameSceneItemMgr.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CSceneItem.h"
#include "Brisol/world/Creatures.h"

CBiology* GameSceneItemMgr::Get(std::int32_t number) const {
    const auto known = m_dicScene.find(number);
    return known == m_dicScene.end() ? nullptr : Creatures::Instance()->FindBiology(known->second);
}

CBiology* GameSceneItemMgr::CreateItem(std::int32_t number, eSceneItemType type) {
    if (CBiology* known = Get(number)) return known;
    Creatures& creatures = *Creatures::Instance();
    const std::int64_t uid = m_dicScene[number] = creatures.NewId();
    return &creatures.Add(std::make_unique<CSceneItem>(type, uid));
}

CBiology* GameSceneItemMgr::CreatePlayer(std::int32_t number) {
    if (CBiology* known = Get(number)) return known;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !player->Body()) return nullptr;
    Creatures& creatures = *Creatures::Instance();
    const std::int64_t uid = m_dicScene[number] = creatures.NewId();
    return &creatures.Add(std::make_unique<CScenePlayer>(uid, *player->Body()));
}

void GameSceneItemMgr::Remove(std::int32_t number) {
    if (const CBiology* known = Get(number)) Creatures::Instance()->DeleteBiology(known->GetUid());
}

void GameSceneItemMgr::CleanUp() {
    while (!m_dicScene.empty()) {
        Remove(m_dicScene.begin()->first);
        m_dicScene.erase(m_dicScene.begin());
    }
}
