#pragma once
#include "Brisol/ui/PhotoRegistry.h"

class PhotoFighter;

/// The monsters who fight in the battle's window, by their only-ids.
class GameMonsterPhotoMgr : public PhotoRegistry<GameMonsterPhotoMgr, PhotoFighter> {};
