/*
 * Lets the player pick one of a few tower or hero cards, for a draft that offers one choice after
 * another. SetupChoice must come first: it replaces the cards, clears the selection and remembers
 * whether the ids mean heroes and at which level. A click on a card, or SelectAny, leads to
 * Select, which rearranges the cards, fills the description and then raises OnSelect. The owner
 * reads Selected when it wants to take the card.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Views;

/// <summary>
/// Shows three cards side by side, from which the player selects one. The selected card moves to the middle, and is described below.
/// </summary>
public sealed class ChoicePanel(GameConfig config, DraftCards cards, LocalizationManager texts) : Behaviour
{
    private const float Height = 580, CardWidth = 300, Seconds = 0.22f;

    private readonly SceneObject _row = new("Cards", Rect.Top(Height)), _info = new("About", Rect.At(24, 600, 1032, 280));
    private readonly Label _name = new("", Lettering.Value(54)) { Align = TextAlign.Left };
    private readonly Label _text = new("", Lettering.Plain(38, Palette.DarkText)) { Align = TextAlign.Left, Wraps = true };
    private readonly Visual _rarity = new(new PillLook("", Palette.Blue.Face)), _class = new(new PillLook("", Palette.Blue.Face));
    /// <summary>
    /// The cards of the current choice in the order of their ids. Select relies on this order to
    /// decide which card goes left and which goes right.
    /// </summary>
    private (int Id, SceneObject Item, Card Card)[] _places = [];
    private bool _areHeroes;
    private int _heroLevel;

    /// <summary>Raised when another card is selected.</summary>
    public event Action? OnSelect;

    /// <summary>The id of the selected tower or hero. −1 as long as none is selected.</summary>
    public int Selected { get; private set; } = -1;

    /// <summary>Offers a new choice.</summary>
    /// <param name="tickets">The tickets of the battle's stake. They decide the level of the cards.</param>
    public void SetupChoice(IReadOnlyList<int> ids, bool areHeroes, int tickets)
    {
        // The row outlives each choice, so the old cards must be removed or they would stay under
        // the new ones.
        foreach (var (_, item, _) in _places) item.Destroy();
        (Selected, _areHeroes, _heroLevel, _info.Active) = (-1, areHeroes, TestSiteActivityRules.GetHeroLevel(tickets), false);
        _places = [.. ids.Select((id, i) =>
        {
            // OnSelect isn't raised for the reset to −1, so the owner has to refresh whatever
            // depends on the selection.
            var card = new Card(areHeroes ? cards.LookOfHero(id, tickets) : cards.LookOfTower(id, tickets));
            var item = new SceneObject($"Card {i + 1}", Rect.At(45 + i * 345, 90, CardWidth, CardWidth * CardLook.Height / CardLook.Width))
            {
                new PointerArea(() => Select(id)),
                card,
            };
            // Cards start invisible and pop up one after another, at 0, 0.07 and 0.14 seconds.
            item.Transform.Scale = 0;
            _row.Add(item);
            item.Play(new Sequence().Wait(i * 0.07f).Then(item.ScaleTo(1, 0.3f, Ease.Back)));
            return (id, item, card);
        })];
    }

    /// <summary>
    /// Needs at least one card on offer, because an empty choice has no place to index.
    /// </summary>
    public void SelectAny(Random random) => Select(_places[random.Next(_places.Length)].Id);

    protected override void OnAwake()
    {
        _info.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(Palette.LightPanel) { Radius = 44 }),
            new("Name", Rect.At(44, 24, 440, 70)) { _name },
            new("Rarity", Rect.At(500, 34, 200, 50)) { _rarity },
            new("Class", Rect.At(718, 34, 280, 50)) { _class },
            new("Text", Rect.At(44, 100, 944, 168)) { _text },
        ]);
        Object.Add(_row);
        Object.Add(_info);
    }

    private void Select(int id)
    {
        // A second click on the selected card neither restarts the movement nor raises OnSelect.
        if (id == Selected) return;
        Selected = id;
        // Counts the cards that aren't chosen: the first goes left, any later one right. If the
        // third of three is chosen, the first goes left and the second right. With more than three
        // cards, several would share the right place.
        var side = 0;
        foreach (var (each, item, card) in _places)
        {
            var isChosen = each == id;
            card.Look = card.Look with { IsChosen = isChosen };
            // The other two cards make room for the selected one, on its left and right.
            var (x, angle, scale) = isChosen ? (540f, 0f, 1.32f) : side++ == 0 ? (164, 4, 0.92f) : (916, -4, 0.92f);
            // Cards can cross on their way, and the chosen one has to pass above the others.
            if (isChosen) item.MoveToFront();
            item.Play(new Sequence().Then(
                item.MoveTo(new(x, -Height / 2), Seconds, Ease.Out), item.ScaleTo(scale, Seconds, Ease.Back), item.TurnTo(angle, Seconds)));
        }
        Describe(id);
        OnSelect?.Invoke();
    }

    private void Describe(int id)
    {
        _info.Active = true;
        // Tower and hero ids are looked up in different tables, so an id means nothing without
        // _areHeroes.
        ICardConfig shown = _areHeroes ? config.HeroesConfig.GetConfigByHeroId(id) : config.TowersConfig.GetConfigByTowerId(id);
        _name.Text = texts.GetLocalization(shown.NameKey);
        _rarity.Look = new PillLook(texts.GetLocalization(GameConstantsWord.GetRarityKey(shown.RarityType)).ToUpper(texts), Palette.Of(shown.RarityType).Face);
        if (shown is TowerConfig tower)
        {
            var role = tower.GetFirstClass();
            _class.Look = new PillLook(texts.GetLocalization($"CLASS_{role}", LocalizationManager.Attributes).ToUpper(texts), Palette.Of(role));
            _text.Text = texts.GetLocalization(tower.DescriptionKey);
        }
        else if (shown is HeroConfig hero)
        {
            // For a hero, the pill that names a tower's class shows the reload time of his ability
            // in whole seconds. Halves round to the even number, so 12.5 gives 12.
            _class.Look = new PillLook(texts.Seconds(MathF.Round(hero.AbilityReloadTime)), Palette.Blue.Face);
            // A hero has the abilities of all levels up to his own.
            _text.Text = string.Join(' ', HeroConfig.AbilityLevels
                .Where(step => step <= _heroLevel).Select(step => texts.GetLocalization(hero.GetAbilityDescriptionKeyByLevel(step))));
        }
    }
}
