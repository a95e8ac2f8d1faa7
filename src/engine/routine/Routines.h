#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

// Advances routines, once a frame.
namespace Engine::Routines {

// Runs it at once up to its first yield.
RoutineHandle Start(Routine routine);
// The same, and it ends when the host is gone.
RoutineHandle Start(Routine routine, Ref<Object> host);

// It never runs again, nor do the routines inside it. None, or one that has ended, is fine; a routine may
// stop itself and then still runs on to its next yield.
void Stop(const RoutineHandle& handle);
void StopAll(Ref<Object> host);

void StepFrame();
void StepFixed();
// Those whose host is gone, before its memory goes.
void EndHostless();
// At the end of the run: drops them all.
void Clear();

}
