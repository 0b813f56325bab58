/*
 * Shows shared ModelData with a state of its own for each object. SetPose turns a pose into node
 * matrices, these into joint matrices, and then moves the objects that follow nodes; Collect hands
 * the joints with tint, picture and look to the renderer. SetData throws the old state away and
 * begins with the rest pose, because nodes, joints and parts are kept as indices that mean
 * something only in one model.
 */
#include "platform/scene3d/Model.h"

#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Animator.h"
#include "platform/scene3d/ModelLook.h"
#include "platform/scene3d/Raycast.h"
#include "platform/scene3d/SceneRenderer.h"

// The followers are left out: they are children of the other object. OnAwake finds the copy's own
// by their names.
Model::Model(const Model& other)
    : Visual(other),
      castsShadow(other.castsShadow),
      receivesShadow(other.receivesShadow),
      renderQueue(other.renderQueue),
      m_data(other.m_data),
      m_assetName(other.m_assetName),
      m_tint(other.m_tint),
      m_picture(other.m_picture),
      m_pictureArea(other.m_pictureArea),
      m_look(other.m_look),
      m_hiddenParts(other.m_hiddenParts),
      m_nodes(other.m_nodes),
      m_joints(other.m_joints),
      m_hung(other.m_hung) {}

void Model::SetAsset(const AssetPtr& asset) {
    SetData(asset ? asset->Model() : nullptr);
}

void Model::SetData(std::shared_ptr<const ModelData> data) {
    if (data == m_data) return;
    m_data = std::move(data);
    m_hiddenParts = 0;
    m_followers.clear();
    m_nodes.clear();
    m_joints.clear();
    m_hung.clear();
    if (!m_data) return;
    // Before the children are looked for, since Follow places each at once from m_nodes.
    SetPose(m_data->RestPose());
    for (std::size_t i = 0; Owner() && i < Owner()->ChildCount(); ++i)
        if (const int node = m_data->FindNode(Owner()->Child(i)->Name()); node >= 0)
            Follow(*Owner()->Child(i), node);
}

void Model::OnAwake() {
    const auto data = std::exchange(m_data, nullptr);  // a copy: its children must be found
    // SetData clears the hidden parts and what was hung, so both are kept aside and put back after
    // it.
    const std::uint32_t hidden = m_hiddenParts;
    const auto hung = m_hung;
    if (data)
        SetData(data);
    else if (!m_assetName.empty())
        SetAsset(FindAsset(m_assetName));
    m_hiddenParts = hidden;
    m_hung = hung;
}

void Model::ShowPart(std::string_view name, bool shown) {
    // Each part of that name changes its bit: hiding part 2 turns a mask of 1 into 5. Parts from
    // the 33rd on have no bit and are passed over.
    for (std::size_t i = 0; m_data && i < m_data->parts.size() && i < 32; ++i)
        if (m_data->parts[i].name == name)
            m_hiddenParts = shown ? m_hiddenParts & ~(1u << i) : m_hiddenParts | 1u << i;
}

void Model::Hang(std::string_view carrier, std::string_view node, const Mat4& place) {
    const int from = m_data ? m_data->FindNode(carrier) : -1, to = m_data ? m_data->FindNode(node) : -1;
    if (from < 0 || to < 0) return;
    // A carrier hangs in one place at most. With from equal to to, nothing replaces the old entry,
    // and MoveJoints puts the joints back.
    std::erase_if(m_hung, [from](const Hung& hung) { return hung.carrier == from; });
    if (from != to) m_hung.push_back({from, to, place});
    MoveJoints();
}

Box Model::WorldBounds() const {
    return Bounds().Moved(Owner()->LocalToWorld());
}

Box Model::MovedBounds() const {
    return m_data ? m_data->MovedBounds(Owner()->LocalToWorld(), m_joints) : WorldBounds();
}

SceneObject* Model::Node(std::string_view name) {
    const int node = m_data ? m_data->FindNode(name) : -1;
    if (node < 0) return nullptr;
    // Entries whose object is gone may still be in the list; they don't count, so a new object is
    // made.
    for (const Follower& follower : m_followers)
        if (follower.node == node && follower.object) return follower.object.Get();
    SceneObject* object = SceneObject::Create(std::string(name), Owner());
    Follow(*object, node);
    return object;
}

