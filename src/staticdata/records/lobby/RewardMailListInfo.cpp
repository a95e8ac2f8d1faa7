/*
 * Describes the season reward mails and turns their list into a map from tier, rank and arena
 * level to a mail template. PostProcess has to run before the first lookup, since the lookup reads
 * the map and not the list.
 */
#include "staticdata/records/lobby/RewardMailListInfo.h"

#include "engine/reflect/Describe.h"

#include <fmt/format.h>

using namespace Common::StaticData;

DESCRIBE_RECORD(RewardMailInfo, (), (Tier, Rank, ArenaLevel, MailTemplateId))
DESCRIBE_RECORD(RewardMailListInfo, (), (items))
DESCRIBE_RECORD(Clan::ClanWarRewardMailListInfo, (RewardMailListInfo), ())
DESCRIBE_RECORD(GroupLeague::GroupLeagueRewardMailListInfo, (RewardMailListInfo), ())

namespace Common::StaticData {

void RewardMailListInfo::PostProcess() {
    // A filled map is kept, so a second call costs nothing but also ignores later changes to the
    // list.
    if (!rewardMailTemplateIds.empty())
        return;
    // Built aside and moved in at the end, so a duplicate key that throws leaves the member empty,
    // not half filled.
    decltype(rewardMailTemplateIds) ids;
    for (const RewardMailInfo& mail : items)
        if (!ids.emplace(std::tuple{mail.Tier, mail.Rank, mail.ArenaLevel}, mail.MailTemplateId).second)
            throw Engine::DuplicateKeyError(
                fmt::format("Tier {}, rank {}, arena level {} has two reward mails", mail.Tier, mail.Rank,
                            mail.ArenaLevel));
    rewardMailTemplateIds = std::move(ids);
}

// All three numbers must match exactly; there is no fallback to a nearby rank or tier.
int RewardMailListInfo::GetMailTemplateId(int tier, int rank, int arenaLevel) const {
    const auto found = rewardMailTemplateIds.find({tier, rank, arenaLevel});
    return found != rewardMailTemplateIds.end() ? found->second : 0;
}

}
