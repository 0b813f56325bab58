#pragma once
#include <string>
#include <string_view>

namespace pugi {
struct xml_parse_result;
}

/// Why the text could not be parsed: "line 12: Start-end tags mismatch".
std::string XmlFault(std::string_view text, const pugi::xml_parse_result& result);
