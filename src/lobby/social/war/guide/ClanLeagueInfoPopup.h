/*
 * Declares the league list and its row. The popup fills its rows from one template element, and
 * each row then works alone from the grade it was given.
 */
#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// One league in the list. OnSetData has to come before its rewards are opened, since it sets the
// grade they are for.
class ClanLeagueInfoPopupElement final : public Engine::Component {
public:
    void OnSetData(Common::Types::ConsumeGrade grade);

private:
    DESCRIBED_FIELDS(ClanLeagueInfoPopupElement)

    void OpenRewards();

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<Engine::SceneObject> _effect; // both show on the clan's own league
    Engine::Ref<Engine::SceneObject> _effect2;

    // Kept for OpenRewards, which takes no argument.
    Common::Types::ConsumeGrade _grade{};
};

// The leagues of the clan war, the highest first.
class ClanLeagueInfoPopup final : public UI2::SinglePopup<ClanLeagueInfoPopup, UI2::PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanLeagueInfoPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(ClanLeagueInfoPopup)

    Engine::Ref<ClanLeagueInfoPopupElement> _element;
    UI2::TemplateRows<ClanLeagueInfoPopupElement> _rows;
};

}
