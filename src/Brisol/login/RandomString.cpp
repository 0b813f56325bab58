/*
 * Builds a pool from the chosen kinds and appends random picks from it until the text has the
 * wanted length.
 */
#include "Brisol/login/RandomString.h"

#include <random>

std::string RandomString::GetRandomString(std::size_t length, unsigned kinds, std::string custom) {
    std::string pool;
    if (kinds & Digits) pool += "0123456789";
    if (kinds & LowerCase) pool += "abcdefghijklmnopqrstuvwxyz";
    if (kinds & UpperCase) pool += "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    if (kinds & Punctuation) pool += "!\"#$%&'()*+,-./:;<=>?@[\\]^_`{|}~";
    // Guards the range below as well: with an empty pool, size() - 1 would wrap round.
    if (pool.empty()) return custom;
    std::random_device strong;  // a seeded generator would repeat itself
    std::uniform_int_distribution<std::size_t> place(0, pool.size() - 1);
    while (custom.size() < length) custom += pool[place(strong)];
    return custom;
}
