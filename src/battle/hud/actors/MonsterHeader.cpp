/*
 * Shows a monster's hit points, shield, level and turns, and keeps its status below a height
 * limit. OnSet copies the monster's data and picks the red or the blue bar as _hpGauge; it must
 * come before the calls that change or preview hit points, since they work on that bar. Later
 * updates compare with _info and then store the new value there. The damage text is built from
 * _info.Hp and _shieldValue together, so a change of either rebuilds it.
 */
#include "battle/hud/actors/MonsterHeader.h"

#include "battle/hud/actors/MarkingSkillList.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/util/FormatText.h"
#include "ui/widgets/ProgressBar.h"

DESCRIBE_COMPONENT(Hud::MonsterHeader, (),
                   (_hpGaugeRed, _hpGaugeBlue, _shieldGauge, _levelText, _turnBase, _turn, _turnIcon,
                    _lightProgressBar, _deadIcon, _gauge, _highlightMotion, _highlightMonsterHpBarRate,
                    _damageText, _markingSkillListBase, _bossMark, _bossImages, _bossTexts, _status,
                    _statusCeiling),
                   ())

namespace Hud {

using namespace Engine;
using Foundation::FormatText;

void MonsterHeader::Created() {
    SetLabel(_turn, "");
    Show(_turnIcon, false);
    Show(_shieldGauge, false);
    Show(_lightProgressBar, false);
    Show(_deadIcon, false);
}

void MonsterHeader::LateStep() {
    const Transform& place = Owner().Transform;
    // Height is measured along the header's own up direction. With a ceiling of 10, a height of 12
    // and a world scale of 0.5, the excess is 2 and the status moves down by 4, because the
    // anchored position is in local units.
    const float excess = glm::dot(place.WorldPosition(), place.Up()) - _statusCeiling;
    const glm::vec2 lowered(0, excess > 0 ? -excess / place.WorldScale().y : 0);
    if (lowered != _status->Transform.AnchoredPosition())
        _status->Transform.SetAnchoredPosition(lowered);
}

void MonsterHeader::SetEnablePickShotTurn(bool enable) {
    Show(_turnBase, enable);
}

void MonsterHeader::OnSet(const MonsterHeaderInfo& info) {
    _info = info;
    _hpGauge = info.IsMyTeam ? _hpGaugeBlue : _hpGaugeRed;
    Show(_hpGaugeBlue, info.IsMyTeam);
    Show(_hpGaugeRed, !info.IsMyTeam);
    _turnIcon->SetColour(info.IsMyTeam ? Colour::FromBytes(26, 207, 206) : Colour::FromBytes(255, 0, 0));
    _hpGauge->OnChangeValue(info.Hp, info.MaxHp);
    SetLabel(_levelText, info.Level);
    OnSetDamageText();
    // The highlight moves to the bar in use, as the other one is hidden.
    _highlightMotion->SetParent(&_hpGauge->Owner(), SceneObject::Keep::Local);
}

void MonsterHeader::OnSetHp(int value) {
    const float share = ShareOf(value, _hpGauge->Max());
    if (value != _info.Hp) {
        _hpGauge->OnChangeValue(value);
        // _info.Hp still holds the former value here, so only a loss starts the light bar.
        if (value < _info.Hp) {
            _lightProgressBar->SetFillAmount(share);
            ShowAnew(&_lightProgressBar->Owner());
        }
        _info.Hp = value;
        OnSetDamageText();
    }
    Show(_gauge, value > 0);
    Show(_damageText, value > 0);
    // At a rate of 0.3 and a maximum of 100, 25 hit points show the warning and 40 do not.
    Show(_highlightMotion, _highlightMonsterHpBarRate >= share);
}

void MonsterHeader::OnSetDamageText() {
    // A shield of 50 on 200 hit points shows +50 above 250. The sum is made in 64 bits, so two
    // large ints cannot overflow it.
    if (_shieldValue < 1)
        SetLabel(_damageText, _info.Hp);
    else
        SetLabel(_damageText, FormatText("<color=#5bf900ff>+{0}</color>\n{1}", _shieldValue,
                                         int64_t{_info.Hp} + _shieldValue));
}

void MonsterHeader::OnSetShield(int value) {
    _shieldValue = value;
    Show(_shieldGauge, value > 0);
    _shieldGauge->OnChangeValue(value, _info.MaxHp);
    OnSetDamageText();
}

void MonsterHeader::OnSetMax(int value) {
    if (std::exchange(_info.MaxHp, value) != value)
        _hpGauge->OnChangeValue(_info.Hp, value);
}

void MonsterHeader::OnActivePreview(bool active) {
    _hpGauge->OnActivePreview(active);
}

void MonsterHeader::OnSetPreviewHp(int delta) {
    _hpGauge->OnSetHpDelta(delta);
}

void MonsterHeader::OnDead() {
    _isDead = true;
    ShowWithMonster();
}

void MonsterHeader::OnSetVisible(bool visible) {
    _isTakenAway = !visible;
    ShowWithMonster();
}

void MonsterHeader::ShowWithMonster() {
    // Either flag hides the header, so a dead monster that a skill brings back stays hidden until
    // OnRevive clears both.
    Owner().SetShown(!_isDead && !_isTakenAway);
}

void MonsterHeader::OnRevive() {
    Show(_gauge, true);
    Show(_damageText, true);
    Show(_deadIcon, false);
    _isDead = _isTakenAway = false;
    ShowWithMonster();
}

void MonsterHeader::OnSetTurn(int turn) {
    // Stored before the null test, so CurrentTurn is right even without a text.
    _currentTurn = turn;
    if (!_turn) {
        Debug::LogError("_turn is null");
        return;
    }
    _turn->SetText(turn != 0 ? std::to_string(turn) : "");
    Show(_turnIcon, turn != 0);
}

void MonsterHeader::SetMarkingSkillList(Ref<MarkingSkillList> list) {
    list->Owner().SetParent(_markingSkillListBase, SceneObject::Keep::Local);
    list->Owner().Transform.SetAnchoredPosition({0, 0});
}

void MonsterHeader::SetBoss() {
    // A second call must stop here, or the texts would move up by another 8.
    if (std::exchange(_isBoss, true))
        return;
    Show(_bossMark, true);
    for (const Ref<SceneObject>& image : _bossImages)
        image->Transform.SetLocalScale({1.25f, 2, 1});
    for (const Ref<SceneObject>& text : _bossTexts) {
        Transform& place = text->Transform;
        place.SetLocalScale({1.25f, 1.25f, 1});
        place.SetAnchoredPosition(place.AnchoredPosition() + glm::vec2(0, 8));
    }
}

}
