using Corvane.Data;

namespace Corvane.Config;

/// <summary>The avatars and avatar frames that a player can wear, by their ids, which begin with 1.</summary>
[Table("avatars")]
public sealed class AvatarsConfig
{
    [IdOf(EInventoryType.Avatar)]
    public required int DefaultPlayerAvatarKey { get; init; }

    [IdOf(EInventoryType.AvatarFrame)]
    public required int DefaultPlayerFrameKey { get; init; }

    /// <summary>The avatars and frames that players get at the end of a season, by the number of the rank that they have to reach for it.</summary>
    public required IReadOnlyDictionary<int, InventoryItem> RewardsForLeagueByRankNumber { get; init; }

    public required IReadOnlyDictionary<int, AvatarConfig> Avatars { get; init; }

    public required IReadOnlyDictionary<int, FrameConfig> Frames { get; init; }

    /// <summary>Returns the avatar with this id, or the default one if there is none.</summary>
    public AvatarConfig GetAvatarConfig(int id) => Avatars.TryGetValue(id, out var avatar) ? avatar : Avatars[DefaultPlayerAvatarKey];

    /// <summary>Returns the frame with this id, or the default one if there is none.</summary>
    public FrameConfig GetFrameConfig(int id) => Frames.TryGetValue(id, out var frame) ? frame : Frames[DefaultPlayerFrameKey];
}

/// <summary>A picture that players wear as their avatar.</summary>
/// <param name="Class">The text key of the group in which the profile lists the avatar.</param>
/// <param name="DescriptionBlockKey">The text key of how to get the avatar.</param>
/// <param name="Free">Whether every player has the avatar from the start.</param>
/// <param name="PremiumStatus">Whether the player has the avatar only while his premium status lasts.</param>
/// <param name="IsAssociatedByCharacter">Whether the player gets the avatar together with the tower that has the same id.</param>
public sealed record AvatarConfig(
    int Id, string MainSprite, string Class, string DescriptionBlockKey, bool Free = false, bool PremiumStatus = false, bool IsAssociatedByCharacter = false);

/// <summary>A frame around a player's avatar. The values mean the same as those of <see cref="AvatarConfig"/>.</summary>
public sealed record FrameConfig(
    int Id, string MainSprite, string Class, string DescriptionBlockKey, bool Free = false, bool PremiumStatus = false);
