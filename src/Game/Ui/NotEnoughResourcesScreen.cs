using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>Tells that something costs more than the player has. For gold and gems, the shop helps.</summary>
public sealed class NotEnoughResourcesScreen() : FramedPopup(860, 660)
{
    private readonly Picture _resource = new("ui/bag") { Floats = true };
    private readonly SceneObject _wayOut = new("Way out", Rect.Fill());
    private ClosingResult _shop;

    public void Initialize(EInventoryType resourceType)
    {
        (Title, _resource.Name, _shop) = resourceType switch
        {
            EInventoryType.SoftCurrency => (Text("NOT_ENOUGH_GOLD"), "items/soft-pile", ClosingResult.OpenShopWithSoftPacks),
            EInventoryType.HardCurrency => (Text("NOT_ENOUGH_GEMS"), "items/hard-pile", ClosingResult.OpenShopWithHardPacks),
            _ => (Text("NOT_ENOUGH"), _resource.Name, ClosingResult.Close),
        };
        _wayOut.Active = _shop != ClosingResult.Close;
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _wayOut.Add(Parts.Sentence(Rect.At(60, 340, 740, 130), Text("NOT_ENOUGH_TEXT"), Lettering.Plain(40)));
        _wayOut.Add(Parts.Button(
            Rect.At(200, 490, 460, 130), new(Text("TAB_SHOP").ToUpperInvariant()) { Picture = "ui/tab-shop" }, () => Close(_shop)));
        return [new("Resource", Rect.At(305, 80, 250, 250)) { _resource }, _wayOut];
    }
}
