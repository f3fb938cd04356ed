/*
 * Shows a row of tower slots and one hero slot, filled with cards as the draft goes on. The owner
 * calls Show after a choice with everything chosen so far, and the slots are then built anew. Taps
 * on filled slots come back through TowerAsked and HeroAsked.
 */
using Corvane.Config;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Views;

/// <summary>Shows the towers and the hero that the player has chosen in a draft so far.</summary>
public sealed class TestSiteDeckPanel(DraftCards cards, LocalizationManager texts) : Behaviour
{
    private readonly SceneObject _slots = new("Slots", Rect.Fill());
    private readonly Label _count = new("", Lettering.Loud(42, Palette.SoftText)) { Align = TextAlign.Right };
    /// <summary>
    /// How many cards, hero included, the last call of Show displayed. A slot pops only if the
    /// count has grown since.
    /// </summary>
    private int _shown;

    /// <summary>Raised when the player taps a chosen tower or hero to learn about it, with its id.</summary>
    public event Action<int>? TowerAsked, HeroAsked;

    /// <summary>Shows the chosen cards.</summary>
    /// <param name="hero">The id of the hero. −1 for none.</param>
    public void Show(IReadOnlyList<int> towers, int hero, int tickets)
    {
        _slots.Clear();
        _count.Text = $"{towers.Count}/{GameConstants.CardsInDeckCount}";
        var taken = towers.Count + (hero >= 0 ? 1 : 0);
        for (var i = 0; i < GameConstants.CardsInDeckCount; i++)
        {
            // Declared inside the loop, so that each slot's tap handler keeps its own tower.
            var tower = i < towers.Count ? towers[i] : -1;
            // With three towers and no hero, taken is 3: slot 2 holds the newest card and may pop,
            // and slot 3 is marked as next.
            Add(
                Rect.At(40 + i * 152, 114, 144, 188), tower < 0 ? null : cards.LookOfTower(tower, tickets), i == towers.Count, "+", i == taken - 1,
                () => TowerAsked?.Invoke(tower));
        }
        // The hero's slot is marked as next only once all the tower slots are full. A chosen hero
        // counts as the last card.
        Add(
            Rect.At(850, 114, 144, 188),
            hero >= 0 ? cards.LookOfHero(hero, tickets) : null,
            hero < 0 && towers.Count == GameConstants.CardsInDeckCount,
            "?",
            hero >= 0,
            () => HeroAsked?.Invoke(hero));
        // Set after the slots are added, because Add compares against the previous count. Showing
        // the same cards again therefore pops nothing.
        _shown = taken;

        void Add(Rect rect, CardLook? card, bool isNext, string sign, bool isLast, Action asked)
        {
            var slot = new SceneObject("Slot", rect);
            if (card is not null)
            {
                slot.Add(new PointerArea(asked));
                slot.Add(new Card(card));
            }
            else slot.Add(new Visual(new EmptySlotLook(isNext, sign)));
            _slots.Add(slot);
            if (isLast && taken > _shown) slot.Pop(1.25f);
        }
    }

    protected override void OnAwake() => Object.Add(
    [
        Parts.Show(Rect.Fill(), new PanelLook { Radius = 44 }),
        Parts.Text(Rect.At(36, 24, 460, 62), texts.GetLocalization("YOUR_DECK", "TestSite").ToUpper(texts), Lettering.Loud(46), TextAlign.Left),
        new("Count", Rect.At(600, 24, 190, 62)) { _count },
        Parts.Text(Rect.At(824, 24, 196, 62), texts.GetLocalization("HERO", "TestSite").ToUpper(texts), Lettering.Loud(46)),
        Parts.Well(Rect.At(22, 98, 788, 222)),
        Parts.Well(Rect.At(828, 98, 186, 222)),
        _slots,
    ]);
}
