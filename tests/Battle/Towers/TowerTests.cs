using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Tests.Battle.Towers;

/// <summary>The base class for tests of single towers, which stand on a <see cref="TestBoard"/>.</summary>
public abstract class TowerTests : IDisposable
{
    private protected TestBoard Board { get; } = new();

    public void Dispose()
    {
        Board.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Returns an attribute of a tower or of one of its talents at level 1, as it is in the table.</summary>
    public static float Stat(int tower, string key) => Content.Config.TowersConfig.GetConfigByTowerId(tower).CalculateAttributesForKey(key, 1);

    /// <summary>Returns a number of a tower that is the same at all levels, as it is in the table.</summary>
    public static float Fixed(int tower, string key) => Content.Config.TowersConfig.GetConfigByTowerId(tower).Fixed.Float(key);

    /// <summary>How much health a unit has lost.</summary>
    protected static float Lost(Entity unit) => unit.Get<HealthValue>().StartValue - unit.Get<HealthValue>().Value;

    protected static Entity Ability(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0];

    /// <summary>Lets time pass until a tower has attacked so many times and the last shot has arrived.</summary>
    /// <param name="interval">The name of the attribute with the seconds between two attacks.</param>
    protected void Attack(int tower, int times, string interval = "AutoAttackInterval") => Board.Play((times - 0.5f) * Stat(tower, interval));

    /// <summary>Waits until a unit is hit. Returns how much health it has lost by that.</summary>
    protected float NextHit(Entity unit)
    {
        var before = Lost(unit);
        for (var frame = 0; Lost(unit) == before; frame++)
        {
            if (frame > 400) throw new TimeoutException("Nobody hits.");
            Board.Play(0.05f);
        }
        return Lost(unit) - before;
    }
}
