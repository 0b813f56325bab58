#pragma once
#include <array>
#include <cstdint>
#include <string_view>

enum class emTovuModuleName {
    emMCfg_None,
    emMCfg_SkillVersion,
    emMCfg_TongTianTa_ForceClose,
    emMCfg_RandomShop_ForceClose,
    emMCfg_LotteryItem_ForceClose,
    emMCfg_Discount_ForceClose,
    emMCfg_Welfare_ForceClose,
    emMCfg_MijiUnlockShare,
    emMCfg_PackFastOP,
    emMCfg_APet_ForceClose,
    emMCfg_YaBiao_ForceClose,
    emMCfg_Count
};

/// The switches with which the server closes features or chooses between their rules. They stay until the
/// server sends them anew, also over a logout.
class TovuModuleCfgMgr {
public:
    static constexpr std::int32_t kNotReceived = -1;

    /// Reads one control text, "yabiao_close|1". What isn't one changes nothing.
    void Analyze(std::string_view strInfo);
    std::int32_t GetModule_Version(emTovuModuleName eModule) const {
        return m_versions[static_cast<std::size_t>(eModule)];
    }

    /// Skills follow their own rules instead of the manuals'.
    bool SingleSkillVersion() const;
    bool MijiUnlockShare() const;
    bool TianTianTa_ForceClose() const { return IsOn(emTovuModuleName::emMCfg_TongTianTa_ForceClose); }
    bool RandomShop_ForceClose() const { return IsOn(emTovuModuleName::emMCfg_RandomShop_ForceClose); }
    bool LotteryItem_ForceClose() const { return IsOn(emTovuModuleName::emMCfg_LotteryItem_ForceClose); }
    bool Discount_ForceClose() const { return IsOn(emTovuModuleName::emMCfg_Discount_ForceClose); }
    bool Welfare_ForceClose() const { return IsOn(emTovuModuleName::emMCfg_Welfare_ForceClose); }
    bool PackFastOP_Open() const { return IsOn(emTovuModuleName::emMCfg_PackFastOP); }
    bool APet_ForceClose() const { return IsOn(emTovuModuleName::emMCfg_APet_ForceClose); }
    bool YaBiao_ForceClose() const { return IsOn(emTovuModuleName::emMCfg_YaBiao_ForceClose); }

private:
    static constexpr auto kCount = static_cast<std::size_t>(emTovuModuleName::emMCfg_Count);
    bool IsOn(emTovuModuleName eModule) const { return GetModule_Version(eModule) == 1; }

    std::array<std::int32_t, kCount> m_versions = [] {
        std::array<std::int32_t, kCount> none;
        none.fill(kNotReceived);
        return none;
    }();
};
