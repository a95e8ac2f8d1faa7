#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"
#include "foundation/util/FormatText.h"
#include "staticdata/locale/LocaleType.h"

#include <string>

namespace Common::StaticData {
struct SoundInfo;
}

namespace Engine {
class Graphic;
class Text;
}

// Small things that many screens do to their widgets. Whatever takes a widget passes over one that the layout
// has left out.
namespace UI2 {

// The text of a key, with its places filled.
template <class... Values>
std::string Translate(const Common::LocaleType& key, const Values&... values) {
    return Foundation::FormatText(key.GetValue(), values...);
}
// A backslash and an n break the line.
std::string WithLineBreaks(std::string text);

void Show(Engine::Ref<Engine::SceneObject> object, bool shown);
void Show(Engine::Ref<Engine::Component> widget, bool shown);
void SetLabel(Engine::Ref<Engine::Text> label, std::string text);
void SetLabel(Engine::Ref<Engine::Text> label, int number);
void Tint(Engine::Ref<Engine::Graphic> graphic, const Engine::Colour& colour);

// 0 of a maximum that is 0.
float ShareOf(int value, int maximum);

// The sounds of screens: one that the game data names, as PlaySound(&SoundInfo::MyTurnSfxPath), or any other
// of the bundles. None is silence. Gives the serial by which the effect manager stops it, 0 when nothing
// plays.
int PlaySound(std::string Common::StaticData::SoundInfo::* path);
int PlaySound(const std::string& path);

}
