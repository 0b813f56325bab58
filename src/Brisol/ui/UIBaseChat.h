#pragma once
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"
#include "platform/SceneObject.h"

class UIBaseInput;

/// What chat panels share: the text field, expressions ("/e012") within messages, and a message area that
/// follows its newest line.
class UIBaseChat : public Component {
public:
    int m_offsetX = 0;  // taken off the place of every expression
    Ref<UIBaseInput> m_chatInput;
    Ref<SceneObject> m_chatItem;  // the model of a message
    Ref<SceneObject> m_chatArea;  // the scroll view with its panel

    virtual void OnSubmit() {}
    virtual void ShowExpression(std::string_view /*message*/) {}
    virtual void ShowExpression(std::string_view /*name*/, std::string_view /*time*/,
                                std::string_view /*content*/) {}
    virtual void SetOffset() {}

    /// Gives the text field the focus, except right after it was cleared: the tap that sent a message would
    /// open the keyboard again.
    void SetSelect();

    void OnStart() override { SetOffset(); }
    void Fields(FieldVisitor& v) override;

protected:
    void ClearInput();
    /// Breaks a message into lineList and makes room for its expressions.
    void CalculateExpressionPos(std::string& text);
    /// Scrolls to the end once new messages are laid out. Start it with StartRoutine.
    Routine UpdateBounds();

    struct Expression {
        float x;  // in the line
        int line;
        int id;
    };
    std::vector<std::string> lineList;
    std::vector<Expression> eList;  // these two grow until the panel clears them
    std::set<int> expInLine;        // the lines that have a code

private:
    double lastFrame = 0;
};
