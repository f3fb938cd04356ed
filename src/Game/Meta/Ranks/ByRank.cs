using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Ranks;

/// <summary>Whether the player has come far enough for a feature. It stays open for good: a rating that falls closes nothing.</summary>
public sealed class ByRank(PlayerRatingData rating, int rank, PlayerRank ratings, LocalizationManager texts) : IDisposable
{
    private IDisposable? _watching;

    public bool IsAccessible => ratings.MaxRank >= rank;

    /// <summary>What is missing, for the label of a closed feature.</summary>
    public string AccessDescription => texts.OpensAtRank(rank);

    /// <summary>Calls back once, as soon as the feature opens; never if it is open.</summary>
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
