#include "practice/tour/Tour.h"

#include "engine/base/Split.h"
#include "engine/device/Files.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "online/player/MyInfo.h"
#include "services/IGameManager.h"

#include <fmt/format.h>

namespace Practice {
namespace {

using namespace Engine;

constexpr double mostSeconds = 120;
constexpr RealSeconds untilItStands{0.6f};

// Ends when the button has gone.
Routine Press(Ref<SceneObject> button) {
    using Kind = Platform::InputEvent::Kind;
    const Transform& box = button->Transform;
    const glm::vec2 place = Canvas::Of(*button)->ToScreen(box.ToWorld({box.Corner() + box.Size() / 2.f, 0}));
    Input::Post({.What = Kind::PointerDown, .Point = place});
    Input::Post({.What = Kind::PointerUp, .Point = place});
    co_yield While{[=] { return button && button->IsShownInScene() && Time::RealNow() < mostSeconds; }};
}

Ref<SceneObject> DeadEnd() {
    const Ref<SceneObject> box = Scenes::Find("MessageBox");
    return box ? box : Scenes::Find("Maintenance");
}

bool IsHalfDownloaded() {
    const Ref<SceneObject> download = Scenes::Find("Download");
    return download && download->Find("Gauge/Filling")->Get<Picture>()->FillAmount() > 0.5f;
}

bool IsLobbyOpen() {
    return Lobby::MyInfo::IsInit() &&
           Lobby::MyInfo::Instance()->CurrentLobbyCheckStep == Lobby::LobbyCheckStep::Done;
}

}

Routine Tour::Walk() {
    for (int questions = 0; Time::RealNow() < mostSeconds; co_yield NextFrame()) {
        if (const Ref<SceneObject> allow = Scenes::Find("Allow")) {
            co_yield untilItStands;
            TakePicture("sign-in");
            co_yield Press(allow);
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
        if (IsLobbyOpen()) {
            co_yield RealSeconds{1.5f};
            TakePicture("lobby");
            _hasArrived = !DeadEnd();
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
        } else if (const auto game = App::IGameManager::Instance(); game && !game->IsLoading()) {
            co_yield untilItStands;
            TakePicture("loading");
        }
    }
    TakePicture("stuck");
}

void Tour::TakePicture(const std::string& station) {
    if (!_stations.insert(station).second)
        return;
    const std::string name = fmt::format("{}-{}.png", _stations.size(), station);
    Screen::SavePicture(Files::Join(_pictureFolder, name));
    fmt::print("{:5.1f} s  {}\n", Time::RealNow(), name);
}

}
