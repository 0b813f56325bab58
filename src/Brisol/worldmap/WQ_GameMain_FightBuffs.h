#pragma once
#include "Brisol/worldmap/WQ_GameMain_FightPart.h"

struct MsgHeader;
struct Msg_S_C_Ack_MainroleStatusInfo;

/// What strengthens the player for a time: an icon with the time left for each, and what it does on a press.
class WQ_GameMain_FightBuffs : public WQ_GameMain_FightPart {
public:
    using WQ_GameMain_FightPart::WQ_GameMain_FightPart;
    static void RegisterMessages();

    void Init();
    void Refresh();
    /// Each second.
    void CheckBuffTime() { Refresh(); }

private:
    static void Ack_MainroleStatusInfo(const MsgHeader& header,
                                       const Msg_S_C_Ack_MainroleStatusInfo& message);
    void Button_BufferOnClick(SceneObject* icon);
    void BuffInfoOnButtonClick(SceneObject* button);
};
