#include "engine/world/WorldGraphic.h"

namespace Engine {
namespace {

std::vector<WorldGraphic*> shown;

}

const std::vector<WorldGraphic*>& WorldGraphic::All() {
    return shown;
}

void WorldGraphic::Shown() {
    shown.push_back(this);
}
void WorldGraphic::Hidden() {
    std::erase(shown, this);
}

}
