#pragma once
#include <optional>
#include <span>
#include <vector>

#include "platform/scene3d/SceneRenderer.h"

/// The world as the window shows it, with its depth. It is kept for the next pictures: where the processor
/// draws, that costs much less than to draw the same again.
class WorldPicture {
public:
    explicit WorldPicture(SceneRenderer& renderer) : m_renderer(renderer) {}
    ~WorldPicture() { Forget(); }
    WorldPicture(const WorldPicture&) = delete;

    /// What the cameras see now, each over what the one before it shows, in a window of that size. Tells
    /// where that is something else than what was shown last, in pixels from the lower left corner; none:
    /// everywhere.
    std::optional<std::vector<Rect>> Look(std::span<const StageView> views, glm::ivec2 size,
                                          Color background);
    /// Puts what it looked at into the window, or into the part of it that the scissor leaves free.
    void Show();

private:
    /// A model on the screen, or something that never stays the same.
    struct Thing {
        std::size_t print = 0;  // tells it from others, and from itself once it has moved; 0: never the same
        Rect place;
        int rested = 0;          // pictures since it was another
        bool canRest = false;    // nothing that can be seen through or moves its limbs
        bool isResting = false;  // it is in that picture
    };
    struct Sight {
        StageView view;
        std::vector<ModelItem> items;
        std::vector<Thing> things;  // one for each item, and then the sparks
        std::vector<ParticleItem> sparks;
    };
    /// How the picture shows something that may move.
    struct Pose {
        const ModelData* data;
        Mat4 place;
        std::vector<Mat4> joints;
    };
    struct Buffers {
        unsigned framebuffer = 0, color = 0, depth = 0;
    };

    Rect PlaceOf(const Box& box, const Mat4& toClip) const;
    /// What hardly moves, such as who breathes, stays as it is shown until one would see the difference.
    bool KeepPose(ModelItem& item, const Mat4& toClip) const;
    void Update();
    void Rest();
    void Paint(const Rect& place);
    void Fit();
    Buffers Make() const;
    void Forget();

    SceneRenderer& m_renderer;
    std::vector<Sight> m_sights;
    Color m_background;
    glm::ivec2 m_size{0};
    std::size_t m_around = 0;                   // tells views, light and mist from others
    std::optional<std::vector<Rect>> m_places;  // what Look told
    bool m_isShown = false;                     // they are in the picture by now

    std::vector<Thing> m_shown;  // sorted by their prints
    std::vector<Pose> m_poses;
    std::size_t m_shownAround = 0, m_restingAround = 0;
    std::vector<std::size_t> m_restingPrints;  // sorted
    glm::ivec2 m_bufferSize{0};
    Buffers m_all, m_resting;
};
