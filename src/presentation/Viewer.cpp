#include "presentation/Viewer.h"

#include "online/player/MyInfo.h"

namespace Presentation::Viewer {

bool IsOn(Common::Types::TeamType team) {
    const auto player = Lobby::MyInfo::Instance();
    return player && player->IsOurTeam(team);
}

}
