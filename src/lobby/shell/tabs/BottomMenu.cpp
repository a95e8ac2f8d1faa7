/*
 * Runs the lobby's tabs: lays their contents out in a row, moves the camera between them and keeps
 * the buttons' badges, locks and lights. Setup waits for OnInitPlayerInfo; as long as
 * _lobbySceneHider is none, FrameStep, OnSelectMenu and OnShowHideScene do nothing. Clicks,
 * OnMoveMenu and the opening all choose a tab through OnSelectMenu. LoadUIScene then moves the
 * camera, tells the LobbySceneHider and announces the change.
 */
#include "lobby/shell/tabs/BottomMenu.h"

#include "collection/tabs/LobbyCanvas.h"
#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "lobby/shell/tabs/BottomMenuElement.h"
#include "lobby/shell/tabs/LobbySceneHider.h"
#include "lobby/shell/tabs/StageReturn.h"
#include "online/player/Places.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::BottomMenu, (), (_buttons, _container, _mainCamera), ())

namespace UI2::Lobby {

using Events::EventAttributeType;

namespace {

// In tabs, from the middle one.
float OffsetOf(SceneName tab) {
    // Rests on the order of the tabs in SceneName: Battle gives 0, the tab numbered one lower
    // gives -1.
    return float(int(tab) - int(SceneName::Battle));
}

}

const Events::EventHandlers& BottomMenu::GetEventHandlers() const {
    using Events::Handler;
    // LockTabs has no event of its own in this list; AtEachChange joins it to the others.
    static const auto handlers = ::Lobby::Places::AtEachChange<&BottomMenu::LockTabs>({
        Handler<&BottomMenu::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Handler<&BottomMenu::OnMoveMenu>(EventAttributeType::OnMoveMenu),
        Handler<&BottomMenu::OnShowHideScene>(EventAttributeType::OnShowHideScene),
        Handler<&BottomMenu::OnRefreshExpedition>(EventAttributeType::OnRefreshExpedition),
        Handler<&BottomMenu::OnCheckExpeditionResult>(EventAttributeType::OnCheckExpeditionResult),
        Handler<&BottomMenu::OnFinishExpedition>(EventAttributeType::OnFinishExpedition),
    });
    return handlers;
}

void BottomMenu::OnInitPlayerInfo() {
    const StageReturn lastStage = StageReturn::Take();
    // A later OnInitPlayerInfo must not set up again, or each button would get a second click
    // handler and the open tab would be left.
    if (!_lobbySceneHider)
        OnSetInit(lastStage.Tab());
    lastStage.ReopenList(); // after the tabs are set up, since it covers one
}

void BottomMenu::OnSetInit(SceneName openingTab) {
    _lobbySceneHider = Engine::Scenes::FindComponent<LobbySceneHider>();
    // Height and depth are taken from the camera once; from here on only x is changed.
    _cameraPos = _mainCamera->Owner().Transform.LocalPosition();
    ButtonOf(SceneName::Shop)->OnSetBadge(BadgeType::ShopButton, true);
    ButtonOf(SceneName::Expedition)
        ->OnSetBadge(BadgeType::ExpeditionButton, ::Lobby::Places::IsOpen(::Lobby::Place::Expedition));
    ButtonOf(SceneName::Battle)->OnSetBadge(BadgeType::Battle, true);
    ButtonOf(SceneName::Deck)->OnSetBadge(BadgeType::DeckButton, true);
    for (int i = 0; i < TabCount; ++i)
        _buttons.at(i)->Get<Engine::Button>()->Clicked.Add({this, [this, i] { OnSelectMenu(SceneName(i)); }});
    // Comes before the opening tab is chosen, because aiming the camera needs _movePos.
    PlaceTabs();
    OnSelectMenu(openingTab, true);
}

// A window can change its size.
void BottomMenu::FrameStep() {
    // PlaceTabs notes the new size, so a change is handled once and not at each frame.
    if (_lobbySceneHider && _screenSize != Engine::Screen::Size())
        PlaceTabs();
}

// The canvas takes the screen's size before the camera in the middle, and then stays there.
void BottomMenu::PlaceTabs() {
    _screenSize = Engine::Screen::Size();
    Engine::Transform& camera = _mainCamera->Owner().Transform;
    camera.SetLocalPosition({0, _cameraPos.y, _cameraPos.z});
    _container->SetMode(Engine::Canvas::Mode::Camera);
    _container->SetMode(Engine::Canvas::Mode::World);

    const Engine::Transform& strip = _container->Owner().Transform;
    // Contents are matched by name, so their order is free, but a root must bear the name that
    // NameOfTab gives for its tab. With a strip 1080 wide, the tab after Battle goes to x 1080.
    for (int i = 0; i < TabCount; ++i)
        for (const auto& content : Contents)
            if (content->Name() == NameOfTab(SceneName(i)))
                content->Transform.SetAnchoredPosition({OffsetOf(SceneName(i)) * strip.Size().x, 0});
    // The contents are placed in the canvas's units but the camera moves in the world, hence the
    // scale: a width of 1080 at a scale of 0.01 makes 10.8 from tab to tab.
    _movePos = strip.Size().x * strip.LocalScale().x;
    AimCamera();
    // Back from the middle to the current tab, with x worked out from the new width.
    camera.SetLocalPosition(_cameraPos);
}

// Sets only the target; the callers move the camera. With 10.8 between tabs, the second one after
// Battle lies at x 21.6.
void BottomMenu::AimCamera() {
    _cameraPos.x = OffsetOf(_currentScene) * _movePos;
}

void BottomMenu::OnSelectMenu(SceneName tab, bool direct) {
    if (!_lobbySceneHider || tab == _currentScene || tab == SceneName::Undefined)
        return;
    // Has to come before the loop, which goes by the _currentScene that is set in there.
    LoadUIScene(tab, direct);
    for (int i = 0; i < TabCount; ++i) {
        if (SceneName(i) == _currentScene)
            _buttons[i]->OnSelect();
        else
            _buttons[i]->Deselect();
    }
}

void BottomMenu::LoadUIScene(SceneName tab, bool direct) {
    // The new tab must be in place before AimCamera reads it; the old one is still needed for the
    // hider's Move.
    const SceneName previous = std::exchange(_currentScene, tab);
    AimCamera();
    if (direct) {
        _mainCamera->Owner().Transform.SetLocalPosition(_cameraPos);
        _lobbySceneHider->ToggleOnly(tab);
    } else {
        // The end of the slide asks for _currentScene and not for `tab`, so if another tab was
        // chosen meanwhile, the hider hears of the latest one.
        Engine::Tween::LocalPosition(_mainCamera, _cameraPos, SlideSeconds)
            .SetEase(Engine::Ease::OutCubic)
            .OnEnd({this, [this] { _lobbySceneHider->OnMoveEnded(_currentScene); }});
        _lobbySceneHider->Move(previous, tab);
    }
    // Listeners are told when the slide begins, not when it ends; CurrentScene() and CameraPos()
    // already give the new tab.
    OnChangeMenu(tab);
    Events::Send(EventAttributeType::OnChangeMenu, Events::OnChangeMenuParam(tab, direct));
}

void BottomMenu::OnShowHideScene(const Events::OnShowHideSceneParam& wish) {
    if (!_lobbySceneHider)
        return;
    // Undefined stands for the tab that is open.
    const SceneName tab = wish.SceneName == SceneName::Undefined ? _currentScene : wish.SceneName;
    if (wish.IsShow)
        _lobbySceneHider->OnShow(tab);
    else
        _lobbySceneHider->OnHide(tab);
}

// Battle is missing from the list, so it is never locked here. OnSetLock is called only where the
// state really differs.
void BottomMenu::LockTabs() {
    using ::Lobby::Place;
    for (const auto& [tab, place] :
         {std::pair(SceneName::Shop, Place::Shop), std::pair(SceneName::Expedition, Place::Expedition),
          std::pair(SceneName::Deck, Place::Deck), std::pair(SceneName::Social, Place::Social)})
        if (const bool isLocked = !::Lobby::Places::IsOpen(place); ButtonOf(tab)->IsLocked() != isLocked)
            ButtonOf(tab)->OnSetLock(isLocked);
}

void BottomMenu::OnRefreshExpedition(const Events::OnRefreshExpeditionParam& news) {
    LightIfFinished(news.Context.get());
}

void BottomMenu::OnCheckExpeditionResult(const Events::OnCheckExpeditionResultParam& news) {
    if (news.Model != nullptr)
        LightIfFinished(news.Model->Context.get());
}

// This event brings no expeditions to check, so the light goes on at once.
void BottomMenu::OnFinishExpedition() {
    ButtonOf(SceneName::Expedition)->OnSetBackground(true);
}

// Without a context the light stays as it is, whereas an empty list puts it out, since any_of
// finds nothing there.
void BottomMenu::LightIfFinished(const ::Lobby::ExpeditionContext* expeditions) {
    if (expeditions == nullptr)
        return;
    // New tables may lack one that is still under way.
    const auto& known = ::Common::StaticInfo::StaticInfoManager::Instance().QuestInfos();
    // Finished means taken up, known to the tables and past its end; an end at this very moment
    // counts already.
    const auto isFinished = [&](const auto& quest) {
        return !quest->IsOnOffer() && known.Exist(quest->infoId) &&
               quest->EndTime() <= Engine::Clock::UtcNow();
    };
    ButtonOf(SceneName::Expedition)
        ->OnSetBackground(std::ranges::any_of(expeditions->Expeditions, isFinished));
}

}
