using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Collection;

/// <summary>Opens the popup of a tower or hero for items that are its cards. The popup only shows the card, without buttons.</summary>
public sealed class CardScreens(TowersConfig towers, HeroesConfig heroes) : IItemScreen
{
    public Task? TryOpen(InventoryItem item, Screens screens) => item.InventoryType switch
    {
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard =>
            screens.ShowScreenOnMainLayer<CharacterScreen>(screen => screen.Initialize(towers.GetConfigByTowerId(item.SubType), openAsPreview: true)),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard =>
            screens.ShowScreenOnMainLayer<HeroScreen>(screen => screen.Initialize(heroes.GetConfigByHeroId(item.SubType), openAsPreview: true)),
        _ => null,
    };
}
