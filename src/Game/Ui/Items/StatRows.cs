using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>The values of a card in two columns.</summary>
public sealed class StatRows : Behaviour
{
    /// <summary>From one line to the next.</summary>
    private const float Pitch = 106;

    private readonly List<Visual> _rows = [];

    public static float HeightOf(int rows) => (rows + 1) / 2 * Pitch;

    public void Show(IReadOnlyList<StatRowLook> rows)
    {
        while (_rows.Count < rows.Count)
        {
            _rows.Add(new(rows[_rows.Count]));
            Object.Add(new SceneObject("Stat", new()) { _rows[^1] });
        }
        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Object.Active = i < rows.Count;
            if (i < rows.Count) _rows[i].Look = rows[i];
        }
    }

    protected override void OnAwake() => Object.Add(new Grid { Cell = new(456, Pitch - 12), Spacing = new(12, 12), Columns = 2 });
}
