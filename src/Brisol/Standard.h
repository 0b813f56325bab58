#pragma once
// Precompiled for every file of the game: what nearly all of them include anyway and what rarely changes.
// It takes a third off a build with clang.
#include "platform/Standard.h"

#include "Brisol/ui/FillList.h"
#include "Brisol/ui/Logic.h"
#include "PellorEngine/Settings.h"
#include "PellorEngine/Table.h"
#include "Utilites/net/Message.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Label.h"
