using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Economy;

/// <summary>What keeps a card from its next level. Cards come first: gold alone does not help.</summary>
public enum EUpgradeObstacle
{
    None,
    Closed,
    LastLevel,
    Cards,
    Gold,
}

/// <summary>Levels of towers and heroes, for cards and gold. The first level of a hero is his opening.</summary>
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
    public Signal OnSeen { get; } = new();

    public ICardState GetState(ICardConfig card) => card is HeroConfig ? heroStates.FindById(card.Id) : characterStates.FindById(card.Id);

    /// <summary>The state as it is now, for comparing it later.</summary>
    public ICardState Copy(ICardConfig card) => card is HeroConfig ? heroStates.FindById(card.Id).GetClone() : characterStates.FindById(card.Id).GetClone();

    /// <summary>Of the next level; nothing at the last one.</summary>
    public UpgradeLevelData GetPrice(ICardConfig card) => card is HeroConfig
        ? heroes.GetLevelDataForNextLevel(GetState(card).Level, card.RarityType)
        : towers.GetLevelDataForNextLevel(GetState(card).Level, card.RarityType);

    public EUpgradeObstacle GetObstacle(ICardConfig card)
    {
        var (state, price) = (GetState(card), GetPrice(card));
        if (state.Blocked || (!state.Found && card is TowerConfig)) return EUpgradeObstacle.Closed;
        if (price == default) return EUpgradeObstacle.LastLevel;
        if (state.Cards < price.CardsCount) return EUpgradeObstacle.Cards;
        return items.HasItem(new(EInventoryType.SoftCurrency, price.SoftCurrency)) ? EUpgradeObstacle.None : EUpgradeObstacle.Gold;
    }

    /// <summary>The cards for the next level are there, if not the gold.</summary>
    public bool HasCards(ICardConfig card) => GetObstacle(card) is EUpgradeObstacle.None or EUpgradeObstacle.Gold;

    /// <summary>Whether a pack of cards is all that is missing for the next level.</summary>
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

    /// <summary>The player has all cards that lead to its last level.</summary>
    public bool IsComplete(ICardConfig card) =>
        card is HeroConfig ? heroes.IsComplete(heroStates.FindById(card.Id)) : towers.IsComplete(characterStates.FindById(card.Id));

    /// <summary>Whether the player can get on by it: cards lead to another level, and tokens to a talent that he lacks.</summary>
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

    /// <summary>Pays for the next level and gives it, or does neither.</summary>
    public bool TryUpgrade(ICardConfig card)
    {
        if (GetObstacle(card) != EUpgradeObstacle.None) return false;
        var price = GetPrice(card);
        var (cards, placement) = card is HeroConfig ? (EInventoryType.HeroCard, "hero_grade") : (EInventoryType.CharacterCard, "pawn_grade");
        if (!items.Spend([new(EInventoryType.SoftCurrency, price.SoftCurrency), new(cards, price.CardsCount, card.Id)], placement)) return false;
        AddLevel(card);
        return true;
    }

    /// <summary>The other way to a tower's next level: no cards and no gold, but a note for every level that it has.</summary>
    public InventoryItem? GetPriceInNotes(TowerConfig tower) =>
        characterStates.FindById(tower.Id) is { Found: true, Level: < GameConstants.MaxCharacterLevel } state
            ? new(ECustomCurrency.SurvivalNote, state.Level)
            : null;

    public bool TryUpgradeWithNotes(TowerConfig tower)
    {
        if (GetPriceInNotes(tower) is not { } price || !items.TrySpend(price, "pawn_grade")) return false;
        AddLevel(tower);
        return true;
    }

    /// <summary>A level for which nothing is paid.</summary>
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

    /// <summary>Whether the tower's new level is one after which the player may have the next one for a short break.</summary>
    public bool IsExtraLevelOffered(TowerConfig tower)
    {
        var level = characterStates.FindById(tower.Id).Level;
        return towers.AdsLevelUpLevelSpan.TryGetValue(tower.RarityType, out var span)
            && level >= span.Min && level <= span.Max && level < GameConstants.MaxCharacterLevel;
    }

    /// <summary>The player has looked at the cards.</summary>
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
