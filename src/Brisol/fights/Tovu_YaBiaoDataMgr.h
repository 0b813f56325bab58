#pragma once
#include <vector>

#include "Brisol/messages/EscortRecords.h"

struct SMyYaBiaoLog;

/// The player's cart, which goes on its way while the escort's window is closed, and those of others, which
/// may be robbed.
class Tovu_YaBiaoDataMgr {
public:
    static Tovu_YaBiaoDataMgr* Instance();
    /// Each frame: a red dot tells that the cart has arrived.
    void Update();

    /// What the player's record says of it.
    static SMyYaBiaoLog& MyYaYun();
    static bool IsYaYun();
    /// It is home: its reward waits.
    static bool HasArrived();

    /// As the server has last told of them.
    std::vector<TOVU_YaBiao> OtherBiaoChe;

private:
    bool m_hasArrived = false;
};
