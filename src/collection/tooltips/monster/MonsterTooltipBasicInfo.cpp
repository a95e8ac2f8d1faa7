/*
 * Fills the head of a monster's tooltip from its record; nothing in it depends on the level.
 * Sprites and texts are found under names built from the monster's id or size, so assets and
 * translations must keep to the same spelling.
 */
#include "collection/tooltips/monster/MonsterTooltipBasicInfo.h"

#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "collection/tooltips/widgets/AbilityPolygon.h"
#include "collection/tooltips/widgets/CardCategory.h"
#include "engine/base/Letters.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "ui/tips/Tip.h"

DESCRIBE_COMPONENT(UI2::MonsterTooltipBasicInfo, (),
                   (_portrait, _typeIcon, _typevalueText, _sizeIcon, _sizeValueText, _sizeTip,
                    _abilityPolygon),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::Tooltip::MonsterTooltipInfo;
using Foundation::FormatText;

void MonsterTooltipBasicInfo::OnSetInfo(const MonsterTooltipInfo& record) {
    using namespace MonsterTooltipParamInfo;
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    // A record with id 102 asks for "Monster_102".
    _portrait->SetTexture(sprites.GetMonsterTexture(FormatText("Monster_{0}", record.Id)));
    ShowCardCategory(_typevalueText, _typeIcon, EnumName(record.CategoryType));
    _abilityPolygon->OnSetInfo(record.Ability());
    _sizeValueText->SetText(SizeText(record.Id, "Name"));
    // Sprite names take the size in lower case, while text keys take it as it stands: "Small" ends
    // this name as "small" but stays "Small" in the key that SizeText builds.
    _sizeIcon->SetSprite(sprites.GetLobbyUIAtlas("LobbyAtlas_size_icon_" + ToLower(SizeNameOf(record.Id))));
    if (_sizeTip)
        _sizeTip->OnSetMessage(SizeText(record.Id, "Desc"));
}

}
