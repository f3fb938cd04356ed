/*
 * Gathers the running offers of all kinds into one array and shows a window of two of them, which
 * starts at _first. Refresh rebuilds the array and starts again from the front whenever a kind
 * changes or a countdown ends. Update moves the window on, and Fill puts the offer that is due
 * into a button.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Offers.Views.Shop;

namespace Corvane.Meta.Offers.Views.BattleTab;

/// <summary>
/// Shows the running offers on the battle tab, one below the other. If there are more than fit, they take turns, but not under the player's hand.
/// </summary>
public sealed class OfferSwapperUi(IEnumerable<IShopOffers> kinds, Func<OffersWidgetButton> createButton, Pointer pointer) : BattleTabWidget, IUpdate
{
    private const int Places = 2;
    private const float Step = 220, SecondsPerTurn = 6;

    private readonly IShopOffers[] _kinds = [.. kinds.OrderByDescending(static kind => kind.Order)];
    private readonly OffersWidgetButton[] _buttons = [.. Enumerable.Range(0, Places).Select(_ => createButton())];
    private ShopOffer[] _offers = [];
    private float _seconds;
    private int _first;

    /// <summary>
    /// The height covers two places: 220 + 150 = 370. It has to change along with Places.
    /// </summary>
    public override Rect Place => Rect.At(904, 460, OffersWidgetButton.Width, Step + OffersWidgetButton.Height);

    public void Update(float deltaTime)
    {
        // The time is added in the last condition, so it stands still while the pointer is over
        // the widget or while all offers fit, and goes on from there afterwards.
        if (_offers.Length <= Places || Rect.Contains(pointer.Position) || (_seconds += deltaTime) < SecondsPerTurn) return;
        _seconds = 0;
        // With three offers, _first goes 0, 2, 1, 0, so the pairs are (0, 1), (2, 0) and (1, 2).
        _first = (_first + Places) % _offers.Length;
        foreach (var (i, button) in _buttons.Index())
            button.Object.Play(new Sequence()
                .Wait(i * 0.12f)
                .Then(button.Object.ScaleTo(0, 0.15f))
                .Then(() => Fill(i))
                .Then(button.Object.ScaleTo(1, 0.3f, Ease.Back)));
    }

    protected override void OnAwake()
    {
        foreach (var (i, button) in _buttons.Index())
        {
            Object.Add(new SceneObject($"Offer {i + 1}", Rect.At(0, i * Step, OffersWidgetButton.Width, OffersWidgetButton.Height)) { button });
            button.Expired += Refresh;
        }
        foreach (var kind in _kinds) Keep(kind.Changed.Listen(Refresh));
        Refresh();
    }

    private void Refresh()
    {
        // Offers with a progress are left to ProgressOffersWidgetButton.
        _offers = [.. _kinds.SelectMany(static kind => kind.GetRunning()).Where(static offer => offer.Progress is null)];
        (_first, _seconds) = (0, 0);
        for (var i = 0; i < Places; i++) Fill(i);
    }

    private void Fill(int place)
    {
        // Hides the places that have no offer. The same test below keeps the remainder from
        // dividing by zero when the list is empty.
        _buttons[place].Object.Active = place < _offers.Length;
        if (place < _offers.Length) _buttons[place].Show(_offers[(_first + place) % _offers.Length]);
    }
}
