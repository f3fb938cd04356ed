using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Meta.Economy;

/// <summary>The player's bonus on critical hits, in percent. It grows with each level of each card that he owns.</summary>
public sealed class GlobalCrit(CharactersStateData characters, HeroesStateData heroes, TowersConfig towersConfig, HeroesConfig heroesConfig)
{
    private int? _value;

    /// <summary>Raised with the value after each <see cref="SyncGlobalCrit"/>, even if it is the same.</summary>
    public event Action<int>? OnChange;

    /// <summary>Raised with the old and the new value before the value changes.</summary>
    public event Action<int, int>? OnBeforeChange;

    /// <summary>The bonus in percent.</summary>
    public int Value => _value ??= Compute();

    /// <summary>Returns by how much one level of a card raises the bonus.</summary>
    public static int GetGainPerLevel(ERarityType rarity) => rarity switch
    {
        ERarityType.Common => 3,
        ERarityType.Rare => 4,
        ERarityType.Epic => 5,
        ERarityType.Legendary => 6,
        _ => 0,
    };

    /// <summary>Computes the bonus anew. Must be called after cards were found or upgraded.</summary>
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
            .Sum(state => GetGainPerLevel(towersConfig.GetConfigByTowerId(state.Id).RarityType) * state.Level)
        + heroes.States.Where(state => state.Found && heroesConfig.Find(state.Id) is not null)
            .Sum(state => GetGainPerLevel(heroesConfig.GetConfigByHeroId(state.Id).RarityType) * state.Level);
}
