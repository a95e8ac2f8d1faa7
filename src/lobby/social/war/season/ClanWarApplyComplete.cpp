/*
 * Sets up the page of a clan that has applied: its mark, a countdown to the next season and a bar
 * for the same wait.
 */
#include "lobby/social/war/season/ClanWarApplyComplete.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/season/ClanWarTimeBar.h"
#include "lobby/social/war/season/ClanWarTimer.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"

DESCRIBE_COMPONENT(Social::ClanWarApplyComplete, (), (_mark, _timer, _progressBar), ())

namespace Social {

using Lobby::MyClanWarInfo;

void ClanWarApplyComplete::Created() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    _mark->SetSprite(ClanWarRules::MarkOf(ClanWarRules::OwnTier()));
    // SeasonInfo is read without a condition, so the season must be known before this component is
    // created.
    _timer->SetData(war.SeasonInfo->NextSeasonPrepareTime);
    // The bar covers the span from the end of this season to the start of the next one's
    // preparation.
    _progressBar->Start(war.SeasonEndTime(), war.SeasonInfo->NextSeasonPrepareTime);
}

}
