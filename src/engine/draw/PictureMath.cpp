/*
 * Scales, samples and layers pictures in floating point, and turns the coverage of a shape into
 * distances to its edge. Resized works in two passes, across and then down, with shares from
 * WeightsFor. DistancesToEdge measures twice, to the covered and to the uncovered pixels, each
 * time down the columns first and then along the rows that are asked for. Its buffers are kept
 * between calls, so only one thread may be in it at a time.
 */
#include "engine/draw/PictureMath.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

namespace Engine::Detail {
namespace {

// Cubic through four neighbours (Catmull-Rom): keeps edges crisp when enlarging.
float Cubic(float distance) {
    // The weight is 1 at distance 0, 0 at 1 and from 2 on, and slightly negative between 1 and 2:
    // -0.0625 at 1.5. Sums can therefore leave the range from 0 to 1, and callers clamp them.
    const float d = std::abs(distance);
    if (d < 1)
        return (1.5f * d - 2.5f) * d * d + 1;
    return d < 2 ? ((-0.5f * d + 2.5f) * d - 4) * d + 2 : 0;
}

// Which old pixels make up a new one along one axis, and how much each counts.
struct Weights {
    // Shares[i] belongs to the old pixel First + i, and the shares add up to 1.
    int First;
    std::vector<float> Shares;
};

std::vector<Weights> WeightsFor(int from, int to) {
    const float step = float(from) / float(to);
    const float spread = std::max(step, 1.0f); // shrinking: a wider look
    std::vector<Weights> all(size_t(std::max(to, 0)));
    for (int i = 0; i < to; ++i) {
        // Pixels are measured at their middles. From 4 to 2 pixels the step is 2, so new pixel 0
        // lies at 0.5, halfway between the old 0 and 1, and looks 4 pixels each way; cut to the
        // picture, that is 0 to 3.
        const float middle = (float(i) + 0.5f) * step - 0.5f;
        const int first = std::max(0, int(std::ceil(middle - 2 * spread)));
        const int last = std::min(from - 1, int(std::floor(middle + 2 * spread)));
        Weights& weights = all[size_t(i)];
        weights.First = first;
        float sum = 0;
        for (int old = first; old <= last; ++old) {
            weights.Shares.push_back(Cubic((float(old) - middle) / spread));
            sum += weights.Shares.back();
        }
        // The raw weights add up to about `spread`, and to something else where the border cuts
        // them off. Dividing keeps the brightness the same everywhere.
        for (float& share : weights.Shares)
            share /= sum;
    }
    return all;
}

constexpr float nowhere = 1e10f; // the squared distance to a shape that has not been met

// Squared distances along one line, after Felzenszwalb and Huttenlocher: the lower envelope of parabolas.
class LineDistances {
public:
    explicit LineDistances(int longest)
        : _values(size_t(longest)), _apexes(size_t(longest)), _borders(size_t(longest) + 1) {}

