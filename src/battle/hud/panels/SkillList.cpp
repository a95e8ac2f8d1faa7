/*
 * Fills a side's bar with skill icons and keeps them in step with the battle's events. In a replay
 * the skills come from the recorded deck in OnInitRoom; otherwise OnInitSkill brings them one by
 * one, and both end in OnSetSkill. A press goes out through InGameController, and the choice
 * changes here when OnToggleSkillResult comes back. The list of chosen ids gives the icons their
 * numbers, and the current mana gives them their colour and usable mark. Icons are reused by place
 * and hidden when empty, so lookups by skill skip the hidden ones.
 */
#include "battle/hud/panels/SkillList.h"

#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "battle/hud/panels/SkillCosts.h"
#include "battle/hud/panels/SkillIcon.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/tooltips/SkillTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Canvas.h"
#include "foundation/core/Debug.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/service/models/ReplayModels.h"
#include "services/Replaying.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Hud::SkillList, (Hud::SideComponent), (_skillIcon, _space, _replaySpace), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using Common::StaticData::SoundInfo;
using Skill::Helper::FindRecord;
using UI2::CreateFromAsset;

const EventHandlers& SkillList::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&SkillList::OnInitRoom>(EventAttributeType::OnInitRoom),
        Handler<&SkillList::OnInitSkill>(EventAttributeType::OnInitSkill),
        Handler<&SkillList::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&SkillList::OnClearSkillList>(EventAttributeType::OnClearSkillList),
        Handler<&SkillList::OnShot>(EventAttributeType::OnShot),
        Handler<&SkillList::OnToggleSkillResult>(EventAttributeType::OnToggleSkillResult),
        Handler<&SkillList::OnSkillCoolTimeChange>(EventAttributeType::OnSkillCoolTimeChange),
        Handler<&SkillList::OnChangeMp>(EventAttributeType::OnChangeMp),
        Handler<&SkillList::OnFinishChangeTurnAnim>(EventAttributeType::OnFinishChangeTurnAnim),
        Handler<&SkillList::OnInstantSkillActive>(EventAttributeType::OnInstantSkillActive),
        Handler<&SkillList::OnShowSkillTutorial>(EventAttributeType::OnShowSkillTutorial),
    };
    return handlers;
}

void SkillList::OnClick(int skillId) {
    InGameController::Instance()->OnPressActiveSkill(skillId);
}

void SkillList::OnInitRoom() {
    // Stages fill the bar anew in mid-battle: its icons stay, with their cool-down and the lesson's hand.
    for (const auto& [place, icon] : _skillIcons)
        icon->OnSetInfo(nullptr, 0, 0);
    // Without a recorded user the places stay hidden until OnInitSkill fills them.
    const Lobby::UserModel* user = Viewer::ReplayUser(Team());
    if (user == nullptr)
        return;
    // Counts deck entries that are not a summoner's. OnSetSkill may still refuse the empty-slot
    // skill, which skips a number but makes no icon for it.
    int count = 0;
    for (const auto& card : user->Deck)
        if (const auto skill = FindRecord(card.Id); skill && skill->OwnerActorId == 0) {
            Debug::LogFormat("{0} : skillId {1}", Engine::EnumName(Team()), card.Id);
            OnSetSkill(count++, card.Id, card.Level, skill->CoolTimeTurn);
        }
    for (const auto& [place, icon] : _skillIcons)
        icon->TurnOff();
}

void SkillList::OnInitSkill(const OnInitSkillParam& skill) {
    // The deck has filled the bar already in a replay.
    if (App::IsReplaying())
        return;
    OnSetSkill(skill.Info.Index, skill.Info.Id, skill.Info.Level, skill.Info.CoolTime);
    // The icons hold their look until OnChangeTurn releases them.
    for (const auto& [place, icon] : _skillIcons)
        icon->CheckDisabled = true;
}

