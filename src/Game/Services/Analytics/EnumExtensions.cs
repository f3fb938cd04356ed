using System.Reflection;

namespace Corvane.Services.Analytics;

public static class EnumExtensions
{
    /// <summary>What the value is called in events.</summary>
    public static string AnalyticsName(this Enum value) =>
        value.GetType().GetField($"{value}")?.GetCustomAttribute<AnalyticsNameAttribute>()?.Name ?? $"{value}";
}
