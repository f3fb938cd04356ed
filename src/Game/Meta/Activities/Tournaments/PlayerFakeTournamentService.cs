using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Engine.Chance;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Makes up the rivals in the table of a tournament or race, and lets them gain points.</summary>
public sealed class PlayerFakeTournamentService(
    PlayerAccountData account,
    PlayerRatingData rating,
    GameConfig config,
    PlayerRank ranks,
    PlayerAvatarController avatars,
    PremiumStatusController premium,
    Random random)
{
    /// <summary>The number of places in a table: one for the player, the others for rivals.</summary>
    public const int Places = 7;

    private const float PremiumChance = 0.3f;

    /// <summary>Creates a table with the player and his rivals, all without points. The player is the first entry, whatever his place is.</summary>
    public PlaceSaveData[] CreateTable()
    {
        // The player never begins at the top or at the bottom.
        var own = random.Next(1, Places - 1);
        var starts = Enumerable.Range(0, Places).Where(place => place != own).ToArray();
        random.Shuffle(starts);
        return [CreateUser(own), .. DrawNames().Distinct().Zip(starts, CreateRival)];
    }

    /// <summary>Lets some of the rivals gain points, as if they had fought, too.</summary>
    public void AddPoints(PlaceSaveData[] table, RivalsConfig rivals)
    {
        var gains = rivals.GainsAt(ranks.CurrentRank);
        foreach (var rival in Pick(table, rivals.HowMany)) rival.Points += random.RandomElement(gains);
    }

    /// <summary>Moves some of the rivals to where their curves are at this moment of the race.</summary>
    /// <param name="time">The moment, from 0 at the start of the race to 1 at its end.</param>
    /// <param name="most">The most points that a rival can have, so that nobody overtakes a player who has finished.</param>
    public void AddPointsAsRaceOfChampions(RaceOfChampionsSaveData race, MetaGameRaceOfChampionsConfig rules, float time, int most)
    {
        foreach (var rival in Pick(race.Data, rules.HowMany))
        {
            var id = race.PointCurveId.ElementAtOrDefault(Array.IndexOf(race.Data, rival));
            var curve = (rules.MaxPointCurves.FirstOrDefault(curve => curve.Id == id) ?? rules.MaxPointCurves[0]).Curve;
            rival.Points = Math.Max(rival.Points, Math.Min(most, (int)curve.At(time) / 10 * 10));
        }
    }

    private PlaceSaveData[] Pick(PlaceSaveData[] table, IntRange howMany)
    {
        var rivals = table.Where(static place => !place.IsUser).ToArray();
        random.Shuffle(rivals);
        return rivals[..Math.Min(howMany.Draw(random), rivals.Length)];
    }

    private IEnumerable<string> DrawNames()
    {
        while (true) yield return config.ResourcesConfig.BotsConfigurationConfig.GenerateNickname(ranks.CurrentRank, random);
    }

    private PlaceSaveData CreateUser(int start) => new()
    {
        IsUser = true,
        AvatarId = account.AvatarID.Value,
        Nickname = account.NameAccount.Value ?? "",
        PremiumStatus = premium.Active,
        RandomStartPositionIndex = start,
    };

    private PlaceSaveData CreateRival(string name, int start) => new()
    {
        Nickname = name,
        AvatarId = avatars.GetBotAllowedAvatarConfigByStringHash(name, rating.MaxRatingPoints.Value).Id,
        FrameId = avatars.GetBotAllowedFrameConfigByStringHash(name).Id,
        PremiumStatus = random.NextSingle() < PremiumChance,
        RandomStartPositionIndex = start,
    };
}
