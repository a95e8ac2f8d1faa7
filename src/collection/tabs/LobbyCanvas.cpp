/*
 * Names a lobby tab by its number, and builds from such a name the path of the tab's scene.
 */
#include "collection/tabs/LobbyCanvas.h"

#include <algorithm>
#include <array>

namespace UI2::Lobby {

std::string NameOfTab(SceneName tab) {
    static constexpr std::array names{"Shop", "Expedition", "Battle", "Deck", "Social", "Undefined"};
    // Throws for a value outside 0 to 5; a negative one becomes huge in the cast.
    return names.at(size_t(tab));
}

std::string PathOfTabScene(const std::string& name) {
    std::string bundle = name;
    // Taken as unsigned because tolower is undefined for negative characters.
    std::ranges::transform(bundle, bundle.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return "scene/" + bundle + ':' + name;
}

}
