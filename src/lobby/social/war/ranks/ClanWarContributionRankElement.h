#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/Component.h"
#include "online/service/models/ClanWarModels.h"

#include <optional>

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// One member in a ranking of the own clan. A template may leave out any of its widgets.
class ClanWarContributionRankElement : public Engine::Component {
public:
    // Account 0 is an empty place.
    void OnSetData(int64_t oidAccount, const std::string& name, int deckPoint, bool isApplyClanWar);
    // From 1.
    void OnSetRank(int place);

private:
    DESCRIBED_FIELDS(ClanWarContributionRankElement)

    void OpenProfile();

    Engine::Ref<Engine::SceneObject> _select;
    Engine::Ref<Engine::Text> _nickName;
    Engine::Ref<Engine::SceneObject> _pointContainer;
    Engine::Ref<Engine::Text> _pointField;
    Engine::Ref<Engine::Text> _rankField;
    Engine::Ref<Engine::Picture> _rankIcon;
    Engine::Ref<Engine::Picture> _rankBackground;
    std::vector<Engine::Colour> _rankBackgroundColor; // of the first places
    Engine::Ref<Engine::SceneObject> _effectIcon;

    int64_t _oidAccount = 0;
    std::optional<Engine::Colour> _authoredNameColour;
};

// The same with the member's battles.
class ClanWarContributionRankPopupElement final : public ClanWarContributionRankElement {
public:
    void OnSetBackground(bool hasPlayed);
    void OnSetBattleInfo(const Lobby::ClanWarMemberRankModel& member);

private:
    DESCRIBED_FIELDS(ClanWarContributionRankPopupElement)

    std::vector<Engine::Ref<Engine::SceneObject>> _backgrounds; // without battles, and with
    Engine::Ref<Engine::SceneObject> _combatParent;
    Engine::Ref<Engine::Text> _combatField;
    Engine::Ref<Engine::SceneObject> _battleResultParent;
    Engine::Ref<Engine::SceneObject> _battleResultElemet; // with the children "Win" and "Lose"
};

}
