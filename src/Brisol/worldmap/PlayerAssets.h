#pragma once

class Label;

/// What the player owns, at the head of each tab of the main screen.
void ShowPlayerAssets(Label* potential, Label* money, Label* silver);
