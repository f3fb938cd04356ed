using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Meta.TestSite.Draft;

/// <summary>
/// Draws the towers of a draft. The draft is fair: all towers that are offered at a step have the rarity of the one that the rival takes.
/// </summary>
internal sealed class DeckGenerator(TowersConfig towers, ERarityType barred, Random random)
{
    private const ETowerClassType Damage = ETowerClassType.MainDamage | ETowerClassType.SupportDamage;
    private const ETowerClassType Help = ETowerClassType.Support | ETowerClassType.Curse | ETowerClassType.Auragenerator;
    private const int OfOneRarity = 2;
    private const float DamageChance = 0.4f;

    /// <summary>The classes from which the rival takes a tower at each step.</summary>
    private static readonly ETowerClassType[] TowerClassesBotRule =
    [
        ETowerClassType.MainDamage, ETowerClassType.MainDamage | ETowerClassType.Support, ETowerClassType.SupportDamage,
        ETowerClassType.SupportDamage | Help, ETowerClassType.Support | ETowerClassType.Curse,
    ];

    private readonly TowerConfig[] _open = [.. towers.Towers.Where(tower => !tower.InDevelop && tower.RarityType != barred)];

    private ETowerClassType AnyClass() => random.NextSingle() < DamageChance ? Damage : Help;

    /// <summary>Draws the towers that the rival takes, one for each step.</summary>
    public int[] DrawRival()
    {
        var deck = new List<TowerConfig>();
        foreach (var classes in TowerClassesBotRule)
        {
            var free = _open.Where(tower => !deck.Contains(tower) && deck.Count(other => other.RarityType == tower.RarityType) < OfOneRarity).ToList();
            var fitting = free.Where(tower => tower.IsHasAnyClassesType(classes)).ToList();
            var rarities = (fitting.Count > 0 ? fitting : free).ToLookup(static tower => tower.RarityType).ToList();
            deck.Add(random.RandomElement(random.RandomElement(rarities)!.ToList())!);
        }
        return [.. deck.Select(static tower => tower.Id)];
    }

    /// <summary>Draws the three towers that are offered to the player at each step. One of them is the rival's.</summary>
    public int[][] DrawSets(IReadOnlyList<int> rival)
    {
        var used = rival.ToHashSet();
        return [.. rival.Select(id =>
        {
            var rarity = towers.GetConfigByTowerId(id).RarityType;
            int[] set = [Draw(Damage), Draw(AnyClass()), Draw(AnyClass())];
            var place = random.Next(set.Length);
            used.Remove(set[place]);
            set[place] = id;
            return set;

            int Draw(ETowerClassType classes)
            {
                var free = _open.Where(tower => !used.Contains(tower.Id)).ToList();
                var same = free.Where(tower => tower.RarityType == rarity).ToList();
                var tower = random.RandomElement(same.Where(tower => tower.IsHasAnyClassesType(classes)).ToList())
                    ?? random.RandomElement(same) ?? random.RandomElement(free)!;
                used.Add(tower.Id);
                return tower.Id;
            }
        })];
    }
}
