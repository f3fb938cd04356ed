/*
 * Waits in Update for the EndBattleState and then runs the ending once. Begin blocks further taps,
 * flashes the screen and breaks the loser's heart, and when the flash has faded, Show adds the
 * light or gloom, the mood pictures and the banner, plus confetti and cheers for a win. For has to
 * be called before the battle ends, because BreakHeart needs the camera to find the house.
 * Everything that appears is added to this behaviour's own object, and only the flash is destroyed
 * here.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.View.Board;
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Shows the end of a battle. The loser's last heart breaks, and after a moment a banner tells whether the player has won. It stays until
/// the result screen comes.
/// </summary>
public sealed class Finale(BattleSetup setup, ScopeWorld battle, HeroesConfig heroes, SoundController sounds, LocalizationManager texts) : Behaviour, IUpdate
{
    private const float Breath = 0.3f, BreaksAfter = 0.1f, ShootIn = 0.28f, BannerY = 690, BannerHeight = 260, Tilt = 3, HeartSize = 230, Inside = 190;

    private static readonly SKColor Gloom = Palette.Rgb(0x26345C);

    /// <summary>
    /// Set before Begin, so that later frames, in which the end state may still be there, don't
    /// start the ending again.
    /// </summary>
    private bool _isOver;
    private WorldCamera _camera = null!;
    private SceneObject[] _buttons = [];

    /// <summary>Sets what the finale needs of the screen.</summary>
    /// <param name="camera">The camera that shows the houses.</param>
    /// <param name="buttons">The player's controls at the bottom of the screen, which are moved away.</param>
    public Finale For(WorldCamera camera, params SceneObject[] buttons)
    {
        (_camera, _buttons) = (camera, buttons);
        return this;
    }

    public void Update(float deltaTime)
    {
        if (_isOver || battle.World.First<EndBattleState>() is not { } state) return;
        _isOver = true;
        Begin(state.Get<EndBattleState>().PlayerWon);
    }

    private void Begin(bool won)
    {
        sounds.PlaySound(ESound.Battle_LastBlow);
        // The player may still be tapping as in the battle.
        Object.Add(new SceneObject("Last taps", Rect.Fill()) { new PointerArea() });
        var flash = Parts.Show(Rect.Fill(), new FlatLook(SKColors.White));
        flash.Alpha = 0.7f;
        Object.Add(flash);
        // Partners have no rival whose house could break.
        if (!setup.IsCoop || !won) BreakHeart(won);
        // Show waits for the 0.3 seconds of the flash, but not for the heart, which plays its own
        // sequence of 1.9 seconds and is still visible when the banner comes.
        Object.Play(new Sequence().Then(flash.FadeTo(0, Breath)).Then(flash.Destroy).Then(() => Show(won)));
    }

    private void Show(bool won)
    {
        if (!setup.IsCoop) sounds.PlaySound(ESound.Battle_SecurityCheckpointBreach);
        sounds.PlaySound(won ? ESound.UX_VictoryOnBoard : ESound.UX_DefeatOnBoard);
        if (won) Object.Add(Light(Rect.At(0, OpponentHud.Height, 1080, 1280), Palette.Yellow.Light.Fade(0.34f)));
        else DimBoards();
        // Each control moves down by its own height, as y counts upwards in moves.
        foreach (var button in _buttons) button.Play(button.MoveBy(new(0, -button.Rect!.Height), 0.3f, Ease.In));
        ShowMood(won);
        ShowWord(won);
        if (!won) return;
        Object.Add(new SceneObject("Confetti", Rect.Fill()) { new Confetti() });
        // The delay matches the first of the three cheers below.
        sounds.PlaySound(ESound.Battle_TowersCheer, delay: 0.3f);
        Object.Play(new Sequence().At(0.3f, Cheer).At(0.95f, Cheer).At(1.6f, Cheer));
    }

    private static SceneObject Light(Rect place, SKColor colour) => new("Light", place) { new Rays(colour, 20) { Radius = place.Width } };

    private void DimBoards()
    {
        var shade = Parts.Show(Rect.Fill(), new FlatLook(Gloom));
        shade.Alpha = 0;
        Object.Add(shade);
        shade.Play(shade.FadeTo(0.45f, 0.4f));
    }

    /// <summary>Shows how a heart breaks over the loser's house.</summary>
    private void BreakHeart(bool won)
    {
        // The loser's team: the rival after a win, otherwise the player. In co-op this is only
        // reached after a defeat, so it is the player there.
        var team = won ? battle.World.FindOpponent() : battle.World.First<Player>();
        var place = Rect.FromRoot(_camera.ToStage(HouseView.GetPlace(team!, isOpponent: won, setup.IsCoop)));
        // Partners' house stands in the middle, where the word will be.
        var y = setup.IsCoop ? BannerY - HeartSize * 0.4f : Math.Max(place.Y, 300);
        // The centre is kept 190 from both sides. At its first scale of 1.5 the heart reaches
        // 172.5 from its centre, so 17.5 remain even if the house is at the very edge.
        var heart = new SceneObject("Heart", Rect.At(Math.Clamp(place.X, Inside, 1080 - Inside) - HeartSize / 2, y - HeartSize / 2, HeartSize, HeartSize))
        {
            Half(isLeft: true), Half(isLeft: false),
        };
        Object.Add(heart);
        heart.Transform.Scale = 1.5f;
        // The heart shrinks onto the house within 0.1 seconds, and only then do the halves part.
        var sequence = new Sequence().Then(heart.ScaleTo(1, BreaksAfter, Ease.In));
        // Pairs the children with their sides by order, so the left half has to be added first. It
        // gets -1, which moves it 14 to the left and turns it by 18 degrees, and the right half
        // mirrors that. Swapped, they would slide over each other.
        foreach (var (half, side) in heart.Children.Zip((float[])[-1, 1]))
            sequence.At(BreaksAfter, half.TurnTo(-18 * side, 0.25f, Ease.Back)).At(BreaksAfter, half.MoveBy(new(14 * side, 0), 0.25f, Ease.Back));
        heart.Play(sequence.At(1.5f, heart.FadeTo(0, 0.4f)));
    }

    private static SceneObject Half(bool isLeft) => Parts.Show(Rect.Fill(), new HalfHeartLook(isLeft));

    /// <summary>Shows the player's hero in place of the controls if he has won, otherwise a crying face and a white flag.</summary>
    private void ShowMood(bool won)
    {
        if (won) Object.Add(Light(Rect.At(-400, 1468, 1480, 452), SKColors.White.Fade(0.3f)));
        // The tears belong to the rival's bar, so partners, who win together, don't get them.
        if (won && !setup.IsCoop) ShowTears();
        var mood = new SceneObject("Mood", Rect.Fill()) { TakesInput = false };
        if (!won)
        {
            mood.Add(Parts.Picture(Rect.At(190, 1496, 370, 370), "emoji/03-loudly-crying-face"));
            mood.Add(Parts.Picture(Rect.At(620, 1540, 290, 290), "ui/surrender"));
        }
        else if (heroes.Find(setup.User.HeroId) is { } hero)
        {
            // If the hero isn't found, the mood stays empty, but the rest of the ending goes on.
            mood.Add(Parts.Picture(Rect.At(70, 1400, 540, 540), hero.PreviewSprite));
            mood.Add(Parts.Picture(Rect.At(600, 1520, 240, 240), "emoji/05-thumbs-up"));
        }
        Object.Add(mood);
        // The final position is read before the pictures are shifted 620 down, so that the move
        // can bring them back up to it.
        var place = mood.Rect!.Position;
        mood.Rect.Position = place - new Vector2(0, 620);
        mood.Play(mood.MoveTo(place, 0.4f, Ease.Back));
    }

    private void ShowTears()
    {
        var tears = Parts.Picture(Rect.At(28, OpponentHud.Height - 24, 120, 120), "emoji/03-loudly-crying-face");
        Object.Add(tears);
        // Starts invisible and grows only after half a second, when the banner has already
        // arrived.
        tears.Transform.Scale = 0;
        tears.Play(new Sequence().Wait(0.5f).Then(tears.ScaleTo(1, 0.25f, Ease.Back)));
    }

    private void ShowWord(bool won)
    {
        var word = texts.Exclaim(texts.GetLocalization(won ? "VICTORY_KEY" : "DEFEAT_KEY")).ToUpper(texts);
        // The banner is 60 wider than the screen on both sides, so that its tilt doesn't bare the
        // edges. The text inside starts at 95 - 60 = 35 and ends at 1045, centred on the 1080 wide
        // screen.
        var banner = new SceneObject("Banner", Rect.At(-60, BannerY, 1200, BannerHeight))
        {
            new Visual(new BandLook(won ? Palette.Blue.Face : Palette.Navy.Face, won ? Palette.Yellow.Face : Palette.Grey.Face)),
            Parts.Text(Rect.At(95, -20, 1010, BannerHeight + 40), word, Lettering.Loud(186, won ? Palette.Gold : Palette.Grey.Light)),
        };
        banner.Transform.Angle = Tilt;
        Object.Add(banner);
        var place = banner.Rect!.Position;
        // A victory shoots in from the left, where a shift of 1300 puts the right end at -160, off
        // the screen. A defeat drops from 900 above.
        banner.Rect.Position = place + new Vector2(won ? -1300 : 0, won ? 0 : 900);
        banner.Play(banner.MoveTo(place, ShootIn, Ease.Back));
    }

    /// <summary>
    /// Looks the player up anew at each cheer, and does nothing if there is none.
    /// </summary>
    private void Cheer() => battle.World.First<Player>()?.Cheer();

    /// <summary>
    /// Draws the whole heart, clipped to one side of the crack. Both halves share the same line, so
    /// they look like one heart until they part.
    /// </summary>
    private sealed record HalfHeartLook(bool IsLeft) : Look
    {
        /// <summary>The line along which the heart breaks, from top to bottom, as shares of its size.</summary>
        private static readonly SKPoint[] Crack =
        [
            new(0.5f, -0.1f),
            new(0.44f, 0.24f),
            new(0.57f, 0.4f),
            new(0.43f, 0.56f),
            new(0.55f, 0.74f),
            new(0.5f, 1.1f),
        ];

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            var side = IsLeft ? -0.1f : 1.1f;
            using var builder = new SKPathBuilder();
            // Follows the crack down, then goes to the bottom and top corners on the outer side.
            // This order keeps the outline from crossing itself. The shares are scaled to the
            // size, so at 230 the point (0.44, 0.24) becomes (101.2, 55.2).
            builder.AddPoly([.. Crack.Append(new(side, 1.1f)).Append(new(side, -0.1f)).Select(point => new SKPoint(point.X * Width, point.Y * Height))], true);
            using var half = builder.Detach();
            painter.Canvas.ClipPath(half, SKClipOperation.Intersect, true);
            painter.Picture("ui/heart", Width / 2, Height / 2, Width);
        }
    }

    /// <summary>The stripe across the boards on which the result is written.</summary>
    private sealed record BandLook(Shade Face, Shade Edge) : Look
    {
        protected override (float Sides, float Below) Overhang => (10, 40);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Shadow(new Box(0, 10, Width, Height), Palette.Ink.Fade(0.5f), 16);
            // Each fill covers the middle of the one before, so the order makes the stripes. At a
            // height of 260, the edge colour stays visible from 6 to 34 and from 226 to 254, with
            // ink lines of 6 around it.
            canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink);
            canvas.Fill(new Box(0, 6, Width, Height - 12), Edge);
            canvas.Fill(new Box(0, 34, Width, Height - 68), Palette.Ink);
            canvas.Fill(new Box(0, 40, Width, Height - 80), Face);
        }
    }
}
