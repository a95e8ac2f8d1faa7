/*
 * Holds the source text of the shaders and the table that combines it into named ones. The vertex
 * text hands place, tint and normal to the pixel text, whose main calls Shade; that is only
 * declared there, and each pass text supplies its body. A pass therefore compiles only together
 * with the pixel text, and may use its helpers Surface, Lit, Multiplied and Brightness. The texts
 * name no language version and choose variants by the defines LIT, FRAME, MASKED, UNTEXTURED and
 * TRV_LUT_ON, which have to stand before them. Colours travel multiplied by their opacity
 * throughout, and Shade has to return them so.
 */
#include "engine/draw/ShaderLibrary.h"

namespace Engine {
namespace {

using Surface = ShaderLibrary::Code::Surface;

// With FRAME the vertex moves outward along its normal, after the placement and before the
// projection, so _FrameWidth is measured in world units and does not grow with the placement's
// scale. In _MainTex_ST, xy scales and zw shifts: (0.5, 0.5, 0.5, 0) sends the corner (1, 1) to
// (1, 0.5). A tint of (1, 0.5, 0, 0.5) leaves as (0.5, 0.25, 0, 0.5). Without LIT or FRAME the
// normal must pass unturned, because the text pass reads stroke values from its x and y. MaskPlace
// is set only with MASKED, the one case in which the pixel text reads it.
constexpr std::string_view vertexCode = R"(
layout(location = 0) in vec3 VertexPosition;
layout(location = 1) in vec2 VertexTexture;
layout(location = 2) in vec4 VertexTint;
layout(location = 3) in vec3 VertexNormal;

uniform mat4 ViewProjection;
uniform mat4 Placement;
uniform mat3 NormalPlacement;
uniform vec4 WholeTint;
uniform vec4 _MainTex_ST;
uniform mat4 MaskPlacement;
#ifdef FRAME
uniform float _FrameWidth;
#endif

out vec2 Place;     // on the main texture
out vec4 Tint;      // multiplied by its opacity
out vec3 Normal;
out vec3 World;
out vec2 MaskPlace;

void main() {
    vec4 world = Placement * vec4(VertexPosition, 1.0);
#ifdef FRAME
    world.xyz += normalize(NormalPlacement * VertexNormal) * _FrameWidth;
#endif
    World = world.xyz;
    gl_Position = ViewProjection * world;
    Place = VertexTexture * _MainTex_ST.xy + _MainTex_ST.zw;
    vec4 tint = VertexTint * WholeTint;
    Tint = vec4(tint.rgb * tint.a, tint.a);
#if defined(LIT) || defined(FRAME)
    Normal = NormalPlacement * VertexNormal;
#else
    Normal = VertexNormal;
#endif
#ifdef MASKED
    MaskPlace = (MaskPlacement * vec4(VertexPosition, 1.0)).xy;
#endif
}
)";

// The mask scales all four channels, which keeps the colour multiplied by its opacity; outside
// MaskPart the two steps make it 0, so neighbours on the mask's texture don't show. Glow is the
// finished colour scaled, so what is masked away doesn't light up either. SunDirection points the
// way the light travels, hence the minus, and is expected to have length 1. In Lit, a surface
// facing the sun gets 0.5 of its colour, one side-on 0.5 * 0.5 * 0.5 = 0.125, one turned away
// none. The sky gives 1 to what faces up and 0.5 to what faces down.
constexpr std::string_view pixelCode = R"(
in vec2 Place;
in vec4 Tint;
in vec3 Normal;
in vec3 World;
in vec2 MaskPlace;

layout(location = 0) out vec4 Picture;
layout(location = 1) out vec4 Glow;

uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform float _Glow;        // how much a surface lights up its surroundings
uniform float _BloomGlobal; // and how much everything does
uniform sampler2D MaskPicture;
uniform vec4 MaskPart; // the corners of the mask on its texture
uniform vec3 SunDirection;
uniform vec4 SunColour;
uniform vec4 SkyColour;
uniform vec3 Eye;

vec4 Multiplied(vec4 colour) { return vec4(colour.rgb * colour.a, colour.a); }
#ifdef UNTEXTURED
vec4 Surface() { return Tint * Multiplied(_Color); }
#else
// A touch sharper than exact: pictures are made somewhat larger than they are shown.
vec4 Surface() { return texture(_MainTex, Place, -0.5) * Tint * Multiplied(_Color); }
#endif
float Brightness(vec3 colour) { return dot(colour, vec3(0.299, 0.587, 0.114)); }

// Soft light from the sky and wrapped light from the sun, with a small shine: toys on a table.
vec3 Lit(vec3 colour, float shine) {
    vec3 normal = normalize(Normal);
    float sun = dot(normal, -SunDirection) * 0.5 + 0.5;
    vec3 light = SkyColour.rgb * (0.75 + 0.25 * normal.y) + SunColour.rgb * sun * sun * 0.5;
    vec3 halfway = normalize(normalize(Eye - World) - SunDirection);
    return colour * light + SunColour.rgb * shine * pow(max(dot(normal, halfway), 0.0), 48.0);
}

vec4 Shade();

void main() {
    vec4 colour = Shade();
#ifdef MASKED
    vec2 within = step(MaskPart.xy, MaskPlace) * step(MaskPlace, MaskPart.zw);
    colour *= texture(MaskPicture, MaskPlace).a * within.x * within.y;
#endif
    Picture = colour;
    Glow = vec4(colour.rgb * (_Glow + _BloomGlobal), colour.a);
}
)";

