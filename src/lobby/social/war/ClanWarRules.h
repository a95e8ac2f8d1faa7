#pragma once

#include "foundation/shared/Types.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"

#include <optional>

namespace Lobby {
struct ClanInfoModel;
}

namespace Common::StaticData::Mail {
struct MailTemplateRewardInfo;
}

// What the clan war's tables say about the player's clan.
namespace Social::ClanWarRules {

// The lowest for a clan that has never been at war.
int OwnTier();
Common::Types::ConsumeGrade GradeOf(int tier);
LoadAllSprite::Sprite MarkOf(int tier);
std::string NameOf(int tier);

// The arena from which a member counts, and how many of a clan have reached it. `clan` may be null.
int RequiredArena();
int QualifiedMembers(const Lobby::ClanInfoModel* clan);
bool HasEnoughMembers(const Lobby::ClanInfoModel* clan);

// The first of them unlocks deck level 2. None for a clan that has not applied.
using UnlockStep = Common::StaticData::Clan::ClanWarUnlockPresetInfo;
std::vector<UnlockStep> UnlockSteps();
struct Progress {
    int MissingPoints = 0;
    float Share = 0;
};
// From the clan's deck level to the next. None at the top.
std::optional<Progress> ProgressToNextLevel();

// All summoners gain alike in the war, so the first stands for them.
inline constexpr int AnySummoner = 1;
// Of a summoner's own attack; and what a step to that level adds to it.
float GetActionDamage(int actionLevel);
float GetDeltaActionDamage(int actionLevel);

// What a place, from 1, pays a player of this one's arena; null for nothing.
std::shared_ptr<const Common::StaticData::Mail::MailTemplateRewardInfo> RewardOf(int tier, int place);

}
