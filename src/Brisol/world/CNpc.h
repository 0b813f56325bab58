#pragma once
#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/world/CBiology.h"

/// Somebody on the map: who comes near is spoken to, unless it is a statue.
class CNpc : public CBiology {
public:
    /// For MapPoints.
    static void RegisterCreator();

    CNpc(std::int64_t uid, std::int32_t nNpcID);

    /// In the table of people.
    std::int32_t NpcID() const { return m_nNpcID; }
    void Configure() override;
    void Update(const FrameTime& time) override;
    void OnTouched() override;
    /// Its mark says how the player's quests stand now.
    void UpdateTaskState();

private:
    void PlaceTaskMark();

    std::int32_t m_nNpcID;
    eNPCTipsType m_taskstate{};
    std::uint32_t m_taskEnt = 0;  // the mark above its head that tells of it
    bool m_isArmed = false;       // the player has been out of reach since it arrived or was spoken to
};
