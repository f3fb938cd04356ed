using System.Reflection;

namespace Corvane.Services.Analytics;

public static class EnumExtensions
{
    /// <summary>The name of an enum value in events: that of its <see cref="AnalyticsNameAttribute"/>, or else the one in the code.</summary>
    public static string AnalyticsName(this Enum value) =>
        value.GetType().GetField($"{value}")?.GetCustomAttribute<AnalyticsNameAttribute>()?.Name ?? $"{value}";
}
