/*
 * Collects pictures and packs them into as few textures as simple rows allow, with one sprite for
 * each picture. Adding just stores an entry; Build sorts, places, copies and uploads in that
 * order, since a page's size is known only once its last picture has a place. The sprites come
 * back in the order of adding, whatever the order of packing, and the entries are used up by it.
 */
#include "engine/draw/SpritePainter.h"

#include <algorithm>
#include <numeric>
#include <utility>

namespace Engine {
namespace {

constexpr int gap = 2; // around each picture, filled with its own edge: neighbours never shine through

void CopyWithEdges(Bitmap& page, const Bitmap& picture, int x, int y) {
    for (int row = -gap; row < picture.Height + gap; ++row) {
        // These four columns cover both gaps only because the gap is 2: for a picture 10 wide they
        // are -2, -1, 10 and 11. A wider one would leave columns unpainted.
        for (const int column : {-gap, -1, picture.Width, picture.Width + gap - 1}) {
            const int inside = std::clamp(column, 0, picture.Width - 1);
            page.Set(x + column, y + row, picture.At(inside, std::clamp(row, 0, picture.Height - 1)));
        }
    }
    for (const int row : {-gap, -1, picture.Height, picture.Height + gap - 1})
        for (int column = 0; column < picture.Width; ++column)
            page.Set(x + column, y + row, picture.At(column, std::clamp(row, 0, picture.Height - 1)));
    page.Copy(picture, x, y);
}

}

void SpriteAtlas::Add(std::string name, Bitmap picture, glm::vec2 size, const Sprite::Rims& border) {
    _entries.push_back({std::move(name), std::move(picture), size, border});
}

void SpriteAtlas::Add(const SpriteRecipe& recipe, const SpritePainter& painter) {
    Add(recipe.Name, painter.Paint(recipe), recipe.Size, SpritePainter::BorderOf(recipe));
}

std::vector<std::shared_ptr<const Sprite>> SpriteAtlas::Build() {
    // Rows of pictures of like height, the highest first, waste little.
    std::vector<size_t> order(_entries.size());
    std::iota(order.begin(), order.end(), 0);
    // The index breaks ties, so pictures of equal height keep the order of adding and the layout
    // is the same each time.
    std::ranges::sort(order, {}, [&](size_t i) { return std::pair(-_entries[i].Picture.Height, i); });

    struct Place {
        size_t Page = 0;
        int X = 0, Y = 0;
    };
    struct Page {
        int Width = 0, Height = 0;
    };
    std::vector<Place> places(_entries.size());
    std::vector<Page> pages;
    int x = 0, y = 0, rowHeight = 0;
    // Kept as an index, because pages for large pictures may be added after this one while it
    // still has room.
    size_t shared = SIZE_MAX; // the page that is being filled
    for (const size_t i : order) {
        const int width = _entries[i].Picture.Width + 2 * gap;
        const int height = _entries[i].Picture.Height + 2 * gap;
        if (width > _side / 2 || height > _side / 2) { // large ones have a page each
            places[i] = {pages.size(), gap, gap};
            pages.push_back({width, height});
            continue;
        }
        if (shared != SIZE_MAX && x + width > _side) {
            x = 0;
            y += std::exchange(rowHeight, 0);
        }
        // Only the first picture of a row can get here by height: those after it are no higher.
        if (shared == SIZE_MAX || y + height > _side) {
            shared = pages.size();
            pages.emplace_back();
            x = y = rowHeight = 0;
        }
        places[i] = {shared, x + gap, y + gap};
        x += width;
        rowHeight = std::max(rowHeight, height);
        pages[shared] = {std::max(pages[shared].Width, x), std::max(pages[shared].Height, y + height)};
    }

    std::vector<Bitmap> bitmaps;
    for (const Page& page : pages)
        bitmaps.emplace_back(page.Width, page.Height);
    for (size_t i = 0; i < _entries.size(); ++i)
        if (!_entries[i].Picture.IsEmpty())
            CopyWithEdges(bitmaps[places[i].Page], _entries[i].Picture, places[i].X, places[i].Y);
    std::vector<std::shared_ptr<Texture>> textures;
    for (Bitmap& bitmap : bitmaps)
        textures.push_back(std::make_shared<Texture>(std::move(bitmap)));

    std::vector<std::shared_ptr<const Sprite>> sprites;
    for (size_t i = 0; i < _entries.size(); ++i) {
        Entry& entry = _entries[i];
        const std::shared_ptr<Texture>& texture = textures[places[i].Page];
        const glm::vec2 whole = texture->Size();
        const glm::vec2 size{entry.Picture.Width, entry.Picture.Height};
        auto sprite = std::make_shared<Sprite>();
        sprite->Name = std::move(entry.Name);
        sprite->Picture = texture;
        // Bitmap rows count from the top, texture coordinates from the bottom. On a page 100 high,
        // a picture 20 high at Y = 2 starts at 1 - 22/100 = 0.78 and ends at 0.98.
        sprite->Part = {float(places[i].X) / whole.x, 1 - (float(places[i].Y) + size.y) / whole.y,
                        size.x / whole.x, size.y / whole.y};
        sprite->Size = entry.Size;
        sprite->Border = entry.Border;
        sprites.push_back(std::move(sprite));
    }
    _entries.clear();
    return sprites;
}

}
