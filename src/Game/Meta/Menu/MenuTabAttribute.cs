using Corvane.Data;
using Corvane.Services.Analytics;
using Corvane.Ui.Items;

namespace Corvane.Meta.Menu;

/// <summary>From left to right.</summary>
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

/// <summary>The screen is a tab of the menu.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class MenuTabAttribute(EMenuTab tab) : Attribute
{
    private static readonly Dictionary<EMenuTab, Type> Screens = GameTypes.MarkedBy<MenuTabAttribute>().ToDictionary(
        static screen => screen.Mark.Tab, static screen => screen.Type);

    public EMenuTab Tab => tab;

    /// <summary>What the third counter of the top bar shows while the tab is open.</summary>
    public ECustomCurrency Currency { get; init; } = ECustomCurrency.Chip;

    /// <summary>The <see cref="INews"/> that the tab's marker shows while another tab is open.</summary>
    public Type? News { get; init; }

    /// <summary>There is nothing to do yet.</summary>
    public bool IsLocked { get; init; }

    public static Type ScreenOf(EMenuTab tab) => Screens[tab];
}
