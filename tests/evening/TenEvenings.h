#pragma once
#include <cstdint>

/// Evenings of one player, a day apart, told as a table: how strong he was, what he won and lost, what he
/// bought and what he wanted next. Two of them go into the story. On the others he does what a day offers,
/// fights in tower, arena and on the roads until he loses, and spends what he has on the next thing that he
/// can pay, or saves for it. No client runs: his requests are those that its buttons send, so that ten
/// evenings take seconds, and prices can be tried out. At the end stands what he has never used, and why,
/// and after sixty how long everything can be raised; false when there is no reason for something, or it
/// takes for ever.
bool TellEvenings(int count, std::uint32_t luck);
