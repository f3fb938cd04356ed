using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui;

/// <summary>Tells that something costs more than the player has. For gold and gems, the shop helps.</summary>
public sealed class NotEnoughResourcesScreen() : FramedPopup(860, 660)
{
    private readonly Picture _resource = new("ui/bag") { Floats = true };
    private readonly Label _advice = new("", Lettering.Plain(40)) { Wraps = true };
    private readonly SceneObject _advised = new("Advised", Rect.Fill());
    private readonly Button _wayOut = new(new());
    private ClosingResult _result;

    /// <param name="isShopOpen">Otherwise the player reads where else there is more.</param>
    public void Initialize(EInventoryType resourceType, bool isShopOpen = true)
    {
        (Title, _resource.Name, _result, var source) = resourceType switch
        {
            EInventoryType.SoftCurrency => (Text("NOT_ENOUGH_GOLD"), "items/soft-pile", ClosingResult.OpenShopWithSoftPacks, "GOLD_SOURCE"),
            EInventoryType.HardCurrency => (Text("NOT_ENOUGH_GEMS"), "items/hard-pile", ClosingResult.OpenShopWithHardPacks, "GEMS_SOURCE"),
            _ => (Text("NOT_ENOUGH"), _resource.Name, ClosingResult.Close, ""),
        };
        _advised.Active = _result != ClosingResult.Close;
        if (!isShopOpen) _result = ClosingResult.Close;
        _advice.Text = Text(isShopOpen ? "NOT_ENOUGH_TEXT" : source);
        _wayOut.Look = isShopOpen ? new(Text("TAB_SHOP").ToUpperInvariant()) { Picture = "ui/tab-shop" } : new(Text("BUTTON_OK").ToUpperInvariant());
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _wayOut.Clicked += () => Close(_result);
        _advised.Add(new SceneObject("Advice", Rect.At(60, 340, 740, 130)) { _advice });
        _advised.Add(new SceneObject("Way out", Rect.At(200, 490, 460, 130)) { _wayOut });
        return [new("Resource", Rect.At(305, 80, 250, 250)) { _resource }, _advised];
    }
}
