/*
 * Keeps each enabled visual in the list of the nearest stage above it, and has that stage's widget
 * drawn anew when the list fills or empties.
 */
#include "platform/scene3d/Stage.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/ModelView.h"

Stage& Stage::World() {
    static Stage* s_world = new Stage;
    return *s_world;
}

// `from` is the count before the change: 0 to 1 and 1 to 0 reach the widget, 1 to 2 doesn't.
void Stage::CountChanged(std::size_t from) {
    Widget* widget = (from == 0 || m_visuals.empty()) ? shownBy.Get() : nullptr;
    if (widget) widget->Changed();
}

void Visual::OnEnable() {
    ModelView* view = Owner()->GetAbove<ModelView>();
    m_stage = view ? &view->GetStage() : &Stage::World();
    m_stage->m_visuals.push_back(this);
    m_stage->CountChanged(m_stage->m_visuals.size() - 1);
}

void Visual::OnDisable() {
    if (Stage* stage = m_stage.Get()) {
        std::erase(stage->m_visuals, this);
        stage->CountChanged(stage->m_visuals.size() + 1);
    }
    m_stage = nullptr;
}

void Visual::OnParentChanged() {
    if (!Running()) return;
    Visual::OnDisable();
    Visual::OnEnable();
}
