/*
 * Loads the card and its smaller relatives from their assets, hands them ids or models out of the
 * player's collection, and reads back the texts and objects that are shown. Own and Disown set up
 * the collection first, and a call on the card then makes it take the change over. One card is
 * often reused for several states in a row, so that anything left from the state before spoils the
 * next expectation. The last test draws all the widgets on one sheet, once for each language.
 */
#include "collection/cards/CardBackPlate.h"
#include "collection/cards/CardGauge.h"
#include "collection/cards/Element.h"
#include "collection/cards/ElementGauge.h"
#include "collection/cards/MonsterSlot.h"
#include "collection/cards/SummonerReward.h"
#include "engine/ui/Picture.h"
#include "tests/collection/CollectionTest.h"
#include "ui/CreateFromAsset.h"

#include <ranges>

using Common::Types::MonsterGrade;
using Engine::Ref;
using Card = UI2::Lobby::Deck::View::Element;

namespace {

using Cards = CollectionTest;

// The order matters: each state follows a different one on the same card, and the exact text would
// give away a leftover cost, count or mark.
TEST_F(Cards, OneCardShowsEachStateAndKeepsNothingOfTheLast) {
    const auto card = Load<Card>("ui2/common:Card");
    const auto shows = [&](int id) {
        card->OnSetData(id);
        Step();
        return TextsOf("Card") + (IsShown("State/Upgrade") ? "up" : "") +
               (IsShown("State/Lock") ? "locked" : "");
    };
    // Level 2 asks for 4 copies, so 4 of 4 brings the upgrade mark and 3 of 4 below does not.
    Own(PartyPopper, 2, 4);
    const std::string cost = std::to_string(Catalogue().GetSkill(PartyPopper)->UseingCost);
    EXPECT_EQ(shows(PartyPopper), cost + "|LV.2|4 / 4|up");
    Own(Common908, 2, 3);
    EXPECT_EQ(shows(Common908), "LV.2|3 / 4|");
    // Level 10 is the top: however many copies there are, the count stays empty and MAX takes its
    // place.
    Own(Common908, 10, 9999);
    EXPECT_EQ(shows(Common908), "LV.10||MAX|");
    Disown(Legendary917);
    EXPECT_EQ(shows(Legendary917), "?|");
    // The card is still not owned. With both Elo numbers at 0 it changes from a question mark to
    // the lock and the name of its arena.
    Me().SetBestEloInSeason(0);
    Me().SetElo(0);
    EXPECT_EQ(shows(Legendary917), "Arena 5|locked");
    // Elo is still 0 here, so this also shows that an unusable card says "Coming soon" in place of
    // the lock.
    Catalogue().GetMonster(Legendary917)->IsUsable = false;
    EXPECT_EQ(shows(Legendary917), "Coming soon|");
    EXPECT_EQ(shows(EmptySkill), "");
    EXPECT_FALSE(IsShown("Icons/Picture"));

    // The last flag leaves the count out: the veteran's card shows its level 6 but not its 120
    // copies.
    card->OnUpdate(*Catalogue().GetMonster(Rare913), false, true);
    EXPECT_EQ(TextsOf("Card"), "LV.6|");
    // Owned with no copies is not the same as not owned: the card keeps its level and has no
    // material left on its picture.
    Own(Common908, 2, 0);
    EXPECT_EQ(shows(Common908), "LV.2|0 / 4|");
    EXPECT_EQ(Get<Engine::Picture>("Icons/Picture")->GetMaterial(), nullptr);
}

TEST_F(Cards, ASummonerShowsItsSkillOnceThatIsUnlocked) {
    const auto card = Load<Card>("ui2/common:Card");
    // The count of 100 reads as 1 of 2 on the gauge. The card takes level, gauge and mana from the
    // skill, while the summoner's own Level stays 1.
    Own(WizardsSkill, 2, 100);
    card->OnSetData(Wizard);
    EXPECT_EQ(TextsOf("Gauge"), "LV.2|1 / 2|");
    EXPECT_EQ(TextOf("ManaText"), std::to_string(Catalogue().GetSkill(WizardsSkill)->UseingCost));
    EXPECT_TRUE(card->IsUpgradable());
    EXPECT_EQ(Catalogue().GetSummoner(Wizard)->Level, 1);

    // A beginner's, into which no gold went yet, waits for the player's next level.
    Disown(WizardsSkill);
    Me().NumericPlayerInfo()->Level = 1;
    card->OnResetData();
    EXPECT_EQ(TextsOf("Gauge"), "LV.1|0 / 2|");
    EXPECT_FALSE(card->IsUpgradable());
    // No OnResetData comes between, so IsUpgradable has to look at the player's level at the
    // moment of the call.
    Me().NumericPlayerInfo()->Level = 2;
    EXPECT_TRUE(card->IsUpgradable());

    // Without licences the skill counts as locked, and the card has no text and no upgrade even
    // though the player's level would now do.
    Me().Licenses.clear();
    card->OnResetData();
    EXPECT_EQ(TextsOf("Card"), "");
    EXPECT_FALSE(card->IsUpgradable());
}

TEST_F(Cards, ATapTakesTheNewMarkAwayAndAnEmptyCardHearsNothing) {
    const auto card = Load<Card>("ui2/common:Card");
    std::string heard;
    // Notes whether the mark is still there when the click arrives. "908;" without "new" means
    // that the card removed it before it called the handler.
    card->OnButtonClick = [&](int id) { heard += std::to_string(id) + (IsShown("New") ? " new;" : ";"); };
    card->OnLongTouch = [&](int) { heard += "long;"; };
    for (const int id : {Common908, EmptySkill}) {
        card->OnUpdate(*Catalogue().GetElementModel(id), true, false);
        Step();
        EXPECT_EQ(IsShown("New"), id != EmptySkill);
        Press("Card");
        Hold("Card");
        // Long enough for a long touch. The release after it must not count as another click, or
        // 908 would be heard twice.
        Wait(0.6);
        Release();
    }
    EXPECT_EQ(heard, "908;long;");
}

TEST_F(Cards, ABackPlateShowsOneFanAndTheEffectOfItsGrade) {
    const auto plate = Load<UI2::CardBackPlate>("ui2/common:CardBackPlate");
    plate->Init(3, MonsterGrade::Legendary, false, 120);
    EXPECT_TRUE(IsShown("ToPick/Fan3") && IsShown("Legendary/Rays"));
    EXPECT_FALSE(IsShown("Fan1") || IsShown("Fixed") || IsShown("Rare/Sparkle"));
    EXPECT_EQ(TextOf("Count"), "×120");
    // The same plate again, now with no fan and a plain grade, so the fan and the rays of the
    // first Init have to go.
    plate->Init(0, MonsterGrade::Common, true, 0);
    EXPECT_FALSE(IsShown("Fan1") || IsShown("Fan3") || IsShown("Rays"));
}

TEST_F(Cards, Pictures) {
    Own(Common908, 3, 4);
    Own(Legendary917, 10, 0);
    Own(WizardsSkill, 2, 100);
    Own(913, 2, 1);
    for (const int id : {2, 909, 939})
        Disown(id);
    Catalogue().GetMonster(910)->IsUsable = false;
    Me().SetBestEloInSeason(250);
    Me().SetElo(250);
    InBothLanguages([](const std::string& ending) {
        const auto sheet = Build(R"(<Object name="Sheet" fill="parent"><Picture color="@Paper"/>
            <GridLayout cellSize="144 184" spacing="24 24" columns="4" align="Centre"/></Object>)");
        // The widget's type cannot be deduced from the name, so callers have to spell out
        // operator() with the type.
        const auto add = [&]<class T>(const char* name) {
            return UI2::CreateFromAsset<T>(std::string("ui2/common:") + name, sheet);
        };
        for (const int id : {Wizard, Common908, Rare913, Epic919, Legendary917, PartyPopper, EmptySkill, 2,
                             909, 939, 910, 935})
            add.operator()<Card>("Card")->OnUpdate(*Catalogue().GetElementModel(id), id == 935, false);
        add.operator()<Card>("Card")->OnUpdate(*Catalogue().GetMonster(921), false, true);
        add.operator()<Card>("Card")->OnSetDataOfMysticOrbInfoPopup(Legendary917, true);
        add.operator()<Card>("Card")->OnSetDataDummy(920, MonsterGrade::Rare);
        add.operator()<UI2::CardGauge>("CardGauge")->OnSetData(3, 10, 4, false);
        // The grades 0 to 3 get 1, 2, 3 and 1 fans, and grade 1 alone is passed as not fixed.
        for (int grade = 0; grade < 4; ++grade)
            add.operator()<UI2::CardBackPlate>("CardBackPlate")
                ->Init(grade % 3 + 1, MonsterGrade(grade), grade != 1, 12);
        add.operator()<UI2::MonsterSlot>("MonsterSlot")->OnSetData(Epic919);
        add.operator()<UI2::SummonerReward>("SummonerReward")->OnSetData(3);
        // The first 20 children are 15 cards, a gauge and 4 back plates. The slot and the reward
        // after them are stretched to the cell of 144 by 184, and a height scaled by 144 / 184
        // makes them square again. Another widget added before them changes the 20.
        for (const auto& child : sheet->Children() | std::views::drop(20))
            child->Transform.SetLocalScale({1, 144 / 184.f, 1});
        Step(2);
        SavePicture("Cards" + ending);
        Engine::SceneObject::Destroy(sheet);
    });
}

}
