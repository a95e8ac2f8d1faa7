/*
 * Rates the paths of a shot search by the actors they touch. Each scorer fills a Worth with its
 * own points and mostly leaves the adding to Sum; FindDirection wraps a scorer for ArenaHelper,
 * which supplies the candidate paths.
 */
#include "battle/ai/shots/ShotPoints.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/controllers/HpController.h"
#include "battle/core/queries/ShotSearch.h"

#include <set>

namespace Battle::ShotPoints {

using namespace Engine;

namespace {

// The defaults are the plain rating, and scorers override single fields. Designated initialisers
// must keep the order in which the fields are declared.
struct Worth {
    int Combo = 0;
    int Monster = 10;
    int WeakMonster = 20;
    int Summoner = 0;

    int Of(const Actor& actor, TeamType myTeam) const {
        if (actor.Team() == myTeam)
            return actor.CanComboAction() ? Combo : 0;
        if (actor.IsSummoner())
            return Summoner;
        // Exactly half of the hit points is not yet weak: at 50 of 100 it gives 10, at 49 it gives
        // 20 by default.
        return HpRatio(actor.Hp(), actor.MaxHp()) < 0.5f ? WeakMonster : Monster;
    }
};

int Sum(TeamType myTeam, const Path& path, const Worth& worth) {
    int points = -ShotSearch::AxisPenalty(path.Direction);
    // A weak monster touched twice adds 40 by default.
    for (const Ref<Actor>& touched : path.Touched)
        points += worth.Of(*touched, myTeam);
    return points;
}

}

int GetPointShotToLowHp(TeamType myTeam, const Path& path) {
    return Sum(myTeam, path, {});
}

int GetPointFinishOffLowHp(TeamType myTeam, const Path& path) {
    return Sum(myTeam, path, {.WeakMonster = 40});
}

int GetPointUseSlingActionDefault(TeamType myTeam, const Path& path) {
    return Sum(myTeam, path, {.Combo = 80});
}

int GetPointUseSlingAction_Missile_LongDistance(TeamType myTeam, const Path& path) {
    std::set<int> counted;
    int points = 0;
    for (const Ref<Actor>& touched : path.Touched)
        if (counted.insert(touched->Serial()).second)
            points += Worth{.Summoner = 5}.Of(*touched, myTeam);
    return points;
}

int GetPointStoryMode12(TeamType myTeam, const Path& path) {
    return Sum(myTeam, path, {.Combo = 80, .Monster = 80, .WeakMonster = 80});
}

glm::vec3 FindDirection(Ref<Actor> shooter, Scorer scorer, float size) {
    const auto choose = [scorer](const Actor& owner, const std::vector<Path>& paths) {
        return ShotSearch::BestDirection(paths, [&](const Path& path) { return scorer(owner.Team(), path); });
    };
    return ArenaHelper::GetShotDirection(shooter, choose, 1, 1, 1, size);
}

}
