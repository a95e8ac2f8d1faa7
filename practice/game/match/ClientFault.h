#pragma once

#include "engine/base/Log.h"

#include <string_view>

namespace Practice::Game {

// The line for what no sound client says. The game goes on without it, but it is an error: tours fail by it,
// and so do tests with a ClientFaultWatch.
inline constexpr std::string_view ClientFaultMark = "Game server: the client is wrong: ";

template <class... Args>
void LogClientFault(fmt::format_string<Args...> format, Args&&... args) {
    Engine::Log::Error("{}{}", ClientFaultMark, fmt::format(format, std::forward<Args>(args)...));
}

}
