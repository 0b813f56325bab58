#pragma once

/// Helpers and switches that all features share.
class LogicCommon {
public:
    /// Whether the alternate presentation is on: other texts, pictures and needs, as the server wishes.
    static inline bool m_bQuarn = false;
};
