/*
 * Declares a component with a single entry point, SetData, which stores nothing of the clan it is
 * given; the card holds only references to its widgets.
 */
#pragma once

#include "engine/scene/Component.h"
#include "online/service/models/ClanModels.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// The card of the clan that advertises, above an advertisement that is read or written.
class ClanAdDetailPopupView final : public Engine::Component {
public:
    // Fills the tier of a clan without clan war data, as when the edit popup finds the player's
    // war info null.
    static constexpr int NoClanWarTier = -1;

    void SetData(const Lobby::ClanInfo& clan);

private:
    DESCRIBED_FIELDS(ClanAdDetailPopupView)

    Engine::Ref<Engine::Picture> _clanIcon;
    Engine::Ref<Engine::Text> _name;
    Engine::Ref<Engine::Text> _member;
    Engine::Ref<Engine::Picture> _flag;
    Engine::Ref<Engine::Text> _region;
    Engine::Ref<Engine::Text> _requiredElo;
    Engine::Ref<Engine::Picture> _clanWarTierIcon;
    Engine::Ref<Engine::SceneObject> _defaultClanWarTierIconObj;
    Engine::Ref<Engine::Text> _clanWarTier;
    Engine::Ref<Engine::Text> _clanThrophyPoint;
};

}
