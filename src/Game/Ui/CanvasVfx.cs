using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>Lets pictures of received items fly across the canvas to their counters.</summary>
public sealed class CanvasVfx(CanvasMenu canvas, ArrivingRewards arriving, SoundController sounds, ItemPictures pictures, LocalizationManager texts)
{
    private const int Most = 12;
    private const float Distance = 200, MostWidth = 800;

    private static readonly Dictionary<string, ESound> Sounds = new()
    {
        ["items/soft-currency"] = ESound.UX_CoinArrives, ["items/hard-currency"] = ESound.UX_GemArrives, ["items/rating-points"] = ESound.UX_CupArrives,
        ["items/mana"] = ESound.Battle_ManaArrives,
    };
    private static readonly Vector2 Middle = new(540, 860);

    /// <summary>The <see cref="ICounter.Target"/> of the frontmost counter for this kind that the player can see, or null.</summary>
    public SceneObject? FindCounter(InventoryTypeData kind) =>
        canvas.MainLayer.GetInChildren<ICounter>()
            .LastOrDefault(counter => counter.Kind == kind && counter.Target.ActiveInHierarchy && !IsHidden(counter.Target))?.Target;

    /// <summary>
    /// Lets received items fly to their counters, which add them up as they land. <see cref="ArrivingRewards.Hold">Hold</see> the items before.
    /// Currencies without a visible counter get one for two seconds; other items without one are counted at once.
    /// </summary>
    /// <param name="start">Where the items start, in canvas units. If null, near the middle of the canvas, where rewards are shown.</param>
    public void EmitHome(IEnumerable<InventoryItem> received, Vector2? start = null)
    {
        InventoryItem[] items = [.. received];
        var (distance, guests) = (Math.Min(Distance, MostWidth / Math.Max(1, items.Length)), 0);
        // The items start side by side, as they were shown.
        var place = (start ?? Middle) - new Vector2(distance * (items.Length - 1) / 2, 0);
        foreach (var item in items)
        {
            // The scene in which the items were shown may have ended, and its canvas with it.
            var target = item.Count <= 0 || !canvas.TopLayer.IsAlive ? null : FindCounter(item.Kind) ?? (IsMoney(item) ? ShowCounter(item, guests++) : null);
            if (target is null) arriving.Land(item, item.Count);
            else _ = Emit(pictures.Of(item), place, target, item.Count, landed: count => arriving.Land(item, count));
            place.X += distance;
        }
    }

    private static bool IsMoney(InventoryItem item) => item.InventoryType is EInventoryType.SoftCurrency or EInventoryType.HardCurrency or EInventoryType.Medal
        || item.IsCurrency(ECustomCurrency.Chip) || item.IsCurrency(ECustomCurrency.Loot);

    /// <summary>
    /// Shows a counter with the received amount for two seconds, at the upper edge of the canvas. If the player's gems are shown there, it is below them.
    /// </summary>
    /// <param name="place">How many such counters there are already. Each new one stands further left.</param>
    private SceneObject ShowCounter(InventoryItem item, int place)
    {
        var top = FindCounter(new(EInventoryType.HardCurrency)) is null ? 8 : 112;
        var counter = Parts.Show(Rect.At(660 - place * 256, top, 220, 66), new CurrencyLook(pictures.Of(item), "+" + texts.Amount(item.Count)));
        (counter.TakesInput, counter.Transform.Scale) = (false, 0);
        canvas.TopLayer.Add(counter);
        counter.Play(new Sequence().Then(counter.ScaleTo(1, 0.25f, Ease.Back)).Wait(1.9f).Then(counter.FadeTo(0, 0.25f)).Then(counter.Destroy));
        return counter;
    }

