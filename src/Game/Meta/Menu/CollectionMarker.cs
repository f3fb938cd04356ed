/*
 * Puts two markers on the object it belongs to, one for cards that can be upgraded and one for new
 * cards. Changes to towers, heroes or soft currency, and screens opening or closing, all lead to
 * Show, which counts everything afresh and keeps no totals between calls. The handlers attached in
 * OnAwake must match those detached in OnDestroyed.
 */
using System.Globalization;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection;
using Corvane.Ui;
using Corvane.Ui.Kit;
using R3;

namespace Corvane.Meta.Menu;

/// <summary>Tells on the collection's tab that cards can rise or are new, unless the player is looking at them.</summary>
public sealed class CollectionMarker(
    CollectionMarkers markers, CharactersStateData towers, HeroesStateData heroes, PlayerCurrencyData currencies, Screens screens) : Behaviour
{
    private readonly Marker _ready = new(new(Palette.Green)), _new = new(new(Palette.Orange, "", 18));

    protected override void OnAwake()
    {
        // Show reaches each marker through its Object, so both are attached before any
        // subscription can call it.
        Object.Add(new SceneObject("Ready", Rect.At(150, 28, 1, 1)) { _ready });
        Object.Add(new SceneObject("New", Rect.At(52, 28, 1, 1)) { _new });
        towers.OnTryChanged += Show;
        heroes.OnTryChanged += Show;
        screens.OnOpenedScreen += ShowAfter;
        screens.OnClosedScreen += ShowAfter;
        Keep(currencies.SoftCurrency.Subscribe(_ => Show()));
    }

    protected override void OnDestroyed()
    {
        towers.OnTryChanged -= Show;
        heroes.OnTryChanged -= Show;
        screens.OnOpenedScreen -= ShowAfter;
        screens.OnClosedScreen -= ShowAfter;
    }

    private void ShowAfter(Type screen) => Show();

    private void Show()
    {
        var (ready, isNew) = (0, 0);
        // While the cards screen is open both counts stay zero, which hides the markers. Closing
        // it leads here again through ShowAfter.
        if (screens.Screen<CardsScreen>() is null)
            foreach (var type in Enum.GetValues<EDeckTabType>()) (ready, isNew) = (ready + markers.CountUpgrades(type), isNew + markers.CountNew(type));
        (_ready.Object.Active, _new.Object.Active) = (ready > 0, isNew > 0);
        // Three upgrades show "3", but a single one shows the marker without a number. At zero the
        // old text stays, unseen on the inactive object.
        if (ready > 0) _ready.Look = _ready.Look with { Text = ready > 1 ? ready.ToString(CultureInfo.InvariantCulture) : "" };
        if (isNew > 0) _new.Look = _new.Look with { Text = isNew > 1 ? isNew.ToString(CultureInfo.InvariantCulture) : "" };
    }
}
