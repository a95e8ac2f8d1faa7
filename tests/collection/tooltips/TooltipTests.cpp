/*
 * Opens the tooltips of summoners, monsters and skills and reads the numbers, buttons and marks
 * they show. The id of a card alone decides which tooltip a test talks to, and the level and
 * copies the player owns, set with Own or Disown before opening, decide what stands in it. The
 * sign "▶" leads to the number of the next level, so several tests come down to whether it is
 * there. The tooltips are shared instances, which is why the loops over cards close one before
 * they open the next.
 */
#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SkillTooltip.h"
#include "collection/tooltips/SummonerTooltip.h"
#include "collection/tooltips/skill/SkillBasicInfo.h"
#include "collection/tooltips/widgets/TooltipVideo.h"
#include "collection/tooltips/widgets/UIPolygon.h"
#include "engine/ui/Picture.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/collection/CollectionTest.h"
#include "tests/support/HeardEvents.h"
#include "ui/video/VideoSurface.h"

#include <gmock/gmock.h>

using Engine::Ref;
using testing::HasSubstr;
using testing::Not;
using UI2::CardTooltip;
using UI2::MonsterTooltip;
using UI2::SummonerTooltip;

namespace {

class Tooltips : public CollectionTest {
protected:
    // Ids below 100 go to summoners, those from 100 to 9999 to monsters and the rest to skills:
    // 77, 7777 and 77777 reach all three.
    static Ref<CardTooltip> For(int id) {
        if (id < 100)
            return SummonerTooltip::Instance();
        if (id < 10000)
            return MonsterTooltip::Instance();
        return UI2::SkillTooltip::Instance();
    }
    static void Open(int id) {
        For(id)->OnShow(id);
        Wait(0.4);
    }
    static void Unfold() {
        Press("More/Button");
        Wait(0.4);
    }
    // Takes the expected health from the tables, so the tests hold when the tables are rebalanced.
    // The pair of id and level must exist there, as the record is followed at once.
    static std::string Hp(int id, int level) {
        return std::to_string(Tables().ActorTable().Get({id, level})->Hp);
    }
};

TEST_F(Tooltips, EveryCardOpensWithSensibleNumbersAtEachStageOfItsLevels) {
    for (const auto& card : Catalogue().ElementList) {
        const int id = card->Id, top = Tables().LevelUpInfoGetMaxLevel(id);
        const int lowest = Tables().LevelUpInfoGetMinLevel(id);
        if (id == EmptySkill)
            continue;
        // The middle is rounded down: levels 1 to 10 are tried at 1, 5 and 10.
        for (const int level : {lowest, (lowest + top) / 2, top}) {
            SCOPED_TRACE(std::to_string(id) + " at " + std::to_string(level));
            const auto summoner = Catalogue().GetSummoner(id);
            // A summoner is levelled through its skill, so that skill is what the player has to
            // own; for other cards GetSummoner finds nothing and the id itself is used.
            Own(summoner ? summoner->SummonerSkillId : id, level, 1);
            For(id)->OnShow(id);
            // Shown directly, without the button and its movement, so one frame is enough for each
            // of the many cards.
            Find("Content")->Find("Details")->SetShown(true);
            Step();
            const std::string texts = TextsOf("Panel");
            // Traces of a text that was not filled in, an empty text, a bonus of nothing or a
            // number that failed. At the top level only the details are searched, below it the
            // whole panel.
            for (const char* nonsense : {"UI.", "{", "||", "|0%|", "|+0%|", "NaN", "E+"})
                EXPECT_THAT(level == top ? TextsOf("Details") : texts, Not(HasSubstr(nonsense)));
            EXPECT_THAT(TextsOf("Content/Numbers"), testing::ContainsRegex("[1-9]"));
            // The bars make this a lone 0, so 10 or 0.5 pass.
            EXPECT_THAT(TextsOf("Content/Numbers") + TextsOf("Rows"), Not(HasSubstr("|0|")));
            // At the top there is no next level to look ahead to.
            if (level == top)
                EXPECT_THAT(texts, Not(HasSubstr("▶")));
            For(id)->Close();
        }
    }
}

TEST_F(Tooltips, ASummonerHasNumbersAtEveryPlayerLevel) {
    for (const auto& summoner : Catalogue().SummonerList) {
        const int highest = Tables().GetAccountLevel(100'000'000);
        SummonerTooltip::Instance()->OnShowLevelInfo(summoner->Id, highest);
        EXPECT_EQ(TextOf("Summoner/Hp/Numbers"),
                  Foundation::FormatNumber(Tables().ActorTable().Get({summoner->Id, highest})->Hp, "#,#"));
    }
}

TEST_F(Tooltips, TheOwnCardLooksAheadAndAnyOtherDoesNot) {
    Open(Rare913);
    // The player has this card at level 6, so the health of level 7 follows behind the sign.
    EXPECT_THAT(TextsOf("Numbers"),
                HasSubstr("Health|" + Hp(Rare913, 6) + "|<size=20>▶ </size>" + Hp(Rare913, 7)));
    EXPECT_TRUE(IsShown("Head/Gauge") && IsShown("Upgrade"));
    // Kept for the last check: without the buttons the scrolled part has to be 100 taller.
    const float height = Find("Scroll")->Transform.Size().y;
    PressBack();
    ASSERT_FALSE(MonsterTooltip::IsOpen());

    Disown(Rare913);
    Open(Rare913);
    EXPECT_EQ(TextOf("Head/Level"), "LV.1");
    // Called while the tooltip is still open at level 1, so it has to replace those numbers. "Hit
    // damage" right behind the health shows that no next number stands between them.
    MonsterTooltip::Instance()->OnShowLevelInfo(Rare913, 3, false);
    EXPECT_THAT(TextsOf("Numbers"), testing::StartsWith("Health|" + Hp(Rare913, 3) + "|Hit damage"));
    EXPECT_FALSE(IsShown("Head/Gauge") || IsShown("Upgrade") || IsShown("Use"));
    EXPECT_EQ(Find("Scroll")->Transform.Size().y, height + 100);
}

TEST_F(Tooltips, ANextNumberThatReadsTheSameIsLeftOut) {
    Own(FizzyTonic, 2, 0);
    Open(FizzyTonic);
    // The next level would read 16% as well, so this row ends without a sign, while another row
    // still has one.
    EXPECT_THAT(TextsOf("Content/Numbers"), testing::EndsWith("|Damage blocked|16%|"));
    EXPECT_THAT(TextsOf("Content/Numbers"), HasSubstr("▶"));
}

TEST_F(Tooltips, TheFirstDetailsStopLookingAheadOneLevelEarly) {
    Own(Common908, 9, 0);
    Open(Common908);
    EXPECT_FALSE(IsShown("Details"));
    Unfold();
    EXPECT_EQ(TextOf("More"), "Hide details");
    // At level 9 the basics no longer look ahead but the sling still does, so the two blocks need
    // limits of their own.
    EXPECT_THAT(TextsOf("Basics"), Not(HasSubstr("▶")));
    EXPECT_THAT(TextsOf("Details/Sling"), HasSubstr("▶"));
    // The same button folds the details away again.
    Unfold();
    EXPECT_FALSE(IsShown("Details"));
}

TEST_F(Tooltips, OnlyACardOutsideTheDeckCanBeUsed) {
    // The card comes from the current deck, whatever it holds in that slot, so it cannot be used a
    // second time.
    Open(Me().DeckInfoModel->GetCurrentDeckInfo()->SlotData.at(2));
    EXPECT_FALSE(IsShown("Use"));
    Press("Close");

    int used = 0;
    MonsterTooltip::Instance()->OnUseButtonClick.Add([&](int id) { used = id; });
    Open(Legendary917);
    // Use hands the id of the card to its listener and closes the tooltip as well.
    Press("Use");
    EXPECT_EQ(used, Legendary917);
    EXPECT_FALSE(MonsterTooltip::IsOpen());
}

TEST_F(Tooltips, TheLobbysTabIsShownAgainOnlyByWhoHidIt) {
    HeardEvents<Events::EventAttributeType::OnShowHideScene,
                Events::EventAttributeType::OnCloseMonsterTooltip>
        heard;
    Open(PartyPopper);
    PressBack();
    // OnShow hides the tab and closing brings it back, which makes two events ahead of the one for
    // closing.
    EXPECT_THAT(heard.Take(), testing::ElementsAre(Events::EventAttributeType::OnShowHideScene,
                                                   Events::EventAttributeType::OnShowHideScene,
                                                   Events::EventAttributeType::OnCloseMonsterTooltip));
    // Opened this way the tooltip hides nothing, so closing it must not bring back a tab that
    // someone else may have hidden. Take has emptied the record, so only the new event is left.
    For(PartyPopper)->OnShowLevelInfo(PartyPopper, 1);
    PressBack();
    EXPECT_THAT(heard.Take(), testing::ElementsAre(Events::EventAttributeType::OnCloseMonsterTooltip));
}

TEST_F(Tooltips, ACardThatTheTablesLackClosesItsTooltip) {
    // One unknown id for each of the three tooltips that For can choose.
    for (const int id : {77, 7777, 77777}) {
        ExpectMissing(std::to_string(id));
        For(id)->OnShow(id);
        EXPECT_FALSE(IsShown("Panel")) << id;
    }
    EXPECT_TRUE(log.Has("7777 데이터 없음"));
}

TEST_F(Tooltips, ALockedSummonerSkillHasNeitherGaugeNorButtons) {
    // Without licences the summoner counts as locked.
    Me().Licenses.clear();
    Open(2);
    EXPECT_TRUE(IsShown("Lock"));
    EXPECT_FALSE(IsShown("Head/Gauge") || IsShown("Upgrade") || IsShown("Use"));
    SavePicture("TooltipSummonerLocked");
}

TEST_F(Tooltips, APolygonsCornersGoRoundFromTheTop) {
    const auto polygon = Build<UI2::UIPolygon>(R"(<Object size="200 100"><UIPolygon/></Object>)");
    // Five corners, how far each reaches from 0 to 1, and the turn of the whole shape in degrees.
    polygon->DrawPolygon(5, {1, 1, 0.5f, 0, 1}, 270);
    Engine::Geometry shape;
    polygon->BuildShape(shape, polygon->Area());
    // Angles and distances from the centre. The corners lie 72 degrees apart and the turn of 270
    // puts the first at 90, the top. A full reach is 50, half the shorter side, so 0.5 gives 25
    // and 0 falls on the centre itself.
    const std::pair<float, float> corners[] = {{90, 50}, {162, 50}, {234, 25}, {306, 0}, {18, 50}};
    for (size_t i = 0; const auto& [degrees, reach] : corners) {
        const glm::vec2 expected =
            reach * glm::vec2(std::cos(glm::radians(degrees)), std::sin(glm::radians(degrees)));
        // Each corner takes up four vertices, of which the first is the corner.
        EXPECT_LT(glm::distance(glm::vec2(shape.Vertices.at(4 * i++).Position), expected), 0.01f) << degrees;
    }
}

TEST_F(Tooltips, AVideoWaitsOnItsThumbnailUntilItIsTapped) {
    const auto video = Load<UI2::TooltipVideo>("ui2/common:TooltipVideo");
    video->OnSetInfo("Video/Intro.mp4");
    Wait(1);
    const auto& player = video->Get<UI2::VideoSurface>()->Player();
    // Still on frame 10 after a whole second, so the video stands and does not run.
    EXPECT_EQ(player.Frame(), 10);
    Press("TooltipVideo");
    EXPECT_TRUE(player.IsPlaying() && !IsShown("Play"));
    video->OnSetInfo("missing.mp4");
    Wait(0.2);
    EXPECT_TRUE(log.Has("Video error : "));
    // An empty name means that there is no video, and the whole part disappears.
    video->OnSetInfo("");
    EXPECT_FALSE(IsShown("TooltipVideo"));
}

TEST_F(Tooltips, ASkillsSummaryReplacesItsNumbersAlone) {
    const auto summary = Load<UI2::SkillBasicInfo>("ui2/common:SkillSummary");
    summary->Owner().Add<Engine::Picture>();
    summary->OnSetToolTip(PartyPopper, 1);
    const std::string facts = TextsOf("Facts");
    EXPECT_THAT(TextsOf("SkillSummary/Numbers"), HasSubstr("▶"));
    Step();
    SavePicture("TooltipSkillSummary");
    // Only the numbers change to level 10, which has no next one; the facts must stay as
    // OnSetToolTip wrote them.
    summary->OnResetData(10);
    EXPECT_THAT(TextsOf("SkillSummary/Numbers"), Not(HasSubstr("▶")));
    EXPECT_EQ(TextsOf("Facts"), facts);
}

TEST_F(Tooltips, Pictures) {
    Own(Epic919, 6, 1);
    Own(WizardsSkill, Me().NumericPlayerInfo()->Level, 0);
    InBothLanguages([](const std::string& ending) {
        for (const auto& [name, id] : {std::pair{"Monster", Legendary917},
                                       {"Skill", PartyPopper},
                                       {"Summoner", Wizard},
                                       {"Short", Epic919}}) {
            Open(id);
            // The brackets are needed: name is a plain character pointer, and two of those cannot
            // be added.
            SavePicture("Tooltip" + (name + ending));
            Unfold();
            // The rows differ between cards, so each needs a tip that it really has.
            Press(id == Legendary917 ? "Size/Tip/Button"
                  : id == Epic919    ? "Revive/Tip/Button"
                                     : "Cast/Tip/Button");
            Wait(0.2);
            SavePicture("Tooltip" + (name + ("Details" + ending)));
            For(id)->Close();
        }
    });
}

}
