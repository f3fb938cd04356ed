using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Content.Language;

/// <summary>Talents of towers: components of the entity that stands for all towers of a kind in one deck.</summary>
public static class Talents
{
    /// <summary>For an ability: whether its tower has the talent.</summary>
    public static IPredictorEntity HasTalent<T>() where T : struct, IComponent => Conditions.Has<T>().Of(new TowerTypeEntityProvider());

    /// <summary>For a side: whether its towers of the kind have the talent. If they aren't in its deck, they don't.</summary>
    public static IPredictorEntity HasTalent<T>(int towerId) where T : struct, IComponent => Conditions.Has<T>().Of(
        new ExtendedTowerTypeEntityProvider { TeamEntityProvider = new SelfEntityProvider(), ByTowerTypeProvider = Values.Count(towerId) });

    /// <summary>The value of a talent, which is the number in its text.</summary>
    public static IFloatValueProvider Talent(this TowerConfig tower, string talentId) =>
        Values.Value(tower.CalculateAttributesForKey($"Talent_{talentId}_V1", 1));

    /// <summary>The component of a talent that does nothing by itself. Trees ask for it with <see cref="HasTalent{T}()"/>.</summary>
    public static IReadOnlyList<IComponentConfig> Mark<T>() where T : struct, IComponent => [new ComponentConfig(new T())];
}
