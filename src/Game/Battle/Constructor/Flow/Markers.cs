namespace Corvane.Battle.Constructor;

// They only pass their entity on; other rules look for them in a tree by their class.

public sealed class CreatePlagueTNodeConfig : ActionNodeConfig;

public sealed class MutantTalentFragEventEffectTNodeConfig : ActionNodeConfig;
