/*
 * Draws one skill and reports presses on it, while its owner supplies the mana, the order of
 * choice and the cool-down. OnSetInfo comes first, since the cost and the id are read from the
 * record it stores. Two separate looks follow from the mana: the grey colouring, which depends on
 * cost alone, and the usable mark, which also needs a finished cool-down and no lock.
 * CheckDisabled freezes the mana check from the shot until the next turn.
 */
#include "battle/hud/panels/SkillIcon.h"

#include "battle/hud/panels/ManaContainer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "ui/buttons/ButtonController.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::SkillIcon, (UI2::Icon),
                   (_select, _usableMark, _turnText, _coolDownIcon, _skillName, Order, _deco, _lock,
                    _manaContainers, _message),
                   ())

namespace Hud {

using namespace Engine;
using namespace Common::Types;
using Foundation::FormatText;

int SkillIcon::OrderAmong(const std::vector<int>& toggledIds, int skillId) {
    // Among {7, 4, 9}, skill 4 gets 2 and skill 5 gets 0.
    const auto found = std::ranges::find(toggledIds, skillId);
    return found != toggledIds.end() ? static_cast<int>(found - toggledIds.begin()) + 1 : 0;
}

void SkillIcon::Created() {
    const auto button = Get<UI2::ButtonController>();
    // The id and the action are looked up at the moment of the press, so an icon that is filled
    // again reports its new skill.
    button->OnButtonClick.Add({this, [this] { ClickAction(SkillId()); }});
    button->OnLongTouch.Add({this, [this] { LongTouchAction(SkillId()); }});
}

int SkillIcon::SkillId() const {
    return _info ? _info->Id : 0;
}

void SkillIcon::OnSetInfo(std::shared_ptr<const Common::StaticData::Skill::SkillInfo> info, int level,
                          int coolTimeTurn) {
    _info = std::move(info);
    _level = level;
    _coolTimeTurn = coolTimeTurn;
    // A null record empties the place: the icon hides and its id reads 0.
    Owner().SetShown(_info != nullptr);
    if (!_info)
        return;
    for (const Ref<ManaContainer>& cost : _manaContainers)
        cost->SetText(std::to_string(_info->UsingCost));
    SetLabel(_skillName, _info->Name.GetValue());
    Show(_skillName, false);
    const bool isSummoners = _info->OwnerActorId != 0;
    if (_deco)
        _deco->SetColour(isSummoners ? Colour::FromBytes(255, 51, 0) : Colour::FromBytes(50, 60, 83));
    if (isSummoners)
        _image->SetSprite(
            LoadAllSprite::Instance().GetCardAtlas(FormatText("CardAtlas_{0}_2", _info->OwnerActorId)));
    else
        OnSet(_info->Id, false);
}

void SkillIcon::OnCheckDisable(int mp) {
    if (!_info || CheckDisabled)
        return;
    InitColor(mp < _info->UsingCost);
    UpdateUsableMark(mp);
}

void SkillIcon::UpdateUsableMark(int mp) {
    // Relies on the cool-down picture being up to date, so set its fill before calling this.
    if (_info && _coolDownIcon && _lock)
        Show(_usableMark, mp >= _info->UsingCost && _coolDownIcon->FillAmount() == 0 && !_lock->IsShown());
}

void SkillIcon::InitColor(bool isUnaffordable) {
    for (const Ref<ManaContainer>& cost : _manaContainers)
        cost->SetColor(isUnaffordable ? Colour::FromBytes(100, 100, 100) : Colour::FromBytes(73, 174, 255));
    LoadAllSprite::Instance().SetGrayAtlas(_image, isUnaffordable);
}

void SkillIcon::OnSelect(int order) {
    SetLabel(Order, order);
    Show(_select, order != 0);
    Show(_skillName, order != 0);

    constexpr auto hintKey = "IsShowSkillSelectMessage";
    SettingsStore& settings = SettingsStore::Shared();
    // An instant skill or a replay leaves the key unset, so the hint is still there for the first
    // ordinary choice.
    if (order != 0 && _info && _info->InstantSkillType() == InstantSkillType::None &&
        !settings.Contains(hintKey) && _message && !App::IsReplaying()) {
        settings.Set(hintKey, true);
        settings.Save();
        Show(_message, true);
    }
}

void SkillIcon::OnSetCoolTimeTurn(int remaining) {
    if (!_info)
        return;
    Show(_select, false);
    _coolDownIcon->SetFillAmount(ShareOf(remaining, _coolTimeTurn));
    // A skill without cool-down has no turns to count, so its badge is left alone.
    if (_coolTimeTurn == 0)
        return;
    Show(_turnText->Owner().Parent(), remaining >= 1);
    if (remaining >= 1) {
        Show(_usableMark, false);
        SetLabel(_turnText, remaining);
    }
}

void SkillIcon::OnChangeTurn(bool isMyTurn) {
    // Lifts the freeze that OnShot puts on, for both sides' turns.
    CheckDisabled = false;
    if (!isMyTurn)
        Show(_usableMark, false);
}

void SkillIcon::OnShot() {
    Show(_usableMark, false);
    // Mana that changes after the shot no longer recolours the icon.
    CheckDisabled = true;
    Canvas::RemoveLayer(Owner());
}

void SkillIcon::TurnOff() {
    Show(_usableMark, false);
    // Goes straight to the colouring, past the check of CheckDisabled.
    InitColor(true);
}

}
