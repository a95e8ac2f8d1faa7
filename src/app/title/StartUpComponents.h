#pragma once

#include "engine/scene/Component.h"

#include <string>

// The small chores of the first scene and of the title.
namespace App {

// Greets the player when the content update is done. Its object comes after the content updater's.
class AppStartSoundPlayer final : public Engine::Component {
public:
    void OnUpdateDone();

protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(AppStartSoundPlayer)

    std::string _soundPath;
};

// Gives a desktop's window the shape of a phone.
class PCResolutionSetter final : public Engine::Component {
public:
    static constexpr int Width = 576;
    static constexpr int Height = 1024;

protected:
    void Created() override;
};

// Keeps a developer's console out of the player's sight.
class GameConsoleChecker final : public Engine::Component {
protected:
    void Started() override;
};

}
