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

/// <summary>Whether the battle has this mode. The answer is fixed when the tree is built.</summary>
public sealed class IsBattleTypeEquals : IPredictorEntity
{
    private bool _isMode;

    public required EBattleMode BattleMode { get; init; }

    public void OnBuild(IBuildContext context) => _isMode = context.Storage.BattleMode == BattleMode;

    public bool Apply(Entity entity, Entity? otherEntity) => _isMode;
}

/// <summary>Whether this is a test battle of a certain kind.</summary>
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

/// <summary>Whether the bosses of the wave are fighting. They come after all its usual units.</summary>
public sealed class IsBossFight : IPredictorEntity
{
    private Filter _fights = null!;

    public void OnBuild(IBuildContext context) => _fights = context.Filter.With<FightBossPhase>().Build();

    public bool Apply(Entity entity, Entity? otherEntity) => !_fights.IsEmpty;
}
