/*
 * Draws a stone in three kinds of cell: a hero's socket, a row in the list to choose from, and a
 * cell of stones to feed. Each takes plain records, asks FateStones for the table entry and shares
 * SetLook for icon and frame. The cells send nothing and change no hero.
 */
#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/CHero.h"
#include "Brisol/roster/FateStones.h"
#include "Brisol/roster/WQ_Hero_MingGeUI.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

namespace {

// Without a stone the icon is hidden and the frame falls back to quality 1, "Icon_1"; a stone of
// quality 4 gets "Icon_4".
void SetLook(Sprite* icon, Sprite* frame, const CMingGe_wqPair* stone) {
    constexpr std::int32_t kCommon = 1;
    if (stone) IconAtlasLogic::SetSpriteInfo(icon, stone->m_strIcon, eAtlasShowType::eShowType_MingGe);
    ShowWidget(icon, stone != nullptr);
    if (frame) frame->SetSpriteName("Icon_" + std::to_string(stone ? stone->m_nQuality : kCommon));
}

}  // namespace

void HeroMingGeCtr::InitData(const CHero& hero, std::int32_t nIndex) {
    const auto& sockets = hero.m_HeroInfo.sMingGe;
    if (nIndex < 0 || nIndex >= std::ssize(sockets)) return;
    const SHeroMingGe& socket = sockets[static_cast<std::size_t>(nIndex)];
    // SystemCommon counts the sockets from 1, the caller from 0.
    const std::int32_t opens = SystemCommon::Instance()->GetMingGeUnlockLevelByIndex(nIndex + 1);
    const bool locked = hero.GetLevel() < opens;
    SetLook(Getbase_iconObject(), Getbase_qualityObject(), FateStones::Find(socket.ustMingGeID));
    // A locked socket shows neither the add mark nor a level, whatever it holds.
    ShowWidget(Getbase_addObject(), !locked && socket.IsNull());
    SetText(GetLabel_lockTipsObject(),
            UICommon::GetString(eString_client_EnumType::eEnumType_WQ_BookStore_UnlockLv, opens));
    ShowWidget(GetLabel_lockTipsObject(), locked);
    // A stored level of 0 is shown as 1.
    SetText(GetLabel_LevelObject(), std::to_string(std::max<int>(socket.ustLevel, 1)));
    ShowWidget(GetLabel_LevelObject(), !locked && !socket.IsNull());
}

void Entry_MingGeInfoCtrl::UpdateInfo(const MingGeBagItem& item, bool bSelected) {
    // Kept before the look-up, since the window reads the id back from here on a tap.
    m_MingGeInfo = item;
    const CMingGe_wqPair* stone = FateStones::Find(item.ustMingGeID);
    if (!stone) return;
    SetLook(Getbase_iconObject(), Getbase_qaObject(), stone);
    UICommon::SetQualityText(Getbase_nameObject(), stone->m_strName, stone->m_nQuality);
    SetText(Getbase_countObject(), std::to_string(item.nCount));
    SetText(Getbase_ProObject(), stone->m_strDesc);
    ShowWidget(Getbase_activeObject(), bSelected);
}

void MingGeIntensifyItemCtrl::UpdateInfo(const MingGeBagItem& item, std::int32_t nSelCount) {
    m_sMingGeItem = item;
    SetLook(Getbase_iconObject(), Getbase_qaObject(), FateStones::Find(item.ustMingGeID));
    // With 2 of 5 chosen this reads "2/5", with none chosen just "5".
    SetText(Getbase_countObject(),
            nSelCount > 0 ? FormatText("{0}/{1}", nSelCount, item.nCount) : std::to_string(item.nCount));
    ShowWidget(GetButton_delObject(), nSelCount > 0);
}
