#pragma once
#include <atomic>
#include <cstdint>

class Player;
struct CDiamondPair;
struct CDiscount_wqPair;

// What the rules of shops, gifts and payments share.

/// What the payment service behind this server does with orders. It stands in for a real one, which players
/// reach through their phones. `--payments refuses` and `--payments silent` set it for the server of ./play.
enum class Payments { Pays, Refuses, Silent };
inline std::atomic<Payments> g_payments = Payments::Pays;

/// A time that the client knows by its number, an ELASTSAVEITME, in seconds since 1970.
std::int64_t TimeOf(const Player& player, int number);
void SetTime(Player& player, int number, std::int64_t time);

/// The times when the monthly cards 1 and 2 end.
inline constexpr int kCardEnd[] = {0, 7, 8};
bool HasCard(const Player& player, int card);
/// What the player's cards and tokens add together, by a column of their table.
int SumOfCards(Player& player, std::int32_t CDiamondPair::*column);
/// So much of what the squad earns in its city or learns in a fight, with what the player's cards add.
std::int64_t WithCards(Player& player, std::int64_t gain);
/// When something began that takes so many seconds and begins now: the player's tokens have done a part of
/// it.
std::int64_t StartWithTokens(Player& player, std::int64_t seconds);
/// Whether the player has watched an advert for that, an eFuncAdsType. It counts once.
bool UseAdvert(Player& player, int type, int key);
/// All that the player has paid, in yuan.
int PaidBy(Player& player);

bool CanHavePack(Player& player, const CDiscount_wqPair& pack);
/// What is in it. False, and no change, when the bag has no room; what money has been paid for comes by mail.
bool GivePack(Player& player, const CDiscount_wqPair& pack, bool isPaid = false);
/// The pack that the next money is for; 0 for none.
int ChosenPack(Player& player);
