/*
 * Fills a scrolling list with the levels of a pass, a line at the player's place and a last chest,
 * and handles claims and level sales. OnAwake builds the list and wires the buttons. OnStart fills
 * it, jumps to the next reward and then lets each change of the track run Refresh. The list's
 * callbacks and the index searches share _rows, which maps list positions to row numbers, so it
 * has to be rebuilt before the list reloads. Claims pass through Take and level sales through
 * OfferSkips, and both wait for popups to go before they scroll.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Premium;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>
/// The list of a pass's levels, where the player claims rewards and buys levels. It fills the screen that shows it, and scrolls back to the next
/// reward after each claim.
/// </summary>
public sealed class PassTrackView(
    PassTrack track,
    Checkout checkout,
    InventoryItemScreenService itemScreens,
    Screens screens,
    GreatRewardPanel ahead,
    LocalizationManager texts,
    Func<PassLevelCell> createLevel,
    Func<PassLineCell> createLine,
    Func<PassLastChestCell> createChest) : Behaviour
{
    /// <summary>
    /// Marks the player's place in _rows. Being negative, it can't collide with a level, which
    /// counts from 0, or with the last chest, whose row number is track.LevelsCount.
    /// </summary>
    private const int Line = -1;
    private const float HeadHeight = 120, FootHeight = 230;

    private readonly Button _premium = new(new()), _claimAll = new(new()) { Breathes = true };
    private readonly Marker _count = new(new(Palette.Red, "", 24));
    private readonly SceneObject _owned = new("Owned golden side", Rect.At(PassCell.GoldenSide, 24, PassRewardField.Width, 72));
    private VirtualList _list = null!;
    /// <summary>
    /// Row numbers in the order of the list. A position is not a row number: below the line, each
    /// row sits one position later.
    /// </summary>
    private int[] _rows = [];

    /// <summary>The place of the button that claims all rewards. If not set, it is in the lower right corner.</summary>
    public Rect ClaimAllPlace { private get; set; } =
        new() { AnchorMin = new(1, 0), AnchorMax = new(1, 0), Pivot = new(1, 0), Position = new(-32, 34), SizeDelta = new(380, 112) };

    /// <summary>Raised when the player wants to buy the golden side.</summary>
    public event Action? OnPremium;

    protected override void OnAwake()
    {
        _rows = GetRows();
        // The callbacks read the field when they run, so Refresh can replace the array and keep
        // the same list.
        _list = new() { Count = () => _rows.Length, SizeOf = HeightOf, Show = ShowRow, Padding = new(0, 10, 0, FootHeight) };
        _list.Scrolled += ShowAhead;
        _premium.Clicked += () => OnPremium?.Invoke();
        _claimAll.Clicked += () => Take(track.ClaimAll(), opensChests: false);
        _claimAll.Look = new(texts.GetLocalization("BUTTON_CLAIM_ALL", "Ui").ToUpper(texts)) { Lip = 14, TextSize = 54, Radius = 40 };
        var golden = texts.GetLocalization(track.Premium.Name).ToUpper(texts);
        _premium.Look = new(golden) { Tones = Palette.Yellow, Lip = 10, TextSize = 38, Radius = 30, Picture = track.Premium.Picture };
        _owned.Add(Parts.Show(Rect.Fill(), new PanelLook(Palette.Yellow.Face) { Radius = 32 }));
        _owned.Add(Parts.Picture(Rect.At(18, 8, 56, 56), track.Premium.Picture));
        _owned.Add(Parts.Text(Rect.At(76, 8, PassRewardField.Width - 96, 56), golden, Lettering.Loud(38)));
        // The panel reports a row number, which has to be turned into a position: with the line at
        // position 2, row 5 is at position 6.
        ahead.OnTapped += row => RollTo(Array.IndexOf(_rows, row));
        Object.Add(
        [
            Parts.Show(Rect.At(594, 0, 486, Rect.Height), new PatternedGroundLook(new(Palette.Rgb(0x6F3FD0), Palette.Rgb(0x35187E)), "ui/premium")),
            new("Levels", Rect.Fill(top: HeadHeight)) { new SceneObject("Rows", Rect.Top(0)), _list },
            new("Head", Rect.Top(HeadHeight))
            {
                Parts.Show(Rect.At(512, 0, 56, HeadHeight + 12), new PassLineLook(1)),
                Parts.Show(
                    Rect.At(PassCell.FreeSide, 24, PassRewardField.Width, 72),
                    new PanelLook(new(Palette.Rgb(0x6AA8FF), Palette.Rgb(0x2B62D8))) { Radius = 32 }),
                Parts.Text(
                    Rect.At(PassCell.FreeSide, 32, PassRewardField.Width, 56),
                    texts.GetLocalization("PASS_FREE_SIDE", "Ui").ToUpper(texts),
                    Lettering.Loud(38)),
                new SceneObject("Golden side", Rect.At(PassCell.GoldenSide, 24, PassRewardField.Width, 66)) { _premium },
                _owned,
            },
            Parts.Show(Rect.Bottom(220), new FlatLook(new(Palette.Rgb(0x17123F).WithAlpha(0), Palette.Rgb(0x17123F).Fade(0.85f)))),
            new("Great reward", new() { AnchorMin = new(0, 0), AnchorMax = new(0, 0), Pivot = new(0, 0), Position = new(32, 24), SizeDelta = new(612, 118) })
            {
                ahead,
            },
            new("Claim all", ClaimAllPlace)
            {
                _claimAll,
                new SceneObject("Count", Rect.At(ClaimAllPlace.SizeDelta.X - 16, 8, 0, 0)) { _count },
            },
        ]);
    }

    protected override void OnStart()
    {
        // The rows have to be current before the jump looks up a position in them. This first jump
        // is given no duration, unlike those of RollTo.
        Refresh();
        _list.JumpToIndex(IndexOfNext());
        Keep(track.Changed.Listen(Refresh));
    }

    /// <summary>Scrolls to the next reward, as soon as no popup covers the list any more.</summary>
    public async Task Roll()
    {
        await screens.WaitUntilSeen();
        // The position is looked up after the wait, because the track may have changed meanwhile.
        RollTo(IndexOfNext());
    }

    private void RollTo(int index)
    {
        // Some callers get here after awaiting popups, when the view may be gone already.
        if (IsAlive) _list.JumpToIndex(index, seconds: 1);
    }

    /// <summary>
    /// Lists the levels from 0, then the chest, and puts the line before the first level that isn't
    /// reached. With 3 levels and 2 reached, the result is 0, 1, -1, 2, 3. Past the last level
    /// there is no line.
    /// </summary>
    private int[] GetRows()
    {
        var rows = Enumerable.Range(0, track.LevelsCount + 1).ToList();
        if (!track.CurrentLevel.IsOverLevel) rows.Insert(track.ReachedCount, Line);
        return [.. rows];
    }

    /// <summary>
    /// Takes the row of the first waiting reward. The appended Line keeps First from failing when
    /// nothing waits, and its negative value then leads to the player's own place.
    /// </summary>
    private int IndexOfNext() =>
        track.Waiting.Select(static place => place.Row).Append(Line).First() is >= 0 and var row ? Array.IndexOf(_rows, row) : IndexOfPlayer();

    /// <summary>The place in the list that the player has reached.</summary>
    private int IndexOfPlayer() => track.CurrentLevel.IsOverLevel ? _rows.Length - 1 : Array.IndexOf(_rows, Line);

    private void Refresh()
    {
        // Reload asks for counts, heights and cells through _rows, so the new rows come first.
        // ShowAhead comes last, because it measures the new rows too.
        _rows = GetRows();
        _list.Reload();
        var waiting = ((INews)track).Ready;
        // A single waiting reward is left to its own cell; the button appears from two on.
        _claimAll.Object.Active = waiting > 1;
        _count.Look = _count.Look with { Text = $"{waiting}" };
        (_premium.Object.Active, _owned.Active) = (!track.IsPremium, track.IsPremium);
        ShowAhead();
    }

    /// <summary>
    /// ShowAhead adds up these heights to find the visible rows, so they must match what the cells
    /// really take up.
    /// </summary>
    private float HeightOf(int index) =>
        _rows[index] == Line ? PassLineCell.Height : _rows[index] == track.LevelsCount ? PassLastChestCell.Height : PassLevelCell.Height;

    private void ShowRow(int index, VirtualList list)
    {
        if (_rows[index] == Line) list.Take<PassLineCell>(CreateLine).Fill(track);
        else if (_rows[index] == track.LevelsCount) list.Take<PassLastChestCell>(CreateChest).Fill(track);
        else list.Take<PassLevelCell>(CreateLevel).Fill(track, _rows[index]);
    }

    /// <summary>
    /// The handlers are attached once, when the cell is made. They get the place or row from the
    /// event, so the cell can be filled with another level without attaching them again.
    /// </summary>
    private SceneObject CreateLevel()
    {
        var cell = createLevel();
        cell.OnClaim += place => Take(track.Claim(place));
        cell.OnAsk += place => Explain(track.RewardAt(place));
        cell.OnLevel += row =>
        {
            // Only the first level beyond the reached ones reacts, and it offers just the first
            // product.
            if (row == track.ReachedCount) OfferSkips(track.SkipLevelsProducts.Take(1));
        };
        return new("Level", new()) { cell };
    }

    private SceneObject CreateLine()
    {
        var cell = createLine();
        cell.OnSkip += () => OfferSkips(track.SkipLevelsProducts, track.SkipLevelsShopProduct);
        return new("You", new()) { cell };
    }

    private SceneObject CreateChest()
    {
        var cell = createChest();
        cell.OnClaim += () =>
        {
            // Counted before the claim, which may change the number. One chest is opened before
            // the player's eyes, several are not.
            var isOne = track.WaitingChests == 1;
            Take(track.ClaimChests(), isOne);
        };
        // The last chest has no level of its own, so the golden reward of the last level stands
        // for it.
        cell.OnAsk += () => Explain(track.Config.BPLevels[^1].PremiumInventoryItem);
        return new("Last chest", new()) { cell };
    }

    /// <summary>Shows what the player has just received, and then scrolls to the next reward. Everything is paid already.</summary>
    /// <param name="opensChests">Whether each chest is opened before the player's eyes. With many chests, that would take too long.</param>
    private void Take(Receipt receipt, bool opensChests = true)
    {
        if (receipt.IsDone) Forget(Show());

        async Task Show()
        {
            // The copy without chests is only for display. The check for premium status below
            // still reads the full receipt.
            await checkout.Show(opensChests ? receipt : receipt with { Chests = [] });
            if (receipt.Received.Any(static item => item.InventoryType == EInventoryType.PremiumStatus))
                await screens.ShowScreenOnMainLayer<PremiumStatusInfoScreen>();
            await Roll();
        }
    }

    private void Explain(InventoryItem item) => itemScreens.Explain(item, chestRank: track.GetChestRank(item.SubType));

    /// <summary>Opens the popup that sells levels. It leaves out products with more levels than the pass has left.</summary>
    private void OfferSkips(IEnumerable<SkipLevelsProduct> products, SkipLevelsShopProduct? cheaper = null)
    {
        // With 30 levels and the player at 26, 4 are left: products of 1 and 3 levels stay, and
        // one of 10 is dropped. If no regular product fits, no popup opens, even if the cheaper
        // one would fit.
        var left = track.LevelsCount - track.CurrentLevel.Level;
        SkipLevelsProduct[] offered = [.. products.Where(product => product.SkipCount <= left)];
        if (offered.Length > 0) Forget(Skip());

        async Task Skip()
        {
            // The comparison is false when cheaper is null, so null is passed on in that case too.
            if (await screens.ShowScreenOnMainLayer<SkipLevelsPopup>(popup => popup.Initialize(
                track, offered, cheaper?.SkipCount <= left ? cheaper : null)) != ClosingResult.Buy) return;
            await screens.WaitUntilSeen();
            // Goes to the player's new place, not to the next reward as Roll does.
            RollTo(IndexOfPlayer());
        }
    }

    /// <summary>Shows the next great reward below the visible part of the list, if there is one.</summary>
    private void ShowAhead()
    {
        // Counts rows from the top until one begins at or below the visible edge, so a partly
        // visible row counts as seen. With 1000 units in view, no scrolling and rows of 300, the
        // edge is at 770 and 3 rows are seen.
        var (seen, top) = (0, 0f);
        // What is behind the buttons at the lower edge doesn't count as seen.
        while (seen < _rows.Length && top < _list.Offset + _list.Rect.Height - FootHeight) top += HeightOf(seen++);
        var next = _rows.Skip(seen).FirstOrDefault(IsGreat, Line);
        ahead.Object.Active = next >= 0;
        if (ahead.Object.Active) ahead.Show(next, track.Config.BPLevels[next].BPLevel, track.RewardAt(new(next, true)));

        // The range check leaves out the line and the chest, which have no entry of their own in
        // BPLevels.
        bool IsGreat(int row) =>
            row >= 0 && row < track.LevelsCount && track.Config.BPLevels[row].IsSignificantReward && !track.IsTaken(new(row, true));
    }
}
