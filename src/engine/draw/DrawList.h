#pragma once

#include "engine/draw/Geometry.h"
#include "engine/draw/Material.h"
#include "engine/math/Rectangle.h"

#include <memory>
#include <vector>

namespace Engine {

class TextLayout;
class Texture;

// Everything flat that one canvas shows, from back to front. It is filled once and drawn in every picture
// until something in it changes. Neighbours with the same texture and material become one draw call, and so
// do those further apart when nothing between them is covered by the swap: a long list of rows costs a
// handful of calls.
class DrawList {
public:
    DrawList();
    ~DrawList();
    DrawList(const DrawList&) = delete;
    DrawList& operator=(const DrawList&) = delete;

    void Clear();

    // No texture draws plain colours, no material the plain look. The material is read at each drawing, so
    // its values may change without a new list.
    void Add(const Geometry& shape, const std::shared_ptr<Texture>& texture,
             const std::shared_ptr<Material>& material, const glm::mat4& placement = glm::mat4(1),
             const Colour& tint = Colour::White);
    void Add(const TextLayout& text, const glm::mat4& placement = glm::mat4(1),
             const Colour& tint = Colour::White);

    // Until the matching PopClip only what lies inside the rectangle is kept. Clips within clips cut
    // together.
    void PushClip(const Rectangle& area, const glm::mat4& placement = glm::mat4(1));
    void PopClip();
    // Like a clip, but as see-through as the texture is: round portraits, shaped windows. The innermost
    // holds.
    void PushMask(const std::shared_ptr<Texture>& texture, const Rectangle& texturePart,
                  const Rectangle& area, const glm::mat4& placement = glm::mat4(1));
    void PopMask();

    bool IsEmpty() const { return _batches.empty(); }
    // Whether one plain colour hides all of this area: then nothing behind it needs drawing.
    bool Hides(const Rectangle& area) const;
    int DrawCalls() const { return int(_batches.size()); }

private:
    friend class Renderer;

    struct Mask {
        std::shared_ptr<Texture> Picture;
        glm::mat4 ToTexture{1}; // from the list's coordinates
        Rectangle Part;
    };
    struct Batch {
        std::shared_ptr<Texture> Picture;
        std::shared_ptr<Material> Look; // may be none
        std::shared_ptr<const Mask> Cut;
        Geometry Shape;
        std::vector<Rectangle> Covered;
        Rectangle Bounds;
        float TexelsPerUnit = 0; // where its picture is drawn smallest
    };
    // Inside is where Normal * point >= Distance.
    struct Edge {
        glm::vec2 Normal;
        float Distance;
    };

    static std::shared_ptr<const Mask> MakeMask(const std::shared_ptr<Texture>& texture,
                                                const Rectangle& texturePart, const Rectangle& area,
                                                const glm::mat4& placement);
    void Add(const Geometry& shape, const std::shared_ptr<Texture>& texture,
             const std::shared_ptr<Material>& material, std::shared_ptr<const Mask> mask,
             const glm::mat4& placement, const Colour& tint);
    Batch& BatchFor(const Rectangle& bounds, const std::shared_ptr<Texture>& texture,
                    const std::shared_ptr<Material>& material, const std::shared_ptr<const Mask>& mask);
    void CutTriangles(Geometry& shape, size_t firstIndex);

    std::vector<Batch> _batches;
    std::vector<Batch> _cleared; // whose memory serves the next: a list that scrolls is new in every frame
    Rectangle _solid;            // the largest box of plain, opaque colour
    std::vector<Edge> _edges;    // of all clips in force
    std::vector<size_t> _clips;
    std::vector<std::shared_ptr<const Mask>> _masks;
    std::shared_ptr<const Mask> _pictureMask;      // of the latest picture drawn with "SkeletalSpriteMask"
    std::vector<Vertex> _moved;                    // the shape that is being added, in the list's coordinates
    std::vector<uint32_t> _uncut, _corners, _kept; // of the triangles that are being cut
    mutable bool _isNew = true;
    mutable std::shared_ptr<Detail::GpuMesh> _gpu;
};

}
