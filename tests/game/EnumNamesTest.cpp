/*
 * Checks the conversion between enum values and their text, in both directions, with
 * ChestSetItemType as the example. A table pairs texts and letter cases with the expected value,
 * where an empty optional means that the text is refused.
 */
#include "game/core/EnumNames.h"

#include <gtest/gtest.h>

#include "game/economy/ChestSet.h"

using Game::LetterCase;
using Game::ParseEnum;
using Game::Managers::ChestManager::ChestSetItemType;

TEST(EnumNames, UnderstandsNamesAndNumbersOfKnownValuesOnly) {
    struct Case {
        const char* text;
        LetterCase letterCase;
        std::optional<ChestSetItemType> value;
    } cases[] = {
        {"Hammer", LetterCase::Exact, ChestSetItemType::Hammer},
        {"hammer", LetterCase::Exact, {}},
        {"hAMMER", LetterCase::Any, ChestSetItemType::Hammer},
        {"6", LetterCase::Exact, ChestSetItemType::LifeInfinity},
        {"7", LetterCase::Any, {}},
        {"-1", LetterCase::Any, {}},
        {"1 ", LetterCase::Any, {}},
        {"Hammers", LetterCase::Any, {}},
        {"", LetterCase::Any, {}},
    };
    // Text is matched as a whole: "Hammers" fails although it begins with a known name.
    for (const auto& c : cases) EXPECT_EQ(ParseEnum<ChestSetItemType>(c.text, c.letterCase), c.value) << c.text;
    EXPECT_EQ(Game::NameOf(ChestSetItemType::LifeRestore), "LifeRestore");
    EXPECT_EQ(Game::NameOf(static_cast<ChestSetItemType>(99)), "");
}
