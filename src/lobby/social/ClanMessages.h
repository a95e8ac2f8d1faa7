#pragma once

#include "staticdata/locale/LocaleType.h"

// How the screens of clans tell the player of a result.
namespace Social {

namespace SystemMessagePopup {
// A line that goes by itself.
void Add(const Common::LocaleType& text);
}

inline constexpr auto NetworkErrorKey = "UI.RunErrors.NetworkError";
// A box without a title, above everything else.
void ShowErrorBox(const Common::LocaleType& text = NetworkErrorKey);

}
