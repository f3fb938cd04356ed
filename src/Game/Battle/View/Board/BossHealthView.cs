/*
 * Shows a boss picture above a health number that climbs from the default to the actual start
 * value. Show hands over the counter entity, Update turns its times into text, scale and wobble,
 * and DrawSigns only paints what Update last stored. Once the counter is no longer valid, Update
 * returns early and the last values stay.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Board;

/// <summary>The boss that is about to come, and its growing health.</summary>
public sealed class BossHealthView(BattleLooks looks, string picture) : Behaviour, IWorldDraw, IUpdate
{
    private const float Size = 84, ComeSeconds = 0.35f, GoSeconds = 0.3f, GrowSeconds = 2.5f;

    private readonly Sprite _boss = looks.Atlas.Get(new PictureArt(picture, Size));
    private Entity? _counter;
    private string _text = "";
    private float _scale, _swell;

    public void Show(Entity counter) => _counter = counter;

    public void Update(float deltaTime)
    {
        if (!_counter.IsValid()) return;
        ref var counter = ref _counter.Get<BossHpCounterTextStarted>();
        var (age, left) = (counter.CurrentTime, _counter.Get<ClearEntityTimer>().LastTimeAlive);
        var growth = Math.Min(age / GrowSeconds, 1);
        _text = TextDischargeFormatter.GetFormattedText(Math.Ceiling(float.Lerp(counter.DefaultStartBossHp, counter.ActuallyStartBossHp, growth)));
        // Pops in during the first 0.35 seconds, then stays at 1 until less than 0.3 seconds are
        // left. With 0.15 left, the scale is 0.5.
        _scale = age < ComeSeconds ? Ease.Back(age / ComeSeconds) : Math.Clamp(left / GoSeconds, 0, 1);
        _swell = growth < 1 && counter.ActuallyStartBossHp > counter.DefaultStartBossHp ? 0.08f * MathF.Sin(age * 22) : 0;
    }

    public void DrawSigns(WorldPainter painter)
    {
        var place = painter.ToCanvas(Transform.Position);
        painter.Sprites.Add(_boss, place.X, place.Y, _scale * (1 + _swell));
        looks.Letters.Draw(painter.Sprites, _text, place.X, place.Y + Size * 0.62f, _scale * (1.5f + _swell));
    }

    protected override void OnEnabled() => _scale = 0;
}
