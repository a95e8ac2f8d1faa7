/*
 * Hands each reported mistake to the newest living catcher, or to the log when there is none.
 */
#include "engine/assets/Mistakes.h"

#include "engine/base/Log.h"

#include <utility>

namespace Engine {
namespace {

MistakeCatcher* latest = nullptr;

}

std::string Mistake::ToText() const {
    return Line > 0 ? fmt::format("{}:{}: {}", File, Line, Text) : fmt::format("{}: {}", File, Text);
}

void Report(const Mistake& mistake) {
    if (latest != nullptr)
        latest->_take(mistake);
    else
        Log::Error("{}", mistake.ToText());
}

MistakeCatcher::MistakeCatcher(std::function<void(const Mistake&)> take)
    : _take(std::move(take)), _before(std::exchange(latest, this)) {}

// Catchers form a chain through _before, so they must go in the reverse order of their making, as
// local variables do.
MistakeCatcher::~MistakeCatcher() {
    latest = _before;
}

}
