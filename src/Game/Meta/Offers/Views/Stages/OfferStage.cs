using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The picture in the popup of an offer: a small moving scene, which tells what the offer is about without words.</summary>
/// <param name="goods">The rewards of the offer. Empty for the offer that removes the short breaks.</param>
public abstract class OfferStage(IReadOnlyList<GoodsLook> goods) : Behaviour
{
    private readonly List<Action> _moves = [];

    protected const float Width = OfferPopup.StageWidth, Height = OfferPopup.LowStage;

    /// <summary>The seconds until the popup has opened, after which things on the stage may begin to move.</summary>
    protected const float Entrance = 0.35f;

    /// <summary>Raised when the player taps a reward on the stage, with its index.</summary>
    public event Action<int>? Asked;

    /// <summary>The colours of the popup's ribbon.</summary>
    public abstract Tones Mood { get; }

    public IReadOnlyList<GoodsLook> Goods => goods;

    /// <summary>Draws the background of the stage.</summary>
    protected abstract OfferStageLook Ground { get; }

    /// <summary>Creates the things that stand on the stage, in the order in which they are drawn.</summary>
    protected abstract IEnumerable<SceneObject> Compose();

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Ground", Rect.Fill()) { new Visual(Ground) });
        Object.Add(Compose().ToArray());
        foreach (var begin in _moves) begin();
    }

    /// <summary>A picture with its centre at <paramref name="x"/> and <paramref name="y"/>.</summary>
    protected static SceneObject Thing(string picture, float x, float y, float size, bool floats = false) =>
        new(picture, Rect.At(x - size / 2, y - size / 2, size, size)) { new Picture(picture) { Floats = floats } };

    /// <summary>Lets a tap on the thing explain a reward.</summary>
    protected SceneObject Explained(SceneObject thing, int reward)
    {
        thing.Add(new PointerArea(() => Ask(reward)));
        return thing;
    }

    protected void Ask(int reward) => Asked?.Invoke(reward);

    /// <summary>A golden text with its centre at <paramref name="x"/> and <paramref name="y"/>.</summary>
    protected static SceneObject Amount(string text, float x, float y, float size) =>
        Parts.Text(Rect.At(x - 200, y - size * 0.7f, 400, size * 1.4f), text, Lettering.Loud(size, Palette.Gold), TextAlign.Centre);

    /// <summary>Lets a thing fly in to its place as soon as the popup has opened.</summary>
    /// <param name="from">Where it starts, relative to its place.</param>
    /// <param name="after">The seconds that it waits after the popup has opened.</param>
    protected SceneObject Come(SceneObject thing, Vector2 from, float after, float seconds = 0.4f)
    {
        var place = thing.Rect!.Position;
        thing.Rect.Position = place + from;
        thing.Alpha = 0;
        return Move(thing, new Sequence().Wait(Entrance + after).Then(thing.FadeTo(1, 0.1f), thing.MoveTo(place, seconds, Ease.Back)));
    }

    /// <summary>Plays a tween on a thing as soon as the stage is built.</summary>
    protected SceneObject Move(SceneObject thing, Tween tween)
    {
        _moves.Add(() => thing.Play(tween));
        return thing;
    }
}
