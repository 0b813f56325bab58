/*
 * Shows name, title, signs, health bar and speech over a creature, in a copy of the eUI_BiologyHUD
 * window's root. CreateBiologyHUD takes a display from the pool or clones a new one, Remove
 * switches it off and puts it back, and Reuse clears what the last creature left. The component
 * sits on an outer object with the copy below it as m_display. LateUpdate moves the outer object
 * but switches only the copy, so it keeps running while nothing is seen.
 */
#include "Brisol/ui/BiologyHUDLogic.h"

#include <charconv>

#include "Brisol/state/GameMain.h"
#include "Brisol/ui/BiologyUI.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/eAllUIs.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/draw/Atlas.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"

namespace {

// Null when the copy has no part of that name, which is why the methods test m_name, m_state and
// m_chat before use.
template <typename Row>
Row* Bind(SceneObject& display, std::string_view name) {
    SceneObject* part = display.Below(name);
    Row* row = part ? part->GetOrAdd<Row>() : nullptr;
    if (row) row->Bind();
    return row;
}

/// Those that nobody needs at the moment; some may have gone with their window.
std::vector<Ref<BiologyHUDLogic>>& Pool() {
    // Never deleted, so no destructor runs on it at program exit. Each call first drops the
    // displays that were destroyed meanwhile, so the size counts only living ones.
    static auto* s_pool = new std::vector<Ref<BiologyHUDLogic>>;
    std::erase_if(*s_pool, [](const auto& display) { return !display; });
    return *s_pool;
}

}  // namespace

// Give a display back only once: the pool doesn't look for duplicates, and two creatures would
// share it.
void BiologyHUDLogic::Remove(Ref<BiologyHUDLogic> display) {
    if (!display) return;
    display->Owner()->SetActive(false);
    Pool().push_back(std::move(display));
}

void BiologyHUDLogic::MakeInAdvance(std::size_t count) {
    // Held here until the loop ends, since CreateBiologyHUD would take a display returned at once
    // straight out of the pool again. With 2 in the pool and a count of 5, the first two calls
    // empty the pool without changing the sum, and three more clone.
    std::vector<BiologyHUDLogic*> made;
    while (Pool().size() + made.size() < count) {
        made.push_back(CreateBiologyHUD());
        if (!made.back()) return;
    }
    for (BiologyHUDLogic* display : made) Remove(display);
}

void BiologyHUDLogic::UnInitLogic() {
    for (const Ref<BiologyHUDLogic>& display : Pool()) SceneObject::Destroy(display->Owner());
    Pool().clear();
}

void BiologyHUDLogic::Reuse() {
    isShown = true;
    bHideAll = false;
    IsShowName(true);
    head = Vec3(0);
    nameHeight = kNameHeight;
    // Back to the design's font size. If the size was never changed, m_nameSize is still 0 and
    // SetNameScale ignores it.
    SetNameScale(m_nameSize);
    HideTitle(false);
    CreateTitle("");
    CreateTaskTitle("");
    SetShowFightIcon(false);
    CreateMasterName("", {});
    ShowState(false);
    if (BoxCollider* bar = m_state ? m_state->GetStateObjectObject() : nullptr) bar->SetEnabled(false);
    if (m_chat) m_chat->Reuse();
    // Off until LateUpdate has found the new place; otherwise it would show up where the last
    // creature stood.
    if (m_display) m_display->SetActive(false);
    Owner()->SetActive(true);
}

