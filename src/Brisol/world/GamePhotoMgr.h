#pragma once
#include "Brisol/ui/PhotoRegistry.h"

class UIFigure;

/// The pictures on the stages, by the ids of the creatures that they show.
class GamePhotoMgr : public PhotoRegistry<GamePhotoMgr, UIFigure> {};
