/*
 * Shows the other player in two states that lie in the same places: silhouette and card backs
 * while searching, hero and cards once found. OnAwake builds both from Rival, which must be set
 * before, and Update animates the skulls until Show switches over.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>The part of the search screen about the rival or partner. It shows changing silhouettes until he is found.</summary>
public sealed class RivalPanel(GameConfig config, SceneDataTransfer transfer, LocalizationManager texts) : Behaviour, IUpdate
{
    private const double SkullSeconds = 0.4;

    private SceneObject _name = null!, _known = null!, _unknown = null!, _skulls = null!;
    private bool _isFound;

    /// <summary>The player who will be found.</summary>
    public Contestant Rival { get; set; } = null!;

    public void Update(float deltaTime)
    {
        if (_isFound) return;
        var time = Stage.Clock.RealTime;
        foreach (var (i, skull) in _skulls.Children.Index())
        {
            // Real time picks the skull: at 1.0 seconds, 1.0 / 0.4 = 2.5 gives index 2, and at 1.3
            // seconds, 3 % 3 starts again at 0.
            var isNext = (int)(time / SkullSeconds) % _skulls.Children.Count == i;
            (skull.Alpha, skull.Transform.Scale) = isNext ? (1, 1.25f) : (0.5f, 1f);
        }
    }

    /// <summary>Shows the player, because he was found.</summary>
    public void Show()
    {
        _isFound = true;
        _skulls.Active = false;
        _name.Alpha = 1;
        Pop(_name, 0.05f, 0.6f);
        // A hidden player reveals only his name. The silhouette and card backs stay, because
        // _known was left empty.
        if (Rival.IsHidden) return;
        (_unknown.Active, _known.Alpha) = (false, 1);
        // The hero was added first, so he has index 0 and pops at once. The cards follow after
        // 0.10, 0.16, 0.22 seconds and so on.
        foreach (var (i, part) in _known.Children.Index()) Pop(part, i == 0 ? 0 : 0.04f + i * 0.06f, i == 0 ? 0.8f : 0.5f);
    }

    protected override void OnAwake()
    {
        // With alpha 0, the player is painted before he is found.
        Object.Add(_name = Parts.Show(Rect.At(56, 240, 500, 260), Rival.Describe(config, texts, isRight: false)));
        Object.Add(_known = new("Known", Rect.Fill()));
        (_name.Alpha, _known.Alpha) = (0, 0);
        if (!Rival.IsHidden)
        {
            _known.Add(Parts.Show(Rect.At(580, 235, 470, 470), new FigureLook(config.HeroesConfig.GetConfigByHeroId(Rival.HeroId).PreviewSprite)));
            _known.Add(Rival.GetCards(config, texts).Select(static (card, i) => Parts.Show(PlaceOfCard(i), card)));
        }
        Object.Add(_unknown = new("Unknown", Rect.Fill())
        {
            new SceneObject("Shape", Rect.At(580, 235, 470, 470)) { new UnknownHero(config, transfer.IsCoop ? FigureLook.Partner : FigureLook.Rival) },
            Enumerable.Range(0, GameConstants.CardsInDeckCount)
                .Select(i => Parts.Show(PlaceOfCard(i), transfer.IsCoop ? HiddenCardLook.Partner : HiddenCardLook.Rival)),
        });
        Object.Add(_skulls = new("Skulls", Rect.At(56, 350, 300, 90))
        {
            Parts.Picture(Rect.At(0, 10, 70, 70), "ui/skull"),
            Parts.Picture(Rect.At(92, 10, 70, 70), "ui/skull"),
            Parts.Picture(Rect.At(184, 10, 70, 70), "ui/skull"),
        });
    }

    /// <summary>
    /// Used for card backs and real cards alike, so they swap in place. Slot 2 starts at 56 + 2 *
    /// 102 = 260, and the gap is 10.
    /// </summary>
    private static Rect PlaceOfCard(int slot) => Rect.At(56 + slot * 102, 560, 92, 118);

    private static void Pop(SceneObject part, float delay, float from)
    {
        // Set before the delay, so that the part waits at its small size instead of shrinking
        // suddenly when its turn comes.
        part.Transform.Scale = from;
        part.Play(new Sequence().Wait(delay).Then(part.ScaleTo(1, 0.35f, Ease.Back)));
    }
}
