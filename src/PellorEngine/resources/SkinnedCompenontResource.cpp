/*
 * Fits clothing to a figure by giving the nodes of its joints the names of the figure's bones, and
 * keeps the renamed copy for the next request.
 */
#include "PellorEngine/resources/SkinnedCompenontResource.h"

#include "PellorEngine/resources/Holders.h"
#include "platform/scene3d/ModelData.h"

std::shared_ptr<const ModelData> SkinnedCompenontResource::GetMeshRenderer(
    const std::shared_ptr<const ModelData>& figure) const {
    const auto shapes = GetBundle() ? GetBundle()->LoadAll(AssetKind::Mesh) : std::vector<AssetPtr>();
    const std::shared_ptr<const ModelData> shape = shapes.size() == 1 ? shapes[0]->Model() : nullptr;
    const auto* holder = HolderOf<IndexHolder>(*this);
    if (!shape || !holder || !figure) return shape;
    // Makes an empty entry for a new figure, which the last line fills.
    std::shared_ptr<const ModelData>& known = m_MeshRenderer[figure];
    if (known) return known;
    auto hung = std::make_shared<ModelData>(*shape);
    const auto node = [](const auto& model, std::size_t joint) -> auto& {
        return model->nodes[static_cast<std::size_t>(model->joints[joint].node)];
    };
    // With boneIndics {5, 2}, joint 0 takes the name of the figure's joint 5 and joint 1 that of
    // joint 2. An index outside the figure leaves the name alone.
    for (std::size_t i = 0; i < std::min(hung->joints.size(), holder->boneIndics.size()); ++i)
        if (const auto bone = static_cast<std::size_t>(holder->boneIndics[i]); bone < figure->joints.size())
            node(hung, i).name = node(figure, bone).name;
    return known = std::move(hung);
}

void SkinnedCompenontResource::DestroyResource() {
    // The map's keys also keep the figures alive until here.
    m_MeshRenderer.clear();
    Resource::DestroyResource();
}
