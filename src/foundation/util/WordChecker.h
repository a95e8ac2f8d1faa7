#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace Foundation {

// Judges the texts that players choose and others see: names as a whole, descriptions by the words inside
// them. Lengths are counted in UTF-16 units, as the lobby service does.
class WordChecker {
public:
    enum class CheckResult { Success, InvalidChar, SwearWord, InvalidLength };

    struct NameLengths {
        int Least;
        int Most;
    };

    // Word lists are texts with one banned word a line. The lengths are asked for at each check, since the
    // game data may be loaded anew.
    WordChecker(const std::vector<std::string>& filePaths, std::function<NameLengths()> nameLengths);
    ~WordChecker();

    // A nickname or a clan's name.
    CheckResult CheckWord(std::string_view word) const;
    // A free text. With `isReplace`, banned words become "***" in `replacedWord` and are no fault.
    CheckResult CheckWord(std::string_view word, int minLength, int maxLength, bool isReplace,
                          std::string& replacedWord) const;

private:
    // One letter of banned words; the path to it spells what they begin with.
    struct Node;

    void AddToTree(std::string_view line);

    std::function<NameLengths()> _nameLengths;
    std::unordered_set<std::string> _wordList;
    std::unique_ptr<Node> _root;
};

}
