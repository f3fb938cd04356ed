using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The one idea of an offer, played on the stage of its popup: it is understood without reading.</summary>
/// <param name="goods">What the offer holds; none in the one that takes something away.</param>
public abstract class OfferStage(IReadOnlyList<GoodsLook> goods) : Behaviour
{
    private readonly List<Action> _moves = [];

    protected const float Width = OfferPopup.StageWidth, Height = OfferPopup.LowStage;

    /// <summary>When the popup stands, and things may begin to move.</summary>
    protected const float Entrance = 0.35f;

    /// <summary>The colours of the ribbon.</summary>
    public abstract Tones Mood { get; }

    public IReadOnlyList<GoodsLook> Goods => goods;

    protected abstract OfferStageLook Ground { get; }

    protected abstract IEnumerable<SceneObject> Compose();

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Ground", Rect.Fill()) { new Visual(Ground) });
        Object.Add(Compose().ToArray());
        foreach (var begin in _moves) begin();
    }

    /// <summary>Round its middle.</summary>
    protected static SceneObject Thing(string picture, float x, float y, float size, bool floats = false) =>
        new(picture, Rect.At(x - size / 2, y - size / 2, size, size)) { new Picture(picture) { Floats = floats } };

    protected static SceneObject Amount(string text, float x, float y, float size) =>
        Parts.Text(Rect.At(x - 200, y - size * 0.7f, 400, size * 1.4f), text, Lettering.Loud(size, Palette.Gold), TextAlign.Centre);

    /// <summary>Lets it come from somewhere else to its place.</summary>
    protected SceneObject Come(SceneObject thing, Vector2 from, float after, float seconds = 0.4f)
    {
        var place = thing.Rect!.Position;
        thing.Rect.Position = place + from;
        thing.Alpha = 0;
        return Move(thing, new Sequence().Wait(Entrance + after).Then(thing.FadeTo(1, 0.1f), thing.MoveTo(place, seconds, Ease.Back)));
    }

    /// <summary>Lets it move as soon as it stands there.</summary>
    protected SceneObject Move(SceneObject thing, Tween tween)
    {
        _moves.Add(() => thing.Play(tween));
        return thing;
    }
}
