/*
 * Checks the previews of action ranges that appear while a monster is being pulled: where they
 * lie, how long they are, their colour and when they go. Most tests stand monsters, replace or
 * choose the entries of their actions, begin a turn and hold a pull without letting go. The
 * renderer then follows the predicted path, and the tests look up the visible effect objects by
 * template name. Cards of the same id share one record, so an entry written through one monster
 * changes what its twin shows too.
 */
#include "battle/core/queries/UtilityTool.h"
#include "battle/input/range/ActionRangeRenderer.h"
#include "engine/draw/Material.h"
#include "engine/world/WorldGraphic.h"
#include "presentation/effects/EffectEntity.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "tests/battle/input/AimTest.h"
#include "tests/support/CaughtLog.h"

namespace {

using namespace Battle;
using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
namespace Preview = Common::StaticData::PreviewActionAreaInfo;
using Preview::HitTarget;
using Preview::SingleHitType;
using Preview::TriggerType;

constexpr int Plain = 913; // has no ranges of its own, stops when it hits, and is 2.6 in radius

class RangeTest : public AimTest {
protected:
    // What shows of the templates of that name.
    static std::vector<Ref<SceneObject>> Shown(const std::string& name) {
        std::vector<Ref<SceneObject>> found;
        Scenes::VisitShown([&](SceneObject& object) {
            // The name alone is not enough; the object must also carry an EffectEntity. Returning
            // true keeps the visit going, since several ranges of one name may show at once.
            if (object.Name() == name && object.Get<Presentation::EffectEntity>())
                found.emplace_back(&object);
            return true;
        });
        return found;
    }
    // Keeps the order of Shown, so an index here and an index there mean the same object.
    static std::vector<glm::vec3> Places(const std::string& name) {
        std::vector<glm::vec3> places;
        for (const auto object : Shown(name))
            places.push_back(object->Transform.WorldPosition());
        return places;
    }
    static Colour ColourOf(Ref<SceneObject> range) {
        return range->GetFromChildren<WorldGraphic>()->OwnMaterial()->MainColour();
    }

    // An action that is absent and one whose list of areas is empty both count as having none; one
    // filled action of the three is enough.
    static bool HasRanges(const Actor& actor) {
        const auto hasSome = [](const Common::StaticData::Action::MonsterActionInfo* action) {
            return action != nullptr && !action->ActionAreaInfo().action.empty();
        };
        return hasSome(actor.Info()->SlingActionInfo.get()) || hasSome(actor.Info()->ComboActionInfo.get()) ||
               hasSome(actor.Info()->AutoActionInfo.get());
    }

