namespace Corvane.Battle.Constructor.Flow;

// They only pass their entity on; other rules look for them in a tree by their class.

public sealed class CreatePlagueTNode : Node;

public sealed class CreatePlagueTNodeConfig : NodeConfig<CreatePlagueTNode>;

public sealed class MutantTalentFragEventEffectTNode : Node;

public sealed class MutantTalentFragEventEffectTNodeConfig : NodeConfig<MutantTalentFragEventEffectTNode>;
