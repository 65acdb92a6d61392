// Draws animations of a skeleton as strips of frames, straight from the pictures' sources, to judge them by
// eye.

#include <cairo.h>
#include <fmt/format.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <map>
#include <sstream>
#include <vector>

#include "engine/animation/SkeletonAnimation.h"

namespace {

using Engine::Affine;
using Engine::SkeletonAnimation;
using Engine::SkeletonData;
using Engine::SkeletonPose;

constexpr const char* usage =
    "skeletonstrip SKELETON.json PICTURES_FOLDER OUT.png [OPTIONS] [ANIMATION...]\n"
    "Without animations all are drawn, one a row.\n"
    "  --frames N   frames a row (8)\n"
    "  --scale S    pixels per pixel of the art (2)\n"
    "  --cell W H   size of a frame in pixels of the art (150 160)\n"
    "  --skin NAME  the skin worn\n";

// The paths are the skeleton, the folder of pictures and the output, in this order. Width and
// height are in pixels of the art; scale turns them into pixels of the output.
struct Options {
    std::vector<std::string> paths;
    std::vector<std::string> animations;
    std::string skin;
    int frames = 8;
    double scale = 2;
    double width = 150;
    double height = 160;
};

// Options may stand anywhere between the other words. Of those, the first three become paths and
// the rest animations; an unknown option is taken as such a word too.
Options ReadOptions(int argc, char** argv) {
    Options options;
    for (int i = 1; i < argc; ++i) {
        const std::string word = argv[i];
        // A value missing at the end of the line reads as "0", from which --frames makes 1.
        const auto next = [&] { return ++i < argc ? std::string(argv[i]) : std::string("0"); };
        if (word == "--frames") {
            options.frames = std::max(std::atoi(next().c_str()), 1);
        } else if (word == "--scale") {
            options.scale = std::atof(next().c_str());
        } else if (word == "--cell") {
            options.width = std::atof(next().c_str());
            options.height = std::atof(next().c_str());
        } else if (word == "--skin") {
            options.skin = next();
        } else {
            (options.paths.size() < 3 ? options.paths : options.animations).push_back(word);
        }
    }
    return options;
}

std::string ReadFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error(fmt::format("cannot read {}", path));
    std::stringstream text;
    text << file.rdbuf();
    return text.str();
}

// The vector pictures of one folder, each drawn once at twice the size it is needed at.
class Pictures final {
public:
    // At a scale of 2 a surface has 4 pixels for each pixel of the art; Draw shrinks it by the
    // same factor.
    Pictures(std::string folder, double scale) : _folder(std::move(folder)), _scale(scale * 2) {}
    ~Pictures() {
        for (const auto& [name, surface] : _surfaces) cairo_surface_destroy(surface);
    }

    // Loads a picture at its first use, sized by the rect of that call, and keeps it under its
    // name. It changes the transform of the context, so the caller has to save and restore around
    // it.
    void Draw(cairo_t* cairo, const std::string& name, const Engine::Rect& rect, double alpha) {
        // A new name starts as null. If Load throws, the null stays in the map, which
        // cairo_surface_destroy accepts.
        cairo_surface_t*& surface = _surfaces[name];
        if (!surface) surface = Load(name, rect.Size());
        // Rows of a surface run downwards, but y points up here, so drawing starts at the upper
        // left corner with y flipped. For a rect 10 high and a _scale of 4, row 40 lands 10 below
        // max.y, at min.y.
        cairo_translate(cairo, rect.min.x, rect.max.y);
        cairo_scale(cairo, 1 / _scale, -1 / _scale);
        cairo_set_source_surface(cairo, surface, 0, 0);
        cairo_paint_with_alpha(cairo, alpha);
    }

private:
    // The caller owns the surface returned.
    cairo_surface_t* Load(const std::string& name, Engine::Vec2 size) const {
        const std::string path = fmt::format("{}/{}.svg", _folder, name);
        RsvgHandle* handle = rsvg_handle_new_from_file(path.c_str(), nullptr);
        if (!handle) throw std::runtime_error(fmt::format("cannot read {}", path));
        // Partial pixels are rounded up for the surface, so that the edge is not cut off: 10.3
        // wide at a _scale of 4 is 41.2, which takes 42 pixels.
        const RsvgRectangle viewport{0, 0, size.x * _scale, size.y * _scale};
        cairo_surface_t* surface =
            cairo_image_surface_create(CAIRO_FORMAT_ARGB32, static_cast<int>(std::ceil(viewport.width)),
                                       static_cast<int>(std::ceil(viewport.height)));
        cairo_t* cairo = cairo_create(surface);
        rsvg_handle_render_document(handle, cairo, &viewport, nullptr);
        cairo_destroy(cairo);
        g_object_unref(handle);
        return surface;
    }

    std::string _folder;
    double _scale;
    std::map<std::string, cairo_surface_t*> _surfaces;
};

