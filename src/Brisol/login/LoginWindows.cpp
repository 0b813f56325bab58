/*
 * Lists the windows of the login area, tying each logic class to its UI identifier and its layout
 * name. A window added to this area needs its header and an entry here.
 */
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

// The span doesn't own the entries. The table is static, built on the first call, so that what is
// returned stays valid for as long as the program runs.
std::span<const WindowDefine> LoginWindows() {
    static const WindowDefine kWindows[] = {
        WindowOf<CreateLogic>(eUI_Create, "Create"),
        WindowOf<SelectLogic>(eUI_Select, "Select"),
        WindowOf<LoginLogic>(eUI_Login, "Login"),
        WindowOf<LoginRegisterLogic>(eUI_LoginRegister, "LoginRegister"),
        WindowOf<BindAccountLogic>(eUI_BindAccount, "BindAccount"),
        WindowOf<ProgressBarLogic>(eUI_ProgressBar, "ProgressBar"),
        WindowOf<WQ_BullLogic>(eUI_WQ_Bull, "WQ_Bull"),
        WindowOf<WQ_SelectHeadIconLogic>(eUI_WQ_SelectHeadIcon, "WQ_SelectHeadIcon"),
        WindowOf<WQ_IdentityCheckLogic>(eUI_WQ_IdentityCheck, "WQ_IdentityCheck"),
        WindowOf<UserAgreementBoxLogic>(eUI_UserAgreementBox, "UserAgreementBox"),
        WindowOf<UserAgreementContentLogic>(eUI_UserAgreementContent, "UserAgreementContent"),
    };
    return kWindows;
}
