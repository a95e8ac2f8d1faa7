/*
 * Fills a summoner's picture with the monsters of one deck and plays the summoner's reactions.
 * Init sets the textures, the scale and the position. An OnChangeSkeletonEmotion event then picks
 * a random face and a random move, and the end of an animation brings the calm face back through
 * AnimationComplete.
 */
#include "lobby/battletab/tab/DeckImageView.h"

#include "engine/animation/Skeleton.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Screen.h"
#include "foundation/events/EventAttributeType.h"
#include "online/service/models/DeckModels.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::DeckImageView, (), (_monsterImage, _skeleton), ())

namespace UI2::Lobby::Battle {
namespace {

const std::string idleAnimation = "animation", calmFace = "face_normal";
constexpr float tallScreen = 0.5f, scaleOnATallScreen = 1.15f;

// Empty when there is no other.
std::string AnyBut(std::string_view unwanted, std::vector<std::string> names) {
    std::erase(names, unwanted);
    return names.empty() ? "" : Engine::Random::Pick(names);
}

}

const Events::EventHandlers& DeckImageView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&DeckImageView::ChangeSpineEmotion>(
            Events::EventAttributeType::OnChangeSkeletonEmotion),
    };
    return handlers;
}

void DeckImageView::Created() {
    Events::EventComponent::Created();
    if (_skeleton)
        _skeleton->Ended.Add({this, &DeckImageView::AnimationComplete});
}

void DeckImageView::Init(const ::Lobby::DeckInfo& deck) {
    // Images take consecutive slots. The slot advances even when the deck has no entry for it, so
    // a gap at the second slot still leaves the third image with the third slot.
    int slot = ::Lobby::Deck::MonsterStartSlot;
    for (const auto& image : _monsterImage) {
        if (const auto card = deck.SlotData.find(slot++); card != deck.SlotData.end())
            image->SetTexture(
                LoadAllSprite::Instance().GetMonsterTexture("Monster_" + std::to_string(card->second)));
        Show(image, image->GetTexture() != nullptr);
    }

    // Width over height: 1080 by 2400 gives 0.45 and is enlarged, while 1080 by 1920 gives 0.56
    // and keeps its scale.
    const glm::vec2 screen = Engine::Screen::Size();
    if (screen.x / screen.y < tallScreen)
        Owner().Transform.SetLocalScale(scaleOnATallScreen);
    Owner().Transform.SetAnchoredPosition({0, -Engine::Screen::SafeAreaInsets().Bottom});
}

void DeckImageView::ChangeSpineEmotion() {
    // The name is empty without a skeleton or without a second skin, so the return below also
    // guards the later uses of _skeleton.
    const std::string face = _skeleton ? AnyBut(Engine::Skeleton::DefaultSkin, _skeleton->SkinNames()) : "";
    if (face.empty())
        return;
    _skeleton->SetSkin(face);
    _skeleton->SetToSetUpPose();
    if (const std::string move = AnyBut(idleAnimation, _skeleton->AnimationNames()); !move.empty()) {
        // Clearing the track lets the move start at once; it plays a single time, and the looping
        // idle animation is queued behind it.
        _skeleton->ClearTracks();
        _skeleton->Play(0, move, false);
        _skeleton->Queue(0, idleAnimation, true);
    }
}

void DeckImageView::AnimationComplete() {
    if (_skeleton->SkinName() == calmFace || !_skeleton->HasSkin(calmFace))
        return;
    _skeleton->SetSkin(calmFace);
    _skeleton->SetToSetUpPose();
}

}
