using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>Celebrates a rank of the leagues, and tells what it is good for.</summary>
public sealed class NewLeagueScreen : CelebrationScreen
{
    private readonly RatingController _controller;
    private readonly ChestsConfig _chests;
    private readonly Picture _icon = new("") { Floats = true };
    private readonly Visual _name = new(new RibbonLook("", Palette.Purple));
    private readonly Label _floor = new("", Lettering.Loud(44, Palette.YellowText)) { Wraps = true };
    private readonly SceneObject _shield = new("Shield", Rect.At(290, 330, 500, 500)), _chest = new("Season chest", Rect.At(140, 1240, 800, 300));

    public NewLeagueScreen(RatingController controller, ChestsConfig chests) =>
        (_controller, _chests, OpenSound) = (controller, chests, ESound.UX_NewRank);

    public void Initialize(SubRatingDataExtended rank)
    {
        Light = Palette.YellowText;
        (_icon.Name, _name.Look) = (rank.Icon, new RibbonLook(Texts.GetLocalization(rank.NameKey).ToUpper(Texts), Palette.Purple));
        if (rank.Irreducible)
            _floor.Text = Texts.GetLocalization(rank.Data.RatingPoints == _controller.AlwaysIrreducibleRating ? "FLOOR_ALWAYS" : "FLOOR_SEASON", "Ranks")
                .With(rank.Data.RatingPoints.ToString("N0", Texts));

        (_shield.Transform.Scale, _chest.Alpha) = (0.2f, 0);
        Enter(new Sequence().Then(_shield.ScaleTo(1, 0.5f, Ease.Back)).Wait(0.2f).Then(_chest.FadeTo(1, 0.3f)));
    }

    protected override IEnumerable<SceneObject> ComposeNews()
    {
        _shield.Add(_icon);
        _chest.Add(Parts.Picture(Rect.At(0, 20, 250, 250), _chests.GetChestConfig(ChestsConfig.FinalSeason).IconPreview));
        _chest.Add(Parts.Sentence(Rect.At(270, 20, 530, 250), Texts.GetLocalization("LEAGUE_CHEST_INFO", "Ranks"), Lettering.Plain(40, Palette.SoftText)));
        return
        [
            new("Confetti", Rect.At(0, 0, 1080, 1920)) { new Confetti() },
            Parts.Text(Rect.At(90, 150, 900, 110), Texts.GetLocalization("NEW_LEAGUE", "Ranks").ToUpper(Texts), Lettering.Loud(84, Palette.Gold)),
            _shield,
            new("Name", Rect.At(210, 870, 660, 116)) { _name },
            new("Floor", Rect.At(140, 1040, 800, 150)) { _floor },
            _chest,
        ];
    }
}
