#include "Brisol/ui/CloseTopWindow.h"

#include "platform/SceneObject.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"

void CloseTopWindow() {
    const SceneObject* last = nullptr;
    for (const Button* button : Canvas::Get().Root().AllBelow<Button>()) {
        const SceneObject* object = button->Owner();
        const std::string& name = object->Name();
        const bool closes =
            name.find("Close") != std::string::npos || name == "btn_Return" || name == "Button_No";
        if (closes && button->Enabled() && Finger::PickedAt(*object) == object) last = object;
    }
    if (!last) return;
    UIInput& input = Canvas::Get().Input();
    const Vec2 middle = Finger::MiddleOf(*last);
    input.PointerDown(UIInput::kMouse, middle);
    input.PointerUp(UIInput::kMouse, middle);
}
