/*
 * Fills a popup with twelve emblem buttons made from one template cell, each of which reports its
 * own number when clicked.
 */
#include "lobby/social/search/ClanEmblemPopup.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(Social::ClanEmblemRenderer, (), (_image), ())
DESCRIBE_COMPONENT(Social::ClanEmblemPopup, (Social::AbstractPopup), (_cell), ())

namespace Social {

void ClanEmblemRenderer::OnSetData(int badgeIndex, Engine::Action<> onClick) {
    Owner().SetName("Emblem" + std::to_string(badgeIndex));
    _image->SetSprite(UI2::Marks::Emblem(badgeIndex));
    // A button keeps its handlers, so without this a cell set twice would run both the old and the
    // new one.
    Get<Engine::Button>()->Clicked.Clear();
    Get<Engine::Button>()->Clicked.Add(std::move(onClick));
}

void ClanEmblemPopup::Show() {
    constexpr int emblemCount = 12;
    // Without this a second Show would add to the first: 24 cells, not 12.
    _cells.Clear();
    for (int badgeIndex = 1; badgeIndex <= emblemCount; ++badgeIndex)
        _cells.Add(_cell)->OnSetData(badgeIndex, {this, [this, badgeIndex] { Select(badgeIndex); }});
}

}
