using System.Text.Json;

namespace Corvane.Config.Reading;

/// <summary>An error in a table, with the place where it happened, as in "Heroes[2].TypeID".</summary>
internal sealed class TableFault(string place, string reason) : JsonException($"{place}: {reason}")
{
    /// <summary>Creates an error from another one. If that has a place already, <paramref name="place"/> is put in front of it.</summary>
    public static TableFault At(string place, Exception fault) => fault is TableFault inner
        ? new(inner.Place.StartsWith('[') ? place + inner.Place : $"{place}.{inner.Place}", inner.Reason)
        : new(place, fault.GetBaseException().Message);

    private string Place => place;

    private string Reason => reason;
}
