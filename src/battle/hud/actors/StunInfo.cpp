/*
 * Writes the damage percentage for a stunned summoner into its label once, at creation, and
 * colours the mark on request.
 */
#include "battle/hud/actors/StunInfo.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "staticdata/records/battle/DamageInfo.h"

DESCRIBE_COMPONENT(Hud::StunInfo, (), (_textField, _mark), ())

namespace Hud {

using namespace Engine;
using Battle::Tables;

float StunInfo::DamagePercent() {
    // The sign of the rate does not matter: 0.5 and -0.5 both give 150, the full damage with the
    // extra included.
    return (std::abs(Tables().DamageInfo()->AdditionalEffectWhenDead().DamageRate) + 1) * 100;
}

void StunInfo::Created() {
    SetLabel(_textField, Translate("UI.InGame.SturnInfo.Summoner", DamagePercent()));
}

void StunInfo::OnSetColor(const Colour& colour) {
    _mark->SetColour(colour);
}

}
