/*
 * Gives or takes an inventory item put together from a type, a subtype and a count. Choosing a
 * type resets the other two and composes the page anew, because SubTypes decides whether a second
 * choice is shown. Give and Take both read Item, and leave their result in _outcome for the note
 * at the bottom.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Ui.Items;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that gives the player any item, or takes it.</summary>
[DevPage(EDevGroup.DATA, "Items", Order = -2)]
public sealed class ItemsPage(InventoryItemsService items, ItemCards names, GameConfig config) : DevPage
{
    private const string Placement = "";

    private EInventoryType _type;
    private int _subType, _count = 1000;
    private string _outcome = "";

    /// <summary>
    /// Made anew at each read, so it follows the current choices.
    /// </summary>
    private InventoryItem Item => new(_type, _count, _subType);

    /// <summary>
    /// The ids that make sense for the chosen type. An empty result means that the type has no
    /// subtypes; Compose then leaves out the choice, and the subtype is 0.
    /// </summary>
    private IEnumerable<int> SubTypes => _type switch
    {
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard =>
            config.TowersConfig.Towers.Where(static tower => !tower.InDevelop).Select(static tower => tower.Id),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard =>
            config.HeroesConfig.Heroes.Where(static hero => !hero.InDevelop).Select(static hero => hero.Id),
        EInventoryType.Chest => config.ChestsConfig.Configs.Select(static chest => chest.TypeID),
        EInventoryType.CustomCurrency => Values<ECustomCurrency>(),
        EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity => Values<ERarityType>(),
        EInventoryType.EquipmentPiece => Values<EPieceEquipmentType>(),
        EInventoryType.Equipment => Values<EEquipmentType>(),
        EInventoryType.Avatar => config.Get<AvatarsConfig>().Avatars.Keys,
        EInventoryType.AvatarFrame => config.Get<AvatarsConfig>().Frames.Keys,
        EInventoryType.Emoji => config.Get<EmojisConfig>().Configs.Select(static emoji => emoji.Id),
        _ => [],
    };

    public override IEnumerable<SceneObject> Compose()
    {
        yield return Lines.Choice(3, () => _type, Choose);
        if (SubTypes.Any())
        {
            yield return Lines.Heading("Which");
            yield return Lines.Choice(4, () => _subType, subType => _subType = subType, SubTypes.Select(subType => ($"{NameOf(subType)}", subType)));
        }
        yield return Lines.Number("Count", () => _count, count => _count = count, least: 1, most: 1_000_000_000);
        yield return Lines.Buttons(("Give", Give), ("Take", Take));
        yield return Lines.Note(() => _outcome, rows: 3);
    }

    /// <summary>
    /// Turns enum values into the plain numbers that an item takes as its subtype.
    /// </summary>
    private static IEnumerable<int> Values<T>()
        where T : struct, Enum => Enum.GetValues<T>().Select(static value => Convert.ToInt32(value));

    /// <summary>
    /// Avatars, frames and emoji are shown by their bare id; for the others ItemCards names a
    /// single item of that kind.
    /// </summary>
    private string NameOf(int subType) => _type is EInventoryType.Avatar or EInventoryType.AvatarFrame or EInventoryType.Emoji
        ? $"{subType}"
        : names.NameOf(new(_type, 1, subType));

    private void Choose(EInventoryType type)
    {
        (_type, _outcome) = (type, "");
        // SubTypes depends on _type, so the type has to be set before this line. The old subtype
        // would belong to another list; the first of the new one replaces it, or 0 if there is
        // none.
        _subType = SubTypes.FirstOrDefault();
        _count = SubTypes.Any() ? 1 : 1000;
        Recompose();
    }

    private void Give() => _outcome = "Received: " + string.Join(", ", items.PipelineApplyReward(Item, Placement));

    /// <summary>
    /// A failed spend is told in the note, not thrown.
    /// </summary>
    private void Take() => _outcome = items.TrySpend(Item, Placement) ? $"Taken: {Item}" : "The player has not so many.";
}
