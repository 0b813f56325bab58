/*
 * Hands the region lists to a field visitor and, in FillRegions, copies each template below its
 * parent, region by region from m_ModuleUI to m_CenterUI.
 */
#include "Brisol/ui/UIGameMainUI.h"

#include "platform/SceneObject.h"

void UIGameMainUI::CustomUIObject::Fields(FieldVisitor& v) {
    v("ObjPrefab", ObjPrefab);
    v("ObjName", ObjName);
}

void UIGameMainUI::CustomUIMain::Fields(FieldVisitor& v) {
    v("m_ParentObj", m_ParentObj);
    v("m_ChildUI", m_ChildUI);
}

void UIGameMainUI::Fields(FieldVisitor& v) {
    v("m_ModuleUI", m_ModuleUI);
    v("m_RightBottomUI", m_RightBottomUI);
    v("m_LeftBottomUI", m_LeftBottomUI);
    v("m_LeftTopUI", m_LeftTopUI);
    v("m_RightTopUI", m_RightTopUI);
    v("m_BottomUI", m_BottomUI);
    v("m_TopUI", m_TopUI);
    v("m_AllTipsUI", m_AllTipsUI);
    v("m_MainUI", m_MainUI);
    v("m_CenterUI", m_CenterUI);
}

// Each call adds new copies, since earlier ones are neither looked for nor removed: a parent with
// 3 templates has 6 more children after two calls.
void UIGameMainUI::FillRegions() {
    for (const auto* region : {&m_ModuleUI, &m_RightBottomUI, &m_LeftBottomUI, &m_LeftTopUI, &m_RightTopUI,
                               &m_BottomUI, &m_TopUI, &m_AllTipsUI, &m_MainUI, &m_CenterUI})
        for (const CustomUIMain& main : *region)
            for (const CustomUIObject& child : main.m_ChildUI) {
                // An entry without a parent or a template is left out, and the rest go on.
                if (!main.m_ParentObj || !child.ObjPrefab) continue;
                SceneObject* copy = SceneObject::AddChild(&*main.m_ParentObj, *child.ObjPrefab);
                copy->SetName(child.ObjName);
                copy->SetPosition(child.ObjPrefab->Position());
                copy->SetActive(true);  // the template itself isn't seen
            }
}
