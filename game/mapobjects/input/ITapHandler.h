#pragma once

namespace Game::MapObjects {

// A state that a tap works on itself, without sending anybody.
class ITapHandler {
public:
    virtual ~ITapHandler() = default;
    // False: the tap sends workers, as on any other state.
    virtual bool HandleTap() = 0;
};

// An object that decides by itself whether the hammer may hit it.
class IIgnoreBonusProvider {
public:
    virtual ~IIgnoreBonusProvider() = default;
    virtual bool IsIgnoreHammerBonus() const = 0;
};

}  // namespace Game::MapObjects
