/*
 * Builds and removes the scene behind login, selection and creation as the game state changes.
 * LateUpdate notices the change and calls Open or Close; while the scene is open it also creates
 * the figures once, fits the painting to the camera and lays the light maps on the models. The
 * character comes by another way: SelectLogic calls CreatePlayerShow through a delegate, and
 * GameData hands over the light maps likewise. Figures live until Close, which empties the lists
 * so that the next opening starts afresh.
 */
#include "Brisol/start/LoginScene.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/EquipLook.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/Presentation.h"
#include "Brisol/world/Figure.h"
#include "Brisol/world/GameMainCamera.h"
#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Light.h"
#include "platform/scene3d/Model.h"
#include "platform/ui/Canvas.h"

namespace {

/// A square metre that looks back along the z axis. Nothing lights it.
std::shared_ptr<const ModelData> Canvas1m() {
    auto data = std::make_shared<ModelData>();
    // The picture's v runs downwards while y runs upwards: the upper left corner (-0.5, 0.5) gets
    // uv (0, 0), the lower right one (1, 1).
    for (const Vec2& corner : {Vec2(-0.5f, -0.5f), Vec2(-0.5f, 0.5f), Vec2(0.5f, 0.5f), Vec2(0.5f, -0.5f)})
        data->vertices.push_back({.position = Vec3(corner, 0),
                                  .normal = {0, 0, -1},
                                  .color = 0x00ffffff,
                                  .uv = {corner.x + 0.5f, 0.5f - corner.y}});
    data->indices = {0, 1, 2, 0, 2, 3};
    data->Finish();
    return data;
}

bool IsBeforeGame() {
    const eGameState state = GameMain::GetInstance()->GetGameState();
    return state == eGameState::eLogin || state == eGameState::eSelect || state == eGameState::eCreate;
}

}  // namespace

// Constructor and destructor are defined here because the header only declares Figure, and its
// unique_ptr members need the whole type to delete it.
LoginScene::LoginScene() = default;
LoginScene::~LoginScene() = default;

void LoginScene::Thing::Fields(FieldVisitor& v) {
    v("resId", resId);
    v("position", position);
    v("turn", turn);
    v("scale", scale);
}

void LoginScene::Fields(FieldVisitor& v) {
    v("land", m_land);
    v("landSkin", m_landSkin);
    v("landFar", m_landFar);
    v("music", m_music);
    v("playerPlace", m_playerPlace);
    v("playerTurn", m_playerTurn);
    v("things", m_things);
}

void LoginScene::OnAwake() {
    SelectLogic::OnPlayerShow = {this, &LoginScene::CreatePlayerShow};
    // The maps are only kept when they come. Light lays them on later, so they may arrive before
    // the figures exist.
    GameData::GetInstance()->OnLightMaps = {this, &LoginScene::TakeLightMaps};
}

void LoginScene::LateUpdate(const FrameTime&) {
    const bool isOpen = IsBeforeGame();
    if (isOpen != m_isOpen) {
        m_isOpen = isOpen;
        isOpen ? Open() : Close();
    }
    if (!isOpen) return;
    // An empty list means that Close has run or nothing was built yet. SetUp therefore works once
    // for each opening, unless no things are configured.
    if (m_lstThings.empty()) SetUp();
    SpreadLand();
    // This is repeated each frame because GetModel can still be null for a figure and light maps
    // can come late.
    Light();
}

void LoginScene::Open() {
    m_musicPlaying = SoundManager::GetInstance()->PlaySound(static_cast<std::uint32_t>(m_music),
                                                            SoundGroup::eSG_BG, 1, true);
    LightUp();
    const auto land = Texture::Named(m_land);
    // Without the picture there is still music and light; SpreadLand then returns early as well.
    if (!land) return;
    m_painting = SceneObject::Create("Land", Owner())->Add<Model>();
    m_painting->SetData(Canvas1m());
    m_painting->SetPicture(land);
}

/// Scenes change the main light.
void LoginScene::LightUp() {
    const GameData& data = *GameData::GetInstance();
    auto* const light = data.m_GameMainLight.Get();
    if (!light) return;
    // The first opening remembers the light as it finds it, and each later one puts those values
    // back.
    if (!m_light) m_light = {light->Owner()->WorldRotation(), light->color, light->intensity, light->ambient};
    light->Owner()->SetWorldRotation(m_light->rotation);
    light->color = m_light->color;
    light->intensity = m_light->intensity;
    light->ambient = m_light->ambient;
    data.SetGameMainLightActive(false);  // it shines anew when it is switched on
    data.SetGameMainLightActive(true);
}

