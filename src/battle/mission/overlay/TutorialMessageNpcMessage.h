#pragma once

#include "battle/mission/overlay/NpcTypes.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Text;
}

namespace Battle {

// The dialogue panel of the tutorial overlay: a speaker, its name and its line.
class TutorialMessageNpcMessage final : public Engine::Component {
public:
    // With `isContinue` the speaker is there at once, and does not slide in.
    void OnShow(const std::string& message, Common::Types::SpeakerNpcType speakerType,
                Common::Types::NpcFaceType faceType, Common::Types::NpcMessageAnimationType animationType,
                bool blackBackground, bool isLeft, bool isContinue);
    // A further line of whoever spoke last.
    void OnShow(const std::string& message);
    void OnHide();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(TutorialMessageNpcMessage)

    void SetSpeaker(Common::Types::SpeakerNpcType speakerType, Common::Types::NpcFaceType faceType);
    void SetSide(bool isLeft);

    Engine::Ref<Engine::SceneObject> _imageContainer, _background, _npc, _tail;
    Engine::Ref<Engine::Text> _textField, _nameText;
    Engine::Ref<Engine::SceneObject> _image, _messageBox;
    glm::vec2 orgMessageBoxPos{0}, orgTailPos{0};
    Engine::Tween _motion;
};

}
