#pragma once
#include "Brisol/world/CBiology.h"

/// A monster of a map, the leader of its team. Who comes near may fight it.
class CMonster : public CBiology {
public:
    /// For MapPoints.
    static void RegisterCreator();

    CMonster(std::int64_t uid, std::int32_t nPointIndex, std::int32_t nMonsterID);

    /// In the monster table.
    std::int32_t MonsterID() const { return m_nMonsterID; }
    void Configure() override;
    void Update(const FrameTime& time) override;
    void OnTouched() override { m_isArmed = true; }

private:
    void Meet() const;

    std::int32_t m_nPointIndex;
    std::int32_t m_nMonsterID;
    bool m_isArmed = false;  // the player has been out of reach since it arrived or met it
};