Vec3 Model::NodePosition(std::string_view name) const {
    const int node = m_data ? m_data->FindNode(name) : -1;
    if (node < 0) return Owner()->WorldPosition();
    return Vec3(Owner()->LocalToWorld() * m_nodes[static_cast<std::size_t>(node)][3]);
}

void Model::Follow(SceneObject& object, int node) {
    m_followers.push_back({&object, node});
    MoveFollowers();
}

void Model::MoveFollowers() {
    std::erase_if(m_followers, [](const Follower& follower) { return !follower.object; });
    for (const Follower& follower : m_followers) {
        const Mat4& place = m_nodes[static_cast<std::size_t>(follower.node)];
        // The columns are the node's axes, stretched by its scale. A column (0, 0, 2) gives scale
        // 2 and the axis (0, 0, 1); quat_cast needs the axes without the stretch.
        const Vec3 scale(glm::length(Vec3(place[0])), glm::length(Vec3(place[1])),
                         glm::length(Vec3(place[2])));
        follower.object->SetPosition(Vec3(place[3]));
        follower.object->SetScale(scale);
        follower.object->SetRotation(glm::quat_cast(
            Mat3(Vec3(place[0]) / scale.x, Vec3(place[1]) / scale.y, Vec3(place[2]) / scale.z)));
    }
}

// Needs data and a pose with an entry for each node. The nodes come first, as both other steps
// read them.
void Model::SetPose(const std::vector<NodePose>& pose) {
    m_data->PlaceNodes(pose, m_nodes);
    MoveJoints();
    if (!m_followers.empty()) MoveFollowers();
}

void Model::MoveJoints() {
    m_joints.clear();
    for (const ModelData::Joint& joint : m_data->joints)
        m_joints.push_back(m_nodes[static_cast<std::size_t>(joint.node)] * joint.fromModel);
    // Overrides the plain result from above. fromModel still brings the vertices to the carrier,
    // then they go by place to the other node. Only joints of the carrier itself change, not those
    // of nodes below it, and m_nodes stays as it was.
    for (const Hung& hung : m_hung)
        for (std::size_t i = 0; i < m_joints.size(); ++i)
            if (m_data->joints[i].node == hung.carrier)
                m_joints[i] =
                    m_nodes[static_cast<std::size_t>(hung.node)] * hung.place * m_data->joints[i].fromModel;
}

void Model::Collect(SceneRenderer& renderer, const StageView& view) {
    if (!m_data || !(view.layers >> Owner()->Layer() & 1)) return;
    // The item gets plain pointers to the matrix, the picture and the look, so these must outlive
    // its use.
    ModelItem item{m_data,        &Owner()->LocalToWorld(), m_joints,     m_tint,
                   m_hiddenParts, m_picture.get(),          m_pictureArea};
    item.receivesShadow = receivesShadow;
    item.isLit = view.lighting->layers >> Owner()->Layer() & 1;
    item.queue = renderQueue;
    if (m_look) {
        item.look = m_look.get();
        item.gone = m_look->Gone(World::Get().Time().now);
        // Only this kind fades by alpha: 0.8 with a quarter gone becomes 0.6. Once all is gone it
        // is 0, and the item isn't added.
        if (m_look->kind == ModelLook::Kind::Toon) item.tint.a *= 1 - item.gone;
    }
    if (item.tint.a > 0) renderer.Add(std::move(item));
}

void Model::Fields(FieldVisitor& v) {
    v("asset", m_assetName);
    v("tint", m_tint);
}

SceneObject* MakeModelObject(std::string_view name, const std::shared_ptr<const ModelData>& model,
                             SceneObject* parent) {
    if (!model) return nullptr;
    SceneObject* object = SceneObject::Create(std::string(name), parent);
    object->Add<Model>()->SetData(model);
    Solid* solid = object->Add<Solid>();
    // Without joints the triangles stay as the data has them. With joints they move, so a capsule
    // from the bounds at rest is used instead.
    if (model->joints.empty()) {
        solid->shape = Solid::Shape::Mesh;
        return object;
    }
    object->Add<Animator>();
    solid->shape = Solid::Shape::Capsule;
    solid->center = model->bounds.Center();
    solid->size = model->bounds.Size();
    return object;
}
