#pragma once
#include "evening/Market.h"

/// Everything that makes the squad stronger with what it has, and what costs little: skills, meridians,
/// pills, the heavenly book, pets, stones.
void Train(StoryPlayer& story, Market& market);
/// After a defeat.
void Heal(StoryPlayer& story);
