using System.Globalization;
using System.Numerics;
using Corvane.App.Languages;
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Config;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Hud;

/// <summary>Introduces both players over their boards. The player can already buy towers; the other one only begins when he could see him do it.</summary>
public sealed class StartAnimation(BattleSetup setup, ScopeWorld battle, GameConfig config, LocalizationManager texts) : Behaviour
{
    private const float Width = 1000, Height = 200, Seconds = 2.5f;

    protected override void OnAwake()
    {
        var introduction = battle.World.CreateEntity();
        introduction.Set<ScreensaverAnimationSideBar>();
        introduction.Set(new ClearEntityTimer { LastTimeAlive = Seconds });
    }

    protected override void OnStart()
    {
        ComeAndGo(CreateBar(setup.Opponent, setup.IsCoop ? Palette.Green : Palette.Red), 300, fromRight: true);
        ComeAndGo(CreateBar(setup.User, Palette.Blue), 1100, fromRight: false);
    }

    private void ComeAndGo(SceneObject bar, float y, bool fromRight)
    {
        Object.Add(bar);
        var side = new Vector2(fromRight ? 1100 : -1100, 0);
        bar.Rect!.Put(new Vector2(40, y) + side, new(Width, Height));
        Object.Play(new Sequence()
            .Then(bar.MoveBy(-side, 0.35f, Ease.Back))
            .Wait(Seconds - 0.6f)
            .Then(bar.MoveBy(-side, 0.25f, Ease.In))
            .Then(bar.Destroy));
    }

    private SceneObject CreateBar(PlayerData player, Tones side)
    {
        var hero = config.HeroesConfig.GetConfigByHeroId(player.HeroId);
        var level = $"{texts.GetLocalization("LVL_KEY")} {player.HeroLvl}";
        return new("Player", Rect.At(0, 0, Width, Height))
        {
            new Visual(new PanelLook(new(side.Full, side.Lip)) { Radius = 60 }),
            Parts.Show(Rect.At(28, 24, 150, 150), config.AvatarsConfig.GetLook(player.AvatarId, player.AvatarFrameId)),
            Parts.Text(Rect.At(204, 24, 540, 76), player.Name, Lettering.Loud(56), TextAlign.Left),
            Parts.Show(Rect.At(226, 112, 220, 58), new CurrencyLook("items/rating-points", player.RatingPoints.ToString(CultureInfo.InvariantCulture))),
            Parts.Show(Rect.At(500, 112, 220, 58), new CurrencyLook("ui/crit", $"{(int)player.GlobalCrit}%")),
            Parts.Picture(Rect.At(770, -30, 200, 200), hero.PreviewSprite),
            Parts.Show(Rect.At(800, 150, 140, 40), new PillLook(level, side.Face)),
        };
    }
}
