/*
 * Holds the running state of the player's character: a copy of the server's record and, beside it,
 * the bags, suits, clocks and battle stage that live only in memory. The constructor builds its
 * helpers from that copy. Name, level and profession are read from it on each call, so a change to
 * the record shows at once, while the suits are a derived result and need UpdateSuits. Update
 * moves m_now and the day clock forward, and the wait between battle requests is measured with
 * m_now, so it stands still unless Update runs.
 */
#include "Brisol/player/LocalPlayer.h"

#include <chrono>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/IntensifyInfoConfig.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CPlayerSuits.h"
#include "Brisol/player/CSkillBag.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/CharInfo.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/PlayerPower.h"
#include "Brisol/player/RWCharData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Utilites/DebugCustom.h"

namespace {
constexpr double kSecondsOfDay = 86400;
constexpr double kBattleRequestSeconds = 2;
constexpr int kTowerPlaces = 540, kMostInTowerPlace = 1000;
}  // namespace

LocalPlayer::LocalPlayer() : LocalPlayer(SCharInfoClient2()) {}

// m_charinfo must stay declared before m_SkillBag and m_power: members are initialised in the
// order of their declaration, and both are built from parts of the record it points to.
LocalPlayer::LocalPlayer(const SCharInfoClient2& record)
    : m_charinfo(std::make_unique<SCharInfoClient2>(record)),
      m_bag(std::make_unique<CItemBag2>()),
      m_pStorage(std::make_unique<CStorage>()),
      m_SkillBag(std::make_unique<CSkillBag>(m_charinfo->otherdataclient_1.skills.skill)),
      m_cEquipSuits(std::make_unique<CPlayerSuits>()),
      m_stBabel(kTowerPlaces),
      m_localInfo(std::make_unique<CharInfo>()),
      m_power(std::make_unique<PlayerPower>(m_charinfo->baseinfo.TemporaryInfo)) {
    SetChrono(Cfg_Data::Instance()->m_nChrono_Offset);
    UpdateSuits();
}

LocalPlayer::~LocalPlayer() = default;

SCharOtherDataClient_9& LocalPlayer::Features() {
    return m_charinfo->otherdataclient_9;
}
const SCharOtherDataClient_9& LocalPlayer::Features() const {
    return m_charinfo->otherdataclient_9;
}

// Rebuilds the suits from nothing, so that a piece taken off no longer counts. Pieces below
// m_nAcSuitMinQuality are left out, one exactly at it counts, and the index in equipitem is passed
// on as the part.
void LocalPlayer::UpdateSuits() {
    m_cEquipSuits->Clear();
    const auto& worn = m_charinfo->visual.equipitem;
    for (std::size_t part = 0; part < worn.size(); ++part)
        if (!worn[part].IsNull() &&
            worn[part].equipdata.m_szQualityES >= IntensifyInfoConfig::Instance()->m_nAcSuitMinQuality)
            m_cEquipSuits->UpdateEquipPart(worn[part].itembaseinfo.ustItemID,
                                           static_cast<std::int32_t>(part));
}

// Compares the item number and nOnlyInt together, so a piece that shares just the item number
// doesn't count as worn.
bool LocalPlayer::EquipIsDress(const SCharItem* pCharItem) const {
    const auto which = [](const SCharItem& item) {
        return std::pair(item.itembaseinfo.ustItemID, item.itembaseinfo.nOnlyInt);
    };
    return pCharItem && !pCharItem->IsNull() &&
           std::ranges::find(m_charinfo->visual.equipitem, which(*pCharItem), which) !=
               m_charinfo->visual.equipitem.end();
}

std::int64_t LocalPlayer::GetItemCount(std::uint16_t ustItemID) const {
    return m_bag->GetItemCount(ustItemID);
}
std::int32_t LocalPlayer::GetNullItemCount() const {
    return m_bag->GetNullItemCount();
}

// An item joins the first stack of its kind that stays below 1000, else it takes the first empty
// place: 600 and 399 merge into 999, while 600 and 400 lie apart. Exclusive items skip the
// merging. An item without a definition changes nothing, nor does one that finds no place.
void LocalPlayer::AddBabelBagDate(const BabelPackItem& item) {
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(item.ustItemID);
    if (!definition) return;
    if (!definition->IsExclusive())
        for (BabelPackItem& place : m_stBabel)
            if (place.ustItemID == item.ustItemID &&
                place.ustItemCount + item.ustItemCount < kMostInTowerPlace) {
                place.ustItemCount += item.ustItemCount;
                return;
            }
    const auto free = std::find_if(m_stBabel.begin(), m_stBabel.end(),
                                   [](const BabelPackItem& place) { return place.IsNull(); });
    if (free != m_stBabel.end()) *free = item;
}

