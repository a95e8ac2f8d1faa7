#pragma once

#include "staticdata/locale/LocaleType.h"

namespace Social {

inline constexpr auto NetworkErrorKey = "UI.RunErrors.NetworkError";

// A box without a title, over everything else.
void ShowErrorBox(const Common::LocaleType& text);

// The same, when the service has refused something for a reason that has no words of its own.
inline void ShowNetworkError() {
    ShowErrorBox(NetworkErrorKey);
}

}
