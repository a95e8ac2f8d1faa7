/*
 * Keeps a row of icons for one side's dead monsters, with the turns left until revival.
 * OnInitActor records the monsters of both sides by serial, and OnDead looks the serial up there,
 * checks the side and builds the icon. Later events find the icon by the same serial to update its
 * number or remove it. Two switches, set per side by events, decide whether a death gets an icon.
 */
#include "battle/hud/panels/DeadMonsterList.h"

#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/hud/messages/ErrorMessage.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "services/LoadAllSprite.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "ui/buttons/ButtonController.h"

DESCRIBE_COMPONENT(Hud::DeadMonsterList, (Hud::SideComponent), (_element, _grid), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;

const EventHandlers& DeadMonsterList::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&DeadMonsterList::OnInitActor>(EventAttributeType::OnInitActor),
        Handler<&DeadMonsterList::OnDead>(EventAttributeType::OnDead),
        Handler<&DeadMonsterList::OnReviveRemainTurn>(EventAttributeType::OnReviveRemainTurn),
        Handler<&DeadMonsterList::OnRevive>(EventAttributeType::OnRevive),
        Handler<&DeadMonsterList::OnMonsterRemoved>(EventAttributeType::OnMonsterRemoved),
        Handler<&DeadMonsterList::OnReviveSystemEnable>(EventAttributeType::OnReviveSystemEnable),
        Handler<&DeadMonsterList::OnEnableDeadMonsterIcon>(EventAttributeType::OnEnableDeadMonsterIcon),
    };
    return handlers;
}

void DeadMonsterList::OnInitActor(const OnInitActorParam& actor) {
    // An entry that already exists is kept, so a serial can be used for another monster only after
    // OnMonsterRemoved has erased it.
    if (actor.Info->ActorInfo->Type != ActorType::Summoner)
        _monsterList.try_emplace(actor.Info->Serial, actor.Info);
}

void DeadMonsterList::OnDead(const OnDeadParam& dead) {
    const auto found = _monsterList.find(dead.Serial);
    // The lookup comes before the use of the record: summoners were not recorded, and their deaths
    // end here.
    if (!_reviveSystemEnable || !_deadMonsterIconEnable || found == _monsterList.end() ||
        found->second->Team != Team())
        return;
    const Battle::ActorBaseInfo& monster = *found->second;
    // A second death under the same serial would otherwise leave the older icon in the grid with
    // nothing pointing to it.
    RemoveIcon(dead.Serial);

    const Ref<SceneObject> icon = Clone(_element, _grid);
    icon->SetShown(true);
    icon->Find("Icon")->Get<Picture>()->SetSprite(LoadAllSprite::Instance().GetMonsterHeadAtlas(monster.Id));
    const Ref<Text> turns = LabelOf(icon, "TurnText");
    SetLabel(turns, monster.ReviveTurn());
    _deadMonsterList[dead.Serial] = icon;
    // In a replay the icons are for looking at; they get no click or touch actions.
    if (App::IsReplaying())
        return;
    const auto button = icon->Get<UI2::ButtonController>();
    // The text is read at the click, not now, so the message gives the turn count as last updated
    // by OnReviveRemainTurn.
    button->OnButtonClick.Add({turns.Get(), [turns] {
                                   ErrorMessage::Instance()->OnShow(
                                       Translate("UI.InGame.Message.DeadMonster", turns->GetText()));
                               }});
    // Id and level are copied, as the record may be gone from the list by the time of the touch.
    button->OnLongTouch.Add({this, [id = monster.Id, level = monster.Level] {
                                 UI2::MonsterTooltip::Instance()->OnShowLevelInfo(id, level, false);
                             }});
}

void DeadMonsterList::OnReviveRemainTurn(const OnReviveRemainTurnParam& revival) {
    // Monsters without an icon, such as those of the other side, are passed over; indexing the map
    // would add an empty entry for them.
    if (const auto found = _deadMonsterList.find(revival.Serial); found != _deadMonsterList.end())
        SetLabel(LabelOf(found->second, "TurnText"), revival.RemainTurn);
}

void DeadMonsterList::OnRevive(const OnReviveParam& revived) {
    RemoveIcon(revived.Serial);
}

void DeadMonsterList::OnMonsterRemoved(const OnMonsterRemovedParam& removed) {
    RemoveIcon(removed.Serial);
    _monsterList.erase(removed.Serial); // a stage may give the serial to another
}

void DeadMonsterList::RemoveIcon(int serial) {
    // Takes the entry out of the map and destroys its object in one go; an unknown serial does
    // nothing, so callers need not check.
    if (const auto entry = _deadMonsterList.extract(serial))
        SceneObject::Destroy(entry.mapped());
}

void DeadMonsterList::OnReviveSystemEnable(const OnReviveSystemEnableParam& rule) {
    // Affects later deaths. Icons already in the grid stay until their monster revives or is
    // removed.
    if (rule.Team == Team())
        _reviveSystemEnable = rule.Enable;
}

void DeadMonsterList::OnEnableDeadMonsterIcon(const OnEnableDeadMonsterIconParam& display) {
    if (display.TeamType == Team())
        _deadMonsterIconEnable = display.Enable;
}

}
