#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "tools/content/SourceTree.h"

namespace Content {

// By name, such as "Snow": which colours of the palette stand for which.
using PictureVariants = std::map<std::string, std::map<std::string, std::string, std::less<>>, std::less<>>;

// Puts the colours of a variant in the place of a drawing's own, each tone for the same tone.
class Repainter final {
public:
    // Only `repainted` colours are changed. Throws ContentError for one that the palette doesn't have.
    Repainter(const SourceTree& sources, const std::vector<std::string>& repainted,
              const PictureVariants& variants);

    // The same text if the drawing has none of these colours.
    std::string Paint(std::string_view svg, const std::string& variant) const;

private:
    // By variant, from "#rrggbb" to "#rrggbb".
    std::map<std::string, std::map<std::string, std::string, std::less<>>> _colors;
};

}  // namespace Content
