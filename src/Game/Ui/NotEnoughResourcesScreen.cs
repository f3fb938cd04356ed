using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>Tells that something costs more than the player has. For gold and gems, the shop helps.</summary>
public sealed class NotEnoughResourcesScreen() : FramedPopup(860, 660)
{
    private readonly Picture _resource = new("ui/bag") { Floats = true };
    private readonly SceneObject _advice = new("Advice", Rect.At(60, 340, 740, 130)), _shop = new("Shop", Rect.At(200, 490, 460, 130));

    public void Initialize(EInventoryType resourceType)
    {
        var (title, picture, result) = resourceType switch
        {
            EInventoryType.SoftCurrency => ("NOT_ENOUGH_GOLD", "items/soft-pile", ClosingResult.OpenShopWithSoftPacks),
            EInventoryType.HardCurrency => ("NOT_ENOUGH_GEMS", "items/hard-pile", ClosingResult.OpenShopWithHardPacks),
            _ => ("NOT_ENOUGH", _resource.Name, ClosingResult.Close),
        };
        (Title, _resource.Name) = (Text(title), picture);
        _advice.Active = _shop.Active = result != ClosingResult.Close;
        _shop.Get<Button>()!.Clicked += () => Close(result);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _advice.Add(new Label(Text("NOT_ENOUGH_TEXT"), Lettering.Plain(40)) { Wraps = true });
        _shop.Add(new Button(new(Text("TAB_SHOP").ToUpperInvariant()) { Picture = "ui/tab-shop" }));
        return [new("Resource", Rect.At(305, 80, 250, 250)) { _resource }, _advice, _shop];
    }
}
