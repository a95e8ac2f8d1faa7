#pragma once

#include "engine/base/Action.h"
#include "ui/Widgets.h"

#include <string>

namespace Engine {
class Picture;
class RawPicture;
class Text;
}

namespace Hud {

// Small things that many parts of the battle screen do to their widgets. Whatever takes a widget passes over
// one that the layout has left out.

using UI2::PlaySound;
using UI2::SetLabel;
using UI2::ShareOf;
using UI2::Show;
using UI2::Translate;

// A player's name for a text with marks: what looks like a mark in it stays as it is written.
std::string Literally(std::string name);

// From the start of its animation, also when it is there already.
void ShowAnew(Engine::Ref<Engine::SceneObject> object);
Engine::Action<> HideAction(Engine::Ref<Engine::SceneObject> object);
// Grows from nothing, stays, shrinks and is hidden.
void PopInAndOut(Engine::Ref<Engine::SceneObject> object, float growSeconds, float staySeconds);

// The text on the nearest object of this name below.
Engine::Ref<Engine::Text> LabelOf(Engine::Ref<Engine::SceneObject> parent, std::string_view name);
void SetFlag(Engine::Ref<Engine::Picture> flag, const std::string& country);
// Both are hidden for a player without a clan.
void SetClan(Engine::Ref<Engine::Text> label, Engine::Ref<Engine::Picture> mark, const std::string& name,
             int markIndex);
void SetSummonerPicture(Engine::Ref<Engine::RawPicture> picture, int summonerId);

// Where `object` lies in the coordinates of `parent`, on the same canvas.
glm::vec3 PlaceIn(const Engine::SceneObject& parent, const Engine::SceneObject& object);
// Puts a widget over a point of the arena.
void PlaceOver(Engine::SceneObject& widget, glm::vec3 worldPoint);

}
