/*
 * Turns the first pictures white and the rest dark grey: a count of 2 lights two, zero or less
 * none.
 */
#include "lobby/battletab/slots/CubePiece.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::CubePiece, (), (_pieces), ())

namespace UI2::Lobby::Battle {

void CubePiece::OnSetCount(int count) {
    for (const auto& piece : _pieces)
        piece->SetColour(count-- > 0 ? Engine::Colour::White : Engine::Colour::FromBytes(77, 77, 77));
}

}
