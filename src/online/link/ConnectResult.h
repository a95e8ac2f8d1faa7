/*
 * Tells how an attempt to connect ended, with a text for each outcome.
 */
#pragma once

#include <string_view>

namespace Net {

enum class ConnectResult { Undefined, Success, Fail };

constexpr std::string_view NameOf(ConnectResult result) {
    return result == ConnectResult::Success ? "Success"
           : result == ConnectResult::Fail  ? "Fail"
                                            : "Undefined";
}

}
