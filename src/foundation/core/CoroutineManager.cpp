#include "foundation/core/CoroutineManager.h"

#include "engine/Frame.h"
#include "engine/base/Errors.h"
#include "engine/routine/Routines.h"
#include "engine/scene/SceneObject.h"
#include "foundation/core/Debug.h"
#include "foundation/core/WaitObjects.h"

#include <algorithm>

namespace Foundation {

using namespace Engine;

namespace {

Ref<CoroutineManager> instance;
int currentSerial = 0;
std::vector<std::shared_ptr<CoroutineInstance>> routines; // in the order of starting
std::shared_ptr<CoroutineInstance> currentUpdateRoutine;

Routine AskEachPass(std::function<bool()> keepsWaiting) {
    while (keepsWaiting())
        co_yield NextFrame{};
}

// What it waits for may speak of the host as well, so that is guarded too.
Routine WhileAlive(Ref<Object> host, Routine routine) {
    while (host && routine.Advance()) {
        Routine::Wait wait = std::move(routine.Yielded());
        if (auto* inner = std::get_if<Routine>(&wait))
            *inner = WhileAlive(host, std::move(*inner));
        else if (auto* condition = std::get_if<While>(&wait))
            condition->Condition = [host, holds = std::move(condition->Condition)] {
                return host && holds();
            };
        co_yield std::move(wait);
    }
}

}

void CoroutineInstance::Finish() {
    _ended = true;
    if (!IsStepping) // else its own step is still on the stack
        Enumerator = {};
}

bool CoroutineManager::ManuallyUpdate = false;

void CoroutineManager::Init() {
    if (instance)
        SceneObject::Destroy(&instance->Owner());
    const Ref<SceneObject> home = SceneObject::Create("CoroutineManager");
    instance = home->Add<CoroutineManager>();
    home->SurviveSceneLoads();
    Release();
    AtEndOfRun(&CoroutineManager::Release);
}

RoutineHandle CoroutineManager::StartCoroutine(Routine routine, bool manageUpdate) {
    if (!ManuallyUpdate || !manageUpdate) {
        if (!instance)
            throw InvalidOperationError("CoroutineManager.Init has not run yet");
        return instance->StartRoutine(std::move(routine));
    }
    return StartManually(std::move(routine));
}

RoutineHandle CoroutineManager::StartCoroutine(Ref<Object> host, Routine routine) {
    return StartCoroutine(WhileAlive(host, std::move(routine)));
}

std::shared_ptr<CoroutineInstance> CoroutineManager::StartManually(Routine routine) {
    auto started = std::make_shared<CoroutineInstance>(currentSerial++, std::move(routine));
    // Whoever starts a routine inside a manual step waits for it, yielded or not.
    if (currentUpdateRoutine != nullptr)
        currentUpdateRoutine->ChildSerials.push_back(started->Serial);
    routines.push_back(started);
    return started;
}

void CoroutineManager::StopCoroutine(const RoutineHandle& handle) {
    if (handle == nullptr || !instance)
        return;
    const auto manual = std::dynamic_pointer_cast<CoroutineInstance>(handle);
    if (ManuallyUpdate != (manual != nullptr))
        return;
    if (manual == nullptr) {
        Routines::Stop(handle);
        return;
    }
    ReleaseParentsOf(manual->Serial);
    std::erase(routines, manual);
    manual->Finish();
}

void CoroutineManager::UpdateCoroutine() {
    // Those that are started meanwhile take part in this pass.
    for (size_t i = 0; i < routines.size(); ++i) {
        currentUpdateRoutine = routines[i];
        if (currentUpdateRoutine->ChildSerials.empty())
            Step(std::shared_ptr(currentUpdateRoutine));
    }
    std::erase_if(routines, [](const auto& routine) { return routine->IsFinished(); });
    currentUpdateRoutine = nullptr;
}

void CoroutineManager::Step(const std::shared_ptr<CoroutineInstance>& routine) {
    bool goesOn = false;
    routine->IsStepping = true;
    try {
        goesOn = routine->Enumerator.Advance() && !routine->IsFinished();
        if (goesOn)
            WaitFor(*routine, routine->Enumerator.Yielded());
    } catch (...) {
        Debug::LogException(std::current_exception());
    }
    routine->IsStepping = false;
    if (goesOn)
        return;
    ReleaseParentsOf(routine->Serial);
    routine->Finish();
}

// Time and frames last one pass; another routine, or a condition, becomes a child that is waited for.
// Once the battle has caught up, what is left here runs out without a frame in between: then they go to the
// engine, and are not waited for.
void CoroutineManager::WaitFor(CoroutineInstance& waiting, Routine::Wait& yielded) {
    const auto waitWhile = [](std::function<bool()> keepsWaiting) {
        if (ManuallyUpdate) // else the engine would ask, and nobody would wait for the answer
            StartManually(AskEachPass(std::move(keepsWaiting)));
    };
    if (auto* inner = std::get_if<Routine>(&yielded)) {
        StartCoroutine(std::move(*inner));
    } else if (auto* condition = std::get_if<While>(&yielded)) {
        waitWhile(condition->Condition);
    } else if (auto* task = std::get_if<std::shared_ptr<TaskState>>(&yielded)) {
        waitWhile([task = *task] { return !task->IsEnded(); });
    } else if (auto* handle = std::get_if<RoutineHandle>(&yielded)) {
        if (auto manual = std::dynamic_pointer_cast<CoroutineInstance>(*handle)) {
            if (!manual->IsFinished())
                waiting.ChildSerials.push_back(manual->Serial);
        } else if (auto wait = std::dynamic_pointer_cast<WaitForTask>(*handle)) {
            waitWhile([wait] { return !wait->IsEnd(); });
        }
    }
}

void CoroutineManager::ReleaseParentsOf(int serial) {
    for (const auto& routine : routines)
        std::erase(routine->ChildSerials, serial);
}

void CoroutineManager::Release() {
    // Their clean-up may ask for the list.
    const auto dropped = std::exchange(routines, {});
    for (const auto& routine : dropped)
        routine->Finish();
    currentUpdateRoutine = nullptr;
    ManuallyUpdate = false;
}

int CoroutineManager::RemainCount() {
    return static_cast<int>(routines.size());
}

std::string_view CoroutineManager::GetName(const CoroutineInstance& routine) {
    return routine.Enumerator.Name();
}

void CoroutineManager::PrintRoutines() {
    std::string text;
    for (const auto& routine : routines)
        text += fmt::format("{} ", GetName(*routine));
    Debug::FilterLog("ReNet", text);
}

Routine CoroutineSequence::Sequence(std::vector<Routine> routines) {
    for (Routine& routine : routines)
        while (routine.Advance()) {
            co_yield std::move(routine.Yielded());
            co_yield NextFrame{};
        }
}

}
