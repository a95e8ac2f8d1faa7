/*
 * Shows the sprite that the message names and makes the row tall enough for it.
 */
#include "lobby/social/chat/elements/EmoticonElement.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "lobby/social/sharing/ChatEmoticons.h"

DESCRIBE_COMPONENT(Social::EmoticonElement, (Social::AbstractChatElement), (_emoticon, _unknown), ())

namespace Social {
namespace {

constexpr float heightAroundThePicture = 80;

}

void EmoticonElement::Fill() {
    // An empty message takes Last() without a lookup.
    const auto sprite = Info().Message.empty() ? ChatEmoticons::Last() : ChatEmoticons::Find(Info().Message);
    _emoticon->SetSprite(sprite != nullptr ? sprite : _unknown);
    _emoticon->SetNativeSize();
    // Follows the sprite just set: a preferred height of 120 gives a row of 200.
    Owner().Transform.SetHeight(_emoticon->PreferredHeight() + heightAroundThePicture);
}

}
