#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/io/Bundle.h"
#include "platform/scene3d/ModelData.h"
#include "platform/scene3d/Stage.h"

class Texture;
struct ModelLook;

/// An object that shows the model: with an animator if it moves, and solid for rays. None for no model.
SceneObject* MakeModelObject(std::string_view name, const std::shared_ptr<const ModelData>& model,
                             SceneObject* parent);

/// Shows a model at its object. Children that are named like one of its nodes ("R_hand_node", "name") follow
/// that node, and so does what hangs below them.
class Model : public Visual {
public:
    Model() = default;
    Model(const Model& other);

    /// A bundle's model, or none. The same asset is read only once.
    void SetAsset(const AssetPtr& asset);
    void SetData(std::shared_ptr<const ModelData> data);
    const std::shared_ptr<const ModelData>& Data() const { return m_data; }

    /// Multiplies its colours; alpha fades the whole of it.
    Color Tint() const { return m_tint; }
    void SetTint(Color tint) { m_tint = tint; }
    void SetAlpha(float alpha) { m_tint.a = alpha; }
    /// A picture that multiplies the colours of its vertices, for ground that is painted. What the picture
    /// leaves transparent shows what lies below; such models cover each other in the order in which they
    /// appeared.
    void SetPicture(std::shared_ptr<const Texture> picture) { m_picture = std::move(picture); }
    /// Shows only a part of the picture: so large, from there on, both as parts of the whole. Beyond its
    /// edges it begins anew.
    void SetPictureArea(Vec2 size, Vec2 from) { m_pictureArea = {size, from}; }
    Vec4 PictureArea() const { return m_pictureArea; }
    /// None draws it plainly.
    void SetLook(std::shared_ptr<const ModelLook> look) { m_look = std::move(look); }
    const ModelLook* Look() const { return m_look.get(); }
    bool castsShadow = true;     // on the ground of a scene, if it stands there when that is drawn
    bool receivesShadow = true;  // the light that was worked out for its place in advance, too
    int renderQueue = 0;         // 2000 to 4000: not before others of a lower number; 0: as it looks
    /// A mesh of that name, such as "weapon", comes or goes.
    void ShowPart(std::string_view name, bool shown);

    /// What one of its nodes carries, such as the weapon in the hand, hangs on another one, seen from there
    /// as `place` says. The node itself stays where it is. The same name twice puts all back.
    void Hang(std::string_view carrier, std::string_view node, const Mat4& place = Mat4(1));

    /// Around the model at rest, in the object's own coordinates; empty without a model.
    Box Bounds() const { return m_data ? m_data->bounds : Box(); }
    Box WorldBounds() const;
    /// Around it as it moves now, in the world.
    Box MovedBounds() const;

    bool Has(std::string_view node) const { return m_data && m_data->FindNode(node) >= 0; }
    /// The object that follows the node, to hang things on; made when it is first asked for. None for an
    /// unknown node.
    SceneObject* Node(std::string_view name);
    /// Where the node is in the world now; the object's own place for an unknown one.
    Vec3 NodePosition(std::string_view name) const;

    /// The animator gives the nodes their places, one for each.
    void SetPose(const std::vector<NodePose>& pose);

    void OnAwake() override;
    void Collect(SceneRenderer& renderer, const StageView& view) override;
    void Fields(FieldVisitor& v) override;

private:
    struct Follower {
        Ref<SceneObject> object;
        int node;
    };
    struct Hung {
        int carrier, node;
        Mat4 place;
    };
    void Follow(SceneObject& object, int node);
    void MoveFollowers();
    void MoveJoints();

    std::shared_ptr<const ModelData> m_data;
    std::string m_assetName;
    Color m_tint;
    std::shared_ptr<const Texture> m_picture;
    Vec4 m_pictureArea{1, 1, 0, 0};
    std::shared_ptr<const ModelLook> m_look;
    std::uint32_t m_hiddenParts = 0;  // a bit for each
    std::vector<Mat4> m_nodes;        // to the model
    std::vector<Mat4> m_joints;       // from rest to now
    std::vector<Follower> m_followers;
    std::vector<Hung> m_hung;
};
