#pragma once
#include "Brisol/items/WQ_GameMain_StoragePackUI.h"
#include "Brisol/ui/Logic.h"

class WQ_GameMain_StoragePackLogic
    : public LogicOf<WQ_GameMain_StoragePackLogic, WQ_GameMain_StoragePackUI, eUI_WQ_GameMain_StoragePack> {};
