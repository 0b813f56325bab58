/*
 * Draws one character through a second camera on top of the main one, and saves pictures of what a
 * camera sees. CreatePlayerFollowCam moves the character to a layer that the main camera then
 * leaves out, and LateUpdate copies the main camera's lens until the character is gone. RadiaBlur
 * renders into a borrowed texture and writes it as a PNG.
 */
#include "Brisol/world/PlayerCamera.h"

#include "Brisol/state/GameData.h"
#include "Brisol/world/GameMainCamera.h"
#include "PellorEngine/scenes/RenderTextureManager.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Camera.h"

namespace {
constexpr int kPlayerLayer = 16;
// A camera's mask has one bit for each layer: 16 gives 0x10000. The main camera loses this bit and
// the character's camera has no other.
constexpr std::uint32_t kSeesPlayer = 1u << kPlayerLayer;
}  // namespace

PlayerCamera* PlayerCamera::CreatePlayerFollowCam(SceneObject& character, std::string_view suffix) {
    const GameMainCamera* follower = GameMainCamera::Instance();
    Camera* main = follower ? follower->Owner()->Get<Camera>() : nullptr;
    const SceneObject* model = GameData::GetInstance()->followCameraPrefab.Get();
    if (!main || !model) return nullptr;
    main->layers &= ~kSeesPlayer;
    character.SetLayer(kPlayerLayer, true);
    // Below the main camera's object it is always where that is.
    SceneObject* object = SceneObject::Instantiate(*model, main->Owner());
    object->SetName(character.Name() + std::string(suffix));
    Camera* camera = object->GetOrAdd<Camera>();
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    camera->overMain = true;
    camera->clears = scene && SceneInfo::Is2DMap(scene->GetSceneData());
    camera->layers = kSeesPlayer;
    camera->SetEnabled(true);
    auto* made = object->GetOrAdd<PlayerCamera>();
    made->m_player = &character;
    made->SetEnabled(true);
    return made;
}

void PlayerCamera::LateUpdate(const FrameTime&) {
    if (!m_player) return SceneObject::Destroy(Owner());
    // The parent is the main camera's object because CreatePlayerFollowCam has put this one below
    // it. Moved elsewhere, it would have no lens to copy.
    const Camera* main = Owner()->Parent()->Get<Camera>();
    Camera* camera = Owner()->Get<Camera>();
    camera->SetEnabled(main->Enabled());
    camera->orthographic = main->orthographic;
    camera->size = main->size;
    camera->fieldOfView = main->fieldOfView;
    camera->nearPlane = main->nearPlane;
    camera->farPlane = main->farPlane;
}

void RadiaBlur::Fields(FieldVisitor& v) {
    v("Width", m_width);
    v("Height", m_height);
}

void RadiaBlur::GetCapture() {
    CallLater(1, {this, &RadiaBlur::DoCamp});
}

void RadiaBlur::DoCamp() {
    Camera* camera = Owner()->Get<Camera>();
    if (!camera) return;
    const bool bOrith = std::exchange(camera->orthographic, true);
    RenderTextureManager& textures = *RenderTextureManager::GetInstance();
    const RenderTexture* texture = textures.GetTexture({m_width, m_height});
    camera->Render(*texture);
    // The pixels have to be read before the texture goes back to the manager, and the projection
    // is restored afterwards, as the camera may be in use for the game.
    const Image picture = texture->Read();
    textures.ReleaseTexture(texture);
    camera->orthographic = bOrith;
    const std::string file = PersistentFolder() + "/Screenshot.png";
    if (WriteFile(file, EncodePng(picture))) DebugCustom::Log("截屏了一张照片: " + file);
}
