#include "lobby/social/war/season/ClanWarReady.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/season/ClanWarTimer.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"

DESCRIBE_COMPONENT(Social::ClanWarReady, (), (_mark, _timer), ())

namespace Social {

using Lobby::MyClanWarInfo;

void ClanWarReady::Created() {
    if (_mark)
        _mark->SetSprite(ClanWarRules::MarkOf(ClanWarRules::OwnTier()));
    if (_timer)
        _timer->SetData(MyClanWarInfo::Instance().SeasonInfo->CombatTime);
}

}
