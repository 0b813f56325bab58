/*
 * Swaps the mouse pointer for one of SDL's system cursors and remembers which is shown, so a
 * repeated request does nothing.
 */
#include "platform/draw/MousePointer.h"

#include <SDL.h>

void ShowMousePointer(MousePointer pointer) {
    constexpr SDL_SystemCursor kCursors[] = {SDL_SYSTEM_CURSOR_ARROW, SDL_SYSTEM_CURSOR_HAND,
                                             SDL_SYSTEM_CURSOR_CROSSHAIR, SDL_SYSTEM_CURSOR_SIZEALL,
                                             SDL_SYSTEM_CURSOR_NO};
    static MousePointer s_shown = MousePointer::Arrow;
    if (pointer == s_shown || SDL_WasInit(SDL_INIT_VIDEO) == 0) return;
    SDL_Cursor* const before = SDL_GetCursor();
    SDL_Cursor* const next = SDL_CreateSystemCursor(kCursors[static_cast<int>(pointer)]);
    if (!next) return;
    s_shown = pointer;
    SDL_SetCursor(next);
    // Freed only once another is set; the default cursor belongs to SDL and must stay.
    if (before != SDL_GetDefaultCursor()) SDL_FreeCursor(before);
}
