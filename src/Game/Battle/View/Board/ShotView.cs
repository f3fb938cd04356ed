using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>Draws a projectile with its trail. If it flies in an arc, it throws a shadow.</summary>
public sealed class ShotView(BattleLooks looks, string shot, ETowerClassType colour) : Behaviour, IWorldDraw, ILateUpdate
{
    /// <summary>How far a whirling projectile turns for each board unit of its way, in radians.</summary>
    private const float Whirl = 3.5f;

    private static readonly Dictionary<string, (uint Glow, uint Trail)> Colours = new()
    {
        ["bullet"] = (0xFFF3A0, 0xFFB21E), ["ice"] = (0xE8FBFF, 0x6FCBFF), ["bolt"] = (0xE8FBFF, 0x3FA0FF), ["flame"] = (0xFFD0A0, 0xFF7A1A),
        ["slime"] = (0xB8F56A, 0x6FBE1E), ["virus"] = (0xC8FF6A, 0x5FAE2A), ["rose"] = (0xFFB0E6, 0xFF4FB8), ["note"] = (0xFFB0E6, 0xFF4FB8),
        ["soul"] = (0xF0B0FF, 0x9B3DF5), ["ghost"] = (0xFFFFFF, 0x9B3DF5),
    };

    /// <summary>
    /// The size of pictures that differ from the others, in canvas units, and by how many degrees they are turned to fly with their head first.
    /// </summary>
    private static readonly Dictionary<string, (float Size, float Turn)> Pictures = new()
    {
        ["rocket"] = (84, 45), ["arrow"] = (52, 90), ["knife"] = (52, -135), ["rose"] = (48, 90), ["nugget"] = (54, 0), ["bomb"] = (54, 0),
    };

    /// <summary>The projectiles that whirl through the air instead of flying with their head first.</summary>
    private static readonly HashSet<string> Whirling = ["axe", "bomb", "bottle", "card", "nugget", "rake", "shuriken"];

    private readonly Sprite _sprite = looks.Atlas.Get(Look(shot, colour)), _trail = looks.Atlas.Get(Look(shot, colour).Trail);
    private readonly Sprite? _whirling = Whirling.Contains(shot) ? looks.Atlas.Get(new PictureArt($"projectiles/{shot}", GetSize(shot).Size)) : null;
    private readonly Sprite _shadow = looks.Atlas.Get(new Ui.Kit.Figures.GroundLook(18, 6));
    private Entity? _thrown;
    private Vector2? _last;
    private float _angle, _whirl;
    private bool _isSeen;

    /// <summary>Whether the projectile is as high over the ground as its object is over the parent object.</summary>
    public bool IsRaised { get; init; }

    /// <summary>Draws a shadow on the ground below a projectile that flies in an arc.</summary>
    /// <param name="thrown">The projectile's entity, which knows its height.</param>
    public void ShowShadow(Entity thrown) => _thrown = thrown;

    /// <summary>Finds out in which direction the projectile flies. It isn't drawn before it has a direction.</summary>
    public void LateUpdate(float deltaTime)
    {
        var place = new Vector2(Transform.Position.X, Transform.Position.Y);
        if (_last is { } last && place - last is var way && way != default)
        {
            _angle = MathF.Atan2(-way.Y, way.X);
            _whirl += Whirl * way.Length();
        }
        (_last, _isSeen) = (place, _last is not null);
    }

    public void DrawGround(WorldPainter painter)
    {
        var isThrown = _thrown.IsValid() && _thrown.Has<NcMoveParabolic>();
        if (!_isSeen || !(isThrown || IsRaised)) return;
        var height = isThrown ? _thrown!.Get<NcMoveParabolic>().Height : Transform.LocalPosition.Y;
        var place = painter.ToCanvas(Transform.Position - Vector3.UnitY * height);
        painter.Sprites.Add(_shadow, place.X, place.Y);
    }

    public void Draw(WorldPainter painter)
    {
        if (!_isSeen) return;
        var place = painter.ToCanvas(Transform.Position);
        painter.Sprites.Add(_trail, place.X, place.Y, angle: _angle);
        painter.Sprites.Add(_sprite, place.X, place.Y, angle: _angle);
        if (_whirling is not null) painter.Sprites.Add(_whirling, place.X, place.Y, angle: _whirl);
    }

    protected override void OnEnabled() => (_last, _isSeen, _thrown) = (null, false, null);

    private static (float Size, float Turn) GetSize(string shot) => Pictures.GetValueOrDefault(shot, (44, 0));

    private static ShotLook Look(string shot, ETowerClassType colour)
    {
        if (colour != ETowerClassType.None) return new(Palette.Of(colour).Top, new(Palette.Of(colour).Bottom));
        var (glow, trail) = Colours.GetValueOrDefault(shot, Colours["bullet"]);
        var look = new ShotLook(Palette.Rgb(glow), new(Palette.Rgb(trail)));
        if (shot == "bullet" || Whirling.Contains(shot)) return look;
        if (shot == "soul") return look with { Trail = new(Palette.Rgb(trail), 26, 150) };
        if (shot == "ghost") return look with { Trail = new(Palette.Rgb(trail), 22, 130) };
        var (size, turn) = GetSize(shot);
        return look with { Picture = shot.Contains('/') ? shot : $"projectiles/{shot}", PictureSize = size, Turn = turn };
    }
}
