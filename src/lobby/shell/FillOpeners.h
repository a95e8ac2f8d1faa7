#pragma once

namespace UI2::Lobby {

// Tells Lobby::Openers which screens the replies open.
void FillOpeners();

}
