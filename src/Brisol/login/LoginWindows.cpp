#include "Brisol/login/BindAccountLogic.h"
#include "Brisol/login/CreateLogic.h"
#include "Brisol/login/LoginLogic.h"
#include "Brisol/login/LoginRegisterLogic.h"
#include "Brisol/login/ProgressBarLogic.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/login/UserAgreementBoxLogic.h"
#include "Brisol/login/UserAgreementContentLogic.h"
#include "Brisol/login/WQ_BullLogic.h"
#include "Brisol/login/WQ_IdentityCheckLogic.h"
#include "Brisol/login/WQ_SelectHeadIconLogic.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> LoginWindows() {
    static const WindowDefine kWindows[] = {
        WindowOf<CreateLogic>("Create"),
        WindowOf<SelectLogic>("Select"),
        WindowOf<LoginLogic>("Login"),
        WindowOf<LoginRegisterLogic>("LoginRegister"),
        WindowOf<BindAccountLogic>("BindAccount"),
        WindowOf<ProgressBarLogic>("ProgressBar"),
        WindowOf<WQ_BullLogic>("WQ_Bull"),
        WindowOf<WQ_SelectHeadIconLogic>("WQ_SelectHeadIcon"),
        WindowOf<WQ_IdentityCheckLogic>("WQ_IdentityCheck"),
        WindowOf<UserAgreementBoxLogic>("UserAgreementBox"),
        WindowOf<UserAgreementContentLogic>("UserAgreementContent"),
    };
    return kWindows;
}
