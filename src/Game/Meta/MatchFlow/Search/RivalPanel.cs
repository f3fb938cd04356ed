using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>The part of the search screen about the rival or partner. It shows changing silhouettes until he is found.</summary>
public sealed class RivalPanel(GameConfig config, SceneDataTransfer transfer, LocalizationManager texts) : Behaviour, IUpdate
{
    private const double SkullSeconds = 0.4;

    private readonly Visual _figure = new(new FlatLook(SKColors.Transparent));
    private readonly Visual _name = new(new FlatLook(SKColors.Transparent));
    private readonly Visual[] _cards =
    [
        .. Enumerable.Range(0, GameConstants.CardsInDeckCount).Select(_ => new Visual(transfer.IsCoop ? HiddenCardLook.Partner : HiddenCardLook.Rival)),
    ];
    private SceneObject _unknown = null!, _skulls = null!;
    private bool _isFound;

    public void Update(float deltaTime)
    {
        if (_isFound) return;
        var time = Stage.Clock.RealTime;
        foreach (var (i, skull) in _skulls.Children.Index())
        {
            var isNext = (int)(time / SkullSeconds) % _skulls.Children.Count == i;
            (skull.Alpha, skull.Transform.Scale) = isNext ? (1, 1.25f) : (0.5f, 1f);
        }
    }

    /// <summary>Shows the player who was found.</summary>
    public void Show(Contestant rival)
    {
        _isFound = true;
        _skulls.Active = false;
        _name.Look = rival.Describe(config, texts, isRight: false);
        Pop(_name.Object, 0.05f, 0.6f);
        if (rival.IsHidden) return;
        _unknown.Active = false;
        _figure.Look = new FigureLook(config.HeroesConfig.GetConfigByHeroId(rival.HeroId).PreviewSprite);
        Pop(_figure.Object, 0, 0.8f);
        foreach (var (i, card) in rival.GetCards(config, texts).Index())
        {
            _cards[i].Look = card;
            Pop(_cards[i].Object, 0.1f + i * 0.06f, 0.5f);
        }
    }

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Figure", Rect.At(580, 235, 470, 470)) { _figure });
        Object.Add(_unknown = new("Unknown", Rect.At(580, 235, 470, 470))
        {
            new UnknownHero(config, transfer.IsCoop ? FigureLook.Partner : FigureLook.Rival),
        });
        Object.Add(_skulls = new("Skulls", Rect.At(56, 350, 300, 90))
        {
            Parts.Picture(Rect.At(0, 10, 70, 70), "ui/skull"),
            Parts.Picture(Rect.At(92, 10, 70, 70), "ui/skull"),
            Parts.Picture(Rect.At(184, 10, 70, 70), "ui/skull"),
        });
        Object.Add(new SceneObject("Name", Rect.At(56, 240, 500, 260)) { _name });
        foreach (var (i, card) in _cards.Index()) Object.Add(new SceneObject($"Card {i}", Rect.At(56 + i * 102, 560, 92, 118)) { card });
    }

    private static void Pop(SceneObject part, float delay, float from)
    {
        part.Transform.Scale = from;
        part.Play(new Sequence().Wait(delay).Then(part.ScaleTo(1, 0.35f, Ease.Back)));
    }
}
