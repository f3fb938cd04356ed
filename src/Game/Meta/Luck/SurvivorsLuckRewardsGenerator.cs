using Corvane.Data.Records.Luck;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Luck;

/// <summary>
/// Draws the prizes of the wheel. After several small prizes comes a large one. Drawn prizes aren't put back until enough were drawn.
/// </summary>
public sealed class SurvivorsLuckRewardsGenerator(SurvivorsLuckConfig config, SurvivorsLuckRewardsData data, Random random, LocalStorage storage)
{
    /// <summary>Draws the next prize of the wheel and saves that it was drawn. The caller pays it.</summary>
    public SurvivorsLuckRewardConfig Draw(SurvivorsLuckRewardsConfig wheel)
    {
        var isLarge = data.IterationNumber >= config.MaxIterationNumber;
        var prizes = isLarge ? wheel.Large : wheel.Small;
        // The saved draws can be from another rank's wheel, which may have used up all prizes of this size.
        if (!prizes.Any(prize => LeftOf(prize) > 0)) Refill(wheel);
        var drawn = random.RandomElement(prizes.Where(prize => LeftOf(prize) > 0).ToList())!;
        data.RewardsData[drawn.Index] = new() { Index = drawn.Index, DropLeft = LeftOf(drawn) - 1 };
        data.GotRewardsCount++;
        if (isLarge) data.ResetIterationNumber();
        else data.IterationNumber++;
        if (data.GotRewardsCount >= config.MaxDropCount) Refill(wheel);
        storage.Save(data);
        return drawn;
    }

    private int LeftOf(SurvivorsLuckRewardConfig prize) => data.GetRewardData(prize.Index)?.DropLeft ?? prize.DropCount;

    private void Refill(SurvivorsLuckRewardsConfig wheel)
    {
        data.GotRewardsCount = 0;
        data.RewardsData = wheel.Small.Concat(wheel.Large).ToDictionary(
            static prize => prize.Index, static prize => new SurvivorsLuckRewardData { Index = prize.Index, DropLeft = prize.DropCount });
    }
}
