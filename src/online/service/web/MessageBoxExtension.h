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

// A lobby request has failed. Three are not worth telling; then, while failures keep coming within ten
// seconds of each other, each is. So is one that has taken all its time while the player can do nothing but
// wait. An error that the service itself has answered tells nothing of the line, and is only told where the
// game cannot go on without that answer.
void OpenNetworkErrorRetry(const std::string& error, const ::Lobby::WWWEntity& request);
// One box for all that fail while it is open.
Engine::Ref<MessageBox> TellOfBadLine(const std::string& restApi);
void CloseNewsOfBadLine();

// What players quote to the support: it tells which request has failed.
int ErrorCodeOf(std::string_view restApi);

}
}
