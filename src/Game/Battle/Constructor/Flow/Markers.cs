namespace Corvane.Battle.Constructor;

// Steps that only run their children. Systems search trees for their classes, for example to remove such a step with all its children.

public sealed class CreatePlagueTNodeConfig : ActionNodeConfig;

public sealed class MutantTalentFragEventEffectTNodeConfig : ActionNodeConfig;
