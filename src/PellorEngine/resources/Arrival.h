#pragma once
#include <algorithm>

#include "PellorEngine/resources/Resource.h"

/// How far several resources have come.
class Arrival {
public:
    void Add(const Resource& resource) {
        ++m_count;
        m_isOver &= !resource.IsLoading();
        m_here += resource.IsLoading() ? resource.GetDownLoadProcess() : 1;
    }
    /// 1 once none is on its way any more, less before.
    float Share() const {
        constexpr float kAlmost = 0.999f;  // sums of parts aren't exact
        return m_isOver ? 1 : std::min(m_here / m_count, kAlmost);
    }

private:
    float m_count = 0, m_here = 0;
    bool m_isOver = true;
};
