/*
 * Maps each tab to the fade group of its child object and shows tabs by setting alpha, touch
 * blocking and, for a whole range, interactivity. OnInit must run once the tabs are children,
 * since the other calls act on nothing but the map it fills. A slide opens the range it crosses,
 * and a counter of running slides decides when a single tab is left.
 */
#include "lobby/shell/tabs/LobbySceneHider.h"

#include "collection/tabs/LobbyCanvas.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "foundation/core/Debug.h"
#include "lobby/shell/tabs/BottomMenu.h"
#include "services/FPSRateTuner.h"

DESCRIBE_COMPONENT(UI2::Lobby::LobbySceneHider, (), (_bottomMenu), ())

namespace UI2::Lobby {
namespace {

std::optional<SceneName> TabNamed(const std::string& name) {
    for (int tab = 0; tab < TabCount; ++tab)
        if (NameOfTab(SceneName(tab)) == name)
            return SceneName(tab);
    return std::nullopt;
}

}

void LobbySceneHider::OnInit() {
    for (const auto& child : Owner().Children()) {
        const auto group = child->Get<Engine::FadeGroup>();
        const auto tab = TabNamed(child->Name());
        if (!group) {
            Debug::Log("Canvas group not found, " + child->Name());
        } else if (!tab) {
            Debug::LogErrorFormat("{} is no tab's name", child->Name());
        } else {
            _menus[*tab] = group;
            _bottomMenu->Contents.push_back(child);
            OnHide(*tab); // they lie on one another and know of no player yet
        }
    }
}

void LobbySceneHider::ToggleOnly(SceneName scene) {
    if (_menus.contains(scene))
        OpenOnly(scene, scene);
}

void LobbySceneHider::Move(SceneName from, SceneName to) {
    FPSRateTuner::ToHigh();
    // With a second slide under way, the ends of the newest no longer tell what the camera passes,
    // so a fixed range opens.
    if (++_moveStackCount > 1)
        OpenOnly(SceneName::Shop, SceneName::Social);
    else
        OpenOnly(std::min(from, to), std::max(from, to));
}

void LobbySceneHider::OnMoveEnded(SceneName scene) {
    FPSRateTuner::ToLow();
    // Of two overlapping slides the first to end brings 2 to 1 and hides nothing; the second
    // reaches 0 and leaves one tab.
    if (--_moveStackCount == 0)
        ToggleOnly(scene);
}

void LobbySceneHider::SetSeen(SceneName scene, bool isSeen) {
    if (const auto menu = _menus.find(scene); menu != _menus.end()) {
        menu->second->SetAlpha(isSeen ? 1 : 0);
        menu->second->SetBlocksTouches(isSeen);
    }
}

void LobbySceneHider::OpenOnly(SceneName first, SceneName last) {
    for (const auto& [scene, group] : _menus) {
        const bool isOpen = first <= scene && scene <= last;
        SetSeen(scene, isOpen);
        group->SetInteractive(isOpen);
    }
}

}
