namespace Corvane.Battle.View;

/// <summary>The part of a visual effect that is drawn.</summary>
public interface IVfxBehaviour
{
    /// <summary>Stops the creation of particles. Those that exist already fade away.</summary>
    void Clear();
    void Reset();
}

/// <summary>A progress bar over a tower.</summary>
public interface IProgressLine
{
    void SetValue(float value);
}
