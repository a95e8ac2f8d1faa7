/*
 * Shows the grade, the gold and the cards of a cube in a popup created anew for each Instance()
 * call. The cards are drawn on copies of one template tile, and the popup closes by its own
 * handler or by the back button.
 */
#include "lobby/screens/CubeOpenPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "lobby/screens/CardTile.h"
#include "ui/CreateFromAsset.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(UI2::Lobby::CubeOpenPopup, (UI2::PopupController), (_grade, _gold, _card), (Close))

namespace UI2::Lobby {

Engine::Ref<CubeOpenPopup> CubeOpenPopup::Instance() {
    return CreateFromAsset<CubeOpenPopup>("ui2/lobby:CubeOpenPopup");
}

void CubeOpenPopup::Started() {
    // Without a back button controller the popup still works and is closed by its own handler
    // alone.
    if (const auto backKey = BackButtonController::Current())
        backKey->OnAddBack({this, &CubeOpenPopup::Close});
}

void CubeOpenPopup::OnSetDataDummy(Common::Types::ConsumeGrade grade, int gold,
                                   const std::vector<::Lobby::MonsterPellixModel>& cards,
                                   const std::vector<Common::Types::MonsterGrade>& grades) {
    _grade->SetText(Engine::EnumName(grade));
    _gold->SetText(Foundation::FormatNumber(gold, "N0"));
    for (size_t i = 0; i < cards.size(); ++i) {
        // The copy goes under the template's parent, beside the tiles already made. A second call
        // would add to them, as nothing is cleared.
        const auto tile = Engine::Clone(&_card->Owner(), _card->Owner().Parent())->Get<CardTile>();
        tile->SetCard(cards[i].Id);
        // Has to follow SetCard(), which would otherwise put the grade from the game data in its
        // place. at() throws if there are fewer grades than cards.
        tile->SetGrade(grades.at(i));
        tile->SetNote(Foundation::FormatText("x{0}", cards[i].Count));
    }
}

void CubeOpenPopup::Close() {
    Engine::SceneObject::Destroy(&Owner());
}

}