void SkillList::OnSetSkill(int place, int id, int level, int coolTime) {
    const auto skill = FindRecord(id);
    const int emptySlot = Tables().GameLogicInfo()->Numerics->EmptySlotSkillId;
    // This must stand before the map is touched: the lookup below inserts a null entry for a new
    // place, and the loops over the map use every entry unchecked.
    if (!skill || skill->OwnerActorId != 0 || id == emptySlot)
        return;
    // A reference into the map, so the clone is stored by assigning to it. The new entry is
    // already counted when LayOut works out the width.
    Ref<SkillIcon>& icon = _skillIcons[place];
    if (!icon) {
        icon = Clone(&_skillIcon->Owner(), &Owner())->Get<SkillIcon>();
        LayOut();
    }
    icon->Owner().SetName("Skill" + std::to_string(id));
    icon->OnSetInfo(skill, level, coolTime);
    icon->ClickAction = {this, &SkillList::OnClick};
    icon->LongTouchAction = {this, &SkillList::OnShowTooltip};
}

void SkillList::OnShowTooltip(int skillId) {
    const Ref<SkillIcon> icon = IconOf(skillId);
    if (!icon)
        return;
    const auto tooltip = UI2::SkillTooltip::Instance();
    tooltip->FloatOnTop();
    tooltip->OnShowLevelInfo(skillId, icon->Level());
}

void SkillList::LayOut() {
    const auto gap = static_cast<float>(App::IsReplaying() ? _replaySpace : _space);
    const float step = _skillIcon->Owner().Transform.Size().x + gap;
    // Centres the row, with one gap fewer than icons. For a bar 1000 wide and three icons of 100
    // with gaps of 30, the step is 130, the row takes 360, and the icons start at 320, 450 and
    // 580.
    float x = (Owner().Transform.Size().x - (step * static_cast<float>(_skillIcons.size()) - gap)) / 2;
    for (const auto& [place, icon] : _skillIcons) {
        icon->Owner().Transform.SetAnchoredPosition({x, 0});
        x += step;
    }
}

Ref<SkillIcon> SkillList::IconOf(int skillId) const {
    // An emptied place keeps its icon with id 0, so hidden ones are passed over. The result is
    // null when the skill has no icon here, as with a summoner's.
    for (const auto& [place, icon] : _skillIcons)
        if (icon->Owner().IsShown() && icon->SkillId() == skillId)
            return icon;
    return nullptr;
}

void SkillList::Repaint() {
    // Measures against the whole mana, without taking off what the chosen skills will cost.
    for (const auto& [place, icon] : _skillIcons)
        icon->OnCheckDisable(_currentMp);
}

void SkillList::OnSetOrder() {
    for (const auto& [place, icon] : _skillIcons)
        icon->OnSelect(SkillIcon::OrderAmong(_toggleSkillIds, icon->SkillId()));
}

void SkillList::OnChangeTurn(const OnChangeTurnParam& turn) {
    _isMyTurn = turn.Team == Team();
    OnClearSkillList();
    for (const auto& [place, icon] : _skillIcons)
        icon->OnChangeTurn(_isMyTurn);
}

void SkillList::OnClearSkillList() {
    // This has to run before OnSetOrder, which hides the very frame that IsSelect reads.
    for (const auto& [place, icon] : _skillIcons)
        if (icon->IsSelect()) // a turn that runs out has no shot that would put them back
            Canvas::RemoveLayer(icon->Owner());
    _toggleSkillIds.clear();
    OnSetOrder();
}

void SkillList::OnShot() {
    for (const auto& [place, icon] : _skillIcons)
        icon->OnShot();
}

