using Corvane.Data;
using Corvane.Meta.Collection;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class CollectionTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Look()
    {
        OpenCollection();
        _player.Wait(3);
        _player.Tap("Iceman");
        _player.Wait(1.5f);
        _player.Picture("tower");
        _player.Tap("Upgrade");
        _player.Wait(0.9f);
        _player.Picture("levelup-1");
        _player.Wait(3f);
        _player.Picture("levelup-2");
        _player.Tap(500, 1850);
        _player.Wait(1);
        _player.Tap("Close");
        _player.Wait(1);
        _player.Picture("collection");
        _player.Tap("Cop");
        _player.Wait(1.5f);
        _player.Tap("Choose");
        _player.Wait(1);
        _player.Picture("choosing");
        _player.Tap("Slot 2");
        _player.Wait(1);
        _player.Tap("HEROES");
        _player.Wait(1.5f);
        _player.Picture("heroes");
        _player.Tap("Genius");
        _player.Wait(1.5f);
        _player.Picture("hero");
        _player.Tap("Skill 2");
        _player.Wait(0.5f);
        _player.Picture("hero-2");
    }

    private void OpenCollection()
    {
        _player.Start();
        _player.WaitUntil(() => _player.Sees("OK"));
        _player.Wait(1);
        _player.Tap("OK");
        _player.Wait(2);
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.SoftCurrency, 5000), new(EInventoryType.CharacterCard, 5, 6)], "test");
        _player.Loop.Do(() => _ = _player.Get<Screens>().ShowScreenOnMainLayer<CardsScreen>());
    }
}
