/*
 * Sorts the numbers of messages by what the client does with them, in one table that is built at
 * compile time. FindMessageType gives the entry of a number, and CanMakeMessage reduces it to yes
 * or no. MsgMgr::InsertMsg asks the table before it queues a request, and NetworkHelper.cpp asks
 * it when a message has arrived that no feature handled. The entries stand in ascending order and
 * don't overlap, so a number has at most one entry and one use.
 */
#pragma once
#include <array>
#include <string_view>

/// What the client does with a type of message when it arrives.
enum class MessageUse {
    // When one arrives all the same, LogUnhandled warns as it does for a number without an entry.
    Sent,      // unknown: only the client sends it
    // If no handler takes it, LogUnhandled reports an error, but only in a game state that accepts
    // the message.
    Received,  // a feature handles it
    // An arrival without a handler leaves no line in the log. InsertMsg still queues such a type,
    // since it refuses only dropped and unknown ones.
    Ignored,   // nothing
    // InsertMsg refuses to queue it and CanMakeMessage says false. Its entry lets LogUnhandled
    // report an arrival by name.
    Dropped,   // the server may still send it, but this client has no such message any more
};

/// One type number or a range of them.
struct MessageTypes {
    // A single number becomes a range whose ends are equal: {1005, Ignored} covers 1005 to 1005.
    // MessageUse is a scoped enum and doesn't convert to or from int, so the compiler can't mix
    // this up with the constructor for ranges.
    constexpr MessageTypes(int type, MessageUse u, std::string_view n = {})
        : MessageTypes(type, type, u, n) {}
    // Both ends belong to the range: {1115, 1119, Sent} covers five types. `from` must not be
    // above `to`, or no number would match.
    constexpr MessageTypes(int from, int to, MessageUse u, std::string_view n = {})
        : first(from), last(to), use(u), name(n) {}

    int first, last;
    MessageUse use;
    // LogUnhandled puts it into its error. It is empty for the other uses. The view doesn't own
    // its text, so that must live as long as the table, as the literals above do.
    std::string_view name;  // of a dropped type
};

