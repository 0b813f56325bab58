#pragma once
#include "Brisol/world/FadingThing.h"

/// Ore, herbs, jars and chests on the map. Who comes near can gather them; jars and chests open at once.
class CCollect : public FadingThing {
public:
    /// For MapPoints.
    static void RegisterCreator();

    CCollect(std::int64_t uid, std::int32_t nPointIndex, std::int32_t nCollectID);

    /// What can be gathered there, by the gathering table.
    std::int32_t CollectID() const { return m_nCollectID; }

    void Configure() override;
    void Update(const FrameTime& time) override;
    void OnTouched() override { m_isArmed = true; }
    ColorConfigure GetTextColor() const override { return ColorConfigure::CC_BIOLOGY_NPC_COLLECT; }

private:
    void Offer();

    std::int32_t m_nPointIndex;
    std::int32_t m_nCollectID;
    bool m_isArmed = false;  // the player has been out of reach since it arrived or was here
};
