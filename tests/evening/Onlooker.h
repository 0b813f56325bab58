#pragma once
#include <cstdint>
#include <map>
#include <string>

#include "platform/Math.h"

class CBiology;
class PhotoFighter;

/// Sees the world and its battles as a player does, and tells what nobody would believe: somebody lies on his
/// nose or hangs in the air, slides instead of walking, turns his back to whom he talks to, has his name at
/// his knees, or is struck while the number rises over another one. Nor would one believe a health bar or a
/// quest's mark that isn't true. Bodies are told by their bones, not by what the game says of them.
class Onlooker {
public:
    /// After each frame. What is wrong, and has been for a while; empty for nothing.
    std::string Look();

    struct Body;

private:
    void LookAt(CBiology& creature);
    void LookAtWay(CBiology& creature, const std::string& name, const Body& body);
    void LookAtMarks(const CBiology& creature, const std::string& name, const Body& body);
    /// Its health, and the mark of who has to do with a quest.
    void LookAtSigns(CBiology& creature, const std::string& name);
    void LookAtBattle();
    void LookAt(const PhotoFighter& fighter);
    /// Who stands in his place looks at theirs, who has run up to somebody at him.
    bool FacesFoe(const PhotoFighter& fighter, const Body& body) const;
    /// Below the battle.
    void LookAtPortraits();
    /// Every movement takes a moment to become another one.
    void Doubt(const std::string& who, const std::string& what, double moment = 1);

    std::map<std::int64_t, Vec2> m_places, m_placesBefore;   // of creatures, in this frame and the last one
    std::map<std::int64_t, std::int64_t> m_health;           // of fighters
    std::map<std::int64_t, Vec2> m_homes;                    // on the canvas, as the battle began
    std::map<std::string, std::string> m_portraits;          // as the battle began
    std::map<std::string, double> m_doubts, m_doubtsBefore;  // and for how many seconds
    double m_seconds = 0;                                    // of the game, since the last frame
    std::string m_fault;
};
