#include "battle/hud/messages/ShotGradeInfo.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/tween/Tween.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "services/Replaying.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"

#include <algorithm>

DESCRIBE_RECORD(Hud::ShotGrade, (), (Rate, ImagePath, Type))
DESCRIBE_COMPONENT(Hud::ShotGradeInfo, (), (_container, _shotGrades), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using Battle::Tables;
using UI2::CreateFromAsset;

const EventHandlers& ShotGradeInfo::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ShotGradeInfo::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&ShotGradeInfo::OnChangeEnemySummonerHp>(EventAttributeType::OnChangeEnemySummonerHp),
        Handler<&ShotGradeInfo::OnHaveDoneAllDamage>(EventAttributeType::OnHaveDoneAllDamage),
    };
    return handlers;
}

void ShotGradeInfo::OnChangeTurn(const OnChangeTurnParam& turn) {
    _damage = 0;
    _counts = turn.Team == Viewer::MyTeam() && !App::IsReplaying();
    OnHide();
}

void ShotGradeInfo::OnChangeEnemySummonerHp(const OnChangeSummonerHpParam& hp) {
    Init(hp.Max);
    if (_counts)
        _damage += std::max(0, -hp.DeltaHp);
}

void ShotGradeInfo::OnHaveDoneAllDamage() {
    constexpr float seconds = 1.4f;
    OnShow(_damage);
    if (!_currentIndex)
        return;
    OnStartSound();
    Tween::Later(seconds, {this, &ShotGradeInfo::OnHide});
}

void ShotGradeInfo::OnShow(int totalDamage) {
    const float share = ShareOf(totalDamage, _maxHp);
    const auto found = std::ranges::find_if(
        _shotGrades, [&](const ShotGrade& grade) { return grade.Rate.x <= share && share < grade.Rate.y; });
    const auto index = static_cast<size_t>(found - _shotGrades.begin());
    if (found == _shotGrades.end() || index == _currentIndex)
        return;
    _currentIndex = index;
    SceneObject::Destroy(_grade);
    _grade = CreateFromAsset(found->ImagePath, _container);
}

void ShotGradeInfo::OnStartSound() {
    if (const auto sounds = Tables().SoundInfo(); sounds && _currentIndex)
        PlaySound(sounds->GetShotGradeSoundPath(_shotGrades[*_currentIndex].Type));
}

void ShotGradeInfo::OnHide() {
    SceneObject::Destroy(_grade);
    _currentIndex.reset();
}

}
