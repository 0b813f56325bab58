#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>

/// A kind of report. While no analytics service takes it, it is dropped.
template <typename... Values>
class AnalystReport {
public:
    void SetCallBack(std::function<void(Values...)> callBack) { m_callBack = std::move(callBack); }
    void operator()(Values... values) const {
        if (m_callBack) m_callBack(values...);
    }

private:
    std::function<void(Values...)> m_callBack;
};

/// Where the game reports what players do:
///     DataAnalyst::GAProfileSignIn(userId, channel);
/// The binding of an analytics service sets the callbacks.
class DataAnalyst {
public:
    enum class eEvent { e_PaySucced, e_Consume, e_ClickedPay, e_ClickedPaySuc };
    static std::string_view GetEventName(eEvent e) {
        constexpr std::string_view kNames[] = {"BuySucceed", "Consume", "ClickedPay", "ClickedPaySuc"};
        return kNames[static_cast<std::size_t>(e)];
    }

    using Text = const std::string&;
    using Attributes = const std::map<std::string, std::string>&;
    /// Event and label.
    static inline AnalystReport<Text, Text> GAOnGameEvent;
    static inline AnalystReport<Text, Attributes> GAOnGameEventAttribute;
    static inline AnalystReport<Text, Attributes, std::int32_t> GAOnGameEventAttributeValue;
    /// A purchase: cash, channel, item, amount, price.
    static inline AnalystReport<double, std::int32_t, Text, std::int32_t, double> GABEvent;
    /// An item used: item, amount, price.
    static inline AnalystReport<Text, std::int32_t, double> GAUseEvent;
    /// User and channel.
    static inline AnalystReport<Text, Text> GAProfileSignIn;
    /// The game ends.
    static inline AnalystReport<> GAProfileSignOff;
    /// A reward: item, amount, price, source.
    static inline AnalystReport<Text, std::int32_t, double, std::int32_t> GARewardEvent;
};
