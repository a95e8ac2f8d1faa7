#include "presentation/Viewer.h"

#include "online/player/MyInfo.h"

namespace Presentation::Viewer {

bool IsWhite() {
    const auto player = Lobby::MyInfo::Instance(); // none while the app shuts down
    return player && player->IsOurTeam(Common::Types::TeamType::White);
}

}
