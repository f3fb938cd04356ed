using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Content.Language;

/// <summary>Talents are components of the entity that stands for all towers of the kind.</summary>
public static class Talents
{
    /// <summary>For an ability: whether its tower has the talent.</summary>
    public static IPredictorEntity HasTalent<T>() where T : struct, IComponent => Conditions.Has<T>().Of(new TowerTypeEntityProvider());

    /// <summary>The same for a side, which may have the tower in its deck.</summary>
    public static IPredictorEntity HasTalent<T>(int towerId) where T : struct, IComponent => Conditions.Has<T>().Of(
        new ExtendedTowerTypeEntityProvider { TeamEntityProvider = new SelfEntityProvider(), ByTowerTypeProvider = Values.Count(towerId) });

    /// <summary>The number in the talent's text.</summary>
    public static IFloatValueProvider Talent(this TowerConfig tower, string talentId) =>
        Values.Value(tower.CalculateAttributesForKey($"Talent_{talentId}_V1", 1));

    /// <summary>A talent that is only a mark, for trees to ask for.</summary>
    public static IReadOnlyList<IComponentConfig> Mark<T>() where T : struct, IComponent => [new ComponentConfig(new T())];
}
