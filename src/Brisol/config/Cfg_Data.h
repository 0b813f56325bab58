#pragma once
#include "Brisol/config/Cfg_BabelTower.h"
#include "Brisol/config/Cfg_BatchDel.h"
#include "Brisol/config/Cfg_General.h"
#include "Brisol/config/Cfg_Growth.h"
#include "Brisol/config/Cfg_Heroes.h"
#include "Brisol/config/Cfg_Offers.h"
#include "Brisol/config/Cfg_Welfare.h"
#include "Brisol/config/Cfg_World.h"

/// The common settings: switches, prices, limits and lists of items of many windows and rules.
class Cfg_Data : public Settings<Cfg_Data, Cfg_General, Cfg_Growth, Cfg_Heroes, Cfg_World, Cfg_Welfare,
                                 Cfg_Offers, Cfg_BabelTower, Cfg_BatchDel> {
public:
    static constexpr std::string_view kFile = "common.xml";
};
