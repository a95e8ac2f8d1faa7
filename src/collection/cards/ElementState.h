#pragma once

#include "engine/scene/Component.h"
#include "online/player/ElementModel.h"

namespace UI2::Lobby::Deck::View {

// The marks that lie over a card: locked, not found yet, coming soon, upgradable, new.
class ElementState final : public Engine::Component {
public:
    void OnSetState(int minimumTier, int count, int level, bool isUsable, ElementType type);
    // Takes away all but the new mark, which stays until the card is touched.
    void Clear();
    // Takes away the lock and the not-found mark.
    void OnSetGrade();
    // A summoner shows these two only once its skill is unlocked.
    void OnShowUpgradeMark(bool show);
    void OnShowUpgradeIcon(bool show);
    void OnShowNewMark();
    void OnHideNewMark();
    void OnShowComingSoon(bool show);

    bool IsNotFind() const { return _isNotFind; }
    bool IsComingSoon() const { return _isComingSoon; }

private:
    DESCRIBED_FIELDS(ElementState)

    bool MayUpgrade() const;

    Engine::Ref<Engine::SceneObject> _lock; // with the label "TextField"
    Engine::Ref<Engine::SceneObject> _notFind;
    // These may be absent.
    Engine::Ref<Engine::SceneObject> _upgradeMark;
    Engine::Ref<Engine::SceneObject> _upgradeIcon; // within the mark; away while the card is selected
    Engine::Ref<Engine::SceneObject> _newMarkEffect;
    Engine::Ref<Engine::SceneObject> _newMark;
    Engine::Ref<Engine::SceneObject> _comingSoon;

    bool _isNotFind = false;
    bool _isComingSoon = false;
    ElementType _elementType = ElementType::Monster;
};

}
