#pragma once

#include "foundation/events/EventComponent.h"
#include "online/player/Lessons.h"

namespace Events {
struct OnCompleteTutorialParam;
}

namespace UI2::Lobby {

// The base of what guides the player through one lesson with a pointing hand. A screen adds it to its own
// object when the lesson starts; it goes, with its hand, when the lesson is completed.
//
//     Owner().Add<DeckChangeTutorial>(start.MissionInfo);
class LessonScript : public Events::EventComponent {
public:
    explicit LessonScript(::Lobby::Lessons::Lesson lesson) : _info(std::move(lesson)) {}

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Destroyed() override;
    // Just before it goes.
    virtual void Completed() {}

    int Parameter(size_t index) const { return ::Lobby::Lessons::Parameter(_info, index); }
    bool IsTaskDone() const { return ::Lobby::Lessons::IsTaskDone(_info); }
    // Asks the service, unless that has been done by others.
    void Complete() const;
    // The hand lies on the target, above its screen, and moves with it. None takes the hand away.
    void PointAt(Engine::Ref<Engine::SceneObject> target);
    // One more hand, which goes with its target.
    static Engine::Ref<Engine::SceneObject> AddHand(Engine::Ref<Engine::SceneObject> target);

private:
    void OnCompleteTutorial(const Events::OnCompleteTutorialParam& end);

    const ::Lobby::Lessons::Lesson _info;
    Engine::Ref<Engine::SceneObject> _hand;
};

}
