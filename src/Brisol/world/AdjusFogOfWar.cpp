#include "Brisol/world/AdjusFogOfWar.h"

#include "Brisol/world/SeenPlaces.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Stage.h"

void AdjusFogOfWar::Adjust(const SeenPlaces& seen, Vec2 low, float side) {
    constexpr float kCell = 2;
    m_low = low;
    m_side = side;
    m_cells = std::max(1, static_cast<int>(std::ceil(side / kCell)));
    Reveal(seen);
    m_clear = m_goal;
    m_mask = std::make_shared<Texture>(m_cells, m_cells, Texture::Kind::Coverage);
    Show();
    Lighting& lighting = Stage::World().lighting;
    lighting.seen = m_mask;
    lighting.seenLow = low;
    lighting.seenSide = side;
}

void AdjusFogOfWar::Reveal(const SeenPlaces& seen) {
    m_goal.clear();
    for (int z = 0; z < m_cells; ++z)
        for (int x = 0; x < m_cells; ++x) {
            const Vec2 middle = m_low + (Vec2(x, z) + 0.5f) * (m_side / static_cast<float>(m_cells));
            m_goal.push_back(static_cast<std::uint8_t>(std::lround(seen.Visibility(middle) * 255)));
        }
}

void AdjusFogOfWar::LateUpdate(const FrameTime& time) {
    if (m_clear == m_goal) return;
    const int step = std::max(1, static_cast<int>(time.delta * 255));
    for (std::size_t i = 0; i < m_clear.size(); ++i)
        m_clear[i] = static_cast<std::uint8_t>(std::min<int>(m_clear[i] + step, m_goal[i]));
    Show();
}

void AdjusFogOfWar::Show() {
    m_mask->Update(0, 0, m_cells, m_cells, m_clear.data());
}
