#include "practice/tour/Tour.h"

#include "battle/arena/ArenaEntity.h"
#include "engine/base/Split.h"
#include "engine/device/Files.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "online/player/MyInfo.h"
#include "practice/flinger/Flinger.h"
#include "services/IGameManager.h"

#include <fmt/format.h>

namespace Practice {
namespace {

using namespace Engine;

constexpr double mostSeconds = 120;
constexpr double mostBattleSeconds = 900;
constexpr RealSeconds untilItStands{0.6f};

// Ends when the button has gone.
Routine Press(Ref<SceneObject> button) {
    using Kind = Platform::InputEvent::Kind;
    const Transform& box = button->Transform;
    const glm::vec2 place = Canvas::Of(*button)->ToScreen(box.ToWorld({box.Corner() + box.Size() / 2.f, 0}));
    Input::Post({.What = Kind::PointerDown, .Point = place});
    Input::Post({.What = Kind::PointerUp, .Point = place});
    const double end = Time::RealNow() + mostSeconds;
    co_yield While{[=] { return button && button->IsShownInScene() && Time::RealNow() < end; }};
}

Ref<SceneObject> DeadEnd() {
    const Ref<SceneObject> box = Scenes::Find("MessageBox");
    return box ? box : Scenes::Find("Maintenance");
}

bool IsHalfDownloaded() {
    const Ref<SceneObject> download = Scenes::Find("Download");
    return download && download->Find("Gauge/Filling")->Get<Picture>()->FillAmount() > 0.5f;
}

bool IsInLobby() {
    const auto game = App::IGameManager::Instance();
    return game && !game->IsLoading() && game->CurrentContextType() == App::GameContextType::Lobby;
}

bool IsInStage() {
    const auto game = App::IGameManager::Instance();
    return !game->IsLoading() && game->CurrentContextType() == App::GameContextType::SingleArenaGame;
}

bool IsLobbyOpen() {
    return IsInLobby() && !Scenes::Find("LoadingWnd") && Lobby::MyInfo::IsInit() &&
           Lobby::MyInfo::Instance()->CurrentLobbyCheckStep == Lobby::LobbyCheckStep::Done;
}

}

Routine Tour::Walk() {
    double end = mostSeconds + (_isBattleAhead ? mostBattleSeconds : 0);
    for (int questions = 0; Time::RealNow() < end; co_yield NextFrame()) {
        if (const Ref<SceneObject> allow = Scenes::Find("Allow")) {
            co_yield untilItStands;
            TakePicture("sign-in");
            co_yield Press(allow);
        }
        if (const Ref<SceneObject> terms = Scenes::Find("AgreeMessageBox")) {
            co_yield untilItStands;
            TakePicture("terms");
            co_yield Press(terms->Find("Panel/Buttons/Accept"));
        }
        if (const Ref<SceneObject> message = DeadEnd()) {
            co_yield untilItStands;
            TakePicture("stopped");
            for (const Ref<Text> text : message->GetAllFromChildren<Text>(true))
                for (const std::string_view line : Split(text->GetText(), '\n'))
                    if (!line.empty())
                        fmt::print("    {}\n", line);
            co_return;
        }
        if (_isBattleAhead && Scenes::FindComponent<Battle::ArenaEntity>()) {
            co_yield Fight();
        } else if (const auto stage = Scenes::FindComponent<Battle::ArenaEntity>(); stage && IsInStage()) {
            co_yield PlayStage(stage);
            if (!stage || DeadEnd())
                end = Time::RealNow() + mostSeconds;
        } else if (!_isBattleAhead && IsLobbyOpen()) {
            co_yield RealSeconds{1.5f};
            if (DeadEnd())
                continue;
            TakePicture("lobby");
            _hasArrived = true;
            co_return;
        }
        if (const Ref<SceneObject> question = Scenes::Find("Question")) {
            co_yield untilItStands;
            TakePicture(questions++ == 0 ? "question" : "retry");
            co_yield Press(question->Find("Confirm"));
        } else if (IsHalfDownloaded()) {
            TakePicture("download");
        } else if (Scenes::Find("TitleLogo")) {
            TakePicture("title");
        } else if (const auto game = App::IGameManager::Instance();
                   game && !game->IsLoading() && !_stations.contains("loading")) {
            co_yield untilItStands;
            TakePicture("loading");
        }
    }
    TakePicture("stuck");
}

Routine Tour::Fight() {
    const Ref<Battle::ArenaEntity> arena = Scenes::FindComponent<Battle::ArenaEntity>();
    co_yield While{
        [] { return !Scenes::Find("FightMotion") && !DeadEnd() && Time::RealNow() < mostSeconds; }};
    co_yield Seconds{3.8f};
    TakePicture("versus");
    co_yield PlayTurns(arena);
    if (const Ref<SceneObject> result = Scenes::Find("Result2")) {
        co_yield RealSeconds{5};
        TakePicture("result");
        fmt::print("    after {} turns\n", arena->TurnCount());
        co_yield Press(Scenes::Find("OK"));
        _isBattleAhead = false;
    }
}

Routine Tour::PlayStage(Ref<Battle::ArenaEntity> arena) {
    const std::string name = fmt::format("stage{}", Lobby::MyInfo::Instance()->SelectedMissionId);
    const double end = Time::RealNow() + mostBattleSeconds;
    const auto goesOn = [=] { return arena && !DeadEnd() && Time::RealNow() < end; };
    const RoutineHandle playing = Routines::Start(Flinger::PlayStage(arena));
    co_yield While{[=] { return goesOn() && !Flinger::MayShoot(*arena); }};
    TakePicture(name);
    co_yield While{[=] { return goesOn() && !Flinger::WayOnFromStage(); }};
    Routines::Stop(playing);
    if (const Ref<SceneObject> button = Flinger::WayOnFromStage()) {
        co_yield untilItStands;
        co_yield Flinger::TapThroughCubes();
        TakePicture(name + "-result");
        co_yield Press(button);
    }
}

Routine Tour::PlayTurns(Ref<Battle::ArenaEntity> arena) {
    constexpr int turnsBetweenPictures = 8;
    for (; arena && !Scenes::Find("Result2") && !DeadEnd() && Time::RealNow() < mostBattleSeconds;
         co_yield NextFrame()) {
        if (!Flinger::MayShoot(*arena))
            continue;
        const int chapter = arena->TurnCount() / turnsBetweenPictures + 1;
        co_yield Flinger::UseSkills(arena);
        if (!arena)
            break;
        co_yield Flinger::Aim(Flinger::ChooseShot(*arena));
        TakePicture(fmt::format("aim{}", chapter));
        Flinger::LetGo();
        co_yield Seconds{0.7f};
        TakePicture(fmt::format("shot{}", chapter));
    }
}

void Tour::TakePicture(const std::string& station) {
    if (!_stations.insert(station).second)
        return;
    const std::string name = fmt::format("{:02}-{}.png", _stations.size(), station);
    Screen::SavePicture(Files::Join(_pictureFolder, name));
    fmt::print("{:5.1f} s  {}\n", Time::RealNow(), name);
}

}
