/*
 * Sets up a canvas and offers helpers that put objects, texts and buttons on it. Clicks on those
 * buttons are gathered as names in one string, which a test reads and empties in one step, so each
 * check sees what happened since the one before.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "tests/support/ClientTest.h"

#include <fmt/format.h>

#include <utility>

namespace Engine {

// An empty overlay canvas, things to put on it, and a record of what they did.
class CanvasTest : public ClientTest {
protected:
    void SetUp() override {
        _canvas = SceneObject::Create("Canvas")->Add<Canvas>();
        _root = &_canvas->Owner();
    }

    // Without a parent the object goes directly onto the canvas.
    Ref<SceneObject> Make(const std::string& name, glm::vec2 size, Ref<SceneObject> parent = nullptr) {
        const Ref<SceneObject> object = SceneObject::Create(name, parent ? parent : _root);
        object->Transform.SetSize(size);
        return object;
    }
    Ref<Text> MakeText(const std::string& name, glm::vec2 size, Ref<SceneObject> parent = nullptr) {
        const Ref<Text> text = Make(name, size, parent)->Add<Text>();
        text->SetText(name);
        return text;
    }
    // Notes its name when it is clicked.
    Ref<Button> MakeButton(const std::string& name, glm::vec2 place, Ref<SceneObject> parent = nullptr) {
        const Ref<SceneObject> object = Make(name, {200, 80}, parent);
        object->Transform.SetLocalPosition({place, 0});
        object->Add<Picture>()->SetColour({0.2f, 0.5f, 0.8f, 1});
        // The object keeps the name Label while its text becomes the button's name, so a search by
        // that name finds the button.
        MakeText("Label", {200, 80}, object)->SetText(name);
        const Ref<Button> button = object->Add<Button>();
        // The callback holds this fixture, so the button must not be clicked after the test has
        // gone.
        button->Clicked.Add([this, name] { Note(name); });
        return button;
    }

    void Note(const std::string& what) { _notes += (_notes.empty() ? "" : " ") + what; }
    // Since the last call.
    std::string Notes() { return std::exchange(_notes, {}); }

    Ref<Canvas> _canvas;
    Ref<SceneObject> _root;

private:
    std::string _notes;
};

}
