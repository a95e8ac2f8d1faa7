/*
 * Checks player texts against banned words that the constructor loads in two forms. Names are
 * looked up as a whole in a set of the lines as written. Free texts are walked letter by letter
 * through a tree built from the lower-cased lines, which finds words inside them. Both checks
 * leave the loaded words unchanged.
 */
#include "foundation/util/WordChecker.h"

#include "engine/base/Letters.h"
#include "foundation/shared/FileUtil.h"
#include "foundation/shared/Utf16.h"

#include <utf8proc.h>

#include <algorithm>
#include <optional>
#include <unordered_map>

namespace Foundation {

using Common::Utility::ToUtf16;
using Common::Utility::ToUtf8;

struct WordChecker::Node {
    std::unordered_map<char16_t, Node> Next;
    bool IsWordEnd = false;

    // Null means that no banned word goes on with this unit.
    const Node* Find(char16_t unit) const {
        const auto found = Next.find(unit);
        return found == Next.end() ? nullptr : &found->second;
    }
};

namespace {

// Unit by unit, so that places in the lower-cased text are places in the text itself.
std::u16string Lower(std::u16string text) {
    for (char16_t& unit : text) {
        const utf8proc_int32_t lower = utf8proc_tolower(unit);
        // A lower-case form beyond 16 bits would need two units and shift all later places, so
        // such a letter stays as it is.
        if (lower <= 0xffff)
            unit = static_cast<char16_t>(lower);
    }
    return text;
}

// Letters, marks, numbers, punctuation, symbols and separators: all but what is invisible or half of a pair.
bool IsAllowed(char16_t unit) {
    // Relies on the order of utf8proc's categories, where unassigned comes before the letters, and
    // control, format, surrogate and private use come after the separators.
    const utf8proc_category_t category = utf8proc_category(unit);
    return category >= UTF8PROC_CATEGORY_LU && category <= UTF8PROC_CATEGORY_ZP;
}

}

WordChecker::WordChecker(const std::vector<std::string>& filePaths, std::function<NameLengths()> nameLengths)
    : _nameLengths(std::move(nameLengths)), _root(std::make_unique<Node>()) {
    for (const std::string& path : filePaths) {
        const std::optional<std::string> text = Common::Utility::FileUtil::LoadResource(path);
        // With <= the last line is read even without a line break behind it. A resource that did
        // not load adds nothing.
        for (size_t start = 0; text && start <= text->size();) {
            const size_t end = std::min(text->find('\n', start), text->size());
            const std::string line = text->substr(start, end - start);
            AddToTree(line);
            _wordList.insert(line);
            start = end + 1;
        }
    }
}

WordChecker::~WordChecker() = default;

void WordChecker::AddToTree(std::string_view line) {
    Node* node = _root.get();
    for (const char16_t unit : Lower(ToUtf16(line)))
        node = &node->Next[unit];
    // An empty line leaves the node at the root, which is not marked as the end of a word.
    node->IsWordEnd = node != _root.get();
}

WordChecker::CheckResult WordChecker::CheckWord(std::string_view word) const {
    const std::u16string units = ToUtf16(word);
    const int length = int(units.size());
    // These fixed bounds come before the game's own lengths, so a name of 1 or 17 units is
    // InvalidChar and not InvalidLength.
    if (length < 2 || length > 16 || !std::ranges::all_of(units, IsAllowed))
        return CheckResult::InvalidChar;
    if (_wordList.contains(std::string(word)))
        return CheckResult::SwearWord;
    // New players are called that until they choose a name.
    if (word.starts_with("Summoner"))
        return CheckResult::InvalidChar;
    const NameLengths lengths = _nameLengths();
    return length < lengths.Least || length > lengths.Most ? CheckResult::InvalidLength
                                                           : CheckResult::Success;
}

WordChecker::CheckResult WordChecker::CheckWord(std::string_view word, int minLength, int maxLength,
                                                bool isReplace, std::string& replacedWord) const {
    // Set before the first return, so the caller gets the text unchanged when the length is wrong
    // or nothing is replaced.
    replacedWord = word;
    const std::u16string units = ToUtf16(word);
    if (int(units.size()) > maxLength || int(units.size()) < minLength)
        return CheckResult::InvalidLength;

    // One walk from left to right. What breaks a match is not tried as the start of another.
    const Node* node = nullptr;
    size_t start = 0;
    std::optional<size_t> end;
    // Puts stars for the match found so far, if there is one, and makes the walk start anew at the
    // root. The match is cut from the original units, so it has the player's own capitals, and
    // other places with the same spelling are replaced along with it.
    const auto replaceMatch = [&] {
        if (end)
            Engine::ReplaceAll(replacedWord,
                               ToUtf8(std::u16string_view(units).substr(start, *end - start + 1)), "***");
        end.reset();
        node = nullptr;
    };
    const std::u16string lower = Lower(units);
    // With "ab" banned, "xAb!" finds no start at x, starts at 1 with A and notes the end 2 at b.
    // The "!" breaks the match, so "Ab" is replaced and "x***!" remains.
    for (size_t i = 0; i < lower.size(); ++i) {
        if (node == nullptr) {
            node = _root->Find(lower[i]);
            start = i;
            continue;
        }
        const Node* next = node->Find(lower[i]);
        if (next == nullptr) {
            replaceMatch();
        } else if (!next->IsWordEnd) {
            node = next;
        } else if (isReplace) {
            // Only noted here; the stars are put in when a later letter breaks the match or the
            // text ends.
            end = i;
        } else {
            return CheckResult::SwearWord;
        }
    }
    // A match that reaches the end of the text has no later letter to break it.
    replaceMatch();
    return CheckResult::Success;
}

}
