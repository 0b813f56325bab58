#pragma once
#include "Brisol/config/GreatMasterCfg.h"
#include "Brisol/messages/HeroMessages.h"
#include "server/Heroes.h"

/// What the levels of all the equipment give together.
class GreatMaster {
public:
    GreatMaster(const DictionaryView<std::uint16_t, GreatMasterCfg>& tiers, int total);

    SAllGreatMasterInfo Info() const;
    void AddTo(FightBonus& bonus, std::uint16_t profession) const;

private:
    const GreatMasterCfg *m_tier = nullptr,
                         *m_next = nullptr;  // none before the first and after the last one
    int m_total;
};
