using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Equipment.Workshops;

/// <summary>A table of the workshop: what lies on it, and what becomes of it. The player's gear lies below it.</summary>
public abstract class WorkshopTable(LocalizationManager texts) : Behaviour
{
    public const float Width = 1032;

    /// <summary>Leads from what is given to what is gained.</summary>
    protected static readonly GlyphLook Arrow = new("arrow-right", Palette.Yellow.Face) { Outline = 7 };

    /// <summary>Something else lies on the table.</summary>
    public event Action? OnChanged;

    /// <summary>What can be done here.</summary>
    public abstract string Hint { get; }

    protected LocalizationManager Texts { get; } = texts;

    /// <summary>The player's gear, in the order in which it is of use here.</summary>
    public abstract IReadOnlyList<EquipmentModel> GetItems();

    public abstract void Click(EquipmentState item);

    /// <summary>Takes everything off the table.</summary>
    public abstract void Clear();

    public abstract void UpdateView();

    protected void Change()
    {
        UpdateView();
        OnChanged?.Invoke();
    }

    protected string Text(string key, string group = "Equip") => Texts.GetLocalization(key, group);

    /// <summary>The panel with its light, and the edge on which things stand.</summary>
    protected static SceneObject ComposeTable(float y, float height, float edge) => new("Table", Rect.At(0, y, Width, height))
    {
        new Visual(new PanelLook { Radius = 44 }),
        new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.12f)) { Radius = 620 } },
        Parts.Show(Rect.At(36, edge, Width - 72, 38), new PanelLook(Palette.Ink) { Radius = 19, Outline = 3, HasShadow = false }),
        Parts.Show(Rect.At(42, edge + 5, Width - 84, 28), new StripesLook(14)),
    };

    /// <summary>A thing hops onto its place.</summary>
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
