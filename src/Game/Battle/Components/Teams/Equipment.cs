using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>One value for each faction. Towers without a faction get 0.</summary>
public sealed class FactionValues
{
    private readonly float[] _values = new float[Enum.GetValues<EFactionType>().Length];

    public float this[EFactionType faction]
    {
        get => faction == EFactionType.None ? 0 : _values[(int)faction];
        set => _values[(int)faction] = value;
    }
}

/// <summary>How gear changes one kind of value for the towers of a team. Some of it comes from the other side's gear.</summary>
public interface IEquipmentModification : IComponent
{
    /// <summary>The part that always counts.</summary>
    FactionValues PermanentValue { get; }
    /// <summary>The part from gadgets, which counts for some seconds after each use of the hero's skill.</summary>
    FactionValues ActivationValue { get; }
}

public readonly struct DamageModificationWithEquipment() : IEquipmentModification
{
    public FactionValues PermanentValue { get; } = new();
    public FactionValues ActivationValue { get; } = new();
}

public readonly struct CriticalModificationWithEquipment() : IEquipmentModification
{
    public FactionValues PermanentValue { get; } = new();
    public FactionValues ActivationValue { get; } = new();
}

public readonly struct ManaRewardModificationWithEquipment() : IEquipmentModification
{
    public FactionValues PermanentValue { get; } = new();
    public FactionValues ActivationValue { get; } = new();
}

public readonly struct FireRateModificationWithEquipment() : IEquipmentModification
{
    public FactionValues PermanentValue { get; } = new();
    public FactionValues ActivationValue { get; } = new();
}

/// <summary>Marks a team for which the values from gear have not been calculated yet.</summary>
public struct EquipmentModificationUpdateFlag : IComponent;

/// <summary>On a team: how many seconds the gadgets among its gear still work. Each use of the hero's skill switches them on.</summary>
public struct ActivatedEquipmentState : IComponent
{
    public float TimeLeft;
    public readonly bool IsActivated => TimeLeft > 0;
}

/// <summary>On a place of the board, from body armour: the tower there does more damage.</summary>
public readonly struct BodyArmorEquipmentModification(FactionValues values) : IComponent
{
    public FactionValues PermanentValue { get; } = values;
}

/// <summary>
/// On a place of the board, from a chemical protector: the tower there does more damage with every merge on the place,
/// up to a limit for each faction.
/// </summary>
public struct ChemicalProtectorEquipmentModification(FactionValues values) : IComponent
{
    public int IncreaseCount = 1;
    public FactionValues PermanentValue { get; } = values;
}

/// <summary>
/// On a place of the board, from the other side's camouflage: the tower there attacks slower, or faster if the other side is a partner.
/// </summary>
public readonly struct CamouflageEquipmentModification(FactionValues values, bool oppositeAction) : IComponent
{
    /// <summary>Returns the change of the attack speed, as a share.</summary>
    public float GetValue(EFactionType faction) => oppositeAction ? -values[faction] : values[faction];
}
