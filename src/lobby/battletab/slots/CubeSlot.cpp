/*
 * Draws one slot from its own copy of the model and its share of pieces. Set stores both, fills
 * the labels that depend on the model alone and ends in Tick. Later calls of Tick work from the
 * stored copy: they renew the cost and the countdown and derive the state afresh from the timers
 * and the player's elixir. The crafting animation plays over content made transparent, so
 * DoneChangeGrade has to follow it to bring the content back.
 */
#include "lobby/battletab/slots/CubeSlot.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/battletab/slots/CubePiece.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::CubeSlot, (),
                   (_indexedStates, _content, _frame, _cubeImage, _pieces, _cubePieceCountText, _levelText,
                    _timeToOpenText, _timerText, _costText, _light, _piecesToAnimate, _cubeToAnimate,
                    _anim_time_0),
                   (Click))

namespace UI2::Lobby::Battle {

using namespace ::Lobby::CubeSlotRules;
using Engine::Tween;

namespace {

constexpr float DefaultSize = 130, ActivatingSize = 170;
constexpr Engine::Colour payableTextOnSlot{0.2f, 0.2f, 0.2f, 1}, tooDearTextOnSlot{1, 0, 0, 1};

}

std::string CubeSlot::TimeToOpenText(const ::Lobby::CubeSlotModel& slot) {
    const Engine::TimeSpan time = OpeningTime(slot);
    // From an hour up the minutes are dropped: 45 minutes gives 45 with the minutes suffix, 90
    // minutes gives 1 with the hours suffix, and less than a minute gives 0 with the hours suffix.
    if (time.TotalHours() < 1 && time.Minutes() > 0)
        return std::to_string(time.Minutes()) + Translate("UI.Craft.TimeToOpen.Minutes");
    return std::to_string(int64_t(time.TotalHours())) + Translate("UI.Craft.TimeToOpen");
}

void CubeSlot::Set(const ::Lobby::CubeSlotModel& slot, int cubePieceCount) {
    _model = slot;
    _cubePieceCount = cubePieceCount;
    if (HasCube(slot)) {
        _cubeImage->SetSprite(CubeLooks::IconOf(Common::Types::ConsumeGrade(slot.NumGrade)));
        SetLabel(_levelText, CubeLooks::LevelText(slot.NumLevel));
        SetLabel(_timeToOpenText, TimeToOpenText(slot));
    } else {
        SetLabel(_cubePieceCountText, fmt::format("{}/{}", cubePieceCount, PiecesOfACube()));
        _pieces->OnSetCount(cubePieceCount);
    }
    // Brings cost, countdown and state in line with the new model at once, instead of at the row's
    // next tick.
    Tick();
}

void CubeSlot::Tick() {
    // The index is -1 until the first Set, when there is nothing to draw yet.
    if (_model.SlotIndex < 0)
        return;
    const Price price = PriceOf(_model, ::Lobby::MyInfo::Instance()->TimeElixir->Count);
    if (HasCube(_model) && !IsOver(_model)) {
        SetLabel(_costText, price.Elixir);
        Tint(_costText, price.UseJewel ? tooDearTextOnSlot : payableTextOnSlot);
    }
    if (IsCountingDown(_model))
        SetLabel(_timerText, Foundation::FastFormatter::Format_hh_mm_ss(TimeLeft(_model)));

    const State state = StateNow(price.UseElixir);
    // Looks and frame size are touched only when the state changes. It starts as Unknown, which
    // StateNow does not return, so the first pass applies them.
    if (std::exchange(_currentState, state) == state)
        return;
    for (const auto& look : _indexedStates)
        look->SetIndex(int(state));
    _frame->Transform.SetSize(glm::vec2(state == State::Activating ? ActivatingSize : DefaultSize));
}

CubeSlot::State CubeSlot::StateNow(bool elixirSuffices) const {
    if (!HasCube(_model))
        return _cubePieceCount >= PiecesOfACube() ? State::PendingMaking : State::Collecting;
    if (IsStarted(_model))
        return IsCountingDown(_model) ? State::Activating : State::Done;
    // Past this point the cube is unstarted and another timer runs, so what is left to decide is
    // whether the elixir covers opening it now.
    if (!IsAnyCountingDown())
        return State::PendingActivating;
    return elixirSuffices ? State::PendingActivating_OtherSlotActivated_CanActivateCost
                          : State::CanNotActivate;
}

Engine::Routine CubeSlot::ChangeGradeToBronze() {
    constexpr Engine::Ease ease = Engine::Ease::InExpo;
    _content->SetAlpha(0);
    // The shrinking begun by DoneChangeGrade may still run from an earlier craft; left alone, it
    // would fight the new scaling and hide the light at its end.
    Tween::StopAll(_light);
    _light->Transform.SetLocalScale(0);
    _cubeToAnimate->Owner().Transform.SetLocalScale(0);
    _cubeToAnimate->SetAlpha(0);
    _piecesToAnimate->SetAlpha(1);
    Show(_light, true);
    Show(_cubeToAnimate, true);
    Show(_piecesToAnimate, true);
    // The four tweens run together, then the result stands for 0.7 seconds: 1.95 seconds in all
    // with the default _anim_time_0.
    co_yield Tween::Sequence()
        .Append(Tween::Scale(_light, 1, _anim_time_0).SetEase(ease))
        .Join(Tween::Alpha(_piecesToAnimate, 0, _anim_time_0).SetEase(ease))
        .Join(Tween::Alpha(_cubeToAnimate, 1, _anim_time_0).SetEase(ease))
        .Join(Tween::Scale(_cubeToAnimate, 1.35f, _anim_time_0).SetEase(ease))
        .Wait(0.7f);
    Show(_piecesToAnimate, false);
}

void CubeSlot::DoneChangeGrade() {
    _content->SetAlpha(1);
    Show(_cubeToAnimate, false);
    Tween::Scale(_light, 0, 0.5f).OnEnd({this, [this] { Show(_light, false); }});
}

void CubeSlot::EnableCubeImage(bool enable) {
    Show(_cubeImage, enable);
}

Engine::Ref<Engine::SceneObject> CubeSlot::CubeImage() const {
    return &_cubeImage->Owner();
}

}
