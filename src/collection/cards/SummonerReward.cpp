/*
 * Turns a summoner id into a texture name, so that 7 asks for "Summoner_7", and puts that texture
 * on the image.
 */
#include "collection/cards/SummonerReward.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/RawPicture.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"

DESCRIBE_COMPONENT(UI2::SummonerReward, (), (_image), ())

namespace UI2 {

using Foundation::FormatText;

void SummonerReward::OnSetData(int id) {
    _image->SetTexture(LoadAllSprite::Instance().GetSummonerTexture(FormatText("Summoner_{0}", id)));
}

}
