#pragma once
#include "Brisol/config/BatchDel.h"

/// What the batch-delete window offers before a player has chosen.
struct Cfg_BatchDel {
    static const Sections<Cfg_BatchDel> kSections;

    BatchDel_ZhuZao m_BatchDel_ZhuZao;
    BatchDel_DanYao m_BatchDel_DanYao;
    BatchDel_CommonQuality m_BatchDel_CommonQuality;  // for forging materials and pills alike
};
