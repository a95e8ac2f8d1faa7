/*
 * Plays gains of gold, jewels, experience and clan points as icons that burst from the last touch
 * and fly to their counter. A change goes through ShowLater or is held back until
 * OnShowPrivateCDP; Show then hides the real counter behind a copy, Burst scatters the icons, Fly
 * sends them off and counts the copy up, and Land puts the real counter back. Clan points take a
 * path of their own through ShowCDP and Jump. Two maps, of waiting sums and of running flights,
 * let changes of one type overlap.
 */
#include "lobby/shell/topbar/GetRewardMotion.h"

#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"
#include "lobby/shell/topbar/TopInfo.h"
#include "lobby/shell/topbar/TopInfoElement.h"
#include "lobby/shell/topbar/TopInfoExpElement.h"
#include "lobby/social/war/deck/ClanDeckPointBox.h"
#include "lobby/social/war/deck/ClanWarDeckPopView.h"
#include "online/player/MyInfo.h"
#include "online/requests/Belongings.h"
#include "online/requests/Gains.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"
#include "ui/loading/LoadingWnd.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::GetRewardMotion, (), (_topInfo, _blank), ())

namespace UI2::Lobby {

using namespace Engine;
using ::Common::StaticData::SoundInfo;
using Events::EventAttributeType;
using ::Lobby::Belongings::Sum;
using Type = RewardMotionType;

// What differs from one type to the next. The sounds are pointers to SoundInfo members, not paths;
// where burst distance and turn are left out, 150 and 0 apply.
struct GetRewardMotion::Kind {
    const char* Asset;
    std::string SoundInfo::* BurstSound; // may be none
    std::string SoundInfo::* FlightSound;
    float FarthestBurst = 150;
    float MostTurn = 0; // degrees

