#include "practice/lobby/world/World.h"

#include "engine/device/Files.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"

using namespace Practice::Service;

DESCRIBE_ENUM(Profile, (New, Veteran))
DESCRIBE_RECORD(HeldCube, (), (Cube, MissionRewardId, Cards, Bonus))
DESCRIBE_RECORD(OwedReward, (), (RewardId, Cards))
DESCRIBE_RECORD(LeagueRound, (), (Group, Standing, IsFullAt))
DESCRIBE_RECORD(WarEntry, (), (SeasonId, Applied, Tier, Rivals, Gone, FinalClans, FinalMembers))
DESCRIBE_RECORD(WarService, (), (Record, Deck, Cards))
DESCRIBE_RECORD(Player, (),
                (Pid, DeviceId, Session, StorePlayerId, FoundAccount, Nickname, Country, Timezone, LastSeen,
                 Wallet, CubePieces, Elixir, Cards, Decks, UsingDeck, CubeSlots, Cubes, CraftedCubes,
                 Missions, Licenses, Progress, Elo, BestEloInSeason, BestElo, Season, WinningStreak, Round,
                 LastRound, Today, BonusGoldToday, FreeGifts, AttendedDays, LastAttendance, LastAd, VipEnd,
                 Purchases, TimesBought, UnclaimedRewards, BuyCountRewards, Receipts, Expeditions, ChainLink,
                 EventQuests, ForgottenProgress, Mails, HasComeToClans, War, LastRewardedWar))
DESCRIBE_RECORD(ClanMember, (), (Pid, Grade, Joined))
DESCRIBE_RECORD(Candidate, (), (Pid, Since))
DESCRIBE_RECORD(ChatLine, (), (Sender, Text))
DESCRIBE_RECORD(Practice::Service::Clan, (),
                (Settings, WarTier, Members, Applicants, Invited, Notices, Chat, War, LastWar))
DESCRIBE_RECORD(Practice::Service::ClanAd, (), (Id, ClanId, Title, Text, Created))
DESCRIBE_RECORD(World, (),
                (Seed, Random, Created, ShiftSeconds, LastId, Newcomers, Players, Replays, SearchCount,
                 LastClanId, Clans, ClanAds))

namespace Practice::Service {

World World::Load(const std::string& file) {
    return Common::Utility::FromJson<World>(Engine::Files::ReadText(file));
}

void World::Save(const std::string& file) const {
    Engine::Files::Write(file, Common::Utility::ToJson(*this));
}

Player* World::Find(int64_t pid) {
    if (const auto found = Players.find(pid); found != Players.end())
        return &found->second;
    const auto madeUp = std::ranges::find(Population, pid, &Player::Pid);
    return madeUp != Population.end() ? &*madeUp : nullptr;
}

Lobby::ClanModel World::ClanSettingsOf(int64_t pid) const {
    const Clan* const clan = ClanOf(pid);
    return clan != nullptr ? clan->Settings : Lobby::ClanModel();
}

std::string World::NewToken() {
    return Random.NextString("0123456789abcdef", 32);
}

}
