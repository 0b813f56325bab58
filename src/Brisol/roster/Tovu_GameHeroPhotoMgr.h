#pragma once
#include "Brisol/ui/PhotoRegistry.h"

class UIFigure;

/// The figure in the heroes' tab, by the hero's only-id, while the tab is open.
class Tovu_GameHeroPhotoMgr : public PhotoRegistry<Tovu_GameHeroPhotoMgr, UIFigure> {};
