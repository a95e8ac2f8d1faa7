/*
 * Decides whether a place is open by finding the lessons about a task and asking how far the
 * player has come with them. Nothing is remembered between calls: each goes through the mission
 * table and the player's state again. HasLearnt wants a cleared lesson, while HasBegunToLearn is
 * content with one whose turn has come. Trophies open the other places outright, but not
 * Expedition and Social.
 */
#include "online/player/Places.h"

#include "online/player/Lessons.h"
#include "online/player/Missions.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace Lobby::Places {

using Task = Common::Types::LobbyCompleteConditionType;

namespace {

std::vector<Lessons::Lesson> LessonsAbout(Task task) {
    std::vector<Lessons::Lesson> lessons;
    for (const auto& mission : Common::StaticInfo::StaticInfoManager::Instance().MissionInfos().GetList())
        if (Lessons::Lesson lesson = Lessons::Find(mission->Id); Lessons::Is(lesson, task))
            lessons.push_back(std::move(lesson));
    return lessons;
}

// Not kept back by the player's level or trophies, nor by a lesson before it.
bool HasItsTurn(const Lessons::Lesson& lesson) {
    // A lesson outside the list has no order to wait for, so being unlocked is enough.
    return !Lessons::IsLocked(lesson) && (!Lessons::IsListed(lesson->Id) || lesson->Id == Lessons::Next());
}

// Also when nobody teaches it.
bool HasLearnt(Task task) {
    const std::vector<Lessons::Lesson> lessons = LessonsAbout(task);
    // The empty list needs its own test, because any_of over nothing is false and would keep the
    // place closed.
    return lessons.empty() ||
           std::ranges::any_of(lessons, [](const auto& lesson) { return Missions::IsCleared(lesson->Id); });
}

bool HasBegunToLearn(Task task) {
    // A cleared lesson counts whether or not it still has its turn.
    return HasLearnt(task) || std::ranges::any_of(LessonsAbout(task), &HasItsTurn);
}

// The lessons lead to the first of them, so whoever has some needs no more leading there.
bool HasTrophies() {
    // With 0 now and a best of 30 the answer stays true, so losses close nothing again.
    return std::max(MyInfo::Instance()->Elo(), MyInfo::Instance()->BestElo()) > 0;
}

}

bool IsOpen(Place place) {
    switch (place) {
    case Place::Home:
        return HasTrophies() || !Lessons::NextStage();
    case Place::RatedBattles:
        // DeckChange and CardUpgrade open this only together; ShowAllButton does it alone.
        return HasTrophies() || HasLearnt(Task::ShowAllButton) ||
               (HasLearnt(Task::DeckChange) && HasLearnt(Task::CardUpgrade));
    case Place::AllButtons:
        return HasTrophies() || HasLearnt(Task::ShowAllButton);
    case Place::Shop:
        return HasTrophies() || HasLearnt(Task::OpenShopTab);
    case Place::Deck:
        return HasTrophies() || HasBegunToLearn(Task::DeckChange) || HasBegunToLearn(Task::CardUpgrade);
    case Place::Expedition:
        return HasBegunToLearn(Task::Expedition);
    case Place::Social:
        return HasBegunToLearn(Task::OpenSocialTab);
    }
    // A place without a case above counts as open.
    return true;
}

}
