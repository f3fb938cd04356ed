using Corvane.Data.Records.TestSite;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Hub;
using Corvane.Ui.Kit;
using R3;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Views;

/// <summary>This week's rules, and what the player has for the test site.</summary>
public sealed class TestSiteCardFoot(TestSiteActivityController activity, TestSiteConfig config, TestSitePlayerData player, LocalizationManager texts) : ActivityCardFoot
{
    private const float CounterWidth = 170;

    public override IMetaGameActivityController Activity => activity;

    public override float Height => 58;

    protected override void OnAwake()
    {
        Object.Add(Parts.Text(Rect.At(14, 8, 420, 46), texts.GetLocalization(config.GetVariant(activity.CurrentMode).NameKey), Lettering.Plain(36, Palette.YellowText), TextAlign.Left));
        Add(2, "items/test-site-point", player.TestSitePoints);
        Add(1, "items/test-site-ticket", player.TestSiteTickets);
    }

    private void Add(int fromRight, string picture, ReactiveProperty<int> count)
    {
        var counter = new Visual(new CurrencyLook(picture, ""));
        Object.Add(new SceneObject(picture, Rect.At(Rect.Width - fromRight * (CounterWidth + 30) + 10, 0, CounterWidth, Height)) { counter });
        Keep(count.Subscribe(value => counter.Look = new CurrencyLook(picture, TextDischargeFormatter.GetFormattedCurrencyText(value))));
    }
}
