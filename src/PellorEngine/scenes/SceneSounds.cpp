/*
 * Draws scene music at random from a list that shrinks with each piece and is refilled once empty;
 * the pause runs down only while nothing plays.
 */
#include "PellorEngine/scenes/SceneSounds.h"

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/GameSet.h"

void SceneSounds::Stop(bool bStop, bool bPlayNow) {
    m_stopped = bStop;
    if (bPlayNow) m_pause = 0;
}

void SceneSounds::Update(double seconds) {
    SoundManager& player = *SoundManager::GetInstance();
    if (m_sounds.empty() || m_stopped || player.IsPlaying(m_handle)) return;
    m_pause -= seconds;
    if (m_pause > 0) return;
    // Right after a refill the piece just heard can be drawn again.
    if (m_left.empty()) m_left = m_sounds;
    GameSet::Reseed();
    Random& random = GameSet::random;
    const auto next = m_left.begin() + random.Int(0, static_cast<int>(m_left.size()));
    m_handle = player.PlaySound(*next, SoundGroup::eSG_BG);
    m_left.erase(next);
    m_pause = random.Float(GlobleConfig::s_fIntervalRandomMin, GlobleConfig::s_fIntervalRandomMax);
}
