namespace Corvane.Services.Sound;

/// <summary>Groups of sounds. Each group has a common volume.</summary>
public enum ESoundGroup
{
    NONE = 0,
    MUSIC = 1,
    MUSIC_MENU = 2,
    MUSIC_GAME = 3,
    UX = 4,
    BATTLE_ZOMBIES = 5,
    BATTLE_PLAYER = 6,
    BATTLE_HIT = 7,
    MUSIC_BOSS = 8,
}
