/*
 * Keeps copies of a model's pose and draws them again, ever fainter. Play sets how many to take
 * and how far apart, Update runs the clock and drops those that have faded, and Collect takes a
 * picture when one is due and adds all that are left to the renderer.
 */
#include "platform/scene3d/AfterImages.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/SceneRenderer.h"

void AfterImages::Play(float seconds) {
    m_left = kFrames;
    m_interval = std::max(seconds / kFrames, 0.001f);
    m_wait = 0;
}

void AfterImages::Update(const FrameTime& time) {
    const auto delta = static_cast<float>(time.delta);
    m_wait -= delta;
    for (Picture& picture : m_pictures) picture.age += delta;
    std::erase_if(m_pictures, [this](const Picture& picture) { return picture.age >= fade; });
}

void AfterImages::Collect(SceneRenderer& renderer, const StageView& view) {
    if (Model* model = m_left > 0 && m_wait <= 0 ? Owner()->Get<Model>() : nullptr) {
        for (const ModelItem& item : renderer.Capture(*model))
            m_pictures.push_back(
                {item.data, *item.place, {item.joints.begin(), item.joints.end()}, item.hiddenParts});
        // Long frames leave fewer pictures, not several of one moment.
        for (; m_wait <= 0 && m_left > 0; --m_left) m_wait += m_interval;
    }
    // Tested after the capture, so a view without this layer still takes the picture that is due.
    if (!(view.layers >> Owner()->Layer() & 1)) return;
    for (const Picture& picture : m_pictures) {
        Color color = tint;
        color.a *= 1 - picture.age / fade;
        renderer.Add({picture.data, &picture.place, picture.joints, color, picture.hiddenParts});
    }
}
