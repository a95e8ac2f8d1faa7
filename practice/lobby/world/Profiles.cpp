/*
 * Fills in the records of new accounts and builds the made-up population. Begin lays the same base
 * for every profile, and a veteran's riches are added to it through the ledger. Population takes
 * names, countries and decks from one seeded generator, so a seed gives the same players as long
 * as the tables and the order of the draws stay the same. An added or moved draw changes what
 * comes after it.
 */
#include "practice/lobby/world/Profiles.h"

#include "practice/lobby/world/Catalogue.h"
#include "practice/lobby/world/MadeUpClans.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/records/lobby/LicenseInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/records/mission/TutorialStepInfo.h"

#include <fmt/format.h>

namespace Practice::Service {

using namespace Lobby;
using Common::Types::PellixType;
using Common::Utility::SerializableRandom;

namespace {

constexpr int deckCount = 3;
constexpr PellixType allKinds[] = {PellixType::Summoner, PellixType::Monster, PellixType::Skill};

constexpr int veteranElo = 3300;
// Own moves this into the range that a card allows.
constexpr int veteranCardLevel = 6;
constexpr int veteranCopies = 120;

constexpr int populationSize = 200;
// Before the base of 20 that Population adds, so the strongest player has 4420.
constexpr int highestMadeUpElo = 4400;
constexpr std::array firstHalves{"Amber", "Brisk", "Cedar",  "Dusk", "Ember", "Frost", "Gale",
                                 "Hazel", "Iron",  "Jade",   "Kelp", "Lunar", "Moss",  "Nova",
                                 "Opal",  "Pine",  "Quartz", "Rune", "Storm", "Tide"};
constexpr std::array secondHalves{"Fox",  "Owl",  "Newt", "Hare", "Wolf",
                                  "Moth", "Crab", "Lynx", "Wren", "Toad"};
constexpr std::array countries{"US", "KR", "JP", "DE", "FR", "GB", "BR", "CA", "SE", "TH"};
// Each player takes a name of their own; 20 times 10 is just enough for 200.
static_assert(firstHalves.size() * secondHalves.size() >= populationSize);

void Own(const GameData& data, Player& player, int id, int level, int copies) {
    const bool isSummoner = data.GetPellixType(id) == PellixType::Summoner;
    // A card whose lowest level is 7 gets 7 when 6 is asked for. Summoners end at level 1 with one
    // copy whatever is passed.
    level = std::clamp(level, data.LevelUpInfoGetMinLevel(id), data.LevelUpInfoGetMaxLevel(id));
    // Replaces an entry that is already there, with its level and copies.
    player.Cards[id] = {id, isSummoner ? 1 : level, isSummoner ? 1 : copies};
}

void BeginAsNew(Ledger& books) {
    Player& me = books.Me;
    me.Nickname = fmt::format("Summoner{}", me.Pid);
    me.Wallet = {.Level = 1, .Gold = 100, .Jewel = 100};
    const int fullElixir = books.Logic().Limits->MaxChargeTimeElixir;
    me.Elixir = {fullElixir, fullElixir, books.Now};
    me.Today = {.oidAccount = me.Pid, .dtmUpdatedDaily = books.Now};

    Slots deck;
    for (const auto& card : books.Data.GetClanWar()->DefaultDeckInfo) {
        deck[card.SlotIndex] = card.MonsterId;
        Own(books.Data, me, card.MonsterId, 1, 0);
    }
    // Each deck is a copy of its own, so changing one leaves the others alone.
    me.Decks.assign(deckCount, deck);
    for (int slot = 0; slot < books.Logic().Numerics->CubeSlotMaxCount; ++slot)
        me.CubeSlots.push_back({.SlotIndex = slot, .Begin = NotSet, .End = NotSet});
}

void BecomeVeteran(Ledger& books) {
    Player& me = books.Me;
    me.Nickname = "Marigold";
    // With two players in the world the name becomes "Marigold2".
    if (books.World.Players.size() > 1)
        me.Nickname += std::to_string(books.World.Players.size());
    // Added to the starting wallet, so 100 gold become 50,100 unless the limit is lower.
    books.Grant({.Gold = 50'000, .Jewels = 5'000, .CubePieces = 100, .Exp = 1'500});
    // Has to come before the cards, which are chosen by the tier, and before the missions are
    // marked as paid, since it adds some that are still unpaid.
    books.SetElo(veteranElo);
    me.Licenses = {{books.Data.GetLicenseInfo()->SummonerSkill->Id}};
    for (const PellixType kind : allKinds)
        for (const int id : Catalogue::CardsOf(books.Data, kind, books.Tier()))
            Own(books.Data, me, id, veteranCardLevel, veteranCopies);

    // Naming a key is enough to create the entry; the loop below sets them all to true.
    for (const auto& step : books.Data.TutorialStepInfo()->TutorialIds)
        me.Missions[step.Id];
    for (const auto& mission : books.Data.MissionInfos().GetList())
        if (dynamic_cast<const Common::StaticData::Mission::LobbyMissionInfo*>(mission.get()) != nullptr)
            me.Missions[mission->Id];
    // Includes what SetElo has completed, so none of these rewards is left to claim.
    for (auto& [id, isPaid] : me.Missions)
        isPaid = true;
    MadeUpClans::TakeInVeteran(books);
}

void DrawDeck(const GameData& data, SerializableRandom& random, Player& player) {
    // The tier limits which cards can be drawn, while the finer step with the league sets their
    // level.
    const int tier = data.GetTier(player.Elo), level = data.GetTierWithLeague(player.Elo);
    Slots& deck = player.Decks.emplace_back();
    for (const PellixType kind : allKinds) {
        std::vector<int> cards = Catalogue::CardsOf(data, kind, tier);
        random.Shuffle(cards);
        for (int slot = Deck::StartSlot; slot <= Deck::MaxSlot; ++slot)
            if (Catalogue::KindOfSlot(slot) == kind) {
                // Taking cards off the end of the shuffled list keeps a deck free of repeats. With
                // no card left, the index wraps round and at() throws.
                deck[slot] = cards.at(cards.size() - 1);
                cards.pop_back();
                Own(data, player, deck[slot], level, 0);
            }
    }
}

}

void Profiles::Begin(Ledger& books, Profile profile) {
    // Must run first: it assigns the wallet and the decks outright and would wipe out what a
    // veteran is given.
    BeginAsNew(books);
    if (profile == Profile::Veteran)
        BecomeVeteran(books);
}

std::vector<Player> Profiles::Population(const GameData& data, int seed) {
    SerializableRandom random(seed);
    std::vector<std::string> names;
    // A std::string, because two plain character pointers could not be joined with +.
    for (const std::string first : firstHalves)
        for (const char* second : secondHalves)
            names.push_back(first + second);
    random.Shuffle(names);

    std::vector<Player> population(populationSize);
    for (int place = 0; Player & player : population) {
        player.Nickname = names[place];
        // The name uses the place from 0, while the pid and the rating use it from 1, so pids run
        // from 1 to 200.
        player.Pid = ++place;
        player.Country = random.Choose(countries);
        const double height = double(place) / populationSize; // squared: most players are beginners
        // Place 1 gets 20, place 100 gets 20 + 0.25 * 4400 = 1120, and place 200 gets 4420.
        // Ratings never fall as pids rise.
        player.Elo = player.BestElo = 20 + int(height * height * highestMadeUpElo);
        player.Wallet.Level = data.GetTier(player.Elo);
        player.Licenses = {{data.GetLicenseInfo()->SummonerSkill->Id}};
        // Needs the rating set above. One deck is enough, since UsingDeck starts at 1.
        DrawDeck(data, random, player);
    }
    return population;
}

}
