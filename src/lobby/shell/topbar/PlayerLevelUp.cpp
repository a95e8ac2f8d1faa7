/*
 * Fills the level-up popup from the level alone: the label shows it, and the two rows take the
 * health and damage that AccountLevel gives for it.
 */
#include "lobby/shell/topbar/PlayerLevelUp.h"

#include "collection/levelup/LevelUpStateElement.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/shell/topbar/AccountLevel.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::PlayerLevelUp, (UI2::ClosablePopup), (_levelField, _hpRow, _damageRow), ())

namespace UI2::Lobby {
namespace {

void Fill(LevelUpStateElement& row, const char* titleKey, const char* icon, int value) {
    row.OnSetData(Translate(titleKey), float(value), 0, icon, "#,#", false);
}

}

void PlayerLevelUp::OnShow(int level) {
    SetLabel(_levelField, level);
    Fill(*_hpRow, "UI.Tooltip.SommonerSkill.SommonerHP", "CardAtlas_Tooltip_HP", AccountLevel::HpAt(level));
    // Any fraction in the damage is cut off here, not rounded, because Fill takes a whole number.
    Fill(*_damageRow, "UI.Tooltip.SommonerSkill.SommonerAction", "CardAtlas_Tooltip_SummonerDamage2",
         int(AccountLevel::DamageAt(level)));
}

}
