#pragma once

#include "engine/base/Ref.h"
#include "engine/reflect/Described.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

class Component;
class Routine;
class RunningRoutine;
class SceneObject;
struct FieldDescription;
struct OperationDescription;

// A signal of a component that calls an operation by name, as its screen was authored.
struct AuthoredListener {
    const FieldDescription* Signal;
    Ref<Component> Target;
    const OperationDescription* Operation;
    std::optional<std::string> Argument; // in place of what the signal brings
};

// A piece of behaviour on a scene object. Override the steps that it needs; a subclass calls its base's step
// first, unless it means to replace it. An error in a step is logged and ends that step alone.
class Component : public Object {
public:
    SceneObject& Owner() const { return *_owner; }
    template <class T>
    Ref<T> Get() const; // on the same object

    // Takes its steps: it is enabled, and its object and all above are shown.
    bool IsRunning() const { return _running; }
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);

    // Runs up to its first wait at once and ends with this component; goes on while the object is hidden.
    std::shared_ptr<RunningRoutine> StartRoutine(Routine routine);
    void StopRoutines();

    void ListenAsAuthored(const FieldDescription& signal, Component& target,
                          const OperationDescription& operation, std::optional<std::string> argument = {});
    const std::vector<AuthoredListener>& AuthoredListeners() const { return _authoredListeners; }

protected:
    Component() = default;

    // Once, when the object is first shown: inside the call that adds, copies or shows it. When many are made
    // together, all are created before any is started.
    virtual void Created() {}
    // Once, before its first frame.
    virtual void Started() {}
    virtual void FixedStep() {}
    virtual void FrameStep() {}
    virtual void LateStep() {} // after the frame steps, routines, tweens and animations of all
    virtual void Shown() {}
    virtual void Hidden() {}
    virtual void Paused(bool paused) {} // the app went to the background or came back
    virtual void Quitting() {}
    // Once, at its end, if it was ever created.
    virtual void Destroyed() {}
    // A clip has written into one of its described fields, past the setter: drop what was worked out from it.
    virtual void FieldAnimated() {}

private:
    friend class AnimatedValue;
    friend class SceneObject;
    friend class World;

    SceneObject* _owner = nullptr;
    std::vector<AuthoredListener> _authoredListeners;
    bool _enabled = true;
    bool _created = false;
    bool _started = false;
    bool _running = false;
    bool _leaving = false;
};

}
