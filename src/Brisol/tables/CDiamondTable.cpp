/*
 * Prepares product rows while they load and finds them by VIP level or product id. CanLoad turns
 * away the diamond texts of other channels and passes the file use on to Presentation. LoadPair
 * makes numbers of the price texts and then announces the product through OnProduct.
 */
#include "Brisol/tables/CDiamondTable.h"

#include "Brisol/tables/Presentation.h"
#include "platform/Numbers.h"
#include "platform/Text.h"

namespace {
/// The number of a price text; none when it is no number without its sign.
std::optional<float> ReadPrice(std::string text) {
    // "￥6" is read as 6. A cell that is empty or holds only a sign counts as 0, not as a bad cell.
    for (std::string_view sign : {"￥", "¥", "$"}) ReplaceAll(text, sign, "");
    return text.empty() ? 0 : ParseNumber<float>(text);
}

std::string_view WithoutExtension(std::string_view file) {
    return file.substr(0, file.rfind(".csv"));
}
}  // namespace

std::uint16_t CDiamondPair::GetItemID() const {
    return ParseNumber<std::uint16_t>(m_strName).value_or(65535);
}

bool CDiamondTable::CanLoad() const {
    const SFileUse use = LauncherCfg::Instance()->m_sSingleFileCfg.GetUseFile(Presentation::m_strBundleID);
    // Names without "diamond" pass unchecked. The configured name is put in lower case first, so
    // GetName() must be lower case to match.
    if (GetName().find("diamond") != std::string::npos &&
        WithoutExtension(GetName()) != WithoutExtension(LowerCase(use.strDiamondCSV)))
        return false;
    Presentation::SetFileUse(use);
    return true;
}

void CDiamondTable::LoadPair(CDiamondPair& row) {
    const auto price = [this](const std::string& cell) {
        const std::optional<float> value = ReadPrice(cell);
        if (!value) LogBadCell(cell);
        return value.value_or(0);
    };
    row.m_fRMB = price(row.m_strRMB);
    row.m_fRMBES = price(row.m_strRMBES);
    // The cells hold a line break as two characters, a backslash and an n.
    for (std::string* text : {&row.m_strDesc, &row.m_strGive_UITips, &row.m_strFirstRecharge_UITips})
        ReplaceAll(*text, "\\n", "\n");
    OnProduct(row.m_strSendString);
}

const CDiamondPair* CDiamondTable::GetDiamondByVIPLevel(std::int32_t nViplevel) const {
    // Products that are no monthly card hold level 0, so a search for 0 would find one of them.
    if (nViplevel <= 0) return nullptr;
    return FindIf([nViplevel](const CDiamondPair& row) { return row.m_nVipLevel == nViplevel; });
}

const CDiamondPair* CDiamondTable::GetDiamondPairBySendString(std::string_view strString) const {
    if (strString.empty()) return nullptr;
    return FindIf([strString](const CDiamondPair& row) { return row.m_strSendString == strString; });
}

template TableEntry TableOf<CDiamondTable>(std::uint32_t);
