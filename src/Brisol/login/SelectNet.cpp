/*
 * Steers the login by the server's answers. A listed character goes to SelectLogic and, unless the
 * identity check is still due, straight on towards the world; the end of the list decides whether
 * creation opens instead. While LoginSession is on its way back to the world, it takes over both
 * of these messages and the rest of their handlers is skipped.
 */
#include "Brisol/login/SelectNet.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/messages/EnterWorldMessages.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Utilites/net/NetworkUtility.h"

void SelectNet::RegisterMessages() {
    OnAnswer<&SelectNet::MsgAckCharInfo>();
    OnAnswer<&SelectNet::MsgEndAckCharInfo>();
    OnAnswer<&SelectNet::MsgAckEnterWorld>();
}

void SelectNet::MsgAckCharInfo(const MsgHeader&, const MsgAckChar2& message) {
    GameMain& game = *GameMain::GetInstance();
    LoginSession& session = *LoginSession::GetInstance();
    SelectLogic& select = *SelectLogic::GetInstance();
    if (session.IsBackToWorld()) return session.CharacterListed(message);
    const eGameState state = game.GetGameState();
    if (session.IsReSelect() || (state != eGameState::eSelect && state != eGameState::eCreate)) return;
    if (state == eGameState::eCreate) {  // the character that the player has just made
        session.Answered();
        game.SwitchGameState(eGameState::eSelect);
        select.AddPlayer(message);
    } else {
        select.AddPlayer(message);
        if (!Cfg_Data::Instance()->IDCardCheckFromServer) game.SetNeedIDCardCheck(false);
        // The character stays in the list; WQ_IdentityCheckLogic enters the world with it once the
        // check succeeds.
        if (game.NeedIDCardCheck()) return;
    }
    select.OnTryEnterWorld();
}

void SelectNet::MsgEndAckCharInfo(const MsgHeader&, const MsgEndAckChar&) {
    GameMain& game = *GameMain::GetInstance();
    if (LoginSession::GetInstance()->IsBackToWorld()) return LoginSession::GetInstance()->CharactersListed();
    if (game.GetGameState() == eGameState::eGame) return;
    MessageBoxLogic::GetInstance()->SetVisible(false);
    // Read before CharactersListed, so the branch below rests on the state in which the list
    // arrived.
    const bool isReSelect = LoginSession::GetInstance()->IsReSelect();
    LoginSession::GetInstance()->CharactersListed();
    if (isReSelect) return;
    SelectLogic& select = *SelectLogic::GetInstance();
    // MsgAckCharInfo has normally asked to enter the world by then. A player who still needs the
    // check goes on to eCreate even with a character.
    if (select.IsHavePlayer() && !game.NeedIDCardCheck()) return;
    game.SwitchGameState(eGameState::eCreate);
}

void SelectNet::MsgAckEnterWorld(const MsgHeader& header, const MsgAckEnterWorld2& message) {
    if (message.dwPlayerCharacterID != 0) return GameMain::GetInstance()->AckEnterWorld(header, message);
    GameMain::GetInstance()->RefEnterWorldInfo();  // there is no such character
    MessageBoxLogic::ShowAlarm(eString_client_EnumType::eEnumType_UnKnown);
}
