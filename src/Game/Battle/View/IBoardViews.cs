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

/// <summary>The wires that join a tower to its neighbours of the same type, one on each side.</summary>
public interface IWires
{
    bool ActiveUp { get; }
    bool ActiveRight { get; }
    bool ActiveDown { get; }
    bool ActiveLeft { get; }
    void UpdatePhase(int phase);
    void AsyncInitialize(int? phase);
    void AsyncSetActiveUp(bool active, int? phase);
    void AsyncSetActiveRight(bool active, int? phase);
    void AsyncSetActiveDown(bool active, int? phase);
    void AsyncSetActiveLeft(bool active, int? phase);
}
