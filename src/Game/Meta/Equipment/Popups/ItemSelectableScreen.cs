using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Equipment.Popups;

/// <summary>A popup with a list from which the player chooses one item.</summary>
public sealed class ItemSelectableScreen() : FramedPopup(980, ListStart + 3 * RowPitch + 40)
{
    private const float ListStart = 180, RowPitch = 344;

    private readonly Label _description = new("", Lettering.Plain(36)) { Wraps = true };
    private readonly SceneObject _list = new("List", Rect.At(28, ListStart, 924, 3 * RowPitch)) { new ScrollView() };

    /// <param name="createView">Creates the widget that shows one of the items.</param>
    /// <param name="header">The text key of the title.</param>
    /// <param name="description">The text key of the sentence below the title.</param>
    /// <param name="selected">Called with the chosen item after the popup was closed.</param>
    public void Initialize(string header, string description, IReadOnlyList<IItemModel> models, Func<ItemView> createView, Action<IItemModel> selected)
    {
        (Title, _description.Text) = (Texts.GetLocalization(header), Texts.GetLocalization(description));
        var rows = Math.Clamp((models.Count + 3) / 4, 1, 3);
        _list.Rect!.Put(new(28, ListStart), new(924, rows * RowPitch));
        Height = ListStart + rows * RowPitch + 40;

        var items = new ItemsPanel(createView);
        _list.Add(new SceneObject("Items", Rect.Top(0))
        {
            items,
            new Grid { Columns = 4, Cell = new(208, 272), Spacing = new(24, 50), Padding = new(10, 26, 10, 26) },
        });
        items.OnItemClicked += (_, model) =>
        {
            Close(ClosingResult.ChooseCard);
            selected(model);
        };
        items.Model = models;
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
        [new("Description", Rect.At(60, 80, 860, 90)) { _description }, _list];
}
