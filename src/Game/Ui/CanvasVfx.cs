using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>Lets what the player has got fly to where it is counted.</summary>
public sealed class CanvasVfx(CanvasMenu canvas, SoundController sounds, LocalizationManager texts)
{
    private const int Most = 12;

    private static readonly Dictionary<string, ESound> Sounds = new()
    {
        ["items/soft-currency"] = ESound.UX_CoinArrives, ["items/hard-currency"] = ESound.UX_GemArrives, ["items/rating-points"] = ESound.UX_CupArrives,
        ["items/mana"] = ESound.Battle_ManaArrives,
    };
    private static readonly Vector2 Middle = new(540, 860);

    /// <summary>Where each currency of the menu is counted, or used.</summary>
    public Dictionary<EInventoryType, SceneObject> Counters { get; } = [];

    /// <summary>Nothing while another screen lies over it.</summary>
    public SceneObject? FindCounter(EInventoryType type) =>
        Counters.TryGetValue(type, out var counter) && counter.IsAlive && canvas.MainLayer.GetInChildren<Screen>().LastOrDefault(static screen => !screen.IsClosing) == counter.GetInParents<Screen>() ? counter : null;

    /// <summary>For money that the player has just been shown in the middle of the screen. Where no counter is seen, one looks in.</summary>
    public void EmitHome(IEnumerable<InventoryItem> received)
    {
        // It was shown in a scene that has gone.
        if (!canvas.TopLayer.IsAlive) return;
        var guests = 0;
        foreach (var item in received)
            if (PictureOf(item) is { } picture)
                _ = Emit(picture, Middle, FindCounter(item.InventoryType) ?? ShowCounter(picture, item.Count, guests++), item.Count);
    }

    private static string? PictureOf(InventoryItem item) => (item.InventoryType, (ECustomCurrency)item.SubType) switch
    {
        (EInventoryType.SoftCurrency, _) => "items/soft-currency",
        (EInventoryType.HardCurrency, _) => "items/hard-currency",
        (EInventoryType.Medal, _) => "items/medal",
        (EInventoryType.CustomCurrency, ECustomCurrency.Chip) => "items/chip",
        (EInventoryType.CustomCurrency, ECustomCurrency.Loot) => "items/loot",
        _ => null,
    };

    /// <summary>At the very top, above the titles of all pages.</summary>
    private SceneObject ShowCounter(string picture, int gain, int place)
    {
        var counter = Parts.Show(Rect.At(660 - place * 256, 8, 220, 66), new CurrencyLook(picture, "+" + texts.Counter(gain)));
        (counter.TakesInput, counter.Transform.Scale) = (false, 0);
        canvas.TopLayer.Add(counter);
        counter.Play(new Sequence().Then(counter.ScaleTo(1, 0.25f, Ease.Back)).Wait(1.9f).Then(counter.FadeTo(0, 0.25f)).Then(counter.Destroy));
        return counter;
    }

    public Task EmitCoins(Vector2 start, SceneObject target, int amount) => Emit("items/soft-currency", start, target, amount);

    public Task EmitRating(Vector2 start, SceneObject target, int amount) => Emit("items/rating-points", start, target, amount);

    public Task EmitBpp(Vector2 start, SceneObject target, int amount) => Emit("items/pass-points", start, target, amount);

    public Task EmitMedals(Vector2 start, SceneObject target, int amount) => Emit("items/medal", start, target, amount);

    /// <summary>Done when the first of them arrives.</summary>
    /// <param name="start">On the canvas.</param>
    /// <param name="target">Pops with each that arrives.</param>
    /// <param name="landing">Instead of the picture's own sound.</param>
    public Task Emit(string picture, Vector2 start, SceneObject target, int amount, float size = 76, ESound? landing = null)
    {
        if (amount <= 0) return Task.CompletedTask;
        var sound = landing ?? Sounds.GetValueOrDefault(picture, ESound.UX_CardArrives);
        var effect = new OverlayVfx(picture, start, target, Math.Min(amount, Most), size, () => sounds.PlaySound(sound), () => IsHidden(target));
        canvas.TopLayer.Add(new SceneObject("Reward", Rect.Fill()) { effect });
        return effect.Arrival;
    }

    /// <summary>A page or a popup has come over it.</summary>
    private bool IsHidden(SceneObject target)
    {
        if (target.GetInParents<Screen>() is not { } own) return false;
        for (var i = canvas.MainLayer.Children.Count - 1; i >= 0 && canvas.MainLayer.Children[i].Get<Screen>() is var screen && screen != own; i--)
            if (screen is { IsClosing: false } && screen.Object.GetInChildren<ICover>().Any()) return true;
        return false;
    }
}

/// <summary>A handful of pictures that burst out and then fly home one after the other.</summary>
internal sealed class OverlayVfx(string picture, Vector2 start, SceneObject target, int count, float size, Action arrived, Func<bool> isHidden) : Behaviour, IUpdate, IDraw
{
    private const float BurstSeconds = 0.35f, Between = 0.05f, Speed = 1900;

    private readonly TaskCompletionSource _arrival = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Vector2[] _ways = new Vector2[count];
    private float _time, _flight;
    private int _arrived;
    private Vector2 _end;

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
            arrived();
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
            painter.Picture(picture, place.X, place.Y, size * (1 - 0.25f * way));
        }
    }

    protected override void OnDestroyed() => _arrival.TrySetResult();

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
