using Corvane.Config.Ranks;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// A widget with the player's progress through his rank, and the next gift or rank. It first shows the rating before the battle, then grows.
/// </summary>
public sealed class ResultRatingBar(
    PlayerRatingData rating,
    RatingConfig config,
    RatingGifts gifts,
    NewRanks newRanks,
    InventoryItemScreenService itemScreens,
    ItemPictures pictures,
    LocalizationManager texts) : Behaviour
{
    public const float Height = 112;

    private readonly Visual _icon = new(new RankBadgeLook(0, 1, false)), _next = new(new RankBadgeLook(0, 1, false));
    private readonly Picture _gift = new("");
    private readonly Bar _bar = new(Palette.Yellow);
    private bool _grows;

    /// <summary>Shows the rating as it was before the battle.</summary>
    public void Initialize(EndedBattle battle) => Show(rating.RatingPoints.Value - (battle.IsRatingSaved ? 0 : battle.RatingChange));

    /// <summary>Lets the bar grow to the present rating. From now on it follows each change.</summary>
    public void Grow()
    {
        if (!_grows) Keep(rating.RatingPoints.Subscribe(Show));
        _grows = true;
    }

    protected override void OnAwake()
    {
        Object.Add(new Visual(new PanelLook { Radius = 40 }));
        Object.Add(new SceneObject("Rank", Rect.At(2, -12, 122, 122)) { _icon });
        Object.Add(new SceneObject("Bar", Rect.At(146, 36, 700, 44)) { _bar });
        Object.Add(new SceneObject("Next gift", Rect.At(858, -2, 116, 116)) { _gift, new PointerArea(Explain) });
        Object.Add(new SceneObject("Next rank", Rect.At(868, -4, 104, 104)) { _next });
    }

    private void Explain()
    {
        if (gifts.Next is { InventoryItems: [var gift, ..] } next) itemScreens.Explain(gift, next.RatingPoints);
    }

    private void Show(int points)
    {
        var rank = newRanks.KnownRank;
        _icon.Look = RankBadgeLook.Of(config, rank) with { HasNumber = true };
        _bar.Value = config.GetShareOfRank(rank, points);
        _bar.Text = config.DescribeWay(rank, points, texts);
        var gift = gifts.Next is { InventoryItems: [var first, ..] } ? first : null;
        (_gift.Object.Active, _next.Object.Active) = (gift is not null, gift is null);
        if (gift is not null) _gift.Name = pictures.Of(gift);
        else _next.Look = RankBadgeLook.Of(config, config.GetNextRank(rank) ?? rank) with { HasNumber = true };
    }
}
