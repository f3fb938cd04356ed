/*
 * Celebrates a purchase by letting a chest, a crown, a ribbon with the purchased name and the
 * received items grow into view one stage after another. The fields hold the scene objects that
 * both methods share: Initialize fills them, hides them and starts the animation, while
 * ComposeNews gives them their place among the screen's content.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>Celebrates that the player has bought the golden side of a pass.</summary>
public sealed class GoldenPassScreen(ItemCards cards) : CelebrationScreen
{
    private readonly SceneObject _chest = Parts.Picture(Rect.At(240, 640, 600, 600), "chests/105-pass-legendary");
    private readonly SceneObject _crown = new("Crown", Rect.At(350, 380, 380, 380)) { new Picture("items/premium") { Floats = true } };
    private readonly SceneObject _title = new("Title", Rect.At(130, 180, 820, 130)), _extras = new("Extras", Rect.At(0, 1420, 1080, 300));

    /// <summary>Starts the celebration.</summary>
    /// <param name="name">The name of what the player has bought.</param>
    /// <param name="receipt">The purchase. Its rewards are shown, too.</param>
    public void Initialize(string name, Receipt receipt)
    {
        _title.Add(new Visual(new RibbonLook(Texts.Exclaim(name).ToUpper(Texts), Palette.Yellow)));
        // Centres the cards on 540, the middle of the 1080 units wide row, with 210 units for each
        // card. Three items start at 225, 435 and 645. An empty receipt adds no cards, and the
        // last stage of the animation then shows nothing.
        foreach (var (i, item) in receipt.Received.Index())
            _extras.Add(new SceneObject("Extra", Rect.At(540 - receipt.Received.Count * 105 + i * 210, 10, 190, 249)) { new Card(cards.LookOf(item)) });
        // The parts start at scale 0, so that none is seen before its stage of the sequence below
        // lets it grow. A part added here needs a stage there too, or it stays invisible.
        foreach (var part in new[] { _chest, _crown, _title, _extras }) part.Transform.Scale = 0;
        Enter(new Sequence()
            .Then(_chest.ScaleTo(1, 0.35f, Ease.Back))
            .Then(_crown.ScaleTo(1, 0.35f, Ease.Back), _title.ScaleTo(1, 0.3f, Ease.Back))
            .Then(_extras.ScaleTo(1, 0.3f, Ease.Back)));
    }

    protected override IEnumerable<SceneObject> ComposeNews() =>
    [
        _chest,
        _crown,
        _title,
        Parts.Sentence(Rect.At(140, 1270, 800, 130), Texts.GetLocalization("GOLDEN_OPEN_TEXT", "Pass"), Lettering.Plain(42, Palette.SoftText)),
        _extras,
    ];
}
