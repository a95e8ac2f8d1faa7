/*
 * Plays the deck tab by touch: choosing, swapping, sorting and browsing cards, levelling them up,
 * and dealing with refused requests and damaged decks. A test logs in, may change the record
 * through OpenWith before the tab is built, and then taps cards by id and slots by number. InSlot
 * tells what the screen shows, Record() what the service holds, and ExpectAgreement compares the
 * player's data with the service's. Tests that write into the player's data directly call
 * StayApart, because the service then knows nothing of the change.
 */
#include "engine/device/SettingsStore.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Toggle.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "lobby/deck/DeckManager.h"
#include "lobby/deck/DeckView.h"
#include "lobby/deck/list/ElementContainer.h"
#include "lobby/deck/list/MonsterList.h"
#include "lobby/deck/list/SortingButton.h"
#include "lobby/deck/panel/BattleDeck.h"
#include "lobby/deck/panel/CopyMessageBox.h"
#include "online/player/DeckModel.h"
#include "online/player/Lessons.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Belongings.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/service/models/QuestModels.h"
#include "practice/flinger/Finger.h"
#include "tests/lobby/tab/TabTest.h"
#include "ui/popups/OpenPopups.h"

using namespace UI2::Lobby::Deck;
using Engine::Ref;
using Events::EventAttributeType;
using Lobby::LobbyErrors;
namespace Path = RestfulAPI::Lobby;

namespace {

class DeckTest : public TabTest {
protected:
    // EmptySkill is the id in a skill slot that holds no skill. WizardsSkill belongs to the
    // summoner's slot, and the test of filled slots also uses it as the bound below which the ids
    // of a deck lie.
    static constexpr int EmptySkill = 90000, Legendary = 917, WizardsSkill = 90100;

    // May be called again within a test, which is how the tests see what outlives the tab, such as
    // the chosen order of cards.
    void Open(Profile profile = Profile::Veteran) {
        tab = OpenTab(SceneName::Deck, profile);
        Wait(0.4);
    }
    // The change falls between the login and the building of the tab, so the tab's first look
    // already finds the changed deck.
    void OpenWith(const std::function<void(Ledger&)>& change, Profile profile = Profile::Veteran) {
        LogIn(profile);
        EditRecord(change);
        Open(profile);
    }
    // A player after the first lessons, with the first deck and little more.
    void OpenAsBeginner() {
        OpenWith([](Ledger& books) { books.SetElo(150); }, Profile::New);
    }

    static std::string Named(int cardId) { return "Card" + std::to_string(cardId); }
    static int InSlot(int slot) { return Get<View::Element>("Slot" + std::to_string(slot))->Id(); }
    // The shown cards of a section, in reading order.
    static Cards CardsOf(int section) {
        // The first container of the list is none of the card sections, hence the + 1: section 0
        // holds monsters, 1 skills and 2 summoners.
        Cards cards =
            Find("List/Content")->GetAllFromChildren<View::ElementContainer>().at(section + 1)->Elements();
        // Cards that lie in the deck are hidden in the list, and would otherwise shift the places
        // that the tests count.
        std::erase_if(cards, [](const Card& card) { return !card->Owner().IsShown(); });
        // Sorted by place on the screen, since that is what the player sees. World y grows upward
        // and is negated: a card at y 300 gives -300 and comes before one at y 100; within a line
        // x decides.
        std::ranges::sort(cards, {}, [](const Card& card) {
            const glm::vec3 place = card->Owner().Transform.WorldPosition();
            return std::pair(-place.y, place.x);
        });
        return cards;
    }
    static int FirstOf(int section) { return CardsOf(section).at(0)->Id(); }
    static void Tap(const std::string& name) {
        Press(name);
        Wait(0.6);
    }
    // Adds copies of a card to the player's belongings alone. The tab learns of it by an event,
    // which the test has to send afterwards.
    void Win(int cardId, int count) {
        StayApart(); // no service has granted these
        Lobby::Belongings::AddRewardMonsterPellix(
            {std::make_shared<Lobby::MonsterPellixModel>(cardId, 0, count)});
    }
    static float Scrolled() { return Get<Engine::ScrollArea>("List")->Offset().y; }
    static bool IsPanelShown() { return Get<View::BattleDeck>("Screen/Panel")->IsShow(); }

