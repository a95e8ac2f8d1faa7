/*
 * Holds what the bar must remember between events: one icon for each place, the chosen skills,
 * whose turn it is and the mana last reported. The handlers are private and reached through the
 * table from GetEventHandlers, while the icons call back through OnClick and OnShowTooltip.
 * OnSetSkill adds or refills a place; Repaint and OnSetOrder then derive the look from the stored
 * state.
 */
#pragma once

#include "battle/hud/screen/SideComponent.h"

#include <map>
#include <vector>

namespace Events {
struct OnChangeMpParam;
struct OnChangeTurnParam;
struct OnFinishChangeTurnAnimParam;
struct OnInitSkillParam;
struct OnInstantSkillActiveParam;
struct OnShowSkillTutorialParam;
struct OnSkillCoolTimeChangeParam;
struct OnToggleSkillResultParam;
}

namespace Hud {

class SkillIcon;

// The bar of a side's skills. It decides nothing: a press goes to the battle, and the bar shows the answer.
class SkillList final : public SideComponent {
public:
    void OnClick(int skillId);
    void OnShowTooltip(int skillId);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(SkillList)

    void OnInitRoom();
    void OnInitSkill(const Events::OnInitSkillParam& skill);
    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnClearSkillList();
    void OnShot();
    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle);
    void OnSkillCoolTimeChange(const Events::OnSkillCoolTimeChangeParam& cooling);
    void OnChangeMp(const Events::OnChangeMpParam& mana);
    void OnFinishChangeTurnAnim(const Events::OnFinishChangeTurnAnimParam& banner);
    void OnInstantSkillActive(const Events::OnInstantSkillActiveParam& cast);
    void OnShowSkillTutorial(const Events::OnShowSkillTutorialParam& pointer);

    void OnSetSkill(int place, int id, int level, int coolTime);
    void LayOut();
    // Null unless a visible icon carries that skill.
    Engine::Ref<SkillIcon> IconOf(int skillId) const;
    void Repaint();
    void OnSetOrder();

    Engine::Ref<SkillIcon> _skillIcon; // copied for each place
    int _space = 30;
    int _replaySpace = 10;

    // Sorted by key, which gives LayOut its order from left to right. Entries stay for the life of
    // the bar.
    std::map<int, Engine::Ref<SkillIcon>> _skillIcons; // by place
    std::vector<int> _toggleSkillIds;                  // in the order of choosing
    bool _isMyTurn = false;
    // Before the chosen skills are paid for; their cost is taken off where it is needed.
    int _currentMp = 0;
};

}
