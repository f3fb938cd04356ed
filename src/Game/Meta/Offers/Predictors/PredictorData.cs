using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>What an expression can ask about, and the cards that are left of those it has named. Each expression has its own.</summary>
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

    public IEnumerable<ICardState> GetStates(EICardsType kind) => kind switch
    {
        EICardsType.Character => characters.CharacterStates,
        EICardsType.Hero => heroes.States,
        EICardsType.Equipment => equipment.States,
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    public IEnumerable<int> GetConfigIds(EICardsType kind) => kind switch
    {
        EICardsType.Equipment => config.EquipmentsConfig.Items.Select(static item => item.Id),
        _ => GetCards(kind).Select(static card => card.Id),
    };

    public IEnumerable<ICardConfig> GetCards(EICardsType kind) => kind switch
    {
        EICardsType.Character => config.TowersConfig.Towers,
        EICardsType.Hero => config.HeroesConfig.Heroes,
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
    };

    public ERarityType GetRarity(HeroState hero) => config.HeroesConfig.GetConfigByHeroId(hero.Id).RarityType;

    /// <summary>From now on only these cards count.</summary>
    /// <returns>True, for whoever only narrows the choice.</returns>
    public bool Allow(IEnumerable<int> ids)
    {
        _allowed.Add(ids.ToHashSet());
        return true;
    }

    public bool IsAllowed(int id) => _allowed.TrueForAll(ids => ids.Contains(id));
}

public enum EICardsType
{
    Character = 0,
    Hero = 1,
    Equipment = 2,
}
