using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Hud;

/// <summary>The end of a battle: a breath after the last blow, then the word that everybody has fought for. It stays until the result comes.</summary>
public sealed class Finale(BattleSetup setup, ScopeWorld battle, HeroesConfig heroes, SoundController sounds, LocalizationManager texts) : Behaviour, IUpdate
{
    private const float Breath = 0.3f, ShootIn = 0.28f, Cheer = 0.85f, BannerY = 690, BannerHeight = 260, Tilt = 3;

    private bool _isOver;

    public void Update(float deltaTime)
    {
        if (_isOver || battle.World.First<EndBattleState>() is not { } state) return;
        _isOver = true;
        Begin(state.Get<EndBattleState>().PlayerWon);
    }

    private void Begin(bool won)
    {
        sounds.PlaySound(ESound.Battle_LastBlow);
        var flash = Parts.Show(Rect.Fill(), new FlatLook(SKColors.White));
        flash.Alpha = 0.7f;
        Object.Add(flash);
        Object.Play(new Sequence()
            .Then(flash.FadeTo(0, Breath))
            .Then(flash.Destroy)
            .Then(() => ShowWord(won))
            .At(Cheer + Breath, () => Celebrate(won)));
    }

    /// <summary>A tap goes on to the result.</summary>
    private void GoOn()
    {
        if (battle.World.First<EndBattleState>() is { } state) state.Get<EndBattleState>().TimeFromEndBattle = float.MaxValue;
    }

    private void ShowWord(bool won)
    {
        var screen = new PointerArea();
        screen.Clicked += GoOn;
        Object.Add(new SceneObject("Go on", Rect.Fill()) { screen });
        // Partners have no rival whose house could break.
        if (!setup.IsCoop) sounds.PlaySound(ESound.Battle_SecurityCheckpointBreach);
        sounds.PlaySound(won ? ESound.UX_VictoryOnBoard : ESound.UX_DefeatOnBoard);
        if (won) Object.Add(new SceneObject("Light", Rect.At(-360, BannerY - 800, 1800, 1800)) { new Rays(SKColors.White.Fade(0.2f), 20) });

        var word = texts.GetLocalization(won ? "VICTORY_KEY" : "DEFEAT_KEY").ToUpper(texts) + "!";
        var banner = new SceneObject("Banner", Rect.At(-60, BannerY, 1200, BannerHeight))
        {
            new Visual(new BandLook(won ? Palette.Blue.Face : Palette.Navy.Face, won ? Palette.Yellow.Face : Palette.Grey.Face)),
            Parts.Text(Rect.At(90, 18, 1020, BannerHeight - 36), word, Lettering.Loud(230, won ? Palette.Gold : Palette.Grey.Light)),
        };
        banner.Transform.Angle = Tilt;
        Object.Add(banner);
        var place = banner.Rect!.Position;
        banner.Rect.Position = place + new Vector2(won ? -1300 : 0, won ? 0 : 900);
        banner.Play(banner.MoveTo(place, ShootIn, Ease.Back));
        if (heroes.Find(setup.User.HeroId) is { } hero) ShowHero(hero, won);
    }

    /// <summary>The player's hero looks out from below.</summary>
    private void ShowHero(HeroConfig hero, bool won)
    {
        var bust = new SceneObject("Hero", Rect.At(70, 1400, 540, 540)) { new Picture(hero.PreviewSprite) { Filter = won ? null : Filters.NotFound } };
        bust.Add(Parts.Picture(Rect.At(500, 130, 200, 200), won ? "emoji/05-thumbs-up" : "ui/surrender"));
        Object.Add(bust);
        var place = bust.Rect!.Position;
        bust.Rect.Position = place - new Vector2(0, 620);
        bust.Play(bust.MoveTo(place, 0.4f, Ease.Back));
    }

    private void Celebrate(bool won)
    {
        if (!won) return;
        Object.Add(new SceneObject("Confetti", Rect.Fill()) { new Confetti() });
        sounds.PlaySound(ESound.Battle_TowersCheer);
        if (battle.World.First<Player>() is not { } team) return;
        foreach (var tower in team.Get<Team>().towers)
            if (tower.IsValid()) tower.Set(new SetAnimationTrigger { Trigger = "Upgrade" });
    }

    /// <summary>A stripe across the whole board.</summary>
    private sealed record BandLook(Shade Face, Shade Edge) : Look
    {
        protected override (float Sides, float Below) Overhang => (10, 40);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Shadow(new Box(0, 10, Width, Height), Palette.Ink.Fade(0.5f), 16);
            canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink);
            canvas.Fill(new Box(0, 6, Width, Height - 12), Edge);
            canvas.Fill(new Box(0, 34, Width, Height - 68), Palette.Ink);
            canvas.Fill(new Box(0, 40, Width, Height - 80), Face);
        }
    }
}
