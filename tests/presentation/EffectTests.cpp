/*
 * Covers the life of effects and sounds: how they are attached, how long they last, and who may
 * end them. Most tests go through the EffectManager, which hands out a number for each effect and
 * answers by that number whether it still exists. Tests of a single part's timing, offset or
 * colour build their own controller with Play and bypass the manager's tables. The preloading
 * tests read the number of loaded templates from the manager.
 */
#include "engine/world/ParticleSystem.h"
#include "presentation/TeamMember.h"
#include "presentation/effects/EffectController.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/effects/EffectPreloader.h"
#include "presentation/effects/StoppableEffect.h"
#include "presentation/sound/AudioController.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "staticdata/tables/VAEffectInfo.h"
#include "tests/presentation/PresentationTest.h"
#include "tests/support/CaughtLog.h"
#include "ui/Widgets.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace Presentation;
using Common::StaticData::VAHeader;
using Common::StaticData::VAPathInfo;
using Common::StaticInfo::StaticInfoManager;

namespace {

// The least that a team colour needs: an object carrying this answers which side it is on.
class Member final : public TeamMember {
public:
    explicit Member(Common::Types::TeamType team) : _team(team) {}
    Common::Types::TeamType Team() const override { return _team; }

private:
    Common::Types::TeamType _team;
};

class EffectTest : public PresentationTest {
protected:
    // A controller with one part, started on the monster.
    Ref<EffectController> Play(EffectMutation part, float playTime = 0) {
        part.EffectTemplate = Template::FromText(R"(<Object><ParticleSystem startColor="#00FF00"/>
            <TeamColorApplier/></Object>)");
        const auto effect = SceneObject::Create("Effect")->Add<EffectController>();
        // The empty first entry has no template and makes no part, so PartOf finds the real one at
        // index 0.
        effect->EffectMutationList = {{}, part};
        effect->PlayTime = playTime;
        effect->InitEffect(&Pool, 1);
        effect->Attach(Monster);
        return effect;
    }
    static SceneObject& PartOf(Ref<EffectController> effect) { return effect->EffectList().at(0)->Owner(); }

    Ref<EffectManager> Effects = EffectManager::Instance();
    Ref<SceneObject> Monster = SceneObject::Create("Monster");
    EffectPool Pool;
};

}

TEST_F(EffectTest, SerialsRiseThroughFailuresAndClears) {
    const int first = Effects->Attach(Monster, VAHeader("Shield"));
    EXPECT_EQ(Effects->Attach(Monster, VAHeader()), 0);
    EXPECT_EQ(Effects->Attach(nullptr, VAHeader("Shield")), 0);
    EXPECT_EQ(Effects->PlayUISound("sound/ui:NoSuchSound"), 0);
    Effects->Clear();
    EXPECT_FALSE(Effects->Exist(first));
    EXPECT_EQ(Monster->ChildCount(), 0);
    // One number between the two shields is used up by a failed call, which itself returned 0.
    // Clear doesn't start the count again, so an old number can't come to mean a new effect.
    EXPECT_EQ(Effects->Attach(Monster, VAHeader("Shield")), first + 2);
}

TEST_F(EffectTest, ABurstEndsByItselfAndALastingEffectWhenItIsDetached) {
    const int burst = Effects->Attach(Monster, {3, 0, 4}, VAHeader("Fire.Blast"));
    const int lasting = Effects->Attach(Monster, VAHeader("Shield"));
    Step(2);
    EXPECT_THAT(PartOf(Effects->GetController(burst)).Transform.WorldPosition(), IsAt(3, 0, 4));
    Wait(3);
    EXPECT_FALSE(Effects->Exist(burst));
    // The shared parent of free-standing effects is hidden again once the last of them is over.
    EXPECT_FALSE(IsShown("effectParent"));
    EXPECT_TRUE(Effects->Exist(lasting));
    Effects->DetachAll(Monster);
    EXPECT_FALSE(Effects->Exist(lasting));
    EXPECT_EQ(Monster->ChildCount(), 0);
}

// Detaching the blast takes its controller away at once, but its number exists until the sound has
// played out. An interface sound has no such rest and its number goes immediately.
TEST_F(EffectTest, TheSoundOfADetachedEffectPlaysOutButAnInterfaceSoundStops) {
    const int blast = Effects->Attach(Monster, VAHeader("Fire.Blast"));
    const int fanfare = UI2::PlaySound("sound/ui:Flourish");
    Step(2);
    ASSERT_TRUE(Effects->Exist(fanfare));
    Effects->Detach(blast);
    Effects->Detach(fanfare);
    EXPECT_FALSE(Effects->Exist(fanfare));
    EXPECT_FALSE(Effects->GetController(blast));
    EXPECT_TRUE(Effects->Exist(blast));
    Wait(2);
    EXPECT_FALSE(Effects->Exist(blast));
}

