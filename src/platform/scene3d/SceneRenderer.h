#pragma once
#include <array>
#include <map>
#include <memory>
#include <span>
#include <vector>

#include "platform/draw/PicturePrint.h"
#include "platform/scene3d/Frustum.h"
#include "platform/scene3d/ModelData.h"
#include "platform/scene3d/ParticleRenderer.h"
#include "platform/scene3d/Stage.h"

class Texture;
class WorldPicture;
struct ModelLook;

constexpr Vec4 kWholePicture(1, 1, 0, 0);

/// A model for one frame; what it refers to stays until that is drawn.
struct ModelItem {
    std::shared_ptr<const ModelData> data;
    const Mat4* place;
    std::span<const Mat4> joints;
    Color tint;
    std::uint32_t hiddenParts = 0;
    const Texture* picture = nullptr;
    Vec4 pictureArea = kWholePicture;  // its size, and where it begins
    const ModelLook* look = nullptr;
    float gone = 0;  // of the look: how much has vanished, 0 to 1
    bool receivesShadow = true;
    bool isLit = true;  // else there is only the ambient light
    int queue = 0;      // see Model
};

/// Draws stages with the graphics card. Equal things go there together.
class SceneRenderer {
public:
    /// Over all that is there already. Changes the state of the card, but not framebuffer, viewport and
    /// scissor.
    static void Draw(const Stage& stage, const StageView& view);
    /// The same number twice means the same picture. 0 for a stage that moves by itself, or is too large to
    /// look at each thing.
    static std::size_t Fingerprint(const Stage& stage, const StageView& view);
    /// The world in the window, where that is kept: where the processor draws. Else null.
    static WorldPicture* World();
    /// Lets go of everything on the graphics card, before the window closes.
    static void Close();

    void Add(ModelItem item);
    /// What something else shows at the moment; it isn't added.
    std::vector<ModelItem> Capture(Visual& visual);
    void Add(const ParticleItem& item) { m_particles.Add(item); }
    ~SceneRenderer();

    /// For who keeps pictures: the same number means the same picture.
    static std::size_t Print(const ModelItem& item);
    static std::size_t Print(const StageView& view);
    /// It is drawn before all that one sees through.
    static bool HidesAllBehind(const ModelItem& item);
    /// What the stage shows from there.
    void See(const Stage& stage, const StageView& view, std::vector<ModelItem>& items,
             std::vector<ParticleItem>& sparks);
    /// Draws that over what is there, whose stencil tells where one sees what hides people.
    void Paint(const StageView& view, std::vector<ModelItem> items, const std::vector<ParticleItem>& sparks);

private:
    struct Buffers;
    struct Program;
    struct Instance;

    SceneRenderer();
    static std::unique_ptr<SceneRenderer>& Only();
    static SceneRenderer& Get();
    void Collect(const Stage& stage, const StageView& view);
    void DrawAll(const StageView& view);
    void DrawItems(const StageView& view);
    const Program& Take(std::size_t kind, bool isBaked, bool isUpright);
    bool IsBaked(const ModelItem& item) const;
    void FillCrowd(std::span<const ModelItem> equal);
    void DrawHidden();
    void MarkWhatHides(bool hides) const;
    void DrawModels(std::span<const ModelItem> equal, std::size_t firstInstance, const ModelLook* look);
    Buffers& BuffersOf(const std::shared_ptr<const ModelData>& data);
    bool IsSeen(const ModelItem& item) const;

    std::vector<ModelItem> m_items;
    ParticleRenderer m_particles;
    std::map<const ModelData*, std::unique_ptr<Buffers>> m_buffers;
    std::array<std::unique_ptr<Program>, 40> m_programs;  // for the wilds, and for places with light maps
    std::array<bool, 40> m_isReady{};                     // it knows the view of this frame
    std::unique_ptr<WorldPicture> m_world;
    bool m_marks = false;              // see Paint
    std::unique_ptr<Texture> m_white;  // the picture of those that have none
    unsigned m_instances = 0, m_crowd = 0;
    const StageView* m_view = nullptr;
    Frustum m_frustum;
};
