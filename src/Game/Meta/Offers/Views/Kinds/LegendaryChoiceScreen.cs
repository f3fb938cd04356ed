/*
 * Sells one tower out of a scrolling row of candidates. Fill builds a card for each entry of
 * _towers in the same order, so an index from the scroll also fits the array. When the scroll
 * turns, Choose makes a deal for the tower at _scroll.Current and shows its goods and price.
 * Update places the row once and then sizes the cards by their distance from the middle.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Factions;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Meta.Rewards;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup in which the player chooses a legendary tower. He scrolls through their cards, and the one in the middle is sold.</summary>
public sealed class LegendaryChoiceScreen(
    ContextFactory contexts,
    TowersConfig towers,
    FactionController factions,
    CharactersStateData states,
    MetaGameDecksData decks,
    ItemCards cards,
    InventoryItemScreenService itemScreens,
    LocalStorage storage) : OfferScreen, IUpdate
{
    private const float CardWidth = 240, Gap = 18, Largest = 1.22f, Smallest = 0.78f;

    private readonly SnapScroll _scroll = new();
    private int[] _towers = [];
    private int? _chosen;
    private bool _isPlaced;

    public void Update(float deltaTime)
    {
        // Starts in the middle of the row, so that cards on both sides tell that there are more.
        if (!_isPlaced && _scroll.MaxOffset > 0)
        {
            // Set only once there is something to scroll, and never reset, so later updates don't
            // pull the player back to the start.
            _isPlaced = true;
            _scroll.Go(_chosen is { } tower ? Array.IndexOf(_towers, tower) : _towers.Length / 2, atOnce: true);
        }
        var middle = _scroll.Offset + StageWidth / 2;
        foreach (var (i, card) in _scroll.Items.Index())
        {
            // SidePadding + CardWidth / 2 is half the stage, so this comes down to |i * 258 -
            // Offset| / 258. At offset 258, card 1 gets 0 and the scale 1.22, while cards 0 and 2
            // get 1 and 0.78; halfway between two cards both are at 1.
            var away = Math.Abs(SidePadding + i * (CardWidth + Gap) + CardWidth / 2 - middle) / (CardWidth + Gap);
            card.Transform.Scale = float.Lerp(Largest, Smallest, Math.Clamp(away, 0, 1));
        }
    }

    /// <summary>
    /// Leaves enough room at both ends for the first and the last card to reach the middle.
    /// </summary>
    private static float SidePadding => (StageWidth - CardWidth) / 2;

    protected override void Fill()
    {
        Present(Palette.Yellow, new BrightStageLook(Palette.Yellow));
        _towers = [.. contexts.GetCandidates(Offers.GetFullData(Offer))];
        var row = new SceneObject("Cards", Rect.Left(0)) { new Row { FitsContent = true, Spacing = Gap, Padding = new(SidePadding, 0, SidePadding, 0) } };
        foreach (var tower in _towers) row.Add(CreateCard(tower));
        var view = new SceneObject("Legends", Rect.At(0, 70, StageWidth, 480)) { row, _scroll };
        view.Clips = true;
        Stand.Add(
        [
            view,
            new("Back", Rect.At(24, 250, 84, 92)) { new Button(new("<") { Tones = Palette.Blue, Lip = 8, TextSize = 56 }, () => Turn(-1)) },
            new("Next", Rect.At(StageWidth - 108, 250, 84, 92)) { new Button(new(">") { Tones = Palette.Blue, Lip = 8, TextSize = 56 }, () => Turn(1)) },
        ]);
        // The event covers later turns only; the direct call of Choose below gives the popup its
        // first goods and price.
        _scroll.Turned += _ => Choose();
        ShowDiscount(Offers.GetPacks(Offer)[0].Discount);
        Choose();

        // The player's wish for a legendary tower, which can bring this offer, is fulfilled.
        decks.WasUseDeckGeneratorWithNotFoundLegendaryCharacter.Value = false;
        storage.Save(decks);
    }

    /// <summary>
    /// Wraps around at both ends. The length is added because % keeps the sign in C#: with five
    /// towers, going back from 0 gives (0 - 1 + 5) % 5 = 4.
    /// </summary>
    private void Turn(int way) => _scroll.Go((_scroll.Current + way + _towers.Length) % _towers.Length);

    private void Choose()
    {
        // Needs at least one candidate, as an empty array would throw here.
        var tower = _towers[_scroll.Current];
        var deal = Offers.GetDeal(Offer, 0, Offers.GetPacks(Offer)[0].For(EInventoryType.CharacterCard, tower));
        ShowGoods(deal);
        ShowPrices([deal]);
        // If the player leaves for the shop and comes back, the popup opens with the same tower.
        Initializer = screen =>
        {
            var popup = (LegendaryChoiceScreen)screen;
            // Has to be set before Update places the row, which would start in the middle
            // otherwise.
            popup._chosen = tower;
            popup.Initialize(Offer);
        };
    }

    private SceneObject CreateCard(int tower)
    {
        var item = new InventoryItem(EInventoryType.CharacterCard, 1, tower);
        // The next line changes the flags for display, so it works on a clone. A tower not yet
        // found appears as found and new; one already found appears without the mark. Both
        // right-hand values are read before either flag is set.
        var state = states.FindById(tower).GetClone();
        (state.New, state.Found) = (!state.Found, true);
        return new($"Legend {tower}", Rect.At(0, 0, CardWidth, CardWidth * CardLook.Height / CardLook.Width))
        {
            new Card(cards.LookOf(item, state) with { IsFavoured = factions.IsFavoured(towers.GetConfigByTowerId(tower).FactionType) }),
            new ItemArea(item, itemScreens),
        };
    }
}