BiologyHUDLogic* BiologyHUDLogic::CreateBiologyHUD() {
    if (std::vector<Ref<BiologyHUDLogic>>& pool = Pool(); !pool.empty()) {
        BiologyHUDLogic* used = pool.back().Get();
        pool.pop_back();
        used->Reuse();
        return used;
    }
    const Logic* window = GameLogicManager::GetInstance()->FindLogicModule(eUI_BiologyHUD);
    const SceneObject* model = window ? window->GetRoot() : nullptr;
    if (!model) return nullptr;
    // Beside the model, under the same parent, so that the copy has the same surroundings as the
    // window.
    SceneObject* place = SceneObject::Create("scene_creature", model->Parent());
    BiologyHUDLogic* hud = place->Add<BiologyHUDLogic>();
    SceneObject* display = SceneObject::AddChild(place, *model);
    hud->m_display = display;
    hud->m_name = Bind<UISceneCreatureNameCtrl>(*display, "uiCreatureNameCtrl");
    hud->m_state = Bind<UISceneCreatureStateCtrl>(*display, "uiCreatureStateCtrl");
    // The click is connected once for each clone and stays connected through reuse. Whether the
    // bar takes touches depends only on the collider, which RegisterAllEventNotify turns on.
    if (BoxCollider* bar = hud->m_state ? hud->m_state->GetStateObjectObject() : nullptr) {
        UIMessageManager::GetInstance()->AddClickNotify(bar->Owner(),
                                                        {hud, &BiologyHUDLogic::EventNotify_StateClick});
        bar->SetEnabled(false);
    }
    hud->ShowState(false);
    display->SetActive(false);
    return hud;
}

void BiologyHUDLogic::ChangeCreatureName(const std::string& name, Color color) {
    Label* label = m_name ? m_name->GetnameGOObject() : nullptr;
    if (!label) return;
    // A new name undoes an earlier SetNameScale.
    SetNameScale(m_nameSize);
    label->SetText(name);
    m_nameColor = color;
    SetNameColor(color);
}

void BiologyHUDLogic::SetNameColor(Color color) {
    if (Label* label = m_name ? m_name->GetnameGOObject() : nullptr) label->SetTint(color);
}
// "[FF8000]" loses its bracket and gives 0xFF8000, which is red 255/255, green 128/255 and blue 0,
// fully opaque. What follows the six digits is ignored. Text that is too short or has another
// character among the six leaves the colour as it is.
void BiologyHUDLogic::SetNameColor(std::string_view color) {
    constexpr std::size_t kDigits = 6;
    std::uint32_t rgb = 0;
    if (color.starts_with('[')) color.remove_prefix(1);
    if (color.size() < kDigits ||
        std::from_chars(color.data(), color.data() + kDigits, rgb, 16).ptr != color.data() + kDigits)
        return;
    const auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
    SetNameColor(Color{part(16), part(8), part(0), 1});
}

void BiologyHUDLogic::IsShowName(bool bShow) {
    if (SceneObject* anchor = m_name ? m_name->GetnameParentObject() : nullptr) anchor->SetActive(bShow);
}

void BiologyHUDLogic::CreateTitle(const std::string& title) {
    Label* label = m_name ? m_name->Gettext_reputeObject() : nullptr;
    Sprite* picture = m_name ? m_name->Getpic_reputeObject() : nullptr;
    if (!label || !picture) return;
    // The title is tried as a sprite name first. If the atlas doesn't have it, it is written as
    // text, so picture and text are never shown together.
    const bool isPainted = !title.empty() && picture->GetAtlas() && picture->GetAtlas()->Find(title);
    picture->SetSpriteName(isPainted ? title : "");
    label->SetText(isPainted ? "" : title);
    ShowWidget(picture, isPainted);
    ShowWidget(label, !isPainted && !title.empty());
    UpdateTitlePos();
}

void BiologyHUDLogic::HideTitle(bool bHide) {
    if (SceneObject* frame = m_name ? m_name->Getframe_reputeObject() : nullptr) frame->SetActive(!bHide);
}

// Only the first shown part is placed: text, then picture, then battlefield mark. With the name at
// height 0 and a title font of 20, text goes to 25 and a picture to 40. The callers have made sure
// of m_name.
void BiologyHUDLogic::UpdateTitlePos() {
    constexpr float kAboveText = 5, kAbovePicture = 20;
    const Label *name = m_name->GetnameGOObject(), *title = m_name->Gettext_reputeObject();
    if (!name || !title) return;
    const auto place = [base = name->Owner()->Position() + Vec3(0, title->FontSize(), 0)](
                           const Component* part, float gap) {
        const bool isShown = part && part->Owner()->ActiveSelf();
        if (isShown) part->Owner()->SetPosition(base + Vec3(0, gap, 0));
        return isShown;
    };
    if (!place(title, kAboveText) && !place(m_name->Getpic_reputeObject(), kAbovePicture))
        place(m_name->Getpic_battlefieldObject(), kAbovePicture);
}

