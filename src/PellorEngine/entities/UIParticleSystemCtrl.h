#pragma once
#include "platform/Component.h"

/// On particles in a window. Particles know the place and the size of their object by themselves; object
/// files may name it all the same.
class UIParticleSystemCtrl : public Component {};
