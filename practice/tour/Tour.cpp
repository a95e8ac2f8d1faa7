#include "practice/tour/Tour.h"

#include "battle/arena/ArenaEntity.h"
#include "engine/MainLoop.h"
#include "engine/base/Clock.h"
#include "engine/device/Files.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "online/player/MyInfo.h"
#include "practice/flinger/Finger.h"
#include "practice/flinger/Flinger.h"
#include "practice/flinger/Newcomer.h"
#include "services/IGameManager.h"
#include "ui/Widgets.h"
#include "ui/popups/OpenPopups.h"

#include <fmt/format.h>

namespace Practice {
namespace {

using namespace Engine;
using App::GameContextType;
using Battle::ArenaEntity;
using Finger::Seen;

constexpr double mostBattleSeconds = 900;
constexpr double mostLessonSeconds = 300;
constexpr int mostStages = 8; // four, and some that are lost
constexpr RealSeconds untilItStands{0.6f};

// What a player may be asked on the way to the lobby: the button for yes, and the picture's name.
constexpr std::pair<const char*, const char*> questions[] = {
    {"Question/Confirm", "download-question"},
    {"Allow", "sign-in"},
    {"AgreeMessageBox/Panel/Buttons/Accept", "terms"},
};

bool IsAskedAnything() {
    return std::ranges::any_of(questions, [](const auto& question) { return bool(Seen(question.first)); });
}

bool IsIn(GameContextType context) {
    const auto game = App::IGameManager::Instance();
    return game && !game->IsLoading() && game->CurrentContextType() == context;
}

bool IsLobbyOpen() {
    return IsIn(GameContextType::Lobby) && !Seen("LoadingWnd") && Lobby::MyInfo::IsInit() &&
           Lobby::MyInfo::Instance()->CurrentLobbyCheckStep == Lobby::LobbyCheckStep::Done;
}

Ref<ArenaEntity> Arena() {
    return Scenes::FindComponent<ArenaEntity>();
}

bool IsHalfDownloaded() {
    const Ref<SceneObject> filling = Seen("Download/Gauge/Filling");
    return filling && filling->Get<Picture>()->FillAmount() > 0.5f;
}

bool CanBePressed(std::string_view name) {
    const Ref<SceneObject> button = Seen(name);
    const Ref<SceneObject> touched = button ? Pointers::At(Finger::MiddleOf(*button)) : nullptr;
    return touched && touched->IsBelow(*button);
}

// None of the tour's own questions opens one of these unasked.
Ref<SceneObject> DeadEnd() {
    const Ref<SceneObject> box = Seen("MessageBox");
    return box ? box : Seen("Maintenance");
}

std::string OnOneLine(std::string text) {
    text = UI2::WithLineBreaks(std::move(text));
    std::ranges::replace(text, '\n', ' ');
    return text;
}

std::string TextsOn(const SceneObject& box) {
    std::string all;
    for (const Ref<Text>& text : box.GetAllFromChildren<Text>(true))
        if (!text->GetText().empty())
            all += (all.empty() ? "" : " / ") + text->GetText();
    return OnOneLine(all);
}

}

Routine Tour::Walk() {
    Routines::Start(Catch("title", [] { return bool(Seen("TitleLogo")); }));
    Routines::Start(Catch("download", IsHalfDownloaded));
    Routines::Start(Catch("loading", [] { return bool(Seen("LoadingWnd")); }));
    try {
        co_yield EnterTheLobby();
        if (!_options.StartsInBattle) {
            co_yield LearnTheLobby();
            co_yield Press("PvPButton", "lobby");
        }
        co_yield Fight();
        if (!_options.StartsInBattle) // a newcomer who skipped the lessons has no replays yet
            co_yield LookIntoTheReplay();
        TakePicture("back");
        _hasArrived = true;
    } catch (const std::exception& error) {
        _trouble = error.what();
        TakePicture("stuck");
    }
}

Routine Tour::Await(std::string what, std::function<bool()> hasCome, double mostSeconds) {
    _awaited = what;
    for (const double end = Time::RealNow() + mostSeconds; !hasCome(); co_yield NextFrame()) {
        if (Time::RealNow() > end)
            throw std::runtime_error(fmt::format("The tour waited for {} for {:.0f} s.", what, mostSeconds));
        const Ref<SceneObject> box = DeadEnd();
        if (!box)
            continue;
        const std::string news = TextsOn(*box);
        const double lastBadLine = std::exchange(_lineWasBadAt, Time::RealNow());
        if (!news.contains(OnOneLine(UI2::Translate("UI.RunErrors.NetworkError"))) ||
            Time::RealNow() - lastBadLine < 60)
            throw std::runtime_error(fmt::format("The tour waited for {}, but was told: {}", what, news));
        co_yield GiveFirstAnswer();
        _awaited = what;
    }
}

Routine Tour::Press(std::string name, std::string station) {
    co_yield Await("the button " + name, [=] { return CanBePressed(name); });
    co_yield untilItStands;
    if (!station.empty())
        TakePicture(station);
    if (const Ref<SceneObject> button = Seen(name))
        co_yield Finger::Tap(Finger::MiddleOf(*button));
}

Routine Tour::GiveFirstAnswer() {
    co_yield Await("a message box", [] { return bool(Seen("MessageBox/Panel/Buttons")); });
    co_yield untilItStands;
    const Ref<SceneObject> answers = Seen("MessageBox/Panel/Buttons");
    if (answers) // news of a bad line go by themselves when it is well again
        co_yield Finger::Tap(Finger::MiddleOf(answers->GetAllFromChildren<Button>(true).front()->Owner()));
}

Routine Tour::EnterTheLobby() {
    for (int stages = 0;;) {
        co_yield Await("the lobby", [&] {
            return Arena() || IsAskedAnything() || (IsLobbyOpen() && !_options.StartsInBattle);
        });
        if (IsAskedAnything()) {
            for (const auto& [yes, station] : questions)
                if (Seen(yes)) {
                    co_yield Press(yes, station);
                    co_yield Await("the end of a question", [=] { return !Seen(yes); });
                }
        } else if (!Arena()) {
            break;
        } else if (_options.StartsInBattle) {
            co_return;
        } else if (++stages > mostStages) {
            throw std::runtime_error("The tour waited for the lobby, and was sent from stage to stage.");
        } else {
            co_yield PlayStage(Arena());
        }
    }
    co_yield CloseGreetings();
}

Routine Tour::PlayStage(Ref<ArenaEntity> arena) {
    const std::string name = fmt::format("stage{}", Lobby::MyInfo::Instance()->SelectedMissionId());
    MainLoop::SetFramesToAPicture(_options.BattleSpeed);
    const RoutineHandle playing = Routines::Start(Flinger::PlayStage(arena));
    co_yield Await("the first turn of " + name, [=] { return arena && Flinger::MayShoot(*arena); });
    TakePicture(name);
    co_yield Await(
        "the result of " + name, [] { return bool(Flinger::WayOnFromStage()); }, mostBattleSeconds);
    Routines::Stop(playing);
    MainLoop::SetFramesToAPicture(1);
    co_yield untilItStands;
    co_yield Finger::TapThroughCubes();
    co_yield Press("StoryMissionResult/Buttons/" + Flinger::WayOnFromStage()->Name(), name + "-result");
    co_yield Await("the end of " + name, [=] { return !arena; });
}

Routine Tour::CloseGreetings() {
    co_yield Await("the lobby", IsLobbyOpen);
    co_yield Seconds{1.5f}; // some come late
    while (true) {
        co_yield Await("the end of the greetings", [] { return !DeadEnd(); });
        if (UI2::OpenPopups::All().empty())
            break;
        TakePicture(UI2::OpenPopups::All().back()->Name());
        if (Seen("CubeOpenPopup"))
            co_yield Finger::TapThroughCubes();
        else
            Finger::PressBack();
        co_yield untilItStands;
    }
}

// Its lessons open the first cube and make a card stronger.
Routine Tour::LearnTheLobby() {
    constexpr int firstLesson = 1001;
    if (!Lobby::MyInfo::Instance()->CompletedMissions.contains(firstLesson))
        Routines::Start(BreakOffAtTheFirstCube());
    const auto takePicture = [this, lessons = 0]() mutable {
        TakePicture(fmt::format("lesson{}", ++lessons));
    };
    const RoutineHandle learning = Routines::Start(Newcomer::FollowTheHands(takePicture));
    co_yield Await("the end of the lobby's lessons", [=] { return learning->IsEnded(); }, mostLessonSeconds);
    co_yield CloseGreetings();
}

Routine Tour::BreakOffAtTheFirstCube() {
    co_yield Catch("first-cube", [] { return bool(Seen("CubeOpenPopup")); });
    _options.BreakOff();
}

Routine Tour::Fight() {
    Routines::Start(Catch("matching", [] { return bool(Seen("Matching")); }));
    Routines::Start(Catch("versus", [] { return Seen("FightMotion") && !Seen("LoadingWnd"); }));
    co_yield Await("a battle", [] { return bool(Arena()); });
    const Ref<ArenaEntity> arena = Arena();
    co_yield Await("the end of the loading", [] { return !Seen("LoadingWnd") && !Seen("FightMotion"); });
    MainLoop::SetFramesToAPicture(_options.BattleSpeed);
    const RoutineHandle playing = Routines::Start(PlayTurns(arena));
    co_yield Await("the battle's result", [] { return bool(Seen("Result2")); }, mostBattleSeconds);
    Routines::Stop(playing);
    MainLoop::SetFramesToAPicture(1);
    fmt::print("    after {} turns\n", arena->TurnCount());
    co_yield RealSeconds{5}; // it is counted up
    co_yield Press("Result2/Panel/Buttons/OK", "result");
    co_yield CloseGreetings();
}

Routine Tour::PlayTurns(Ref<ArenaEntity> arena) {
    constexpr int turnsBetweenPictures = 8;
    for (; arena; co_yield NextFrame()) {
        if (!Flinger::MayShoot(*arena))
            continue;
        const int chapter = arena->TurnCount() / turnsBetweenPictures + 1;
        co_yield Flinger::UseSkills(arena);
        if (!arena)
            break;
        co_yield Flinger::Aim(Flinger::ChooseShot(*arena));
        TakePicture(fmt::format("aim{}", chapter));
        Flinger::LetGo();
        co_yield Seconds{1.2f};
        TakePicture(fmt::format("shot{}", chapter));
    }
}

Routine Tour::LookIntoTheReplay() {
    co_yield Press("TVButton");
    co_yield Press("MyTab");
    co_yield Press("Buttons/Play", "replays");
    co_yield Await("the replay", [] { return IsIn(GameContextType::Replay) && Arena(); });
    MainLoop::SetFramesToAPicture(_options.BattleSpeed);
    co_yield Await("the replay's second turn", [] { return Arena()->TurnCount() > 1; });
    MainLoop::SetFramesToAPicture(1);
    co_yield Press("Controls/Return", "replay");
    co_yield GiveFirstAnswer();
    co_yield CloseGreetings();
}

Routine Tour::Catch(std::string station, std::function<bool()> isThere) {
    co_yield While{[=] { return !isThere(); }};
    co_yield untilItStands;
    TakePicture(station);
}

void Tour::TakePicture(const std::string& station) {
    if (!_stations.insert(station).second)
        return;
    const std::string name = fmt::format("{:02}-{}.png", _stations.size(), station);
    Screen::SavePicture(Files::Join(_options.PictureFolder, name));
    fmt::print("{:5.1f} s  {}\n", Clock::SteadySeconds(), name);
    std::fflush(stdout);
}

}
