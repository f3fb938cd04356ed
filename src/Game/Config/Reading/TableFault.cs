using System.Text.Json;

namespace Corvane.Config.Reading;

/// <summary>Something in a table that can't be read, with the way to it, as in "Heroes[2].TypeID".</summary>
internal sealed class TableFault(string place, string reason) : JsonException($"{place}: {reason}")
{
    public static TableFault At(string place, Exception fault) => fault is TableFault inner
        ? new(inner.Place.StartsWith('[') ? place + inner.Place : $"{place}.{inner.Place}", inner.Reason)
        : new(place, fault.GetBaseException().Message);

    private string Place => place;

    private string Reason => reason;
}
