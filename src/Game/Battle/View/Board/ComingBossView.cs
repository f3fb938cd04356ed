using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Waves;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>
/// Draws a boss before it comes. It swells with each soul that makes it stronger, roars, and drops onto the road. On the player's own side,
/// it is the largest thing on the screen.
/// </summary>
public sealed class ComingBossView(BattleLooks looks, string picture) : Behaviour, IWorldDraw, IUpdate
{
    private const float Large = 370, Small = 200, OnRoad = 190, Hungry = 0.4f, Lean = 0.75f, ComeSeconds = 0.35f, DropSeconds = 0.4f, SwellSeconds = 0.3f,
        GainSeconds = 0.6f;

    /// <summary>How low the boss can stand, in canvas units, without being hidden by the player's controls. His name is written below him.</summary>
    private const float LowestFoot = 1375;

    private readonly Sprite _boss = looks.Atlas.Get(new PictureArt(picture, Large));
    private readonly Sprite _light = looks.Atlas.Get(new GlowLook(Palette.Rgb(0xFFC0F0).Fade(0.85f), 150));
    private Entity? _counter;
    private string _text = "", _gain = "";
    private int _swells;
    private float _health, _size, _sinceSwell, _age, _left;
    private bool _isOwn, _grows, _hasRoared;

    public void Show(Entity counter) => (_counter, _isOwn) = (counter, counter.GetTeam().Has<Player>());

    public void Update(float deltaTime)
    {
        if (!_counter.IsValid()) return;
        ref var counter = ref _counter.Get<BossHpCounterTextStarted>();
        (_age, _left) = (counter.CurrentTime, _counter.Get<ClearEntityTimer>().LastTimeAlive);
        _sinceSwell += deltaTime;
        // A boss may also get less health than usual. It doesn't swell then while its number falls.
        _grows = counter.ActuallyStartBossHp >= counter.DefaultStartBossHp;
        var share = counter.Swells / (float)BossMeal.MostSwells;
        var health = MathF.Ceiling(float.Lerp(counter.DefaultStartBossHp, counter.ActuallyStartBossHp, share));
        if (counter.Swells != _swells) Swell(counter.Swells, health - _health);
        if (health != _health) _text = TextDischargeFormatter.GetFormattedText(_health = health);
        if (!_hasRoared && _left < BossMeal.RoarSeconds)
        {
            _hasRoared = true;
            looks.Quake.Begin(14);
        }
        _size += ((_grows ? float.Lerp(Hungry, 1, share) : Lean) - _size) * Math.Min(1, deltaTime * 14);
    }

    public void DrawSigns(WorldPainter painter)
    {
        if (_age <= 0) return;
        var (full, road) = (_isOwn ? Large : Small, painter.ToCanvas(Transform.Position));
        var (drop, half) = (Ease.In(1 - Math.Clamp(_left / DropSeconds, 0, 1)), full / 2);
        var size = float.Lerp(full * _size * Come(_age / ComeSeconds) * (1 + Pulse + Roar), OnRoad, drop);
        var stand = new SKPoint(
            Math.Clamp(road.X, half + 8, Stage.CanvasSize.X - half - 8), Math.Clamp(road.Y, looks.CeilingOver(road.Y) + half + 76, LowestFoot - half));
        var foot = float.Lerp(stand.Y + half, road.Y + OnRoad / 2, drop);
        var (x, y) = (float.Lerp(stand.X, Math.Max(road.X, OnRoad * 0.56f), drop), foot - size / 2);

        painter.Sprites.Add(_light, x, y, size / 190 * (1 + Pulse), alpha: 1 - drop);
        painter.Sprites.Add(_boss, x, y, size / Large, 0.05f * MathF.Sin(_age * 5) + 0.5f * Roar * MathF.Sin(_age * 50));
        if (drop > 0) return;
        var (top, zoom) = (y - size / 2 - 24, (_isOwn ? 2.4f : 1.5f) * (1 + Pulse));
        looks.Letters.Draw(painter.Sprites, _text, x, top, zoom);
        // The gain is shown beside the health that it was just added to.
        if (_isOwn && _sinceSwell < GainSeconds)
        {
            var beside = x + looks.Letters.Measure(_text) * zoom / 2 + 70;
            looks.Numbers.Draw(painter.Sprites, NumberKind.Heal, _gain, beside, top, alpha: Math.Min(1, 3 * (1 - _sinceSwell / GainSeconds)));
        }
    }

    protected override void OnEnabled() => (_age, _left, _size, _swells, _health, _sinceSwell, _hasRoared) = (0, 9, Hungry, 0, 0, 9, false);

    private float Pulse => _grows && _sinceSwell < SwellSeconds ? 0.13f * (1 - _sinceSwell / SwellSeconds) : 0;

    /// <summary>How much the boss is stretched by his roar: he draws himself up, and sinks together again before he drops.</summary>
    private float Roar => _left < BossMeal.RoarSeconds && _left > DropSeconds
        ? 0.14f * MathF.Sin((BossMeal.RoarSeconds - _left) / (BossMeal.RoarSeconds - DropSeconds) * MathF.PI)
        : 0;

    private void Swell(int swells, float gain)
    {
        (_swells, _sinceSwell) = (swells, 0);
        _gain = gain < 1 ? "" : "+" + TextDischargeFormatter.GetFormattedText(gain);
    }

    private static float Come(float time) => time < 1 ? Ease.Back(time) : 1;
}
