#pragma once
#include <cstdint>
#include <string>

#include "Brisol/player/GameHeroMgr.h"
#include "Utilites/DebugCustom.h"

/// The hero that an answer is about. Null, with a line in the log, for one that the player doesn't have.
inline CHero* HeroOfAnswer(const std::string& answer, std::int64_t onlyId) {
    CHero* hero = GameHeroMgr::GetInstance()->FindHero(onlyId);
    if (!hero) DebugCustom::Log(answer + " dwOnlyHeroID not found");
    return hero;
}

/// The hero that a request is about. Null, with a line in the log, for one that the player no longer has:
/// there is nothing to ask for then.
inline const CHero* HeroForRequest(const std::string& request, std::int64_t onlyId) {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(onlyId);
    if (!hero) DebugCustom::Log(request + " ID not found");
    return hero;
}
