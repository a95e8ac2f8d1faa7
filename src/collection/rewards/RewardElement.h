#pragma once

#include "engine/base/Action.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <string>

namespace Common::StaticData::Mission {
struct MissionRewardInfo;
}

namespace Engine {
class FadeGroup;
class ParticleSystem;
class Picture;
class Text;
struct Sprite;
}

namespace UI2 {

class IconTextFieldSort;
class ImageHolder;
class ObjectHolder;

// One cell of rewards: an amount, a cube or a card. It shows what it has widgets for; any may be absent.
// Templates: "ui2/common:RewardAmount" (amounts and cubes) and "ui2/common:RewardCard".
class RewardElement : public Engine::Component {
public:
    enum class RewardType { Jewel, Gold, Elo, CubePiece, TimeElixir };

    // The sprites of the lobby's atlas and the colour by which an amount is known. Elo has none.
    struct Currency {
        const char* Icon = nullptr;
        const char* SmallIcon = nullptr;
        Engine::Colour Colour = Engine::Colour::Black;
    };
    static Currency CurrencyOf(RewardType type);

    // Amounts.
    void Visible(bool value);
    void OnSetData(RewardType type, int count);
    void OnSetEloData(int count);
    void OnSetCubePice(int count);
    // Only the most important part of it.
    void OnSetMissionReward(const Common::StaticData::Mission::MissionRewardInfo& info);

    // Cubes. Level 99 is the player's own; a fixed cube looks like the cube that it opens as.
    void SetCubeData(Common::Types::ConsumeGrade grade, int level, int fixedcubeId);
    void SetCubeData(int fixedcubeId, int groupLeagueTier);
    // "x2"; nothing for a single one.
    void OnSetCubeCount(int count);

    // Cards.
    void OnSetCardData(int cardId);
    void OnSetGrade(Common::Types::MonsterGrade grade, bool isSkill);
    void OnSetEnableCount(int enableCount);
    void OnSetOverCountGroupAlpha(float value);
    void OnSetOverCount(int gold, int overCount);

    void OnComplete(bool isComplete);
    void OnSetRewardCount(int count, const std::string& prefix);
    void OnSetRewardCount(std::string text);
    void OnSetRewardCountColor(const Engine::Colour& color);
    // The one thing that a tap does; none for nothing. Needs a ButtonController beside it.
    void SetTap(Engine::Action<> action);

    Engine::Ref<Engine::SceneObject> Parent() const { return _parent; }
    Engine::Ref<Engine::FadeGroup> OverCountGroup() const { return _overCountGroup; }

protected:
    void SetIcon(std::shared_ptr<const Engine::Sprite> sprite);

    Engine::Ref<Engine::SceneObject> _parent; // what is scaled
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Picture> _cubeBadge; // the clan war's tier
    Engine::Ref<Engine::Picture> _groupLeagueBadge;
    Engine::Ref<IconTextFieldSort> _count;
    Engine::Ref<Engine::Text> _countText;
    Engine::Ref<Engine::SceneObject> _complete;
    Engine::Ref<Engine::Text> _rewardCount; // of cards and cubes
    Engine::Ref<ImageHolder> _iconImageHolder;
    Engine::Ref<ObjectHolder> _iconObjectHolder; // the stacked cards
    Engine::Ref<Engine::Picture> _gradeBackground;
    Engine::Ref<Engine::Text> _gradeText;
    Engine::Ref<ImageHolder> _gradeImageHolder;
    Engine::Ref<Engine::ParticleSystem> _gradeEffect;
    Engine::Ref<Engine::FadeGroup> _overCountGroup;
    Engine::Ref<Engine::Text> _goldField;
    Engine::Ref<Engine::Text> _overCountField;

private:
    DESCRIBED_FIELDS(RewardElement)

    void ShowBare();
    void OnSetCubeData(int level);
    void SetAmount(const std::string& text, const Engine::Colour& colour, const char* smallIcon = nullptr);

    glm::vec3 _originIconScale{0};
};

}
