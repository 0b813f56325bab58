#pragma once
#include <string>
#include <vector>

#include "PellorEngine/resources/Resource.h"
#include "platform/Component.h"
#include "platform/Fields.h"
#include "platform/SceneObject.h"

// What the main object of a bundle carries for those who load it. Assets are named as everywhere,
// "bundle/asset".

/// The pictures of a LightMapResource, in their order.
class Texture2DHolder : public Component {
public:
    std::vector<std::string> texs;
    void Fields(FieldVisitor& v) override { v("texs", texs); }
};

/// The looks of the package "shd_package", or the sky of a scene.
class MaterialHolder : public Component {
public:
    std::vector<std::string> arrMaterials;
    void Fields(FieldVisitor& v) override { v("arrMaterials", arrMaterials); }
};

class StringHolder : public Component {
public:
    std::vector<std::string> boneNames;
    void Fields(FieldVisitor& v) override { v("boneNames", boneNames); }
};

/// The bones that a SkinnedCompenontResource hangs on, a number for each of its own: the one of the figure's
/// that has this place among those that carry vertices, from 0. Parts whose bones are named like the figure's
/// don't need it.
class IndexHolder : public Component {
public:
    std::vector<int> boneIndics;
    void Fields(FieldVisitor& v) override { v("boneIndics", boneIndics); }
};

class AnimationClipHolder : public Component {
public:
    std::vector<std::string> arrAnimationClips;
    void Fields(FieldVisitor& v) override { v("arrAnimationClips", arrAnimationClips); }
};

/// What models can do, each text named like the bundle of its model.
class AnimatorControllerHolder : public Component {
public:
    std::vector<std::string> m_animatorCtrls;
    void Fields(FieldVisitor& v) override { v("m_animatorCtrls", m_animatorCtrls); }
};

/// The ground of a NavMeshResource.
class NavMeshDataHolder : public Component {
public:
    std::string navMeshData;
    void Fields(FieldVisitor& v) override { v("navMeshData", navMeshData); }
};

class StateMachinesHolder : public Component {
public:
    std::vector<std::string> m_stateMachines;
    void Fields(FieldVisitor& v) override { v("m_stateMachines", m_stateMachines); }
};

void RegisterHolders();

/// The one that a resource brings; null without it. It lives as long as the resource is loaded.
template <typename Holder>
const Holder* HolderOf(const Resource& resource) {
    const AssetPtr main = resource.GetAsset();
    const SceneObject* object = main && main->kind == AssetKind::Object ? main->Template() : nullptr;
    return object ? object->Get<Holder>() : nullptr;
}
