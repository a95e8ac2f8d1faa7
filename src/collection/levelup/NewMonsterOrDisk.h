#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

#include <string>

namespace Engine {
class Text;
}

namespace UI2 {

class Icon;
class LevelUpElementContainer;

// Announces a monster or a skill that the player has got for the first time, and tells what it does.
class NewMonsterOrDisk final : public SinglePopup<NewMonsterOrDisk> {
public:
    static constexpr auto AssetPath = "ui2/deck:NewMonsterOrDisk";

    Engine::Signal<> OnClose;

    // An id that is neither leaves it with its title alone.
    void OnShow(int cardId);
    void Close() override;

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(NewMonsterOrDisk)

    void DescribeMonster(int monsterId);
    void AddBlock(const char* titleKey, std::string name, std::string description);
    void ShowCard(int cardId, const char* kindKey);

    Engine::Ref<Icon> _icon;
    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _nameField;
    Engine::Ref<Engine::Text> _gradField;
    Engine::Ref<LevelUpElementContainer> _elementContainer;
    Engine::Ref<Engine::SceneObject> _effectRareEffect;
    Engine::Ref<Engine::SceneObject> _effectEpicEffect;
    Engine::Ref<Engine::SceneObject> _effectLegendaryEffect;

    TemplateRows<LevelUpElementContainer> _blocks;
};

}
