#include "tests/engine/draw/Stage.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/draw/Material.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>

#include <cstdlib>
#include <fstream>

namespace Engine {
namespace {

// The log lines of its own time.
class Listening {
public:
    Listening()
        : _sink(Log::AddSink([this](const Log::Line& line) { Text.append(line.Text).append("\n"); })) {}
    ~Listening() { Log::RemoveSink(_sink); }
    std::string Text;

private:
    int _sink;
};

TEST(ColourTest, ReadsWhatFilesWrite) {
    struct Case {
        const char* Text;
        const char* Read; // none: refused
    };
    for (const Case& c :
         {Case{"#2F7D4F", "#2F7D4FFF"}, Case{"#2f7d4f80", "#2F7D4F80"}, Case{"#FA3", "#FFAA33FF"},
          Case{"Red", "#FF0000FF"}, Case{"", nullptr}, Case{"#", nullptr}, Case{"#12345", nullptr},
          Case{"#12345G", nullptr}, Case{"reddish", nullptr}, Case{"2F7D4F", nullptr}}) {
        const std::optional<Colour> read = Colour::Parse(c.Text);
        ASSERT_EQ(read.has_value(), c.Read != nullptr) << c.Text;
        if (read)
            EXPECT_EQ(read->ToText(), c.Read);
    }
}

TEST(BitmapTest, ReadsBackWhatItSavedAndRefusesTheRest) {
    const std::string path = std::string(PICTURE_FOLDER) + "/draw/Small.png";
    Bitmap picture(3, 2, {1, 0, 0, 1});
    picture.Set(2, 1, Colour::FromBytes(10, 20, 30, 128));
    picture.Save(path);
    std::ifstream file(path, std::ios::binary);
    std::vector<uint8_t> bytes{std::istreambuf_iterator<char>(file), {}};
    const std::optional<Bitmap> read = Bitmap::Decode(bytes, "Small");
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Pixels, picture.Pixels);
    EXPECT_THROW(picture.Save("/proc/nowhere/Small.png"), Error);

