using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Towers that earn.</summary>
public static class ManaGains
{
    /// <summary>Gives the tower's side mana, which is seen to come from there. For a tower or its ability.</summary>
    /// <param name="isHeard">Whoever earns all the time does it silently.</param>
    public static NodeConfig Earn(IIntValueProvider mana, bool isHeard = true) => Raise(
    [
        .. isHeard ? [Set(new SoundGetMutagenRequest())] : Array.Empty<NodeConfig>(),
        Copy<InTeam>(),
        new CopyPositionComponentByComponentANodeConfig { SourceEntity = true, ByTransform = true },
        new SetManaRewardANodeConfig { IntValueProvider = mana.Of(Entities.Source), MultiplyByDna = true }.Then(Set(new ManaAddRequest())),
    ]);
}
