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

// What is sent to the chat without a connection is lost. Without one the player is told so, and the chat
// connects again.
bool IsChatReady();

// The key for why a leader's decision about a player was refused.
const char* TextOfRefusal(Lobby::LobbyErrors code);
// The key for why the player's own application was.
const char* TextOfRefusedJoin(Lobby::LobbyErrors code);
// The key for why the clan's advertisement was.
const char* TextOfRefusedAd(Lobby::LobbyErrors code);

}
