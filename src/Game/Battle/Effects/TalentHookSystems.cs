/*
 * Runs the trees of tower talents, which either poll entities each frame or answer events and
 * requests. Where a request or flag drives a tree, its removal matters as much as the tree: some
 * are removed by a system here, others by the tree itself. Hooks of a side are matched through the
 * team of the event or of the tower it concerns, so a request created here must carry its owner's
 * team.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

/// <summary>Performs a hook on the sides that have it, in each frame in which any towers have changed.</summary>
public abstract class TeamPhaseSystem<THook> : HookSystem<THook> where THook : struct, IEffect
{
    /// <summary>
    /// Serves only as a gate: it tells whether anything changed in this frame, not which tower or
    /// whose.
    /// </summary>
    private Filter _changes = null!;

    public override void Awake()
    {
        base.Awake();
        _changes = World.Filter.With<UpdateStatsEvent>().Build();
    }

    /// <summary>
    /// Three changed towers still give one run per side, not three, and a change on one side also
    /// runs the trees of the other. DidUpdate isn't looked at here, unlike in
    /// UpdatedStatsHookSystem.
    /// </summary>
    public override void Update(float deltaTime)
    {
        if (!_changes.IsEmpty) base.Update(deltaTime);
    }

    /// <summary>
    /// Built without the base filter, so a side marked with ClearEntity still matches.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<THook>().With<Team>();
}

public sealed class NsHockeyPhaseEffectSystem : TeamPhaseSystem<HockeyChangePhaseEffect>;

public sealed class NsAnnihilatorPhaseEffectSystem : TeamPhaseSystem<AnnihilatorChangePhaseEffect>;

public sealed class NsPriestPhaseEffectSystem : TeamPhaseSystem<PriestChangePhaseEffect>;

public sealed class NsPsyhoUpdateStatsEventEffectSystem : UpdatedStatsHookSystem<PsyhoUpdateStatsEventEffect>;

public sealed class NsPsyhoTalentOverloadRequestEffectSystem : BroadcastHookSystem<PsyhoTalent_1_1_OverloadRequest, PsyhoTalentOverloadRequestEffect>;

/// <summary>
/// Ends the flag's life, so that an update marked in one frame isn't taken for a new one later.
/// </summary>
public sealed class NsClearPsyhoUpdatedFlagSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NcPsyhoUpdatedThisFrameFlag>().With<NcPsyho>();

    protected override void Update(Entity entity, float deltaTime) => entity.Remove<NcPsyhoUpdatedThisFrameFlag>();
}

public sealed class NsCosplayerImitationRequestSystem : BroadcastHookSystem<NcCosplayerImitationRequest, CosplayerImitationEffect>
{
    /// <summary>
    /// Ties the request to its own side in every case, whereas the inherited rule lets a hook hear
    /// both sides unless it asks for its own only.
    /// </summary>
    protected override bool IsFor(Entity holder, Entity happened) => holder.InSameTeam(happened);
}

public sealed class NsThiefTalentSafeEffectSystem : BroadcastHookSystem<ThiefTalent_1_1_SafeRequest, ThiefTalentSafeEffect>;

public sealed class NsThiefSafeEventEffectSystem : BroadcastHookSystem<ThiefTalentChangedSafeEvent, ThiefSafeEventEffect>;

/// <summary>Creates a request for each Thief's safe when a new wave begins. The tree that answers the request removes it.</summary>
public sealed class NsThiefCreateSafeRequestSystem : EntitySystem
{
    private Filter _owners = null!;

    public override void Awake()
    {
        base.Awake();
        _owners = World.Filter.With<ThiefTalent_1_1_Safe>().With<InTeam>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<NextWaveEvent>();

    /// <summary>
    /// Two safes give two requests for one wave event, and NsThiefTalentSafeEffectSystem handles
    /// each of them separately.
    /// </summary>
    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var owner in _owners)
        {
            var request = World.CreateEntity();
            request.Set<ThiefTalent_1_1_SafeRequest>();
            // The team lets the inherited side check match the request with the holders of the
            // owner's side.
            request.Set(owner.Get<InTeam>());
        }
    }
}

/// <summary>
/// Performs a hook of talents when towers of their side were merged, were removed or have changed their tier. The tree is performed on the event.
/// </summary>
/// <param name="hearsOfMergesAtOnce">Whether merges count in the frame in which they happen, not in the next one.</param>
/// <param name="hearsOfPurchases">Whether newly installed towers count as a change, too.</param>
public abstract class RegisterTowersSystem<THook>(bool hearsOfMergesAtOnce, bool hearsOfPurchases) : EcsSystem where THook : struct, IEffect
{
    private Filter[] _changes = [];
    private Filter _merges = null!, _holders = null!;

    public override void Awake()
    {
        // Merges have a filter of their own because their side is found through the place in the
        // event, not through a TargetEntity.
        _merges = (hearsOfMergesAtOnce ? World.Filter.AtOnce<MergeEvent>() : World.Filter.On<MergeEvent>()).Build();
        var towers = World.Filter.With<TargetEntity>();
        _changes = [towers.On<RemoveTowerEvent>().Build(), towers.On<ChangedTowerTierEvent>().Build()];
        if (hearsOfPurchases) _changes = [towers.On<InstalledTowerEvent>().Build(), .. _changes];
        _holders = World.Filter.With<THook>().Without<ClearEntity>().Build();
    }

    /// <summary>
    /// Nothing is merged across events: a tower that has both a removal and a tier change in one
    /// frame makes each holder's tree run twice. Merges are told first, then purchases if they
    /// count, removals and tier changes.
    /// </summary>
    public override void Update(float deltaTime)
    {
        foreach (var merge in _merges) Tell(merge, merge.Get<MergeEvent>().TowerPlaceTarget);
        // An event whose tower is missing or no longer valid is skipped, since its side couldn't
        // be found.
        foreach (var changes in _changes)
            foreach (var change in changes)
                if (change.Get<TargetEntity>().Target is { } tower && tower.IsValid()) Tell(change, tower);
    }

    /// <summary>
    /// The second entity only decides which side hears of it; the tree gets the event, so it can
    /// read the event's data.
    /// </summary>
    private void Tell(Entity happened, Entity concerned)
    {
        foreach (var holder in _holders)
            if (holder.InSameTeam(concerned)) holder.Get<THook>().Node.Perform(happened);
    }
}

public sealed class NsCopTalentRegisterEffectSystem() : RegisterTowersSystem<CopTalentRegisterEffect>(hearsOfMergesAtOnce: true, hearsOfPurchases: true);

public sealed class NsPowerStoneTalentRegisterEffectSystem()
    : RegisterTowersSystem<PowerStoneTalentRegisterEffect>(hearsOfMergesAtOnce: false, hearsOfPurchases: false);

public sealed class NsShamanInspirationSystem : HookSystem<InspirationEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter)
        .With<NcShaman>().With<AttackInterval>().With<AttackTimer>().Without<PerformedAbilityFlag>().Without<NcAppliedInspiration>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The comparison is strict: with a time of 0.5, a timer at 0.5 does nothing yet and one at
        // 0.6 performs the tree. It then runs each frame until a component that the filter
        // excludes is set.
        if (entity.Get<NcShaman>().InspirationNormalizeTime < entity.Get<NcShaman>().InspirationNormalizeTimer) base.Update(entity, deltaTime);
    }
}

public sealed class NsBoyTalentChangedFlagEffectSystem : HookSystem<BoyTalentChangedFlagEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<BoyTalentUpdatePhaseRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        base.Update(entity, deltaTime);
        // Removed only after the tree, which can thus still read the request; without this the
        // tree would run again in the next frame.
        entity.Remove<BoyTalentUpdatePhaseRequest>();
    }
}
