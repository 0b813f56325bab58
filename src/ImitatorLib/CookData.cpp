/*
 * Hands the drawing of single models over to one shared component. BuildCookData gives a model the
 * common picture, if one could be read, and adds it to the baker, which disables it and collects
 * it during its own Collect. DestroyGameObject takes the models below an object out again, and the
 * destructor removes the object above the baker.
 */
#include "ImitatorLib/CookData.h"

#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"

namespace ImitatorLib {

void MultiMeshBaker::Add(Model& source) {
    source.SetEnabled(false);
    m_sources.emplace_back(&source);
}

void MultiMeshBaker::Remove(Model& source) {
    // Only a model that was in the list is enabled, so one that was disabled for another reason
    // stays so.
    if (std::erase(m_sources, Ref<Model>(&source)) > 0) source.SetEnabled(true);
}

void MultiMeshBaker::Collect(SceneRenderer& renderer, const StageView& view) {
    // References to models that are gone test false; they must be dropped before the loop
    // dereferences them.
    std::erase_if(m_sources, [](const Ref<Model>& source) { return !source; });
    for (const Ref<Model>& source : m_sources)
        if (source->Owner()->ActiveInHierarchy()) source->Collect(renderer, view);
}

CookData::CookData(const std::string& resourceName, const AssetPtr& baked, SceneObject* parent)
    : m_meshCookObject(SceneObject::Create(resourceName + "Baker", parent)) {
    SceneObject* mesh = SceneObject::Create(resourceName + "Baker_CombineMesh", m_meshCookObject.Get());
    multiMeshBaker = mesh->Add<MultiMeshBaker>();
    const auto image =
        baked && baked->kind == AssetKind::Texture ? ReadPicture(baked->bytes, baked->file) : std::nullopt;
    if (image) m_baked = std::make_shared<Texture>(*image);
}

void CookData::BuildCookData(Model& skinned) {
    if (m_baked) skinned.SetPicture(m_baked);
    if (multiMeshBaker) multiMeshBaker->Add(skinned);
}

CookData::~CookData() {
    SceneObject::Destroy(m_meshCookObject);
}

void CookData::DestroyGameObject(const SceneObject& object) {
    if (!multiMeshBaker) return;
    for (Model* model : object.AllBelow<Model>(true)) multiMeshBaker->Remove(*model);
}

void CookData::SetShadow(bool bCaster) {
    if (!multiMeshBaker) return;
    for (const Ref<Model>& source : multiMeshBaker->Sources())
        if (source) source->castsShadow = source->receivesShadow = bCaster;
}

}  // namespace ImitatorLib
