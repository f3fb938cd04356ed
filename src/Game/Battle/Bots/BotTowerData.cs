using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Bots;

/// <summary>A tower as a bot sees it while it decides.</summary>
public sealed class BotTowerData
{
    /// <summary>Of a Cosplayer, the tower that it imitates.</summary>
    public int Id { get; set; }

    public int Tier { get; set; }

    public int Phase { get; set; }

    public Entity Entity { get; set; } = null!;

    public BoardCell Position { get; set; }

    /// <summary>Frozen, or so new that nobody would touch it yet.</summary>
    public bool StunnedState { get; set; }

    /// <summary>Worth more where it is than merged.</summary>
    public bool BanMerge { get; set; }

    /// <summary>The Lady or the Coach has weakened it.</summary>
    public bool HasDebuff { get; set; }

    /// <summary>Of a Psyho, how many touch each other.</summary>
    public int PsyhoNeighbours { get; set; }

    /// <summary>One of the two places whose neighbours are all of the aura range.</summary>
    public bool IsOnAuraPlace => Position is (1 or 3, 1);

    public bool IsInAuraRange => Position is (1 or 3, 0 or 2) or (0 or 2 or 4, 1);

    public bool IsOnCorner => Position.IsCorner();

    /// <summary>Whether it can be merged, with the other one if there is one. A General, who can move, takes even a stunned tower.</summary>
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