TEST_F(EffectTest, AnEffectOutlivesItsParentAndStillEnds) {
    const int hit = Effects->Attach(Monster, VAHeader("Fire.Hit"));
    Step(2);
    // The effect must not be lost with its parent in a way that leaves its number existing
    // forever.
    SceneObject::Destroy(Monster);
    Wait(2);
    EXPECT_FALSE(Effects->Exist(hit));
}

// A StoppableEffect owns what it shows: attaching again, stopping or destroying it ends the
// effect. The number of the monster's children tells how many are playing.
TEST_F(EffectTest, AnOwnedEffectEndsWhenItIsStoppedReplacedOrItsOwnerGoes) {
    const auto playing = [&] { return Monster->ChildCount(); };
    std::vector<StoppableEffect> marks(1);
    marks[0].Attach(Monster, VAHeader("Shield").GetValue());
    const Ref<EffectController> first = marks[0].Picture();
    marks[0].Attach(Monster, VAHeader("Shield").GetValue());
    EXPECT_FALSE(first);
    EXPECT_EQ(playing(), 1);

    // Growing the vector moves its elements to new memory and destroys the old ones, which must
    // not stop an effect that has moved on.
    marks.resize(50); // which moves it
    EXPECT_TRUE(marks[0].IsShown());
    Effects->DetachAll(Monster);
    // The manager can end an effect behind its owner's back. The mark then shows nothing but is
    // still held, so these two questions have different answers.
    EXPECT_FALSE(marks[0].IsShown());
    EXPECT_TRUE(marks[0].IsHeld());

    marks[1].Attach(Monster, VAHeader("Shield").GetValue());
    marks[2].Attach(Monster, VAHeader("Shield").GetValue());
    marks[1].Stop();
    EXPECT_EQ(playing(), 1);
    marks.clear();
    EXPECT_EQ(playing(), 0);
}

TEST_F(EffectTest, TheSameSoundDoesNotPileUp) {
    const auto play = [&] {
        return Effects->GetController<AudioController>(Effects->Attach(Monster, "Dead"));
    };
    // Set on the sound that plays first. A second one after 0.1 seconds is dropped and one after
    // 0.25 is played. That is only 0.15 after the dropped one, so the window counts from the sound
    // that was really heard.
    play()->IgnoreDuplicateTime = 0.2f;
    Wait(0.1);
    EXPECT_FALSE(play());
    Wait(0.15);
    EXPECT_TRUE(play());
}

TEST_F(EffectTest, OfTheSoundsThatABattleIsCaughtUpWithOnlyALoopIsHeard) {
    // The flag stands for catching up and is static, so it has to be set back before the test
    // ends, or later tests would run with it.
    Foundation::CoroutineManager::ManuallyUpdate = true;
    const int cry = Effects->Attach(Monster, "Dead");
    const int loop = Effects->Attach(Monster, VAPathInfo{.Audio = "sound/music:Battle"});
    Effects->UpdateControllers();
    Foundation::CoroutineManager::ManuallyUpdate = false;
    EXPECT_FALSE(Effects->GetController<AudioController>(cry));
    EXPECT_TRUE(Effects->GetController<AudioController>(loop)->AudioList().at(0)->Source().IsPlaying());
}

TEST_F(EffectTest, APartStartsAndEndsAtItsOwnTimes) {
    // The part is shown from 0.5 to 1.0 and the effect lasts until 2. The checks fall at 0.4, 0.7,
    // 1.2 and 2.1 seconds.
    const auto effect = Play({.StartTime = 0.5f, .PlayTime = 0.5f}, 2);
    effect->SetSpeed(0); // which leaves the timers alone
    Wait(0.4);
    EXPECT_FALSE(PartOf(effect).IsShown());
    Wait(0.3);
    EXPECT_TRUE(PartOf(effect).IsShown());
    Wait(0.5);
    EXPECT_FALSE(PartOf(effect).IsShown());
    EXPECT_TRUE(effect->IsPlaying());
    Wait(0.9);
    EXPECT_FALSE(effect->IsPlaying());
}

