#pragma once

#include "foundation/core/SingletonComponent.h"

#include <functional>

namespace Engine {
class Text;
}

// Components of a few lines, each for one scene in which one thing is tried out.
namespace Dev {

// Moves the loading window's bar when FillRate is changed.
class TestLoadingController final : public Engine::Component {
public:
    float FillRate = 0;

protected:
    void FrameStep() override;

private:
    float _prevFillRate = 0;
};

// Shows that a scene loaded beside another keeps its references.
class TestOtherScene final : public Engine::Component {
public:
    Engine::Ref<Engine::Text> test2;

protected:
    void Started() override;
};

// Shows whether a text that is linked and one that is searched for say the same.
class TestSmartFont final : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> _searchObj;
    Engine::Ref<Engine::Text> _linkedTextObj;

protected:
    void Started() override;
};

// Places to hang an experiment on a battle; the game calls none of them.
class TestModule final : public Foundation::SingletonComponent<TestModule> {
public:
    int TestSkillId = 10005;
    std::function<bool(int skillId)> OnPressSkill;
    std::function<void(glm::vec3 direction, float speed)> OnGoActor;
    std::function<void(int64_t playerId)> OnTurnEnd;

protected:
    void Init() override {}
};

// These two only mark their scenes.
class TestIntroController final : public Engine::Component {};
class ToolTipTest final : public Engine::Component {};

}
