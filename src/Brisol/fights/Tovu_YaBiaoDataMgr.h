#pragma once
#include <vector>

#include "Brisol/messages/EscortRecords.h"

struct CYaBiao_wqPair;
struct SMyYaBiaoLog;

/// The player's cart, which goes on its way while the escort's window is closed, and those of others, which
/// may be robbed.
class Tovu_YaBiaoDataMgr {
public:
    static Tovu_YaBiaoDataMgr* Instance();
    /// Each frame: an arrived cart is told, and who comes from a robbery comes back to the window.
    void Update();

    /// What the player's record says of it.
    static SMyYaBiaoLog& MyYaYun();
    static bool IsYaYun();
    /// It is home: its reward waits.
    static bool HasArrived();

    /// As the server has last told of them.
    std::vector<TOVU_YaBiao> OtherBiaoChe;
    /// The server lets the player rob one: it comes to blows.
    void BeginRobbery() { m_robbery = Robbery::Begins; }

private:
    enum class Robbery { None, Begins, Fight };
    Robbery m_robbery = Robbery::None;
    bool m_hasArrived = false;
};
