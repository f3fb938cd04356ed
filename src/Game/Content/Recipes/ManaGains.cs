using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Steps for towers that earn mana.</summary>
public static class ManaGains
{
    /// <summary>Steps for a tower or its ability that give its side mana. The player sees the mana come from the tower.</summary>
    /// <param name="isHeard">Whether a sound is played. Towers that earn all the time are silent.</param>
    public static NodeConfig Earn(IIntValueProvider mana, bool isHeard = true) => Raise(
    [
        .. isHeard ? [Set(new SoundGetMutagenRequest())] : Array.Empty<NodeConfig>(),
        Copy<InTeam>(),
        new CopyPositionComponentByComponentANodeConfig { SourceEntity = true, ByTransform = true },
        new SetManaRewardANodeConfig { IntValueProvider = mana.Of(Entities.Source), MultiplyByDna = true }.Then(Set(new ManaAddRequest())),
    ]);
}
