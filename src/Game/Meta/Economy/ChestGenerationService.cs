using Corvane.Config.Chests;
using Corvane.Config.Draws;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Economy;

/// <summary>Draws the contents of chests. Each call draws anew: to pay out a chest that was shown, keep its <see cref="ChestData"/>.</summary>
public sealed class ChestGenerationService(
    ChestsConfig chests,
    RatingConfig ranks,
    PlayerRatingData rating,
    ChampionsBattlePassData championsPass,
    SmartRandomizerTowerId towers,
    SmartRandomizerHeroId heroes,
    EquipmentController equipment,
    LocalStorage storage,
    Random random)
{
    /// <summary>
    /// The kinds of extra prize in the champions chest. One entry is drawn at a time and not put back, so each comes as often as it is listed.
    /// </summary>
    private static readonly InventoryItem[] ChampionsBag =
    [
        new(ECustomCurrency.SurvivalNote, 0),
        .. Enumerable.Repeat(new InventoryItem(ECustomCurrency.TalentToken, 0), 2),
        .. Enumerable.Repeat(new InventoryItem(ECustomCurrency.Chip, 0), 3),
        .. Enumerable.Repeat(new InventoryItem(EInventoryType.HardCurrency, 0), 4),
    ];

    /// <param name="rank">The player's rank, which decides the amounts. If null, his best rank of the season.</param>
    /// <param name="rewardsPoolReadOnly">
    /// Whether the chest is only shown, not opened. The champions chest then doesn't use up an entry of its saved bag.
    /// </param>
    public ChestData GenerateChest(int chestType, int? rank = null, bool rewardsPoolReadOnly = false)
    {
        var config = chests.GetChestConfig(chestType);
        var row = config.GetRow(rank ?? ranks.GetRatingDataByPoints(rating.MaxRatingPoints.Value).RatingNumber);
        var chest = new ChestData(chestType, config.NameKey, config.Sprites);
        if (chestType == ChestsConfig.ChampionsBattlePass)
            FillForChampions(chest, row, rewardsPoolReadOnly ? [.. championsPass.ChestRewardPool] : championsPass.ChestRewardPool);
        else Fill(chest, row);
        return chest;
    }

    /// <summary>Counts the large chip prizes of opened chests. Each type of chest gives only a few of them in a season.</summary>
    public void CountPrizes(IEnumerable<ChestData> opened)
    {
        foreach (var chest in opened)
        {
            var season = rating.GetSeasonPrizes(chest.TypeID);
            if (chest.ChipsMaxClaimed) season.MaxClaimedCount++;
            if (chest.ChipsMidClaimed) season.MidClaimedCount++;
            storage.Save(rating);
        }
    }

    private void Fill(ChestData chest, ChestRow row)
    {
        AddTowers(chest, ERarityType.Common, row.CommonCharacter);
        AddTowers(chest, ERarityType.Rare, row.RareCharacter);
        AddTowers(chest, ERarityType.Epic, row.EpicCharacter);
        AddTowers(chest, ERarityType.Legendary, row.LegendaryCharacter);
        AddChips(chest, row.LegendaryChipCurrency);
        AddCurrency(chest, EInventoryType.SoftCurrency, row.SoftCurrency);
        AddCurrency(chest, EInventoryType.HardCurrency, row.HardCurrency);
        AddEquipmentPieces(chest, row.EquipmentPiece);
        AddHeroes(chest, row.LegendaryHero);
        AddTestSiteTower(chest, row.TestSiteLegendaryCharacter);
    }

    /// <param name="bag">
    /// The kinds of extra prize that are left to be drawn, saved between chests. The drawn one is removed; an empty bag is refilled first.
    /// </param>
    private void FillForChampions(ChestData chest, ChestRow row, List<InventoryItem> bag)
    {
        if (bag.Count == 0) bag.AddRange(ChampionsBag);
        var drawn = random.RandomElement(bag)!;
        bag.Remove(drawn);

        AddCurrency(chest, EInventoryType.SoftCurrency, row.SoftCurrency);
        AddExtra(EInventoryType.HardCurrency, 0, row.HardCurrency);
        AddExtra(EInventoryType.CustomCurrency, ECustomCurrency.SurvivalNote, row.Pills);
        AddExtra(EInventoryType.CustomCurrency, ECustomCurrency.TalentToken, row.TalentToken);
        AddExtra(EInventoryType.CustomCurrency, ECustomCurrency.Chip, row.Chips);

        void AddExtra(EInventoryType type, ECustomCurrency currency, ValueStepRange range)
        {
            var item = new InventoryItem(type, range.MaxInt, (int)currency);
            if (item.SameTypeAndSubtype(drawn)) Add(chest, item);
            // Another extra prize may be drawn, so the chest's info shows each of them, with 0 as the least.
            Mention(chest, range with { Min = 0 }, item);
        }
    }

    private void AddTowers(ChestData chest, ERarityType rarity, ValueStepRange range)
    {
        if (range.Max <= 0) return;
        // While no tower of the rarity can be received, the next lower one pays.
        while (towers.RandomizeTowerId(rarity) is null)
            if (rarity-- == ERarityType.Common) return;

        var amount = range.Draw(random);
        var used = chest.ActualRewards.Where(item => item.InventoryType == EInventoryType.CharacterCard).Select(item => item.SubType).ToHashSet();
        var last = towers.RandomizeTowerId(rarity)!.Value;
        foreach (var pack in amount > 0 ? PackSizeDivider.Divide(EInventoryType.CharacterCardRarity, rarity, amount) : [])
        {
            last = towers.RandomizeTowerId(rarity, used) ?? towers.RandomizeTowerId(rarity)!.Value;
            used.Add(last);
            Add(chest, new(EInventoryType.CharacterCard, pack, last));
        }
        Mention(chest, range, new InventoryItem(EInventoryType.CharacterCard, range.MaxInt, last));
    }

    private void AddChips(ChestData chest, ValueStepRange range)
    {
        if (range.MaxInt < 1) return;
        var chips = new InventoryItem(
            EInventoryType.CustomCurrency, range.MinInt == range.MaxInt ? range.MinInt : DrawChips(chest, range), (int)ECustomCurrency.Chip);
        if (chips.Count > 0) Add(chest, chips);
        Mention(chest, range, chips);
    }

    /// <summary>Draws how many chips the chest gives, and notes on the chest if this is one of the large prizes.</summary>
    private int DrawChips(ChestData chest, ValueStepRange range)
    {
        var season = rating.SeasonPrizes.GetValueOrDefault(chest.TypeID) ?? new();
        var prizes = chests.ChipsReward.Where(prize => prize.RewardType switch
        {
            EChipsRewardType.Max => !season.MaxIsFinished,
            EChipsRewardType.Mid => !season.MidIsFinished,
            _ => true,
        }).ToList();
        var prize = random.RandomPick(prizes)?.RewardType ?? EChipsRewardType.Min;
        chest.ChipsMaxClaimed = prize == EChipsRewardType.Max;
        chest.ChipsMidClaimed = prize == EChipsRewardType.Mid;
        return (int)MathF.Round(prize switch
        {
            EChipsRewardType.Max => range.Max * random.Range(0.85f, 1),
            EChipsRewardType.Mid => range.Max * random.Range(0.45f, 0.55f),
            _ => range.Min * random.Range(1, 2),
        });
    }

    private void AddCurrency(ChestData chest, EInventoryType type, ValueStepRange range)
    {
        if (range.Draw(random) is > 0 and var amount) Add(chest, new InventoryItem(type, amount));
        Mention(chest, range, new InventoryItem(type, range.MaxInt));
    }

    private void AddEquipmentPieces(ChestData chest, ValueStepRange range)
    {
        var used = new HashSet<int>();
        foreach (var pack in PackSizeDivider.Divide([Pieces(range.Draw(random))]).Where(pack => pack.Count > 0))
        {
            var pieces = equipment.TransformingRandomEquipmentPiece(pack, used);
            used.Add(pieces.SubType);
            Add(chest, pieces);
        }
        Mention(chest, range, Pieces(range.MaxInt));

        static InventoryItem Pieces(int count) => new(EInventoryType.EquipmentPiece, count, (int)EPieceEquipmentType.Random);
    }

    private void AddHeroes(ChestData chest, ValueStepRange range)
    {
        if (range.Max <= 0) return;
        if (heroes.RandomizeHeroId(ERarityType.Legendary) is not { } id) return;
        if (range.Draw(random) is > 0 and var amount) Add(chest, new InventoryItem(EInventoryType.HeroCard, amount, id));
        Mention(chest, range, new InventoryItem(EInventoryType.HeroCard, range.MaxInt, id));
    }

    private void AddTestSiteTower(ChestData chest, ValueStepRange range)
    {
        if (range.Max <= 0) return;
        if (towers.RandomizeTestSiteTowerId(ERarityType.Legendary) is not { } id) return;
        if (range.Draw(random) is > 0 and var amount) Add(chest, new(EInventoryType.CharacterCard, amount, id));
        foreach (var tower in towers.GetTestSiteTowers(ERarityType.Legendary))
            Mention(chest, range with { Min = 0 }, new InventoryItem(EInventoryType.CharacterCard, range.MaxInt, tower.Id));
    }

    /// <summary>Adds an item to the chest's contents. An item that the chest already holds has its count raised instead.</summary>
    private static void Add(ChestData chest, InventoryItem item)
    {
        if (chest.ActualRewards.Find(item.SameTypeAndSubtype) is { } same) same.Count += item.Count;
        else chest.ActualRewards.Add(item);
    }

    /// <summary>Lists an item among what the chest can contain, which its info shows.</summary>
    private static void Mention(ChestData chest, ValueStepRange range, InventoryItem item)
    {
        if (range.Max <= 0) return;
        chest.TheoreticalRewards.Add(item);
        chest.TheoreticalRanges.Add(range);
    }
}
