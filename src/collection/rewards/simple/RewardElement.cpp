/*
 * Fills the single entries of a compact reward row: an amount of a currency with its icons, or a
 * cube with its level and, for some fixed cubes, a clan war badge. Both kinds write into the icon
 * and count field of their shared base. The cube entry settles its badge first, and then makes its
 * button, where it has one, open the tooltip of the cube it now shows.
 */
#include "collection/rewards/simple/RewardElement.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltip.h"
#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "engine/world/ParticleSystem.h"
#include "foundation/core/Debug.h"
#include "services/LoadAllSprite.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI::Common::Rewards::RewardElement, (), (_icon, _countField), ())
DESCRIBE_COMPONENT(UI::Common::Rewards::RewardNumericElement, (UI::Common::Rewards::RewardElement),
                   (_smallIcon), ())
DESCRIBE_COMPONENT(UI::Common::Rewards::RewardCubeElement, (UI::Common::Rewards::RewardElement),
                   (_clanWarBadge, _particleSystem), ())

namespace UI::Common::Rewards {

using namespace Engine;
using ::Common::Types::ConsumeGrade;
namespace CubeLooks = UI2::CubeLooks;

void RewardNumericElement::OnSetData(RewardType type, int count) {
    // A null Icon marks a type that has no currency look here. It is logged, and the entry keeps
    // whatever it showed before.
    const auto currency = UI2::RewardElement::CurrencyOf(type);
    if (currency.Icon == nullptr)
        return Debug::LogWarning("No Match Type");
    UI2::SetLabel(_countField, count);
    UI2::Tint(_countField, currency.Colour);
    UI2::ShowSprite(_icon, LoadAllSprite::Instance().GetLobbyUIAtlas(currency.Icon));
    UI2::ShowSprite(_smallIcon, LoadAllSprite::Instance().GetLobbyUIAtlas(currency.SmallIcon));
}

void RewardCubeElement::OnSetData(ConsumeGrade grade, int tier, int fixedCubeId) {
    ShowClanWarBadge(fixedCubeId);
    _icon->SetSprite(CubeLooks::IconOf(grade));
    UI2::SetLabel(_countField, CubeLooks::LevelText(tier));
    if (const auto button = Get<Button>()) {
        // Without this, an entry filled a second time would open the tooltip of its earlier cube
        // as well.
        button->Clicked.Clear();
        button->Clicked.Add([=] { UI2::CubeTooltip::ShowReward(grade, tier, fixedCubeId, 0); });
    }
}

void RewardCubeElement::ShowClanWarBadge(int fixedCubeId) {
    // An entry without a badge picture counts as having no league, so its particles stay hidden
    // too.
    const auto league = _clanWarBadge ? CubeLooks::ClanWarGradeOf(fixedCubeId) : std::nullopt;
    // Hidden before the early return, so that an entry filled again with a cube of no league keeps
    // no old badge.
    UI2::Show(_clanWarBadge, false);
    UI2::Show(_particleSystem, league.has_value());
    if (!league)
        return;
    UI2::ShowSprite(_clanWarBadge, UI2::Marks::ClanLeague(*league));
    if (_particleSystem)
        _particleSystem->StartColour = league == ConsumeGrade::Bronze ? Colour::FromBytes(212, 127, 99, 250)
                                                                      : Colour::FromBytes(196, 234, 243, 250);
}

}
