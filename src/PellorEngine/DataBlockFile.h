#pragma once
#include <map>
#include <memory>
#include <string>

#include "PellorEngine/DataBlock.h"
#include "PellorEngine/DataBlockFactoryManager.h"
#include "platform/Reader.h"

/// A small container of named blocks with a version each: the configuration of a scene, the local character
/// file. A kind of file derives from it and creates its blocks in its constructor; the same blocks then serve
/// any number of readings and writings.
///
/// The file: its type (int32), name (text) and format version (int32), in version 2 the recover flag (1 byte); then for
/// each block its name, version (uint32) and data; at last the name "end" and 0 (int32).
class DataBlockFile {
public:
    /// Only files of that type will be read. The format version is the one to write.
    explicit DataBlockFile(std::int32_t iType, std::int32_t iFileVersion = 1, std::string strName = {})
        : m_iType(iType), m_iFileVersion(iFileVersion), m_strName(std::move(strName)) {}
    virtual ~DataBlockFile() = default;

    /// Makes the file's block of that type, unless it has one. Whoever registers the type makes it; the two
    /// numbers are the width and height of blocks that have such a size.
    void CreateDataBlock(eDBType type, std::int32_t uExr1 = 0, std::int32_t uExr2 = 0);
    /// Takes the place of a block of the same type.
    void CreateDataBlock(std::unique_ptr<DataBlock> pBlock);
    void DeleteDataBlock(eDBType type) { m_mapBlockData.erase(type); }
    /// The file's block of that type, or none.
    DataBlock* GetDataBlock(eDBType type) const;
    /// The same as the class that is registered for the type.
    template <typename Block>
    Block* GetDataBlock(eDBType type) const {
        return static_cast<Block*>(GetDataBlock(type));
    }

    /// Reads a whole file into the blocks. False for another type of file: then nothing changes. Reading ends
    /// at the first block that nobody can read or that is cut off; the blocks before it are good.
    bool Initialize(ByteView bytes);
    /// Whether the last reading was one of this type of file.
    bool IsGood() const { return m_bGood; }
    const std::string& GetName() const { return m_strName; }

    /// The whole file.
    Bytes WriteFile() const;
    /// Writes it to the disk. False when that fails; then the old file stays.
    bool WriteFile(const std::string& strName) const;

    std::int32_t GetDBType() const { return m_iType; }
    /// The format version: as read, and the one to write.
    std::int32_t GetVersion() const { return m_iFileVersion; }
    void SetVersion(std::int32_t iFileVersion) { m_iFileVersion = iFileVersion; }
    /// Whether the file comes from an optimised scene; kept by format version 2 only.
    bool IsRecoverFromOptiomizeScene() const { return m_bRecoverFromOptimizedScene; }
    void SetRecoverFromOptimizeScence(bool bRecover) { m_bRecoverFromOptimizedScene = bRecover; }

protected:
    /// The same as CreateDataBlock, for a class that the file can't do without: it is registered if nobody has
    /// done so.
    template <typename Block>
    Block* NeedDataBlock(eDBType type) {
        DataBlockFactoryManager::GetInstance()->RegEntityFactory<Block>(type);
        CreateDataBlock(type);
        return GetDataBlock<Block>(type);
    }

private:
    std::int32_t m_iType;
    std::int32_t m_iFileVersion;
    std::string m_strName;
    bool m_bGood = false;
    bool m_bRecoverFromOptimizedScene = false;
    std::map<eDBType, std::unique_ptr<DataBlock>> m_mapBlockData;
};
