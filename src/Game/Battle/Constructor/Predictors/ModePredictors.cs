using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class IsBattleMode : IPredictorEntity
{
    private SceneDataTransfer _data = null!;

    public required EBattleMode Mode { get; init; }

    public void OnBuild(IBuildContext context) => _data = context.Storage.SceneDataTransfer;

    public bool Apply(Entity entity, Entity? otherEntity) => _data.BattleMode == Mode;
}

/// <summary>The mode in which the tree was built.</summary>
public sealed class IsBattleTypeEquals : IPredictorEntity
{
    private bool _isMode;

    public required EBattleMode BattleMode { get; init; }

    public void OnBuild(IBuildContext context) => _isMode = context.Storage.BattleMode == BattleMode;

    public bool Apply(Entity entity, Entity? otherEntity) => _isMode;
}

public sealed class IsTestSitePredictor : IPredictorEntity
{
    private SceneDataTransfer _data = null!;

    public required ETestSiteMode Mode { get; init; }

    public void OnBuild(IBuildContext context) => _data = context.Storage.SceneDataTransfer;

    public bool Apply(Entity entity, Entity? otherEntity) => _data.BattleMode == EBattleMode.TestSite && _data.TestSiteMode == Mode;
}

/// <summary>Whether the tutorial was over when the tree was built.</summary>
public sealed class IsFinishTutorialPredictor : IPredictorEntity
{
    private bool _isFinishedTutorial;

    public void OnBuild(IBuildContext context) => _isFinishedTutorial = !context.Storage.Tutorial.IsActive;

    public bool Apply(Entity entity, Entity? otherEntity) => _isFinishedTutorial;
}

/// <summary>The usual units of the wave are out, and the bosses fight.</summary>
public sealed class IsBossFight : IPredictorEntity
{
    private Filter _fights = null!;

    public void OnBuild(IBuildContext context) => _fights = context.Filter.With<FightBossPhase>().Build();

    public bool Apply(Entity entity, Entity? otherEntity) => !_fights.IsEmpty;
}
