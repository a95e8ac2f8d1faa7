/*
 * Draws a number with one picture for each character, reusing the pictures that the row has and
 * hiding the spare ones.
 */
#include "battle/hud/actors/Digits.h"

#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "services/LoadAllSprite.h"

namespace Hud {

using namespace Engine;

void ShowDigits(SceneObject& row, std::string_view spritePrefix, int64_t number) {
    const std::string digits = std::to_string(number);
    const int length = static_cast<int>(digits.size());
    // The first child is the pattern for the added ones, so a row must come with at least one.
    while (row.ChildCount() < length)
        Clone(row.Child(0), &row);
    // Goes over the whole row, not just the digits: after 1250, the number 80 sets two places and
    // hides the other two.
    for (int place = 0; place < row.ChildCount(); ++place) {
        row.Child(place)->SetShown(place < length);
        if (place < length)
            row.Child(place)->Get<Picture>()->SetSprite(
                LoadAllSprite::Instance().GetUIAtlas(std::string(spritePrefix) + digits[place]));
    }
}

void HideDigits(SceneObject& row) {
    for (const Ref<SceneObject>& digit : row.Children())
        digit->SetShown(false);
}

}
