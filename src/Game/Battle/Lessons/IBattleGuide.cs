using Corvane.Battle.Components;

namespace Corvane.Battle.Lessons;

/// <summary>Decides what the player may do in a battle, and which towers he gets. Only lessons restrict him.</summary>
public interface IBattleGuide
{
    bool CanBuy { get; }

    bool CanUpgrade(int towerId);

    bool CanPickUp(BoardCell place);

    /// <summary>The tower that the player's next purchase brings; null if chance decides.</summary>
    /// <param name="before">How many towers he has bought before.</param>
    PlannedTower? GetPurchase(int before);

    /// <summary>The id of the tower that results from the player's next merge; null if chance decides.</summary>
    /// <param name="before">How many merges he has done before.</param>
    int? GetMerged(int before);
}

/// <summary>A tower that a lesson has planned for a purchase of the player.</summary>
/// <param name="Place">Where it is placed; null for any free place.</param>
public readonly record struct PlannedTower(int TowerId, BoardCell? Place);

/// <summary>The guide of all battles except lessons: it allows everything and plans nothing.</summary>
public sealed class FreePlay : IBattleGuide
{
    public bool CanBuy => true;

    public bool CanUpgrade(int towerId) => true;

    public bool CanPickUp(BoardCell place) => true;

    public PlannedTower? GetPurchase(int before) => null;

    public int? GetMerged(int before) => null;
}
