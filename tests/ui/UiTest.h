#pragma once

#include "engine/device/Device.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/StandInGameManager.h"
#include "ui/sound/UISound.h"

#include <gmock/gmock.h>

// The client with its game data, on a device that keeps what it is asked.
class UiTest : public ClientTest {
protected:
    UiTest() { LoadGameData(); }
    ~UiTest() override { UI2::UISound::Player = nullptr; }

    // There is none before there is a game manager.
    static Engine::Ref<UI2::BackButtonController> StartBackKey() {
        return StandInGameManager::Create()->Get<UI2::BackButtonController>();
    }

    // A listener that writes its word into Heard.
    Engine::Action<> Say(std::string word) {
        return [this, word] { Heard.push_back(word); };
    }
    void ListenToSounds() {
        UI2::UISound::Player = [this](const std::string& path) {
            Heard.push_back(path);
            return static_cast<int>(Heard.size());
        };
    }

    Engine::PracticeDevice& Phone = Engine::UseDevice<Engine::PracticeDevice>();
    std::vector<std::string> Heard;
};
