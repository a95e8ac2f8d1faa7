/*
 * Looks at the shop page as a whole: which offers stand where, how tabs and list move together,
 * what happens as offers run out, and when the page is locked. The layout is read from the names
 * of the children shown, and places are tested by asking what a pointer would hit. Odd lists are
 * sent through the service in place of its own answer.
 */
#include "collection/tabs/ShopPage.h"
#include "engine/device/Device.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Pointers.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/shop/DateTimeExtensions.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "tests/lobby/shop/ShopTest.h"

using Common::Types::ShopListDisplayType;
using Common::Types::ShopTabType;
using Events::EventAttributeType;

namespace {

class ShopScreenTest : public ShopTest {
protected:
    // Takes only direct children that are shown, in the order of the layout, each followed by a
    // blank. The expected texts therefore end in a blank as well.
    static std::string NamesBelow(Engine::Ref<Engine::SceneObject> parent) {
        std::string names;
        for (const auto& child : parent->Children())
            if (child->IsShown())
                names += child->Name() + " ";
        return names;
    }

    // Asks what lies on top at the place of the object. An offer that is scrolled out of the list
    // or covered by something else does not count as in view, though it exists and is shown.
    static bool IsInView(const std::string& name) {
        const auto hit = Engine::Pointers::At(PlaceOf(name));
        return hit && hit->IsBelow(*Find(name));
    }

    static bool IsLit(const std::string& tab) {
        return Get<Engine::Picture>("FloatingTabs/" + tab)->GetColour().R > 0.9f;
    }

