/*
 * Hands the widgets of the big minimap and a source of its scales to m_view, and adds what belongs
 * to a single scene: the sheet below the map and the marks along its border. UpdateUI notices
 * another scene by comparing its root with m_borderOf, and renews the sheet first and the border
 * after it. BuildBorder stores the new root, so the two steps can't change places.
 */
#include "Brisol/worldmap/BigMinimapLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"

void BigMinimapLogic::InitData() {
    const BigMinimapUI& ui = *GetUI();
    // Passes a missing widget on as a missing object, so that the view can test for it.
    const auto objectOf = [](const Component* widget) { return widget ? widget->Owner() : nullptr; };
    m_view.Init({.area = objectOf(ui.GetSprite_MapBgObject()),
                 .scroll = ui.GetScrollView_BigMinimapObject(),
                 .map = ui.GetSprite_BigMinimapObject(),
                 .picture = ui.GetTexture_MaskObject(),
                 .mark = ui.GetMapPointWeightObject(),
                 .small = ui.GetButton_MinimapObject(),
                 .background = ui.GetSprite_BgObject(),
                 .name = ui.GetLabel_MapNameObject(),
                 .onlyLarge = {objectOf(ui.GetLabel_MapNameObject()), ui.GetLabel_CloseTipsObject()}},
                [] {
                    // Read at each call, so the view works with the scales that the settings hold
                    // at that time.
                    const Cfg_Data& settings = *Cfg_Data::Instance();
                    return MapView::Scales{.small = settings.SmallMiniMapScale,
                                           .large = settings.BigMiniMapScale,
                                           .smallMarks = settings.SmallMapIconScale,
                                           .largeMarks = settings.BigMapIconScale};
                });
    BindClicks();
}

void BigMinimapLogic::SetVisible(bool bShow) {
    MinimapLogicOf::SetVisible(bShow);
    // Only noted here; the border is built anew when UpdateUI next finds the map shown.
    if (!bShow) NeedReBuildBorder = true;
}

void BigMinimapLogic::UpdateUI(const FrameTime& time) {
    MinimapLogicOf::UpdateUI(time);
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    if (!IsShow() || !scene || !scene->IsLoaded()) return;
    // Hiding the map asks for a new border but not for a new sheet, hence the narrower test here.
    if (m_borderOf.Get() != &scene->Root()) ChangeBigMiniMap();
    if (NeedReBuildBorder || m_borderOf.Get() != &scene->Root()) BuildBorder();
}

Vec2 BigMinimapLogic::UpdatePos(Vec2 place) const {
    const Widget& map = *GetUI()->GetSprite_BigMinimapObject();
    return (MapPicture::Present().PartOf(place) - 0.5f) * Vec2(map.Width(), map.Height());
}

void BigMinimapLogic::BuildBorder() {
    Sprite *parent = GetUI()->GetSprite_BianObject(), *line = GetUI()->GetSprite_LineObject();
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    // Leaves before NeedReBuildBorder is cleared, so a later frame tries again.
    if (!parent || !line || !scene || !GetUI()->GetSprite_BigMinimapObject()) return;
    NeedReBuildBorder = false;
    m_borderOf = &scene->Root();
    // The pattern itself stays hidden; its copies are switched on one by one below.
    line->Owner()->SetActive(false);
    for (const Ref<SceneObject>& mark : m_dicbianInfo) SceneObject::Destroy(mark);
    m_dicbianInfo.clear();
    // The old marks are gone by now, so a scene without a made map shows none.
    if (!scene->GetMadeMap()) return;
    std::vector<SBianLine> lines;
    for (const Vec3& point : scene->GetMadeMap()->BorderPoints()) {
        const Vec3 place(UpdatePos({point.x, point.z}), 0);
        // Each point ends the line before it and begins its own. The last line then returns to the
        // first point: A, B, C give A-B, B-C and C-A.
        if (!lines.empty()) lines.back().vecEndPos = place;
        lines.push_back({place, place});
    }
    if (!lines.empty()) lines.back().vecEndPos = lines.front().vecStartPos;
    for (const SBianLine& border : lines) {
        SceneObject* mark = SceneObject::Instantiate(*line->Owner(), parent->Owner());
        mark->SetPosition(border.vecStartPos);
        mark->SetActive(true);
        m_dicbianInfo.emplace_back(mark);
    }
}

void BigMinimapLogic::ChangeBigMiniMap() {
    Sprite* map = GetUI()->GetSprite_BigMinimapObject();
    const SceneManager& scenes = *SceneManager::GetInstance();
    const Scene* scene = scenes.GetCurScene();
    const std::string id = std::to_string(scenes.GetCurSceneID());
    if (!scene) return DebugCustom::LogError("The Scene no Find Id=" + id);
    const std::shared_ptr<Texture> texture = scene->GetBigMiniMap();
    // A generated map may lack a painted sheet, so that alone is no error.
    if (!texture && !scenes.IsAutoGenMap()) DebugCustom::LogError("The Scene Texture No Find");
    if (!map || !texture) return;
    const std::string name = "Scene-" + id + "_Atlas";
    DebugCustom::Log("The BigMiniMap Name=" + name);
    // The atlas has one sprite that covers the whole texture and bears the scene's number, which
    // is how SetSpriteName finds it below.
    map->SetAtlas(Atlas::Read("<atlas><sprite name=\"" + id + "\" x=\"0\" y=\"0\" width=\"" +
                                  std::to_string(texture->Width()) + "\" height=\"" +
                                  std::to_string(texture->Height()) + "\"/></atlas>",
                              texture, name));
    map->SetSpriteName(id);
}
