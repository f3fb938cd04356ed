/*
 * Gives cards, gear and looks as rewards through the inventory service, and changes levels,
 * talents and ownership directly in the saved records. Whoever changes a record directly must save
 * it here. Where tower levels change that way, the global crit is synced after the save. Towers
 * and heroes still in development are left out when all are opened.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Dev.Methods;

/// <summary>Changes the player's collection, for the developer panel.</summary>
public sealed class DebugMethodsCards(
    InventoryItemsService items, TowersConfig towers, HeroesConfig heroes, EmojisConfig emojis, AvatarsConfig avatars,
    CharactersStateData characters,
    DeckStateData decks,
    HeroesStateData heroStates,
    EmojisStateData emojiStates,
    InventoryItemsData inventory,
    GlobalCrit crit,
    LocalStorage storage)
{
    /// <summary>
    /// Goes only to heroes that the player hasn't found yet.
    /// </summary>
    private const int CardsForANewHero = 100;

    public void OpenAllCharacters()
    {
        foreach (var tower in towers.Towers.Where(static tower => !tower.InDevelop)) Open(tower.Id);
    }

    public bool Has(TowerConfig tower) => characters.FindById(tower.Id).Found;

    /// <summary>Gives the player the card of a tower, or takes it with its levels and talents. He keeps a card that is in one of his decks.</summary>
    public void Switch(TowerConfig tower)
    {
        if (!Has(tower))
        {
            Open(tower.Id);
            return;
        }
        // Taking the card would leave a deck with a tower that the player doesn't own.
        if (decks.Decks.Any(deck => deck.TowerIds.Contains(tower.Id))) return;
        // The level goes back to the one at which towers of this rarity open, not to zero. A
        // section index of -1 means that no talents are open, as in ClearTalents.
        var state = characters.FindById(tower.Id);
        (state.Found, state.New, state.Cards, state.Level, state.LastOpenedTalentSectionIndex) = (false, false, 0, towers.GetOpenLevel(tower.RarityType), -1);
        storage.Save(characters);
        crit.SyncGlobalCrit();
    }

    public void OpenAllHeroes()
    {
        foreach (var hero in heroes.Heroes.Where(static hero => !hero.InDevelop))
        {
            Give(EInventoryType.UnblockHeroCard, 1, hero.Id);
            var state = heroStates.FindById(hero.Id);
            // The unblocking card may already have opened the hero, and then he gets no further
            // cards here.
            if (state.Found) continue;
            Give(EInventoryType.HeroCard, CardsForANewHero, hero.Id);
            // Looked up again after the gift, so that the fields are set on the present state. A
            // level of 0 becomes 1, while a level of 4 stays.
            state = heroStates.FindById(hero.Id);
            (state.Found, state.Level) = (true, Math.Max(1, state.Level));
            storage.Save(heroStates);
        }
    }

    /// <summary>Gives the player so many cards of each hero.</summary>
    public void AddHeroesCards(int count)
    {
        foreach (var hero in heroes.Heroes.Where(static hero => !hero.InDevelop))
        {
            Give(EInventoryType.UnblockHeroCard, 1, hero.Id);
            Give(EInventoryType.HeroCard, count, hero.Id);
        }
    }

    public void AddAllEquipments()
    {
        // The number of the gear's type serves as the item's id, so there is one piece for each
        // type.
        foreach (var type in Enum.GetValues<EEquipmentType>()) Give(EInventoryType.Equipment, 1, (int)type);
    }

    /// <summary>Gives the player all emoji, avatars and frames.</summary>
    public void OpenAllLooks()
    {
        // The loops run over the configs and not over what the player owns, so giving items
        // doesn't disturb them. Looks that he has are skipped.
        foreach (var emoji in emojis.Configs.Where(emoji => !emojiStates.FindById(emoji.Id).Found)) Give(EInventoryType.Emoji, 1, emoji.Id);
        foreach (var id in avatars.Avatars.Keys.Where(id => !inventory.HasAvatar(id))) Give(EInventoryType.Avatar, 1, id);
        foreach (var id in avatars.Frames.Keys.Where(id => !inventory.HasAvatarFrame(id))) Give(EInventoryType.AvatarFrame, 1, id);
    }

    public void SetTowersLevel(int level)
    {
        // Levels stay between the tower's opening level and the maximum: if a rarity opens at 3,
        // asking for 1 gives 3. States whose tower has no row are skipped, as the rarity comes
        // from that row.
        foreach (var state in characters.CharacterStates.Where(state => state.Found && towers.CheckTowerId(state.Id)))
            state.Level = Math.Clamp(level, towers.GetOpenLevel(towers.GetConfigByTowerId(state.Id).RarityType), GameConstants.MaxCharacterLevel);
        storage.Save(characters);
        crit.SyncGlobalCrit();
    }

    /// <summary>Takes all talents from the player's towers and decks.</summary>
    public void ClearTalents()
    {
        // Sections and decks are cleared together, or decks would keep talents that are no longer
        // open.
        foreach (var state in characters.CharacterStates) state.LastOpenedTalentSectionIndex = -1;
        foreach (var deck in decks.Decks) deck.TalentIds.Clear();
        storage.Save(characters);
        storage.Save(decks);
    }

    private void Open(int tower)
    {
        Give(EInventoryType.UnblockCharacterCard, 1, tower);
        // Tested after the first gift: the plain card is only needed if unblocking didn't make the
        // tower found.
        if (!characters.FindById(tower).Found) Give(EInventoryType.CharacterCard, 1, tower);
    }

    private void Give(EInventoryType type, int count, int id) => items.PipelineApplyReward(new InventoryItem(type, count, id), "");
}
