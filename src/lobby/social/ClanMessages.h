#pragma once

#include "online/requests/clan/ShowNetworkError.h"
#include "online/service/models/DefaultResponseModel.h"
#include "staticdata/locale/LocaleType.h"

// How the screens of clans tell the player of a result.
namespace Social {

namespace SystemMessagePopup {
// A line that goes by itself.
void Add(const Common::LocaleType& text);
}

// The key for why a leader's decision about a player was refused.
const char* TextOfRefusal(Lobby::LobbyErrors code);

}
