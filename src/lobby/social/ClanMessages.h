#pragma once

#include "online/service/models/DefaultResponseModel.h"
#include "staticdata/locale/LocaleType.h"

// How the screens of clans tell the player of a result.
namespace Social {

namespace SystemMessagePopup {
// A line that goes by itself.
void Add(const Common::LocaleType& text);
}

inline constexpr auto NetworkErrorKey = "UI.RunErrors.NetworkError";
// The key for why a leader's decision about a player was refused.
const char* TextOfRefusal(Lobby::LobbyErrors code);
// A box without a title, above everything else.
void ShowErrorBox(const Common::LocaleType& text = NetworkErrorKey);

}
