#pragma once
#include "platform/Component.h"

/// A mark in a scene that shows beginners the way: it goes once the player has been there, or when its quest
/// is over. In a scene's object tree:
///     <object name="First"><GuideColliderCtrl radius="2" quest="3000" state="1"/></object>
/// Marks below a GuideColliderList come one after the other.
class GuideColliderCtrl : public Component {
public:
    float radius = 2;                              // metres, on the ground
    std::int32_t m_QuestID = 0, m_QuestState = 0;  // 0: it belongs to no quest

    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override {
        v("radius", radius);
        v("quest", m_QuestID);
        v("state", m_QuestState);
    }

private:
    bool m_bEntered = false;
};

/// Marks that lead the player on: each is seen once the one before has gone.
class GuideColliderList : public Component {
public:
    void Update(const FrameTime& time) override;
    /// How many have gone.
    std::size_t CurIndex() const { return m_nIndex; }

private:
    std::size_t m_nIndex = 0;
};
