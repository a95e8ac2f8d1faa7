#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Shapes.h"
#include "engine/draw/TextLayout.h"
#include "engine/platform/Window.h"
#include "tests/folders/Folders.h"

#include <gtest/gtest.h>

namespace Engine {

// A window without a display and what is needed to draw one picture in it.
class DrawingTest : public testing::Test {
protected:
    Platform::Window Screen{{.Width = 720, .Height = 1280, .Offscreen = true}};
    Renderer Brush{Screen};
    DrawList List;

    // Draws the list, one unit a pixel, and reads the picture back.
    Bitmap Show(Colour background = Colour::Black) {
        Brush.Begin(background);
        Brush.SetView(View::Pixels(Screen.Size()));
        Brush.Draw(List);
        Brush.End();
        return Brush.Read();
    }
    void Save(const Bitmap& picture, const std::string& name) {
        picture.Save(PicturePath("draw/" + name + ".png"));
    }
    void Box(const Rectangle& area, const Colour& colour, const std::shared_ptr<Texture>& texture = nullptr,
             const std::shared_ptr<Material>& material = nullptr, const glm::mat4& placement = glm::mat4(1)) {
        Geometry shape;
        Shapes::AddPicture(shape, area, {0, 0, 1, 1}, colour);
        List.Add(shape, texture, material, placement);
    }
    void Write(std::string_view text, const TextStyle& style, const Rectangle& area) {
        List.Add(TextLayout(text, style, area));
    }
};

}