TEST_F(EffectTest, OffsetsAreMirroredForWhiteAndFrozenPartsStayBehind) {
    LookAs(TeamType::White);
    // All four are started while the monster is at x = 10 and read after it has moved to 20, which
    // separates parts that follow from those that stay.
    Monster->Transform.SetWorldPosition({10, 0, 0});
    const auto mirrored = Play({.IsLoop = true, .Offset = {1, 2, 3}});
    const auto fixed = Play({.IsLoop = true, .Offset = {1, 2, 3}, .FixedOffset = true});
    const auto frozen =
        Play({.IsLoop = true, .Offset = {1, 2, 3}, .Rotation = {0, 90, 0}, .FreezeRotation = true});
    const auto unscaled = Play({.IsLoop = true, .FreezeScale = true});
    Monster->Transform.SetWorldPosition({20, 0, 0});
    Step(2);
    // White mirrors x and z of the offset: 20 - 1 = 19 and 0 - 3 = -3. With a fixed offset it is
    // simply added, giving 21 and 3. The frozen part stays where it began, at 10 - 1 = 9.
    EXPECT_THAT(PartOf(mirrored).Transform.WorldPosition(), IsAt(19, 2, -3));
    EXPECT_THAT(PartOf(mirrored).Transform.Forward(), IsAt(0, 0, -1));
    EXPECT_THAT(PartOf(fixed).Transform.WorldPosition(), IsAt(21, 2, 3));
    EXPECT_THAT(PartOf(frozen).Transform.WorldPosition(), IsAt(9, 2, -3));
    Monster->Transform.SetLocalScale(4);
    Step();
    // The parent's scale of 4 is undone for this part.
    EXPECT_THAT(PartOf(unscaled).Transform.WorldScale(), IsAt(1, 1, 1));
}

TEST_F(EffectTest, ParticlesTakeTheColourOfTheSideThatTheyHangOn) {
    const auto effect = Play({.IsLoop = true});
    // A reference, so each later check reads the present colour.
    const Colour& colour = PartOf(effect).Get<ParticleSystem>()->StartColour;
    const CaughtLog log;
    // The monster has no team yet, so the template's green stays and the log says so.
    effect->ApplyTeamColor(Monster, true);
    EXPECT_EQ(colour, (Colour{0, 1, 0, 1}));
    EXPECT_TRUE(log.Has("Can't apply TeamColor!"));

    Monster->Add<Member>(TeamType::White);
    // The model has no team itself; it is found on its parent. White is red to a viewer who is not
    // on White's side and blue to one who is.
    effect->ApplyTeamColor(SceneObject::Create("Model", Monster), true);
    EXPECT_EQ(colour, (Colour{1, 0, 0, 1}));
    LookAs(TeamType::White);
    effect->ApplyTeamColor(Monster, true);
    effect->ApplyAlpha(51, true);
    // Alpha is given in the range 0 to 255: 51 / 255 = 0.2.
    EXPECT_EQ(colour, (Colour{0, 0, 1, 0.2f}));
}

TEST_F(EffectTest, PreloadingPausesAfterEveryTenthTemplate) {
    std::vector<VAHeader> singlePaths{"Voice.Cheer1", "Voice.Cheer2", "Voice.Cheer3", "Voice.Cheer4",
                                      "Voice.Groan1", "Voice.Groan2", "Voice.Groan3", "Voice.Groan4"};
    // Effects with a sound are left out, so that each of the 25 entries loads one template and the
    // count is predictable.
    for (const auto& effect : StaticInfoManager::Instance().VisualEffectInfos().GetList())
        if (VAHeader(effect->Id).GetValue().Audio.empty() && singlePaths.size() < 25)
            singlePaths.emplace_back(effect->Id);
    std::vector<int> countsAtPauses;
    // The body runs only at a pause, and preloading nothing just returns the present count. With
    // 25 templates there are pauses at 10 and 20; the last five finish without one.
    for (Routine preload = EffectPreloader::Preload(singlePaths); preload.Advance();)
        countsAtPauses.push_back(Effects->Preload({}));
    EXPECT_THAT(countsAtPauses, testing::ElementsAre(10, 20));
}

TEST_F(EffectTest, PreloadingFindsTheEffectsOfTheCardsInTheBattle) {
    Common::Protocol::Battle::ArenaInfo arena;
    arena.mutable_team_white()->add_monsters()->set_id(908);
    arena.mutable_team_white()->add_monsters()->set_id(12345);
    for (Routine preload = EffectPreloader::PreloadRoutine(arena); preload.Advance();) {
    }
    const int loaded = Effects->Preload({});
    // Preloading something already loaded leaves the count alone, which is how the test asks
    // whether it was there. The last check shows that a template not needed by this battle does
    // raise it.
    EXPECT_EQ(Effects->Preload(VAHeader("Leaf.Trail").GetValue()), loaded);
    EXPECT_EQ(Effects->Preload(VAHeader("Wall.Hit").GetValue()), loaded);
    EXPECT_GT(Effects->Preload(VAHeader("Fire.Trail").GetValue()), loaded);
}
