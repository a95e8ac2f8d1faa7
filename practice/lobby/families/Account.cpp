/*
 * Signs players in, creates them, and answers for their account and profile. Login finds the
 * player by device id or makes a new one, and hands out the session key by which later requests
 * are known. The other handlers get a Call with the sender's books opened, and refuse by throwing,
 * which makes the service undo what they changed. Moving to another account takes two steps:
 * linking remembers the account that a sign-in belongs to, and the transfer accepts no other.
 */
#include "practice/lobby/families/Families.h"
#include "practice/lobby/world/Profiles.h"
#include "staticdata/records/battle/ActorInfo.h"

#include "foundation/shared/Utf16.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;

namespace {

constexpr double daysOfASession = 365;
// Timezones are clamped to this on both sides, so a request with 20 is stored as 14.
constexpr int farthestTimezone = 14;

// An empty value finds nobody, or else players who have never set the field would match one
// another. Made-up players are not searched.
Player* FindBy(World& world, std::string Player::* field, const std::string& value) {
    for (auto& [pid, player] : world.Players)
        if (!value.empty() && player.*field == value)
            return &player;
    return nullptr;
}

// The player must be in the world before the books are opened, as these refer to the stored entry
// and not to a copy.
Player& CreatePlayer(World& world, const GameData& data, const RequestBody& body) {
    const int64_t pid = world.NewId();
    Player& me =
        world.Players[pid] = {.Pid = pid,
                              .DeviceId = world.NewToken(),
                              .Country = body.Country,
                              .Timezone = std::clamp(body.Timezone, -farthestTimezone, farthestTimezone)};
    Ledger books(world, data, me);
    Profiles::Begin(books, world.Newcomers);
    // Comes after Begin, so that a nickname asked for has the last word.
    if (!body.Nickname.empty())
        me.Nickname = body.Nickname;
    me.Season = Leagues::SeasonAt(data, books.Now);
    if (world.Newcomers == Profile::Veteran)
        Mail::SendSamples(books);
    Mail::Welcome(books);
    return me;
}

// Follows the order of the slots and takes every one of them, those below the monsters' included.
std::vector<int> CardsIn(const Slots& deck) {
    std::vector<int> cards;
    for (const auto& [slot, card] : deck)
        cards.push_back(card);
    return cards;
}

SingleServerModel GetSingleServer(Call& call) {
    return {.ServerUrl = call.World.GameServer};
}

LoginInfoModel LoginInfo(Call& call) {
    const Player& me = call.Me;
    const ClanModel clan = call.World.ClanSettingsOf(me.Pid);
    // The inner models are filled by position, so the values must keep the order of their fields.
    LoginInfoModel info{
        .PlayerInfo =
            Shared<PlayerInfoModel>({me.Nickname, me.UsingDeck, me.SummonerId(), me.Timezone, me.Country,
                                     call.Wallet(), clan.OidClan, clan.BadgeIndex, clan.ClanName}),
        .DynamicInfo = Shared<DynamicInfoModel>({me.VipEnd}),
        .DailyRewardInfo = Shared(me.Today),
        .Achievement = Shared<AchievementModel>({me.Wallet.Level, me.BestElo}),
        .Licenses = me.Licenses,
        .Elo = me.Elo,
        .BestEloInSeason = me.BestEloInSeason,
        .CompletedMissions = me.Missions,
        .TimeElixir = Shared(me.Elixir),
        .CubePiece = {me.CubePieces},
    };
    for (const OwedReward& owed : me.UnclaimedRewards)
        info.UnRewards.push_back({owed.RewardId});
    for (const auto& [id, card] : me.Cards)
        info.MonsterList.push_back(Shared(card));
    // Decks are numbered from one, the way UsingDeck counts them: three decks get 1, 2 and 3.
    for (int number = 0; const Slots& deck : me.Decks)
        info.DeckList.push_back(Shared<DeckInfo>({++number, CardsIn(deck), deck}));
    for (const HeldCube& cube : me.Cubes)
        info.Cubes.push_back(cube.Cube);
    for (const CubeSlotModel& slot : me.CubeSlots)
        info.CubeSlots.push_back(Shared(slot));
    // A tier without a record leaves the bonuses empty.
    if (const auto* tier = call.Data.GetGroupLeagueInfo()->GetGroupLeagueTierInfoByTier(me.Round.Group.Tier))
        info.Bonuses = {{tier->BonusId}};
    return info;
}

// All checks come before the payment, so a bad name costs nothing.
ChangeNicknameModel ChangeNick(Call& call) {
    const std::string& name = call.Body.Nick;
    // Length is counted in UTF-16 units, so a letter of the basic plane counts one and most emoji
    // count two or more.
    const auto length = std::ssize(Common::Utility::ToUtf16(name));
    Require(length >= call.Logic().Limits->MinNameLength, TooShort);
    Require(length <= call.Logic().Limits->MaxNameLength, TooLong);
    // Made-up players' names are taken as well. The sender is among those searched, so asking for
    // one's present name is refused too.
    Require(FindBy(call.World, &Player::Nickname, name) == nullptr &&
                std::ranges::count(call.World.Population, name, &Player::Nickname) == 0,
            DuplicatedValue);
    // Judged by the old name, so it must come before the new one is set. While that still contains
    // "Summoner", the change is free.
    if (!call.Me.Nickname.contains("Summoner"))
        call.Pay(0, call.Logic().Numerics->ChangeNicknameJewelCost);
    call.Me.Nickname = name;
    return {.Nick = name};
}

// A sign-in that nobody holds becomes the sender's. One held by the sender already gives link true
// again. One held by someone else changes no owner: link is false, and the answer describes that
// account so that the player can choose to move.
LinkSocialResultModel Link(Call& call) {
    const std::string& signIn = call.Body.PlayerId;
    Require(!signIn.empty(), InvalidRequest);
    const Player* owner = FindBy(call.World, &Player::StorePlayerId, signIn);
    if (owner == nullptr) {
        call.Me.StorePlayerId = signIn;
        owner = &call.Me;
    }
    // Remembered in each case, since Transfer lets the sender move to this account and no other.
    call.Me.FoundAccount = owner->Pid;
    return {.link = owner == &call.Me,
            .playerId = signIn,
            .deviceId = owner->DeviceId,
            .findOidAccount = owner->Pid,
            .level = owner->Wallet.Level};
}

// The device goes on with the other account's id; whoever plays that account elsewhere is logged out.
DefaultResponseModel Transfer(Call& call) {
    Player* const other = call.World.Find(call.Body.FindOidAccount);
    // Without an earlier Link that found this very account, the request is refused.
    Require(other != nullptr && other->Pid == call.Me.FoundAccount, NeedPermission);
    // With the session emptied, the key handed out before no longer fits, and the account needs a
    // new login.
    other->Session = {};
    return {};
}

PlayerProfileModel ProfileOf(Call& call) {
    const Player* const other = call.World.Find(call.Id);
    Require(other != nullptr, NotFound);
    ProfileDeckInfo deck{CardsIn(other->Deck()), other->Deck()};
    // The levels are looked up for the cards of the deck in use, not for the whole collection.
    for (const int card : deck.MonsterIds)
        deck.LevelData[card] = other->LevelOf(card);
    // The summoner's own skill follows from the summoner's record and not from a slot, so its
    // level is added apart.
    const int summonerSkill = call.Data.ActorInfos()[deck.SummonerId()]->SummonerSkillId;
    deck.LevelData[summonerSkill] = other->LevelOf(summonerSkill);
    const ClanModel clan = call.World.ClanSettingsOf(other->Pid);
    // The clan is looked up just for someone who is in one, and its list must then hold them.
    // Without a clan the grade is reported as Member.
    const ClanGrade grade = clan.OidClan != 0 ? Clans::Named(call, clan.OidClan).FindMember(other->Pid)->Grade
                                              : ClanGrade::Member;
    return {.OidAccount = other->Pid,
            .Nickname = other->Nickname,
            .Country = other->Country,
            .SummonerId = other->SummonerId(),
            .AccountLevel = other->Wallet.Level,
            .Elo = other->Elo,
            .BestElo = other->BestElo,
            .CurrentDeck = Shared(deck),
            .OidClan = clan.OidClan,
            .ClanName = clan.ClanName,
            .BadgeIndex = clan.BadgeIndex,
            .Grade = int(grade),
            .GroupLeagueTier = other->Round.Group.Tier};
}

ProgressListResponse ProgressList(Call& call) {
    return {.Progresses = Shared(call.Me.Progress)};
}

}

