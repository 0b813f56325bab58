#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "Brisol/config/GreatMasterCfg.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/HeroMessages.h"

enum class eCEffectType;
struct EquipReasons;

/// Whether something can be done to an equipment position now.
enum class eEquipChance {
    Money,  // not enough
    Level,  // the player's is too low
    Possible,
    Closed,    // opens at a higher level
    Material,  // not enough
    None,      // nothing is left to do
};

/// One of the eight equipment positions, see emXiangQian_Member.
struct EquipPositionChance {
    std::uint8_t position = 255;
    eEquipChance chance = eEquipChance::None;
};
/// In order, those first where it is possible.
using EquipPositionChances = std::vector<EquipPositionChance>;

/// Shows what the server has done to equipment, or tells why it hasn't.
void TellEquipResult(bool done, eCEffectType effect, const EquipReasons& reasons, std::int32_t result);

enum emQHPrtType { emPrtType_Attack, emPrtType_HP, emPrtType_Def, emPrtType_Max };

/// The strengthened positions of the main hero, and where the player can go on. A level stays when the hero
/// changes the piece.
class CQiangHuMgr {
public:
    static constexpr std::uint16_t kLevels = 100;
    static constexpr std::size_t kPositions = 8, kProfessions = 9;

    struct Part {
        std::uint32_t m_unPrtValue = 0;
        emQHPrtType m_emPrtType = emPrtType_Max;
    };
    /// A level, and what it gives with all those below it.
    struct Cfg {
        std::uint32_t m_unConsumeMoney = UINT32_MAX;
        std::array<std::array<Part, kPositions>, kProfessions> m_sParts{};  // by profession from 1, position
    };

    static CQiangHuMgr* Instance();
    static void RegisterMessages();

    /// As the server has told it.
    const SQiangHuInfo& QiangHuInfo() const { return m_info; }
    void QiangHuInfo(const SQiangHuInfo& info) { m_info = info; }
    /// What all levels together give.
    const SAllGreatMasterInfo& QHGreatMster() const { return m_sQHGreatMasterInfo; }
    void QHGreatMster(const SAllGreatMasterInfo& info) { m_sQHGreatMasterInfo = info; }

    static bool CheckQHLev(std::int32_t level) { return level >= 1 && level <= kLevels; }
    /// The highest level that a player of that level can reach.
    static std::int32_t HighestLevel(std::int32_t roleLevel);
    /// 0 for no level.
    static std::uint32_t GetQHNeedMoney(std::int32_t level);

    // None outside the levels from 1, professions and positions.

    static std::optional<Cfg> GetQHCfg(std::int32_t level);
    static std::optional<Part> GetQHCfgPrt(std::int32_t profession, std::int32_t level, std::size_t position);
    /// What a position gives now; none for one that was never strengthened.
    std::optional<Part> GetXPositionQHValue(std::int32_t profession, std::size_t position) const;

    /// From the level that a piece has to the next one.
    static eEquipChance CheckCanQH(std::int32_t level);
    eEquipChance CheckXPosition(std::size_t position) const;
    EquipPositionChances GetNowCanQHList() const;
    /// How far the player's money and level reach at a position.
    struct Rise {
        std::int32_t levels = 0;
        std::uint64_t money = 0;
    };
    Rise FarthestRise(std::size_t position) const;

    /// Reads what a level gives at a position to each profession, "Att+10|HP+200|...", up to a part
    /// without a '+'. False, with a line in the log, for an unknown attribute and for too many of them.
    static bool AnalysisPrtTypeAnValue(std::string_view text, Cfg& cfg, std::size_t position);

private:
    SQiangHuInfo m_info;
    SAllGreatMasterInfo m_sQHGreatMasterInfo;
};

/// Judges where the local player can raise equipment a star. No request for it exists: who knows the costs
/// and the player's stars hands them in.
class CShengXingMgr {
public:
    static constexpr std::uint8_t kLevels = 20;

    struct Material {
        std::uint16_t item = 65535;
        std::uint16_t count = 0;
    };
    struct Cfg {
        std::array<Material, 5> m_sMaterial{};
        std::uint32_t m_unConsumeMoney = UINT32_MAX;
        std::uint8_t m_byInitSuccessRate = 0;
        std::uint8_t m_byZFMax = 100;  // a blessing grows up to that,
        std::uint8_t m_byZFAdd = 1;    // by this with every failure
    };

    static CShengXingMgr* Instance();

    Cfg* GetSXCfgByLev(std::int32_t level);
    /// What so many stars together give, by the tier from 1; none for other tiers and professions.
    GreatMasterCfg* GetSXGreatMasterByLev(std::int32_t level);
    const GreatMasterCfg::Value* GetSXGreatMasterValue(std::uint16_t profession, std::int32_t level);
    eEquipChance CheckCanSX(std::int32_t level);
    EquipPositionChances GetNowCanSXList(const SShengXingInfo& info);

private:
    std::array<Cfg, kLevels> m_sArrSXCfg{};
    std::array<GreatMasterCfg, kLevels> m_sArrSXGreatMaster{};
};
