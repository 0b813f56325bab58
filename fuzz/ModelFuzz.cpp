/*
 * Reads arbitrary bytes as a model and searches its triangles from (0, 5, 0) straight down.
 */
#include "platform/Log.h"
#include "platform/scene3d/TriangleTree.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    LogCapture silence;
    if (const auto model = ReadModel(ByteView(data, size), "fuzz"))
        model->Triangles().Nearest(Vec3(0, 5, 0), Vec3(0, -1, 0), 100);
    return 0;
}
