using Corvane.Data;

namespace Corvane.Config;

/// <summary>Pictures and frames that a player can wear. Ids begin with 1.</summary>
[Table("avatars")]
public sealed class AvatarsConfig
{
    [IdOf(EInventoryType.Avatar)]
    public required int DefaultPlayerAvatarKey { get; init; }

    [IdOf(EInventoryType.AvatarFrame)]
    public required int DefaultPlayerFrameKey { get; init; }

    /// <summary>What the first rank of a league brings.</summary>
    public required IReadOnlyDictionary<int, InventoryItem> RewardsForLeagueByRankNumber { get; init; }

    public required IReadOnlyDictionary<int, AvatarConfig> Avatars { get; init; }

    public required IReadOnlyDictionary<int, FrameConfig> Frames { get; init; }

    /// <summary>The default one for an id that nobody has.</summary>
    public AvatarConfig GetAvatarConfig(int id) => Avatars.TryGetValue(id, out var avatar) ? avatar : Avatars[DefaultPlayerAvatarKey];

    public FrameConfig GetFrameConfig(int id) => Frames.TryGetValue(id, out var frame) ? frame : Frames[DefaultPlayerFrameKey];
}

/// <param name="Class">Text key of the group in which the profile lists it.</param>
/// <param name="DescriptionBlockKey">Tells how to get it.</param>
/// <param name="Free">Everybody has it.</param>
/// <param name="PremiumStatus">Comes and goes with the premium status.</param>
/// <param name="IsAssociatedByCharacter">Comes with the tower of the same id.</param>
public sealed record AvatarConfig(
    int Id, string MainSprite, string Class, string DescriptionBlockKey, bool Free = false, bool PremiumStatus = false, bool IsAssociatedByCharacter = false);

public sealed record FrameConfig(
    int Id, string MainSprite, string Class, string DescriptionBlockKey, bool Free = false, bool PremiumStatus = false);
