/*
 * Looks up the chat's emoticon sprites by name in a single atlas, which is loaded at the first
 * request and kept.
 */
#include "lobby/social/sharing/ChatEmoticons.h"

#include "engine/OfThisRun.h"
#include "engine/draw/Sprite.h"
#include "services/BundleManager.h"

#include <algorithm>

namespace Social {
namespace {

struct Atlas {
    LoadAllSprite::Sprites Sprites;
};

const LoadAllSprite::Sprites& All() {
    auto& sprites = Engine::OfThisStart<Atlas>().Sprites;
    // Empty means not loaded yet, so a load that gave nothing is tried again at the next call.
    if (sprites.empty())
        sprites = BundleManager::LoadAllSprites("ui/atlas/chat_emoticon_atlas");
    return sprites;
}

}

LoadAllSprite::Sprite ChatEmoticons::Find(std::string_view name) {
    const auto& sprites = All();
    const auto found = std::ranges::find(sprites, name, &Engine::Sprite::Name);
    return found != sprites.end() ? *found : nullptr;
}

LoadAllSprite::Sprite ChatEmoticons::Last() {
    return All().empty() ? nullptr : All().back();
}

}
