using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Introduces both players over their boards when the battle begins. If both sides play the same towers, a roulette shows them instead. The
/// player can already buy towers, which ends his own introduction early; the bot waits until its end.
/// </summary>
public sealed class StartAnimation(
    BattleSetup setup, ScopeWorld battle, GameConfig config, LocalizationManager texts, Func<DeckRoulette> createRoulette) : Behaviour, IUpdate
{
    private const float Width = 1000, Height = 200, Way = 1100, ArrivalSeconds = 0.35f, LeavingSeconds = 0.25f;

    private (SceneObject Bar, Tween Stay)? _own, _other;
    private DeckRoulette? _roulette;
    private (PlayerHud Player, OpponentHud Opponent, HeroHud Hero, HeroHud OpponentHero) _huds;

    /// <summary>
    /// Marks the introduction in the world, for which the bot waits. Has to be called before the battle's first frame, or the bot would
    /// already act in it.
    /// </summary>
    public static void Announce(World world, BattleSetup setup)
    {
        var introduction = world.CreateEntity();
        introduction.Set<ScreensaverAnimationSideBar>();
        introduction.Set(new ClearEntityTimer { LastTimeAlive = setup.IntroductionSeconds });
    }

    /// <summary>Sets where the cards of both sides are, which the roulette covers at first.</summary>
    public void For(PlayerHud player, OpponentHud opponent, HeroHud hero, HeroHud opponentHero) => _huds = (player, opponent, hero, opponentHero);

    public void Update(float deltaTime)
    {
        var isOver = battle.World.First<EndBattleState>() is not null;
        if (isOver) Interrupt(ref _other, toRight: false);
        if ((isOver || battle.World.First<Player>()?.Get<Team>().BoughtTowers > 0) && Interrupt(ref _own, toRight: true)) _roulette?.Finish();
    }

    protected override void OnStart()
    {
        if (setup.AreClones)
        {
            _roulette = createRoulette();
            _own = ComeAndGo(new("Deck roulette", Rect.At(0, 0, DeckRoulette.Width, DeckRoulette.Height)) { _roulette }, 272, fromRight: false);
            _roulette.Hide(_huds.Player.Towers.Zip(_huds.Opponent.Cards).Append((_huds.Hero.Button, _huds.OpponentHero.Button)));
            return;
        }
        _other = ComeAndGo(CreateBar(setup.Opponent, setup.IsCoop ? Palette.Green : Palette.Red), 300, fromRight: true);
        _own = ComeAndGo(CreateBar(setup.User, Palette.Blue), 1100, fromRight: false);
    }

    /// <summary>Makes a bar come in from the side, stay for the introduction, and leave.</summary>
    /// <returns>The bar, and the tween that runs until it leaves.</returns>
    private (SceneObject, Tween) ComeAndGo(SceneObject bar, float y, bool fromRight)
    {
        Object.Add(bar);
        bar.Rect!.Put(new((Rect.Width - bar.Rect.Width) / 2 + (fromRight ? Way : -Way), y), bar.Rect.Size);
        return (bar, Object.Play(new Sequence()
            .Then(bar.MoveBy(new(fromRight ? -Way : Way, 0), ArrivalSeconds, Ease.Back))
            .Wait(setup.IntroductionSeconds - ArrivalSeconds - LeavingSeconds)
            .Then(() => Leave(bar, toRight: !fromRight))));
    }

    /// <summary>Makes a bar leave early.</summary>
    /// <returns>Whether it was still there.</returns>
    private bool Interrupt(ref (SceneObject Bar, Tween Stay)? introduced, bool toRight)
    {
        if (introduced is not ({ } bar, { IsPlaying: true } stay)) return false;
        introduced = null;
        stay.Stop();
        Leave(bar, toRight);
        return true;
    }

    private void Leave(SceneObject bar, bool toRight) =>
        Object.Play(new Sequence().Then(bar.MoveBy(new(toRight ? Way : -Way, 0), LeavingSeconds, Ease.In)).Then(bar.Destroy));

    private SceneObject CreateBar(PlayerData player, Tones side)
    {
        var hero = config.HeroesConfig.GetConfigByHeroId(player.HeroId);
        var level = texts.Level(player.HeroLvl);
        return new("Player", Rect.At(0, 0, Width, Height))
        {
            new Visual(new PanelLook(new(side.Full, side.Lip)) { Radius = 60 }),
            Parts.Show(Rect.At(28, 24, 150, 150), config.Get<AvatarsConfig>().GetLook(player.AvatarId, player.AvatarFrameId, player.PremiumStatus)),
            Parts.Text(Rect.At(204, 24, 540, 76), player.Name, Lettering.Loud(56), TextAlign.Left),
            Parts.Show(Rect.At(226, 112, 220, 58), new CurrencyLook("items/rating-points", player.RatingPoints.ToString("N0", texts))),
            Parts.Show(Rect.At(500, 112, 220, 58), new CurrencyLook("ui/crit", texts.Percent((int)player.GlobalCrit))),
            Parts.Picture(Rect.At(770, -30, 200, 200), hero.PreviewSprite),
            Parts.Show(Rect.At(800, 150, 140, 40), new PillLook(level, side.Face)),
        };
    }
}