    Listening log;
    std::vector<uint8_t> cut(bytes.begin(), bytes.begin() + 50);
    std::vector<uint8_t> bomb = bytes;
    bomb[16] = 0x40; // announces a width of a thousand million pixels
    EXPECT_FALSE(Bitmap::Decode(cut, "cut.png"));
    EXPECT_FALSE(Bitmap::Decode(bomb, "bomb.png"));
    EXPECT_FALSE(Bitmap::Decode({}, "empty.png"));
    EXPECT_FALSE(Texture::FromFile(std::vector<uint8_t>{'<', 'h', 't', 'm', 'l', '>'}, "page.png"));
    for (const char* name : {"cut.png", "bomb.png", "empty.png", "page.png"})
        EXPECT_NE(log.Text.find(name), std::string::npos) << name;
}

TEST(ShaderTest, AnUnknownOneIsNoneAndLoggedOnce) {
    Listening log;
    EXPECT_EQ(Shader::Find("Torvane/Nothing"), nullptr);
    EXPECT_EQ(Shader::Find("Torvane/Nothing"), nullptr);
    EXPECT_EQ(log.Text, "There is no shader \"Torvane/Nothing\"\n");
    ASSERT_NE(Shader::Find("Torvane/Unit"), nullptr);
    EXPECT_EQ(Shader::Find("Torvane/Unit")->Name(), "Torvane/Unit");
}

TEST(MaterialTest, ACopyIsItsOwn) {
    Material original("Torvane/Unit");
    EXPECT_EQ(original.GetColour("_TintColor"), Colour::White);
    Material copy = original;
    copy.SetColour("_TintColor", {1, 0, 0, 1});
    copy.SetTextureScale("_MainTex", {3.2f, 1});
    copy.SetRenderQueue(2610);
    EXPECT_EQ(original.GetColour("_TintColor"), Colour::White);
    EXPECT_EQ(original.GetTextureScale("_MainTex"), glm::vec2(1));
    EXPECT_EQ(copy.GetTextureScale("_MainTex"), glm::vec2(3.2f, 1));
    EXPECT_EQ(copy.RenderQueue() - original.RenderQueue(), 10);
    EXPECT_EQ(Material("no such shader").GetShader(), nullptr);
}

TEST(ViewTest, ScreenPointsLeadBackIntoTheWorld) {
    const glm::mat4 camera = glm::rotate(glm::translate(glm::mat4(1), {3, 50, -20}), 1.2f, {1, 0, 0});
    for (const View& view : {View::Perspective(camera, 30, 1, 200, {720, 1280}),
                             View::Orthographic(camera, 34, 1, 200, {720, 1280})}) {
        const glm::vec3 place{4, 1, 9};
        const glm::vec3 seen = view.ToScreen(place);
        EXPECT_LT(glm::distance(view.ToWorld(seen), place), 1e-3f);
        const View::Ray ray = view.RayThrough(glm::vec2(seen));
        const glm::vec3 to = place - ray.Origin;
        EXPECT_LT(glm::length(to - ray.Direction * glm::dot(to, ray.Direction)), 1e-3f);
        // Right is right and up is up.
        EXPECT_GT(view.ToScreen(place + glm::vec3(1, 0, 0)).x, seen.x);
        EXPECT_GT(view.ToScreen(place + glm::vec3(0, 0, 1)).y, seen.y);
    }
    EXPECT_LT(glm::distance(View::Pixels({720, 1280}).ToScreen({10, 20, 0}), {10, 20, 0}), 1e-3f);
}

TEST(ShapesTest, SolidsFaceOutward) {
    const auto check = [](const Geometry& shape, const char* name) {
        ASSERT_FALSE(shape.IsEmpty());
        for (size_t i = 0; i < shape.Triangles.size(); i += 3) {
            const Vertex& a = shape.Vertices[shape.Triangles[i]];
            const Vertex& b = shape.Vertices[shape.Triangles[i + 1]];
            const Vertex& c = shape.Vertices[shape.Triangles[i + 2]];
            const glm::vec3 side = glm::cross(b.Position - a.Position, c.Position - a.Position);
            if (glm::length(side) > 1e-6f)
                ASSERT_GT(glm::dot(side, a.Normal + b.Normal + c.Normal), 0)
                    << name << ", triangle " << i / 3;
        }
    };
    check(Mesh::Cube()->Get(), "cube");
    check(Mesh::Plane()->Get(), "plane");
    check(Mesh::Sphere()->Get(), "sphere");
    check(Mesh::Cylinder()->Get(), "cylinder");
    check(Mesh::Disc()->Get(), "disc");
    check(Mesh::Quad()->Get(), "quad");
}

TEST(ShapesTest, GaugesShowTheirShare) {
    using Shapes::Fill;
    const auto areaOf = [](Fill fill, float amount) {
        Geometry shape;
        Shapes::AddFilledSprite(shape, nullptr, {0, 0, 10, 10}, Colour::White, fill, amount);
        float area = 0;
        for (size_t i = 0; i < shape.Triangles.size(); i += 3) {
            const glm::vec3 a = shape.Vertices[shape.Triangles[i]].Position;
            area += glm::length(glm::cross(shape.Vertices[shape.Triangles[i + 1]].Position - a,
                                           shape.Vertices[shape.Triangles[i + 2]].Position - a)) /
                    2;
        }
        return area;
    };
    for (const Fill fill : {Fill::FromLeft, Fill::FromRight, Fill::FromBottom, Fill::FromTop, Fill::Clockwise,
                            Fill::CounterClockwise}) {
        EXPECT_NEAR(areaOf(fill, 0.25f), 25, 0.01f);
        EXPECT_NEAR(areaOf(fill, 0.5f), 50, 0.01f);
        EXPECT_NEAR(areaOf(fill, 1.1f), 100, 0.01f);
        EXPECT_EQ(areaOf(fill, 0), 0);
        EXPECT_EQ(areaOf(fill, -1), 0);
        EXPECT_EQ(areaOf(fill, std::nanf("")), 0);
    }
}

class RendererTest : public DrawingTest {
protected:
    void AddBox(const Rectangle& area, const Colour& colour,
                const std::shared_ptr<Texture>& texture = nullptr) {
        Geometry shape;
        Shapes::AddPicture(shape, area, {0, 0, 1, 1}, colour);
        List.Add(shape, texture, nullptr);
    }
};

TEST_F(RendererTest, DrawsIntoTexturesAndShowsThemUpright) {
    const auto target = Brush.TemporaryTarget(64, 32);
    Brush.Begin(Colour::Black);
    Brush.SetTarget(target);
    Brush.ClearTarget(Colour::Clear);
    Brush.SetView(View::Pixels({64, 32}));
    AddBox({0, 16, 32, 16}, {1, 0, 0, 1}); // the upper left quarter
    Brush.Draw(List);
    const Bitmap inTarget = Brush.Read(target);
    EXPECT_EQ(inTarget.At(10, 5).R, 1);
    EXPECT_EQ(inTarget.At(10, 20).A, 0);

    Brush.SetTarget(nullptr);
    List.Clear();
    AddBox({0, 0, 640, 320}, Colour::White, target);
    Brush.SetView(View::Pixels(Screen.Size()));
    Brush.Draw(List);
    Brush.End();
    const Bitmap shown = Brush.Read();
    EXPECT_EQ(shown.At(100, 1280 - 300).R, 1);
    EXPECT_EQ(shown.At(100, 1280 - 20).R, 0);
    EXPECT_EQ(shown.At(500, 1280 - 300).R, 0);
    EXPECT_NE(Brush.TemporaryTarget(64, 32), target) << "still held here";
}

TEST_F(RendererTest, GoesOnWhenTheDrawingContextWasLost) {
    const auto blue = std::make_shared<Texture>(Bitmap(2, 2, {0, 0, 1, 1}));
    AddBox({0, 0, 100, 100}, Colour::White, blue);
    Write("O", {.Size = 100}, {200, 0, 100, 100});
    const Bitmap before = Show();
    EXPECT_EQ(before.At(50, 1230).B, 1);
    Screen.RenewContext();
    EXPECT_EQ(Show().Pixels, before.Pixels);
}

TEST(WindowTest, SaysWhyThereIsNone) {
    const char* driver = std::getenv("SDL_VIDEODRIVER");
    const std::string before = driver != nullptr ? driver : "";
    setenv("SDL_VIDEODRIVER", "no such driver", 1);
    try {
        Platform::Window window;
        ADD_FAILURE() << "opened a window";
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("No window can be opened"), std::string::npos);
        EXPECT_NE(std::string(error.what()).find("no such driver"), std::string::npos) << error.what();
    }
    setenv("SDL_VIDEODRIVER", before.c_str(), 1);
}

}
}
