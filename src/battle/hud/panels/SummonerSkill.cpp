/*
 * Drives the portrait button of a summoner's own skill through battle events. The init events
 * supply the summoner's picture and a skill, which DoInitSkill accepts or ignores; turn, cooldown,
 * cast and mana events then update a few fields, and CheckUsable turns those into the visible
 * state. A press goes to InGameController, and the portrait marks itself chosen when the toggle
 * result comes back. On the opposing side of a live match the panel stays in display mode, where
 * the handlers for cooldown, toggling and casting return at once.
 */
#include "battle/hud/panels/SummonerSkill.h"

#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "battle/hud/panels/ManaContainer.h"
#include "battle/hud/panels/SkillCosts.h"
#include "battle/hud/panels/SkillIcon.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/tooltips/SkillTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/service/models/ReplayModels.h"
#include "services/LoadAllSprite.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "ui/buttons/ButtonController.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::SummonerSkill, (Hud::SideComponent),
                   (_icon, _order, _orderText, _usableMark, _turn, _coolDownIcon, _manaContainer), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using Skill::Helper::FindRecord;

const EventHandlers& SummonerSkill::GetEventHandlers() const {
    // Built on the first call and shared by all instances, since the entries name member functions
    // and not objects.
    static const EventHandlers handlers = {
        Handler<&SummonerSkill::OnInitActor>(EventAttributeType::OnInitActor),
        Handler<&SummonerSkill::OnInitRoom>(EventAttributeType::OnInitRoom),
        Handler<&SummonerSkill::OnInitSkill>(EventAttributeType::OnInitSkill),
        Handler<&SummonerSkill::OnInitEnemySkills>(EventAttributeType::OnInitEnemySkills),
        Handler<&SummonerSkill::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&SummonerSkill::OnFinishChangeTurnAnim>(EventAttributeType::OnFinishChangeTurnAnim),
        Handler<&SummonerSkill::OnSkillCoolTimeChange>(EventAttributeType::OnSkillCoolTimeChange),
        Handler<&SummonerSkill::OnToggleSkillResult>(EventAttributeType::OnToggleSkillResult),
        Handler<&SummonerSkill::OnInstantSkillActive>(EventAttributeType::OnInstantSkillActive),
        Handler<&SummonerSkill::OnShot>(EventAttributeType::OnShot),
        Handler<&SummonerSkill::OnChangeMp>(EventAttributeType::OnChangeMp),
    };
    return handlers;
}

void SummonerSkill::Created() {
    SideComponent::Created();
    // The cost stays hidden until DoInitSkill accepts a skill, so a summoner without one shows no
    // empty badge.
    Show(_manaContainer, false);
    const auto button = Get<UI2::ButtonController>();
    if (!button)
        return;
    // Pressing is wired up on the blue side alone, while a long touch opens the tooltip on both.
    if (IsBlue())
        button->OnButtonClick.Add({this, &SummonerSkill::ClickAction});
    button->OnLongTouch.Add({this, &SummonerSkill::LongTouchAction});
}

void SummonerSkill::LongTouchAction() {
    if (_skillInfo)
        UI2::SkillTooltip::Instance()->OnShowLevelInfo(_skillInfo->Id, _skillLevel);
}

void SummonerSkill::ClickAction() {
    if (_skillInfo)
        InGameController::Instance()->OnPressActiveSkill(_skillInfo->Id);
}

void SummonerSkill::OnInitActor(const OnInitActorParam& actor) {
    if (actor.Info->ActorInfo->Type != ActorType::Summoner)
        return;
    // Kept by team and for both teams, because Team() can't be relied on before OnInitRoom. If the
    // room is already set up the picture is drawn now, otherwise OnInitRoom draws it.
    _summonerIds[actor.Info->Team] = actor.Info->Id;
    if (_isOnInitRoom)
        ShowSummoner();
}

void SummonerSkill::OnInitRoom(const OnInitRoomParam& room) {
    _isOnInitRoom = true;
    ShowSummoner();
    // A replay brings the whole deck, so the summoner's skill is picked out as the first card
    // whose record has an owner. OnInitSkill and OnInitEnemySkills stand aside during a replay.
    if (const Lobby::UserModel* user = Viewer::ReplayUser(Team())) {
        const auto own = std::ranges::find_if(user->Deck, [](const auto& card) {
            const auto skill = FindRecord(card.Id);
            return skill && skill->OwnerActorId != 0;
        });
        if (own != user->Deck.end())
            DoInitSkill(own->Id, own->Level);
    }
    // The room's mana figure is applied to the viewer's own team only; the other side keeps 0
    // until an OnChangeMp for its team.
    if (Team() == Viewer::MyTeam()) {
        _currentMp = room.SummonerCurrentMp;
        CheckUsable();
    }
}

void SummonerSkill::ShowSummoner() {
    const auto found = _summonerIds.find(Team());
    if (found == _summonerIds.end())
        return;
    const auto summoner = Tables().ActorInfos()[found->second];
    _icon->SetSprite(LoadAllSprite::Instance().GetCardAtlas(summoner->SpriteName));
}

void SummonerSkill::OnInitSkill(const OnInitSkillParam& skill) {
    if (IsBlue() && !App::IsReplaying())
        DoInitSkill(skill.Info.Id, skill.Info.Level);
}

