using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Meta.Economy;

/// <summary>The bonus of the player's critical hits in percent: it grows with every level of every card he owns.</summary>
public sealed class GlobalCrit(CharactersStateData characters, HeroesStateData heroes, TowersConfig towersConfig, HeroesConfig heroesConfig)
{
    private int? _value;

    public event Action<int>? OnChange;

    /// <summary>The old and the new value.</summary>
    public event Action<int, int>? OnBeforeChange;

    public int Value => _value ??= Compute();

    public static int GetValueUpgrade(ERarityType rarity) => rarity switch
    {
        ERarityType.Common => 3,
        ERarityType.Rare => 4,
        ERarityType.Epic => 5,
        ERarityType.Legendary => 6,
        _ => 0,
    };

    /// <summary>To be called after cards were found or levelled up.</summary>
    public void SyncGlobalCrit()
    {
        var old = _value;
        var value = Compute();
        if (old is { } before && before != value) OnBeforeChange?.Invoke(before, value);
        _value = value;
        OnChange?.Invoke(value);
    }

    private int Compute() => GameConstants.StartGlobalCrit
        + characters.CharacterStates.Where(state => state.Found && towersConfig.CheckTowerId(state.Id))
            .Sum(state => GetValueUpgrade(towersConfig.GetConfigByTowerId(state.Id).RarityType) * state.Level)
        + heroes.States.Where(state => state.Found && heroesConfig.Find(state.Id) is not null)
            .Sum(state => GetValueUpgrade(heroesConfig.GetConfigByHeroId(state.Id).RarityType) * state.Level);
}