void BiologyHUDLogic::SetBattleIcon(const std::string& sprite) {
    Sprite* mark = m_name ? m_name->Getpic_battlefieldObject() : nullptr;
    if (!mark) return;
    if (!sprite.empty()) mark->SetSpriteName(sprite);
    // Remembered apart from what is visible, so that the mark can return when the fight sign goes.
    // Without a sprite the old picture stays set, merely hidden.
    m_hasMark = !sprite.empty();
    ShowMark();
}

void BiologyHUDLogic::ShowMark() {
    ShowWidget(m_name->Getpic_battlefieldObject(), m_hasMark && !m_showsFight);
    UpdateTitlePos();
}

void BiologyHUDLogic::SetShowFightIcon(bool bShow) {
    if (!m_name) return;
    // The fight sign hangs below the same anchor as the name, so the anchor must be on. This also
    // undoes an earlier IsShowName(false), whatever bShow is.
    IsShowName(true);
    ShowWidget(m_name->Getpic_FightObject(), bShow);
    ShowWidget(m_name->GetnameGOObject(), !bShow);
    // Must be set before ShowMark, which reads it.
    m_showsFight = bShow;
    ShowMark();
}

// The setting is read only here, so a change to it takes effect at the next call.
void BiologyHUDLogic::ShowState(bool bShow) {
    if (SceneObject* panel = m_state ? m_state->GettransPanelObject() : nullptr)
        panel->SetActive(bShow && GlobleConfig::ShowHPProgress);
}

bool BiologyHUDLogic::IsShowState() const {
    const SceneObject* panel = m_state ? m_state->GettransPanelObject() : nullptr;
    return panel && panel->ActiveSelf();
}

void BiologyHUDLogic::RegisterAllEventNotify() {
    if (BoxCollider* bar = m_state ? m_state->GetStateObjectObject() : nullptr) bar->SetEnabled(true);
}
void BiologyHUDLogic::EventNotify_StateClick(SceneObject* bar) {
    DebugCustom::Log(bar->Name() + "执行了控件的相应函数");
}

void BiologyHUDLogic::SetSlaveMenu(int, std::uint32_t nSlaveID, std::uint32_t nMasterID) {
    m_slaveID = nSlaveID;
    m_masterID = nMasterID;
}
void BiologyHUDLogic::SetPetMenu(int, std::uint64_t nPetID) {
    m_petID = nPetID;
}

void BiologyHUDLogic::UpdateHPInfo(float share) {
    if (Slider* bar = m_state ? m_state->GetSliderHpObject() : nullptr) bar->SetValue(share);
}

void BiologyHUDLogic::SetNameScale(int fontSize) {
    Label* label = m_name ? m_name->GetnameGOObject() : nullptr;
    if (!label || fontSize < 1) return;
    // 0 means not yet known: the first valid call keeps the design's size before overwriting it.
    if (m_nameSize == 0) m_nameSize = label->FontSize();
    label->SetFontSize(fontSize);
}

void BiologyHUDLogic::CreateMasterName(const std::string& name, Color color) {
    Label* label = m_name ? m_name->GetmasterNameObject() : nullptr;
    if (!label) return;
    label->SetText("(" + name + ")");
    label->SetTint(color);
    ShowWidget(label, !name.empty());
}

void BiologyHUDLogic::SetMainPlayerStatePicBg(bool bMainPlayer, bool bMonster) {
    if (!m_state) return;
    // The main player wins over the monster here, while the background asks only about the
    // monster. With both false, "pet_blood" lies on "player_blood_bg".
    if (Sprite* bar = m_state->GetSprite_StatePicBgObject())
        bar->SetSpriteName(bMainPlayer ? "player_blood" : bMonster ? "monster_blood" : "pet_blood");
    if (Sprite* back = m_state->GetSprite_StateBgObject())
        back->SetSpriteName(bMonster ? "monster_blood_bg" : "player_blood_bg");
}

