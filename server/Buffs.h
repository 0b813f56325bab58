#pragma once

struct CAltarBuffPair;
class Player;

/// The sum of what the stones give the player now: Blessing(player, &CAltarBuffPair::m_fMoneyMut) is 0.2 for
/// a fifth more.
float Blessing(Player& player, float CAltarBuffPair::*effect);
