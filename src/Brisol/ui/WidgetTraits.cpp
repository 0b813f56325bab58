#include "Brisol/ui/WidgetTraits.h"

#include "platform/Log.h"
#include "platform/Numbers.h"

WidgetTraits::WidgetTraits(std::string_view text) {
    constexpr std::string_view kCaption = "caption=";
    if (const auto at = text.find(kCaption); at != std::string_view::npos) {
        caption = text.substr(at + kCaption.size());
        text = text.substr(0, at);
    }
    const std::pair<std::string_view, bool*> words[] = {
        {"template", &isTemplate}, {"hidden", &hidden},
        {"itemcell", &itemCell},   {"herocell", &heroCell},
        {"title", &title},         {"alert", &alert},
        {"lock", &lock},           {"background", &background},
        {"effect", &effect},       {"dragdrop", &dragDrop},
        {"tween", &tween}};
    while (!(text = Trim(text)).empty()) {
        const std::string_view word = text.substr(0, text.find(' '));
        text.remove_prefix(word.size());
        if (word.starts_with("group=")) {
            group = ParseNumber<int>(word.substr(6)).value_or(0);
        } else if (word.starts_with("grid=")) {
            grid = word.substr(5);
        } else {
            const auto found = std::find_if(std::begin(words), std::end(words),
                                            [word](const auto& known) { return known.first == word; });
            if (found == std::end(words))
                LogError("unknown widget trait " + std::string(word));
            else
                *found->second = true;
        }
    }
}
