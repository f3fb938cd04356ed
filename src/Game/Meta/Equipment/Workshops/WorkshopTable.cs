using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Equipment.Workshops;

/// <summary>A tab of the workshop: a table with items and the result, and the order in which the player's gear is listed below it.</summary>
public abstract class WorkshopTable(LocalizationManager texts) : Behaviour
{
    public const float Width = 1032;

    /// <summary>The arrow from the used items to the result.</summary>
    protected static readonly GlyphLook Arrow = new("arrow-right", Palette.Yellow.Face) { Outline = 7 };

    /// <summary>Raised when the items on the table have changed.</summary>
    public event Action? OnChanged;

    /// <summary>A sentence above the list that says what a tap on an item does. Can be empty.</summary>
    public abstract string Hint { get; }

    protected LocalizationManager Texts { get; } = texts;

    /// <summary>Returns the player's gear in the order that is most useful for this table.</summary>
    public abstract IReadOnlyList<EquipmentModel> GetItems();

    /// <summary>Called when the player taps an item in the list.</summary>
    public abstract void Click(EquipmentState item);

    /// <summary>Removes all items from the table.</summary>
    public abstract void Clear();

    public abstract void UpdateView();

    protected void Change()
    {
        UpdateView();
        OnChanged?.Invoke();
    }

    protected string Text(string key, string group = "Equip") => Texts.GetLocalization(key, group);

    /// <summary>Creates the panel with its rays, and the edge on which the items stand.</summary>
    /// <param name="edge">The height at which the items stand, in canvas units from the panel's top.</param>
    protected static SceneObject ComposeTable(float y, float height, float edge) => new("Table", Rect.At(0, y, Width, height))
    {
        new Visual(new PanelLook { Radius = 44 }),
        new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.12f)) { Radius = 620 } },
        Parts.Show(Rect.At(36, edge, Width - 72, 38), new PanelLook(Palette.Ink) { Radius = 19, Outline = 3, HasShadow = false }),
        Parts.Show(Rect.At(42, edge + 5, Width - 84, 28), new StripesLook(14)),
    };

    /// <summary>Shows or hides something on the table. It pops when it appears.</summary>
    protected static void Land(SceneObject item, bool isThere)
    {
        if (isThere && !item.Active)
        {
            item.Active = true;
            item.Pop();
        }
        else item.Active = isThere;
    }
}
