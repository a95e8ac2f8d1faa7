#pragma once

#include "foundation/events/EventAttributeType.h"

#include <string>

namespace UI2::Lobby {

// The tabs of the bottom menu.
enum class SceneName { Shop, Expedition, Battle, Deck, Social, Undefined };

}

// Which screen of the lobby is in front.
namespace Events {

struct OnMoveMenuParam : EventParamType {
    OnMoveMenuParam() = default;
    OnMoveMenuParam(UI2::Lobby::SceneName sceneName, int subPageIndex)
        : SceneName(sceneName), SubPageIndex(subPageIndex) {}
    UI2::Lobby::SceneName SceneName{};
    int SubPageIndex = 0;
};

struct OnChangeMenuParam : EventParamType {
    OnChangeMenuParam() = default;
    OnChangeMenuParam(UI2::Lobby::SceneName sceneName, bool direct) : SceneName(sceneName), Direct(direct) {}
    UI2::Lobby::SceneName SceneName{};
    bool Direct = false;
};

struct OnShowHideSceneParam : EventParamType {
    UI2::Lobby::SceneName SceneName{};
    bool IsShow = false;
};

// Belong to events that nothing sends today.

struct OnChangeSceneParam : EventParamType {
    std::string SceneName;
};

struct OnInGameSkillListChangeOrderParam : EventParamType {
    bool IsFront = false;
    int Id = 0;
    bool EnableCancel = true;
};

}
