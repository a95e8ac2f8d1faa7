#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// A card's level, and its copies against those that the next level needs. For a summoner it shows the level
// of its skill and the gold put into that.
class ElementGauge : public Engine::Component {
public:
    // Another player's card shows its level alone.
    void OnSetData(int id, int count, int level, bool isOtherPlayer);
    void OnSetData(int id); // as the player owns it
    void OnHide();

    bool IsUpgradable() const { return _isUpgradable; }
    bool IsMax() const { return _isMax; }

protected:
    // For gauges that count something else.
    void Write(std::string level, std::string count, float share, bool isUpgradable, bool isMax);
    void ShowBar(bool isShown);

private:
    DESCRIBED_FIELDS(ElementGauge)

    void ReadCard(int id);
    void ReadSummonerSkill(int skillId);
    void Draw();

    Engine::Ref<Engine::Text> _levelText;
    Engine::Ref<Engine::Text> _CountText;
    Engine::Ref<Engine::Picture> _progressBar;
    Engine::Ref<Engine::SceneObject> _progressBarBackground;
    // These may be absent.
    Engine::Ref<Engine::Picture> _progressBarBg; // both turn green when the card can be upgraded
    Engine::Ref<Engine::Picture> _progressBarGradation;
    Engine::Ref<Engine::SceneObject> _maxLevel;
    Engine::Ref<Engine::SceneObject> _upgradable;

    int _count = 0;
    int _level = 0;
    int _needCount = 0;
    bool _isUpgradable = false;
    bool _isMax = false;
};

}
