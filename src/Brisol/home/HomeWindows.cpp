/*
 * Lists the windows of the home for the code that manages windows. Each row ties a window class to
 * its eUI number and its name.
 */
#include "Brisol/home/WQ_Home_AlchemyLogic.h"
#include "Brisol/home/WQ_Home_BookStoreLogic.h"
#include "Brisol/home/WQ_Home_LotteryLogic.h"
#include "Brisol/home/WQ_Home_MailDetailLogic.h"
#include "Brisol/home/WQ_Home_MailLogic.h"
#include "Brisol/home/WQ_Home_PracticeLogic.h"
#include "Brisol/home/WQ_Home_RandomShopLogic.h"
#include "Brisol/home/WQ_Home_RecruitHeroLogic.h"
#include "Brisol/home/WQ_Home_SmeltLogic.h"
#include "Brisol/home/WQ_Home_SmithLogic.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> HomeWindows() {
    // Static, because the returned span only points at the rows and would dangle if they were
    // local to the call. They are built at the first call and shared by later ones. The span takes
    // its length from the array, so a new window needs just its include and its row here.
    static const WindowDefine kWindows[] = {
        WindowOf<WQ_Home_PracticeLogic>(eUI_WQ_Home_Practice, "WQ_Home_Practice"),
        WindowOf<WQ_Home_AlchemyLogic>(eUI_WQ_Home_Alchemy, "WQ_Home_Alchemy"),
        WindowOf<WQ_Home_SmithLogic>(eUI_WQ_Home_Smith, "WQ_Home_Smith"),
        WindowOf<WQ_Home_SmeltLogic>(eUI_WQ_Home_Smelt, "WQ_Home_Smelt"),
        WindowOf<WQ_Home_BookStoreLogic>(eUI_WQ_Home_BookStore, "WQ_Home_BookStore"),
        WindowOf<WQ_Home_MailLogic>(eUI_WQ_Home_Mail, "WQ_Home_Mail"),
        WindowOf<WQ_Home_MailDetailLogic>(eUI_WQ_Home_MailDetail, "WQ_Home_MailDetail"),
        WindowOf<WQ_Home_LotteryLogic>(eUI_WQ_Home_Lottery, "WQ_Home_Lottery"),
        WindowOf<WQ_Home_RecruitHeroLogic>(eUI_WQ_Home_RecruitHero, "WQ_Home_RecruitHero"),
        WindowOf<WQ_Home_RandomShopLogic>(eUI_WQ_Home_RandomShop, "WQ_Home_RandomShop"),
    };
    return kWindows;
}
