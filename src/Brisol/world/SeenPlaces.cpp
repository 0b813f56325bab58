/*
 * Keeps a grid of cells over the map and marks those the player has come near. Enter must come
 * first: it sizes the grid and reads back what was kept. LookAround marks cells and writes the
 * whole grid out when one is new, and IsSeen and Visibility read it.
 */
#include "Brisol/world/SeenPlaces.h"

#include "Brisol/player/AutoSceneDataInfo.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "platform/io/Preferences.h"

namespace {

/// Other numbers for another map, so that one that was made anew is unknown again.
std::uint32_t Fingerprint(const SavedMapInfo& map) {
    std::uint32_t hash = 2166136261u;
    const auto add = [&hash](std::int32_t value) {
        hash = (hash ^ static_cast<std::uint32_t>(value)) * 16777619u;
    };
    for (const std::int32_t cell : map.m_map.cells) add(cell);
    for (const RecoverData::Room& room : map.Recover2DData.SavedRooms)
        for (const std::int32_t value : {room.x, room.y, room.width, room.height}) add(value);
    return hash;
}

constexpr std::string_view kDigits = "0123456789abcdef";

}  // namespace

void SeenPlaces::Enter(const AutoSceneData& map, float size) {
    m_side = static_cast<int>(std::ceil(size / kCell));
    m_cells.assign(static_cast<std::size_t>(m_side * m_side), false);
    // The name holds no fingerprint, so a remade map writes over the text of the old one.
    m_name =
        "Seen_" + std::to_string(GameMain::m_GameMainPlayer->GetDBid()) + "_" + std::to_string(map.m_nMapID);
    m_map = std::to_string(Fingerprint(map.m_savedMapInfo)) + ":";
    const std::string kept = Preferences::Get().GetText(m_name);
    if (!kept.starts_with(m_map)) return;
    for (std::size_t i = 0; i < m_cells.size() && m_map.size() + i / 4 < kept.size(); ++i) {
        const std::size_t digit = kDigits.find(kept[m_map.size() + i / 4]);
        // Four cells to a digit, the lowest bit first: cells 1, 0, 1, 1 are 1 + 4 + 8 = 13, kept
        // as d. A wrong digit leaves its cells unseen.
        m_cells[i] = digit != std::string_view::npos && (digit >> i % 4 & 1);
    }
}

void SeenPlaces::Keep() const {
    std::string text = m_map;
    for (std::size_t i = 0; i < m_cells.size(); i += 4) {
        std::size_t digit = 0;
        for (std::size_t bit = 0; bit < 4 && i + bit < m_cells.size(); ++bit)
            digit |= std::size_t{m_cells[i + bit]} << bit;
        text += kDigits[digit];
    }
    Preferences::Get().SetText(m_name, text);
}

bool SeenPlaces::LookAround(Vec2 place) {
    const Vec2 low = ToCells(place - kSight), high = ToCells(place + kSight);
    bool isNew = false;
    for (int z = std::max(0, static_cast<int>(low.y)); z < std::min(m_side, static_cast<int>(high.y) + 1);
         ++z)
        for (int x = std::max(0, static_cast<int>(low.x)); x < std::min(m_side, static_cast<int>(high.x) + 1);
             ++x) {
            // A cell counts by its middle, so one that the circle only touches stays unseen.
            const float distance = glm::distance(Vec2(x, z) + 0.5f, ToCells(place)) * kCell;
            if (At(x, z) || distance > kSight) continue;
            m_cells[static_cast<std::size_t>(z * m_side + x)] = isNew = true;
        }
    if (isNew) Keep();
    return isNew;
}

bool SeenPlaces::IsSeen(Vec2 place) const {
    // Rounded down first, as the cast goes towards zero and would take -0.5 for cell 0.
    const Vec2 cell = glm::floor(ToCells(place));
    return At(static_cast<int>(cell.x), static_cast<int>(cell.y));
}

float SeenPlaces::Visibility(Vec2 place) const {
    // Shifted by half a cell, so that whole numbers are the middles of cells: halfway between a
    // seen and an unseen one in a row gives 0.5.
    const Vec2 cells = ToCells(place) - 0.5f, low = glm::floor(cells), part = cells - low;
    const int x = static_cast<int>(low.x), z = static_cast<int>(low.y);
    const auto at = [this](int column, int row) { return At(column, row) ? 1.0f : 0.0f; };
    return glm::mix(glm::mix(at(x, z), at(x + 1, z), part.x),
                    glm::mix(at(x, z + 1), at(x + 1, z + 1), part.x), part.y);
}
