/*
 * Reads and writes files made of named, versioned blocks. Initialize checks the file type, then
 * matches each name to a block and lets that block read its own data; WriteFile emits the same
 * layout from the map, in enum order. No lengths are stored, so a block's Transfer must consume
 * exactly what it wrote.
 */
#include "PellorEngine/DataBlockFile.h"

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Numbers.h"
#include "platform/io/Files.h"

namespace {
bool IsServerData(eDBType type) {
    switch (type) {
        case eDBType::eDB_Item:
        case eDBType::eDB_Hero:
        case eDBType::eDB_FightLV1:
        case eDBType::eDB_FightLV2:
        case eDBType::eDB_CharItem:
            return true;
        default:
            return false;
    }
}
}  // namespace

void DataBlockFile::CreateDataBlock(eDBType type, std::int32_t uExr1, std::int32_t uExr2) {
    if (GetDataBlock(type)) return;
    std::unique_ptr<DataBlock> block = DataBlockFactoryManager::GetInstance()->Create(type, uExr1, uExr2);
    if (!block) return DebugCustom::LogError(NumberText(static_cast<std::int32_t>(type)) + "miss datablock");
    CreateDataBlock(std::move(block));
}

void DataBlockFile::CreateDataBlock(std::unique_ptr<DataBlock> pBlock) {
    // std::move is only a cast here: the type is read before the assignment empties pBlock.
    if (pBlock) m_mapBlockData[pBlock->GetBlockType()] = std::move(pBlock);
}

DataBlock* DataBlockFile::GetDataBlock(eDBType type) const {
    const auto found = m_mapBlockData.find(type);
    return found == m_mapBlockData.end() ? nullptr : found->second.get();
}

bool DataBlockFile::Initialize(ByteView bytes) {
    StreamWrapper stream(bytes);
    // The type is checked before anything is stored, so a foreign file leaves name, version and
    // blocks as they were.
    m_bGood = stream.Read<std::int32_t>() == m_iType && stream.Ok();
    if (!m_bGood) return false;
    stream(m_strName);
    stream(m_iFileVersion);
    if (m_iFileVersion == 2) stream(m_bRecoverFromOptimizedScene);

    while (true) {
        const std::string name = stream.Read<std::string>();
        const eDBType type = DataBlockType(name);
        const auto version = stream.Read<std::uint32_t>();
        // A block that this file has no use for is read all the same: only the block knows where it ends.
        std::unique_ptr<DataBlock> unused;
        DataBlock* block = GetDataBlock(type);
        if (!block) block = (unused = DataBlockFactoryManager::GetInstance()->Create(type)).get();
        // The closing "end" is no block name, so it yields no block and finishes the loop here.
        // After a real block's header, at least that "end" and its 0 must follow, so four bytes or
        // fewer mean a cut-off file.
        if (!block || stream.Left() <= sizeof(std::int32_t)) return true;
        block->Transfer(stream, version);
        if (!stream.Ok()) {
            DebugCustom::LogWarning("data block " + name + " is cut off or of an unknown version");
            return true;
        }
    }
}

Bytes DataBlockFile::WriteFile() const {
    StreamWrapper stream;
    stream.Write<std::int32_t>(m_iType);
    stream.Write<std::string>(m_strName);
    stream.Write<std::int32_t>(m_iFileVersion);
    if (m_iFileVersion == 2) stream.Write<bool>(m_bRecoverFromOptimizedScene);
    for (const auto& [type, block] : m_mapBlockData) {
        // Server blocks are left out entirely unless the flag is set.
        if (IsServerData(type) && !GlobleConfig::m_bLoadServerData) continue;
        stream.Write<std::string>(std::string(DataBlockName(type)));
        stream.Write<std::uint32_t>(block->GetVersion());
        block->Transfer(stream, block->GetVersion());
    }
    stream.Write<std::string>("end");
    // Stands where a block's version would, since Initialize reads one after every name.
    stream.Write<std::int32_t>(0);
    return stream.Written();
}

bool DataBlockFile::WriteFile(const std::string& strName) const {
    // The :: is needed because the member functions hide the global WriteFile.
    return ::WriteFile(strName, WriteFile());
}
