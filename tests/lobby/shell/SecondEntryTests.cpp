#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"
#include "online/service/models/LeagueModels.h"
#include "online/service/models/MissionModels.h"
#include "online/service/models/QuestModels.h"
#include "online/service/models/ShopModels.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "ui/badges/Badge.h"

#include <regex>

using Engine::TimeSpan;

namespace {

// The lobby is entered anew after each battle, in the same run. Then a player must see what a fresh start
// would show.
class SecondEntryTest : public LobbyTest {
protected:
    using Knowledge = std::map<std::string, std::string>;

    // All that the service has told of the player, and the dots that are lit.
    static Knowledge Known() {
        const auto text = [](const auto& value) {
            const std::string json =
                Common::Utility::WriteJson(Engine::TypeOf<std::remove_cvref_t<decltype(value)>>(), &value);
            // These count down.
            return std::regex_replace(json, std::regex(R"re("(\w*Seconds?)":\d+)re"), "\"$1\":0");
        };
        const Lobby::MyInfo& me = Me();
        const Lobby::MyClanWarInfo& war = Lobby::MyClanWarInfo::Instance();
        Knowledge known{{"player", text(me.Playerinfo)},
                        {"wallet", text(me.NumericPlayerInfo())},
                        {"membership", text(me.DynamicInfo)},
                        {"achievement", text(me.Achievement())},
                        {"decks", text(me.DeckInfoModel->DeckList)},
                        {"cards", text(me.MonsterList)},
                        {"licences", text(me.Licenses)},
                        {"tickets", text(me.Tickets())},
                        {"elixir", text(me.TimeElixir)},
                        {"bonuses", text(me.Bonuses)},
                        {"cubes", text(me.CubeSlots)},
                        {"shop", text(me.ShopInfo)},
                        {"rewards for buying", text(me.EarnedBuyCountReward)},
                        {"advertisement", text(me.AdsStatus)},
                        {"day", text(me.DailyRewardInfo)},
                        {"free gifts", text(me.RefreshDailyFreeRewardInfo)},
                        {"calendar", text(me.AttendanceModel)},
                        {"expeditions", text(me.ExpeditionContext)},
                        {"quest", text(me.LinearQuest)},
                        {"events", text(me.EventContext)},
                        {"league", text(me.GroupLeagueModel)},
                        {"place in the league", text(me.GroupLeaguePlayerModel)},
                        {"last place in the league", text(me.LastGroupLeaguePlayerModel)},
                        {"clan", text(me.MyClanInfo)},
                        {"membership in the clan", text(me.MyMemberInfo)},
                        {"clan's war", text(war.ClanInfo)},
                        {"points of the war", text(war.PointInfo)},
                        {"own war", text(war.MyInfo)},
                        {"war deck", text(war.Deck)}};
        for (int type = 0; type <= int(UI2::BadgeType::Battle); ++type)
            if (const auto badge = UI2::IBadgeManager::Current->Find(UI2::BadgeType(type)))
                known["dot " + std::to_string(type)] = badge->IsShow ? "lit" : "out";
        return known;
    }

    void Enter() {
        EnterLobby();
        Wait(1.5);
    }
};

TEST_F(SecondEntryTest, WhoWentOnPlayingKnowsWhatAFreshStartTells) {
    Practice::Service::ClanMember member;
    const auto throwOut = [&] {
        Service().Edit(Me().Pid, [&](Ledger& books) {
            Practice::Service::Clan& clan = *books.World.ClanOf(books.Me.Pid);
            member = *clan.FindMember(books.Me.Pid);
            std::erase_if(clan.Members, [&](const auto& each) { return each.Pid == member.Pid; });
        });
    };
    const auto comeBackAfter = [&](int days) {
        Later(TimeSpan::FromDays(days));
        Enter(); // an offer that opens anew is new once
    };
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"a cube is finished",
         [&] {
             Service().Edit(Me().Pid, [](Ledger& books) {
                 books.Me.CubeSlots[0] = {.SlotIndex = 0,
                                          .NumGrade = 1,
                                          .NumLevel = 3,
                                          .Begin = books.Now - TimeSpan::FromHours(1),
                                          .End = books.Now - TimeSpan::FromMinutes(1)};
             });
         }},
        {"thrown out of the clan", throwOut},
        {"thrown out, while the clan was still asked for",
         [&] {
             Service().Edit([&](Practice::Service::World& world) {
                 world.Clans.rbegin()->second.Members.push_back(member);
             });
             Enter();
             throwOut();
             Me().MyClanInfo = nullptr;
         }},
        {"the offers are others", [&] { comeBackAfter(3); }},
        {"the season is over", [&] { comeBackAfter(8); }},
    };
    for (const auto& [name, change] : changes) {
        SCOPED_TRACE(name);
        Enter();
        change();
        const Engine::DateTime time = Engine::Clock::UtcNow();
        Enter();
        const Knowledge afterABattle = Known();

        RestartBoth();
        Engine::Clock::Set(time);
        Enter();
        for (const auto& [what, fresh] : Known())
            EXPECT_EQ(afterABattle.at(what), fresh) << what;
    }
}

}