// An unknown or empty device id makes a new player. That player's answer carries the id to keep,
// while a known device gets an empty one back.
LoginResultModel Account::Login(World& world, const GameData& data, const RequestBody& body) {
    Player* const known = FindBy(world, &Player::DeviceId, body.DeviceId);
    Player& me = known != nullptr ? *known : CreatePlayer(world, data, body);
    // Each login replaces the key, so the previous one stops working at once. SenderOf refuses the
    // new one after 365 days.
    me.Session = {world.NewToken(), Engine::Clock::DeviceNow() + Engine::TimeSpan::FromDays(daysOfASession)};
    return {.oidAccount = me.Pid,
            .deviceId = known != nullptr ? "" : me.DeviceId,
            .sessionKey = Shared(me.Session)};
}

// Login is missing here on purpose of order: CarryOut handles it before any route, as no session
// exists yet.
Routes Account::Paths() {
    return {
        Serve<&GetSingleServer>(Path::GetSingleServer),
        Serve<&LoginInfo>(Path::PlayerInfo),
        Serve<&ChangeNick>(Path::ChangeNick),
        Serve<&Link>(Path::LinkGooglePlay),
        Serve<&Transfer>(Path::Transferred),
        Serve<&ProfileOf>(Path::PlayerProfile),
        Serve<&ProgressList>(Path::ProgressList),
        Serve<&Acknowledge>(Path::LinkGameCenter),
        Serve<&Acknowledge>(Path::AgreePolicy),
        Serve<&Acknowledge>(Path::SubmitFeedback),
    };
}

}
