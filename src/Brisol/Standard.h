#pragma once
// Precompiled for every file of the game.
#include "platform/Standard.h"

#ifdef __clang__
// What nearly all files include anyway takes a third off a build with clang. GCC, which reads the whole of it
// for each file, would take longer.
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/Logic.h"
#include "PellorEngine/Settings.h"
#include "PellorEngine/Table.h"
#include "Utilites/net/Message.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Label.h"
#endif
