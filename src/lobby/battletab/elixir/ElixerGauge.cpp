/*
 * Events bring in the count of time elixir; OnSetData draws it at once and, when it has risen,
 * starts a flight of flasks. FrameStep rewrites the countdown once a second, and that same step
 * asks the lobby service for a refresh when a unit is overdue. The flight plays on a clone that
 * still shows the old count and climbs as flasks land. Meanwhile the original already holds the
 * new count but stays hidden, until _motions is empty again.
 */
#include "lobby/battletab/elixir/ElixerGauge.h"

#include "engine/base/Clock.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/util/TimeUtility.h"
#include "online/player/Places.h"
#include "online/requests/families/CubeRequests.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ElixerGauge, (),
                   (_progressBar, _countText, _timerText, _fullText, _elixirIcon), ())

namespace UI2::Lobby::Battle {

using Common::StaticInfo::StaticInfoManager;
using Engine::Ease;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Tween;
using ::Lobby::MyInfo;

namespace {

constexpr int mostFlasks = 10;
constexpr float burstStagger = 0.03f, burstSeconds = 0.5f;

int Cap() {
    return StaticInfoManager::Instance().GameLogicInfo()->Limits->MaxChargeTimeElixir;
}

Ref<SceneObject> BurstFlask(Ref<SceneObject> holder, int index) {
    const Ref<SceneObject> flask = CreateFromAsset("ui2/common:ElixirAni", holder);
    // The angle goes to cos and sin in radians. 20 radians are three full turns and about 66
    // degrees, so neighbouring flasks lie that far apart.
    const float angle = 20 * float(index), reach = float(Engine::Random::Int(30, 150));
    // A flask waits for its turn at scale zero, or all would be seen in the middle from the start.
    flask->Transform.SetLocalScale(0);
    Tween::Sequence()
        .Wait(float(index) * burstStagger)
        .Append(
            Tween::AnchoredPosition(flask, glm::vec2(std::cos(angle), std::sin(angle)) * reach, burstSeconds)
                .SetEase(Ease::OutBack))
        .Join(
            Tween::Scale(flask, Engine::Random::Float(1.2f, 1.8f), burstSeconds / 3).SetEase(Ease::OutBack));
    return flask;
}

// The flask flies, shrinks away, and then makes the gauge dip to 0.75 and spring back, as if
// struck.
Tween FlyFlask(Ref<SceneObject> flask, int index, glm::vec3 target, Ref<SceneObject> gauge) {
    return Tween::Sequence()
        .Wait(0.3f + 0.02f * float(index))
        .Append(Tween::WorldPosition(flask, target, 0.3f).SetEase(Ease::InExpo))
        .Append(Tween::Scale(flask, 0, 0.1f).SetEase(Ease::OutBack))
        .Append(Tween::Scale(gauge, 0.75f, 0.02f).SetEase(Ease::Linear))
        .Append(Tween::Scale(gauge, 1, 0.005f).SetEase(Ease::Linear));
}

}

Engine::TimeSpan ElixerGauge::UntilTheNextUnit() {
    const int interval =
        StaticInfoManager::Instance().GameLogicInfo()->Numerics->TimeElixirChargeIntervalSecond;
    // Callers make sure that TimeElixir is set, as FrameStep does before it writes the timer.
    return MyInfo::Instance()->TimeElixir->lastReceive + Engine::TimeSpan::FromSeconds(interval) -
           Engine::Clock::UtcNow();
}

const Events::EventHandlers& ElixerGauge::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const auto handlers = ::Lobby::Places::AtEachChange<&ElixerGauge::Refresh>({
        Events::Handler<&ElixerGauge::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&ElixerGauge::OnRefreshTimeElixir>(EventAttributeType::OnRefreshTimeElixir),
        Events::Handler<&ElixerGauge::OnChangeMenu>(EventAttributeType::OnChangeMenu),
    });
    return handlers;
}

void ElixerGauge::Refresh() {
    SetRevealed(::Lobby::Places::IsOpen(::Lobby::Place::Home));
}

void ElixerGauge::OnInitPlayerInfo() {
    OnSetData(MyInfo::Instance()->TimeElixir->Count);
}

void ElixerGauge::OnRefreshTimeElixir(const Events::OnRefreshTimeElixirParam* change) {
    if (change != nullptr)
        OnSetData(change->Value);
}

void ElixerGauge::OnChangeMenu(const Events::OnChangeMenuParam& menu) {
    _isOnBattleTab = menu.SceneName == SceneName::Battle;
}

// While a copy stands in for it, it is not seen itself.
void ElixerGauge::SetRevealed(bool isRevealed) {
    // The wish is stored apart from what is seen, so that PlayAddMotion can pass it in again
    // whenever _motions has changed.
    _isRevealed = isRevealed;
    Reveal(Owner(), isRevealed && _motions.empty());
}

