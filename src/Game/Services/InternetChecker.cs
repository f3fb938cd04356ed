using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Services;

/// <summary>Tells whether the player is online. The game needs no server, so he always is, until a developer or a test changes that.</summary>
public sealed class InternetChecker(NetworkData network, LocalStorage storage, TimeProvider clock) : ICalendarDay
{
    private long _offlineSince;

    /// <summary>Raised when <see cref="HasInternet"/> has changed, with its new value.</summary>
    public Signal<bool> OnChecked { get; } = new();

    public bool HasInternet
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!value) (_offlineSince, network.NoInternetCountInDay) = (clock.GetTimestamp(), network.NoInternetCountInDay + 1);
            storage.Save(network);
            OnChecked.Raise(value);
        }
    } = true;

    /// <summary>For how many seconds the player has been offline; 0 if he is online.</summary>
    public double OfflineSeconds => HasInternet ? 0 : clock.GetElapsedTime(_offlineSince).TotalSeconds;

    public void StartCalendarDay()
    {
        network.NoInternetCountInDay = 0;
        storage.Save(network);
    }
}