void SkillList::OnToggleSkillResult(const OnToggleSkillResultParam& toggle) {
    if (!_isMyTurn)
        return;
    // Replaced by the battle's list even when the press was refused; the refusal just brings no
    // sound and no redraw.
    _toggleSkillIds = toggle.ToggledSkillIds;
    if (toggle.Result == ToggleSkillResult::Not_Enough_Mana)
        return;
    // None for the summoner's, which still counts below.
    const Ref<SkillIcon> pressed = IconOf(toggle.SkillId);
    if (pressed && toggle.Result == ToggleSkillResult::Select) {
        PlaySound(&SoundInfo::SkillActiveButtonSfxPath);
        Canvas::AddLayer(pressed->Owner(), SkillIcon::ChosenOrder);
    } else if (pressed && toggle.Result == ToggleSkillResult::Deselect) {
        PlaySound(&SoundInfo::SkillInactiveButtonSfxPath);
        Canvas::RemoveLayer(pressed->Owner());
    }
    // Must come before the loop below, which tells chosen icons from the others by the frame set
    // here.
    OnSetOrder();
    // With 8 mana and chosen skills for 3 and 2, 3 is left: another skill for 3 keeps its mark and
    // one for 4 loses it. The grey colouring stays as it was.
    const int left = _currentMp - CostOf(_toggleSkillIds);
    for (const auto& [place, icon] : _skillIcons)
        if (!icon->IsSelect())
            icon->UpdateUsableMark(left);
}

void SkillList::OnSkillCoolTimeChange(const OnSkillCoolTimeChangeParam& cooling) {
    // Both sides may hold the same skill, so the id alone doesn't settle whose cool-down this is.
    if (const Ref<SkillIcon> icon = IconOf(cooling.SkillId); icon && cooling.Team == Team()) {
        icon->OnSetCoolTimeTurn(cooling.CoolTime);
        // After the fill is set, because the usable mark depends on it.
        icon->OnCheckDisable(_currentMp);
    }
}

void SkillList::OnChangeMp(const OnChangeMpParam& mana) {
    if (mana.Team != Team())
        return;
    // Stored at once, even where the redraw waits. Outside missions, changes for other reasons are
    // usually painted when the turn's banner has finished.
    _currentMp = mana.Mp;
    if (Viewer::MatchType() == ArenaMatchType::Mission || mana.Reason == ChangeMpReason::ActiveSkillReward)
        Repaint();
}

void SkillList::OnFinishChangeTurnAnim(const OnFinishChangeTurnAnimParam& banner) {
    if (banner.teamType != Team())
        return;
    if (App::IsReplaying())
        for (const auto& [place, icon] : _skillIcons)
            icon->CheckDisabled = false;
    Repaint();
}

void SkillList::OnInstantSkillActive(const OnInstantSkillActiveParam& cast) {
    // The other side's casts are followed in a Single match alone.
    if (!cast.IsMyTeam && Viewer::MatchType() != ArenaMatchType::Single)
        return;
    // The skills behind it move up: after 5 is cast from {5, 8, 9}, skill 8 becomes number 1.
    std::erase(_toggleSkillIds, cast.SkillId);
    // Takes the same way as a deselection, for the sound, the layer and the numbers. Outside this
    // side's turn that call returns at once.
    OnToggleSkillResult({cast.SkillId, ToggleSkillResult::Deselect, _toggleSkillIds});
    // True for the blue bar on the viewer's own cast and for the other bar on the opponent's. The
    // cost comes off right away, and the next OnChangeMp replaces the figure with the battle's
    // own.
    if (cast.IsMyTeam == IsBlue()) {
        _currentMp -= CostOf(cast.SkillId);
        Repaint();
    }
}

void SkillList::OnShowSkillTutorial(const OnShowSkillTutorialParam& pointer) {
    constexpr int aboveTutorial = 999;
    const auto found = _skillIcons.find(pointer.Index);
    if (found == _skillIcons.end())
        return;
    SceneObject& icon = found->second->Owner();
    // The old hand goes first, so that showing the pointer twice doesn't leave two of them.
    SceneObject::Destroy(icon.Find("Hand"));
    if (!pointer.IsShow)
        return Canvas::RemoveLayer(icon);
    if (const Ref<SceneObject> hand = CreateFromAsset("ui2/common:Hand", &icon)) {
        // The name is what the search above finds next time.
        hand->SetName("Hand");
        hand->Transform.SetLocalPosition({135, -30, 0}); // its tip on the edge, and the icon in sight
        Canvas::RemoveLayer(*hand);
    }
    // Far above ChosenOrder, so the icon stands out over the tutorial as well.
    Canvas::AddLayer(icon, aboveTutorial);
}

}
