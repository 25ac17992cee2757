using Gildbrook.Contract.Json;

namespace Gildbrook.Game.Content;

/// <summary>Reads records that come from a server or from a kept file.</summary>
public static class OutsideRecord
{
    /// <summary>List elements that can't be used are left out, and logged once.</summary>
    /// <param name="source">Names the record in the log.</param>
    /// <inheritdoc cref="RecordJson.Read{T}(string?)"/>
    public static T? Read<T>(string source, string? text) where T : class => RecordJson.Read<T>(text, LogLeftOut(source));

    /// <inheritdoc cref="Read"/>
    public static Action<string> LogLeftOut(string source) => reason => App.Current.Log.ErrorOnce($"{source}: {reason}, and is left out.");
}
