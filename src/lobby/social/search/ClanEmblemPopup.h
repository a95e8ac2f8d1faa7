#pragma once

#include "lobby/social/AbsSelectedPopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Picture;
}

namespace Social {

// Beside a button: one emblem to pick.
class ClanEmblemRenderer final : public Engine::Component {
public:
    void OnSetData(int badgeIndex, Engine::Action<> onClick);

private:
    DESCRIBED_FIELDS(ClanEmblemRenderer)

    Engine::Ref<Engine::Picture> _image;
};

// Lets the player pick an emblem; `onSelect` gives its number, from 1.
class ClanEmblemPopup final : public UI2::SinglePopup<ClanEmblemPopup, AbsSelectedPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanEmblemPopup";

    void Show();

private:
    DESCRIBED_FIELDS(ClanEmblemPopup)

    Engine::Ref<ClanEmblemRenderer> _cell;
    UI2::TemplateRows<ClanEmblemRenderer> _cells;
};

}
