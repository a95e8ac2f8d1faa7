#pragma once

#include "engine/base/Ref.h"

#include <string>

namespace Lobby {
struct WWWEntity;
}

namespace UI2 {

class MessageBox;

namespace MessageBoxExtension {

// A request has failed that the game cannot go on without: counts it, tells the player, and quits the app
// when the box is answered or closed. `restApi` is the path with its places unfilled, and may be empty.
void OpenNetworkError(Engine::Ref<MessageBox> box, const std::string& error, const std::string& restApi);

// A lobby request has failed, and is sent again: three times in silence and then, while failures keep coming
// within ten seconds of each other, each time the player has answered a box of its own. One that has taken
// all its time while the player can do nothing but wait is told at once.
void OpenNetworkErrorRetry(const std::string& error, const ::Lobby::WWWEntity& request);

// What players quote to the support: it tells which request has failed.
int ErrorCodeOf(std::string_view restApi);

}
}
