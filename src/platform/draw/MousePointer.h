#pragma once

/// What the mouse looks like on a desktop, by the pictures that the system has for it.
enum class MousePointer { Arrow, Hand, Cross, Move, Forbidden };

/// Until the next call. Nothing happens without a window or a mouse.
void ShowMousePointer(MousePointer pointer);
