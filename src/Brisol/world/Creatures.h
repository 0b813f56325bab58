#pragma once
#include <memory>
#include <vector>

#include "Brisol/world/CBiology.h"

struct Ray;

/// All creatures of the present scene, the local player's body among them. They go with the scene, and run
/// in each frame of GameMain. A new kind derives from CBiology; what the server names on a map comes here
/// through MapPoints, which asks each kind for its creatures.
///     CNpc& npc = Creatures::Instance()->Add(std::make_unique<CNpc>(uid));
///     npc.Walk().Warp({24, 13.4f});
class Creatures {
public:
    static Creatures* Instance();

    /// Configures it. One of the same id goes.
    template <typename T>
    T& Add(std::unique_ptr<T> creature) {
        T& added = *creature;
        Enter(std::move(creature));
        return added;
    }
    /// What the server names by its class: players by the number of the character, and with a model of their
    /// own, people and monsters by that of their table. Null, with a line in the log, for what nobody makes
    /// this way. It isn't in the scene yet.
    static std::unique_ptr<CBiology> CreateBiology(tEntity_Class kind, std::int64_t uid,
                                                   std::int32_t number = 0, std::int32_t nResID = 0);
    /// Null for an unknown id.
    CBiology* FindBiology(std::int64_t uid) const;
    /// The first one of that name, in any letter case.
    CBiology* FindBiologyByName(std::string_view name) const;
    /// It is gone at the end of the frame's updates; a creature may delete itself.
    void DeleteBiology(std::int64_t uid);
    /// Whom a finger means there, of those who live, or null. See Camera::RayAt.
    CBiology* Pick(const Ray& ray) const;
    const std::vector<std::unique_ptr<CBiology>>& All() const { return m_all; }
    /// An id for what only this client knows: negative, as the server's are positive.
    static std::int64_t NewId();

    void Update(const FrameTime& time);
    /// With `bNative` the players that only this client knows come along to the next map, unseen until
    /// GamePlayerMgr places them there.
    void Clean(bool bNative = false);

private:
    void Enter(std::unique_ptr<CBiology> creature);

    std::vector<std::unique_ptr<CBiology>> m_all;
    std::vector<std::unique_ptr<CBiology>> m_leaving;
};