// Letters are stored as distances to their edge. Normal.x is the value at which a stroke begins, Normal.y how
// far it fades out. Beyond a letter's box nothing is known, so no stroke may reach there, however thick.
constexpr std::string_view text = R"(
vec4 Shade() {
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 perPixel = fwidth(Place) * size;
    float fade = max(max(perPixel.x, perPixel.y) / 16.0, Normal.y);
    float inside = texture(_MainTex, Place).r - max(Normal.x, min(fade, 1.0) * 0.5);
    return Tint * Multiplied(_Color) * clamp(inside / fade + 0.5, 0.0, 1.0);
}
)";

// Sprite, both skeletal masks and Copy share this pass, so a change here reaches all of them.
constexpr std::string_view plain = "vec4 Shade() { return Surface(); }";

// Under blending for multiplied colours, an alpha of 0 takes nothing away from what lies behind:
// 0.3 over 0.5 gives 0.8. Opacity still counts, since Surface has already multiplied it into the
// colour.
constexpr std::string_view additive = "vec4 Shade() { return vec4(Surface().rgb, 0.0); }";

// A band that fades toward both sides.
constexpr std::string_view streak = R"(
vec4 Shade() { return Surface() * (1.0 - smoothstep(0.35, 1.0, abs(Place.y - 0.5) * 2.0)); }
)";

// A _Strength of 0 keeps the colours and 1 removes them. The grey needs no division by alpha,
// because brightness scales along with opacity: half-transparent red, (0.5, 0, 0, 0.5), becomes
// 0.1495 in each channel, which is half of full red's 0.299.
constexpr std::string_view greyscale = R"(
uniform float _Strength;
vec4 Shade() {
    vec4 colour = Surface();
    return vec4(mix(colour.rgb, vec3(Brightness(colour.rgb)), _Strength), colour.a);
}
)";

// A shine of 0 makes the surface matte. Lit then only multiplies, so the colour stays in step with
// its alpha. It needs the normal turned into the world, which the vertex text does only with LIT.
constexpr std::string_view solid = R"(
vec4 Shade() {
    vec4 colour = Surface();
    return vec4(Lit(colour.rgb, 0.0), colour.a);
}
)";

// Computes a round spot from Place alone and samples no texture, so the shape's texture places
// must run from 0 to 1. It is half dark up to midway between centre and side, then fades: at (0.5,
// 0.875) away is 0.75 and dark 0.25. At the middle of each side, and beyond it in the corners, it
// is 0. Of _Color and the tint only the alpha counts.
constexpr std::string_view shadow = R"(
uniform float _Alpha;
vec4 Shade() {
    float away = length(Place - 0.5) * 2.0;
    float dark = (1.0 - smoothstep(0.5, 1.0, away)) * 0.5;
    return vec4(vec3(0.02, 0.0, 0.06) * dark, dark) * (_Alpha * _Color.a * Tint.a);
}
)";

// One flat colour without texture, light or tint, for the shape that the vertex text has widened
// with FRAME. As Tint is not used, fading a unit through its tint does not fade its frame; that
// takes the alpha of _FrameColor.
constexpr std::string_view frame = R"(
uniform vec4 _FrameColor;
vec4 Shade() { return Multiplied(_FrameColor); }
)";

// Monsters and summoners. "_Ghost" shows them as through fog, so that what stands behind is seen.
// "_TeamTint" paints a surface in its side's colour, and "_TeamRim" lights its edges with it.
constexpr std::string_view unit = R"(
uniform vec4 _TintColor;
uniform vec4 _TeamColor;
uniform float _TeamTint;
uniform float _TeamRim;
uniform float _Ghost;
uniform float _HSV_S;
vec4 Shade() {
    vec4 colour = Surface();
    if (colour.a < 0.05)
        discard; // or the corners of a figure's picture would hide what lies on the ground
    colour.rgb *= mix(vec3(1.0), _TeamColor.rgb, _TeamTint);
    colour.rgb = mix(vec3(Brightness(colour.rgb)), colour.rgb, _HSV_S) * _TintColor.rgb;
    float facing = abs(dot(normalize(Normal), normalize(Eye - World)));
    float rim = pow(1.0 - facing, 2.5);
    vec3 lit = Lit(colour.rgb, 0.22) + _TeamColor.rgb * _TeamColor.a * rim * _TeamRim;
    vec4 ghost = vec4(_Color.rgb * mix(lit / colour.a, vec3(1.0), 0.35), 1.0) * colour.a * (0.4 + 0.4 * rim);
    return mix(vec4(lit, colour.a) * _TintColor.a, ghost, _Ghost);
}
)";

