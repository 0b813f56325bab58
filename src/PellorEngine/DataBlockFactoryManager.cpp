/*
 * Keeps one creating function per block type in an array indexed by the enum, and calls it to make
 * blocks.
 */
#include "PellorEngine/DataBlockFactoryManager.h"

DataBlockFactoryManager* DataBlockFactoryManager::GetInstance() {
    static auto* const Inst = new DataBlockFactoryManager;
    return Inst;
}

void DataBlockFactoryManager::RegEntityFactory(eDBType eType, CreateBlock pFactory) {
    CreateBlock& factory = m_factories.at(static_cast<std::size_t>(eType));
    if (!factory) factory = pFactory;
}

void DataBlockFactoryManager::UnRegEntityFactory(eDBType eType) {
    m_factories.at(static_cast<std::size_t>(eType)) = nullptr;
}

std::unique_ptr<DataBlock> DataBlockFactoryManager::Create(eDBType eType, std::int32_t nW,
                                                            std::int32_t nH) const {
    // eDB_Error is -1 and becomes a huge unsigned number, so the single size check below turns it
    // away too.
    const auto index = static_cast<std::size_t>(eType);
    return index < m_factories.size() && m_factories[index] ? m_factories[index](nW, nH) : nullptr;
}
