using System.Globalization;
using System.Reflection;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>
/// Makes a question out of its name and arguments, as in "Rank_8_3". Each public function of the classes below can be asked:
/// its first parameter is the player, the others are written behind its name.
/// </summary>
public static class PredictorFactory
{
    private const int MostArguments = 4;

    private static readonly Dictionary<string, MethodInfo> Questions = new[] { typeof(CardPredictors), typeof(HeroPredictors), typeof(OfferPredictors) }
        .SelectMany(static type => type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
        .ToDictionary(static question => question.Name);

    /// <exception cref="FormatException">There is no such question, or its arguments don't fit.</exception>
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
