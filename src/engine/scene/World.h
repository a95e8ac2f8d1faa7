#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <vector>

namespace Engine {

// Takes the steps of all running components, in the order in which they began to run, and keeps what was
// destroyed until the end of the frame. For the frame loop and the scene core alone.
class World {
public:
    static void Start(); // the started steps that are due
    static void FixedStep();
    static void FrameStep();
    static void LateStep();
    static void Pause(bool paused);
    static void FreeDestroyed();
    // Every component's quitting step, then the end of everything.
    static void Quit();

private:
    friend class Component;
    friend class SceneObject;

    static void Add(Component& component);
    static void Remove(Component& component);
    static void Bury(std::unique_ptr<SceneObject> object);
    static void Bury(std::unique_ptr<Component> component);

    // Runs one step of a component; what it throws is logged with the place where it happened.
    static void Guard(Component& component, void (Component::*step)(), const char* name);
    static void StepAll(void (Component::*step)(), const char* name);
};

}
