#pragma once
#include <cstdint>
#include <optional>
#include <string_view>

#include "Brisol/tables/SharedEnums.h"
#include "platform/FrameTime.h"
#include "platform/Object.h"

/// Anything in the world that has an id. The class says which family it belongs to, and the child class what
/// it is among them: a trap is one of the monsters.
class CThing : public Object {
public:
    explicit CThing(std::int64_t uid, tEntity_Class classId,
                    tEntity_Class childId = tEntity_Class::tEntity_Class_None)
        : m_uId(uid), m_classId(classId), m_childId(childId) {}

    /// Under this key its model names its id.
    static constexpr std::string_view kLogicModelID = "LogicModelID";
    std::int64_t GetUid() const { return m_uId; }
    /// The number of its character; 0 for players of this client alone, and none for all the others.
    static constexpr std::uint32_t kNoDBid = 0xffffffff;
    virtual std::uint32_t GetDBid() const { return kNoDBid; }

    tEntity_Class GetClassId() const { return m_classId; }
    tEntity_Class GetChildId() const { return m_childId; }
    bool IsPlayer() const { return m_classId == tEntity_Class::tEntity_Class_Player; }
    bool IsPlayerRobot() const { return IsPlayer() && m_childId == tEntity_Class::tEntity_Class_PlayerRobot; }
    bool IsPet() const { return m_classId == tEntity_Class::tEntity_Class_Pet; }
    bool IsSceneItem() const { return m_classId == tEntity_Class::tEntity_Class_SceneItem; }
    /// A place that somebody goes to.
    bool IsSoul() const { return m_classId == tEntity_Class::tEntity_Class_Soul; }
    /// A passage between maps.
    bool IsChunnel() const { return m_classId == tEntity_Class::tEntity_Class_Mast; }
    bool IsDropItem() const { return m_classId == tEntity_Class::tEntity_Class_Item; }
    bool IsNpc() const { return m_classId == tEntity_Class::tEntity_Class_Npc; }
    bool IsBreakItem() const { return m_classId == tEntity_Class::tEntity_Class_BreakItem; }
    bool IsBlockItem() const { return m_classId == tEntity_Class::tEntity_Class_BlockItem; }
    bool IsCompetionPerson() const { return m_classId == tEntity_Class::tEntity_Class_CompetionPerson; }
    bool IsSlavePerson() const { return m_classId == tEntity_Class::tEntity_Class_SlavePerson; }
    bool IsFamilyGuard() const { return m_classId == tEntity_Class::tEntity_Class_FamilyGuard; }
    bool IsHeroPhoto() const { return m_classId == tEntity_Class::tEntity_Class_HeroPhoto; }
    /// One of the monsters of a map, whatever it is: also a box.
    bool IsBaseMonster() const { return m_classId == tEntity_Class::tEntity_Class_Monster || IsHeroPhoto(); }
    /// One that fights, and is no leader of others.
    bool IsMonster() const { return m_childId == tEntity_Class::tEntity_Class_Monster || IsHeroPhoto(); }
    bool IsBoss() const { return m_childId == tEntity_Class::tEntity_Class_Boss; }
    bool IsUnique() const { return m_childId == tEntity_Class::tEntity_Class_Unique; }
    bool IsTrap() const { return m_childId == tEntity_Class::tEntity_Class_Trap; }
    bool IsCollection() const { return m_childId == tEntity_Class::tEntity_Class_Collect; }
    bool IsBox() const { return m_childId == tEntity_Class::tEntity_Class_Box; }
    bool IsTruck() const { return m_childId == tEntity_Class::tEntity_Class_Truck; }
    /// A thing that only breaks: it neither turns nor has a name.
    bool IsBrokenObject() const { return m_bIsBrokenObject; }

    /// Each update tells it first when that is.
    void SetUpdateTime(const FrameTime& time) { m_fUpdateTime = time; }
    const FrameTime& GetUpdateTime() const { return m_fUpdateTime; }

    /// A blow that nobody survives has struck home; seconds of real time.
    void SetHitToDie(double now) { m_fHitToDieTime = now; }
    void ClearHitToDie() { m_fHitToDieTime.reset(); }
    std::optional<double> GetSetHitToDieTime() const { return m_fHitToDieTime; }

protected:
    bool m_bIsBrokenObject = false;

private:
    std::int64_t m_uId;
    tEntity_Class m_classId, m_childId;
    std::optional<double> m_fHitToDieTime;
    FrameTime m_fUpdateTime;
};
