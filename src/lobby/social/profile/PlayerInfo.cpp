/*
 * Writes a player's flag, rating and name into a small card, which need not have all of these
 * fields.
 */
#include "lobby/social/profile/PlayerInfo.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::PlayerInfo, (), (_nickNameField, _arenaPointField, _flag), ())

namespace Social {

void PlayerInfo::OnSetData(std::string nickname, const std::string& country, int eloPoint) {
    // A card without a flag skips the lookup too.
    if (_flag)
        _flag->SetSprite(UI2::Marks::Flag(country));
    UI2::SetLabel(_arenaPointField, eloPoint);
    UI2::SetLabel(_nickNameField, std::move(nickname));
}

}