    // Gives an action these entries in place of its own.
    static void Give(Common::StaticData::Action::MonsterActionInfo& action,
                     std::vector<Common::StaticData::RecordPart<Preview::ActionData>> entries) {
        // The whole list is replaced by one single-hit action, so nothing of the card's own ranges
        // is left to disturb the counts.
        action.ActionAreaInfo->action = {
            std::make_shared<Preview::Action>(Preview::HitType::SingleHit, std::move(entries))};
    }
    // The entry type can be swapped to pair a kind with another model. Scale 1 matters for tests
    // that measure length: whatever differs from 1 was stretched by the rule.
    template <class Entry = Preview::SingleHitPushModel>
    static std::shared_ptr<Entry> MakeEntry(SingleHitType kind, TriggerType trigger) {
        const auto entry = std::make_shared<Entry>();
        entry->effectPath = "effect/preview:Strip";
        entry->actionType = kind;
        entry->triggerType = trigger;
        entry->rotation->type = Preview::CoordinateType::Local;
        entry->scale = {1, 1, 1};
        return entry;
    }
};

TEST_F(RangeTest, EachKindOfSingleHitLiesWhereItsRuleSays) {
    OpenArena();
    const auto shooter = Stand(Plain, Black, {-12, 0});
    // Stands 3 units off the path. Two radii of 2.6 make 5.2, so the shooter touches this
    // team-mate on its way and the combo ranges show there.
    Stand(Plain, Black, {-4, 3});
    Stand(910, White, {4.6f, 0}); // the shooter stops at (0, 0)
    Stand(910, White, {12, 0});
    Stand(910, White, {-4, 9}); // the nearest to the team-mate
    BeginTurn(shooter);
    Pull(shooter, {1, 0}, 4);

    struct Case {
        SingleHitType Kind;
        TriggerType Trigger;
        HitTarget Target;
        float Distance;
        // Without a value the entry must show nothing at all.
        std::optional<glm::vec2> Middle;
        float Length = 1;
    };
    using enum SingleHitType;
    using enum TriggerType;
    // The sling rows start from the stop at (0, 0), the combo rows from the team-mate at (-4, 3).
    // A push of 30 towards the wall is cut at x 17, which gives middle 8.5 and length 17; a push
    // of 10 ends before it. With Enemy as target it ends at the next one, x 12. NearPush begins at
    // the nearest enemy, z 9, and runs to z 24: middle 16.5, length 15. That enemy is 6 away, so a
    // search distance of 5.9 finds nobody and 6.1 does.
    const Case cases[] = {
        {Hit, Sling, HitTarget::None, 0, {{0, 0}}},
        {Self, Combo, HitTarget::None, 0, {{-4, 3}}},
        {Push, Sling, HitTarget::Wall, 30, {{8.5f, 0}}, 17},
        {Push, Sling, HitTarget::Wall, 10, {{5, 0}}, 10},
        {Push, Sling, HitTarget::Enemy, 30, {{6, 0}}, 12},
        {Push, Combo, HitTarget::None, 8, {{-4, 7}}, 8},
        {NearSlash, Combo, HitTarget::None, 5.9f, std::nullopt},
        {NearPush, Combo, HitTarget::Wall, 30, {{-4, 16.5f}}, 15},
        {NearPush, Combo, HitTarget::Wall, 5.9f, std::nullopt},
        {NearPushArea, Combo, HitTarget::None, 6.1f, {{-4, 3}}},
        {NearPushArea, Combo, HitTarget::None, 5.9f, std::nullopt},
        {DirectionHit, Sling, HitTarget::None, 7, {{7, 0}}},
        {NearOther, Combo, HitTarget::None, 0, {{-4, 9}}},
    };
    for (const Case& wanted : cases) {
        SCOPED_TRACE(&wanted - cases);
        const auto entry = MakeEntry(wanted.Kind, wanted.Trigger);
        entry->hitTarget = wanted.Target;
        entry->distance = entry->searchDistance = wanted.Distance;
        entry->renderDuration = 100;
        // Both actions are rewritten in each round, one of them with an empty entry, so nothing
        // from the round before stays visible. The combo entry reaches the team-mate through the
        // shared record.
        auto& info = *shooter->Info();
        Give(*info.SlingActionInfo, {wanted.Trigger == Sling ? entry : nullptr});
        Give(*info.ComboActionInfo, {wanted.Trigger == Combo ? entry : nullptr});
        Step();

        const auto strips = Shown("Strip");
        ASSERT_EQ(strips.size(), wanted.Middle ? 1u : 0u);
        if (!wanted.Middle)
            continue;
        EXPECT_THAT(strips[0]->Transform.WorldPosition(), IsAt(wanted.Middle->x, wanted.Middle->y));
        // Column 1 of the matrix is the strip's own up axis in world space, and its length is how
        // far the strip was stretched.
        EXPECT_NEAR(glm::length(glm::vec3(strips[0]->Transform.LocalToWorld()[1])), wanted.Length, 0.01);
    }
}

TEST_F(RangeTest, ASlingActionShowsAtTheFirstHitNotWhereTheShooterGoesOn) {
    OpenArena();
    Stand(910, White, {4, 0});
    // Both shooters first touch the enemy at x 4 when their centre is at (0, 0), so one place
    // serves for the card that rebounds and the one that passes through.
    for (const auto [id, range] : {std::pair(910, "Target"), {927, "Circle"}}) { // rebounds; passes through
        const auto shooter = Stand(id, Black, {-10, 0});
        BeginTurn(shooter);
        Pull(shooter, {1, 0}, 4);
        EXPECT_THAT(Places(range), testing::Contains(IsAt(0, 0))) << id;

        // Four units below the shooter, the finger now aims straight along z and the path misses
        // the enemy.
        FingerTo({-10, 0, -4});
        EXPECT_THAT(Places(range), testing::Not(testing::Contains(IsAt(0, 0)))) << "without a hit";
        LetGo();
        Actors().RemoveMonster(shooter);
    }
}

TEST_F(RangeTest, EntriesTakeTurnsAndAMovingOneStartsOverAtTheWall) {
    OpenArena();
    const auto shooter = Stand(Plain, Black, {-6, 0});
    Stand(910, White, {7, 0});
    const auto first = MakeEntry(SingleHitType::Self, TriggerType::Sling);
    const auto second =
        MakeEntry<Preview::SingleHitMoveObjectModel>(SingleHitType::MoveObject, TriggerType::Sling);
    first->renderDuration = 0.5f;
    // The index sets the turn: the first entry holds for 0.5 s, then this one takes over.
    second->index = 1;
    second->hitTarget = HitTarget::Wall;
    second->distance = 30;
    second->speed = 20;
    Give(*shooter->Info()->SlingActionInfo, {first, second});
    BeginTurn(shooter);
    FingerDown(shooter->Position());
    // Posted without a step, so the waits below count from the first frame that shows a range.
    Post(TouchKind::PointerMove, {-12, 0, 0});

    Wait(0.4);
    EXPECT_THAT(Places("Strip"), ElementsAre(IsAt(-6, 0)));
    Wait(0.35);
    // At 0.75 s the second entry has run for 0.25 s: from the enemy at x 7, at a speed of 20, that
    // gives 12.
    EXPECT_NEAR(Places("Strip").at(0).x, 12, 0.7);
    Wait(0.35);
    // The wall at x 17 is 10 units from the start and is reached after 0.5 s. At 1.1 s the entry
    // has run for 0.6 s, so it is 0.1 s into its second run, at 7 + 2 = 9.
    EXPECT_NEAR(Places("Strip").at(0).x, 9, 1);
    Wait(0.6);
    // By 1.7 s the second entry's time is over and the first has its turn again.
    EXPECT_THAT(Places("Strip"), ElementsAre(IsAt(-6, 0)));
}

TEST_F(RangeTest, TheColourSaysWhoseActionItIsFromTheFirstFrame) {
    OpenArena();
    const auto shooter = Stand(Plain, Black, {-12, 0});
    // This one lies on the shooter's path and shows its combo range; the other stands far from it
    // and shows its automatic one. The two kinds have different colours, and the shooter itself
    // has no range to show.
    const auto bomber = Stand(920, Black, {-4, 0});
    const auto autoBomber = Stand(933, Black, {8, -10});
    BeginTurn(shooter);
    FingerDown(shooter->Position());
    Post(TouchKind::PointerMove, {-16, 0, 0});
    Step();

    ASSERT_THAT(Places("Circle"), ElementsAre(IsAt(-4, 0), IsAt(8, -10)));
    EXPECT_EQ(ColourOf(Shown("Circle")[0]), Colour::Parse("#FFEF4AF0"));
    EXPECT_EQ(ColourOf(Shown("Circle")[1]), Colour::Parse("#9B4DFFF0"));
    const auto ranges = Scenes::FindComponent<ActionRangeRenderer>();
    EXPECT_THAT(ranges->GetEnabledActionRangeOwner(), ElementsAre(bomber, autoBomber));

    // The colour is changed in the record while the range is visible, and the next frame has to
    // pick it up.
    bomber->Info()->ComboActionInfo->ActionAreaInfo->action[0]->data[0]->color->ourColor = "#102030";
    autoBomber->Suicide();
    Step();
    ASSERT_EQ(Shown("Circle").size(), 1u);
    EXPECT_EQ(ColourOf(Shown("Circle")[0]), Colour::Parse("#102030"));

    // Sealing the combo takes away the last range, and the list of owners must empty along with
    // it.
    bomber->SealComboAction(1);
    Step();
    EXPECT_THAT(Shown("Circle"), IsEmpty());
    EXPECT_THAT(ranges->GetEnabledActionRangeOwner(), IsEmpty());
}

TEST_F(RangeTest, DartsFlyOutAlongTheirMissiles) {
    OpenArena();
    const auto shooter = Stand(908, Black, {-10, 0});
    Stand(910, White, {3.6f, 0});
    auto& missiles =
        dynamic_cast<Common::StaticData::SlingAction::Missile&>(*shooter->Info()->SlingActionInfo)
            .MissileInfos;
    missiles.clear();
    // The card's own missiles give way to three with fixed world directions, so the darts do not
    // depend on where the shot is aimed.
    for (const glm::vec3 way : {Forward, Right, -Right}) {
        missiles.push_back(std::make_shared<Common::StaticData::Action::MissileInfo>());
        missiles.back()->DirectionInfo = std::make_shared<Common::StaticData::Action::OffsetInfo>(
            Common::Types::OffsetType::World, way.x, 0, way.z);
    }
    BeginTurn(shooter);
    FingerDown(shooter->Position());
    Post(TouchKind::PointerMove, {-16, 0, 0});
    Step(31); // half a second at 24

    // The darts leave from (0, 0), where the shooter meets the enemy, and 24 units a second for
    // half a second is 12. The check below shows that a dart's up axis points along its flight.
    EXPECT_THAT(Places("Dart"), ElementsAre(IsAt(0, 12), IsAt(12, 0), IsAt(-12, 0)));
    EXPECT_THAT(Shown("Dart")[2]->Transform.Up(), IsAt(-1, 0));
}

TEST_F(RangeTest, HomingDartsArriveAndStartAgainAndGoWhenAnotherActionIsShown) {
    OpenArena();
    const auto shooter = Stand(Plain, Black, {0, -10});
    Stand(912, Black, {6, -4});
    Stand(919, Black, {-6, -4});
    Stand(910, White, {-10, 10});
    // Dead before the turn begins, so no target mark may appear on it at the end.
    Stand(910, White, {10, 10})->Suicide();
    BeginTurn(shooter);
    Pull(shooter, {0.707f, 0.707f});

    int salvos = 0;
    for (size_t frame = 0, before = Shown("Dart").size(); frame < 400; ++frame, Step())
        salvos += std::exchange(before, Shown("Dart").size()) < Shown("Dart").size();
    EXPECT_GE(salvos, 2);

    // Swings the shot from up and right, through the monster at x 6, to up and left, through the
    // one at x -6. The darts belong to the first and must go.
    FingerTo({5.66f, 0, -15.66f});
    Wait(0.3);
    EXPECT_THAT(Shown("Dart"), IsEmpty());
    EXPECT_THAT(Places("Target"), UnorderedElementsAre(IsAt(0, 19), IsAt(-10, 10)));
}

TEST_F(RangeTest, BadEntriesShowNothingAndAreLoggedOnce) {
    OpenArena();
    const auto shooter = Stand(Plain, Black, {0, 0});
    // Three ways to be wrong: no effect path, a push kind on a model that is not a push model, and
    // an all-hit model within a single-hit action.
    const auto pathless = MakeEntry(SingleHitType::Self, TriggerType::Sling);
    pathless->effectPath.clear();
    Give(*shooter->Info()->SlingActionInfo,
         {pathless, MakeEntry<Preview::SingleHitModel>(SingleHitType::Push, TriggerType::Sling),
          std::make_shared<Preview::AllHitModel>()});
    BeginTurn(shooter);
    const CaughtLog log;

    Pull(shooter, {0, 1});

    EXPECT_THAT(Shown("Strip"), IsEmpty());
    for (const char* line : {"Single Render 3-2", "SingleRender 4-1", "Single Render 1-2"}) {
        EXPECT_TRUE(log.Has(line)) << line;
        // The pull lasts for several frames, yet the first and last find of a line agree, so it
        // was written once. They would also agree if the line were absent, hence the check before
        // it.
        EXPECT_EQ(log.Text().find(line), log.Text().rfind(line)) << line;
    }
}

// Each card shoots through a twin at an enemy. One that is lobbed has a landing mark in place of ranges of
// its own, so another shoots through it.
TEST_F(RangeTest, EveryCardThatHasRangesShowsThem) {
    // The twin at (-1, -1) and the enemy at (6, 7) each lie 0.4 off the line that the shooter at
    // (-8, -11) follows along (0.6, 0.8), so the path meets both.
    OpenArena();
    Stand(913, White, {6, 7});
    Stand(913, White, {-9, 11});
    int shown = 0;
    for (const auto& card : Common::StaticInfo::StaticInfoManager::Instance().ActorInfos().GetList()) {
        if (card->Type != Common::Types::ActorType::Actor)
            continue;
        const auto twin = Stand(card->Id, Black, {-1, -1});
        if (!HasRanges(*twin)) {
            Actors().RemoveMonster(twin);
            continue;
        }
        ++shown;
        const auto shooter = Stand(UtilityTool::IsLobbed(*twin) ? Plain : card->Id, Black, {-8, -11});
        BeginTurn(shooter);
        Pull(shooter, {0.6f, 0.8f}, 6);
        Wait(0.25);

        // Exactly one monster may own what is shown; a card that shows nothing fails here under
        // its id.
        EXPECT_THAT(Scenes::FindComponent<ActionRangeRenderer>()->GetEnabledActionRangeOwner(),
                    testing::SizeIs(1))
            << card->Id;
        SavePicture(fmt::format("Range{}", card->Id));
        // The finger returns to where it began, so the pull has no length left when it is let go.
        // Both monsters then leave, and the next card finds the arena as this one did.
        FingerTo(shooter->Position());
        LetGo();
        Actors().RemoveMonsterAll({shooter, twin});
    }
    // Without this the test would also pass if the loop had skipped each card.
    EXPECT_GT(shown, 15);
}

}
