using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>
/// What the conditions of a filter can ask about the player, and the cards that the conditions so far have left. Each check of a filter needs a new
/// one.
/// </summary>
public sealed class PredictorData(
    SeasonOffersData seasonOffers,
    OffersStorageIndexData offers,
    CharactersStateData characters,
    HeroesStateData heroes,
    EquipmentsStateData equipment,
    PlayerRank ranks,
    GameConfig config)
{
    private readonly List<IReadOnlySet<int>> _allowed = [];

    public SeasonOffersData SeasonOffers => seasonOffers;

    public OffersStorageIndexData Offers => offers;

    public IReadOnlyList<HeroState> Heroes => heroes.States;

    public int Rank => ranks.CurrentRank;

    public HeroesConfig HeroesConfig => config.HeroesConfig;

    public TowersConfig TowersConfig => config.TowersConfig;

    /// <summary>What the player's save knows of the cards of a kind.</summary>
    public IEnumerable<ICardState> GetStates(EICardsType kind) => kind switch
    {
        EICardsType.Character => characters.CharacterStates,
        EICardsType.Hero => heroes.States,
        EICardsType.Equipment => equipment.States,
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    /// <summary>The ids of all cards of a kind in the game.</summary>
    public IEnumerable<int> GetConfigIds(EICardsType kind) => kind switch
    {
        EICardsType.Equipment => config.EquipmentsConfig.Items.Select(static item => item.Id),
        _ => GetCards(kind).Select(static card => card.Id),
    };

    /// <summary>The settings of all towers or heroes in the game.</summary>
    public IEnumerable<ICardConfig> GetCards(EICardsType kind) => kind switch
    {
        EICardsType.Character => config.TowersConfig.Towers,
        EICardsType.Hero => config.HeroesConfig.Heroes,
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    public ERarityType GetRarity(HeroState hero) => config.HeroesConfig.GetConfigByHeroId(hero.Id).RarityType;

    /// <summary>Narrows the cards down to those with these ids.</summary>
    /// <returns>Always true, so that a condition which only narrows down the cards can return it.</returns>
    public bool Allow(IEnumerable<int> ids)
    {
        _allowed.Add(ids.ToHashSet());
        return true;
    }

    /// <summary>Whether the card is left after all calls of <see cref="Allow"/>.</summary>
    public bool IsAllowed(int id) => _allowed.TrueForAll(ids => ids.Contains(id));
}

/// <summary>The kinds of cards that a condition can ask about. Characters are towers.</summary>
public enum EICardsType
{
    Character = 0,
    Hero = 1,
    Equipment = 2,
}
