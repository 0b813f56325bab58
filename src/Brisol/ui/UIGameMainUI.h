#pragma once
#include <string>
#include <vector>

#include "platform/Component.h"

/// On the root of the interface, or of a window: fills the regions of the screen with copies of the templates
/// that the design names for them. The canvas fits the whole to the screen.
class UIGameMainUI : public Component {
public:
    struct CustomUIObject {
        Ref<SceneObject> ObjPrefab;
        std::string ObjName;  // of the copy
        void Fields(FieldVisitor& v);
    };
    struct CustomUIMain {
        Ref<SceneObject> m_ParentObj;
        std::vector<CustomUIObject> m_ChildUI;
        void Fields(FieldVisitor& v);
    };

    /// The windows are there: from m_ModuleUI to m_CenterUI.
    void FillRegions();
    void Fields(FieldVisitor& v) override;

private:
    std::vector<CustomUIMain> m_ModuleUI, m_RightBottomUI, m_LeftBottomUI, m_LeftTopUI, m_RightTopUI,
        m_BottomUI, m_TopUI, m_AllTipsUI, m_MainUI, m_CenterUI;
};
