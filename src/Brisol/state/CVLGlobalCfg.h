#pragma once

/// Switches that shut input off as a whole.
struct CVLGlobalCfg {
    static inline bool bTest = false;
    static inline bool bUseNewNetwork = false;
    static inline bool bHeadoffInput = false;  // pointer and keys
    static inline bool bHeadoffUI = false;     // everything that happens to widgets
};
