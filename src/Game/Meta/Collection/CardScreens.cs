using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Collection;

/// <summary>Shows the towers and heroes that rewards bring, only to look at.</summary>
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
