#pragma once
#include <memory>
#include <string>
#include <vector>

#include "platform/scene3d/Model.h"

namespace ImitatorLib {

/// On the object of a figure: the picture that all who are drawn together take.
class MeshCookingData : public Component {
public:
    std::string m_MeshCookData;
    void Fields(FieldVisitor& v) override { v("m_MeshCookData", m_MeshCookData); }
};

/// On the main object of the package that holds such pictures.
class MeshCookingDataHolder : public Component {
public:
    std::vector<std::string> m_meshCookCtrl;
    void Fields(FieldVisitor& v) override { v("m_meshCookCtrl", m_meshCookCtrl); }
};

/// Draws the models that belong to it, in their present poses, in place of each of them alone.
class MultiMeshBaker : public Visual {
public:
    using CopiedAnew = void;
    void Add(Model& source);
    /// It draws itself again.
    void Remove(Model& source);
    const std::vector<Ref<Model>>& Sources() const { return m_sources; }
    void Collect(SceneRenderer& renderer, const StageView& view) override;

private:
    std::vector<Ref<Model>> m_sources;
};

/// The figures of one model as one mesh. It goes with the model.
class CookData {
public:
    /// `baked`: the picture that all of them take, or none. Below the parent is what draws them.
    CookData(const std::string& resourceName, const AssetPtr& baked, SceneObject* parent);
    ~CookData();
    CookData(const CookData&) = delete;

    void BuildCookData(Model& skinned);
    /// The figures that the object shows draw themselves again.
    void DestroyGameObject(const SceneObject& object);
    /// All of them throw shadows and lie in those of others, or none does.
    void SetShadow(bool bCaster);

private:
    Ref<SceneObject> m_meshCookObject;
    Ref<MultiMeshBaker> multiMeshBaker;
    std::shared_ptr<const Texture> m_baked;
};

}  // namespace ImitatorLib
