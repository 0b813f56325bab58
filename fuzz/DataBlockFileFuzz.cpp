/*
 * Reads arbitrary bytes as a file of data blocks; a file that is accepted must be readable again
 * once written. Block stands in for the real blocks with one list and one text.
 */
#include "PellorEngine/DataBlockFactoryManager.h"
#include "PellorEngine/DataBlockFile.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Log.h"

namespace {
template <eDBType Type>
struct Block : DataBlock {
    Block() : DataBlock(Type) {}
    void Transfer(StreamWrapper& stream, std::uint32_t uVersion) override {
        // Versions 0 to 2 are read alike; a higher one fails the stream.
        if (uVersion > 2) return stream.Fail();
        stream(numbers, text);
    }
    std::vector<float> numbers;
    std::string text;
};
}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    auto* factory = DataBlockFactoryManager::GetInstance();
    factory->RegEntityFactory<Block<eDBType::eDB_Lights>>(eDBType::eDB_Lights);
    factory->RegEntityFactory<Block<eDBType::eDB_Block>>(eDBType::eDB_Block);
    LogCapture log;
    DataBlockFile file(0);
    file.CreateDataBlock(eDBType::eDB_Lights);
    // The file that reads the written bytes starts without the block created above.
    if (file.Initialize(ByteView(data, size)) && !DataBlockFile(0).Initialize(file.WriteFile()))
        __builtin_trap();
    return 0;
}
