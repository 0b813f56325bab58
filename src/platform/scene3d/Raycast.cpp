#include "platform/scene3d/Raycast.h"

void Solid::OnEnable() {}
void Solid::OnDisable() {}
void Solid::Fields(FieldVisitor& v) {
    v("shape", shape);
    v("center", center);
    v("size", size);
}
