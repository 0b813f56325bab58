#pragma once
#include "platform/ui/Binder.h"

/// One of several offers that a window shows one by one.
struct Entry_SheetCtrl : RowBinder {
    std::int32_t Index = 0;
};
