#pragma once
#include <array>
#include <memory>
#include <type_traits>

#include "PellorEngine/DataBlock.h"
#include "PellorEngine/Singleton.h"

/// Makes the blocks of data-block files. Whoever has a class of blocks registers it at start-up, before the
/// first such file is read.
class DataBlockFactoryManager : public Singleton {
public:
    /// Width and height count for blocks that have such a size.
    using CreateBlock = std::unique_ptr<DataBlock> (*)(std::int32_t nW, std::int32_t nH);

    static DataBlockFactoryManager* GetInstance();

    /// The first registration of a type stays.
    void RegEntityFactory(eDBType eType, CreateBlock pFactory);
    template <typename Block>
    void RegEntityFactory(eDBType eType) {
        RegEntityFactory(eType, [](std::int32_t nW, std::int32_t nH) -> std::unique_ptr<DataBlock> {
            if constexpr (std::is_constructible_v<Block, std::int32_t, std::int32_t>)
                return std::make_unique<Block>(nW, nH);
            else
                return std::make_unique<Block>();
        });
    }
    void UnRegEntityFactory(eDBType eType);
    void UnRegAllEntityFactory() { m_factories = {}; }
    /// None for a type without a registration.
    std::unique_ptr<DataBlock> Create(eDBType eType, std::int32_t nW = 0, std::int32_t nH = 0) const;

private:
    DataBlockFactoryManager() : Singleton(false) {}

    std::array<CreateBlock, static_cast<std::size_t>(eDBType::eDB_MaxData)> m_factories{};
};
