using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Services;

/// <summary>The game needs no server, so it counts as connected until a developer or a test says otherwise.</summary>
public sealed class InternetChecker(NetworkData network, LocalStorage storage) : ICalendarDay
{
    /// <summary>Raised with the new answer whenever it changes.</summary>
    public event Action<bool>? OnChecked;

    public bool HasInternet
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!value) network.NoInternetCountInDay++;
            storage.Save(network);
            OnChecked?.Invoke(value);
        }
    } = true;

    public void StartCalendarDay()
    {
        network.NoInternetCountInDay = 0;
        storage.Save(network);
    }
}
