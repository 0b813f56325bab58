/*
 * Runs a payment at once if it takes no yuanbao or repeats the last agreed price, and otherwise
 * leaves it to the answer of a yes-or-no box.
 */
#include "Brisol/ui/SilverConsent.h"

#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UICommon.h"

void SilverConsent::Pay(std::int64_t silver, const std::string& what, bool again, Delegate<void()> pay) {
    constexpr eString_client_EnumType kQuestion{1355};
    if (silver == 0 || (again && silver == m_agreed)) {
        // A 0 is noted too: after 50, then 0, a repeat at 50 asks anew.
        m_agreed = silver;
        return pay();
    }
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(kQuestion, silver, what),
        [this, silver, pay = std::move(pay)](bool yes) {
            if (!yes) return;
            m_agreed = silver;
            pay();
        },
        eShowYesOrNoType::eTypeYesNo);
}
