#pragma once
#include "platform/Reader.h"

Bytes Deflate(ByteView bytes);
/// False unless the packed bytes are sound and fill the place exactly.
bool Inflate(ByteView packed, std::span<std::uint8_t> into);
/// No packed bytes make more than this times their own number.
constexpr std::uint64_t kMaxDeflateRatio = 1032;
