#pragma once

#include "battle/mission/overlay/NpcTypes.h"
#include "engine/base/Signal.h"
#include "foundation/core/WaitObjects.h"
#include "foundation/events/EventComponent.h"

#include <glm/vec3.hpp>

namespace Engine {
class Picture;
class Text;
}
namespace UI2 {
class ButtonController;
class UIButton;
}

namespace Battle {

class TutorialMessageNpcMessage;
class TutorialMessageSelectSkill;

// The teaching layer over the battle: dialogue, bubbles, marks and pointing hands. Conditions drive it, with
// texts that are translated already. While a message with a task is pending, a blank keeps touches from the
// battle. It ends with the battle's result, and its tasks with it.
class TutorialMessage final : public Events::EventComponent {
public:
    enum class PopupType {
        MonsterShot,
        ComboAction,
        PickShot,
        SummonerShield,
        SummonerStun,
        MonsterAndSummoner,
        SkillAndMana,
        SkillAction,
    };
    using Task = std::shared_ptr<Foundation::WaitForTask>;
    using Panel = Engine::Ref<Engine::SceneObject>;
    using Target = Engine::Ref<Engine::SceneObject>;

    // Made at the first call of a battle.
    static Engine::Ref<TutorialMessage> Instance();
    // None where Instance would make one: for whoever only takes something away.
    static Engine::Ref<TutorialMessage> Current();

    // Messages to wait for (TutorialMessage.cpp)

    Task OnShow(Panel target, float time, bool isRealTime);
    Task OnShowButtonNextMessage(Panel panel); // until the next touch
    // Until it is tapped, or its time is up.
    Task OnShowNpcMessage(const std::string& message, Common::Types::SpeakerNpcType speakerType,
                          Common::Types::NpcFaceType faceType,
                          Common::Types::NpcMessageAnimationType animationType, float time,
                          bool blackBackground, bool isLeft, bool isContinue);
    Task OnShowNpcMessage(const std::string& message, float time); // by whoever spoke last
    Task OnShowDirectionMessage(const std::string& message);
    Task OnShowPopupMessage(PopupType type);
    Task OnShowRageModePopup(bool isMyTeam, const std::string& message);
    Task OnShowSummonerActionPopup(bool isMyTeam, const std::string& message);
    // Unless it is `touchHidable`, nothing ends its task.
    Task OnMonsterDeadDamage(int maxHp, int currentHp, int damage, bool touchHidable);
    // Takes a pending message away as a tap would. One that has ended, or none, is fine.
    void Withdraw(const Task& task);
    void OnHide(); // ends the pending tasks, and hides nothing
    void OnClose();

    // Prompts that stay until they are hidden (TutorialMessagePrompts.cpp)

    void OnShowSummonerSpeechBubbleMessage(bool isMyTeam, const std::string& message);
    void OnShowMonsterSpeechBubbleMessage(Target target, const std::string& message);
    void OnShowPickShotSpeechBubble(Target target, const std::string& message);
    void OnHideSpeechBubbleMessage();
    // The offset is on the screen.
    void OnShowMonsterSelectHand(Target target, glm::vec3 offset = {});
    void OnHideMonsterSelectHand();
    void OnShowPickMonster(Target target);
    void OnHidePickMonster();
    void OnShowPopMessage(glm::vec3 worldPoint, const std::string& message);
    void OnHidePopMessage();
    void OnShowDescMessage(const std::string& message, glm::vec3 worldPoint);
    void OnHideDescMessage();
    void OnShowFixedDescMessage(const std::string& message);
    void OnHideFixedDescMessage();
    void OnShowTitleMessage(const std::string& message);
    void OnShowRevivePopup(bool isMyTeam, const std::string& message);
    void OnHideRevivePopup();
    void OnShowStunMessage();
    void SetEnableSummonerSkillMessage(bool enable);
    // Over icon `index` of the `count` on the skill bar.
    void SetEnableSkillMessage(bool enable, int index, int count);
    void OnShowSelectSkill(int index, bool force);
    void OnHideSelectSkill();
    void OnShowHintButton();
    void OnHideHintButton();
    void OnShowHintButtonHand();
    void OnHideHintButtonHand();
    Engine::Ref<UI2::UIButton> GetHintButton() const { return _hintButton; }

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void LateStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(TutorialMessage)

    struct Pending {
        Task Done;
        Panel Shown;
        bool AwaitsTouch = false; // of the blank
    };
    struct Follower {
        Panel Shown;
        Target Followed;
        glm::vec3 Offset;
    };

    Task AddPending(Panel panel, bool awaitsTouch);
    void NextStep(Panel sender, const Task& task);
    Engine::Routine DelayHide(Panel target, Task task, float time, bool isRealTime);
    Engine::Routine DelayHideNpcMessag();
    Task AwaitNpcLine(float time);
    void OnTutorialJoystick();
    void OnInputPress();
    void OnStartChangeTurnAnim();
    void OnFinishChangeTurnAnim();

    void ShowBubble(Engine::Ref<Engine::Text> bubble, std::string text);
    void Follow(Panel panel, Target target, glm::vec3 offset = {});
    void UpdatePositionByCamera(const Follower& follower) const;
    void PlaceAt(Panel panel, glm::vec3 worldPoint, glm::vec3 offset = {}) const;
    static Engine::Routine ShowFor(Panel panel, float duration);

    Engine::Ref<UI2::ButtonController> _blank;
    Engine::Ref<Engine::Text> _directionTextField, _popupTitleTextField, _popupTextField;
    Engine::Ref<Engine::Picture> _popupImage;
    Engine::Ref<Engine::Text> _mySpeechBubble, _enemySpeechBubble, _monsterSpeechBubble; // in their bubbles
    Engine::Ref<TutorialMessageNpcMessage> _npcMessage;
    Engine::Ref<TutorialMessageSelectSkill> _selectSkill;
    Panel _directionMessage, _popupMessage, _speechBubbleMessage, _pickMark, _monsterSelectHand;
    Panel _monsterDeadGauge, _monsterGaugeDelta;
    Panel _myDeadMonsterMessage, _enemyDeadMonsterMessage, _myRangeModeMessage, _enemyRangeModeMessage;
    Panel _summonerSkillMessage, _skillMessageBase, _skillIconPanelRect, _skillMessageRect,
        _skillMessageImageRect;
    Panel _popMessgaeMessage, _stunMessage, _joystickmessage, _desMessage, _fixedDesMessage, _titleMessage;
    Engine::Ref<UI2::UIButton> _hintButton;
    Panel _hintButtonHand;
    float _skillIconSpace = 30;
    float _skillIconWidth = 100;

    bool isShowNpcMessage = false; // the panel was up already when the current line came
    int _skillTutorialIndex = 0;
    std::vector<Pending> _tasks; // oldest first
    std::vector<Follower> _followers;
};

}
