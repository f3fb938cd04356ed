using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.Actions.Movement;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Towers that earn.</summary>
public static class ManaGains
{
    /// <summary>Gives the tower's side mana, which is seen to come from there. For a tower or its ability.</summary>
    public static NodeConfig Earn(IIntValueProvider mana) => Raise(
        Copy<InTeam>(),
        new CopyPositionComponentByComponentANodeConfig { SourceEntity = true, ByTransform = true },
        new SetManaRewardANodeConfig { IntValueProvider = mana.Of(Entities.Source), MultiplyByDna = true }.Then(Set(new ManaAddRequest())));
}