void ElixerGauge::OnSetData(int count) {
    // The first count is no rise, as exchange then gives false. Later, from 5 to 8 gives 3; a fall
    // gives a negative number and no flight.
    const int rise = std::exchange(_isInit, true) ? count - _current : 0;
    // Comes before the motion, which takes _current as the total to arrive at.
    Draw(count);
    WriteTimer();
    if (rise > 0)
        StartRoutine(PlayAddMotion(rise));
}

void ElixerGauge::Draw(int count) {
    _current = count;
    _progressBar->SetFillAmount(ShareOf(count, Cap()));
    SetLabel(_countText, Foundation::FormatText(count < Cap() ? "{0}/{1}" : "<color=#FF0000>{0}</color>/{1}",
                                                count, Cap()));
}

void ElixerGauge::FrameStep() {
    const bool hasPlayer = MyInfo::Instance()->TimeElixir != nullptr; // not while the game starts anew
    if (_isInit && hasPlayer && Foundation::DateTimeHelper::EnterNewSecond(_lastCheckTime))
        WriteTimer();
}

void ElixerGauge::WriteTimer() {
    Show(_timerText, _current < Cap());
    Show(_fullText, _current >= Cap());
    if (_current >= Cap())
        return;
    const Engine::TimeSpan left = UntilTheNextUnit();
    // A unit has a full second of grace after it is due before the service is asked.
    const bool isLate = left.TotalSeconds() <= -1;
    if (_forTheNextUnit.IsDue(isLate))
        ::Lobby::AbstractLobbyHandler::Instance()->Cubes().RefreshTimeElixir();
    // Once late, the label keeps its last text until a new count moves the due time.
    if (!isLate)
        SetLabel(_timerText,
                 Translate("UI.Craft.ChargeTimeForTimeElixir", int64_t(left.TotalMinutes()), left.Seconds()) +
                     "<color=#F6A0FE>+1</color>");
}

Engine::Routine ElixerGauge::PlayAddMotion(int rise) {
    const Ref<SceneObject> holder = _motions.emplace_back(CreateFromAsset("ui2/common:ElixirFlight"));
    const Ref<ElixerGauge> copy = Clone(&Owner(), holder->Find("Layout/Dock"))->Get<ElixerGauge>();
    // Still registered, the copy would draw a new count by itself in the middle of the flight.
    Events::UnregisterFromEvents(copy.Get());
    copy->SetRevealed(true);
    copy->Draw(_current - rise);
    // _motions has an entry by now, so this hides the original, whatever the wish.
    SetRevealed(_isRevealed);

    // The share is rounded up. A rise of 25 gives 10 flasks with (25 - 1) / 10 + 1 = 3 each: eight
    // bring 24, the ninth is held at the total, and the tenth changes nothing. The total is kept
    // here because _current may move on during the waits.
    const int count = std::min(rise, mostFlasks), share = (rise - 1) / count + 1, total = _current;
    std::vector<Ref<SceneObject>> flasks;
    for (int i = 0; i < count; ++i)
        flasks.push_back(BurstFlask(holder, i));
    // Until the last flask has burst out: for ten, 9 * 0.03 + 0.5 = 0.77 seconds.
    co_yield Engine::Seconds{float(count - 1) * burstStagger + burstSeconds};

    PlaySound(&Common::StaticData::SoundInfo::Goods_BronzeElixir_Move);
    const glm::vec3 belowTheScreen(Engine::Screen::Size() * glm::vec2(0.5f, -0.5f), 0);
    // Decided after the burst, so a change of tab during it still counts. Away from the battle tab
    // the flasks leave the screen.
    const glm::vec3 target = _isOnBattleTab ? copy->_elixirIcon->Transform.WorldPosition() : belowTheScreen;
    Tween flight;
    for (int i = 0; i < count; ++i)
        flight =
            FlyFlask(flasks[i], i, target, &copy->Owner()).OnEnd({copy.Get(), [copy, share, total] {
                                                                      copy->Draw(std::min(
                                                                          copy->_current + share, total));
                                                                  }});
    // The last flask starts last and all take equally long, so waiting for its flight covers the
    // others.
    co_yield flight;

    // Motions can overlap. Each removes its own holder, and the original comes back with the last
    // one.
    std::erase(_motions, holder);
    SceneObject::Destroy(holder);
    SetRevealed(_isRevealed);
}

void ElixerGauge::Destroyed() {
    // A motion that is cut short does not reach its own clean-up, and its holder was not made
    // under the gauge.
    for (const auto& holder : _motions)
        SceneObject::Destroy(holder);
    Events::EventComponent::Destroyed();
}

}
