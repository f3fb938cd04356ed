using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Economy;

/// <summary>Why a card can't get its next level. If cards are missing, that is the answer even when gold is missing, too.</summary>
public enum EUpgradeObstacle
{
    None,
    Closed,
    LastLevel,
    Cards,
    Gold,
}

/// <summary>Raises the levels of towers and heroes, paid with cards and gold. Unlocking a hero counts as his first level.</summary>
public sealed class CardUpgrades(
    TowersConfig towers,
    HeroesConfig heroes,
    TalentsConfig talents,
    CharactersStateData characterStates,
    HeroesStateData heroStates,
    InventoryItemsService items,
    GlobalCrit globalCrit,
    GameEventsController events,
    LocalStorage storage,
    AnalyticsHelper analytics)
{
    /// <summary>Raised when the player has looked at cards that were marked as new.</summary>
    public Signal OnSeen { get; } = new();

    public ICardState GetState(ICardConfig card) => card is HeroConfig ? heroStates.FindById(card.Id) : characterStates.FindById(card.Id);

    /// <summary>Returns a copy of the card's saved state, to compare with the state after an upgrade.</summary>
    public ICardState Copy(ICardConfig card) => card is HeroConfig ? heroStates.FindById(card.Id).GetClone() : characterStates.FindById(card.Id).GetClone();

    /// <summary>Returns the cards and gold that the card's next level costs. Empty at the last level.</summary>
    public UpgradeLevelData GetPrice(ICardConfig card) => card is HeroConfig
        ? heroes.GetLevelDataForNextLevel(GetState(card).Level, card.RarityType)
        : towers.GetLevelDataForNextLevel(GetState(card).Level, card.RarityType);

    /// <summary>Returns why the card can't get its next level, or <see cref="EUpgradeObstacle.None"/> if the player can pay for it now.</summary>
    public EUpgradeObstacle GetObstacle(ICardConfig card)
    {
        var (state, price) = (GetState(card), GetPrice(card));
        if (state.Blocked || (!state.Found && card is TowerConfig)) return EUpgradeObstacle.Closed;
        if (price == default) return EUpgradeObstacle.LastLevel;
        if (state.Cards < price.CardsCount) return EUpgradeObstacle.Cards;
        return items.HasItem(new(EInventoryType.SoftCurrency, price.SoftCurrency)) ? EUpgradeObstacle.None : EUpgradeObstacle.Gold;
    }

    /// <summary>Whether the player has the cards for the card's next level. The gold may still be missing.</summary>
    public bool HasCards(ICardConfig card) => GetObstacle(card) is EUpgradeObstacle.None or EUpgradeObstacle.Gold;

    /// <summary>Whether the next level of a card lacks only cards, and <paramref name="item"/> brings enough of them.</summary>
    public bool Completes(InventoryItem item)
    {
        ICardConfig? card = item.InventoryType switch
        {
            EInventoryType.CharacterCard => towers.GetConfigByTowerId(item.SubType),
            EInventoryType.HeroCard => heroes.GetConfigByHeroId(item.SubType),
            _ => null,
        };
        return card is not null && GetObstacle(card) == EUpgradeObstacle.Cards && GetState(card).Cards + item.Count >= GetPrice(card).CardsCount;
    }

    /// <summary>Whether the player owns all cards that this tower or hero needs up to its last level.</summary>
    public bool IsComplete(ICardConfig card) =>
        card is HeroConfig ? heroes.IsComplete(heroStates.FindById(card.Id)) : towers.IsComplete(characterStates.FindById(card.Id));

    /// <summary>
    /// Whether the item still helps the player. Cards do while another level is left, talent tokens while he can buy another talent.
    /// </summary>
    public bool CanUse(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.CharacterCard => !towers.IsComplete(characterStates.FindById(item.SubType)),
        EInventoryType.HeroCard => !heroes.IsComplete(heroStates.FindById(item.SubType)),
        EInventoryType.CharacterCardRarity => !towers.GetReceivable(characterStates, (ERarityType)item.SubType).All(towers.IsComplete),
        EInventoryType.HeroCardRarity => !heroes.GetReceivable(heroStates, (ERarityType)item.SubType).All(heroes.IsComplete),
        EInventoryType.CustomCurrency when item.IsCurrency(ECustomCurrency.TalentToken) => talents.Talents.Any(talent =>
            !talent.IsInDevelopment && characterStates.FindById(talent.TowerId) is var tower
                && TalentHelper.IsAvailableTalent(talent, tower) && !TalentHelper.IsBoughtTalent(talent, tower)),
        _ => true,
    };

    /// <summary>Pays for the card's next level and adds it. Returns false and pays nothing if something is missing.</summary>
    public bool TryUpgrade(ICardConfig card)
    {
        if (GetObstacle(card) != EUpgradeObstacle.None) return false;
        var price = GetPrice(card);
        var (cards, placement) = card is HeroConfig ? (EInventoryType.HeroCard, "hero_grade") : (EInventoryType.CharacterCard, "pawn_grade");
        if (!items.Spend([new(EInventoryType.SoftCurrency, price.SoftCurrency), new(cards, price.CardsCount, card.Id)], placement)) return false;
        AddLevel(card);
        return true;
    }

    /// <summary>
    /// Returns the price of the tower's next level in notes, which replace both cards and gold. It is one note for each present level. Null if
    /// the player doesn't have the tower, or it has its last level.
    /// </summary>
    public InventoryItem? GetPriceInNotes(TowerConfig tower) =>
        characterStates.FindById(tower.Id) is { Found: true, Level: < GameConstants.MaxCharacterLevel } state
            ? new(ECustomCurrency.SurvivalNote, state.Level)
            : null;

    /// <summary>Pays the tower's next level with notes and adds it. Returns false if the player has too few of them.</summary>
    public bool TryUpgradeWithNotes(TowerConfig tower)
    {
        if (GetPriceInNotes(tower) is not { } price || !items.TrySpend(price, "pawn_grade")) return false;
        AddLevel(tower);
        return true;
    }

    /// <summary>Adds a level to the card for free.</summary>
    public void AddLevel(ICardConfig card)
    {
        if (card is HeroConfig)
        {
            var hero = heroStates.FindById(card.Id);
            hero.Found = true;
            hero.Level++;
            storage.Save(heroStates);
            analytics.LogHeroUpgrade(card.Id);
            events.OnUpgradeHero.Raise(hero);
            heroStates.Changed.Raise();
        }
        else
        {
            var tower = characterStates.FindById(card.Id);
            tower.Level++;
            storage.Save(characterStates);
            analytics.LogCharacterUpgrade(card.Id);
            events.OnUpgradeCharacter.Raise(tower);
            characterStates.Changed.Raise();
        }
        globalCrit.SyncGlobalCrit();
    }

    /// <summary>Whether the player may get the tower's next level for a short break. Offered after an upgrade, at some levels only.</summary>
    public bool IsExtraLevelOffered(TowerConfig tower)
    {
        var level = characterStates.FindById(tower.Id).Level;
        return towers.AdsLevelUpLevelSpan.TryGetValue(tower.RarityType, out var span)
            && level >= span.Min && level <= span.Max && level < GameConstants.MaxCharacterLevel;
    }

    /// <summary>Removes the "new" mark from the cards, because the player has looked at them.</summary>
    public void MarkSeen(params IEnumerable<ICardConfig> cards)
    {
        var fresh = cards.Select(card => (card, State: GetState(card))).Where(static card => card.State.New).ToArray();
        foreach (var (card, _) in fresh)
        {
            if (card is HeroConfig) heroStates.FindById(card.Id).New = false;
            else characterStates.FindById(card.Id).New = false;
            storage.Save(card is HeroConfig ? heroStates : characterStates);
        }
        if (fresh.Length > 0) OnSeen.Raise();
    }
}
