#pragma once

#include "engine/scene/Component.h"
#include "online/service/models/ClanWarModels.h"

namespace Social {

class ClanWarBattleRankPopupElement;

// The clans of a group, sorted into those that rise, stay and fall.
class ClanWarBattleRankList final : public Engine::Component {
public:
    using Rows = std::vector<Engine::Ref<ClanWarBattleRankPopupElement>>;

    // Gives the rows in the order of the clans.
    Rows OnSetData(const std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>>& clans, int tier);
    void OnSetNoData();

private:
    DESCRIBED_FIELDS(ClanWarBattleRankList)

    Engine::Ref<Engine::SceneObject> _element;
    Engine::Ref<Engine::SceneObject> _keepList;
    Engine::Ref<Engine::SceneObject> _upList; // these three may be absent
    Engine::Ref<Engine::SceneObject> _downList;
    Engine::Ref<Engine::SceneObject> _noData;

    Rows _rows;
};

}
