#pragma once

namespace UI2::Lobby {

enum class SceneName : int;

// For what covers a whole tab of the lobby, which then need not be drawn; Undefined is the tab that is open.
// The lobby counts who hides it: show it again exactly once.
void ShowTab(SceneName tab, bool isShown);

}
