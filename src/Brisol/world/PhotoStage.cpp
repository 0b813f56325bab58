/*
 * Shows creatures of the world as pictures on widgets, and lights them. Adding one gives the
 * widget a UIFigure, dresses the copy like the creature and registers it with GamePhotoMgr;
 * removing undoes this. Angles are kept by position and not by creature, so they outlast whoever
 * stands there. The manager reads the lighting once per update and hands it to every stage.
 */
#include "Brisol/world/PhotoStage.h"

#include "Brisol/state/GameData.h"
#include "Brisol/ui/UIFigure.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GamePhotoMgr.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Light.h"
#include "platform/scene3d/ModelView.h"
#include "platform/ui/Widget.h"

bool PhotoStage::AddObjectToStage(std::int64_t uHandle, std::int32_t uPos, SceneObject& PhotoParentObj) {
    CBiology* creature = Creatures::Instance()->FindBiology(uHandle);
    const Widget* place = PhotoParentObj.Get<Widget>();
    if (!creature || !place || m_dicStageObject.contains(uHandle)) return false;
    constexpr float kLooksAtPlayer = 180, kFilled = 0.9f;  // of the widget's height
    // An angle that SetObjectAngle has stored for this position is kept; 180 is entered only where
    // there is none yet.
    const auto angle = m_mapCurStageObjectRotate.try_emplace(uPos, kLooksAtPlayer).first->second;
    // The floor keeps the division below from zero. A widget 200 high and a creature 2 high give a
    // scale of 0.9 * 200 / 2 = 90; a creature of height 0 counts as 0.1 and gives 1800.
    const float height = std::max(creature->GetFigure().Height(), 0.1f);
    UIFigure* picture = PhotoParentObj.GetOrAdd<UIFigure>();
    picture->Show(creature->GetFigure().ResID(), kFilled * static_cast<float>(place->Height()) / height,
                  angle);
    if (BoneEntity* copy = picture->GetEntity()) creature->GetFigure().Wear().PutOn(*copy);
    GamePhotoMgr::GetInstance()->Add(uHandle, *picture);
    m_dicStageObject[uHandle] = {uPos, &PhotoParentObj};
    return true;
}

void PhotoStage::RemoveObjectFromStage(std::int64_t uHandle) {
    const auto found = m_dicStageObject.find(uHandle);
    if (found == m_dicStageObject.end()) return;
    // The widget may be gone before its creature is taken off. Then there is no picture to empty,
    // and only the entry is erased.
    if (SceneObject* parent = found->second.m_PhotoParent.Get()) {
        UIFigure* picture = parent->GetOrAdd<UIFigure>();
        picture->Show(0, 1);
        GamePhotoMgr::GetInstance()->RemovePhoto(picture);
    }
    m_dicStageObject.erase(found);
}

// Each removal erases its entry from the map, so this takes the first one again and again instead
// of iterating over what changes.
void PhotoStage::RemoveAllObjectFromStage() {
    while (!m_dicStageObject.empty()) RemoveObjectFromStage(m_dicStageObject.begin()->first);
}

void PhotoStage::SetObjectAngle(std::int32_t uPos, float fAngle) {
    m_mapCurStageObjectRotate[uPos] = fAngle;
    for (const auto& [uid, object] : m_dicStageObject)
        if (object.m_nPos == uPos && object.m_PhotoParent)
            object.m_PhotoParent->GetOrAdd<UIFigure>()->Turn(fAngle);
}

bool PhotoStage::IsDifLayerInObj(const SceneObject& obj) {
    bool differs = false;
    obj.Visit([&](SceneObject& one) { differs |= one.Layer() != obj.Layer(); }, true);
    return differs;
}

void PhotoStage::UpdatePhoto(const Lighting& lighting) {
    for (const auto& [uid, object] : m_dicStageObject) {
        SceneObject* parent = object.m_PhotoParent.Get();
        ModelView* view = parent ? parent->GetBelow<ModelView>(true) : nullptr;
        if (!view) continue;
        view->GetStage().lighting = lighting;
        if (IsDifLayerInObj(*view->Owner())) view->Owner()->SetLayer(view->Owner()->Layer(), true);
    }
}

PhotoStageManager* PhotoStageManager::GetInstrance() {
    static auto* const Inst = new PhotoStageManager;
    return Inst;
}

PhotoStage& PhotoStageManager::CreatePhotoStage(PhotoStageIndex uIndex) {
    // Erasing runs the old stage's destructor, which empties its widgets. References and pointers
    // to that stage are invalid from here on; those to the other stages stay good.
    m_mapGP.erase(uIndex);
    return m_mapGP[uIndex];
}

PhotoStage* PhotoStageManager::GetGamePhotoStage(PhotoStageIndex uIndex) {
    const auto found = m_mapGP.find(uIndex);
    return found == m_mapGP.end() ? nullptr : &found->second;
}

void PhotoStageManager::SingletonBeforeUpdate(const FrameTime&) {
    const GameData& data = *GameData::GetInstance();
    if (!data.m_GamePlayerCamera || !data.m_GamePlayerPointLight) return;
    SceneObject* const both[] = {data.m_GamePlayerCamera->Owner(), data.m_GamePlayerPointLight->Owner()};
    for (SceneObject* object : both) object->SetActive(true);
    Lighting lighting;
    data.m_GamePlayerPointLight->Shine(lighting);
    for (auto& [index, stage] : m_mapGP) stage.UpdatePhoto(lighting);
    for (SceneObject* object : both) object->SetActive(false);
}
