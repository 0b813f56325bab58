#pragma once
#include "Brisol/world/CBiology.h"

/// Something that lies on the ground. It belongs to one player, who takes it up once it has lain there for a
/// while.
class CItem : public CBiology {
public:
    struct Drop {
        std::uint16_t itemId = 0, count = 1;
        std::uint32_t owner = 0;  // the number of a character; 0 for nobody
        double protection = 3;    // seconds
        std::int32_t quality = 0, intensifyLevel = 0;
    };
    CItem(std::int64_t uid, Drop drop);

    void Configure() override;
    void Update(const FrameTime& time) override;
    void SetCharInfo(const MsgAckCharInfo&) override {}

private:
    Drop m_drop;
    bool m_bSend = false;  // the server has been asked for it
};