// The aiming line: arrows in a band with a dark seam, lit up one after the other, flashing at the shot and
// fading away. It runs along the texture's x, or with "_Upright" along its y.
constexpr std::string_view guideLine = R"(
uniform vec4 _TintColor;
uniform float _MaskWidth;
uniform float _Progress;
uniform float _Impact;
uniform float _Opacity;
uniform float _Upright;
vec4 Shade() {
    vec2 place = mix(Place, Place.yx, _Upright);
    float across = abs(fract(place.y) - 0.5) * 2.0;
    float soft = fwidth(place.y) * 2.0 + 0.001;
    float edge = 1.0 - smoothstep(_MaskWidth - soft, _MaskWidth, across);
    float seam = smoothstep(0.76 - soft, 0.76, across);
    float along = abs(fract(place.x + across * 0.3) - 0.5);
    float arrow = 1.0 - smoothstep(0.14, 0.14 + fwidth(place.x) * 1.5 + 0.001, along);
    float passed = (1.0 - smoothstep(0.0, 1.6, abs(place.x - _Progress))) * step(0.001, _Progress);
    vec4 colour = texture(_MainTex, Place) * Tint * Multiplied(_Color) * Multiplied(_TintColor);
    colour.rgb = mix(colour.rgb, vec3(colour.a), max(arrow * 0.85, passed * 0.5));
    colour.rgb = mix(mix(colour.rgb, vec3(0.16, 0.17, 0.32) * colour.a, seam), vec3(colour.a), _Impact * 0.8);
    return colour * edge * _Opacity;
}
)";

// The rings and the head of that line.
constexpr std::string_view guideMark = R"(
uniform vec4 _TintColor;
uniform float _Progress;
uniform float _Impact;
uniform float _Opacity;
vec4 Shade() {
    vec4 colour = Surface() * Multiplied(_TintColor);
    colour.rgb = mix(colour.rgb, vec3(colour.a), max(_Impact * 0.8, step(0.001, _Progress) * 0.4));
    return colour * _Opacity;
}
)";

// The whole picture with its glow, colours and darkened corners.
constexpr std::string_view compose = R"(
uniform sampler2D _BloomTex;
uniform float _BloomScale;
uniform float _Brightness;
uniform float _Contrast;
uniform vec4 _Vignette;
uniform sampler2D _LutTex;
vec4 Shade() {
    vec3 colour = texture(_MainTex, Place).rgb + texture(_BloomTex, Place).rgb * _BloomScale;
    colour = (colour - 0.5) * _Contrast + 0.5 + _Brightness;
#ifdef TRV_LUT_ON
    // Slices of blue side by side, red to the right, green upward.
    float slices = float(textureSize(_LutTex, 0).y);
    vec3 place = clamp(colour, 0.0, 1.0) * (slices - 1.0);
    float slice = floor(place.b);
    vec2 low = vec2((slice * slices + place.r + 0.5) / (slices * slices), (place.g + 0.5) / slices);
    vec2 high = vec2((min(slice + 1.0, slices - 1.0) * slices + place.r + 0.5) / (slices * slices), low.y);
    colour = mix(texture(_LutTex, low).rgb, texture(_LutTex, high).rgb, place.b - slice);
#endif
    vec2 off = Place - 0.5;
    colour = mix(colour, _Vignette.rgb, _Vignette.a * smoothstep(0.2, 0.75, dot(off, off) * 2.0));
    return vec4(colour, 1.0);
}
)";

// Takes what is bright enough out of the glow and smears it.
constexpr std::string_view spread = R"(
uniform float _BloomLuminance;
vec4 Shade() {
    vec2 pixel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec3 sum = vec3(0.0);
    float weights = 0.0;
    for (int y = -2; y <= 2; ++y) {
        for (int x = -2; x <= 2; ++x) {
            vec3 colour = texture(_MainTex, Place + vec2(x, y) * pixel * 4.0).rgb;
            float weight = exp(-float(x * x + y * y) * 0.3);
            sum += colour * smoothstep(_BloomLuminance * 0.5, _BloomLuminance + 0.001, Brightness(colour)) * weight;
            weights += weight;
        }
    }
    return vec4(sum / weights, 1.0);
}
)";

