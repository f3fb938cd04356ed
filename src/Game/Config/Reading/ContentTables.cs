using Corvane.Config.Bots;
using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Coop;
using Corvane.Config.Ranks;
using Corvane.Config.Seasons;
using Corvane.Config.Shop;
using Corvane.Config.Waves;

namespace Corvane.Config.Reading;

/// <summary>The tables as they are written, read side by side.</summary>
internal sealed class ContentTables(TableReader reader)
{
    public Task<AttributeAsset[]> Attributes { get; } = reader.Start<AttributeAsset[]>("attributes");

    public Task<TowersConfig> Towers { get; } = reader.Start<TowersConfig>("towers");

    public Task<TalentsConfig> Talents { get; } = reader.Start<TalentsConfig>("talents");

    public Task<HeroesConfig> Heroes { get; } = reader.Start<HeroesConfig>("heroes");

    public Task<EquipmentsConfig> Equipments { get; } = reader.Start<EquipmentsConfig>("equipment");

    public Task<FactionsConfig> Factions { get; } = reader.Start<FactionsConfig>("factions");

    public Task<DnaConfig> Dna { get; } = reader.Start<DnaConfig>("dna");

    public Task<InfoDecksTable> SuggestedDecks { get; } = reader.Start<InfoDecksTable>("suggested-decks");

    public Task<RatingConfig> Ranks { get; } = reader.Start<RatingConfig>("ranks");

    public Task<PvpRewardsTable> PvpRewards { get; } = reader.Start<PvpRewardsTable>("pvp-rewards");

    public Task<ChestsTable> Chests { get; } = reader.Start<ChestsTable>("chests");

    public Task<BattlePassConfigs> BattlePass { get; } = reader.Start<BattlePassConfigs>("battle-pass");

    public Task<BattlePassConfigs> ChampionsPass { get; } = reader.Start<BattlePassConfigs>("champions-pass");

    public Task<CritRewardsConfig> CritTrack { get; } = reader.Start<CritRewardsConfig>("crit-track");

    public Task<CoopConfig> Coop { get; } = reader.Start<CoopConfig>("co-op");

    public Task<ShopConfig> Shop { get; } = reader.Start<ShopConfig>("shop");

    public Task<SurvivorsLuckTable> Luck { get; } = reader.Start<SurvivorsLuckTable>("luck-roulette");

    public Task<MailRecordConfig[]> Mail { get; } = reader.Start<MailRecordConfig[]>("mail");

    public Task<MetaGameActivityConfig[]> Activities { get; } = reader.Start<MetaGameActivityConfig[]>("activities");

    public Task<AdviceConfig> Advice { get; } = reader.Start<AdviceConfig>("advice");

    public Task<SearchConfig> Search { get; } = reader.Start<SearchConfig>("search");

    public Task<AdsBattleRewardConfig> AdsBattleReward { get; } = reader.Start<AdsBattleRewardConfig>("ads-battle-reward");

    public Task<AvatarsConfig> Avatars { get; } = reader.Start<AvatarsConfig>("avatars");

    public Task<EmojiViewConfig[]> Emojis { get; } = reader.Start<EmojiViewConfig[]>("emoji");

    public Task<EmojiConfig> EmojiTalk { get; } = reader.Start<EmojiConfig>("emoji-talk");

    public Task<UnitConfig[]> Units { get; } = reader.Start<UnitConfig[]>("units");

    public Task<WavesTable> Waves { get; } = reader.Start<WavesTable>("waves");

    public Task<BotsTable> Bots { get; } = reader.Start<BotsTable>("bots");

    public Task<VfxConfig[]> Effects { get; } = reader.Start<VfxConfig[]>("effects");

    public Task<BoardConfig> Board { get; } = reader.Start<BoardConfig>("board");
}
