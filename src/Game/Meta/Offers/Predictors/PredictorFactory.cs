using System.Globalization;
using System.Reflection;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>
/// Creates a condition from its name and arguments, such as "Rank_8_3". Each public method of <see cref="CardPredictors"/>,
/// <see cref="HeroPredictors"/> and <see cref="OfferPredictors"/> is a condition: its first parameter is the player's data, and the arguments fill
/// the others.
/// </summary>
public static class PredictorFactory
{
    private const int MostArguments = 4;

    private static readonly Dictionary<string, MethodInfo> Questions = new[] { typeof(CardPredictors), typeof(HeroPredictors), typeof(OfferPredictors) }
        .SelectMany(static type => type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
        .ToDictionary(static question => question.Name);

    /// <summary>Creates the condition that a part of a filter names, such as "Rank_8_3".</summary>
    /// <exception cref="FormatException">There is no condition of this name, or its arguments don't fit.</exception>
    public static IPredictor Create(string token)
    {
        var parts = token.Split('_');
        var (name, texts) = (parts[0], parts[1..]);
        if (texts.Length > MostArguments)
            throw new FormatException($"Токен '{token}' содержит {texts.Length} параметров, максимум поддерживается {MostArguments}");
        if (!Questions.TryGetValue(name, out var question)) throw new FormatException($"Неизвестный предиктор '{name}' в токене '{token}'");
        var parameters = question.GetParameters()[1..];
        if (parameters.Length != texts.Length)
            throw new FormatException($"Предиктор '{name}' ожидает {parameters.Length} {Decline(parameters.Length)}, а получено {texts.Length}");
        return new Question(question, [.. parameters.Zip(texts, (parameter, text) => Read(text, parameter.ParameterType, token))]);
    }

    private static object Read(string text, Type type, string token)
    {
        if (type == typeof(string)) return text;
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            throw new FormatException($"Невозможно распарсить '{text}' как int в токене '{token}'");
        if (!type.IsEnum) return number;
        return Enum.IsDefined(type, number) ? Enum.ToObject(type, number) : throw new FormatException($"{type.Name} has no {number} in '{token}'");
    }

    private static string Decline(int count) => count switch
    {
        0 => "параметров",
        1 => "параметр",
        _ => "параметра",
    };

    private sealed class Question(MethodInfo question, object[] arguments) : IPredictor
    {
        public bool Apply(PredictorData data) => (bool)question.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [data, .. arguments], null)!;
    }
}
