/*
 * Reads, empties and deletes mail through the mail window and its detail window, against a server
 * that holds four letters for the player. Request 1386 serves both for reading and for taking
 * gifts, so its count covers the two together. Gifts are collected one mail after the other, the
 * next being asked for when the last is answered, and several tests break this chain with a full
 * bag, a lost answer or an answer that changes nothing. The alert depends on what is unread or not
 * yet taken.
 */
#include <gtest/gtest.h>

#include "Brisol/home/MailMgr.h"
#include "Brisol/home/WQ_Home_MailLogic.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"
#include "server/Mails.h"
#include "support/GameFixture.h"

namespace {

using enum enumMailType;

/// The mailbox of somebody who is new in town: a notice, two gifts, a note.
class MailTest : public GameFixture {
protected:
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    // Counts what the client knows, which follows the server only after Settle.
    static std::size_t Count(enumMailType type) { return MailMgr::Instance()->GetMailList(type).size(); }
    void Open() {
        Show(eUI_WQ_Home_Mail);
        Settle();
    }
    std::size_t Sent(int type) { return m_server.Received(type).size(); }
};

TEST_F(MailTest, TheMailboxIsReadAndEmptied) {
    EXPECT_TRUE(WQ_Home_MailLogic::GetInstance()->HasAlert());  // before it has been opened
    Open();
    EXPECT_EQ(TextOf("WQ_Home_Mail/Label_MailSender"), "陈伯");
    // The length counts bytes: these characters take three each in UTF-8, so twelve bytes are the
    // first four characters.
    EXPECT_EQ(TextOf("WQ_Home_Mail/Label_MailName").substr(0, 12), "镇上的铺");
    EXPECT_TRUE(TextOf("WQ_Home_Mail/Label_MailName").ends_with("…"));
    Click("WQ_Home_Mail/Button_read");
    Settle();
    EXPECT_EQ(TextOf("WQ_Home_MailDetail/Label_MailTitle"), "陈伯");
    Click("WQ_Home_MailDetail/Button_Delete");
    Settle();
    EXPECT_EQ(Count(eMailType_NoticeMail), 0u);
    EXPECT_TRUE(IsShown("WQ_Home_Mail/Label_NoMailWarm"));

    const std::int64_t pills = Me().GetItemCount(5701), silver = Me().GetAllSliver();
    const std::int32_t places = Me().GetNullItemCount();
    Click("WQ_Home_Mail/Toggle_NormalMail");
    Click("WQ_Home_Mail/Button_GetAll");
    Settle();
    // One Settle for each of the two gifts, since the second request follows the first answer.
    Settle();
    EXPECT_EQ(Me().GetItemCount(5701), pills + 5);
    EXPECT_EQ(Me().GetNullItemCount(), places);  // they lie with the others
    EXPECT_EQ(Me().GetAllSliver(), silver + 50);
    // The box adds up both mails. An entry is the number, then the colour in brackets with the
    // name.
    EXPECT_EQ(TextsOf("GeneralGetItemTipsBox/Grid"),  // what both held
              "5\n[736659]气血丹\n6\n[736659]铜矿石\n50\n[2F6BA8]元宝\n");
    GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
    EXPECT_EQ(Sent(1386), 3u);  // one read, two taken
    EXPECT_FALSE(IsShown("WQ_Home_Mail/Button_GetAll"));
    // The gifts are taken, but the note is still unread.
    EXPECT_TRUE(WQ_Home_MailLogic::GetInstance()->HasAlert());
    Click("WQ_Home_Mail/Button_read");  // the note
    Settle();
    EXPECT_FALSE(WQ_Home_MailLogic::GetInstance()->HasAlert());
    Click("WQ_Home_MailDetail/Button_ReadClose");
    Click("WQ_Home_Mail/Button_read");  // also those whose gifts have been taken
    EXPECT_TRUE(IsShown("WQ_Home_MailDetail"));
    Click("WQ_Home_MailDetail/Button_ReadClose");
    // Two emptied gifts and the note. The button belongs to the topmost mail, so the list must
    // have moved up before the next click.
    for (int left = 3; left > 0; --left) {
        Click("WQ_Home_Mail/Button_delete");
        Settle();
    }
    EXPECT_EQ(Count(eMialType_SystemMail), 0u);
    // One such request is enough for the whole visit, in spite of four deletions.
    EXPECT_EQ(Sent(1388), 1u);
}

TEST_F(MailTest, WhoDeletesALetterTwiceBeforeTheAnswerHearsOfNoFailure) {
    Open();
    Click("WQ_Home_Mail/Toggle_NormalMail");
    Click("WQ_Home_Mail/Button_GetAll");
    Settle();
    Settle();
    GameLogicManager::GetInstance()->SetUIVisable(eUI_GeneralGetItemTipsBox, false);
    while (Count(eMialType_SystemMail) > 1) {
        Click("WQ_Home_Mail/Button_delete");
        Settle();
    }
    Click("WQ_Home_Mail/Button_read");
    Tips();
    // While the answers are held back the mail stays in the list, so both buttons below delete the
    // same one. The server can grant that just once, and the refusal of the other must stay
    // silent.
    m_server.Hold(true);
    Click("WQ_Home_MailDetail/Button_Delete");
    Click("WQ_Home_Mail/Button_delete");
    m_server.Hold(false);
    Settle();
    EXPECT_EQ(Tips(), std::vector<std::string>{});
    EXPECT_EQ(Count(eMialType_SystemMail), 0u);
}

TEST_F(MailTest, AGiftThatIsNotTakenKeepsItsDotThoughItsMailIsRead) {
    Open();
    for (const auto& [tab, type] : {std::pair("WQ_Home_Mail/Toggle_NoticeMail", eMailType_NoticeMail),
                                    {"WQ_Home_Mail/Toggle_NormalMail", eMialType_SystemMail}}) {
        Click(tab);
        // Reading removes nothing from the list, so the number is taken once and counted down.
        for (std::size_t left = Count(type); left > 0; --left) {
            Click("WQ_Home_Mail/Button_read");  // those already read lie below
            Settle();
            Click("WQ_Home_MailDetail/Button_ReadClose");
        }
        for (const SMailData* mail : MailMgr::Instance()->GetMailList(type)) EXPECT_TRUE(mail->bIsRead);
    }
    // Reading puts out the dot of the notices, but not that of the tab whose gifts still wait.
    EXPECT_FALSE(IsShown("Toggle_NoticeMail/Sprite_TiShi"));
    EXPECT_TRUE(IsShown("Toggle_NormalMail/Sprite_TiShi"));
    EXPECT_TRUE(WQ_Home_MailLogic::GetInstance()->HasAlert());
}

TEST_F(MailTest, AFullBagLosesNothing) {
    Open();
    Server([](Player& player) {
        // The pills go first and the freed places are filled after, so a gift of pills finds no
        // stack to join.
        player.Take(5701, player.Count(5701));
        while (player.FreePlaces() > 0) player.Give(401, 1, false);
    });
    Click("WQ_Home_Mail/Toggle_NormalMail");
    Click("WQ_Home_Mail/Button_GetAll");
    Settle();
    EXPECT_EQ(Tips(), std::vector<std::string>{"背包已满"});
    // Neither the refused mail nor the second gift may be asked for while the bag is full.
    Run(3);
    EXPECT_EQ(Sent(1386), 1u);
    EXPECT_TRUE(CanClick("WQ_Home_Mail/Button_GetAll"));
}

TEST_F(MailTest, AServerThatForgetsWhatWasTakenIsNotAskedForEver) {
    Open();
    Click("WQ_Home_Mail/Toggle_NormalMail");
    // A copy, as the list may change while the answer made from it is still in use.
    const SMailData mail = *MailMgr::Instance()->GetMailList(eMialType_SystemMail)[0];
    // On, unlike Next, answers each such request this way: success, but with the gift still marked
    // as there. A client that went on until nothing was left would ask without end.
    m_server.On(1386, {WriteMessage(Msg_S_C_MailAckUpdateMail{mail, enumMailResults::eMailMsg_Success})});
    Click("WQ_Home_Mail/Button_GetAll");
    Settle();
    Run(2);
    EXPECT_EQ(Sent(1386), 1u);
}

TEST_F(MailTest, ALostAnswerIsNoLostMail) {
    Open();
    Click("WQ_Home_Mail/Toggle_NormalMail");
    m_server.Next(1386, {});  // the first mail is taken, but the client doesn't hear of it
    Click("WQ_Home_Mail/Button_GetAll");
    Settle();
    // Outlasts the client's wait for the answer, so that the button can be clicked again.
    Run(6);
    Click("WQ_Home_Mail/Button_GetAll");  // refused: the client looks again what there is
    Settle();
    Settle();
    Click("WQ_Home_Mail/Button_GetAll");
    Settle();
    EXPECT_FALSE(IsShown("WQ_Home_Mail/Button_GetAll"));
}

TEST_F(MailTest, NewMailAppearsInTheOpenWindow) {
    Open();
    // The old notice is read first; the new one can then be recognised by its place above it.
    Click("WQ_Home_Mail/Button_read");
    Settle();
    Click("WQ_Home_MailDetail/Button_ReadClose");
    const std::size_t before = Count(eMailType_NoticeMail);
    Server([](Player& player) {
        SMailData mail;
        mail.sMailType = static_cast<std::int16_t>(eMailType_NoticeMail);
        mail.szMailContent = "今夜有灯会。";
        PostMail(player, mail);
    });
    Settle();
    EXPECT_EQ(Count(eMailType_NoticeMail), before + 1);
    EXPECT_TRUE(TextOf("WQ_Home_Mail/Label_MailName").starts_with("今夜有灯会"));  // above those already read
}

}  // namespace
