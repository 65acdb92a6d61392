#pragma once

#include <functional>
#include <string>

namespace Services {

enum class AdOutcome { Failed, Skipped, Finished };

// The platform's ads. What can be shown is named by its placement. Answers come on the main thread in a later
// frame.
class IAdNetwork {
public:
    using OnShown = std::function<void(AdOutcome)>;

    virtual ~IAdNetwork() = default;
    virtual void Initialize(const std::string& gameId, bool testMode) = 0;
    virtual bool IsInitialized() const = 0;
    // Whether an ad is at hand.
    virtual bool IsReady(const std::string& placement) const = 0;
    // Covers the game until the ad is over.
    virtual void Show(const std::string& placement, OnShown onShown) = 0;
    // A strip at the lower edge, beside which the game goes on.
    virtual void ShowBanner(const std::string& placement) = 0;
    virtual void HideBanner() = 0;
};

}  // namespace Services
