using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Shop.Views;

/// <summary>
/// Points out the trader's gift on the first visit to the shop. It isn't shown again once the player has taken the gift or tapped beside it.
/// </summary>
public sealed class GiftCardHint(GuideUI guide, ShopTutorialData record, LocalStorage storage) : Screen
{
    private GoodsTile _gift = null!;

    public void Initialize(GoodsTile gift) => _gift = gift;

    protected override IEnumerable<SceneObject> Compose()
    {
        guide.OnTapToContinueClicked += Finish;
        return [new("Guide", Rect.Fill()) { guide }];
    }

    protected override void OnStart()
    {
        base.OnStart();
        Keep(_gift.Clicked.Listen(Finish));
        guide.Show(new()
        {
            Text = Texts.GetLocalization("GIFT_CHARACTER_CARD_PRODUCT_TUTORIAL_SPEAKER_KEY"),
            Speech = new(900, IsRight: true, Tip: 300, PointsUp: true),
            Holes = [new(_gift.Object, 20, 36)],
            MayBeLeft = true,
        });
    }

    private void Finish()
    {
        (record.CanShowGiftCharacterCardProductTutorial, record.HasGiftCharacterCardProductTutorialCompleted) = (false, true);
        storage.Save(record);
        Close();
    }
}
