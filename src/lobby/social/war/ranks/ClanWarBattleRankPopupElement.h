#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"
#include "online/service/models/ClanWarModels.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// One clan in any ranking of a war's group.
class ClanWarBattleRankPopupElement final : public Engine::Component {
public:
    // `rank` counts from 0. It shows the clan's deck points, or else its stars.
    void OnSetData(const Lobby::ClanWarClanRankModel& info, int rank, bool isShowCDP);
    const Lobby::ClanWarClanRankModel& Info() const { return _info; }

private:
    DESCRIBED_FIELDS(ClanWarBattleRankPopupElement)

    bool IsOwn() const;
    void OpenClan();

    Engine::Ref<Engine::SceneObject> _select;
    Engine::Ref<Engine::Picture> _clanMark;
    Engine::Ref<Engine::Text> _clanNameField;
    Engine::Colour _selectClanNamefontColor;
    Engine::Ref<Engine::Text> _combatCount;
    Engine::Ref<Engine::SceneObject> _combatParent;
    Engine::Ref<Engine::Text> _cdpCount;
    Engine::Ref<Engine::SceneObject> _cdpParent;
    Engine::Ref<Engine::Text> _rankField;
    Engine::Ref<Engine::Picture> _rankBackground;
    std::vector<Engine::Colour> _rankColors; // of the first places
    bool _isMyClanInfoShow = false;          // whether the own clan's row opens its information too

    Lobby::ClanWarClanRankModel _info;
};

}
