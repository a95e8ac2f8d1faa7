#include "battle/arena/turn/TurnController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/actors/SummonerEffects.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/Tables.h"
#include "engine/base/Clock.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/world/ParticleSystem.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/TurnEvents.h"
#include "foundation/shared/WholeNumber.h"
#include "presentation/camera/CameraShaker.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/DamageInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/popups/ReconnectMessageBox.h"

namespace Battle {

using namespace Engine;
using Common::Types::SizeType;
using Events::EventAttributeType;

namespace {

// When the server says nothing for so long after the countdown has run out, the link is probably down.
constexpr float SilenceAtZeroSeconds = 2;

float MarkerScale(const Common::StaticData::Actor::ActorInfo& monster) {
    const SizeType size = monster.PusingInfo != nullptr ? monster.PusingInfo->SizeType : SizeType::Medium;
    return size == SizeType::Small ? 0.8f : size == SizeType::Large ? 1.25f : 1;
}

}

void TurnController::Init(ActorContainer& actorContainer, int turnCount) {
    _actorContainer = &actorContainer;
    _turnCount = turnCount;
    Debug::FilterLog("Check4", "Init");
    Reset();
    TotalTurnSeconds = std::max(Tables().DamageInfo()->TurnDamageInfo().TotalTurnSeconds - 1, 0);
    InitPickedSign();
}

void TurnController::Release() {
    Routines::Stop(_countdown);
}

void TurnController::Reset() {
    if (!Active)
        return;
    Routines::Stop(_countdown);
    _turnElapsedTime = 0;
    _turnElapsedSeconds = 0;
    _isArrowReleased = false;
    _isShotSent = false;
}

void TurnController::OnChangeTurn(Common::Types::TeamType team, DateTime utcStartTime) {
    _currentTeam = team;
    OnTurnChanged();
    ++_turnCount;
    if (!Active || TotalTurnSeconds == 0)
        return;
    Reset();
    if (!App::IsReplaying())
        _turnElapsedTime = static_cast<float>(std::abs((utcStartTime - Clock::UtcNow()).TotalSeconds()));
    PassedSeconds(); // those until now are none of this turn's
    _countdown = Routines::Start(TimeElapseProcess(), this);
}

Routine TurnController::TimeElapseProcess() {
    PostRemainTime();
    float overTurnTime = 0;
    while (true) {
        const int seconds = std::min(Common::WholeNumber(_turnElapsedTime), TotalTurnSeconds);
        if (_turnElapsedSeconds < seconds) {
            _turnElapsedSeconds = seconds;
            PostRemainTime();
        }
        co_yield NextFrame{};
        const float passed = PassedSeconds();
        _turnElapsedTime += passed;
        if (TurnRemainTime() > 0) {
            overTurnTime = 0;
        } else if (overTurnTime < SilenceAtZeroSeconds && !_isShotSent) {
            overTurnTime += passed;
            if (overTurnTime >= SilenceAtZeroSeconds)
                UI2::ReconnectMessageBox::OnTriggerZero();
        }
    }
}

// The server counts real time, however fast the battle runs here. A recorded turn keeps the viewer's pace.
float TurnController::PassedSeconds() {
    const bool isRecorded = App::IsReplaying();
    const double now = isRecorded ? Time::Now() : Time::RealNow();
    const double passed = now - std::exchange(_countedUntil, now);
    return _isHeld && !isRecorded ? 0 : static_cast<float>(passed);
}

void TurnController::PostRemainTime() const {
    if (!_isShotSent)
        Events::Send(EventAttributeType::OnChangeTurnRemainTime,
                     Events::OnChangeTurnRemainTimeParam(TurnRemainTime(), TotalTurnSeconds, _currentTeam));
}

void TurnController::HideRemainTime() const {
    Events::Send(EventAttributeType::OnChangeTurnRemainTime,
                 Events::OnChangeTurnRemainTimeParam(0, 0, _currentTeam));
}

void TurnController::OnShotSent() {
    if (Active && !std::exchange(_isShotSent, true))
        HideRemainTime();
}

void TurnController::OnShotReturned() {
    if (Active && std::exchange(_isShotSent, false))
        PostRemainTime();
}

void TurnController::OnArrowRelease() {
    SetShotMonster(nullptr);
    if (!Active)
        return;
    _isArrowReleased = true;
    Routines::Stop(_countdown);
    HideRemainTime();
}

void TurnController::OnStageEnd() {
    OnArrowRelease();
    Reset();
}

void TurnController::TimeOver() {
    const auto directing = Tables().DirectingInfo();
    if (Active && !_isArrowReleased && directing->TurnEndWarningCameraShakeTime >= TurnRemainTime())
        Presentation::CameraShaker::Instance()->StartShake(directing->CameraShakePreset().TurnEndWarningId);

    const int penaltySeconds = Tables().DamageInfo()->TurnDamageInfo().PenaltyIntervalSeconds;
    _turnElapsedTime += PassedSeconds(); // in the first frame after a stay in another app, all of that
    // Heard at once, it tells the server's time, which has stood still while neither player had a line. Heard
    // late, it leaves less.
    const auto rewound = static_cast<float>(TotalTurnSeconds + 1 - penaltySeconds);
    _turnElapsedTime = FrameController::Instance()->IsCatchingUp()
                           ? std::max(_turnElapsedTime - static_cast<float>(penaltySeconds), rewound)
                           : rewound;
    _turnElapsedSeconds = std::min(Common::WholeNumber(_turnElapsedTime), TotalTurnSeconds);
    _isShotSent = false; // it has come too late
    PostRemainTime();
    PlaySituation(_actorContainer->GetSummoner(_currentTeam), &SituationEffects::TurnPenalty);
    Events::Send(EventAttributeType::OnTurnTimeOver,
                 Events::OnTurnTimeOverParam(penaltySeconds, _currentTeam));
}

void TurnController::InitPickedSign() {
    _pickedSignBase = UI2::CreateFromAsset("ui2/in_game:ActorSelection");
    if (!_pickedSignBase)
        return Debug::LogError("pickedSignPrefab is null");
    _pickedSignBase->SetShown(false);
    if (_pickedSignBase->ChildCount() == 0)
        return Debug::LogError("pickedSignTr is null");
    _pickedSignParticle = _pickedSignBase->Child(0)->Get<ParticleSystem>();
    if (!_pickedSignParticle)
        Debug::LogError("pickedSignParticle is null");
}

void TurnController::SetShotMonster(Ref<Actor> monster) {
    if (!_pickedSignBase) // it goes with a monster that is removed under it
        InitPickedSign();
    if (!_pickedSignBase)
        return;
    _pickedSignBase->SetParent(monster ? &monster->Owner() : nullptr, SceneObject::Keep::Local);
    _pickedSignBase->SetShown(static_cast<bool>(monster));
    if (!monster)
        return;
    _pickedSignBase->Transform.SetLocalPosition(glm::vec3(0));
    if (_pickedSignParticle) {
        _pickedSignParticle->Owner().Transform.SetLocalScale(MarkerScale(monster->ActorInfo()));
        _pickedSignParticle->Stop();
        _pickedSignParticle->Play();
    }
}

}
