namespace Corvane.Config.Bots;

/// <summary>How often rivals and partners behave like people with a life and a bad connection. Times are seconds of battle.</summary>
/// <param name="EnableFromDay">0 is the day of the first start.</param>
/// <param name="StartTriggerCountBattle">So many battles after a disturbed one are quiet.</param>
/// <param name="LoseChanceTrigger">After <paramref name="LoseCountBattle"/> defeats in a row.</param>
/// <param name="TiltDifferentHealthChance">That somebody gives up, by the hearts that he is behind.</param>
/// <param name="TiltStubbornChance">That he never does, although he would have.</param>
[Table("simulated-online")]
public sealed record FakeOnlineConfig(
    int EnableFromDay,
    int StartTriggerCountBattle,
    float ChanceTrigger,
    int LoseCountBattle,
    float LoseChanceTrigger,
    IReadOnlyList<float> TiltDifferentHealthChance,
    float TiltStubbornChance,
    float TiltAfterApproveDecideDelay,
    float TiltGiveUpShowTime,
    FloatRange DelayDisconnectFireTimeRange,
    FloatRange DisconnectShowTimeRange,
    int DisconnectRepeatWeight,
    int DisconnectStopWeight,
    int DisconnectLeaveWeight,
    FloatRange LeaveTime,
    FloatRange AfkDelay,
    FloatRange AfkSpanLength,
    float AfkRepeatWeight,
    float AfkEndWeight);
