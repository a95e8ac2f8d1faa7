#pragma once

#include "collection/lessons/LessonScript.h"
#include "engine/routine/Routine.h"

namespace Events {
struct OnOpenCubeSlotParam;
}

namespace UI2::Lobby::Battle {

// Beside the row of cube slots: points at the slot in which to craft a cube, then at the cube, and in the
// cube's popup at the button that opens it. That completes the lesson.
class CraftTutorial final : public LessonScript {
public:
    using LessonScript::LessonScript;

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override { StartRoutine(Guide()); }
    void LateStep() override;

private:
    void OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& reply);
    Engine::Routine Guide();
};

}
