#pragma once
#include <vector>

#include "platform/scene3d/Model.h"

/// Leaves behind, while its object's model moves on, how that stood a moment ago; the pictures fade.
class AfterImages : public Visual {
public:
    static constexpr int kFrames = 10;  // pictures of one movement

    Color tint{0.65f, 0.8f, 1, 0.5f};
    float fade = 0.4f;  // seconds

    /// For a movement that takes so many seconds of game time.
    void Play(float seconds);

    void Update(const FrameTime& time) override;
    void Collect(SceneRenderer& renderer, const StageView& view) override;

private:
    struct Picture {
        std::shared_ptr<const ModelData> data;
        Mat4 place;
        std::vector<Mat4> joints;
        std::uint32_t hiddenParts;
        float age = 0;
    };
    std::vector<Picture> m_pictures;
    int m_left = 0;  // still to take
    float m_interval = 0, m_wait = 0;
};
