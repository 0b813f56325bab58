/*
 * Puts dropped things on the ground as chests and asks the server for those the player may have.
 * Each frame a single item counts down its wait; a tap only sets flags, which the next update acts
 * on once the player's body is near. Heaps ask for nothing: they keep their pieces in one map
 * shared by all heaps, so pieces must be added before Configure can name the chest.
 */
#include "Brisol/world/CItem.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GameDropItemMgr.h"
#include "Brisol/world/MapPoints.h"
#include "Utilites/DebugCustom.h"

namespace {
void ShowChest(CBiology& item) {
    constexpr std::int32_t kChest = 10504;
    constexpr float kSmall = 0.5f, kToTheViewer = 200;
    item.Walk().TurnTo(kToTheViewer);
    item.GetFigure().SetScale(kSmall);
    item.GetFigure().Show(kChest);
}

/// One reads it in the bag; over the chest nothing is written.
void Name(CBiology& item, std::int32_t itemId, std::int32_t quality, std::int32_t intensifyLevel) {
    std::string name = LogicCommon::GetItemColorName(itemId, quality);
    if (name.empty()) DebugCustom::LogError("Can not found item base info ID:" + std::to_string(itemId));
    // Level 3 appends " +3"; level 0, or a name that wasn't found, gets no suffix.
    if (!name.empty() && intensifyLevel > 0) name += " +" + std::to_string(intensifyLevel);
    item.SetName(std::move(name));
    if (item.GetHUD()) item.GetHUD()->IsShowName(false);
}
}  // namespace

CItem::CItem(std::int64_t uid, Drop drop) : CBiology(uid, tEntity_Class::tEntity_Class_Item), m_drop(drop) {}

void CItem::RegisterCreator() {
    MapPoints::SetCreator({eMapPoint_MatchType::eMatchType_Material},
                          [](const SceneItemPoint& point, std::int64_t uid) -> std::unique_ptr<CBiology> {
                              return std::make_unique<CItem>(
                                  uid, Drop{.itemId = static_cast<std::uint16_t>(point.m_iID),
                                            .count = static_cast<std::uint16_t>(point.m_nCnt),
                                            .protection = 0,
                                            .pointIndex = point.m_iTileIndex});
                          });
}

void CItem::Configure() {
    ShowChest(*this);
    Name(*this, m_drop.itemId, m_drop.quality, m_drop.intensifyLevel);
}

// The conditional binds more loosely than ||, so either test gives success: owner 0 suits
// everybody, owner 42 only the player whose id is 42.
ePickItemResult CItem::IsCanPick(const LocalPlayer& player) const {
    return m_drop.owner == 0 || player.GetDBid() == m_drop.owner ? PIR_Success : PIR_Fail;
}

void CItem::Update(const FrameTime& time) {
    CBiology::Update(time);
    m_drop.protection -= time.delta;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // The server knows nothing of what only the map has.
    if (m_drop.pointIndex >= 0 || !player || player->IsDied() || IsCanPick(*player) != PIR_Success) return;
    // Comes before the request, since it may zero the wait and so let the request go out in this
    // same frame.
    TakeAtHand(player->Body());
    // A false answer leaves the flag clear, so the next frame tries again.
    if (!m_bSend && m_drop.protection <= 0) m_bSend = GameDropItemMgr::CheckPickItem(GetUid());
}

void CItem::TakeAtHand(CMainRolePlayer* body) {
    constexpr float kReach = 2;
    if (!m_isWanted || !body || glm::distance(body->GetPlace(), GetPlace()) > kReach) return;
    // Cleared at once, so that one tap makes the body bend only once.
    m_isWanted = false;
    m_drop.protection = 0;
    if (body->DoPick(1)) body->Walk().LookAt(GetPlace());
}

void CItem::OnTouched() {
    m_isWanted = true;
    m_bSend = false;
}

// Frees this heap's indices; left behind, they would make AddElement refuse them for later heaps.
CItemEx::~CItemEx() {
    std::erase_if(m_dicItem, [this](const auto& one) { return one.second.heap == GetUid(); });
}

bool CItemEx::AddElement(const SDropItem_ItemCharEx& piece) {
    return m_dicItem.try_emplace(piece.m_usIndex, Piece{GetUid(), piece}).second;
}

// Walks the map in order of index: pieces added as 7, then 4, come out as 4, 7, and 4 names the
// heap.
std::vector<SDropItem_ItemCharEx> CItemEx::Pieces() const {
    std::vector<SDropItem_ItemCharEx> pieces;
    for (const auto& [index, piece] : m_dicItem)
        if (piece.heap == GetUid()) pieces.push_back(piece.record);
    return pieces;
}

void CItemEx::Configure() {
    ShowChest(*this);
    if (const auto pieces = Pieces(); !pieces.empty()) Name(*this, pieces.front().m_usItemID, 0, 0);
}