    Ref<Engine::SceneObject> tab;
};

TEST_F(DeckTest, ACardOfTheListTakesTheSlotThatThePlayerTaps) {
    // The second round runs in Korean, after SpeakKorean at the end of the first. It opens the tab
    // anew and swaps slot 3 once more.
    for (const std::string ending : {"", "Korean"}) {
        Open();
        SavePicture("Deck" + ending);
        // Both ids are read before the swap, because the list is in another order after it.
        const int chosen = CardsOf(0).at(5)->Id(), replaced = InSlot(3);
        Tap(Named(chosen));
        SavePicture("DeckSelect" + ending);
        Tap("Select/Use");
        SavePicture("DeckSwap" + ending);
        EXPECT_THROW(Press("Slot6"), std::exception); // a skill's slot lies under the shade
        Tap("Slot3");

        EXPECT_EQ(InSlot(3), chosen);
        EXPECT_EQ(Record().Deck().at(3), chosen);
        // The two cards have changed sides: the replaced one is back in the list, and the chosen
        // one has left it.
        EXPECT_TRUE(IsShown(Named(replaced)));
        EXPECT_FALSE(IsShown(Named(chosen)) || IsShown("SwapBoard") || IsShown("Select/Background"));
        EXPECT_TRUE(UI2::OpenPopups::All().empty());
        SpeakKorean();
    }
}

TEST_F(DeckTest, TwoCardsOfTheDeckChangePlaces) {
    Open();
    const int first = InSlot(6), last = InSlot(9);
    Tap("Slot9");
    SavePicture("DeckSelectInDeck");
    // A card that lies in the deck already offers Swap in place of Use.
    EXPECT_FALSE(IsShown("Select/Use"));
    Tap("Select/Swap");
    SavePicture("DeckSwapInDeck");
    Tap("Slot6");
    EXPECT_EQ(std::pair(InSlot(6), InSlot(9)), std::pair(last, first));
    ExpectAgreement();

    // Slot 1 holds the summoner, who has no second slot to change places with.
    Tap("Slot1");
    EXPECT_FALSE(IsShown("Select/Swap"));
}

// There is a single slot for a summoner, so Use puts the card straight into slot 1 and no swap
// board asks for a place. The summoner's skill has no slot of its own, so GetSlot finds nothing
// for it.
TEST_F(DeckTest, ASummonerNeedsNoChoiceOfSlot) {
    Open();
    EXPECT_FALSE(tab->Get<DeckView>()->GetSlot(WizardsSkill));
    Tap("Menu/Summoners");
    const int summoner = FirstOf(2);
    Tap(Named(summoner));
    SavePicture("DeckSummoners");
    Tap("Select/Use");
    EXPECT_EQ(InSlot(1), summoner);
    EXPECT_FALSE(IsShown("Select/Background"));
    ExpectAgreement();
}

TEST_F(DeckTest, ALongTouchAndTheTooltipBothLeadToTheChoiceOfASlot) {
    Open();
    const int chosen = FirstOf(0);
    Hold(Named(chosen));
    // Long enough to count as a long touch, which opens the swap board without a press on Use.
    Wait(0.7);
    Release();
    ASSERT_TRUE(IsShown("SwapBoard"));
    PressBack();
    EXPECT_FALSE(IsShown("SwapBoard") || IsShown("Select/Background"));

    Tap(Named(chosen));
    Tap("Select/Upgrade");
    Tap("MonsterTooltip/Panel/Buttons/Use");
    ASSERT_TRUE(IsShown("SwapBoard"));
    PressAt(PlaceOf("Select/Cancel"));
    EXPECT_FALSE(IsShown("SwapBoard") || IsShown("Select/Background"));
    // Both choices were given up, one by the back button and one by Cancel, so no change may have
    // gone out.
    EXPECT_TRUE(RequestsTo(Path::UpdateDeck).empty());
}

TEST_F(DeckTest, AFingerThatGoesOnToTheDeckAfterALongTouchLeavesItInPlace) {
    Open();
    const int chosen = CardsOf(0).at(1)->Id();
    const glm::vec2 card = PlaceOf(Named(chosen)), slot = PlaceOf("Slot3");
    Hold(Named(chosen));
    Wait(0.7);
    // The finger travels in twenty small moves with a frame after each, as a real drag would; at
    // step 10 it is half way between card and slot. The list must not take this for scrolling.
    for (int step = 1; step <= 20; ++step, Step())
        Practice::Finger::MoveTo(glm::mix(card, slot, float(step) / 20));
    Release();
    Wait(1);
    EXPECT_EQ(Scrolled(), 0);
    SavePicture("DeckSwapAfterDrag");
    Tap("Slot3");
    EXPECT_EQ(InSlot(3), chosen);

    // An ordinary drag has to scroll once more, or the list would stay held after the swap.
    Drag(Named(FirstOf(0)), {0, 300}, 0.6);
    EXPECT_GT(Scrolled(), 0) << "the list is free again";
}

TEST_F(DeckTest, ARefusedChangeIsTakenBack) {
    Open();
    const int chosen = FirstOf(0), replaced = InSlot(2);
    // Fails the next change of the deck. The card must then go back to the list and the old one to
    // its slot, though the player has already made the swap on the screen.
    Service().Fail(Path::UpdateDeck, {.Code = LobbyErrors::DbError});
    Tap(Named(chosen));
    Tap("Select/Use");
    Tap("Slot2");
    EXPECT_EQ(InSlot(2), replaced);
    EXPECT_EQ(FirstOf(0), chosen);
    EXPECT_FALSE(IsShown(Named(replaced)));
}

TEST_F(DeckTest, LeavingTheTabClosesBothBoards) {
    Open();
    Tap(Named(FirstOf(0)));
    Tap("Select/Use");
    // The event alone stands for the change to another tab. It has to close the boards, or they
    // would stay among the open popups.
    Events::Send(EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(SceneName::Shop, true));
    EXPECT_FALSE(IsShown("SwapBoard") || IsShown("Select/Background"));
    EXPECT_TRUE(UI2::OpenPopups::All().empty());
}

TEST_F(DeckTest, TheNumbersChangeTheDeckInUse) {
    // Decks counts from 0 in the ledger while the numbers on the screen and UsingDeck count from
    // 1, so Decks[1] is the second deck. The card is put into that deck alone, which makes the
    // change visible in slot 2.
    OpenWith([](Ledger& books) { books.Me.Decks[1][2] = Legendary; });
    const Ref<Engine::SceneObject> second = Find("Numbers")->Child(2);
    Press(second);
    Wait(0.6);
    EXPECT_EQ(InSlot(2), Legendary);
    EXPECT_TRUE(second->Child("Select")->IsShown());
    EXPECT_FALSE(IsShown(Named(Legendary)));
    EXPECT_EQ(Record().UsingDeck, 2);
}

// A trial of the deck runs as an ordinary mission, here number 99.
TEST_F(DeckTest, TheDeckCanBeTriedOut) {
    Open();
    Tap("Deck/Training");
    EXPECT_EQ(Me().SelectedMissionId(), 99);
    EXPECT_EQ(Me().MatchType(), Common::Types::ArenaMatchType::Mission);
}

TEST_F(DeckTest, TheSortButtonGoesThroughFourOrdersAndRemembers) {
    OpenWith([](Ledger& books) { books.Me.Cards[Legendary].Level = 5; });
    // Usable cards come first, because false sorts before true, and the field decides after that.
    // A usable card of arena 9 thus stands before an unusable one of arena 1.
    const auto isSorted = [](int section, auto key) {
        return std::ranges::is_sorted(CardsOf(section), {}, [&](const Card& card) {
            return std::pair(!card->IsUsable(), (*card->Info()).*key);
        });
    };
    EXPECT_TRUE(isSorted(0, &ElementModel::MinimumArena));
    Tap("Sort");
    EXPECT_TRUE(isSorted(0, &ElementModel::Grade));
    EXPECT_NE(FirstOf(0), Legendary);
    // From grade, two more presses lead to the order by mana. The tab is then opened anew to show
    // that the choice was kept, and the next press closes the round at arena.
    Tap("Sort");
    Tap("Sort");
    Open();
    EXPECT_EQ(TextOf("Sort/Label"), "By mana");
    EXPECT_TRUE(isSorted(1, &ElementModel::UseingCost));
    EXPECT_EQ(FirstOf(0), Legendary); // monsters go by level then
    Tap("Sort");
    EXPECT_EQ(TextOf("Sort/Label"), "By arena");

    // A stored number that is none of the four orders leaves the cards in the order of their ids,
    // and the next press leads back to the first order.
    Engine::SettingsStore::Shared().Set("DeckSotType", 77);
    Open();
    EXPECT_TRUE(std::ranges::is_sorted(CardsOf(0), {}, [](const Card& card) { return card->Id(); }));
    Tap("Sort");
    EXPECT_EQ(TextOf("Sort/Label"), "By arena");
}

TEST_F(DeckTest, ThePanelMakesRoomWhileThePlayerBrowses) {
    Open();
    // The height of the strip while the panel is shown. When the panel goes, the strip moves up by
    // 396 and the list gains that room.
    const float restingTop = PlaceOf("Strip").y;
    Drag(Named(CardsOf(0).at(4)->Id()), {0, 600}, 0.6);
    Wait(2);
    EXPECT_FALSE(IsPanelShown());
    EXPECT_NEAR(PlaceOf("Strip").y, restingTop + 396, 1);
    SavePicture("DeckBrowsing");

    // An offset far past the end makes the list spring back. That movement runs in the direction
    // that brings the panel back, and must not be taken for the player's own.
    Get<Engine::ScrollArea>("List")->SetOffset({0, 9999});
    Wait(0.5);
    Drag(Named(FirstOf(2)), {0, 400}, 0.6);
    Wait(2);
    EXPECT_FALSE(IsPanelShown()) << "The list springs back from its end by itself";

    Tap("Menu/Skills");
    EXPECT_TRUE(Get<Engine::Toggle>("Menu/Skills")->IsOn());
    EXPECT_FALSE(IsPanelShown());
    const float atSkills = Scrolled();
    // A drag back toward the start brings the panel back, and it also takes the list out of the
    // skills, so the mark in the menu moves to the monsters.
    Drag(Named(FirstOf(1)), {0, -300}, 0.6);
    Wait(2);
    EXPECT_TRUE(IsPanelShown());
    EXPECT_LT(Scrolled(), atSkills);
    EXPECT_TRUE(Get<Engine::Toggle>("Menu/Monsters")->IsOn());
    Tap("Menu/Monsters"); // it is marked already, and still leads to the section's start
    EXPECT_EQ(Scrolled(), 0);
}

TEST_F(DeckTest, ALowCardComesUpWithItsButtons) {
    Open();
    Get<Engine::ScrollArea>("List")->SetOffset({0, 90});
    Step();
    Tap(Named(CardsOf(0).at(8)->Id()));
    // Checks both ends of the room for a tapped card: the Use button above 169, and the point 92
    // above the card's place more than 40 below the strip. Without the scrolling one of them would
    // be covered.
    EXPECT_GT(PlaceOf("Select/Use").y, 130 + 39);
    EXPECT_LT(PlaceOf(Named(CardsOf(0).at(8)->Id())).y + 92, PlaceOf("Strip").y - 40);
}

TEST_F(DeckTest, AWonCardMovesUpAmongTheOwnedOnes) {
    OpenAsBeginner();
    SavePicture("DeckBeginner");
    const int total = static_cast<int>(DeckModel::Instance().MonsterList.size());
    EXPECT_EQ(TextOf("Head/Count"), "4/" + std::to_string(total));
    // A beginner does not own this card yet, so it can be looked at but not used.
    Tap(Named(FirstOf(2)));
    EXPECT_TRUE(IsShown("Select/Info"));
    EXPECT_FALSE(IsShown("Select/Use"));
    PressBack();

    // Kept in a variable because the events carry its address, and it is sent twice.
    Events::OnOpenCubeParam cube;
    cube.RewardList = {std::make_shared<Lobby::MonsterPellixModel>(Legendary, 0, 2)};
    // The cards are added before the event is sent: the tab must find them among the belongings
    // when it hears that the cube was opened.
    Win(Legendary, 2);
    Events::Send(EventAttributeType::OnOpenCube, &cube);
    Wait(0.4);
    EXPECT_EQ(FirstOf(0), Legendary);
    EXPECT_EQ(TextOf("Head/Count"), "5/" + std::to_string(total));
    EXPECT_EQ(Lobby::LobbyModel::Instance().TakeNewCard, std::vector{Legendary});
    EXPECT_TRUE(IsShown(Named(Legendary) + "/Icons/State/New"));
    Get<Engine::ScrollArea>("List")->SetOffset({0, 900});
    Wait(1);
    SavePicture("DeckUnfound");

    Events::Send(EventAttributeType::OnOpenCube, &cube); // nothing new in it now
    EXPECT_TRUE(Lobby::LobbyModel::Instance().TakeNewCard.empty());
    // The mark for a new card is gone once the player has left the tab.
    Events::Send(EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(SceneName::Shop, true));
    EXPECT_FALSE(IsShown(Named(Legendary) + "/Icons/State/New"));
}

// The reward reaches the tab three ways: through the belongings, the refresh and the event. Just
// the first may add to the count, so 3 cards on top of 120 give 123. The reward with 4711, a card
// the game does not have, must not upset the rest.
TEST_F(DeckTest, TheCardsOfAQuestCountOnce) {
    Open();
    const auto reply = std::make_shared<Lobby::CheckLinearQuestResultResponse>();
    reply->Result = std::make_shared<Lobby::QuestResult>();
    reply->Result->Pellixes = {std::make_shared<Lobby::MonsterPellixModel>(Legendary, 0, 3),
                               std::make_shared<Lobby::MonsterPellixModel>(4711, 0, 1)};
    Win(Legendary, 3);
    Lobby::Belongings::RefreshDeckView(reply->Result->Pellixes);
    Events::Send(EventAttributeType::OnCheckLinearQuestResult, Events::OnCheckLinearQuestResultParam(reply));
    EXPECT_EQ(Get<View::Element>(Named(Legendary))->Info()->Count, 123);
}

TEST_F(DeckTest, ALevelUpIsCelebratedAndARefusalIsTold) {
    Open();
    const int monster = InSlot(2);
    // One failure is set up, so the first request is refused and the same call further down
    // succeeds. The level stays at 6 after the one and becomes 7 after the other.
    Service().Fail(Path::MonsterLevelUp, {.Code = LobbyErrors::DbError});
    Handler().Decks().LevelUpMonster(monster, false);
    Wait(3);
    EXPECT_TRUE(TextsOf("MessageBox").contains("DbError"));
    EXPECT_EQ(TextOf("Slot2/Gauge/Level"), "LV.6");
    PressBack();

    Handler().Decks().LevelUpMonster(monster, false);
    Wait(0.5);
    EXPECT_TRUE(IsShown("MonsterLevelUp"));
    EXPECT_EQ(TextOf("Slot2/Gauge/Level"), "LV.7");
    PressBack();

    // A single put need not raise the skill's level, so they are repeated until the record says 2,
    // with 20 as the limit. No celebration may show before that.
    for (int puts = 0; Record().LevelOf(WizardsSkill) < 2 && puts < 20; ++puts) {
        EXPECT_FALSE(IsShown("SkillLevelUp"));
        Handler().Decks().LevelUpSummonerSkill(WizardsSkill, false);
        Step();
    }
    Wait(4);
    EXPECT_EQ(TextOf("Slot1/Gauge/Level"), "LV.2");
    EXPECT_TRUE(TextsOf("SkillLevelUp").contains("+1%")) << TextsOf("SkillLevelUp");
    SavePicture("DeckSummonerLevelUp");
}

TEST_F(DeckTest, ASlotWhoseCardTheGameNoLongerHasTakesAnotherAtOnce) {
    // One unknown id for each section: slot 3 for monsters, 8 for skills and 1 for summoners. The
    // slot counts as free, so Use fills it at once, without the swap board.
    for (const auto [slot, missing, section] : {std::tuple(3, 4711, 0), {8, 94711, 1}, {1, 77, 2}}) {
        OpenWith([&](Ledger& books) { books.Me.Decks[0][slot] = missing; });
        SavePicture("DeckWithoutCard" + std::to_string(missing));
        Tap(std::array{"Menu/Monsters", "Menu/Skills", "Menu/Summoners"}.at(size_t(section)));
        const int chosen = FirstOf(section);
        Tap(Named(chosen));
        Tap("Select/Use");
        EXPECT_FALSE(IsShown("SwapBoard"));
        EXPECT_EQ(InSlot(slot), chosen);
        EXPECT_EQ(Record().Deck().at(slot), chosen);
    }
}

TEST_F(DeckTest, EmptySkillSlotsOfAllDecksAreFilled) {
    OpenWith([](Ledger& books) {
        // The second deck is not in use and is still expected to be filled. Opening the tab is
        // enough to start it.
        books.Me.Decks[0][7] = books.Me.Decks[0][9] = books.Me.Decks[1][6] = EmptySkill;
    });
    for (const auto& slots : Record().Decks) {
        std::set<int> cards;
        // insert reports false for an id that the set has already, so this also catches a fill
        // that puts one card into a deck twice.
        for (const auto& [slot, id] : slots)
            EXPECT_TRUE(id != EmptySkill && id < WizardsSkill && cards.insert(id).second)
                << slot << ": " << id;
    }
    EXPECT_EQ(InSlot(9), Record().Deck().at(9));
    ExpectAgreement();
}

TEST_F(DeckTest, ARefusedFillIsNotAskedAgain) {
    // Fifty refusals outlast the requests of this test. Two decks have an empty slot, so exactly
    // two requests are expected; a third would mean that the tab asks again after a refusal.
    Service().Fail(Path::UpdateDeck, {.Code = LobbyErrors::DbError}, 50);
    OpenWith([](Ledger& books) { books.Me.Decks[0][7] = books.Me.Decks[1][6] = EmptySkill; });
    EXPECT_EQ(RequestsTo(Path::UpdateDeck).size(), 2u);
    EXPECT_EQ(InSlot(7), EmptySkill);
    ExpectAgreement();
}

TEST_F(DeckTest, AFillWhoseAnswerCannotBeReadLeadsToOneNewEntryAtMost) {
    // The body is no readable answer, so the first opening sends the player back to the entry. The
    // failure is still set up at the second opening, which must go through without another entry,
    // or the player would be caught in a circle.
    Service().Fail(Path::UpdateDeck, {.Body = "<html>"}, 50);
    OpenWith([](Ledger& books) { books.Me.Decks[0][7] = EmptySkill; });
    Wait(5);
    EXPECT_TRUE(MustEnterAnew());
    Open();
    Wait(5);
    EXPECT_FALSE(MustEnterAnew());
}

TEST_F(DeckTest, ADamagedDeckLeavesSlotsEmpty) {
    Open();
    auto& slots = Me().DeckInfoModel->GetCurrentDeckInfo()->SlotData;
    StayApart(); // the service's is whole
    // Damages the deck in three ways: an unknown card in slot 3, an entry under 12, and no entry
    // at all for slot 8. The tab has to draw the slots without cards and open nothing when slot 3
    // is tapped.
    slots[3] = 4711;
    slots[12] = Legendary;
    slots.erase(8);
    Events::Send(EventAttributeType::OnChangeDeckOk, Events::OnChangeDeckOkParam());
    Tap("Slot3");
    EXPECT_FALSE(IsShown("Select/Background") || IsShown("Slot3/Gauge") || IsShown("Slot8/Gauge"));
}

TEST_F(DeckTest, ANewPlayersDeckIsLockedUntilItsLesson) {
    Open(Profile::New);
    SavePicture("DeckLocked");
    EXPECT_THROW(Press("Slot2"), std::exception);
    // The first four missions alone leave the lock in place; lesson 1001 is the one that takes it
    // away.
    EditRecord([](Ledger& books) { books.Me.Missions = {{1, true}, {2, true}, {3, true}, {4, true}}; });
    EXPECT_TRUE(IsShown("Deck/Lock"));
    Handler().Missions().CompleteMission({1001});
    Step();
    EXPECT_FALSE(IsShown("Deck/Lock"));
}

TEST_F(DeckTest, ItsLessonIsOverOnlyWhenTheServiceHasAcceptedTheChange) {
    static constexpr int lesson = 1103, newcomer = 912;
    OpenWith([](Ledger& books) { books.Me.Missions.erase(lesson); });
    // The lesson is taken out of the record above and announced as active here, so that a change
    // of the deck can complete it.
    Lobby::Lessons::TellActive(Lobby::Lessons::Find(lesson));
    // The same request is made twice and refused the first time. Until it is accepted, the lesson
    // stays open and the pointing hand stays on the screen.
    for (const bool isRefused : {true, false}) {
        if (isRefused)
            Service().Fail(Path::UpdateDeck, {.Code = LobbyErrors::DbError});
        Handler().Decks().UpdateDeck(1, Lobby::Deck::MonsterStartSlot, newcomer, false);
        Step(3);
        EXPECT_EQ(Record().Missions.contains(lesson), !isRefused);
        EXPECT_EQ(IsShown("LobbyTutorialHand"), isRefused);
    }
}

TEST_F(DeckTest, TheSmallPickersListDecksAndMonsters) {
    LogIn(Profile::Veteran);
    int picked = 0;
    Load<View::CopyMessageBox>("ui2/deck:CopyMessageBox")->OnButtonClick.Add([&](int deckNo) {
        picked = deckNo;
    });
    Step();
    Press(Find("CopyMessageBox")->Child(2));
    EXPECT_EQ(picked, 2);

    const auto list = Load<View::MonsterList>("ui2/deck:MonsterList");
    list->OnSetList(DeckModel::Instance().MonsterList);
    // The eighth entry stands one step of 136 to the right and one of 188 down from the first
    // place at 73, 110, which means six to a row.
    EXPECT_EQ(list->Owner().Child(7)->Transform.LocalPosition(), glm::vec3(73 + 136, 110 - 188, 0));
}

}
