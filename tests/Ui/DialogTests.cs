using Corvane.Data;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class DialogTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData("OK", true)]
    [InlineData("CANCEL", false)]
    [InlineData("Close", false)]
    public void A_dialog_does_only_what_was_confirmed(string button, bool expected)
    {
        var done = 0;
        var result = _player.Do(() => _player.Get<Screens>().ShowScreenOnMainLayer<DialogScreen>(
            dialog => dialog.Initialize("Give up", "This battle will count as a defeat.", () => done++)));
        _player.Wait(1.5f);
        Assert.True(_player.Sees("GIVE UP"));

        _player.Tap(button);
        _player.Wait(0.6f);

        Assert.Equal((expected ? 1 : 0, ClosingResult.Close), (done, result.Result));
    }

    [Theory]
    [InlineData(EInventoryType.SoftCurrency, "TO THE SHOP", ClosingResult.OpenShopWithSoftPacks)]
    [InlineData(EInventoryType.HardCurrency, "TO THE SHOP", ClosingResult.OpenShopWithHardPacks)]
    [InlineData(EInventoryType.Medal, "Close", ClosingResult.Close)]
    public void What_is_missing_leads_to_its_shop(EInventoryType missing, string button, ClosingResult expected)
    {
        var result = _player.Do(() => _player.Get<Screens>().ShowScreenOnMainLayer<NotEnoughResourcesScreen>(
            screen => screen.Initialize(new(missing, 55))));
        _player.Wait(1.5f);

        _player.Tap(button);
        _player.Wait(0.6f);

        Assert.Equal(expected, result.Result);
    }
}
