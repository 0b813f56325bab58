#pragma once
#include <cstdint>
#include <string>

class Label;
class Sprite;

/// Who stands beside a window and says something.
struct NpcHeadWidgets {
    Sprite* head = nullptr;
    Label *name = nullptr, *level = nullptr, *text = nullptr;
};
/// Nothing changes for somebody who doesn't exist.
void ShowNpc(std::int32_t npcId, const std::string& text, const NpcHeadWidgets& widgets);
