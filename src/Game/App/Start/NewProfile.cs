using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Ranks;

namespace Corvane.App.Start;

/// <summary>Gives a new player his first cards, and completes the save of any player.</summary>
public sealed class NewProfile(
    PlayerProfileData profile,
    CharactersStateData characters,
    HeroesStateData heroes,
    EquipmentsStateData equipment,
    DeckStateData decks,
    PvpPlayersData players,
    CoopPlayerData coop,
    GameConfig config,
    InventoryItemsService items,
    RatingGifts gifts,
    LocalStorage storage)
{
    /// <summary>
    /// Gives the first cards once. Adds whatever else is missing in the save, which may be that of an older version. Called at each start.
    /// </summary>
    public void Complete()
    {
        // The save may have been edited by hand, with levels that don't exist.
        foreach (var tower in characters.CharacterStates) tower.Level = Math.Clamp(tower.Level, 1, GameConstants.MaxCharacterLevel);
        foreach (var hero in heroes.States) hero.Level = hero.Found ? Math.Clamp(hero.Level, 1, GameConstants.MaxHeroUpgradeLevel) : 0;
        foreach (var item in equipment.States) item.Level = Math.Clamp(item.Level, 1, GameConstants.AbsoluteMaxEquipmentLevel);
        if (!characters.CharacterStates.Any(static state => state.Found)) GiveFirstCards();
        if (!profile.InitializedProfileState.Value) Begin();
        foreach (var id in GameConstants.StartFoundHeroId)
        {
            var hero = heroes.FindById(id);
            if (hero.Found) continue;
            (hero.Level, hero.Found, hero.Blocked) = (1, true, false);
            heroes.AddHero(hero);
        }
        decks.Repair(config.TowersConfig.CheckTowerId, id => config.HeroesConfig.Find(id) is not null);
        // A chapter only knows that it is completed if the save has a record of each of its stages.
        foreach (var stage in config.CoopConfig.RewardData) coop.GetOrAddStage(stage.Chapter, stage.Stage);
    }

    private void GiveFirstCards()
    {
        foreach (var id in GameConstants.StartFoundCharacterId)
        {
            items.ApplyReward([new(EInventoryType.UnblockCharacterCard, 1, id), new(EInventoryType.CharacterCard, 1, id)], "");
            if (GameConstants.TutorialDeck.Contains(id)) characters.FindById(id).New = false;
        }
        storage.Save(characters);
    }

    private void Begin()
    {
        int[] deck = [.. GameConstants.StartFoundCharacterId.Take(GameConstants.CardsInDeckCount)];
        players.UserDeck.Value = players.OpponentDeck.Value = deck;
        gifts.SetupDefaultSave();
        profile.InitializedProfileState.Value = true;
        storage.Save(profile);
        storage.Save(players);
    }
}