std::string LocalPlayer::GetPlayersName() const {
    const std::string name(m_charinfo->baseinfo.aptotic.szCharacterName);
    // Cuts at the first dot: "s1.Ann" gives "Ann", and a name without a dot stays whole.
    const std::size_t server = name.find('.');  // whose name may stand before it
    return server == std::string::npos ? name : name.substr(server + 1);
}
void LocalPlayer::SetIds(std::int64_t uid, std::uint32_t characterID) {
    m_uid = uid;
    m_characterID = characterID;
}
std::int32_t LocalPlayer::GetLevel() const {
    return m_charinfo->baseinfo.liveinfo.ustLevel;
}
std::int32_t LocalPlayer::GetProfession() const {
    return m_charinfo->baseinfo.aptotic.usProfession;
}
void LocalPlayer::SetMapID(std::int32_t nMapID) {
    m_nMapID = nMapID;
}

float LocalPlayer::GetMoveSpeed() const {
    if (m_fMoveSpeed > 0) return m_fMoveSpeed;
    const Cfg_Data& settings = *Cfg_Data::Instance();
    const float rate = m_charinfo->baseinfo.fight.sMoveRate.GetFinalVal();
    return settings.m_bUseServerSpeedValue && rate > 0 ? rate : settings.m_fRoleMoveSpeed;
}

std::uint8_t LocalPlayer::GetChrono() const {
    return static_cast<std::uint8_t>(
        LogicCommon::CalculateSecondToChrono(static_cast<float>(m_fChronoTimeSec)));
}
void LocalPlayer::SetChrono(std::int32_t nChrono) {
    // The remainder keeps its sign in C++, so adding 12 makes the value positive: -1 becomes 11, 3
    // becomes 15.
    m_fChronoTimeSec = LogicCommon::CalculateChronoToSecond(nChrono % 12 + 12);
}

bool MessageBoxLogic::LocalPlayerIsDead() {
    return GameMain::m_GameMainPlayer && GameMain::m_GameMainPlayer->IsDied();
}

void LocalPlayer::SetBattleStage(eBattleStage stage) {
    m_battleStage = stage;
    m_fLastReqBattleTime = m_now;
}
// m_fLastReqBattleTime is the time of the last SetBattleStage, whatever the stage. A request made
// at 10.0 blocks the next until m_now has passed 12.0, unless the stage turns to eBattleStage_Max
// first, which frees it at once.
bool LocalPlayer::CanReqBattle() const {
    if (m_battleStage == eBattleStage::eBattleStage_Ing) return false;
    return m_battleStage == eBattleStage::eBattleStage_Max ||
           m_now - m_fLastReqBattleTime > kBattleRequestSeconds;
}

std::optional<std::int32_t> LocalPlayer::GetSkillLevel(std::uint16_t ustSkillID) const {
    const SCharSkill* skill = m_SkillBag->GetSkillByID(ustSkillID);
    return skill ? std::optional<std::int32_t>(skill->stSkillLevel) : std::nullopt;
}

void LocalPlayer::LoadDataFile(const std::string& strAccountID) {
    m_localInfo->LoadDataFile(strAccountID);
}
void LocalPlayer::SaveData() {
    using namespace std::chrono;
    const auto start = steady_clock::now();
    DebugCustom::Log("SaveData Start");
    RWCharData::Instance()->WriteCharData(*m_localInfo);
    const auto taken = duration_cast<milliseconds>(steady_clock::now() - start);
    DebugCustom::Log("SaveDataEnd,Time = " + std::to_string(taken.count()) + "ms");
}
void LocalPlayer::ClearCharData(bool bDelSaveFile) {
    // Copied before Clear, since the file is deleted afterwards and the name must outlast it.
    const std::string player = m_localInfo->m_otherinfo->m_strAccountName;
    m_localInfo->Clear();
    if (bDelSaveFile) RWCharData::DeleteFileOf(player);
}

void LocalPlayer::Update(double delta) {
    m_now += delta;
    m_SkillBag->Update();
    // Wraps at the end of the day and keeps the rest: 86390 plus 20 seconds gives 10.
    m_fChronoTimeSec = std::fmod(m_fChronoTimeSec + delta, kSecondsOfDay);
}
