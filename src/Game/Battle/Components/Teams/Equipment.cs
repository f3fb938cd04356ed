using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>One value for each faction; a tower without a faction has none.</summary>
public sealed class FactionValues
{
    private readonly float[] _values = new float[Enum.GetValues<EFactionType>().Length];

    public float this[EFactionType faction]
    {
        get => faction == EFactionType.None ? 0 : _values[(int)faction];
        set => _values[(int)faction] = value;
    }
}

/// <summary>What the team's equipment adds to one kind of value, always and while its gadgets are on.</summary>
public interface IEquipmentModification : IComponent
{
    FactionValues PermanentValue { get; }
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

/// <summary>The tables above wait for the items of both sides.</summary>
public struct EquipmentModificationUpdateFlag : IComponent;

/// <summary>The gadgets work for a few seconds after the hero's skill.</summary>
public struct ActivatedEquipmentState : IComponent
{
    public float TimeLeft;
    public readonly bool IsActivated => TimeLeft > 0;
}

/// <summary>On a place: more damage for the tower there.</summary>
public readonly struct BodyArmorEquipmentModification(FactionValues values) : IComponent
{
    public FactionValues PermanentValue { get; } = values;
}

/// <summary>On a place: more damage with every merge there, up to the value.</summary>
public struct ChemicalProtectorEquipmentModification(FactionValues values) : IComponent
{
    public int IncreaseCount = 1;
    public FactionValues PermanentValue { get; } = values;
}

/// <summary>On a place: another speed of attack for the tower there. The other side puts it; in co-op it helps.</summary>
public readonly struct CamouflageEquipmentModification(FactionValues values, bool oppositeAction) : IComponent
{
    public float GetValue(EFactionType faction) => oppositeAction ? -values[faction] : values[faction];
}
