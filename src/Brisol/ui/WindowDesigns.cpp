/*
 * Makes the object trees of windows, on two paths that meet in the bundle's text.
 * WriteWindowDesigns builds the windows below one root and returns them as text; LoadWindowDesigns
 * registers the bundle's pictures and reads such a text back onto the canvas. MakeDesign does the
 * building for both WriteWindowDesigns and MakeWindowDesign. Component types are registered before
 * a tree is written or read.
 */
#include "Brisol/ui/WindowDesigns.h"

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/DefaultDesign.h"
#include "Brisol/ui/UIGameMainUI.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowStyles.h"
#include "PellorEngine/resources/Resource.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/WidgetComponents.h"

namespace {

constexpr const char* kStylesFile = "/styles.xml";

// Falls back to the default design twice: when there is no file to read, and when Build makes
// nothing of it.
SceneObject* MakeDesign(const WindowDefine& window, const std::string& folder, const WindowStyles& styles,
                        SceneObject* parent) {
    const std::string file = folder + "/" + std::string(window.root) + ".xml";
    const auto design = FileExists(file) ? ReadFile(file) : std::nullopt;
    if (!design) return BuildDefaultDesign(window, styles, parent);
    WindowStyles::Widgets widgets;
    if (window.ui) {
        // A passing instance, made just to ask for its tag and widget names. The cast requires
        // that `ui` is a class derived from Binder.
        const std::unique_ptr<Component> made = window.ui->create();
        const auto& binder = static_cast<const Binder&>(*made);
        widgets.tag = binder.WidgetTag();
        // The root can be tagged like the widgets below it.
        widgets.names.emplace(window.root);
        for (const WidgetSpec& spec : binder.Specs()) widgets.names.insert(spec.name);
    }
    SceneObject* built = styles.Build(AsText(*design), file, std::move(widgets), parent);
    return built ? built : BuildDefaultDesign(window, styles, parent);
}

}  // namespace

SceneObject* MakeWindowDesign(const WindowDefine& window, const std::string& folder, SceneObject* parent) {
    return MakeDesign(window, folder, WindowStyles(folder + kStylesFile), parent);
}

std::string WriteWindowDesigns(const std::string& folder) {
    RegisterWidgetComponents();
    RegisterWindowComponents();
    const WindowStyles styles(folder + kStylesFile);
    SceneObject* all = SceneObject::Create(kWindowBundle);
    for (const WindowDefine& window : AllWindows()) MakeDesign(window, folder, styles, all);
    std::string text = WriteObjectTree(*all);
    // The tree served only to be written out.
    SceneObject::DestroyNow(all);
    return text;
}

bool LoadWindowDesigns(const Resource& bundle) {
    RegisterWidgetComponents();
    RegisterWindowComponents();
    for (const AssetPtr& asset : bundle.GetBundle()->LoadAll(AssetKind::Texture)) {
        const auto size = SizeOfPicture(asset->bytes, asset->file);
        // A picture whose size can't be read is left out; the others are still registered.
        if (!size) continue;
        // Only the size is worked out now. The pixels are read when the texture calls the
        // function, which holds the asset for that moment.
        Texture::Register(std::string(asset->Name()),
                          std::make_shared<Texture>(size->first, size->second, [asset] {
                              return ReadPicture(asset->bytes, asset->file);
                          }));
    }
    for (const AssetPtr& asset : bundle.GetBundle()->LoadAll(AssetKind::Atlas))
        Atlas::Register(std::string(asset->Name()), Atlas::Read(AsText(asset->bytes), nullptr, asset->file));
    // Read after textures and atlases are registered, since the windows refer to them by name.
    const AssetPtr designs = bundle.GetAsset();
    SceneObject* windows =
        designs ? ReadObjectTree(AsText(designs->bytes), designs->file, &Canvas::Get().Root()) : nullptr;
    if (!windows) LogError("there are no windows in the window bundle");
    // Needs the finished tree, so it comes last.
    for (UIGameMainUI* regions : Canvas::Get().Root().AllBelow<UIGameMainUI>(true)) regions->FillRegions();
    return windows != nullptr;
}
