#pragma once
#include <numeric>
#include <utility>
#include <vector>

#include "platform/Random.h"

/// Hands out the numbers from 0 up to but not including nSize in random order, each once before any comes
/// again.
class CRandom {
public:
    /// nSize is at least 1.
    explicit CRandom(int nSize) : listRandom(static_cast<std::size_t>(nSize)), m_nCurr(listRandom.size()) {
        std::iota(listRandom.begin(), listRandom.end(), 0);
    }

    int GetRandom() {
        if (m_nCurr == listRandom.size()) Shuffle();
        return listRandom.at(m_nCurr++);
    }

private:
    void Shuffle() {
        m_nCurr = 0;
        for (int i = static_cast<int>(listRandom.size()) - 1; i > 0; --i)
            std::swap(listRandom[static_cast<std::size_t>(i)],
                      listRandom[static_cast<std::size_t>(Random::Shared().Int(0, i + 1))]);
    }

    std::vector<int> listRandom;
    std::size_t m_nCurr;
};
