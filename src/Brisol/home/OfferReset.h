#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "Brisol/home/DueRequest.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/tables/eString_client_EnumType.h"

struct ShopOfferCfg;

/// An offer that the server makes to each player. It changes by itself from time to time, and at once for
/// silver.
class OfferReset {
public:
    /// `request` asks the server for another offer: one that is due, or one that the player pays for.
    explicit OfferReset(void (*request)(Component* button, bool bTimeEnd)) : m_request(request) {}
    template <typename Request>
    static void Ask(Component* button, bool bTimeEnd) {
        if (bTimeEnd) return ::Send(Request{true});  // no button waits for it
        AskServer(button, Request{false});
    }

    /// When the offer that was made at `made` changes by itself; both in server time.
    static std::int64_t NextChange(const ShopOfferCfg& rules, std::int64_t made);
    /// "01时02分05秒", what is left until then.
    static std::string TimeLeft(std::int64_t nextChange);

    /// Every frame while the offer is seen. `now` is real time in seconds.
    void Update(std::int64_t nextChange, double now);
    /// Tells one offer from the next: a player who has been asked about one doesn't mean another.
    std::int64_t CurrentOffer() const { return m_offer; }
    /// A request is under way: what is seen may go at any moment.
    bool Waits() const { return m_now < m_waitsUntil; }
    void Answered() { m_waitsUntil = 0; }
    /// Whether the player is to read of the refusal that has come: of a change that is due, he does once.
    bool TellsRefusal();
    /// The window has been opened anew.
    void Clear() { *this = OfferReset(m_request); }

    /// What the player pays for another offer now. The question may be empty.
    struct Wish {
        std::int64_t price;
        std::string question;
        eString_client_EnumType waits;  // what a tip says while a request is under way
        /// What it says to who has too little silver, if not what it says everywhere.
        std::optional<eString_client_EnumType> tooDear = {};
    };
    void Pay(Component* button, const Wish& wish);

private:
    void Send(Component* button, bool bTimeEnd);
    void SendPaid(Component* button, const Wish& wish);

    void (*m_request)(Component* button, bool bTimeEnd);
    DueRequest m_due;
    std::int64_t m_offer = 0;  // when it changes
    double m_now = 0, m_waitsUntil = 0;
    bool m_paid = false, m_refusalTold = false;
};

/// What a thing on offer costs: silver if its silver price is above 0, else copper.
struct OfferPrice {
    std::int64_t silver, money;

    bool InSilver() const { return silver > 0; }
    std::string Text() const;
    bool CanPay() const;
};
