/*
 * Wraps single calls on widgets, texts and sounds with the check for an absent object, so that
 * screens can call them without asking first.
 */
#include "ui/Widgets.h"

#include "engine/base/Letters.h"
#include "engine/ui/Text.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/sound/UISound.h"

namespace UI2 {

using namespace Engine;
using Common::StaticData::SoundInfo;
using Common::StaticInfo::StaticInfoManager;

std::string WithLineBreaks(std::string text) {
    // Looks for the two characters, backslash and n, and puts one real line break in their place.
    ReplaceAll(text, "\\n", "\n");
    return text;
}

void Show(Ref<SceneObject> object, bool shown) {
    if (object)
        object->SetShown(shown);
}

// Hides the whole object that holds the widget, along with its children.
void Show(Ref<Component> widget, bool shown) {
    if (widget)
        widget->Owner().SetShown(shown);
}

void SetLabel(Ref<Text> label, std::string text) {
    if (label)
        label->SetText(std::move(text));
}

void SetLabel(Ref<Text> label, int number) {
    SetLabel(label, std::to_string(number));
}

void Tint(Ref<Graphic> graphic, const Colour& colour) {
    if (graphic)
        graphic->SetColour(colour);
}

float ShareOf(int value, int maximum) {
    // Converted before dividing, so 1 of 4 is 0.25 and not 0. The result is not clamped: 5 of 4
    // gives 1.25.
    return maximum != 0 ? static_cast<float>(value) / static_cast<float>(maximum) : 0;
}

int PlaySound(std::string SoundInfo::* path) {
    const auto sounds = StaticInfoManager::Instance().SoundInfo();
    // The member pointer picks the path out of the record, and the overload below then deals with
    // an empty one.
    return sounds && path != nullptr ? PlaySound((*sounds).*path) : 0;
}

int PlaySound(const std::string& path) {
    return path.empty() ? 0 : UISound::Play(path);
}

}
