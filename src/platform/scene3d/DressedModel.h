#pragma once
#include <memory>
#include <span>

#include "platform/scene3d/ModelData.h"

/// A figure in clothes: nodes and movements of the first model, the shapes of the others in their order, as
/// one model that is drawn at once. They must have been made for the same skeleton; what hangs on a bone that
/// it lacks follows its first node. All who are dressed alike share the result. Without clothes, and with a
/// line in the log when they have too many joints together, it is the figure itself.
std::shared_ptr<const ModelData> DressModel(const std::shared_ptr<const ModelData>& figure,
                                            std::span<const std::shared_ptr<const ModelData>> clothes);
