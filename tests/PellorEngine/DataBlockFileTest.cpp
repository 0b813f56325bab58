/*
 * Writes files made of typed data blocks, reads them back and compares the bytes with a layout
 * spelled out by hand. A file fills only the blocks it was given beforehand, and creating a block
 * by type needs a factory, so the fixture registers three sample blocks before each test and
 * removes them afterwards. The other tests cover older and newer block versions, cut files,
 * unwanted blocks and blocks that belong to server data.
 */
#include "PellorEngine/DataBlockFile.h"

#include <gtest/gtest.h>

#include "PellorEngine/DataBlockFactoryManager.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Log.h"

namespace {
/// Version 2 has a text more than version 1.
template <eDBType Type>
struct SampleBlock : DataBlock {
    SampleBlock() : DataBlock(Type, 2) {}
    // The same code reads and writes, depending on the stream. Reading version 1 leaves the text
    // as it was, and a version above 2 marks the stream as failed because its layout is unknown.
    void Transfer(StreamWrapper& stream, std::uint32_t uVersion) override {
        if (uVersion > 2) return stream.Fail();
        stream(number);
        if (uVersion == 2) stream(text);
    }
    std::int32_t number = 0;
    std::string text = "default";
};
using Lights = SampleBlock<eDBType::eDB_Lights>;
using Camera = SampleBlock<eDBType::eDB_CameraData>;
using Points = SampleBlock<eDBType::eDB_MapPoint>;

struct SampleFile : DataBlockFile {
    explicit SampleFile(std::initializer_list<eDBType> types, std::int32_t version = 1)
        : DataBlockFile(7, version) {
        // The blocks have to exist before Initialize, which fills those present.
        for (const eDBType type : types) CreateDataBlock(type);
    }
};

class DataBlockFileTest : public testing::Test {
protected:
    DataBlockFileTest() {
        auto* factory = DataBlockFactoryManager::GetInstance();
        factory->RegEntityFactory<Lights>(eDBType::eDB_Lights);
        factory->RegEntityFactory<Camera>(eDBType::eDB_CameraData);
        factory->RegEntityFactory<Points>(eDBType::eDB_MapPoint);
    }
    // The factory manager is shared by the whole program, so the sample types must not stay
    // registered for other tests.
    ~DataBlockFileTest() override {
        for (const eDBType type : {eDBType::eDB_Lights, eDBType::eDB_CameraData, eDBType::eDB_MapPoint})
            DataBlockFactoryManager::GetInstance()->UnRegEntityFactory(type);
    }
    static std::string Text(const Bytes& bytes) { return std::string(AsText(bytes)); }
};

// Listed in the reverse of the order in which they are written, so the tests show that the order
// in the file doesn't follow the order of creation.
constexpr std::initializer_list<eDBType> kAll = {eDBType::eDB_MapPoint, eDBType::eDB_CameraData,
                                                 eDBType::eDB_Lights};
}  // namespace

TEST_F(DataBlockFileTest, WritesBlocksByTypeAndReadsThemBack) {
    SampleFile file(kAll);
    file.GetDataBlock<Points>(eDBType::eDB_MapPoint)->number = -2;
    file.GetDataBlock<Points>(eDBType::eDB_MapPoint)->text = "山";
    const Bytes bytes = file.WriteFile();
    StreamWrapper expected;
    // The file's type, a zero and its version come first. Each block then follows as name, version
    // and content, and the name "end" with a zero closes the file.
    for (const std::int32_t value : {7, 0, 1}) expected.Write<std::int32_t>(value);
    for (const char* name : {"lights", "cameradata", "mapPoint"}) {
        // Only the map point block was changed above; the other two keep their defaults.
        const bool points = name[0] == 'm';
        expected.Write<std::string>(name);
        expected.Write<std::uint32_t>(2);
        expected.Write<std::int32_t>(points ? -2 : 0);
        expected.Write<std::string>(points ? "山" : "default");
    }
    expected.Write<std::string>("end");
    expected.Write<std::int32_t>(0);
    EXPECT_EQ(Text(bytes), Text(expected.Written()));

    SampleFile copy(kAll);
    ASSERT_TRUE(copy.Initialize(bytes));
    EXPECT_EQ(copy.GetDataBlock<Points>(eDBType::eDB_MapPoint)->text, "山");
    EXPECT_EQ(copy.WriteFile(), bytes);
    // A version 2 file is one byte longer than version 1 with the same blocks.
    EXPECT_EQ(SampleFile(kAll, 2).WriteFile().size(), SampleFile(kAll).WriteFile().size() + 1);
    SampleFile optimized(kAll, 2);
    optimized.SetRecoverFromOptimizeScence(true);
    // The copy was made as version 1 but takes over the version and the flag of what it reads,
    // since it then writes identical bytes. The text from the first read is replaced as well.
    EXPECT_TRUE(copy.Initialize(optimized.WriteFile()));
    EXPECT_TRUE(copy.IsRecoverFromOptiomizeScene());
    EXPECT_EQ(copy.WriteFile(), optimized.WriteFile());
    EXPECT_EQ(copy.GetDataBlock<Points>(eDBType::eDB_MapPoint)->text, "default");
}

