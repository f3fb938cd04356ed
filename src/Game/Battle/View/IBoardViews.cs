namespace Corvane.Battle.View;

public interface IVfxBehaviour
{
    /// <summary>Stops emitting; what is in the air dies out.</summary>
    void Clear();
    void Reset();
}

/// <summary>A bar over a tower.</summary>
public interface IProgressLine
{
    float CurrentValue { get; }
    void SetValue(float value);
}

/// <summary>The wires that join a tower to its neighbours of the same kind.</summary>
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
