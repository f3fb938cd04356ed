/*
 * Chooses the look of a season offer's stage from its configuration, and lays out the rewards of
 * an offer that is sold as a set. SeasonStage settles colours and background for its subclasses.
 * SetStage builds its objects in Compose and keeps them in a list that OnStart animates, so
 * Compose has to run first, and only once.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Meta.Offers.Views.Stages;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Season.Views;

/// <summary>The stage in the popup of a season offer. Its colours and background follow from what the offer is about.</summary>
internal abstract class SeasonStage(SeasonOfferGeneratorConfig config, IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    /// <summary>
    /// The first match wins, so IsChoiceLegendaryPawn gives yellow whatever the Type is. Ground
    /// tests the same cases in the same order, so change both together.
    /// </summary>
    public sealed override Tones Mood => config switch
    {
        { IsChoiceLegendaryPawn: true } => Palette.Yellow,
        { Type: ESeasonOfferType.Character } => Palette.Green,
        { Type: ESeasonOfferType.Hero } => Palette.Red,
        { Type: ESeasonOfferType.Equipment } => Palette.Blue,
        _ => Palette.Orange,
    };

    protected sealed override OfferStageLook Ground => config switch
    {
        { IsChoiceLegendaryPawn: true } => new BrightStageLook(Palette.Yellow),
        { Type: ESeasonOfferType.Character } => new FenceLook(),
        { Type: ESeasonOfferType.Hero } => new TableLook(),
        { Type: ESeasonOfferType.Equipment } => new PegboardLook(),
        _ => new BrightStageLook(Palette.Orange),
    };
}

/// <summary>The stage of a season offer without a choice: shows all main rewards, which are sold for one price.</summary>
internal sealed class SetStage(SeasonOfferGeneratorConfig config, IReadOnlyList<GoodsLook> goods) : SeasonStage(config, goods)
{
    private readonly List<SceneObject> _parts = [];

    protected override IEnumerable<SceneObject> Compose()
    {
        var (size, step) = Goods.Count == 1 ? (310, 0) : (260, 320);
        foreach (var (i, item) in Goods.Index())
        {
            // Centres the row: three goods lie at −320, 0 and 320 from the middle, two at −160 and
            // 160.
            var x = Width / 2 + (i - (Goods.Count - 1) / 2f) * step;
            _parts.AddRange([Explained(Thing(item.Picture, x, 290, size, floats: true), i), Amount(item.Amount, x + (Goods.Count == 1 ? 90 : 0), 410, 84)]);
        }
        return _parts;
    }

    protected override void OnStart()
    {
        foreach (var (i, part) in _parts.Index())
        {
            part.Transform.Scale = 0;
            // The list alternates pictures and amounts, so each amount pops up 0.1 seconds after
            // its picture.
            part.Play(new Sequence().Wait(Entrance + i * 0.1f).Then(part.ScaleTo(1, 0.35f, Ease.Back)));
        }
    }
}
