#include "Brisol/world/PhotoStage.h"

#include "Brisol/ui/UIFigure.h"
#include "Brisol/world/Creatures.h"
#include "platform/ui/Widget.h"

namespace {
std::map<PhotoStageIndex, PhotoStage>& Stages() {
    static auto& s_stages = *new std::map<PhotoStageIndex, PhotoStage>;  // the windows end first
    return s_stages;
}
}  // namespace

PhotoStage& PhotoStage::Create(PhotoStageIndex uIndex) {
    Stages().erase(uIndex);
    return Stages()[uIndex];
}

PhotoStage* PhotoStage::Get(PhotoStageIndex uIndex) {
    const auto found = Stages().find(uIndex);
    return found == Stages().end() ? nullptr : &found->second;
}

void PhotoStage::DeleteAllPhoto() {
    Stages().clear();
}

bool PhotoStage::AddObjectToStage(std::int64_t uHandle, std::int32_t uPos, SceneObject& PhotoParentObj) {
    CBiology* creature = Creatures::Instance()->FindBiology(uHandle);
    const Widget* place = PhotoParentObj.Get<Widget>();
    if (!creature || !place || m_dicStageObject.contains(uHandle)) return false;
    constexpr float kLooksAtPlayer = 180, kFilled = 0.9f;  // of the widget's height
    const auto angle = m_mapCurStageObjectRotate.try_emplace(uPos, kLooksAtPlayer).first->second;
    const float height = std::max(creature->GetFigure().Height(), 0.1f);
    PhotoParentObj.GetOrAdd<UIFigure>()->Show(creature->GetFigure().ResID(),
                                              kFilled * static_cast<float>(place->Height()) / height, angle);
    m_dicStageObject[uHandle] = {uPos, &PhotoParentObj};
    return true;
}

void PhotoStage::RemoveObjectFromStage(std::int64_t uHandle) {
    const auto found = m_dicStageObject.find(uHandle);
    if (found == m_dicStageObject.end()) return;
    if (SceneObject* parent = found->second.m_PhotoParent.Get()) parent->GetOrAdd<UIFigure>()->Show(0, 1);
    m_dicStageObject.erase(found);
}

void PhotoStage::RemoveAllObjectFromStage() {
    while (!m_dicStageObject.empty()) RemoveObjectFromStage(m_dicStageObject.begin()->first);
}

void PhotoStage::SetObjectAngle(std::int32_t uPos, float fAngle) {
    m_mapCurStageObjectRotate[uPos] = fAngle;
    for (const auto& [uid, object] : m_dicStageObject)
        if (object.m_nPos == uPos && object.m_PhotoParent)
            object.m_PhotoParent->GetOrAdd<UIFigure>()->Turn(fAngle);
}
