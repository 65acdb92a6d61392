#pragma once

namespace Game::Managers::AudioManager {

// The sounds of the user interface. Each is the clip of its name.
enum class EUIAudioClip : int {
    BonusClick = 0,
    BonusCancel = 1,
    ButtonClick = 2,
    TutorialOpen = 3,
    GoalFlying = 4,
    GoalInCenter = 5,
    GoalCompleted = 6,
    PreVictory = 7,
    VictoryFlyGem = 8,
    VictoryFlyStar = 9,
    VictoryCollectStar = 10,
    VictoryCollectGem = 11,
    LoseHeart = 12,
    ChestAviable = 13,
    ChestOpen = 14,
    ChestAwardFlying = 15,
    MenuGemFlying = 16,
    FireworkWin = 17,
    GameOver = 18,
};

struct UIAudioPlaySignal {
    EUIAudioClip AudioClip = EUIAudioClip::BonusClick;
    bool IsIgnorePause = true;
};

// The music falls silent while the sound plays.
struct UIAudioPlaySignalMusicCrowdingOut {
    EUIAudioClip AudioClip = EUIAudioClip::BonusClick;
    bool IsIgnorePause = true;
    // The music comes back after this part of the clip's length.
    float ReturnMusic = 0.5f;
};

// Ends such a sound early.
struct UIAudioStopSignalMusicCrowdingIn {
    EUIAudioClip AudioClip = EUIAudioClip::BonusClick;
};

}  // namespace Game::Managers::AudioManager