void LoginScene::Close() {
    // The exchange leaves kNoSound behind, so an old handle can't stop a sound a second time.
    SoundManager::GetInstance()->StopSound(std::exchange(m_musicPlaying, kNoSound));
    if (m_painting) SceneObject::Destroy(m_painting->Owner());
    m_lstThings.clear();
    m_PlayerShowList.clear();
    // It points into m_PlayerShowList without owning anything, so it must be cleared together with
    // the list.
    m_PlayerShow = nullptr;
}

void LoginScene::SetUp() {
    // The figures keep the order of m_things, as Light picks the map by index.
    for (const Thing& thing : m_things) {
        Figure& figure = *m_lstThings.emplace_back(std::make_unique<Figure>("LoginThing"));
        figure.Place(thing.position, thing.turn);
        figure.SetScale(thing.scale);
        figure.Show(thing.resId);
    }
}

/// The last light map is for all things that have none of their own.
void LoginScene::Light() const {
    if (m_lightMaps.empty()) return;
    // With two maps and five things, the first thing gets map 0 and the other four map 1.
    for (std::size_t i = 0; i < m_lstThings.size(); ++i)
        if (Model* model = m_lstThings[i]->GetModel())
            model->SetPicture(m_lightMaps[std::min(i, m_lightMaps.size() - 1)]);
}

void LoginScene::SpreadLand() const {
    const GameMainCamera* eye = GameMainCamera::Instance();
    Camera* camera = eye ? eye->Owner()->Get<Camera>() : nullptr;
    const auto land = Texture::Named(m_land);
    if (!m_painting || !camera || !land) return;
    camera->farPlane = std::max(camera->farPlane, 2 * m_landFar);  // scenes bring it nearer
    const Canvas& canvas = Canvas::Get();
    // At distance d the camera sees a height of 2 * d * tan(angle / 2): for 200 and 60 degrees
    // about 231, and on a 16:9 screen a width of about 411. A square picture must then be 411 high
    // to reach both sides, while one twice as wide as high needs only 205 for that and takes 231.
    // The picture keeps its proportions, and what is too much hangs over the edge.
    const float high = 2 * m_landFar * std::tan(camera->fieldOfView * kDegree / 2),
                wide = high * static_cast<float>(canvas.ScreenWidth()) /
                       static_cast<float>(canvas.ScreenHeight()),
                aspect = static_cast<float>(land->Width()) / static_cast<float>(land->Height()),
                height = std::max(high, wide / aspect);
    m_painting->SetTint(Presentation::m_bQuarn ? m_landSkin : Color());
    SceneObject& object = *m_painting->Owner();
    // The square is turned with the camera and set m_landFar ahead of it, so it stays centred
    // wherever the camera looks.
    object.SetWorldRotation(eye->Owner()->WorldRotation());
    object.SetWorldPosition(eye->Owner()->WorldPosition() +
                            eye->Owner()->WorldRotation() * Vec3(0, 0, m_landFar));
    object.SetScale({height * aspect, height, 1});
}

void LoginScene::CreatePlayerShow(std::int32_t nProfession, std::int32_t nSex) {
    if (m_PlayerShow) m_PlayerShow->SetVisible(false);
    m_PlayerShow = nullptr;
    // Leaving here outside the three states keeps figures from being built after Close has emptied
    // the list. The former one is hidden by then in any case.
    if (nProfession < 0 || !IsBeforeGame()) return;
    // A new pair gets an empty slot, which is filled below; a known one finds its figure ready and
    // only shows it again.
    std::unique_ptr<Figure>& figure = m_PlayerShowList[{nProfession, nSex}];
    if (!figure) {
        figure = std::make_unique<Figure>("LoginPlayer");
        figure->Place(m_playerPlace, m_playerTurn);
        figure->Play("stand");
        for (const WornPiece& piece : WornBy(CHero()))  // who begins owns nothing yet
            figure->Wear().ChangeComponent(piece.part, static_cast<std::int32_t>(piece.resID));
        figure->Show(Cfg_Data::Instance()->GetHeroResIdByProfession(static_cast<std::uint16_t>(nProfession)));
    }
    BiologyObjectHelper::AddBilogyHelperObject(&figure->Root(), true)->SetShakerCamera(false);
    m_PlayerShow = figure.get();
    figure->SetVisible(true);
}
