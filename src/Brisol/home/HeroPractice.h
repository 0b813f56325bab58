#pragma once
#include "Brisol/messages/HomeRecords.h"

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Practice_Log;

/// The practice of a hero. It goes on while its window is closed and while the player is away; the server is
/// asked for the result when it ends.
class HeroPractice {
public:
    static HeroPractice* Instance();
    static void RegisterMessages();
    /// Each frame.
    void Update();

    enum class State { None, Practicing, Ending };
    State GetState() const;
    const Practice_Hero& GetRecord() const;
    /// Seconds that it still takes.
    std::int64_t Left() const;

private:
    /// Learns when the practice of the record ends, at its first sight: the beginner's quest, which makes it
    /// short, may move on meanwhile.
    void Follow();
    template <typename T>
    void OnRecord(const MsgHeader& header, const T& answer);
    static void OnLog(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Practice_Log& answer);

    std::int64_t m_start = 0, m_end = 0;  // of the practice that is followed, server time
    bool m_counts = false;                // its end was waited for: the server is asked for the result
};
