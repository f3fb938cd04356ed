using Corvane.Battle.Components;

namespace Corvane.Battle.Lessons;

/// <summary>Leads the player through a battle: what he may do now, and what comes of it. In most battles he is free.</summary>
public interface IBattleGuide
{
    bool CanBuy { get; }

    bool CanUpgrade(int towerId);

    bool CanPickUp(BoardCell place);

    /// <summary>The player's next purchase; null leaves it to chance.</summary>
    /// <param name="before">How many towers he has bought.</param>
    PlannedTower? GetPurchase(int before);

    /// <summary>The kind of tower that comes out of the player's next merge; null leaves it to chance.</summary>
    /// <param name="before">How many merges he has done.</param>
    int? GetMerged(int before);
}

/// <param name="Place">Null for any free one.</param>
public readonly record struct PlannedTower(int TowerId, BoardCell? Place);

public sealed class FreePlay : IBattleGuide
{
    public bool CanBuy => true;

    public bool CanUpgrade(int towerId) => true;

    public bool CanPickUp(BoardCell place) => true;

    public PlannedTower? GetPurchase(int before) => null;

    public int? GetMerged(int before) => null;
}
