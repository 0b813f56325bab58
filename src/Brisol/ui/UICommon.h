#pragma once
#include <string>
#include <string_view>

#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/ui/eAtlasShowType.h"
#include "platform/Format.h"
#include "platform/Math.h"
#include "platform/SceneObject.h"

class Button;
class CHero;
class CItemSkill;
class Label;
class Sprite;
struct SCharItem;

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

/// The pair of colours for what there is enough of, and too little.
enum class eMeetTextColorType {
    eType_Default,  // the label's own
    eType_MeetSet1,
    eType_MeetSet2,
    eType_Max,
};

/// How an icon cell shows its item or hero: UICommon::SetItemBaseIcon(cell, id, {.nCount = 5, .eCount =
/// IconLook::Count::Number}).
struct IconLook {
    enum class Count {
        None,
        Number,  // "5"
        Times,   // "X5"
        Held,    // "3/5", in the colour that tells whether the player has enough
    };
    std::int32_t nQuality = 0;  // 0: the item's own
    std::int64_t nCount = 0;
    Count eCount = Count::None;
    eMeetTextColorType eMeetColorType = eMeetTextColorType::eType_MeetSet1;
    bool bShowItemName = false, bShowItemLv = false, bShowItemReqLv = false;
    bool bShowGray = false;
    bool bEffect = false;  // glows, as items of quality 4 and above always do
    bool bLocked = false, bSelected = false, bActive = false, bFight = false;
    bool bShowAdd = false;  // a plus where there is nothing to show
    // Of pictures by name only.
    eAtlasShowType eShowAtlasType = eAtlasShowType::eShowType_Item;
    bool bShowPlusSymbol = false;   // "+5"
    bool bShowMinusNumber = false;  // also 0 and less, in the colour of what is missing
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
    /// A text in the colour of a quality.
    static void SetQualityText(Label* label, const std::string& text, std::int32_t quality);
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
    /// A button that would refuse looks switched off, and still says why when it is pressed. `sprite` is its
    /// picture otherwise.
    static void ShowReady(Button* button, bool ready, const std::string& sprite = "button_main");

    /// Plays the object's own short motion from its start.
    static void PlayAnimation(SceneObject* object);
    /// Scrolls the list that an object lies in to its start, or by so much from there but not past its end.
    static void ResetPosition_ScrollViewInParent(SceneObject* object);
    static void SetScrollViewPos(SceneObject* object, std::int32_t x, std::int32_t y);
    /// To its start, and back into the plane of its window if that is asked for.
    static void SetScrollViewInitPos(SceneObject* object, bool resetZ);
    /// As many rows of a list: those that hold a T below the source or among its children, then copies of the
    /// model. See FillList for rows with widgets.
    template <typename T>
    static std::vector<T*> FillingComponents(const SceneObject& source, std::int32_t count,
                                             SceneObject* parent, const SceneObject& model,
                                             bool inactiveToo) {
        return Fill(source.AllBelow<T>(inactiveToo), count, parent, model);
    }
    template <typename T>
    static std::vector<T*> FillingComponentsExcludedChild(const SceneObject& source, std::int32_t count,
                                                          SceneObject* parent, const SceneObject& model) {
        std::vector<T*> rows;
        for (std::size_t i = 0; i < source.ChildCount(); ++i) {
            source.Child(i)->SetActive(false);
            if (T* row = source.Child(i)->Get<T>()) rows.push_back(row);
        }
        return Fill(std::move(rows), count, parent, model);
    }
    /// Shows the first children and hides the others; nothing when there are fewer.
    static void ShowListNum(SceneObject* list, std::int32_t count);

    // Icon cells. Their parts have the same names in all windows ("base_icon", "base_cnt" ...).

    static void SetItemBaseIcon(SceneObject* cell, std::int32_t itemId, const IconLook& look = {});
    /// With its own quality and count; what never shares a place shows no count.
    static void SetItemBaseIcon(SceneObject* cell, const SCharItem& item, IconLook look = {});
    /// For what is no item: a picture by its name.
    static void SetItemBaseIcon(SceneObject* cell, const std::string& icon, const IconLook& look = {});
    /// "3/5" in the words of the text table. `realCount` is what there is of it, unless the bag counts.
    static void SetItemBaseIcon2(SceneObject* cell, std::int32_t itemId, std::int64_t needCount,
                                 std::int64_t realCount, bool bShowBagCount, const IconLook& look = {});
    static void SetHeroBaseIcon(SceneObject* cell, std::int32_t heroId, std::int32_t level,
                                const IconLook& look = {});
    static void SetHeroBaseIcon(SceneObject* cell, const CHero& hero, IconLook look = {});
    /// An empty cell, with or without its frame; for items and heroes.
    static void ClearItemIcon(SceneObject* cell, bool retainBack = false, bool showAdd = false);
    /// Darkens the icon, and the frame too unless `onlyIcon`.
    static void SetIconEnable(SceneObject* cell, bool enable, bool onlyIcon = false);
    static void ClearItemIconEffect(SceneObject* cell);
    /// Only the item's picture, outside of a cell.
    static void SetUISpriteIcon(Sprite* sprite, std::int32_t itemId);
    static void SetItemSelect(SceneObject* cell, bool selected);
    static void SetItemActive(SceneObject* cell, bool active);
    /// Colours the level that a piece needs by whether it is reached.
    static void SetItemReqLv(SceneObject* cell, bool reached);
    /// The colour for what a player has enough of, or too little.
    static void SetTextColor(Label* label, bool met,
                             eMeetTextColorType type = eMeetTextColorType::eType_MeetSet1);
    /// What the player has of an item; some ids stand for money, points and the like.
    static std::int64_t GetItemCount(std::int32_t itemId);
    static std::string GetItemCountString(std::int32_t itemId);
    static bool CheckNeed(std::int32_t itemId, std::int64_t need);

    /// Where the mouse is on a screen whose middle is at x, y.
    static Vec3 MouseFollow(std::int32_t x, std::int32_t y, std::int32_t z);
    /// The scale of an effect that was made for a screen of that size: smaller on a less stretched one.
    static float GetEffectScaleValue(float scale, float baseWidth, float baseHeight);
    /// The damage of a skill against heroes.
    static std::int32_t GetBaseHarm(const CItemSkill* skill, std::int32_t level);

private:
    template <typename T>
    static std::vector<T*> Fill(std::vector<T*> rows, std::int32_t count, SceneObject* parent,
                                const SceneObject& model) {
        for (T* row : rows) row->Owner()->SetActive(false);
        rows.resize(static_cast<std::size_t>(std::max(count, 0)));
        for (T*& row : rows) {
            if (!row) row = SceneObject::AddChild(parent, model)->template GetOrAdd<T>();
            row->Owner()->SetActive(true);
        }
        return rows;
    }
};
