#pragma once

#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace Lobby {

class MysticOrbInfo;

// Congratulates the player on a new tier, with the cards that it unlocks, or on a new league.
class BestEloUpNoticePopup final : public UI2::SinglePopup<BestEloUpNoticePopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:BestEloUpNoticePopup";

    void OnShow();

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(BestEloUpNoticePopup)

    void OnShowEloAchievementPopup();
    void OnShowRankPopup();

    Engine::Ref<MysticOrbInfo> _mysticOrbInfo;
    Engine::Ref<Engine::SceneObject> _tierTitle;
    Engine::Ref<Engine::Text> _leagueTitle;
    Engine::Ref<Engine::Text> _desc;
    Engine::Ref<Engine::SceneObject> _mysticorbInfoButton;
    Engine::Ref<Engine::SceneObject> _rankButton;
    Engine::Ref<Engine::SceneObject> _card; // the template, in its container

    std::vector<Engine::Ref<Engine::SceneObject>> _cards;
};

}
