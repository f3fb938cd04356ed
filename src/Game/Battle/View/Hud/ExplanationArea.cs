using Corvane.Engine.Input;

namespace Corvane.Battle.View.Hud;

/// <summary>Explains something when the player taps or holds it.</summary>
internal sealed class ExplanationArea : PointerArea
{
    public ExplanationArea(Action explain)
        : base(explain) => LongPressed += explain;
}
