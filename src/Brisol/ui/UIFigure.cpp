#include "Brisol/ui/UIFigure.h"

#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "platform/scene3d/ModelView.h"

void UIFigure::Show(std::int32_t resId, float unitsPerMetre, float turned, float tilted) {
    const Widget* place = Owner()->Get<Widget>();
    if (!place || (resId == m_resId && m_view)) return;
    Clear();
    m_resId = resId;
    m_turned = turned;
    m_tilted = tilted;
    if (resId < 1) return;
    if (!m_view) m_view = SceneObject::Create("Figure", Owner())->Add<ModelView>();
    m_view->Owner()->SetLayer(Owner()->Layer(), true);
    m_view->SetPivot(place->Pivot());
    m_view->SetSize(place->Width(), place->Height());
    m_view->SetDepth(place->Depth() + 1);
    m_view->SetUnitsPerMetre(unitsPerMetre);
    static_cast<ResourcePtr&>(m_resource) =
        ResourceManagerFactory::LoadResource(static_cast<std::uint32_t>(resId), {this, &UIFigure::OnLoaded});
}

void UIFigure::OnLoaded(const ResourcePtr& resource) {
    if (resource != m_resource || m_figure || !m_view || !resource->IsLoaded()) return;
    m_figure = resource->Instantiate(&m_view->Floor());
    if (m_figure) m_figure->SetEuler({m_tilted, m_turned, 0});
}

void UIFigure::OnDrag(Vec2 delta) {
    constexpr float kDegreesPerUnit = 0.8f;
    Turn(std::remainder(m_turned - delta.x * kDegreesPerUnit, 360.0f));
}

void UIFigure::Turn(float degrees) {
    m_turned = degrees;
    if (m_figure) m_figure->SetEuler({m_tilted, m_turned, 0});
}

void UIFigure::Clear() {
    m_resId = 0;
    SceneObject::Destroy(std::exchange(m_figure, {}));
    ResourceManagerFactory::UnLoadResource(std::exchange(static_cast<ResourcePtr&>(m_resource), {}));
}
