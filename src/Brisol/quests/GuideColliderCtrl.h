#pragma once
#include "Brisol/world/SceneTriggers.h"
#include "platform/SceneObject.h"

class GuideColliderList;

/// A mark in a scene that shows beginners the way: it goes once the player has been there, or when its quest
/// is over. In a scene's object tree:
///     <object name="First"><GuideColliderCtrl size="3 3" quest="3000" state="1" effect="10426"/></object>
/// Marks below a GuideColliderList come one after the other.
class GuideColliderCtrl : public TriggerArea {
public:
    std::int32_t m_QuestID = 0, m_QuestState = 0;  // 0: it belongs to no quest
    std::int32_t m_nEffect = 0;                    // the resource that is seen there; 0: nothing

    /// Its place in a list, which hears when it goes.
    void SetQuestInfo(std::int32_t nIndex, std::int32_t nQuestID, std::int32_t nState,
                      GuideColliderList& list);
    /// The player shall come here next.
    void StartGuide();

    void OnStart() override;
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void OnTriggerEnter(CMainRolePlayer& body) override;
    void OnTriggerExit() override;
    bool IsOver() const;
    void Go();

    std::int32_t m_nIndex = -1;
    Ref<GuideColliderList> m_list;
    Ref<SceneObject> m_effect;
};

/// Marks that lead the player on: each is seen once the one before has gone.
class GuideColliderList : public Component {
public:
    void Update(const FrameTime& time) override;
    /// The player has come so far; never back.
    void SetCurIndex(std::int32_t nIndex);

private:
    GuideColliderCtrl* MarkAt(std::int32_t index) const;
    std::int32_t m_nIndex = -1;
};
