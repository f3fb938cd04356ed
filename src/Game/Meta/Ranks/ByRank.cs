using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Ranks;

/// <summary>Tells whether the player's rank has opened a feature. Once open, the feature stays open, even if his rating falls.</summary>
public sealed class ByRank(PlayerRatingData rating, int rank, PlayerRank ratings, LocalizationManager texts) : IDisposable
{
    private IDisposable? _watching;

    public bool IsAccessible => ratings.MaxRank >= rank;

    /// <summary>The text on a closed feature that tells at which rank it opens.</summary>
    public string AccessDescription => texts.OpensAtRank(rank);

    /// <summary>Calls back once, as soon as the feature opens. Does nothing if it is open already.</summary>
    public void WaitForAccess(Action opened)
    {
        if (IsAccessible) return;
        _watching = rating.MaxRatingPoints.Skip(1).Subscribe(_ =>
        {
            if (!IsAccessible) return;
            Dispose();
            opened();
        });
    }

    public void Dispose() => _watching?.Dispose();
}
