/*
 * Hands a component's switch, routines and authored listeners on to its owner, the routines and
 * the described signals.
 */
#include "engine/scene/Component.h"

#include "engine/reflect/TypeDescription.h"
#include "engine/routine/Routines.h"
#include "engine/scene/SceneObject.h"

#include <utility>

namespace Engine {

void Component::SetEnabled(bool enabled) {
    // Stored before UpdateRunning, which reads it to choose between Shown and Hidden.
    const bool changes = std::exchange(_enabled, enabled) != enabled;
    if (_owner == nullptr)
        return;
    if (changes)
        _owner->NoteChange();
    _owner->UpdateRunning(*this);
}

std::shared_ptr<RunningRoutine> Component::StartRoutine(Routine routine) {
    return Routines::Start(std::move(routine), this);
}

void Component::StopRoutines() {
    Routines::StopAll(this);
}

void Component::ListenAsAuthored(const FieldDescription& signal, Component& target,
                                 const OperationDescription& operation, std::optional<std::string> argument) {
    // The cast yields the address of the whole object rather than of its Component part, for In to
    // find the field.
    signal.Type().Listen(signal.In(dynamic_cast<void*>(this)), target, operation,
                         argument ? OperationArgument(*argument) : OperationArgument());
    _authoredListeners.push_back({&signal, &target, &operation, std::move(argument)});
}

}
