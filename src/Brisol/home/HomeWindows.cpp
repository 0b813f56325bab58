#include "Brisol/home/WQ_Home_AlchemyUI.h"
#include "Brisol/home/WQ_Home_BookStoreUI.h"
#include "Brisol/home/WQ_Home_LotteryUI.h"
#include "Brisol/home/WQ_Home_MailDetailUI.h"
#include "Brisol/home/WQ_Home_MailUI.h"
#include "Brisol/home/WQ_Home_PracticeUI.h"
#include "Brisol/home/WQ_Home_RandomShopUI.h"
#include "Brisol/home/WQ_Home_RecruitHeroUI.h"
#include "Brisol/home/WQ_Home_SmeltUI.h"
#include "Brisol/home/WQ_Home_SmithUI.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> HomeWindows() {
    static const WindowDefine kWindows[] = {
        PlainWindow<WQ_Home_PracticeUI, eUI_WQ_Home_Practice>("WQ_Home_Practice"),
        PlainWindow<WQ_Home_AlchemyUI, eUI_WQ_Home_Alchemy>("WQ_Home_Alchemy"),
        PlainWindow<WQ_Home_SmithUI, eUI_WQ_Home_Smith>("WQ_Home_Smith"),
        PlainWindow<WQ_Home_SmeltUI, eUI_WQ_Home_Smelt>("WQ_Home_Smelt"),
        PlainWindow<WQ_Home_BookStoreUI, eUI_WQ_Home_BookStore>("WQ_Home_BookStore"),
        PlainWindow<WQ_Home_MailUI, eUI_WQ_Home_Mail>("WQ_Home_Mail"),
        PlainWindow<WQ_Home_MailDetailUI, eUI_WQ_Home_MailDetail>("WQ_Home_MailDetail"),
        PlainWindow<WQ_Home_LotteryUI, eUI_WQ_Home_Lottery>("WQ_Home_Lottery"),
        PlainWindow<WQ_Home_RecruitHeroUI, eUI_WQ_Home_RecruitHero>("WQ_Home_RecruitHero"),
        PlainWindow<WQ_Home_RandomShopUI, eUI_WQ_Home_RandomShop>("WQ_Home_RandomShop"),
    };
    return kWindows;
}