    // Works in place. Each value raises a parabola over its own pixel, and the lowest parabola at
    // a pixel gives its squared distance. `_apexes` holds those that are lowest somewhere, from
    // left to right, and `_borders` where each begins to be. The values are copied first, because
    // the last loop overwrites the line while it still needs them.
    void Run(float* line, int count) {
        constexpr float farAway = 1e20f;
        const auto height = [&](int i) { return _values[size_t(i)] + float(i * i); };
        int top = -1;
        for (int i = 0; i < count; ++i) {
            _values[size_t(i)] = line[i];
            if (_values[size_t(i)] >= nowhere) // its parabola is above all others
                continue;
            float border = -farAway;
            for (; top >= 0; --top) {
                const int apex = _apexes[size_t(top)];
                // Where the two parabolas cross: with value 0 at pixels 0 and 4 it is 16 / 8 = 2.
                // If that is no further right than where the older one begins, the older one is
                // lowest nowhere and goes.
                border = (height(i) - height(apex)) / float(2 * (i - apex));
                if (border > _borders[size_t(top)])
                    break;
            }
            ++top;
            _apexes[size_t(top)] = i;
            _borders[size_t(top)] = top == 0 ? -farAway : border;
        }
        // Nothing was met on this line, so it keeps its large values.
        if (top < 0)
            return;
        // A last border beyond all pixels lets the search below stop without checking the count.
        _borders[size_t(top) + 1] = farAway;
        int current = 0;
        for (int i = 0; i < count; ++i) {
            // Pixels and borders both grow, so the search never goes back and a line takes time in
            // proportion to its length.
            while (_borders[size_t(current) + 1] < float(i))
                ++current;
            const int apex = _apexes[size_t(current)];
            line[i] = float((i - apex) * (i - apex)) + _values[size_t(apex)];
        }
    }

private:
    std::vector<float> _values;
    std::vector<int> _apexes;
    std::vector<float> _borders;
};

// Squared distances along all columns at once. Of the pixels on one side the nearest always counts: what a
// rim adds is less than a step.
void SpreadAlongColumns(std::vector<float>& squares, int width, int height) {
    static std::vector<float> fromAbove; // kept, as those of DistancesToEdge
    fromAbove.resize(squares.size());
    const auto count = size_t(width);
    std::vector<float> steps(count), rim(count);
    // Goes one row further: `steps` counts the rows since the last met pixel of each column, and
    // `rim` is that pixel's own squared share. Each old value is read before its place is written,
    // so the target may be `squares` itself.
    const auto pass = [&](int y, std::vector<float>& target) {
        const float* old = &squares[size_t(y) * count];
        float* now = &target[size_t(y) * count];
        for (size_t x = 0; x < count; ++x) {
            const bool isMet = old[x] < nowhere;
            steps[x] = isMet ? 0 : steps[x] + 1;
            rim[x] = isMet ? old[x] : rim[x];
            now[x] = steps[x] * steps[x] + rim[x];
        }
    };
    // The root of `nowhere`, so that a column without a met pixel stays at or above it and
    // LineDistances passes it over.
    std::ranges::fill(steps, std::sqrt(nowhere));
    // The way down writes elsewhere, since the way up still needs the squares as they came.
    for (int y = 0; y < height; ++y)
        pass(y, fromAbove);
    std::ranges::fill(steps, std::sqrt(nowhere));
    std::ranges::fill(rim, 0.0f);
    for (int y = height - 1; y >= 0; --y)
        pass(y, squares);
    std::ranges::transform(squares, fromAbove, squares.begin(),
                           [](float a, float b) { return std::min(a, b); });
}

// Right in the middle rows of the blocks only.
void SpreadDistances(std::vector<float>& squares, int width, int height, int block) {
    // Columns come first and in full, because a row needs the finished value of each of its
    // columns. With blocks of 4, only rows 2, 6, 10 and so on are then run.
    SpreadAlongColumns(squares, width, height);
    LineDistances line(width);
    for (int y = block / 2; y < height; y += block)
        line.Run(&squares[size_t(y) * size_t(width)], width);
}

}

FloatPicture::FloatPicture(const Bitmap& bitmap) : FloatPicture(bitmap.Width, bitmap.Height) {
    for (size_t i = 0; i < Pixels.size(); ++i) {
        const uint8_t* p = &bitmap.Pixels[4 * i];
        // Colour 200 at opacity 128 becomes 200 * 128 / 255 / 255, about 0.39.
        Pixels[i] =
            glm::vec4(p[0] * p[3] / 255.0f, p[1] * p[3] / 255.0f, p[2] * p[3] / 255.0f, p[3]) / 255.0f;
    }
}

glm::vec4 FloatPicture::Sample(glm::vec2 place) const {
    // At (0.5, 0.5) the corner is pixel 0 and the part 0, so that pixel counts 1 and its
    // neighbours 0.
    const glm::vec2 corner = glm::floor(place - 0.5f);
    const glm::vec2 part = place - 0.5f - corner;
    glm::vec4 sum(0);
    for (int dy = -1; dy <= 2; ++dy) {
        for (int dx = -1; dx <= 2; ++dx) {
            const int x = int(corner.x) + dx;
            const int y = int(corner.y) + dy;
            // Pixels outside add nothing and the sum is not evened out, so the picture fades at
            // its border.
            if (x >= 0 && y >= 0 && x < Width && y < Height)
                sum += At(x, y) * Cubic(float(dx) - part.x) * Cubic(float(dy) - part.y);
        }
    }
    return glm::clamp(sum, 0.0f, 1.0f);
}

void FloatPicture::Draw(const FloatPicture& picture, int x, int y) {
    // The bounds cut off what hangs over, so x and y may be negative or beyond the picture.
    for (int row = std::max(0, -y); row < std::min(picture.Height, Height - y); ++row) {
        for (int column = std::max(0, -x); column < std::min(picture.Width, Width - x); ++column) {
            const glm::vec4& over = picture.At(column, row);
            glm::vec4& pixel = At(x + column, y + row);
            pixel = over + pixel * (1 - over.a);
        }
    }
}

FloatPicture FloatPicture::Resized(int width, int height) const {
    if (width <= 0 || height <= 0 || IsEmpty())
        return {};
    // As wide as the result but still as high as the original. It is not clamped, so that the
    // second pass works with the full sums.
    FloatPicture narrow(width, Height);
    const std::vector<Weights> columns = WeightsFor(Width, width);
    for (int y = 0; y < Height; ++y)
        for (int x = 0; x < width; ++x)
            for (size_t i = 0; i < columns[size_t(x)].Shares.size(); ++i)
                narrow.At(x, y) += At(columns[size_t(x)].First + int(i), y) * columns[size_t(x)].Shares[i];
    FloatPicture result(width, height);
    const std::vector<Weights> rows = WeightsFor(Height, height);
    for (int y = 0; y < height; ++y) {
        for (size_t i = 0; i < rows[size_t(y)].Shares.size(); ++i)
            for (int x = 0; x < width; ++x)
                result.At(x, y) += narrow.At(x, rows[size_t(y)].First + int(i)) * rows[size_t(y)].Shares[i];
        for (int x = 0; x < width; ++x)
            result.At(x, y) = glm::clamp(result.At(x, y), 0.0f, 1.0f);
    }
    return result;
}

Bitmap FloatPicture::ToBitmap() const {
    Bitmap bitmap(Width, Height);
    for (size_t i = 0; i < Pixels.size(); ++i) {
        const glm::vec4& p = Pixels[i];
        // Dividing takes the opacity back out of the colour; the least value keeps a clear pixel
        // from dividing by 0.
        const float alpha = std::max(p.a, 1e-4f);
        for (int channel = 0; channel < 4; ++channel) {
            const float value = channel == 3 ? p.a : p[channel] / alpha;
            bitmap.Pixels[4 * i + size_t(channel)] =
                uint8_t(std::lround(std::clamp(value, 0.0f, 1.0f) * 255));
        }
    }
    return bitmap;
}

std::vector<float> DistancesToEdge(const std::vector<float>& coverage, int width, int height, int block) {
    // Kept, since fetching fresh memory from the system for each letter takes longer than all that follows.
    static std::vector<float> outside, inside;
    outside.resize(coverage.size());
    inside.resize(coverage.size());
    for (size_t i = 0; i < coverage.size(); ++i) {
        // A half covered pixel lies on the edge; others of the rim are off it by what they have too much or
        // too little.
        const float off = 0.5f - coverage[i];
        // Coverage 0.75 gives 0 outside and 0.0625 inside, which ends as +0.25; coverage 0.25 ends
        // as -0.25. An empty pixel is unmet for `outside` and 0 for `inside`, a full one the other
        // way round.
        outside[i] = coverage[i] <= 0 ? nowhere : std::max(off, 0.0f) * std::max(off, 0.0f);
        inside[i] = coverage[i] >= 1 ? nowhere : std::min(off, 0.0f) * std::min(off, 0.0f);
    }
    SpreadDistances(outside, width, height, block);
    SpreadDistances(inside, width, height, block);

    std::vector<float> distances;
    for (int y = block / 2; y < height; y += block)
        for (int x = block / 2; x < width; x += block) {
            const size_t i = size_t(y) * size_t(width) + size_t(x);
            // One of the two is 0 away from the rim. Where nothing at all is covered the result is
            // -100000 or less.
            distances.push_back(std::sqrt(inside[i]) - std::sqrt(outside[i]));
        }
    return distances;
}

}
