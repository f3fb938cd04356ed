using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection;

/// <summary>A tab of the collection.</summary>
public enum EDeckTabType
{
    Cards = 0,
    Hero = 1,
    Emoji = 2,
}

/// <summary>The contents of one tab of the collection.</summary>
public interface ICollectionPage
{
    /// <summary>Raised when a card or the deck was changed on this page.</summary>
    event Action? OnChanged;

    /// <summary>The key of the name of the faction that the page is limited to. Null if it shows all cards.</summary>
    string? FactionKey => null;

    /// <summary>How many of the page's cards the player has found, such as "12/40".</summary>
    string FoundText { get; }

    /// <summary>The cards on the page, which bounce in one after the other when it is opened.</summary>
    IEnumerable<ICardAnimator> Cards { get; }

    void UpdateView();
}

/// <summary>The tab bar of the collection, with the number of found cards on the left.</summary>
public sealed class DeckController(LocalizationManager texts, CollectionNews news) : Behaviour
{
    private readonly Button[] _tabs = [new(new()), new(new()), new(new())];
    private readonly SceneObject _found = new("Found", Rect.At(0, 14, 370, 60));

    /// <summary>Raised when the player went to another tab.</summary>
    public event Action? OnActiveContainer;

    public EDeckTabType CurrentActiveTabType { get; private set; }

    public void Activate(EDeckTabType type)
    {
        if (type == CurrentActiveTabType) return;
        CurrentActiveTabType = type;
        OnActiveContainer?.Invoke();
    }

    public void UpdateView(ICollectionPage page)
    {
        ShowFound(page);
        for (var i = 0; i < _tabs.Length; i++)
        {
            var type = (EDeckTabType)i;
            _tabs[i].Look = new(TitleOf(type)) { Tones = type == CurrentActiveTabType ? Palette.Yellow : Palette.Blue, Lip = 8, TextSize = 34 };
        }
    }

    protected override void OnAwake()
    {
        Object.Add(_found);
        for (var i = 0; i < _tabs.Length; i++)
        {
            var type = (EDeckTabType)i;
            _tabs[i].Clicked += () => Activate(type);
            Object.Add(new SceneObject($"{type} tab", Rect.At(382 + i * 212, 6, 198, 72))
            {
                _tabs[i],
                new SceneObject("News", Rect.Fill(left: 28, top: -8, right: 6)) { new NewsMarker(news.Of(type)) { Tones = Palette.Green } },
            });
        }
    }

    private void ShowFound(ICollectionPage page)
    {
        const float width = 370;
        var count = new Label(page.FoundText, Lettering.Loud(34, Palette.SoftText)) { Align = TextAlign.Left };
        _found.Clear();
        // Some names of factions are too long to have the count beside them.
        if (page.FactionKey is { } faction)
            _found.Add(
            [
                Parts.Text(Rect.At(0, -10, width, 46), texts.GetLocalization(faction).ToUpper(texts), Lettering.Loud(40), TextAlign.Left),
                new("Count", Rect.At(0, 34, width, 38)) { count },
            ]);
        else _found.Add(Parts.Counted(Stage.Assets.Fonts, Rect.Fill(), width, texts.GetLocalization("FOUND_KEY").ToUpper(texts), count));
    }

    private string TitleOf(EDeckTabType type) => texts.GetLocalization(type switch
    {
        EDeckTabType.Cards => "TOWERS_TAB",
        EDeckTabType.Hero => "HEROES_TAB",
        _ => "EMOJI_TAB",
    }, "Ui").ToUpper(texts);
}
