using Gildbrook.Contract.Json;

namespace Gildbrook.Game.Content;

/// <summary>Reads records from a server or from files of earlier runs.</summary>
public static class OutsideRecord
{
    /// <summary>Reads a record. Invalid list elements are left out and logged once.</summary>
    /// <param name="source">Name of the record in the log.</param>
    /// <inheritdoc cref="RecordJson.Read{T}(string?)"/>
    public static T? Read<T>(string source, string? text) where T : class => RecordJson.Read<T>(text, LogLeftOut(source));

    /// <inheritdoc cref="Read"/>
    public static Action<string> LogLeftOut(string source) => reason => App.Current.Log.ErrorOnce($"{source}: {reason}, and is left out.");
}
