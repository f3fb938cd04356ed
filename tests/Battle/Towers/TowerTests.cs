using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Tests.Battle.Towers;

/// <summary>What tests of single towers have in common.</summary>
public abstract class TowerTests : IDisposable
{
    private protected TestBoard Board { get; } = new();

    public void Dispose()
    {
        Board.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>What the table says of a tower at level 1; also of its talents.</summary>
    public static float Stat(int tower, string key) => Content.Config.TowersConfig.GetConfigByTowerId(tower).CalculateAttributesForKey(key, 1);

    public static float Fixed(int tower, string key) => Content.Config.TowersConfig.GetConfigByTowerId(tower).Fixed.Float(key);

    protected static float Lost(Entity unit) => unit.Get<HealthValue>().StartValue - unit.Get<HealthValue>().Value;

    protected static Entity Ability(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0];

    /// <summary>Lets a tower attack so many times; the last shot arrives.</summary>
    protected void Attack(int tower, int times, string interval = "AutoAttackInterval") => Board.Play((times - 0.5f) * Stat(tower, interval));

    /// <summary>Waits for the next hit.</summary>
    /// <returns>What it took.</returns>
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
