#include "engine/base/Split.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr std::string_view WhiteSpace = " \t\n\v\f\r";

}

std::string_view Trimmed(std::string_view text) {
    text.remove_prefix(std::min(text.find_first_not_of(WhiteSpace), text.size()));
    return text.substr(0, text.find_last_not_of(WhiteSpace) + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    if (Trimmed(text).empty())
        return parts;
    for (size_t begin = 0, end = 0; end != std::string_view::npos; begin = end + 1) {
        end = text.find(separator, begin);
        parts.push_back(Trimmed(text.substr(begin, end - begin)));
    }
    return parts;
}

std::vector<std::string_view> Words(std::string_view text) {
    std::vector<std::string_view> words;
    while (!(text = Trimmed(text)).empty()) {
        const size_t end = std::min(text.find_first_of(WhiteSpace), text.size());
        words.push_back(text.substr(0, end));
        text.remove_prefix(end);
    }
    return words;
}

}
