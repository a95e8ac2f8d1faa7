#pragma once

#include "collection/lessons/LessonScript.h"
#include "engine/routine/Routine.h"

namespace UI2::Lobby::Battle {

// Beside the row of cube slots: points at the slot in which to craft a cube, and then at the cube. The row
// completes the lesson when that is opened.
class CraftTutorial final : public LessonScript {
public:
    using LessonScript::LessonScript;

protected:
    void Started() override { StartRoutine(Guide()); }

private:
    Engine::Routine Guide();
};

}
