#include "battle/hud/messages/StateMessage.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/messages/DamageRateNotice.h"
#include "battle/hud/screen/InGameModel.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

DESCRIBE_COMPONENT(Hud::StateMessage, (),
                   (_myTurn, _enemyTurn, _timeOver, _timeOverEnemy, _errorMessage, _timeMessage,
                    _damageRateMessage, _damgeRateMessageShowDuration, _skipTurnMessage),
                   ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using Common::StaticData::SoundInfo;
using Foundation::CoroutineManager;

namespace {

constexpr float lineSeconds = 1.2f;
constexpr float timeSeconds = 0.8f;

// A stage without an opponent has the player's turns only, and does not announce them.
bool AnnouncesOwnTurn() {
    if (InGameModel::Instance().ArenaMissionType == ArenaMissionType::Undefined)
        return true;
    const auto stage = Viewer::SelectedMission();
    return !stage || !stage->AIId.empty() || stage->MissionType == ArenaMissionType::Story ||
           Viewer::ComputerNickname();
}

}

const EventHandlers& StateMessage::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&StateMessage::OnChangeTurnToSetFirstTurn>(EventAttributeType::OnChangeTurnToSetFirstTurn),
        Handler<&StateMessage::OnEnableChangeTurnMessage>(EventAttributeType::OnEnableChangeTurnMessage),
        Handler<&StateMessage::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&StateMessage::OnShowChangeTurnMessage>(EventAttributeType::OnShowChangeTurnMessage),
        Handler<&StateMessage::OnTurnTimeOver>(EventAttributeType::OnTurnTimeOver),
        Handler<&StateMessage::OnChangeTurnRemainTime>(EventAttributeType::OnChangeTurnRemainTime),
        Handler<&StateMessage::OnShowErrorMessage>(EventAttributeType::OnShowErrorMessage),
        Handler<&StateMessage::OnMonsterNotSelected>(EventAttributeType::OnMonsterNotSelected),
        Handler<&StateMessage::OnToggleSkillResult>(EventAttributeType::OnToggleSkillResult),
        Handler<&StateMessage::OnDamageRate>(EventAttributeType::OnChangeTeamDamageRate),
    };
    return handlers;
}

void StateMessage::Created() {
    WithEvents::Created();
    for (const auto& notice : {_myTurn, _enemyTurn, _timeOver, _timeOverEnemy, _errorMessage, _timeMessage,
                               _damageRateMessage, _skipTurnMessage})
        Show(notice, false);
}

void StateMessage::ShowFor(Ref<SceneObject> notice, float seconds, Action<> then) {
    CoroutineManager::StartCoroutine(this, Showing(notice, seconds, std::move(then)));
}

Routine StateMessage::Showing(Ref<SceneObject> notice, float seconds, Action<> then) {
    if (notice) {
        const int showing = ++_showings[notice.Identity()];
        ShowAnew(notice);
        co_yield Seconds{seconds};
        if (_showings[notice.Identity()] == showing)
            Show(notice, false);
    }
    then();
}

void StateMessage::OnChangeTurnToSetFirstTurn() {
    _disableTurnCount = 2;
}

void StateMessage::OnEnableChangeTurnMessage(const OnEnableChangeTurnMessageParam& display) {
    _enableChangeTurnMessage = display.Enable;
}

void StateMessage::OnChangeTurn(const OnChangeTurnParam& turn) {
    _isMyTurn = turn.Team == Viewer::MyTeam();
    if (_enableChangeTurnMessage && !turn.SkipTurn) {
        ShowTurnBanner(turn.Team);
    } else if (_enableChangeTurnMessage && _disableTurnCount == 0) {
        SetLabel(LabelOf(_skipTurnMessage, "Text"),
                 Translate(_isMyTurn ? "UI.InGame.StateMessage.SkipTurn.Myteam"
                                     : "UI.InGame.StateMessage.SkipTurn.Enemy"));
        ShowFor(_skipTurnMessage, lineSeconds, {});
    }
    _disableTurnCount = std::max(0, _disableTurnCount - 1);
}

void StateMessage::OnShowChangeTurnMessage(const OnShowChangeTurnMessageParam& banner) {
    if (_enableChangeTurnMessage || banner.Force)
        ShowTurnBanner(banner.Team);
}

void StateMessage::ShowTurnBanner(TeamType team) {
    const bool isMine = team == Viewer::MyTeam();
    if (_disableTurnCount > 0 || (isMine && !AnnouncesOwnTurn()))
        return;
    PlaySound(isMine ? &SoundInfo::MyTurnSfxPath : &SoundInfo::EnemyTurnSfxPath);
    Send(EventAttributeType::OnStartChangeTurnAnim);
    ShowFor(isMine ? _myTurn : _enemyTurn, Tables().DirectingInfo()->TurnMessageDisplayTime, [isMine] {
        if (isMine && !Viewer::IsAgainstComputer())
            Send(EventAttributeType::OnShowRemainShotTimer);
        OnFinishChangeTurnAnimParam finished;
        finished.teamType = UI2::UIStaticInfo::InitTeam(isMine);
        Send(EventAttributeType::OnFinishChangeTurnAnim, &finished);
    });
}

void StateMessage::OnTurnTimeOver(const OnTurnTimeOverParam& over) {
    PlaySound(&SoundInfo::TimeOverSfxPath);
    ShowFor(over.TeamType == Viewer::MyTeam() ? _timeOver : _timeOverEnemy, timeSeconds, {});
}

void StateMessage::OnChangeTurnRemainTime(const OnChangeTurnRemainTimeParam& time) {
    if (time.RemainSecond < 0 || time.RemainSecond > 4 || time.LimitSecond == 0 ||
        time.TeamType != Viewer::MyTeam())
        return;
    PlaySound(&SoundInfo::TimeWarningSfxPath);
    _timeMessage->Find("NumImage")
        ->Get<Picture>()
        ->SetSprite(
            LoadAllSprite::Instance().GetUIAtlas("InGameAtlas_red_num" + std::to_string(time.RemainSecond)));
    ShowFor(_timeMessage, timeSeconds, {});
}

void StateMessage::ShowError(std::string text) {
    if (_disableTurnCount > 0)
        return;
    SetLabel(LabelOf(_errorMessage, "Text"), std::move(text));
    PlaySound(&SoundInfo::SystemMessageSfxPath);
    ShowFor(_errorMessage, lineSeconds, {});
}

void StateMessage::OnShowErrorMessage(const OnShowErrorMessageParam& error) {
    ShowError(error.message);
}

void StateMessage::OnMonsterNotSelected() {
    ShowError(Translate("UI.Message.NotSelectedMonster"));
}

void StateMessage::OnToggleSkillResult(const OnToggleSkillResultParam& toggle) {
    if (_isMyTurn && toggle.Result == ToggleSkillResult::Locked)
        ShowError(Translate("UI.InGame.MissionInfo.SkillLocked"));
    else if (_isMyTurn && toggle.Result == ToggleSkillResult::Not_Enough_Mana)
        ShowError(Translate("UI.InGame.Not.Enough.Mana"));
}

void StateMessage::OnDamageRate(const Events::OnChangeTeamDamageRate& change) {
    WriteDamageRateNotice(_damageRateMessage, change.DamageRate, _damagRateTurnCount++ == 0);
    ShowFor(_damageRateMessage, _damgeRateMessageShowDuration, {});
}

}