// The centre weighs 0.2 and eight samples on a circle around it 0.1 each, together 1, so
// brightness is kept; whoever changes the number of samples must change the weights too. The angle
// is an eighth of a turn. _Spread is the circle's radius in pixels of the source: 2 on a texture
// 200 wide reaches 0.01 of its width. Alpha is blurred along with the colour, and neither tint nor
// _Color has an effect.
constexpr std::string_view blur = R"(
uniform float _Spread;
vec4 Shade() {
    vec2 pixel = _Spread / vec2(textureSize(_MainTex, 0));
    vec4 sum = texture(_MainTex, Place) * 0.2;
    for (int i = 0; i < 8; ++i) {
        float turn = float(i) * 0.785398;
        sum += texture(_MainTex, Place + vec2(cos(turn), sin(turn)) * pixel) * 0.1;
    }
    return sum;
}
)";

// Must stay above allShaders: statics of one file are initialised from top to bottom, and both
// unit entries read this list. The rim is scaled by the alpha of _TeamColor, so with the 0 given
// here no rim shows in spite of _TeamRim being 0.8. Because the colour is black as well, raising
// _TeamTint without setting a team colour darkens the unit.
const std::vector<std::pair<std::string_view, glm::vec4>> unitValues{{"_TintColor", {1, 1, 1, 1}},
                                                                     {"_TeamColor", {0, 0, 0, 0}},
                                                                     {"_TeamRim", {0.8f, 0, 0, 0}},
                                                                     {"_HSV_S", {1, 1, 1, 1}},
                                                                     {"_FrameColor", {0, 0, 0, 1}}};

// Shader::Find looks for these names, so a changed one must change wherever it is asked for. The
// order within Passes matters, since passes are chosen by number, as in Renderer::Copy: compose
// comes before spread, and unit before frame. A keyword listed here has to match the #ifdef in the
// pass text letter for letter, as TRV_LUT_ON does in compose. Fields left out keep the defaults of
// Code, and those given must follow the order in which Code declares them, or the table doesn't
// compile.
const ShaderLibrary::Code allShaders[] = {
    {.Name = "Sprite", .Passes = {plain}},
    {.Name = "Text", .Passes = {text}},
    {.Name = "UI_Grayscale", .Passes = {greyscale}, .Defaults = {{"_Strength", {1, 1, 1, 1}}}},
    // What is drawn with the second one shows only where the picture drawn last with the first one does.
    {.Name = "SkeletalSpriteMask", .Passes = {plain}},
    {.Name = "SkeletalGraphicMask", .Passes = {plain}},
    {.Name = "Additive", .Passes = {additive}, .Queue = 3100},
    {.Name = "Streak", .Passes = {streak}},
    {.Name = "GuideLine",
     .Passes = {guideLine},
     .Defaults = {{"_TintColor", {1, 1, 1, 1}}, {"_MaskWidth", {1, 0, 0, 0}}, {"_Opacity", {1, 0, 0, 0}}}},
    {.Name = "GuideMark",
     .Passes = {guideMark},
     .Defaults = {{"_TintColor", {1, 1, 1, 1}}, {"_Opacity", {1, 0, 0, 0}}}},
    {.Name = "BlobShadow", .Passes = {shadow}, .Defaults = {{"_Alpha", {1, 0, 0, 0}}}, .Queue = 2500},
    {.Name = "Solid", .Kind = Surface::Lit, .Passes = {solid}, .Queue = 2000},
    {.Name = "Torvane/Unit",
     .Kind = Surface::Lit,
     .Passes = {unit, frame},
     .Defaults = unitValues,
     .Queue = 2600,
     .HasFrame = true},
    {.Name = "Torvane/Unit_2",
     .Kind = Surface::Lit,
     .Passes = {unit, frame},
     .Defaults = unitValues,
     .Queue = 2600,
     .HasFrame = true},
    {.Name = "Torvane/ImageEffect",
     .Kind = Surface::Screen,
     .Passes = {compose, spread},
     .Defaults = {{"_BloomScale", {1, 0, 0, 0}}, {"_Contrast", {1, 0, 0, 0}}},
     .Keywords = {"TRV_LUT_ON"}},
    {.Name = "Copy", .Kind = Surface::Screen, .Passes = {plain}},
    {.Name = "Blur", .Kind = Surface::Screen, .Passes = {blur}, .Defaults = {{"_Spread", {2, 0, 0, 0}}}},
};

}

// The table is filled while the program starts, so initialisers of statics in other files must not
// rely on it.
std::span<const ShaderLibrary::Code> AllShaders() {
    return allShaders;
}
// This text and the pixel text are literals, so their views stay valid for the whole run.
std::string_view VertexCode() {
    return vertexCode;
}
std::string_view PixelCode() {
    return pixelCode;
}

}
