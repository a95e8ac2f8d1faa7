#pragma once

#include <functional>
#include <string>

namespace Engine {

// Something wrong in an authored file.
struct Mistake {
    std::string File;
    int Line = 0; // 0: the file as a whole
    std::string Text;

    std::string ToText() const; // "assets/ui2/common/Panel.xml:12: Picture has no field colr"
    friend auto operator<=>(const Mistake&, const Mistake&) = default;
};

// An error line in the log, unless somebody catches mistakes.
void Report(const Mistake& mistake);

// Takes all mistakes while it lives; of several, the latest does.
class MistakeCatcher {
public:
    explicit MistakeCatcher(std::function<void(const Mistake&)> take);
    ~MistakeCatcher();
    MistakeCatcher(const MistakeCatcher&) = delete;
    MistakeCatcher& operator=(const MistakeCatcher&) = delete;

private:
    friend void Report(const Mistake&);
    std::function<void(const Mistake&)> _take;
    MistakeCatcher* _before;
};

}