    static Kind Of(Type type) {
        switch (type) {
        case Type::Gold:
            return {"ui2/common:GoldAni", &SoundInfo::Goods_Gold_Creat, &SoundInfo::Goods_Gold_Move, 150,
                    100};
        case Type::Jewel:
            return {"ui2/common:JewelAni", &SoundInfo::Goods_Jem_Creat, &SoundInfo::Goods_Jem_Move};
        case Type::CDP:
            return {"ui2/common:ClanPointAni", nullptr, &SoundInfo::UpgradeRewardSfxPath, 80};
        default:
            return {"ui2/common:XpAni", nullptr, &SoundInfo::UpgradeRewardSfxPath};
        }
    }
};

namespace {

constexpr int mostIcons = 10;
constexpr float betweenKinds = 0.5f, betweenBursts = 0.03f, betweenFlights = 0.02f, betweenJumps = 0.04f;
constexpr float moveSeconds = 0.5f, scaleSeconds = moveSeconds / 3;
constexpr float nearestBurst = 30, jumpHeight = 300, belowTheDeck = 570;
constexpr Seconds betweenCounts{0.01f};

glm::vec2 ScreenCentre() {
    return glm::floor(Screen::Size() / 2.f);
}

glm::vec3 PixelsOf(const SceneObject& object) {
    return {Canvas::Of(object)->ToScreen(object.Transform.WorldPosition()), 0};
}

// Ten icons give 0.27 seconds. There must be at least one, since 0 - 1 would wrap round in size_t.
Seconds UntilTheLastBursts(size_t icons) {
    return {betweenBursts * float(icons - 1)};
}

// For gold and jewels; whatever is not gold reads the jewels, so Xp has to be sorted out before.
int WhatThePlayerHasOf(Type money) {
    const auto numbers = ::Lobby::MyInfo::Instance()->NumericPlayerInfo();
    return money == Type::Gold ? numbers->Gold : numbers->Jewel;
}

// Not the change's own new value: more may have happened while this one waited.
void ShowWhatThePlayerHas(::Lobby::NumericPlayerInfoElement& counter, Type type) {
    if (type == Type::Xp)
        static_cast<TopInfoExpElement&>(counter).OnSetOrgData();
    else
        counter.OnSetChangeValue(WhatThePlayerHasOf(type));
}

}

int GetRewardMotion::Change::Gain() const {
    // Negative for a loss. Old is widened before the minus, because the lowest int has no positive
    // counterpart.
    return Sum(New, -int64_t(Old));
}

const Events::EventHandlers& GetRewardMotion::GetEventHandlers() const {
    using Events::Handler;
    static const Events::EventHandlers handlers = {
        Handler<&GetRewardMotion::OnChangeGetRewardMotionPosition>(
            EventAttributeType::OnChangeGetRewardMotionPosition),
        Handler<&GetRewardMotion::OnChangeNumericPlayerInfo>(EventAttributeType::OnChangeNumericPlayerInfo),
        Handler<&GetRewardMotion::OnChangeCDP>(EventAttributeType::OnChangeCDP),
        Handler<&GetRewardMotion::OnShowPrivateCDP>(EventAttributeType::OnShowPrivateCDP),
    };
    return handlers;
}

void GetRewardMotion::Created() {
    Events::EventComponent::Created();
    _clickPoint = ScreenCentre();
}

void GetRewardMotion::FrameStep() {
    // The latest press is where the icons burst from, unless an event names another place after
    // it.
    if (Input::PointerWentDown())
        _clickPoint = Input::PointerPoint();
}

void GetRewardMotion::OnChangeGetRewardMotionPosition(
    const Events::OnChangeGetRewardMotionPositionParam& place) {
    _clickPoint = place.Position;
}

void GetRewardMotion::OnChangeNumericPlayerInfo(const Events::OnChangeNumericPlayerInfoParam& changes) {
    size_t started = 0;
    for (const auto& [type, values] : changes.ChangeNumaricPlayerInfo) {
        const Change change{values.x, values.y};
        if (type == Type::Xp) {
            _pendingXp = change;
        } else if (type != Type::Level) {
            // The first kind shown starts at 0, the second at 0.5 seconds; experience and level
            // take no place in the row.
            const float delay = betweenKinds * float(started++);
            const bool isLast = started == changes.ChangeNumaricPlayerInfo.Count();
            StartRoutine(ShowLater(type, change, delay, isLast));
        }
    }
}

// What a battle has paid is told during the entry. It waits for the curtain to rise, and until the player has
// read what greets them. Meanwhile the counter, which the entry fills, shows the old sum.
Routine GetRewardMotion::ShowLater(Type type, Change change, float delay, bool isLast) {
    const auto curtain = Scenes::FindComponent<LoadingWnd>();
    const bool isEntry = curtain && curtain->IsRunning();
    // The routine already waiting will show the full sum, so a second one is not needed.
    if (isEntry && _waiting.contains(type))
        co_return;
    if (isEntry && change.Gain() <= 0)
        co_return ShowWhatThePlayerHas(*CounterOf(type), type);
    if (isEntry) {
        // The old sum is what the flight starts from; Show takes the entry out, which also tells
        // this routine that its change has been shown.
        _waiting[type] = change.Old;
        // The last greeting opens in the frame in which the others are read.
        for (int quietFrames = 0; quietFrames < 2 && _waiting.contains(type); co_yield NextFrame()) {
            CounterOf(type)->OnSetChangeValue(change.Old);
            // Two quiet frames in a row are needed; anything to read sets the count back to 0.
            quietFrames = ::Lobby::Gains::IsMoreToRead() ? 0 : quietFrames + 1;
        }
    }
    co_yield Seconds{delay};
    if (isEntry && !_waiting.contains(type)) // a later change has taken it along
        co_return;
    Show(type, change);
    if (isLast)
        _clickPoint = ScreenCentre();
}

void GetRewardMotion::OnChangeCDP(const Events::OnChangeCDPParam& change) {
    // The event carries the sum before and the points added: 200 and 30 become 200 to 230.
    _pendingCdp = {change.CurrentCDP, Sum(change.CurrentCDP, change.AddedCDP)};
}

void GetRewardMotion::OnShowPrivateCDP() {
    if (const auto xp = std::exchange(_pendingXp, std::nullopt))
        Show(Type::Xp, *xp); // the points follow it
    else
        StartRoutine(ShowCDP());
}

GetRewardMotion::Counter GetRewardMotion::CounterOf(Type type) const {
    if (type == Type::Xp)
        return _topInfo->Xp();
    return type == Type::Gold ? _topInfo->Gold() : _topInfo->Jewel();
}

void GetRewardMotion::Show(Type type, Change change) {
    const Counter counter = CounterOf(type);
    // Gold waiting at 100 that then got 50 and 30 flies once, from 100 to 180.
    if (const auto waiting = _waiting.extract(type)) // one flight shows all that has come since
        change = {waiting.mapped(), WhatThePlayerHasOf(type)};
    if (change.Gain() <= 0)
        return ShowWhatThePlayerHas(*counter, type);
    const Counter copy = StandIn(counter);
    if (type == Type::Xp) {
        _blank->SetShown(true);
        copy->Get<TopInfoExpElement>()->OnSetCloneData(*_topInfo->Xp());
    } else {
        copy->OnSetChangeValue(change.Old);
    }
    // The real counter takes its final value before it is hidden, so it is right when Land shows
    // it.
    ShowWhatThePlayerHas(*counter, type);
    counter->Owner().SetShown(false);
    ++_flights[type];
    // A gain of 3 flies as 3 icons and one of 500 as 10; experience has 10 whatever its size. As
    // the gain is positive here, Fly gets at least one.
    const int count = type == Type::Xp ? mostIcons : std::min(change.Gain(), mostIcons);
    StartRoutine(Fly(type, change, Burst(Kind::Of(type), count), copy));
}

// A copy that is seen above the popups.
GetRewardMotion::Counter GetRewardMotion::StandIn(Counter counter) {
    const Ref<SceneObject> copy = Clone(&counter->Owner(), &Owner());
    // The original may be hidden by an earlier flight, and the copy with it.
    copy->SetShown(true);
    glm::vec3 place = PixelsOf(counter->Owner());
    if (Scenes::FindComponent<Social::ClanWarDeckPopView>()) // which has numbers of its own up there
        place.y -= belowTheDeck * Canvas::Of(counter->Owner())->ScaleFactor();
    copy->Transform.SetWorldPosition(place);
    copy->GetOrAdd<FadeGroup>()->SetBlocksTouches(false);
    return copy->Get<::Lobby::NumericPlayerInfoElement>();
}

std::vector<GetRewardMotion::Icon> GetRewardMotion::Burst(const Kind& kind, int count) {
    if (kind.BurstSound != nullptr)
        PlaySound(kind.BurstSound);
    std::vector<Icon> icons;
    for (int i = 0; i < count; ++i) {
        const Icon icon = icons.emplace_back(CreateFromAsset(kind.Asset, &Owner()));
        icon->SetShown(false);
        icon->Transform.SetWorldPosition({_clickPoint, 0});
        icon->Transform.SetLocalEuler({0, 0, Random::Float(-kind.MostTurn, kind.MostTurn)});
        // 20 radians are three full turns and about 66 degrees, so neighbours in the row point
        // well apart.
        const float angle = 20.f * float(i); // in radians, which scatters them
        const glm::vec3 away =
            Random::Float(nearestBurst, kind.FarthestBurst) * glm::vec3(std::cos(angle), std::sin(angle), 0);
        Tween::Sequence()
            .Wait(betweenBursts * float(i))
            .Call({icon.Get(), [icon] { icon->SetShown(true); }})
            .Append(Tween::LocalPosition(icon, icon->Transform.LocalPosition() + away, moveSeconds)
                        .SetEase(Ease::OutBack))
            .Join(Tween::Scale(icon, Random::Float(1.2f, 1.8f), scaleSeconds).SetEase(Ease::OutBack));
    }
    return icons;
}

Routine GetRewardMotion::Fly(Type type, Change change, std::vector<Icon> icons, Counter copy) {
    // When this ends the last icon is just appearing. The further 0.5 seconds in each flight let
    // it finish its way out before it turns to the counter.
    co_yield UntilTheLastBursts(icons.size());
    PlaySound(Kind::Of(type).FlightSound);
    std::vector<Tween> flights;
    for (const Icon icon : icons) {
        icon->MoveToFront();
        // The size before the push gives waits of 0.5, 0.52, 0.54 seconds and so on. Each arrival
        // makes the counter's copy twitch, then the icon is destroyed.
        flights.push_back(
            Tween::Sequence()
                .Wait(moveSeconds + betweenFlights * float(flights.size()))
                .Append(Tween::LocalPosition(icon, copy->Owner().Transform.LocalPosition(), moveSeconds)
                            .SetEase(Ease::InExpo))
                .Append(Tween::Scale(icon, 0, scaleSeconds).SetEase(Ease::OutBack))
                .Append(Tween::Scale(copy, 0.75f, 0.02f).SetEase(Ease::Linear))
                .Append(Tween::Scale(copy, 1, 0.005f).SetEase(Ease::Linear))
                .OnEnd({this, [icon] { SceneObject::Destroy(icon); }}));
    }
    if (type == Type::Xp)
        StartRoutine(ShowCDP());
    // Counting starts with the first arrival, and the copy goes with the last.
    co_yield flights.front();
    StartRoutine(type == Type::Xp ? CountUpXp(copy, change) : CountUp(copy, change));
    co_yield flights.back();
    Land(type, copy);
}

void GetRewardMotion::Land(Type type, Counter copy) {
    const Ref<SceneObject> object = &copy->Owner();
    SceneObject::DestroyAfter(object, 0);
    // Two gold flights can overlap; the real counter comes back with the last to land, not under a
    // copy that is still shown.
    if (--_flights[type] == 0)
        CounterOf(type)->Owner().SetShown(true);
    if (type == Type::Xp) {
        _blank->SetShown(false);
        copy->OnSetChangeValue(
            std::numeric_limits<int>::max()); // a short count may not have reached the level
    }
}

Routine GetRewardMotion::CountUp(Counter copy, Change change) {
    // From 100 to 105 it shows 102 and 104; the final sum is left to the real counter. A large
    // gain outlasts the flights, and the count ends when Land has taken the copy.
    for (int shown = Sum(change.Old, 2); shown < change.New; shown = Sum(shown, 2)) {
        co_yield betweenCounts;
        if (!copy)
            co_return;
        copy->OnSetChangeValue(shown);
    }
}

// Faster and faster.
Routine GetRewardMotion::CountUpXp(Counter copy, Change change) {
    // The copy gets the part gained so far, not the total as in CountUp. A gain of 95 goes up by
    // 9, from 9 to 90.
    const int step = change.Gain() / mostIcons;
    for (int total = step; total < change.Gain(); total = Sum(total, step)) {
        co_yield betweenCounts;
        if (!copy)
            co_return;
        copy->OnSetChangeValue(total);
    }
}

Routine GetRewardMotion::ShowCDP() {
    // Taken out at once, so that a second call has nothing to show; without pending points the
    // gain is 0 and the routine ends.
    const Change change = std::exchange(_pendingCdp, std::nullopt).value_or(Change());
    if (change.Gain() < 1)
        co_return;
    const Kind kind = Kind::Of(Type::CDP);
    const std::vector<Icon> icons = Burst(kind, std::min(change.Gain(), mostIcons));
    co_yield UntilTheLastBursts(icons.size());

    const auto box = Social::ClanDeckPointBox::Init();
    box->Show();
    const Counter target = box->Counter();
    target->SetText(std::to_string(change.Old));
    PlaySound(kind.FlightSound);
    for (int64_t i = 0, count = std::ssize(icons); i < count; ++i) {
        const auto arrived = [=] {
            // Multiplied before dividing, so the last icon lands exactly on the new sum: 25 points
            // on 100 with 10 icons show 102 first and 125 last.
            target->SetText(std::to_string(change.Old + change.Gain() * (i + 1) / count));
            if (i == count - 1)
                box->Hide();
        };
        icons[i]->MoveToFront();
        StartRoutine(Jump(icons[i], target, moveSeconds + betweenJumps * float(i), {box.Get(), arrived}));
    }
}

Routine GetRewardMotion::Jump(Icon icon, Counter target, float delay, Engine::Action<> done) {
    co_yield Seconds{delay};
    const glm::vec3 from = icon->Transform.WorldPosition();
    const float top = from.y + jumpHeight * Canvas::Of(*icon)->ScaleFactor();
    for (float part = 0; part < 1 && target; co_yield NextFrame()) {
        part = std::min(part + Time::FrameSeconds() / moveSeconds, 1.f);
        // Read anew in each frame, so that a target that moves is still met.
        const glm::vec3 to = PixelsOf(target->Owner());
        // Sideways the pace is even. In height, at a quarter of the time the icon is half way to
        // the top, at three quarters half way from there to the target.
        const float y = part < 0.5f ? std::lerp(from.y, top, 2 * part) : std::lerp(top, to.y, 2 * part - 1);
        icon->Transform.SetWorldPosition({std::lerp(from.x, to.x, part), y, 0});
    }
    co_yield Tween::Scale(icon, 0, scaleSeconds).SetEase(Ease::OutBack);
    SceneObject::Destroy(icon);
    if (target)
        co_yield Tween::Sequence()
            .Append(Tween::Scale(target, 0.35f, 0.02f).SetEase(Ease::Linear))
            .Append(Tween::Scale(target, 0.75f, 0.02f).SetEase(Ease::Linear));
    done();
}

}
