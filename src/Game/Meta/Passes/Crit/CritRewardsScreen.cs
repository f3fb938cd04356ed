/*
 * Builds the page of the crit track: a fixed head with the player's crit and the offer of the
 * pass, and under it a virtual list of levels. Compose sets up the rows and the buttons, OnStart
 * ties Refresh to the track's changes, and ShowRow fills cells from _rows. Claims go to the track
 * service and purchases to a popup; the track then reports its change, which leads back to
 * Refresh, so the click handlers update no labels themselves.
 */
using Corvane.Data;
using Corvane.Meta.Economy;
using Corvane.Ui.Widgets;
using Corvane.Ui.Items;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Passes.Crit;

/// <summary>
/// The screen of the crit track, where the player gets rewards as his critical hits become stronger. The first level is at the bottom.
/// </summary>
public sealed class CritRewardsScreen(
    CritRewardsService track,
    RewardedBreaks breaks,
    Checkout checkout,
    PurchaseService purchases,
    ItemPictures pictures,
    InventoryItemScreenService itemScreens,
    Func<CritLevelCell> createLevel,
    Func<OwnCritCell> createOwn) : Screen
{
    /// <summary>
    /// Marks the row of the player's own crit in _rows. The other entries are indices into Levels
    /// from 0 up, so -1 can't clash with them.
    /// </summary>
    private const int Own = -1;
    private const float HeadHeight = 470;

    private readonly Label _passTitle = new("", Lettering.Loud(50) with { LineHeight = 1.05f }) { Align = TextAlign.Left, Wraps = true };
    private readonly Label _crit = new("", Lettering.Loud(100, Palette.Gold)) { Align = TextAlign.Left };
    private readonly Bar _next = new(Palette.Yellow);
    private readonly SceneObject _nextGift = Parts.Picture(Rect.At(977, 149, 78, 78), "ui/gift");
    private readonly Button _pass = new(new()), _claimAll = new(new()) { Breathes = true };
    private readonly PointerArea _offer = new();
    private readonly Marker _count = new(new(Palette.Red, "", 24));
    private readonly Picture _lock = new("ui/lock");
    private readonly InfoPanel _note = new();
    private VirtualList _list = null!;
    private int[] _rows = [];

    protected override IEnumerable<SceneObject> Compose()
    {
        _rows = GetRows();
        // The callbacks read the field _rows at each call instead of holding on to one array.
        // Refresh can therefore replace the array, as long as it reloads the list afterwards.
        _list = new()
        {
            Count = () => _rows.Length,
            SizeOf = index => _rows[index] == Own ? OwnCritCell.Height : CritLevelCell.Height,
            Show = ShowRow,
            Padding = new(0, 20, 0, 180),
        };
        foreach (var way in (PointerArea[])[_pass, _offer]) way.Clicked += () => Forget(Buy());
        _claimAll.Clicked += () => Take(track.ClaimAll(), opensChests: false);
        _claimAll.Look = new(Text("BUTTON_CLAIM_ALL").ToUpper(Texts)) { Lip = 14, TextSize = 54, Radius = 40 };
        return
        [
            new("Ground", Rect.Fill())
            {
                new Visual(new PatternedGroundLook(new(Palette.Rgb(0xC0427A), Palette.Rgb(0x3A1A5E)), "ui/crit")),
                new PointerArea(),
            },
            new("Road", Rect.Fill(top: HeadHeight)) { new SceneObject("Rows", Rect.Top(0)), _list },
            new("Head", Rect.Top(HeadHeight))
            {
                new PointerArea(),
                Parts.Show(Rect.Fill(), new FlatLook(Palette.Panel)),
                Parts.Show(Rect.At(0, HeadHeight, 1080, 18), new StripesLook { HasEdges = true }),
                new SceneObject("Rays", Rect.At(-94, -90, 460, 460)) { new Rays(SKColors.White.Fade(0.3f), 14) { Radius = 230 } },
                Parts.Picture(Rect.At(28, 32, 216, 216), "ui/crit"),
                Parts.Text(Rect.At(264, 50, 440, 66), Text("CRIT_TRACK_TITLE").ToUpper(Texts), Lettering.Loud(50), TextAlign.Left),
                new SceneObject("Crit", Rect.At(262, 112, 410, 120)) { _crit },
                new SceneObject("Next", Rect.At(684, 172, 330, 44)) { _next },
                _nextGift,
                new SceneObject("Compare", Rect.At(736, 34, 88, 80))
                {
                    new Button(new() { Picture = "ui/trophy", Tones = Palette.Blue, Lip = 9 }, () => _note.Show(
                        Texts.GetLocalization("CRIT_COMPARE", "Pass"), "ui/trophy")),
                },
                new SceneObject("About crits", Rect.At(852, 34, 88, 80)) { new Button(ButtonLook.Info, Explain) },
                new SceneObject("Close", Rect.At(968, 34, 88, 80)) { new Button(ButtonLook.ClosePage, () => Close()) },
                new SceneObject("Crit pass", Rect.At(24, 276, 1032, 160))
                {
                    _offer,
                    new Visual(new PanelLook(Palette.Yellow.Face) { Radius = 44 }),
                    new SceneObject("Lock", Rect.At(16, 20, 118, 118)) { _lock },
                    new SceneObject("Title", Rect.At(150, 22, 330, 116)) { _passTitle },
                    ComposeTotals(),
                    new SceneObject("Get", Rect.At(766, 24, 246, 98)) { _pass },
                },
            },
            new("Note", Rect.At(60, HeadHeight + 40, 960, 124)) { _note },
            new("Claim all", Rect.At(350, 1770, 380, 112)) { _claimAll, new SceneObject("Count", Rect.At(364, 8, 0, 0)) { _count } },
        ];
    }

    /// <summary>Shows the best rewards of the whole golden side, added up: gems and cards of legendary towers.</summary>
    private SceneObject ComposeTotals()
    {
        // Filled once while the screen is composed, because the totals depend only on the table
        // and not on what was claimed. The columns are 132 apart, so two fit into the width of
        // 270: the second picture ends at 14 + 132 + 104 = 250.
        var totals = new SceneObject("Totals", Rect.At(484, 0, 270, 160));
        var shown = InventoryItemsService.Collapse(track.Levels.SelectMany(static level => level.PremiumRewards)).Where(static item =>
            item is { InventoryType: EInventoryType.HardCurrency }
                or { InventoryType: EInventoryType.CharacterCardRarity, SubType: (int)ERarityType.Legendary });
        foreach (var (i, item) in shown.OrderByDescending(static item => item.InventoryType).Index())
        {
            totals.Add(Parts.Picture(
                Rect.At(14 + i * 132, 12, 104, 104), item.InventoryType == EInventoryType.HardCurrency ? "items/hard-pile" : pictures.Of(item)));
            totals.Add(Parts.Text(Rect.At(4 + i * 132, 98, 124, 48), ItemCards.CountOf(item, Texts), Lettering.Loud(38)));
        }
        return totals;
    }

    protected override Task OnOpeningAsync() => FadeIn();

    protected override void OnStart()
    {
        base.OnStart();
        KeepTrue(Refresh, track.Changed);
        _list.JumpToIndex(IndexOfNext());
    }

    protected override void OnEscape() => Close();

    /// <summary>
    /// Puts the player's own crit between the reached levels and the others, then turns the order
    /// round so that the first level comes last. With 5 levels and 2 reached, the result is 4, 3,
    /// 2, Own, 1, 0. With none reached, Own is at the very bottom, and with all reached at the very
    /// top.
    /// </summary>
    private int[] GetRows() =>
        [.. Enumerable.Range(0, track.Levels.Count + 1).Select(i => i == track.ReachedCount ? Own : i < track.ReachedCount ? i : i - 1).Reverse()];

    /// <summary>
    /// Finds the row of the first waiting reward, or the player's own crit if nothing waits. Own is
    /// in every result of GetRows, so that fallback has an index as well.
    /// </summary>
    private int IndexOfNext() => Array.IndexOf(_rows, track.Waiting.Select(static place => place.Row).Append(Own).First());

    private void Refresh()
    {
        // This is null once all levels are reached, and then the bar is full and the gift is
        // hidden. Otherwise the bar starts from zero and not from the level before: a crit of 30
        // with the next level at 40 fills it to 0.75.
        var next = track.Levels.ElementAtOrDefault(track.ReachedCount)?.Damage;
        _crit.Text = Texts.Percent(track.PlayerCrit);
        (_next.Value, _next.Text) = next is null
            ? (1, Texts.GetLocalization("MAX_KEY").ToUpper(Texts))
            : (track.PlayerCrit / (float)next, string.Create(Texts, $"{track.PlayerCrit:N0} / {next:N0}"));
        _nextGift.Active = next is not null;
        // A stronger crit can move the own row, so the rows are rebuilt before the list reads them
        // again.
        _rows = GetRows();
        _list.Reload();
        // Counts only up to the first reward that costs a break, the same ones that ClaimAll pays.
        // If three wait and the third costs a break, the button shows 2. If the first one does,
        // the count is 0 and the button is hidden, as it is for a single reward, which can be
        // claimed in its row.
        var waiting = track.WaitingWithoutBreak.Count();
        _claimAll.Object.Active = waiting > 1;
        _count.Look = _count.Look with { Text = $"{waiting}" };
        _lock.Name = track.IsPremium ? "ui/unlock" : "ui/lock";
        _passTitle.Text = Text("CRIT_PASS").ToUpper(Texts);
        _pass.Interactable = _offer.Interactable = !track.IsPremium;
        _pass.Look = track.IsPremium
            ? new(Texts.GetLocalization("UNLOCKED_TEXT").ToUpper(Texts)) { Lip = 11, TextSize = 34 }
            : checkout.PutPrice(new() { Lip = 11 }, purchases.GetPrice(track.PassDeal));
    }

    private void ShowRow(int index, VirtualList list)
    {
        if (_rows[index] == Own) list.Take<OwnCritCell>(() => new("Own crit", new()) { createOwn() }).Fill();
        else list.Take<CritLevelCell>(CreateLevel).Fill(_rows[index]);
    }

    /// <summary>
    /// The handlers are attached here and not in Fill, so filling a cell again doesn't attach them
    /// twice. They get the place from the cell and so don't depend on the row it shows.
    /// </summary>
    private SceneObject CreateLevel()
    {
        var cell = createLevel();
        cell.OnClaim += place => Forget(Claim(place));
        cell.OnAsk += place => itemScreens.ExplainAll(track.RewardsAt(place));
        return new("Level", new()) { cell };
    }

    private async Task Claim(PassPlace place)
    {
        if (track.NeedsBreak(place))
        {
            if (!await breaks.Take(AdPlacement.CritRewardClaim)) return;
            // This has to come before the claim: the service pays nothing for a place that still
            // needs a break.
            track.CountBreak(place);
        }
        Take(track.Claim(place));
    }

    /// <summary>
    /// Shows what was paid, then scrolls to the next reward. A receipt that isn't done, such as
    /// that of a refused claim, shows nothing. Without opensChests, a copy of the receipt with no
    /// chests is shown.
    /// </summary>
    private void Take(Receipt receipt, bool opensChests = true)
    {
        if (receipt.IsDone) Forget(Show());

        async Task Show()
        {
            await checkout.Show(opensChests ? receipt : receipt with { Chests = [] });
            // The screen may have been closed while the rewards were on show.
            if (IsAlive) _list.JumpToIndex(IndexOfNext(), seconds: 1);
        }
    }

    private void Explain() => OpenAbove<NoticeScreen>(
        notice => notice.Initialize(Text("CRIT").ToUpper(Texts), Text("CRIT_INFO").With(Texts.Exact(track.PlayerCrit)), "ui/crit"));

    /// <summary>
    /// The popup makes the purchase itself; this only reacts to its result. On any other result the
    /// list stays where it is. After a purchase, golden rewards of reached levels may wait, so the
    /// target is looked up after the wait.
    /// </summary>
    private async Task Buy()
    {
        if (await OpenSubScreen<CritRewardsPurchasePopup>() != ClosingResult.Buy) return;
        await Screens.WaitUntilSeen();
        if (IsAlive) _list.JumpToIndex(IndexOfNext(), seconds: 1);
    }
}
