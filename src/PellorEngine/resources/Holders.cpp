/*
 * Registers the holders and the mesh cooking components with the component system; a new holder
 * class needs its own line in RegisterHolders as well as its declaration.
 */
#include "PellorEngine/resources/Holders.h"

#include "ImitatorLib/CookData.h"
#include "platform/SceneObject.h"

void RegisterHolders() {
    RegisterComponent<Texture2DHolder>();
    RegisterComponent<MaterialHolder>();
    RegisterComponent<StringHolder>();
    RegisterComponent<IndexHolder>();
    RegisterComponent<AnimationClipHolder>();
    RegisterComponent<AnimatorControllerHolder>();
    RegisterComponent<NavMeshDataHolder>();
    RegisterComponent<StateMachinesHolder>();
    RegisterComponent<ImitatorLib::MeshCookingData>();
    RegisterComponent<ImitatorLib::MeshCookingDataHolder>();
}
