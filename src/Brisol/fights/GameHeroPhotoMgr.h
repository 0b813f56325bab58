#pragma once
#include "Brisol/ui/PhotoRegistry.h"

class PhotoFighter;

/// The heroes who fight in the battle's window, on both sides, by their only-ids.
class GameHeroPhotoMgr : public PhotoRegistry<GameHeroPhotoMgr, PhotoFighter> {};
