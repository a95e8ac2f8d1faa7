/*
 * Draws a whole arena in one pass of Brush and saves the picture for the eye; no pixel is
 * compared. The sprites are packed into an atlas first, because the materials need to know which
 * part of the shared texture to show. The drawing then goes from the ground and walls over shadows
 * and units to the guide line, the sparks and the trail. Materials are reused between draws, so
 * each draw takes the values that were set last.
 */
#include "tests/engine/draw/Stage.h"

#include "engine/draw/Material.h"
#include "engine/draw/Particles.h"
#include "engine/draw/SpritePainter.h"

#include <glm/ext/matrix_transform.hpp>

namespace Engine {
namespace {

using Form = SpriteRecipe::Form;

class WorldPictureTest : public DrawingTest {
protected:
    // The size is applied before the move, so it does not shift the place.
    static glm::mat4 At(glm::vec3 place, glm::vec3 size = glm::vec3(1)) {
        return glm::scale(glm::translate(glm::mat4(1), place), size);
    }
    // The sprite is one part of a larger texture. Scale and offset map 0 to 1 onto it: with size
    // 0.25 and low corner 0.5 that is 0.5 to 0.75.
    static void Wear(Material& material, const Sprite& sprite) {
        material.SetMainTexture(sprite.Picture);
        material.SetTextureScale("_MainTex", sprite.Part.Size());
        material.SetTextureOffset("_MainTex", sprite.Part.Low());
    }
};

TEST_F(WorldPictureTest, Arena) {
    const SpritePainter painter;
    SpriteAtlas atlas;
    const char* glyphs[] = {"🐉", "🦊", "🦄", "🐙", "🐻", "🦁"};
    const char* colours[] = {"#2F9D5F", "#E0702A", "#B45FD0", "#3A6FD8", "#8A5A3A", "#E0A82A"};
    for (int i = 0; i < 6; ++i)
        atlas.Add(
            {.Glyph = glyphs[i], .Shape = Form::Disc, .Fill = *Colour::Parse(colours[i]), .Gloss = false},
            painter);
    // This becomes number 6, after the six discs, and is what the sparks and the trail wear.
    atlas.Add({.Shape = Form::Glow, .Fill = Colour::White, .Size = {64, 64}}, painter);
    const auto sprites = atlas.Build();

    Brush.Begin(*Colour::Parse("#2A3358"));
    const glm::mat4 camera =
        glm::rotate(glm::translate(glm::mat4(1), {0, 110, -26}), glm::radians(76.0f), {1, 0, 0});
    Brush.SetView(View::Perspective(camera, 40, 1, 500, Screen.Size()));
    Material ground("Solid");
    ground.SetMainColour(*Colour::Parse("#7FB069"));
    Brush.Draw(*Mesh::Plane(), ground, At({0, 0, 0}, {4.4f, 1, 7.2f}));
    ground.SetMainColour(*Colour::Parse("#B08A5A"));
    // With cubes of side 1 the long walls reach from 22 to 24 and the short ones from 36 to 38.
    // The short ones are 48 wide and so close the corners.
    for (const float side : {-1.0f, 1.0f}) {
        Brush.Draw(*Mesh::Cube(), ground, At({side * 23, 1.5f, 0}, {2, 4, 74}));
        Brush.Draw(*Mesh::Cube(), ground, At({0, 1.5f, side * 37}, {48, 4, 2}));
    }

    const Material shadow("BlobShadow");
    Material unit("Torvane/Unit");
    std::vector<glm::vec3> places{{-10, 0, -22}, {8, 0, -20}, {-2, 0, -10},
                                  {10, 6, 6},    {-9, 0, 14}, {4, 0, 24}};
    // The shadow stays just above the floor whatever the unit's height, so that it does not fight
    // with the floor for depth; the fourth unit floats at 6 and leaves its shadow below.
    for (const glm::vec3& place : places)
        Brush.Draw(*Mesh::Plane(), shadow, At({place.x + 0.5f, 0.05f, place.z - 0.7f}, {0.94f, 1, 0.94f}));
    for (size_t i = 0; i < places.size(); ++i) {
        // Every value is set again in each round, since one material serves all units and a frame
        // or ghost would otherwise pass on to the next.
        Wear(unit, *sprites[i]);
        unit.SetColour("_TeamColor", i < 3 ? Colour{0.3f, 0.6f, 1, 1} : Colour{1, 0.3f, 0.2f, 1});
        unit.SetFloat("_FrameWidth", i == 1 ? 0.5f : 0.0f);
        unit.SetColour("_FrameColor", *Colour::Parse("#FFE040"));
        unit.SetFloat("_Ghost", i == 4 ? 1.0f : 0.0f);
        unit.SetColour("_TintColor", i == 5 ? Colour{1, 0.45f, 0.4f, 1} : Colour::White);
        glm::mat4 place = At(places[i] + glm::vec3(0, 1, 0), {7, 7, 7});
        // Turns the disc about its own middle. The scale is equal on all axes, so the turn does
        // not skew it.
        if (i == 3)
            place = glm::rotate(place, 0.6f, {1, 0, 0.4f});
        Brush.Draw(*Mesh::Disc(), unit, place);
    }

    Material guide("GuideLine");
    guide.SetFloat("_Progress", 6);
    guide.SetTextureScale("_MainTex", {14, 1});
    guide.SetColour("_TintColor", Colour::FromBytes(255, 236, 120));
    Geometry line;
    const std::vector<glm::vec3> path{{-2, 1, -10}, {18, 1, 6}, {4, 1, 24}};
    Shapes::AddLine(line, path, 1.4f, 1.4f, Colour::White, Colour::White, {0, 1, 0});
    Brush.Draw(line, guide);

    Material spark("Additive");
    Wear(spark, *sprites[6]);
    ParticleSwarm swarm({.Rate = 120,
                         .Life = {0.4f, 1},
                         .Speed = {6, 14},
                         .Size = {1, 3},
                         .StartColour = *Colour::Parse("#FFB040"),
                         .EndColour = *Colour::Parse("#FF303000"),
                         .Gravity = 10,
                         .From = ParticleSettings::Source::Ball,
                         .Radius = 3});
    swarm.Play();
    // One second of small steps, as long as the longest life, gives sparks of all ages from fresh
    // to fading.
    for (int i = 0; i < 60; ++i)
        swarm.Step(1 / 60.f, At({10, 6, 6}));
    Geometry sparks;
    // The two directions are the camera's right and up at its tilt of 76 degrees, cosine 0.24 and
    // sine 0.97, so the sparks face it.
    swarm.Build(sparks, At({10, 6, 6}), {1, 0, 0}, {0, 0.2f, 0.97f});
    Brush.Draw(sparks, spark);

    TrailPath trail;
    trail.Life = 1;
    trail.StartWidth = 4;
    trail.StartColour = *Colour::Parse("#80D0FFC0");
    // Forty steps take two thirds of a second, less than the trail's life of 1.
    for (int i = 0; i < 40; ++i)
        trail.Step(1 / 60.f, {-10 + float(i) * 0.1f, 0.5f, -36 + float(i) * 0.35f});
    Geometry tail;
    trail.Build(tail, {0, 1, 0});
    Brush.Draw(tail, spark);
    Brush.End();
    Save(Brush.Read(), "Arena");
}

}
}
