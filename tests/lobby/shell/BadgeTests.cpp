/*
 * Tests when the red dots of the lobby are lit and which of them a player gets to see. The
 * conditions for cubes, cards, offers and stages are called directly with prepared data, while the
 * tests of whole visits go from scene to scene and look at the dots. What was seen is kept in the
 * settings store, so several tests write or remove entries there before the lobby or a condition
 * reads them. Being lit and being visible are different things: a dot may be on and still be held
 * back.
 */
#include "engine/device/SettingsStore.h"
#include "engine/ui/FadeGroup.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/ShopEvents.h"
#include "lobby/shell/badges/BadgeBoard.h"
#include "lobby/shell/badges/BadgeConditions.h"
#include "online/requests/Belongings.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/CubeModels.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "ui/badges/Badge.h"

using Engine::SettingsStore;
using UI2::Badge;
using UI2::BadgeType;
using enum BadgeType;
using namespace UI2::Lobby::BadgeConditions;

namespace {

using BadgeTest = LobbyTest;
using Types = std::vector<BadgeType>;

// Looks at the opacity and not at whether the badge is on, since a lit dot can be held back in
// favour of another. The type must have been added to the current board, or there is nothing to
// look at.
bool IsSeen(BadgeType type) {
    return UI2::IBadgeManager::Current->Find(type)->CanvasGroup()->Alpha() > 0;
}

TEST_F(BadgeTest, ANewPlayerSeesOnlyTheDotThatMattersMost) {
    // Each case gives the best Elo, the dots lit by hand and those that should be visible. At 350
    // the shop's dot is still held back, at 351 it shows. PvpModeButton and Battle appear among
    // the visible ones without being lit by hand, so they follow from the others.
    const struct {
        int BestElo;
        Types Lit, Seen;
    } cases[] = {
        {300, {ShopButton, QuestButton}, {QuestButton, Battle}},
        {350, {ShopButton, QuestButton}, {QuestButton}},
        {351, {ShopButton, QuestButton}, {QuestButton, ShopButton}},
        {40, {QuestButton, SingleModeButton}, {SingleModeButton, Battle}},
        {60, {QuestButton, SingleModeButton}, {SingleModeButton, PvpModeButton, Battle}},
        {79, {QuestButton}, {}},
    };
    for (const auto& [bestElo, lit, seen] : cases) {
        SCOPED_TRACE(bestElo);
        Me().SetAchievement(std::make_shared<Lobby::AchievementModel>(1, bestElo));
        // Every case starts with a fresh board. It is made the current one before the dots are
        // loaded, so that they register with it.
        UI2::Lobby::BadgeBoard board;
        UI2::IBadgeManager::Current = &board;
        const Types all{QuestButton, ShopButton, SingleModeButton, PvpModeButton, Battle};
        for (const BadgeType type : all)
            Load<Badge>("ui2/common:RedDot")->AddBadge(type);
        const auto seenNow = [&] {
            Types types;
            // Keeps the order of the list of all types, so the expected lists have to be written
            // in that order too.
            std::ranges::copy_if(all, std::back_inserter(types), &IsSeen);
            return types;
        };
        board.Open();
        for (const BadgeType type : lit)
            board.Find(type)->OnShow();
        EXPECT_EQ(seenNow(), seen);
        // While the hand points at something no dot may distract from it. When it goes, the same
        // dots return without being lit again.
        board.SetShowHand(true);
        EXPECT_EQ(seenNow(), Types());
        board.SetShowHand(false);
        EXPECT_EQ(seenNow(), seen);
        for (const BadgeType type : lit)
            board.Find(type)->OnHide();
        EXPECT_EQ(seenNow(), Types());
    }
}

TEST_F(BadgeTest, ACubeWaitsWhenItCanBeOpenedCraftedOrStarted) {
    using Slot = Lobby::CubeSlotModel;
    const auto now = Engine::Clock::UtcNow(), unset = Engine::DateTime::UnixEpoch;
    const auto hour = Engine::TimeSpan::FromHours(1);
    // The epoch stands for a time that isn't set: an empty slot has no grade either, while an idle
    // one holds a cube that was not started.
    const Slot empty{.Begin = unset, .End = unset}, idle{.NumGrade = 1, .Begin = unset, .End = unset};
    const Slot running{.NumGrade = 1, .Begin = now - hour, .End = now + hour};
    const Slot done{.NumGrade = 1, .Begin = now - hour - hour, .End = now - hour};
    const struct {
        Slot First, Second;
        int Pieces;
        bool Waits;
    } cases[] = {{running, done, 0, true},   {running, empty, 9, false}, {running, empty, 10, true},
                 {running, idle, 10, false}, {empty, empty, 9, false},   {idle, empty, 0, true}};
    for (const auto& test : cases) {
        Me().CubeSlots = {std::make_shared<Slot>(test.First), std::make_shared<Slot>(test.Second)};
        Me().SetCubePiece(test.Pieces);
        EXPECT_EQ(IsCubeWaiting(), test.Waits) << &test - cases;
    }
}

TEST_F(BadgeTest, ACardThatCanRiseLightsTheDeckAndIsExplainedOnce) {
    constexpr int card = 908;
    const auto price = Tables().LevelUpInfo(Common::Types::MonsterGrade::Common, 6);
    EnterLobbyWith([&](Ledger& books) {
        books.Me.Elo = books.Me.BestElo = 400;
        books.Me.Wallet.Gold = price.Gold - 1;
        // Only card 908 has copies, and exactly as many as the rise costs. With gold one short of
        // the price, the answer hangs on a single coin, which the argument of HasUpgradableCard
        // adds.
        for (auto& [id, owned] : books.Me.Cards)
            owned.Count = id == card ? price.MonsterCount : 0;
    });
    EXPECT_FALSE(HasUpgradableCard(0));
    EXPECT_TRUE(HasUpgradableCard(1));

    StayApart();       // this one comes from nowhere
    ++Me().UnseenGold; // the player's all the same
    // The dot is judged anew when the deck is refreshed. The unseen coin makes up the missing one,
    // so the card can now rise.
    Lobby::Belongings::RefreshDeckView({Lobby::Belongings::FindCard(card)});
    EXPECT_TRUE(IsSeen(DeckButton));
    GoTo(SceneName::Deck);
    EXPECT_FALSE(IsSeen(DeckButton));
    Wait(0.8);
    SavePicture("DeckAdvice");
    // Pressing the message puts it away for good: coming back to the deck doesn't bring it up
    // again.
    Press("DeckTutorialMessage/Banner");
    GoTo(SceneName::Battle);
    GoTo(SceneName::Deck);
    EXPECT_FALSE(IsShown("DeckTutorialMessage"));
}

TEST_F(BadgeTest, AnOfferLightsTheShopUntilItWasSeen) {
    // The stored list names none of the offers on sale, so they count as unseen. The visit to the
    // shop records them, and that holds when the lobby is entered again.
    SettingsStore::Shared().Set("ShopCashInfoIdList", "99999|");
    EnterLobby();
    EXPECT_TRUE(IsSeen(ShopButton));
    GoTo(SceneName::Shop);
    EXPECT_FALSE(IsSeen(ShopButton));
    EnterLobby();
    EXPECT_FALSE(IsSeen(ShopButton));

    EXPECT_FALSE(HasUnseenOffer("12|", "40|12|"));
    // Ids are compared whole: "2|" is found inside "12|" as text, but offer 2 was not seen.
    EXPECT_TRUE(HasUnseenOffer("2|", "40|12|"));
}

TEST_F(BadgeTest, AShopWithoutOffersLightsNothing) {
    EnterLobby();
    GoTo(SceneName::Shop);
    GoTo(SceneName::Battle);
    // With the record of seen offers gone, any offer would light the dot, so only the empty list
    // can keep it dark.
    SettingsStore::Shared().Remove("ShopCashInfoIdList");
    Events::Send(
        Events::EventAttributeType::OnShopInfo,
        Events::OnShopInfoParam(std::make_shared<Lobby::ShopListResponseModel>(
            Lobby::ShopListResponseModel{.List = std::make_shared<Lobby::ShopListResponseModel::Offers>()})));
    EXPECT_FALSE(IsSeen(ShopButton));
}

TEST_F(BadgeTest, PlainMarksComeWithNewCardsAndOffersAndGoWithALook) {
    EnterLobby();
    Build(R"(<Object name="Marks"><Badges _deckBadge="Card" _shopBadge="Offer"/>
        <Object name="Card" hidden="true"/><Object name="Offer" hidden="true"/></Object>)");
    Events::Send(Events::EventAttributeType::OnGetNewCard);
    Handler().Shop().ShopList();
    AwaitAnswers();
    EXPECT_TRUE(IsShown("Marks/Card") && IsShown("Marks/Offer"));
    GoTo(SceneName::Deck);
    // The card's mark outlasts the arrival at the deck and goes when the player moves on, whereas
    // the offer's mark goes on reaching the shop.
    EXPECT_TRUE(IsShown("Marks/Card"));
    GoTo(SceneName::Shop);
    EXPECT_FALSE(IsShown("Marks/Card") || IsShown("Marks/Offer"));
}

TEST_F(BadgeTest, StagesThatWereSeenWaitAgainAfterMidnight) {
    LogIn(Profile::Veteran);
    // Stories and puzzles each have their own time of the last look. One of them without a look
    // today is enough for stages to be waiting.
    SettingsStore::Shared().Set("StoryModeBadgeTime", Engine::Clock::UtcNow());
    EXPECT_TRUE(AreStagesWaiting()) << "the puzzles";
    SettingsStore::Shared().Set("PuzzleBadgeTime", Engine::Clock::UtcNow());
    EXPECT_FALSE(AreStagesWaiting());
    StayApart(); // the client looks for a new day only every ten seconds
    Later(Engine::TimeSpan::FromDays(1));
    EXPECT_TRUE(AreStagesWaiting());
}

}