    static void SaveAllPages(const std::string& language) {
        // Goes one picture past the last full step, so that the end of the list is in one of them:
        // with a largest offset of 2000 the pictures are taken at 0, 900, 1800 and 2700.
        for (int page = 0; page * 900 < List()->LargestOffset().y + 900; ++page) {
            List()->SetOffset({0, page * 900});
            Wait(0.5);
            SavePicture("Shop" + std::to_string(page) + language);
        }
    }
};

TEST_F(ShopScreenTest, AllOffersStandInTheirSections) {
    EXPECT_EQ(NamesBelow(List()->Content()),
              "Stall Tabs SpecialTitle Product101 Product103 Product104 Product105 Product106 Product107 "
              "DailyCycleTitle TileGrid PremiumTitle Product301 Product302 Product303 TileGrid Notice ");
    EXPECT_THAT(log.Text(), Not(HasSubstr("[error]")));
    SaveAllPages("_en");
    SpeakKorean();
    OpenTab(SceneName::Shop);
    SaveAllPages("_ko");
}

TEST_F(ShopScreenTest, AnOddListIsShownAsFarAsItMakesSense) {
    ChangeList([](Lobby::ShopListResponseModel& shop) {
        // Without its own entries the special section must say that it is sold out. The three
        // entries added are odd each in its way, and two of them can still be shown.
        std::erase_if(*shop.List, [](auto& entry) { return entry->TabType == ShopTabType::Special; });
        const auto add = [&](int productId, ShopTabType tab, ShopListDisplayType kind) {
            shop.List->push_back(
                std::make_shared<Lobby::ShopListItem>(Lobby::ShopListItem{.ProductId = productId,
                                                                          .TabType = tab,
                                                                          .DisplayType = kind,
                                                                          .Order = 50,
                                                                          .EndTime = {2099, 1, 1}}));
        };
        add(104, ShopTabType::DailyCycle, ShopListDisplayType::DailyCycleCard); // without a card of the day
        add(107, ShopTabType::Common, ShopListDisplayType::Common);
        // No display type has the number 77, so this entry is left out and logged, while the rest
        // of the list is still built.
        add(103, ShopTabType::Premium, ShopListDisplayType(77));
    });
    EXPECT_EQ(
        NamesBelow(List()->Content()),
        "Stall Tabs SpecialTitle SpecialSoldOut DailyCycleTitle TileGrid PremiumTitle Product301 Product302 "
        "Product303 Product107 TileGrid Notice ");
    // Product104 is shown among the cards although it has none of its own, and two blank tiles
    // fill the grid up to six.
    EXPECT_EQ(NamesBelow(Find("Product201")->Parent()),
              "Product201 Product202 Product203 Product104 BlankTile BlankTile ");
    EXPECT_TRUE(log.Has("ShopDisplayType Wrong Type ! Premium"));
    SavePicture("ShopSoldOut");
}

TEST_F(ShopScreenTest, AShopThatIsEmptiedDuringAVisitShowsNoOffers) {
    Service().Fail(Path::ShopList, {.Body = R"({"List":[]})"});
    // Asks for the list directly instead of entering anew, so the offers already on the page have
    // to be taken away.
    Handler().Shop().ShopList();
    Wait(0.2);
    EXPECT_FALSE(IsShown("Product101") || IsShown("Product201") || IsShown("Product301") ||
                 IsShown("Product421"));
    EXPECT_TRUE(IsShown("SpecialSoldOut") && IsShown("DailyCycleSoldOut"));
    SavePicture("ShopEmptied");
}

TEST_F(ShopScreenTest, TheTabsJumpAndFollowTheList) {
    EXPECT_FALSE(IsShown("FloatingTabs"));
    EXPECT_TRUE(IsShown("Tabs/Special/New"));
    EXPECT_FALSE(IsShown("Tabs/Premium/New"));
    Tap("Content/Tabs/Premium");
    EXPECT_TRUE(IsInView("Product301/Body/Buy"));
    EXPECT_TRUE(IsLit("Premium"));

    Press("FloatingTabs/DailyCycle");
    Wait(0.4);
    EXPECT_TRUE(IsInView("Product201/Buy"));
    EXPECT_TRUE(IsLit("DailyCycle") && !IsLit("Premium"));
    // Scrolls without touching a tab: the light has to follow the list as well as the tabs.
    ScrollTo("Product104");
    EXPECT_TRUE(IsLit("Special"));

    // Moves on by one unit at a time to catch the very offset at which the floating tabs appear.
    // There they must lie within 2 units of the tabs in the list that they replace.
    float offset = 200;
    do {
        List()->SetOffset({0, ++offset});
        Step();
    } while (!IsShown("FloatingTabs"));
    EXPECT_NEAR(PlaceOf("FloatingTabs").y, PlaceOf("Content/Tabs").y, 2) << "They jump as they begin to stay";
}

TEST_F(ShopScreenTest, OtherScreensLeadToItsPages) {
    using enum UI2::Lobby::ShopPage;
    // The number 9 is none of the named pages and must lead to the top. It comes last, when the
    // list has been moved far down by the others.
    for (const auto& [page, name] : {std::pair<int, std::string>(GoldPage, "Product421/Buy"),
                                     {ElixirPage, "Product106/Body/Buy"},
                                     {JewelPage, "Product411/Buy"},
                                     {9, "Content/Tabs/Special"}}) {
        Events::Send(EventAttributeType::OnMoveMenu, Events::OnMoveMenuParam(SceneName::Shop, page));
        Wait(0.4);
        EXPECT_TRUE(IsInView(name)) << name;
    }
}

TEST_F(ShopScreenTest, AnOfferCountsDownAndGoes) {
    EXPECT_TRUE(IsShown("Product106/New"));
    EXPECT_EQ(TextOf("Product107/Body/Time"), "");
    // After 80 minutes Product106 has just under 40 minutes left of its two hours, and the day
    // just under 10:40 of its twelve. The seconds waited make that 39:5x in both.
    Later(TimeSpan::FromMinutes(80));
    Wait(1.1);
    EXPECT_EQ(TextOf("Product101/Body/Time"), "Ends in 2d");
    EXPECT_THAT(TextOf("Product106/Body/Time"), testing::StartsWith("Ends in 00:39:5"));
    EXPECT_THAT(TextOf("DailyCycleTitle/Timer"), testing::StartsWith("10:39:5"));

    OpenTab(SceneName::Shop);
    EXPECT_FALSE(IsShown("Product106/New"));
    // Together with the 80 minutes before, this passes the two hours of Product106.
    Later(TimeSpan::FromMinutes(40));
    Wait(1.1);
    EXPECT_FALSE(IsShown("Product106"));

    // It is open again with the next list, though the visit goes on.
    Later(TimeSpan::FromDays(7));
    Wait(1.5);
    EXPECT_TRUE(IsShown("Product106/New"));
}

TEST_F(ShopScreenTest, ItIsLockedUntilItsLessonOrTheFirstTrophies) {
    // It has to be static, as the inner lambda captures nothing and still hands it to erase.
    static constexpr int lesson = 1105;
    const auto lock = [&] {
        // Takes away both things that open the shop, the lesson and the trophies, so that each can
        // be tried alone. The press must then throw, since the lock is in its way.
        EditRecord([](Ledger& books) {
            books.Me.Missions.erase(lesson);
            books.Me.Elo = books.Me.BestElo = 0;
        });
        EXPECT_THROW(Press("Content/Tabs/Premium"), Engine::InvalidOperationError);
    };
    lock();
    Step();
    SavePicture("ShopLock");
    Handler().Missions().CompleteMission({lesson});
    EXPECT_FALSE(IsShown("Shop/Lock"));

    // The answer to the completed lesson must have arrived before the record is changed again, or
    // it could mix with the new lock.
    AwaitAnswers();
    lock();
    EditRecord([](Ledger& books) { books.SetElo(40); });
    EXPECT_FALSE(IsShown("Shop/Lock"));
}

TEST_F(ShopScreenTest, TheTermsOpenInTheBrowser) {
    auto& device = Engine::UseDevice<Engine::PracticeDevice>();
    Tap("Notice/Terms");
    EXPECT_THAT(device.ShownPages, testing::ElementsAre(testing::EndsWith("/Policy/TermsOfService/English")));
}

TEST(DateTimeExtensionsTest, AMonthsSecondWeekBeginsOnItsFirstSunday) {
    using UI2::Lobby::Shop::DateTimeExtensions::GetWeekOfMonth;
    // The first of June 2030 is a Saturday, so the first week has one day and the second begins on
    // the 2nd. Sundays follow on the 9th, 16th, 23rd and 30th, which makes the last one the start
    // of week six.
    EXPECT_EQ(GetWeekOfMonth({2030, 6, 1}), 1);
    EXPECT_EQ(GetWeekOfMonth({2030, 6, 2}), 2);
    EXPECT_EQ(GetWeekOfMonth({2030, 6, 30}), 6);
}

}
