/*
 * Shows one expedition's data and works out from its times whether it is ready, running or done.
 * SetData fills the labels and icons, keeps the record and derives the state; UpdateTimer repeats
 * that last step as time passes and reports the end through OnDone. State and direction are set
 * separately but meet in one animation key, so a change of either goes through SetAnimation.
 */
#include "lobby/expedition/map/ExpeditionPointView.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_ENUM(UI2::Lobby::Expedition::ExpeditionPointView::State, (None, Ready, Running, Done))
DESCRIBE_ENUM(UI2::Lobby::Expedition::ExpeditionPointView::Direction, (Center, Left, Right))
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionPointViewAnimation, (), (_animator), ())
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionPointView, (),
                   (_selections, _grades, _rewardTypes, _rewardIcon, _monsterIcon, _randomMonsterIconObj,
                    _hoursText, _timerText, _rangeText, _button, _startButton, _animation, _handBase, _badge),
                   ())

namespace UI2::Lobby::Expedition {

using Foundation::FormatText;

void ExpeditionPointView::SetData(Data data) {
    Owner().Transform.SetAnchoredPosition(data.Position);
    SetLabel(_hoursText, FormatText(data.RunningHoursFormat, data.RunningHours));
    // Equal counts give one number, such as ×5, and different ones a range, such as ×3 ~ ×5.
    SetLabel(_rangeText, FormatText(data.MinRewardCount == data.MaxRewardCount ? "×{0}" : "×{0} ~ ×{1}",
                                    data.MinRewardCount, data.MaxRewardCount));
    SetIndexOfAll(_grades, int(data.MonsterGrade));
    SetIndexOfAll(_rewardTypes, int(data.RewardType));
    // Moved only after the last use of data, and before the two calls below, which read _data.
    _data = std::move(data);
    SetReward();
    SetStateByData();
}

void ExpeditionPointView::SetReward() {
    const bool isMonster = _data->RewardType == RewardType::Monster;
    // Without an icon the picture keeps the sprite it had.
    if (_data->RewardIcon != nullptr)
        (isMonster ? _monsterIcon : _rewardIcon)->SetSprite(_data->RewardIcon);
    if (isMonster)
        _monsterIcon->SetNativeSize();
    Show(_rewardIcon, !isMonster);
    Show(_monsterIcon, isMonster);
    Show(_randomMonsterIconObj, _data->IsRandomMonster);
}

void ExpeditionPointView::SetStateByData() {
    if (!IsRunning())
        return SetState(State::Ready);
    const Engine::TimeSpan left = _data->EndAt - Engine::Clock::UtcNow();
    // An end that equals the present moment is already done, so the timer label is only written
    // with time left.
    if (left <= Engine::TimeSpan())
        return SetState(State::Done);
    SetState(State::Running);
    SetLabel(_timerText, left.Format(R"(hh\:mm\:ss)"));
}

void ExpeditionPointView::UpdateTimer() {
    if (!IsRunning())
        return;
    SetStateByData();
    // The action is swapped for an empty one before it runs, so later ticks that still find Done
    // cannot run the same handler twice, and an OnDone assigned by the handler itself is kept. A
    // point whose time had already run out in SetData reports it here, at the next tick.
    if (_state == State::Done)
        std::exchange(OnDone, {})();
}

void ExpeditionPointView::Select(bool isSelected) {
    if (std::exchange(_isSelected, isSelected) != isSelected)
        SetIndexOfAll(_selections, isSelected ? 1 : 0);
}

void ExpeditionPointView::SetState(State state) {
    _state = state;
    SetAnimation();
}

void ExpeditionPointView::SetDirection(Direction direction) {
    _direction = direction;
    SetAnimation();
}

void ExpeditionPointView::SetAnimation() {
    _animation->Play(_state, _direction);
}

void ExpeditionPointView::SetActiveBadge(bool isActive) {
    Show(_badge, isActive);
    _badge->CanvasGroup()->SetAlpha(isActive ? 1 : 0);
    _badge->OnActive(isActive);
}

void ExpeditionPointView::SetOnClick(Engine::Action<> action) {
    _button->Clicked.Clear();
    _button->Clicked.Add(std::move(action));
}

void ExpeditionPointView::SetOnClickStart(Engine::Action<> action) {
    _startButton->Clicked.Clear();
    _startButton->Clicked.Add(std::move(action));
}

void ExpeditionPointViewAnimation::Play(ExpeditionPointView::State state,
                                        ExpeditionPointView::Direction direction) {
    const std::string key = Engine::EnumName(direction) + "_" + Engine::EnumName(state);
    // A key that has not changed is not played again, so the calls that come with scrolling and
    // with the timer do not restart the animation.
    if (std::exchange(_prevKey, key) != key)
        _animator->Play(key);
}

}
