/*
 * Turns changes of the player's piece count into what the row of slots shows. ShowChange first
 * sets the row to the lower of the old and new counts, then starts Play for a gain. Play picks the
 * targets, lets the icons burst out and sends them off; Arrive adds one piece to the row per icon.
 * Changes that come before the player's data are held back until OnInitPlayerInfo. Several plays
 * can overlap, each with its own canvas in _canvases.
 */
#include "lobby/battletab/slots/GetCubePieceMotion.h"

#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "lobby/battletab/slots/CubeSlotsView.h"
#include "online/player/CubeSlotRules.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::GetCubePieceMotion, (), (_cubeSlotsView, _cubePieceTrs), ())

namespace UI2::Lobby::Battle {

using Engine::Ease;
using Engine::SceneObject;
using Engine::Tween;
using ::Lobby::MyInfo;

namespace {

// A gain of 25 still flies 12 icons; the end of Play makes up the other 13 at once.
constexpr int mostIcons = 12;
constexpr glm::vec2 startPosition{0, 468};
constexpr float stagger = 0.03f, moveSeconds = 0.3f;

}

const Events::EventHandlers& GetCubePieceMotion::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&GetCubePieceMotion::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&GetCubePieceMotion::OnChangeCubePieceCount>(
            EventAttributeType::OnChangeCubePieceCount),
    };
    return handlers;
}

void GetCubePieceMotion::Destroyed() {
    // These canvases were created without a parent, so they are removed here if a play is cut
    // short.
    for (const Object& canvas : _canvases)
        SceneObject::Destroy(canvas);
    Events::EventComponent::Destroyed();
}

void GetCubePieceMotion::OnInitPlayerInfo() {
    _init = true;
    // A flag is enough, because ShowChange reads both counts from MyInfo. Several early changes
    // thus end in a single motion.
    if (std::exchange(_isHeldBack, false))
        ShowChange();
    else
        _cubeSlotsView->SetCubePieceCount(MyInfo::Instance()->CubePiece());
}

void GetCubePieceMotion::OnChangeCubePieceCount(const Events::OnChangeCubePieceCountParam* change) {
    if (change == nullptr || change->PrevCount < 0)
        return;
    if (_init)
        ShowChange();
    else
        _isHeldBack = true;
}

void GetCubePieceMotion::ShowChange() {
    const MyInfo& me = *MyInfo::Instance();
    // From 5 to 8 the row starts at 5 and three icons fly; from 8 to 5 it drops to 5 with no
    // motion.
    _cubeSlotsView->SetCubePieceCount(std::min(me.PrevCubePieceCount, me.CubePiece()));
    if (me.CubePiece() > me.PrevCubePieceCount)
        StartRoutine(Play(std::min(me.CubePiece() - me.PrevCubePieceCount, mostIcons)));
}

Engine::Routine GetCubePieceMotion::Play(int delta) {
    // Has to be taken before any icon lands, while the slots still show the old count.
    const std::vector<Object> targets = TargetsOf(delta);
    // Held as a copy of the reference, since the vector may move its elements when another play
    // adds a canvas.
    const Object canvas = _canvases.emplace_back(CreateFromAsset("ui2/common:CubePieceAnimBase"));
    std::vector<Object> icons;
    for (int number = 1; number <= delta; ++number)
        icons.push_back(Burst(canvas, number));
    // Lasts until the last icon has burst out: for 12 icons, 12 × 0.03 + 0.3 = 0.66 seconds.
    co_yield Engine::Seconds{float(delta) * stagger + moveSeconds};

    PlaySound(&Common::StaticData::SoundInfo::Goods_BronzeElixir_Move);
    Tween flight;
    for (int i = 0; i < delta; ++i) {
        const Object icon = icons[i], target = targets[i];
        const glm::vec2 end = Engine::Canvas::Of(*target)->ToScreen(target->Transform.WorldPosition());
        flight = Tween::Sequence()
                     .Wait(moveSeconds + stagger * float(i))
                     .Append(Tween::WorldPosition(icon, glm::vec3(end, 0), moveSeconds).SetEase(Ease::InExpo))
                     .Append(Tween::Scale(icon, 0, moveSeconds).SetEase(Ease::OutBack))
                     .OnEnd({this, [this, icon, target] { Arrive(icon, target); }});
    }
    // Holds the last icon's sequence. It starts to move last and all take equally long, so the
    // others are done by then. ShowChange starts a play only for at least one icon.
    co_yield flight;

    std::erase(_canvases, canvas);
    SceneObject::Destroy(canvas);
    // With another play still running, the full count would run ahead of its icons, so the last
    // play to end sets it.
    if (_canvases.empty())
        _cubeSlotsView->SetCubePieceCount(MyInfo::Instance()->CubePiece());
}

GetCubePieceMotion::Object GetCubePieceMotion::Burst(Object canvas, int number) const {
    const Object icon = CreateFromAsset("ui2/common:CubePieceAni", canvas);
    icon->Transform.SetAnchoredPosition(startPosition);
    const float reach = Engine::Random::Float(30, 150), size = Engine::Random::Float(1.2f, 1.8f);
    Tween::Sequence()
        .Wait(float(number) * stagger)
        .Append(Tween::AnchoredPosition(icon, startPosition + reach, moveSeconds).SetEase(Ease::OutBack))
        .Join(Tween::Scale(icon, size, 0.1f).SetEase(Ease::OutBack));
    return icon;
}

// Fills the gaps from the left, as the row deals its pieces. If a cube took 4, slots showing 3, a
// cube and 0 would give three new pieces the targets of slots 0, 2 and 2.
std::vector<GetCubePieceMotion::Object> GetCubePieceMotion::TargetsOf(int delta) const {
    namespace Rules = ::Lobby::CubeSlotRules;
    std::vector<Object> targets;
    const auto& slots = _cubeSlotsView->CubeSlots();
    for (size_t i = 0; i < std::min(slots.size(), _cubePieceTrs.size()); ++i)
        if (!Rules::HasCube(slots[i]->Model()))
            for (int piece = slots[i]->CubePieceCount();
                 piece < Rules::PiecesOfACube() && std::ssize(targets) < delta; ++piece)
                targets.push_back(_cubePieceTrs[i]);
    // Pieces for which no slot has room go to the last target, or to this object if there are no
    // targets. The list never exceeds delta before this, so it can only grow.
    targets.resize(delta, _cubePieceTrs.empty() ? Object(&Owner()) : _cubePieceTrs.back());
    return targets;
}

void GetCubePieceMotion::Arrive(Object icon, Object target) {
    SceneObject::Destroy(icon);
    // Capped at the true count, which may have fallen while the icon was in the air.
    _cubeSlotsView->SetCubePieceCount(
        std::min(_cubeSlotsView->CubePieceCount() + 1, MyInfo::Instance()->CubePiece()));
    Tween::Sequence().Append(Tween::Scale(target, 0.8f, 0.02f)).Append(Tween::Scale(target, 1, 0.06f));
}

}
