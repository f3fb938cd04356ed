using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>Shows the values of a card in rows of two columns. A tap on a row explains the value.</summary>
public sealed class StatRows : Behaviour
{
    /// <summary>The distance from one row to the next, in canvas units.</summary>
    private const float Pitch = 106;

    private readonly List<Visual> _rows = [];

    public static float HeightOf(int rows) => (rows + 1) / 2 * Pitch;

    public void Show(IReadOnlyList<StatRowLook> rows)
    {
        while (_rows.Count < rows.Count)
        {
            var row = new Visual(rows[_rows.Count]);
            _rows.Add(row);
            Object.Add(new SceneObject("Stat", new()) { row, new PointerArea(() => Explain((StatRowLook)row.Look)) });
        }
        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Object.Active = i < rows.Count;
            if (i < rows.Count) _rows[i].Look = rows[i];
        }
    }

    private void Explain(StatRowLook row)
    {
        if (row.Info is { } info)
            Object.GetInParents<Screen>()!.OpenAbove<NoticeScreen>(notice => notice.Initialize(info.Title, info.Text, row.Picture));
    }

    protected override void OnAwake() => Object.Add(new Grid { Cell = new(456, Pitch - 12), Spacing = new(12, 12), Columns = 2 });
}
