#pragma once
#include <string>
#include <string_view>

#include "Brisol/tables/CString_clientTable.h"
#include "platform/Format.h"
#include "platform/Math.h"

class Button;
class CItemSkill;
class SceneObject;

/// How the title of a button looks while it can be pressed and while it can't.
enum class eButtonColorType {
    eType_MainBtn,
    eType_Button1,
    eType_NormalBtn,
    eType_YellowBtn,
    eType_SettingCheck,
    eType_SubPageBtn1,
    eType_ToggleBtn,
    eType_GrayBtn,
    eType_ButonMax,
};

/// Small things that windows do to their widgets. Widgets and parts that a design lacks are skipped.
class UICommon {
public:
    /// A text of the client with its placeholders filled.
    template <typename... T>
    static std::string GetString(eString_client_EnumType id, const T&... values) {
        const std::string& text = CString_clientTable::GetString(id);
        return sizeof...(T) > 0 ? FormatText(text, values...) : text;
    }
    /// Colour markup for a quality, to put in front of a text.
    static std::string QualityColorString(std::int32_t quality);
    /// "name: +5" in one of two colours ("00FF00"), by the sign; empty for 0.
    static std::string GetShowIntSymbol(std::int32_t value, std::string_view name, std::string_view plusColor,
                                        std::string_view minusColor);
    /// The web address of the first link in a marked-up text; empty unless it is http or https.
    static std::string AnalyzeURLFromUILabel(std::string_view text);

    /// The red dot and the lock beside a button's picture.
    static void ShowAlert(SceneObject* button, bool show);
    static void ShowBtnLock(SceneObject* button, bool show);
    /// The red dot on any other widget.
    static void ShowAlertEx(SceneObject* object, bool show);

    /// Colours the title of a button; those of sub-pages also stop taking presses.
    static void SetButtonColor(SceneObject* button, bool enabled, eButtonColorType type);
    static void SetSubBtnEnable(SceneObject* object, bool enable);
    /// One colour for every state of the button.
    static void ShowBtnColor(Button* button, Color color);
    static void SetButtonPicBg(SceneObject* button, const std::string& sprite, const std::string& disabled);

    /// Plays the object's own short motion from its start.
    static void PlayAnimation(SceneObject* object);
    /// Scrolls the list that an object lies in to its start, or by so much from there.
    static void ResetPosition_ScrollViewInParent(SceneObject* object);
    static void SetScrollViewPos(SceneObject* object, std::int32_t x, std::int32_t y);
    /// Shows the first children and hides the others; nothing when there are fewer.
    static void ShowListNum(SceneObject* list, std::int32_t count);

    /// The scale of an effect that was made for a screen of that size: smaller on a less stretched one.
    static float GetEffectScaleValue(float scale, float baseWidth, float baseHeight);
    /// The damage of a skill against heroes.
    static std::int32_t GetBaseHarm(const CItemSkill* skill, std::int32_t level);
};
