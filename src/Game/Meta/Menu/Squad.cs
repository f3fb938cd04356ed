using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu.Scenery;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Menu;

/// <summary>
/// Draws the towers of a deck around their hero: the player's own deck, or another one. They breathe, and jump when they are tapped.
/// </summary>
public sealed class Squad(DeckStateData decks, GameConfig config, PlayerScenery here) : PointerArea, IDraw
{
    private const float JumpSeconds = 0.4f, HeroSize = 410, HangingAngle = 9;

    private static readonly (float X, float Y, float Size)[] Places =
        [(300, 322, 236), (752, 416, 258), (150, 424, 256), (930, 424, 262), (352, 460, 268)];

    private readonly List<(PictureArt Art, float X, float Y, float Size)> _figures = [];
    private IReadOnlyList<int> _towers = [];
    private int _hero;
    private Place? _place;
    private double _tappedAt = double.NegativeInfinity;

    /// <summary>Whether the squad hangs its heads, after a defeat.</summary>
    public bool IsBeaten
    {
        get;
        set
        {
            field = value;
            Compose();
        }
    }

    public void Draw(Painter painter)
    {
        if (here.Shown != _place) Compose();
        var jump = (float)(Stage.Clock.RealTime - _tappedAt) / JumpSeconds;
        foreach (var (i, figure) in _figures.Index())
        {
            var breath = Stage.Clock.SlowTime.Swing(Math.Tau / 1.6, i * 1.445);
            var lift = jump < 1 ? 4 * jump * (1 - jump) * 40 : 0;
            painter.Canvas.Save();
            painter.Canvas.Translate(figure.X, figure.Y + figure.Size / 2 - lift);
            if (IsBeaten) painter.Canvas.RotateDegrees(figure.X < 500 ? -HangingAngle : HangingAngle);
            painter.Canvas.Scale(1 - 0.01f * breath, 1 + 0.015f * breath);
            painter.Draw(figure.Art, 0, -figure.Size / 2);
            painter.Canvas.Restore();
        }
    }

    /// <summary>Shows another deck, given by the ids of its towers and its hero.</summary>
    public void Show(IReadOnlyList<int> towers, int hero)
    {
        (_towers, _hero) = (towers, hero);
        Compose();
    }

    protected override void OnAwake()
    {
        Clicked += () => _tappedAt = Stage.Clock.RealTime;
        Show(decks.CurrentDeck.TowerIds, decks.CurrentHeroId);
    }

    /// <summary>Creates the pictures of the squad, with a touch of the scenery's light.</summary>
    private void Compose()
    {
        _figures.Clear();
        _place = here.Shown;
        var tint = IsBeaten ? Filters.CannotMerge : _place.Tint;
        var deck = _towers.Select(id => config.TowersConfig.GetConfigByTowerId(id).TowerUpgradeSprite).ToArray();
        for (var i = 0; i < 4; i++) Add(deck[i], Places[i]);
        Add(config.HeroesConfig.GetConfigByHeroId(_hero).PreviewSprite, (540, 338, HeroSize));
        Add(deck[4], Places[4]);

        void Add(string picture, (float X, float Y, float Size) place) =>
            _figures.Add((new PictureArt(picture, place.Size, tint), place.X, place.Y, place.Size));
    }
}
