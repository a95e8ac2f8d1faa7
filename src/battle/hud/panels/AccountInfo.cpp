/*
 * Fills one side's player panel in three steps. Created decides by the kind of match which parts
 * are visible, OnInitRoom puts in what is known before the result of the matchmaking, and
 * OnArenaMatchResult then overwrites name and flag and adds the points. The clan is set in
 * OnInitRoom alone, so it stays as it was then.
 */
#include "battle/hud/panels/AccountInfo.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/ReplayModels.h"

DESCRIBE_COMPONENT(Hud::AccountInfo, (Hud::SideComponent),
                   (_nickName, _clanName, _clanMark, _flag, arenaPoint, arenaPointIcon), ())

namespace Hud {

using namespace Events;
using namespace Common::Types;
using Lobby::MyInfo;

const EventHandlers& AccountInfo::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&AccountInfo::OnInitRoom>(EventAttributeType::OnInitRoom),
        Handler<&AccountInfo::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
    };
    return handlers;
}

void AccountInfo::Created() {
    SideComponent::Created();
    const bool hasPoints =
        !Viewer::IsAgainstComputer() && Viewer::MatchType() != ArenaMatchType::ClanWarMatch;
    Show(arenaPoint, hasPoints);
    Show(arenaPointIcon, hasPoints);
    Show(_nickName, !Viewer::IsAgainstComputer());
    Show(_flag, !Viewer::IsAgainstComputer());
}

void AccountInfo::OnInitRoom() {
    // A replayed user takes precedence on either side. Without one, the local player's own data
    // fills the blue side, and the other side waits for the match result.
    if (const Lobby::UserModel* user = Viewer::ReplayUser(Team()))
        ShowPlayer(user->Id, user->Country, user->Clan, user->ClanMarkIndex);
    else if (const auto me = MyInfo::Instance()->Playerinfo; me && IsBlue())
        ShowPlayer(me->Nickname, me->Country, me->ClanName, me->ClanMarkIndex);
}

void AccountInfo::ShowPlayer(const std::string& name, const std::string& country, const std::string& clan,
                             int clanMark) {
    SetLabel(_nickName, name);
    SetFlag(_flag, country);
    SetClan(_clanName, _clanMark, clan, clanMark);
}

void AccountInfo::OnArenaMatchResult(const OnArenaMatchResultParam& match) {
    const auto& player = IsBlue() ? match.MyUserInfo : match.EnemyUserInfo;
    SetFlag(_flag, player.Country);
    SetLabel(_nickName, player.Name);
    if (arenaPointIcon)
        SetLabel(arenaPoint, player.ArenaPoint);
    // The computer's name must come after the general label above, which it replaces. Created hid
    // name and flag for a match against the computer, so both are shown again here, on the
    // computer's side alone.
    if (const auto computer = Viewer::ComputerNickname(); computer && !IsBlue()) {
        SetLabel(_nickName, *computer);
        Show(_nickName, true);
        Show(_flag, true);
    }
}

}
