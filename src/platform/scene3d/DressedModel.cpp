#include "platform/scene3d/DressedModel.h"

#include <map>

#include "platform/Log.h"

namespace {

using ModelPtr = std::shared_ptr<const ModelData>;

/// Keeps what it was made of, so that nothing else gets those addresses.
struct Dressed {
    std::vector<ModelPtr> from;
    ModelData model;
};

bool AddShapes(ModelData& to, const ModelData& from) {
    const std::vector<ModelData::Joint> whole{{0, Mat4(1)}};  // of a stiff piece
    std::vector<std::uint8_t> joints;
    for (const ModelData::Joint& joint : from.joints.empty() ? whole : from.joints) {
        const int node = std::max(0, to.FindNode(from.nodes[static_cast<std::size_t>(joint.node)].name));
        const auto known = std::find_if(to.joints.begin(), to.joints.end(), [&](const auto& other) {
            return other.node == node && other.fromModel == joint.fromModel;
        });
        joints.push_back(static_cast<std::uint8_t>(known - to.joints.begin()));
        if (known != to.joints.end()) continue;
        if (to.joints.size() == ModelData::kMaxJoints) return false;
        to.joints.push_back({node, joint.fromModel});
    }
    const std::size_t firstVertex = to.vertices.size(), firstIndex = to.indices.size();
    for (ModelVertex vertex : from.vertices) {
        for (std::uint8_t& joint : vertex.joints) joint = joints[joint];
        to.vertices.push_back(vertex);
    }
    for (const std::uint32_t index : from.indices)
        to.indices.push_back(static_cast<std::uint32_t>(firstVertex) + index);
    for (ModelData::Part part : from.parts) {
        part.firstIndex += firstIndex;
        to.parts.push_back(std::move(part));
    }
    return true;
}

}  // namespace

ModelPtr DressModel(const ModelPtr& figure, std::span<const ModelPtr> clothes) {
    if (clothes.empty() || !figure || figure->nodes.empty()) return figure;
    static auto* s_known = new std::map<std::vector<const ModelData*>, std::weak_ptr<const ModelData>>;
    std::vector<const ModelData*> key{figure.get()};
    for (const ModelPtr& piece : clothes) key.push_back(piece.get());
    if (const auto known = s_known->find(key); known != s_known->end())
        if (ModelPtr model = known->second.lock()) return model;

    const auto dressed = std::make_shared<Dressed>();
    dressed->from.assign(clothes.begin(), clothes.end());
    dressed->from.push_back(figure);
    dressed->model.nodes = figure->nodes;
    dressed->model.clips = figure->clips;
    dressed->model.moves = figure->moves;
    for (const ModelPtr& piece : clothes)
        if (!AddShapes(dressed->model, *piece)) {
            LogError("clothes have too many joints together");
            return figure;
        }
    dressed->model.Finish();
    std::erase_if(*s_known, [](const auto& entry) { return entry.second.expired(); });
    const ModelPtr model(dressed, &dressed->model);
    (*s_known)[std::move(key)] = model;
    return model;
}
