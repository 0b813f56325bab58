/*
 * Builds one ModelData out of a figure and its clothes, over the figure's nodes, and shares it
 * between equal requests. DressModel looks for a living result under the addresses of its inputs;
 * failing that, AddShapes appends the figure without its covered parts and then each piece in
 * turn. The figure goes first because whoever brings a joint first fixes its rest matrix, and
 * later vertices are bent to fit it.
 */
#include "platform/scene3d/DressedModel.h"

#include <map>
#include <set>

#include "platform/Log.h"

namespace {

using ModelPtr = std::shared_ptr<const ModelData>;

/// Keeps what it was made of, so that nothing else gets those addresses.
struct Dressed {
    std::vector<ModelPtr> from;
    ModelData model;
};

/// Adds the parts of that model, but for those whose names are hidden. False for too many joints.
bool AddShapes(ModelData& to, const ModelData& from, const std::set<std::string>& hidden) {
    const std::vector<ModelData::Joint> whole{{0, Mat4(1)}};  // of a stiff piece
    std::vector<std::uint8_t> joints;
    std::vector<Mat4> fits;  // from its own body at rest to this one
    bool isOther = false;
    for (const ModelData::Joint& joint : from.joints.empty() ? whole : from.joints) {
        const int node = std::max(0, to.FindNode(from.nodes[static_cast<std::size_t>(joint.node)].name));
        // When no joint has this node yet, the distance is the current size, which is the index
        // that push_back gives the new one below.
        const auto known = std::find_if(to.joints.begin(), to.joints.end(),
                                        [node](const auto& other) { return other.node == node; });
        joints.push_back(static_cast<std::uint8_t>(known - to.joints.begin()));
        fits.emplace_back(1);
        if (known != to.joints.end()) {
            if (known->fromModel == joint.fromModel) continue;
            // Such a vertex will later be moved by node * known->fromModel. The inverse cancels
            // that matrix, so node * joint.fromModel is left, as in the piece's own model.
            fits.back() = glm::inverse(known->fromModel) * joint.fromModel;
            isOther = true;
            continue;
        }
        if (to.joints.size() == ModelData::kMaxJoints) return false;
        to.joints.push_back({node, joint.fromModel});
    }
    const std::size_t firstVertex = to.vertices.size();
    for (ModelVertex vertex : from.vertices) {
        if (isOther) {
            Mat4 fit(0);
            for (int i = 0; i < 4; ++i) fit += fits[vertex.joints[i]] * (vertex.weights[i] / 255.0f);
            vertex.position = Vec3(fit * Vec4(vertex.position, 1));
            vertex.normal = glm::normalize(Mat3(fit) * vertex.normal);
        }
        // After the fit, since the fits go by the piece's own joint numbers and not by the merged
        // ones.
        for (std::uint8_t& joint : vertex.joints) joint = joints[joint];
        to.vertices.push_back(vertex);
    }
    for (ModelData::Part part : from.parts) {
        if (hidden.contains(part.name)) continue;
        const auto begin = from.indices.begin() + static_cast<std::ptrdiff_t>(part.firstIndex);
        part.firstIndex = to.indices.size();
        // Indices count from the piece's own first vertex: behind 500 others, 3 becomes 503.
        std::transform(
            begin, begin + static_cast<std::ptrdiff_t>(part.indexCount), std::back_inserter(to.indices),
            [firstVertex](std::uint32_t i) { return static_cast<std::uint32_t>(firstVertex) + i; });
        to.parts.push_back(std::move(part));
    }
    return true;
}

}  // namespace

ModelPtr DressModel(const ModelPtr& figure, std::span<const ModelPtr> clothes) {
    if (clothes.empty() || !figure || figure->nodes.empty()) return figure;
    // Weak, so that the table keeps no model alive. The order of the clothes is part of the key.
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
    std::set<std::string> covered;
    for (const ModelPtr& piece : clothes)
        for (const ModelData::Part& part : piece->parts) covered.insert(part.name);
    bool fits = AddShapes(dressed->model, *figure, covered);
    for (const ModelPtr& piece : clothes) fits = fits && AddShapes(dressed->model, *piece, {});
    if (!fits) {
        LogError("clothes have too many joints together");
        return figure;
    }
    dressed->model.Finish();
    std::erase_if(*s_known, [](const auto& entry) { return entry.second.expired(); });
    // Points to the model but owns the whole Dressed, so the sources live as long as the result,
    // and a key that still locks can't mean other models.
    const ModelPtr model(dressed, &dressed->model);
    (*s_known)[std::move(key)] = model;
    return model;
}
