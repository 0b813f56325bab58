#pragma once
#include <memory>

#include "Brisol/player/ItemDefinitions.h"

/// An empty definition of the class that items of this type have; none for types that the game doesn't keep.
std::unique_ptr<CItemCommon> MakeItemDefinition(enumItemType type);

// Further words of item tables, by number.
inline constexpr std::string_view g_szDromeType[] = {"mount", "taxi"};
inline constexpr std::string_view g_szSexType[] = {"male", "female"};

/// Writes the file that CItemDetail loads: all definitions, with their texts behind them.
class ItemFileWriter {
public:
    /// Takes the three texts of the item and those of a skill from their strings.
    void Add(const CItemCommon& item);
    Bytes File() const;

private:
    ItemText Text(std::string_view text);

    std::vector<std::uint32_t> m_offsets;
    Bytes m_blob;
};
