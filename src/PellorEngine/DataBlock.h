#pragma once
#include <cstdint>
#include <string_view>

class StreamWrapper;

/// What the blocks of a data-block file hold.
enum class eDBType : std::int32_t {
    eDB_Error = -1,
    eDB_Lights,
    eDB_Shadow,
    eDB_CameraData,
    eDB_EntityList,
    eDB_RenderSetting,
    eDB_Heights,
    eDB_Block,
    eDB_PhysicsData,
    eDB_MapPoint,
    eDB_Base,
    eDB_Item,
    eDB_Hero,
    eDB_Other,
    eDB_FogOfWar,
    eDB_FightLV1,
    eDB_FightLV2,
    eDB_CharItem,
    eDB_AutoScene,
    eDB_MaxData,
};

/// The name that stands for the type in files, and back; eDB_Error for an unknown name.
std::string_view DataBlockName(eDBType type);
eDBType DataBlockType(std::string_view name);

/// One block of a data-block file.
class DataBlock {
public:
    /// The version is the one in which the block's data are written.
    explicit DataBlock(eDBType type, std::uint32_t uVersion = 1) : m_eBlockType(type), m_uVersion(uVersion) {}
    virtual ~DataBlock() = default;

    eDBType GetBlockType() const { return m_eBlockType; }
    std::uint32_t GetVersion() const { return m_uVersion; }

    /// Reads or writes the data. While reading, the version is the file's: an older one reads its own fields,
    /// and for one that the block doesn't know it calls stream.Fail(), since nothing tells how long it is.
    virtual void Transfer(StreamWrapper& stream, std::uint32_t uVersion) = 0;

private:
    eDBType m_eBlockType;
    std::uint32_t m_uVersion;
};
