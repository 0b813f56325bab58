#pragma once
#include "platform/Math.h"

class CBiology;
class Figure;

/// Degrees by which somebody leans: on maps that are one painted picture an upright body would be seen from
/// above. All but the player lean there, whichever way they look, until they lie on the ground. On other maps
/// it is 0.
float RotateInWorld(const CBiology& creature);
/// So many metres up from the feet, along a body that leans.
Vec3 UpAlong(float lean, float metres);
/// What is seen of it leans. What lies at its feet stays on the ground.
void Lean(Figure& figure, float lean);
