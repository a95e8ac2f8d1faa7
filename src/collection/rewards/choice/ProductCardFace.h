#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Common::StaticData::Reward {
struct CardInfo;
}

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// A monster or a skill of a card choice, with the number of its copies. It needs a ButtonController.
class ProductCardFace final : public Engine::Component {
public:
    Engine::Action<> OnTap;

    void OnSetData(const Common::StaticData::Reward::CardInfo& card);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ProductCardFace)

    Engine::Ref<Engine::Picture> _image;
    Engine::Ref<Engine::Picture> _gradeOutLine;
    Engine::Ref<Engine::Text> _text;
};

}
