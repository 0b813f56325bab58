/*
 * Works out places and bounds from a model's data. PlaceNodes is the base for all that depends on
 * a pose, and Finish uses it to measure the model at rest. Triangles and JointBounds keep their
 * first result, so vertices, indices and joints have to be complete before either is called.
 */
#include "platform/scene3d/ModelData.h"

#include "platform/scene3d/TriangleTree.h"

Box Box::Moved(const Mat4& transform) const {
    const Vec3 center(transform * Vec4(Center(), 1)), half = Size() * 0.5f;
    Vec3 reach(0);
    // Absolute values keep turned axes from cancelling each other. Half sizes (2, 1, 1) after a
    // quarter turn about y reach (1, 1, 2).
    for (int i = 0; i < 3; ++i) reach += glm::abs(Vec3(transform[i])) * half[i];
    return {center - reach, center + reach};
}

int ModelData::FindNode(std::string_view name) const {
    for (std::size_t i = 0; i < nodes.size(); ++i)
        if (nodes[i].name == name) return static_cast<int>(i);
    return -1;
}

const Clip* ModelData::FindClip(std::string_view name) const {
    for (const Clip& clip : clips)
        if (clip.name == name) return &clip;
    return nullptr;
}

std::vector<NodePose> ModelData::RestPose() const {
    std::vector<NodePose> pose;
    pose.reserve(nodes.size());
    for (const Node& node : nodes) pose.push_back(node.rest);
    return pose;
}

void ModelData::PlaceNodes(const std::vector<NodePose>& pose, std::vector<Mat4>& matrices) const {
    matrices.resize(nodes.size());
    for (std::size_t i = 0; i < nodes.size(); ++i) {
        Mat4 own = glm::mat4_cast(pose[i].rotation);
        // Stretching the columns makes the scale act before the rotation; the position comes last.
        for (int k = 0; k < 3; ++k) own[k] *= pose[i].scale[k];
        own[3] = Vec4(pose[i].position, 1);
        const int parent = nodes[i].parent;
        // The parent's matrix is ready only because parents stand before their children in nodes.
        matrices[i] = parent < 0 ? own : matrices[static_cast<std::size_t>(parent)] * own;
    }
}

const TriangleTree& ModelData::Triangles() const {
    if (!m_triangles) m_triangles = std::make_shared<TriangleTree>(*this);
    return *m_triangles;
}

const std::vector<Box>& ModelData::JointBounds() const {
    if (!m_jointBounds.empty()) return m_jointBounds;
    constexpr float kFar = std::numeric_limits<float>::max();
    // Inside out, so that the first vertex sets both corners. A joint without vertices stays so,
    // which MovedBounds recognises by low being above high.
    m_jointBounds.resize(joints.size(), {Vec3(kFar), Vec3(-kFar)});
    for (const ModelVertex& vertex : vertices)
        for (std::size_t i = 0; i < 4; ++i) {
            // Unused slots name a joint too, 0 by default, and would widen its box.
            if (vertex.weights[i] == 0 || vertex.joints[i] >= joints.size()) continue;
            Box& box = m_jointBounds[vertex.joints[i]];
            box.low = glm::min(box.low, vertex.position);
            box.high = glm::max(box.high, vertex.position);
        }
    return m_jointBounds;
}

// A vertex with several joints lies between the places that each would give it, so the box around
// all the joints' boxes holds it as well. moved may not have more entries than there are joints.
Box ModelData::MovedBounds(const Mat4& toWorld, std::span<const Mat4> moved) const {
    std::optional<Box> all;
    for (std::size_t i = 0; i < moved.size(); ++i) {
        const Box& carried = JointBounds()[i];
        if (carried.low.x > carried.high.x) continue;  // it carries nothing
        const Box box = carried.Moved(toWorld * moved[i]);
        all = all ? Box{glm::min(all->low, box.low), glm::max(all->high, box.high)} : box;
    }
    return all.value_or(bounds.Moved(toWorld));
}

void ModelData::Finish() {
    if (parts.empty()) parts.push_back({"", 0, indices.size()});
    std::vector<Mat4> matrices;
    PlaceNodes(RestPose(), matrices);
    std::vector<Mat4> joined;
    for (const Joint& joint : joints)
        joined.push_back(matrices[static_cast<std::size_t>(joint.node)] * joint.fromModel);
    bool first = true;
    // Goes by the indices, so vertices that no triangle uses don't count, such as those of the
    // parts that DressModel hides.
    for (const std::uint32_t index : indices) {
        const ModelVertex& vertex = vertices[index];
        const Vec3 at =
            joined.empty() ? vertex.position : Vec3(joined[vertex.joints[0]] * Vec4(vertex.position, 1));
        bounds.low = first ? at : glm::min(bounds.low, at);
        bounds.high = first ? at : glm::max(bounds.high, at);
        first = false;
    }
}
