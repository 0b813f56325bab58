#pragma once
#include "Brisol/messages/PetRecords.h"
#include "Brisol/world/CBiology.h"

/// The companion pet that walks beside the player.
class CAPet : public CBiology {
public:
    explicit CAPet(const STovu_AttributePetData& pet);

    /// Has the pet that the player shows walk beside the body, and no other one. Call it in each frame.
    static void ShowBeside(const CBiology& player);

    void Configure() override;
    void OnModelLoaded() override;
    void Update(const FrameTime& time) override;
    bool IsNative() const override { return false; }
    ColorConfigure GetTextColor() const override { return kNameColor; }
    /// Nobody reads its name before.
    void ShowName(bool bShow);

private:
    static constexpr ColorConfigure kNameColor{64};

    std::uint8_t m_kind;
    static constexpr double kLooksEvery = 0.5;
    double m_fThinkGap = kLooksEvery;  // seconds since it last looked for the player
};
