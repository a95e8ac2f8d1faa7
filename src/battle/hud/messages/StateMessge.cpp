#include "battle/hud/messages/StateMessge.h"

#include "battle/hud/messages/DamageRateNotice.h"
#include "battle/hud/messages/ErrorMessage.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/service/models/ReplayModels.h"
#include "services/Replaying.h"

DESCRIBE_COMPONENT(Hud::StateMessge, (),
                   (_myTurn, _enemyTurn, _blueTurn, _redTurn, _damageRateMessage, _rageModeMessage,
                    _surrenderMessage),
                   ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;

const EventHandlers& StateMessge::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&StateMessge::OnEnableChangeTurnMessage>(EventAttributeType::OnEnableChangeTurnMessage),
        Handler<&StateMessge::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&StateMessge::OnShowChangeTurnMessage>(EventAttributeType::OnShowChangeTurnMessage),
        Handler<&StateMessge::OnDamageRate>(EventAttributeType::OnChangeTeamDamageRate),
        Handler<&StateMessge::OnEnemySurrender>(EventAttributeType::OnEnemySurrender),
        Handler<&StateMessge::OnRageMode>(EventAttributeType::OnRageMode),
    };
    return handlers;
}

void StateMessge::OnEnableChangeTurnMessage(const OnEnableChangeTurnMessageParam& display) {
    _enableChangeTurnMessage = display.Enable;
}

void StateMessge::OnChangeTurn(const OnChangeTurnParam& turn) {
    if (!_enableChangeTurnMessage)
        return;
    if (!turn.SkipTurn)
        return ShowTurnBanner(turn.Team);
    ErrorMessage::Instance()->OnShow(Translate("UI.InGame.StateMessage.SkipTurn.Myteam"));
}

void StateMessge::OnShowChangeTurnMessage(const OnShowChangeTurnMessageParam& banner) {
    if (_enableChangeTurnMessage || banner.Force)
        ShowTurnBanner(banner.Team);
}

void StateMessge::ShowTurnBanner(TeamType team) {
    const bool isBottom = team == Viewer::BottomTeam();
    if (Viewer::ReplayUser(team) != nullptr)
        PopInAndOut(isBottom ? _blueTurn : _redTurn, 0.3f, 1);
    else
        PopInAndOut(isBottom ? _myTurn : _enemyTurn, 0.3f, 1);
    OnFinishChangeTurnAnimParam finished;
    finished.teamType = team;
    Send(EventAttributeType::OnFinishChangeTurnAnim, &finished);
}

void StateMessge::OnDamageRate(const Events::OnChangeTeamDamageRate& change) {
    WriteDamageRateNotice(_damageRateMessage, change.DamageRate, change.TurnCount == 0);
    const auto group = _damageRateMessage->Get<FadeGroup>();
    Tween::StopAll(group);
    group->SetAlpha(0);
    _damageRateMessage->SetShown(true);
    Tween::Sequence()
        .Append(Tween::Alpha(group, 1, 0.3f).SetEase(Ease::Linear))
        .Wait(1)
        .Append(Tween::Alpha(group, 0, 0.3f).SetEase(Ease::Linear))
        .Call(HideAction(_damageRateMessage));
}

void StateMessge::OnEnemySurrender(const OnSurrenderParam& surrender) {
    const Ref<Text> label = LabelOf(_surrenderMessage, "Text");
    if (const Lobby::UserModel* user = Viewer::ReplayUser(surrender.SurrenderTeam)) {
        const std::string colour = surrender.SurrenderTeam == Viewer::BottomTeam() ? "#008DFF" : "#FF1000";
        SetLabel(label, Translate("UI.Replay.Message.Giveup",
                                  "<color=" + colour + ">" + Literally(user->Id) + "</color>"));
    } else {
        SetLabel(label, Translate("UI.InGame.Message.EnemyGiveup"));
    }
    PopInAndOut(_surrenderMessage, 0.3f, 1);
}

void StateMessge::OnRageMode(const OnRageModeParam& rage) {
    const bool isBottom = rage.Team == Viewer::BottomTeam();
    const bool wasActive = std::exchange(isBottom ? _bottomTeamIsRageMode : _topTeamIsRageMode, rage.Active);
    if (!rage.Active || wasActive || !(isBottom || App::IsReplaying()))
        return;
    const auto group = _rageModeMessage->Get<FadeGroup>();
    Tween::StopAll(group);
    group->SetAlpha(1);
    _rageModeMessage->Transform.SetLocalScale(5);
    _rageModeMessage->SetShown(true);
    Tween::Sequence()
        .Append(Tween::Scale(group, 1, 0.3f).SetEase(Ease::InExpo))
        .Wait(0.8f)
        .Append(Tween::Scale(group, 5, 0.2f).SetEase(Ease::OutExpo))
        .Join(Tween::Alpha(group, 0, 0.2f))
        .Call(HideAction(_rageModeMessage));
}

}
