#pragma once

#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

class IUpgradeProvider {
public:
    virtual ~IUpgradeProvider() = default;
    // The last level that is reached in play.
    virtual int GetMaxState() const = 0;
};

// The index of the last usable level: `maximum`, or the last state where that names none.
int LastLevel(int maximum, const States& states);
// Levels below `last` can be worked on, the others cannot.
void CloseLevelsFrom(int last, const States& states);
// Whatever a level switched on while it was initialized.
void HideOthers(const StateController& building);

}  // namespace Game::MapObjects
