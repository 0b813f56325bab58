/*
 * Reads a text of words parted by spaces into switches, by a table that pairs a word with the
 * member it sets.
 */
#include "Brisol/ui/WidgetTraits.h"

#include "platform/Log.h"
#include "platform/Numbers.h"

WidgetTraits::WidgetTraits(std::string_view text) {
    const std::pair<std::string_view, bool*> words[] = {{"template", &isTemplate},
                                                        {"hidden", &hidden},
                                                        {"effect", &effect},
                                                        {"dragdrop", &dragDrop},
                                                        {"tween", &tween}};
    // Trimmed in each round, so several spaces in a row give no empty word.
    while (!(text = Trim(text)).empty()) {
        const std::string_view word = text.substr(0, text.find(' '));
        text.remove_prefix(word.size());
        // Handled before the table because it carries a value: "grid=List" stores "List", and a
        // later one replaces it.
        if (word.starts_with("grid=")) {
            grid = word.substr(5);
            continue;
        }
        const auto found = std::ranges::find(words, word, &std::pair<std::string_view, bool*>::first);
        // An unknown word is logged and skipped; the words after it still count.
        if (found == std::end(words))
            LogError("unknown widget trait " + std::string(word));
        else
            *found->second = true;
    }
}
