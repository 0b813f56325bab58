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
    static const WindowDefine kWindows[] = {
        WindowOf<WQ_Home_PracticeLogic>("WQ_Home_Practice"),
        WindowOf<WQ_Home_AlchemyLogic>("WQ_Home_Alchemy"),
        WindowOf<WQ_Home_SmithLogic>("WQ_Home_Smith"),
        WindowOf<WQ_Home_SmeltLogic>("WQ_Home_Smelt"),
        WindowOf<WQ_Home_BookStoreLogic>("WQ_Home_BookStore"),
        WindowOf<WQ_Home_MailLogic>("WQ_Home_Mail"),
        WindowOf<WQ_Home_MailDetailLogic>("WQ_Home_MailDetail"),
        WindowOf<WQ_Home_LotteryLogic>("WQ_Home_Lottery"),
        WindowOf<WQ_Home_RecruitHeroLogic>("WQ_Home_RecruitHero"),
        WindowOf<WQ_Home_RandomShopLogic>("WQ_Home_RandomShop"),
    };
    return kWindows;
}
