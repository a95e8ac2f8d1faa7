#pragma once

#include "engine/ui/DropDown.h"

namespace UI2::Lobby {

// A drop-down whose items have a second line, in a child named "Desc".
class DescDropdown final : public Engine::DropDown {
public:
    void OnSetDesc(std::vector<std::string> lines) { _message = std::move(lines); }

protected:
    void ItemBuilt(Engine::SceneObject& item, int index) override;

private:
    std::vector<std::string> _message;
};

}