TEST_F(DataBlockFileTest, ReadsPastABlockThatTheFileDoesNotHold) {
    SampleFile file(kAll);
    file.GetDataBlock<Points>(eDBType::eDB_MapPoint)->number = 5;
    SampleFile fewer({eDBType::eDB_Lights, eDBType::eDB_MapPoint});
    // The camera block lies between the other two, so the 5 arrives only if the reader gets past a
    // block that it has no place for.
    ASSERT_TRUE(fewer.Initialize(file.WriteFile()));
    EXPECT_EQ(fewer.GetDataBlock<Points>(eDBType::eDB_MapPoint)->number, 5);
    EXPECT_EQ(fewer.GetDataBlock(eDBType::eDB_CameraData), nullptr);
}

TEST_F(DataBlockFileTest, ReadsOldVersionsAndStopsAtWhatItCantRead) {
    StreamWrapper stream;
    for (const std::int32_t value : {7, 0, 1}) stream.Write<std::int32_t>(value);
    // Writes the version 1 layout, number without text, whatever version is claimed.
    const auto block = [&stream](const char* name, std::uint32_t version, std::int32_t number) {
        stream.Write<std::string>(name);
        stream.Write<std::uint32_t>(version);
        stream.Write<std::int32_t>(number);
    };
    block("lights", 1, 11);
    block("cameradata", 3, 12);
    block("mapPoint", 1, 13);
    block("Lights", 1, 14);
    LogCapture log;
    SampleFile file(kAll);
    // Reading stops at the camera block, whose version 3 is too new, but the file still counts as
    // loaded. Lights keeps 11 and the map point, which comes later, keeps its default 0.
    ASSERT_TRUE(file.Initialize(stream.Written()));
    EXPECT_EQ(file.GetDataBlock<Lights>(eDBType::eDB_Lights)->number, 11);
    // The version in the file tells how to read the block; the block's own stays 2, so it is
    // written in the newer layout next time.
    EXPECT_EQ(file.GetDataBlock(eDBType::eDB_Lights)->GetVersion(), 2u);
    EXPECT_EQ(file.GetDataBlock<Points>(eDBType::eDB_MapPoint)->number, 0);
    EXPECT_EQ(log.Count(LogLevel::Warning, "cameradata"), 1);
}

TEST_F(DataBlockFileTest, SurvivesEveryCut) {
    const Bytes bytes = SampleFile(kAll, 2).WriteFile();
    LogCapture log;
    for (std::size_t size = 0; size < bytes.size(); ++size) {
        SampleFile file(kAll);
        // Four bytes hold the file's type, and that is all a load insists on. A cut anywhere later
        // loses content but is no failure.
        EXPECT_EQ(file.Initialize(ByteView(bytes).first(size)), size >= 4);
        EXPECT_EQ(file.IsGood(), size >= 4);
    }
    // The file says type 7, so a reader for type 8 refuses it.
    EXPECT_FALSE(DataBlockFile(8).Initialize(bytes));
}

TEST_F(DataBlockFileTest, LeavesServerDataOutAndMissesUnregisteredBlocks) {
    SampleFile file({});
    const Bytes empty = file.WriteFile();
    // Handed over ready made, so it needs no factory.
    file.CreateDataBlock(std::make_unique<SampleBlock<eDBType::eDB_Hero>>());
    EXPECT_EQ(file.WriteFile(), empty);
    GlobleConfig::m_bLoadServerData = true;
    EXPECT_NE(file.WriteFile(), empty);
    // The flag is global and has to be put back for other tests. The checks above it are EXPECT,
    // which carry on after a failure, so this line is still reached.
    GlobleConfig::m_bLoadServerData = false;

    LogCapture log;
    file.CreateDataBlock(eDBType::eDB_Other);
    EXPECT_EQ(log.Count(LogLevel::Error, "12miss datablock"), 1);
    EXPECT_EQ(file.GetDataBlock(eDBType::eDB_Other), nullptr);
}
