#pragma once
#include <cstdint>
#include <string>

#include "platform/Delegate.h"

/// Some buttons take tickets as long as there are enough, and then yuanbao: their price changes under the
/// finger. This asks before it takes yuanbao.
class SilverConsent {
public:
    /// Pays at once or after the player's yes. `silver` is 0 when something else is taken; `what` completes
    /// the question, as "探脉十次" does. `again`: the player repeats what he has just paid for. That needs no
    /// second yes as long as it costs as much yuanbao as before.
    void Pay(std::int64_t silver, const std::string& what, bool again, Delegate<void()> pay);

private:
    std::int64_t m_agreed = 0;  // what the last payment has taken
};