void DrawPose(cairo_t* cairo, const SkeletonPose& pose, Pictures& pictures) {
    pose.ForEachPicture({}, {}, [&](const SkeletonPose::Picture& picture) {
        const Affine& at = picture.placement;
        // Cairo expects the matrix column by column: the x axis, the y axis, then the origin.
        const cairo_matrix_t matrix{at.xAxis.x, at.xAxis.y, at.yAxis.x, at.yAxis.y, at.origin.x, at.origin.y};
        cairo_save(cairo);
        cairo_transform(cairo, &matrix);
        pictures.Draw(cairo, pose.Data().Attachments()[picture.attachment].picture, picture.rect,
                      picture.color.a);
        // Also undoes what Pictures::Draw did to the transform, so the next picture starts from
        // that of the frame again.
        cairo_restore(cairo);
    });
}

// Draws one animation as a row whose upper left corner is the current origin. If there is no entry
// for the animation, the row stays blank, without a label.
void DrawRow(cairo_t* cairo, const std::shared_ptr<const SkeletonData>& data, const std::string& animation,
             const Options& options, Pictures& pictures) {
    constexpr double groundHeight = 18;
    SkeletonAnimation skeleton(data);
    // Without a skin asked for, SetSkin is not called. A skin it refuses ends the whole run, not
    // just this row.
    if (!options.skin.empty() && !skeleton.SetSkin(options.skin)) throw std::runtime_error("no such skin");
    const auto entry = skeleton.Set(animation, true);
    if (!entry) return;
    const std::string label = fmt::format("{}  {:.2f} s", animation, entry->Duration());
    for (int frame = 0; frame < options.frames; ++frame) {
        // Spreads the frames evenly from the start and leaves out the end: 8 frames of 2 seconds
        // show 0, 0.25 and so on up to 1.75.
        entry->SetTrackTime(entry->Duration() * static_cast<float>(frame) /
                            static_cast<float>(options.frames));
        skeleton.Refresh();
        cairo_save(cairo);
        // Puts the skeleton's origin in the middle of the cell, 18 above its lower edge. With
        // cells of 150 by 160, frame 0 stands at 75, 142 and frame 1 at 225, 142.
        cairo_translate(cairo, options.width * (frame + 0.5), options.height - groundHeight);
        cairo_scale(cairo, 1, -1);
        DrawPose(cairo, skeleton.Pose(), pictures);
        cairo_restore(cairo);
    }
    // The label comes after the frames, so it lies on top of them, and outside their flipped
    // transform, so it reads upright.
    cairo_set_source_rgb(cairo, 0.1, 0.1, 0.1);
    cairo_set_font_size(cairo, 9);
    cairo_move_to(cairo, 4, 11);
    cairo_show_text(cairo, label.c_str());
}

// Takes its own copy of the options, because it fills in the animations if none were named.
void Run(Options options) {
    const auto data = SkeletonData::Parse(ReadFile(options.paths[0]), options.paths[0]);
    if (options.animations.empty()) {
        for (const SkeletonData::Animation& animation : data->Animations()) {
            options.animations.push_back(animation.name);
        }
    }
    // By default a row is 150 * 8 * 2 = 2400 pixels wide and 160 * 2 = 320 high.
    const double height = options.height * static_cast<double>(options.animations.size());
    cairo_surface_t* surface = cairo_image_surface_create(
        CAIRO_FORMAT_ARGB32, static_cast<int>(options.width * options.frames * options.scale),
        static_cast<int>(height * options.scale));
    cairo_t* cairo = cairo_create(surface);
    // From here on everything is measured in pixels of the art.
    cairo_scale(cairo, options.scale, options.scale);
    cairo_set_source_rgb(cairo, 0.62, 0.74, 0.42);
    cairo_paint(cairo);
    Pictures pictures(options.paths[1], options.scale);
    for (const std::string& animation : options.animations) {
        DrawRow(cairo, data, animation, options, pictures);
        // The shifts add up, so row n starts n cell heights down. This relies on DrawRow leaving
        // the transform as it found it.
        cairo_translate(cairo, 0, options.height);
    }
    cairo_destroy(cairo);
    // Cairo reports errors by status instead of throwing, so a surface that could not be created
    // shows up here as well. The status is kept so that the surface can be released before the
    // throw.
    const cairo_status_t status = cairo_surface_write_to_png(surface, options.paths[2].c_str());
    cairo_surface_destroy(surface);
    if (status != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error(fmt::format("cannot write {}", options.paths[2]));
}

}  // namespace

// Returns 2 if fewer than three paths are given and 1 if the drawing fails.
int main(int argc, char** argv) {
    const Options options = ReadOptions(argc, argv);
    if (options.paths.size() < 3) {
        std::cerr << usage;
        return 2;
    }
    try {
        Run(options);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
    return 0;
}
