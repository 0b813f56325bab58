-- 问命: who has a star doesn't know yet where it belongs.
NsxLua_AddEvent(3033)
NsxLua_AddEventStep(3033, 1, true, "WQ_GameMain/Button_Profile", "Button_Profile", 0)
NsxLua_AddEventStepEvType(3033, 1, 0, Nev_Anim_ClickHand, "命盘跟着人走，点“角色”。", 0, 0, 140, 130)
NsxLua_AddEventStep(3033, 2, true, "WQ_GameMain_Profile/Button_MingGe", "Button_MingGe", 0)
NsxLua_AddEventStepEvType(3033, 2, 0, Nev_LeftTopArrow, "天上那么多星，总有一颗是你的。", 0, 0, -140, 130)
NsxLua_Exec(3033, 1)
