/*
 * Joins four groups of constants into one settings class tied to a single file; it adds no fields
 * of its own.
 */
#pragma once
#include "Brisol/config/SystemCommon_Activities.h"
#include "Brisol/config/SystemCommon_Fights.h"
#include "Brisol/config/SystemCommon_Heroes.h"
#include "Brisol/config/SystemCommon_World.h"

/// The system constants.
class SystemCommon : public Settings<SystemCommon, SystemCommon_World, SystemCommon_Fights,
                                     SystemCommon_Heroes, SystemCommon_Activities> {
public:
    static constexpr std::string_view kFile = "SystemCommon.xml";
};
