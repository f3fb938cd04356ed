using Corvane.Data;
using Corvane.Services.Analytics;
using Corvane.Ui.Items;

namespace Corvane.Meta.Menu;

/// <summary>The tabs of the menu, from left to right.</summary>
public enum EMenuTab
{
    [AnalyticsName("shop")]
    Shop,

    [AnalyticsName("collection")]
    Cards,

    [AnalyticsName("main")]
    Battle,

    [AnalyticsName("events")]
    Events,

    [AnalyticsName("clan")]
    Clan,
}

/// <summary>Marks a screen as a tab of the menu.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MenuTabAttribute(EMenuTab tab) : Attribute
{
    private static readonly Dictionary<EMenuTab, Type> Screens = GameTypes.MarkedBy<MenuTabAttribute>().ToDictionary(
        static screen => screen.Mark.Tab, static screen => screen.Type);

    public EMenuTab Tab => tab;

    /// <summary>The currency in the third counter of the top bar while the tab is open.</summary>
    public ECustomCurrency Currency { get; init; } = ECustomCurrency.Chip;

    /// <summary>The <see cref="INews"/> for the tab's badge, which is shown while another tab is open. Null for no badge.</summary>
    public Type? News { get; init; }

    /// <summary>Whether the tab shows a lock, because there is nothing to do there yet.</summary>
    public bool IsLocked { get; init; }

    public static Type ScreenOf(EMenuTab tab) => Screens[tab];
}
