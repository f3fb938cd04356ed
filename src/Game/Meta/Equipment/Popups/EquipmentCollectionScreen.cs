/*
 * Runs the workshop screen, where two tabs switch between the workbench and the merge table above
 * one shared grid of gear. The flag _isMerging decides which table is returned by Table, and the
 * hint, the grid's items and the taps on them go through that property. Compose wires and places
 * everything, Initialize chooses the first table and Turn changes it later, both by way of
 * ShowTable. A change reported by either table runs UpdateView, which refreshes the tabs, their
 * markers, the count and the grid.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Collection;
using Corvane.Meta.Equipment.Workshops;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment.Popups;

/// <summary>The screen of the workshop. One tab builds and dismantles gear, the other merges it.</summary>
public sealed class EquipmentCollectionScreen(
    WorkBenchController workBench, MergeController merge, Workshop workshop, EquipmentsStateData record, MoneyCounters money, GameConfig config)
    : Screen, IComesBack
{
    private const float TablesStart = 304, ListStart = 1012;

    private readonly SceneObject _workBench = new("Workbench table", Rect.At(24, TablesStart, WorkshopTable.Width, 684)),
        _merge = new("Merge table", Rect.At(24, TablesStart, WorkshopTable.Width, 684));
    private readonly Button _workBenchTab = new(new()), _mergeTab = new(new());
    private readonly Marker _workBenchNews = new(new(Palette.Red, "1")), _mergeNews = new(new(Palette.Red, "1"));
    private readonly Label _count = new("", Lettering.Loud(34, Palette.SoftText)) { Align = TextAlign.Left },
        _hint = new("", Lettering.Plain(32, Palette.SoftText)) { Align = TextAlign.Right };
    private readonly ScrollView _scroll = new();
    /// <summary>
    /// Created in Compose and written by UpdateView, so Compose has to run before Initialize.
    /// </summary>
    private ItemsPanel _items = null!;
    private bool _isMerging;

    private WorkshopTable Table => _isMerging ? merge : workBench;

    /// <param name="merging">The item to merge, which is put on the merge table. Null to begin with the workbench.</param>
    public void Initialize(EquipmentState? merging)
    {
        _isMerging = merging is not null;
        // Begins before ShowTable, so that the table already holds the item when the hint and the
        // grid are read from it.
        if (merging is not null) merge.Begin(merging);
        ShowTable();
    }

    /// <summary>
    /// Passes null, so the player comes back to the workbench even if he left from the merge tab.
    /// </summary>
    void IComesBack.ComeBack(MainScreen menu) => menu.GoTo<CardsScreen>(static cards => cards.OpenGear(static gear => gear.OpenWorkshop(null)));

    protected override IEnumerable<SceneObject> Compose()
    {
        _items = new AsyncItemsPanel(() => new UiBaseEquipmentCard(config, Texts)) { CreatedStartDelay = 0 };
        // Table is looked up at each tap, so the handler needs no rewiring when the tab changes.
        // The cast expects that both tables fill the grid with nothing but EquipmentModel.
        _items.OnItemClicked += (_, model) => Table.Click(((EquipmentModel)model).State);
        _workBenchTab.Clicked += () => Turn(toMerging: false);
        _mergeTab.Clicked += () => Turn(toMerging: true);
        workBench.OnChanged += UpdateView;
        merge.OnChanged += UpdateView;
        _workBench.Add(workBench);
        _merge.Add(merge);
        return
        [
            new("Ground", Rect.Fill()) { new MenuGround("ui/settings"), new PointerArea() },
            new("Money", Rect.At(58, 50, 430, 58)) { money },
            Parts.Button(Rect.At(960, 34, 92, 86), ButtonLook.Close, () => Close()),
            new("Workbench tab", Rect.At(34, 164, 496, 94)) { _workBenchTab, new SceneObject("News", Rect.At(486, 8, 1, 1)) { _workBenchNews } },
            new("Merge tab", Rect.At(550, 164, 496, 94)) { _mergeTab, new SceneObject("News", Rect.At(486, 8, 1, 1)) { _mergeNews } },
            _workBench,
            _merge,
            Parts.Counted(Stage.Assets.Fonts, Rect.At(38, ListStart, 390, 60), 390, Texts.GetLocalization("FOUND_KEY").ToUpper(Texts), _count),
            new("Hint", Rect.At(440, ListStart + 8, 602, 50)) { _hint },
            new("Scroll", Rect.Fill(top: ListStart + 66))
            {
                _scroll,
                new SceneObject("Items", Rect.Top(0))
                {
                    _items,
                    new Grid { Columns = 5, Cell = new(184, 241), Spacing = new(21, 34), Padding = new(38, 26, 38, 60) },
                },
            },
        ];
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Another popup may have brought what was missing.
        Keep(Screens.OnClosedScreen.Listen(_ => Table.UpdateView()));
    }

    protected override void OnEscape() => Close();

    private void Turn(bool toMerging)
    {
        // A tap on the tab that is already open must not clear the table that the player is
        // working on.
        if (toMerging == _isMerging) return;
        // Has to come before the flag changes, because Table follows the flag. Afterwards it would
        // clear the table that is being opened and leave the old one as it was.
        Table.Clear();
        _isMerging = toMerging;
        ShowTable();
        _scroll.NormalizedPosition = 1;
    }

    private void ShowTable()
    {
        (_workBench.Active, _merge.Active) = (!_isMerging, _isMerging);
        // The table is refreshed first, because UpdateView then reads its hint and items.
        Table.UpdateView();
        UpdateView();
    }

    private void UpdateView()
    {
        _workBenchTab.Look = TabLook(Text("WORKBENCH"), !_isMerging);
        _mergeTab.Look = TabLook(Text("BUTTON_MERGE"), _isMerging);
        // A marker appears only on the tab that is not open, to point out that something can be
        // done there.
        _workBenchNews.Object.Active = _isMerging && workshop.CanBuildAny();
        _mergeNews.Object.Active = !_isMerging && workshop.CanMergeAny();
        // Counts all gear in the record, whereas the grid shows what the current table returns.
        _count.Text = $"{record.States.Count}";
        _hint.Text = record.States.Count > 0 ? Table.Hint : "";
        _items.Model = Table.GetItems();
    }

    private ButtonLook TabLook(string text, bool isChosen) =>
        new(text.ToUpper(Texts)) { Tones = isChosen ? Palette.Yellow : Palette.Blue, Lip = 12, Radius = 30, TextSize = 48 };
}