/// Every type of message that the client knows. A number that is not here can't be sent and is unknown when
/// it arrives.
inline constexpr auto kMessageTypes = [] {
    using enum MessageUse;
    // clang-format off
    return std::to_array<MessageTypes>({
        {2, 3, Sent}, {1003, 1004, Sent}, {1005, Ignored}, {1006, Received}, {1008, Received},
        {1010, 1011, Sent}, {1013, Sent}, {1024, Received}, {1025, Sent}, {1027, 1030, Sent},
        {1032, 1033, Received}, {1036, Sent}, {1057, 1060, Ignored}, {1061, Sent}, {1063, 1065, Sent},
        {1071, Sent}, {1077, Ignored}, {1082, Ignored}, {1089, 1091, Ignored}, {1097, 1098, Ignored},
        {1115, 1119, Sent}, {1123, Sent}, {1140, Sent}, {1144, Ignored}, {1151, Received}, {1181, Ignored},
        {1185, Sent}, {1213, Received}, {1238, Sent}, {1295, Sent}, {1326, Sent}, {1343, Ignored},
        {1386, 1388, Sent}, {1399, Sent}, {1414, 1415, Sent}, {1417, Sent}, {1430, Sent}, {1475, Sent},
        {1480, Sent}, {1485, Sent}, {1488, Sent}, {1494, Sent}, {1509, Sent}, {1527, 1528, Sent},
        {1536, Ignored}, {1538, Ignored}, {1540, 1541, Ignored}, {1542, Sent},
        {1543, Dropped, "MsgDeleteChar"}, {1544, Dropped, "MsgCancelDelChar"}, {1545, Ignored},
        {1547, Sent}, {1549, Sent}, {1552, Sent}, {1554, 1555, Sent}, {1564, Sent}, {1566, 1568, Sent},
        {1571, 1572, Sent}, {1573, Received}, {1577, 1578, Sent}, {1579, Ignored}, {1581, Sent},
        {1584, Ignored}, {1585, 1624, Sent}, {1626, 1644, Sent}, {1744, 1748, Sent}, {1800, 1833, Sent},
        {1836, 1894, Sent}, {1902, 1931, Sent}, {1990, 1998, Sent}, {2008, Dropped, "MsgGetShop"},
        {2009, Ignored}, {2011, Dropped, "MsgAckQueryAttack2"}, {2012, Received}, {2014, 2015, Received},
        {2018, 2019, Ignored}, {2020, 2022, Received}, {2024, 2025, Received},
        {2027, Dropped, "MsgScriptShow"}, {2028, 2029, Received}, {2031, Received},
        {2036, Dropped, "MsgMoveAStep"}, {2038, Received}, {2040, Received},
        {2042, Dropped, "MsgEffectEnterMySight"}, {2043, 2044, Received}, {2045, Dropped, "MsgAckEquip"},
        {2046, Received}, {2049, Received}, {2053, Received}, {2058, 2059, Received}, {2060, Ignored},
        {2068, Received}, {2071, 2072, Received}, {2076, Received}, {2077, Ignored}, {2081, Received},
        {2087, Dropped, "MsgDisableUseSpecialSkill"}, {2089, Received}, {2091, Received},
        {2094, Dropped, "MsgUpdateStorage"}, {2098, Ignored}, {2101, Received}, {2112, Received},
        {2113, Ignored}, {2124, Received}, {2127, 2128, Received}, {2129, Dropped, "MsgAckEnterWorldPack"},
        {2132, Received}, {2147, 2148, Ignored}, {2154, 2156, Received},
        {2157, Dropped, "MsgCanControlMoving"}, {2159, Received}, {2160, Dropped, "MsgAckGlodCovSilver"},
        {2165, Received}, {2168, Received}, {2170, Ignored}, {2172, Received}, {2175, Received},
        {2191, Dropped, "MsgDelReputeName"}, {2204, Ignored}, {2206, Dropped, "MsgReqEmsmrg"},
        {2208, Dropped, "MsgShowTimeTop"}, {2209, Dropped, "MsgShutDownTimeTop"},
        {2246, Dropped, "MsgS_C_SaveMapPos"}, {2248, Received}, {2292, 2296, Received}, {2308, Ignored},
        {2313, Dropped, "MsgUpdateVisualDrome"}, {2316, Received},
        {2317, Dropped, "MsgGameServer_Client_SessionKey"}, {2328, Received}, {2360, 2363, Received}, {2366, Ignored}, {2390, Dropped, "Msg_GW2G_RetAllocClient"},
        {2392, Dropped, "Msg_S_C_UnAdult_Exit"}, {2393, 2394, Received},
        {2395, Dropped, "MsgUpdateSortedPack"}, {2396, Dropped, "MsgUpdateSortedStorage"}, {2397, Received},
        {2398, Dropped, "MsgConfirmSortedStorage"}, {2419, Received}, {2448, Ignored},
        {2449, Dropped, "Msg_ChangeVipCardInfo"}, {2450, Dropped, "Msg_S_C_TBowl_AckRefresh"},
        {2451, Received}, {2452, Dropped, "Msg_S_C_TBowl_AckUserLog"},
        {2453, Dropped, "Msg_S_C_TBowl_AckItemList"}, {2454, Dropped, "Msg_S_C_TBowl_TellRecord"},
        {2455, Ignored}, {2456, Dropped, "Msg_S_C_TBowl_TellReset"}, {2459, Received}, {2462, Ignored},
        {2471, Dropped, "Msg_S_C_Ack_ActiveVip"}, {2474, Dropped, "Msg_S_C_OutlineExp"}, {2475, Ignored},
        {2483, 2484, Received}, {2496, Dropped, "Msg_S_C_TBowl_AckTBowl_Multi"}, {2497, Received},
        {2500, Received}, {2502, Received}, {2509, Ignored}, {2526, 2527, Ignored}, {2543, Ignored},
        {2577, 2578, Ignored}, {2579, Dropped, "Msg_S_Push_Activity_CallRewardLua"}, {2580, Ignored},
        {2581, Dropped, "Msg_S_C_Ack_Seek_FightInfo_PlayerRobot"}, {2582, 2583, Received},
        {2586, Dropped, "Msg_S_C_UpdateCountNumbers_Activity"},
        {2590, Dropped, "Msg_S_C_Ack_SigleActivity"}, {2592, 2598, Ignored}, {2599, Received},
        {2600, 2604, Ignored}, {2605, Received}, {2607, 2608, Ignored}, {2618, 2622, Ignored},
        {2624, 2625, Ignored}, {2626, Received}, {2632, 2633, Ignored}, {2638, 2639, Received},
        {2644, 2645, Ignored}, {2647, 2651, Ignored}, {2652, 2653, Received}, {2654, 2655, Ignored},
        {2656, Received}, {2658, Ignored}, {2664, 2665, Received}, {2669, 2670, Ignored}, {2671, Received},
        {2672, 2673, Ignored}, {2679, Ignored}, {2680, Received}, {2683, Received}, {2684, Ignored},
        {2685, Dropped, "MsgChangeHeroSize"}, {2686, 2687, Ignored}, {2688, Received}, {2692, Ignored},
        {2694, 2697, Received}, {2698, 2703, Ignored}, {2710, Ignored}, {2715, Received},
        {2805, 2806, Received}, {2811, 2812, Received}, {2850, Ignored}, {2851, 2856, Received},
        {2860, 2964, Received}, {2966, 3001, Received}, {3009, 3010, Received}, {3013, 3015, Received},
        {6500, Sent},
    });
    // clang-format on
}();

// Gives the entry whose range holds the number, or null for an unknown one, which callers must
// test for. 1117 finds {1115, 1119, Sent}, while 1625 falls between the ranges that end at 1624
// and begin at 1626 and gives null. The pointer leads into the table itself, so it stays valid and
// nobody has to free it.
constexpr const MessageTypes* FindMessageType(int type) {
    for (const MessageTypes& types : kMessageTypes)
        if (type >= types.first && type <= types.last) return &types;
    return nullptr;
}

/// Whether the client has a message of that type.
constexpr bool CanMakeMessage(int type) {
    // With sanitizers g++ can't test FindMessageType's pointer at compile time.
    for (const MessageTypes& types : kMessageTypes)
        if (type >= types.first && type <= types.last) return types.use != MessageUse::Dropped;
    // An unknown number counts like a dropped one: 1625 and 2008 both give false. An ignored type
    // such as 1579 gives true.
    return false;
}
