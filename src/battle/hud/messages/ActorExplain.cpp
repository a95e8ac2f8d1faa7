/*
 * Fills an actor's card with picture, name and description, and on a touch tells its listeners
 * before it destroys itself.
 */
#include "battle/hud/messages/ActorExplain.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/ActorInfo.h"

DESCRIBE_COMPONENT(Hud::ActorExplain, (), (_illustImage, _nameText, _descText), (OnTouched))

namespace Hud {

using namespace Engine;
using Battle::Tables;
using Foundation::FormatText;

void ActorExplain::Set(int id) {
    // Summoners and monsters have their pictures in different places, so the id's type decides
    // where to look.
    if (Tables().GetPellixType(id) == Common::Types::PellixType::Summoner)
        SetSummonerPicture(_illustImage, id);
    else
        _illustImage->SetTexture(
            LoadAllSprite::Instance().GetMonsterTexture("Monster_" + std::to_string(id)));
    // The id must have an actor record, as its entry is dereferenced directly.
    SetLabel(_nameText, Tables().ActorInfos()[id]->CharacterName.GetValue());
    SetLabel(_descText, Translate(FormatText("Actor.{0}.Desc", id)));
}

void ActorExplain::OnTouched() {
    // Taken before the signal, so that nothing after OnTouch() reads this component, whatever a
    // listener has done to it.
    const Ref<SceneObject> card = &Owner();
    OnTouch();
    SceneObject::Destroy(card);
}

}
