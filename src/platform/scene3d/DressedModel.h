#pragma once
#include <memory>
#include <span>

#include "platform/scene3d/ModelData.h"

/// A figure in clothes, as one model that is drawn at once. A piece takes the place of those parts of the
/// figure that are named like its own, such as "body"; the others stay, such as "face". Clothes that were
/// made for another body with the same bones are fitted to this one; what hangs on a bone that it lacks
/// follows its first node. All who are dressed alike share the result. Without clothes, and with a line in
/// the log when they need too many joints, it is the figure itself.
std::shared_ptr<const ModelData> DressModel(const std::shared_ptr<const ModelData>& figure,
                                            std::span<const std::shared_ptr<const ModelData>> clothes);
