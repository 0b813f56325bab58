#pragma once
#include "ImitatorLib/BiologyObjectHelper.h"

class CBiology;

/// What a creature tells the movement actions of its model, which move it over the ground in turn. Made when
/// it is first asked for; a new model is taken by PrepareFsmData.
BiologyObjectHelper& GetBiologyObjectHelper(CBiology& creature);

/// A model has come: its own state machine, or the one of its kind, hears of each clip that begins.
void PrepareFsmData(CBiology& creature);
