#include "engine/draw/Material.h"

#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(ShaderTest, AnUnknownOneIsNoneAndLoggedOnce) {
    const CaughtLog log;
    EXPECT_EQ(Shader::Find("Torvane/Nothing"), nullptr);
    EXPECT_EQ(Shader::Find("Torvane/Nothing"), nullptr);
    EXPECT_EQ(log.Text(), "[warning] There is no shader \"Torvane/Nothing\"\n");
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

}
}
