#include "platform/Utf8.h"

#include <utf8.h>

#include <iterator>

std::string ValidUtf8(std::string_view text) {
    if (utf8::is_valid(text.begin(), text.end())) return std::string(text);
    std::string valid;
    utf8::replace_invalid(text.begin(), text.end(), std::back_inserter(valid));
    return valid;
}
