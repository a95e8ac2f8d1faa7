/*
 * Carries a condition through its life: Init copies what it works with and lets the kind listen,
 * StartIfStartable runs its routine, and Release undoes both. Sub-conditions form a tree, down
 * which step notices and the release are passed. After the release _isReleased keeps out late
 * events and new routines.
 */
#include "battle/mission/steps/AbstractCondition.h"

#include "battle/input/touch/UIRaycaster.h"
#include "battle/mission/steps/ConditionFactory.h"
#include "battle/mission/steps/MissionEventHandler.h"
#include "battle/mission/steps/StepController.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"

namespace Battle {

using namespace Engine;

void AbstractCondition::Init(const ConditionParams& initParam, const ConditionContext& initContext) {
    param = initParam;
    context = initContext;
    eventHandler = context.eventHandler;
    actorContainer = context.actorContainer;
    skillActivator = context.skillActivator;
    stepController = context.stepController;
    // Comes last, because the kind reads the fields set above and may report from here.
    OnInit();
}

void AbstractCondition::StartIfStartable() {
    // Init may already have led to a release, hence the check. The cast goes sideways to an
    // interface that AbstractCondition does not derive from.
    if (auto* startable = dynamic_cast<IStartableCondition*>(this); startable != nullptr && !_isReleased)
        Run(ClearOnError(startable->Start()));
}

// Advances the inner routine and yields on what it yielded, so its waits keep their effect. An
// exception is logged and clears the condition, so that a failed routine does not hold its step. A
// normal end clears nothing; the kind does that itself.
Routine AbstractCondition::ClearOnError(Routine routine) {
    while (true) {
        try {
            if (!routine.Advance())
                co_return;
        } catch (const std::exception& error) {
            LogError(error.what());
            co_return Clear();
        }
        co_yield std::move(routine.Yielded());
    }
}

void AbstractCondition::Release() {
    // The flag goes up before any work, so a release that comes back here from OnRelease returns
    // at once.
    if (std::exchange(_isReleased, true))
        return;
    _routines.EndAll();
    if (eventHandler)
        eventHandler->Unregister(this);
    BlockInput(false);
    OnRelease();
    for (const auto& condition : subConditions)
        condition->Release();
    // Stands after OnRelease because Purge may call the next owner in the queue, which can then
    // show its hand.
    if (stepController)
        stepController->HandPriority.Purge(this);
}

void AbstractCondition::OnClearStep() {
    for (const auto& condition : subConditions)
        condition->OnClearStep();
}

void AbstractCondition::OnOtherConditionCleared(AbstractCondition& condition) {
    for (const auto& sub : subConditions)
        sub->OnOtherConditionCleared(condition);
}

// The rest of a dispatch still reaches an owner that has left. What a released condition showed then, nothing
// would hide.
void AbstractCondition::AddEventHandler(Event event, std::function<void(Events::EventParamType*)> handler) {
    if (_isReleased)
        return;
    eventHandler->AddHandler(this, event, [this, handler = std::move(handler)](auto* packet) {
        if (!_isReleased)
            handler(packet);
    });
}

RoutineHandle AbstractCondition::Run(Routine routine) {
    return _isReleased ? nullptr : _routines.Start(std::move(routine));
}

RoutineHandle AbstractCondition::RunToEnd(Routine routine) {
    // Started outside _routines, so EndAll() in Release does not reach it.
    return Foundation::CoroutineManager::StartCoroutine(this, std::move(routine));
}

void AbstractCondition::BlockInput(bool blocked) {
    // Only blocking asks for Instance(). Lifting a block uses Current() and does nothing if that
    // is null, so Release can call it without a check.
    if (const auto raycaster = blocked ? UIRaycaster::Instance() : UIRaycaster::Current())
        raycaster->Block(this, blocked);
}

bool AbstractCondition::HasParam(ParamType type) const {
    return std::ranges::count(param, type, &Common::StaticData::Mission::ConditionParam::Type) > 0;
}

int AbstractCondition::IntOr(ParamType type, int absent) const {
    return HasParam(type) ? ParamParser::GetInt(param, type) : absent;
}

float AbstractCondition::FloatOr(ParamType type, float absent) const {
    return HasParam(type) ? ParamParser::GetFloat(param, type) : absent;
}

void AbstractCondition::LogError(std::string_view message) const {
    if (stepController)
        stepController->LogError(message);
    else
        Debug::LogError(message);
}

AbstractCondition::TeamType AbstractCondition::MyTeam() {
    return Lobby::MyInfo::Instance()->Team();
}

AbstractCondition::TeamType AbstractCondition::EnemyTeam() {
    return Lobby::MyInfo::Instance()->GetEnemyTeamType();
}

AbstractCondition* AbstractCondition::CreateSubCondition(const std::shared_ptr<const ConditionInfo>& info) {
    auto condition = ConditionFactory::Create(info->Id);
    if (condition == nullptr) {
        LogError("SubCondition Create failed, Id : " + info->Id);
        return nullptr;
    }
    // Stored but not yet initialised, so that the caller can bind the reports before
    // InitSubCondition; Init may report at once. The context is the parent's, with the
    // sub-condition's own info, parameters and serial put in.
    condition->param = info->Params;
    condition->context = context;
    condition->context.Info = info;
    condition->context.Params = info->Params;
    condition->context.TypeSerial = ConditionFactory::GetSerial(info->Id);
    return subConditions.emplace_back(std::move(condition)).get();
}

void AbstractCondition::InitSubCondition(AbstractCondition& condition) {
    condition.Init(condition.param, condition.context);
    condition.StartIfStartable();
}

void IFlagableCondition::RaiseFlag() {
    // The flag is up only while OnFlag runs, so a listener has to read Flag() within that call.
    _flag = true;
    OnFlag();
    _flag = false;
}

}
