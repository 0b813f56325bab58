#pragma once
#include <array>
#include <memory>

#include "PellorEngine/DataBlock.h"
#include "PellorEngine/Singleton.h"

/// Makes the blocks of data-block files. Whoever has a class of blocks registers it at start-up, before the
/// first such file is read.
class DataBlockFactoryManager : public Singleton {
public:
    using CreateBlock = std::unique_ptr<DataBlock> (*)();

    static DataBlockFactoryManager* GetInstance();

    /// The first registration of a type stays.
    void RegEntityFactory(eDBType eType, CreateBlock pFactory);
    template <typename Block>
    void RegEntityFactory(eDBType eType) {
        RegEntityFactory(eType, []() -> std::unique_ptr<DataBlock> { return std::make_unique<Block>(); });
    }
    void UnRegEntityFactory(eDBType eType);
    /// None for a type without a registration.
    std::unique_ptr<DataBlock> Create(eDBType eType) const;

private:
    DataBlockFactoryManager() : Singleton(false) {}

    std::array<CreateBlock, static_cast<std::size_t>(eDBType::eDB_MaxData)> m_factories{};
};