void BiologyHUDLogic::SetCreatureChat(const std::string& text) {
    if (text.empty() || !m_display) return;
    // Bound at the first words, so creatures that never speak don't pay for it. A reused display
    // keeps it.
    if (!m_chat) m_chat = Bind<UISceneCreatureChatCtrl>(*m_display, "uiCreatureChatCtrl");
    if (m_chat) m_chat->CreatureSceneChat(text);
}

// Its height is counted from the feet of somebody of the usual size, who is smaller the farther the camera
// is.
void BiologyHUDLogic::UpdateShowPos(const Camera& camera) {
    constexpr float kUsual = 20, kFromNearest = 105, kPerMetre = 5, kNearest = 10, kFarthest = 20;
    constexpr float kPerson = 1.8f, kBubbleAbove = 20;
    SceneObject* anchor = m_name ? m_name->GetnameParentObject() : nullptr;
    if (!anchor) return;
    const eGameState state = GameMain::GetInstance()->GetGameState();
    float height = kUsual;
    if (state == eGameState::eGame || state == eGameState::eProbe) {
        // How tall 1.8 units below the head look on the canvas. At camera size 15 and a person 40
        // high, the name stands at 105 - 5 * 5 - 40 = 40. Sizes outside 10 to 20 count as the
        // nearer limit, and in other game states the height is a plain 20.
        const float person = camera.ToCanvas(head).y - camera.ToCanvas(head - Vec3(0, kPerson, 0)).y;
        const float size = std::clamp(camera.size, kNearest, kFarthest);
        height = kFromNearest - kPerMetre * (size - kNearest) - person;
    }
    anchor->SetPosition({0, height, anchor->Position().z});
    if (SceneObject* chat = m_chat ? m_chat->GetchatTransObject() : nullptr)
        chat->SetPosition({0, height + kBubbleAbove, 0});
}

bool BiologyHUDLogic::IsNameAt(Vec2 place) const {
    const Label* name = m_name ? m_name->GetnameGOObject() : nullptr;
    const Widget* area = name && name->Owner()->ActiveInHierarchy() ? name->Owner()->Get<Widget>() : nullptr;
    if (!area) return false;
    const Rect rect = area->RectIn(Canvas::Get().Root());
    const Vec2 away = glm::abs(place - Vec2(rect.x + rect.width / 2, rect.y + rect.height / 2));
    // The width is that of the printed text, as the widget may be wider than a short name; the
    // height is the widget's. A text 60 wide is hit less than 30 from the centre.
    return away.x < name->PrintedSize().x / 2 && away.y < rect.height / 2;
}

void BiologyHUDLogic::LateUpdate(const FrameTime&) {
    const Camera* camera = Camera::Main();
    const Canvas& canvas = Canvas::Get();
    constexpr float kAround = 130;  // of a long name
    // Half the canvas in its units, with a margin so that a long name doesn't vanish while part of
    // it is still in view. 1280 by 720 pixels at one pixel per unit give 770 and 490.
    const Vec2 half =
        Vec2(canvas.ScreenWidth(), canvas.ScreenHeight()) / canvas.PixelsPerUnit() / 2.0f + Vec2(kAround);
    // A depth of -1 stands for no camera or a hidden display, so the one test below covers these
    // and places behind the camera. Past that test, `camera` can't be null.
    const Vec3 place = camera && isShown && !bHideAll ? camera->ToCanvas(head) : Vec3(0, 0, -1);
    const bool isSeen = place.z > 0 && std::abs(place.x) < half.x && std::abs(place.y) < half.y;
    if (m_display) m_display->SetActive(isSeen);
    if (!isSeen) return;
    UpdateShowPos(*camera);
    // The design has the usual height.
    Owner()->SetPosition({place.x, place.y + static_cast<float>(nameHeight - kNameHeight), 0});
}
