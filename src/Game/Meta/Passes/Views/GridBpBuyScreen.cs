/*
 * Offers the golden side of a pass with a scrolling grid of the golden rewards waiting behind it.
 * ComposeContent lays out the popup and measures where the grid ends, OnAwake puts the purchase
 * buttons below that point, and Show fills in the level and the rewards and runs again when they
 * change.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>The popup that offers the golden side of the season's pass by showing all golden rewards that the player would get at once.</summary>
public sealed class GridBpBuyScreen(BattlePassController pass) : GoldenPassPopup
{
    private const int Columns = 4;
    /// <summary>
    /// The grid's view grows with its rows only up to this many; further rows are reached by
    /// scrolling.
    /// </summary>
    private const float GridTop = 510, Between = 16, MostRows = 2.5f;

    private readonly SceneObject _rewards = new("Rewards", Rect.Top(0))
    {
        new Grid
        {
            Cell = new(CardWidth, CardHeight), Spacing = new(CardStep - CardWidth, Between), Padding = new(4, 8, 4, 8), Columns = Columns, FitsContent = true,
        },
    };
    private readonly SceneObject _ready = new("Ready", Rect.Fill());
    private readonly Label _level = new("", Lettering.Loud(84, Palette.Gold));
    /// <summary>
    /// Where the buttons begin. ComposeContent sets it after its last element, so it holds 0 until
    /// the whole sequence has been read.
    /// </summary>
    private float _end;

    /// <summary>
    /// Worked out anew on each read, so it follows the pass while the popup is open.
    /// </summary>
    private IEnumerable<InventoryItem> Earned => Cards.Sort(InventoryItemsService.Collapse(pass.Closed.Select(pass.RewardAt)));

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("PASS_GOLDEN"), Palette.Purple);
        // Half a row more tells that there is more below.
        var height = Math.Min(MostRows, (Earned.Count() + Columns - 1) / Columns) * (CardHeight + Between) + 8;
        // The height above rounds the rows up: 5 rewards need (5 + 3) / 4 = 2 rows and 2 × 249 + 8
        // = 506 units, while 9 need 3 rows and are cut to 2.5. It is set once, so rewards added
        // later only lengthen the scrolled part.
        yield return new("Stage", Rect.At(26, 26, 808, 340))
        {
            new Visual(new StageLook(Palette.Purple)),
            new SceneObject("Rays", Rect.At(6, 6, 796, 328)) { new Rays(Palette.Rgb(0xFFE08A).Fade(0.5f)) { Radius = 560 } },
            Parts.Picture(Rect.At(70, 96, 230, 230), "chests/105-pass-legendary"),
            new SceneObject("Crown", Rect.At(117, 12, 136, 136)) { new Picture("items/premium") { Floats = true } },
            new SceneObject("Level", Rect.At(330, 92, 450, 110)) { _level },
            new SceneObject("Ends", Rect.At(432, 222, 246, 68)) { Clock },
        };
        yield return _ready;
        yield return new("Earned", Rect.At(40, GridTop, 790, height)) { new ScrollView(), _rewards };
        yield return Content;
        _end = GridTop + height + 20;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Has to follow the base call, because it relies on the content being composed and the end
        // of the grid being known.
        AddDeals(pass, _end);
        // The level and the number of closed rewards are the values watched for Show; anything
        // else it displays is refreshed only along with them.
        KeepTrue(Show, () => (pass.CurrentLevel.Level, pass.Closed.Count()));
    }

    protected override void OnStart()
    {
        pass.OnOffered();
        base.OnStart();
    }

    /// <summary>Shows the level and the rewards as they are now. They can change while the popup is open.</summary>
    private void Show()
    {
        _level.Text = $"{Texts.GetLocalization("LEVEL_KEY").ToUpper(Texts)} {pass.CurrentLevel.Level}";
        // Both containers are emptied first, since Show runs repeatedly and would otherwise add
        // the cards and the line a second time.
        _rewards.Clear();
        _ready.Clear();
        _ready.Add(ReadyLine.Create(390, pass.Closed.Count(), Texts));
        foreach (var reward in Earned) _rewards.Add(ShowReward(reward, new()));
    }
}