void SummonerSkill::OnInitEnemySkills(const OnInitEnemySkillParam& skills) {
    // The whole list is passed on, and DoInitSkill drops what isn't a summoner's skill. Should
    // several qualify, the last one stays.
    if (!IsBlue() && !App::IsReplaying())
        for (const OnInitSkillParam::SkillInfo& skill : skills.skillInfos)
            DoInitSkill(skill.Id, skill.Level);
}

void SummonerSkill::DoInitSkill(int id, int level) {
    const auto skill = FindRecord(id);
    // Ordinary skills have no owning actor and are ignored here, so callers may pass in any skill
    // id.
    if (!skill || skill->OwnerActorId == 0)
        return;
    _skillInfo = skill;
    _skillLevel = level;
    // Set only once _skillInfo is filled. Handlers that have checked for display mode may
    // therefore use _skillInfo without a null check.
    _isDisplayMode = !IsBlue() && !App::IsReplaying();
    Show(_manaContainer, true);
    _manaContainer->SetText(std::to_string(skill->UsingCost));
}

void SummonerSkill::CheckUsable() {
    if (!_skillInfo || _isDisplayMode)
        return;
    const bool isAffordable = _currentMp >= _skillInfo->UsingCost;
    // All four conditions must hold for the mark, but the portrait greys for lack of mana alone.
    // With a cost of 3, mana of 5 and one turn of cooldown left, the portrait keeps its colours
    // while the mark is hidden.
    const bool isUsable = isAffordable && _currentCool == 0 && _turnChangeAnimDone && _isMyTurn;
    Show(_usableMark, isUsable);
    _manaContainer->SetUsable(isUsable);
    LoadAllSprite::Instance().SetGrayAtlas(_icon, !isAffordable);
}

void SummonerSkill::Select(bool isSelected) {
    Show(_order, isSelected);
    // The chosen portrait gets a canvas layer of its own, which is taken away again when the
    // choice ends.
    if (isSelected)
        Canvas::AddLayer(Owner(), SkillIcon::ChosenOrder);
    else
        Canvas::RemoveLayer(Owner());
}

void SummonerSkill::OnChangeTurn(const OnChangeTurnParam& turn) {
    // Holds CheckUsable back until the turn banner has finished, so mana or cooldown news arriving
    // meanwhile can't light the mark early.
    _turnChangeAnimDone = false;
    _isMyTurn = turn.Team == Team();
    Select(false); // a choice ends with its turn
    if (!_isMyTurn)
        Show(_usableMark, false);
}

void SummonerSkill::OnFinishChangeTurnAnim(const OnFinishChangeTurnAnimParam& banner) {
    // Recorded for either team's banner, though only the side whose turn was announced needs
    // repainting.
    _turnChangeAnimDone = true;
    if (banner.teamType == Team())
        CheckUsable();
}

void SummonerSkill::OnSkillCoolTimeChange(const OnSkillCoolTimeChangeParam& cooling) {
    // The display mode test has to come first, as _skillInfo may still be null while it holds.
    if (_isDisplayMode || cooling.Team != Team() || cooling.SkillId != _skillInfo->Id)
        return;
    Select(false);
    Show(_turn, cooling.CoolTime > 0);
    SetLabel(LabelOf(_turn, "TurnText"), cooling.CoolTime);
    _coolDownIcon->SetFillAmount(ShareOf(cooling.CoolTime, _skillInfo->CoolTimeTurn));
    // Must be stored before CheckUsable, which reads it: a skill that has just reached 0 can then
    // be marked usable at once.
    _currentCool = cooling.CoolTime;
    CheckUsable();
}

void SummonerSkill::OnToggleSkillResult(const OnToggleSkillResultParam& toggle) {
    if (_isDisplayMode || !_isMyTurn)
        return;
    // Updated for toggles of other skills too, since dropping an earlier choice can move this one
    // up, say from 2 to 1. An order of 0 leaves the label as it was.
    if (const int order = SkillIcon::OrderAmong(toggle.ToggledSkillIds, _skillInfo->Id))
        SetLabel(_orderText, order);
    // Other results, such as a refusal, leave the selection alone.
    const bool changes =
        toggle.Result == ToggleSkillResult::Select || toggle.Result == ToggleSkillResult::Deselect;
    if (changes && toggle.SkillId == _skillInfo->Id)
        Select(toggle.Result == ToggleSkillResult::Select);
}

void SummonerSkill::OnInstantSkillActive(const OnInstantSkillActiveParam& cast) {
    if (_isDisplayMode || cast.IsMyTeam != IsBlue())
        return;
    if (cast.SkillId == _skillInfo->Id) {
        Show(_usableMark, false);
        Select(false);
    }
    // Any instant skill of this side draws on the same mana, so its cost is deducted even when
    // another skill was cast. CheckUsable then greys the portrait if the remainder no longer
    // covers this one.
    _currentMp -= CostOf(cast.SkillId);
    CheckUsable();
}

void SummonerSkill::OnShot() {
    if (_isMyTurn)
        Show(_usableMark, false);
}

void SummonerSkill::OnChangeMp(const OnChangeMpParam& mana) {
    // Only stores the amount; the portrait follows at the next CheckUsable, for instance when the
    // turn banner ends.
    if (mana.Team == Team())
        _currentMp = mana.Mp;
}

}
