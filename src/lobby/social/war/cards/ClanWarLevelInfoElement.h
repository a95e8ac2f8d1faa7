#pragma once

#include "engine/scene/Component.h"
#include "lobby/social/war/ClanWarRules.h"

namespace Engine {
class Text;
}

namespace UI2 {
class Tip;
}

namespace Social {

class ClanWarCardReward;
class ClanWarCardTile;

// The base of the rows that tell what a deck level brings.
class ClanWarLevelInfoElement : public Engine::Component {
public:
    using Step = ClanWarRules::UnlockStep;

    void OnSetData(int level, const Step& step);
    void OpenCards();

protected:
    virtual void OnSetReward(const Step& step, int level) {}

private:
    DESCRIBED_FIELDS(ClanWarLevelInfoElement)

    Engine::Ref<Engine::Text> _levelField;
    Engine::Ref<Engine::Text> _pointField;
    Engine::Ref<Engine::SceneObject> _reached; // a mark
};

// The level's cards: face down until the clan has reached it.
class ClanWarLevelInfoElementCard final : public ClanWarLevelInfoElement {
protected:
    void OnSetReward(const Step& step, int level) override;

private:
    DESCRIBED_FIELDS(ClanWarLevelInfoElementCard)

    Engine::Ref<Engine::Text> _desc;
    Engine::Ref<Engine::SceneObject> _rewardList;
    // The templates.
    Engine::Ref<ClanWarCardReward> _monster;
    Engine::Ref<ClanWarCardReward> _skill;
    Engine::Ref<ClanWarCardTile> _unlocked;
};

// What the level adds to the summoner's health and attack.
class ClanWarLevelInfoElementSummonerHp final : public ClanWarLevelInfoElement {
protected:
    void OnSetReward(const Step& step, int level) override;

private:
    DESCRIBED_FIELDS(ClanWarLevelInfoElementSummonerHp)

    void OnSetHp(const Step& step, int level);
    void OnSetAction(const Step& step, int level);

    Engine::Ref<Engine::Text> _descField;
    Engine::Ref<Engine::SceneObject> _hpParent;
    Engine::Ref<Engine::Text> _hpField;
    Engine::Ref<UI2::Tip> _hpTip;
    Engine::Ref<Engine::SceneObject> _actionParent;
    Engine::Ref<Engine::Text> _actionField;
    Engine::Ref<UI2::Tip> _actionTip;
};

}
