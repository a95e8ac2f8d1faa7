/*
 * Declares the view of one expedition on the map, the record it is filled with and the component
 * that animates it. The owner passes a record to SetData, sets the click actions and OnDone, and
 * calls UpdateTimer as time passes. The record's times decide the state, while direction and
 * selection come from outside. Before the first SetData the getters fall back to not running,
 * grade -1 and position 0.
 */
#pragma once

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "engine/scene/SceneObject.h"
#include "foundation/shared/Types.h"
#include "foundation/util/TimeUtility.h"

#include <optional>

namespace Engine {
class Animator;
class Button;
class Picture;
struct Sprite;
class Text;
}

namespace UI2 {
class Badge;
class IndexedComponent;
}

namespace UI2::Lobby::Expedition {

class ExpeditionPointViewAnimation;

// One expedition on the map: what it brings, how long it takes, and its start button while it is selected.
class ExpeditionPointView final : public Engine::Component {
public:
    // The names of these values and of Direction's go into the animation key, so renaming one
    // changes what is asked of the animator.
    enum class State { None = -1, Ready, Running, Done };
    // SetData uses the number as an index into the _rewardTypes widgets: Jewel picks 2. A value
    // inserted in the middle shifts those after it.
    enum class RewardType { Monster, Gold, Jewel, TimeElixir, CubePiece };
    enum class Direction { Center, Left, Right }; // on the map, or parked at an edge

    struct Data {
        std::string RunningHoursFormat;
        int RunningHours = 0;
        // IsRunning looks at this field alone; EndAt counts only once it is set.
        Engine::DateTime RunningAt = Engine::DateTime::UnixEpoch; // until it starts
        Engine::DateTime EndAt;
        // Measured from the middle of the map, as the out-of-screen test compares x with half the
        // viewport's width.
        glm::vec2 Position{0};
        std::shared_ptr<const Engine::Sprite> RewardIcon;
        bool IsRandomMonster = false;
        ExpeditionPointView::RewardType RewardType = ExpeditionPointView::RewardType::Gold;
        int MinRewardCount = 0;
        int MaxRewardCount = 0;
        ::Common::Types::MonsterGrade MonsterGrade{};
    };

    // Runs from UpdateTimer, not from SetData, and is empty afterwards, so a point that is given
    // another expedition needs a new handler.
    Engine::Action<> OnDone; // once, when its time runs out

    void SetData(Data data);
    void Select(bool isSelected);
    void SetState(State state);
    void SetDirection(Direction direction);
    void UpdateTimer();
    void SetActiveBadge(bool isActive);
    // Each takes the place of the one before.
    void SetOnClick(Engine::Action<> action);
    void SetOnClickStart(Engine::Action<> action);

    bool IsSelected() const { return _isSelected; }
    bool IsRunning() const { return _data && Foundation::DateTimeHelper::IsSet(_data->RunningAt); } // or done
    int Grade() const { return _data ? int(_data->MonsterGrade) : -1; }
    glm::vec2 Position() const { return _data ? _data->Position : glm::vec2(0); }
    Engine::Ref<Engine::SceneObject> HandBase() const { return _handBase; }

private:
    DESCRIBED_FIELDS(ExpeditionPointView)

    void SetStateByData();
    void SetReward();
    void SetAnimation();

    std::vector<Engine::Ref<IndexedComponent>> _selections;
    std::vector<Engine::Ref<IndexedComponent>> _grades;
    std::vector<Engine::Ref<IndexedComponent>> _rewardTypes;
    Engine::Ref<Engine::Picture> _rewardIcon;
    Engine::Ref<Engine::Picture> _monsterIcon;
    Engine::Ref<Engine::SceneObject> _randomMonsterIconObj;
    Engine::Ref<Engine::Text> _hoursText;
    Engine::Ref<Engine::Text> _timerText;
    Engine::Ref<Engine::Text> _rangeText;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Button> _startButton;
    Engine::Ref<ExpeditionPointViewAnimation> _animation;
    Engine::Ref<Engine::SceneObject> _handBase;
    Engine::Ref<Badge> _badge;

    bool _isSelected = false;
    // SetStateByData never leads back to None. Until the first state is set, a change of direction
    // plays a key such as "Left_None".
    State _state = State::None;
    Direction _direction = Direction::Center;
    // Kept whole, because the timer and the out-of-screen test go on reading the times and the
    // position after SetData.
    std::optional<Data> _data;
};

// Plays the animator's state for a point: "Left_Running".
class ExpeditionPointViewAnimation final : public Engine::Component {
public:
    void Play(ExpeditionPointView::State state, ExpeditionPointView::Direction direction);

private:
    DESCRIBED_FIELDS(ExpeditionPointViewAnimation)

    Engine::Ref<Engine::Animator> _animator;
    // Empty at first, which no real key is, so the first Play goes through.
    std::string _prevKey;
};

}
