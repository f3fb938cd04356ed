using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>
/// Draws something that a hero or a tower has put on the board. It appears with a bounce, flinches when it is hit, and vanishes in the way
/// in which it came.
/// </summary>
public sealed class SummonView(BattleLooks looks, string picture, float size, bool flies, bool shines, Animator animator) : Behaviour, IWorldDraw, IUpdate
{
    public const float FlinchSeconds = 0.25f;
    private const float ComeSeconds = 0.4f, GoSeconds = 0.35f, Height = 46;

    private readonly Sprite _body = looks.Atlas.Get(new PictureArt(picture, size));
    private readonly Sprite _ground = looks.Atlas.Get(new Ui.Kit.Figures.GroundLook(MathF.Round(size * 0.36f), MathF.Round(size * 0.11f)));
    private readonly Sprite? _light = shines ? looks.Atlas.Get(new AuraLook(Palette.Rgb(0x31B8FF), MathF.Round(size * 0.6f))) : null;
    private float _age, _sinceHit, _sinceEnd, _step;
    private Vector3 _last;

    public void Update(float deltaTime)
    {
        _age += deltaTime;
        _sinceHit = animator.IsCurrent("TakeDamage") ? _sinceHit + deltaTime : 0;
        _sinceEnd = animator.IsCurrent("Die") ? _sinceEnd + deltaTime : 0;
        if (Transform.Position != _last) _step += deltaTime;
        _last = Transform.Position;
    }

    public void DrawGround(WorldPainter painter)
    {
        var place = painter.ToCanvas(Transform.Position);
        painter.Sprites.Add(_ground, place.X, place.Y + size * 0.4f, Math.Min(Presence, 1));
        if (_light is not null) painter.Sprites.Add(_light, place.X, place.Y, Presence * (1 + 0.08f * MathF.Sin(_age * 4)));
    }

    public void Draw(WorldPainter painter)
    {
        var place = painter.ToCanvas(Transform.Position);
        var (presence, flinch) = (Presence, MathF.Sin(_sinceHit / FlinchSeconds * MathF.PI));
        if (flies)
        {
            var lift = Height + 5 * MathF.Sin(_age * 4) + 160 * Math.Max(1 - presence, 0);
            painter.Sprites.Add(_body, place.X, place.Y - lift, angle: 0.06f * MathF.Sin(_age * 3), alpha: Math.Clamp(presence, 0, 1));
            return;
        }
        if (presence <= 0) return;
        // It grows from its feet.
        var lower = size * 0.45f * (1 - presence) - 9 * MathF.Abs(MathF.Sin(_step * 7));
        painter.Sprites.AddStretched(_body, place.X, place.Y + lower, 1 + 0.14f * flinch, presence * (1 - 0.12f * flinch), 0.08f * flinch);
    }

    protected override void OnEnabled() => (_age, _sinceHit, _sinceEnd, _step) = (0, 0, 0, 0);

    /// <summary>How much of the object is there: it grows from 0 to 1 with a bounce, and shrinks to 0 at the end.</summary>
    private float Presence => _sinceEnd > 0 ? 1 - Math.Min(_sinceEnd / GoSeconds, 1) : _age < ComeSeconds ? Ease.Back(_age / ComeSeconds) : 1;
}
