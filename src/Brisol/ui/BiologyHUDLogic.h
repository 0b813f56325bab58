#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/SceneObject.h"

class Camera;
struct UISceneCreatureChatCtrl;
struct UISceneCreatureNameCtrl;
struct UISceneCreatureStateCtrl;

/// What one sees over a creature's head: its name, with a title, the mark of a quest or the sign of a fight
/// above it, and its health below. It is a copy of the window "BiologyHUD" and lies below all other windows.
/// Copies are dear, so whoever leaves gives theirs back for the next one.
class BiologyHUDLogic : public Component {
public:
    using CopiedAnew = void;

    /// Null in programs without that window.
    static BiologyHUDLogic* CreateBiologyHUD();
    /// Gives one back; none does no harm.
    static void Remove(Ref<BiologyHUDLogic> display);
    /// So many wait for those who come, at least.
    static void MakeInAdvance(std::size_t count);
    /// Destroys those that wait.
    static void UnInitLogic();

    Vec3 head{0};  // the place above it, in the world
    static constexpr int kNameHeight = 10;
    int nameHeight = kNameHeight;  // above that place, in units of the canvas
    bool isShown = true;           // as long as the camera sees the place
    bool bHideAll = false;         // nothing of it is seen, whatever else is asked for

    void ChangeCreatureName(const std::string& name, Color color);
    /// In the colour of the one before.
    void ChangeCreatureName(const std::string& name) { ChangeCreatureName(name, m_nameColor); }
    /// Of the name, until it has another one. As text it is the mark of a colour, such as "[FF0000]".
    void SetNameColor(Color color);
    void SetNameColor(std::string_view color);
    void IsShowName(bool bShow);
    /// An empty one takes it away. One that has been painted is shown as that picture.
    void CreateTitle(const std::string& title);
    /// The mark of who has to do with a quest, a picture, in the same place; without one it is taken away.
    void CreateTaskTitle(const std::string& sprite) { SetBattleIcon(sprite); }
    /// It stays, unseen.
    void HideTitle(bool bHide);
    /// The sign of its side on a battlefield, a picture; without one it is taken away. It has the place of
    /// the title.
    void SetBattleIcon(const std::string& sprite);
    /// In place of the name and of the sign above it.
    void SetShowFightIcon(bool bShow);
    /// The bar below the name; `share` is between 0 and 1.
    void ShowState(bool bShow);
    bool IsShowState() const;
    void UpdateHPInfo(float share);
    /// Of the name, until it has another one.
    void SetNameScale(int fontSize);
    /// The bar takes touches. Others let them through to whoever stands behind it.
    void RegisterAllEventNotify();
    /// Whom it serves, below its name.
    void CreateMasterName(const std::string& name, Color color);
    /// Whose captive it is, and whose pet; the kind is that of the menu for them.
    void SetSlaveMenu(int nKind, std::uint32_t nSlaveID, std::uint32_t nMasterID);
    void SetPetMenu(int nKind, std::uint64_t nPetID);
    /// The bar's colour.
    void SetMainPlayerStatePicBg(bool bMainPlayer, bool bMonster);
    /// What it says, for some seconds.
    void SetCreatureChat(const std::string& text);

    /// One sees its name at that place of the canvas.
    bool IsNameAt(Vec2 place) const;

    void LateUpdate(const FrameTime& time) override;

private:
    /// As new.
    void Reuse();
    void EventNotify_StateClick(SceneObject* bar);
    /// The mark or sign above the name, if there is one and nothing stands in its place.
    void ShowMark();
    /// The nearer the camera is, the higher the name stands above the head.
    void UpdateShowPos(const Camera& camera);
    /// Titles and signs stand as high above the name as they need.
    void UpdateTitlePos();

    Ref<SceneObject> m_display;
    Ref<UISceneCreatureNameCtrl> m_name;
    Ref<UISceneCreatureStateCtrl> m_state;
    Ref<UISceneCreatureChatCtrl> m_chat;
    int m_nameSize = 0;  // before SetNameScale
    Color m_nameColor{};
    bool m_hasMark = false, m_showsFight = false;
    std::uint32_t m_slaveID = 0, m_masterID = 0;
    std::uint64_t m_petID = 0;
};
