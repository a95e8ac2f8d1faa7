/*
 * Builds the entries of the emotion menu from a summoner's table record and answers questions
 * about them. Build may be called again: it destroys the old entries first. A summoner without a
 * record leaves the menu empty.
 */
#include "battle/hud/panels/EmotionEntries.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/EmotionInfo.h"

#include <algorithm>

DESCRIBE_RECORD(Hud::EmotionEntries, (), (IconEmotion, TextEmotion, IconEmotions, TextEmotions))

namespace Hud {

using namespace Engine;
using Battle::Tables;

void EmotionEntries::Build(int summonerId, const Action<int>& choose, const Action<>& close) {
    for (const Ref<SceneObject>& entry : std::exchange(Roots, {}))
        SceneObject::Destroy(entry);
    const auto& table = Tables().EmotionInfos();
    if (!table.Exist(summonerId))
        return;
    for (const auto& state : table[summonerId]->States) {
        // A state without a sprite name is a phrase; it is copied from the text pattern into the
        // text grid and gets a translated label.
        const bool isPhrase = state->SpriteName.empty();
        const Ref<SceneObject> entry =
            isPhrase ? Clone(TextEmotion, TextEmotions) : Clone(IconEmotion, IconEmotions);
        entry->SetShown(true);
        if (isPhrase)
            SetLabel(LabelOf(entry, "Label"), Translate(state->SpeechText));
        else
            entry->Get<Picture>()->SetSprite(LoadAllSprite::Instance().GetEmoticonAtlas(state->SpriteName));
        // The index is taken before the entry is added, so the first gets 0. Pictures and phrases
        // share one count, in table order.
        entry->Get<Button>()->Clicked.Add(
            [choose, index = static_cast<int>(Roots.size())] { choose(index); });
        // While shown, the block takes the click in place of the entry and closes the menu.
        entry->Find("Block")->Get<Button>()->Clicked.Add(close);
        Roots.push_back(entry);
    }
    SetBlocked(false);
}

void EmotionEntries::SetBlocked(bool blocked) const {
    for (const Ref<SceneObject>& entry : Roots)
        entry->Find("Block")->SetShown(blocked);
}

bool EmotionEntries::Contains(Ref<SceneObject> object) const {
    return object && std::ranges::any_of(Roots, [&](const auto& entry) { return object->IsBelow(*entry); });
}

}
