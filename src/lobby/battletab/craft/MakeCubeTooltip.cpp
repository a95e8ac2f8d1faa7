/*
 * Fills the tooltip with the number of cards in each grade of cube, and opens it from its button.
 * The button picks the player's arena and passes it to OnShow, which looks up the contents grade
 * by grade and writes them to the labels.
 */
#include "lobby/battletab/craft/MakeCubeTooltip.h"

#include "collection/cubes/CubeLooks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/InfoMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::MakeCubeTooltip, (UI2::PagePopup),
                   (_inforMessage, _bronzeCount, _silverCount, _goldCount, _platinumCount, _whiteCount), ())
DESCRIBE_COMPONENT(UI2::Lobby::Battle::MakeCubeTooltipButton, (), (), (Open))

namespace UI2::Lobby::Battle {

using Common::Types::ConsumeGrade;

namespace {

// Gives "×12" for a cube of 12 cards, and a bare "×" when the grade has no contents for that
// arena.
std::string CardsIn(ConsumeGrade grade, int arena) {
    const auto* cube = CubeLooks::ContentsOf(grade, arena);
    return cube != nullptr ? fmt::format("×{}", cube->TotalNumCard) : "×";
}

}

void MakeCubeTooltip::OnShow(int arena) {
    SetLabel(_bronzeCount, CardsIn(ConsumeGrade::Bronze, arena));
    SetLabel(_silverCount, CardsIn(ConsumeGrade::Silver, arena));
    SetLabel(_goldCount, CardsIn(ConsumeGrade::Gold, arena));
    SetLabel(_platinumCount, CardsIn(ConsumeGrade::Platinum, arena));
    SetLabel(_whiteCount, CardsIn(ConsumeGrade::White, arena));
    _inforMessage->OnSetMessage(Translate("UI.Lobby.CubeOpen.Information.CubeType.Information"));
}

void MakeCubeTooltipButton::Open() {
    // The orb level serves as the arena and is raised to at least 1: level 0 shows arena 1, level
    // 4 shows arena 4.
    MakeCubeTooltip::Instance()->OnShow(std::max(::Lobby::MyInfo::Instance()->MysticOrbLevel(), 1));
}

}
