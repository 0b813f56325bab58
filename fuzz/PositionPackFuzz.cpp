/*
 * Unpacks the position changes of each input that reads as a MsgPosChange body.
 */
#include "Brisol/messages/CPosChangePackage.h"
#include "Brisol/messages/MovementMessages.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    MsgPosChange pack;
    if (ReadBody({data, size}, pack)) CPosChangePackage::LoadPackMsg(pack);
    return 0;
}
