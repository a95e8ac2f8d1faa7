#include "tests/engine/draw/Stage.h"

namespace Engine {
namespace {

class TextPictureTest : public DrawingTest {};

TEST_F(TextPictureTest, ContactSheet) {
    Geometry panel;
    Shapes::AddPanel(panel, {20, 20, 680, 1240}, 30, Colour::FromBytes(40, 60, 110),
                     Colour::FromBytes(70, 110, 180));
    List.Add(panel, nullptr, nullptr);
    float y = 1240;
    for (float size : {14.f, 18.f, 22.f, 28.f, 36.f, 48.f, 64.f}) {
        y -= size * 1.3f;
        Write("Battle 전투 시작! <b>Bold 굵게</b> 123 🐉🇰🇷", {.Size = size, .Wrap = false},
              {40, y, 640, size * 1.2f});
    }
    TextStyle title{.Size = 60,
                    .Bold = true,
                    .Horizontal = TextStyle::Across::Centre,
                    .OutlineWidth = 4,
                    .OutlineColour = Colour::FromBytes(30, 30, 70),
                    .ShadowOffset = {0, -4}};
    Write("VICTORY 승리!", title, {40, 700, 640, 100});
    title.Size = 30;
    title.OutlineWidth = 2.5f;
    title.ShadowOffset = {0, -2};
    Write("Level <color=#FFD040>12</color>  <size=40>×3</size> <color=red>-1,250</color>", title,
          {40, 640, 640, 60});
    Write("몬스터를 튕겨 상대 소환사를 물리치세요. 다섯 마리의 몬스터와 네 장의 카드로 덱을 꾸리고 전 세계의 "
          "플레이어와 겨루세요. The quick brown fox jumps over the lazy "
          "dog.\n怪物を弾いて、相手の召喚士を倒そう。\"引用\"、。！ 把怪物弹出去，击败对方的召唤师。",
          {.Size = 24}, {40, 300, 640, 300});
    Write("small print 작은 글씨 12px: 회원 가입 약관에 동의합니다.", {.Size = 12}, {40, 250, 640, 30});
    Write("huge", {.Size = 200, .Bold = true}, {40, 20, 640, 240});
    Save(Show(), "Text");
}

}
}
