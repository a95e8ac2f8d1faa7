/*
 * Turns a name from a mission's script into a routine that plays one turn. Set looks the name up
 * and hands the routine to the AI. When run, a command chooses a shooter, searches a direction
 * with one of the ShotPoints scorers, picks at most one skill, and passes all of it to
 * GeneralShot, which uses the skill and plays the drag. The only state kept between turns is the
 * last skill of the round robin, which Set clears.
 */
#include "battle/ai/shots/ShotCommand.h"

#include "battle/ai/AIController.h"
#include "battle/ai/shots/ShotPoints.h"
#include "battle/ai/shots/SimulatedDrag.h"
#include "battle/ai/skills/SkillBehaviour.h"
#include "battle/ai/skills/SkillManager.h"
#include "battle/core/actors/Actor.h"
#include "engine/OfThisRun.h"
#include "engine/math/Random.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

#include <algorithm>
#include <map>
#include <ranges>

namespace Battle::ShotCommand {

using namespace Engine;
using namespace ShotPoints;

namespace {

constexpr float DragTime = 2;

// Has its own type because OfThisRun finds its object by type. 0 stands for no skill used yet.
struct UsedSkill {
    int Id = 0;
};

// The last of those with the highest rank.
Ref<Actor> ChooseShooter(const AbstractAI& ai, const std::function<int(const Actor&)>& rankOf) {
    const std::vector<Ref<Actor>> monsters = ai.ShotableMonsters();
    // The maximum of an empty range is undefined, so the monster with the turn steps in. That one
    // may be missing too, which is why the commands check the result.
    if (monsters.empty())
        return ai.TurnMonster();
    // ranges::max returns the first of equal elements; going through the list backwards makes that
    // the last. Ranks 1, 0, 1 choose the third monster.
    return std::ranges::max(monsters | std::views::reverse, {},
                            [&](Ref<Actor> monster) { return rankOf(*monster); });
}

// The comparison serves as a rank of 1 or 0. When no monster has this id, all tie at 0 and the
// last one shoots.
Ref<Actor> PreferMonster(const AbstractAI& ai, int id) {
    return ChooseShooter(ai, [id](const Actor& monster) { return monster.Id() == id; });
}

// A monster without a sling action gives a null pointer, which the cast passes on, so the answer
// is false.
bool ShootsLongDistanceMissiles(const Actor& monster) {
    const auto* missile =
        dynamic_cast<const Common::StaticData::SlingAction::Missile*>(monster.Info()->SlingActionInfo.get());
    return missile != nullptr && missile->DamageType == Common::Types::DamageType::LongDistance;
}

glm::vec3 Aim(Ref<Actor> shooter, Scorer scorer) {
    return FindDirection(shooter, scorer, shooter->AttackSize());
}

std::vector<int> AnyUsableSkill(const AbstractAI& ai) {
    const std::vector<int> usable = ai.SkillManager().GetUsableSkills();
    if (usable.empty())
        return {};
    return {Random::Pick(usable)};
}

// Goes round the skills that are usable now, one per call. `used` refers to the stored value, so
// assigning to it remembers the choice for the next turn; when nothing is usable the memory stays
// as it was.
std::vector<int> NextUsableSkill(const AbstractAI& ai) {
    int& used = OfThisRun<UsedSkill>().Id;
    const std::optional<int> next = SelectNotUsed(ai.SkillManager().GetUsableSkills(), used);
    if (!next)
        return {};
    used = *next;
    return {used};
}

Routine ShotToLowHp(ShotActionContext context) {
    if (const Ref<Actor> shooter = context.AI->TurnMonster())
        co_yield GeneralShot(context, shooter, Aim(shooter, GetPointShotToLowHp), {}, DragTime);
}

Routine UseSlingAction(ShotActionContext context) {
    const Ref<Actor> shooter = ChooseShooter(*context.AI, &Actor::CanSlingAction);
    if (!shooter)
        co_return;
    // Long-distance missiles are searched with a radius of 0 instead of the monster's attack size,
    // and with a scorer that counts each actor once.
    const glm::vec3 direction = ShootsLongDistanceMissiles(*shooter)
                                    ? FindDirection(shooter, GetPointUseSlingAction_Missile_LongDistance, 0)
                                    : Aim(shooter, GetPointUseSlingActionDefault);
    co_yield GeneralShot(context, shooter, direction, AnyUsableSkill(*context.AI), DragTime);
}

Routine StoryMode12(ShotActionContext context) {
    // The id itself is the rank, so the monster with the highest id shoots. The drag time of 0
    // plays the whole shot without a wait.
    if (const Ref<Actor> shooter = ChooseShooter(*context.AI, &Actor::Id))
        co_yield GeneralShot(context, shooter, Aim(shooter, GetPointStoryMode12), {}, 0);
}

Routine StoryMode15(ShotActionContext context) {
    if (const Ref<Actor> shooter = PreferMonster(*context.AI, 920))
        co_yield GeneralShot(context, shooter, Aim(shooter, GetPointUseSlingActionDefault),
                             NextUsableSkill(*context.AI), DragTime);
}

Routine StoryMode16(ShotActionContext context) {
    if (const Ref<Actor> shooter = PreferMonster(*context.AI, 931))
        co_yield GeneralShot(context, shooter, Aim(shooter, GetPointUseSlingActionDefault),
                             AnyUsableSkill(*context.AI), DragTime);
}

// Set finds only what is listed here, so a new command needs an entry as well as a function.
const std::map<std::string, Routine (*)(ShotActionContext)> Commands = {
    {"ShotToLowHp", &ShotToLowHp}, {"UseSlingAction", &UseSlingAction}, {"StoryMode12", &StoryMode12},
    {"StoryMode15", &StoryMode15}, {"StoryMode16", &StoryMode16},
};

}

void Set(const std::string& id, Ref<AbstractAI> ai) {
    // Happens before the lookup, so even an unknown id makes the round robin start from the first
    // skill again.
    OfThisRun<UsedSkill>() = {};
    if (const auto command = Commands.find(id); command != Commands.end())
        ai->SetShotAction(command->second);
    else
        Debug::LogError("ShotCommand Set Id not found, " + id);
}

Routine GeneralShot(ShotActionContext context, Ref<Actor> shotMonster, glm::vec3 direction,
                    std::vector<int> skillIds, float dragTime) {
    context.AI->SkillBehaviour().Do(skillIds);
    SimulatedDrag drag(context.AiHandler, context.ActorContainer, shotMonster->Serial());
    // Tells the handler even if the monster already has the turn, unlike Pick, which then stays
    // silent.
    context.AiHandler->OnChangeShotActor(shotMonster->Serial());
    drag.Press();
    // Gives the direction unit length, so that each pull moves the finger equally far, and
    // replaces a zero one.
    direction = SimulatedDrag::DirectionOrFallback(direction);
    // A script may hand the turn to another monster meanwhile, so the shooter is picked again and again.
    for (int left = SimulatedDrag::StepCount(dragTime); left > 0; --left) {
        drag.Pick();
        drag.Pull(direction);
        // With no drag time StepCount still gives one step, so there is one pull and the release
        // follows without a wait.
        if (dragTime > 0)
            co_yield SimulatedDrag::Interval();
    }
    drag.Pick();
    drag.Shoot(direction);
}

// Among 3, 5 and 8, a used 5 gives 8. A used 8 is one short of the end and gives 3; so does a used
// 4, which is not found and leaves a distance of 0.
std::optional<int> SelectNotUsed(std::span<const int> candidates, int used) {
    if (candidates.empty())
        return std::nullopt;
    const auto found = std::ranges::find(candidates, used);
    return candidates.end() - found > 1 ? *std::next(found) : candidates.front();
}

}
