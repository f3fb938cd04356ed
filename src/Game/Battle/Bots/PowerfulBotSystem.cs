/*
 * Runs the decision making of each bot that carries a BotMakeDecisionTrigger. Update loads the bot
 * into one shared BotDecision, then walks the Rules table from top to bottom and stops at the
 * first rule that returns true. The order of the table is therefore the priority: moving an entry
 * changes which action wins when several are possible. Rules get the bot's state through the
 * decision object, so Begin has to run before the first of them.
 */
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine;

namespace Corvane.Battle.Bots;

/// <summary>
/// Plays the boards of the bots. When a bot can decide, its rules are asked in turn until one does something or wants to wait. If no action was
/// taken, the bot tries again in the next frame.
/// </summary>
public sealed class PowerfulBotSystem(GameConfig config, DevSettings settings, ILogger logger) : EntitySystem
{
    /// <summary>All rules in the order in which they are asked. Developers can switch the blocks on and off.</summary>
    private static readonly (EBotLogicBlock Block, Predicate<BotDecision> Rule)[] Rules =
    [
        (EBotLogicBlock.Skills, SkillRules.SkillNinja),
        (EBotLogicBlock.Skills, SkillRules.ShamanClick),
        (EBotLogicBlock.BuyTower0, BuyingRules.BuyTower0),
        (EBotLogicBlock.Skills, SkillRules.SkillObject51),
        (EBotLogicBlock.Skills, SkillRules.SkillPunk),
        (EBotLogicBlock.Skills, SkillRules.SkillPriest),
        (EBotLogicBlock.Skills, SkillRules.SkillSinger),
        (EBotLogicBlock.EmergencyMerge, EmergencyMerges.TeslaCoil),
        (EBotLogicBlock.EmergencyMerge, EmergencyMerges.Annihilator),
        (EBotLogicBlock.MergeLadyMutation, SpecialMerges.MergeLadyMutation),
        (EBotLogicBlock.MergeOperator, SpecialMerges.MergeOperator),
        (EBotLogicBlock.MergePredictorInfected, SpecialMerges.MergePredictorInfected),
        (EBotLogicBlock.Merge0, SpecialMerges.Merge0),
        (EBotLogicBlock.MergeGeneral, SpecialMerges.MergeGeneral),
        (EBotLogicBlock.Upgrade0, UpgradingRules.Upgrade0),
        (EBotLogicBlock.Upgrade1, UpgradingRules.Upgrade1),
        (EBotLogicBlock.MoveAuraPlace, MoveRules.MoveAuraPlace),
        (EBotLogicBlock.MoveAuraRange, MoveRules.MoveAuraRange),
        (EBotLogicBlock.EmergencyMerge, EmergencyMerges.HockeyPlayer),
        (EBotLogicBlock.EmergencyMerge, EmergencyMerges.Cosplayer),
        (EBotLogicBlock.EmergencyMerge, EmergencyMerges.Ninja),
        (EBotLogicBlock.None, MoveRules.MoveNinja),
        (EBotLogicBlock.MovePsyho, MoveRules.MovePsyho),
        (EBotLogicBlock.MoveDispel, MoveRules.MoveDispel),
        (EBotLogicBlock.MergeAuraGenerator, SpecialMerges.MergeAuraGenerator),
        (EBotLogicBlock.MergeCoachWithPlace1, SpecialMerges.MergeCoachWithPlace1),
        (EBotLogicBlock.MergeCoachWithAuragenerator, SpecialMerges.MergeCoachWithAuragenerator),
        (EBotLogicBlock.MergeOneInstance, SpecialMerges.MergeOneInstance),
        (EBotLogicBlock.Merge1, PlainMerges.Merge1),
        (EBotLogicBlock.BuyTower1, BuyingRules.BuyTower1),
        (EBotLogicBlock.Merge4, PlainMerges.Merge4),
        (EBotLogicBlock.Merge4Object51, PlainMerges.Merge4Object51),
        (EBotLogicBlock.Merge3, PlainMerges.Merge3),
        (EBotLogicBlock.Upgrade2, UpgradingRules.Upgrade2),
        (EBotLogicBlock.Merge2, PlainMerges.Merge2),
        (EBotLogicBlock.Merge5, PlainMerges.Merge5),
        (EBotLogicBlock.Upgrade3, UpgradingRules.Upgrade3),
        (EBotLogicBlock.Merge5, PlainMerges.MergeKept),
    ];

    /// <summary>
    /// One instance serves all bots in turn, and Begin points it at the current one. A rule
    /// shouldn't hold on to what it read for a later call.
    /// </summary>
    private BotDecision _decision = null!;

    public override void Awake()
    {
        base.Awake();
        // Built here because a field initializer can't use the instance's World.
        _decision = new(World, config.TowersConfig, settings, logger);
    }

    /// <summary>
    /// AfkSystem sets and removes AfkFlag, so an absent bot stops playing and resumes when it is
    /// back. GiveUp comes from ApplyLeaveApprovedSystem, which doesn't take it away again.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Team>().With<Bot>().With<BotMakeDecisionTrigger>().Without<LeaveApproved>().Without<GiveUp>().Without<AfkFlag>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // While such an entity exists, no bot decides anything, and the triggers stay untouched
        // here.
        if (World.First<ScreensaverAnimationSideBar>() is not null) return;
        _decision.Begin(entity, World.First<GameState>()!);
        // All bits of a block must be set, or the rule isn't even called. Rules that share a
        // block, such as Merge5 and MergeKept, can only be switched together, and a block with the
        // value 0 would pass under any setting.
        foreach (var (block, rule) in Rules)
            if ((settings.CustomBotLogicBlocks & block) == block && rule(_decision)) return;
    }
}
