#pragma once
#include <cstdint>

class CNpc;

/// The people among the creatures of the scene.
class GameNpcMgr {
public:
    /// By the number in the table of people; null for somebody who isn't there.
    static CNpc* GetByNpcID(std::int32_t nNpcID);
};
