using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Bots;

/// <summary>A tower as a bot sees it while it decides.</summary>
public sealed class BotTowerData
{
    /// <summary>The kind of tower. For a Cosplayer: the kind that she imitates.</summary>
    public int Id { get; set; }

    public int Tier { get; set; }

    /// <summary>The phase of the tower, or 0 if it has none.</summary>
    public int Phase { get; set; }

    public Entity Entity { get; set; } = null!;

    public BoardCell Position { get; set; }

    /// <summary>Whether the tower can't be merged yet, because it is frozen or new.</summary>
    public bool StunnedState { get; set; }

    /// <summary>Whether the bot wants to keep the tower as it is.</summary>
    public bool BanMerge { get; set; }

    /// <summary>Whether the tower has a buff from a Lady or a Coach. If the deck has no General, it is always false.</summary>
    public bool HasDebuff { get; set; }

    /// <summary>For a Psyho: the number of Psyhos in his group, including himself. -1 for other towers.</summary>
    public int PsyhoNeighbours { get; set; }

    /// <summary>Whether the tower stands on one of the two best places for auras, from which they reach the most towers.</summary>
    public bool IsOnAuraPlace => Position is (1 or 3, 1);

    /// <summary>Whether the tower stands next to one of the two best places for auras.</summary>
    public bool IsInAuraRange => Position is (1 or 3, 0 or 2) or (0 or 2 or 4, 1);

    public bool IsOnCorner => Position.IsCorner();

    /// <summary>
    /// Whether the tower can be merged now. If <paramref name="other"/> is given, that one has to be ready, too, but a
    /// General can be dropped on any tower.
    /// </summary>
    public bool IsReadyForMerge(BotTowerData? other = null)
    {
        if (other is null) return !StunnedState;
        var (general, second) = Id == TowerIds.General ? (this, other) : (other, this);
        var canMoveStunned = general.Id == TowerIds.General && second.Id != TowerIds.General;
        return !general.StunnedState && (canMoveStunned || !second.StunnedState);
    }

    public bool IsNextTo(BotTowerData other) => Position.IsBeside(other.Position);

    public override string ToString() => $"Id:{Id} t:{Tier} [{Position.X},{Position.Y}] stun:{StunnedState}";
}