    /// <summary>Lets pictures of an item fly to <paramref name="target"/>: one for each piece of <paramref name="amount"/>, but 12 at most.</summary>
    /// <param name="start">Where the pictures start, in canvas units.</param>
    /// <param name="target">The object that they fly to. It bounces whenever one arrives.</param>
    /// <param name="landing">The sound of each arrival. If null, the usual one for this picture.</param>
    /// <param name="landed">Called at each arrival with the part of the amount that it stands for. When the effect ends early, it gets all that is
    /// left.</param>
    /// <returns>A task that completes when the first picture arrives.</returns>
    public Task Emit(string picture, Vector2 start, SceneObject target, int amount, float size = 76, ESound? landing = null, Action<int>? landed = null)
    {
        if (amount <= 0) return Task.CompletedTask;
        var sound = landing ?? Sounds.GetValueOrDefault(picture, ESound.UX_CardArrives);
        var effect = new OverlayVfx(picture, start, target, Math.Min(amount, Most), size, () => IsHidden(target));
        var left = amount;
        effect.Arrived += others =>
        {
            sounds.PlaySound(sound);
            Land(left / (others + 1));
        };
        effect.Ended += () => Land(left);
        canvas.TopLayer.Add(new SceneObject("Reward", Rect.Fill()) { effect });
        return effect.Arrival;

        void Land(int count)
        {
            left -= count;
            landed?.Invoke(count);
        }
    }

    /// <summary>Whether another page or popup covers the screen to which <paramref name="target"/> belongs.</summary>
    private bool IsHidden(SceneObject target)
    {
        if (target.GetInParents<Screen>() is not { } own) return false;
        for (var i = canvas.MainLayer.Children.Count - 1; i >= 0 && canvas.MainLayer.Children[i].Get<Screen>() is var screen && screen != own; i--)
            if (screen is { IsClosing: false } && screen.Object.GetInChildren<ICover>().Any()) return true;
        return false;
    }
}

/// <summary>
/// The pictures of one flight: they burst out from <paramref name="start"/> and then fly to <paramref name="target"/> one after the other.
/// </summary>
internal sealed class OverlayVfx(string picture, Vector2 start, SceneObject target, int count, float size, Func<bool> isHidden) : Behaviour, IUpdate, IDraw
{
    private const float BurstSeconds = 0.35f, Between = 0.05f, Speed = 1900;

    private readonly PictureArt _art = new(picture, size);
    private readonly TaskCompletionSource _arrival = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Vector2[] _ways = new Vector2[count];
    private float _time, _flight;
    private int _arrived;
    private Vector2 _end;

    /// <summary>Raised when a picture has arrived, with the number of pictures that are still flying.</summary>
    public event Action<int>? Arrived;

    /// <summary>Raised when the effect is destroyed, even if pictures are still flying.</summary>
    public event Action? Ended;

    /// <summary>Completes when the first picture arrives, or when the effect ends.</summary>
    public Task Arrival => _arrival.Task;

    public void Update(float deltaTime)
    {
        if (isHidden())
        {
            Object.Destroy();
            return;
        }
        _time += deltaTime;
        while (_arrived < count && _time > BurstSeconds + _arrived * Between + _flight)
        {
            _arrived++;
            _arrival.TrySetResult();
            Arrived?.Invoke(count - _arrived);
            if (target.IsAlive) target.Play(new Sequence().Then(target.ScaleTo(1.14f, 0.04f)).Then(target.ScaleTo(1, 0.14f, Ease.Back)));
        }
        if (_arrived == count) Object.Destroy();
    }

    public void Draw(Painter painter)
    {
        for (var i = _arrived; i < count; i++)
        {
            var burst = start + _ways[i] * Ease.Out(Math.Min(1, _time / BurstSeconds));
            var way = Math.Clamp((_time - BurstSeconds - i * Between) / _flight, 0, 1);
            var place = Vector2.Lerp(burst, _end, way * way);
            painter.DrawMoving(_art, place, 1 - 0.25f * way);
        }
    }

    protected override void OnDestroyed()
    {
        Ended?.Invoke();
        _arrival.TrySetResult();
    }

    protected override void OnAwake()
    {
        // The golden angle spreads any number evenly.
        for (var i = 0; i < count; i++)
        {
            var (y, x) = MathF.SinCos(i * 2.4f);
            _ways[i] = new Vector2(x, y) * (60 + 22 * MathF.Sqrt(i) * 2);
        }
        var rect = target.Rect!;
        _end = Rect.CentreOf(rect);
        _flight = Math.Max(0.2f, (_end - start).Length() / Speed);
    }
}
