using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Services;

/// <summary>The game needs no server, so it counts as connected until a developer or a test says otherwise.</summary>
public sealed class InternetChecker(NetworkData network, LocalStorage storage, TimeProvider clock) : ICalendarDay
{
    private long _offlineSince;

    /// <summary>Raised with the new answer whenever it changes.</summary>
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

    /// <summary>0 while there is a connection.</summary>
    public double OfflineSeconds => HasInternet ? 0 : clock.GetElapsedTime(_offlineSince).TotalSeconds;

    public void StartCalendarDay()
    {
        network.NoInternetCountInDay = 0;
        storage.Save(network);
    }
}
