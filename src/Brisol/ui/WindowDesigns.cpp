#include "Brisol/ui/WindowDesigns.h"

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/DefaultDesign.h"
#include "Brisol/ui/WindowDefine.h"
#include "PellorEngine/resources/Resource.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/Xml.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/WidgetComponents.h"

SceneObject* MakeWindowDesign(const WindowDefine& window, const std::string& folder, SceneObject* parent) {
    const std::string file = folder + "/" + std::string(window.root) + ".xml";
    const auto design = FileExists(file) ? ReadFile(file) : std::nullopt;
    SceneObject* made = design ? ReadObjectTree(AsText(*design), file, parent) : nullptr;
    return made ? made : BuildDefaultDesign(window, parent);
}

std::string WriteWindowDesigns(const std::string& folder) {
    RegisterWidgetComponents();
    RegisterWindowComponents();
    SceneObject* all = SceneObject::Create(kWindowBundle);
    for (const WindowDefine& window : AllWindows()) MakeWindowDesign(window, folder, all);
    std::string text = WriteObjectTree(*all);
    SceneObject::DestroyNow(all);
    return text;
}

bool LoadWindowDesigns(const Resource& bundle) {
    RegisterWidgetComponents();
    RegisterWindowComponents();
    std::map<std::string, std::shared_ptr<Texture>, std::less<>> textures;
    for (const AssetPtr& asset : bundle.GetBundle()->LoadAll(AssetKind::Texture)) {
        const auto image = DecodePng(asset->bytes, asset->file);
        if (!image) continue;
        const auto texture = std::make_shared<Texture>(*image);
        textures[std::string(asset->Name())] = texture;
        Texture::Register(std::string(asset->Name()), texture);
    }
    for (const AssetPtr& asset : bundle.GetBundle()->LoadAll(AssetKind::Atlas)) {
        const auto texture = textures.find(asset->Name());
        if (texture == textures.end()) continue;
        Atlas::Register(texture->first, Atlas::Read(AsText(asset->bytes), texture->second, asset->file));
    }
    const AssetPtr designs = bundle.GetAsset();
    SceneObject* windows =
        designs ? ReadObjectTree(AsText(designs->bytes), designs->file, &Canvas::Get().Root()) : nullptr;
    if (!windows) LogError("there are no windows in the window bundle");
    return windows != nullptr;
}
